namespace Morvex;

/// <summary>Picks random lines for characters to say. A line is repeated only after all others for that occasion.</summary>
public static class Sayings
{
    /// <summary>Keys of the lines already said, latest last.</summary>
    sealed class Said
    {
        public readonly List<string> Keys = [];
    }

    /// <summary>Returns one of the texts with these keys.</summary>
    public static string Next(IReadOnlyCollection<string> keys)
    {
        if (keys.Count == 0)
            return "";
        var said = LocalPlayer.ThisRun<Said>().Keys;
        var fresh = keys.Except(said).ToList();
        if (fresh.Count == 0)
        {
            // start over, but don't repeat the last line
            string last = said.FindLast(keys.Contains)!;
            said.RemoveAll(keys.Contains);
            fresh = [.. keys.Where(key => key != last).DefaultIfEmpty(last)];
        }
        string next = fresh[MathHelper.GetRandom(0, fresh.Count - 1)];
        said.Add(next);
        return Words(next);
    }

    /// <summary>Returns one of the texts with the keys FAMILY0, FAMILY1 and so on.</summary>
    public static string Next(string family, int count) => Next([.. Enumerable.Range(0, count).Select(i => $"{family}{i}")]);
}
