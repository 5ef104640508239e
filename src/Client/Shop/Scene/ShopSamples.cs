namespace Morvex;

/// The real shop with sample players in it, without a realm.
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

    /// Builders at the edge of an enlarged shop.
    [Sample]
    static void ShopGrowing() => Enlarged(0.2f);

    /// They have gone, and a sign says what the shop has room for.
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

    /// Every floor with a wallpaper.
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

    /// A design that opened, a bin for a new resource, a wallpaper and a desk: one after another.
    [Sample]
    static void NewFurniture()
    {
        UnlockNewFurniture.Open(ConfigCache.DecorationSource.GetBySourceID(10)!, modal: false, unlock: false);
        UnlockNewFurniture.Open(ConfigCache.ShopAvatarSourceArray[5]);
        UnlockNewFurniture.Open(ConfigCache.ReceptionDeskSourceArray[2]);
    }

    /// What the store has from now on, over the shop.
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

    /// Catalogue entries of the store instead of the shop.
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

    /// Here names are at their longest: the level stands behind them.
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

    /// A piece in the player's hand.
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

    /// The desk, which can clear the room.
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

    /// Held where it cannot stay.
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
                SampleWorld.Settle(World.Instance, 3); // the click has emptied it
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

    /// One piece is being upgraded, and the player looks after it.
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

    /// Stands in the shop when it returns.
    public static void Enter(Func<PlayerRecords> records)
    {
        var world = World.Instance;
        var gamer = SampleWorld.Play(records());
        (gamer.Name, gamer.UserID, LocalPlayer.UserID) = ("Rosie", 1, 1);
        (LocalPlayer.CustomerON, LocalPlayer.FurnitureEditableLocked, LocalPlayer.ResBarOpened) = (true, 0, false);
        foreach (var category in Enum.GetValues<PanelFurniture.Category>())
        foreach (int id in gamer.GetNew(category).ToList())
            gamer.RemoveNew(category, id); // left by an earlier sample
        // a player who knows his way
        gamer.DetailData.CurrentTask?.HaveRead = true;
        foreach (var row in ConfigCache.TeachGuideSourceArray)
            if (gamer.ActiveGuide(row.SourceID, tellServer: false) is { } guide)
                guide.StepDone = [.. guide.StepDone.Select(static _ => true)];
        GameController.Instance.Run(GameScenes.Load(world, GameController.ShopScene, _ => { }));
        SampleWorld.Settle(world);
        for (int loads = 0; loads < 8 && !ShopController.ScreenOpen; loads++) // a busy machine brings them late
            SampleWorld.Settle(world);
    }
}
