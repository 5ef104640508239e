namespace Morvex.Realm;

/// <summary>Players or guilds by score, highest first. On a tie, whoever got there first is ahead.</summary>
[ProtoContract]
public sealed class Ranking
{
    [ProtoContract]
    public readonly record struct Entry([property: ProtoMember(1)] int Id, [property: ProtoMember(2)] long Score);

    [ProtoMember(1)]
    List<Entry> Entries { get; } = [];

    public int Count => Entries.Count;

    /// <summary>Rank counted from 0, or -1 if not in the ranking.</summary>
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
