/*
 * Shows the player's fever statistics on one page and the two rankings on another. OnWindowOpen
 * connects the tab callbacks, fills the numbers and starts on the statistics; ShowPage switches
 * pages, and ShowRanking fills the list from the rankings that LastFeverList keeps. The chosen
 * ranking is stored outside the window, so it outlasts closing. A further button leads to the town
 * building that can make fevers longer.
 */
namespace Morvex;

/// <summary>Statistics of the player's sale fevers, the fever tickets, and the two rankings.</summary>
public sealed class SaleFeverAccount : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_FeverAccount.prefab";

    /// <summary>Ids of the town buildings that affect fevers.</summary>
    const int Hall = 1,
        Market = 19;

    public Text saletimecount,
        saleecount,
        saleeonce,
        saleincometotal,
        saleupricetotal,
        saleavgincome,
        salegainoncemax;
    public Text ExciteProcess,
        ExciteTime,
        ServerTimeZone,
        TicketCount;
    public ProgressBar ExciteDone;
    public Countdown NextTime;
    public SceneObject tj,
        ph,
        EmptyList,
        Longer;
    public NewTableList pages,
        ranktab;
    public ScrollList Rows;
    public FeverRankCell MeRank;

    sealed class Choice
    {
        public int Ranking;
    }

    /// <summary>The ranking that was chosen last, which the page shows first.</summary>
    static ref int lastrankid => ref LocalPlayer.ThisRun<Choice>().Ranking;

    static ExcitedSellConfig Config => ConfigCache.ExcitedSellConfig;

    /// <summary>
    /// Runs only through closeMe; the static Close leaves it out.
    /// </summary>
    Action? back;

    /// <summary>`back` runs when the player closes the page, to return to where it was opened from.</summary>
    public static void Open(Action? back = null) =>
        UIManager.Instance?.OpenWindow<SaleFeverAccount>(PrefabFile, root => root.Get<SaleFeverAccount>()!.back = back);

    public static void Close() => UIManager.TryCloseWindow<SaleFeverAccount>();

    public void closeMe()
    {
        // The page closes before `back` runs, so whatever that opens comes after this window is
        // gone.
        Close();
        back?.Invoke();
    }

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        (pages.OnSwitchTabCallbacks, ranktab.OnSwitchTabCallbacks) = (ShowPage, ShowRanking);
        InitView();
        iNitPage();
        Me.DoUIGuideCheck(TeachUIConditions.Fever_Account);
    }

    void iNitPage()
    {
        // The tab is only marked here, without its callback, and totj shows the page directly.
        pages.DoSelect(0, dontInvokeCallback: true);
        totj();
    }

    public void OnWindowClose() => ClientNotifier.Instance.Unbind(this);

    // ---- numbers

    void InitView()
    {
        var (detail, record) = (Me.DetailData, Me.DetailData.MyHighSaleInfo);
        saletimecount.Value = MultiStringHelper.Format("Fever_TimeCount", Digits.Short(record.CountTimes));
        saleecount.Value = MultiStringHelper.Format("Fever_ItemCount", Digits.Short(record.SaleCount));
        saleeonce.Value = MultiStringHelper.Format("Fever_ItemCount", Digits.Short(record.SaleMaxOnce));
        saleincometotal.Value = Digits.Short(record.SaleGainCount);
        saleupricetotal.Value = Digits.Short(record.UPriceGain);
        // Math.Max avoids a division by zero for a player without any fever; the average is then
        // the total itself.
        saleavgincome.Value = Digits.Short(record.SaleGainCount / Math.Max(1, record.CountTimes));
        salegainoncemax.Value = Digits.Short(record.SaleGainMaxOnce);
        (ExciteDone.Value, ExciteProcess.Value) = (detail.FeverShare(), $"{detail.ExcitedProgress:N0}/{detail.ExcitedProgressNow:N0}");
        ExciteTime.Value = TimeHelper.GetRemainTimeStrAuto(detail.FeverSeconds());
        Longer.Active = CanLastLonger;
        // Turns the hour of the day's first ticket from server time into the device's time: 10:00
        // on the server becomes 13 on a device three hours ahead.
        var first = DeviceClock.Instance.ToLocal(SystemClock.ServerDayStart(SystemClock.UtcNow).AddHours(Config.ExcitedTicketTimeBegin));
        // This query is lazy: the hours are formatted only if the text below lists them, not when
        // tickets come all day.
        var hours = Config.TicketHours(first.Hour).Select(hour => MultiStringHelper.Format("FeverTime_Ticket_Time", hour));
        ServerTimeZone.Value = MultiStringHelper.Format(
            "FeverTime_Ticket_Info",
            Config.TicketsAllDay
                ? MultiStringHelper.Format("FeverTime_Ticket_Every", Config.ExcitedTicketCD)
                : MultiStringHelper.Format("FeverTime_Ticket_At", string.Join(Words("List_Comma"), hours)),
            Config.MaxExcitedTicket
        );
        checktime(new());
    }

    /// <summary>
    /// InitView calls this with an empty event, as the argument isn't used. At the ticket limit the
    /// countdown gives way to a text; below it, NextTicketTime counts only while isSetActive is
    /// true.
    /// </summary>
    [Observer(GameLogType.GetedNewTicket)]
    public void checktime(GameEvent e)
    {
        var record = Me.DetailData.MyHighSaleInfo;
        TicketCount.Value = $"{record.MyTickets}/{Config.MaxExcitedTicket}";
        if (record.MyTickets >= Config.MaxExcitedTicket)
            NextTime.Stop(Words("FeverTickFull"));
        else if (record.isSetActive)
            NextTime.CountTo(record.NextTicketTime);
    }

    // ---- rankings

    bool ShowPage(int index)
    {
        if (index == 0)
            totj();
        else
            toph();
        return true;
    }

    void totj() => (tj.Active, ph.Active) = (true, false);

    void toph()
    {
        Me.DoGuideClick("FeverTabRankClick");
        (tj.Active, ph.Active) = (false, true);
        // Marks the tab without its callback and then calls ShowRanking itself, so that the list
        // is filled once.
        ranktab.DoSelect(lastrankid, dontInvokeCallback: true);
        ShowRanking(lastrankid);
        Me.DoUIGuideCheck(TeachUIConditions.Fever_Rank);
    }

    bool ShowRanking(int index)
    {
        lastrankid = index;
        // Tab 0 is the best single fever, any other tab the total.
        bool total = index != 0;
        var players = total ? LastFeverList.RankTotal : LastFeverList.RankSingle;
        // FeverRankCell recognises its data by the types in this pair, a list of SaleFeverPlayer
        // and a bool. With other types its rows would stay unfilled.
        Rows.Refill(players.Count, (players, total));
        (EmptyList.Active, MeRank.Object.Active) = (players.Count == 0, players.Count > 0);
        // Stored places start at 0 with -1 for unranked, while the cell counts from 1. Adding 1
        // turns -1 into 0, which the cell shows as "999+".
        MeRank.updatedata((total ? LastFeverList.ranktotal : LastFeverList.ranksingle) + 1, total);
        return true;
    }

    // ---- the market makes fevers longer

    public void OpenTownBuilding()
    {
        // There are three cases: a closed town gives only a message, an existing market is offered
        // for a visit, and a missing one leads to the hall, with the level that unlocks it. Levels
        // are stored from 0 and shown from 1, so index 2 reads as 3.
        if (!Me.BriefData.HasUnlockFeature(Feature.UnlockFixTown))
            WindowFloatup.Add(Words("TownSystemClosed"));
        else if (Me.DetailData.BuildingInfos.Exists(building => building.DataID == Market))
            OfferWay(Words("BCW_SDJForFever"), Market);
        else
            OfferWay(MultiStringHelper.Format("BCW_HallForSDJ", HallLevelOfMarket + 1), Hall);
    }

    /// <summary>True if building or upgrading the market can make fevers longer.</summary>
    static bool CanLastLonger =>
        Me.GetBuildingInfo(Market) is not { Source: { } row } market
        || row.LevelDatas.Skip(market.Level + 1)
            .Any(static level => level.LevelEffect.FindByType(GamerCommandType.Set_ExcitedExtendTime) != null);

    /// <summary>
    /// Finds the first hall level whose effects unlock the market, as an index from 0.
    /// </summary>
    static int HallLevelOfMarket =>
        Array.FindIndex(ConfigCache.BuildingSourceArray.GetBySourceID(Hall)?.LevelDatas ?? [], level =>
            level.LevelEffect.ContainsTypeValue(GamerCommandType.Unlock_Building, Market)
        );

    static void OfferWay(string words, int building) =>
        SystemUIHelper.CreateWarning(words, "", false, null, () => Building.Visit(building), Words("Menu_CloseIt"), Words("Menu_ToTown"));
}
