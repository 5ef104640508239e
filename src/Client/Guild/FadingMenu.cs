namespace Morvex;

/// A small menu that fades in beside a row, and out at a press elsewhere.
public abstract class FadingMenu : Component, IStepsBack
{
    const float FadeSeconds = 0.25f;

    protected bool opened;

    Opacity Fade => Object.GetOrAdd<Opacity>();

    /// Whether the pointer went down in this frame, but neither on the menu nor on a row that answers by itself.
    public bool PressedBeside(Func<Vector2, bool> onRow) =>
        opened && World.Pointer.WentDown && !Rect.Covers(World.Input.Position) && !onRow(World.Input.Position);

    /// At the anchor, but never outside of what it stands on.
    protected void FadeIn(RectTransform anchor)
    {
        opened = Object.Active = Fade.Touchable = true;
        Object.MoveToLast();
        Layouts.Now(Object);
        var parent = Object.Parent!.Rect;
        var place = parent.FromPixels(anchor.ToPixels(default));
        Transform.LocalPosition = new(Vector2.Clamp(place, parent.Box.Min - Rect.Box.Min, parent.Box.Max - Rect.Box.Max), 0);
        Fade.KillTweens();
        Fade.Alpha = 0;
        Fade.FadeTo(1, FadeSeconds);
    }

    protected void FadeOut()
    {
        opened = Fade.Touchable = false;
        Fade.KillTweens();
        if (Object.ActiveInTree)
            Fade.FadeTo(0, Fade.Alpha * FadeSeconds).OnDone(Hide);
        else
            Hide();
    }

    public abstract void Close();

    public bool StepBack()
    {
        bool open = opened;
        if (open)
            Close();
        return open;
    }

    /// At once.
    public virtual void Hide()
    {
        Fade.KillTweens();
        opened = Object.Active = false;
    }
}
