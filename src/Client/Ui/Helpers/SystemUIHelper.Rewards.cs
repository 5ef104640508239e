namespace Morvex;

// Pictures with their words: items, rewards, steps of a blueprint.
public static partial class SystemUIHelper
{
    public static void SetEquipmentImage(Image image, QualityImage? qimage, int id, Quality q, bool half)
    {
        UpdateSpriteAsync(image, IconPath.getEquipmentIconPath(id, half));
        qimage?.SetQuality(q);
    }

    /// <summary>Shows a reward's icon, fitted into a box, and its count or name.</summary>
    public static void ProcessEventReward(GamerCommand cmd, Image? icon, Text? infotext, Vector2 SetSize, Action? DoAct = null)
    {
        RegularResourcePath.GetCMDRewardIconAndCount(cmd, out string path, out string info);
        if (icon != null)
            UpdateSpriteAsyncWithSetSize(icon, path, SetSize, RegularResourcePath.GetIconScale(cmd), DoAct);
        if (infotext != null)
            infotext.Value = info;
    }

    /// <summary>Shows what a stage of a blueprint gives.</summary>
    public static void BuildAwardIconUpdate(
        EquipmentSource source,
        ProductStageSourceEntity stage,
        Image Icon_Award,
        Text Text_Value,
        Image QualityBG
    )
    {
        var (first, second, third) = (stage.BoundsIntParam1, stage.BoundsIntParam2, stage.BoundsIntParam3);
        (string? icon, string? frame, string? value) = stage.BoundsType switch
        {
            ProductStageBoundsType.ReduceResourceRequirement => (IconPath.Resource((ResourceType)first), null, $"-{second}"),
            ProductStageBoundsType.ReduceSpecialResourceRequirement => (IconPath.SpecResource(first), null, $"-{second}"),
            ProductStageBoundsType.ReduceEquipmentRequirement => (
                IconPath.getEquipmentIconPath(first, true),
                IconPath.getEquipmentQualityBG((Quality)second, false),
                $"-{third}"
            ),
            ProductStageBoundsType.GainBlueprint => (
                IconPath.getEquipmentIconPath(first, true),
                IconPath.getBluePrintsQualityBG(
                    ConfigCache.EquipmentConfig.Equipments.GetBySourceID(first)?.Blueprints.BaseQuality ?? Quality.Common
                ),
                null
            ),
            ProductStageBoundsType.IncresePrice => (IconPath.CoinFile, null, $"+{first}%"),
            ProductStageBoundsType.IncreseQuality => (
                IconPath.getEquipmentIconPath(source.SourceID, true),
                IconPath.getEquipmentQualityBG((Quality)first, false),
                null
            ),
            _ => ((string?)null, (string?)null, (string?)null),
        };
        if (icon != null)
            UpdateSpriteAsync(Icon_Award, icon);
        if (frame != null)
            UpdateSpriteAsync(QualityBG, frame);
        if (value != null)
            Text_Value.Value = value;
        QualityBG.Object.Active = frame != null;
        Text_Value.Object.Active = value != null;
    }
}
