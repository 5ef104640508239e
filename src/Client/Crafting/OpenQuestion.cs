namespace Morvex;

/// <summary>
/// Remembers an open dialog, to close it when its question no longer makes sense. Does nothing if the dialog has been reused for another question.
/// </summary>
sealed class OpenQuestion
{
    Action? close;

    public void Keep(UseGemConfirm dialog) => Keep(dialog, () => dialog.Ticket, dialog.CloseWarning);

    public void Keep(WindowWarning dialog) => Keep(dialog, () => dialog.Ticket, dialog.CloseWarning);

    void Keep(Component dialog, Func<int> ticket, Action closeDialog)
    {
        int mine = ticket();
        close = () =>
        {
            if (dialog.Live() is { Running: true } && ticket() == mine)
                closeDialog();
        };
    }

    public void Withdraw()
    {
        close?.Invoke();
        close = null;
    }
}
