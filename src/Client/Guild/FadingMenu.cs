namespace Morvex;

/// <summary>A small menu that fades in beside a row, and out at a press elsewhere.</summary>
public abstract class FadingMenu : Component, IStepsBack
{
    const float FadeSeconds = 0.25f;

    protected bool opened;

    Opacity Fade => Object.GetOrAdd<Opacity>();

    /// <summary>True if the pointer was pressed in this frame, neither on the menu nor on a row, which handles the press itself.</summary>
    public bool PressedBeside(Func<Vector2, bool> onRow) =>
        opened && World.Pointer.WentDown && !Rect.Covers(World.Input.Position) && !onRow(World.Input.Position);

    /// <summary>Fades in at the anchor, but always inside its parent.</summary>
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

    /// <summary>Hides the menu without fading out.</summary>
    public virtual void Hide()
    {
        Fade.KillTweens();
        opened = Object.Active = false;
    }
}
