/*
 * Shows the rewards of one raid stage along a bar and lets the player claim them. Show and
 * Show_Battle pick the stage's rewards, points and claimed flags, and Fill turns them into the
 * bar's value and one item per reward. Each item remembers its stage and position, which Take uses
 * to claim the right reward.
 */
namespace Morvex;

/// <summary>The player's points in one stage, along the rewards that they earn.</summary>
public sealed class UIEvilWarStageRewardBar : Component
{
    public ProgressBar Bar;
    public Text Contribution;
    public UIEvilWarStageRewardItem ItemTMP;

    readonly List<UIEvilWarStageRewardItem> items = [];

    public void Show(EvilWarInfo war, EvilWarPersonalInfo own) =>
        Fill(RaidStage.Prepare, war.PrepareStageRewards, own.PrepareContribution, own.PrepareStageRewardGotStates);

    public void Show_Battle(EvilWarInfo war, EvilWarPersonalInfo own) =>
        Fill(RaidStage.Battle, war.BattleStageRewards, own.BattleContribution, own.BattleStageRewardGotStates);

    void Fill(RaidStage stage, List<EvilWarStageReward> rewards, int points, List<bool> taken)
    {
        (Bar.Value, Contribution.Value) = (GetContributionProgress(points, rewards), $"{points:N0}");
        SystemUIHelper.FillCells(rewards.Index(), items, ItemTMP, (item, reward) =>
        {
            // Puts the item at the end of its part, where the bar stands once its threshold is
            // reached: three rewards sit at 1/3, 2/3 and 1.
            item.Rect.AnchorMin = item.Rect.AnchorMax = new((reward.Index + 1f) / rewards.Count, 0.5f);
            item.Show(reward.Item, points >= reward.Item.UnlockContribution, taken.Get(reward.Index), reward.Index, stage);
        });
    }

    /// <summary>Returns how full the bar is. Each reward has an equal part of it, however far apart their thresholds lie.</summary>
    public static float GetContributionProgress(int contribution, List<EvilWarStageReward> rewards)
    {
        int passed = 0;
        foreach (var (index, reward) in rewards.Index())
        {
            if (contribution < reward.UnlockContribution)
                return (index + HandIn.Share(contribution - passed, reward.UnlockContribution - passed)) / rewards.Count;
            passed = reward.UnlockContribution;
        }
        return 1;
    }
}

public sealed class UIEvilWarStageRewardItem : Component
{
    public CellGameCommand Slot;
    public Text Needed;
    public SceneObject Claim,
        Info;

    GamerCommand? reward;
    RaidStage stage;
    int index;

    public void Show(EvilWarStageReward row, bool achieved, bool taken, int position, RaidStage of)
    {
        reward = row.RewardItem;
        index = position;
        stage = of;
        Needed.Value = $"{row.UnlockContribution:N0}";
        if (reward != null)
            Slot.UpdateShow(reward);
        ShowState(achieved, taken);
    }

    void ShowState(bool achieved, bool taken)
    {
        Slot.SetGotFlagShow(taken);
        Claim.Active = achieved && !taken;
        // The claim button takes precedence, so details of an equipment reward appear only before
        // it is earned or after it is taken.
        Info.Active = !Claim.Active && reward != null && GamerCommandHelper.IsAddEquipment(reward.Type);
    }

    public void Take()
    {
        // The reward is first taken locally, then requested by its position in the list. The item
        // turns to claimed without waiting for an answer, and a null result only leaves out the
        // flight.
        var taken = stage == RaidStage.Battle ? Me.GetStepBReward_EvilWar(index) : Me.GetStepPReward_EvilWar(index);
        if (stage == RaidStage.Battle)
            Netware.Instance.RequestGetBattleStageReward(index);
        else
            Netware.Instance.RequestGetPrepareStageReward(index);
        ShowState(achieved: true, taken: true);
        if (taken != null)
            Object.GetAbove<RaidStageWindow>()?.Fly(taken, Transform.Position);
    }

    /// <summary>
    /// Needs a reward to be set; ShowState activates Info only in that case.
    /// </summary>
    public void ShowEquipInfo() => SubmitEquipmentShowPanel.Open(reward!.Target, GamerCommandHelper.GetRewardEquipmentQuality(reward));
}
