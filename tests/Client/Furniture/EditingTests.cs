using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>Editing furniture with the pointer.</summary>
public sealed class EditingTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static ShopController Controller => ShopController.Instance!;
    static Furniture? Edited => Controller.Shop.EditingFurniture;

    IDisposable Enter()
    {
        var entered = stage.Enter();
        Sample.Find("ShopStocked")!.Open();
        stage.Settle();
        return entered;
    }

    /// <summary>Checks that no furniture is being edited, and that the camera shows and hits the same layers as before.</summary>
    static void Free()
    {
        Assert.Null(Edited);
        Assert.Equal(
            (CameraCullMask.ShopSceneNormal, RaycasterEventMask.ShopSceneNormal),
            (ShopCamera.GetInstance!.Camera.Mask, ShopCamera.GetInstance.RayCaster.PointerMask)
        );
        Assert.Null(Panel_FurnitureCFG.GetInstance());
    }

    static (bool, int, int, int) Place(ISceneFurniture piece) => (piece.Placed, piece.Row, piece.Column, piece.Rotation);

    Furniture Take(int design)
    {
        var piece = Controller.Shop.GetAnyDecorationByID(design)!;
        stage.Hand.Click(piece.Object);
        stage.Settle(0.5f);
        Assert.Same(piece, Edited);
        return piece;
    }

    /// <summary>Drags a piece to another cell, along the floor.</summary>
    void Drag(Furniture piece, int rows, int columns)
    {
        var (camera, shop) = (ShopCamera.GetInstance!.Camera, Controller.Shop.Transform);
        var from = piece.Transform.Position;
        var by = camera.ToScreen(from + shop.DirectionToWorld(new(columns + 0.2f, 0, rows + 0.2f))) - camera.ToScreen(from);
        stage.Hand.Drag(piece.Object.Name, new(by.X, by.Y));
        stage.Settle(0.5f);
    }

    [Theory]
    [InlineData("OBJ_Confirm", true, true), InlineData("OBJ_Cancel", true, false), InlineData("OBJ_CFG_STORE", false, false)]
    public void EveryWayOutLeavesNothingInTheHand(string button, bool stays, bool moves)
    {
        using var entered = Enter();
        var piece = Take(9);
        var record = piece.LocationInfo;
        var before = Place(record);
        Drag(piece, 1, 0);
        Assert.Equal(before.Item2 + 1, record.Row);
        stage.Hand.DoubleClick(stage.Hand.Find(button)!);
        stage.Settle(0.5f);
        Free();
        Assert.Equal(stays, record.Placed);
        Assert.Equal(stays, !piece.Gone);
        if (stays)
            Assert.Equal(before with { Item2 = before.Item2 + (moves ? 1 : 0) }, Place(record));
        Assert.Equal(stays, Controller.Shop.GetAnyDecorationByID(9) != null);
    }

    [Fact]
    public void ConfirmedOverAnotherPieceItGoesBack()
    {
        using var entered = Enter();
        var piece = Take(9);
        var before = Place(piece.LocationInfo);
        var other = Controller.Shop.GetAnyDecorationByID(2)!.LocationInfo;
        piece.SetGrid(other.Row, other.Column);
        Assert.False(piece.CanPlace());
        Panel_FurnitureCFG.GetInstance()!.FurnitureCFG_Confirm_BtnClick();
        Assert.Same(piece, Edited);
        Assert.Equal(before, Place(piece.LocationInfo));
        Panel_FurnitureCFG.GetInstance()!.FurnitureCFG_Confirm_BtnClick();
        Free();
    }

    [Fact]
    public void WhatIsHiddenShowsItselfWhileAPieceIsHeldOverIt()
    {
        using var entered = Enter();
        var other = Controller.Shop.GetAnyDecorationByID(2)!;
        LocalPlayer.FurnitureSetting_FloorDecOn = false;
        Controller.Shop.FurnitureSetting_HideOrShow(false, FurnitureType.Decoration, SubFurnitureType.Baishe);
        var piece = Controller.Shop.GetAnyDecorationByID(9)!;
        piece.BeginEditingMode();
        var (row, column) = (piece.LocationInfo.Row, piece.LocationInfo.Column);
        Assert.False(Seen());
        foreach (bool over in (bool[])[true, false, true])
        {
            piece.SetGrid(over ? other.LocationInfo.Row : row, over ? other.LocationInfo.Column : column);
            Assert.Equal((!over, over), (piece.CanPlace(), Seen()));
        }
        piece.EndEditingMode();
        Assert.False(Seen());
        LocalPlayer.FurnitureSetting_FloorDecOn = true;

        bool Seen() => other.Object.GetBelow<ModelView>()!.Object.Layer == Layer.Furniture;
    }

    [Fact]
    public void TheMenuOfAPieceLiesBesideTheMainButtons()
    {
        using var entered = Enter();
        int seen = 0;
        foreach (var piece in stage.World.FindAll<Furniture>())
        {
            piece.OnPointerClick(null);
            stage.Settle(1);
            if (Edited != piece || Panel_FurnitureCFG.GetInstance() is not { } menu)
                continue;
            seen++;
            var shelf = Box(menu.OBJ_CFG_STORE.Parent!);
            Assert.DoesNotContain(WindowShopMain.GetInstance()!.Menu.Object.GetAllBelow<Button>(), button =>
                Box(button.Object).Intersect(shelf) is { Size: { X: > 0, Y: > 0 } }
            );
            menu.FurnitureCFG_Cancel_BtnClick();
            stage.Settle(0.5f);
        }
        Assert.True(seen > 4, $"{seen} seen");

        static Box2 Box(SceneObject thing)
        {
            var rect = (RectTransform)thing.Transform;
            var min = rect.ToPixels(rect.Box.Min);
            return new(min, rect.ToPixels(rect.Box.Max) - min);
        }
    }

    [Fact]
    public void ALockedPieceSaysSo()
    {
        using var entered = Enter();
        LocalPlayer.FurnitureEditableLocked = 1;
        stage.World.FindAll<Furniture>().First(piece => piece.LocationInfo is RackInfo).OnPointerClick(null);
        LocalPlayer.FurnitureEditableLocked = 0;
        stage.Settle();
        Assert.Null(Controller.Shop.EditingFurniture);
        Assert.Contains(WindowFloatup.Instance!.Object.Children, static toast => toast.Active);
    }

    [Fact]
    public void TheLockHoldsAPieceThatIsOpenForSomethingElse()
    {
        using var entered = Enter();
        var piece = Take(9);
        var before = Place(piece.LocationInfo);
        LocalPlayer.FurnitureEditableLocked = 1;
        Drag(piece, 1, 0);
        stage.Hand.Click("OBJ_CFG_ROTATE");
        stage.Hand.Click("OBJ_CFG_STORE");
        Assert.Contains(
            Words("FurnitureLockHint"),
            WindowFloatup.Instance!.Object.Children.Where(toast => toast.Active).Select(toast => toast.GetBelow<Text>()!.Value)
        );
        LocalPlayer.FurnitureEditableLocked = 0;
        Assert.Equal((before, before.Item4), (Place(piece.LocationInfo), piece.Angle));
        stage.Hand.Click("OBJ_Cancel");
        stage.Settle();
        Free();
    }

    [Fact]
    public void AfterAFloorWasTriedTheViewIsWhatItWas()
    {
        using var entered = Enter();
        var camera = ShopCamera.GetInstance!;
        camera.MoveToLook(Controller.Shop.GetGridCenterWorldPos(2, 2), 0.8f);
        stage.Settle(2);
        var before = camera.Transform.Position;
        Controller.SetEditingShopAvatar(Array.Find(ConfigCache.ShopAvatarSourceArray, skin => skin.Type == ShopAvatarComponentType.Floor)!);
        stage.Settle(2);
        Assert.True(Vector3.Distance(before, camera.Transform.Position) > 1);
        Controller.ResetEditingShopAvatar();
        stage.Settle(2);
        Assert.True(Vector3.Distance(before, camera.Transform.Position) < 0.1f);
    }

    [Fact]
    public void TheCatalogueTurnsToWhatIsNewOnce()
    {
        using var entered = Enter();
        stage.World.Run(61, 1);
        Me.UnlockNew(PanelFurniture.Category.Mural, 1);
        WindowFurniture.TurnToNews();
        Assert.Equal(PanelFurniture.Category.Mural, WindowFurniture.SavedCategory);
        WindowFurniture.SavedCategory = PanelFurniture.Category.Rack;
        WindowFurniture.TurnToNews();
        Assert.Equal(PanelFurniture.Category.Rack, WindowFurniture.SavedCategory);
    }

    /// <summary>The tasks ask for racks, a hamper and a lemon tree.</summary>
    [Theory]
    [InlineData(48, PanelFurniture.Category.Rack)]
    [InlineData(41, PanelFurniture.Category.ResourceBin)]
    [InlineData(50, PanelFurniture.Category.Decoration)]
    public void TheCatalogueOpensAtWhatTheMainTaskWants(int task, PanelFurniture.Category page)
    {
        using var entered = Enter();
        Me.DetailData.CurrentTask = new() { DataID = task };
        WindowFurniture.SavedCategory = PanelFurniture.Category.Carpet;
        WindowFurniture.TurnToNews();
        Assert.Equal(page, WindowFurniture.SavedCategory);
    }

    [Fact]
    public void WhoDoesNotEnlargeTheShopAfterAllIsBackInTheCatalogue()
    {
        using var entered = Enter();
        WindowFurniture.Open();
        stage.Settle();
        stage.Hand.Click("_btnShopUpgrade");
        stage.Settle(1);
        Assert.Null(WindowFurniture.Instance);
        UIManager.TryGetWindow<Panel_ShopUpgrade>()!.BtnClose_OnClick();
        stage.Settle();
        Assert.NotNull(WindowFurniture.Instance);
    }

    [Fact]
    public void ANewPieceIsPaidForOnce()
    {
        using var entered = Enter();
        var gamer = Me;
        long coins = gamer.Coin;
        int owned = gamer.DetailData.StorageInfos.Count;

        void Choose()
        {
            WindowFurniture.SavedCategory = PanelFurniture.Category.Storage;
            WindowFurniture.Open();
            stage.Settle();
            stage.Hand.Click("BuyBtn");
            stage.Settle();
            Assert.Null(WindowFurniture.Instance);
            Assert.True(Edited!.IsPreviewFurniture);
        }

        Choose();
        stage.Hand.Click("OBJ_Cancel");
        stage.Settle();
        Free();
        WindowFurniture.Close();
        Assert.Equal((coins, owned), (gamer.Coin, gamer.DetailData.StorageInfos.Count));

        Choose();
        var piece = Edited!;
        int price = piece.Source!.FurinitureLevelDatas[0].CostCoins;
        Assert.True(price > 0);
        stage.Hand.Click("OBJ_Confirm");
        stage.Settle();
        piece.CostCoinBuyFurniture();
        piece.CostCoinBuyFurniture();
        stage.Settle();
        Free();
        Assert.Equal((coins - price, owned + 1), (gamer.Coin, gamer.DetailData.StorageInfos.Count));
        Assert.True(piece.LocationInfo is { Placed: true, ID: > 0 });
    }

    [Fact]
    public void ANewPieceCanBeGivenBackAtOnce()
    {
        using var entered = Enter();
        WindowFurniture.SavedCategory = PanelFurniture.Category.Storage;
        WindowFurniture.Open();
        stage.Settle();
        stage.Hand.Click("BuyBtn");
        stage.World.Run(0.3f);
        stage.Hand.MoveTo("OBJ_Cancel");
        stage.Hand.ClickHere();
        Assert.Null(Edited);
    }

    void DoubleClick(string path)
    {
        stage.Hand.DoubleClick(stage.Hand.FindReachable(path) ?? throw new InvalidOperationException($"No {path} to press."));
        stage.Settle(1);
    }

    [Fact]
    public void WhoClicksEverythingTwiceBuysAndImprovesOnce()
    {
        using var entered = Enter();
        var gamer = Me;
        var (coins, owned) = (gamer.Coin, gamer.DetailData.StorageInfos.Count);
        (WindowFurniture.LastTabIndex, WindowFurniture.SavedCategory) = (0, PanelFurniture.Category.ResourceBin);
        foreach (string button in (string[])["WindowShopMain/Furniture", "categories/Storage", "BuyBtn"])
            DoubleClick(button);
        var piece = Edited!;
        var levels = piece.Source!.FurinitureLevelDatas;
        foreach (string button in (string[])["OBJ_Confirm", "KBtn"])
            DoubleClick(button);
        Free();
        Assert.Equal((coins - levels[0].CostCoins, owned + 1), (gamer.Coin, gamer.DetailData.StorageInfos.Count));

        piece.OnPointerClick(null);
        stage.Settle(1);
        foreach (string button in (string[])["OBJ_CFG_UPGRADE", "coinupgradeimg"])
            DoubleClick(button);
        Free();
        Assert.True(piece.LocationInfo.Upgrading);
        Assert.Equal(coins - levels[0].CostCoins - levels[1].CostCoins, gamer.Coin);

        piece.OnPointerClick(null);
        stage.Settle(1);
        int gems = gamer.Currency;
        DoubleClick("OBJ_CFG_UPGRADESLIDER/Hurry");
        Assert.Equal(gems, gamer.Currency);
        int price = int.Parse(Panel_FurnitureCFG.GetInstance()!.Obj_QuickUpgradePanel.CurrencyCost.Value);
        DoubleClick("Obj_QuickUpgradePanel/Pay");
        Assert.Equal(gems - price, gamer.Currency);
    }

    [Fact]
    public void NeitherAClickBesideAPieceNorLookingAroundEndsTheEditing()
    {
        using var entered = Enter();
        var piece = Take(9);
        int row = piece.LocationInfo.Row;
        Drag(piece, 1, 0);
        foreach (int way in (int[])[60, 0])
        {
            Assert.Same(piece, Edited);
            stage.Hand.MoveTo(new Vector2(200, 420));
            stage.Device.Down = true;
            for (int i = 0; i <= 3; i++)
                stage.Hand.MoveTo(new Vector2(200 + way * i / 3, 420));
            stage.Device.Down = false;
            stage.Settle(0.5f);
        }
        Assert.Same(piece, Edited);
        Panel_FurnitureCFG.GetInstance()!.FurnitureCFG_Confirm_BtnClick();
        Free();
        Assert.Equal(row + 1, piece.LocationInfo.Row);
    }

    [Fact]
    public void ADragNeverLeavesTheGridAndMuralsFaceTheWallThatTheyTouch()
    {
        using var entered = Enter();
        var shop = Controller.Shop;
        var table = Take(10);
        Drag(table, -30, -30);
        Assert.All(table.GetOccupyWorldGridsInfo(), cell => Assert.True(cell is { x: >= 0, y: >= 0 }));
        Assert.True(table.Transform.LocalPosition is { X: > -0.01f, Z: > -0.01f });
        shop.AbandonEditing();

        var map = stage.World.FindAll<Furniture>().Find(piece => piece.Source is DecorationSource { SourceID: 27 })!;
        foreach (var other in stage.World.FindAll<Furniture>())
            if (other != map && other.Source!.PlaceLayer == PlaceLayer.Wall)
                other.RemoveFromScene();
        map.OnPointerClick(null);
        stage.Settle(1);
        Drag(map, 6 - map.LocationInfo.Row, -map.LocationInfo.Column);
        Assert.Equal((true, 6, 0, 90), Place(map.LocationInfo));
        Drag(map, -6, 5);
        Assert.Equal((true, 0, 5, 0), Place(map.LocationInfo));
    }

    /// <summary>The pointer runs into the wall while it drags the piece along. The view must not move with it.</summary>
    [Fact]
    public void APieceSlidesAlongTheWallThatTheHandRunsInto()
    {
        using var entered = Enter();
        var table = Take(10);
        foreach (var other in stage.World.FindAll<Furniture>())
            if (other != table)
                other.RemoveFromScene();
        Drag(table, -30, 2);
        var (row, column) = (table.LocationInfo.Row, table.LocationInfo.Column);
        Assert.Equal(0, table.GetOccupyWorldGridsInfo().Min(cell => cell.x));
        var view = ShopCamera.GetInstance!.Transform.Position;
        Drag(table, -1, 1);
        Assert.Equal((row, column + 1), (table.LocationInfo.Row, table.LocationInfo.Column));
        Assert.Equal(view, ShopCamera.GetInstance.Transform.Position);
    }

    /// <summary>Turned in the corner, it sticks out through both walls.</summary>
    [Fact]
    public void APieceThatWasTurnedInTheBackCornerCanBeDraggedOut()
    {
        using var entered = Enter();
        var all = stage.World.FindAll<Furniture>();
        var piece = all.Find(one =>
            one is { IsCashierDesk: false, Source.PlaceLayer: PlaceLayer.Furniture, LocationInfo.GridSize: { x: 2, y: 2 } }
        )!;
        foreach (var other in all)
            if (other != piece)
                other.RemoveFromScene();
        stage.Settle(0.5f);
        stage.Hand.Click(piece.Object);
        stage.Settle(0.5f);
        foreach (int turn in (int[])[0, 90, 180, 270])
        {
            piece.SetRotation(turn);
            piece.SetGrid(0, 0);
            Drag(piece, 3, 3);
            Assert.True(piece.CanPlace(), $"turned by {turn}");
        }
    }

    /// <summary>The view moves only as far as it must, because players who find no room for the piece want to go back to where they were.</summary>
    [Fact]
    public void APieceNearTheEdgeIsBroughtInNoFurtherThanItMust()
    {
        using var entered = Enter();
        var view = ShopCamera.GetInstance!;
        var table = Controller.Shop.GetAnyDecorationByID(10)!.Transform;
        while (view.Camera.ToScreen(table.Position).X < view.Camera.PixelWidth * 0.85f)
            view.InputMoveDelta(-0.2f * view.Transform.Right);
        Take(10);
        stage.Settle(1);
        Assert.Equal(view.Camera.PixelWidth * 0.8f, view.Camera.ToScreen(table.Position).X, 1f);
        Assert.False(view.NearEdge(table.Position)); // or the screen would move at each touch
    }

    [Fact]
    public void AShopWithoutAFreeCellSaysSoAndTakesNothing()
    {
        using var entered = stage.Enter();
        Sample.Find("ShopNew")!.Open();
        stage.Settle();
        var gamer = Me;
        long coins = gamer.Coin;
        Int2 free = default;
        while (Controller.Shop.GetSuitableGridPos(PlaceLayer.Furniture, new(1, 1), ref free, out _))
        {
            var filler = gamer.AddDecoration(ConfigCache.DecorationSource.GetBySourceID(2)!, GainSource.UnCategory);
            (filler.Placed, filler.Row, filler.Column) = (true, free.x, free.y);
            Controller.Shop.Place(Furniture.Create(filler, Controller.Shop));
        }
        foreach (
            var (category, text) in new[]
            {
                (PanelFurniture.Category.ResourceBin, "Attention_17"),
                (PanelFurniture.Category.Decoration, "CantPlaceInfo1"),
            }
        )
        {
            (WindowFurniture.LastTabIndex, WindowFurniture.SavedCategory) = (0, category);
            WindowFurniture.Open();
            stage.Settle();
            stage.Hand.DoubleClick(
                WindowFurniture
                    .Instance!.Object.GetAllBelow<NewFurnitureCell>()
                    .Find(cell => cell.BuyBtn.Interactable && stage.Hand.Reach(cell.BuyBtn.Object) != null)!
                    .BuyBtn.Object
            );
            stage.Settle();
            Assert.Equal(Words(text), UIManager.TryGetWindow<WindowWarning>()!.MainInfo.Value);
            UIManager.Instance!.CloseAllWindow(typeof(WindowWarning), typeof(WindowFurniture));
            Free();
        }
        Assert.Equal(coins, gamer.Coin);

        // and the player can still make room
        var plant = Controller.Shop.GetAnyDecorationByID(2)!;
        plant.OnPointerClick(null);
        stage.Settle();
        DoubleClick("OBJ_CFG_STORE");
        Free();
        Assert.False(plant.LocationInfo.Placed);
    }

    [Fact]
    public void APieceWhoseModelIsMissingCanBeTakenAndStored()
    {
        using var entered = Enter();
        var piece = Controller.Shop.GetAnyDecorationByID(9)!;
        var level = ((DecorationSource)piece.Source!).LevelDatas[0];
        string model = level.Prefab;
        level.Prefab = "Assets/Prefabs/Furniture/lost.prefab";
        try
        {
            piece.UpdateModel();
            stage.Settle();
            Take(9);
            DoubleClick("MainGroup/Info"); // its picture is missing, too, but the window can be closed
            DoubleClick("WindowDecCollect/close");
            DoubleClick("OBJ_CFG_STORE");
        }
        finally
        {
            level.Prefab = model;
        }
        Free();
        Assert.False(piece.LocationInfo.Placed);
    }

    [Fact]
    public void ALineLostInTheMiddleOfADragPutsThePieceBack()
    {
        using var entered = Enter();
        using var realm = new Puppet();
        bool? connected = null;
        Netware.Instance.Connect("127.0.0.1", realm.Port, succeeded => connected = succeeded);
        Until(() => connected == true);
        var piece = Take(9);
        var (before, stood) = (Place(piece.LocationInfo), piece.Transform.Position);
        Drag(piece, 1, 0);
        var from = stage.Hand.Reach(piece.Object)!.Value;
        stage.Hand.MoveTo(from);
        stage.Device.Down = true;
        for (int i = 0; i < 5; i++)
            stage.Hand.MoveTo(from + new Vector2(20 * i, 0));
        Assert.True(piece.Moving);

        realm.Say();
        realm.HangUp();
        Until(() => UIManager.TryGetWindow<WindowWarning>() != null);
        stage.Hand.MoveTo(from + new Vector2(200, 0));
        stage.Device.Down = false;
        stage.Settle();
        Free();
        Assert.Equal((before, stood), (Place(piece.LocationInfo), piece.Transform.Position));
        Assert.NotNull(stage.Hand.Reach(UIManager.TryGetWindow<WindowWarning>()!.Tp1_Button.Object));

        void Until(Func<bool> condition) =>
            Assert.True(
                SpinWait.SpinUntil(
                    () =>
                    {
                        stage.World.Frame(0);
                        return condition();
                    },
                    Patience.Longest
                )
            );
    }

    [Fact]
    public void TheShopsBoardsDoNotFollowAPlayerWhoGoesToTheInnWithAPieceInTheHand()
    {
        using var entered = Enter();
        var piece = Take(9);
        var board = WindowFloatBoard.Add(
            "Assets/Prefabs/UI/Samples/Wish.prefab",
            Controller.Shop.Transform,
            FloatRelativePositionType.CenterTop,
            null,
            FloatboardElemType.Shopmain
        );
        SystemUIHelper.OpenInn(fromtown: false);
        stage.Settle(3);
        Assert.NotNull(WindowInn.GetInstance());
        Assert.Equal((null, true, false), (Edited, piece.LocationInfo.Placed, board.RectTransform_!.Object.Active));
    }

    [Fact]
    public void WhoLeavesForTheTownHasMovedNothingThatWasNotConfirmed()
    {
        using var entered = Enter();
        var piece = Take(9);
        var (record, before) = (piece.LocationInfo, Place(piece.LocationInfo));
        Drag(piece, 1, 0);
        Assert.NotEqual(before, Place(record));
        GameController.Instance.ChangeToTownScene();
        Assert.Equal(before, Place(record));
        stage.Settle(3);
        Assert.Null(ShopController.Instance);
    }

    [Fact]
    public void AClickOnAMaterialFetchesWhatItsBinsHold()
    {
        using var entered = stage.Enter();
        Sample.Find("ShopNew")!.Open();
        WindowShopMain.GetInstance()!.AutoOpenResBar();
        stage.Settle(1);
        var bin = Me.DetailData.ResourceBinInfos[0];
        var cell = WindowShopMain.GetInstance()!.NormalResourceList[(int)bin.Source!.ResourceType];
        Assert.Equal((true, $"+{bin.CurrentResource}"), (cell.Ready.Active, cell.ReadyText.Value));
        stage.Hand.DoubleClick(cell.Object);
        stage.Settle();
        Assert.Equal((0, false), (bin.CurrentResource, cell.Ready.Active));
        Assert.Single(stage.Complaints, text => text.Contains(nameof(CSMsgID.GatherResourcebin)));
    }
}
