namespace Morvex;

/// <summary>The real shop with sample players in it, without a realm.</summary>
static class ShopSamples
{
    [Sample]
    static void ShopNew() => Enter(PlayerRecords.New);

    [Sample]
    static void ShopStocked() => Enter(() => Veteran.WithShop(9));

    [Sample]
    static void ShopLarge() =>
        Over(
            () => Veteran.WithShop(19),
            () =>
            {
                SampleWorld.Settle(World.Instance); // the main screen comes last
                WindowShopMain.GetInstance()?.obj_res.OpenBar();
            }
        );

    /// <summary>Builders at the edge of an enlarged shop.</summary>
    [Sample]
    static void ShopGrowing() => Enlarged(0.2f);

    /// <summary>The builders are done, and a sign says what the shop has room for.</summary>
    [Sample]
    static void ShopGrown() => Enlarged(ShopBuilders.Seconds);

    static void Enlarged(float seconds) =>
        Over(
            () => Veteran.WithShop(10),
            () =>
            {
                SampleWorld.Settle(World.Instance);
                Me.LevelupShop(usecoin: true);
                SampleWorld.Settle(World.Instance, seconds);
            }
        );

    /// <summary>This sample and the next two show the other floors, each with a wallpaper.</summary>
    [Sample]
    static void ShopOfBrick() => Enter(() => Papered(3, 6));

    [Sample]
    static void ShopOfStripes() => Enter(() => Papered(4, 7));

    [Sample]
    static void ShopOfStars() => Enter(() => Papered(5, 8));

    static PlayerRecords Papered(int floor, int wall)
    {
        var player = Veteran.WithShop(floor + 3);
        (player.Detail.UsingShopFloor, player.Detail.UsingShopWall) = (floor, wall);
        return player;
    }

    [Sample]
    static void FurnitureList() => Over(() => Veteran.WithShop(9), WindowFurniture.Open);

    [Sample]
    static void ShopEnlargement() => Over(() => Veteran.WithShop(9), () => Panel_ShopUpgrade.Open());

    [Sample]
    static void SkinPreview() => Over(() => Veteran.WithShop(9), () => ConfirmShopAvatar.Open(true, ConfigCache.ShopAvatarSourceArray[5]));

    /// <summary>A new decoration, a wallpaper and a reception desk, announced one after another.</summary>
    [Sample]
    static void NewFurniture()
    {
        UnlockNewFurniture.Open(ConfigCache.DecorationSource.GetBySourceID(10)!, modal: false, unlock: false);
        UnlockNewFurniture.Open(ConfigCache.ShopAvatarSourceArray[5]);
        UnlockNewFurniture.Open(ConfigCache.ReceptionDeskSourceArray[2]);
    }

    /// <summary>A design that is available from now on, announced over the shop.</summary>
    [Sample]
    static void NewDesign() =>
        Over(
            () => Veteran.WithShop(4),
            () => UnlockNewFurniture.Open(ConfigCache.DecorationSource.GetBySourceID(20)!, modal: false, unlock: true)
        );

    [Sample]
    static void NewRack() => UnlockNewFurniture.Open(ConfigCache.RackSource[1], modal: false, unlock: false);

    [Sample]
    static void FurnitureShown() => Over(() => Veteran.WithShop(9), PanelFurnitureShowSetting.Open);

    [Sample]
    static void FurnitureDetails() => FurnitureShowPanel.Openpanel(ConfigCache.StorageSource[0], 2);

    /// <summary>The list of what the player has in the store.</summary>
    [Sample]
    static void FurnitureStore() =>
        Over(
            () => Veteran.WithShop(4),
            () =>
            {
                (WindowFurniture.LastTabIndex, WindowFurniture.SavedCategory) = (1, PanelFurniture.Category.Decoration);
                WindowFurniture.Open();
            }
        );

    /// <summary>Racks in the store, whose names are the longest because they include the level.</summary>
    [Sample]
    static void RacksPutAway() => PutAway(PanelFurniture.Category.Rack);

    [Sample]
    static void ChestsPutAway() => PutAway(PanelFurniture.Category.Storage);

    static void PutAway(PanelFurniture.Category page) =>
        Over(
            () =>
            {
                var player = Veteran.WithShop(4);
                foreach (var row in ConfigCache.RackSource)
                    player.Detail.RackInfos.Add(new() { DataID = row.SourceID, Level = row.LevelDatas.Length - 1 });
                foreach (var row in ConfigCache.StorageSource)
                    player.Detail.StorageInfos.Add(new() { DataID = row.SourceID, Level = row.LevelDatas.Length - 1 });
                return player;
            },
            () =>
            {
                (WindowFurniture.LastTabIndex, WindowFurniture.SavedCategory) = (1, page);
                WindowFurniture.Open();
            }
        );

