using System.Collections;

namespace Morvex;

public sealed partial class ShopController
{
    /// <summary>Shows the calendar after a login, and then the adverts. A story or a sale fever in progress ends first.</summary>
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

    /// <summary>Opens the calendar if today isn't signed, or else a login reward that is due. If there is neither, `doNotDisturb` opens nothing.</summary>
    public static void TryShowSignInWindow(bool doNotDisturb)
    {
        if (!Me.HasSignedToday)
            WindowDailySign.LastMainTabIndex = WindowDailySign.CalendarTab; // regardless of the tab that was shown last
        if (Me.HasSignedToday && Me.CanGetNextAccumulateLoginReward)
            WindowDailySign.Open(true);
        else if (!Me.HasSignedToday || !doNotDisturb)
            WindowDailySign.Open(false);
    }
}
