namespace Morvex;

/// <summary>What guides need from the shop: their window, and a way to find the things that they point at.</summary>
public sealed partial class ShopController
{
    /// <summary>Opens the guides' window and sets how guides find things in the shop. Call before anything can start a guide.</summary>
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
