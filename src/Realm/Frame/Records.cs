namespace Morvex.Realm;

/// Stored records, each under its owner (a player's id, or 0 for the realm itself) and a name that never changes.
/// Nobody saves: whoever asks for a record may change it, and when the request is done, what changed is written.
/// One that is kept in a field and changed in a later request is not: keep ids.
public sealed class Records(Store store)
{
    interface ISlot
    {
        /// The record's bytes if they differ from the stored ones.
        byte[]? Changed(WireWriter scratch);
        void Saved(byte[] data);
        void Forget();
    }

    sealed class Slot<T>(byte[]? data, Func<T> create) : ISlot
        where T : class
    {
        byte[]? data = data;
        int length = data?.Length ?? 0;
        T? value;

        ReadOnlySpan<byte> Stored => data.AsSpan(0, length);

        public T Value => value ??= data == null ? create() : SerializationHelper.Deserialize<T>(Stored);

        public byte[]? Changed(WireWriter scratch)
        {
            scratch.Clear();
            SerializationHelper.WriteTo(scratch, Value);
            return data != null && scratch.Written.SequenceEqual(Stored) ? null : scratch.Written.ToArray();
        }

        /// Into the same array: a new one at each request would outlive the next collection, and make it a long one.
        public void Saved(byte[] now)
        {
            if (data == null || data.Length < now.Length)
                data = new byte[now.Length + now.Length / 8];
            now.CopyTo(data, 0);
            length = now.Length;
        }

        public void Forget() => value = null;
    }

    readonly Dictionary<int, Dictionary<string, ISlot>> owners = [];
    readonly Dictionary<(int Owner, string Name), ISlot> touched = [];
    readonly List<(ISlot, byte[])> unsaved = [];
    readonly WireWriter scratch = new();

    /// A change is under way. Outside of one nobody would save, or take back, what is done to a record.
    public bool Open { get; set; }

    public T Get<T>(int owner, string name, Func<T> create)
        where T : class
    {
        if (!Open)
            throw new InvalidOperationException($"The record '{name}' was asked for outside of a change");
        if (!owners.TryGetValue(owner, out var slots))
            owners[owner] = slots = [];
        if (!slots.TryGetValue(name, out var slot))
            slots[name] = slot = new Slot<T>(
                store.Value<byte[]>("select data from records where owner = $1 and name = $2", owner, name),
                create
            );
        if (readers == 0)
            touched.TryAdd((owner, name), slot);
        try
        {
            return ((Slot<T>)slot).Value;
        }
        catch (InvalidDataException failure)
        {
            throw new InvalidOperationException($"The record '{name}' of {owner} cannot be read", failure);
        }
    }

    int readers;

    /// Until it is disposed, records are only read: they are spared the search for changes, which is most of what a request costs.
    public Reading Read() => new(this);

    public readonly ref struct Reading
    {
        readonly Records records;

        internal Reading(Records records) => (this.records = records).readers++;

        public void Dispose() => records.readers--;
    }

    public void Remove(int owner, string name)
    {
        store.Run("delete from records where owner = $1 and name = $2", owner, name);
        owners.GetValueOrDefault(owner)?.Remove(name);
        touched.Remove((owner, name));
    }

    /// Writes what changed since the last call, inside the caller's transaction.
    public void Save()
    {
        foreach (var ((owner, name), slot) in touched)
            if (slot.Changed(scratch) is { } data)
            {
                store.Run(
                    "insert into records values ($1, $2, $3, $4) on conflict do update set data = $3, sum = $4",
                    owner,
                    name,
                    data,
                    Store.Checksum(data)
                );
                unsaved.Add((slot, data));
            }
    }

    /// The transaction stands: what was written is now the truth.
    public void Committed()
    {
        foreach (var (slot, data) in unsaved)
            slot.Saved(data);
        store.Wrote(unsaved.Count);
        Clear();
    }

    /// Back to the stored state, as if the request had never come.
    public void Undo()
    {
        foreach (var slot in touched.Values)
            slot.Forget();
        Clear();
    }

    void Clear()
    {
        unsaved.Clear();
        touched.Clear();
    }

    /// Drops a player's records from memory.
    public void Unload(int owner) => owners.Remove(owner);
}
