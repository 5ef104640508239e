using System.Diagnostics;

namespace Morvex;

// Opens every sample twice, to measure what the first opening of each window costs and what stays in memory.
public sealed partial class Bench
{
    /// <summary>Selects all samples if it is given instead of a sample's name.</summary>
    public const string Everything = "all";

    const int Named = 8;

    /// <summary>
    /// Records the time of each window type's first opening: the longer of the frame that created it and the next. A component, because samples
    /// run frames themselves.
    /// </summary>
    sealed class Openings : Component
    {
        public readonly Dictionary<Type, double> First = [];
        readonly List<Type> fresh = [];

        protected override void OnUpdate(float seconds)
        {
            double last = World.Times.Update + World.Times.Layout;
            foreach (var type in fresh)
                First[type] = Math.Max(First[type], last);
            fresh.Clear();
            foreach (var window in UIManager.Instance!.OpenedWindows)
                if (window.WindowInst != null && First.TryAdd(window.Type, last))
                    fresh.Add(window.Type);
        }
    }

    public void Rounds()
    {
        // Do what a login and its loading screen have done before any window opens.
        SerializationHelper.DeepClone(Me.DetailData);
        PanelLoading.Tidy();
        var openings = new SceneObject("Openings").Add<Openings>();
        var sweeper = new SampleSweeper(World);
        double first = Round(sweeper);
        var slow = openings.First.OrderByDescending(window => window.Value).ToList();
        Print($"first opening of {slow.Count} windows: longest frame, median", Share(openings.First.Values, 0.5), "ms", FrameLimit);
        Print("first openings above the limit", slow.Count(window => window.Value > FrameLimit), "", 0);
        foreach (var (type, time) in slow.Take(Named))
            Print($"first opening of {type.Name}: longest frame", time, "ms", FrameLimit);
        double second = Round(sweeper);
        Print("memory after every scene and window was visited twice", second, "MB", 290);
        Print("of which the second round added", second - first, "MB", 10);
        using var process = Process.GetCurrentProcess();
        Print("memory on the way, at most", process.PeakWorkingSet64 / Megabyte, "MB");
    }

    /// <summary>Visits every sample and then the shop, and returns the memory in use after a while there.</summary>
    double Round(SampleSweeper sweeper)
    {
        foreach (var sample in Sample.All)
            Visit(sample.Open, sweeper);
        Visit(static () => ShopSamples.Enter(static () => Veteran.WithShop(ConfigCache.ShopSourceArray.Length - 1)), sweeper);
        World.Unseen = true;
        World.Run(10, 1 / 60f); // frees what hasn't been shown for so long
        World.Unseen = false;
        World.Run(1.5f, 1 / 60f);
        PanelLoading.Tidy(); // as behind the loading screen on the way there
        World.Run(Settling, 1 / 60f);
        return Megabytes;
    }

    /// <summary>Opens a sample. Draws only the last frames; otherwise a round would take minutes.</summary>
    void Visit(Action open, SampleSweeper sweeper)
    {
        World.Unseen = true;
        sweeper.Clear();
        open();
        SampleWorld.Settle(World, 1, 0.1f);
        World.Unseen = false;
        World.Run(0.5f, 0.5f);
    }
}
