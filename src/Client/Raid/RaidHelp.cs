namespace Morvex;

/// <summary>The help of a stage: the stage itself, its rewards, prestige and strength.</summary>
public abstract class RaidHelp : LegionHelp
{
    protected override (string, string)[] Page(int index, LegionInfo? faction) =>
        index switch
        {
            0 => Stage(Me.EvilWar!),
            1 => Rewards(),
            2 => Prestige(),
            3 => Strength(faction),
            _ => [],
        };

    protected abstract (string, string)[] Stage(EvilWarInfo war);

    protected abstract (string, string)[] Rewards();
}

public sealed class UIEvilWarPrepareHelpPanel : RaidHelp
{
    /// <summary>Percentage of the enemies that full supplies keep away.</summary>
    public static int GoalPercent => (int)(ConfigCache.EvilWarConfig.PrepareSuccessReduceEnemyPercent * 100);

    protected override (string, string)[] Stage(EvilWarInfo war) =>
        [
            (Words("EWHelp_prepare_title1"), MultiStringHelper.Format("EWHelp_prepare_desc1", war.FinalThreshold(RaidStage.Prepare))),
            (Words("EWHelp_prepare_title2"), Words("EWHelp_prepare_desc2")),
            (Words("EWHelp_prepare_title3"), MultiStringHelper.Format("EWHelp_prepare_desc3", war.PurchaseDiscountPercent)),
        ];

    protected override (string, string)[] Rewards() =>
        [
            (Words("EWHelp_prepare_reward_title1"), Words("EWHelp_prepare_reward_desc1")),
            (Words("EWHelp_prepare_reward_title2"), MultiStringHelper.Format("EWHelp_prepare_reward_desc2", GoalPercent)),
        ];
}

public sealed class UIEvilWarBattleHelpPanel : RaidHelp
{
    protected override (string, string)[] Stage(EvilWarInfo war) =>
        [
            (Words("EWHelp_battle_title1"), MultiStringHelper.Format("EWHelp_battle_desc1", war.FinalThreshold(RaidStage.Battle))),
            (Words("EWHelp_battle_title2"), Words("EWHelp_battle_desc2")),
        ];

    protected override (string, string)[] Rewards() =>
        [
            (Words("EWHelp_battle_reward_title1"), Words("EWHelp_battle_reward_desc1")),
            (Words("EWHelp_battle_reward_title2"), Words("EWHelp_battle_reward_desc2")),
        ];
}
