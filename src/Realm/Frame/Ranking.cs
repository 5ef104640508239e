namespace Morvex.Realm;

/// Players or guilds by a score, highest first; of equals, who got there first.
[ProtoContract]
public sealed class Ranking
{
    [ProtoContract]
    public readonly record struct Entry([property: ProtoMember(1)] int Id, [property: ProtoMember(2)] long Score);

    [ProtoMember(1)]
    List<Entry> Entries { get; } = [];

    public int Count => Entries.Count;

    /// From 0; -1 for who is not in it.
    public int Place(int id) => Entries.FindIndex(entry => entry.Id == id);

    public long Score(int id) => Entries.Find(entry => entry.Id == id).Score;

    public List<Entry> Top(int count) => [.. Entries.Take(count)];

    public void Set(int id, long score)
    {
        if (Entries.Contains(new(id, score)))
            return;
        Remove(id);
        Entries.Insert(Entries.FindLastIndex(entry => entry.Score >= score) + 1, new(id, score));
    }

    public void Add(int id, long score) => Set(id, Score(id) + score);

    public void Remove(int id) => Entries.RemoveAll(entry => entry.Id == id);
}

public sealed partial class GameServer
{
    public Ranking Ranking(string name) => Record<Ranking>("ranking " + name);
}
