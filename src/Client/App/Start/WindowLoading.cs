namespace Morvex;

/// <summary>A full-screen window for a download: shows a waiting message, a question or the progress.</summary>
public sealed class WindowLoading : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Login/Window_Loading.prefab";
    const float Slide = 0.1f;

    public Slider progress;
    public SceneObject sizeGroup;
    public Text networkLine,
        sizeLine,
        checkAgain,
        waitingTip,
        wiki;
    public Button confirm;
    public Image mask;

    public static void Open(Action<WindowLoading> loaded) =>
        UIManager.Instance?.OpenWindow<WindowLoading>(PrefabFile, made => loaded(made.Get<WindowLoading>()!));

    public void Reset()
    {
        foreach (var part in (SceneObject[])[progress.Object, sizeGroup, confirm.Object, checkAgain.Object, waitingTip.Object, wiki.Object])
            part.Active = false;
        mask.Enabled = true;
    }

    public void SetWaiting(string tipContent)
    {
        Reset();
        (waitingTip.Object.Active, waitingTip.Value) = (true, tipContent);
    }

    public void ShowTipOnly(string tips, Action callback)
    {
        Ask(callback);
        (checkAgain.Object.Active, checkAgain.Value) = (true, tips);
    }

    public void TipNewVersion(long needUpdateBytes, Action callback)
    {
        Ask(callback);
        sizeGroup.Active = true;
        (networkLine.Value, sizeLine.Value) = (WindowUpdater.NetworkText(), WindowUpdater.SizeText(needUpdateBytes, exact: true));
    }

    void Ask(Action callback)
    {
        Reset();
        confirm.Object.Active = true;
        confirm.Click.Set(callback);
    }

    public void ShowUpdateNewBundle()
    {
        Reset();
        progress.KillTweens();
        progress.Object.Active = true;
        progress.Value = 0;
        mask.Enabled = false;
        wiki.Object.Active = true;
    }

    public void SetProgress(float val)
    {
        progress.KillTweens();
        progress.ValueTo(val, Slide);
    }
}
