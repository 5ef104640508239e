namespace Morvex;

/// <summary>Shows one reward in detail, in the group for its kind.</summary>
public sealed class RewardDetails : Component
{
    public BusinessRewardNormalGroup othersgroup;
    public BusinessRewardEquipGroup equipgroup;
    public BusinessRewardHeroGroup herogroup;
    public BusinessRewardWorkerGroup workergroup;
    public BusinessRewardKeeperAvatarGroup keeperavartar;
    public BusinessRewardFurnitureGroup furnituregroup;

    /// <summary>True if a preview may have changed the looks of the shop's keeper or cat.</summary>
    bool KeeperDirty;

    /// <summary>Returns the name of a reward. Heroes and workers are named with their titles.</summary>
    public static string Title(GamerCommand reward) =>
        reward.Type switch
        {
            GamerCommandType.Unlock_Hero => $"{MultiStringHelper.HeroNickName(reward.Value, 0)} {MultiStringHelper.HeroName(reward.Value)}",
            GamerCommandType.Unlock_Worker when ConfigCache.WorkerSourceArray.GetBySourceID(reward.Value) is { } worker =>
                $"{Words(worker.Occupation)} {MultiStringHelper.WorkerName(reward.Value)}",
            _ => RewardFacts.Name(reward),
        };

    public void Hide()
    {
        foreach (var group in Object.Children)
            group.Active = false;
    }

    public void Show(GamerCommand reward)
    {
        Hide();
        RewardGroup group = reward.Type switch
        {
            GamerCommandType.Unlock_Worker => workergroup,
            GamerCommandType.Unlock_Hero or GamerCommandType.Add_Hero_Avatar => herogroup,
            GamerCommandType.Add_Avatar => keeperavartar,
            var type when type == GamerCommandType.Unlock_Blueprints || GamerCommandHelper.IsAddEquipment(type) => equipgroup,
            var type when GamerCommandHelper.IsAddFurniture(type) => furnituregroup,
            _ => othersgroup,
        };
        KeeperDirty |= group == keeperavartar;
        group.Object.Active = true;
        group.UpdateView(reward);
    }

    /// <summary>Call when the window closes. Removes all models, and restores the shop's keeper and cat.</summary>
    public void DoClean()
    {
        foreach (var group in Object.GetAllBelow<RewardGroup>(inactiveToo: true))
            group.DoClean();
        if (KeeperDirty && Gamer.Maybe != null && NPCController.GetInstance() is { } people)
        {
            people.RefreshKeeper();
            people.CreateCat();
        }
        KeeperDirty = false;
    }
}

/// <summary>Shows rewards of one family.</summary>
public abstract class RewardGroup : Component
{
    /// <summary>Scale and position of a model.</summary>
    protected const float ModelScale = 150;
    protected static readonly Vector3 ModelPlace = new(0, -128, -128);

    public Text tName;

    public abstract void UpdateView(GamerCommand reward);

    /// <summary>Removes the group's model.</summary>
    public virtual void DoClean() { }
}
