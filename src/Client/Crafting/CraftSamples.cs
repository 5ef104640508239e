namespace Morvex;

/// Production slots in each of their states.
public sealed class CraftBoard : Component, IWindow
{
    public script_Template_CraftSlot Slot;

    readonly List<script_Template_CraftSlot> slots = [];

    public void OnWindowOpen()
    {
        Slot.Object.Active = false;
        foreach (var info in Gamer.Instance.GetAllProductSlots)
        {
            var slot = SystemUIHelper.GetObj(slots.Count, slots, Slot);
            slot.SlotIndex = info.SlotIndex;
            slot.InitSlot(info, false);
        }
    }

    public void OnWindowClose()
    {
        foreach (var slot in slots) slot.Object.Destroy();
        slots.Clear();
    }
}

static class CraftSamples
{
    static Gamer Me => Gamer.Instance;

    static ProductSlotInfo Slot(int index, int equipment, Quality quality, double begun, double left, int level = 0) => new()
    {
        SlotIndex = index, EquipmentDataID = equipment, EquipmentQuality = quality, JudgeQuality = quality, CostCurrencyQuality = quality + 1, SlotLevel = level,
        BeginTime = SystemClock.UtcNow.AddSeconds(-begun), CompletionTime = SystemClock.UtcNow.AddSeconds(left),
    };

    [Sample]
    static void CraftSlots()
    {
        Me.InitProductSlots([Slot(0, 11, Quality.Great, 300, 760), Slot(1, 191, Quality.Good, 600, 8000), Slot(2, 51, Quality.Epic, 60, -1), Slot(3, 0, 0, 0, 0), Slot(4, 0, 0, 0, 0, 1), Slot(5, 21, 0, 20, 30, 1)]);
        UIManager.Instance!.OpenWindow<CraftBoard>("Assets/Prefabs/UI/Samples/CraftSlots.prefab");
    }

    [Sample]
    static void ProductList()
    {
        foreach (var blueprint in Me.OwnBlueprints) blueprint.ProduceCount = blueprint.EquipmentDataID % 7 * 12;
        foreach (int fresh in LocalPlayer.UnlockedNewBluePrint = [13, 81]) Me.GetBlueprint(fresh)!.ProduceCount = 0;
        foreach (var bench in Me.DetailData.WorkBenchInfos) bench.Level = bench.Source!.LevelDatas.Length / 2;
        foreach (var worker in Me.DetailData.WorkerInfos) worker.CraftPointsAssign = [.. Enumerable.Repeat(9, GlobalVar.CraftTypeCount)];
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
    }

    [Sample]
    static void ProductListDetails()
    {
        ProductList();
        SampleWorld.Settle(World.Instance);
        if (!NewWindowProductList.ShowOtherInfo) NewWindowProductList.GetInstance()!.ShowCellDetail();
    }

    [Sample]
    static void ProductListEmpty()
    {
        Me.InitBlueprints([new() { EquipmentDataID = 11, UnlockTime = SystemClock.UtcNow }]);
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Daggers, true);
    }

    [Sample] static void Judgement() => Panel_EquipmentJudgeView.Open(Slot(0, 51, Quality.Epic, 60, -1), closeonly: false, null, machineworker: false);

    [Sample] static void SeniorSlot() => ProductSlotUpgradeWarning.Open(0);

    [Sample] static void EquipmentInfo() => SubmitEquipmentShowPanel.Open(14, Quality.Legendary);

    [Sample] static void GainedEquipment() => GainRewardEquip.Open(14, Quality.Legendary);

    [Sample] static void Storage() => NewWindowStorageList.OpenStorage(false);

    [Sample] static void StorageGoods() => NewWindowStorageList.OpenStorage(true);
}
