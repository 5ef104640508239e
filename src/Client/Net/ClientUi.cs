using JsonStructs;

namespace Morvex;

/// <summary>
/// What the connection and the player's state need from the user interface. The application registers its own implementation with
/// Host.Set&lt;ClientUi&gt;. This one shows nothing, which is enough where only the game's rules run.
/// </summary>
public class ClientUi
{
    public static ClientUi Instance => Host.Get<ClientUi>();

    /// <summary>Shows the loading screen.</summary>
    public virtual void OpenCurtain() { }

    public virtual void CloseCurtain() { }

    /// <summary>Blocks the player until an answer comes.</summary>
    public virtual void OpenWaiting() { }

    public virtual void CloseWaiting() { }

    /// <summary>Ends the waiting and tells the player that the request has failed.</summary>
    public virtual void FailWaiting() { }

    public virtual void Toast(string text, string? about = null) { }

    /// <summary>
    /// Shows a dialog with one button, and calls `closed` when it is pressed. A null `detail` leaves more room for the text. `button` is the
    /// key of the button's label, by default "OK".
    /// </summary>
    public virtual void Warn(string text, string? detail, Action? closed, string? button = null) { }

    /// <summary>Closes open warnings, because a new one would be dropped otherwise.</summary>
    public virtual void CloseWarnings() { }

    public void Warn(string key, Action? closed = null) => Warn(Text(key), "", closed);

    public static string Text(string key) => TextLookup.Instance.Get(key, "未知");

    /// <summary>Handles the account service's answer; null if there was none that could be read.</summary>
    public virtual void ShowLoginResult(LoginReturnInfo? answer) { }

    /// <summary>Opens the shop. Called when the player has logged in.</summary>
    public virtual void EnterShop() { }

    /// <summary>Goes back to the login.</summary>
    public virtual void Logout() { }

    public virtual void CloseServerList() { }

    /// <summary>Tells a minor why they may not pay.</summary>
    public virtual void ShowPayLimit(AdultSystemErrorType limit) { }

    public virtual void ShowPlayTimeLimit(AdultSystemErrorType limit) { }

    /// <summary>Shows a server-wide notice in the banner.</summary>
    public virtual void ShowNotice(ServerMessageInfo notice) { }

    /// <summary>Name of the app store or platform that this game came from.</summary>
    public virtual string ChannelName => Platform.Instance.Name;
}
