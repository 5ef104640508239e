/*
 * Finds encoded dates and spans whose count of units doesn't fit in 64-bit ticks. Reflection over
 * a type builds a tree of checks by field number, cached per type, without the branches that hold
 * no date. Verify walks the bytes along that tree, skips the rest and repeats the multiplication,
 * this time checked. Nothing is returned or changed; the result is the exception or its absence.
 */
using System.Collections;
using System.Reflection;
using ProtoBuf;

namespace Brevatis.Framework;

/// Where the dates and spans of a type lie in its bytes. The serializer multiplies their count and unit unchecked,
/// so that a huge count would wrap round to a plausible date.
sealed class DateCheck
{
    /// <summary>
    /// Walk calls itself for each level, and an overflow of the stack couldn't be caught.
    /// </summary>
    const int Deepest = 512;

    /// <summary>
    /// Neither has fields. Walk tells them apart by reference, and just date leads to the
    /// multiplication.
    /// </summary>
    static readonly DateCheck date = new(),
        nothing = new();

    /// By the unit's number; the units beyond count single ticks.
    static readonly long[] ticks =
    [
        TimeSpan.TicksPerDay,
        TimeSpan.TicksPerHour,
        TimeSpan.TicksPerMinute,
        TimeSpan.TicksPerSecond,
        TimeSpan.TicksPerMillisecond,
    ];

    static class Known<T>
    {
        /// <summary>
        /// A value that isn't a record is encoded as field 1, so its check has that one field.
        /// </summary>
        public static readonly DateCheck? Check = typeof(T).IsDefined(typeof(ProtoContractAttribute))
            ? Of(typeof(T), [])
            : Holding([(1, typeof(T))], []);
    }

    /// Only those that lead to a date.
    readonly Dictionary<int, DateCheck> fields = [];

    /// For bytes that the serializer has accepted. Throws OverflowException.
    public static void Verify<T>(ReadOnlySpan<byte> data) => Known<T>.Check?.Walk(ref data, 0);

    /// <summary>
    /// Returns null if no date is found. The records being expanded are in around, so that a record
    /// containing itself doesn't recurse forever.
    /// </summary>
    static DateCheck? Of(Type type, Type[] around)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(DateTime) || type == typeof(TimeSpan))
            return date;
        // Must come before the enumerable case, which would also match a dictionary but look at
        // its key alone. An entry is encoded like a record with key 1 and value 2.
        if (type.IsAssignableTo(typeof(IDictionary)) && type.GenericTypeArguments is [var key, var value])
            return Holding([(1, key), (2, value)], around);
        if (type.IsAssignableTo(typeof(IEnumerable)) && (type.GetElementType() ?? type.GenericTypeArguments.FirstOrDefault()) is { } item)
            return Of(item, around);
        return type.IsDefined(typeof(ProtoContractAttribute)) && !around.Contains(type) ? Holding(Members(type), [.. around, type]) : null;
    }

    static IEnumerable<(int, Type)> Members(Type record) =>
        from member in record.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        let mark = member.GetCustomAttribute<ProtoMemberAttribute>()
        where mark != null
        select (mark.Tag, (member as PropertyInfo)?.PropertyType ?? ((FieldInfo)member).FieldType);

    static DateCheck? Holding(IEnumerable<(int Number, Type Type)> members, Type[] around)
    {
        var check = new DateCheck();
        foreach (var (number, type) in members)
            if (Of(type, around) is { } inner)
                check.fields[number] = inner;
        return check.fields.Count > 0 ? check : null;
    }

    /// To the end of the bytes, or of the group.
    void Walk(ref ReadOnlySpan<byte> data, int depth)
    {
        if (depth > Deepest)
            throw new InvalidDataException("The record is nested too deeply.");
        // Fields that are absent stay 0, so a missing unit means days. The count is
        // zigzag-encoded: 3 stands for -2.
        var (count, unit) = (0L, 0UL);
        // Groups have no length, so even an unknown one is walked, by nothing, until its end
        // marker is consumed here.
        while (!data.IsEmpty && Varint(ref data) is var head && (WireType)(head & 7) is not WireType.EndGroup and var kind)
        {
            int number = (int)(head >> 3);
            if (kind == WireType.StartGroup)
                fields.GetValueOrDefault(number, nothing).Walk(ref data, depth + 1);
            else if (kind == WireType.String)
            {
                var inner = Take(ref data, (int)Varint(ref data));
                fields.GetValueOrDefault(number)?.Walk(ref inner, depth + 1);
            }
            else if (kind != WireType.Varint)
                Take(ref data, kind == WireType.Fixed64 ? 8 : 4);
            else if (Varint(ref data) is var value && number == 1)
                count = (long)(value >> 1) ^ -(long)(value & 1);
            else if (number == 2)
                unit = value;
        }
        // A day has 864,000,000,000 ticks, so 10,675,199 days fit in a long and 10,675,200 throw.
        if (this == date && (uint)unit < ticks.Length)
            _ = checked(count * ticks[(uint)unit]);
    }

    static ReadOnlySpan<byte> Take(scoped ref ReadOnlySpan<byte> data, int length)
    {
        var taken = data[..length];
        data = data[length..];
        return taken;
    }

    /// <summary>
    /// The lowest seven bits come first: AC 02 gives 0x2C + (2 &lt;&lt; 7) = 300.
    /// </summary>
    static ulong Varint(ref ReadOnlySpan<byte> data)
    {
        ulong value = 0;
        for (int shift = 0; ; shift += 7)
        {
            byte next = Take(ref data, 1)[0];
            value |= (ulong)(next & 0x7F) << shift;
            if (next < 0x80)
                return value;
        }
    }
}
