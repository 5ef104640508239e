namespace Morvex;

/// The player's way to the guides on the screen.
public sealed partial class Gamer
{
    void QueueGuideStep(TeachGuideInfo guide, TeachStepData step) => TeachguideMgr.Instance.AddActiveGuideStep(guide, step);

    void WithdrawGuideStep(TeachGuideInfo guide, TeachStepData step) => TeachguideMgr.Instance.RemoveActiveGuideStep(guide, step);

    void WithdrawGuide(TeachGuideInfo guide) => TeachguideMgr.Instance.RemoveActiveGuideStep(guide);

    /// Every press that a guide may wait for comes here, by its name.
    public void DoGuideClick(string ClickName) => UIManager.TryGetWindow<TeachGuide>()?.OnClickGuide(ClickName);

    /// From its beginning, unless it was done before: the guides of tasks.
    public void StartGuide(int id)
    {
        if (ActiveGuide(id, tellServer: true) is not { } guide)
            return;
        guide.ResetSteps();
        QueueFirstStep(guide);
    }
}

public static partial class RouteTable
{
    /// No guide waits for a player who is gone.
    static void StopGuides() => TeachguideMgr.Instance.RemoveAllActiveGuides();

    static void StartGuides(TeachOtherConditions reason) => Me.DoOtherGuideCheck(reason);
}

public sealed partial class MainScene
{
    /// No guide waits for a player who is gone.
    void RemoveGuides() => TeachguideMgr.Instance.RemoveAllActiveGuides();
}
