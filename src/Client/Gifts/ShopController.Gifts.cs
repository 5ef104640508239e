using System.Collections;

namespace Morvex;

public sealed partial class ShopController
{
    /// After a login. A story that has begun is told to its end first.
    static IEnumerator GreetWithGifts()
    {
        while (UIManager.Instance?.IsAsked(typeof(UITalk)) == true)
            yield return null;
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
