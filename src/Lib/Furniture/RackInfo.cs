/*
 * Serializes one owned rack with protobuf and finds its design by DataID, which copies of the same
 * design share.
 */
namespace Morvex.Lib;

[ProtoContract]
public class RackInfo : FurnitureInfo<RackSource, RackLevelSourceEntity>
{
    /// <summary>
    /// Protobuf matches fields by these numbers, not by name or order, so renumbering one breaks
    /// reading of data already written. The numbers differ between furniture classes: Level is 3
    /// here but 7 in DecorationInfo.
    /// </summary>
    [ProtoMember(1)]
    public override int ID { get; set; }

    [ProtoMember(2)]
    public override int DataID { get; set; }

    [ProtoMember(3)]
    public override int Level { get; set; }

    [ProtoMember(4)]
    public override int Row { get; set; }

    [ProtoMember(5)]
    public override int Column { get; set; }

    [ProtoMember(6)]
    public override int Rotation { get; set; }

    [ProtoMember(7)]
    public override DateTime UpgradeBeginTime { get; set; }

    [ProtoMember(8)]
    public override DateTime UpgradeDoneTime { get; set; }

    [ProtoMember(9)]
    public override bool Placed { get; set; }

    [ProtoMember(10)]
    public override bool Upgrading { get; set; }

    [ProtoMember(11)]
    public override OwnSource ownsrc { get; set; }

    /// <summary>Energy that the rack has added to sales so far.</summary>
    [ProtoMember(12)]
    public long AdditionalEnergyCount { get; set; }

    protected override RackSource? FindSource() => ConfigCache.RackSource.GetBySourceID(DataID);
}
