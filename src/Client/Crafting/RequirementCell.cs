namespace Morvex;

/// <summary>A requirement of a recipe, shown as a chip that is red on white while something is missing.</summary>
public sealed class RequirementCell : Component
{
    public Image Chip,
        BG,
        Icon;
    public Text Count;

    public void updateResCell(MaterialNeed need)
    {
        need.ShowPicture(Icon, BG);
        Show($"{need.Owned}<color=#5A3526B2>/{need.Wanted}</color>", need.Missing == 0);
    }

    /// <summary>Shows the craft points that a recipe needs, in green while a bonus adds to the workers' points.</summary>
    public void updateCraftCell(CraftSourceEntity craft, bool machine)
    {
        bool enough = Me.CraftPoints(craft.Type, machine) >= craft.Value;
        ShowPicture(IconPath.getCraftTypeImagePath(craft.Type));
        Show($"{MultiStringHelper.GetCraftName(craft.Type)} {craft.Value}", enough);
        if (enough && !machine && Me.GetCraftEnhancePercent(craft.Type) >= 1)
            Chip.Color = SystemUIHelper.ColorGreen;
    }

    /// <summary>Shows the bench that a recipe needs, and also the craft points if they are missing.</summary>
    public void updateBenchCell(CraftSourceEntity craft, bool machine)
    {
        if (SystemUIHelper.GetWorkbenchSource(craft.Type) is not { } bench)
            return;
        ShowPicture(IconPath.WorkBenchImagePath(bench, craft.BenchLevel, small: true));
        Show(
            Named ? MultiStringHelper.WorkBenchNameWithLevel(craft.BenchLevel, bench.SourceID)
                : Me.CraftPoints(craft.Type, machine) < craft.Value
                    ? MultiStringHelper.Format("Product_NeedBenchAndPoints", craft.BenchLevel + 1, craft.Value)
                : MultiStringHelper.Format("Product_NeedBench", craft.BenchLevel + 1),
            Me.GetWorkbenchInfo(craft.Type, craft.BenchLevel) != null
        );
    }

    /// <summary>True if there is room for a bench's whole name.</summary>
    public bool Named { get; set; }

    void ShowPicture(string icon)
    {
        BG.Object.Active = false;
        SystemUIHelper.UpdateSpriteAsync(Icon, icon);
    }

    void Show(string value, bool enough)
    {
        (Count.Value, Count.Color) = (value, Styles.Instance.Color(enough ? "brown" : "warning"));
        Chip.Color = Styles.Instance.Color(enough ? "cream" : "white");
    }
}
