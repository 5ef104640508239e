using System.Collections;

namespace Morvex;

public sealed partial class ShopController
{
    /// After a login. A story that has begun is told to its end first, a fever is over, and the adverts wait for the calendar.
    static IEnumerator GreetWithGifts()
    {
        while (IsAsked(typeof(UITalk)) || UIManager.Instance?.Calm == false)
            yield return null;
        TryShowSignInWindow(doNotDisturb: true);
        while (IsAsked(typeof(WindowDailySign)))
            yield return null;
        PanelEventAD.TryOpen();

        static bool IsAsked(Type window) => UIManager.Instance?.IsAsked(window) == true;
    }

    /// The calendar until today is signed, then a login reward that waits. With nothing to take it opens only when the player asks.
    public static void TryShowSignInWindow(bool doNotDisturb)
    {
        if (!Me.HasSignedToday)
            WindowDailySign.LastMainTabIndex = WindowDailySign.CalendarTab; // whatever was looked at last
        if (Me.HasSignedToday && Me.CanGetNextAccumulateLoginReward)
            WindowDailySign.Open(true);
        else if (!Me.HasSignedToday || !doNotDisturb)
            WindowDailySign.Open(false);
    }
}
