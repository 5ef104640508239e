using System.Collections;

namespace Morvex;

/// <summary>Blocks the player's input until an answer arrives, and closes the connection if none does.</summary>
public sealed class WindowWaiting : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Window_Waiting.prefab";

    /// <summary>Longest wait for an answer, in seconds.</summary>
    public const int Patience = 3000;

    public Text WaitingTextLabel;

    int _seconds;
    Routine? deadline;

    /// <summary>Preloads the window, so that it opens in time to block the second of two quick Enter presses.</summary>
    public static void Prepare() => AssetBundleMgr.Instance?.LoadAsset<Template>(PrefabFile, static _ => { });

    public static void Open(int disconnectAfterSeconds = Patience, string words = "") =>
        UIManager.Instance?.OpenModalWindow<WindowWaiting>(PrefabFile, made =>
        {
            Log.Info("WindowWaiting.OpenAsync load completed, UpdateShowing");
            var window = made.Get<WindowWaiting>()!;
            window.UpdateShow(words == "" ? Words("Waiting_Connecting", "连接中，请稍候") : words);
            made.KillTweens();
            made.Get<Opacity>()!.FadeTo(1, 0.18f).Delay(0.4f); // most answers arrive sooner, so nothing flickers
            if (disconnectAfterSeconds > 0)
                window.SetDisconnectDeadline(disconnectAfterSeconds);
        });

    public static void Close() => UIManager.TryCloseWindow<WindowWaiting>();

    public void UpdateShow(string context) => WaitingTextLabel.Value = context;

    public void SetDisconnectDeadline(int seconds) => _seconds = seconds;

    public void OnWindowOpen() => deadline = Run(Deadline());

    public void OnWindowClose() => deadline?.Stop();

    IEnumerator Deadline()
    {
        yield return Wait.Seconds(1);
        if (_seconds <= 0)
            yield break;
        yield return Wait.Seconds(_seconds);
        _disconnect();
    }

    void _disconnect()
    {
        Log.Info("WindowWaiting disconnect");
        Netware.Instance.Close(true);
    }
}
