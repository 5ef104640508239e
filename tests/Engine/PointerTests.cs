using System.Numerics;
using Morvex.Engine;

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
    public void ADoubleClickNeverPressesWhatItsFirstHalfUncovered()
    {
        Listen<Tapped>(desk.Box("below", 0, 0, 100, 50));
        var cover = Listen<Tapped>(desk.Box("cover", 0, 0, 100, 50));
        desk.Hand.DoubleClick(cover.Object);
        Assert.Equal(2, heard.Count(what => what == "cover click"));

        cover.Object.Add<Button>().Click.Add(() => cover.Object.Active = false);
        desk.Hand.DoubleClick(cover.Object);
        desk.World.Frame(0.3f);
        desk.Hand.ClickHere(); // a hasty hand clicks once more
        Assert.DoesNotContain("below down", heard);
        desk.Hand.Click("below");
        Assert.Equal("below click", heard[^1]);
    }

    sealed class Grave : Component, IUnhurried
    {
        public float Pause => 1;
    }

    /// A window goes without a click, and the hand that was on its way to it finds something else.
    [Theory]
    [InlineData(0.1f, false, false), InlineData(0.4f, true, false), InlineData(1.2f, true, true)]
    public void AHandMeansWhatItSawAMomentAgo(float later, bool counts, bool alsoWhatCosts)
    {
        Listen<Tapped>(desk.Box("plain", 0, 0, 100, 50));
        Listen<Tapped>(desk.Box("grave", 200, 0, 100, 50)).Object.Add<Grave>();
        Listen<Tapped>(desk.Box("free", 400, 0, 100, 50));
        var window = desk.Box("window", 0, 0, 1000, 500);
        Listen<Tapped>(desk.Box("first", 0, 0, 100, 50, window));
        Listen<Tapped>(desk.Box("second", 200, 0, 100, 50, window));
        foreach (var (name, expected) in ((string, bool)[])[("plain", counts), ("grave", alsoWhatCosts), ("free", true)])
        {
            window.Active = true;
            desk.Hand.MoveTo("first");
            desk.World.Run(2);
            window.Active = false;
            desk.World.Run(later - 0.1f);
            heard.Clear();
            desk.Hand.MoveTo(name);
            desk.Hand.ClickHere();
            Assert.Equal((name, expected), (name, heard.Contains($"{name} click")));
        }
        desk.World.Pointer.Racing = true;
        window.Active = true;
        desk.World.Run(2);
        window.Active = false;
        desk.Hand.MoveTo("grave");
        desk.Hand.ClickHere();
        Assert.Equal("grave click", heard[^1]);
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

    /// Each shows the other when it is clicked, after a moment.
    [Fact]
    public void ALidOfTwoButtonsFollowsAQuickHand()
    {
        int clicks = 0;
        Button[] lid = [Side("open"), Side("close")];
        lid[1].Object.Active = false;
        desk.World.Run(2);
        desk.Hand.MoveTo("open");
        for (int i = 0; i < 4; i++)
        {
            desk.Hand.ClickHere();
            desk.World.Run(0.3f);
            (lid[0].Object.Active, lid[1].Object.Active) = (lid[1].Object.Active, lid[0].Object.Active);
            desk.World.Run(0.2f);
        }
        Assert.Equal(4, clicks);

        Button Side(string name)
        {
            var button = desk.Box(name, 0, 0, 100, 50).Add<Button>();
            button.Object.Add<Flips>();
            button.Click.Add(() => clicks++);
            return button;
        }
    }

    [Fact]
    public void AfterQuickPagesOneClickMoreMeansNothing()
    {
        Listen<Tapped>(desk.Box("below", 0, 0, 100, 50));
        var page = desk.Box("page", 0, 0, 100, 50);
        Listen<Tapped>(page);
        desk.Hand.Click("page");
        desk.World.Run(0.5f, 0.1f);
        desk.Hand.ClickHere();
        page.Active = false;
        desk.World.Pointer.ClickedAway();
        foreach (float pause in (ReadOnlySpan<float>)[0.4f, 0.4f, 1])
        {
            desk.World.Run(pause, 0.1f);
            desk.Hand.ClickHere();
            Assert.Equal(pause == 1, heard.Contains("below click"));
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
        // the second press came without the focus, as on desktops that never hand it out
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
