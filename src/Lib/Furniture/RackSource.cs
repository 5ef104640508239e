namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("RackName_{0}")]
[Texts<FurnitureDescInfoSource>("Rack_Desc_{0}")]
public class RackSource : FurnitureSource<RackLevelSourceEntity, RackOwnSourceEntity>
{
    public override FurnitureType Type => FurnitureType.Rack;

    /// <summary>The equipment types that the rack displays. A rack that unlocks by equipment needs a blueprint of one of them.</summary>
    public EquipmentType[] EquipmentType { get; set; } = [];

    public bool Contains(EquipmentType type) => Array.IndexOf(EquipmentType, type) >= 0;
}

public class RackLevelSourceEntity : FurnitureLevelSourceEntity
{
    /// <summary>Bargaining energy that each sale of a displayed type adds.</summary>
    public int EnergySalesValue { get; set; }
}

public class RackOwnSourceEntity : FurnitureOwnSourceEntity;
