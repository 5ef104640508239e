using System.Numerics;
using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Lib;

namespace Morvex.Tests.Client;

/// Furniture in the player's hand, played with the pointer.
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

    /// Nothing is in the hand, and the camera shows and finds what it did before.
    static void Free()
    {
        Assert.Null(Edited);
        Assert.Equal((CameraCullMask.ShopSceneNormal, RaycasterEventMask.ShopSceneNormal), (ShopCamera.GetInstance!.Camera.Mask, ShopCamera.GetInstance.RayCaster.PointerMask));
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

    /// Drags a piece to another cell, along the floor.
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
    public void Every_way_out_leaves_nothing_in_the_hand(string button, bool stays, bool moves)
    {
        using var entered = Enter();
        var piece = Take(9);
        var record = piece.LocationInfo;
        var before = Place(record);
        Drag(piece, 1, 0);
        Assert.Equal(before.Item2 + 1, record.Row);
        stage.Hand.Click(button);
        if (stage.Hand.Find(button) is { } again) stage.Hand.Click(again);          // an eager player
        stage.Settle(0.5f);
        Free();
        Assert.Equal(stays, record.Placed);
        Assert.Equal(stays, !piece.Gone);
        if (stays) Assert.Equal(before with { Item2 = before.Item2 + (moves ? 1 : 0) }, Place(record));
        Assert.Equal(stays, Controller.Shop.GetAnyDecorationByID(9) != null);
    }

    [Fact]
    public void Confirmed_over_another_piece_it_goes_back()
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
    public void A_new_piece_is_paid_for_once()
    {
        using var entered = Enter();
        var gamer = Gamer.Instance;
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
}
