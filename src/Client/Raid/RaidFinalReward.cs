namespace Morvex;

/// <summary>The reward for a stage's goal: not reached, reached but not earned, to be taken, or taken.</summary>
public sealed class RaidFinalReward : Component
{
    public CellGameCommand Slot;
    public Text RewardName,
        LockedText;
    public RawImage Effect;
    public SceneObject Unachieved,
        Locked,
        Claim,
        Taken;

    public void Show(EvilWarInfo war, EvilWarPersonalInfo own, RaidStage stage)
    {
        Object.Active = war.FinalReward(stage) != null;
        if (war.FinalReward(stage) is not { } reward)
            return;
        bool reached = war.GoalReached(stage),
            taken = own.TookFinal(stage),
            waits = reached && !taken,
            earned = own.CanTakeFinal(war, stage);
        Slot.UpdateShow(reward);
        SystemUIHelper.SetGray(Slot._imgIcon, !reached);
        (RewardName.Value, LockedText.Value) = (
            RewardFacts.Name(reward),
            MultiStringHelper.Format("EW_ContributionNeeded", war.FinalThreshold(stage))
        );
        Unachieved.Active = !reached;
        Locked.Active = waits && !earned;
        Claim.Active = earned;
        Taken.Active = reached && taken;
        evilwareffects.EnableReward(waits);
        (Effect.Object.Active, Effect.Texture) = (waits, evilwareffects.Instance?.getRewardImg);
    }
}

/// <summary>Presents the reward of a won war: a piece of equipment or of furniture.</summary>
public sealed class EvilwarFinalRewardPanel : Component
{
    public CellGameCommand Slot;
    public Text RewardName;

    public void InitPanel(GamerCommand reward)
    {
        Object.Active = GamerCommandHelper.IsAddEquipment(reward.Type) || GamerCommandHelper.IsAddFurniture(reward.Type);
        if (!Object.Active)
            return;
        Slot.UpdateShow(reward);
        RewardName.Value = RewardFacts.Name(reward);
        WindowMotion.Open(Object);
    }

    public void ClosePanel() => Object.Active = false;
}
