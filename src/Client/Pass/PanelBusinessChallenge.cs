/*
 * Switches between the week's challenges and the achievements, with a shared badge bar and marks
 * for waiting rewards. While the window is open, Gamer's events lead to CheckFlags, which works
 * the marks out afresh from Me; a business change also redraws Head. OnWindowOpen and
 * OnWindowClose must name the same handlers, or a closed window would still be called.
 */
namespace Morvex;

/// <summary>Where badges come from: the week's challenges, and achievements.</summary>
public sealed class PanelBusinessChallenge : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/GamerBoard/PanelBusinessChallenge.prefab";

    public PassHead Head;
    public PanelWeekChallenge _panelWeekChallenge;
    public PanelGamerAchieve _panelGamerAchieve;
    public Toggle _mainToggle;
    public SceneObject _weekchallenge_flag,
        _achieve_flag,
        _achieve_flag_business,
        _achieve_flag_battle,
        _achieve_flag_collect;

    public static void Open() =>
        UIManager.Instance?.OpenWindow<PanelBusinessChallenge>(PrefabFile, made => made.Get<PanelBusinessChallenge>()!.UpdateView());

    public static void Close() => UIManager.TryCloseWindow<PanelBusinessChallenge>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        Gamer.DelegateOnBusinessChange.Add(UpdateBadgeBar);
        Gamer.DelegateOnAchieveInfoChange.Add(UpdateAchieveFlag);
        Gamer.DelegateOnChallengeInfoChange.Add(UpdateChallengeFlag);
    }

    public void OnWindowClose()
    {
        Gamer.DelegateOnBusinessChange.Remove(UpdateBadgeBar);
        Gamer.DelegateOnAchieveInfoChange.Remove(UpdateAchieveFlag);
        Gamer.DelegateOnChallengeInfoChange.Remove(UpdateChallengeFlag);
        // Runs after this window's own handler is removed, so it refreshes other listeners, such
        // as the BusinessGroup of an open PanelGamerBoard. Without a Gamer they would have nothing
        // to read.
        if (Gamer.Maybe != null)
            Gamer.DelegateOnBusinessChange.Raise(static call => call());
    }

    public void UpdateView()
    {
        _mainToggle.On = true;
        ShowChallenges(true);
        UpdateBadgeBar();
    }

    /// <summary>
    /// One panel is active at a time; turning it on runs its OnEnable, which subscribes and builds
    /// it.
    /// </summary>
    public void ShowChallenges(bool on) => (_panelWeekChallenge.Object.Active, _panelGamerAchieve.Object.Active) = (on, !on);

    public void UpdateBadgeBar()
    {
        Head.UpdateView();
        CheckFlags();
    }

    void UpdateAchieveFlag(AchieveInfo achievement) => CheckFlags();

    void UpdateChallengeFlag(TaskInfo task) => CheckFlags();

    public void CheckFlags()
    {
        // The mark covers a single challenge's reward and the one for finishing them all.
        _weekchallenge_flag.Active = Me.HaveChallengeReward || Me.CanGetChallengeLastReward;
        _achieve_flag.Active = Me.HaveAchievementReward;
        _achieve_flag_business.Active = Me.HaveAchievementReward_Type(AchieveType.business);
        _achieve_flag_battle.Active = Me.HaveAchievementReward_Type(AchieveType.battle);
        _achieve_flag_collect.Active = Me.HaveAchievementReward_Type(AchieveType.collection);
    }
}
