/*
 * Runs as a state machine that OnUpdate advances once per frame. Start speeds the disc up, Waiting
 * holds full speed until OnClickStop has set `stopindex`, Stop brakes, and Reset allows the next
 * OnClickStart. Turns updates the speed and state and tells OnUpdate whether to move the disc.
 */
namespace Morvex;

/// <summary>A wheel of prizes that spins up and then stops at the slot whose number is typed in. Its speeds are per frame.</summary>
public sealed class LotteryScript : Component
{
    public enum LotteryStatus
    {
        None,
        Start,
        Waiting,
        Stop,
        Reset,
    }

    const float Radius = 0.45f,
        Height = 1.25f;

    public SceneObject TemplateCube,
        LotteryDisc;
    public TextInput StopAimInput;
    public int Slots = 7;
    public float speed_max = 15,
        dt = 0.15f;

    float speed_dt,
        adt,
        baseMovements;
    int stopindex = -1;
    LotteryStatus status;

    /// <summary>
    /// Rounds down to whole degrees: 7 slots give 51. The check avoids a division by zero.
    /// </summary>
    int AngeleDelta => Slots == 0 ? 0 : 360 / Slots;

    protected override void OnStart()
    {
        for (int i = 0; i < Slots; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * AngeleDelta));
            TemplateCube.Clone(TemplateCube.Parent, active: true).Transform.LocalPosition = new(Radius * sin, Height, Radius * cos);
        }
    }

    protected override void OnUpdate(float seconds)
    {
        float angle = LotteryDisc.Transform.LocalAngles.Y;
        if (Turns(angle))
            LotteryDisc.Transform.LocalAngles = new(0, angle + speed_dt, 0);
    }

    bool Turns(float angle)
    {
        switch (status)
        {
            case LotteryStatus.Start:
                baseMovements += speed_dt;
                speed_dt = Math.Min(speed_dt + dt, speed_max);
                if (speed_dt >= speed_max)
                    status = LotteryStatus.Waiting;
                return true;
            case LotteryStatus.Waiting when stopindex >= 0:
                // `way` is the distance left to turn, and v²/2/way the braking per frame that uses
                // it up. The extra half step makes up for braking in whole frames. With speed 15,
                // `baseMovements` 742.5, angle 90 and slot 2 of 7, `way` is 7.5 + 720 - 90 + 282 =
                // 919.5 and `adt` about 0.122.
                float way = speed_max / 2 + MathF.Floor(baseMovements / 360) * 360 - angle + (stopindex * AngeleDelta + 180) % 360;
                (adt, status) = (speed_dt * speed_dt / 2 / way, LotteryStatus.Stop);
                return false;
            case LotteryStatus.Waiting:
                return true;
            case LotteryStatus.Stop:
                speed_dt = Math.Max(speed_dt - adt, 0);
                if (speed_dt == 0)
                    status = LotteryStatus.Reset;
                return speed_dt > 0;
            default:
                baseMovements = 0;
                return false;
        }
    }

    public void OnClickStart()
    {
        if (status is LotteryStatus.None or LotteryStatus.Reset)
            (speed_dt, stopindex, status) = (0, -1, LotteryStatus.Start);
    }

    public void OnClickStop()
    {
        // The first valid number wins until the next start. One given during the spin-up is kept
        // until Waiting; other text is ignored.
        if (stopindex == -1 && int.TryParse(StopAimInput.Value, out int slot) && slot >= 0 && slot < Slots)
            stopindex = slot;
    }
}
