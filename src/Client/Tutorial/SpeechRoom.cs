namespace Morvex;

/// Finds the height at which a speech hides least.
static class SpeechRoom
{
    /// To the screen's upper and lower edge.
    const float Rim = 20;

    /// Above and below a target, for its frame and its arrow.
    const float ArrowRoom = 96;

    /// So many places, one above the other, are tried.
    const int Heights = 11;

    public static float Low => Rim - GlobalVar.designheight / 2;

    /// Not in the row of what it speaks of, and over as few controls and counters as can be. On a dark screen it keeps near that thing;
    /// else low, out of the shop's way.
    public static float HeightFor(GuideSpeech speech, TeachGuideUnit? about, bool dark)
    {
        var size = speech.Rect.Size;
        float edge = GlobalVar.designwidth / 2 - GuideSpeech.Margin,
            left = speech.AtLeft ? -edge : edge - size.X;
        var space = speech.Object.Parent!.Rect;
        Box2? row =
            about == null ? null : space.BoxOf(about.Rect).Inset(-GlobalVar.designwidth, -ArrowRoom, -GlobalVar.designwidth, -ArrowRoom);
        float wanted = dark && row is { } lit ? lit.Centre.Y : Low;
        var buttons = dark ? [] : Controls(about).ConvertAll(control => space.BoxOf(control.Rect));
        return Enumerable
            .Range(0, Heights)
            .Select(i => new Box2(new(left, float.Lerp(Low, -Low - size.Y, i / (Heights - 1f))), size))
            .MinBy(room =>
                (
                    row is { } thing ? Covered(room, thing) : 0,
                    buttons.Count(button => Covered(Paper(room), button) + Covered(Face(room), button) > 0),
                    Math.Abs(room.Centre.Y - wanted)
                )
            )
            .Min.Y;

        // The one who speaks stands at the outer end of the paper, and is as wide as high.
        Box2 Paper(Box2 room) => room with { Size = speech.Tip.Rect.Size };
        Box2 Face(Box2 room) => new(room.Min with { X = speech.AtLeft ? left : left + room.Size.X - room.Size.Y }, new(room.Size.Y));
    }

    /// Those of the window that the step is about. A marker comes alive while the window that lay over it is still the top one.
    static List<Component> Controls(TeachGuideUnit? about)
    {
        var marked = about is { MyMapItem: false } ? about.Object : null;
        if ((marked?.GetAbove<RaycastTargetGroup>()?.Object ?? UIManager.Instance?.TopWindow?.WindowInst.Live()) is not { } window)
            return [];
        Layouts.Now(window); // it may have opened in this very frame
        return [.. window.GetAllBelow<Component>().Where(static part => part is Control { Style: not "" } or Image { Style: "pill" })];
    }

    static float Covered(Box2 room, Box2 thing) => room.Intersect(thing).Size is { X: > 0, Y: > 0 } both ? both.X * both.Y : 0;
}
