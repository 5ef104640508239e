namespace Morvex;

/// <summary>The guild window: guilds to join, or the player's own one with its mission and its members' appeals.</summary>
public sealed class WindowFirm : Component, IWindow
{
    public const int InfoTab = 0,
        MissionTab = 1,
        OrdersTab = 2;

    const string PrefabFile = Folder + "WindowFirm.prefab";

    /// <summary>The folder of all the guild's templates.</summary>
    public const string Folder = "Assets/Prefabs/UI/Firm/";

    public NewTableList _tabs;
    public SceneObject _infoContent;
    public PanelFirmSearch _panelSearch;
    public PanelMyFirm _panelMyFirm;
    public PanelMission _panelMission;
    public PanelDingdan _panelOrders;

    int lastselectTab;

    /// <summary>True if the strip of crafting slots opens in the next frame. It takes as long to load as the page, so they don't share a frame.</summary>
    bool stripDue;

    public static WindowFirm? Instance => UIManager.TryGetWindow<WindowFirm>();

    public static void Open() => Open(InfoTab);

    public static void Open(int tab)
    {
        SystemUIHelper.CloseAllSetWindow();
        UIManager.Instance?.OpenWindow<WindowFirm>(PrefabFile, root => root.Get<WindowFirm>()!.Begin(tab));
    }

    public static void Close() => UIManager.TryCloseWindow<WindowFirm>();

    /// <summary>Closes everything that shows the guild, because the player has lost it.</summary>
    public static void CloseWithAllAbove() =>
        UIManager.Instance?.CloseAllWindow(
            typeof(WindowFirmMemberApplication),
            typeof(WindowSelectBadge),
            typeof(PanelBuyFirmMissionAssistLimit),
            typeof(PanelMissionSelectingHero),
            typeof(PanelPreparingMissionHeroDetail),
            typeof(WindowFirmMissionStartOffTeam),
            typeof(PanelReinforceUserList),
            typeof(PanelMissionResult),
            typeof(WindowFirm)
        );

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        Me.SortHero();
        ClientNotifier.Instance.Bind(this);
        _tabs.OnSwitchTabCallbacks = SwitchTab;
        _tabs.DoSelect(InfoTab);
    }

    protected override void OnUpdate(float seconds)
    {
        if (stripDue)
            PanelContinueProduct.Open(nameof(WindowFirm), forceopen: true);
        stripDue = false;
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        ShowProduction(false);
        _panelMission.Object.Active = _panelOrders.Object.Active = PanelMission.Opened = false;
    }

    void Begin(int tab)
    {
        if (tab != InfoTab && Me.SelfFirmInfo != null)
            _tabs.DoSelect(tab);
        UpdateShow();
        if (Me.SelfFirmInfo != null)
            return;
        PanelFirmSearch.AskForRecommended();
        Me.DoUIGuideCheck(TeachUIConditions.Firm_noFirm);
    }

    /// <summary>Updates the window. Called whenever the guild changes.</summary>
    public void UpdateShow()
    {
        (_panelSearch.Object.Active, _panelMyFirm.Object.Active) = (Me.SelfFirmInfo == null, Me.SelfFirmInfo != null);
        ShowInfo();
        if (_panelMission.Running)
            _panelMission.ShowHeader();
        ShowMissionAlert();
    }

    /// <summary>Updates the guild's page if it is shown. A page behind another tab is updated when the player comes back to it.</summary>
    void ShowInfo()
    {
        if (_panelSearch.Running)
            _panelSearch.UpdateShow(Me.CandidateFirms);
        if (_panelMyFirm.Running && Me.SelfFirmInfo is { } firm)
            _panelMyFirm.UpdateShow(firm, Me.SelfFirmMemberInfos);
    }

    bool SwitchTab(int index)
    {
        if (index != InfoTab && Me.SelfFirmInfo == null)
        {
            _tabs.DoSelect(InfoTab);
            WindowFloatup.Add(Words("NotInAnyFirm"));
            return false;
        }
        lastselectTab = index;
        _infoContent.Active = index == InfoTab;
        _panelMission.Object.Active = PanelMission.Opened = index == MissionTab;
        _panelOrders.Object.Active = index == OrdersTab;
        ShowProduction(index == OrdersTab);
        if (index == InfoTab)
        {
            ShowInfo();
            ClientNotifier.Instance.NotifyAll(GameLogType.UpdateFirmExp);
            ClientNotifier.Instance.NotifyAll(GameLogType.CreditUpdate);
        }
        if (index == MissionTab)
        {
            _panelMission.Begin();
            Me.DoUIGuideCheck(TeachUIConditions.Firm_Mission);
        }
        return true;
    }

    /// <summary>Shows the strip of crafting slots, because players who give goods away need to make more.</summary>
    void ShowProduction(bool show)
    {
        stripDue = show;
        if (!show)
            PanelContinueProduct.Close(nameof(WindowFirm));
    }

    public void OpenFirmRankingList() => WindowFirmToplist.Open();

    public void OpenFirmStore() => FirmStore.Open();

    public void Update_TabOrder()
    {
        if (_panelOrders.Running)
            _panelOrders.OneCellSubmitValueChanged();
    }

    [Observer(GameLogType.NewAppelLegionComing)]
    public void NewAppelLegionComing(GameEvent e)
    {
        if (lastselectTab == OrdersTab)
            _panelOrders.DoUpdateOrderList();
    }

    [
        Observer(GameLogType.FirmMissionComplete),
        Observer(GameLogType.GetFirmMissionRewardSucceed),
        Observer(GameLogType.UpdateFirmEntranceFlag)
    ]
    public void MissionChanged(GameEvent e) => ShowMissionAlert();

    void ShowMissionAlert()
    {
        if (!PanelMission.Opened)
            _tabs.SetAlart(MissionTab, PanelMission.MissionCompleted);
    }
}
