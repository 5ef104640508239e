/*
 * Shows one bench of a workspace in one of six states, from not yet buildable to fully upgraded,
 * and handles the buttons of these states. UpdateMe binds the cell to a bench and its window, and
 * must run before anything else is called. It leads to updateinfo, where ShowUnbuilt or ShowBuilt
 * fills in the texts and returns the state to display. During an upgrade Count keeps refreshing
 * the clock and the button. Building and upgrading are passed on to the window, while finishing or
 * hurrying an upgrade uses static methods of WindowWorkspace.
 */
namespace Morvex;

/// <summary>A bench in the list of its workspace, with the one action that is possible now.</summary>
public sealed class CellWorkbench : Component
{
    public SceneObject BuildMe,
        CannotBuildMe,
        CanUpgrade,
        CannotUpgrade,
        InUpgrade,
        Maxlevel,
        DoneEffect;
    public Text Name,
        BuildMe_CostCoin,
        CantBuildWorkerDesc,
        CanUpgrade_NextName,
        CannotUpgrade_NextNeed,
        InUpgradeStatus,
        InUpgradeTime;
    public Image CraftIcon,
        CraftLevelIcon,
        CantBuildWorkerIcon;
    public ProgressBar InUpgradeProcessImg;
    public Button InUpgradeBtn;

    /// <summary>
    /// Holds the open question about speeding up, so that it can be withdrawn when the upgrade ends
    /// or the cell is refreshed.
    /// </summary>
    readonly OpenQuestion QuickDoneWarning = new();
    Workbench current_workbench;
    WindowWorkspace window;

    public int BenchID => current_workbench.Source.SourceID;

    public void UpdateMe(Workbench bench, WindowWorkspace owner)
    {
        (current_workbench, window) = (bench, owner);
        // Includes inactive markers, because those in the states now hidden need the bench's ID
        // too.
        foreach (var marker in Object.GetAllBelow<TeachGuideUnit>(inactiveToo: true))
            marker.SubID = BenchID;
        updateinfo();
    }

    /// <summary>
    /// Can be called repeatedly for the same bench. A missing record means that the bench isn't
    /// built: the icon is then grey, uses level 0 and has no level badge.
    /// </summary>
    public void updateinfo()
    {
        var (bench, record) = (current_workbench, current_workbench.Info);
        Name.Value = record == null ? bench.Name : MultiStringHelper.WorkBenchNameWithLevel(record.Level, BenchID);
        SystemUIHelper.UpdateSpriteAsync(CraftIcon, IconPath.WorkBenchImagePath(bench.Source, record?.Level ?? 0, small: true));
        SystemUIHelper.SetGray(CraftIcon, record == null);
        CraftLevelIcon.Object.Active = record != null;
        // Levels are stored from 0 and shown from 1, so a new bench gets the badge for 1.
        if (record != null)
            SystemUIHelper.UpdateSpriteAsync(CraftLevelIcon, IconPath.AscNum2(record.Level + 1));
        QuickDoneWarning.Withdraw();
        // Stops an earlier countdown before ShowBuilt may start a new one. Without this, refreshes
        // would pile up timers, and a finished upgrade would go on being counted.
        CancelRepeat(Count);

        var shown = record == null ? ShowUnbuilt(bench.Source) : ShowBuilt(record);
        foreach (var state in (SceneObject[])[BuildMe, CannotBuildMe, CanUpgrade, CannotUpgrade, InUpgrade, Maxlevel])
            state.Active = state == shown;
    }

    /// <summary>
    /// Fills the texts of both unbuilt states, whichever is returned. Coins play no part in the
    /// choice, as they are checked when the button is pressed.
    /// </summary>
    SceneObject ShowUnbuilt(WorkbenchSource row)
    {
        BuildMe_CostCoin.Value = $"{row.LevelDatas[0].CostCoins:n0}";
        WorkerLook.Portrait(CantBuildWorkerIcon, row.HireWorkerToUnlock);
        CantBuildWorkerDesc.Value = MultiStringHelper.Format("NeedHireWorkerFirstToBuild", WorkerLook.Occupation(row.HireWorkerToUnlock));
        return Me.HasHiredWorker(row.HireWorkerToUnlock) ? BuildMe : CannotBuildMe;
    }

