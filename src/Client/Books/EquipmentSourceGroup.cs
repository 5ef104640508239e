/*
 * Works out from the configuration tables where an equipment recipe comes from, and shows the
 * answer as a badge and as a panel with more text. RecipeOrigin.GetItemSourceType picks one group
 * for an equipment ID and returns a record; name, icon, description and teacher are computed from
 * that record whenever they are read. EquipmentSourceGroup.InitGroupItem stores the record and the
 * detail panel, so it has to run before OpenDesc, which hands the record on.
 * EquipSourceDescPanel.InitPanel fills its texts from the record it is given.
 */
using static Morvex.EquipSourceGroupType;

namespace Morvex;

public enum EquipSourceGroupType
{
    CommonItem,
    LegionPrestigeItem,
    FirmItem,
    LegionWarItem,
    OthersItem,
    ActivityItem,
    SecretGameItem,
}

/// <summary>Where a recipe comes from.</summary>
public sealed record RecipeOrigin(
    int ItemID,
    EquipSourceGroupType Group,
    int Faction = 1,
    int PrestigeStage = 0,
    EquipSuiteSource? Suite = null
)
{
    public static RecipeOrigin GetItemSourceType(int id)
    {
        // The ID must have a row in the equipment table, since `!` does nothing at run time and a
        // null row would throw here.
        var source = ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id)!.Blueprints.Source;
        if (source == Lib.Source.Common)
            return new(id, CommonItem);
        // The store is checked before the switch, so a recipe on offer there counts as FirmItem
        // even if its own source says Legion, Activity or Secret.
        if (source == Lib.Source.Firm || ConfigCache.src_FirmStore.SlotItemWeightDataList.Any(offer => Teaches(offer.Item, id)))
            return new(id, FirmItem);
        // Legion and Activity need a matching faction or suite in the tables. Without one the
        // guard fails and the recipe falls through to OthersItem, with the default Faction of 1.
        return source switch
        {
            Lib.Source.Legion when OfFaction(id) is { } origin => origin,
            Lib.Source.Activity when Array.Find(ConfigCache.EquipSuiteSourceArray, suite => suite.EquipIDs.Contains(id)) is { } suite =>
                new(id, ActivityItem, Suite: suite),
            Lib.Source.Secret => new(id, SecretGameItem),
            _ => new(id, OthersItem),
        };
    }

    /// <summary>
    /// The equipment ID is in the command's Value. A null reward matches nothing.
    /// </summary>
    static bool Teaches(GamerCommand? reward, int id) => reward is { Type: GamerCommandType.Unlock_Blueprints } && reward.Value == id;

    static RecipeOrigin? OfFaction(int id)
    {
        // The first faction that matches wins, and within a faction its own blueprint list goes
        // before its prestige rewards.
        foreach (var faction in ConfigCache.LegionConfig.Legions)
        {
            if (faction.PeculiarBlueprintIDs.Contains(id))
                return new(id, LegionWarItem, faction.SourceID);
            // FindIndex gives -1 for no match, which the pattern rejects. The array counts from 0
            // and PrestigeStage from 1, so a reward in the third entry gives stage 3 and the text
            // key Prestige_3.
            if (Array.FindIndex(faction.PrestigeStagesInfo, stage => Teaches(stage.Reward, id)) is >= 0 and var reached)
                return new(id, LegionPrestigeItem, faction.SourceID, reached + 1);
        }
        return null;
    }

    /// <summary>The equipment that unlocks this recipe once enough of it has been made, or null.</summary>
    public EquipmentSource? Teacher =>
        ConfigCache.EquipmentConfig.Equipments.FirstOrDefault(row => row.Blueprints.Stages.Any(stage => stage.Teaches(ItemID)));

    public string Name =>
        Group switch
        {
            CommonItem => Words("EquipSourceGroupName_Common"),
            LegionPrestigeItem => Words("EquipSourceGroupName_LP"),
            FirmItem => Words("EquipSourceGroupName_Firm"),
            LegionWarItem => Words("EquipSourceGroupName_LW"),
            ActivityItem => MultiStringHelper.EquipSuiteName(Suite!.SourceID),
            SecretGameItem => Words("EquipSourceGroupName_SecretGame"),
            _ => Words("EquipSourceGroupName_Unknown"),
        };

    /// <summary>
    /// A suite's own icon goes first. Otherwise Sign picks the file: a legion recipe of faction 2
    /// gives 1 + 2 = 3, so 11_icon9_3.png.
    /// </summary>
    public string Icon => Suite?.IconPath ?? $"Assets/Sprites/UI/NewProduce/11_icon9_{Sign}.png";

    int Sign =>
        Group switch
        {
            CommonItem or SecretGameItem => 1,
            LegionPrestigeItem or LegionWarItem => 1 + Math.Clamp(Faction, 1, 3),
            FirmItem => 5,
            _ => 7,
        };

    /// <summary>
    /// Arms are tried from top to bottom, so a common recipe with a teacher never reaches the test
    /// for 11 and 21.
    /// </summary>
    public string Description =>
        Group switch
        {
            CommonItem when Teacher != null => Words("EquipSourceGroupDesc_Common"),
            CommonItem when ItemID is 11 or 21 => Words("Product_UnlockItemType_Condition2"),
            CommonItem => Words("Product_UnlockItemType_Tasks"),
            LegionPrestigeItem => MultiStringHelper.Format(
                "EquipSourceGroupDesc_LP",
                MultiStringHelper.LegionName(Faction),
                Words($"Prestige_{PrestigeStage}")
            ),
            FirmItem => Words("EquipSourceGroupDesc_Firm"),
            LegionWarItem => Words("EquipSourceGroupDesc_LW"),
            ActivityItem => MultiStringHelper.EquipSuiteDesc(Suite!.SourceID),
            SecretGameItem => Teacher != null ? Words("EquipSourceGroupDesc_SecretGame2") : Words("EquipSourceGroupDesc_SecretGame1"),
            _ => Words("EquipSourceGroupDesc_Unknown"),
        };
}

