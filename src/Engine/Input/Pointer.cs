using System.Numerics;
using Brevatis.Framework;

namespace Morvex.Engine;

/// Turns the pointer of each frame into events for interface elements and scene objects. In this order:
/// exit and enter (also while something is held) → down, or begin drag, drag, up, click or drop, end drag → scroll.
public sealed class Pointer
{
    /// Canvas units at the reference size that the pointer may tremble during a click.
    const float Threshold = 8;

    /// Clicks on one spot within so many seconds of each other are one gesture, and so long it can last.
    const float DoubleClick = 0.45f,
        Volley = 0.8f;

    /// Who clicks so quickly through pages does not read them.
    const float Rhythm = 0.8f,
        Longest = 3;

    /// Nobody presses sooner what has just come into sight, unless it is in the way of something else.
    const float Reaction = 0.3f;

    readonly List<SceneObject> under = [],
        before = [];
    SceneObject? clicked; // what a release on it would click
    (SceneObject? Target, (string?, object?) Meaning, Vector2 At, double Time) last = (null, default, default, double.NegativeInfinity);
    double echoed, // the last press that was dropped
        pressed = double.NegativeInfinity,
        released = double.NegativeInfinity,
        beat = double.PositiveInfinity, // seconds between the last two presses, if they were on one spot
        held = double.NegativeInfinity,
        letGo = double.NegativeInfinity;
    bool wasDown,
        hadFocus;
    readonly Afterimage afterimage = new();

    /// The tracked pointer, or none before it has moved over the window.
    public PointerEvent? Current { get; private set; }

    /// The button went down in this frame, wherever: menus close when it was beside them.
    public bool WentDown { get; private set; }

    /// The press that is held was meant for something that had just gone.
    public bool Strays { get; private set; }

    /// The player races the clock and knows where everything will be: his presses count at once.
    public bool Racing { get; set; }

    /// The last click was on another spot than the one before: the hand has gone there for it.
    public bool Arrived { get; private set; }

    /// When the button was last pressed or let go, whether it counted or not.
    public double LastPress => Math.Max(Math.Max(pressed, echoed), released);

    /// Until then he knows what has gone, for he took it away with a key.
    public double SureUntil { get; set; } = double.NegativeInfinity;

    internal void Step(World world)
    {
        afterimage.Step(world);
        var input = world.Input;
        if (Current == null)
        {
            if (input.Position.X < 0 || input.Position.Y < 0)
                return;
            Current = new() { Position = input.Position };
        }
        var now = Current;
        now.Delta = input.Position - now.Position;
        now.Position = input.Position;
        now.Wheel = input.Wheel;
        now.ButtonDown = input.Down;
        now.Hit = HitTest.Find(world, now.Position, out var camera);
        now.Camera = camera;

        Hover(now);
        bool begins = input.Down && !wasDown;
        WentDown = begins && !IsEcho(world, now.Position, now.Hit);
        if (WentDown)
            Press(now, world);
        else if (begins)
        {
            (now.PressPosition, echoed) = (now.Position, world.Time);
            if (world.Time < held)
                held = Math.Min(letGo, world.Time + Rhythm);
        }
        else if (wasDown)
        {
            Drag(now, world);
            // a press ends without a click when the player turns to another window
            bool lost = hadFocus && !input.Focused;
            if (!input.Down || lost)
                Release(now, world, cancelled: lost);
        }
        (wasDown, hadFocus) = (input.Down, input.Focused);
        if (now.Wheel == 0)
            return;
        now.PassOn = true;
        for (var at = Above<IScroll>(now.Hit); at != null && now.PassOn; at = Above<IScroll>(at.Parent))
        {
            now.PassOn = false;
            Send<IScroll>(at, now, static (handler, e) => handler.OnScroll(e));
        }
    }

    /// What a press and release there would do, for keys and for a tutorial that taps for the player.
    public static void Click(SceneObject target) => Send<IPointerClick>(target, null, static (handler, e) => handler.OnPointerClick(e));

