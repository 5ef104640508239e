namespace Morvex;

static class CraftTour
{
    /// The first thing that the shop makes, from the choice to the storage.
    [Tour.Stop(60)]
    static void Workshop(Tour tour)
    {
        Slot();
        tour.See<NewWindowProductList>();
        tour.Picture("workshop");
        tour.Press("NewWindowProductList/Details");
        tour.Picture("workshop-details");
        tour.Press("NewWindowProductList/Details");
        tour.Press("NewWindowProductList/BuildBtn");
        tour.Until("the work", () => Gamer.Instance.GetProductSlot(0) is { EquipmentDataID: > 0 });
        tour.Picture("at-work");
        tour.Until("the end of the work", () => Gamer.Instance.GetProductSlot(0)!.EquipmentHasDone, seconds: 60);
        tour.Picture("ready");
        Slot();
        tour.See<Panel_EquipmentJudgeView>();
        tour.Picture("judgement");
        tour.Press("Panel_EquipmentJudgeView/Take");
        tour.Until("the free slot", () => Gamer.Instance.GetProductSlot(0) is { EquipmentDataID: 0 });
        tour.Picture("stored");
        SystemUIHelper.OpenInventoryList();
        tour.See<NewWindowStorageList>();
        tour.Picture("storage");
        NewWindowStorageList.Close();

        void Slot()
        {
            var button = WindowShopMain.GetInstance()!.ProductSlotMap[0].Object.Find("Press")!;
            tour.Until("the slot", () => tour.Hand.Reach(button) != null);
            tour.Hand.Click(button);
        }
    }
}
