namespace Morvex;

/// <summary>A choice of a quiz: a piece of equipment, a pile of them, or a craft.</summary>
public sealed class SecretCellEvent_EventEquipAnswerCell : Component
{
    public Image qualitybg,
        icon;
    public SceneObject selectflag;
    public Text itemname,
        itemcount;

    /// <summary>Price and power. Each has its own row, which is shown only after the answer.</summary>
    public Text pricegroup,
        powergroup;

    /// <summary>Shows the name of the item's kind, until `UpdateName` shows its own.</summary>
    public void UpdateView(int id, Quality eq) =>
        Show(IconPath.getEquipmentQualityBG(eq, false), IconPath.getEquipmentIconPath(id, small: true), Words(EquipTypeName(id)));

    static string EquipTypeName(int id) => $"{ConfigCache.EquipmentConfig.Equipments.First(row => row.SourceID == id).Type}";

    public void UpdateView_Craft(CraftType type) =>
        Show(IconPath.IconAlpha, IconPath.getCraftTypeImagePath(type), MultiStringHelper.GetCraftName(type));

    void Show(string frame, string picture, string name)
    {
        qualitybg.Load(frame);
        icon.Load(picture);
        (itemname.Value, itemcount.Value) = (name, "");
        selectflag.Active = pricegroup.Object.Parent!.Active = powergroup.Object.Parent!.Active = false;
    }

    public void UpdateName(int id) => itemname.Value = MultiStringHelper.EquipName(id);

    public void UpdateCount(int count) => itemcount.Value = $"×{count:N0}";

    public void UpdatePrice(int id) => pricegroup.Value = $"{GameFormula.getEquipmentSourceBasePrice(id):N0}";

    public void UpdateGroupPrice(int price) => pricegroup.Value = $"{price:N0}";

    public void UpdatePower(int id) => powergroup.Value = $"{GameCalculator.getSourceEquipBasePower(id):N0}";

    public void ShowPrice() => pricegroup.Object.Parent!.Active = true;

    public void ShowPower() => powergroup.Object.Parent!.Active = true;

    public void Selectit(bool select)
    {
        selectflag.Active = select;
        if (select)
            AudioManager.TryPlaySFX(AudioManager.sound_click);
    }
}
