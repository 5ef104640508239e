/*
 * Finds commands whose numbers point at nothing. Target and Value map a command's type to the
 * table or enumeration in which the number of the same name must exist, or to null if that number
 * isn't checked. The public Missing asks both and hands each answer to the private one, which does
 * the lookup. Target goes first and the first text found is returned, so a bad Target hides a bad
 * Value.
 */
namespace Morvex.Lib;

/// <summary>What the numbers of a command refer to: rows of a table, or values of an enumeration.</summary>
public static class CommandRefs
{
    /// <summary>Checks that the row or value a command refers to exists. Returns null if so, else a text that names the missing one.</summary>
    public static string? Missing(GamerCommand command, TableSet tables) =>
        Missing(Target(command.Type), command.Target, tables) ?? Missing(Value(command.Type), command.Value, tables);

    /// <summary>
    /// A null type means there is nothing to check. Enum.IsDefined throws if the enumeration isn't
    /// based on int, because id is an int. A Set_Hero_Level with Target 99 and no such row gives
    /// "there is no HeroSource 99".
    /// </summary>
    static string? Missing(Type? named, int id, TableSet tables) =>
        named == null || (named.IsEnum ? Enum.IsDefined(named, id) : tables.Has(named, id)) ? null : $"there is no {named.Name} {id}";

    /// <summary>
    /// The equipment arm is a numeric range, so a type inserted between its two ends counts as
    /// equipment, too.
    /// </summary>
    public static Type? Target(GamerCommandType type) =>
        type switch
        {
            GamerCommandType.Set_Resource_ProductSpeed or GamerCommandType.Add_Resource_Count => typeof(ResourceType),
            GamerCommandType.Add_SpecUpgradeItem_Count => typeof(UpgradeToolType),
            GamerCommandType.Set_Worker_LevelLimit or GamerCommandType.Set_Worker_Level => typeof(WorkerSource),
            GamerCommandType.Set_Hero_LevelLimit or GamerCommandType.Set_Hero_Level or GamerCommandType.Add_Hero_Avatar =>
                typeof(HeroSource),
            GamerCommandType.Add_Legion_Badge or GamerCommandType.Add_Legion_Force => typeof(LegionSource),
            GamerCommandType.Add_SpecResource_Count => typeof(SpecialResourceSource),
            >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count => typeof(EquipmentSource),
            GamerCommandType.Add_Decoration_Count => typeof(DecorationSource),
            GamerCommandType.Add_Storage_Count => typeof(StorageSource),
            GamerCommandType.Add_Rack_Count => typeof(RackSource),
            GamerCommandType.Add_FestivalToken_Count => typeof(FestivalSource),
            GamerCommandType.Add_Item_Count => typeof(ItemSource),
            GamerCommandType.Add_BlockImg_Part => typeof(BlockImageSource),
            _ => null,
        };

    /// <summary>
    /// These types carry their id in Value. Add_BlockImg belongs here, while Add_BlockImg_Part has
    /// its id in Target.
    /// </summary>
    public static Type? Value(GamerCommandType type) =>
        type switch
        {
            GamerCommandType.Unlock_Resource => typeof(ResourceType),
            GamerCommandType.Unlock_Feature => typeof(Feature),
            GamerCommandType.Unlock_Worker => typeof(WorkerSource),
            GamerCommandType.Unlock_Hero => typeof(HeroSource),
            GamerCommandType.Unlock_Building => typeof(BuildingSource),
            GamerCommandType.Unlock_Blueprints => typeof(EquipmentSource),
            GamerCommandType.Add_Avatar => typeof(AvatarSource),
            GamerCommandType.Add_AvatarIcon => typeof(AvatarIconSource),
            GamerCommandType.Add_ShopAvatar => typeof(ShopAvatarSource),
            GamerCommandType.Add_Object_Buffer => typeof(BufferSource),
            GamerCommandType.Add_BlockImg => typeof(BlockImageSource),
            _ => null,
        };
}
