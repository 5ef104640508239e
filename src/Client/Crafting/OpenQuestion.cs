namespace Morvex;

/// A question that makes no sense once its subject has moved on. Dialogs are used again, so it closes one only while that still asks this.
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
