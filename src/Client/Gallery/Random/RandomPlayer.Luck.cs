namespace Morvex;

/// <summary>Accidents that happen to the player, and the way back into the game.</summary>
public sealed partial class RandomPlayer
{
    static readonly TimeSpan[] leaps =
    [
        TimeSpan.FromMinutes(2),
        TimeSpan.FromMinutes(20),
        TimeSpan.FromHours(1),
        TimeSpan.FromHours(7),
        TimeSpan.FromHours(25),
        TimeSpan.FromDays(8),
    ];

    /// <summary>The player whose connection was lost.</summary>
    Gamer? cutOff;

    static Netware Line => Netware.Instance;

    bool Online =>
        Line is { isConnected: true, LoggingIn: false }
        && Gamer.Maybe is { } player
        && player != cutOff
        && GameController.CurrentSceneName is not ("" or GameController.LoginScene);

    void Leap(TimeSpan span)
    {
        Note($"{span} pass");
        Pace.Pass(span);
    }

    /// <summary>Changes the time of the device by up to two days. The game must still go by the realm's time, even before it gets the focus again.</summary>
    void SetDeviceClock()
    {
        Note("sets the device's clock");
        DeviceClock.Instance.Offset = TimeSpan.FromHours(dice.Next(-48, 48));
        Rest(0.3f);
        SystemClock.Instance.OnApplicationFocus(true);
        Pace.Settle();
    }

    /// <summary>Cuts the connection, so that the last requests are lost, or only the answers to them.</summary>
    void LoseAnswer()
    {
        if (dice.Next(2) == 0)
            Pace.Line.LoseAnswers();
        CutLine();
    }

    void CutLine()
    {
        Note("the line is cut");
        Line.Close(true);
    }

    void KillRealm()
    {
        Note("the realm is killed");
        Pace.KillRealm();
    }

    void Audit(Action interrupt)
    {
        var (before, books) = (Me, TakeStock());
        interrupt();
        WorkWayIn("the player's records", () => Me != before);
        foreach (var (kind, words) in books.Differences(TakeStock()))
            findings.Add(kind, $"Move {moves}: {words}");
    }

    /// <summary>Asks for data that the realm sends only on request, as the windows that show it do, and takes a snapshot.</summary>
    Snapshot TakeStock()
    {
        Line.Echo(); // tells the realm the language for the mail
        Line.RequestOnSaleGoodsBag();
        Line.RequestLotteryDataList();
        Line.RequestAskSyncSecretShop();
        Line.RequestLegionList();
        Line.RequestLegionRelationList();
        Line.RequestFetchEvilWarInfo();
        Me.UpdateCurCascadePurchaseID();
        Line.AskRefreshLegionOrderCount();
        if (Me.SelfFirmInfo != null)
            Line.RequestMyFirmRanking(default);
        Pace.Settle();
        return new(Me);
    }

    /// <summary>Continues until the player is in the game and the loading screen is gone.</summary>
    void ComeIn() => WorkWayIn("the way into the game", () => Online && Me.Name != "" && !Sees<PanelLoading>() && !Sees<WindowWaiting>());

    void WorkWayIn(string what, Func<bool> there) =>
        Until(
            what,
            () =>
            {
                if (there())
                    return true;
                Pace.Holds = false;
                if (!Online && UIManager.Instance!.IsAsked(typeof(WindowWarning)) && !Reaches("Tp1_Button"))
                    Hand.Press(Key.Escape); // the message about the connection is waiting, or behind a celebration
                else if (!Online)
                    PressFirst("Tp1_Button", "_panelServerList/Enter", "_panelLogin/Enter");
                else if (Sees<PanelName>())
                    TakeName();
                Pace.Settle();
                return there();
            },
            seconds: 120
        );

    void TakeName()
    {
        if (Reaches("nameField"))
            Write("nameField", typed[0]);
        PressFirst("NameLayer/Enter", "ContinueItem");
    }

    void PressFirst(params string[] paths)
    {
        if (paths.Select(Hand.FindReachable).FirstOrDefault(thing => thing != null) is { } thing)
            Hand.Click(thing);
    }
}
