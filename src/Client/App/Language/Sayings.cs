namespace Morvex;

/// What people say by chance. Nobody repeats a line before he has said all that he knows for the occasion.
public static class Sayings
{
    /// The keys of the lines that were said, the latest last.
    sealed class Said
    {
        public readonly List<string> Keys = [];
    }

    /// One of these texts, given by their keys.
    public static string Next(IReadOnlyCollection<string> keys)
    {
        if (keys.Count == 0)
            return "";
        var said = LocalPlayer.ThisRun<Said>().Keys;
        var fresh = keys.Except(said).ToList();
        if (fresh.Count == 0)
        {
            // all from the beginning, but not the same twice in a row
            string last = said.FindLast(keys.Contains)!;
            said.RemoveAll(keys.Contains);
            fresh = [.. keys.Where(key => key != last).DefaultIfEmpty(last)];
        }
        string next = fresh[MathHelper.GetRandom(0, fresh.Count - 1)];
        said.Add(next);
        return Words(next);
    }

    /// One of the texts FAMILY0, FAMILY1 and so on.
    public static string Next(string family, int count) => Next([.. Enumerable.Range(0, count).Select(i => $"{family}{i}")]);
}
