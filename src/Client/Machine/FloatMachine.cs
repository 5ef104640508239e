/*
 * Shows the machine's state above the robot: broken, idle, or busy with a queue. InitView derives
 * everything from the player's records and runs when the board is enabled, when the machine or its
 * slots change, and when the countdown of the shown piece ends. That last call moves the board on
 * to the next piece without any message from outside.
 */
namespace Morvex;

/// <summary>The board above the robot: what the machine needs, or what it is making.</summary>
public sealed class FloatMachine : Component
{
    /// <summary>Seconds before the board switches between the remaining time and the piece's name.</summary>
    const int TurnSeconds = 5;

    public SceneObject NeedFix,
        NoQueue,
        InQueue,
        AllDone,
        FlagPt;
    public Countdown CurrentTime;
    public Text ProcessState;
    public Image ItemIcon;

    /// <summary>Returns the board above the robot, or null while there is no robot.</summary>
    public static FloatMachine? GetInstance() => RobotTrigger.Standing?.FloatBoard?.Get<FloatMachine>();

    /// <summary>Updates the board's texts. Call it after a change of language.</summary>
    public static void UpdateMLText()
    {
        if (GetInstance() is not { } board)
            return;
        // Hidden groups are included because InitView can show them later without updating their
        // fixed texts.
        foreach (var text in board.Object.GetAllBelow<MultiLanguageText>(inactiveToo: true))
            text.UpdateText();
        board.InitView();
    }

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        InitView();
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.MachineWorkerSlotsInfoUpdated), Observer(GameLogType.MachineInfoUpdated)]
    public void OnMachineChanged(GameEvent e) => InitView();

    public void InitView()
    {
        if (Me?.MyMachine is not { } machine)
            return;
        // Free slots have no equipment and are dropped. Sorting by completion puts the finished
        // pieces first, which the index below relies on.
        var queue = Me.GetAllMachineWorkerSlots.Where(slot => slot.EquipmentDataID > 0).OrderBy(slot => slot.CompletionTime).ToList();
        (NeedFix.Active, FlagPt.Active) = (machine.IsBroken, machine.CraftPtNotSign > 0);
        (NoQueue.Active, InQueue.Active) = (!machine.IsBroken && queue.Count == 0, !machine.IsBroken && queue.Count > 0);
        if (!InQueue.Active)
            return;

        int done = queue.Count(slot => slot.CompletionTime <= SystemClock.UtcNow);
        // With 1 of 3 pieces done, index 1 is the first unfinished one. With all 3 done, the index
        // is held at 2, the last piece.
        var shown = queue[Math.Min(done, queue.Count - 1)];
        SystemUIHelper.UpdateSpriteAsync(ItemIcon, IconPath.getEquipmentIconPath(shown.EquipmentDataID, true));
        (ProcessState.Value, AllDone.Active, CurrentTime.Object.Active) = (
            $"{done}/{queue.Count}",
            done == queue.Count,
            done < queue.Count
        );
        CurrentTime.CountTo(shown.CompletionTime, InitView, left => UpdateTime(left, shown.EquipmentDataID));
    }

    /// <summary>
    /// With 23 seconds left, 23 % 10 is 3 and the time is shown; with 17 left, 7 gives the name.
    /// </summary>
    static string UpdateTime(TimeSpan left, int equipment) =>
        (int)left.TotalSeconds % (2 * TurnSeconds) < TurnSeconds
            ? TimeHelper.GetRemainTimeStr3(left)
            : MultiStringHelper.EquipName(equipment);

    public void Openmachine()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        RobotTrigger.Standing?.OnPointerClick(null);
    }
}
