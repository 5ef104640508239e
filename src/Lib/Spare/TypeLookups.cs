namespace Morvex.Lib;

// Where a build may give kinds fixed pictures and names. This one has none: IconPath and the text tables tell them.

public static class CraftTypeIcon
{
    public static string Get(CraftType type) => "";
}

public static class CraftTypeName
{
    public static string Get(CraftType type) => "";
}

public static class EquipmentTypeIcon
{
    public static string Get(EquipmentType type) => "";
}

public static class ResourceTypeIcon
{
    public static string Get(ResourceType type) => "";
}
