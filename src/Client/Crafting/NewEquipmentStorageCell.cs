/*
 * Fills one reusable cell of the storage list with whatever row it is scrolled to.
 * `ScrollCellIndex` resets the cell, then passes the row to the method for its type: `InitCell`
 * for equipment, the others for special resources, tools and bags, which share `Show`. While the
 * cell is enabled it listens for changes of the inventory and of items, and corrects its count.
 * `equipment` and `itemsrc` tell the handlers what the cell holds now. When nothing is left of it,
 * the cell asks the storage window to refresh.
 */
namespace Morvex;

/// <summary>An entry of the storage: equipment of one kind, a special resource, a tool, or a bag to open.</summary>
public sealed class NewEquipmentStorageCell : Component, IListCell
{
    const float Room = 62;

    public SceneObject Filled,
        Vacant,
        LockFlag,
        UnLockFlag,
        LevelBG,
        EquipObj,
        DeleteBtn,
        detail_info_btn,
        UseItemBtn;
    public Image EIconBG,
        EIconImg,
        PowerIcon;
    public QualityImage QImage;
    public QualityChip Chip;
    public Text ECount,
        EName,
        ELevel,
        PowerValue,
        PriceValue,
        OtherObj;

    /// <summary>
    /// Set only while the cell shows a bag, and null for every other row. The use button and
    /// `OnItemChanged` rely on that.
    /// </summary>
    ItemSource? itemsrc;
    /// <summary>
    /// Tells whether `CurrentKey` and `EquipmentCount` apply. Both keep their old values when the
    /// cell moves on to a row of another type.
    /// </summary>
    bool equipment;

    [NotCopied]
    public EquipmentKey CurrentKey { get; private set; }

    [NotCopied]
    public int EquipmentCount { get; private set; }

    /// <summary>
    /// True both for kinds that can never be sold and for those that the player has locked.
    /// </summary>
    public bool isLockForSale => eSource is { CantSale: true } || Me.isLockedNotForSale(CurrentKey.DataID, CurrentKey.eQuality);

    EquipmentSource? eSource => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(CurrentKey.DataID);

