namespace Morvex;

// Popups that must not overlap: each waits until the one before is destroyed, see OnDestroyModalUI. Nothing uses this at present.
public static partial class SystemUIHelper
{
    sealed class Popups
    {
        public bool _showingModalUI;
        public readonly Queue<Action> _waitingShowModalUIActions = new();
    }

    static Popups Modal => Host.Get<Popups>();

    public static bool b_showingModalUI() => Modal._showingModalUI;

    public static void SetshowingModalUI() => Modal._showingModalUI = true;

    public static void AppendShowModalUIAction(Action action)
    {
        if (Modal._showingModalUI)
        {
            Modal._waitingShowModalUIActions.Enqueue(action);
            return;
        }
        Modal._showingModalUI = true;
        action();
    }

    public static void OnModalUIDone()
    {
        if (Modal._waitingShowModalUIActions.TryDequeue(out var next))
            next();
        else
            Modal._showingModalUI = false;
    }

    public static void ResetModalUI()
    {
        Modal._showingModalUI = false;
        Modal._waitingShowModalUIActions.Clear();
    }
}
