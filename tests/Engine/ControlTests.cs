using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class ControlTests : IDisposable
{
    readonly Desk desk = new();
    readonly List<string> told = [];

    public void Dispose() => desk.Dispose();

    Button Button(string name, float x = 0, SceneObject? parent = null)
    {
        var button = desk.Box(name, x, 0, 90, 50, parent).Add<Button>();
        button.Click.Add(() => told.Add(name));
        return button;
    }

    Toggle Toggle(string name, float x, ToggleGroup? group)
    {
        var toggle = desk.Box(name, x, 0, 90, 50).Add<Toggle>();
        toggle.Group = group;
        toggle.Changed.Add(on => told.Add($"{name} {(on ? "on" : "off")}"));
        return toggle;
    }

    [Fact]
    public void AButtonShowsItsStateAndSinks()
    {
        var button = Button("button");
        var text = desk.Plain("text", 3, 5, 10, 10, button.Object);
        var device = desk.Stage.Device;
        (string, Action, Look, float)[] steps =
        [
            ("still", () => { }, Look.Normal, 5),
            ("held elsewhere", () => (device.Position, device.Down) = (new(5, 5), true), Look.Normal, 5),
            ("swept", () => device.Position = button.Rect.ToPixels(default), Look.Normal, 5),
            ("over it", () => device.Down = false, Look.Hover, 5),
            ("pressed", () => device.Down = true, Look.Down, 1),
            ("dragged off", () => device.Position = new(5, 5), Look.Hover, 5),
            ("back", () => device.Position = button.Rect.ToPixels(default), Look.Down, 1),
            ("off while pressed", () => button.Interactable = false, Look.Off, 5),
            ("let go", () => device.Down = false, Look.Off, 5),
            ("on again", () => button.Interactable = true, Look.Hover, 5),
            ("hidden", () => button.Object.Active = false, Look.Normal, 5),
        ];
        foreach (var (name, step, look, height) in steps)
        {
            step();
            desk.World.Frame(0.03f);
            Assert.Equal((name, look, height), (name, button.Look, text.Transform.LocalPosition.Y));
        }
        Assert.Empty(told);
    }

    [Fact]
    public void HandlersMayReplaceEachOther()
    {
        var button = Button("first");
        button.Click.Add(() => button.Click.Set(() => told.Add("new")));
        button.Click.Add(() => told.Add("last"));
        desk.Hand.Click("first");
        desk.Hand.Click("first");
        Assert.Equal(["first", "last", "new"], told);
    }

    [Fact]
    public void APressIsAlwaysLetGo()
    {
        var button = Button("button");
        var press = button.Object.Add<PressSignals>();
        press.Pressed.Add(() => told.Add("down"));
        press.Let.Add(() => told.Add("up"));
        press.Pressed.Add(() => button.Interactable = false);
        desk.Hand.Hold("button", 0.2f);
        Assert.Equal(["down", "up"], told);
        desk.Hand.Hold("button", 0.2f);
        Assert.Equal(2, told.Count);
        button.Interactable = true;
        press.Pressed.Set(() => button.Object.Active = false);
        desk.Hand.Hold("button", 0.2f);
        Assert.Equal(["down", "up", "up"], told);
    }

    [Fact]
    public void OthersGoOffBeforeOneGoesOn()
    {
        var group = desk.Canvas.Add<ToggleGroup>();
        var (a, b, c) = (Toggle("a", -100, group), Toggle("b", 0, group), Toggle("c", 100, group));
        a.On = true;
        a.On = true;
        desk.Hand.Click("b");
        desk.Hand.Click("b"); // a click can't turn the last one off
        Assert.Equal(["a on", "a off", "b on"], told);
        told.Clear();
        b.On = false; // code can, to run its handler again
        b.On = true;
        Assert.Equal(["b off", "b on"], told);
        told.Clear();
        c.Changed.Add(on =>
        {
            if (on)
                a.On = true;
        }); // a handler that sends the player to another tab
        desk.Hand.Click("c");
        Assert.Equal(["b off", "c on", "c off", "a on"], told);
        Assert.Same(a, group.Chosen);
        told.Clear();
        group.AllowNone = true;
        desk.Hand.Click("a");
        b.SetQuietly(true);
        c.SetQuietly(true);
        Assert.Equal(["a off"], told);
        Assert.Same(c, group.Chosen);
    }

    [Fact]
    public void ASliderStaysWithinItsEnds()
    {
        var track = desk.Box("slider", 0, 0, 200, 20);
        var slider = track.Add<Slider>();
        slider.Knob = desk.Plain("knob", 0, 0, 20, 20, track).Rect;
        slider.Changed.Add(value => told.Add($"{value}"));
        (slider.Max, slider.WholeNumbers) = (10, true);
        slider.Value = 4.4f;
        slider.Value = 4;
        slider.Value = 99;
        slider.Max = 8;
        Assert.Equal(["4", "10", "8"], told);
        slider.Changed.Add(value =>
        {
            if (value < 3)
                slider.Value = 3;
        });
        desk.Hand.Drag("slider", new(-95, 0));
        Assert.Equal(3, slider.Value);
        Assert.Equal(3 / 8f, slider.Knob.AnchorMin.X);
        Assert.Equal("4 3", $"{told[3]} {told[4]}"); // the press moves the knob, then the drag does
    }

    [Fact]
    public void TabWalksWhatCanBeReached()
    {
        Button("behind");
        var window = desk.Box("window", 0, 0, 600, 300);
        Button("one", -100, window);
        Button("off", 0, window).Interactable = false;
        Button("two", 100, window);
        Button("hidden", 200, window).Transform.LocalScale = Vector3.Zero;
        foreach (bool back in (bool[])[false, false, false, true])
        {
            desk.Hand.Press(Key.Tab, shift: back);
            desk.Hand.Press(Key.Enter);
        }
        Assert.Equal(["one", "two", "one", "two"], told);
        Assert.Equal(Look.Hover, desk.World.Keyboard.Focused!.Look);
        desk.Hand.Click("one");
        desk.Hand.Press(Key.Enter); // a click with the mouse clears the focus
        Assert.Equal(["one"], told[4..]);
        desk.Hand.Press(Key.Tab);
        desk.World.Keyboard.Focused.Object.Get<TouchArea>()!.Touchable = false;
        desk.Hand.Press(Key.Enter); // so does a window that opens above
        Assert.Equal(5, told.Count);
    }

    /// <summary>Two dialogs open above a window, one after the other. As each closes, the keyboard focus returns to the one below.</summary>
    [Fact]
    public void WhoWasInterruptedTwiceGoesOnWhereHeWas()
    {
        Button[] windows = [Button("letter"), Button("dialog"), Button("another")];
        void Cover(int below, bool covered) => windows[below].Object.Get<TouchArea>()!.Touchable = !covered;
        windows[0].Focus();
        for (int i = 1; i < windows.Length; i++)
        {
            Cover(i - 1, true);
            windows[i].Focus();
        }
        for (int i = windows.Length - 1; i > 0; i--)
        {
            windows[i].Object.Active = false;
            Cover(i - 1, false);
            desk.World.Frame(0.1f);
            Assert.Same(windows[i - 1], desk.World.Keyboard.Focused);
        }
    }
}
