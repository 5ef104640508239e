using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

/// <summary>A window that records when it's created, started, opened and closed.</summary>
public abstract class NotedWindow : Component, IWindow
{
    public sealed class Diary : List<string>;

    public Button Yes;

    protected static void Note(string line) => Host.Get<Diary>().Add(line);

    protected override void OnCreate() => Note($"{GetType().Name} create");

    protected override void OnStart() => Note($"{GetType().Name} start");

    public void OnWindowOpen() => Note($"{GetType().Name} open");

    public void OnWindowClose() => Note($"{GetType().Name} close");
}

public sealed class WindowA : NotedWindow;

public sealed class WindowB : NotedWindow;

public sealed class WindowC : NotedWindow;

public sealed class ModalA : NotedWindow;

public sealed class ModalB : NotedWindow;

[RepeatOpen]
public sealed class Gift : NotedWindow;

public sealed class WindowManagerTests : IDisposable
{
    readonly Stage stage = new();
    readonly SmallContent content;
    readonly UIManager manager;
    readonly Hand hand;

    public WindowManagerTests()
    {
        string[] names = [nameof(WindowA), nameof(WindowB), nameof(WindowC), nameof(ModalA), nameof(ModalB), nameof(Gift), "Wrong"];
        content = new(names.Select(name => (Path(name), AssetKind.Template, Text(name))));
        manager = UIManager.Instance!;
        hand = new(stage.World, stage.Device);
    }

    public void Dispose()
    {
        stage.Dispose();
        content.Dispose();
    }

    static string Path(string name) => $"Assets/Tests/{name}.prefab";

    static string Text(string name) =>
        name == "Wrong"
            ? "<Group />"
            : $"""<Touch is="{name}" size="600 400"><Touch id="Yes" name="Yes{name}" is="Button" size="100 50" /></Touch>""";

    bool Open<T>(UIWindowInputType input = UIWindowInputType.Sole, Action<SceneObject>? loaded = null)
        where T : Component => manager.OpenWindow<T>(Path(typeof(T).Name), loaded, input);

    bool Modal<T>(int priority = 1000, Action<SceneObject>? loaded = null)
        where T : Component => manager.OpenModalWindow<T>(Path(typeof(T).Name), loaded, PriorityLevel: priority);

    bool Second<T>()
        where T : Component => manager.OpenSecondaryModalWindow<T>(Path(typeof(T).Name));

    string Shown => string.Join(' ', manager.OpenedWindows.Where(w => w.WindowInst != null).Select(w => w.Type.Name));

    [Fact]
    public void NothingBehindIsPressedBeforeTheNextWindowHasCome()
    {
        Open<WindowC>();
        Open<WindowA>();
        SmallContent.Load();
        stage.World.Frame(0);
        manager.CloseWindow<WindowA>();
        Open<WindowB>();
        Assert.Null(hand.FindReachable("YesWindowC"));
        SmallContent.Load();
        stage.World.Frame(0);
        Assert.NotNull(hand.FindReachable("YesWindowB"));
    }

    [Fact]
    public void AWindowLivesInThisOrderAndIsKept()
    {
        var diary = Host.Get<NotedWindow.Diary>();
        SceneObject? first = null;
        Open<WindowA>(loaded: root =>
        {
            first = root;
            diary.Add("fill");
        });
        SmallContent.Load();
        stage.World.Frame(0);
        Assert.Equal(["WindowA create", "WindowA open", "fill", "WindowA start"], diary);
        diary.Clear();
        manager.CloseWindow<WindowA>();
        Assert.False(first!.Active);
        Open<WindowA>(loaded: root => Assert.Same(first, root));
        Assert.Equal(["WindowA close", "WindowA open"], diary); // all inside the call, now that it is loaded
        Assert.Null(hand.Find("closed/YesWindowA") is { } picture ? hand.Reach(picture) : null);
        stage.World.RaiseLowMemory();
        Assert.False(first.Gone);
        manager.CloseWindow<WindowA>();
        stage.World.RaiseLowMemory();
        stage.World.Run(1);
        Assert.True(first.Gone);
        Assert.Empty(manager.normalRoot.Children);
    }

    [Fact]
    public void WhatClosesBelowAnotherWindowFadesThere()
    {
        Open<WindowA>();
        Open<WindowB>();
        SmallContent.Load();
        stage.World.Run(1);
        manager.CloseWindow<WindowA>();
        Assert.Equal(["closed", "WindowB"], manager.normalRoot.Children.Where(child => child.Active).Select(child => child.Name));
    }

