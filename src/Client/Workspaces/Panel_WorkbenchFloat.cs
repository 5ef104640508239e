/*
 * Shows a bench's name, its unlocking conditions and its upgrade buttons, floating over the bench
 * in the scene. Init binds it to a bench and window and must come before the other calls, then
 * UpdateShow sets the contents from the bench's record. OnUpdate watches the clock and reveals the
 * button for a finished upgrade, while Draw keeps the panel at the bench's place on screen. The
 * button methods pass the bench on to the window or its cell.
 */
namespace Morvex;

/// <summary>
/// Panel above a bench while its workspace's window is open. It is a child of that window, because only the window gets clicks. It is a Graphic so that it can
/// position itself while it is drawn, after the camera has moved.
/// </summary>
public sealed class Panel_WorkbenchFloat : Graphic
{
    public Image ImgCraftIcon,
        WorkerIcon;
    public Text TxtName,
        DescWorker;
    public SceneObject UnlockInfo,
        ImgHired,
        BGImage,
        BtnOperation_CanUpgrade,
        BtnOperation_UpgradeDone,
        BuildEffect;

    WindowWorkspace window;

    [NotCopied]
    public Workbench? Bench { get; private set; }

    protected override void OnCreate() => Touchable = false;

    public void Init(Workbench bench, WindowWorkspace owner)
    {
        // The effect belongs to the bench shown before. Binding the same bench again lets a
        // running effect play on.
        if (bench != Bench)
            BuildEffect.Active = false;
        (Bench, window) = (bench, owner);
        UpdateShow();
    }

    public void UpdateShow()
    {
        var bench = Bench!;
        var (row, record) = (bench.Source, bench.Info);
        // Hidden at each refresh. If the upgrade's time is over, the next OnUpdate shows it again.
        BtnOperation_UpgradeDone.Active = false;
        SystemUIHelper.UpdateSpriteAsync(ImgCraftIcon, IconPath.getCraftTypeImagePath(row.CraftType));
        TxtName.Value = bench.Name;
        (UnlockInfo.Active, BGImage.Active) = (record == null, record != null);
        BtnOperation_CanUpgrade.Active = record is { Upgrading: false } && record.GetNxtLevelInfo() is { } next && Affords(next);
        // What follows fills the unlocking part, which is hidden for a built bench.
        if (record != null)
            return;
        WorkerLook.Portrait(WorkerIcon, row.HireWorkerToUnlock);
        ImgHired.Active = Me.HasHiredWorker(row.HireWorkerToUnlock);
        DescWorker.Value = ImgHired.Active
            ? MultiStringHelper.Format("BenchCanBuild", bench.Name)
            : MultiStringHelper.Format("NeedWorkerToBuildBench", WorkerLook.Occupation(row.HireWorkerToUnlock), bench.Name);
    }

    /// <summary>
    /// Level, coins and special items must all suffice. This is stricter than the cell in the list,
    /// which offers the upgrade on the level alone.
    /// </summary>
    static bool Affords(WorkbenchLevelSourceEntity next) =>
        Me.Level >= next.KeepLevelNeed
        && Me.Coin >= next.CostCoins
        && Me.HaveEnoughSpecUpgradeitem(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount);

    /// <summary>Stops the building effect, which would otherwise play again at the next visit.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        BuildEffect.Active = false;
    }

    public void PlayBuildEffect() => SystemUIHelper.GameObjectReFresh(BuildEffect);

    protected override void OnUpdate(float seconds)
    {
        // Zero seconds left already counts as finished, as it does for the cell's button.
        if (Bench.Live()?.Info is { Upgrading: true } record && UpgradeClock.SecondsLeft(record) <= 0)
            UpgradeIsDone();
    }

    public void UpgradeIsDone() => BtnOperation_UpgradeDone.Active = true;

    protected override void Draw(Painter painter)
    {
        if (Bench.Live() is not { } bench || ShopCamera.GetInstance is not { } camera)
            return;
        // Converts the bench's scene position through the shop camera to design coordinates.
        // Without a bench or camera the panel stays where it was.
        var point = ScenePlace.ToDesign(camera.Camera, bench.Transform.Position);
        Rect.AnchoredPosition = new Vector2(point.X, point.Y);
    }

    /// <summary>
    /// Does nothing if the window has no cell for this bench.
    /// </summary>
    public void HowToBuild() => window.CellOf(Bench!)?.ShowTheWay();

    public void UpgradeMe() => window.Openconfirmupgrade(Bench!);

    public void IamUpgradeDone() => WindowWorkspace.OnClickUpgradeWorkbench(Bench!);
}
