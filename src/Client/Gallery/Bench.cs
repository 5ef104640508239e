/*
 * Plays the game through scripted presses and compares times, memory and draw counts with fixed
 * limits. `Run` goes from the login form into the shop with `Start`, then `Shop` measures it
 * standing, panning and while windows open. `Frames` skips the login and measures the town or the
 * shop, whichever is there. Both rely on `Measure`, which advances the world frame by frame. A
 * missed limit is only marked in the output and doesn't change what `Run` returns.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;

namespace Morvex;

/// Measures the game as it is played and prints a line a measure: what, how much, and what it should be at most.
public sealed class Bench(World world, ScriptedDevice device, TextWriter output) : Visitor(world, device)
{
    /// <summary>
    /// Frames in one measurement, and the length of its arrays. At 1/60 second each they cover 5
    /// seconds of game time.
    /// </summary>
    const int Count = 300;

    /// <summary>
    /// Only a value above the bar is marked: 16 against 16 passes, 16.5 is missed. The invariant
    /// culture keeps the decimal point the same on every machine.
    /// </summary>
    void Print(string what, double value, string unit, double bar) =>
        output.WriteLine(
            string.Create(CultureInfo.InvariantCulture, $"{what}: {value:0.##} {unit} (bar {bar:0.##}){(value > bar ? " MISSED" : "")}")
        );

    public bool Run()
    {
        // A wait that times out or a window that doesn't open ends the run with false. Other kinds
        // of exception go on to the caller.
        try
        {
            Start();
            Shop();
            return true;
        }
        catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
        {
            Log.Error($"Bench: {failure.Message}");
            return false;
        }
    }

    /// The largest shop with as many customers as it holds.
    [Sample]
    public static void ShopCrowded() => SampleCrowd.Watch(ConfigCache.ShopSourceArray.Length - 1, trades: true, SampleCrowd.Arrival);

    /// Only the frames of what is open now, once everybody has come in.
    public bool Frames()
    {
        // 900 steps of 0.1 seconds let 90 seconds of game time pass before anything is measured.
        for (int i = 0; i < 900; i++)
            World.Frame(0.1f);
        Memory.Tidy(); // as behind the curtain, which samples do without
        Rest(1);
        if (TownCamera.Instance is { } camera)
            Town(camera);
        else
            Shop();
        return true;
    }

    void Start()
    {
        Until("the login form", () => Reaches("_panelLogin/Enter"));
        using var process = Process.GetCurrentProcess();
        // `StartTime` is local time and must be converted before it is subtracted from a UTC
        // clock. Counting from the process start includes what ran before this class.
        Print("start to login form", (DeviceClock.Instance.UtcNow - process.StartTime.ToUniversalTime()).TotalSeconds, "s", 2);
        Rest(3); // nobody presses at once
        Press("_panelLogin/Enter");
        Until("the server list", () => Reaches("_panelServerList/Enter"));
        // Taken before the press, so that the work done in answer to it counts too.
        long chosen = Stopwatch.GetTimestamp();
        Press("_panelServerList/Enter");
        Until("the shop", () => Reaches("ContinueItem") || Sees<PanelName>() && !Sees<PanelLoading>());
        Print("server choice to standing in the shop", Stopwatch.GetElapsedTime(chosen).TotalSeconds, "s", 2);
        Press("ContinueItem");
        Write("nameField", "Benchmark");
        Press("NameLayer/Enter");
        See<UITalk>();
        // past the story and the guides, which would keep windows from opening
        Gamer.Instance.InitTeachInfos(TeachGuideInfo.AllDone());
        // Each try presses Escape if the talk is open, waits, and looks again, since one press
        // need not end the story.
        Until("the end of the story", () =>
        {
            if (Sees<UITalk>())
                Hand.Press(Key.Escape);
            Rest(0.3f);
            return !Sees<UITalk>();
        });
        TeachguideMgr.Instance.RemoveAllActiveGuides();
        Rest(2);
    }

    void Shop()
    {
        output.WriteLine(
            $"shop: people and animals: {World.FindAll<ModelView>().Count(view => view is { Running: true, Model.Skeleton.Length: > 0 })}"
        );
        Measure("shop, standing", 16, null);
        // The view moves by half a screen and back, as a player drags it.
        var camera = GameController.SceneCamera!.Transform;
        // The height is taken out of the view direction, so that moving ahead keeps the camera
        // level.
        var (home, ahead) = (camera.LocalPosition, Vector3.Normalize(camera.Forward with { Y = 0 }));
        // Each position is worked out from `home`, so errors don't add up. The swing is 4 units
        // sideways and 3 ahead: frame 47 stands about 4 to the right and 2.5 ahead.
        Measure("shop, panning", 33, frame =>
            camera.LocalPosition = home + camera.Right * (4 * MathF.Sin(frame / 30f)) + ahead * (3 * MathF.Sin(frame / 47f))
        );
        camera.LocalPosition = home;
        Windows();
        Rest(2);
        using var process = Process.GetCurrentProcess();
        Print("memory in the shop", process.WorkingSet64 / 1048576.0, "MB", 300);
    }

    void Town(TownCamera camera)
    {
        Measure("town, standing", 16, null);
        Measure("town, panning", 16, frame =>
        {
            camera.MoveCamera(
                camera.Transform.Right * (0.2f * MathF.Cos(frame / 30f)) + camera.Transform.Up * (0.1f * MathF.Cos(frame / 47f))
            );
            WindowFloatBoard.UpdateAllBoard();
        });
        Measure("town, zooming", 33, frame =>
        {
            camera.ZoomOrthographicSize(-0.1f * MathF.Cos(frame / 30f));
            WindowFloatBoard.UpdateAllBoard();
        });
    }

    /// <summary>
    /// `bar` limits only the median of the whole frame; the other limits are fixed below. `move`
    /// gets the frame number before each frame, and null means a view at rest.
    /// </summary>
    void Measure(string where, double bar, Action<int>? move)
    {
        double[] work = new double[Count],
            whole = new double[Count],
            bytes = new double[Count];
        using var process = Process.GetCurrentProcess();
        var spent = process.TotalProcessorTime;
        for (int i = 0; i < Count; i++)
        {
            move?.Invoke(i);
            // Read after `move`, so what the camera movement allocates isn't charged to the frame.
            // Only this thread's allocations count.
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Frame(1 / 60f);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            var times = World.Times;
            work[i] = times.Update + times.Layout + times.Draw;
            // With the Raylib renderer its `ShownTime` stands in for the draw time; any other
            // renderer falls back to `Draw`, which makes `whole` equal to `work`.
            whole[i] = times.Update + times.Layout + ((World.Renderer as RaylibRenderer)?.ShownTime.TotalMilliseconds ?? times.Draw);
        }
        Print($"{where}: processor time of a frame, median", Share(work, 0.5), "ms", 4);
        Print($"{where}: processor time of a frame, 99th percentile", Share(work, 0.99), "ms", 16);
        Print($"{where}: whole frame, median", Share(whole, 0.5), "ms", bar);
        // Drops values the process object may hold from before the loop, so that the difference
        // covers all the frames.
        process.Refresh();
        output.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{where}: all cores together, a frame: {(process.TotalProcessorTime - spent).TotalMilliseconds / Count:0.#} ms"
            )
        );
        // At rest the bar is 0, so a median frame that allocates anything is a miss; a moving view
        // may use 2048 bytes.
        Print($"{where}: memory allocated in a frame, median", Share(bytes, 0.5), "bytes", move == null ? 0 : 2048);
        var counts = World.Renderer.Counts;
        Print($"{where}: draw calls of the interface", counts.Textures + counts.Clips, "", 40);
        Print($"{where}: mesh draws", counts.Meshes, "", 300);
        output.WriteLine($"{where}: triangles: {counts.Triangles}");
    }

    /// <summary>
    /// Takes the value at that share of the sorted list: of 300 values, 0.5 gives index 150 and
    /// 0.99 index 297, with two values after it. `share` must stay below 1, or the index falls past
    /// the end.
    /// </summary>
    static double Share(double[] values, double share) => values.Order().ElementAt((int)(values.Length * share));

    void Windows()
    {
        Window<KeeperPage>("the settings", KeeperPage.Open, KeeperPage.Close);
        Window<NewWindowProductList>("the workshop", () => NewWindowProductList.Open(0, -1), NewWindowProductList.Close);
        Window<NewWindowStorageList>("the storage", () => NewWindowStorageList.OpenStorage(special: false), NewWindowStorageList.Close);
        Window<WindowFurniture>("the catalogue", WindowFurniture.Open, WindowFurniture.Close);
    }

    /// The longest frame on the way, without drawing. The first time includes loading it and compiling its code.
    void Window<T>(string name, Action open, Action close)
        where T : Component
    {
        foreach (string round in (string[])["first", "second"])
        {
            long start = Stopwatch.GetTimestamp();
            open();
            // The call that opens the window is the first candidate for the longest frame, as
            // loading may happen inside it. Drawing is kept apart and only printed in the label.
            double longest = Stopwatch.GetElapsedTime(start).TotalMilliseconds,
                drawn = 0;
            for (int i = 0; i < 40; i++)
            {
                World.Frame(1 / 60f);
                longest = Math.Max(longest, World.Times.Update + World.Times.Layout);
                drawn = Math.Max(drawn, World.Times.Draw);
            }
            // Checked after 40 frames, about two thirds of a second of game time. The exception
            // ends the whole run, because `Run` catches it.
            if (!Sees<T>())
                throw new InvalidOperationException($"{typeof(T).Name} did not open.");
            Print($"opening {name}, {round} time (drawing {drawn:0} ms): longest frame", longest, "ms", 16);
            close();
            Rest(0.3f);
        }
    }
}
