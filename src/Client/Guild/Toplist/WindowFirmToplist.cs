namespace Morvex;

/// <summary>The guilds of the server in order: by shop value, by coins or by credit.</summary>
public sealed class WindowFirmToplist : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "WindowFirmToplist.prefab";

    sealed class Memory
    {
        public int Tab;
    }

    public SectionSelfFirm _sectionSelfFirm;
    public SectionFirmToplist _listFirmToplist;
    public NewTableList _RankListSwitch;
    public Text _txtRefreshToplistTicks,
        _RankListDesc;

    readonly TickSlot _refreshToplistTick = new();

    static int LastTabIndex
    {
        get => LocalPlayer.ThisRun<Memory>().Tab;
        set => LocalPlayer.ThisRun<Memory>().Tab = value;
    }

    public static WindowFirmToplist? Instance => UIManager.TryGetWindow<WindowFirmToplist>();

    public static void Open() => UIManager.Instance?.OpenWindow<WindowFirmToplist>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<WindowFirmToplist>();

    public void OnClickClose() => Close();

    public void OnWindowOpen()
    {
        RenewOwnRanks();
        (int tab, LastTabIndex) = (LastTabIndex, -1);
        _RankListSwitch.OnSwitchTabCallbacks = SwitchTab;
        _RankListSwitch.DoSelect(tab);
    }

    public void OnWindowClose() => _refreshToplistTick.Stop();

    bool SwitchTab(int index)
    {
        if (index != LastTabIndex)
            UpdateRankingList((FirmToplistType)(LastTabIndex = index));
        return true;
    }

    public void UpdateMyFirmRankings() => _sectionSelfFirm.UpdateShow(Me.SelfFirmInfo, Me.SelfFirmRankings);

    /// <summary>Shows the guild's ranks, and requests new ones if they are old. Don't call it for an answer: an old one would cause the next request.</summary>
    void RenewOwnRanks()
    {
        UpdateMyFirmRankings();
        if (Me.SelfFirmInfo != null && Gamer.NeedUpdateFirmRankings(Me.SelfFirmRankingsUpdatetime))
            Netware.Instance.RequestMyFirmRanking(Me.SelfFirmRankingsUpdatetime);
    }

    public void UpdateRankingList(FirmToplistType type)
    {
        _RankListDesc.Value = type switch
        {
            FirmToplistType.MemberShopValue => Words("FirmSortTypeDesc1"),
            FirmToplistType.MemberGainCoin => Words("FirmSortTypeDesc2"),
            _ => Words("FirmSortTypeDesc3"),
        };
        _listFirmToplist.UpdateShow(type);
        _refreshToplistTick.Stop();
        _txtRefreshToplistTicks.Value = Words("FirmInRefresh");
        FirmToplistMgr.Instance?.Get((int)type, (ranking, nextRefresh) =>
        {
            if (Gone || !Running || ranking == null || type != _listFirmToplist.ShowingType)
                return;
            _listFirmToplist.UpdateShow(type, ranking);
            UpdateLeftRefreshTick(nextRefresh, type);
        });
    }

    /// <summary>Stops waiting for a list that the server has refused.</summary>
    public void CloseRefreshToplistWaiting(FirmToplistType type) => _listFirmToplist.CloseRefreshToplistWaiting(type);

    public void UpdateLeftRefreshTick(DateTime nextRefresh, FirmToplistType type)
    {
        if (nextRefresh <= SystemClock.UtcNow)
            return;
        _refreshToplistTick.CountDown(
            nextRefresh,
            left => _txtRefreshToplistTicks.Value = TimeHelper.GetRemainTimeStr2(left),
            () =>
            {
                RenewOwnRanks();
                UpdateRankingList(type);
            }
        );
    }
}

/// <summary>The player's guild and its ranks in the three rankings.</summary>
public sealed class SectionSelfFirm : Component
{
    public FirmBadge _firmBadge;
    public Text _firmName,
        _txtTotalRanking,
        _txtCoinRanking,
        _txtCreditRanking;
    public SceneObject _objRankings,
        _objNoFirmTips;

    public void UpdateShow(FirmInfo? firm, List<int> ranks)
    {
        _firmBadge.Object.Active = _firmName.Object.Active = _objRankings.Active = firm != null;
        _objNoFirmTips.Active = firm == null;
        if (firm == null)
            return;
        _firmBadge.Show(firm);
        _firmName.Value = firm.Name;
        (_txtTotalRanking.Value, _txtCoinRanking.Value, _txtCreditRanking.Value) = (Place(0), Place(1), Place(2));

        string Place(int list) => list < ranks.Count ? $"{ranks[list] + 1}" : "-";
    }
}
