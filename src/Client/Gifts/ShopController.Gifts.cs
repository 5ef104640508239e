namespace Morvex;

public sealed partial class ShopController
{
    /// After a login.
    static void GreetWithGifts()
    {
        PanelEventAD.TryOpen();
        TryShowSignInWindow(doNotDisturb: true);
    }

    /// The calendar until today is signed, then a login reward that waits. With nothing to take it opens only when the player asks.
    public static void TryShowSignInWindow(bool doNotDisturb)
    {
        if (Me.HasSignedToday && Me.CanGetNextAccumulateLoginReward)
            WindowDailySign.Open(true);
        else if (!Me.HasSignedToday || !doNotDisturb)
            WindowDailySign.Open(false);
    }
}
