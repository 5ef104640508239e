/*
 * Shows the result of a finished upgrade in a window that closes on a click. `Open` loads the
 * prefab and passes the piece to `Show`, which fills in name, quality and model and lets
 * `UIFurnitureUpgradeItem` compare the values of two neighbouring levels. The click counts only
 * after the model has been shown, which `canclick` keeps track of.
 */
namespace Morvex;

/// <summary>Shows a piece that has reached its next level, and what it gives now.</summary>
public sealed class UIFurnitureUpgradeDone : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/FurnitureUpgradeDone.prefab";

    public FurnitureShowNode _furnitureIcon;
    public UIFurnitureUpgradeItem _upgradeItem1,
        _upgradeItem2;
    public Text _Name;
    public QualityImage _qImage;

    bool canclick;

    public static void Open(ISceneFurniture piece) =>
        UIManager.Instance?.OpenWindow<UIFurnitureUpgradeDone>(PrefabFile, root => root.Get<UIFurnitureUpgradeDone>()!.Show(piece));

    public static void Close() => UIManager.TryCloseWindow<UIFurnitureUpgradeDone>();

    public void OnWindowOpen() => canclick = false;

    public void OnWindowClose() => _furnitureIcon.DoClean();

    void Show(ISceneFurniture piece)
    {
        if (piece.Source is not { } row)
        {
            Close();
            return;
        }
        _Name.Value = FurnitureShowPanel.NameOf(row, piece.Level);
        _qImage.SetQuality(row is DecorationSource decoration ? (Quality)decoration.DLevel : Quality.Common);
        // The piece must have its new level by now, so the level before is one less. A piece now
        // at level 2 shows the values at index 1 beside those at index 2.
        UIFurnitureUpgradeItem.Show(row, piece.Level - 1, _upgradeItem1, _upgradeItem2, sign: "+");
        // A storage's level changes how many items fit, so those who show the inventory are told
        // as well.
        if (row is StorageSource)
            ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate, new(false, false));
        // A desk is shown with the player's current reception desk prefab if there is one,
        // everything else with its own. The callback is what first allows a click.
        _furnitureIcon.ShowFurniture((Furniture.IsDesk(row) ? Me.CurrentReceptionDeskPrefab : null) ?? piece.Prefab, () => canclick = true);
    }

    public void OnClick()
    {
        if (!canclick)
            return;
        // Lowered before closing, so that a second click does nothing.
        canclick = false;
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        Close();
    }
}

/// <summary>One value of a piece, before and after an upgrade.</summary>
public sealed class UIFurnitureUpgradeItem : Component
{
    public Image _imgIcon;
    public Text _txtName,
        _txtOriginVal,
        _txtUpgradeToVal;

    /// <summary>Shows what the next level changes. Only bins use `second`; for the others, `sign` is put before the values.</summary>
    public static void Show(IFurnitureSource row, int level, UIFurnitureUpgradeItem first, UIFurnitureUpgradeItem second, string sign)
    {
        // Both rows start hidden, so a kind with one value leaves the second hidden, and a pair
        // that matches no case leaves both hidden.
        first.Hide();
        second.Hide();
        // The lower index is held at 0: for `level` -1 both lookups use index 0 and the two values
        // are equal. A case needs both entries present and of its type, since a type pattern
        // doesn't match null.
        switch (row.FurinitureLevelDatas.GetByIndex(Math.Max(0, level)), row.FurinitureLevelDatas.GetByIndex(level + 1))
        {
            case (ResourceBinLevelInfoSourceEntity a, ResourceBinLevelInfoSourceEntity b):
                first.Show("ForBinRefill", IconPath.Resource(((ResourceBinSource)row).ResourceType), a.RefillCapacity, b.RefillCapacity);
                second.Show("ForResourceStorage", IconPath.Inventory, a.StorageCapacity, b.StorageCapacity);
                break;
            case (StorageLevelSourceEntity a, StorageLevelSourceEntity b):
                first.Show("ForItemStorage", IconPath.Inventory, a.CapacityAdditional, b.CapacityAdditional, sign);
                break;
            case (RackLevelSourceEntity a, RackLevelSourceEntity b):
                first.Show("ForItemEnergyGet", IconPath.DecoratePointUP, a.EnergySalesValue, b.EnergySalesValue, sign);
                break;
            case (DecorationLevelSourceEntity a, DecorationLevelSourceEntity b):
                first.Show("ForEnergyLimitUp", IconPath.Thumb, a.SpiritAdditional, b.SpiritAdditional, sign);
                break;
        }
    }

    void Show(string key, string icon, int before, int after, string sign = "")
    {
        Object.Active = true;
        (_txtName.Value, _txtOriginVal.Value, _txtUpgradeToVal.Value) = (Words(key), $"{sign}{before}", $"{sign}{after}");
        SystemUIHelper.UpdateSpriteAsync(_imgIcon, icon);
    }

    public void Hide() => Object.Active = false;
}
