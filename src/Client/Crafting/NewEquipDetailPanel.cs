/*
 * Adds to the common equipment details the buttons for one of two uses, told apart by
 * `forProduct`: the recipe list or the storage. `Open` sets that flag and then calls `Show`.
 * `InitDetail` decides on the favourite, lock and delete controls, and `CheckBuild` on the two
 * build buttons. A click changes the player's data first, then updates the cell in the list
 * behind, if there is one, and last runs `InitDetail` again.
 */
namespace Morvex;

/// <summary>Details of one kind of equipment. From the recipe list it can be made or marked as favourite, from the storage locked or thrown away.</summary>
public sealed class NewEquipDetailPanel : EquipmentDetail
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_EquipDetail.prefab";

    public Button CanBuild,
        CannotBuild,
        theDeleteBtn;
    public SceneObject LikeFlag,
        DislikeFlag,
        LockFlag,
        DislockFlag;

    bool forProduct;

    protected override bool AsRecipe => forProduct;

    /// <summary>
    /// As a recipe, the panel counts the pieces of every quality from common upwards, locked and
    /// unsaleable ones included, but not those being worn.
    /// </summary>
    protected override int Count =>
        forProduct
            ? Me.GetEquipmentsCount(
                Key.DataID,
                Quality.Common,
                includeBetterQuality: true,
                includeEquiping: false,
                includeCanntSale: true,
                includeLocked: true
            )
            : base.Count;

    bool HasSlot => BuildOrder.IdleSlot(ForMachineWorker) >= 0;

    /// <summary>
    /// Null if the list window isn't there or has no cell for this equipment, so callers use `?.`.
    /// </summary>
    NewEquipmentViewCell? CurrentCell => NewWindowProductList.GetInstance()?.CellOf(Key.DataID);
    NewEquipmentStorageCell? CurrentStorageCell => NewWindowStorageList.GetInstance()?.CellOf(Key);

    public static void OpenForProductWindow(NewEquipmentViewCell cell) => Open(cell.CurrentKey, forProduct: true, cell.ForMachineWorker);

    public static void OpenForStorageWindow(NewEquipmentStorageCell cell) => Open(cell.CurrentKey, forProduct: false, machine: false);

    public static void Open(EquipmentKey key, bool forProduct, bool machine) =>
        UIManager.Instance?.OpenWindow<NewEquipDetailPanel>(PrefabFile, root =>
        {
            var panel = root.Get<NewEquipDetailPanel>()!;
            // Must be set before `Show`, because `AsRecipe` and `Count` depend on it.
            panel.forProduct = forProduct;
            panel.Show(key, machine);
        });

    public static void Close() => UIManager.TryCloseWindow<NewEquipDetailPanel>();

    /// <summary>
    /// Reports the guide step as well, which the plain `Close` leaves out. So the step isn't
    /// counted when the panel closes by itself.
    /// </summary>
    public override void CloseMe()
    {
        Me.DoGuideClick("DoneDeatailView");
        Close();
    }

    protected override void InitDetail()
    {
        base.InitDetail();
        // Equipment that can't be sold at all shows the closed lock too, even if the player never
        // locked it.
        bool kept = Row.CantSale || Me.DetailData.LockedNotForSale.Contains(Key);
        (LikeFlag.Active, DislikeFlag.Active) = (forProduct && bpInfo is { IsFavor: true }, forProduct && bpInfo is { IsFavor: false });
        (LockFlag.Active, DislockFlag.Active) = (!forProduct && kept, !forProduct && !kept);
        (theDeleteBtn.Object.Active, theDeleteBtn.Interactable) = (!forProduct && !Row.CantSale, DeleteEquipmentPanel.CanDelete(Key));
        // In the storage there is nothing left to show once the last piece is gone. A recipe stays
        // open even with a count of 0.
        if (!forProduct && Count == 0)
            Close();
    }

    protected override void CheckBuild()
    {
        base.CheckBuild();
        // At most one of the two build buttons is shown, and neither for the machine worker or
        // without a known recipe. `ready` takes both a passed check and enough material.
        bool offered = forProduct && !ForMachineWorker && bpInfo != null,
            ready = pchecker is { CanProduct: true, LackStuff: false };
        (CanBuild.Object.Active, CannotBuild.Object.Active) = (offered && ready, offered && !ready);
        // The button only looks disabled if a normal slot couldn't make the item, whatever a senior one would lack.
        EquipmentLook.Offer(CannotBuild, pchecker.NormalChecker);
    }

    public void BtnClick_CanBuild()
    {
        Me.DoGuideClick("DoneDeatailView");
        // `BuildIt` runs as the callback of this step, which is told whether high-level equipment
        // would be used up.
        BuildOrder.Confirm(pchecker.NeedHighLevelEquip, BuildIt);
    }

    void BuildIt()
    {
        // Asked before the order is placed, since the order itself may take the last idle slot.
        if (HasSlot)
            Me.DoGuideClick("CraftItem");
        BuildOrder.BuildIt(Key.DataID, machine: false);
    }

    public void BtnClick_CannotBuild()
    {
        Me.DoGuideClick("DoneDeatailView");
        // The recipe can't be null in the callback, as the button is only shown when there is one.
        SystemUIHelper.ProductClick(pchecker, Key.DataID, HasSlot, ForMachineWorker, () =>
            NewLackBuildPanel.OpenLackBuildPanel(bpInfo!, ForMachineWorker)
        );
    }

    public void Btn_LikeIt()
    {
        Me.AddFavorite(Key.DataID);
        CurrentCell?.updateFavor();
        InitDetail();
    }

    public void Btn_DislikeIt()
    {
        Me.RemoveFavorite(Key.DataID);
        CurrentCell?.updateFavor();
        InitDetail();
    }

    public void Btn_LockIt() => Lock(true);

    public void Btn_DislockIt() => Lock(false);

    /// <summary>Excludes this kind from sale, or allows its sale again. Its cell in the list may be scrolled out of view.</summary>
    void Lock(bool locked)
    {
        Me.KeepFromSale(Key, locked);
        CurrentStorageCell?.updateLocker();
        InitDetail();
    }

    /// <summary>Closes the panel, because the storage window asks how many to delete.</summary>
    public void Btn_Delete()
    {
        Close();
        NewWindowStorageList.GetInstance()?.OpenDeletePanel(Key);
    }

    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProduceEquipmentCanStart(GameEvent e)
    {
        // Once production can start, the recipe's details have done their work, but details opened
        // from the storage stay.
        if (forProduct)
            Close();
    }
}
