namespace Morvex.Realm;

/// <summary>
/// Something that a player has done: <c>player.Did(new Sold(...))</c>. Each deed is declared in its feature's folder. Listeners get deeds after the handler has
/// ended but in its transaction, so a refusal drops them.
/// </summary>
public abstract record Deed;

/// <summary>Raised after every request and deed of a player, so that goals that depend on what they own are checked again.</summary>
public sealed record Acted : Deed;

/// <summary>What a task asks for, without the count.</summary>
public readonly record struct Goal(TaskType Type, int P1 = 0, int P2 = 0, int P3 = 0)
{
    public static Goal Of(ITask task) => new(task.GetTaskType(), task.GetTaskParam1(), task.GetTaskParam2(), task.GetTaskParam3());

    /// <summary>True if the goal asks for this id, or for any (its first parameter is then 0).</summary>
    public bool Means(int id) => P1 <= 0 || P1 == id;
}

/// <summary>
/// Connects the features that raise deeds with those that track progress. A type of task or an achievement is either counted from deeds, or measured from what
/// the player has.
/// </summary>
public sealed class Goals
{
    /// <summary>A kind of task, or an achievement. A plain Enum would be slow to look up, and every request asks for hundreds.</summary>
    internal readonly record struct Kind(bool IsTask, int Number)
    {
        public static implicit operator Kind(TaskType type) => new(true, (int)type);

        public static implicit operator Kind(AchieveIDs achievement) => new(false, (int)achievement);
    }

    readonly Dictionary<Kind, List<Func<Deed, Goal, long>>> counters = [];
    readonly Dictionary<Kind, Func<Player, Goal, long>> measures = [];
    readonly Dictionary<Kind, Func<Player, long>> beginnings = [];

    internal void Count<T>(Kind kind, Func<T, Goal, long> amount)
        where T : Deed
    {
        if (!counters.TryGetValue(kind, out var known))
            counters[kind] = known = [];
        known.Add((deed, goal) => deed is T mine ? amount(mine, goal) : 0);
    }

    internal void Measure(Kind kind, Func<Player, Goal, long> held)
    {
        if (!measures.TryAdd(kind, held))
            throw new InvalidOperationException($"{kind} is measured twice");
    }

    /// <summary>Sets what a counted task starts with.</summary>
    internal void Begin(Kind kind, Func<Player, long> done) => beginnings.Add(kind, done);

    /// <summary>True if any feature counts or measures such a task or achievement.</summary>
    public bool Knows(Enum kind) => kind is TaskType type ? Knows((Kind)type) : Knows((Kind)(AchieveIDs)kind);

    bool Knows(Kind kind) => counters.ContainsKey(kind) || measures.ContainsKey(kind);

    /// <summary>Returns the progress after the deed. Without a deed, returns what a newly dealt task starts with.</summary>
    public long Progress(Player player, Goal goal, long before, Deed? deed = null) => Progress(player, goal.Type, goal, before, deed);

    public long Progress(Player player, AchieveIDs achievement, long before, Deed? deed = null) =>
        Progress(player, achievement, default, before, deed);

    /// <summary>Updates a task's progress, up to its target. True if it changed. Measured progress can also go down until the task is done.</summary>
    public bool Advance(Player player, ITask task, Deed? deed = null)
    {
        int before = task.Progress;
        bool measured = deed is null or Acted && measures.ContainsKey(task.GetTaskType());
        if (before < task.GetTaskTarget())
            task.Progress = (int)Math.Min(Progress(player, Goal.Of(task), measured ? 0 : before, deed), task.GetTaskTarget());
        return task.Progress != before;
    }

    long Progress(Player player, Kind kind, Goal goal, long before, Deed? deed)
    {
        if (deed is null or Acted)
        {
            if (deed == null && before == 0 && beginnings.TryGetValue(kind, out var done))
                return done(player);
            using var reading = player.Server.Records.Read();
            return measures.TryGetValue(kind, out var held) ? Math.Max(before, held(player, goal)) : before;
        }
        if (counters.TryGetValue(kind, out var known))
            foreach (var amount in known)
                before += amount(deed, goal);
        return Math.Max(0, before);
    }
}