    [Fact]
    public void APrimaryModalLetsOnlyItsLikePass()
    {
        Modal<ModalA>();
        SmallContent.Load();
        Assert.True(Open<WindowA>());
        Assert.True(Second<ModalB>());
        Assert.True(Open<WindowB>());
        SmallContent.Load();
        Assert.Equal("ModalA", Shown);
        manager.CloseWindow<WindowB>(); // only the waiting request
        Open<WindowC>();
        manager.CloseWindow<ModalA>();
        SmallContent.Load();
        Assert.Equal("WindowA ModalB", Shown); // and the last one waits again, behind the new holder
        manager.CloseWindow<ModalB>();
        SmallContent.Load();
        Assert.Equal("WindowA WindowC", Shown);
    }

    [Theory]
    [InlineData(1000, 1000, true)]
    [InlineData(1000, 2000, true)]
    [InlineData(2000, 1000, false)]
    public void PriorityDecidesBetweenModals(int holder, int next, bool passes)
    {
        Modal<ModalA>(holder);
        SmallContent.Load();
        Modal<ModalB>(next);
        SmallContent.Load();
        Assert.Equal(passes ? "ModalA ModalB" : "ModalA", Shown);
        Open<WindowA>();
        manager.CloseWindow<ModalB>();
        SmallContent.Load();
        Assert.Equal("ModalA", Shown); // it has the role again, or still
        manager.CloseWindow<ModalA>();
        SmallContent.Load();
        Assert.Equal("WindowA", Shown);
    }

    [Fact]
    public void TheSameTypeIsDroppedUnlessItMayRepeat()
    {
        Open<WindowA>();
        Assert.False(Open<WindowA>());
        Modal<Gift>();
        Assert.True(Modal<Gift>());
        SmallContent.Load();
        var first = UIManager.TryGetWindow<Gift>();
        manager.CloseWindow<Gift>();
        Assert.Same(first, UIManager.TryGetWindow<Gift>()); // the next one, in the instance just put away
        manager.CloseWindow<Gift>();
        Assert.Equal("WindowA", Shown);
    }

    /// <summary>The second was requested while the first was still loading, and so was a question that has been closed again.</summary>
    [Fact]
    public void TheSecondPresentFollowsOneThatLoads()
    {
        Modal<Gift>();
        Modal<Gift>();
        Modal<ModalA>();
        manager.CloseWindow<ModalA>();
        for (int i = 0; i < 2; i++)
        {
            SmallContent.Load();
            Assert.Equal("Gift", Shown);
            manager.CloseWindow<Gift>();
        }
        Assert.Equal("", Shown);
    }

    [Fact]
    public void ARepeatIsNotForgottenBehindAPlainWindowThatWaited()
    {
        Modal<Gift>();
        Modal<Gift>();
        Open<WindowA>();
        SmallContent.Load();
        manager.CloseWindow<Gift>();
        SmallContent.Load();
        Assert.NotNull(UIManager.TryGetWindow<WindowA>());
        Assert.NotNull(UIManager.TryGetWindow<Gift>());
    }

    [Theory]
    [InlineData("Assets/Tests/Nowhere.prefab")]
    [InlineData("Assets/Tests/Wrong.prefab")]
    public void AModalThatCannotBeMadeHandsItsRoleOn(string template)
    {
        manager.OpenModalWindow<ModalA>(template);
        Open<WindowA>();
        SmallContent.Load();
        Assert.Equal("WindowA", Shown);
        Assert.Contains($"No Matched UI within given prefab, {template}", stage.Complaints);
    }

    [Fact]
    public void AModalClosedWhileItLoadsShowsNothingAndHandsItsRoleOn()
    {
        Modal<ModalA>(loaded: _ => Assert.Fail("It was closed."));
        Open<WindowA>();
        manager.CloseWindow<ModalA>();
        SmallContent.Load();
        Assert.Equal("WindowA", Shown);
    }

