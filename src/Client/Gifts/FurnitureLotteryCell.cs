/*
 * Shows one pool of the furniture lottery with its prices and countdown, and starts draws from it.
 * InitMe sets the pool that the rest works on; price events and the ends of countdowns then
 * refresh the cell. A button press goes through Ask, which chooses between coins, a free draw and
 * a gem confirmation, and ends in Draw, which sends the request. The prizes come back through
 * Gamer.OnLotteryResult.
 */
namespace Morvex;

/// <summary>One pool of the lottery, with a button for one draw and one for ten.</summary>
public sealed class FurnitureLotteryCell : Component
{
    const float HalfTurn = 0.25f;

    public Image Icon,
        CostIcon1,
        CostIcon10;
    public Text Name,
        CostPrice1,
        CostPrice10,
        TimeLeft,
        TimeEnd;
    public SceneObject TimeGroup,
        FreeShine;
    public TeachGuideUnit Marker;
    public Button DrawTen;

    /// <summary>The cranks on the two buttons.</summary>
    public Image OneClick,
        TenClick;

    readonly TickSlot TimeTick = new();
    FurnitureLotterySource _source = new();
    /// <summary>
    /// True while a single draw from the general pool is free, as of the last refresh. InitMe
    /// resets it, so it stays false for other pools.
    /// </summary>
    bool freecoin;

    /// <summary>Ticket of the gem confirmation that this cell has opened, which is closed when the price changes.</summary>
    int? question;

