namespace Morvex;

static class DialogButtons
{
    /// The dialog goes first, so that the answer may open the next one.
    public static void Answers(this Button button, Action close, Action? act)
    {
        button.Question = new();
        button.Click.Set(() =>
        {
            close();
            act?.Invoke();
        });
    }
}
