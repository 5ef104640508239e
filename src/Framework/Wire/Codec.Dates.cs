namespace Brevatis.Framework;

/// <summary>Writes a time span as a count of the largest unit that divides it evenly. Dates are spans since 1970, whatever their time zone.</summary>
static class Spans
{
    const int TicksUnit = 5,
        Extreme = 15;

    /// <summary>Ticks per unit, indexed by the unit's number on the wire.</summary>
    static readonly long[] units =
    [
        TimeSpan.TicksPerDay,
        TimeSpan.TicksPerHour,
        TimeSpan.TicksPerMinute,
        TimeSpan.TicksPerSecond,
        TimeSpan.TicksPerMillisecond,
        1,
    ];

    public static void Write(WireWriter to, int number, long ticks)
    {
        int unit = UnitOf(ticks),
            start = to.Open(number);
        long count = unit == Extreme ? Math.Sign(ticks) : ticks / units[unit];
        if (count != 0)
        {
            to.Header(1, WireKind.Varint);
            to.Varint((ulong)(count << 1 ^ count >> 63));
        }
        if (unit != 0)
        {
            to.Header(2, WireKind.Varint);
            to.Varint((uint)unit);
        }
        to.Close(start);
    }

    static int UnitOf(long ticks) =>
        ticks is long.MaxValue or long.MinValue ? Extreme
        : ticks % TimeSpan.TicksPerMillisecond != 0 ? TicksUnit
        : ticks % TimeSpan.TicksPerSecond != 0 ? 4
        : ticks % TimeSpan.TicksPerMinute != 0 ? 3
        : ticks % TimeSpan.TicksPerHour != 0 ? 2
        : ticks % TimeSpan.TicksPerDay != 0 ? 1
        : 0;

    /// <summary>Reads a time span. Other programs may send it as a group or as plain ticks.</summary>
    public static long Read(ref WireReader from)
    {
        if (from.Kind == WireKind.Fixed64)
            return (long)from.Fixed64();
        var (count, unit) = (0L, 0UL);
        if (from.Kind == WireKind.Group)
        {
            while (from.Next() && from.Kind != WireKind.EndGroup)
                Field(ref from);
            from.Expect(WireKind.EndGroup);
        }
        else
        {
            from.Expect(WireKind.Length);
            for (var inner = from.Inner(); inner.Next(); )
                Field(ref inner);
        }
        return unit switch
        {
            // a huge count would wrap round to a plausible date
            <= TicksUnit => Math.BigMul(count, units[unit], out long ticks) == ticks >> 63 ? ticks : throw from.Malformed(),
            Extreme when count == 1 => long.MaxValue,
            Extreme when count == -1 => long.MinValue,
            _ => throw from.Malformed(),
        };

        void Field(ref WireReader field)
        {
            if (field is { Number: 1, Kind: WireKind.Varint } && field.Varint() is var value)
                count = (long)(value >> 1) ^ -(long)(value & 1);
            else if (field is { Number: 2, Kind: WireKind.Varint })
                unit = field.Varint();
            else
                field.Skip();
        }
    }
}

sealed class SpanCodec : Codec<TimeSpan>
{
    public override WireKind Kind => WireKind.Length;

    public override bool LeavesOut(TimeSpan value) => value == default;

    public override void Write(WireWriter to, int number, TimeSpan value) => Spans.Write(to, number, value.Ticks);

    public override TimeSpan Read(ref WireReader from, TimeSpan before) => new(Spans.Read(ref from));
}

/// <summary>Writes and reads dates. A record never leaves one out.</summary>
sealed class DateCodec : Codec<DateTime>
{
    public override WireKind Kind => WireKind.Length;

    public override void Write(WireWriter to, int number, DateTime value) =>
        Spans.Write(
            to,
            number,
            value.Ticks == DateTime.MaxValue.Ticks ? long.MaxValue
                : value.Ticks == 0 ? long.MinValue
                : value.Ticks - DateTime.UnixEpoch.Ticks
        );

    public override DateTime Read(ref WireReader from, DateTime before) =>
        Spans.Read(ref from) switch
        {
            long.MaxValue => DateTime.MaxValue,
            long.MinValue => DateTime.MinValue,
            var ticks when ticks >= -DateTime.UnixEpoch.Ticks && ticks <= DateTime.MaxValue.Ticks - DateTime.UnixEpoch.Ticks => new(
                DateTime.UnixEpoch.Ticks + ticks
            ),
            _ => throw from.Malformed(),
        };
}
