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
        StartGuides(TeachOtherConditions.EquipmentProductStart);
    }

    static partial void StopAskingToBuild() => NewEquipmentViewCell.RequestingBuilding = false;

    static partial void CloseProduction()
    {
        NewWindowProductList.Close();
        NewLackBuildPanel.Close();
        NewEquipDetailPanel.Close();
    }

    static partial void RefreshProductSlots()
    {
        WindowShopMain.GetInstance()?.MatchProductSlots();
        PanelContinueProduct.GetInstance()?.InitWnd();
        PanelMachineContinueProduct.GetInstance()?.InitWnd();
        PanelMachine.GetInstance()?.CreateSlot();
        foreach (var slot in Me.GetAllProductSlots)
            Tell(GameLogType.SyncProducingEquipment, new(slot.SlotIndex, slot));
    }

    static partial void ShowBlueprint(BlueprintsInfo blueprint, bool improved) => GetNewBluePrint.Open(blueprint.EquipmentDataID, improved);
}
