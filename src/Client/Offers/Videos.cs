namespace Morvex;

/// <summary>Today's videos and the reward of the next one. No video service is connected, so the game never opens it.</summary>
public sealed class WindowAdrion : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/AdrionView/WindowAdrion.prefab";

    public Text ViewCount,
        Assistant;
    public CellGameCommand Reward;
    public SceneObject Waiting;
    public Countdown Reset;

    public static WindowAdrion? GetInstance() => UIManager.TryGetWindow<WindowAdrion>();

    /// <summary>Does nothing until a video service is connected.</summary>
    public static void Open() { }

    public static void Close() => UIManager.TryCloseWindow<WindowAdrion>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        Gamer.DelegateOnAdrionInfoChange.Add(UpdateShow);
        UpdateShow();
    }

    public void OnWindowClose() => Gamer.DelegateOnAdrionInfoChange.Remove(UpdateShow);

    public void UpdateShow()
    {
        if (Me.TheADInfo is not { } videos)
            return;
        ViewCount.Value = MultiStringHelper.Format("Adrion_ViewCount", videos.viewcount, videos.Source?.LimitViewCountPerDay ?? 0);
        Reset.CountTo(SystemClock.NextServerDay(SystemClock.UtcNow), UpdateShow, static left =>
            MultiStringHelper.Format("Adrion_ResetCD", TimeHelper.GetRemainTimeStrAuto((int)left.TotalSeconds))
        );
        AdrionTrigger.Instance?.Check();
        ShowState(AdrionTrigger.Ready);
    }

    public void ShowState(bool ready)
    {
        if (Me.TheADInfo is not { } videos)
            return;
        var next = videos.Source?.rewards is { Length: > 0 } rewards ? rewards[Math.Min(videos.viewcount, rewards.Length - 1)] : null;
        (Reward.Object.Active, Waiting.Active) = (!videos.islimited && next != null, videos.islimited || !ready);
        if (next != null)
            Reward.UpdateShow(next);
        Assistant.Value =
            videos.islimited ? Words("Adrion_TodayOver")
            : ready ? Words("Adrion_ViewAD")
            : Words("Adrion_Waiting");
    }

    public void Play() => Netware.Instance.AdrionRequestStart();
}

/// <summary>The object in the scene that would show that a video is ready.</summary>
public sealed class AdrionTrigger : Component
{
    const float Retry = 60;

    public SceneObject Effect;

    readonly TickSlot retry = new();

    public static AdrionTrigger? Instance => Host.Find<AdrionTrigger>().Live();

    /// <summary>Always false, because no service loads videos.</summary>
    public static bool Ready => false;

    protected override void OnCreate()
    {
        Host.Set(this);
        Effect.Active = false;
    }

    protected override void OnDestroy() => Check();

    public void Check() => retry.Stop();

    public void OnLoadFailed() => retry.At(SystemClock.UtcNow.AddSeconds(Retry), Check);

    public void OnLoaded()
    {
        Effect.Active = Me.TheADInfo is not { islimited: true };
        WindowAdrion.GetInstance()?.ShowState(ready: true);
    }
}

/// <summary>The board above the <see cref="AdrionTrigger"/>.</summary>
public sealed class FloatingAdrion : Component
{
    public SceneObject Entry;

    public void Check() => Entry.Active = Me.TheADInfo is { islimited: false } && AdrionTrigger.Ready;

    public void OnClick() => WindowAdrion.Open();
}

/// <summary>What a video service would call.</summary>
public sealed class AdrionMgr
{
    public static AdrionMgr Instance => Host.Get<AdrionMgr>();

    static void Tell(string what, string place) => Log.Info($"===> {what} Callback at: {place}");

    public void OnVideoLoaded(string place, string message) => Tell(nameof(OnVideoLoaded), place);

    public void OnVideoLoadFailed(string place, string message) => Tell(nameof(OnVideoLoadFailed), place);

    public void OnVideoOpened(string place, string message) => Tell(nameof(OnVideoOpened), place);

    public void OnVideoClicked(string place, string message) => Tell(nameof(OnVideoClicked), place);

    public void OnVideoClosed(string place, string message)
    {
        WindowAdrion.GetInstance()?.ShowState(ready: false);
        Tell(nameof(OnVideoClosed), place);
    }

    public void OnVideoRewarded(string place, string message)
    {
        Me.ViewAD();
        Tell(nameof(OnVideoRewarded), place);
        AdrionTrigger.Instance?.Check();
    }

    public void OnVideoAbandoned(string place, string message)
    {
        AdrionTrigger.Instance?.Check();
        Tell(nameof(OnVideoAbandoned), place);
    }
}
