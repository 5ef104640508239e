namespace Morvex;

/// <summary>The object in the shop that opens the window for enlarging it.</summary>
public sealed class EnterEventTrigger : Component, IPointerClick
{
    /// <summary>True also while the window is loading.</summary>
    static bool inOpenUI => UIManager.Instance?.IsAsked(typeof(Panel_ShopUpgrade)) ?? false;

    protected override void OnStart() => Object.GetOrAdd<BoxCollider>().Trigger = true;

    /// <summary>Ignores the end of a drag, with which the player moves the view.</summary>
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
