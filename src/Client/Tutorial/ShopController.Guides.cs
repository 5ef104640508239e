namespace Morvex;

/// <summary>What guides need from the shop: their window, and the way to the things they are about.</summary>
public sealed partial class ShopController
{
    /// <summary>Call before anything can start a guide.</summary>
    void PrepareGuides()
    {
        TeachguideMgr.Instance.Init();
        GuideFocus.MoveCameraWith(thing => _shopCamera.DoFocus(thing, GameController.Instance.FocusPos(thing)));
        GuideFocus.Add("Hero", id => NPCController.GetInstance()?.GetShoppingHeroModel(id));
        GuideFocus.Add("Resbin", id => _shop.GetAnyResourceBinsByType((ResourceType)id)?.Transform);
        GuideFocus.Add("Decoration", id => Hint(_shop.GetAnyDecorationByID(id)?.Object));
        GuideFocus.Add("ShopUpgradeTrigger", _ => Hint(World.FindAll<EnterEventTrigger>().FirstOrDefault()?.Object));

        static Transform? Hint(SceneObject? thing)
        {
            thing?.GetOrAdd<BuildingBitBit>().StartBit();
            return thing?.Transform;
        }
    }
}
