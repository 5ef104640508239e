namespace Morvex;

/// A recipe among the contents of an offer.
public sealed class BluePrintCell : Component
{
    public Image BpOne_BG,
        BpOne_Icon;
    public QualityImage BpOne_Qimage;
    public Text BpOne_Name;

    /// Any other kind of reward leaves it as it is.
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

    /// What the player makes of it, or would at first.
    public static EquipmentKey KeyOf(int equipment) =>
        new(equipment, Me.GetUnlockedBlueprintInfo(equipment)?.CanBuildQuality ?? BaseQuality(equipment));
}
