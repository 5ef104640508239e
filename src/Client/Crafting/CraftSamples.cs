namespace Morvex;

static class CraftSamples
{
    static ProductSlotInfo Slot(int index, int equipment, Quality quality, double begun, double left, int level = 0) =>
        new()
        {
            SlotIndex = index,
            EquipmentDataID = equipment,
            EquipmentQuality = quality,
            JudgeQuality = quality,
            CostCurrencyQuality = quality + 1,
            SlotLevel = level,
            BeginTime = SystemClock.UtcNow.AddSeconds(-begun),
            CompletionTime = SystemClock.UtcNow.AddSeconds(left),
        };

    [Sample]
    static void CraftSlots()
    {
        FillSlots();
        PanelContinueProduct.Open(nameof(CraftSlots), forceopen: true);
        PullStrip();
    }

    static void PullStrip()
    {
        SampleWorld.Settle(World.Instance, 0);
        PanelContinueProduct.GetInstance()!.OpenList();
    }

    [Sample]
    static void MaterialForGems() => ExchangeProduceItem.Open(12, IconPath.Resource(ResourceType.Tie, big: true), 24, null, null);

    static void FillSlots() =>
        Me.InitProductSlots([
            Slot(0, 11, Quality.Great, 300, 760),
            Slot(1, 191, Quality.Good, 600, 8000),
            Slot(2, 51, Quality.Epic, 60, -1),
            Slot(3, 0, 0, 0, 0),
            Slot(4, 0, 0, 0, 0, 1),
            Slot(5, 21, 0, 20, 30, 1),
        ]);

    /// <summary>Loads a player who is a few minutes into the game.</summary>
    static void Beginner()
    {
        SampleWorld.Play(PlayerRecords.New());
        (Me.GetBlueprint(11)!.ProduceCount, Me.GetBlueprint(21)!.ProduceCount) = (3, 1);
    }

    [Sample]
    static void ProductListBeginner()
    {
        Beginner();
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        SampleWorld.Settle(World.Instance, 0);
        NewWindowProductList.GetInstance()!.SubTabGroup[0].DoSelect(0);
    }

