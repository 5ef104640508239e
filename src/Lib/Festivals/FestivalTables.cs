namespace Morvex.Lib;

/// A festival: a table row that also travels, so that the server can add one.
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

    /// Chains and offers are addressed by their position.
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

    /// The same festival at another time.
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

    /// The step that a player is at; beyond the chain's end the last one.
    public FestivalTaskStep? StepOf(FestivalTaskInfo held) => step.ElementAtOrDefault(Math.Min(held.Step, step.Count - 1));

    public bool IsComplete(FestivalTaskInfo held) => StepOf(held) is { target: not 0 } current && held.Progress >= current.target;

    /// A reward can be taken.
    public bool Waits(FestivalTaskInfo held) => IsComplete(held) && !held.HaveGotReward;

    /// The rewards of all steps that are reached and not taken.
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
    /// Hours after the server's midnight at which the free play renews.
    [ProtoMember(1)]
    public float localdate_offsethours { get; set; }

    [ProtoMember(2)]
    public int paid_currency { get; set; }

    /// In slot order.
    [ProtoMember(3)]
    public List<WeightCommand> goods { get; set; } = [];

    /// Today's renewal, or tomorrow's when the wheel was played since.
    public DateTime NextFreePlay(DateTime lastPlay)
    {
        var today = SystemClock.ServerDayStart(SystemClock.UtcNow).AddHours(localdate_offsethours);
        return lastPlay < today ? today : today.AddDays(1);
    }
}
