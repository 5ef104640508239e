/*
 * Turns a recipe stage into a picture and a short text. `UpdateData` fills the cell in one of two
 * ways, depending on whether `NewName` is set: without it the text stands in the caption, with it
 * the text stays invisible until `ShowNewName` fades it in. `Describe` makes the words from the
 * kind of stage and its three numbers, and needs no cell for that.
 */
namespace Morvex;

/// <summary>Shows what a stage of a recipe gives, as a picture with words beside it or as a tile in the list of all stages.</summary>
public sealed class NewBPStageCell : Component
{
    const float NameFade = 0.25f,
        NameStays = 2;

    static readonly Color plain = Color.Bytes(204, 174, 134);

    public Image Icon,
        Frame;
    public Text Caption;

    // Only tiles have these.
    public Image? BG;
    public Text? NeedCount,
        NewName;
    public SceneObject? Reached;

    /// <summary>True if there is room for a sentence.</summary>
    public bool Roomy;

    ProductStageSourceEntity? currentinfo;

    public void UpdateData(ProductStageSourceEntity stage, int equipment)
    {
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(equipment) is not { } row)
            return;
        // Has to be compared before the new stage is stored. A refresh with the same stage then
        // leaves a name that is just being shown alone.
        bool changed = stage != currentinfo;
        currentinfo = stage;
        SystemUIHelper.BuildAwardIconUpdate(row, stage, Icon, Caption, Frame);
        NeedCount?.Value = $"{stage.LevelupProductCount}";
        // For a stage that raises the quality, the first number is the new quality, which gives
        // the tile its colour.
        BG?.Color = stage.BoundsType == ProductStageBoundsType.IncreseQuality ? ColorOf((Quality)stage.BoundsIntParam1) : plain;
        if (NewName == null)
            (Caption.Object.Active, Caption.Value) = (true, Describe(stage, Roomy));
        else if (changed)
        {
            bool teaches = stage.BoundsType == ProductStageBoundsType.GainBlueprint;
            // Stops a fade that still belongs to the previous stage, as it would make the new name
            // visible without a click.
            NewName.KillTweens();
            (NewName.Value, NewName.Alpha) = (
                teaches ? MultiStringHelper.EquipName(stage.BoundsIntParam1) : Describe(stage, roomy: false),
                0
            );
        }
    }

    static Color ColorOf(Quality quality) =>
        quality switch
        {
            Quality.Good => Color.Bytes(26, 210, 62),
            Quality.Great => Color.Bytes(0, 192, 255),
            Quality.Epic => Color.Bytes(184, 60, 255),
            Quality.Legendary => Color.Bytes(255, 174, 0),
            Quality.Mythical => Color.Bytes(255, 34, 0),
            _ => Color.White,
        };

    /// <summary>
    /// What the numbers mean depends on the kind of stage. For the two resource kinds the first is
    /// the resource and the second the amount saved, while for parts the amount is the third.
    /// Otherwise only the first counts, as recipe, price or quality.
    /// </summary>
    public static string Describe(ProductStageSourceEntity stage, bool roomy)
    {
        var (first, second, third) = (stage.BoundsIntParam1, stage.BoundsIntParam2, stage.BoundsIntParam3);
        return stage.BoundsType switch
        {
            ProductStageBoundsType.ReduceResourceRequirement => Say(
                "Stage_Less",
                MultiStringHelper.ResourceName((ResourceType)first),
                second
            ),
            ProductStageBoundsType.ReduceSpecialResourceRequirement => Say(
                "Stage_Less",
                MultiStringHelper.GetSpecResourceName(first),
                second
            ),
            ProductStageBoundsType.ReduceEquipmentRequirement => Say("Stage_Less", Words("Stage_Parts"), third),
            ProductStageBoundsType.GainBlueprint => Say("Stage_Recipe", MultiStringHelper.EquipName(first)),
            ProductStageBoundsType.IncresePrice => Say("Stage_Price", first),
            _ => Say("Stage_Quality", Words($"{(Quality)first}")),
        };

        // A roomy text uses the longer version of the same key: `Stage_Less` becomes
        // `Stage_Less_Long`.
        string Say(string key, params object[] values) => MultiStringHelper.Format(roomy ? key + "_Long" : key, values);
    }

    /// <summary>Shows for a moment what a tile stands for. If its stage teaches a recipe, that item is shown too.</summary>
    public void ShowNewName()
    {
        if (currentinfo is { BoundsType: ProductStageBoundsType.GainBlueprint, BoundsIntParam1: var gained })
            SubmitEquipmentShowPanel.Open(gained, BlueprintLook.BaseQuality(gained));
        // Without this, the fade-out still waiting from an earlier click would hide the name too
        // soon. In full, the name takes 0.25 seconds to appear, stays for 2 and takes 0.25 to
        // vanish.
        NewName?.KillTweens();
        NewName?.FadeTo(1, NameFade).OnDone(() => NewName.FadeTo(0, NameFade).Delay(NameStays));
    }
}
