/*
 * Checks cameras, picking with rays and the cached picture of a scene in space. Each test gets its
 * own Stage and scene, to which AddCamera, AddBox and AddCrate add what it needs. The tests of the
 * cached picture look at no pixels but run frames and read the renderer's Counts: no meshes means
 * that the picture at hand was only shown again. Settle therefore comes before a change and Meshes
 * after it, and as each call of Meshes runs a frame, two calls give the counts of two frames.
 */
using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class SpaceTests : IDisposable
{
    /// <summary>
    /// Twice as wide as high, with its middle at (500, 250); the expected pixels and the Aspect of
    /// 2 rest on this.
    /// </summary>
    readonly Stage stage = new(1000, 500);
    readonly SceneObject scene;

    public SpaceTests() => scene = stage.World.AddScene("shop");

    public void Dispose() => stage.Dispose();

    /// <summary>Adds a camera that looks along +z from 10 metres before the origin.</summary>
    Camera AddCamera(Action<Camera>? set = null)
    {
        var camera = new SceneObject("camera", scene).Add<Camera>();
        camera.Transform.LocalPosition = new(0, 0, -10);
        camera.Background = Color.Black;
        // Runs last, so a test can replace the place and background set above.
        set?.Invoke(camera);
        return camera;
    }

    SceneObject AddBox(string name, Vector3 at, Layer layer = Layer.Shop, Vector3? size = null)
    {
        var box = new SceneObject(name, scene) { Layer = layer };
        box.Transform.LocalPosition = at;
        box.Add<BoxCollider>().Size = size ?? Vector3.One;
        return box;
    }

    // ---- cameras

    [Theory]
    [InlineData(false, 0, 0, 0, 500, 250, 10)]
    [InlineData(false, 1, 0, 0, 525, 250, 10)] // at 10 metres, a view of 90 degrees reaches 10 metres up and down
    [InlineData(false, 0, 2, -5, 500, 350, 5)]
    [InlineData(false, -4, -2, 10, 450, 225, 20)]
    [InlineData(true, 1, 2, 0, 550, 350, 10)]
    [InlineData(true, 1, 2, 50, 550, 350, 60)] // no perspective
    public void PointsLandOnTheirPixels(bool orthographic, float x, float y, float z, float pixelX, float pixelY, float ahead)
    {
        // At 20 metres, 250 pixels cover 20 metres, or 12.5 a metre: (-4, -2) lands at 500 - 50
        // and 250 - 25. Without perspective, a Size of 5 gives 50 pixels a metre at any depth.
        var camera = AddCamera(c => (c.Orthographic, c.FieldOfView, c.Size) = (orthographic, 90, 5));
        var seen = camera.ToScreen(new(x, y, z));
        Assert.Equal(pixelX, seen.X, 0.01);
        Assert.Equal(pixelY, seen.Y, 0.01);
        // Z is the distance ahead of the camera, which stands at -10: a point at z = 50 gives 60.
        Assert.Equal(ahead, seen.Z, 0.001);

        // Now the way back. The cross product of parallel vectors is zero, so any length left over
        // means that the ray passes beside the point.
        var ray = camera.ScreenRay(new(seen.X, seen.Y));
        var way = new Vector3(x, y, z) - ray.Origin;
        Assert.True(Vector3.Cross(way, ray.Direction).Length() < 0.001f, "the ray through the pixel misses the point");
    }

    [Fact]
    public void TheShapeOfTheScreenAndOfATextureDecidesTheWidth()
    {
        var camera = AddCamera();
        Assert.Equal(2, camera.Aspect);
        // From here on the texture's size counts instead of the screen's, so the origin lands at
        // 150, the middle of 300.
        camera.Target = stage.World.Renderer.MakeTarget(300, 300);
        Assert.Equal(1, camera.Aspect);
        Assert.Equal(150, camera.ToScreen(default).X, 0.01);
    }

    [Fact]
    public void AnObjectKnowsItsScene()
    {
        var thing = new SceneObject("thing", new SceneObject("shelf", scene));
        Assert.Same(scene, thing.Scene);
        Assert.Same(scene, scene.Scene);
        Assert.Same(stage.World.Main, new SceneObject("other").Scene);
    }

    // ---- picking

    [Fact]
    public void TheNearestBoxOfTheMaskIsHit()
    {
        var camera = AddCamera(c => c.PointerMask = LayerMask.Of(Layer.Shop, Layer.Furniture));
        var far = AddBox("far", new(0, 0, 5));
        var near = AddBox("near", default);
        // Nearest to the camera but on a layer outside the mask, so it's passed over until its
        // layer changes below.
        var other = AddBox("other", new(0, 0, -5), Layer.Inn);
        // Asks anew on each call and runs no frame, so picking has to notice each change below at
        // once.
        SpaceHit? Hit() => Picking.Hit(stage.World, camera, new(500, 250));

        // The camera is at z = -10 and the box's near side at -0.5, hence 9.5.
        Assert.Equal((near, 9.5f), (Hit()!.Value.Object, Hit()!.Value.Distance));
        Assert.Equal(new Vector3(0, 0, -0.5f), Hit()!.Value.Point);
        near.Active = false;
        Assert.Same(far, Hit()!.Value.Object);
        other.Layer = Layer.Furniture;
        Assert.Same(other, Hit()!.Value.Object);
        other.DestroyNow();
        far.Get<BoxCollider>()!.Enabled = false;
        Assert.Null(Hit());
    }

    [Fact]
    public void ATurnedAndScaledBoxIsHitWhereItStands()
    {
        // The length of 4 is doubled by the scale and turned a quarter, so the box lies along z
        // from -4 to 4 and is only 0.2 wide around x = 3. That is why 3.9 is hit, while 4.1 and x
        // = 3.2 are missed.
        var box = AddBox("box", new(3, 0, 0), size: new(4, 1, 0.2f));
        box.Transform.LocalRotation = Turning.Yaw(90);
        box.Transform.LocalScale = new(2, 1, 1);
        float? At(float x, float z) => Picking.Cast(stage.World, new(new(x, 10, z), -Vector3.UnitY), LayerMask.All)?.Distance;

        Assert.Equal(9.5f, At(3, 3.9f)!.Value, 0.001f);
        Assert.Null(At(3, 4.1f));
        Assert.Null(At(3.2f, 0));
        var around = box.Get<BoxCollider>()!.WorldBox;
        // The box around it follows the turn: the 8 metres now count along z.
        Assert.True(Vector3.Distance(new(0.2f, 1, 8), around.Size) < 0.001f);
    }

    [Fact]
    public void ACubeStandsForThingsWithoutABox()
    {
        var thing = new SceneObject("thing", scene);
        thing.Transform.LocalPosition = new(1, 2, 3);
        Assert.Equal(Box3.Around(new(1, 2, 3), Vector3.One), BoxCollider.Around(thing));
        var part = new SceneObject("part", thing);
        part.Add<BoxCollider>().Centre = new(0, 5, 0);
        new SceneObject("other", thing).Add<BoxCollider>().Size = new(2);
        // The part's box reaches up to 2 + 5 + 0.5 = 7.5, and the other, 2 metres wide around (1,
        // 2, 3), starts at (0, 1, 2). The result encloses both.
        Assert.Equal(new Box3(new(0, 1, 2), new(2, 7.5f, 4)), BoxCollider.Around(thing));
    }

    // ---- the cached picture

    static readonly Model crate = new()
    {
        Positions = [new(0, 0, 0), new(1, 0, 0), new(0, 1, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Colors = [~0u, ~0u, ~0u],
        Indices = [0, 1, 2],
        Max = Vector3.One,
    };

    /// <summary>
    /// All crates share one model of a single triangle, so Counts.Triangles tells how many were
    /// drawn.
    /// </summary>
    ModelView AddCrate(float x, Layer layer = Layer.Shop)
    {
        var view = new SceneObject("crate", scene) { Layer = layer }.Add<ModelView>();
        view.Transform.LocalPosition = new(x, 0, 0);
        view.Model = crate;
        return view;
    }

    /// <summary>
    /// Runs a frame of 0.1 seconds, so measuring also moves the scene on.
    /// </summary>
    int Meshes()
    {
        stage.World.Frame(0.1f);
        return stage.World.Renderer.Counts.Meshes;
    }

    /// <summary>Runs frames until only the cached picture is drawn.</summary>
    void Settle()
    {
        // Two seconds give the pieces time to come to rest in the cached picture. The check
        // afterwards fails if something keeps being drawn.
        for (int i = 0; i < 20; i++)
            Meshes();
        Assert.Equal(0, Meshes());
    }

    /// <summary>
    /// Each entry has words for the failure message and a change that must make the cached picture
    /// out of date. The test is passed in because static data can't reach its scene. The other
    /// model reuses the same arrays, so a new object alone must be enough.
    /// </summary>
    public static TheoryData<string, Action<SpaceTests, ModelView, Camera>> Changes =>
        new()
        {
            { "moves", (_, view, _) => view.Transform.LocalPosition += Vector3.UnitX },
            { "moves with its parent", (_, view, _) => view.Object.Parent!.Transform.LocalRotation = Turning.Yaw(5) },
            { "is dyed", (_, view, _) => view.Tint = new(1, 0, 0) },
            { "turns grey", (_, view, _) => view.Material = new() { Grey = 1 } },
            {
                "is another model",
                (_, view, _) =>
                    view.Model = new()
                    {
                        Positions = crate.Positions,
                        Normals = crate.Normals,
                        Colors = crate.Colors,
                        Indices = crate.Indices,
                    }
            },
            { "is hidden", (_, view, _) => view.Object.Active = false },
            { "is destroyed", (_, view, _) => view.Object.Destroy() },
            { "leaves the camera's layers", (_, view, _) => view.Object.Layer = Layer.Inn },
            { "is no longer looked at", (_, _, camera) => camera.Mask = camera.Mask.Without(Layer.Shop) },
            { "gets company", (test, _, _) => test.AddCrate(5) },
            { "is lit by a lamp", (test, _, _) => new SceneObject("lamp", test.scene).Add<Lamp>() },
            {
                "stands in another sun",
                (test, _, _) => test.scene.GetBelow<Daylight>()!.Transform.LocalRotation = Turning.FromAngles(new(50, 10, 0))
            },
            { "is seen from elsewhere", (_, _, camera) => camera.Transform.LocalPosition += Vector3.UnitY * 0.01f },
            { "has another background", (_, _, camera) => camera.Background = Color.White },
        };

    [Theory]
    [MemberData(nameof(Changes))]
    public void EveryChangeIsDrawnAndThenKept(string what, Action<SpaceTests, ModelView, Camera> change)
    {
        new SceneObject("sun", scene).Add<Daylight>().Transform.LocalRotation = Turning.FromAngles(new(50, 0, 0));
        var camera = AddCamera(c => c.Mask = LayerMask.Of(Layer.Default, Layer.Shop));
        var view = AddCrate(0);
        // Stays in the mask when the first crate is hidden, destroyed or changes its layer, so
        // there is still something to draw where that one stood.
        AddCrate(0.5f, Layer.Default); // overlaps the first one
        Settle();
        change(this, view, camera);
        Assert.True(Meshes() > 0, $"a piece that {what} must be drawn anew");
        // The change may cost a few frames only; then the picture must be kept again.
        Settle();
    }

    [Fact]
    public void ManyPiecesShareFewMeshesAndMovingOnesAreDrawnByThemselves()
    {
        var camera = AddCamera();
        var views = Enumerable.Range(0, 200).Select(i => AddCrate(i * 0.01f)).ToList();
        Settle();
        for (int i = 0; i < 5; i++)
        {
            foreach (var view in views.Take(3))
                view.Transform.LocalPosition += Vector3.UnitY * 0.01f;
            camera.Transform.LocalPosition += Vector3.UnitX * 0.01f;
            // The three moving crates take a mesh each, so the other 197 share between 1 and 5.
            Assert.InRange(Meshes(), 4, 8);
        }
    }

    [Fact]
    public void WhatHasGoneTakesItsShadeAlong()
    {
        AddCamera();
        var views = Enumerable.Range(0, 10).Select(i => AddCrate(i * 0.01f)).ToList();
        Settle();
        views[5].Object.Destroy();
        // Runs all the frames even after one has drawn something, so that the time passed doesn't
        // depend on the result.
        bool Draws(int frames)
        {
            bool drawn = false;
            for (int i = 0; i < frames; i++)
            {
                stage.World.Frame(0.01f);
                drawn |= stage.World.Renderer.Counts.Meshes > 0;
            }
            return drawn;
        }
        // The three stretches follow on from one another: within 0.1 seconds the crate disappears,
        // for 0.05 nothing is drawn, and within another 0.3 its neighbours are drawn without its
        // shade. Other frame counts would shift what each one sees.
        Assert.True(Draws(10), "it must go at once");
        Assert.False(Draws(5), "a picture is drawn again and again");
        Assert.True(Draws(30), "its neighbours keep its shade");
        Settle();
    }

    [Fact]
    public void WithoutAGraphicsCardPanningDrawsLittleAndThePointerStillFindsItsPlace()
    {
        ((Renderer)stage.World.Renderer).Frugal = true;
        var camera = AddCamera(c =>
            (c.Transform.LocalPosition, c.Transform.LocalAngles, c.FieldOfView) = (new(0, 30, -30), new(45, 0, 0), 12)
        );
        camera.PanFromHere();
        // Forty columns and ten rows, one metre apart.
        for (int i = 0; i < 400; i++)
            AddCrate(0).Transform.LocalPosition = new(i % 40 - 20, 0, i / 40 - 5);
        Settle();
        int drawn = 0;
        for (int i = 0; i < 50; i++)
        {
            camera.Transform.LocalPosition += new Vector3(0.1f, 0, 0.02f);
            Meshes();
            // Each crate is one triangle. Drawing 150 of them anew in all 50 frames would make
            // 7,500, so a sum of at most 300 means that little more than what comes into view is
            // drawn.
            drawn += stage.World.Renderer.Counts.Triangles;
        }
        Assert.InRange(drawn, 30, 300); // some 150 are in sight in each frame
        // The camera first looked at the origin, and fifty steps of (0.1, 0, 0.02) make (5, 0, 1),
        // so this point must now be in the middle.
        Assert.InRange(Vector2.Distance(new(500, 250), camera.ToScreen(new(5, 0, 1)).AsVector2()), 0, 1);
        // There and back: a point 40 metres along the ray through a pixel must land on that pixel
        // again.
        Assert.InRange(Vector2.Distance(new(100, 400), camera.ToScreen(camera.ScreenRay(new(100, 400)).At(40)).AsVector2()), 0, 0.1f);
    }

    [Fact]
    public void FramesAllocateNothing()
    {
        var camera = AddCamera();
        for (int i = 0; i < 50; i++)
            AddCrate(i);
        new SceneObject("lamp", scene).Add<Lamp>();
        new SceneObject("sparks", scene).Add<Particles>();
        new SceneObject("panel", scene, flat: true).Add<Animator>();
        var figure = AddCrate(-1);
        figure.Model = new()
        {
            Positions = crate.Positions,
            Normals = crate.Normals,
            Colors = crate.Colors,
            Indices = crate.Indices,
            Joints = [0, 0, 0],
            Skeleton = [new("root", default, -1)],
            Clips = [new("walk", 1, true, [Quaternion.Identity], [0])],
        };
        figure.Object.Add<Animator>().SetFloat("speed", 1);
        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                // Camera and figure move in each frame, so the test doesn't measure a scene at
                // rest.
                camera.Transform.LocalPosition += Vector3.UnitX * 0.001f;
                figure.Transform.LocalPosition += Vector3.UnitZ * 0.001f;
                stage.World.Frame(0.01f);
            }
        }
        // A first run lets buffers grow and code be compiled, so that only the steady state is
        // measured.
        Frames(200);
        long allocated = Allocated.By(() => Frames(200));
        // Leaves 10 bytes a frame. A single object of 24 bytes in each of the 200 frames would
        // make 4,800 and fail.
        Assert.InRange(allocated, 0, 2000);
    }

    [Fact]
    public void ModelsInWindowsAreDrawnThereAndNotInSpace()
    {
        AddCamera();
        var canvas = new SceneObject("canvas", stage.World.Main, flat: true);
        canvas.Add<Canvas>();
        var window = new SceneObject("window", canvas, flat: true);
        var model = new SceneObject("model", window);
        model.Transform.LocalScale = new(100);
        model.Add<ModelView>().Model = crate;
        for (int i = 0; i < 10; i++)
            Meshes();
        // A crate in the scene would have settled at 0 by now; in a window it's drawn in each
        // frame.
        Assert.Equal(1, Meshes());
        Assert.Equal(1, stage.World.Renderer.Counts.Quads);
        // Far out of sight but still finite: a quarter of the greatest value leaves room for sums
        // that mustn't reach infinity.
        window.Rect.AnchoredPosition = new(float.MaxValue / 4);
        for (int i = 0; i < 20; i++)
            Meshes();
        Assert.Equal(0, Meshes());
        window.Rect.AnchoredPosition = default;
        Meshes();
        Assert.Equal(1, Meshes());
        Assert.Empty(stage.Complaints);
    }

    [Fact]
    public void ACameraThatIsOffDrawsOnceWhenAsked()
    {
        AddCrate(0);
        var camera = AddCamera(c => (c.Target, c.Enabled) = (stage.World.Renderer.MakeTarget(64, 64), false));
        Assert.Equal(0, Meshes());
        // Holds for one frame only: the next one draws the crate, and the one after that draws
        // nothing.
        camera.DrawOnce();
        Assert.Equal(1, Meshes());
        Assert.Equal(0, Meshes());
    }
}
