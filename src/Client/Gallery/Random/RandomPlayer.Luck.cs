namespace Morvex;

/// Bad luck, and the way back into the game.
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

    /// The player as he was when the line was lost.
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

    /// The realm's time is what counts, also before the game has the focus again.
    void SetDeviceClock()
    {
        Note("sets the device's clock");
        DeviceClock.Instance.Offset = TimeSpan.FromHours(dice.Next(-48, 48));
        Rest(0.3f);
        SystemClock.Instance.OnApplicationFocus(true);
        Pace.Settle();
    }

    /// What was asked is lost, or it is done and the answer is.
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

    /// What the realm does not tell by itself is asked for first, as the windows that show it do.
    Snapshot TakeStock()
    {
        Line.Echo(); // it names the language of the letters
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

    /// Until he stands in the game, with no curtain before him.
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
                    Hand.Press(Key.Escape); // the bad news waits or stands behind a celebration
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
