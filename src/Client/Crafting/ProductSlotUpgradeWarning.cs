namespace Morvex;

/// <summary>Sells a senior slot, which also makes the parts of an item, or the machine's advanced mode.</summary>
public sealed class ProductSlotUpgradeWarning : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowWaiting/Panel_PSlotUpgrade.prefab";

    public SceneObject Unlocked;
    public Text Price,
        Desc,
        Locked;

    int currentslot,
        currentcost;
    bool ForMachineWorker;

    /// <summary>Offers to make this slot a senior one. Does nothing if there are no more senior slots to buy.</summary>
    public static void Open(int SlotIndex)
    {
        int senior = Me.GetAllProductSlots.Count(slot => slot.SlotLevel > 0);
        if (ConfigCache.ProductQueueUnlockSourceArray.GetBySourceID(senior + 1) is { } row)
            Show(SlotIndex, row.UpgradeCostGem, machine: false);
    }

    public static void OpenForMachine() => Show(-1, ConfigCache.src_MachineWorker.AdvmodeUnlockCostCurrency, machine: true);

    static void Show(int slot, int cost, bool machine) => UIManager.Instance?.OpenWindow<ProductSlotUpgradeWarning>(PrefabFile, root =>
        {
            var window = root.Get<ProductSlotUpgradeWarning>()!;
            (window.currentslot, window.currentcost, window.ForMachineWorker) = (slot, cost, machine);
            window.Desc.Value = Words("UpgradeProductSlotDesc");
            window.Price.Value = cost == 0 ? Words("isFree") : $"{cost:N0}";
            bool open = Me.BriefData.HasUnlockFeature(Feature.UnlockSeniorProduct);
            (window.Locked.Object.Active, window.Unlocked.Active) = (!open, open);
            window.Locked.Value = MultiStringHelper.Format(
                "Product_SeniorLocked",
                ShopKeeperSource.LevelThatOpens(Feature.UnlockSeniorProduct)
            );
        });

    public void CloseMe() => UIManager.TryCloseWindow<ProductSlotUpgradeWarning>();

    public void DoUpgrade()
    {
        if (ForMachineWorker)
        {
            SystemUIHelper.CreateCostGemConfirm(currentcost, Words("keeper_lvup_UnlockSeniorProduct"), null, UnlockMachineMode);
            return;
        }
        CloseMe();
        if (Me.PayGems(currentcost, GainSource.UpgradeProductSlot))
            Netware.Instance.RequestUpgradeProductSlot(currentslot);
    }

    /// <summary>Buys the machine's advanced mode. The server deducts the gems.</summary>
    void UnlockMachineMode()
    {
        if (!Me.MoneyEnough(0, currentcost))
        {
            SystemUIHelper.CreateWarning_NoCurrency();
            return;
        }
        CloseMe();
        Netware.Instance.RequestSwitchMachineAdvMode();
    }
}
