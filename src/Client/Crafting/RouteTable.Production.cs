namespace Morvex;

// What the windows show when a production starts or changes.
public static partial class RouteTable
{
    /// <summary>Applies a crafting job that the server has started. The window that requested it may already be closed.</summary>
    static void BeginProduction(bool senior, bool machine, ProductSlotInfo slot)
    {
        StopAskingToBuild();
        Me.ProduceEquipment(slot, machine);
        ProduceFavoriteAndHistory.AddHistory(slot.EquipmentDataID);
        Tell(
            GameLogType.ProduceEquipmentBegin,
            new(slot.SlotIndex, new EquipmentKey(slot.EquipmentDataID, slot.EquipmentQuality), machine)
        );
        string name = MultiStringHelper.EquipName(slot.EquipmentDataID);
        ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text("ProductingIsBegin"), name), about: name);
        Tell(GameLogType.RefreshUIResource);
        Tell(GameLogType.RefreshUISpecResource);
        Tell(GameLogType.ProduceEquipmentCanStart, new(slot, machine));
        Me.DoOtherGuideCheck(TeachOtherConditions.EquipmentProductStart);
    }

    /// <summary>Lets the equipment cells send requests again.</summary>
    static void StopAskingToBuild() => NewEquipmentViewCell.RequestingBuilding = false;

    static void CloseProduction()
    {
        NewWindowProductList.Close();
        NewLackBuildPanel.Close();
        NewEquipDetailPanel.Close();
    }

    /// <summary>Updates the slots in all windows, so that they can be pressed again.</summary>
    static void RefreshProductSlots()
    {
        WindowShopMain.GetInstance()?.MatchProductSlots();
        PanelContinueProduct.GetInstance()?.InitWnd();
        PanelMachineContinueProduct.GetInstance()?.InitWnd();
        PanelMachine.GetInstance()?.CreateSlot();
        foreach (var slot in Me.GetAllProductSlots)
            Tell(GameLogType.SyncProducingEquipment, new(slot.SlotIndex, slot));
    }
}
