namespace Morvex;

/// The thing in the shop that opens its enlargement.
public sealed class EnterEventTrigger : Component, IPointerClick
{
    /// Also while the window still loads.
    static bool inOpenUI => UIManager.Instance?.IsAsked(typeof(Panel_ShopUpgrade)) ?? false;

    protected override void OnStart() => Object.GetOrAdd<BoxCollider>().Trigger = true;

    /// The end of a drag is no tap: the player moves the view.
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is { Dragging: true })
            return;
        Object.Get<BuildingBitBit>()?.StopBit();
        if (inOpenUI)
            return;
        Me.DoGuideClick("ShopUpgradeClick");
        SystemUIHelper.CreateShopUpgrade();
    }
}
