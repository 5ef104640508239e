using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class PointerTests : IDisposable
{
    readonly Desk desk = new();
    readonly List<string> heard = [];

    public void Dispose() => desk.Dispose();

    abstract class Ear : Component
    {
        public List<string> Heard;

        protected void Note(string what) => Heard.Add($"{Object.Name} {what}");
    }

    sealed class Tapped : Ear, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        public Action? OnDown;

        public void OnPointerEnter(PointerEvent? e) => Note("enter");

        public void OnPointerExit(PointerEvent? e) => Note("exit");

        public void OnPointerDown(PointerEvent? e)
        {
            Note("down");
            OnDown?.Invoke();
        }

        public void OnPointerUp(PointerEvent? e) => Note("up");

        public void OnPointerClick(PointerEvent? e) => Note(e!.Dragging ? "click after drag" : "click");
    }

    sealed class Dragged : Ear, IBeginDrag, IDrag, IEndDrag, IDrop, IScroll
    {
        public void OnBeginDrag(PointerEvent e) => Note("begin");

        public void OnDrag(PointerEvent e) => Note("drag");

        public void OnEndDrag(PointerEvent e) => Note("end");

        public void OnDrop(PointerEvent e) => Note("drop");

        public void OnScroll(PointerEvent e) => Note($"scroll {e.Wheel}");
    }

    T Listen<T>(SceneObject to)
        where T : Ear, new()
    {
        var ear = to.Add<T>();
        ear.Heard = heard;
        return ear;
    }

    [Fact]
    public void WhatVanishesUnderAPressIsNotHeldWhenItComesBack()
    {
        var door = desk.Box("door", 0, 0, 100, 50);
        Listen<Tapped>(door).OnDown = () => door.Active = false;
        var button = door.Add<Button>();
        desk.Hand.Click(door);
        desk.Hand.MoveTo(new Vector2(300));
        door.Active = true;
        Assert.Equal(Look.Normal, button.Look);
    }

    [Fact]
    public void ADoubleClickNeverPressesWhatItsFirstHalfUncovered()
    {
        Listen<Tapped>(desk.Box("below", 0, 0, 100, 50));
        var cover = Listen<Tapped>(desk.Box("cover", 0, 0, 100, 50));
        desk.Hand.DoubleClick(cover.Object);
        Assert.Equal(2, heard.Count(what => what == "cover click"));

        cover.Object.Add<Button>().Click.Add(() => cover.Object.Active = false);
        desk.Hand.DoubleClick(cover.Object);
        desk.World.Frame(0.05f);
        desk.Hand.ClickHere(); // one more hasty click
        Assert.DoesNotContain("below down", heard);
        desk.Hand.Click("below");
        Assert.Equal("below click", heard[^1]);
    }

    void LoadStyles() =>
        Styles.Instance.Load(
            desk.World.Renderer,
            """{ "colors": {}, "styles": { "button": { "sprite": "" }, "button.spend": { "final": true } } }"""u8.ToArray(),
            Kit.Write(1, [])
        );

    /// <summary>
    /// A window closes and uncovers a button. A click on it counts only after a moment to react, which is longer if the pointer
    /// stayed and the button spends.
    /// </summary>
    [Theory]
    [InlineData("moves", "button", 0, false), InlineData("moves", "button", 0.3f, true), InlineData("moves", "button.spend", 0.3f, true)]
    [InlineData("stays", "button", 0.1f, false), InlineData("stays", "button", 0.3f, true)]
    [InlineData("stays", "button.spend", 0.3f, false), InlineData("stays", "button.spend", 0.8f, true)]
    [InlineData("races", "button.spend", 0, true), InlineData("knows", "button.spend", 0, true)]
    public void AHandThatHasMovedMeansWhatItClicks(string hand, string style, float later, bool counts)
    {
        LoadStyles();
        int clicks = 0;
        var below = desk.Box("below", 0, 0, 100, 50).Add<Button>();
        below.Style = style;
        below.Click.Add(() => clicks++);
        var window = desk.Box("window", 0, 0, 1000, 500);
        foreach (var (name, x) in ((string, float)[])[("stays", 0), ("moves", 200)])
            desk.Box(name, x, 0, 100, 50, window).Add<Button>().Click.Add(() => window.Active = false);
        desk.World.Run(1);
        desk.World.Pointer.Haste.Racing = hand == "races";
        desk.Hand.Click(hand == "stays" ? "stays" : "moves");
        if (hand == "knows")
            desk.World.Pointer.Haste.Expects();
        desk.World.Run(later, 0.05f);
        int told = 0;
        Log.Instance.Written += (_, _, _) => told++; // an ignored click must be logged
        desk.Hand.MoveTo("below");
        desk.Hand.ClickHere();
        Assert.Equal(counts ? (1, 0) : (0, 1), (clicks, told));
    }

    /// <summary>Players often press Enter after typing, so it must not press a button that can't be undone.</summary>
    [
        Theory,
        InlineData("button", Key.Enter, true),
        InlineData("button.spend", Key.Enter, false),
        InlineData("button.spend", Key.Space, true)
    ]
    public void EnterPressesNothingThatCannotBeUndone(string style, Key key, bool presses)
    {
        LoadStyles();
        int clicks = 0;
        var button = desk.Box("button", 0, 0, 100, 50).Add<Button>();
        button.Style = style;
        button.Click.Add(() => clicks++);
        desk.Hand.Press(Key.Tab);
        desk.Hand.Press(key);
        Assert.Equal(presses, clicks == 1);
    }

    [Fact]
    public void AButtonThatHasTurnedIntoAnotherTakesNoSecondHalf()
    {
        var button = desk.Box("button", 0, 0, 100, 50).Add<Button>();
        int clicks = 0;
        button.Click.Add(() => clicks++);
        desk.Hand.DoubleClick(button.Object);
        Assert.Equal(2, clicks);
        button.Click.Add(() => button.Style = "button.spend");
        desk.Hand.DoubleClick(button.Object);
        Assert.Equal(3, clicks);
    }

    /// <summary>Two buttons in the same place; clicking one replaces it with the other.</summary>
    [Fact]
    public void ALidOfTwoButtonsFollowsAQuickHand()
    {
        int clicks = 0;
        Button[] lid = [];
        lid = [Side("open"), Side("close")];
        lid[1].Object.Active = false;
        desk.World.Run(2);
        desk.Hand.MoveTo("open");
        for (int i = 0; i < 4; i++)
        {
            desk.Hand.ClickHere();
            desk.World.Run(0.3f, 0.05f);
        }
        Assert.Equal(4, clicks);

        Button Side(string name)
        {
            var button = desk.Box(name, 0, 0, 100, 50).Add<Button>();
            button.Click.Add(() =>
            {
                clicks++;
                (lid[0].Object.Active, lid[1].Object.Active) = (lid[1].Object.Active, lid[0].Object.Active);
            });
            return button;
        }
    }

    [Fact]
    public void AfterPagesThatWereClickedAwayOneClickMoreMeansNothing()
    {
        Listen<Tapped>(desk.Box("below", 0, 0, 100, 50));
        var page = desk.Box("page", 0, 0, 100, 50).Add<Button>();
        page.Click.Add(() =>
        {
            page.Object.Active = false;
            desk.World.Pointer.Haste.ClickedAway();
        });
        desk.Hand.Click("page");
        foreach (bool counts in (bool[])[false, true])
        {
            desk.World.Run(0.5f, 0.1f);
            desk.Hand.ClickHere();
            Assert.Equal(counts, heard.Contains("below click"));
        }
    }

    [Fact]
    public void ADoubleClickTurnsASwitchOnce()
    {
        var toggle = desk.Box("toggle", 0, 0, 100, 50).Add<Toggle>();
        desk.Hand.DoubleClick(toggle.Object);
        Assert.True(toggle.On);
        desk.World.Run(1);
        desk.Hand.DoubleClick(toggle.Object);
        Assert.False(toggle.On);
    }

    [Fact]
    public void AButtonInAListClicksUntilTheListIsDragged()
    {
        var list = desk.Box("list", 0, 0, 400, 400);
        var button = desk.Box("button", 0, 0, 100, 50, list);
        desk.Box("text", 0, 0, 60, 20, button);
        Listen<Dragged>(list);
        Listen<Tapped>(button);

        desk.Hand.Click("text");
        Assert.Equal(["button enter", "button down", "button up", "button click"], heard);
        heard.Clear();
        desk.Hand.Drag("text", new(0, 30), steps: 2);
        Assert.Equal(["button down", "list begin", "button up", "list drag", "button exit", "list drag", "list drop", "list end"], heard);
        heard.Clear();
        desk.Hand.Scroll("button", 2);
        Assert.Equal(["button enter", "list scroll 2"], heard);
    }

    [Fact]
    public void OneThingMayBeDraggedAndClicked()
    {
        var model = desk.Box("model", 0, 0, 400, 400);
        Listen<Tapped>(model);
        Listen<Dragged>(model);
        desk.Hand.Drag("model", new(50, 0), steps: 1);
        Assert.Equal(["model enter", "model down", "model begin", "model drag", "model up", "model click after drag", "model end"], heard);
    }

    [Fact]
    public void APressThatClosesAWindowReachesNothingBeneath()
    {
        Listen<Tapped>(desk.Box("below", 0, 0, 100, 100));
        var window = desk.Box("window", 0, 0, 100, 100);
        Listen<Tapped>(window).OnDown = window.DestroyNow;
        desk.Hand.Click("window");
        Assert.Equal(["window enter", "window down", "below enter"], heard);
        Assert.Empty(desk.Stage.Complaints);
    }

    [Fact]
    public void TurningToAnotherWindowEndsAPress()
    {
        Listen<Tapped>(desk.Box("button", 0, 0, 100, 100));
        desk.Hand.MoveTo("button");
        foreach (var (down, focused) in ((bool, bool)[])[(true, true), (true, false), (false, false), (true, false), (false, false)])
        {
            (desk.Stage.Device.Down, desk.Stage.Device.Focused) = (down, focused);
            desk.World.Frame(0.03f);
        }
        // the second press came without window focus, which some desktops never grant
        Assert.Equal(["button enter", "button down", "button up", "button down", "button up", "button click"], heard);
    }

    [Fact]
    public void OnlyWhatIsSeenAndTakesThePointerIsHit()
    {
        Listen<Tapped>(desk.Box("ground", 0, 0, 600, 600));
        var layer = desk.Plain("layer", 0, 0, 600, 600);
        var above = desk.Box("above", 0, 0, 100, 100, layer);
        var pixel = above.Rect.ToPixels(default);

        (string, Action, Action)[] ways =
        [
            ("touch flag", () => above.Get<TouchArea>()!.Touchable = false, () => above.Get<TouchArea>()!.Touchable = true),
            ("scaled away", () => layer.Transform.LocalScale = default, () => layer.Transform.LocalScale = Vector3.One),
            ("inactive", () => layer.Active = false, () => layer.Active = true),
            ("opacity", () => layer.GetOrAdd<Opacity>().Touchable = false, () => layer.Get<Opacity>()!.Touchable = true),
            (
                "cut off",
                () =>
                {
                    layer.GetOrAdd<Clipping>();
                    layer.Rect.SizeDelta = new(40);
                    above.Rect.AnchoredPosition = new(70, 0);
                    layer.Rect.AnchoredPosition = new(-70, 0);
                },
                () =>
                {
                    layer.Get<Clipping>()!.Remove();
                    above.Rect.AnchoredPosition = layer.Rect.AnchoredPosition = default;
                }
            ),
            ("parked", () => layer.Transform.LocalPosition = new(int.MaxValue), () => layer.Transform.LocalPosition = default),
        ];
        Assert.Same(above, Under(pixel));
        foreach (var (name, hide, show) in ways)
        {
            hide();
            Assert.True(Under(pixel)?.Name == "ground", name);
            show();
            Assert.True(Under(pixel) == above, name + " undone");
        }
        above.Transform.LocalAngles = new(0, 0, 45);
        above.Transform.LocalScale = new(-1, 0.5f, 1);
        Assert.Same(above, Under(above.Rect.ToPixels(new(49, 49))));
        Assert.Equal("ground", Under(above.Rect.ToPixels(new(49, 51)))?.Name);

        SceneObject? Under(Vector2 at)
        {
            desk.Hand.MoveTo(at);
            return desk.World.Pointer.Current!.Hit;
        }
    }

    [Fact]
    public void ThingsInSpaceAreFoundWhereTheInterfaceIsOpen()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        camera.PointerMask = LayerMask.Of(Layer.Shop);
        var chest = new SceneObject("chest") { Layer = Layer.Shop };
        new SceneObject("lid", chest).Add<BoxCollider>();
        var ghost = new SceneObject("ghost");
        ghost.Add<BoxCollider>();
        ghost.Transform.Position = new(0, 0, -3);
        Listen<Tapped>(chest);

        desk.Hand.Click("chest");
        Assert.Equal(["chest enter", "chest down", "chest up", "chest click"], heard);
        Assert.Same(camera, desk.World.Pointer.Current!.Camera);
        desk.Box("window", 0, 0, 200, 200);
        var failure = Assert.Throws<InvalidOperationException>(() => desk.Hand.Click("chest"));
        Assert.Contains("window", failure.Message);
    }
}
