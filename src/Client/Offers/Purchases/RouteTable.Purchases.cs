namespace Morvex;

// What the player hears of gift codes, paid passes and the limits for minors.
public static partial class RouteTable
{
    /// In the dialog for gift codes, if it is open.
    static void ShowGift(GiftState state, List<GamerCommand> rewards) =>
        UIManager.TryGetWindow<DialogExchangeGiftCode>()?.OnGetResult(state, rewards);

    /// After the purchase of a VIP card or of the business pass.
    static void ShowActivated(bool vip) => DLCActive.Open(vip);

    /// The timers of the limits for minors begin anew.
    static void OnAdultSystemInfo()
    {
        if (Me.AdultSystemOn)
            AdultSystemMgr.Instance?.SetupOfflineTick(Me);
        else
            AdultSystemMgr.Instance?.Forget();
    }

    /// The page where the number was typed closes, or tells its fault.
    static void ShowIDCardResult(AdultSystemErrorType fault)
    {
        if (fault == AdultSystemErrorType.None)
            PanelAdultSystem.Close();
        else
            UIManager.TryGetWindow<PanelAdultSystem>()?.IDCardServerError(fault);
    }
}
