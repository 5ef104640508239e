using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>Elements that hang over objects of the scene, fly from them, or show them in a window.</summary>
public sealed class BoardTests(SampleStage stage) : IClassFixture<SampleStage>
{
    const string Board = "Assets/Prefabs/UI/Samples/Wish.prefab";

    SceneObject scene;

    /// <summary>Adds a camera that looks along the z axis and shows ten metres from top to bottom.</summary>
    IDisposable Enter()
    {
        var entered = stage.Enter();
        WindowFloatBoard.Close();
        scene = stage.World.AddScene("space");
        var camera = new SceneObject("camera", scene).Add<Camera>();
        (camera.Orthographic, camera.Size) = (true, 5);
        camera.Transform.LocalPosition = new(0, 0, -20);
        GameController.SceneCamera = camera;
        return entered;
    }

    Transform Thing(float x, float y) => Place(new SceneObject("thing", scene).Transform, x, y);

    static Transform Place(Transform thing, float x, float y)
    {
        thing.LocalPosition = new(x, y, 0);
        return thing;
    }

    [Fact]
    public void ABoardFollowsItsThing()
    {
        using var entered = Enter();
        SceneObject? made = null;
        var thing = Thing(0, 0);
        WindowFloatBoard.Add(Board, thing, FloatRelativePositionType.CenterMiddle, board => made = board, FloatboardElemType.Town);
        stage.Settle(0.5f);
        Assert.Null(made); // the layer is closed
        WindowFloatBoard.Open();
        stage.Settle(0.5f);
        Assert.Equal(new Vector2(667, 375), made!.Rect.AnchoredPosition);
        Place(thing, 1, -2);
        stage.World.Frame(0.1f);
        Assert.Equal(new Vector2(667 + 75, 375 - 150), Vector2.Round(made.Rect.AnchoredPosition));
        stage.World.Frame(0.1f);
        GameController.SceneCamera!.Transform.LocalPosition = new(1, 0, -20);
        WindowFloatBoard.UpdateAllBoard();
        stage.World.Frame(0.1f);
        Assert.Equal(667, made.Rect.AnchoredPosition.X, 1);
    }

    /// <summary>Heights above the feet, in metres as the window shows them: `shoulders`, and the range from `least` to `most` for the top of the hat.</summary>
    [Theory]
    [InlineData("hero_wanda", 0.75, 1.65, 1.75)]
    [InlineData("hero_tuck", 0.95, 1.65, 1.75)]
    [InlineData("hero_tuck_1", 0.95, 1.65, 1.75)] // the same giant as a baker
    [InlineData("hero_gorm", 0.65, 1.3, 1.6)]
    public void AWindowHasRoomForAGiant(string who, double shoulders, double least, double most)
    {
        using var entered = Enter();
        var place = new SceneObject("place", UIManager.Instance!.normalRoot, flat: true);
        SystemUIHelper.AddModelPath(place, $"Assets/Prefabs/NPC/{who}.prefab", 100, default);
        stage.Settle(0.5f);
        var figure = place.GetBelow<ModelView>()!;
        float scale = figure.Transform.LocalScale.Y / 100;
        Assert.Contains(figure.Model!.Skeleton, static joint => joint.Name == "Glad face"); // not the simpler model of the scene
        Assert.InRange(figure.Model.Max.Y * scale, least, most);
        Assert.InRange(figure.Model.Skeleton.Single(static joint => joint.Name == "left arm").At.Y * scale, shoulders, shoulders + 0.15);
    }