    /// <summary>
    /// Each registration here needs its counterpart in `OnDisable`, otherwise a cell out of use
    /// would go on reacting.
    /// </summary>
    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnItemChanged.Add(OnItemChanged);
    }

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnItemChanged.Remove(OnItemChanged);
    }

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not NewWindowStorageList.ListData data)
            return;
        // An index past the end gives null, and the cell is then shown as vacant.
        var row = data.Rows.ElementAtOrDefault(index);
        // Cleared for each row, or a cell that showed a bag before would still open it and follow
        // its count.
        itemsrc = null;
        equipment = row is EquipmentKey;
        Filled.Active = row != null;
        Vacant.Active = row == null;
        foreach (var part in (SceneObject[])[detail_info_btn, LevelBG, EquipObj, EIconBG.Object, QImage.Object])
            part.Active = equipment;
        OtherObj.Object.Active = !equipment;
        // All four start switched off, and only the methods below turn on what their row needs. So
        // this has to come before the switch.
        foreach (var part in (SceneObject[])[DeleteBtn, LockFlag, UnLockFlag, UseItemBtn])
            part.Active = false;
        switch (row)
        {
            case EquipmentKey key:
                InitCell(key);
                break;
            case NewWindowStorageList.SpecialRow find:
                InitCell_SpecRes(find.ID, find.Count);
                break;
            case NewWindowStorageList.ToolRow tool:
                InitCell_SepcTool(tool.Type, tool.Count);
                break;
            case ItemInfo item:
                InitCell_Itemsrc(item);
                break;
        }
    }

    // ---- equipment

    void InitCell(EquipmentKey key)
    {
        // Comes first, because `eSource`, `CountOwned` and `updateLocker` all read the key.
        CurrentKey = key;
        var row = eSource!;
        QImage.SetQuality(key.eQuality);
        Chip.Show(key.eQuality);
        SystemUIHelper.UpdateSpriteAsync(EIconBG, IconPath.getEquipmentQualityBG(key.eQuality, row.CantSale));
        ShowIcon(IconPath.getEquipmentIconPath(key.DataID, true));
        (EName.Value, ELevel.Value) = (MultiStringHelper.EquipName(key.DataID), $"{row.Level + 1}");
        EquipmentLook.Power(key.DataID, key.eQuality, PowerValue, PowerIcon);
        PriceValue.Value =
            $"{GameFormula.getEquipmentPriceInDeatailShow(key.DataID, key.eQuality, Me.GetUnlockedBlueprintInfo(key.DataID)):n0}";
        CountOwned();
        updateLocker();
    }

    /// <summary>
    /// Stores the count while writing it, so that `InventoryUpdateOutSide` can test it afterwards.
    /// Only this exact quality counts, with locked and unsaleable pieces but without worn ones.
    /// </summary>
    void CountOwned() =>
        ECount.Value =
            $"×{EquipmentCount = Me.GetEquipmentsCount(CurrentKey.DataID, CurrentKey.eQuality, includeBetterQuality: false, includeEquiping: false, includeCanntSale: true, includeLocked: true)}";

    /// <summary>
    /// Also decides on the delete button, so it must run again after a change of the count and not
    /// just of the lock.
    /// </summary>
    public void updateLocker() =>
        (LockFlag.Active, UnLockFlag.Active, DeleteBtn.Active) = (
            isLockForSale,
            !isLockForSale,
            DeleteEquipmentPanel.CanDelete(CurrentKey)
        );

    void ShowIcon(string path) => SystemUIHelper.UpdateSpriteAsyncWithSetSize(EIconImg, path, new(Room), 1);

    // ---- everything else

    void Show(string icon, string? name, int count, string about)
    {
        ShowIcon(icon);
        (EName.Value, ECount.Value, OtherObj.Value) = (name ?? "", $"×{count:N0}", about);
    }

    void InitCell_SpecRes(int id, int count)
    {
        bool material = ConfigCache.SpecialResourceSourceArray.GetBySourceID(id)?.Type == SpecialResourceType.ProductionMaterial;
        // Takes the first quest that gives the resource. If a production material has none, the
        // text names the dungeon instead.
        var quest = Array.Find(ConfigCache.QuestConfig.Quests, quest => quest.SpecialResourceID == id);
        Show(
            IconPath.SpecResource(id),
            MultiStringHelper.GetSpecResourceName(id),
            count,
            material
                ? MultiStringHelper.Format(
                    "SpecResIntro",
                    quest != null ? MultiStringHelper.QuestMapName(quest.SourceID) : Words("QuestSelect_Tab_Dungeon")
                )
                : Words("SkinResIntro")
        );
    }

    void InitCell_SepcTool(UpgradeToolType type, int count) =>
        Show(
            IconPath.UpgradeToolIcon(type),
            MultiStringHelper.SpecUpGradeItemName((int)type),
            count,
            Words(
                type switch
                {
                    UpgradeToolType.Type_Furniture => "SpecUItem_1",
                    UpgradeToolType.Type_Workbench => "SpecUItem_2",
                    _ => "SpecUItem_3",
                }
            )
        );

    void InitCell_Itemsrc(ItemInfo item)
    {
        itemsrc = ConfigCache.ItemSourceArray.GetBySourceID(item.SourceID)!;
        UseItemBtn.Active = true;
        var command = itemsrc.Command;
        // What the command's target means depends on its type: a normal resource, a special one,
        // or else an upgrade item. A bag with a value of 3 then reads as the name followed by
        // `×3`.
        string? inside = command.Type switch
        {
            GamerCommandType.Add_Resource_Count => MultiStringHelper.ResourceName((ResourceType)command.Target),
            GamerCommandType.Add_SpecResource_Count => MultiStringHelper.GetSpecResourceName(command.Target),
            _ => MultiStringHelper.SpecUpGradeItemName(command.Target),
        };
        Show(itemsrc.Icon, MultiStringHelper.ItemShowName(itemsrc, false), item.Count, $"{inside}×{command.Value:N0}");
    }

    // ---- buttons

    public void ClickUseItem()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (itemsrc != null)
            UseResBagItemConfirm.Open(itemsrc, itemsrc.Command.Target);
    }

    public void Btn_LockIt()
    {
        Me.KeepFromSale(CurrentKey, true);
        updateLocker();
    }

    public void Btn_UnLockIt()
    {
        Me.KeepFromSale(CurrentKey, false);
        updateLocker();
    }

    public void Btn_ToDetail()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        NewWindowStorageList.GetInstance()?.Opendetail(this);
    }

    public void Btn_OpenDeleteME()
    {
        // Locked or unsaleable equipment never gets as far as the delete window from here.
        if (!isLockForSale)
            NewWindowStorageList.GetInstance()?.OpenDeletePanel(CurrentKey);
    }

    // ---- events

    [Observer(GameLogType.InventoryUpdate)]
    public void InventoryUpdateOutSide(GameEvent e)
    {
        // For other rows the key may be left over from equipment shown earlier, and counting it
        // would overwrite their amount.
        if (!equipment)
            return;
        CountOwned();
        updateLocker();
        // The list still has a row for equipment that is gone, so the window has to refresh it.
        if (EquipmentCount == 0)
            NewWindowStorageList.GetInstance()?.DeletedRefresh();
    }

    void OnItemChanged(ItemInfo item)
    {
        // Every cell hears of every changed item. If this one shows no bag, the left side is null
        // and never equals an ID, so the cell ignores the event.
        if (itemsrc?.SourceID != item.SourceID)
            return;
        ECount.Value = $"×{item.Count:N0}";
        if (item.Count == 0)
            NewWindowStorageList.GetInstance()?.DeletedRefresh();
    }
}
