namespace Morvex.Engine;

/// <summary>The bar beside a scroll view. It shows the scroll position and can be dragged. Hidden while all content is visible.</summary>
public sealed class ScrollBar : Control, IDrag
{
    const float Width = 12,
        Shortest = 32;

    /// <summary>The width that content gives up while the bar is visible.</summary>
    const float Room = Width + 4;

    float grabbed;

    [Copied]
    bool displaces;

    public RectTransform Thumb { get; set; }

    /// <summary>Set by the view that it belongs to.</summary>
    public ScrollView? View { get; internal set; }

    internal static ScrollBar Make(ScrollView view, bool displaces)
    {
        // a child of the view itself, drawn above the content
        var track = Part("Bar", view.Object, "scroll");
        track.Place(Edge.Right, 0, Width);
        (track.AnchorMin, track.AnchorMax) = (track.AnchorMin with { Y = 0 }, track.AnchorMax with { Y = 1 });
        (track.SizeDelta, track.AnchoredPosition) = (new(Width, 0), track.AnchoredPosition with { Y = 0 });
        var bar = track.Object.Add<ScrollBar>();
        bar.Thumb = Part("Thumb", track.Object, "scroll.thumb");
        (bar.View, bar.displaces) = (view, displaces);
        bar.Displace(Room);
        return bar;
    }

    static RectTransform Part(string name, SceneObject parent, string sprite)
    {
        var part = new SceneObject(name, parent, flat: true);
        part.Add<Image>().Sprite = Styles.Instance.Sprite(sprite);
        part.GetOrAdd<LayoutElement>().Ignored = true;
        return part.Rect;
    }

    /// <summary>Places the thumb; the layout calls it when all sizes are known.</summary>
    internal void Follow()
    {
        if (View == null || Thumb.Live() == null)
            return;
        float range = View.Range.Y,
            view = View.Rect.Size.Y,
            track = Rect.Size.Y;
        bool needed = range > 0.5f;
        if (Transform.LocalScale.X != 0 != needed)
        {
            Transform.LocalScale = needed ? Vector3.One : default;
            Displace(needed ? Room : -Room);
        }
        if (!needed)
            return;
        float length = Math.Clamp(track * view / (view + range), Math.Min(Shortest, track), track);
        Thumb.AnchorMin = new(0, 1);
        Thumb.AnchorMax = Thumb.Pivot = Vector2.One;
        Thumb.SizeDelta = new(0, length);
        Thumb.AnchoredPosition = new(0, -(track - length) * Math.Clamp(View.Offset.Y / range, 0, 1));
    }

    void Displace(float by)
    {
        if (displaces)
            View!.Content.SizeDelta -= new Vector2(by, 0);
    }

    public override void OnPointerDown(PointerEvent? e)
    {
        base.OnPointerDown(e);
        if (e == null || View == null)
            return;
        var point = Thumb.FromPixels(e.Position);
        // a press beside the thumb moves the thumb's middle to the pointer
        grabbed = Thumb.Box.Contains(point) ? point.Y : Thumb.Box.Centre.Y;
        OnDrag(e);
    }

    public bool AtOnce => true;

    public void OnDrag(PointerEvent e)
    {
        if (View == null)
            return;
        float room = Rect.Size.Y - Thumb.Size.Y;
        if (room <= 0)
            return;
        float top = Rect.Box.Max.Y - (Rect.FromPixels(e.Position).Y - grabbed);
        View.Offset = View.Offset with { Y = Math.Clamp(top / room, 0, 1) * View.Range.Y };
    }
}
