using System.Text.RegularExpressions;

namespace Morvex;

/// <summary>
/// Plays the game with a script against a real realm, stop by stop, and saves pictures in `folder` unless that is null.
/// With the player's own realm, game and realm run in lockstep, and only the frames before a picture are drawn.
/// Each feature adds its stops as static methods in its own folder:
/// `[Tour.Stop(200)] static void Trade(Tour tour) { tour.Press("..."); tour.Picture("trade"); }`
/// With `Trip = "name"` they form a <see cref="Trip"/> of their own.
/// </summary>
public sealed partial class Tour(World world, ScriptedDevice device, Lockstep? lockstep, string? folder) : Visitor(world, device, lockstep)
{
    /// <summary>An account that begins with a furnished shop and something of everything.</summary>
    public const string RichAccount = "Merchant";

    /// <summary>What the scripted player remembers when the game is ended and started again.</summary>
    public TourNotes Notes { get; } = TourNotes.Read();

    /// <summary>Raised after each frame in which the script waits.</summary>
    public event Action? Stepped;

    /// <summary>Plays the stops of one sitting, which lasts from a start of the game to its end. Returns false if one of them failed.</summary>
    public bool Run(Trip trip, int sitting)
    {
        World.Unseen = true;
        bool outside = trip == Trip.Newcomer || sitting == 1 && trip.Stations[0].Mark.Account == TourAccount.Outside;
        if (!outside && !Reach("the shop", TourStops.SetOut))
            return false;
        foreach (var station in trip.Stations.Where(station => station.Sitting == sitting))
            if (!Reach(station.Name, station.Play))
                return false;
        Notes.Clock = LocalRealm.Instance?.Clock;
        Notes.Write();
        Log.Info(
            $"Tour: sitting {sitting} is over after {World.Time / 60:0} minutes of play: {string.Join(", ", Notes.Deeds.Select(deed => $"{deed.Key} {deed.Value}"))}"
        );
        if (Lockstep != null)
            Log.Info($"Tour: {Lockstep.Trace.Count} requests, fingerprint {Lockstep.Fingerprint}");
        return true;
    }

    /// <summary>Plays the first sitting, but stops after this number of clicks.</summary>
    public void RunFor(Trip trip, int clicks)
    {
        Hand.Clicked += () =>
        {
            if (--clicks == 0)
                throw new OperationCanceledException();
        };
        try
        {
            Run(trip, sitting: 1);
            Log.Info($"Tour: the trip has ended {clicks} clicks too early");
        }
        catch (OperationCanceledException) { }
    }

    bool Reach(string name, Action<Tour> play)
    {
        try
        {
            play(this);
            return true;
        }
        catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
        {
            Log.Error($"Tour: {name} was not reached. {failure.Message} {TopWindow?.Name} says: {TopWords}");
            Seen(() => Rest(0.2f));
            Save("failed-" + name);
            return false;
        }
    }

    public static void Expect(bool fact, string otherwise)
    {
        if (!fact)
            throw new InvalidOperationException(otherwise);
    }

    public void Did(string deed) => Notes.Deeds[deed] = Done(deed) + 1;

    public int Done(string deed) => Notes.Deeds.GetValueOrDefault(deed);

    /// <summary>Scrolls a list until the button of the wanted cell can be pressed, and returns the button.</summary>
    public SceneObject ScrollTo<T>(ScrollList list, Predicate<T> wanted, Func<T, Button> button)
        where T : Component
    {
        for (int turns = 0; turns < 40; turns++)
        {
            while (TakeNews()) { }
            if (list.Object.GetAllBelow<T>().Find(wanted) is { } cell && Hand.Reach(button(cell).Object) != null)
                return button(cell).Object;
            Hand.Scroll(list.Object.Name, -1);
            Rest(0.4f);
        }
        throw new InvalidOperationException($"What is wanted is not in '{list.Object}'.");
    }

    // ---- time

    public override void Step()
    {
        base.Step();
        Stepped?.Invoke();
    }

