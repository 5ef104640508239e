namespace Morvex;

/// <summary>The object in the shop that opens the window for enlarging it.</summary>
public sealed class EnterEventTrigger : Component, IPointerClick
{
    /// <summary>True while the window is open or still loading.</summary>
    static bool inOpenUI => UIManager.Instance?.IsAsked(typeof(Panel_ShopUpgrade)) ?? false;

    protected override void OnStart() => Object.GetOrAdd<BoxCollider>().Trigger = true;

    /// <summary>Opens the window, unless the click is the end of a drag, with which the player moves the view.</summary>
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
