namespace Morvex.Lib;

// Other builds can set fixed pictures and names for types here. This one gets them from IconPath and the text tables.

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
