namespace Morvex.Lib;

public class StorageSource : FurnitureSource<StorageLevelSourceEntity, StorageOwnSourceEntity>
{
    public override FurnitureType Type => FurnitureType.Storage;
}

public class StorageLevelSourceEntity : FurnitureLevelSourceEntity
{
    public int CapacityAdditional { get; set; }
}

public class StorageOwnSourceEntity : FurnitureOwnSourceEntity;
