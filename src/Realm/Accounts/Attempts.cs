namespace Morvex.Realm;

/// Counts failures a key (a name, an address, a player) and says when there were too many. Lives on the game thread.
public sealed class Attempts(int allowed, TimeSpan period)
{
    readonly Dictionary<string, (int Count, DateTime End)> failures = new(StringComparer.OrdinalIgnoreCase);

    public bool Allows(string key, DateTime now) =>
        !failures.TryGetValue(key, out var failed) || failed.Count < allowed || failed.End <= now;

    /// For a check that takes its time: it counts as failed until it has succeeded, so that many at once are not all tried.
    public bool Try(string key, DateTime now)
    {
        bool allows = Allows(key, now);
        if (allows)
            Failed(key, now);
        return allows;
    }

    public void Failed(string key, DateTime now)
    {
        if (failures.Count > 10_000)
            foreach (var (old, failed) in failures)
                if (failed.End <= now)
                    failures.Remove(old);
        failures[key] = failures.TryGetValue(key, out var before) && before.End > now ? (before.Count + 1, before.End) : (1, now + period);
    }

    public void Succeeded(string key) => failures.Remove(key);
}
