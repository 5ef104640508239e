namespace Morvex;

/// <summary>A recipe among the contents of an offer.</summary>
public sealed class BluePrintCell : Component
{
    public Image BpOne_BG,
        BpOne_Icon;
    public QualityImage BpOne_Qimage;
    public Text BpOne_Name;

    /// <summary>Shows the recipe that the reward unlocks. Does nothing for any other kind of reward.</summary>
    public void InitCell(GamerCommand command)
    {
        if (command.Type != GamerCommandType.Unlock_Blueprints)
            return;
        var quality = GamerCommandHelper.GetUnlockBlueprintsQuality(command);
        SystemUIHelper.UpdateSpriteAsync(BpOne_BG, IconPath.getBluePrintsQualityBG(quality));
        SystemUIHelper.SetEquipmentImage(BpOne_Icon, BpOne_Qimage, command.Value, quality, half: true);
        BpOne_Name.Value = MultiStringHelper.EquipName(command.Value);
    }
}

static class BlueprintLook
{
    public static Quality BaseQuality(int equipment) =>
        ConfigCache.EquipmentConfig.Equipments.GetBySourceID(equipment)?.Blueprints.BaseQuality ?? Quality.Common;

    /// <summary>Returns the item in the best quality that the player can make or, if they don't have the recipe, in its basic quality.</summary>
    public static EquipmentKey KeyOf(int equipment) =>
        new(equipment, Me.GetUnlockedBlueprintInfo(equipment)?.CanBuildQuality ?? BaseQuality(equipment));
}
