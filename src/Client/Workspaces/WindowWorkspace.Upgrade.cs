/*
 * Takes a built bench through its upgrade inside the workspace window. Openconfirmupgrade stores
 * the bench and fills the confirmation, and the button handlers then act on that stored bench, so
 * it must be set before they run. Paying with coins and tools starts a timed upgrade, while paying
 * with gems completes it at once. The timed path reaches Celebrate through an observed event, the
 * gem path calls it directly.
 */
namespace Morvex;

// Upgrades of a bench: the confirmation before and the celebration after.
public sealed partial class WindowWorkspace
{
    public SceneObject ConfirmUpgrade,
        UpgradeFinishEffect;
    public Text CurrentName,
        NextName,
        SpecItemName,
        MySpecItem,
        UpgradeTime,
        MyCoin,
        UpWorkbenchCurrency,
        _Name,
        ContinueItem;
    public Image Workbenchimg,
        SpecItemIcon;
    public BenchRanks Ranks,
        DoneRanks;
    public Button CoinUpgradeButton;
    public FurnitureShowNode _furnitureIcon;

    /// <summary>
    /// Stays set when the confirmation is hidden, so the handlers below act on the bench chosen
    /// last.
    /// </summary>
    Workbench? current_selected_workbench;
    /// <summary>
    /// False from the start of the celebration until the furniture view calls back.
    /// CloseUpgradeShow ignores clicks meanwhile.
    /// </summary>
    bool cancloseUpgrade;

    public void SetCurrentWorkbench(Workbench bench) => current_selected_workbench = bench;

    /// <summary>
    /// Does nothing for a bench that is unbuilt, already upgrading or without a next level.
    /// </summary>
    public void Openconfirmupgrade(Workbench bench)
    {
        if (bench.Info is not { Upgrading: false, Level: var level } record || record.GetNxtLevelInfo() is not { } next)
            return;
        SetCurrentWorkbench(bench);
        CurrentName.Value = MultiStringHelper.WorkBenchNameWithLevel(level, record.DataID);
        NextName.Value = MultiStringHelper.Format("UpgradeBenchTo", "", MultiStringHelper.WorkBenchNameWithLevel(level + 1, record.DataID));
        SystemUIHelper.UpdateSpriteAsync(Workbenchimg, IconPath.WorkBenchImagePath(bench.Source, level, small: false));
        // Levels count from 0 but ranks from 1: a bench at level 0 shows ranks 1 and 2.
        Ranks.Show(bench.Source.CraftType, level + 1);
        CostText.ShowTools(MySpecItem, SpecItemIcon, SpecItemName, UpgradeToolType.Type_Workbench, next.SpecialUpgradeItemCount);
        CostText.ShowCoins(MyCoin, next.CostCoins);
        (UpgradeTime.Value, UpWorkbenchCurrency.Value) = (TimeHelper.GetRemainTimeStrAuto(next.BuildSeconds), $"{next.CostCurrency:N0}");
        // Coins are not part of this condition; PayCoins deals with them on the click.
        EquipmentLook.Offer(
            CoinUpgradeButton,
            Gamer.HasBenchUpgradeProgress() == null
                && Me.HaveEnoughSpecUpgradeitem(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount),
            pays: true
        );
        ConfirmUpgrade.Active = true;
        WindowMotion.Open(ConfirmUpgrade);
    }

    public void Cancelupgrade() => ConfirmUpgrade.Active = false;

    public void UpgradeWorkbench_Coin()
    {
        // Checks the record again, because it may have changed while the confirmation was open.
        if (current_selected_workbench is not { Info: { } record } bench || record.GetNxtLevelInfo() is not { } next)
            return;
        if (Gamer.HasBenchUpgradeProgress() is { } busy)
        {
            Cancelupgrade();
            SystemUIHelper.SeeUpgradingItem(null, busy);
            return;
        }
        // Tools are checked before coins are taken, so a lack of tools costs nothing. They are
        // spent only once PayCoins has succeeded.
        if (!HasTools(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount, Words("GetSpecItemWay2")))
            return;
        // PayCoins gets this method as its callback, so a repeated call passes through all the
        // checks above again.
        if (!Me.PayCoins(next.CostCoins, GainSource.UpgradeWorkbench, UpgradeWorkbench_Coin))
            return;
        if (next.SpecialUpgradeItemCount > 0)
            Me.CostSpecUpgradeItem(next.SpecialUpgradeItemType, next.SpecialUpgradeItemCount, GainSource.UpgradeWorkbench);
        Me.Upgrade(record);
        AudioManager.TryPlaySFX(AudioManager.sound_build);
        // Refresh reads the record, so it has to come after Upgrade to show the new state.
        bench.Refresh();
        Cancelupgrade();
        ShowChanged(bench);
    }