    SceneObject ShowBuilt(WorkBenchInfo record)
    {
        if (record.Upgrading)
        {
            // Called directly as well, so that the clock and button are right before the first
            // repeat.
            Count();
            Repeat(Count, 1, 1);
            return InUpgrade;
        }
        // Without a next level there is nothing left to upgrade.
        if (record.GetNxtLevelInfo() is not { } next)
            return Maxlevel;
        // The needed shop level also counts from 0. With a need of 4 the text says 5, a player at
        // stored level 3 gets CannotUpgrade, and one at 4 gets CanUpgrade.
        CannotUpgrade_NextNeed.Value = MultiStringHelper.Format("NeedShopLevelToUpgradeBench", next.KeepLevelNeed + 1);
        CanUpgrade_NextName.Value = MultiStringHelper.WorkBenchNameWithLevel(record.Level + 1, BenchID);
        return Me.Level < next.KeepLevelNeed ? CannotUpgrade : CanUpgrade;
    }

    void Count()
    {
        if (current_workbench.Info is not { } record)
            return;
        // False once the time is over. The button then changes from speeding up to completing, and
        // an open question is withdrawn so that nobody pays for a finished upgrade.
        bool running = UpgradeClock.Show(record, InUpgradeTime, InUpgradeProcessImg);
        (InUpgradeStatus.Value, InUpgradeBtn.Style) = running
            ? (Words("BenchBtnSpeedUp"), "button.spend")
            : (Words("BenchBtnDone"), "button.primary");
        DoneEffect.Active = !running;
        if (!running)
            QuickDoneWarning.Withdraw();
    }

    // ---- buttons

    public void Btn_Build()
    {
        // The payment is tried only while the bench has no record, so a second press after
        // building costs nothing. The window builds once PayCoins returns true.
        Me.DoGuideClick("BuildWorkbench");
        if (
            current_workbench.Info == null
            && Me.PayCoins(current_workbench.Source.LevelDatas[0].CostCoins, GainSource.BuyWorkBench, Btn_Build)
        )
            window.BuildWorkbench(current_workbench);
    }

    /// <summary>Opens the page of the worker who must be hired before the bench can be built.</summary>
    public void Btn_Hire()
    {
        int worker = current_workbench.Source.HireWorkerToUnlock;
        WindowShopMain.Through(Feature.UnlockWorkerMenu, "unlockname_gj", () =>
            SystemUIHelper.OpenWorkerList(Me.GetWorker(worker), list => list.SelectWorker(worker))
        );
    }

    /// <summary>Highlights the build button, or opens the page of the worker who must be hired first.</summary>
    public void ShowTheWay()
    {
        // Relies on the state last set by updateinfo. For a bench that is already built, neither
        // case applies and nothing happens.
        if (CannotBuildMe.Active)
            Btn_Hire();
        else if (BuildMe.Active)
            SystemUIHelper.ScaleMe(BuildMe);
    }

    public void Btn_Upgrade() => window.Openconfirmupgrade(current_workbench);

    /// <summary>Completes a finished upgrade, or offers to speed it up at the price shown when the question opened.</summary>
    public void Btn_InUpgrade()
    {
        if (current_workbench.Info is not { Upgrading: true } record)
            return;
        // Read once and captured, so the amount in the question and the one handed to Hurry agree
        // although the clock runs on.
        int price = UpgradeClock.Price(record);
        if (UpgradeClock.SecondsLeft(record) <= 0)
            WindowWorkspace.OnClickUpgradeWorkbench(current_workbench);
        else
            SystemUIHelper.CreateCostGemConfirm(
                price,
                Words("CostCurrenyQuickUpgrade"),
                null,
                () => WindowWorkspace.Hurry(record, price),
                QuickDoneWarning.Keep
            );
    }

    public void OpenPage() => WindowBenchCollect.Open(BenchID, single: true);
}
