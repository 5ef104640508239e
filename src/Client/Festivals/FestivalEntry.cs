namespace Morvex;

/// <summary>The button to the festivals. Without one it takes up no space, but stays active so that its timer keeps running.</summary>
public sealed class FestivalEntry : Component
{
    const float Height = 88;

    /// <summary>ID of the tutorial that introduces the first festival, which no task or level announces.</summary>
    const int Guide = 165;

    public SceneObject Flag;
    public Image Icon;

    /// <summary>Waits for the end of the last festival, or the start of the next.</summary>
    readonly TickSlot tick = new();

    public static FestivalEntry? Instance => Host.Find<FestivalEntry>().Live();

    protected override void OnCreate() => Host.Set(this);

    protected override void OnEnable() => Refresh();

    protected override void OnDestroy() => tick.Stop();

    public void OpenFestival() => WindowFestival.Open();

    public void Refresh()
    {
        if (Gamer.Maybe == null)
            return;
        InitView();
        CheckFlag();
    }

    void InitView()
    {
        tick.Stop();
        var (held, now) = (Me.GetFestivals(), SystemClock.UtcNow);
        var end = held.Select(static festival => festival.Data.end_time).DefaultIfEmpty().Max();
        Show(end > now);
        if (end > now)
        {
            UpdateIcon();
            Me.StartGuide(Guide);
            tick.At(end, () =>
            {
                Show(false);
                WindowFloatup.Add(Words("FestivalEntryTimeOver"));
            });
        }
        else if (held.Count == 0 && Array.Find(ConfigCache.FestivalSourceArray, row => row.begin_time > now) is { } next)
            tick.At(next.begin_time, Netware.Instance.AskFestivalRefresh);
    }

    void Show(bool shown)
    {
        Transform.LocalScale = shown ? Vector3.One : default;
        Object.GetOrAdd<LayoutElement>().Height = shown ? Height : 0;
    }

    void UpdateIcon()
    {
        if (
            Me.GetFestivals().Where(static festival => festival.IsValid).MaxBy(static festival => festival.Data.begin_time) is
            { Data.IconPath: not "" and var path }
        )
            SystemUIHelper.UpdateSpriteAsync(Icon, path);
    }

    public void CheckFlag() => ShowFlag(Me.GetFestivals().Any(static festival => festival.HasReward));

    public void ShowFlag(bool show) => Flag.Active = show;
}
