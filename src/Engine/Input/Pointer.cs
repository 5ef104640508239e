namespace Morvex.Engine;

/// <summary>
/// Turns the pointer of each frame into events for interface elements and scene objects. In this order:
/// exit and enter (also while something is held) → down, or begin drag, drag, up, click or drop, end drag → scroll.
/// </summary>
public sealed class Pointer
{
    readonly List<SceneObject> under = [],
        before = [];
    SceneObject? clicked; // the object that a release over it would click
    bool wasDown,
        hadFocus;

    /// <summary>The pointer's current state, or null before it has entered the window.</summary>
    public PointerEvent? Current { get; private set; }

    /// <summary>True if the button was pressed in this frame, anywhere, and the press counts. Menus use it to close on clicks outside.</summary>
    public bool WentDown { get; private set; }

    /// <summary>Decides which clicks come too soon to be intended.</summary>
    public Haste Haste { get; } = new();

    /// <summary>When the button was last pressed or let go, whether it counted or not.</summary>
    public double LastPress { get; private set; } = double.NegativeInfinity;

    internal void Step(World world)
    {
        Haste.Step(world);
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
        if (input.Down != wasDown)
            LastPress = world.Time;
        WentDown = false;
        if (input.Down && !wasDown)
            Press(now, world);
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

    /// <summary>Clicks an object without the pointer, for keys and for tutorials that click for the player.</summary>
    public static void Click(SceneObject target) => Send<IPointerClick>(target, null, static (handler, e) => handler.OnPointerClick(e));

    /// <summary>Passes the current click on to an object that the handler's own layer was covering.</summary>
    public void HandOn(SceneObject target)
    {
        Haste.MeantFor(target);
        Click(target);
    }

    /// <summary>Returns the object that a click at this pixel would reach, or null.</summary>
    public static SceneObject? ClickableAt(World world, Vector2 pixel) => Above<IPointerClick>(HitTest.Find(world, pixel, out _));

    /// <summary>True if a press would be ignored now, because it comes too soon after something has changed under the pointer.</summary>
    internal bool IsHasty(World world) => Haste.IsTooSoon(world, Above<IPressed>(Current?.Hit));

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
        (now.PressPosition, now.Dragging) = (now.Position, false);
        // all targets are chosen now, so that nothing a handler opens gets a part of this press
        now.Dragged = Above<IDrag>(now.Hit);
        var target = Above<IPressed>(now.Hit);
        WentDown = !Haste.IsTooSoon(world, target);
        if (!WentDown)
        {
            Haste.Tell(target);
            return;
        }
        Haste.Pressed(world, target);
        clicked = Above<IPointerClick>(now.Hit);
        now.Pressed = Above<IPointerDown>(now.Hit) ?? clicked;
        world.Keyboard.PressedOn(now.Hit);
        Send<IPointerDown>(now.Pressed, now, static (handler, e) => handler.OnPointerDown(e));
    }

    void Drag(PointerEvent now, World world)
    {
        if (now.Delta == default)
            return;
        bool begins = !now.Dragging;
        var dragged = now.Dragged.Live();
        if (begins && dragged?.Get<IDrag>() is not { AtOnce: true } && Haste.Trembles(world, now.PressPosition))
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
        if (now.Pressed != null)
            Haste.Released(world);
        Send<IPointerUp>(now.Pressed, now, static (handler, e) => handler.OnPointerUp(e));
        if (!cancelled)
        {
            if (target != null && Above<IPointerClick>(now.Hit) == target)
                Send<IPointerClick>(target, now, static (handler, e) => handler.OnPointerClick(e));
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

    /// <summary>Returns the nearest object at or above this one that has a running component of type T, or null.</summary>
    internal static SceneObject? Above<T>(SceneObject? from)
        where T : class
    {
        for (var at = from.Live(); at != null; at = at.Parent)
        for (int i = 1; i < at.Components.Count; i++)
            if (at.Components[i] is T and Component { Running: true })
                return at;
        return null;
    }

    /// <summary>
    /// Sends an event to every component of the object that handles it, unless the object is gone or hidden by now.
    /// If a click hides its own object, the other components still get it, or a button that closes its window would make no sound.
    /// </summary>
    static void Send<T>(SceneObject? to, PointerEvent? e, Action<T, PointerEvent> call)
        where T : class
    {
        if (to.Live() is not { ActiveInTree: true } there)
            return;
        var handlers = there.World.BorrowList();
        handlers.AddRange(there.Components);
        foreach (var component in handlers)
        {
            bool hears = component.Running || typeof(T) == typeof(IPointerClick) && component is { Enabled: true, Gone: false };
            if (component is not T handler || !hears)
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
