namespace Morvex;

/// <summary>A piece of equipment on offer, with its base price and power.</summary>
public sealed class EquipSellItemInfo : Component
{
    public Text Equipname,
        DescInfo,
        BasePrice,
        BasePower;
    public Image BasePowerIcon,
        EquipIcon;
    public QualityImage EquipQualityImg;

    public void UpdateView(int equipment, Quality quality)
    {
        EquipQualityImg.SetQuality(quality);
        SystemUIHelper.UpdateSpriteAsync(EquipIcon, IconPath.getEquipmentIconPath(equipment, small: false));
        EquipmentLook.Power(equipment, quality, BasePower, BasePowerIcon);
        BasePrice.Value = $"{GameFormula.getEquipmentBasePrice(equipment, quality):n0}";
        (Equipname.Value, DescInfo.Value) = (
            MultiStringHelper.EquipName(equipment),
            MultiStringHelper.EquipDescInfo($"EquipmentInfo_{equipment}")
        );
    }
}

public sealed class EquipmentTypeIcon : Component
{
    public Image? _imgCraftIcon;

    public void UpdateShow(EquipmentType type)
    {
        if (_imgCraftIcon != null)
            SystemUIHelper.UpdateSpriteAsync(_imgCraftIcon, IconPath.GetEquipTypeIcon(type));
    }
}

/// <summary>The icon of an equipment type, on a colour that shows how much it is liked.</summary>
public sealed class EquipmentTypeHobbyImage : Component
{
    public Image _imgHobbyColor,
        _imgEquipmentType;

    public void UpdateShow(EquipmentHobbyType hobby, EquipmentType type)
    {
        SystemUIHelper.UpdateSpriteAsync(_imgHobbyColor, IconPath.GetLikeBG(hobby));
        SystemUIHelper.UpdateSpriteAsync(_imgEquipmentType, IconPath.GetEquipTypeIcon(type));
    }
}

/// <summary>Passes its type to `OnClick` when its button is pressed.</summary>
public sealed class script_EquipTypeButton : Component
{
    public EquipmentType _type;

    [NotCopied]
    public Action<EquipmentType>? OnClick { get; set; }

    protected override void OnCreate() => Object.GetBelow<Button>()?.Click.Set(() => OnClick?.Invoke(_type));
}
