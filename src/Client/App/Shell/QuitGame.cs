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

    /// Read from the window: others may close the question without an answer.
    public bool calledquit => UIManager.TryGetWindow<WindowWarning>()?.Object.Name == Question;

    protected override void OnUpdate(float seconds)
    {
        if (World.Input.Released.Contains(Key.Escape))
            Back();
    }

    void Back()
    {
        // Toasts, banner and boards are passed over; the curtain lets nothing through.
        if (UIManager.Instance is not { } windows || UIManager.TryGetWindow<PanelLoading>() != null)
            return;
        if (UIManager.TryGetWindow<TeachGuide>()?.TakesEscape() == true)
            return;
        if (windows.TopWindow?.WindowInst.Live() is not { } top)
            return;
        if (top.GetAllBelow<IStepsBack>().Exists(part => part.StepBack()))
            return;
        if (top.Get<IHome>() != null)
            OpenCloseAppWarning();
        else if (top.Get<IBackKey>() is { } own)
            own.Back();
        else if (WayOut(top) is { Interactable: true } button)
            Pointer.Click(button.Object);
    }

    /// The foremost close button or sheet that covers the window, else the only one, else the left of two.
    static Button? WayOut(SceneObject window)
    {
        var buttons = window.GetAllBelow<Button>();
        if (
            buttons.FindLast(button => button.Style == "close" || button.Style is "dim" or "dim.deep" && button.Object != window) is
            { } close
        )
            return close;
        return buttons.Count is 1 or 2 ? buttons.MinBy(button => button.Transform.Position.X) : null;
    }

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
