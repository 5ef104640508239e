namespace Morvex;

/// A kind of equipment as the lists show it: from the recipes it can be made and liked, from the storage kept and thrown away.
public sealed class NewEquipDetailPanel : EquipmentDetail
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Panel_EquipDetail.prefab";

    public Button BuildBtn;
    public SceneObject LikeFlag,
        DislikeFlag,
        LockFlag,
        DislockFlag,
        theDeleteBtn;

    bool forProduct;

    protected override bool AsRecipe => forProduct && bpInfo == null;

    protected override int Count => forProduct ? Me.GetEquipmentsCount(Key.DataID, Quality.Common, true, false, true, true) : base.Count;

    NewEquipmentViewCell? CurrentCell => NewWindowProductList.GetInstance()?.CellOf(Key.DataID);
    NewEquipmentStorageCell? CurrentStorageCell => NewWindowStorageList.GetInstance()?.CellOf(Key);

    public static void OpenForProductWindow(NewEquipmentViewCell cell) => Open(cell.CurrentKey, forProduct: true, cell.ForMachineWorker);

    public static void OpenForStorageWindow(NewEquipmentStorageCell cell) => Open(cell.CurrentKey, forProduct: false, machine: false);

    public static void Open(EquipmentKey key, bool forProduct, bool machine) =>
        UIManager.Instance?.OpenWindow<NewEquipDetailPanel>(PrefabFile, root =>
        {
            var panel = root.Get<NewEquipDetailPanel>()!;
            panel.forProduct = forProduct;
            panel.Show(key, machine);
        });

    public static void Close() => UIManager.TryCloseWindow<NewEquipDetailPanel>();

    public override void CloseMe()
    {
        Me.DoGuideClick("DoneDeatailView");
        Close();
    }

    protected override void InitDetail()
    {
        base.InitDetail();
        bool kept = Row.CantSale || Me.DetailData.LockedNotForSale.Contains(Key);
        (LikeFlag.Active, DislikeFlag.Active) = (forProduct && bpInfo is { IsFavor: true }, forProduct && bpInfo is { IsFavor: false });
        (LockFlag.Active, DislockFlag.Active, theDeleteBtn.Active) = (!forProduct && kept, !forProduct && !kept, !forProduct && !kept);
        if (!forProduct && Count == 0)
            Close();
    }

    protected override void CheckBuild(ProductChecker check)
    {
        base.CheckBuild(check);
        BuildBtn.Object.Active = forProduct && !ForMachineWorker && bpInfo != null;
        EquipmentLook.Offer(BuildBtn, check);
    }

    public void BtnClick_Build()
    {
        Me.DoGuideClick("DoneDeatailView");
        BuildOrder.Place(Key.DataID, ForMachineWorker);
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

    public void Btn_LockIt()
    {
        CurrentStorageCell?.Btn_LockIt();
        InitDetail();
    }

    public void Btn_DislockIt()
    {
        CurrentStorageCell?.Btn_UnLockIt();
        InitDetail();
    }

    /// The question belongs to the storage's window.
    public void Btn_Delete()
    {
        Close();
        CurrentStorageCell?.Btn_OpenDeleteME();
    }

    [Observer(GameLogType.ProduceEquipmentCanStart)]
    public void ProduceEquipmentCanStart(GameEvent e) => Close();
}
