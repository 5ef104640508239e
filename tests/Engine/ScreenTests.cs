/*
 * Draws small scenes and interfaces in real windows and compares the pixels and draw counts with
 * what they must be. Each test hands its body to OnScreen, which queues it for one background
 * thread; that thread builds a Desk, runs the body and passes the outcome back as a Task. Plain,
 * Show and Pixel make and read flat pictures, while Cube, AddBox and BoxesOnAFloor build scenes in
 * space. Later tests compare Glimpse, the frame as it is shown, with Capture, the finished
 * picture, so the order of Frame, Capture and Run decides what is already cached when a change
 * comes.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Color = Morvex.Engine.Color;

namespace Morvex.Tests.Engine;

/// <summary>Marks a test that needs a screen, real or virtual.</summary>
sealed class ScreenFactAttribute : FactAttribute
{
    /// <summary>
    /// The compiler fills in both caller attributes where the attribute is used, so the base class
    /// gets the place of the test and not of this constructor.
    /// </summary>
    public ScreenFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1)
        : base(file, line)
    {
        // An unset and an empty DISPLAY both fail the pattern. A Skip text makes xunit report the
        // test as skipped without running it.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
            Skip = "There is no screen.";
    }
}

/// <summary>The only tests that open a window and check its pixels. The graphics library needs a single thread for all of them.</summary>
public sealed class ScreenTests
{
    /// <summary>
    /// Bodies wait here for the one thread. Nothing completes the collection, so the loop below
    /// blocks while it is empty and doesn't end.
    /// </summary>
    static readonly BlockingCollection<Action> work = [];

    static ScreenTests() =>
        new Thread(() =>
        {
            // Bodies run one after another in the order they were added. An exception that got out
            // would end more than one test, so OnScreen catches it inside the action.
            foreach (var action in work.GetConsumingEnumerable())
                action();
        })
        {
            // The thread waits forever, and a foreground thread would keep the process alive with
            // it.
            IsBackground = true,
        }.Start();

    /// <summary>
    /// Returns at once; the Task ends when the body has run on the window's thread, and through it
    /// xunit learns of a failure.
    /// </summary>
    static Task OnScreen(Action<Desk> test, bool? card = null)
    {
        var done = new TaskCompletionSource();
        work.Add(() =>
        {
            try
            {
                // Lives as long as the try block, so it's disposed on this same thread, after a
                // failed assertion too, before the next body opens its own window.
                using var board = new Desk(new RaylibRenderer("Tests", 400, 225, hidden: true, card));
                test(board);
                done.SetResult();
            }
            catch (Exception failure)
            {
                // Failed assertions are exceptions as well. Kept in the Task, they fail one test
                // and the thread goes on.
                done.SetException(failure);
            }
        });
        return done.Task;
    }

    /// <summary>
    /// Four bytes a pixel: red, green, blue and an alpha of 255, whatever alpha `color` has. The
    /// casts cut off fractions, so 0.5 becomes 127.
    /// </summary>
    static Picture Plain(int width, int height, Color color)
    {
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < pixels.Length; i += 4)
            (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (
                (byte)(color.R * 255),
                (byte)(color.G * 255),
                (byte)(color.B * 255),
                255
            );
        return new(width, height, pixels);
    }

    /// <summary>
    /// The element is placed so that Pixel with the same x and y reads its middle.
    /// </summary>
    static Image Show(Desk board, Texture texture, float x, float y, float width, float height)
    {
        var image = board.Plain("image", x, y, width, height).Add<Image>();
        image.Sprite = new(texture);
        return image;
    }

    /// <summary>Colour at this distance from the centre of the screen, in canvas units.</summary>
    static (int R, int G, int B) Pixel(Desk board, Picture picture, float x, float y)
    {
        var at = board.Canvas.Get<Canvas>()!.ToPixels(new(x, y));
        // Rows are stored from the top while `at.Y` counts from the bottom: in a picture 225 high,
        // 0 reads row 224 and 224 reads row 0. The point must lie inside the picture.
        int i = ((picture.Height - 1 - (int)at.Y) * picture.Width + (int)at.X) * 4;
        return (picture.Pixels[i], picture.Pixels[i + 1], picture.Pixels[i + 2]);
    }

    [ScreenFact]
    public Task ColoursOpacityAndGreyArriveWhereTheyBelong() =>
        OnScreen(board =>
        {
            var white = board.World.Renderer.Upload(Plain(8, 8, Color.White));
            Show(board, white, -300, 200, 100, 100).Color = new(1, 0, 0);
            Show(board, white, 300, 200, 100, 100).Color = new(0, 1, 0, 0.5f);
            var grey = Show(board, white, -300, -200, 100, 100);
            (grey.Color, grey.Material) = (new(1, 0, 0), new() { Grey = 1 });
            board.Plain("fill", 300, -200, 100, 100).Add<RawImage>().Texture = white;
            board.World.Frame(1 / 60f);
            var picture = board.World.Renderer.Capture();
            Assert.Equal((255, 0, 0), Pixel(board, picture, -300, 200));
            // Half of 255 over black is 127.5, so rounding either way is allowed.
            Assert.InRange(Pixel(board, picture, 300, 200).G, 127, 129);
            // Pure red turned fully grey must give three equal channels; 76 of 255 means that red
            // counts for about 0.3 of the brightness.
            Assert.Equal((76, 76, 76), Pixel(board, picture, -300, -200));
            Assert.Equal((255, 255, 255), Pixel(board, picture, 300, -200));
            Assert.Equal((0, 0, 0), Pixel(board, picture, 0, 0));
            // The red square ends at y = 150, so this point lies 10 units below it and must have
            // stayed black.
            Assert.Equal((0, 0, 0), Pixel(board, picture, -300, 140));
        });

    /// <summary>
    /// The test adds no models, so only the change from Background to Horizon fills the texture.
    /// Red must win at the top and blue at the bottom; a picture turned over would swap them and
    /// fail.
    /// </summary>
    [ScreenFact]
    public Task WhatACameraDrawsStandsUprightInTheInterface() =>
        OnScreen(board =>
        {
            var camera = new SceneObject("camera").Add<Camera>();
            (camera.Background, camera.Horizon, camera.Target) = (new(1, 0, 0), new(0, 0, 1), board.World.Renderer.MakeTarget(64, 64));
            var element = board.Plain("seen", 0, 0, 400, 400);
            element.Add<RawImage>().Texture = camera.Target;
            board.World.Run(0.1f);
            var picture = board.World.Renderer.Capture();
            var (above, below) = (Pixel(board, picture, 0, 180), Pixel(board, picture, 0, -180));
            Assert.True(above.R > 2 * above.B && below.B > 2 * below.R, $"{above} above {below}");
        });

    /// <summary>Adds and removes more pictures than a page holds, along with letters of many sizes.</summary>
    [ScreenFact]
    public Task AFullPageNeverShowsAFault() =>
        OnScreen(board =>
        {
            var renderer = board.World.Renderer;
            // The fixed seed gives the same sizes and colours in each run, so a failure can be
            // repeated.
            var random = new Random(3);
            var shown = new List<(Image Image, Color Color, Vector2 At)>();
            var text = board.Plain("text", 0, 300, 1300, 140).Add<Text>();
            for (int i = 0; i < 40; i++)
            {
                // Ten columns and four rows: i = 0 lies at (-540, -270) and i = 39 at (540, 60).
                // Elements of 100 by 90 leave gaps between them, and the text stays clear above
                // the top row.
                var at = new Vector2(i % 10 * 120 - 540, i / 10 * 110 - 270);
                shown.Add((Show(board, renderer.Upload(Plain(4, 4, Color.White)), at.X, at.Y, 100, 90), Color.White, at));
            }
            for (int round = 0; round < 12; round++)
            {
                for (int i = 0; i < shown.Count; i++)
                {
                    var (image, _, at) = shown[i];
                    // Nothing is drawn between this and the new Sprite, so no frame uses a
                    // released texture.
                    renderer.Release(image.Sprite!.Texture);
                    var color = Color.Bytes(random.Next(256), random.Next(256), random.Next(256));
                    image.Sprite = new(renderer.Upload(Plain(random.Next(300, 400), random.Next(300, 400), color), mipmaps: true));
                    // The tuple taken from the list is a copy, so the new colour must be written
                    // back for the comparison below.
                    shown[i] = (image, color, at);
                }
                (text.Value, text.Size) = ("Letters 字 " + round, 20 + round * 9);
                board.World.Frame(1 / 60f);
                var picture = renderer.Capture();
                // Samples the middle and two opposite corners, 4 units inside the edges, so that a
                // neighbour bleeding in at the border is noticed too.
                foreach (var (_, color, at) in shown)
                foreach (var corner in new Vector2[] { new(0, 0), new(-46, -41), new(46, 41) })
                {
                    var (r, g, b) = Pixel(board, picture, at.X + corner.X, at.Y + corner.Y);
                    Assert.True(
                        Math.Abs(r - color.R * 255) + Math.Abs(g - color.G * 255) + Math.Abs(b - color.B * 255) < 6,
                        $"Round {round}: {color} is {(r, g, b)} at {at + corner}."
                    );
                }
            }
        });

    /// <summary>
    /// Fill builds the same interface on both desks. Tests without a window can rely on the counts
    /// of NullRenderer only as long as these agree with the real ones.
    /// </summary>
    [ScreenFact]
    public Task BothRenderersCountAlike() =>
        OnScreen(board =>
        {
            FrameCounts Fill(Desk on)
            {
                var clip = on.Plain("clip", 0, 0, 300, 200);
                clip.Add<Clipping>();
                for (int i = 0; i < 30; i++)
                {
                    // At y = 90 and 40 high, the boxes reach up to 110 before turning, past the
                    // clip's edge at 100, so parts of them are cut off.
                    var box = on.Plain("box", i * 10 - 150, 90, 60, 40, clip);
                    box.Add<Image>().Sprite = new(on.World.Renderer.Upload(Plain(20 + i, 20, Color.White))) { Border = new(5) };
                    (box.Rect.LocalAngles, box.Add<Text>().Value) = (new(0, 0, i * 7), $"字 {i}");
                }
                on.World.Run(0.1f);
                return on.World.Renderer.Counts;
            }
            var real = Fill(board);
            // Must have the size of the real window, since the layout and what is in sight depend
            // on it.
            using var without = new Desk(new NullRenderer(400, 225));
            Assert.Equal(real, Fill(without));
        });

    /// <summary>
    /// Builds a cube of side 1 around the origin. Each face has four corners of its own, 24 in all,
    /// because corners shared between faces couldn't carry a separate normal for each.
    /// </summary>
    static Model Cube(uint color, params Model.Joint[] skeleton)
    {
        List<Vector3> places = [],
            normals = [];
        List<ushort> indices = [];
        foreach (var out1 in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ })
        {
            // Moving the coordinates round by one gives another axis, at right angles to the
            // first: (1, 0, 0) becomes (0, 0, 1).
            var side = new Vector3(out1.Y, out1.Z, out1.X);
            var up = Vector3.Cross(out1, side);
            // Taken before this face's corners are added, as its indices count from here: the
            // second face starts at 4 and gets 4, 5, 6 and 4, 6, 7.
            ushort first = (ushort)places.Count;
            // Goes round the face in order, which the index pattern below needs. Halving puts each
            // corner at 0.5 or -0.5: for the first face, (-1, -1) gives (0.5, 0.5, -0.5).
            foreach (var (x, y) in new[] { (-1, -1), (1, -1), (1, 1), (-1, 1) })
                places.Add((out1 + side * x + up * y) / 2);
            normals.AddRange(Enumerable.Repeat(out1, 4));
            foreach (int corner in new[] { 0, 1, 2, 0, 2, 3 })
                indices.Add((ushort)(first + corner));
        }
        // Min and Max aren't worked out from Positions, so they have to be changed along with
        // them.
        return new()
        {
            Positions = [.. places],
            Normals = [.. normals],
            Colors = [.. places.Select(_ => color)],
            Indices = [.. indices],
            Skeleton = skeleton,
            Min = new(-0.5f),
            Max = new(0.5f),
        };
    }

    /// <summary>
    /// The cube has side 1, so `size` acts directly as its measure in metres. Red is the lowest
    /// byte of the colour: 0x000000FF is red and 0x00FF0000 blue.
    /// </summary>
    static ModelView AddBox(SceneObject scene, uint color, Vector3 at, Vector3 size)
    {
        var view = new SceneObject("box", scene).Add<ModelView>();
        (view.Model, view.Transform.LocalPosition, view.Transform.LocalScale) = (Cube(color), at, size);
        return view;
    }

    /// <summary>A red wall that stays, and a blue box that moves behind it, beside it and in front of it.</summary>
    [ScreenFact]
    public Task WhatMovesAndWhatStandsHideOneAnother() =>
        OnScreen(board =>
        {
            var scene = board.World.AddScene("space");
            AddBox(scene, 0x000000FF, default, new(2, 4, 0.2f));
            var box = AddBox(scene, 0x00FF0000, new(0, 0, 3), Vector3.One);
            // Looks along +z, so a smaller z is nearer. Size is half the height in view, which
            // makes 7.5 metres.
            var camera = new SceneObject("camera", scene).Add<Camera>();
            (camera.Transform.LocalPosition, camera.Orthographic, camera.Size, camera.Background) = (
                new(0, 0, -10),
                true,
                3.75f,
                new(0, 1, 0)
            );

            // 100 canvas units are one metre
            char Seen(float x, float y)
            {
                var (r, g, b) = Pixel(board, board.World.Renderer.Capture(), x * 100, y * 100);
                // One channel must lead both others by more than 40, which leaves room for
                // shading. Anything mixed gives '?' and fails the comparison.
                return r > g + 40 && r > b + 40 ? 'r'
                    : g > r + 40 && g > b + 40 ? 'g'
                    : b > r + 40 && b > g + 40 ? 'b'
                    : '?';
            }
            for (int i = 0; i < 3; i++)
                board.World.Frame(0.2f);
            // Each case holds the box's x and z and the colours expected at (0, 0) and (2, 0). At
            // x = 2 the box covers 1.5 to 2.5, clear of the wall that ends at 1, so depth matters
            // only at x = 0.
            foreach (
                var (x, z, middle, right) in new[] { (0f, 3f, 'r', 'g'), (2f, 3f, 'r', 'b'), (2f, -3f, 'r', 'b'), (0f, -3f, 'b', 'g') }
            )
            {
                box.Transform.LocalPosition = new(x, 0, z);
                board.World.Frame(0.02f);
                // The last two samples are the same in all cases: the box reaches only 0.5 up,
                // below 1.5, and nothing stands at x = -2.
                Assert.Equal((middle, right, 'r', 'g'), (Seen(0, 0), Seen(2, 0), Seen(0, 1.5f), Seen(-2, 0)));
            }

            // the same in a texture, transparent where there is nothing
            camera.Enabled = false;
            var texture = board.World.Renderer.MakeTarget(300, 300);
            (camera.Target, camera.Background) = (texture, Color.Clear);
            // The camera is off, so it draws only because of this request, during the next Frame.
            camera.DrawOnce();
            // As high as the 7.5 metres in view, so a metre stays 100 units and Seen still works.
            board.Plain("picture", 0, 0, 750, 750).Add<RawImage>().Texture = texture;
            board.World.Frame(0.02f);
            // The box still stands in front of the wall from the last case. At x = -2 the clear
            // texture lets the black behind it through.
            Assert.Equal(('b', 'r', (0, 0, 0)), (Seen(0, 0), Seen(0, 1.5f), Pixel(board, board.World.Renderer.Capture(), -200, 0)));
            Assert.True(Seen(0, 1.9f) == 'r' && Seen(0, -1.9f) == 'r');
        });

    /// <summary>Draws many turned boxes of about a pixel each, with and without sorting out triangles that can't be seen.</summary>
    [ScreenFact]
    public Task SortingOutTrianglesChangesNoPixel() =>
        OnScreen(board =>
        {
            var (scene, random, renderer) = (board.World.AddScene("space"), new Random(7), (Renderer)board.World.Renderer);
            for (int i = 0; i < 300; i++)
            {
                // Twenty columns, fifteen rows, sizes from 0.03 to 0.21 metres and a different
                // turn for each box, so edges meet the pixel grid in many ways.
                var view = new SceneObject("box", scene).Add<ModelView>();
                (view.Model, view.Transform.LocalPosition) = (
                    Cube((uint)random.Next(0xFFFFFF)),
                    new(i % 20 * 0.37f - 3.7f, i / 20 * 0.41f - 3, 0)
                );
                (view.Transform.LocalAngles, view.Transform.LocalScale) = (new(i * 17, i * 29, 0), new(0.03f + i % 7 * 0.03f));
            }
            var camera = new SceneObject("camera", scene).Add<Camera>();
            (camera.Transform.LocalPosition, camera.Background, camera.Target) = (new(0, 0, -15), Color.Black, renderer.MakeTarget(64, 64));
            board.Plain("picture", 0, 0, 750, 750).Add<RawImage>().Texture = camera.Target;
            (byte[] Pixels, int Triangles) Draw(bool frugal)
            {
                // Only this switch differs between the two drawings, so any difference in pixels
                // comes from it.
                renderer.Frugal = frugal;
                board.World.Frame(0.02f);
                return (renderer.Capture().Pixels, renderer.Counts.Triangles);
            }
            var (all, few) = (Draw(false), Draw(true));
            Assert.Equal(all.Pixels, few.Pixels);
            // At most three of a box's six faces can look towards the camera, so no more than half
            // of the triangles may remain. At least 1 proves that the second picture was really
            // drawn.
            Assert.InRange(few.Triangles, 1, all.Triangles / 2);
        });

    /// <summary>Boxes on a floor under a low sun, drawn as without a graphics card unless `card` is set.</summary>
    static (Camera Camera, List<ModelView> Boxes) BoxesOnAFloor(Desk board, bool card = false)
    {
        ((Renderer)board.World.Renderer).Frugal = !card;
        var scene = board.World.AddScene("space");
        // One metre thick around y = -0.5, so its upper side lies at 0, where the boxes, 2 high
        // around y = 1, stand.
        var floor = AddBox(scene, 0x00C0C0C0, new(0, -0.5f, 0), new(60, 1, 60));
        var random = new Random(5);
        // Nine by nine boxes, 3 metres apart, from -12 to 12; boxes[40] is the one in the middle.
        // Without ToList, each walk through the sequence would add new boxes.
        var boxes = Enumerable
            .Range(0, 81)
            .Select(i => AddBox(scene, (uint)random.Next(0xFFFFFF), new(i % 9 * 3 - 12, 1, i / 9 * 3 - 12), new(1, 2, 1)))
            .ToList();
        new SceneObject("sun", scene).Add<Daylight>().Transform.LocalAngles = new(25, 70, 0);
        var camera = new SceneObject("camera", scene).Add<Camera>();
        (camera.Transform.LocalPosition, camera.Transform.LocalAngles, camera.FieldOfView, camera.Background) = (
            new(0, 30, -30),
            new(45, 0, 0),
            15,
            Color.White
        );
        // Comes after the camera's place and angles are set, as panning starts from where it
        // stands.
        camera.PanFromHere(floor.Object.Add<BoxCollider>());
        return (camera, boxes);
    }

    /// <summary>After each step, the cached and patched picture must match one drawn from scratch.</summary>
    [ScreenFact]
    public Task AKeptPictureThatSlidesAndIsPatchedShowsNoSeam() =>
        OnScreen(board =>
        {
            var (camera, boxes) = BoxesOnAFloor(board);
            void Check(string after)
            {
                board.World.Frame(0.02f);
                var kept = board.World.Renderer.Capture();
                // Switches between two values, so that each call of Check brings a real change.
                camera.Halo = camera.Halo == null ? Color.Clear : null; // invisible, but forces everything to be redrawn
                var fresh = board.World.Renderer.Capture();
                // Compares single bytes: of the 360,000 in 400 by 225 pixels, fewer than 200 may
                // be off by more than 24.
                int wrong = kept.Pixels.Zip(fresh.Pixels).Count(pair => Math.Abs(pair.First - pair.Second) > 24);
                Assert.True(wrong < 200, $"{wrong} values differ after {after}.");
            }
            Check("the start");
            // The camera isn't put back between the ways, so each one goes on with the picture
            // that the last one left.
            foreach (var way in new Vector3[] { new(0.7f, 0, 0), new(-0.9f, 0, 0.6f), new(0.3f, 0, -1.1f) })
            {
                for (int i = 0; i < 8; i++)
                {
                    camera.Transform.LocalPosition += way;
                    board.World.Frame(0.02f);
                }
                Check($"sliding by {way}");
            }
            // The camera stands still from here on, so only the patches around the changed boxes
            // are put to the test.
            boxes[31].Object.Destroy();
            Check("a box has gone");
            boxes[40].Transform.LocalPosition += new Vector3(1.5f, 0, -1.5f);
            Check("a box has moved");
        });

    /// <summary>Share of colour values that clearly differ between the frame on screen and the finished picture.</summary>
    static double Roughness(Desk board, int clearly = 48)
    {
        // Must come before Capture, which finishes the picture and would remove the differences to
        // be measured.
        var seen = ((RaylibRenderer)board.World.Renderer).Glimpse(board.World);
        return seen.Pixels.Zip(board.World.Renderer.Capture().Pixels).Average(pair => Math.Abs(pair.First - pair.Second) > clearly ? 1 : 0);
    }

    [ScreenFact]
    public Task AZoomingCameraStretchesWhatItHasIntoTheRightPlace() =>
        OnScreen(board =>
        {
            var (camera, _) = BoxesOnAFloor(board);
            // `way` moves the camera across the scene and `ahead` along its view, where a negative
            // value goes back. The movements add up.
            foreach (var (way, ahead) in new[] { (new Vector3(2, 0, 1), 10f), (new(-3, 0, 0), -14), (new(0, 0, -2), -12) })
            {
                board.World.Frame(0.02f);
                board.World.Renderer.Capture();
                board.World.Run(0.2f, 0.02f);
                camera.Transform.LocalPosition += way + camera.Transform.Forward * ahead;
                var renderer = (RaylibRenderer)board.World.Renderer;
                renderer.Glimpse(board.World);
                // No triangles means that the frame was made from the cached picture and not drawn
                // anew.
                Assert.Equal(0, renderer.Counts.Triangles);
                // A centimetre keeps the camera in motion for the frame that Roughness looks at,
                // while the view hardly changes.
                camera.Transform.LocalPosition += camera.Transform.Forward * 0.01f;
                Assert.InRange(Roughness(board), 0, 0.06);
            }
        });

    /// <summary>This happens when the shop is enlarged: everything in it moves, then stops while the camera zooms out.</summary>
    [ScreenFact]
    public Task WhatComesToRestDuringAZoomIsSeenEverywhere() =>
        OnScreen(board =>
        {
            var (camera, boxes) = BoxesOnAFloor(board);
            board.World.Frame(0.02f);
            board.World.Renderer.Capture();
            board.World.Run(0.2f, 0.02f);
            // All 81 boxes move in one step and then stand still; the zoom starts 0.2 seconds
            // later.
            foreach (var box in boxes)
                box.Transform.LocalPosition += new Vector3(0.4f, 0, 0);
            board.World.Run(0.2f, 0.02f);
            for (int frame = 0; frame < 40; frame++)
            {
                // Forty steps make 16 metres backwards, so floor comes into view that the first
                // picture didn't hold.
                camera.Transform.LocalPosition -= camera.Transform.Forward * 0.4f;
                board.World.Frame(0.02f);
                Thread.Sleep(5); // the bake runs in the background
            }
            camera.Transform.LocalPosition -= camera.Transform.Forward * 0.01f;
            Assert.InRange(Roughness(board), 0, 0.06);
        });

    /// <summary>Redrawing takes several frames. Until it's complete, the whole picture keeps the old light.</summary>
    [ScreenFact]
    public Task ANewLightShowsNoSeamOnItsWay() =>
        OnScreen(board =>
        {
            var (camera, boxes) = BoxesOnAFloor(board);
            var heavy = Cube(0x00C0C0C0);
            // Each box gets its 12 triangles 60 times over, 720 in all. It looks the same but
            // takes far more work, so that redrawing is spread over several frames.
            heavy = new()
            {
                Positions = heavy.Positions,
                Normals = heavy.Normals,
                Colors = heavy.Colors,
                Indices = [.. Enumerable.Repeat(heavy.Indices, 60).SelectMany(static all => all)],
                Min = heavy.Min,
                Max = heavy.Max,
            };
            foreach (var box in boxes)
                box.Model = heavy;
            board.World.Frame(0.02f);
            var before = board.World.Renderer.Capture();
            board.World.Run(0.5f, 0.02f);
            board.World.FindAll<Daylight>().Single().SunStrength = 0.2f;
            // ToList takes the forty glimpses now. A lazy sequence would take them after Capture
            // has finished the picture.
            var seen = Enumerable.Range(0, 40).Select(_ => ((RaylibRenderer)board.World.Renderer).Glimpse(board.World)).ToList();
            var after = board.World.Renderer.Capture();
            static double Off(Picture one, Picture other) =>
                one.Pixels.Zip(other.Pixels).Average(pair => Math.Abs(pair.First - pair.Second) > 24 ? 1 : 0);
            // Makes sure that the light changes the picture at all, or the checks below would
            // prove nothing.
            Assert.InRange(Off(before, after), 0.15, 1);
            // Each frame must be close to the old picture or to the new one. A frame with both
            // lights side by side is far from both, so even the smaller share would be too large.
            Assert.All(seen, picture => Assert.InRange(Math.Min(Off(picture, before), Off(picture, after)), 0, 0.03));
            Assert.InRange(Off(seen[0], before), 0, 0.03);
            Assert.InRange(Off(seen[^1], after), 0, 0.03);
        });

    /// <summary>With a graphics card, a moving view is drawn straight into the window, and one at rest comes from the cached picture.</summary>
    [ScreenFact]
    public Task AMovingViewLooksLikeOneAtRest() =>
        OnScreen(
            board =>
            {
                var (camera, _) = BoxesOnAFloor(board, card: true);
                board.World.Frame(0.02f);
                board.World.Renderer.Capture();
                // Moves just before the glimpse, so that frame belongs to a moving view, while the
                // Capture in Roughness gives the one at rest. The limit of 24 finds finer
                // differences than the usual 48.
                camera.Transform.LocalPosition += new Vector3(0.7f, 0, 0.4f);
                Assert.InRange(Roughness(board, clearly: 24), 0, 0.008);
            },
            card: true
        );

    /// <summary>With a graphics card, edges must not become jagged for a moment, neither elsewhere nor around the change.</summary>
    [ScreenFact]
    public Task AChangeLeavesTheRestOfThePictureAlone() =>
        OnScreen(
            board =>
            {
                var (_, boxes) = BoxesOnAFloor(board, card: true);
                board.World.Frame(0.02f);
                board.World.Renderer.Capture();
                board.World.Run(0.2f, 0.02f);
                boxes[40].Object.Destroy();
                board.World.Frame(0.02f);
                // Of 360,000 values, 0.0002 are 72, so hardly an edge may change.
                Assert.InRange(Roughness(board), 0, 0.0002);
            },
            card: true
        );

    /// <summary>A new object whose bounds enclose the scene, such as fences, must not darken it before it's part of the cached picture.</summary>
    [ScreenFact]
    public Task WhatHasJustComeAndLiesAroundEverythingThrowsNoSoftShadow() =>
        OnScreen(board =>
        {
            var (camera, _) = BoxesOnAFloor(board);
            board.World.Frame(0.02f);
            var before = board.World.Renderer.Capture();
            board.World.Run(0.2f, 0.02f);
            // The bounds cover 50 by 50 metres, but two corners of the triangle are the same, so
            // it has no area and shows nothing itself. Any darkening must come from the bounds.
            new SceneObject("fences", camera.Object.Parent).Add<ModelView>().Model = new()
            {
                Positions = [new(-25, 0.1f, -25), new(25, 0.1f, 25), new(25, 0.1f, 25)],
                Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
                Colors = [0, 0, 0],
                Indices = [0, 1, 2],
                Min = new(-25, 0, -25),
                Max = new(25, 1, 25),
            };
            board.World.Frame(0.02f);
            var seen = ((RaylibRenderer)board.World.Renderer).Glimpse(board.World);
            // Takes the mean difference and not a share, so a faint darkening spread over the
            // whole picture counts too.
            Assert.InRange(seen.Pixels.Zip(before.Pixels).Average(pair => Math.Abs(pair.First - pair.Second)), 0, 1.5);
        });

    /// <summary>All figures walk towards the camera, some of them behind boxes.</summary>
    [ScreenFact]
    public Task ACrowdThatIsDrawnInTurnsIsSeenWhereItIs() =>
        OnScreen(board =>
        {
            var (camera, _) = BoxesOnAFloor(board);
            var figures = Enumerable
                .Range(0, 30)
                .Select(i => AddBox(camera.Object.Parent!, 0x000000FF, new(i % 6 * 2.4f - 6, 0.5f, i / 6 * 2.2f - 4), new(0.8f)))
                .ToList();
            // Replaces each plain cube by one with a single joint, so that these models have a
            // skeleton.
            foreach (var figure in figures)
                figure.Model = Cube(0x000000FF, new Model.Joint("root", default, -1));
            board.World.Frame(0.02f);
            board.World.Renderer.Capture();
            for (int frame = 0; frame < 8; frame++)
            {
                foreach (var figure in figures)
                    figure.Transform.LocalPosition += new Vector3(0.05f, 0, -0.2f);
                board.World.Frame(0.02f);
            }
            // At most 15 meshes for 30 moving figures shows that a frame draws only some of them
            // anew. Roughness then checks that the others are still seen in the right place.
            Assert.InRange(board.World.Renderer.Counts.Meshes, 1, figures.Count / 2);
            Assert.InRange(Roughness(board), 0, 0.006);
        });
}
