/*
 * Defines the records in which design tables travel, and keeps the current pack for the running
 * host. Each SourceData names its table in Type and carries the encoded rows in Data, so one table
 * can be decoded without the others. Initialize must run before GetVersion.
 */
using ProtoBuf;

namespace Brevatis.Framework;

/// <summary>All design tables in one record, each encoded separately.</summary>
[ProtoContract]
public sealed class SourcePack
{
    /// <summary>
    /// The member numbers identify the fields in the encoded data, so changing one makes existing
    /// packs unreadable or misread.
    /// </summary>
    [ProtoMember(1)]
    public string? UniqueID { get; set; }

    /// <summary>
    /// An empty list leaves nothing in the encoded data, so the initializer is what gives the
    /// reader an empty list instead of null.
    /// </summary>
    [ProtoMember(2)]
    public List<SourceData> SourceList { get; set; } = [];

    [ProtoMember(3)]
    public List<SourceChangeLog> ChangeList { get; set; } = [];

    [ProtoMember(4)]
    public string? Note { get; set; }

    [ProtoMember(5)]
    public DateTime CreatedTime { get; set; }

    /// <summary>Not serialized; the receiver of a pack assigns it.</summary>
    public int VersionOrder { get; set; }
}

[ProtoContract]
public sealed class SourceData
{
    [ProtoMember(1)]
    public string? Type { get; set; }

    [ProtoMember(2)]
    public byte[] Data { get; set; } = [];
}

[ProtoContract]
public sealed class SourceChangeLog
{
    [ProtoMember(1)]
    public string? SourceType { get; set; }

    [ProtoMember(2)]
    public List<int> SourceIDList { get; set; } = [];
}

[ProtoContract]
public sealed class KeyValueString
{
    /// <summary>
    /// The serializer needs this constructor to create the object before filling it.
    /// </summary>
    public KeyValueString() { }

    /// <summary>
    /// The invariant culture writes 1.5 as "1.5" on every machine. A null value throws.
    /// </summary>
    public KeyValueString(string key, object value) =>
        (Key, Value) = (
            key,
            Convert.ToString(value ?? throw new ArgumentNullException(nameof(value)), System.Globalization.CultureInfo.InvariantCulture)
        );

    [ProtoMember(1)]
    public string? Key { get; set; }

    [ProtoMember(2)]
    public string? Value { get; set; }
}

/// <summary>The current pack, and the global variables of the last one that had any.</summary>
public sealed class SourcePackCache
{
    SourcePack? _currentSourcePack;
    List<KeyValueString>? _globalVar;

    static SourcePackCache Own => Host.Get<SourcePackCache>();

    public static void Initialize(SourcePack pack)
    {
        Own._currentSourcePack = pack;
        // Only the first table with exactly this type name is decoded, and its data must be a list
        // of KeyValueString.
        if (pack.SourceList.Find(table => table.Type == "GlobalVar") is { } variables)
            Own._globalVar = SerializationHelper.Deserialize<List<KeyValueString>>(variables.Data);
    }

    /// <summary>
    /// Read from the pack at each call, so a VersionOrder assigned after Initialize still counts;
    /// until assigned it is 0.
    /// </summary>
    public static int GetVersion() => (Own._currentSourcePack ?? throw new InvalidOperationException("There is no pack yet")).VersionOrder;

    /// <summary>
    /// Returns null until a pack with global variables has been loaded.
    /// </summary>
    public static List<KeyValueString>? GetGlobalVar() => Own._globalVar;
}
