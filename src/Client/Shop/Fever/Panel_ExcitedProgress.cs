/*
 * Switches between the states of the fever panel whenever it is enabled or a fever event arrives.
 * UpdateShow reads the player's data and activates either the countdown group, or the ticket group
 * together with one of three states: still filling, full with a ticket, or full without one.
 */
namespace Morvex;

/// <summary>Shows how near the next sale fever is, or how long the running one still lasts.</summary>
public sealed class Panel_ExcitedProgress : Component
{
    public SceneObject NormalState,
        EnergyFull,
        EnergyFull_NoTicks,
        TicketGroup,
        ExcitingGroup;
    public ProgressBar NormalStateProcessImage;
    public Text TicketCount;
    public Countdown ExcitingTime;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        // There may be no player yet when the panel is enabled; a later event then draws it.
        if (Gamer.Maybe != null)
            UpdateShow();
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.ExictStateEnd)]
    [Observer(GameLogType.NewExictState)]
    [Observer(GameLogType.UpdateExcitedProgress)]
    public void OnFeverChanged(GameEvent e) => UpdateShow();

    public void UpdateShow()
    {
        var detail = Me.DetailData;
        int tickets = detail.MyHighSaleInfo.MyTickets;
        bool running = Me.InExcitedState,
            full = detail.ExcitedProgress >= detail.ExcitedProgressNow;
        (ExcitingGroup.Active, TicketGroup.Active, NormalState.Active) = (running, !running, !running && !full);
        (EnergyFull.Active, EnergyFull_NoTicks.Active) = (!running && full && tickets > 0, !running && full && tickets < 1);
        if (running)
            ExcitingTime.CountTo(detail.ExcitedEndTime, words: TimeLeft);
        else
            NormalStateProcessImage.Value = detail.FeverShare();
        ShowTickets(tickets);
        if (EnergyFull.Active)
            Me.DoOtherGuideCheck(TeachOtherConditions.FirstFeverTime);
    }

    /// <summary>
    /// Uses whole total minutes, so hours run on as minutes: 1 h 5 min 7 s becomes "65:07".
    /// </summary>
    public static string TimeLeft(TimeSpan left) => $"{(int)left.TotalMinutes:d2}:{left.Seconds:d2}";

    void ShowTickets(int tickets)
    {
        // The old text tells whether the number changed, so this check must come before the text
        // is replaced.
        if (TicketCount.Value != $"{tickets}")
            SystemUIHelper.ScaleMe(TicketCount.Object);
        TicketCount.Value = $"{tickets}";
        TicketCount.Color =
            tickets < 1 ? SystemUIHelper.ColorRed
            : tickets < ConfigCache.ExcitedSellConfig.MaxExcitedTicket ? Color.White
            : SystemUIHelper.ColorGreen;
    }
}