    public bool isGeneral => _source.Type == LotteryType.General;
    /// <summary>
    /// Set by Ask before anything is paid, so that the result window can offer another draw at the
    /// same price. The value is the full price even when the draw was free.
    /// </summary>
    public bool LastLotteryUseCoin { get; private set; }
    public int LastLotteryUseValue { get; private set; }

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        TimeTick.Stop();
    }

    // ---- what it shows

    public void InitMe(FurnitureLotterySource pool)
    {
        (_source, Object.Name, Name.Value) = (pool, $"Pool{pool.Type}", MultiStringHelper.LotteryTypeName(pool.SourceID));
        // A countdown left from a pool shown before would otherwise go on changing this cell.
        TimeTick.Stop();
        TimeGroup.Active = FreeShine.Active = freecoin = false;
        Marker.MySubID = 0;
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.FurnitureSuitPreview(pool.SuiteID));
        foreach (var icon in (Image[])[CostIcon1, CostIcon10])
            SystemUIHelper.UpdateSpriteAsync(icon, isGeneral ? IconPath.LotteryCoin : IconPath.CurrencyFile);
        if (isGeneral)
            UpdatePriceGeneral();
        else
            ShowPrices(new());
        if (pool.Type == LotteryType.Season)
            CheckSeason();
    }

    public void UpdatePriceGeneral()
    {
        // An open question may quote a price that no longer holds, as the draw can just have
        // become free.
        WithdrawQuestion();
        var free = Me.DetailData.NextFreeFurnitureLotteryDate;
        FreeShine.Active = freecoin = free <= SystemClock.UtcNow;
        TimeGroup.Active = !freecoin;
        ShowPrices(new());
        Marker.MySubID = freecoin ? 1 : 0;
        TimeEnd.Value = Words("FurnitureLotteryCell_Free");
        // When the time is up, this method runs again, finds `free` in the past and turns the cell
        // to its free state.
        TimeTick.CountDown(free, ShowTime, UpdatePriceGeneral);
    }

    [Observer(GameLogType.MoneyUpdate), Observer(GameLogType.CurrencyChanged)]
    public void ShowPrices(GameEvent e)
    {
        long held = isGeneral ? Me.DetailData.FurnitureCoin : Me.Currency;
        DrawTen.ShowPrice("button.spend", CostPrice10, _source.Price(FurnitureLotterySource.ManyDraws), held);
        Marker.Object.Get<Button>()!.ShowPrice("button.primary", CostPrice1, freecoin ? 0 : _source.Price(1), held);
        if (freecoin)
            CostPrice1.Value = Words("isFree");
    }

    /// <summary>
    /// Runs again when the countdown ends; by then the end time has passed and the cell hides
    /// itself.
    /// </summary>
    void CheckSeason()
    {
        WithdrawQuestion();
        TimeGroup.Active = true;
        TimeEnd.Value = Words("FurnitureLotteryCell_End");
        TimeTick.CountDown(_source.EndTime, ShowTime, CheckSeason);
        if (_source.EndTime <= SystemClock.UtcNow)
            Object.Active = false;
    }

    void ShowTime(TimeSpan left) => TimeLeft.Value = TimeHelper.GetLeftTimeDescription(left);

    void WithdrawQuestion()
    {
        // A null `question` equals no ticket, so a confirmation that this cell did not open stays
        // open.
        if (UIManager.TryGetWindow<UseGemConfirm>() is { } dialog && dialog.Ticket == question)
            dialog.CloseWarning();
        question = null;
    }

    public void OpenDeatail() => FurnitureLotteryDetail.Open(_source);

    // ---- drawing

    public void BtnClick_One()
    {
        Me.DoGuideClick("LotteryButton1Click");
        Ask(1);
    }

    public void BtnClick_Ten() => Ask(FurnitureLotterySource.ManyDraws);

    void Ask(int draws)
    {
        if (PanelLottery.inLottery || !Running)
            return;
        (LastLotteryUseCoin, LastLotteryUseValue) = (isGeneral, _source.Price(draws));
        // With a price of 50 and 35 coins, 15 are missing and gems are asked for those 15 alone.
        // With 50 coins or more the result is zero or negative, and coins pay for the draw.
        int price = LastLotteryUseValue,
            missing = price - Me.DetailData.FurnitureCoin;
        if (!isGeneral)
            SystemUIHelper.WithGems(price, () =>
                AskForGems(draws, price, MultiStringHelper.Format(draws == 1 ? "LotteryTime1" : "LotteryTime10", Name.Value))
            );
        else if (missing <= 0 || freecoin && draws == 1)
            Draw(draws, gems: null);
        else
            AskForGems(draws, _source.GemsFor(missing), MultiStringHelper.Format("FurnitureLotteryCell_LotteryCoin", missing));
    }

    void AskForGems(int draws, int gems, string words) =>
        SystemUIHelper.AskForGems(
            gems,
            words,
            () => Draw(draws, gems),
            dialog =>
            {
                question = dialog.Ticket;
                if (isGeneral)
                    dialog.ShowBoss();
            }
        );

    /// <summary>
    /// `gems` is null when coins pay or the draw is free. Gems are taken off here at once, while
    /// the coin count is set from the total in the server's answer.
    /// </summary>
    void Draw(int draws, int? gems)
    {
        bool setInstead = gems != null;
        PanelLottery.CurrentLotteryCell = this;
        TurnCrank((draws == 1 ? OneClick : TenClick).Transform, draws == 1 ? 180 : -180);
        Me.InLottery = true;
        Netware.Instance.RequestDoLottery(_source.SourceID, draws, setInstead);
        if (gems is { } paid)
        {
            Log.Info(draws == 1 ? "DoLotteryOne cost Gem" : "DoLotteryTen cost Gem");
            Me.ChangeCurrency(-paid, GainSource.FurnitureLotteryCost);
        }
        StatisticsMgr.OnBoughtLottery(_source.SourceName, draws, setInstead);
    }

    /// <summary>
    /// Turns there and back in a quarter of a second each; the second turn starts when the first is
    /// done.
    /// </summary>
    static void TurnCrank(Transform crank, float degrees)
    {
        crank.TurnTo(new(0, 0, degrees), HalfTurn).Ease(Ease.Linear).OnDone(() => crank.RotateTo(default, HalfTurn).Ease(Ease.Linear));
    }
}