/// <summary>The badge that names where a recipe comes from. A tap tells more.</summary>
public sealed class EquipmentSourceGroup : Component
{
    public Image Icon;
    public Text GroupName;

    EquipmentDetail DetailPanel;

    [NotCopied]
    public RecipeOrigin Origin { get; private set; }

    public void InitGroupItem(int equipment, EquipmentDetail panel)
    {
        (Origin, DetailPanel) = (RecipeOrigin.GetItemSourceType(equipment), panel);
        GroupName.Value = Origin.Name;
        SystemUIHelper.UpdateSpriteAsync(Icon, Origin.Icon);
    }

    public void OpenDesc() => DetailPanel.OpenEquipSourceDesc(Origin);
}

/// <summary>Explains how to get a recipe.</summary>
public sealed class EquipSourceDescPanel : Component
{
    public SceneObject ForCommonItem,
        ForLegionWar;
    public Text TypeName,
        TypeDesc,
        CommonName,
        LegionWarDesc1,
        LegionWarDesc2;
    public Image CommonIcon;

    public void InitPanel(RecipeOrigin origin)
    {
        // Kept in a local, because each read of Teacher searches the equipment table again.
        var teacher = origin.Teacher;
        (Object.Active, ForCommonItem.Active, ForLegionWar.Active) = (true, teacher != null, origin.Group == LegionWarItem);
        (TypeName.Value, TypeDesc.Value) = (origin.Name, origin.Description);
        string faction = MultiStringHelper.LegionName(origin.Faction);
        (LegionWarDesc1.Value, LegionWarDesc2.Value) = (
            MultiStringHelper.Format("EquipSourceGroupDesc_LW1", faction),
            MultiStringHelper.Format("EquipSourceGroupDesc_LW2", faction)
        );
        // ForCommonItem is inactive in this case, and there is no equipment to take a name or an
        // icon from.
        if (teacher == null)
            return;
        CommonName.Value = MultiStringHelper.EquipName(teacher.SourceID);
        SystemUIHelper.UpdateSpriteAsync(CommonIcon, IconPath.GetEquipTypeIcon(teacher.Type));
    }

    public void Closeme() => Object.Active = false;
}
