namespace Morvex;

/// <summary>Something that Escape cancels before it closes a window, such as an open menu or furniture being moved.</summary>
public interface IStepsBack
{
    /// <summary>Returns false if there was nothing to cancel.</summary>
    bool StepBack();
}

/// <summary>A screen that stays: Escape does not close it but asks whether to leave the game.</summary>
public interface IHome : IStepsBack
{
    bool IStepsBack.StepBack() => false;
}

/// <summary>A window that decides itself what Escape does, instead of having its close button pressed.</summary>
public interface IBackKey
{
    void Back();
}

/// <summary>Makes Escape go back, in every window and scene.</summary>
public sealed class QuitGame : Component
{
    const string Question = "QuitQuestion";

    /// <summary>
    /// Escape doesn't ask whether to quit within `Haste` seconds of the last press, or within `Surprise` seconds after a window closed on its own.
    /// </summary>
    const float Haste = 1,
        Surprise = 3;
    double steppedBack = double.MinValue;

    /// <summary>True while the game asks whether to quit. Checks the window itself, because other code may close it without an answer.</summary>
    public bool calledquit => UIManager.TryGetWindow<WindowWarning>()?.Object.Name == Question;

    protected override void OnUpdate(float seconds)
    {
        if (!World.Input.Released.Contains(Key.Escape))
            return;
        World.Pointer.Haste.Expects();
        bool hasty = World.Time - steppedBack < Haste || World.Time - UIManager.Instance?.LastVanishing < Surprise;
        steppedBack = World.Time;
        Back(hasty);
    }

    void Back(bool hasty)
    {
        // Behind the loading screen Escape does nothing. Toasts and the banner don't count as the top window.
        if (UIManager.Instance is not { } windows || UIManager.TryGetWindow<PanelLoading>() != null)
            return;
        if (UIManager.TryGetWindow<TeachGuide>()?.TakesEscape() == true)
            return;
        if (windows.TopWindow?.WindowInst.Live() is not { } top)
            return;
        if (top.Get<Unasked>() is { Unseen: true } && !calledquit) // but the question whether to quit can be cancelled at once
            return;
        if (top.GetAllBelow<IStepsBack>().Exists(part => part.StepBack()))
            return;
        if (top.Get<IHome>() != null)
        {
            if (!hasty)
                OpenCloseAppWarning();
        }
        else if (top.Get<IBackKey>() is { } own)
            own.Back();
        else if (WayOut(top, Sheet(top)) is { Interactable: true } button)
            Pointer.Click(button.Object);
    }

    /// <summary>
    /// Returns the button that closes what is on top: the backdrop behind it, or else its frontmost close button, a button that cancels, the only
    /// button, or the left one of two.
    /// </summary>
    static Button? WayOut(SceneObject window, RectTransform? sheet)
    {
        if (sheet?.Object.Get<Button>() is { } surface)
            return surface;
        var buttons = Below(window)
            .SkipWhile(part => sheet != null && part != sheet)
            .Select(static part => part.Object.Get<Button>())
            .OfType<Button>()
            .ToList();
        return buttons.FindLast(button => button.Style == "close" || button.Style is "dim" or "dim.deep" && button.Object != window)
            ?? buttons.Find(static button => button.Object.Get<BtnClickSFX>()?.typesfx == SfxType.sound_cancel)
            ?? (buttons.Count is 1 or 2 ? buttons.MinBy(static button => button.Transform.Position.X) : null);
    }

    /// <summary>The backdrop behind a question or help text within a window, which covers the rest of it; null if there is none.</summary>
    static RectTransform? Sheet(SceneObject window)
    {
        var sheet = Below(window).FindLast(IsSheet);
        while (sheet?.Parent is RectTransform above && IsSheet(above))
            sheet = above;
        return sheet;

        bool IsSheet(RectTransform part) =>
            part.Object != window
            && part.Object.Get<Graphic>() is { Touchable: true }
            && Vector2.Min(part.Size, window.Rect.Size) == window.Rect.Size;
    }

    /// <summary>Returns all interface elements of the window, in drawing order.</summary>
    static List<RectTransform> Below(SceneObject window) => window.GetAllBelow<RectTransform>();

    public void Escape_Click_Android() => OpenCloseAppWarning();

    /// <summary>Asks whether to quit. A second call closes the question.</summary>
    public void OpenCloseAppWarning()
    {
        if (calledquit)
            UIManager.TryCloseWindow<WindowWarning>();
        else
            WindowWarning.Open(Words("QuitConfirm"), "", false, null, Platform.Instance.Quit, null, Words("Quit"), window =>
            {
                window.Object.Name = Question;
                WindowWarning.AboutLeaving(window);
            });
    }
}

/// <summary>Shows which version runs.</summary>
public sealed class VersionNum : Component
{
    protected override void OnStart() => Object.Get<Text>()?.Value = $"ver {Platform.Instance.Version}";
}
