namespace Morvex.Engine;

public enum LoopWay
{
    Restart,
    YoYo,
    Incremental,
}

/// A change spread over time. It starts by itself, unless it joins a sequence; its starting value is read when the delay is over.
/// It goes on while its object is inactive, and ends without a word when the object is destroyed.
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

    /// Done or stopped.
    public bool Over => state != State.Running;

    /// Stands still until it is switched off again.
    public bool Paused { get; set; }

    /// Seconds of one round.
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

    /// So many rounds, or endless ones. Incremental ones go on from where the last one ended.
    public Tween Loop(int times = -1, LoopWay way = LoopWay.Restart)
    {
        (rounds, Way) = (times < 0 ? -1 : Math.Max(1, times), way);
        return this;
    }

    /// Runs when it has come to its end; not when it is stopped.
    public Tween OnDone(Action action)
    {
        done += action;
        return this;
    }

    /// Runs when it has come to its end, and also when it is stopped before.
    public Tween OnEnded(Action action)
    {
        ended += action;
        return this;
    }

    /// Ties it to an object or component, which can then stop it and ends it with itself.
    public Tween On(ILiving subject)
    {
        owner = subject;
        return this;
    }

    // ---- control

    /// Stops it where it stands.
    public void Kill()
    {
        if (Over)
            return;
        state = State.Stopped;
        KillParts();
        if (ended != null)
            Log.Guard(ended);
    }

    /// Jumps to the end, with all actions on the way. An endless one ends its round.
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

    /// Goes on from where it stands after so many seconds of movement.
    public Tween GoTo(float seconds)
    {
        if (Over)
            return this;
        time = delay + Math.Max(0, seconds);
        Show();
        return this;
    }

    // ---- what its sequence and the world ask

    /// From the start to the end of the last round.
    internal double Length => rounds < 0 ? double.PositiveInfinity : delay + Duration * rounds;

    internal bool IsDone => state == State.Done;

    /// Nothing that the world has to step.
    internal bool Idle => Over || sequence != null;

    /// It was stopped, or what it moved is no more.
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

    /// Shows it at this time since its start, forwards or back, and ends it there if that is its end.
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

    /// The next round of a sequence that goes on from its end.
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

    /// Shows an earlier time again, as a sequence on its way back does. Nothing ends there.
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

    /// Reads the starting values.
    protected abstract void Begin();

    /// Shows one moment: how far this round is, as a share and in seconds.
    protected abstract void Play(int round, double share, double seconds);

    protected virtual void KillParts() { }
}

/// Moves one value from where it is to another.
sealed class Change<T>(ILiving? owner, Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> mix) : Tween(owner, default)
{
    T from;

    protected override double Duration { get; } = Math.Max(0, seconds);

    protected override void Begin() => from = get();

    protected override void Play(int round, double share, double _) =>
        set(mix(from, to, (float)share + (Way == LoopWay.Incremental ? round : 0)));
}
