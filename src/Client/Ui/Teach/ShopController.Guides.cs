namespace Morvex;

/// What guides need of the shop: their window, and the way to the things they speak of.
public sealed partial class ShopController
{
    partial void PrepareGuides()
    {
        TeachguideMgr.Instance.Init();
        GuideFocus.MoveCameraWith(thing => _shopCamera.DoFocus(thing, GameController.Instance.FocusPos(thing)));
        GuideFocus.Add("Hero", id => NPCController.GetInstance()?.GetShoppingHeroModel(id));
        GuideFocus.Add("Resbin", id => _shop.GetAnyResourceBinsByType((ResourceType)id)?.Transform);
        GuideFocus.Add("Decoration", id => _shop.GetAnyDecorationByID(id)?.Transform);
    }

    partial void StopGuides() => TeachguideMgr.Instance.RemoveAllActiveGuides();
}
