/*
 * Plays one fixed route and prints a figure at each stop. Start logs in and clears the way to the
 * shop, Windows opens and closes four windows there, Switches goes to the town and the inn and
 * back, and LeftOpen compares the cost of an idle game in three window places. The order matters:
 * each stage expects the shop that the one before it left open, and first openings can be measured
 * only once per process. Waiting is done by running frames until a condition holds.
 */
using System.Diagnostics;

namespace Morvex;

// Measures a game against a real realm: how long it takes to reach the shop, the town and the inn, and what the game costs while it is idle.
public sealed partial class Bench
{
    /// <summary>Seconds until the picture has been smoothed, and the memory for that is free again.</summary>
    const float Settling = 8;

    /// <summary>
    /// True means that the whole route was completed, not that the limits were kept: an exceeded
    /// limit is only printed. A wait that times out or a window that doesn't open ends the route
    /// with false, and the later stages are skipped.
    /// </summary>
    public bool Run()
    {
        try
        {
            Start();
            Rest(Settling);
            PrintMemory("in the shop", 250);
            Windows();
            Switches();
            LeftOpen();
            PrintMemory("after shop, town and inn", 290);
            return true;
        }
        catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
        {
            Log.Error($"Bench: {failure.Message}");
            return false;
        }
    }

    void Start()
    {
        Until("the login form", () => Reaches("_panelLogin/Enter"));
        using var process = Process.GetCurrentProcess();
        Print("start to login form", (DeviceClock.Instance.UtcNow - process.StartTime.ToUniversalTime()).TotalSeconds, "s", 2);
        Rest(3); // nobody presses at once
        Press("_panelLogin/Enter");
        Until("the server list", () => Reaches("_panelServerList/Enter"));
        Way<PanelName>("server choice to standing in the shop", 1.5, () => Press("_panelServerList/Enter"));
        Press("ContinueItem");
        Write("nameField", "Benchmark");
        Press("NameLayer/Enter");
        Rest(1);
        // Each try closes at most one kind of window that covers the shop, then rests a second so
        // that another can appear. It succeeds only if the shop is still on top after that rest.
        Until("the shop without news", () =>
        {
            if (UIManager.Instance!.TopWindow is { } top && top.Type != typeof(WindowShopMain))
                UIManager.Instance.CloseAllWindow(top.Type);
            Rest(1);
            return UIManager.Instance.TopWindow?.Type == typeof(WindowShopMain);
        });
    }

    /// <summary>Measures the time until that window is open and the loading screen has closed.</summary>
    void Way<T>(string what, double limit, Action go)
        where T : Component
    {
        // Both clocks start before the call, so work done inside it counts too. The rest at the
        // end comes after printing and doesn't count.
        var (start, worked) = (Stopwatch.GetTimestamp(), ThreadClock.Now);
        go();
        Until(what, () => Sees<T>() && !UIManager.Instance!.IsAsked(typeof(PanelLoading)));
        Print(
            $"{what} (main thread {(ThreadClock.Now - worked).TotalMilliseconds:0} ms)",
            Stopwatch.GetElapsedTime(start).TotalSeconds,
            "s",
            limit
        );
        Rest(0.5f);
    }

    void Switches()
    {
        foreach (string round in (string[])["first", "second"])
        {
            Way<TownMenuPanel>($"shop to town, {round} time", 1, GameController.Instance.ChangeToTownScene);
            Way<WindowShopMain>($"town to shop, {round} time", 1, GameController.Instance.ChangeToShopScene);
            // The shop window is looked up before Way starts its clocks, so it must be open by
            // now; the line above has waited for that.
            Way<WindowInn>($"shop to inn, {round} time", 1, WindowShopMain.GetInstance()!.OpenInnClick);
            Way<WindowShopMain>($"inn to shop, {round} time", 1, WindowInn.Close);
        }
    }

    void LeftOpen()
    {
        Rest(3); // until the picture is smooth
        double inFront = Cost(WindowPlace.InFront);
        Print("left open in front", inFront, "% of a core");
        // The limit is relative: if the game in front costs 20% of a core, it may cost 5% here.
        Print("left open behind another window", Cost(WindowPlace.Behind), "% of a core", inFront / 4);
        Print("left open minimised", Cost(WindowPlace.Minimised), "% of a core", 2);
        Screen.TakenToBe = WindowPlace.InFront;
    }

    /// <summary>
    /// Processor time of all threads divided by real time: 0.4 s spent in 4 s gives 10, and several
    /// busy threads can exceed 100. The loop has no pause of its own, so any idling has to happen
    /// inside World.Frame.
    /// </summary>
    double Cost(WindowPlace place)
    {
        Screen.TakenToBe = place;
        var (watch, spent) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        while (watch.Elapsed.TotalSeconds < 4)
            World.Frame(place == WindowPlace.InFront ? 1 / 60f : 0.1f);
        return 100 * (Environment.CpuUsage.TotalTime - spent) / watch.Elapsed;
    }

    void Windows()
    {
        Window<KeeperPage>("the settings", KeeperPage.Open, KeeperPage.Close);
        Window<NewWindowProductList>("the workshop", () => NewWindowProductList.Open(0, -1), NewWindowProductList.Close);
        Window<NewWindowStorageList>(
            "the storage",
            () => NewWindowStorageList.OpenStorage(GotoAvatarRes: false),
            NewWindowStorageList.Close
        );
        Window<WindowFurniture>("the catalogue", WindowFurniture.Open, WindowFurniture.Close);
    }

    /// <summary>Measures the longest frame while a window opens, without drawing. This includes loading the window and compiling its code.</summary>
    void Window<T>(string name, Action open, Action close)
        where T : Component
    {
        var start = ThreadClock.Now;
        open();
        // The opening call counts as a frame of its own, since it can block the main thread before
        // any frame runs.
        double longest = (ThreadClock.Now - start).TotalMilliseconds,
            drawn = 0;
        // Runs at least 30 frames even if the window is there sooner, so that work following its
        // appearance is caught as well.
        for (int i = 0; i < 30 || !Sees<T>(); i++)
        {
            // Reached after 601 frames without the window, about 10 s of game time; Run catches
            // this and gives up.
            if (i > 600)
                throw new InvalidOperationException($"{typeof(T).Name} did not open.");
            World.Frame(1 / 60f);
            longest = Math.Max(longest, World.Times.Update + World.Times.Layout);
            drawn = Math.Max(drawn, World.Times.Draw);
        }
        Print($"first opening of {name} (drawing {drawn:0} ms): longest frame", longest, "ms", FrameLimit);
        close();
        Rest(0.3f);
    }
}
