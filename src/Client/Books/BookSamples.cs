namespace Morvex;

static class BookSamples
{
    /// <summary>Sets up a player who is halfway through the game and has collected a good part of everything.</summary>
    static void Collector()
    {
        var records = WorkerSamples.Staffed();
        records.Decorations.RemoveAll(piece => piece.DataID % 3 == 0);
        records.Detail.WorkBenchInfos.RemoveAll(bench => bench.DataID > 7);
        SampleWorld.Play(records);
        TownController.InitBuildingGroup();
    }

    static void As(Action open)
    {
        Collector();
        open();
    }

    [Sample]
    static void Books() => As(CollectbookEntrance.Open);

    [Sample]
    static void EquipmentBook() => As(() => WindowEquipCollect.Open(EquipmentType.Armors, EquipmentType.Footwear));

    [Sample]
    static void EquipmentUnknown() =>
        As(() =>
            EquipCollectDetailPanel.Open(
                WindowEquipCollect.ForSale(EquipmentType.Swords, EquipmentType.Swords).First(id => !WindowEquipCollect.IsKnown(id))
            )
        );

    [Sample]
    static void EquipmentOfAFaction() =>
        As(() => EquipCollectDetailPanel.Open(ConfigCache.LegionConfig.Legions[0].PeculiarBlueprintIDs[0]));

    /// <summary>The page of a piece in the storage. Opened on its own here. In the game, the storage window is open below it.</summary>
    [Sample(Idle = ["DislockFlag"])]
    static void EquipmentInStorage() => As(() => NewEquipDetailPanel.Open(Me.OwnEquipments.Last().Key, forProduct: false, machine: false));

    /// <summary>Opens a template on its own that is normally a part of other windows.</summary>
    static void Alone<T>(string template, Action<T> fill)
        where T : Component =>
        UIManager.Instance!.OpenWindow<T>($"Assets/Prefabs/UI/Components/{template}.prefab", root => fill(root.Get<T>()!));

    [Sample]
    static void EquipmentOnOffer() => Alone<EquipSellItemInfo>("EquipSellItemInfo", card => card.UpdateView(13, Quality.Epic));

    [Sample]
    static void RecipeOnOffer() =>
        Alone<BluePrintCell>("BluePrintCell", cell => cell.InitCell(new() { Type = GamerCommandType.Unlock_Blueprints, Value = 13 }));

    [Sample]
    static void RecipeKnownAlready() => Alone<BluePrintsToCurrency>("BluePrintsToCurrency", popup => popup.ShowBluePrintsToCurrency());

    [Sample]
    static void LikedType() =>
        Alone<EquipmentTypeHobbyImage>("EquipmentTypeHobbyImage", image => image.UpdateShow(default, EquipmentType.Swords));

    [Sample]
    static void TypeButton() => Alone<script_EquipTypeButton>("EquipTypeButton", button =>
        {
            button.Object.GetBelow<EquipmentTypeIcon>()!.UpdateShow(button._type = EquipmentType.Bows);
            button.OnClick = type => WindowFloatup.Add(Words($"{type}"));
        });

    [Sample]
    static void DecorationBook() =>
        As(() =>
        {
            WindowDecCollectIndexPage.Open();
            SampleWorld.Settle(World.Instance, 0);
            WindowDecCollectIndexPage.GetInstance()!.theTabList.DoSelect(ConfigCache.DecorationGroupSourceArray.Length);
        });

    [Sample]
    static void DecorationPage() =>
        As(() =>
        {
            WindowDecCollect.Open(10);
            SampleWorld.Settle(World.Instance, 0);
            UIManager.TryGetWindow<WindowDecCollect>()!.Frame.TabListOpen();
        });

    [Sample]
    static void DecorationOwned() => As(() => WindowDecCollect.Open(Me.getDecorationInfos(2)[0]));

    [Sample]
    static void FurnitureBook() => As(() => WindowFurnitureCollect.Open(FurnitureType.ResourceBin));

    [Sample]
    static void FurnitureOwned() => As(() => WindowFurnitureCollect.Open(Me.DetailData.RackInfos[0]));
}
