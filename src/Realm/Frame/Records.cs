using System.Diagnostics;

namespace Morvex.Realm;

/// <summary>
/// Stored records, each under its owner (a player's id, or 0 for the realm itself) and a name that never changes. There is no need to save: get a record,
/// change it, and the change is written when the request is done. Don't keep a record for a later request, where its changes would be lost; keep ids.
/// </summary>
public sealed class Records(Store store)
{
    interface ISlot
    {
        /// <summary>Returns the record's current state as bytes.</summary>
        ReadOnlySpan<byte> Write(WireWriter scratch);

        /// <summary>Returns the record's current state as bytes, or null if it equals the stored one.</summary>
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

        public ReadOnlySpan<byte> Write(WireWriter scratch)
        {
            var now = Value; // first, because creating it may write other records to scratch
            scratch.Clear();
            SerializationHelper.WriteTo(scratch, now);
            return scratch.Written;
        }

        public byte[]? Changed(WireWriter scratch)
        {
            var now = Write(scratch);
            return data != null && now.SequenceEqual(Stored) ? null : now.ToArray();
        }

        /// <summary>Copies the bytes into the existing array, because new arrays for each request would slow down garbage collection.</summary>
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
    readonly Dictionary<(int Owner, string Name), (ISlot, byte[])> onlyRead = [];
    readonly List<(ISlot, byte[])> unsaved = [];
    readonly WireWriter scratch = new();

    /// <summary>True during a transaction. Outside of one, changes to records would neither be saved nor undone.</summary>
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
        try
        {
            if (readers == 0)
                touched.TryAdd((owner, name), slot);
            else
                Watch(owner, name, slot);
            return ((Slot<T>)slot).Value;
        }
        catch (InvalidDataException failure)
        {
            throw new InvalidOperationException($"The record '{name}' of {owner} cannot be read", failure);
        }
    }

    int readers;

    /// <summary>Until the result is disposed, records are read-only and aren't checked for changes. That check is most of what a request costs.</summary>
    public Reading Read() => new(this);

    public readonly ref struct Reading
    {
        readonly Records records;

        internal Reading(Records records) => (this.records = records).readers++;

        public void Dispose() => records.readers--;
    }

    /// <summary>
    /// Name of a record that was changed although it was opened only for reading, so that the change isn't stored. Only debug builds look for this, and tests
    /// fail if there is one.
    /// </summary>
    public string? Lost { get; private set; }

    [Conditional("DEBUG")]
    void Watch(int owner, string name, ISlot slot)
    {
        if (!touched.ContainsKey((owner, name)) && !onlyRead.ContainsKey((owner, name)))
            onlyRead.Add((owner, name), (slot, slot.Write(scratch).ToArray()));
    }

    [Conditional("DEBUG")]
    void FindLost()
    {
        foreach (var (key, (slot, before)) in onlyRead)
            if (!touched.ContainsKey(key) && !slot.Write(scratch).SequenceEqual(before))
                Lost = key.Name;
    }

    public void Remove(int owner, string name)
    {
        store.Run("delete from records where owner = $1 and name = $2", owner, name);
        owners.GetValueOrDefault(owner)?.Remove(name);
        touched.Remove((owner, name));
        onlyRead.Remove((owner, name));
    }

    /// <summary>Writes what changed since the last call, inside the caller's transaction.</summary>
    public void Save()
    {
        FindLost();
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

    /// <summary>Call after the commit: what was written now counts as the stored state.</summary>
    public void Committed()
    {
        foreach (var (slot, data) in unsaved)
            slot.Saved(data);
        store.Wrote(unsaved.Count);
        Clear();
    }

    /// <summary>Returns all records to their stored state, as if the request had never come.</summary>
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
        onlyRead.Clear();
    }

    /// <summary>Drops a player's records from memory.</summary>
    public void Unload(int owner) => owners.Remove(owner);
}
