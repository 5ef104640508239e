namespace Morvex.Lib;

/// <summary>A festival. The server sends these rows too, so it can add a festival.</summary>
[ProtoContract]
[Texts<TheNameSource>("FestivalName_{0}")]
public sealed class FestivalSource : ISource
{
    [ProtoMember(1), RowID]
    public int id { get; set; }

    [ProtoMember(2)]
    public string name { get; set; } = "";

    [ProtoMember(3)]
    public DateTime begin_time { get; set; }

    [ProtoMember(4)]
    public DateTime end_time { get; set; }

    /// <summary>Task chains. Messages refer to them, and to the offers in <see cref="goods"/>, by index.</summary>
    [ProtoMember(5)]
    public List<FestivalTask> task { get; set; } = [];

    [ProtoMember(6)]
    public List<FestivalGoods> goods { get; set; } = [];

    [ProtoMember(7)]
    public FestivalTurntable? turntable { get; set; }

    [ProtoMember(8)]
    public DateTime ui_begin_time { get; set; }

    [ProtoMember(9), Asset]
    public string IconPath { get; set; } = "";

    /// <summary>A copy of the festival with other dates.</summary>
    public FestivalSource During(DateTime begin, DateTime end)
    {
        var copy = (FestivalSource)MemberwiseClone();
        (copy.begin_time, copy.end_time) = (begin, end);
        return copy;
    }

    int ISource.SourceID
    {
        get => id;
        set => id = value;
    }
    string ISource.SourceName => name;
    int ISource.SourceVersion
    {
        get => 0;
        set { }
    }
}

[ProtoContract]
public sealed class FestivalTask
{
    [ProtoMember(1), TextKey<TaskDescInfoSource>]
    public string name { get; set; } = "";

    [ProtoMember(2)]
    public TaskType type { get; set; }

    [ProtoMember(3)]
    public List<FestivalTaskStep> step { get; set; } = [];

    /// <summary>The player's current step, or the last one if the chain is complete.</summary>
    public FestivalTaskStep? StepOf(FestivalTaskInfo held) => step.ElementAtOrDefault(Math.Min(held.Step, step.Count - 1));

    public bool IsComplete(FestivalTaskInfo held) => StepOf(held) is { target: not 0 } current && held.Progress >= current.target;

    /// <summary>Whether a reward can be claimed.</summary>
    public bool Waits(FestivalTaskInfo held) => IsComplete(held) && !held.HaveGotReward;

    /// <summary>The rewards of all steps that are reached but not claimed yet.</summary>
    public IEnumerable<GamerCommand> Earned(FestivalTaskInfo held) =>
        Waits(held) ? step.Skip(held.Step).TakeWhile(next => next.target <= held.Progress).SelectMany(next => next.reward) : [];
}

[ProtoContract]
public sealed class FestivalTaskStep
{
    [ProtoMember(1)]
    public int param_1 { get; set; }

    [ProtoMember(2)]
    public int param_2 { get; set; }

    [ProtoMember(3)]
    public int param_3 { get; set; }

    [ProtoMember(4)]
    public List<GamerCommand> reward { get; set; } = [];

    [ProtoMember(5)]
    public int target { get; set; }
}

[ProtoContract]
public sealed class FestivalGoods
{
    [ProtoMember(1)]
    public int require_token { get; set; }

    [ProtoMember(2)]
    public int limit_count { get; set; }

    [ProtoMember(3)]
    public GamerCommand? reward { get; set; }
}

[ProtoContract]
public sealed class FestivalTurntable
{
    /// <summary>Hours after the server's midnight at which the free play renews.</summary>
    [ProtoMember(1)]
    public float localdate_offsethours { get; set; }

    [ProtoMember(2)]
    public int paid_currency { get; set; }

    /// <summary>The prizes, in the order of the wheel's slots.</summary>
    [ProtoMember(3)]
    public List<WeightCommand> goods { get; set; } = [];

    /// <summary>When the next free play starts: at today's renewal, or tomorrow's if the player has played since.</summary>
    public DateTime NextFreePlay(DateTime lastPlay)
    {
        var today = SystemClock.ServerDayStart(SystemClock.UtcNow).AddHours(localdate_offsethours);
        return lastPlay < today ? today : today.AddDays(1);
    }
}
