/*
 * Runs 200 frames for each situation and reduces them to a few printed figures. Frames lets the
 * sample settle, measures it standing, then passes the town's camera, or else the shop's, to the
 * matching Move. Each Move gives Measure a callback that shifts the camera before every frame;
 * standing still has none. Measure reads the times and counts straight after each frame and prints
 * once the loop is over.
 */
namespace Morvex;

// Measures the frames of one sample: standing still and, if its camera can move, panning and zooming.
public sealed partial class Bench
{
    const int Count = 200;
    const double ZoomLimit = 33;

    public void Frames(string name)
    {
        World.Unseen = true;
        World.Run(90, 0.1f); // until everybody has come in
        World.Unseen = false;
        PanelLoading.Tidy(); // as behind the loading screen, which samples don't have
        Rest(2);
        Measure($"{name}, standing", FrameLimit, null);
        if (TownCamera.Instance is { } town)
            Move(name, town);
        else if (ShopCamera.GetInstance is { } shop)
            Move(name, shop);
    }

    /// <summary>Moves the camera by up to half a screen and back, as a player drags it.</summary>
    void Move(string name, ShopCamera camera)
    {
        var place = camera.Transform;
        // Y is dropped before normalising, so the move ahead stays level and its length doesn't
        // depend on the camera's tilt.
        var (home, ahead) = (place.LocalPosition, Vector3.Normalize(place.Forward with { Y = 0 }));
        Measure($"{name}, panning", FrameLimit, frame =>
            place.LocalPosition = home + place.Right * (4 * MathF.Sin(frame / 30f)) + ahead * (3 * MathF.Sin(frame / 47f))
        );
        // The last frame, 199, leaves the camera about 1.4 units to the side, and zooming should
        // start from home.
        place.LocalPosition = home;
        Measure($"{name}, zooming", ZoomLimit, frame => camera.InputZoomDelta(camera.ZoomTotalRange / 60 * MathF.Sin(frame / 30f)));
    }

    void Move(string name, TownCamera camera)
    {
        var place = camera.Transform;
        Measure($"{name}, panning", FrameLimit, frame =>
        {
            camera.MoveCamera(place.Right * (0.2f * MathF.Cos(frame / 30f)) + place.Up * (0.1f * MathF.Cos(frame / 47f)));
            WindowFloatBoard.UpdateAllBoard();
        });
        Measure($"{name}, zooming", ZoomLimit, frame =>
        {
            camera.ZoomOrthographicSize(-0.1f * MathF.Cos(frame / 30f));
            WindowFloatBoard.UpdateAllBoard();
        });
    }

    void Measure(string where, double limit, Action<int>? move)
    {
        double[] work = new double[Count],
            whole = new double[Count],
            bytes = new double[Count],
            triangles = new double[Count];
        var spent = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Count; i++)
        {
            move?.Invoke(i);
            // Taken after the callback, so what moving the camera allocates isn't counted.
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Frame(1 / 60f);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            var times = World.Times;
            work[i] = times.Update + times.Layout + times.Draw;
            whole[i] = times.Update + times.Layout + Screen.ShownTime.TotalMilliseconds;
            triangles[i] = Screen.Counts.Triangles;
        }
        Print($"{where}: processor time of a frame, median", Share(work, 0.5), "ms", 4);
        // Of 200 sorted values Share takes index 198, the second largest, so a single outlier
        // doesn't decide.
        Print($"{where}: processor time of a frame, 99th percentile", Share(work, 0.99), "ms", FrameLimit);
        Print($"{where}: whole frame, median", Share(whole, 0.5), "ms", limit);
        Print($"{where}: all cores together, a frame", (Environment.CpuUsage.TotalTime - spent).TotalMilliseconds / Count, "ms");
        // Standing still, the limit is 0: a median of even one byte exceeds it.
        Print($"{where}: memory allocated in a frame, median", Share(bytes, 0.5), "bytes", move == null ? 0 : 2048);
        // Counts of the last frame only, whereas the triangles are the maximum over the loop.
        Print($"{where}: draw calls of the interface", Screen.Counts.Textures + Screen.Counts.Clips, "", 40);
        Print($"{where}: mesh draws", Screen.Counts.Meshes, "", 300);
        Print($"{where}: triangles, at most", triangles.Max(), "");
    }
}