    [Sample(Idle = ["DBtn", "UBtn"])]
    static void DecorationSplit() =>
        Over(() => Veteran.WithShop(4), () => PanelDoSplit.Open(ConfigCache.DecorationSource.First(row => row.SplitPrice > 0)));

    [Sample]
    static void DecorationExchange() =>
        Over(
            () => Veteran.WithShop(4),
            () =>
            {
                var offer = Me.MySplitDecorationInfo = new() { CoinCount = 120 };
                offer.SelfCheck(new(5));
                WindowFurniture.LastTabIndex = 3;
                WindowFurniture.Open();
            }
        );

    /// <summary>A piece that the player is moving.</summary>
    [Sample]
    static void FurnitureEditing() =>
        Over(
            () => Veteran.WithShop(9),
            () =>
            {
                ShopController.Instance!.Shop.GetAnyDecorationByID(10)!.OnPointerClick(null);
                ShopController.Instance.Shop.ShowGridPlane(PlaceLayer.Furniture);
            }
        );

    /// <summary>The desk, which can clear the room.</summary>
    [Sample]
    static void DeskEditing() =>
        Over(() => Veteran.WithShop(9), () => ShopController.Instance!.Shop.GetAnyDecorationByID(1)!.OnPointerClick(null));

    [Sample]
    static void ShopCleared()
    {
        DeskEditing();
        SampleWorld.Settle(World.Instance, 0);
        Panel_FurnitureCFG.GetInstance()!.DoFunc();
    }

    /// <summary>A piece of furniture held over a spot where it can't be placed.</summary>
    [Sample]
    static void FurnitureBlocked() =>
        Over(
            () => Veteran.WithShop(9),
            () =>
            {
                var shop = ShopController.Instance!.Shop;
                var (piece, desk) = (shop.GetAnyDecorationByID(10)!, shop.GetAnyDecorationByID(1)!.LocationInfo);
                piece.OnPointerClick(null);
                piece.SetGrid(desk.Row, desk.Column);
            }
        );

    [Sample]
    static void FurnitureUpgrade() =>
        Over(
            () => Veteran.WithShop(9),
            () =>
            {
                var piece = World
                    .Instance.FindAll<Furniture>()
                    .Find(thing => thing.Source is { Type: FurnitureType.ResourceBin } && thing.CheckLevelUpPlace())!;
                piece.OnPointerClick(null);
                SampleWorld.Settle(World.Instance, 3); // the click has emptied the bin
                SystemUIHelper.CreateItemUpgrade(piece);
            }
        );

    [Sample]
    static void FurnitureImproved() =>
        Over(
            () => Veteran.WithShop(9),
            () =>
            {
                var piece = ShopController.Instance!.Shop.GetResourceBinsByType(ResourceType.MuLiao)[0];
                piece.UpgradeDone();
                UIFurnitureUpgradeDone.Open(piece.LocationInfo);
            }
        );

    /// <summary>The player has clicked a piece that is being upgraded.</summary>
    [Sample]
    static void FurnitureBusy() =>
        Over(
            () => Veteran.WithShop(9),
            () =>
            {
                var piece = ShopController.Instance!.Shop.GetResourceBinsByType(ResourceType.MuLiao)[0];
                piece.StartUpgrade();
                piece.OnPointerClick(null);
            }
        );

    [Sample]
    static void FurnitureHurried()
    {
        FurnitureBusy();
        SampleWorld.Settle(World.Instance, 0);
        Panel_FurnitureCFG.GetInstance()!.OBJ_CFG_UPGRADESLIDER.QuickDoneBtn_OnClick();
    }

    static void Over(Func<PlayerRecords> records, Action open)
    {
        Enter(records);
        open();
    }

    /// <summary>Enters the shop with this player, and returns when the main screen is open.</summary>
    public static void Enter(Func<PlayerRecords> records)
    {
        var world = World.Instance;
        var gamer = SampleWorld.Play(records());
        (gamer.Name, gamer.UserID, LocalPlayer.UserID) = ("Rosie", 1, 1);
        (LocalPlayer.CustomerON, LocalPlayer.FurnitureEditableLocked, LocalPlayer.ResBarOpened) = (true, 0, false);
        foreach (var category in Enum.GetValues<PanelFurniture.Category>())
        foreach (int id in gamer.GetNew(category).ToList())
            gamer.RemoveNew(category, id); // left by an earlier sample
        // a player who needs no more guides
        gamer.DetailData.CurrentTask?.HaveRead = true;
        foreach (var row in ConfigCache.TeachGuideSourceArray)
            if (gamer.ActiveGuide(row.SourceID, tellServer: false) is { } guide)
                guide.StepDone = [.. guide.StepDone.Select(static _ => true)];
        GameController.Instance.Run(GameScenes.Load(world, GameController.ShopScene, _ => { }));
        SampleWorld.Settle(world);
        for (int loads = 0; loads < 8 && !ShopController.ScreenOpen; loads++) // loading takes longer on a busy machine
            SampleWorld.Settle(world);
    }
}
