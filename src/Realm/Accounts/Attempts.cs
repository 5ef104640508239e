namespace Morvex.Realm;

/// <summary>Counts failures per key (a name, an address, a player) and tells when there were too many. For the game thread only.</summary>
public sealed class Attempts(int allowed, TimeSpan period)
{
    readonly Dictionary<string, (int Count, DateTime End)> failures = new(StringComparer.OrdinalIgnoreCase);

    public bool Allows(string key, DateTime now) =>
        !failures.TryGetValue(key, out var failed) || failed.Count < allowed || failed.End <= now;

    /// <summary>Counts the attempt as failed until `Succeeded` is called, so that parallel attempts can't get past the limit.</summary>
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
