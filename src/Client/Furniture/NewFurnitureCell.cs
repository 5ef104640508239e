namespace Morvex;

/// <summary>An entry of the furniture catalogue: what it is and does. Its lower part depends on whether it is for sale or owned.</summary>
public sealed partial class NewFurnitureCell : Component, IListCell
{
    public Text SingleName,
        FuncDesc,
        Funcvalue,
        HaveCount,
        SizeValue,
        UnlockText;
    public Image FurnitureIcon,
        SuiteIcon,
        FuncIcon,
        SizeIcon;
    public Image[] Unlock_EquipType_Icons = [];
    public SceneObject SizeGroup,
        DescBtn,
        Locked,
        NewFlag,
        NewSale;
    public FurnitureOffer BuyStyleGroup;
    public OwnedFurniture OwnGroup;

    FurnitureEntry entry;
    int suite;
    PanelFurniture? RootPanel;

    public FurnitureListKey MyKey => entry.Key;
    public PanelFurniture.Type MyType => entry.List;
    public bool MyBuy => !entry.Owned;
    public Button BuyBtn => BuyStyleGroup.BuyBtn;

    /// <summary>True if the shop has room for `newsize` more cells of this kind. `cap` is its limit, and `have` is what is taken.</summary>
    public static bool CanDo(FurnitureType type, int newsize, out int cap, out int have) => Me.HasRoom(type, newsize, out cap, out have);

    public static bool CanDo(PanelFurniture.Category category, int newsize, out int cap, out int have)
    {
        if (category < PanelFurniture.Category.Floor)
            return CanDo(PanelFurniture.IsDecoration(category) ? FurnitureType.Decoration : FurnitureType.Rack, newsize, out cap, out have);
        (cap, have) = (0, 0);
        return newsize <= 0;
    }

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not PanelFurniture.ListData data || data.Keys.Count <= index)
            return;
        RootPanel = data.Panel;
        UpdateCellData(data.Type, data.Keys[index]);
    }

    public void UpdateCellData(PanelFurniture.Type type, FurnitureListKey key)
    {
        entry = new(type, key);
        MarkForGuides();
        UpdateMainInfo();
        ShowEffect();
        UpdateSizeM();
        ShowNewMarks();
        Locked.Active = entry.blocked;
        UnlockText.Value = entry.blocked ? FurnitureLock.Of(entry.Design).Caption : "";
        BuyStyleGroup.Show(entry);
        OwnGroup.Show(entry);
    }

    /// <summary>Shows a decoration that isn't part of a list, without the number that the player owns.</summary>
    public void UpdateCellData(int sourceid)
    {
        UpdateCellData(PanelFurniture.Type.Inventory, new(sourceid, 0, PanelFurniture.Category.Decoration));
        HaveCount.Object.Active = false;
    }

    public void CloneUpdateCellData(NewFurnitureCell cell) => UpdateCellData(cell.MyType, cell.MyKey);

    void MarkForGuides()
    {
        string kind = MyKey.category switch
        {
            PanelFurniture.Category.ResourceBin => "Resbin",
            PanelFurniture.Category.Storage or PanelFurniture.Category.Rack => $"{MyKey.category}",
            _ => MyKey.isDecoration ? "Decoration" : "ShopAvatar",
        };
        if (Object.Get<TeachGuideUnit>() is not { } cell)
            return;
        cell.MyUnitName = $"FurnitureList_{(MyBuy ? "Buy" : "Own")}_{kind}";
        cell.MySubID = MyKey.id;
    }

    void UpdateMainInfo()
    {
        (string name, string icon, suite) = entry.Design switch
        {
            ShopAvatarSource skin => (
                MultiStringHelper.FurnitureNameFinder(skin.IconName + "_name"),
                IconPath.WallFloorIconImagePath(skin, true),
                skin.DecorationGroup
            ),
            IFurnitureSource design => (
                NameOf(design),
                IconPath.FurnitureIconImagePath(design, entry.Level, true),
                (design as DecorationSource)?.SuiteID ?? 0
            ),
            _ => ("", "", 0),
        };
        SingleName.Value = name;
        SystemUIHelper.UpdateSpriteAsync(FurnitureIcon, icon);
        SuiteIcon.Object.Active = suite >= 1;
        if (suite >= 1)
            SystemUIHelper.UpdateSpriteAsync(SuiteIcon, IconPath.FurnitureSuit(suite));
        DescBtn.Active = entry is { Design: IFurnitureSource, blocked: false };
        HaveCount.Object.Active = entry.Owned;
        HaveCount.Value = entry.Design is ShopAvatarSource ? "" : $"×{entry.UnplacedCount}";
    }

    string NameOf(IFurnitureSource design)
    {
        string name = MultiStringHelper.FurnitureName(design.SourceID, design.Type);
        return entry.Owned && design is not DecorationSource ? MultiStringHelper.Format("LevelFurnitureName", entry.Level + 1, name) : name;
    }

    /// <summary>
    /// Shows what the piece does for the shop. A rack also has icons for the types of equipment that it shows; a recipe for any of them unlocks it.
    /// </summary>
    void ShowEffect()
    {
        if (FurnitureEffect.Of(entry.Design, entry.Level) is { } effect)
        {
            FuncDesc.Value = effect.Caption;
            Funcvalue.Value = $"+{effect.Value}";
            SystemUIHelper.UpdateSpriteAsync(FuncIcon, effect.Icon);
        }
        var shown = (entry.Design as RackSource)?.EquipmentType ?? [];
        for (int i = 0; i < Unlock_EquipType_Icons.Length; i++)
        {
            Unlock_EquipType_Icons[i].Object.Active = i < shown.Length;
            if (i < shown.Length)
                SystemUIHelper.UpdateSpriteAsync(Unlock_EquipType_Icons[i], IconPath.GetEquipTypeIcon(shown[i]));
        }
    }

    void UpdateSizeM()
    {
        SizeGroup.Active = !entry.blocked && entry.mSizeValue > 0;
        SizeIcon.Sprite = Styles.Instance.Sprite(MyKey.isDecoration ? "icon.potted-plant" : "icon.furniture");
        SizeValue.Value = $"{entry.mSizeValue}";
    }

    /// <summary>Shows the mark for a new design, or the one for a design that the player has bought before and may now buy more of.</summary>
    void ShowNewMarks()
    {
        bool known = MyBuy && entry.Design is not ShopAvatarSource && entry.Bought > 0;
        NewFlag.Active = entry.IsNew && !known;
        NewSale.Active = entry.IsNew && known;
    }

    public void NoFlagShow() => NewFlag.Active = NewSale.Active = false;
}