    [Fact]
    public void HidingNestsAndKindsHideAlone()
    {
        using var entered = Enter();
        WindowFloatBoard.Open();
        stage.Settle(0.2f);
        FloatboardElem Add(FloatboardElemType type) =>
            WindowFloatBoard.Add(Board, Thing(0, 0), FloatRelativePositionType.CenterTop, null, type);
        var boards = new[] { Add(FloatboardElemType.Town), Add(FloatboardElemType.Inn), Add(FloatboardElemType.Unknown) };
        stage.Settle(0.2f);
        bool[] Shown() => [.. boards.Select(board => board.RectTransform_!.Object.ActiveInTree)];
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Town, false);
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Town, false);
        Assert.Equal([false, true, false], Shown());
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Town, true);
        WindowFloatBoard.SetVisible(false);
        WindowFloatBoard.SetVisible(false);
        WindowFloatBoard.SetVisible(true);
        Assert.Equal([false, false, false], Shown());
        WindowFloatBoard.SetVisible(true);
        Assert.Equal([true, true, true], Shown());
    }

    [Fact]
    public void ABoardThatIsTakenAwayWhileItLoadsIsNeverMade()
    {
        using var entered = Enter();
        WindowFloatBoard.Open();
        stage.Settle(0.2f);
        bool told = false;
        var lost = WindowFloatBoard.Add(
            "Assets/Prefabs/UI/Samples/None.prefab",
            Thing(0, 0),
            FloatRelativePositionType.CenterTop,
            _ => told = true,
            FloatboardElemType.Town
        );
        Assert.False(lost.IsLoading); // it isn't in any list, so it can be cleaned up
        var elem = WindowFloatBoard.Add(Board, Thing(0, 0), FloatRelativePositionType.CenterTop, null, FloatboardElemType.Town);
        stage.Settle(0.2f);
        var shown = elem.RectTransform_!.Object;
        WindowFloatBoard.Remove(elem);
        stage.World.Run(0.3f, 0.1f);
        Assert.True(shown.Gone && elem.RectTransform_ == null && !told);
    }

    [Fact]
    public void AnArrowStandsAtTheEdgeAndPointsOut()
    {
        using var entered = Enter();
        var thing = Thing(-40, 0);
        PanelAlartGuide.Open(thing, "over here");
        stage.Settle(1.5f);
        var arrow = UIManager.TryGetWindow<PanelAlartGuide>()!.Object.GetBelow<TowardsGuide>()!;
        var edge = UIManager.TryGetWindow<PanelAlartGuide>()!.MainRect.Size.X / 2;
        Assert.Equal(
            (-edge, 0, 180, 1),
            (
                arrow.LastPos.X,
                MathF.Round(arrow.LastPos.Y),
                MathF.Round(arrow.Arrow.LocalAngles.Z),
                MathF.Round(arrow.Transform.LocalScale.X, 2)
            )
        );
        Place(thing, 0, 0);
        stage.World.Run(1.5f, 0.1f);
        Assert.Equal(0, arrow.Transform.LocalScale.X, 2);

        Place(thing, 0, -40);
        stage.World.Run(1.5f, 0.1f);
        Assert.Equal(-90, MathF.Round(arrow.Arrow.LocalAngles.Z) - 360);
        Assert.True(arrow.Label.LocalPosition.Y > 0); // not over the arrow
        thing.Object.DestroyNow();
        stage.World.Run(0.3f, 0.1f);
        Assert.True(arrow.Gone);
    }

    [Fact]
    public void ArrowsThatSayDifferentThingsStandSideBySide()
    {
        using var entered = Enter();
        WindowFloatBoard.Open();
        PanelAlartGuide.Open(Thing(-40, 0), "points");
        stage.Settle(0.2f);
        var panel = UIManager.TryGetWindow<PanelAlartGuide>()!;
        panel.AddGuideArrow(Thing(-40, 1), "finished");
        panel.AddGuideArrow(Thing(-40, 1), "finished");
        stage.Settle(2);
        var shown = panel.Object.GetAllBelow<TowardsGuide>().Where(arrow => arrow.Object.Get<Opacity>()!.Alpha > 0).ToList();
        Assert.Equal(["points", "finished"], shown.Select(arrow => arrow.Info.Value));
        Assert.True(Vector3.Distance(shown[0].LastPos, shown[1].LastPos) > 90);
        UIManager.TryCloseWindow<PanelAlartGuide>();
    }

    [Fact]
    public void NoArrowIsNeededWhereAThingShowsItsOwnSign()
    {
        using var entered = Enter();
        var near = Thing(0, -4.5f); // at the edge of the screen, and still on it
        SystemUIHelper.CreateTowardsGuide(near.Object, "points");
        SystemUIHelper.CreateTowardsGuide(Thing(-40, 0).Object, "points"); // the panel is still on its way
        stage.Settle(2);
        var panel = UIManager.TryGetWindow<PanelAlartGuide>()!;
        Assert.Equal(0, Shown());
        Place(near, 0, -40);
        stage.World.Run(2, 0.1f);
        Assert.Equal(1, Shown());
        near.Object.DestroyNow();
        stage.World.Run(2, 0.1f);
        Assert.Equal(1, Shown()); // the second one's turn
        UIManager.TryCloseWindow<PanelAlartGuide>();

        int Shown() =>
            panel
                .Object.GetAllBelow<TowardsGuide>()
                .Count(arrow => arrow.Transform.LocalScale.X > 0.1f && arrow.Object.Get<Opacity>()!.Alpha > 0);
    }

    [Theory]
    [InlineData(180, -30, 270, 18)]
    [InlineData(300, -30, 30, 18)]
    [InlineData(180, 30, 95, 17)]
    public void AModelTurnsByAQuarter(float from, float drag, float to, int steps)
    {
        using var entered = Enter();
        var node = new SceneObject("node", UIManager.Instance!.normalRoot, flat: true).Add<NPCModelNode>();
        var model = new SceneObject("model", node.Object);
        model.Transform.LocalRotation = Turning.Yaw(from);
        node.effectGO = model;
        node.OnPointerDown(null);
        node.OnDrag(new() { Delta = new(drag, 0) });
        for (int i = 1; i < steps; i++)
        {
            stage.World.Frame(1 / 60f);
            node.OnDrag(new() { Delta = new(-drag, 0) }); // has to wait for the next frame
        }
        Assert.NotEqual(to, MathF.Round(model.Transform.Angles.Y));
        stage.World.Frame(1 / 60f);
        Assert.Equal(to, MathF.Round(model.Transform.Angles.Y));
        stage.World.Run(0.2f, 1 / 60f);
        Assert.Equal(to, MathF.Round(model.Transform.Angles.Y));
    }

    [Fact]
    public void EachHidingOfAModelNeedsItsShow()
    {
        using var entered = Enter();
        var node = new SceneObject("node", UIManager.Instance!.normalRoot, flat: true).Add<NPCModelNode>();
        void Hide(bool hide) => ClientNotifier.Instance.Notify<NPCModelNode>(GameLogType.HideNpcModelShow, new(hide));
        Hide(true);
        var model = new SceneObject("model", node.Object);
        model.Transform.LocalScale = new(100);
        node.effectGO = model;
        Hide(true);
        Hide(false);
        Assert.Equal(Vector3.Zero, model.Transform.LocalScale);
        Hide(false);
        Assert.Equal(new(100), model.Transform.LocalScale);
    }

    [Fact]
    public void TheSceneComesBackWithTheLastWindow()
    {
        using var entered = Enter();
        var camera = GameController.SceneCamera!;
        BlurSceneWallPaper.SetCamera(camera);
        BlurSceneWallPaper.CaptureAndDisableCamera();
        BlurSceneWallPaper.CaptureAndDisableCamera();
        BlurSceneWallPaper.ResumeAndEnableCamera();
        Assert.False(camera.Enabled);
        BlurSceneWallPaper.ResumeAndEnableCamera();
        Assert.True(camera is { Enabled: true, Target: null });
    }

    [Fact]
    public void RewardsLandAndTheirLayerEndsLater()
    {
        using var entered = Enter();
        SystemUIHelper.createPrefabAsync(UIManager.Instance!.FloatingLayer, PanelFlyItem.PrefabFile);
        stage.Settle(0.1f);
        var layer = PanelFlyItem.Instance!;
        layer.AddFly(GameCommandType.AddCoin, 0, new(0, 0, 0), new(300, 200, 0));
        stage.Settle(0.1f);
        var icon = layer.Object.GetBelow<FlyItems>()!;
        stage.World.Run(1.3f, 0.05f);
        Assert.InRange(Vector3.Distance(icon.Transform.Position, new(300, 200, 0)), 0, 60);
        stage.World.Run(0.4f, 0.05f);
        Assert.True(icon.Gone);
        DeviceClock.Instance.Fixed += TimeSpan.FromSeconds(31);
        stage.World.Run(1.2f, 0.1f);
        Assert.True(layer.Gone);
    }

    [Fact]
    public void WhatFliesStaysBehindAWindowThatOpensMeanwhile()
    {
        using var entered = Enter();
        SystemUIHelper.CreateFlyItem(GameCommandType.AddCoin, 0, default, new(300, 200, 0));
        stage.Settle(0.1f);
        var flights = PanelFlyItem.Instance!.Object;
        Assert.Equal(UIManager.Instance!.FloatingLayer, flights.Parent);
        UIManager.Instance.OpenWindow<ModelBoard>("Assets/Prefabs/UI/Samples/Models.prefab");
        stage.Settle(0.1f);
        var window = UIManager.TryGetWindow<ModelBoard>()!;
        Assert.Equal((window.Object.Parent, window.Object.Index - 1), (flights.Parent, flights.Index));
        SystemUIHelper.CreateFlyItem(GameCommandType.AddCoin, 0, default, new(300, 200, 0));
        Assert.Equal(UIManager.Instance.FloatingLayer, flights.Parent);
        window.Close();
        PanelFlyItem.CleanLayer();
    }
}
