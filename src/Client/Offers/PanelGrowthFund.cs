/*
 * Shows the growth fund with its price, its gems and one cell for each level reward, and handles
 * buying it and collecting the rewards. A click on a cell only sends a request, and the result
 * arrives later as a game event. Each result ends in UpdateShow, which reads the state from Me and
 * the config again, so the cells keep no progress of their own.
 */
namespace Morvex;

/// <summary>The fund: bought once, it pays gems at certain levels.</summary>
public sealed class PanelGrowthFund : Component
{
    public CellGrowthFundLevelStage _tempCellGrowthFundLevelStage;
    public SceneObject _objHaveBoughtGrowthFund,
        _objHavntBoughtGrowthFund;
    public Text _txtHavntBoughtGrowthFundPrice,
        _txtHavntBoughtGrowthFundValue,
        _txtHavntBoughtGrowthFundTotalCurrency;
    public Text _txtHaveBoughtGrowthFundHaveGotCurrency,
        _txtHavetBoughtGrowthFundLeftCurrency;

    readonly List<CellGrowthFundLevelStage> _cellsGrowthFundStage = [];

    /// <summary>
    /// Bound from creation to destruction and not just while enabled, so a result that arrives
    /// while the page is hidden is still handled.
    /// </summary>
    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    protected override void OnEnable() => UpdateShow();

    public void UpdateShow()
    {
        // Without a fund in the config the page stays as it was.
        if (ConfigCache.GrowthFundConfig is not { } fund)
            return;
        var (bought, total, got) = (Me.HaveBougthGrowthFund(), Me.GrowthFundTotalRewardCurrency, Me.CurrencyHaveGotFromGrowthFund);
        (_objHaveBoughtGrowthFund.Active, _objHavntBoughtGrowthFund.Active) = (bought, !bought);
        (_txtHavntBoughtGrowthFundPrice.Value, _txtHavntBoughtGrowthFundValue.Value) = (
            PurchaseManager.Money(fund.Price),
            PurchaseManager.Money(fund.PurchaseValue)
        );
        (
            _txtHavntBoughtGrowthFundTotalCurrency.Value,
            _txtHaveBoughtGrowthFundHaveGotCurrency.Value,
            _txtHavetBoughtGrowthFundLeftCurrency.Value
        ) = ($"{total:N0}", $"{got:N0}", $"{total - got:N0}");
        SystemUIHelper.FillCells(fund.LevelRewards, _cellsGrowthFundStage, _tempCellGrowthFundLevelStage, static (cell, stage) =>
            cell.UpdateShow(stage)
        );
    }

    public void OnClickBuy() => PurchaseManager.BuyGrowthFund();

    [Observer(GameLogType.BuyGrowthFundResult)]
    public void OnBought(GameEvent e)
    {
        WindowFloatup.Add(e.Get<ErrorType>(0) == ErrorType.NoError ? Words("GrowthFund_Planted") : Words("ErrorInfo_BuyFail2"));
        UpdateShow();
    }

    [Observer(GameLogType.GetGrowthFundLevelRewardResult)]
    public void OnTaken(GameEvent e)
    {
        // Here the error is the second argument, unlike in OnBought, and the first one finds the
        // stage.
        var why = e.Get<ErrorType>(1);
        if (why != ErrorType.NoError)
            WindowFloatup.Add(why == ErrorType.RepeatOperation ? Words("GrowthFund_alreadyget") : Words("GrowthFund_failget"));
        else if (Gamer.GetGrowthFundStageSource(e.Get<int>(0))?.Gems is { } gems)
            GetItem.Open(gems, Words("GetGrowthFund"), null);
        // Also runs after a refusal, so a cell that was out of date shows the real state again.
        UpdateShow();
    }
}

/// <summary>One level of the fund.</summary>
public sealed class CellGrowthFundLevelStage : Component
{
    public SceneObject _imgLock,
        _imgCanGet,
        _imgHaveGot;
    public Text _txtNeedLevel,
        _txtRewardCurrency;
    public Image _imgRewardFurniture;

    GrowthFundLevelSource? _growthFundLevelSource;

    public int StageLevel => _growthFundLevelSource?.Level ?? 0;

    /// <summary>
    /// Needs both the purchase and the level. Levels are compared as stored but shown one higher: a
    /// stage with Level 4 opens at Me.Level 4 and is labelled 5.
    /// </summary>
    bool IsOpen => Me.HaveBougthGrowthFund() && Me.Level >= StageLevel;

    public void UpdateShow(GrowthFundLevelSource stage)
    {
        (_growthFundLevelSource, Object.Name) = (stage, $"Stage{stage.Level + 1}");
        _txtNeedLevel.Value = MultiStringHelper.Format("XLevelX", stage.Level + 1);
        (_imgLock.Active, _imgCanGet.Active) = (!IsOpen, Me.CanGetGrowthFundLevelReward(stage.Level));
        // There is no separate flag for a collected reward: an open stage with nothing to take
        // counts as collected.
        _imgHaveGot.Active = IsOpen && !_imgCanGet.Active;
        // The button stays on after the reward is collected. Another click sends the request
        // again, and OnTaken has its own message for RepeatOperation.
        Object.Get<Button>()!.Interactable = IsOpen;
        // The cell has room for one picture, so only the first reward that yields furniture is
        // shown.
        var piece = stage.Rewards.Select(RewardFacts.Furniture).FirstOrDefault(static row => row != null);
        _imgRewardFurniture.Object.Active = piece != null;
        if (piece != null)
            SystemUIHelper.UpdateSpriteAsync(_imgRewardFurniture, IconPath.FurnitureIconImagePath(piece, 0, true));
        (_txtRewardCurrency.Object.Parent!.Active, _txtRewardCurrency.Value) = (stage.Gems != null, $"{stage.Gems?.Value}");
    }

    public void OnClickLevelBar()
    {
        // IsOpen is worked out at the click, not taken from the last drawing.
        if (IsOpen && ConfigCache.GrowthFundConfig is { } fund)
            Netware.Instance.RequestGetGrowthFundStageReward(fund.SourceID, StageLevel);
    }

    public void OnClickLevelRewardFurniture() => Log.Info("显示奖励物品");
}
