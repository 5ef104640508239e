/*
 * Keeps the red mark in step with the player's deposit: the start and each BankInfoUpdated event
 * set it anew, a timer lights it when a running deposit ends, and opening the bank clears it.
 */
namespace Morvex;

/// <summary>The board above the banker, with a red mark when a deposit has matured.</summary>
public sealed class BankEntrance : Component
{
    public const string ThePath = "Assets/Prefabs/UI/BankEnter.prefab";

    public SceneObject RedAlarm;

    TickInfo? timetick;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnStart() => BankInfoUpdated(new());

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        Ticks.Instance.Remove(timetick);
    }

    [Observer(GameLogType.BankInfoUpdated)]
    public void BankInfoUpdated(GameEvent e)
    {
        // Drops the timer of the earlier state first, so that a deposit collected before its end
        // can't light the mark later.
        Ticks.Instance.Remove(timetick);
        RedAlarm.Active = Me.BankDeposit is { HasMaturity: true };
        if (Me.BankDeposit is { HasMaturity: false, EndTime: { } end })
            timetick = Ticks.Instance.Add(end, () => RedAlarm.Active = true);
    }

    public void OpenBank()
    {
        RedAlarm.Active = false;
        WindowBank.Open();
    }
}