    /// For a handler of the click at hand, which was meant for this: its own layer has only lain over it.
    public void HandOn(SceneObject target)
    {
        (last.Target, last.Meaning) = (target, MeaningOf(target));
        Click(target);
    }

    /// What a click there would reach.
    public static SceneObject? ClickableAt(World world, Vector2 pixel) => Above<IPointerClick>(HitTest.Find(world, pixel, out _));

    /// Whether a press there would be lost, because it comes too soon after something has changed under the pointer.
    internal bool IsHasty(World world, Vector2 pixel, SceneObject? hit) => IsEcho(world, pixel, hit) || IsStray(world, pixel, hit);

    /// Whether a click there was meant for something that has just gone. A drag may begin there all the same.
    bool IsStray(World world, Vector2 pixel, SceneObject? hit) =>
        !Racing
        && Above<IPointerClick>(hit) is { } target
        && (
            target.GetAbove<Unasked>() is { Unseen: true }
            || world.Time > SureUntil
                && !Trembles(world, pixel, last.At) is var moved
                && afterimage.Covers(world, pixel, target, Math.Max(Reaction, PauseOf(target, moved)), moved)
        );

    static float PauseOf(SceneObject target, bool moved) =>
        target.Get<IUnhurried>() is not { } unhurried ? 0
        : moved ? unhurried.Pause
        : unhurried.PauseThere;

    /// Whether a press would be the rest of a double click, or of a whole volley, whose first click has brought something else under the pointer,
    /// or has made another button of the one that is there, or which would only take back what that one did. Nobody meant to press that, so it is dropped.
    bool IsEcho(World world, Vector2 pixel, SceneObject? hit) =>
        world.Time < held && Trembles(world, pixel, last.At) && Above<IPointerClick>(hit) != last.Target
        || world.Time - Math.Max(last.Time, echoed) < DoubleClick
            && world.Time - last.Time < Volley
            && Trembles(world, pixel, last.At)
            && (
                Above<IPointerClick>(hit) is var target && target != last.Target
                || !MeaningOf(target).Equals(last.Meaning)
                || target?.Get<IFlips>() != null
            );

    /// What was there has been clicked away. A hand that did so in a quick rhythm goes on for a click or two, and means nothing by them.
    public void ClickedAway()
    {
        if (beat < Rhythm)
            (held, letGo) = (World.Instance.Time + Rhythm, World.Instance.Time + Longest);
    }

    static (string? Style, object? Question) MeaningOf(SceneObject? target) =>
        target?.Get<Button>() is { } button ? (button.Style, button.Question) : default;

    static bool Trembles(World world, Vector2 from, Vector2 to) => Vector2.Distance(from, to) < Threshold * world.Renderer.Width / 1334;

    void Hover(PointerEvent now)
    {
        under.Clear();
        for (var at = now.Hit; at != null; at = at.Parent)
            under.Add(at);
        if (Same(under, now.Hovered))
            return;
        before.Clear();
        before.AddRange(now.Hovered);
        now.Hovered.Clear();
        now.Hovered.AddRange(under);
        foreach (var left in before)
            if (!under.Contains(left))
                Send<IPointerExit>(left, now, static (handler, e) => handler.OnPointerExit(e));
        foreach (var entered in under)
            if (!before.Contains(entered))
                Send<IPointerEnter>(entered, now, static (handler, e) => handler.OnPointerEnter(e));
    }

    static bool Same(List<SceneObject> a, List<SceneObject> b)
    {
        if (a.Count != b.Count)
            return false;
        for (int i = 0; i < a.Count; i++)
            if (a[i] != b[i])
                return false;
        return true;
    }

