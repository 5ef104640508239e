using Brevatis.Framework;

namespace Morvex.Realm;

/// Stored records, each under its owner (a player's id, or 0 for the realm itself) and a name that never changes.
/// Nobody saves: whoever asks for a record may change it, and when the request is done, what changed is written.
public sealed class Records(Store store)
{
    interface ISlot
    {
        /// The record's bytes if they differ from the stored ones.
        byte[]? Changed();
        void Saved(byte[] data);
        void Forget();
    }

    sealed class Slot<T>(byte[]? data, Func<T> create) : ISlot
        where T : class
    {
        byte[]? data = data;
        T? value;

        public T Value => value ??= data == null ? create() : SerializationHelper.Deserialize<T>(data);

        public byte[]? Changed()
        {
            var now = SerializationHelper.Serialize(Value);
            return data != null && now.AsSpan().SequenceEqual(data) ? null : now;
        }

        public void Saved(byte[] now) => data = now;

        public void Forget() => value = null;
    }

    readonly Dictionary<(int Owner, string Name), ISlot> slots = [];
    readonly HashSet<(int Owner, string Name)> touched = [];

    public T Get<T>(int owner, string name, Func<T> create)
        where T : class
    {
        var key = (owner, name);
        if (!slots.TryGetValue(key, out var slot))
            slots[key] = slot = new Slot<T>(
                store.Value<byte[]>("select data from records where owner = $1 and name = $2", owner, name),
                create
            );
        touched.Add(key);
        return ((Slot<T>)slot).Value;
    }

    /// Writes what changed since the last call, inside the caller's transaction.
    public void Save()
    {
        foreach (var key in touched)
            if (slots[key].Changed() is { } data)
            {
                store.Run("insert into records values ($1, $2, $3) on conflict do update set data = $3", key.Owner, key.Name, data);
                unsaved.Add((slots[key], data));
            }
    }

    readonly List<(ISlot, byte[])> unsaved = [];

    /// The transaction stands: what was written is now the truth.
    public void Committed()
    {
        foreach (var (slot, data) in unsaved)
            slot.Saved(data);
        Clear();
    }

    /// Back to the stored state, as if the request had never come.
    public void Undo()
    {
        foreach (var key in touched)
            slots[key].Forget();
        Clear();
    }

    void Clear()
    {
        unsaved.Clear();
        touched.Clear();
    }

    /// Drops a player's records from memory.
    public void Unload(int owner)
    {
        foreach (var key in slots.Keys.Where(key => key.Owner == owner).ToList())
            slots.Remove(key);
    }
}
