namespace Morvex.Lib;

/// <summary>
/// Which decoration designs a player owns. Achievements check this after every request.
/// Ids are small, so a flag for each is many times faster than a set.
/// </summary>
public readonly struct OwnedDesigns
{
    readonly bool[] flags;

    public OwnedDesigns(IReadOnlyList<DecorationInfo> pieces)
    {
        int last = 0;
        for (int i = 0; i < pieces.Count; i++)
            last = Math.Max(last, pieces[i].DataID);
        flags = new bool[last + 1];
        for (int i = 0; i < pieces.Count; i++)
            if (pieces[i].DataID >= 0)
                flags[pieces[i].DataID] = true;
    }

    public bool Has(int id) => id >= 0 && id < flags.Length && flags[id];

    public bool HasAll(DecorationGroupSource suite)
    {
        foreach (int id in suite.DecorationIDs)
            if (!Has(id))
                return false;
        return true;
    }
}