    /// <summary>Upgrades the chosen bench for gems only, without coins or tools, and even while another bench is being upgraded.</summary>
    public void UpgradeWorkbench_Currency()
    {
        // Bench and price are captured here, so choosing another bench later doesn't change what
        // this confirmation buys.
        if (current_selected_workbench is { } bench && bench.Info?.GetNxtLevelInfo() is { CostCurrency: var price })
            SystemUIHelper.CreateCostGemConfirm(price, Words("FurnitureUpgrade_BuyUpgradeRes"), null, () => ConfirmWarning(bench, price));
    }

    public void ConfirmWarning(Workbench bench, int price)
    {
        // The state is tested before PayGems, so a bench whose upgrade has started meanwhile costs
        // no gems.
        if (bench.Info is not { Upgrading: false } record || !Me.PayGems(price, GainSource.UpgradeWorkbench))
            return;
        Me.UpgradeImmediately(bench);
        Celebrate(bench, record);
    }

    /// <summary>Completes the chosen bench's upgrade at the current gem price, without asking.</summary>
    public void QuickDoneUpgradeWorkbench_Currency()
    {
        if (current_selected_workbench?.Info is { } record)
            Hurry(record, UpgradeClock.Price(record));
    }

    public static void Hurry(WorkBenchInfo record, int price)
    {
        // Takes no gems if the upgrade is already over.
        if (record.Upgrading && Me.PayGems(price, GainSource.WorkbenchUpgradeQuickDone))
            Me.QuickDoneUpgrade(record, SystemClock.UtcNow);
    }

    /// <summary>Completes an upgrade whose time is over.</summary>
    public static void OnClickUpgradeWorkbench(Workbench bench)
    {
        bench.CloseGuideArrow();
        if (bench.Info is { } record)
            Me.FinishUpgrade(record);
    }

    [Observer(GameLogType.WorkbenchUpgradeDone)]
    public void OnWorkbenchUpgradeDone(GameEvent e)
    {
        // Finds only benches of the workspace shown in this window; upgrades elsewhere get no
        // celebration here.
        if (e.Get<WorkBenchInfo>(0) is { } record && Benches.FirstOrDefault(bench => bench.Info == record) is { } raised)
            Celebrate(raised, record);
    }

    /// <summary>
    /// An event without a bench updates all panels.
    /// </summary>
    [Observer(GameLogType.WorkbenchUpgradeDoneImm)]
    public void OnWorkbenchUpgradeDoneImm(GameEvent e) => UpdateWorkbenchFloatPanel(e.Get<Workbench>(0));

    [Observer(GameLogType.WorkbenchUpgradeCancel)]
    public void OnWorkbenchUpgradeCancel(GameEvent e) => UpdateWorkbenchFloatPanel(e.Get<Workbench>(0));

    void Celebrate(Workbench bench, WorkBenchInfo record)
    {
        bench.Refresh();
        Cancelupgrade();
        ShowChanged(bench);
        OpenUpgradeShow(bench, record);
    }

    /// <summary>
    /// Expects the record to hold the new level already. After a rise from 0 to 1, DoneRanks gets 1
    /// and shows ranks 1 and 2, as the confirmation did.
    /// </summary>
    void OpenUpgradeShow(Workbench bench, WorkBenchInfo record)
    {
        (cancloseUpgrade, UpgradeFinishEffect.Active) = (false, true);
        WindowMotion.Open(UpgradeFinishEffect);
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        _Name.Value = MultiStringHelper.WorkBenchNameWithLevel(record.Level, record.DataID);
        DoneRanks.Show(bench.Source.CraftType, record.Level);
        // The flag was reset above, before this call, so that even an immediate callback isn't
        // overwritten.
        _furnitureIcon.ShowFurniture(record.Prefab, () => cancloseUpgrade = true);
        Blink.Start(ContinueItem);
    }

    public void CloseUpgradeShow()
    {
        if (!cancloseUpgrade)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        UpgradeFinishEffect.Active = false;
    }
}

/// <summary>A craft's rank before and after an upgrade.</summary>
public sealed class BenchRanks : Component
{
    public Image Craft,
        Before,
        After;

    /// <summary>Shows the upgrade from rank `before`, which counts from 1, to the next one.</summary>
    public void Show(CraftType craft, int before)
    {
        SystemUIHelper.UpdateSpriteAsync(Craft, IconPath.getCraftTypeImagePath(craft));
        SystemUIHelper.UpdateSpriteAsync(Before, IconPath.AscNum(before));
        SystemUIHelper.UpdateSpriteAsync(After, IconPath.AscNum(before + 1));
    }
}
