namespace Morvex;

/// The player's way to the guides on the screen.
public sealed partial class Gamer
{
    partial void QueueGuideStep(TeachGuideInfo guide, TeachStepData step) => TeachguideMgr.Instance.AddActiveGuideStep(guide, step);

    partial void WithdrawGuideStep(TeachGuideInfo guide, TeachStepData step) => TeachguideMgr.Instance.RemoveActiveGuideStep(guide, step);

    partial void WithdrawGuide(TeachGuideInfo guide) => TeachguideMgr.Instance.RemoveActiveGuideStep(guide);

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
    static partial void StopGuides() => TeachguideMgr.Instance.RemoveAllActiveGuides();

    static partial void StartGuides(TeachOtherConditions reason) => Me.DoOtherGuideCheck(reason);
}

public sealed partial class MainScene
{
    partial void RemoveGuides() => TeachguideMgr.Instance.RemoveAllActiveGuides();
}
