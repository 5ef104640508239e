namespace Morvex.Engine;

public enum LoopWay
{
    Restart,
    YoYo,
    Incremental,
}

/// <summary>
/// An animation. It starts automatically, unless it is added to a sequence, and reads its starting value after the delay. It
/// continues while its object is inactive. If the object is destroyed, it ends without running any actions.
/// </summary>
public abstract class Tween : IWait
{
    const double Tiny = 1e-5; // frames add up to times such as 0.99999994

    enum State : byte
    {
        Running,
        Done,
        Stopped,
    }

    State state;
    Ease ease;
    double clock,
        time,
        delay;
    int rounds = 1;
    bool begun;
    Action? done,
        ended;
    ILiving? owner;
    Sequence? sequence;

    internal Tween(ILiving? owner, Ease ease)
    {
        (this.owner, this.ease) = (owner, ease);
        var world = World.Instance;
        clock = world.Time;
        world.Tweens.Add(this);
    }

    /// <summary>True once the tween has reached its end or was stopped.</summary>
    public bool Over => state != State.Running;

    public bool Paused { get; set; }

    /// <summary>Duration of one round, in seconds.</summary>
    protected abstract double Duration { get; }

    protected LoopWay Way { get; private set; }

    // ---- settings

    public Tween Delay(float seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    public Tween Ease(Ease way)
    {
        ease = way;
        return this;
    }

    /// <summary>Plays the tween this many times, or forever if negative. Incremental rounds continue from where the last one ended.</summary>
    public Tween Loop(int times = -1, LoopWay way = LoopWay.Restart)
    {
        (rounds, Way) = (times < 0 ? -1 : Math.Max(1, times), way);
        return this;
    }

    /// <summary>Adds an action that runs when the tween reaches its end, but not if it is stopped before.</summary>
    public Tween OnDone(Action action)
    {
        done += action;
        return this;
    }

    /// <summary>Adds an action that runs when the tween reaches its end or is stopped.</summary>
    public Tween OnEnded(Action action)
    {
        ended += action;
        return this;
    }

    /// <summary>Ties the tween to an object or component: it ends when that is destroyed, and that object's KillTweens stops it.</summary>
    public Tween On(ILiving subject)
    {
        owner = subject;
        return this;
    }

    // ---- control

    /// <summary>Stops the tween at its current value. OnEnded actions run, OnDone actions don't.</summary>
    public void Kill()
    {
        if (Over)
            return;
        state = State.Stopped;
        KillParts();
        if (ended != null)
            Log.Guard(ended);
    }

    /// <summary>Jumps to the end and runs all actions on the way. An endless tween jumps to the end of its current round.</summary>
    public void Complete()
    {
        if (Over)
            return;
        double end = Length;
        if (double.IsInfinity(end) && Duration is > 0 and < double.PositiveInfinity)
            end = delay + Duration * (Math.Floor(Math.Max(0, time - delay) / Duration) + 1);
        if (!double.IsInfinity(end))
            MoveTo(end);
        if (!Over)
            Finish();
    }

    /// <summary>Continues from this many seconds after its start, not counting the delay.</summary>
    public Tween GoTo(float seconds)
    {
        if (Over)
            return this;
        time = delay + Math.Max(0, seconds);
        Show();
        return this;
    }

    // ---- for its sequence and the world

    /// <summary>Duration of the whole tween in seconds: the delay and all rounds.</summary>
    internal double Length => rounds < 0 ? double.PositiveInfinity : delay + Duration * rounds;

    internal bool IsDone => state == State.Done;

    /// <summary>True if the world doesn't have to step this tween, because it is over or its sequence does that.</summary>
    internal bool Idle => Over || sequence != null;

    /// <summary>True if the tween was stopped or its owner was destroyed.</summary>
    internal virtual bool Lost => state == State.Stopped || owner is { Gone: true };

    internal virtual bool Belongs(ILiving to) =>
        owner != null && (ReferenceEquals(owner, to) || to is SceneObject && ReferenceEquals((owner as Component)?.Object, to));

    internal virtual void KillFor(ILiving subject)
    {
        if (Belongs(subject))
            Kill();
    }

    internal void Join(Sequence whole)
    {
        if (sequence != null)
            throw new InvalidOperationException("A tween belongs to one sequence only.");
        sequence = whole;
    }

    internal void Step(double now)
    {
        double passed = now - clock;
        clock = now;
        if (!Idle && !Paused)
            MoveTo(time + passed);
    }

    /// <summary>Jumps forwards or back to this time since the start. If that is the end of the tween, finishes it.</summary>
    internal void MoveTo(double to)
    {
        if (Lost)
        {
            state = State.Stopped;
            return;
        }
        state = State.Running;
        double end = Length;
        time = to > end - Tiny ? end : to;
        Show();
        if (!Over && time >= end)
            Finish();
    }

    /// <summary>Prepares the tween for the next round of an incremental sequence, which continues from the current values.</summary>
    internal virtual void Renew()
    {
        if (IsDone)
            state = State.Running;
        begun = false;
    }

    void Finish()
    {
        state = State.Done;
        if (done != null)
            Log.Guard(done);
        if (ended != null)
            Log.Guard(ended);
    }

    /// <summary>Jumps back to an earlier time, for a sequence that plays backwards. This never finishes the tween.</summary>
    internal void MoveBack(double to)
    {
        if (!begun || Lost)
            return;
        state = State.Running;
        time = to;
        Show(back: true);
    }

    void Show(bool back = false)
    {
        double moved = time - delay,
            one = Duration;
        if (moved < 0 && !begun)
            return;
        try
        {
            if (!begun)
            {
                begun = true;
                Begin();
            }
            int round = 0;
            double within = Math.Max(0, moved),
                share = 0;
            if (one <= 0)
                (round, share) = back ? (0, 0) : (Math.Max(0, rounds - 1), 1);
            else if (!double.IsInfinity(one))
            {
                round = (int)Math.Min(within / one, rounds < 0 ? int.MaxValue : rounds - 1);
                share = Math.Min(1, within / one - round);
            }
            if (Way == LoopWay.YoYo && (round & 1) == 1)
                share = 1 - share;
            share = Easing.At(ease, share);
            Play(round, share, double.IsInfinity(one) ? within : share * one);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            Kill();
        }
    }

    /// <summary>Reads the starting values.</summary>
    protected abstract void Begin();

    /// <summary>Applies the values for one moment of a round; `share` is the progress from 0 to 1, `seconds` the same in seconds.</summary>
    protected abstract void Play(int round, double share, double seconds);

    protected virtual void KillParts() { }
}

/// <summary>Changes one value from its current state to a target.</summary>
sealed class Change<T>(ILiving? owner, Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> mix) : Tween(owner, default)
{
    T from;

    protected override double Duration { get; } = Math.Max(0, seconds);

    protected override void Begin() => from = get();

    protected override void Play(int round, double share, double _) =>
        set(mix(from, to, (float)share + (Way == LoopWay.Incremental ? round : 0)));
}
