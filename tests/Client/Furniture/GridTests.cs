/*
 * Checks how the shop's grid hands out cells to furniture and people. Each test that needs a shop
 * first enters the shared stage, then builds a shop with Make and puts pieces into it with Put, or
 * lets Init build one from a player's records. Sizes and positions are given as row, then column.
 * The results are read back through the grid's own queries, so the tests cover what is occupied
 * and not how it is stored.
 */
using System.Numerics;
using Grid = Morvex.Shop;

namespace Morvex.Tests.Client;

public sealed class GridTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static Int2 At(int row, int column) => new(row, column);

    Grid Make(int rows, int columns)
    {
        var shop = new SceneObject("Shop").Add<Grid>();
        // Turned, so that rows and columns don't run along the world's axes, and a conversion that
        // ignores the shop's rotation gives a wrong cell.
        shop.Transform.LocalRotation = Turning.Yaw(270);
        stage.World.Frame(0);
        shop.SetGridSize(rows, columns);
        return shop;
    }

    /// <summary>
    /// Fills in the record before the piece is created from it. The piece takes up cells only
    /// through Place.
    /// </summary>
    static Furniture Put(Grid shop, ISceneFurniture record, int row, int column, int rotation = 0)
    {
        (record.Placed, record.Row, record.Column, record.Rotation) = (true, row, column, rotation);
        var piece = Furniture.Create(record, shop);
        shop.Place(piece);
        return piece;
    }

    /// <summary>
    /// A piece of 1 row and 2 columns keeps its anchor at (5, 5), while its second cell goes round
    /// it: (5, 6), (4, 5), (5, 4), (6, 5).
    /// </summary>
    [Theory, InlineData(0, 5, 6), InlineData(90, 4, 5), InlineData(180, 5, 4), InlineData(270, 6, 5)]
    public void APieceTurnsAboutItsAnchor(int rotation, int row, int column) =>
        Assert.Equal([At(5, 5), At(row, column)], Furniture.GetOccupyWorldGridsInfo(5, 5, 1, 2, rotation));

    [Fact]
    public void APlaceIsFreeWhenAllOfItsCellsAre()
    {
        using var entered = stage.Enter();
        var shop = Make(10, 10);
        Int2 cell = default;
        Assert.True(shop.GetSuitableGridPos(PlaceLayer.Furniture, At(2, 3), ref cell, out int rotation));
        // Turned by 90, the 3 columns run towards lower rows, so a 2 by 3 piece anchored at (2, 0)
        // covers rows 0 to 2 and columns 0 to 1.
        Assert.Equal((At(2, 0), 90), (cell, rotation));

        var rack = Put(shop, new RackInfo { ID = 7, DataID = 1 }, 3, 4);
        // The rack is anchored at (3, 4) and also covers (3, 5).
        Assert.False(shop.CanPlace(PlaceLayer.Furniture, At(1, 1), 3, 5, 0, null));
        // A piece that is passed in doesn't block itself, so the rack may move by one column onto
        // its own cell.
        Assert.True(shop.CanPlace(PlaceLayer.Furniture, At(1, 2), 3, 5, 0, rack));
        Assert.True(shop.CanPlace(PlaceLayer.Floor, At(1, 1), 3, 5, 0, null));
        // Turned by 90, the second cell would be (-1, 3), outside the grid.
        Assert.False(shop.CanPlace(PlaceLayer.Furniture, At(1, 2), 0, 3, 90, null));

        Assert.True(shop.CanPlace(PlaceLayer.Wall, At(1, 3), 0, 2, 0, null));
        Assert.False(shop.CanPlace(PlaceLayer.Wall, At(1, 3), 1, 2, 0, null));

        rack.Object.DestroyNow(); // destroying it also frees its cells
        Assert.True(shop.CanPlace(PlaceLayer.Furniture, At(1, 1), 3, 5, 0, null));
    }

    [Fact]
    public void GrowthLeavesTheOuterCornerAndEveryPieceInItsCell()
    {
        using var entered = stage.Enter();
        var shop = Make(8, 8);
        var rack = Put(shop, new RackInfo { ID = 7, DataID = 1 }, 3, 4);
        var corner = shop.Transform.PointToWorld(new(8, 0, 8));
        shop.SetGridSize(10, 9);
        // Columns run along x and rows along z, so the outer corner of 10 rows and 9 columns is
        // (9, 0, 10).
        Assert.True(Vector3.Distance(corner, shop.Transform.PointToWorld(new(9, 0, 10))) < 0.001f);
        Assert.Same(rack, shop.GetFurniture(FurnitureType.Rack, 7));
        Assert.False(shop.CanPlace(PlaceLayer.Furniture, At(1, 1), 3, 4, 0, null));
        // The last cell of the enlarged grid, which 8 by 8 didn't have.
        Assert.True(shop.CanPlace(PlaceLayer.Furniture, At(1, 1), 9, 8, 0, null));
        Assert.Equal(At(3, 4), shop.GetGridByWorldPos(rack.Transform.PointToWorld(new(0.5f, 0, 0.5f))));
    }

    [Fact]
    public void PeopleClaimOneCellEachAndLeaveNoneBehind()
    {
        using var entered = stage.Enter();
        var shop = Make(8, 8);
        Walker Person() => new SceneObject("person", shop.Object).Add<Walker>();
        var (first, second) = (Person(), Person());
        var (here, there) = (shop.GetGridCenterWorldPos(4, 4), shop.GetGridCenterWorldPos(4, 5));
        Assert.True(shop.SetGridCharacter(here, first));
        Assert.True(shop.SetGridCharacter(there, second));
        Assert.False(shop.SetGridCharacter(there, first)); // and has lost the old cell
        Assert.False(shop.IsOccupyByHeroOrFurniture(4, 4));
        second.Object.DestroyNow();
        Assert.True(shop.SetGridCharacter(there, first));

        // In a grid of 8 by 8, row 0 and column 7 don't count as inside.
        Assert.Equal(
            [true, false, false],
            [
                shop.IsInShop(shop.GetGridCenterWorldPos(1, 6)),
                shop.IsInShop(shop.GetGridCenterWorldPos(0, 3)),
                shop.IsInShop(shop.GetGridCenterWorldPos(3, 7)),
            ]
        );
        // The order matters too: the ring starts at (2, 4) and goes round by way of (2, 6).
        Assert.Equal([At(2, 4), At(2, 6), At(4, 6), At(6, 6), At(6, 4), At(6, 2), At(4, 2), At(2, 2)], Grid.GetAroundGrids(At(4, 4), 2));
        Assert.All(shop.GetPriorityGridsPos(), place => Assert.True(shop.IsInShop(place)));
    }

    [Fact]
    public void TheDeskAlwaysFindsRoom()
    {
        using var entered = stage.Enter();
        var player = PlayerRecords.New();
        player.Detail.ResourceBinInfos.Clear();
        // Four racks of two cells in each of 8 rows fill an 8 by 8 shop, so the decoration has no
        // free cell.
        for (int row = 0; row < 8; row++)
        for (int column = 0; column < 8; column += 2)
            player.Detail.RackInfos.Add(
                new()
                {
                    ID = 100 + row * 8 + column,
                    DataID = 1,
                    Placed = true,
                    Row = row,
                    Column = column,
                }
            );
        player.Decorations.RemoveAll(piece => piece.DataID != 1);
        player.Decorations[0].Placed = false;
        Gamer.NewInstance(player);
        var shop = new SceneObject("Shop").Add<Grid>();
        stage.World.Frame(0);
        shop.Init();
        stage.World.Frame(0);
        Assert.True(player.Decorations[0].Placed);
        Assert.NotNull(shop.GetFurniture(FurnitureType.Decoration, 1));
        // The one piece that isn't a rack is the decoration.
        Assert.Equal(player.Detail.RackInfos.Count(rack => rack.Placed), shop.Object.GetAllBelow<Furniture>().Count - 1);
        // Room is made by taking away racks, but no more than three.
        Assert.InRange(player.Detail.RackInfos.Count(rack => !rack.Placed), 1, 3);
    }
}
