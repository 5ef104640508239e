namespace Morvex.Realm;

/// Something that a player has done: <c>player.Did(new Sold(...))</c>. Each kind stands in its feature's folder.
/// Deeds are heard when the handler has ended, in its transaction, so a refusal drops them.
public abstract record Deed;

/// Heard once after each request of a player and after his other deeds: what he owns may have changed, whichever way.
public sealed record Acted : Deed;

/// What a task asks for, without the count.
public readonly record struct Goal(TaskType Type, int P1 = 0, int P2 = 0, int P3 = 0)
{
    public static Goal Of(ITask task) => new(task.GetTaskType(), task.GetTaskParam1(), task.GetTaskParam2(), task.GetTaskParam3());

    /// The first parameter names this id, or is 0 for any.
    public bool Means(int id) => P1 <= 0 || P1 == id;
}

/// Joins those who own deeds with those who hold progress. A kind of task or an achievement is either counted from deeds,
/// or measured from what the player has.
public sealed class Goals
{
    /// A kind of task, or an achievement. A plain Enum would be slow to look up, and every request asks for hundreds.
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

    /// What a counted task has when it is dealt.
    internal void Begin(Kind kind, Func<Player, long> done) => beginnings.Add(kind, done);

    /// Whether anything brings such a task or achievement forward.
    public bool Knows(Enum kind) => kind is TaskType type ? Knows((Kind)type) : Knows((Kind)(AchieveIDs)kind);

    bool Knows(Kind kind) => counters.ContainsKey(kind) || measures.ContainsKey(kind);

    /// The progress after the deed. Without one, what the player has already: a task that was just dealt begins with that.
    public long Progress(Player player, Goal goal, long before, Deed? deed = null) => Progress(player, goal.Type, goal, before, deed);

    public long Progress(Player player, AchieveIDs achievement, long before, Deed? deed = null) =>
        Progress(player, achievement, default, before, deed);

    /// Brings a task forward, up to its target. True when it has moved: until it is done, what it asks for may also go again.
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