    /// <summary>Lets minutes, hours or days go by in one frame.</summary>
    public void Pass(TimeSpan span)
    {
        Expect(Lockstep != null && Netware.Instance.isConnected, "The realm's clock cannot be moved.");
        Lockstep!.Pass(span);
        Rest(1.5f);
    }

    /// <summary>Lets time pass until just after that moment of the realm's clock.</summary>
    public void PassUntil(DateTime utc) => Pass(utc > SystemClock.UtcNow ? utc - SystemClock.UtcNow : TimeSpan.Zero);

    // ---- pictures

    /// <summary>Saves a picture once the screen has come to rest, or immediately with `atOnce`. Only the first picture of a name is taken.</summary>
    public void Picture(string name, bool atOnce = false)
    {
        if (Notes.Pictures.Contains(name))
            return;
        Notes.Pictures.Add(name);
        Seen(atOnce ? Step : AwaitRest);
        Save($"{Notes.Pictures.Count:00}-{name}");
        Log.Info($"Tour: {name}");
    }

    void Seen(Action play)
    {
        World.Unseen = false;
        play();
        World.Unseen = true;
    }

    void Save(string name)
    {
        if (folder != null)
            Screenshot.Save(World.Renderer, Path.Combine(folder, name + ".png"));
    }

    /// <summary>Waits until no text is being typed, no number is counting and no toast is shown, but only for some seconds.</summary>
    void AwaitRest()
    {
        const float calm = 1.2f,
            longest = 8;
        string words = "";
        for (double since = World.Time, end = since + longest; World.Time < Math.Min(since + calm, end); Step())
        {
            string before = words;
            words = string.Join(
                '\n',
                (TopWindow?.GetAllBelow<Text>() ?? [])
                    .Where(text => !Countdown.IsMatch(text.Value))
                    .Select(text => $"{text.Shown} {text.Value}")
            );
            if (words != before || AssetBundleMgr.Instance is { Busy: true } || WindowFloatup.Instance?.Object.GetBelow<Text>() != null)
                since = World.Time;
        }
    }

    [GeneratedRegex(@"\d:\d\d")]
    private static partial Regex Countdown { get; }

    // ---- windows that open on their own

    static SceneObject? TopWindow => UIManager.Instance?.TopWindow?.WindowInst.Live();

    static string TopWords => string.Join(" | ", TopWindow?.GetAllBelow<Text>().Select(text => text.Value) ?? []);

    protected override void MakeWay() => TakeNews();

    /// <summary>Clicks through a guide's words, a story or a celebration. Returns false if there is none.</summary>
    public bool TakeNews()
    {
        if (Reaches("DialogpassLayer"))
        {
            Rest(0.5f); // the speech slides in
            if ((Hand.Find("LeftGuideTip") ?? Hand.Find("RightGuideTip") ?? Hand.Find("DialogpassLayer")) is { } speech)
                ClickAt(speech.Rect);
        }
        else if (UIManager.Instance?.TopWindow is { News.Picture: var name } top)
        {
            if (name != null)
                Picture(name);
            Hand.Press(Key.Escape);
            if (UIManager.Instance.TopWindow == top)
                Hand.Press(Key.Enter);
        }
        else
            return false;
        Rest(0.5f);
        return true;
    }

    public void BackToShop() => BackTo<WindowShopMain>();

    /// <summary>Closes everything above that window, until it has been on top for a moment. Throws if a question comes up.</summary>
    public void BackTo<T>()
        where T : Component
    {
        double since = World.Time;
        Until(
            $"the way back to {typeof(T).Name}",
            () =>
            {
                var top = UIManager.Instance!.TopWindow?.Type;
                Expect(top != typeof(WindowWarning) && top != typeof(UseGemConfirm), "A question came.");
                if (TakeNews())
                    since = World.Time;
                else if (top != typeof(T))
                {
                    Rest(0.5f); // it may be about to close, or to make room for news
                    if (UIManager.Instance.TopWindow?.Type == top)
                        Hand.Press(Key.Escape);
                    since = World.Time;
                }
                return World.Time > since + 0.6f;
            },
            90
        );
    }
}
