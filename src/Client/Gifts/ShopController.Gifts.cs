namespace Morvex;

public sealed partial class ShopController
{
    /// The calendar until today is signed, then a login reward that waits. With nothing to take it opens only when the player asks.
    public static void TryShowSignInWindow(bool doNotDisturb)
    {
        if (Me.HasSignedToday && Me.CanGetNextAccumulateLoginReward) WindowDailySign.Open(true);
        else if (!Me.HasSignedToday)
        {
            WindowDailySign.LastMainTabIndex = 0;
            WindowDailySign.Open(false);
        }
        else if (!doNotDisturb) WindowDailySign.Open(false);
    }
}
