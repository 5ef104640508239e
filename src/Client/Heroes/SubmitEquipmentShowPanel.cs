namespace Morvex;

/// What a kind of equipment is worth: opened by cells all over the game.
public sealed class SubmitEquipmentShowPanel : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/PanelEquipInfo.prefab";

    public Text PowerValue, PriceValue, NameStr, LevelStr, Info;
    public Image PowerValueIcon, Icon, QImage;

    public static void Open(int id, Quality quality)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        UIManager.Instance?.OpenModalWindow<SubmitEquipmentShowPanel>(PrefabFile, root => root.Get<SubmitEquipmentShowPanel>()!.ShowPanel(id, quality));
    }

    public static void Close() => UIManager.TryCloseWindow<SubmitEquipmentShowPanel>();

    public void ClosePanel() => Close();

    void ShowPanel(int id, Quality quality)
    {
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id) is not { } row) return;
        EquipmentLook.Power(id, quality, PowerValue, PowerValueIcon);
        PriceValue.Value = $"{GameFormula.getEquipmentBasePrice(row, quality)}";
        LevelStr.Value = MultiStringHelper.Format("XLevelX", row.Level + 1);
        NameStr.Value = MultiStringHelper.EquipName(id);
        Info.Value = MultiStringHelper.EquipDescInfo($"EquipmentInfo_{id}");
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.getEquipmentIconPath(id, true));
        SystemUIHelper.UpdateSpriteAsync(QImage, IconPath.getEquipmentQualityBG(quality, false));
    }
}

static class EquipmentLook
{
    /// Attack, or life for pieces that only protect.
    public static void Power(int id, Quality quality, Text value, Image icon)
    {
        int power = GameCalculator.getEquipPower(id, quality);
        value.Value = $"{(power >= 1 ? power : GameCalculator.getEquipHP(id, quality))}";
        SystemUIHelper.UpdateSpriteAsync(icon, power >= 1 ? IconPath.ATKICON : IconPath.HPICON);
    }
}
