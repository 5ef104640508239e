using JsonStructs;

namespace Morvex;

/// What the connection and the player's state ask of the screen. The application puts its own into the host with
/// Host.Set&lt;Front&gt;; without one nothing is shown, which is all that rules need.
public class Front
{
    public static Front Instance => Host.Get<Front>();

    /// The loading curtain.
    public virtual void OpenCurtain() { }

    public virtual void CloseCurtain() { }

    /// Blocks the player until an answer comes.
    public virtual void OpenWaiting() { }

    public virtual void CloseWaiting() { }

    /// The answer will not come, and nothing has happened.
    public virtual void FailWaiting() { }

    public virtual void Toast(string text, string? about = null) { }

    /// A dialog with one button; `closed` follows its press. Without a detail, even an empty one, the text stands in the long form.
    /// `button` is the key of its label, "OK" if there is none.
    public virtual void Warn(string text, string? detail, Action? closed, string? button = null) { }

    /// Makes way for one that must not be dropped.
    public virtual void CloseWarnings() { }

    public void Warn(string key, Action? closed = null) => Warn(Text(key), "", closed);

    public static string Text(string key) => TextLookup.Instance.Get(key, "未知");

    /// The account service has answered: none when there was no answer to read.
    public virtual void ShowLoginResult(LoginReturnInfo? answer) { }

    /// The player is in the game.
    public virtual void EnterShop() { }

    /// Back to the login.
    public virtual void Logout() { }

    public virtual void CloseServerList() { }

    /// What minors may not pay, and when they have to stop.
    public virtual void ShowPayLimit(AdultSystemErrorType limit) { }

    public virtual void ShowPlayTimeLimit(AdultSystemErrorType limit) { }

    /// A notice to all players runs through the banner.
    public virtual void ShowNotice(ServerMessageInfo notice) { }

    /// Name of the shop or platform that this game came from.
    public virtual string ChannelName => Platform.Instance.Name;
}
