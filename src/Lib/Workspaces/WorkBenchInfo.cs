/*
 * Holds the state of a player's workbench and its upgrade in protocol form. FindSource gives the
 * base class the table row for DataID. Protobuf identifies members by their numbers, so
 * renumbering them would misread existing data.
 */
namespace Morvex.Lib;

[ProtoContract]
public class WorkBenchInfo : UpgradingInfo<WorkbenchSource, WorkbenchLevelSourceEntity>
{
    [ProtoMember(1)]
    public override int DataID { get; set; }

    [ProtoMember(2)]
    public override int Level { get; set; }

    [ProtoMember(3)]
    public override DateTime UpgradeBeginTime { get; set; }

    [ProtoMember(4)]
    public override DateTime UpgradeDoneTime { get; set; }

    [ProtoMember(5)]
    public override bool Upgrading { get; set; }

    /// <summary>Whether the upgrade is finished and waiting for the player to tap it.</summary>
    [ProtoMember(6)]
    public bool WaitCheckUpgrading { get; set; }

    protected override WorkbenchSource? FindSource() => ConfigCache.WorkbenchSourceArray.GetBySourceID(DataID);
}
