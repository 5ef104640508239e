/*
 * Defines an effect that converts itself to and from text, and the weighted range that
 * LinqHelper's random draws search.
 */
using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>An effect of any kind, written as 1^2^30^a|b.</summary>
[ProtoContract]
public sealed class GameEffect : ISourceEntity
{
    [ProtoMember(1)]
    public int Group { get; set; }

    [ProtoMember(2)]
    public int Order { get; set; }

    [ProtoMember(3)]
    public int EffectID { get; set; }

    [ProtoMember(4)]
    public List<string> EffectValues { get; set; } = [];

    /// <summary>
    /// Nothing is escaped, so a value that contains ^ or | is split differently when read back.
    /// </summary>
    public string Serialize() => FormattableString.Invariant($"{Group}^{Order}^{EffectID}^{string.Join('|', EffectValues)}");

    public void Deserialize(string data)
    {
        string[] pieces = (data ?? "").Split('^');
        // A missing or malformed number becomes 0, so "1^2" gives EffectID 0.
        int Number(int index) => int.TryParse(pieces.ElementAtOrDefault(index), out int number) ? number : 0;
        (Group, Order, EffectID) = (Number(0), Number(1), Number(2));
        // Splitting an empty text would give one empty value instead of none.
        EffectValues = pieces.ElementAtOrDefault(3) is { Length: > 0 } values ? [.. values.Split('|')] : [];
    }
}

/// <summary>An item and the range of random numbers, inclusive, that selects it.</summary>
public sealed class RandomDice<T>
{
    public int MinRange { get; set; }
    public int MaxRange { get; set; }
    public T Data { get; set; }
}
