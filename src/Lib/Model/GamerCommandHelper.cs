/*
 * Converts lists of GamerCommands to and from text, searches them, and finds the configured object
 * behind a reward. The Get methods don't check that the command is of the fitting kind; the caller
 * does that first, for example with IsAddEquipment or IsAddFurniture. Depending on the kind, the
 * ID is taken from Target or from Value, so the two must not be mixed up. BlockImgCmdCheck is the
 * one method here that changes a command.
 */
namespace Morvex.Lib;

public static class GamerCommandHelper
{
    /// <summary>Joins the commands with ";".</summary>
    public static string ConvertToString(IEnumerable<GamerCommand> commands) => string.Join(';', commands);

    /// <summary>Reads commands joined with ";". Skips those of type None and throws if a type is unknown.</summary>
    public static List<GamerCommand> ParseGamerCommands(string text) =>
        [.. text.Split(';').Select(GamerCommand.FromString).Where(command => command.Type != GamerCommandType.None)];

    /// <summary>
    /// Gives the first match in the order of the list, or null if there is none.
    /// </summary>
    public static GamerCommand? FindByType(this IEnumerable<GamerCommand> commands, GamerCommandType type) =>
        commands.FirstOrDefault(command => command.Type == type);

    /// <summary>
    /// Ignores Target; ContainsTypeTargetValue compares that too.
    /// </summary>
    public static bool ContainsTypeValue(this IEnumerable<GamerCommand> commands, GamerCommandType type, int val) =>
        commands.Any(command => command.Type == type && command.Value == val);

    public static bool ContainsTypeTargetValue(this IEnumerable<GamerCommand> commands, GamerCommandType type, int target, int val) =>
        commands.Any(command => command.Type == type && command.Target == target && command.Value == val);

    /// <summary>
    /// Relies on the equipment kinds forming one unbroken run in GamerCommandType, in the order of
    /// Quality.
    /// </summary>
    public static bool IsAddEquipment(GamerCommandType type) =>
        type is >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count;

    /// <summary>
    /// Reverses what GameCommand.ToGamerCommand does for equipment: the type two after
    /// Add_CommonEquipment_Count gives the Quality numbered 2. Other kinds of command would give a
    /// meaningless number.
    /// </summary>
    public static Quality GetRewardEquipmentQuality(GamerCommand command) =>
        (Quality)(command.Type - GamerCommandType.Add_CommonEquipment_Count);

    public static EquipmentSource? GetRewardEquipmentSource(GamerCommand command) =>
        ConfigCache.EquipmentConfig.Equipments.GetBySourceID(command.Target);

    /// <summary>
    /// Each of the three kinds has its own table, so the caller must still pick the lookup that
    /// fits the type.
    /// </summary>
    public static bool IsAddFurniture(GamerCommandType type) =>
        type is GamerCommandType.Add_Decoration_Count or GamerCommandType.Add_Storage_Count or GamerCommandType.Add_Rack_Count;

    public static DecorationSource? GetAddDecorationSource(GamerCommand command) =>
        ConfigCache.DecorationSource.GetBySourceID(command.Target);

    public static StorageSource? GetAddStorageSource(GamerCommand command) => ConfigCache.StorageSource.GetBySourceID(command.Target);

    public static RackSource? GetAddRackSource(GamerCommand command) => ConfigCache.RackSource.GetBySourceID(command.Target);

    public static ItemSource? GetAddItemSource(GamerCommand command) => ConfigCache.ItemSourceArray.GetBySourceID(command.Target);

    /// <summary>The effect of using the granted item.</summary>
    public static GamerCommandType GetAddItemType(GamerCommand command) => GetAddItemSource(command)?.Command.Type ?? GamerCommandType.None;

    public static string GetAddItemIcon(GamerCommand command) => GetAddItemSource(command)?.Icon ?? "";

    /// <summary>
    /// The avatar's ID is in Value, because such commands have no separate target.
    /// </summary>
    public static string GetAddAvatarImg(GamerCommand command) =>
        ConfigCache.AvatarSourceArray.GetBySourceID(command.Value)?.IconPath ?? "";

    public static string GetAddAvatarIconImg(GamerCommand command) =>
        ConfigCache.AvatarIconSourceArray.GetBySourceID(command.Value)?.ResPath ?? "";

    /// <summary>
    /// Target is the hero and Value the position in that hero's list of avatars. An unknown hero or
    /// an empty list gives an empty string.
    /// </summary>
    public static string GetAddHeroAvatarImg(GamerCommand command) =>
        ConfigCache.HeroSourceArray.GetBySourceID(command.Target) is { Avatars.Length: > 0 } hero
            ? hero.Avatars.GetByIndex(command.Value).Icon
            : "";

    /// <summary>
    /// Value holds the ID of the equipment that the blueprints make. Common is the answer if it
    /// isn't found.
    /// </summary>
    public static Quality GetUnlockBlueprintsQuality(GamerCommand command) =>
        ConfigCache.EquipmentConfig.Equipments.GetBySourceID(command.Value)?.Blueprints.BaseQuality ?? Quality.Common;

    public static BufferSource? GetAddObjBufferSource(GamerCommand command) => ConfigCache.BufferSourceArray.GetBySourceID(command.Value);

    public static BuildingSource? GetUnlockBuildingSource(GamerCommand command) =>
        ConfigCache.BuildingSourceArray.GetBySourceID(command.Value);

    /// <summary>If a puzzle-piece reward doesn't name the picture or the piece, draws them at random.</summary>
    public static void BlockImgCmdCheck(GamerCommand cmd, Random random)
    {
        // Other commands pass through unchanged, so this can be called for any reward. The draw is
        // written into the command itself, so a shared one would keep its first result.
        if (cmd.Type != GamerCommandType.Add_BlockImg_Part)
            return;
        // A target below 1 means that no picture is named. The draw is weighted by Final_Weight,
        // and its result is an index that still has to be turned into an ID. With no pictures
        // configured, Target stays as it is.
        if (cmd.Target < 1 && ConfigCache.BlockImageSourceArray is { Length: > 0 } pictures)
            cmd.Target = pictures[
                RandomHelper.RandProbabilityArray(random, Array.ConvertAll(pictures, picture => picture.Final_Weight))
            ].SourceID;
        // The upper bound of Next is exclusive, so the piece is one of 1 to 20.
        if (cmd.Value < 1)
            cmd.Value = random.Next(1, 21);
    }
}
