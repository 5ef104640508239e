namespace Morvex.Lib;

[ProtoContract]
public class DecorationInfo : FurnitureInfo<DecorationSource, DecorationLevelSourceEntity>
{
    [ProtoMember(1)]
    public override int ID { get; set; }

    [ProtoMember(2)]
    public override int DataID { get; set; }

    [ProtoMember(3)]
    public override int Row { get; set; }

    [ProtoMember(4)]
    public override int Column { get; set; }

    [ProtoMember(5)]
    public override int Rotation { get; set; }

    [ProtoMember(6)]
    public override bool Placed { get; set; }

    [ProtoMember(7)]
    public override int Level { get; set; }

    [ProtoMember(8)]
    public override DateTime UpgradeBeginTime { get; set; }

    [ProtoMember(9)]
    public override DateTime UpgradeDoneTime { get; set; }

    [ProtoMember(10)]
    public override bool Upgrading { get; set; }

    [ProtoMember(11)]
    public override OwnSource ownsrc { get; set; }

    /// <summary>Whether the player has hidden the design in the furniture list. All its copies have the same value.</summary>
    [ProtoMember(12)]
    public bool dislikeit { get; set; }

    protected override DecorationSource? FindSource() => ConfigCache.DecorationSource.GetBySourceID(DataID);

    /// <summary>What the decoration adds to the energy limit while placed in the shop.</summary>
    public int GetSpiritAdditional() => GetCurLevelInfo()?.SpiritAdditional ?? 0;

    /// <summary>Total coins spent to reach this level. Only the reception desk counts; other decorations return 0.</summary>
    public override int PriceValue(int level) => Source?.subtype == SubFurnitureType.Jiedaitai ? base.PriceValue(level) : 0;
}
