/*
 * Runs a festival's turntable, from the price on the button to the prize. StartLottery asks for
 * payment if no free play is due, then Play starts the arrow and sends the request. Spin repeats
 * full phases until GetResult has stored the winning field, turns once more to that field, and
 * calls Finish, which shows the prize. ArrowState covers this whole time, and Busy lets the window
 * hold back anything that would disturb the spin or reveal its result.
 */
namespace Morvex;

/// <summary>The turntable. Its arrow spins until the server has sent the winning field, and then slows down to stop there.</summary>
public sealed class FestivalLotteryGroup : Component
{
    public enum LotteryState
    {
        Empty,
        SpeedUp,
        Waiting,
        SpeedDown,
        StopOnTarget,
    }

    const int Fields = 8,
        FieldDegrees = 360 / Fields;
    /// <summary>
    /// 1800 degrees are five whole turns, so each full phase ends at the angle where it began.
    /// </summary>
    const float PhaseSeconds = 2,
        PhaseDegrees = 1800;

    /// <summary>Number of phases without an answer after which the arrow stops.</summary>
    const int Patience = 5;

    public CellGameCommand[] CommandCells = [];
    public Transform LotteryArrow;
    public Image FestivalBG;
    public Button SpinButton;
    public Text DateRange,
        LotteryCost;
    public Countdown FreeLotteryTime;
    public SceneObject FreeLotteryGroup,
        CostIcon,
        FreeShine;

    GamerFestival CurrentFestival = new();
    GamerCommand? RewardCMD;
    /// <summary>
    /// The winning field, counted from 0, or -1 while there is no answer.
    /// </summary>
    int stopindex = -1;

    /// <summary>The arrow's angle, in degrees clockwise from the top.</summary>
    float angle;

    public LotteryState ArrowState { get; private set; }

    public bool Busy => ArrowState != LotteryState.Empty;

    int Price => CurrentFestival.Data.turntable?.paid_currency ?? 0;

    public void UpdateView(GamerFestival festival)
    {
        CurrentFestival = festival;
        var (data, clock) = (festival.Data, DeviceClock.Instance);
        var (begin, end) = (
            clock.ToLocal(data.ui_begin_time != default ? data.ui_begin_time : data.begin_time),
            clock.ToLocal(data.end_time)
        );
        DateRange.Value = $"{begin:MM'/'dd HH':'mm':'ss} - {end:MM'/'dd HH':'mm':'ss}";
        SystemUIHelper.UpdateSpriteAsync(FestivalBG, IconPath.FestivalLotteryBG(data.id));
        Rest();
        // Zip ends with the shorter list, and without a turntable no cell is changed.
        foreach (var (cell, prize) in CommandCells.Zip(data.turntable?.goods ?? []))
            if (prize.command != null)
                cell.UpdateShow(prize.command);
        UpdateFreeLotteryTime();
    }

    public void UpdateFreeLotteryTime()
    {
        bool free = CurrentFestival.CanFreePlayTurntable;
        FreeLotteryGroup.Active = !free;
        CostIcon.Active = !free;
        FreeShine.Active = free;
        LotteryCost.Value = free ? Words("isFree") : $"{Price:N0}";
        SpinButton.Style = free ? "button.primary" : "button.spend";
        // The countdown calls this method again when it ends, which switches the button to the
        // free play without news from the server.
        if (!free)
            FreeLotteryTime.CountTo(CurrentFestival.FreePlayNextTime, UpdateFreeLotteryTime);
    }

    /// <summary>Makes the turntable idle, with the arrow at the top.</summary>
    public void Rest()
    {
        this.KillTweens();
        (ArrowState, RewardCMD) = (LotteryState.Empty, null);
        Point(0);
    }

    // ---- one spin

    public void StartLottery()
    {
        if (Busy)
            return;
        // The festival is kept for the check after the question: if another one is shown by then,
        // or this component no longer runs, nothing is played.
        var festival = CurrentFestival;
        if (festival.CanFreePlayTurntable)
            Play(free: true);
        else
            SystemUIHelper.AskForGems(
                Price,
                Words("DoFestivalLottery"),
                SystemUIHelper.IfStill(() => Running && festival == CurrentFestival, () => Play(free: false))
            );
    }

    /// <summary>
    /// The old field must be cleared before Spin, or the arrow would head for it at once. The state
    /// is set before the request, because GetResult drops answers that come while the turntable is
    /// idle.
    /// </summary>
    void Play(bool free)
    {
        (stopindex, ArrowState) = (-1, LotteryState.SpeedUp);
        Spin(0);
        Netware.Instance.PlayFestivalTurntable(CurrentFestival.Data.id, free);
    }

    public void GetResult(GamerCommand? prize, int index, bool success)
    {
        // An answer can come after the arrow has given up or the window has reset it. Clamping the
        // index keeps a negative one from passing for no answer.
        if (!Busy)
            return;
        (stopindex, RewardCMD) = (Math.Clamp(index, 0, Fields - 1), success ? prize : null);
        Log.Info($"stopindex: {index}");
    }

    void Spin(int phase)
    {
        // Without this, the arrow would be at 1800 or more after a phase, and the last turn, whose
        // target is counted from 0, would be very short.
        angle %= 360;
        // The random 5 to 40 degrees keep the arrow off the borders of its 45-degree field. Field
        // 3 gives 1940 to 1975, which is 140 to 175 after five turns, within 135 to 180.
        if (stopindex >= 0)
            Turn(PhaseDegrees + stopindex * FieldDegrees + MathHelper.GetRandom(5, 40), Ease.OutQuad).OnDone(Finish);
        else if (phase < Patience)
            Turn(angle + PhaseDegrees, Ease.InQuad).OnDone(() => Spin(phase + 1));
        else
            Finish();
    }

    Tween Turn(float to, Ease ease) => Tween.Number(() => angle, Click, to, PhaseSeconds).Ease(ease).On(this);

    /// <summary>Moves the arrow, which clicks only at every second field, because more clicks would blur.</summary>
    void Click(float degrees)
    {
        // Compares quarter turns before Point overwrites the old angle: a move from 88 to 93
        // degrees goes from 0 to 1 and clicks.
        if ((int)degrees / (2 * FieldDegrees) != (int)angle / (2 * FieldDegrees))
            AudioManager.TryPlaySFX(AudioManager.sound_click);
        Point(degrees);
    }

    void Point(float degrees) => LotteryArrow.LocalAngles = new(0, 0, -(angle = degrees));

    /// <summary>Shows the prize, if there is one.</summary>
    public void Finish()
    {
        this.KillTweens();
        // Has to come before RefreshUserInfo, which leaves tokens and stall alone while Busy is
        // true.
        ArrowState = LotteryState.Empty;
        if (RewardCMD is not { } prize)
            return;
        // Cleared so that another call, such as the one when a festival expires, does not show the
        // same prize twice.
        RewardCMD = null;
        if (GamerCommandHelper.IsAddEquipment(prize.Type))
            GainRewardEquip.Open(prize.Target, GamerCommandHelper.GetRewardEquipmentQuality(prize));
        else
            GetItem.Open(prize, Words("FerstivalLotteryResult"), null);
        Object.GetAbove<WindowFestival>()?.RefreshUserInfo(new());
    }
}
