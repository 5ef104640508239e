namespace Morvex;

/// <summary>The settings of a random game. With `After`, the script of `Trip` first makes that many clicks, to get deep into a feature.</summary>
public sealed record RandomGame(Trip Trip, int Seed, int Rounds, int After = 0);

/// <summary>
/// Presses whatever can be pressed, in rounds. After each round the player returns to the shop or the town, and the client's data is compared
/// with what a fresh login brings. Sometimes time leaps, the connection is cut or the realm is killed. The seed decides everything.
/// </summary>
public sealed partial class RandomPlayer(World world, ScriptedDevice device, Lockstep pace, int seed, Action<string> report)
    : Visitor(world, device, pace)
{
    const int MovesOfRound = 60,
        MovesToGetHome = 150,
        RoundsOfRealm = 12;

    static readonly string[] typed = ["Rosalind", "1", "25", "999999999999", "-3", " ", "<b>{0}", "铁匠铺"];

    readonly Random dice = new(seed);
    readonly Findings findings = new(report);
    readonly Coverage coverage = new();
    int moves;
    SceneObject? touchedLast;
    Errand? errand;
    Queue<string> plan = [];

    Lockstep Pace => Lockstep!;
    Whim Whim => field ??= new(World, Hand, dice);

    /// <summary>Plays the trip's account without a window, and reports what goes wrong.</summary>
    public static void Play(RandomGame game, Action<string> report)
    {
        int dice = game.After > 0 ? Trip.Seed : game.Seed;
        game.Trip.FindRealm(dice);
        Platform.Instance.Browser = _ => { };
        var device = new ScriptedDevice();
        var world = GameRun.Begin(new NullRenderer(1334, 750), device, 0);
        var pace = new Lockstep(world, dice);
        new RandomPlayer(world, device, pace, game.Seed, report).Play(game, new Tour(world, device, pace, null));
    }

    void Play(RandomGame game, Tour guide)
    {
        Log.Instance.Written += findings.Hear;
        Line.AddDisconnectCallback(() => cutOff = Gamer.Maybe);
        try
        {
            if (game.After > 0)
                guide.RunFor(game.Trip, game.After);
            Line.Sent += coverage.Hear;
            for (int round = 1; round <= game.Rounds; round++)
            {
                for (int i = 0; i < MovesOfRound; i++)
                    Move(Anything);
                GoHome();
                Audit(round % RoundsOfRealm == 3 ? KillRealm : CutLine);
            }
        }
        catch (TimeoutException failure)
        {
            findings.AddWithTrail("stuck", $"{failure.Message} On the screen: {OnScreen}.");
        }
        Log.Info($"Random player: {moves} moves, fingerprint {Pace.Fingerprint}, {Whim.Variety} different things, {coverage}");
    }

    static string OnScreen => string.Join(", ", UIManager.Instance!.OpenedWindows.Select(window => window.Type.Name));

    void Note(string move) => findings.Remember($"Move {moves}: {move}");

    void Move(Action act)
    {
        ComeIn();
        coverage.See(World.FindAll<Component>());
        moves++;
        Pace.Holds = true;
        act();
        if (dice.Next(8) == 0)
            return; // the next move comes before the answer
        Pace.Holds = false;
        Rest(dice.Next(6) == 0 ? 2 : 0.3f);
    }

    void Anything()
    {
        switch (dice.Next(200))
        {
            case < 8:
                Press(Key.Escape);
                break;
            case < 10:
                Press(Key.Enter);
                break;
            case < 13:
                Leap(leaps[dice.Next(leaps.Length)]);
                break;
            case 13:
                SetDeviceClock();
                break;
            case 14:
                GoOn();
                LoseAnswer();
                break;
            case < 130 when errand == null && Whim.Bored && !AtHome:
                Press(Key.Escape);
                break;
            case >= 185 when touchedLast.Live() is { ActiveInTree: true } same && Hand.Reach(same) != null:
                Touch(same); // some things have to be done several times
                break;
            default:
                GoOn();
                break;
        }
    }

    void Press(Key key)
    {
        Note($"{key} in {UIManager.Instance!.TopWindow?.Type.Name}");
        Hand.Press(key);
    }

    void Stray()
    {
        if (Whim.Choose() is { } thing)
            Touch(thing);
    }

    /// <summary>Follows the current errand, and sometimes does something else.</summary>
    void GoOn()
    {
        if (errand?.Over == true)
            errand = null;
        if (errand == null && AtHome && dice.Next(2) == 0)
        {
            if (plan.Count == 0)
                plan = Errand.Plan(dice);
            errand = new(World, Hand, dice, plan.Dequeue());
        }
        if (errand == null || dice.Next(6) == 0)
        {
            Stray();
            return;
        }
        var (step, thing) = errand.Next();
        if (thing != null)
            Touch(thing);
        else if (step == Errand.Wait)
            Wait(60);
        else if (step == Errand.Sleep)
            Leap(TimeSpan.FromHours(dice.Next(1, 10)));
        else if (AtHome)
            errand = null;
        else if (dice.Next(2) == 0)
            Press(Key.Escape);
        else
            Wait(1);
    }

    void Wait(float seconds)
    {
        Note($"waits {seconds} s");
        Pace.Holds = false;
        Rest(seconds);
    }

    void Touch(SceneObject thing)
    {
        touchedLast = thing;
        int how = dice.Next(20);
        bool drags = how == 0 || Whim.IsOnlyDragged(thing) || thing.Get<Slider>() != null;
        Note($"{(drags ? "drags" : how == 1 ? "double-clicks" : how == 2 ? "holds" : "clicks")} {Whim.NameOf(thing)}");
        if (drags)
            Hand.Drag(thing, new Vector2(dice.Next(-300, 300), dice.Next(-200, 200)), steps: 3);
        else if (how == 1)
            Hand.DoubleClick(thing);
        else
            Hand.Hold(thing, how == 2 ? 1 : 0);
        if (World.Keyboard.Focused is TextInput)
        {
            Hand.Press(Key.A, control: true);
            Hand.Type(typed[dice.Next(typed.Length)]);
            Whim.HasTyped = true;
        }
    }

    /// <summary>Returns to the shop or the town: with Escape where that helps, otherwise by pressing anything.</summary>
    void GoHome()
    {
        for (int tries = 0; tries < MovesToGetHome; tries++)
        {
            ComeIn();
            if (AtHome && Settles())
                return;
            Move(tries % 3 == 2 || tries > 30 && tries % 6 != 0 ? Stray : () => Press(Key.Escape));
        }
        findings.AddWithTrail($"stuck in {OnScreen}", $"This screen cannot be left: {OnScreen}.");
    }

    static bool AtHome =>
        UIManager.Instance!.TopWindow?.WindowInst.Live() is { } top && top.Get<IHome>() != null && top.Get<KeeperPage>() == null;

    /// <summary>Waits a moment; true if no other window has opened and the connection is still there.</summary>
    bool Settles()
    {
        while (UIManager.Instance!.TopWindow?.WindowInst.Live()?.Get<IHome>()?.StepBack() == true && AtHome)
            Step();
        Pace.Holds = false;
        Rest(2);
        Pace.Pass(TimeSpan.Zero);
        return AtHome && Online;
    }
}
