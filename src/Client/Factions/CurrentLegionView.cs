/*
 * Shows one faction at a time and can step to its neighbours without closing. InitData sets ID and
 * fills the parts from it, ShowTab switches the three pages, and notifier events redraw what has
 * changed. ID has to be set by InitData before a tab is shown, because ShowTab asks the server
 * about that faction. The page stays bound to the notifier from OnCreate to OnDestroy, whichever
 * tab is open.
 */
namespace Morvex;

/// <summary>The page of one faction: its card, the player's prestige, and tabs for orders, chests and news.</summary>
public sealed class CurrentLegionView : Component
{
    public const int OrdersTab = 0,
        ChestsTab = 1,
        NewsTab = 2;

    /// <summary>Identifies this page to <see cref="PanelContinueProduct"/>, the strip of production slots.</summary>
    const string Strip = "CurrentLegionPage";

    public NewTableList MyTabList;
    public LegionInfoView infopage1;
    public LegionOrderView infopage2;
    public LegionExchangeView infopage3;
    public LegionListCell LegionCard;
    public LegionPrestigeGroupItem _LegionPrestigeGroupItem;
    public Text BadgeText,
        KeyText;
    public Image[] BadgeImage = [];

    public int ID { get; private set; }

    protected override void OnCreate()
    {
        // Set before OnStart selects a tab, so that the first selection already reaches ShowTab.
        MyTabList.OnSwitchTabCallbacks = ShowTab;
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnStart()
    {
        // A negative index means that no tab has been selected. One chosen before the start is
        // kept.
        if (MyTabList.currentindex < 0)
            MyTabList.DoSelect(OrdersTab);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    public void CloseMe()
    {
        // The strip is not part of this page, so it is closed by name before the page is
        // destroyed.
        PanelContinueProduct.Close(Strip);
        infopage2.StopTicks();
        Object.DestroyNow();
    }

    bool ShowTab(int index)
    {
        Netware.Instance.RequestLegionInfo(ID);
        (infopage2.Object.Active, infopage3.Object.Active, infopage1.Object.Active) = (
            index == OrdersTab,
            index == ChestsTab,
            index == NewsTab
        );
        // The production strip accompanies the orders tab only.
        if (index == OrdersTab)
            PanelContinueProduct.Open(Strip, forceopen: true);
        else
            PanelContinueProduct.Close(Strip);
        // The news page is filled on being shown. InitData fills it itself if it is already open.
        if (index == NewsTab)
            infopage1.Init(ID);
        Me.DoUIGuideCheck(
            index switch
            {
                OrdersTab => TeachUIConditions.LegionOrder,
                ChestsTab => TeachUIConditions.LegionBox,
                _ => TeachUIConditions.LegionInfo,
            }
        );
        return true;
    }

    /// <summary>Shows this faction, or does nothing if it is null.</summary>
    public void InitData(LegionInfo? faction)
    {
        // Also gives up without the list window, whose Myinfo is set below. ID and the page then
        // stay as they were.
        if (faction == null || LegionListView.GetInstance() is not { } window)
            return;
        (window.Myinfo, ID) = (faction, faction.LegionID);
        LegionCard.InitCell(ID);
        infopage3.Init(faction);
        foreach (var badge in BadgeImage)
            SystemUIHelper.UpdateSpriteAsync(badge, IconPath.LegionBadgePath(ID));
        _LegionPrestigeGroupItem.InitItem(ID);
        if (infopage1.Object.Active)
            infopage1.Init(ID);
        ShowOrder();
        ShowPurse();
    }

    void ShowOrder()
    {
        LegionCard.UpdateView();
        infopage2.UpdateInfo(ID);
    }

    /// <summary>
    /// A faction with which the player has no relation yet shows 0 badges.
    /// </summary>
    void ShowPurse() =>
        (KeyText.Value, BadgeText.Value) = ($"{Me.DetailData.KeyCount:N0}", $"{(Me.GetLegionRelationInfo(ID)?.BadgeCount ?? 0):N0}");

    // ---- buttons

    static IEnumerable<int> Factions => ConfigCache.LegionConfig.Legions.Select(faction => faction.SourceID);

    /// <summary>
    /// With factions 1, 2 and 4, this goes from 4 to 2, and from 1 round to 4, because no ID is
    /// smaller and Max is the default. It relies on the configuration listing the IDs in ascending
    /// order. A faction whose info isn't held gives null, and the page stays where it is.
    /// </summary>
    public void GotoPre() => InitData(Me.GetLegionInfo(Factions.LastOrDefault(id => id < ID, Factions.Max())));

    /// <summary>
    /// The mirror of GotoPre: from 2 to 4, and from 4 round to 1. It needs the same ascending
    /// order.
    /// </summary>
    public void GotoNxt() => InitData(Me.GetLegionInfo(Factions.FirstOrDefault(id => id > ID, Factions.Min())));

    public void ShowBuyKey() => SystemUIHelper.CreateBuyPanel(GlobalVar.SinglePrice_Key);

    public void OpenDescLegionForce() => LegionListView.GetInstance()?.OpenDesc(LegioDescHelper.StrengthPage);

    public void OpenDescLegionPresige() => LegionListView.GetInstance()?.OpenDesc(LegioDescHelper.PrestigePage);

    public void OpenDescLegionEquipType() => LegionListView.GetInstance()?.OpenDesc(LegioDescHelper.KindsPage);

    // ---- events

    [Observer(GameLogType.KeyCountChanged)]
    public void KeyCountChanged(GameEvent e)
    {
        // The texts are compared, so the animation plays only if the number shown has really
        // changed.
        string before = KeyText.Value;
        ShowPurse();
        if (KeyText.Value != before)
            SystemUIHelper.ScaleMe(KeyText.Object);
    }

    [Observer(GameLogType.LegionRelationChange)]
    public void LegionRelationChange(GameEvent e)
    {
        // The first argument is the faction's ID, as Gamer.UpdateLegionRelationInfo sends it.
        // Changes to other factions are ignored.
        if (e.Get<int>(0) != ID)
            return;
        ShowPurse();
        UpdateLegionInfo(e);
    }

    [Observer(GameLogType.UpdateLegionInfo), Observer(GameLogType.UpdateLegionListview)]
    public void UpdateLegionInfo(GameEvent e)
    {
        // Redraws for news of any faction, without looking at the event's arguments.
        ShowOrder();
        if (infopage1.Object.Active)
            infopage1.UpdateView();
    }

    [Observer(GameLogType.NewLegionOrder)]
    public void NewLegionOrder(GameEvent e)
    {
        if (e.Get<int>(0) == ID)
            ShowOrder();
    }

    [Observer(GameLogType.LegionOrderEnd)]
    public void LegionOrderEnd(GameEvent e)
    {
        var order = e.Get<LegionOrderInfo>(0)!;
        // The settlement opens whichever faction the order belongs to. Only the redraw below is
        // limited to this page's faction.
        LegionOrder_Account.Open(order);
        if (order.LegionID == ID)
            ShowOrder();
    }
}

/// <summary>A faction's description and its news.</summary>
public sealed class LegionInfoView : Component
{
    public Text LegionDesc;
    public ScrollList MainLSR;

    int legionID;

    public void Init(int faction)
    {
        (legionID, LegionDesc.Value) = (faction, MultiStringHelper.LegionDescInfo(faction));
        // Removes the entries of the faction shown before. UpdateView alone does not clear the
        // list.
        MainLSR.Clear();
        UpdateView();
    }

    public void UpdateView() => LegionEventInfoCell.Show(MainLSR, LegionEventInfoCell.LogsOf(legionID));
}
