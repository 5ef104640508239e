namespace Morvex.Engine;

/// <summary>
/// Shows a part of content larger than itself. Scrolling right makes the content's x negative, scrolling down makes its y positive.
/// Code may move the content at any time: that stops the momentum, and a drag continues from there.
/// </summary>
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

    /// <summary>The directions in which the player may scroll. Code may always scroll in both.</summary>
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>The scroll bar. If the template has none, one is created along the right edge, unless NoBar is set.</summary>
    public ScrollBar? Bar { get; set; }
    public bool NoBar { get; set; }

    /// <summary>Raised when the content has moved, whether the player or code moved it.</summary>
    public Signal<Vector2> Scrolled { get; } = new();

    /// <summary>How far the content is scrolled to the right and down.</summary>
    public Vector2 Offset
    {
        get => Content == null ? default : new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set
        {
            Stop();
            Move(value);
        }
    }

    /// <summary>Scrolls smoothly to this distance from the top, or to the end of the content.</summary>
    public void GlideTo(float down) =>
        Moves.Number(() => Offset.Y, y => Offset = Offset with { Y = y }, Math.Min(down, Range.Y), 0.25f).On(this);

    /// <summary>Content that sticks out by no more than this, in canvas units, doesn't scroll.</summary>
    const float Hair = 2;

    /// <summary>How far the content can be scrolled to the right and down.</summary>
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

    /// <summary>Stops the momentum and any scrolling by the wheel.</summary>
    public void Stop() => (speed, wheelGoal) = (default, null);

    /// <summary>Scrolls by as much as the visible rows have moved on the content, so that they stay in place even during a drag.</summary>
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
        // with both pivots at the top left, local and anchored positions are the same for code that moves the content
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

    // ---- dragging and the wheel

    public void OnBeginDrag(PointerEvent e)
    {
        // pass the drag on to an outer view if this one doesn't scroll in its direction, or has nothing to scroll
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

    /// <summary>Restarts the drag at the current position, because code has moved the content.</summary>
    void GoOnFromHere(PointerEvent e) => (grabbed, from, placed) = (Rect.FromPixels(e.Position), Offset, Content.AnchoredPosition);

    /// <summary>Returns the offset to show during a drag. Beyond either end, the content follows the pointer less and less.</summary>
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

    // ---- momentum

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
            // an average of the recent speed: if the pointer stops before the release, there is no momentum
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

    /// <summary>Returns the offset after one frame of momentum, which slows down gradually and springs back from beyond either end.</summary>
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
