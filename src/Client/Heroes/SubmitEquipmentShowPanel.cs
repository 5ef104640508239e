namespace Morvex;

/// <summary>Shows what a kind of equipment is worth. Cells all over the game open it.</summary>
public sealed class SubmitEquipmentShowPanel : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/PanelEquipInfo.prefab";

    public Text PowerValue,
        PriceValue,
        NameStr,
        LevelStr,
        Info;
    public Image PowerValueIcon,
        Icon,
        QImage;
    public ItemSetNotForSale ISNFS;

    public static void Open(int id, Quality quality, bool showNFS = false)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        UIManager.Instance?.OpenModalWindow<SubmitEquipmentShowPanel>(PrefabFile, root =>
            root.Get<SubmitEquipmentShowPanel>()!.ShowPanel(id, quality, showNFS)
        );
    }

    public static void Close() => UIManager.TryCloseWindow<SubmitEquipmentShowPanel>();

    public void ClosePanel() => Close();

    void ShowPanel(int id, Quality quality, bool showNFS)
    {
        if (ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id) is not { } row)
            return;
        ISNFS.Object.Active = showNFS;
        if (showNFS)
            ISNFS.InitItem(id);
        EquipmentLook.Power(id, quality, PowerValue, PowerValueIcon);
        PriceValue.Value = $"{GameFormula.getEquipmentBasePrice(row, quality):n0}";
        LevelStr.Value = MultiStringHelper.Format("XLevelX", row.Level + 1);
        NameStr.Value = MultiStringHelper.EquipName(id);
        Info.Value = MultiStringHelper.EquipDescInfo($"EquipmentInfo_{id}");
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.getEquipmentIconPath(id, true));
        SystemUIHelper.UpdateSpriteAsync(QImage, IconPath.getEquipmentQualityBG(quality, false));
    }
}
