namespace Morvex;

// What the player hears of gift codes, paid passes and the limits for minors.
public static partial class RouteTable
{
    static partial void ShowGift(GiftState state, List<GamerCommand> rewards) =>
        UIManager.TryGetWindow<DialogExchangeGiftCode>()?.OnGetResult(state, rewards);

    static partial void ShowActivated(bool vip) => DLCActive.Open(vip);

    static partial void OnAdultSystemInfo()
    {
        if (Me.AdultSystemOn)
            AdultSystemMgr.Instance?.SetupOfflineTick(Me);
        else
            AdultSystemMgr.Instance?.Forget();
    }

    static partial void ShowIDCardResult(AdultSystemErrorType fault)
    {
        if (fault == AdultSystemErrorType.None)
            PanelAdultSystem.Close();
        else
            UIManager.TryGetWindow<PanelAdultSystem>()?.IDCardServerError(fault);
    }
}
