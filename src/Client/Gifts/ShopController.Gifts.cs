namespace Morvex;

public sealed partial class ShopController
{
    /// After a login. A newcomer has a story to hear and a first sale to make: to him the marks must do.
    static void GreetWithGifts()
    {
        if (Me.Level == 0)
            return;
        PanelEventAD.TryOpen();
        TryShowSignInWindow(doNotDisturb: true);
    }

    /// The calendar until today is signed, then a login reward that waits. With nothing to take it opens only when the player asks.
    public static void TryShowSignInWindow(bool doNotDisturb)
    {
        if (Me.HasSignedToday && Me.CanGetNextAccumulateLoginReward)
            WindowDailySign.Open(true);
        else if (!Me.HasSignedToday)
        {
            WindowDailySign.LastMainTabIndex = 0;
            WindowDailySign.Open(false);
        }
        else if (!doNotDisturb)
            WindowDailySign.Open(false);
    }
}
