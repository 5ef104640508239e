namespace Morvex;

/// <summary>Finds the position at which a speech hides least.</summary>
public static class SpeechRoom
{
    /// <summary>
    /// `Rim` is the distance from the screen's lower edge. `Headroom` is how far a speech may extend past the upper edge, because the picture is
    /// empty above the speaker's head.
    /// </summary>
    const float Rim = 20,
        Headroom = 10;

    /// <summary>How far the words "Go on" extend below the speech bubble.</summary>
    const float GoOn = 14;

    /// <summary>Free space around a target: `FrameRoom` for its frame, and `ArrowRoom` above and below it for its arrow.</summary>
    const float FrameRoom = 16,
        ArrowRoom = 96;

    /// <summary>`Thing` is the assumed size of a thing in the scene. `Lift` is how far its middle is above its feet.</summary>
    const float Thing = 80,
        Lift = 60;

    /// <summary>Number of heights that are tried.</summary>
    const int Heights = 40;

    /// <summary>Distances from the screen's side: near it, or clear of the buttons there.</summary>
    static readonly float[] margins = [50, 96];

    public static float Low => Rim - GlobalVar.designheight / 2;

    /// <summary>
    /// Returns a position that covers neither the thing the speech is about nor the space beside its arrow, and as little else as possible. On
    /// a dark screen the speech stays near that thing; otherwise it stays low, out of the shop's way.
    /// </summary>
    public static (float Margin, float Height) PlaceFor(GuideSpeech speech, TeachGuideUnit? about, Transform? thing, bool arrow, bool dark)
    {
        var size = speech.Rect.Size;
        var space = speech.Object.Parent!.Rect;
        var (aside, above) = arrow || dark ? (GlobalVar.designwidth, ArrowRoom) : (FrameRoom, FrameRoom);
        var kept = PlaceOf(about, thing, space)?.Inset(-aside, -above, -aside, -above);
        float wanted = dark && kept is { } lit ? lit.Centre.Y : Low,
            highest = GlobalVar.designheight / 2 + Headroom - size.Y;
        var things = dark ? [] : Things(about, space);
        return (
            from margin in margins
            from step in Enumerable.Range(0, Heights)
            let room = new Box2(new(Left(margin), float.Lerp(Low, highest, step / (Heights - 1f))), size)
            let inWay = kept is { } box ? Covered(room, box) : 0
            let hidden = things.Sum(other => Covered(Paper(room), other) + Covered(Face(room), other))
            orderby inWay, hidden, Math.Abs(room.Centre.Y - wanted), margin
            select (margin, room.Min.Y)
        ).First();

        float Left(float margin) => speech.AtLeft ? margin - GlobalVar.designwidth / 2 : GlobalVar.designwidth / 2 - margin - size.X;

        // The speaker is at the outer end of the speech bubble, and as wide as high.
        Box2 Paper(Box2 room) => (room with { Size = speech.Tip.Rect.Size }).Inset(0, -GoOn, 0, 0);
        Box2 Face(Box2 room) => new(room.Min with { X = speech.AtLeft ? room.Min.X : room.Max.X - room.Size.Y }, new(room.Size.Y));
    }

    /// <summary>True if the speech covers the thing that it is about.</summary>
    public static bool Hides(GuideSpeech speech, Transform? thing)
    {
        var space = speech.Object.Parent!.Rect;
        return PlaceOf(null, thing, space) is { } place
            && Covered(space.BoxOf(speech.Rect), place.Inset(-FrameRoom, -FrameRoom, -FrameRoom, -FrameRoom)) > 0;
    }

    /// <summary>The area of a marker, or around a thing in the scene; null if there is neither.</summary>
    static Box2? PlaceOf(TeachGuideUnit? about, Transform? thing, RectTransform space)
    {
        if (about != null)
            return space.BoxOf(about.Rect);
        if (thing.Live() == null || ShopCamera.GetInstance?.Camera is not { } camera)
            return null;
        var middle = ScenePlace.ToDesign(camera, thing!.Position).AsVector2() + space.Box.Min + new Vector2(0, Lift);
        return new(middle - new Vector2(Thing / 2), new(Thing));
    }

    /// <summary>
    /// Returns the areas that a speech should leave free: everything in the step's window, and in shop, inn and town also what is above people's
    /// heads. Uses the marker's own window, because another one may still be on top when a marker becomes active.
    /// </summary>
    static List<Box2> Things(TeachGuideUnit? about, RectTransform space)
    {
        var boxes = new List<Box2>();
        var marked = about is { MyMapItem: false } ? about.Object : null;
        if ((marked?.GetAbove<RaycastTargetGroup>()?.Object ?? UIManager.Instance?.TopWindow?.WindowInst.Live()) is not { } window)
            return boxes;
        Layouts.Now(window); // it may have opened in this very frame
        foreach (var box in window.GetAllBelow<Snug>())
            box.Fit();
        Layouts.Now(window);
        foreach (var part in window.Children) // the window itself is still fading in
            ScreenParts.AddTo(boxes, part, space);
        if (window.Get<IHome>() != null && WindowFloatBoard.Instance is { Object.Active: true } boards)
            ScreenParts.AddTo(boxes, boards.Object, space);
        return boxes.ConvertAll(box => box with { Min = box.Min + space.Box.Min });
    }

    static float Covered(Box2 room, Box2 thing) => room.Intersect(thing).Size is { X: > 0, Y: > 0 } both ? both.X * both.Y : 0;
}
