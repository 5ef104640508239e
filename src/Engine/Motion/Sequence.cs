namespace Morvex.Engine;

/// <summary>
/// Runs tweens and actions one after another or in parallel, with pauses. A sequence is a tween too, so it can loop or be part of
/// another sequence. It ends early once all its unfinished tweens are stopped or have lost their objects. Actions run only while it
/// plays forwards.
/// </summary>
public sealed class Sequence() : Tween(null, Engine.Ease.Linear)
{
    sealed class Part(double start, Tween? tween, Action? call)
    {
        public readonly double Start = start;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public bool Called;
    }

    readonly List<Part> parts = []; // sorted by start time
    double newest,
        end,
        now;
    int round;

    protected override double Duration => end;

    /// <summary>Adds a tween after everything added so far.</summary>
    public Sequence Append(Tween tween) => Add(end, tween, null);

    /// <summary>Adds a tween that starts together with the part added last.</summary>
    public Sequence Join(Tween tween) => Add(newest, tween, null);

    /// <summary>Adds a tween that starts this many seconds after the sequence.</summary>
    public Sequence Insert(float seconds, Tween tween) => Add(seconds, tween, null);

    public Sequence Call(Action action) => Add(end, null, action);

    public Sequence Wait(float seconds)
    {
        newest = end += Math.Max(0, seconds);
        return this;
    }

    Sequence Add(double start, Tween? tween, Action? call)
    {
        if (Over) // the sequence has ended, so the action runs immediately
        {
            if (call != null)
                Log.Guard(call);
            return this;
        }
        tween?.Join(this);
        int at = parts.Count;
        while (at > 0 && parts[at - 1].Start > start)
            at--;
        parts.Insert(at, new(start, tween, call));
        newest = start;
        end = Math.Max(end, start + (tween?.Length ?? 0));
        return this;
    }

    protected override void Begin() => (now, round) = (0, 0);

    protected override void Play(int round, double share, double seconds)
    {
        if (round < this.round)
            (this.round, now) = (round, end);
        for (; this.round < round; this.round++)
        {
            if (Way == LoopWay.YoYo && (this.round & 1) == 1)
                Back(0);
            else
                Forwards(end);
            if (Over)
                return;
            if (Way == LoopWay.Restart)
                Back(0);
            else if (Way == LoopWay.Incremental)
                RenewParts();
        }
        if (seconds >= now)
            Forwards(seconds);
        else
            Back(seconds);
    }

    void Forwards(double to)
    {
        now = to;
        for (int i = 0; i < parts.Count && parts[i].Start <= to && !Over; i++)
        {
            var part = parts[i];
            if (part.Tween is { IsDone: false } tween)
                tween.MoveTo(to - part.Start);
            else if (part.Call != null && !part.Called)
            {
                part.Called = true;
                Log.Guard(part.Call);
            }
        }
    }

    void Back(double to)
    {
        now = to;
        for (int i = parts.Count - 1; i >= 0; i--)
        {
            var part = parts[i];
            if (part.Start >= to)
                part.Called = false;
            if (part.Tween is { } tween && (to <= part.Start || to < part.Start + tween.Length))
                tween.MoveBack(Math.Max(0, to - part.Start));
        }
    }

    void RenewParts()
    {
        now = 0;
        foreach (var part in parts)
        {
            part.Called = false;
            part.Tween?.Renew();
        }
    }

    internal override void Renew()
    {
        base.Renew();
        RenewParts();
    }

    internal override bool Lost => base.Lost || IsLeft(static (tween, _) => tween.Lost, null);

    internal override bool Belongs(ILiving to) => base.Belongs(to) || IsLeft(static (tween, to) => tween.Belongs(to!), to);

    /// <summary>True if some tweens match and all others are done.</summary>
    bool IsLeft(Func<Tween, ILiving?, bool> kind, ILiving? subject)
    {
        bool any = false;
        foreach (var part in parts)
            if (part.Tween is not { } tween)
                continue;
            else if (kind(tween, subject))
                any = true;
            else if (!tween.IsDone)
                return false;
        return any;
    }

    internal override void KillFor(ILiving subject)
    {
        if (Belongs(subject))
            Kill();
        else
            for (int i = 0; i < parts.Count; i++)
                parts[i].Tween?.KillFor(subject);
    }

    protected override void KillParts()
    {
        for (int i = 0; i < parts.Count; i++)
            parts[i].Tween?.Kill();
    }
}
