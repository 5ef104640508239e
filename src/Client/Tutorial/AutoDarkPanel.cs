namespace Morvex;

/// <summary>Darkens the screen except for a hole around a target. Can also frame the target and point at it. Covers the design area.</summary>
public sealed class AutoDarkPanel : Component
{
    public RectTransform DL,
        DR,
        DT,
        DB;
    public RectTransform FrameObj;
    public ArrowJump ArrowObj;

    protected override void OnCreate() => FitScreen();

    public void FitScreen() => Rect.SetSize(new(GlobalVar.designwidth, GlobalVar.designheight));

    /// <summary>The largest size of a badge on a button's corner.</summary>
    const float Badge = 40;

    /// <summary>
    /// Returns the hole's edges, measured from the panel's middle. A button's badge is part of the hole, and so is a caption that extends
    /// beyond the button.
    /// </summary>
    (float Left, float Bottom, float Right, float Top) EdgesOf(RectTransform hole)
    {
        var box = Rect.BoxOf(hole);
        Vector2 low = box.Min,
            high = box.Max;
        foreach (var child in hole.Object.Children)
        {
            if (!child.Active || child.Get<Text>() is not { Wrap: false })
                continue;
            var caption = Rect.BoxOf(child.Rect);
            low = Vector2.Min(low, caption.Min);
            high = Vector2.Max(high, caption.Max);
        }
        foreach (var sign in hole.Object.GetAllBelow<Image>())
        {
            var (half, middle) = (sign.Rect.Size / 2, Rect.BoxOf(sign.Rect).Centre);
            if (sign.Sprite == null || half.X > Badge / 2 || half.Y > Badge / 2 || !box.Contains(middle))
                continue;
            // its usual size, even while it pulses
            low = Vector2.Min(low, middle - half);
            high = Vector2.Max(high, middle + half);
        }
        return (low.X, low.Y, high.X, high.Y);
    }

    public void UpdateFrame(RectTransform hole, bool darkScreen, bool highlight)
    {
        var (left, bottom, right, top) = EdgesOf(hole);
        var half = Rect.Size / 2;
        DL.Object.Active = DR.Object.Active = DT.Object.Active = DB.Object.Active = darkScreen;
        if (darkScreen)
        {
            Put(DL, 0, half.X + left, 0, half.Y * 2);
            Put(DR, half.X + right, half.X - right, 0, half.Y * 2);
            Put(DT, half.X + left, right - left, half.Y + top, half.Y - top);
            Put(DB, half.X + left, right - left, 0, half.Y + bottom);
        }
        FrameObj.Object.Active = highlight;
        if (highlight)
            Put(FrameObj, half.X + left, right - left, half.Y + bottom, top - bottom);

        static void Put(RectTransform part, float x, float width, float y, float height)
        {
            part.Place(Edge.Left, x, Math.Max(0, width));
            part.Place(Edge.Bottom, y, Math.Max(0, height));
        }
    }

    public void UpdateArrow(RectTransform hole, GuidArrowSide arrowSide)
    {
        ArrowObj.Object.Active = arrowSide != GuidArrowSide.None;
        var (left, bottom, right, top) = EdgesOf(hole);
        (Vector2 At, float Turn)? place = arrowSide switch
        {
            GuidArrowSide.Top => (new((left + right) / 2, top), 0),
            GuidArrowSide.Down => (new((left + right) / 2, bottom), 180),
            GuidArrowSide.Left => (new(left, (bottom + top) / 2), 90),
            GuidArrowSide.Right => (new(right, (bottom + top) / 2), 270),
            _ => null,
        };
        if (place is not { } found)
            return;
        ArrowObj.Transform.LocalPosition = new(found.At, 0);
        ArrowObj.Transform.LocalAngles = new(0, 0, found.Turn);
    }

    public void CloseShow()
    {
        DL.Object.Active = DR.Object.Active = DT.Object.Active = DB.Object.Active = false;
        FrameObj.Object.Active = ArrowObj.Object.Active = false;
    }
}
