using System.Reflection;
using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>Writes a record's marked properties in the order of their field numbers, and reads them back.</summary>
sealed class RecordCodec<T> : Codec<T>
{
    /// <summary>The properties, looked up on first use because a record may contain others of its own type.</summary>
    Member<T>[]? members;

    Member<T>[] Members => members ??= Find();

    public override WireKind Kind => WireKind.Length;

    public override T Empty => Activator.CreateInstance<T>();

    public override void Write(WireWriter to, int number, T value)
    {
        int start = to.Open(number);
        WriteFields(to, value);
        to.Close(start);
    }

    public void WriteFields(WireWriter to, T value)
    {
        foreach (var member in Members)
            member.Write(to, ref value);
    }

    public override T Read(ref WireReader from, T before)
    {
        from.Expect(WireKind.Length);
        var inner = from.Inner();
        return ReadFields(ref inner, before ?? Empty);
    }

    public T ReadFields(ref WireReader from, T record)
    {
        // Fields usually arrive in order, so the search starts at the last one found.
        for (int next = 0; from.Next(); )
        {
            int place = next;
            while (place < Members.Length && Members[place].Number != from.Number)
                place++;
            if (place == Members.Length)
                place = Array.FindIndex(Members, Numbered(from.Number));
            if (place < 0)
                from.Skip();
            else
                Members[next = place].Read(ref from, ref record);
        }
        return record;

        static Predicate<Member<T>> Numbered(int number) => member => member.Number == number;
    }

    static Member<T>[] Find()
    {
        var found =
            from property in typeof(T).GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            let mark = property.GetCustomAttribute<ProtoMemberAttribute>()
            where mark != null
            orderby mark.Tag
            select (Member<T>)
                Activator.CreateInstance(
                    (typeof(T).IsValueType ? typeof(StructMember<,>) : typeof(ClassMember<,>)).MakeGenericType(
                        typeof(T),
                        property.PropertyType
                    ),
                    property,
                    mark
                )!;
        Member<T>[] members = [.. found];
        for (int i = 1; i < members.Length; i++)
            if (members[i].Number == members[i - 1].Number)
                throw new NotSupportedException($"{typeof(T)} has two fields {members[i].Number}");
        return members;
    }
}

abstract class Member<T>(ProtoMemberAttribute mark)
{
    public int Number => mark.Tag;
    protected bool Required { get; } = mark.IsRequired;

    public abstract void Write(WireWriter to, ref T record);
    public abstract void Read(ref WireReader from, ref T record);
}

sealed class ClassMember<T, V>(PropertyInfo property, ProtoMemberAttribute mark) : Member<T>(mark)
    where T : class
{
    readonly Codec<V> codec = Codecs.Of<V>();
    readonly Func<T, V> get = property.GetMethod!.CreateDelegate<Func<T, V>>();
    readonly Action<T, V>? set = property.SetMethod?.CreateDelegate<Action<T, V>>();

    public override void Write(WireWriter to, ref T record)
    {
        var value = get(record);
        if (!codec.LeavesOut(value) || Required && value is not null)
            codec.Write(to, Number, value);
    }

    /// <summary>Reads the property's value into the record. A list without a setter is filled instead of replaced.</summary>
    public override void Read(ref WireReader from, ref T record)
    {
        var value = codec.Read(ref from, get(record));
        set?.Invoke(record, value);
    }
}

sealed class StructMember<T, V>(PropertyInfo property, ProtoMemberAttribute mark) : Member<T>(mark)
    where T : struct
{
    delegate V Getter(ref T record);

    delegate void Setter(ref T record, V value);

    readonly Codec<V> codec = Codecs.Of<V>();
    readonly Getter get = property.GetMethod!.CreateDelegate<Getter>();
    readonly Setter set = property.SetMethod!.CreateDelegate<Setter>();

    public override void Write(WireWriter to, ref T record)
    {
        var value = get(ref record);
        if (!codec.LeavesOut(value) || Required && value is not null)
            codec.Write(to, Number, value);
    }

    public override void Read(ref WireReader from, ref T record) => set(ref record, codec.Read(ref from, get(ref record)));
}
