namespace Morvex;

/// Counts down over a piece that is being upgraded; then it says that the piece wants a tap.
public sealed class FloatingFurnitureUpgrade : Component
{
    public ProgressBar UpgradeSlide;
    public Text UpgradeTimer;
    public SceneObject DoneImg;

    Furniture? MySceneFurniture;

    protected override void OnCreate()
    {
        ClientNotifier.Instance.Bind(this);
        DoneImg.Active = false;
    }

    protected override void OnEnable() => Repeat(Count, 0, 1);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    public void Init(Furniture furniture)
    {
        MySceneFurniture = furniture;
        UpgradeSlide.Object.Active = UpgradeTimer.Object.Active = Left > 0;
        DoneImg.Active = false;
        Count();
    }

    /// The mark that says it is done stands for the piece.
    public void OnClick() => MySceneFurniture.Live()?.OnPointerClick(null);

    double Left => MySceneFurniture.Live() is { } piece ? (piece.LocationInfo.UpgradeDoneTime - SystemClock.UtcNow).TotalSeconds : 0;

    void Count()
    {
        if (MySceneFurniture.Live() is not { LocationInfo: var record })
            return;
        double left = Left,
            all = (record.UpgradeDoneTime - record.UpgradeBeginTime).TotalSeconds;
        if (left > 0)
        {
            UpgradeTimer.Value = TimeHelper.GetRemainTimeStr3(TimeSpan.FromSeconds(left));
            UpgradeSlide.Value = (float)Math.Clamp(1 - left / Math.Max(1, all), 0, 1);
            return;
        }
        if (DoneImg.Active)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_ready);
        UpgradeSlide.Object.Active = UpgradeTimer.Object.Active = false;
        DoneImg.Active = true;
    }

    /// The realm has moved the end.
    [Observer(GameLogType.SyncFurnitureUpgradeInfo)]
    public void SyncFurnitureUpgradeInfo(GameEvent e)
    {
        if (e.Get<Furniture>(0) is { } piece && piece == MySceneFurniture)
            Init(piece);
    }
}
