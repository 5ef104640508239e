using System.Runtime.InteropServices;

namespace Brevatis.Framework;

// Each element is a field of its own. Elements that are read are appended to those already there.

abstract class ManyCodec<TMany, T> : Codec<TMany>
    where TMany : class
{
    readonly Codec<T> item = Codecs.Of<T>();

    public override WireKind Kind => WireKind.Length;

    protected void WriteItem(WireWriter to, int number, T value)
    {
        if (value is null)
            throw new InvalidDataException($"A list of {typeof(T).Name} holds nothing at a place");
        item.Write(to, number, value);
    }

    /// <summary>Reads this element and all that follow it directly.</summary>
    protected void ReadItems(ref WireReader from, ICollection<T> into)
    {
        do
        {
            if (from.Kind == WireKind.Length && item.Kind != WireKind.Length)
                for (var packed = from.Packed(item.Kind); !packed.AtEnd; )
                    into.Add(item.Read(ref packed, item.Empty));
            else
                into.Add(item.Read(ref from, item.Empty));
        } while (from.Repeats());
    }
}

sealed class ListCodec<T> : ManyCodec<List<T>, T>
{
    public override List<T> Empty => [];

    public override void Write(WireWriter to, int number, List<T> value)
    {
        foreach (var one in CollectionsMarshal.AsSpan(value))
            WriteItem(to, number, one);
    }

    public override List<T> Read(ref WireReader from, List<T> before)
    {
        before ??= [];
        ReadItems(ref from, before);
        return before;
    }
}

sealed class ArrayCodec<T> : ManyCodec<T[], T>
{
    public override T[] Empty => [];

    public override void Write(WireWriter to, int number, T[] value)
    {
        foreach (var one in value)
            WriteItem(to, number, one);
    }

    public override T[] Read(ref WireReader from, T[] before)
    {
        List<T> all = [.. before ?? []];
        ReadItems(ref from, all);
        return [.. all];
    }
}

sealed class SetCodec<T> : ManyCodec<HashSet<T>, T>
{
    public override HashSet<T> Empty => [];

    public override void Write(WireWriter to, int number, HashSet<T> value)
    {
        foreach (var one in value)
            WriteItem(to, number, one);
    }

    public override HashSet<T> Read(ref WireReader from, HashSet<T> before)
    {
        before ??= [];
        ReadItems(ref from, before);
        return before;
    }
}

/// <summary>Each entry is a record of key and value, both always written. If one is missing, as in older data, its default is used.</summary>
sealed class MapCodec<TKey, TValue> : Codec<Dictionary<TKey, TValue>>
    where TKey : notnull
{
    readonly Codec<TKey> keys = Codecs.Of<TKey>();
    readonly Codec<TValue> values = Codecs.Of<TValue>();

    public override WireKind Kind => WireKind.Length;

    public override Dictionary<TKey, TValue> Empty => [];

    public override void Write(WireWriter to, int number, Dictionary<TKey, TValue> value)
    {
        foreach (var (key, held) in value)
        {
            int start = to.Open(number);
            keys.Write(to, 1, key);
            if (held is not null)
                values.Write(to, 2, held);
            to.Close(start);
        }
    }

    public override Dictionary<TKey, TValue> Read(ref WireReader from, Dictionary<TKey, TValue> before)
    {
        before ??= [];
        do
        {
            from.Expect(WireKind.Length);
            var (key, value) = (keys.Empty, values.Empty);
            for (var entry = from.Inner(); entry.Next(); )
                if (entry.Number == 1)
                    key = keys.Read(ref entry, key);
                else if (entry.Number == 2)
                    value = values.Read(ref entry, value);
                else
                    entry.Skip();
            before[key] = value;
        } while (from.Repeats());
        return before;
    }
}
