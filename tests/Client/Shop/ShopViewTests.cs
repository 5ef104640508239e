using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>What the camera shows of the shop and its surroundings, and how both change.</summary>
public sealed class ShopViewTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static ShopController Controller => ShopController.Instance!;
    static ShopCamera Rig => ShopCamera.GetInstance!;

    IDisposable Enter(int level)
    {
        var entered = stage.Enter();
        Sample.Find("ShopNew")!.Open();
        stage.Settle();
        for (int i = 0; i < level; i++)
            Me.LevelupShop(usecoin: true);
        stage.Settle(3);
        return entered;
    }

    static Vector3 Ground(Ray ray) => ray.At(Picking.Plane(ray, default, Vector3.UnitY)!.Value);

    static Vector3 Ground(Vector2 pixel) => Ground(Rig.Camera.ScreenRay(pixel));

    static void WholeShopShows()
    {
        var shop = Controller.Shop;
        Vector3 Seen(float x, float y, float z) => Rig.Camera.ToViewport(shop.Transform.PointToWorld(new(x, y, z)));
        Assert.InRange(Seen(0, 2.5f, 0).Y, 0.9f, 1);
        Assert.InRange(Seen(shop.Column, 0, shop.Row).Y, 0, 0.08f);
        Assert.InRange(Seen(shop.Column, 0, 0).X + Seen(0, 0, shop.Row).X, 0.97f, 1.03f);
    }

    [Theory, InlineData(1024, 768, 0.125f, 0), InlineData(1024, 768, 0.125f, 19), InlineData(1920, 1040, 0, 4)]
    public void TheShopLiesBetweenTheBarsOfAWindowOfAnotherShape(int width, int height, float bar, int level)
    {
        using var entered = Enter(level);
        var screen = (NullRenderer)stage.World.Renderer;
        screen.Resize(width, height);
        stage.Settle();
        var shop = Controller.Shop;
        float Seen(float x, float y, float z) => Rig.Camera.ToViewport(shop.Transform.PointToWorld(new(x, y, z))).Y;
        var (top, bottom) = (Seen(0, 2.5f, 0), Seen(shop.Column, 0, shop.Row));
        screen.Resize(1334, 750);
        Assert.InRange(top, 0.9f - bar, 1 - bar);
        Assert.InRange(bottom, bar, bar + 0.08f);
    }

    /// <summary>A guide turned the camera to a workspace. On leaving it, the player sees the whole shop again, even after touching furniture.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void TheWayOutOfAPlaceThatAGuideShowedLeadsToTheShop(bool touchesAPiece)
    {
        using var entered = Enter(0);
        GuideFocus.FocusUnit("Workspace_1");
        stage.Settle(2);
        Assert.ThrowsAny<Exception>(WholeShopShows);
        if (touchesAPiece)
        {
            Rig.LookAside(Controller.Shop.Transform.Position, static () => { });
            stage.Settle(2);
            Rig.LookBack(static () => { });
            stage.Settle(2);
        }
        Rig.PushMove(Rig.Transform.Position + Rig.Transform.Forward);
        stage.Settle(2);
        Rig.PopMove();
        stage.Settle(2);
        WholeShopShows();
    }

    /// <summary>The player tries several floors or rooms in a row, before the view has come back.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AHastyHandComesBackToWhereItWas(bool triesFloors)
    {
        using var entered = Enter(4);
        Rig.InputZoomDelta(3);
        var place = Rig.Transform.Position;
        for (int time = 0; time < 3; time++)
        {
            if (triesFloors)
                Rig.LookAside(Controller.Shop.Transform.Position, static () => { }, zoomRange: 0);
            else
                Rig.PushMove(place + Rig.Transform.Right * 4);
            stage.Settle(1);
            if (triesFloors)
                Rig.LookBack(static () => { });
            else
                Rig.PopMove();
            stage.Settle(0.1f);
        }
        stage.Settle(1);
        Assert.InRange(Vector3.Distance(place, Rig.Transform.Position), 0, 0.01f);
    }

    /// <summary>Folded flat, it would look like a black plank on the new floor.</summary>
    [Fact]
    public void ScaffoldingIsSeenOnlyWhileItStands()
    {
        using var entered = Enter(0);
        Me.LevelupShop(usecoin: true);
        float highest = 0;
        for (float time = 0; time < ShopBuilders.Seconds + 1; time += 0.1f)
        {
            stage.Settle(0.1f);
            foreach (
                var bay in Controller
                    .Shop.Object.GetAllBelow<ShopBuilders>()
                    .SelectMany(static work => work.Object.GetAllBelow<ModelView>())
            )
            {
                float height = bay.Transform.Matrix.M22;
                highest = Math.Max(highest, height);
                Assert.True(height > 0, $"it lies flat after {time:0.0} s");
            }
        }
        Assert.Equal(1, highest, 0.2f);
        Assert.Empty(Controller.Shop.Object.GetAllBelow<ShopBuilders>().SelectMany(static work => work.Object.GetAllBelow<ModelView>()));
    }

    [Fact]
    public void TheGroundStaysUnderThePointer()
    {
        using var entered = Enter(0);
        var (from, to) = (new Vector2(1000, 300), new Vector2(960, 320));
        var taken = Ground(from);
        stage.Hand.MoveTo(from);
        float height = Rig.Transform.Position.Y;
        stage.Device.Wheel = 2;
        stage.World.Frame(0.03f);
        Assert.Equal(height - 2 * MathF.Sin(42 * MathF.PI / 180), Rig.Transform.Position.Y, 2);
        Assert.InRange(Vector3.Distance(taken, Ground(from)), 0, 0.01f);

        stage.Device.Down = true;
        stage.World.Frame(0.03f);
        for (int i = 1; i <= 19; i++)
            stage.Hand.MoveTo(Vector2.Lerp(from, to, i / 19f));
        stage.Device.Down = false;
        Assert.InRange(Vector3.Distance(taken, Ground(to)), 0, 0.01f);
        stage.World.Frame(0.03f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(14)]
    [InlineData(19)]
    public void NeitherIsTheShopLostNorTheEndOfTheGroundSeen(int level)
    {
        using var entered = Enter(level);
        WholeShopShows();
        var land = stage.World.FindAll<ModelView>().Single(view => view.Model?.Name.StartsWith("ground_") == true);
        var shop = Controller.Shop;
        foreach (float zoom in (float[])[-200, 20, 200])
            for (int turn = 0; turn < 360; turn += 45)
            {
                Rig.InputZoomDelta(zoom);
                Rig.InputMoveDelta(Vector3.Transform(new(0, 0, 200), Turning.Yaw(turn)));
                foreach (var corner in (Vector2[])[new(0, 0), new(0, 1), new(1, 0), new(1, 1)])
                {
                    var seen = Ground(Rig.Camera.ViewportRay(corner));
                    var local = land.Transform.PointToLocal(seen);
                    Assert.True(
                        Shop.InShopArea(seen) || land.Model!.Positions.Any(point => Vector3.Distance(point with { Y = 0 }, local) < 0.72f),
                        $"No ground at {local}."
                    );
                }
                Assert.Contains(Footprint.Cells(0, 0, new(shop.Row, shop.Column), 0), cell =>
                    Rig.Camera.ToViewport(shop.GetGridCenterWorldPos(cell.x, cell.y)) is { X: > 0 and < 1, Y: > 0 and < 1 }
                );
            }
    }

    [Fact]
    public void ACloseUpOutlastsAResize()
    {
        using var entered = Enter(0);
        var close = Rig.Transform.Position + Rig.Transform.Forward * 8;
        Rig.PushMove(close);
        stage.Settle();
        MakeWindowTallAndWideAgain();
        Assert.InRange(Vector3.Distance(close, Rig.Transform.Position), 0, 0.01f);
    }

    [Fact]
    public void TheViewComesBackAfterTheWindowWasTooTallForIt()
    {
        using var entered = Enter(9);
        Rig.InputZoomDelta(2);
        var chosen = Rig.Transform.Position;
        MakeWindowTallAndWideAgain();
        Assert.InRange(Vector3.Distance(chosen, Rig.Transform.Position), 0, 0.01f);
    }

    [Fact]
    public void ADragOutOfTheTradeWindowLeavesTheViewAlone()
    {
        using var entered = stage.Enter();
        Sample.Find("TradeBuyer")!.Open();
        stage.Settle(2);
        stage.Hand.Drag("WindowSale/_panelTradeEquipment/Row", new(0, 900));
        WindowSale.Close();
        stage.Settle(2);
        WholeShopShows();
    }

    [Fact]
    public void QuickEnlargementsWhilePeopleWalkEndInTheLastStreet()
    {
        using var entered = stage.Enter();
        Sample.Find("ShopPeople")!.Open();
        stage.Settle(2);
        var gamer = Me;
        Assert.Contains(stage.World.Walking.Walkers, walker => walker.HasPath);
        while (gamer.BriefData.ShopLevel < 16)
        {
            gamer.LevelupShop(usecoin: true);
            if (gamer.BriefData.ShopLevel % 3 == 0)
                stage.World.Frame(0.03f);
        }
        stage.Settle(3);
        var size = gamer.GetCurLevelShopData()!;
        Assert.Equal((size.Row, size.Column), (Controller.Shop.Row, Controller.Shop.Column));
        Assert.Equal(size.SceneFile, Assert.Single(stage.World.FindAll<ShopSceneContext>()).Object.Scene.Name);
        Assert.Single(stage.World.FindAll<Shopkeeper>());
        Assert.NotEmpty(stage.World.FindAll<ShopingHero>());
        Assert.NotNull(Controller.GetShopUpgradeTriggerObj());
        Assert.Equal(CameraCullMask.ShopSceneNormal, Rig.Camera.Mask);
        WholeShopShows();
    }

    [Fact]
    public void AStreetOrAFloorThatDoesNotLoadLeavesNoHole()
    {
        using var entered = Enter(0);
        var street = Controller.Context;
        Controller.ChangeShopSceneLevel("_nowhere");
        Controller.Shop.Object.Get<ShopAppearance>()!.ChangeAvatar("Assets/ShopAvatar/nothing", 1, wall: false, floor: true);
        stage.Settle(2);
        Assert.NotNull(street.Live());
        Assert.Single(stage.World.FindAll<Shopkeeper>());
        Assert.Equal(64, Controller.Shop.Object.GetAllBelow<ModelView>().Count(view => view.Model?.Name.StartsWith("grid_") == true));
    }

    void MakeWindowTallAndWideAgain()
    {
        foreach (var (width, height) in ((int, int)[])[(700, 1100), (1334, 750)])
        {
            ((NullRenderer)stage.World.Renderer).Resize(width, height);
            stage.Settle();
        }
    }
}
