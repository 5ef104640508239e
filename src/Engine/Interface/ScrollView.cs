namespace Morvex.Engine;

/// A view on content that is larger than itself. The content hangs at the top left: scrolled right x is below 0, scrolled down y above 0.
/// Code may move the content at any time; what is left of a swing then ends, and a drag goes on from there.
public sealed class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float Notch = 100,
        WheelPull = 16,
        EndPull = 12,
        Friction = 2.2f,
        Rest = 12;

    Vector2 placed,
        speed,
        grabbed,
        from,
        last;
    Vector2? wheelGoal;
    bool ready,
        dragging;

    [Copied]
    RectTransform content;

    public RectTransform Content
    {
        get => content;
        set
        {
            content = value;
            if (ready)
                Hang();
        }
    }

    /// Which ways the player may move it. Code may always.
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// Shows where one is and can be dragged. One is made along the right edge if the template has none; NoBar is for views without.
    public ScrollBar? Bar { get; set; }
    public bool NoBar { get; set; }

    /// Raised when the content has moved, by whomever.
    public Signal<Vector2> Scrolled { get; } = new();

    /// How far it is scrolled to the right and down.
    public Vector2 Offset
    {
        get => Content == null ? default : new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set
        {
            Stop();
            Move(value);
        }
    }

    /// Moves to so far down the content, or to its end, within a moment.
    public void GlideTo(float down) =>
        Moves.Number(() => Offset.Y, y => Offset = Offset with { Y = y }, Math.Min(down, Range.Y), 0.25f).On(this);

    /// Nobody scrolls for less.
    const float Hair = 2;

    /// How far it can be scrolled.
    public Vector2 Range
    {
        get
        {
            if (Content == null)
                return default;
            var beyond = Content.Size * new Vector2(Content.LocalScale.X, Content.LocalScale.Y) - Rect.Size;
            return new(beyond.X > Hair ? beyond.X : 0, beyond.Y > Hair ? beyond.Y : 0);
        }
    }

    /// Ends what is left of a swing.
    public void Stop() => (speed, wheelGoal) = (default, null);

    /// What lies in sight moves on the content by so much: keeps it where it is on the screen, in the middle of a drag or a swing.
    internal void Follow(float down)
    {
        (from.Y, last.Y, wheelGoal) = (from.Y + down, last.Y + down, wheelGoal + new Vector2(0, down));
        Move(Offset + new Vector2(0, down));
    }

    void Move(Vector2 offset)
    {
        Content.AnchoredPosition = new(-offset.X, offset.Y);
        placed = Content.AnchoredPosition;
    }

    protected override void OnCreate()
    {
        Object.GetOrAdd<Clipping>();
        ready = true;
        if (Content != null)
            Hang();
    }

    void Hang()
    {
        // with both corners at the top left, local and anchored positions are the same for code that moves the content
        Rect.MovePivot(new(0, 1));
        bool wide = Content.AnchorMin.X != Content.AnchorMax.X;
        (Content.AnchorMin, Content.AnchorMax, Content.Pivot) = (new(0, 1), new(wide ? 1 : 0, 1), new(0, 1));
        Content.AnchoredPosition = placed = default;
        if (Bar == null && !NoBar && Vertical)
            Bar = ScrollBar.Make(this, displaces: wide);
        if (Bar != null)
            Bar.View = this;
    }

    protected override void OnEnable() => World.Layouts.Views.Add(this);

    protected override void OnDisable()
    {
        World.Layouts.Views.Remove(this);
        dragging = false;
        Stop();
    }

    // ---- the player's hand

    public void OnBeginDrag(PointerEvent e)
    {
        // a strip in a list leaves the other way to the list, and what has nothing to scroll leaves all
        var way = Vector2.Abs(e.Position - e.PressPosition);
        if (Content == null || (way.X > way.Y ? !Horizontal || Range.X <= 0 : !Vertical || Range.Y <= 0))
        {
            e.PassOn = true;
            return;
        }
        Stop();
        (dragging, grabbed, from) = (true, Rect.FromPixels(e.PressPosition), Offset);
        last = from;
    }

    public void OnDrag(PointerEvent e)
    {
        if (!dragging || Content == null)
            return;
        if (Content.AnchoredPosition != placed)
            GoOnFromHere(e);
        var way = Rect.FromPixels(e.Position) - grabbed;
        var (offset, range, size) = (Offset, Range, Rect.Size);
        if (Horizontal)
            offset.X = Give(from.X - way.X, range.X, size.X);
        if (Vertical)
            offset.Y = Give(from.Y + way.Y, range.Y, size.Y);
        Move(offset);
    }

    public void OnEndDrag(PointerEvent e) => dragging = false;

    /// Somebody else has moved the content under the player's hand.
    void GoOnFromHere(PointerEvent e) => (grabbed, from, placed) = (Rect.FromPixels(e.Position), Offset, Content.AnchoredPosition);

    /// Beyond an end it follows less and less.
    static float Give(float offset, float range, float size)
    {
        float limit = Math.Clamp(offset, 0, range),
            over = offset - limit;
        return size <= 0 ? limit : limit + over / (1 + 2 * MathF.Abs(over) / size);
    }

    public void OnScroll(PointerEvent e)
    {
        if (dragging)
            return;
        bool across = Horizontal && (!Vertical || World.Input.Shift);
        if (Content == null || (across ? Range.X <= 0 : !Vertical || Range.Y <= 0))
        {
            e.PassOn = true;
            return;
        }
        speed = default;
        var goal = (wheelGoal ?? Offset) + (across ? new Vector2(-e.Wheel * Notch, 0) : new Vector2(0, -e.Wheel * Notch));
        wheelGoal = Vector2.Clamp(goal, default, Range);
    }

    // ---- what goes on by itself

    protected override void OnUpdate(float seconds)
    {
        if (Content == null || seconds <= 0)
            return;
        var (offset, range) = (Offset, Range);
        if (Content.AnchoredPosition != placed)
        {
            if (dragging && World.Pointer.Current is { } e)
                GoOnFromHere(e);
            else
                Stop();
            placed = Content.AnchoredPosition;
        }
        else if (dragging)
        {
            // the speed of the last moments: a hand that has stopped leaves no swing
            speed = Vector2.Lerp(speed, (offset - last) / seconds, Math.Min(1, seconds * 15));
        }
        else if (World.Pointer.Current is { ButtonDown: true, Dragged: { } held } && held == Object)
            Stop();
        else if (wheelGoal is { } goal)
        {
            var next = Vector2.Lerp(offset, Vector2.Clamp(goal, default, range), 1 - MathF.Exp(-seconds * WheelPull));
            if (Vector2.Distance(next, goal) < 0.5f)
                (next, wheelGoal) = (Vector2.Clamp(goal, default, range), null);
            Move(next);
        }
        else
        {
            var next = offset;
            if (Horizontal)
                next.X = Swing(offset.X, range.X, ref speed.X, seconds);
            if (Vertical)
                next.Y = Swing(offset.Y, range.Y, ref speed.Y, seconds);
            if (next != offset)
                Move(next);
        }
        if (Offset == last)
            return;
        last = Offset;
        Scrolled.Raise(last);
    }

    /// Runs out on the way, and comes back from beyond an end.
    static float Swing(float offset, float range, ref float speed, float seconds)
    {
        float limit = Math.Clamp(offset, 0, range);
        if (offset != limit)
        {
            speed *= MathF.Exp(-seconds * 20);
            offset += speed * seconds;
            limit = Math.Clamp(offset, 0, range);
            offset = limit + (offset - limit) * MathF.Exp(-seconds * EndPull);
            return MathF.Abs(offset - limit) < 0.5f ? limit : offset;
        }
        speed *= MathF.Exp(-seconds * Friction);
        if (MathF.Abs(speed) < Rest)
            speed = 0;
        return offset + speed * seconds;
    }
}
