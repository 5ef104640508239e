namespace Morvex;

/// <summary>The daily gifts: the month's calendar, the rewards for days of login, and gift codes.</summary>
[News(Waits = false, Moment = 0)]
public sealed class WindowDailySign : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowDailySign.prefab";
    public const int CalendarTab = 0;
    const int LoginTab = 1,
        GiftTab = 2;

    sealed class Memory
    {
        public int Tab;
    }

    public NewTableList Maintab;
    public PageDailySignReward QianDaoList;
    public PageLoginReward DengLuList;
    public SceneObject LiBaoList,
        Clock;
    public Text timegroup,
        serverdate,
        servertime;

    readonly TickSlot servertick = new();
    bool localtime;

    public static int LastMainTabIndex
    {
        get => LocalPlayer.ThisRun<Memory>().Tab;
        set => LocalPlayer.ThisRun<Memory>().Tab = value;
    }

    /// <summary>True while the window is open. No tutorial starts meanwhile.</summary>
    public static bool Entered => GetInstance() != null;

    public static WindowDailySign? GetInstance() => UIManager.TryGetWindow<WindowDailySign>();

    public static void Open(bool Accumulate)
    {
        SystemUIHelper.CloseAllSetWindow();
        UIManager.Instance?.OpenModalWindow<WindowDailySign>(PrefabFile, made =>
        {
            if (Accumulate)
                LastMainTabIndex = LoginTab;
            made.Get<WindowDailySign>()!.UpdateShow();
        });
    }

    protected override void OnCreate() => Maintab.OnSwitchTabCallbacks = ShowPage;

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        servertick.Every(1, ShowClock);
    }

    public void OnWindowClose()
    {
        servertick.Stop();
        ClientNotifier.Instance.Unbind(this);
        UITaskBoard.GetInstance()?.CheckGuideOnStart();
    }

    public void CloseMe() => UIManager.TryCloseWindow<WindowDailySign>();

    // ---- tabs

    public void UpdateShow() => Maintab.DoSelect(LastMainTabIndex);

    public void ShowPanelSignIn() => Maintab.DoSelect(CalendarTab);

    public void ShowPanelAccumulateLogin() => Maintab.DoSelect(LoginTab);

    public void ShowPanelExchangeGift() => Maintab.DoSelect(GiftTab);

    bool ShowPage(int tab)
    {
        LastMainTabIndex = tab;
        (QianDaoList.Object.Active, DengLuList.Object.Active, LiBaoList.Active) = (tab == CalendarTab, tab == LoginTab, tab == GiftTab);
        if (tab == CalendarTab)
            QianDaoList.UpdateShow();
        if (tab == LoginTab)
            DengLuList.UpdateShow();
        Maintab.DoSelect(tab, dontInvokeCallback: true);
        ShowAlerts(new());
        return true;
    }

    [Observer(GameLogType.checkLoginRewardFlag)]
    public void ShowAlerts(GameEvent e)
    {
        Maintab.SetAlart(CalendarTab, !Me.HasSignedToday);
        Maintab.SetAlart(LoginTab, Me.CanGetNextAccumulateLoginReward);
    }

    /// <summary>Closes this window first, because the dialog can't open above a modal window.</summary>
    public void OpenGiftCode()
    {
        CloseMe();
        DialogExchangeGiftCode.Open(() => Open(Accumulate: false));
    }

    // ---- the clock

    public void SwitchTime()
    {
        localtime = !localtime;
        ShowClock();
    }

    public void ShowTimeGroup() => Clock.Active = !Clock.Active;

    void ShowClock()
    {
        var now = localtime ? SystemClock.Now : SystemClock.UtcNow + SystemClock.Server_Span;
        timegroup.Value = localtime ? Words("LocalTimeTitle") : Words("ServerTimeTitle");
        serverdate.Value = $"{now.Year}-{now.Month}-{now.Day}";
        servertime.Value = $"{now:HH-mm-ss}";
    }
}
