namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("RackName_{0}")]
[Texts<FurnitureDescInfoSource>("Rack_Desc_{0}")]
public class RackSource : FurnitureSource<RackLevelSourceEntity, RackOwnSourceEntity>
{
    public override FurnitureType Type => FurnitureType.Rack;

    /// What the rack displays. Owning a blueprint of one of them opens a rack that unlocks by equipment.
    public EquipmentType[] EquipmentType { get; set; } = [];

    public bool Contains(EquipmentType type) => Array.IndexOf(EquipmentType, type) >= 0;
}

public class RackLevelSourceEntity : FurnitureLevelSourceEntity
{
    /// Bargaining energy that each sale of a displayed type adds.
    public int EnergySalesValue { get; set; }
}

public class RackOwnSourceEntity : FurnitureOwnSourceEntity;
