namespace Morvex;

/// A choice of a quiz: a piece of equipment, a pile of them, or a craft.
public sealed class SecretCellEvent_EventEquipAnswerCell : Component
{
    public Image qualitybg,
        icon;
    public SceneObject selectflag;
    public Text itemname,
        itemcount;

    /// Each stands in a row of its own.
    public Text pricegroup,
        powergroup;

    public void UpdateView(EquipmentKey piece, string name, int? count = null, int worth = 0)
    {
        var (id, quality) = piece;
        Show(IconPath.getEquipmentQualityBG(quality, false), IconPath.getEquipmentIconPath(id, small: true), name);
        itemcount.Value = count == null ? "" : $"x{count}";
        pricegroup.Value = powergroup.Value = $"{worth}";
    }

    public void UpdateView_Craft(CraftType type) =>
        Show(IconPath.IconAlpha, IconPath.getCraftTypeImagePath(type), MultiStringHelper.GetCraftName(type));

    void Show(string frame, string picture, string name)
    {
        qualitybg.Load(frame);
        icon.Load(picture);
        (itemname.Value, itemcount.Value) = (name, "");
        selectflag.Active = pricegroup.Object.Parent!.Active = powergroup.Object.Parent!.Active = false;
    }

    public void ShowWorth(bool power) => (power ? powergroup : pricegroup).Object.Parent!.Active = true;

    public void Selectit(bool select)
    {
        selectflag.Active = select;
        if (select)
            AudioManager.TryPlaySFX(AudioManager.sound_click);
    }
}
