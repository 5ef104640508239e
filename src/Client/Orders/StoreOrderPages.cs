/*
 * Three pages take a store order from the offer through delivery to settlement. Each receives its
 * order through SetOrderInfo, which writes the texts and has SystemUIHelper.FillCells make the
 * rows from a template cell and a list that the page keeps. The offer and the delivery page also
 * start a countdown whose end acts on PanelStoreOrder, so CleanTick must stop it when such a page
 * is left early. The offer asks for coins and experience with onlyshow: true, the other two pages
 * with false.
 */
namespace Morvex;

/// <summary>The offer: what the customer wants, what it pays, and how long it is valid.</summary>
public sealed class StoreOrderWaitAccept : Component
{
    public Countdown _txtLeftTimes;
    public Text _totalexpadd,
        _totalcoin,
        _txtDealTime;
    public StoreOrderUIWaitAcceptRequireItem _objRequireItem;
    public StoreOrderRewardItem _objReward;

    readonly List<StoreOrderUIWaitAcceptRequireItem> _objRequireItems = [];
    readonly List<StoreOrderRewardItem> _rewardItems = [];

    public void SetOrderInfo(StoreOrderInfo order)
    {
        _totalexpadd.Value = $"×{order.GetGainExp(onlyshow: true)}";
        _totalcoin.Value = $"{Me.StoreOrderCoins(order, onlyshow: true):N0}";
        _txtDealTime.Value = MultiStringHelper.Format(
            "Order_DealTime",
            TimeHelper.GetRemainTimeStrAuto((int)order.DealingTime.TotalSeconds)
        );
        _txtLeftTimes.CountTo(order.CurOrderAcceptEndTime, PanelStoreOrder.Close);
        SystemUIHelper.FillCells(order.RequireItems, _objRequireItems, _objRequireItem, (cell, item) => cell.SetRequireItem(item));
        SystemUIHelper.FillCells(order.RewardItems, _rewardItems, _objReward, (cell, reward) => cell.SetReward(reward, earned: false));
    }

    public void CleanTick() => _txtLeftTimes.Stop();
}

/// <summary>An accepted order: a row for each wanted piece, and what has been earned so far.</summary>
public sealed class StoreOrderSubmitting : Component
{
    /// <summary>
    /// Seconds for the bar and for both totals, shared so that they arrive together.
    /// </summary>
    public const float Step = 0.5f;

    public Countdown _txtLeftTimes;
    public StoreOrderSubmitItem _objRequireItem;
    public StoreOrderRewardTrack Track;
    public Text _txtRewardProgress_Exp,
        _txtRewardProgress_Coin;

    readonly List<StoreOrderSubmitItem> _submitItems = [];
    StoreOrderInfo _storeInfo;
    /// <summary>
    /// Holds the order's own list object, not a copy. Shows compares references, so a new list with
    /// equal contents counts as new, while items changed in place do not.
    /// </summary>
    List<StoreOrderRequireItem>? shown;
    bool urged;

    PanelStoreOrder Dialog => Object.GetAbove<PanelStoreOrder>()!;

    string Coins => $"{Me.StoreOrderCoins(_storeInfo, onlyshow: false):N0}";
    string Exp => $"{_storeInfo.GetGainExp(onlyshow: false)}";

    /// <summary>True if the page shows this order's current items, false once the server has sent new ones.</summary>
    public bool Shows(StoreOrderInfo order) => shown == order.RequireItems;

    public void SetOrderInfo(StoreOrderInfo order)
    {
        (_storeInfo, shown) = (order, order.RequireItems);
        // A page filled when little time is left starts as already urged, so the reminder appears
        // only if the limit is crossed while the page is showing. If LittleTime were 10 minutes, a
        // start at 12 would prompt once at 10, and a start at 8 would not prompt.
        urged = order.CurOrderEndTime - SystemClock.UtcNow <= PanelStoreOrder.LittleTime;
        SystemUIHelper.FillCells(order.RequireItems, _submitItems, _objRequireItem, (cell, item) => cell.SetOrderItem(item));
        Track.Show(order);
        (_txtRewardProgress_Coin.Value, _txtRewardProgress_Exp.Value) = (Coins, Exp);
        _txtLeftTimes.CountTo(order.CurOrderEndTime, Dialog.Settle, Tick);
    }

    /// <summary>
    /// Supplies the countdown's text and, on the way, watches for the moment to urge the player.
    /// The flag is set before the dialog opens, so later ticks cannot open it again.
    /// </summary>
    string Tick(TimeSpan left)
    {
        if (!urged && left <= PanelStoreOrder.LittleTime)
        {
            urged = true;
            Dialog.ShowUrgeDialog();
        }
        return TimeHelper.GetRemainTimeStr3(left);
    }

    public void CleanTick() => _txtLeftTimes.Stop();

    /// <summary>
    /// The order must already count the delivery when this is called: Coins, Exp and the bar's
    /// target are read while the sequence is built, not while it plays. The cell's own animation
    /// goes first, then the bar and both totals move side by side.
    /// </summary>
    public Sequence AnimUpdateSubmitProgress(StoreOrderSubmitItem cell) =>
        cell.DoSubmittedAnim()
            .Append(Track.Advance(_storeInfo, Step))
            .Join(_txtRewardProgress_Coin.ChangeTo(Coins, Step))
            .Join(_txtRewardProgress_Exp.ChangeTo(Exp, Step));
}

/// <summary>What was handed in, and what that has earned.</summary>
public sealed class StoreOrderSettlement : Component
{
    /// <summary>Seconds until a tap can close the page. The hint that says so fades in and out at the same pace.</summary>
    const float Hold = 2;

    public StoreOrderUISettlementItem _gbUIRequireItem;
    public StoreOrderRewardTrack Track;
    public Text _txtRewardProgress,
        _txtRewardExpProgress,
        _txtRewardCoinProgress,
        ContinueItem;

    readonly List<StoreOrderUISettlementItem> _submitItems = [];

    [NotCopied]
    public bool CanClose { get; private set; }

    public void SetOrderInfo(StoreOrderInfo order)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        SystemUIHelper.FillCells(order.RequireItems, _submitItems, _gbUIRequireItem, (cell, item) => cell.SetOrderItem(item));
        Track.Show(order);
        _txtRewardProgress.Value = MultiStringHelper.Format("OrderRewardFormat", order.GetGainRewardItems().Count, order.RewardItems.Count);
        _txtRewardExpProgress.Value = $"×{order.GetGainExp(onlyshow: false)}";
        _txtRewardCoinProgress.Value = $"×{Me.StoreOrderCoins(order, onlyshow: false):N0}";
        CanClose = false;
        // The hint's loop from an earlier settlement has no end of its own, so it is removed
        // before the hint is made transparent again.
        ContinueItem.KillTweens();
        ContinueItem.Color = ContinueItem.Color with { A = 0 };
        // The hint is already transparent, so this first fade changes nothing visible and serves
        // as the delay. The page can be closed after 2 seconds, and the hint is fully visible
        // after 4 and gone again after 6.
        ContinueItem
            .FadeTo(0, Hold)
            .OnDone(() =>
            {
                CanClose = true;
                ContinueItem.FadeTo(1, Hold).Loop(way: LoopWay.YoYo);
            });
    }

    public StoreOrderRewardItem? GetRewardUIItem(GamerCommand reward) => Track.CellOf(reward);
}
