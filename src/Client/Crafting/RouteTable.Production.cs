namespace Morvex;

// What productions show beyond the player's records.
public static partial class RouteTable
{
    /// Whoever asked only closes: the production is the player's also when that window is gone by now.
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
        Front.Instance.Toast(MultiStringHelper.Fill(Front.Text("ProductingIsBegin"), name), about: name);
        Tell(GameLogType.RefreshUIResource);
        Tell(GameLogType.RefreshUISpecResource);
        Tell(GameLogType.ProduceEquipmentCanStart, new(slot, machine));
        Me.DoOtherGuideCheck(TeachOtherConditions.EquipmentProductStart);
    }

    /// The views of equipment may ask for a production again.
    static void StopAskingToBuild() => NewEquipmentViewCell.RequestingBuilding = false;

    static void CloseProduction()
    {
        NewWindowProductList.Close();
        NewLackBuildPanel.Close();
        NewEquipDetailPanel.Close();
    }

    /// The slots on the main screen show the present state and can be pressed again.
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
