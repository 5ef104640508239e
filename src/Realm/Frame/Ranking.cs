using ProtoBuf;

namespace Morvex.Realm;

/// Players or guilds by a score, highest first; of equals, who got there first.
[ProtoContract]
public sealed class Ranking
{
    [ProtoContract]
    public readonly record struct Entry([property: ProtoMember(1)] int Id, [property: ProtoMember(2)] long Score);

    [ProtoMember(1)]
    readonly List<Entry> entries = [];

    public int Count => entries.Count;

    /// From 0; -1 for who is not in it.
    public int Place(int id) => entries.FindIndex(entry => entry.Id == id);

    public long Score(int id) => entries.Find(entry => entry.Id == id).Score;

    public List<Entry> Top(int count) => [.. entries.Take(count)];

    public void Set(int id, long score)
    {
        if (entries.Contains(new(id, score)))
            return;
        Remove(id);
        entries.Insert(entries.FindLastIndex(entry => entry.Score >= score) + 1, new(id, score));
    }

    public void Add(int id, long score) => Set(id, Score(id) + score);

    public void Remove(int id) => entries.RemoveAll(entry => entry.Id == id);

    public void Clear() => entries.Clear();
}

public sealed partial class GameServer
{
    public Ranking Ranking(string name) => Record<Ranking>("ranking " + name);
}
