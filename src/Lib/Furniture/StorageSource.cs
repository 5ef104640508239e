/*
 * Defines storage furniture by plugging its own level and ownership rows into FurnitureSource;
 * only the level row adds a value, CapacityAdditional.
 */
namespace Morvex.Lib;

[Texts<FurnitureDescInfoSource>("StorageName_{0}")]
[Texts<FurnitureDescInfoSource>("Storage_Desc_{0}")]
public class StorageSource : FurnitureSource<StorageLevelSourceEntity, StorageOwnSourceEntity>
{
    public override FurnitureType Type => FurnitureType.Storage;
}

public class StorageLevelSourceEntity : FurnitureLevelSourceEntity
{
    public int CapacityAdditional { get; set; }
}

public class StorageOwnSourceEntity : FurnitureOwnSourceEntity;