    void Press(PointerEvent now, World world)
    {
        beat = Trembles(world, now.Position, now.PressPosition) ? world.Time - pressed : double.PositiveInfinity;
        pressed = world.Time;
        now.PressPosition = now.Position;
        now.Dragging = false;
        // all is settled now: what a handler closes or opens gets nothing of this press
        Strays = IsStray(world, now.Position, now.Hit);
        clicked = Strays ? null : Above<IPointerClick>(now.Hit);
        now.Dragged = Above<IDrag>(now.Hit);
        now.Pressed = Strays ? null : Above<IPointerDown>(now.Hit) ?? clicked;
        world.Keyboard.PressedOn(now.Hit);
        Send<IPointerDown>(now.Pressed, now, static (handler, e) => handler.OnPointerDown(e));
    }

    void Drag(PointerEvent now, World world)
    {
        if (now.Delta == default)
            return;
        bool begins = !now.Dragging;
        var dragged = now.Dragged.Live();
        if (begins && dragged?.Get<IDrag>() is not { AtOnce: true } && Trembles(world, now.Position, now.PressPosition))
            return;
        now.Dragging = true;
        if (dragged == null)
            return;
        if (begins)
        {
            for (; dragged != null; dragged = Above<IDrag>(dragged.Parent))
            {
                now.PassOn = false;
                now.Dragged = dragged;
                Send<IBeginDrag>(dragged, now, static (handler, e) => handler.OnBeginDrag(e));
                if (!now.PassOn)
                    break;
            }
            now.Dragged = dragged;
            if (dragged == null)
                return;
            // a list dragged by a button in it: the button is no longer pressed
            if (clicked != dragged)
                clicked = null;
            if (now.Pressed != dragged)
                LetGo(now);
        }
        Send<IDrag>(dragged, now, static (handler, e) => handler.OnDrag(e));
    }

    void LetGo(PointerEvent now)
    {
        var pressed = now.Pressed;
        now.Pressed = null;
        Send<IPointerUp>(pressed, now, static (handler, e) => handler.OnPointerUp(e));
    }

    void Release(PointerEvent now, World world, bool cancelled)
    {
        var target = clicked;
        clicked = null;
        released = world.Time;
        Send<IPointerUp>(now.Pressed, now, static (handler, e) => handler.OnPointerUp(e));
        if (!cancelled)
        {
            if (target != null && Above<IPointerClick>(now.Hit) == target)
            {
                if (!now.Dragging)
                {
                    Arrived = !Trembles(world, now.Position, last.At);
                    last = (target, MeaningOf(target), now.Position, world.Time);
                }
                Send<IPointerClick>(target, now, static (handler, e) => handler.OnPointerClick(e));
            }
            else if (now.Dragging && now.Dragged != null)
                Send<IDrop>(Above<IDrop>(now.Hit), now, static (handler, e) => handler.OnDrop(e));
        }
        if (now.Dragging)
            Send<IEndDrag>(now.Dragged, now, static (handler, e) => handler.OnEndDrag(e));
        now.Pressed = now.Dragged = null;
        now.Dragging = false;
        for (int i = 0; i < now.Hovered.Count; i++)
            now.Hovered[i].Live()?.Get<Control>()?.OnFreePointer();
    }

    /// The nearest object at or above this one that handles the kind.
    internal static SceneObject? Above<T>(SceneObject? from)
        where T : class
    {
        for (var at = from.Live(); at != null; at = at.Parent)
        for (int i = 1; i < at.Components.Count; i++)
            if (at.Components[i] is T and Component { Running: true })
                return at;
        return null;
    }

    /// To every component of the object that handles the kind. Nothing reaches what is gone or hidden by now.
    static void Send<T>(SceneObject? to, PointerEvent? e, Action<T, PointerEvent> call)
        where T : class
    {
        if (to.Live() is not { ActiveInTree: true } there)
            return;
        var handlers = there.World.BorrowList();
        handlers.AddRange(there.Components);
        foreach (var component in handlers)
        {
            if (component is not T handler || !component.Running)
                continue;
            try
            {
                call(handler, e!);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
        there.World.ReturnList(handlers);
    }
}
