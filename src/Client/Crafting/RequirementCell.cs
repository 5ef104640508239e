namespace Morvex;

/// What a recipe asks for, as a chip: red on white while it is missing.
public sealed class RequirementCell : Component
{
    public Image Chip,
        BG,
        Icon;
    public Text Count;

    public void updateResCell(MaterialNeed need) => Show(need.Icon, $"{need.Owned}/{need.Wanted}", need.Missing == 0, need.Part?.eQuality);

    public void updateCraftCell(CraftSourceEntity craft, int points) =>
        Show(
            IconPath.getCraftTypeImagePath(craft.Type),
            $"{MultiStringHelper.GetCraftName(craft.Type)} {points}/{craft.Value}",
            points >= craft.Value,
            null
        );

    public void updateBenchCell(CraftSourceEntity craft)
    {
        if (SystemUIHelper.GetWorkbenchSource(craft.Type) is { } bench)
            Show(
                IconPath.WorkBenchImagePath(bench, craft.BenchLevel, small: true),
                MultiStringHelper.Format("Product_NeedBench", craft.BenchLevel + 1),
                Gamer.Instance.GetWorkbenchInfo(craft.Type, craft.BenchLevel) != null,
                null
            );
    }

    void Show(string icon, string value, bool enough, Quality? part)
    {
        BG.Object.Active = part != null;
        if (part is { } quality)
            SystemUIHelper.UpdateSpriteAsync(BG, IconPath.getEquipmentQualityBG(quality, false));
        SystemUIHelper.UpdateSpriteAsync(Icon, icon);
        (Count.Value, Count.Color) = (value, Styles.Instance.Color(enough ? "brown" : "warning"));
        Chip.Color = Styles.Instance.Color(enough ? "cream" : "white");
    }
}
