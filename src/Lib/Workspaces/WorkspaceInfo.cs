/*
 * Records an unlocked workspace and keeps its table row after the first successful lookup, so
 * DataID must be set before Source is read.
 */
namespace Morvex.Lib;

/// <summary>An unlocked workspace. Locked ones have no record.</summary>
[ProtoContract]
public class WorkspaceInfo
{
    WorkspaceSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public int Level { get; set; }

    public WorkspaceSource? Source => source ??= ConfigCache.WorkspaceSourceArray.GetBySourceID(DataID);

    public int PriceValue => Source?.UnlockCoin ?? 0;
}