    [Fact]
    public void TheNewestSoleWindowHasThePointer()
    {
        Open<WindowA>(UIWindowInputType.Default);
        Open<WindowB>(UIWindowInputType.Always);
        Open<WindowC>();
        SmallContent.Load();
        Modal<ModalA>();
        SmallContent.Load();
        Assert.Equal("WindowB ModalA", Touchable());
        manager.CloseWindow<ModalA>();
        Assert.Equal("WindowB WindowC", Touchable());
        manager.CloseWindow<WindowC>();
        Assert.Equal("WindowA WindowB", Touchable());

        string Touchable() =>
            string.Join(' ', manager.OpenedWindows.Where(w => w.WindowInst!.Get<TouchArea>()!.Touchable).Select(w => w.Type.Name));
    }

    /// <summary>The window requested first may take longest to load.</summary>
    [Fact]
    public void TheUppermostWindowHasTheKeysAndThePointerWhenOneBelowCloses()
    {
        Open<WindowA>();
        Open<WindowB>();
        SmallContent.Load();
        manager.CloseWindow<WindowB>();
        Open<WindowC>();
        Open<WindowB>(); // it's cached, so it opens at once
        SmallContent.Load();
        stage.World.Frame(0);
        Assert.Equal(typeof(WindowC), manager.TopWindow!.Type);
        manager.CloseWindow<WindowA>();
        Assert.NotNull(hand.FindReachable("YesWindowC"));
    }

    /// <summary>The windows that follow wait for the modal ones, so the player must be able to close each of them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWindowThatLoadsLongerThanModalOnesArrivesBelowThem(bool secondIsCached)
    {
        Modal<ModalA>();
        if (secondIsCached)
            Modal<ModalB>();
        SmallContent.Load();
        manager.CloseWindow<ModalB>();
        manager.CloseWindow<ModalA>();
        Open<WindowA>();
        Modal<ModalA>(); // it's cached, so it opens at once
        Modal<ModalB>();
        SmallContent.Load();
        stage.World.Frame(0);
        Assert.Equal(typeof(ModalB), manager.TopWindow!.Type);
        Assert.NotNull(hand.FindReachable("YesModalB"));
        manager.CloseWindow<ModalB>();
        Assert.NotNull(hand.FindReachable("YesModalA"));
        manager.CloseWindow<ModalA>();
        Assert.NotNull(hand.FindReachable("YesWindowA"));
    }

    /// <summary>
    /// If the window still loading didn't count as the top one, a key meant for it would close the window below, and news would open between the two.
    /// </summary>
    [Fact]
    public void AWindowThatIsStillLoadingLiesAboveThoseThatHaveCome()
    {
        Type? top = null;
        Open<WindowA>(loaded: _ => top = manager.TopWindow?.Type);
        Open<WindowB>();
        SmallContent.Load();
        Assert.Equal((typeof(WindowB), typeof(WindowB)), (top, manager.TopWindow?.Type));
    }

    [Fact]
    public void DepthsFollowTheNumberOfOpenWindows()
    {
        Assert.Equal(
            [-100f, -200, -300, -400, -560, -810, -1170, -1660, -2300, -3110],
            Enumerable.Range(1, 10).Select(manager.GetDistanceByZIndex)
        );
        foreach (var open in (Func<bool>[])[() => Open<WindowA>(), () => Open<WindowB>(), () => Open<WindowC>()])
        {
            open();
            SmallContent.Load(); // or they would arrive in any order
        }
        manager.CloseWindow<WindowC>();
        Open<WindowC>();
        Assert.Equal(-300, UIManager.TryGetWindow<WindowC>()!.Transform.LocalPosition.Z);
    }

    [Fact]
    public void ClosingEverythingOpensNothingThatWaits()
    {
        Modal<ModalA>();
        SmallContent.Load();
        Open<WindowA>();
        Modal<Gift>();
        Modal<Gift>();
        manager.CloseAllWindow();
        SmallContent.Load();
        Assert.Equal("", Shown);
        Assert.True(Open<WindowA>());
    }

    [Fact]
    public void AnAnswerMayOpenTheSameWindowAgain()
    {
        int asked = 0;
        Modal<ModalA>(loaded: Fill);
        SmallContent.Load();
        hand.Click("YesModalA");
        Assert.Equal(1, asked);
        hand.Click("YesModalA");
        Assert.Equal(2, asked);

        void Fill(SceneObject root) =>
            root.Get<ModalA>()!
                .Yes.Click.Set(() =>
                {
                    manager.CloseWindow<ModalA>();
                    asked++;
                    Modal<ModalA>(loaded: Fill);
                });
    }
}
