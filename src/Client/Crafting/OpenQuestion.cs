namespace Morvex;

/// <summary>Closes a question that no longer makes sense. Dialogs are reused, so it closes one only if it still asks the same question.</summary>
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