    [Sample]
    static void ProductListKeptOpen()
    {
        Skilled();
        FillSlots();
        LocalPlayer.ContinueProductON = true;
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Helmets, true);
        SampleWorld.Settle(World.Instance, 0);
        PullStrip();
        LocalPlayer.ContinueProductON = false; // restored, because the setting is saved on this device
    }

    [Sample]
    static void EquipmentDetail()
    {
        Beginner();
        Me.GetBlueprint(11)!.ProduceCount = 6;
        NewEquipDetailPanel.Open(new(11, Quality.Common), forProduct: true, machine: false);
    }

    [Sample]
    static void QualityExplained()
    {
        EquipmentDetail();
        SampleWorld.Settle(World.Instance, 0);
        var panel = UIManager.TryGetWindow<NewEquipDetailPanel>()!;
        panel.DetailTab.DoSelect(1);
        panel.OpenQualityDescPanel((int)Quality.Epic);
    }

    [Sample]
    static void MaterialMissing()
    {
        Skilled();
        var recipe = Me.OwnBlueprints.First(blueprint => blueprint.RequireEquipments.Count > 0 && blueprint.RequireResources.Count > 1);
        Me.SyncEquipments([]);
        Me.DetailData.ResourcesInfo[recipe.RequireResources[0].Type].CurrentCount = 2;
        NewLackBuildPanel.OpenLackBuildPanel(recipe, false);
    }

    [Sample]
    static void MaterialRunOut()
    {
        Beginner();
        Me.DetailData.ResourcesInfo[ResourceType.MuLiao].CurrentCount = 0;
        foreach (var bin in Me.DetailData.ResourceBinInfos)
            bin.CurrentResource = 1;
        NewLackBuildPanel.OpenLackBuildPanel(Me.GetBlueprint(11)!, false);
    }

    [Sample]
    static void CraftMissing() =>
        CantBuildHelp.Open(
            [new() { Type = CraftType.WeaponCrafting, Value = 160 }, new() { Type = CraftType.MetalWorking, Value = 120 }],
            null,
            false
        );

    [Sample]
    static void BenchMissing()
    {
        Beginner();
        Me.Init();
        CantBuildHelp.Open(
            [
                new()
                {
                    Type = CraftType.WoodWorkding,
                    Value = 40,
                    BenchLevel = 2,
                },
                new() { Type = CraftType.Magic },
            ],
            null,
            false,
            MaterialNeed.ToCome([ResourceType.Tie], [])
        );
    }

    /// <summary>Loads a player who is many hours into the game.</summary>
    static void Skilled()
    {
        SampleWorld.Play(Veteran.WithShop(ConfigCache.ShopSourceArray.Length - 1));
        foreach (var bench in Me.DetailData.WorkBenchInfos)
            bench.Level = bench.Source!.LevelDatas.Length / 2;
        foreach (var worker in Me.DetailData.WorkerInfos)
            worker.CraftPointsAssign = [.. Enumerable.Repeat(9, GlobalVar.CraftTypeCount)];
    }

    /// <summary>A player with three full bins of the highest level for each material, which gives the longest numbers.</summary>
    [Sample]
    static void ProductList()
    {
        Skilled();
        foreach (var stock in Me.DetailData.ResourcesInfo.Values)
            stock.CurrentCount = 1_980;
        foreach (var blueprint in Me.OwnBlueprints)
            blueprint.ProduceCount = blueprint.EquipmentDataID % 7 * 12;
        foreach (int fresh in LocalPlayer.UnlockedNewBluePrint = [13, 81])
            Me.GetBlueprint(fresh)!.ProduceCount = 0;
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
    }

    [Sample]
    static void ProductListDetails()
    {
        ProductList();
        SampleWorld.Settle(World.Instance);
        if (!NewWindowProductList.ShowOtherInfo)
            NewWindowProductList.GetInstance()!.ShowCellDetail();
    }

    [Sample]
    static void ProductListEmpty()
    {
        Beginner();
        Me.InitBlueprints([new() { EquipmentDataID = 11, UnlockTime = SystemClock.UtcNow }]);
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Daggers, true);
    }

    [Sample]
    static void Judgement() =>
        Panel_EquipmentJudgeView.Open(Slot(0, 51, Quality.Epic, 60, -1), closeonly: false, null, machineworker: false);

    [Sample]
    static void JudgementPlain()
    {
        Beginner();
        Panel_EquipmentJudgeView.Open(Slot(0, 11, Quality.Common, 60, -1), closeonly: false, null, machineworker: false);
    }

    [Sample]
    static void SeniorSlot() => ProductSlotUpgradeWarning.Open(0);

    [Sample]
    static void EquipmentInfo() => SubmitEquipmentShowPanel.Open(14, Quality.Legendary, showNFS: true);

    [Sample]
    static void NewRecipe() => GetNewBluePrint.Open(14, levelup: false);

    [Sample]
    static void ImprovedRecipe()
    {
        Me.GetBlueprint(14)!.ProduceCount = 40;
        GetNewBluePrint.Open(14, levelup: true);
    }

    [Sample]
    static void GainedEquipment() => GainRewardEquip.Open(14, Quality.Legendary);

    [Sample]
    static void Storage()
    {
        Skilled();
        NewWindowStorageList.OpenStorage(false);
    }

    [Sample]
    static void StorageBeginner()
    {
        Beginner();
        Me.DetailData.LockedNotForSale.Add(new(11, Quality.Good));
        NewWindowStorageList.OpenStorage(false);
    }

    [Sample]
    static void StorageGoods()
    {
        Skilled();
        NewWindowStorageList.OpenStorage(true);
        SampleWorld.Settle(World.Instance, 0);
        NewWindowStorageList.GetInstance()!.SubTabGroup[^1].DoSelect(0);
    }
}
