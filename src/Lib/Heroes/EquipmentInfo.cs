/*
 * Records one owned item for serialization, and derives its table row, power and health from
 * DataID and eQuality. Each derived value is kept once found, so set both properties before
 * reading any. A later change of quality shows in Key, but not in a MyPower or MyHP already read.
 */
namespace Morvex.Lib;

/// <summary>One owned piece of equipment.</summary>
[ProtoContract]
public class EquipmentInfo
{
    EquipmentSource? source;
    /// <summary>
    /// -1 means not computed yet; 0 is a real result, as for an id without a table row.
    /// </summary>
    int power = -1,
        hp = -1;

    [ProtoMember(1)]
    public int DataID { get; set; }

    [ProtoMember(2)]
    public Quality eQuality { get; set; }

    [ProtoMember(3)]
    public int EquippedHeroID { get; set; }

    /// <summary>
    /// 0 is a real slot too, so check HaveEquipped before relying on this index.
    /// </summary>
    [ProtoMember(4)]
    public int EquippedSlotIndex { get; set; }

    [ProtoMember(5)]
    public bool Broken { get; set; }

    [ProtoMember(6)]
    public GainSource GainFrom { get; set; }

    [ProtoMember(7)]
    public long UID { get; set; }

    public EquipmentSource? Source => source ??= ConfigCache.EquipmentConfig.Equipments.GetBySourceID(DataID);

    public int MyPower => power >= 0 ? power : power = GameCalculator.getEquipPower(DataID, eQuality);

    public int MyHP => hp >= 0 ? hp : hp = GameCalculator.getEquipHP(DataID, eQuality);

    public bool HaveEquipped => EquippedHeroID > 0;

    public EquipmentKey Key => new(DataID, eQuality);

    /// <summary>Experience that this hero's soul equipment gains from consuming the item.</summary>
    public int SoulExp(HeroSource hero) =>
        Source == null
            ? 0
            : ConfigCache.SoulEquipConfig.ExpProvide(
                Source.Level,
                eQuality,
                hero.GetEquipPositionList(Source.Type)?.Hobby ?? EquipmentHobbyType.None
            );
}
