namespace Morvex;

/// Something that the player can be in the middle of: an open list or menu, furniture in his hand. Escape ends that before it closes a window.
public interface IStepsBack
{
    /// False when there is nothing to take back.
    bool StepBack();
}

/// A screen that stays: Escape does not close it but asks whether to leave the game.
public interface IHome : IStepsBack
{
    bool IStepsBack.StepBack() => false;
}

/// A window whose way back is not its close button.
public interface IBackKey
{
    void Back();
}

/// Escape is the way back, everywhere.
public sealed class QuitGame : Component
{
    const string Question = "QuitQuestion";

    /// Whoever presses Escape again and again to get home does not want to leave the game, nor does he whose window has gone by itself.
    const float Haste = 1,
        Surprise = 3;
    double steppedBack = double.MinValue;

    /// Read from the window: others may close the question without an answer.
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
        // Toasts, banner and boards are passed over; the curtain lets nothing through.
        if (UIManager.Instance is not { } windows || UIManager.TryGetWindow<PanelLoading>() != null)
            return;
        if (UIManager.TryGetWindow<TeachGuide>()?.TakesEscape() == true)
            return;
        if (windows.TopWindow?.WindowInst.Live() is not { } top)
            return;
        if (top.Get<Unasked>() is { Unseen: true } && !calledquit) // the key's own question can be taken back at once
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

    /// Out of what lies on top: the sheet that it lies on, or its foremost close button, else what cancels, else the only button,
    /// else the left of two.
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

    /// A question or help within a window lies on a sheet that covers the rest.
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

    /// In drawing order.
    static List<RectTransform> Below(SceneObject window) => window.GetAllBelow<RectTransform>();

    public void Escape_Click_Android() => OpenCloseAppWarning();

    /// A second call takes the question back.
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

/// Shows which version runs.
public sealed class VersionNum : Component
{
    protected override void OnStart() => Object.Get<Text>()?.Value = $"ver {Platform.Instance.Version}";
}
