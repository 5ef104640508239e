namespace Morvex;

/// <summary>One of a worker's crafts, with the buttons that give it points.</summary>
public sealed class NewCraftSkillCell : Component
{
    const float Pop = 0.25f,
        DescStays = 3.5f;

    /// <summary>`LargestIcon` limits each icon of what a craft makes, `DescWidth` all of them together, so that they don't reach the buttons.</summary>
    const float LargestIcon = 46,
        DescWidth = 272;

    public Text CraftName,
        Points,
        Added;
    public Image Icon,
        CraftIcon;
    public Button Ubtn,
        Dbtn;
    public SceneObject CraftDescItem;

    readonly List<Image> DescIcons = [];
    NewWindowWorkerList plist;
    GrowingSteps steps;
    CraftType _type;
    Routine? DescShowTick;

    protected override void OnCreate() => steps = new(this);

    protected override void OnDisable()
    {
        steps.Cancel();
        CraftDescItem.Transform.KillTweens();
        CraftDescItem.Transform.LocalScale = default;
    }

    /// <summary>Shows a craft with its points. `points` includes the unsaved ones in `added`.</summary>
    public void UpdateData(NewWindowWorkerList window, CraftType type, int points, int added)
    {
        if (type != _type)
            CloseDesc();
        (plist, _type) = (window, type);
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.getCraftTypeImagePath(type));
        (CraftName.Value, Points.Value, Added.Value) = (MultiStringHelper.GetCraftName(type), $"{points}", added > 0 ? $"+{added}" : "");
        (Ubtn.Interactable, Dbtn.Interactable) = (window.SkillPtsOverage > 0, added > 0);
    }

    public void UpPress() => steps.Press(count => plist.RaiseSkillPoint(_type, count));

    public void DownPress() => steps.Press(count => plist.ReduceSkillPoint(_type, count));

    public void Release() => steps.Release();

    // ---- the equipment that needs the craft

    public void ShowDesc()
    {
        if (DescShowTick is { Over: false })
        {
            CloseDesc();
            return;
        }
        var served = InitCrafticon(_type);
        for (int i = 0; i < served.Length; i++)
        {
            var icon = SystemUIHelper.GetObj(i, DescIcons, CraftIcon);
            icon.Rect.SizeDelta = new(Math.Min(LargestIcon, DescWidth / served.Length));
            SystemUIHelper.UpdateSpriteAsync(icon, IconPath.GetEquipTypeIcon(served[i]));
        }
        SystemUIHelper.HideOtherObj(served.Length, DescIcons);
        ScaleDesc(1);
        DescShowTick = Repeat(CloseDesc, DescStays, DescStays);
    }

    public void CloseDesc()
    {
        DescShowTick?.Stop();
        ScaleDesc(0);
    }

    void ScaleDesc(float to)
    {
        var popup = CraftDescItem.Transform;
        popup.KillTweens();
        popup.ScaleTo(to, Math.Abs(to - popup.LocalScale.X) * Pop);
    }

    /// <summary>Returns the kinds of equipment that need this craft.</summary>
    public static EquipmentType[] InitCrafticon(CraftType craft) =>
        [.. ConfigCache.EquipmentConfig.Equipments.Where(row => row.Blueprints.IsRequireCraft(craft)).Select(row => row.Type).Distinct()];
}
