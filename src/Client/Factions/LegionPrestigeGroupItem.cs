/*
 * Shows how far the player has come with a faction and what each stage rewards. InitItem reads the
 * relation, fills the bar for the way to the next stage and passes the relation to the reward
 * cells, each of which works out whether its reward is locked, ready or taken. A cell sends the
 * claim itself but does not change its state to taken; the notice of the result makes the group
 * run InitItem again, which redraws everything.
 */
namespace Morvex;

/// <summary>The player's prestige with a faction: the stage, the way to the next, and a reward for each.</summary>
public sealed class LegionPrestigeGroupItem : Component
{
    public Text RelationText,
        StageName;
    public ProgressBar RelationImg;
    public Image PrestigeIcon;
    public SceneObject NoStars;
    public LegionPrestigeRewardCell[] rwdcells = [];

    int legionID;

    /// <summary>
    /// Bound for the object's whole life rather than while enabled, so notices also update it while
    /// it is hidden.
    /// </summary>
    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Shows the player's prestige with a faction, or 0 if they have no relation with it yet.</summary>
    public void InitItem(int faction)
    {
        legionID = faction;
        var relation = Gamer.Maybe?.GetLegionRelationInfo(faction) ?? new() { LegionID = faction };
        var (stage, stages) = (relation.PrestigeStage, relation.Source?.PrestigeStagesInfo ?? []);
        // The stage is below 0 until the first one is reached. The offsets allow for that: stage
        // -1 uses icon 1 and the name Prestige_0, and also shows NoStars.
        SystemUIHelper.UpdateSpriteAsync(PrestigeIcon, IconPath.LanguageImage($"legion/28_icon5_{stage + 2}", GlobalVar.LanguageIndex));
        (StageName.Value, NoStars.Active) = (Words($"Prestige_{stage + 1}"), stage < 0);
        if (stages.Get(stage + 1) is { } next)
        {
            // The bar measures only the current stretch. With stages at 100 and 300 and a prestige
            // of 150, it shows 50/200, a quarter full. Before the first stage, it counts from 0.
            int passed = stages.Get(stage)?.AchievePrestige ?? 0;
            RelationImg.ShowShare(RelationText, relation.Prestige - passed, next.AchievePrestige - passed);
        }
        else
            (RelationImg.Value, RelationText.Value) = (1, "Max");
        // A cell's place in the array is the stage it stands for, so the array must be in the
        // order of the stages.
        foreach (var (index, cell) in rwdcells.Index())
            cell.InitCell(relation, (LegionPrestigeStage)index);
    }

    [Observer(GameLogType.LegionRelationChange)]
    public void LegionRelationChange(GameEvent e)
    {
        // The notice carries a faction's ID, and changes to other factions are ignored.
        if (e.Get<int>(0) == legionID)
            InitItem(legionID);
    }

    [Observer(GameLogType.GetLegionPrestigeRewardResult)]
    public void GetLegionPrestigeRewardResult(GameEvent e)
    {
        // Here no ID is read, so whichever faction is shown gets redrawn. The test skips a group
        // that InitItem has not filled yet.
        if (legionID > 0)
            InitItem(legionID);
    }
}

/// <summary>The reward of one stage: still locked, to be taken, or taken.</summary>
public sealed class LegionPrestigeRewardCell : Component
{
    public Image ItemBG,
        ItemIcon;
    public Text Needed;
    public Button Unlocked;
    public SceneObject Locked,
        Got;

    int legionID;
    LegionPrestigeStage _stage;

    public void InitCell(LegionRelationInfo relation, LegionPrestigeStage stage)
    {
        (legionID, _stage) = (relation.LegionID, stage);
        var row = relation.Source?.PrestigeStagesInfo.Get((int)stage);
        // If the faction has fewer stages than there are cells, the spare cells are hidden.
        Object.Active = row != null;
        if (row == null)
            return;
        Needed.Value = $"{row.AchievePrestige}";
        if (row.Reward is { } reward)
            ShowReward(reward);
        // Exactly one of Locked, Unlocked and Got ends up visible. At stage 1, cells 0 and 1 count
        // as reached and cell 2 stays locked.
        bool reached = relation.PrestigeStage >= (int)stage,
            taken = relation.HasGotPrestigeStageReward((int)stage);
        Locked.Active = !reached;
        Unlocked.Object.Active = reached && !taken;
        Got.Active = reached && taken;
        // Undoes the block set by DoGet, so a reward that is still unclaimed after a redraw can be
        // clicked again.
        Unlocked.Interactable = true;
    }

    void ShowReward(GamerCommand reward)
    {
        // Only blueprints get a background, coloured by their quality; it is switched off for
        // other rewards, as the cell is reused.
        ItemBG.Object.Active = reward.Type == GamerCommandType.Unlock_Blueprints;
        if (ItemBG.Object.Active)
            SystemUIHelper.UpdateSpriteAsync(
                ItemBG,
                IconPath.getBluePrintsQualityBG(GamerCommandHelper.GetUnlockBlueprintsQuality(reward))
            );
        string? icon =
            reward.Type == GamerCommandType.Unlock_Hero
                ? Me.GetHeroListIcon(reward.Value, small: true)
                : RewardIcon.Path(reward, GlobalVar.LanguageIndex);
        SystemUIHelper.UpdateSpriteAsync(ItemIcon, icon ?? "");
    }

    public void DoGet()
    {
        // Blocks the button until the next InitCell, so that repeated clicks do not send the claim
        // twice.
        Unlocked.Interactable = false;
        Netware.Instance.GetLegionPrestigeReward(legionID, _stage);
    }
}
