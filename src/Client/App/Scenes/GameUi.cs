using JsonStructs;

namespace Morvex;

/// <summary>The game's <see cref="ClientUi"/>: shows the loading screen, warnings and toasts in real windows.</summary>
public sealed class GameUi : ClientUi
{
    public override void OpenCurtain()
    {
        if (UIManager.TryGetWindow<PanelLoading>() == null)
            PanelLoading.Open();
    }

    public override void CloseCurtain() => PanelLoading.Close();

    public override void OpenWaiting() => WindowWaiting.Open();

    public override void CloseWaiting() => WindowWaiting.Close();

    public override void FailWaiting()
    {
        if (UIManager.Instance?.IsAsked(typeof(WindowWaiting)) != true)
            return;
        WindowWaiting.Close();
        WindowFloatup.Add(Words("Waiting_Failed"));
    }

    public override void Toast(string text, string? about = null) => WindowFloatup.Add(text, about: about);

    public override void Warn(string text, string? detail, Action? closed, string? button = null) =>
        WindowWarning.Open(text, detail, detail != null, closed, button == null ? null : Words(button));

    public override void CloseWarnings() => UIManager.Instance?.CloseAllWindow(typeof(WindowWarning));

    public override void ShowLoginResult(LoginReturnInfo? answer) => MainScene.Instance?.OnLoginResult(answer);

    /// <summary>
    /// Opens the shop. Closes the windows first: after a lost connection they show outdated data, and an open question would hold up the loading
    /// screen.
    /// </summary>
    public override void EnterShop()
    {
        GameController.CloseWindows();
        GameController.Instance.ChangeToShopScene();
    }

    public override void Logout() => GameController.Instance.Logout();

    public override void CloseServerList() => PanelServerList.Close();

    public override void ShowPayLimit(AdultSystemErrorType limit) => PanelAdultSystem.Open_Pay(limit);

    public override void ShowPlayTimeLimit(AdultSystemErrorType limit) => PanelAdultSystem.Open_OT(limit);

    public override void ShowNotice(ServerMessageInfo notice) => WindowServerMessage.Add(notice);

    public override string ChannelName => GameController.GetChannelName();
}
