namespace Morvex.Realm;

public sealed record TeamSent(int QuestId, int Members) : Deed;

/// <summary>A team has won a quest. `Passed` is true if the quest's last boss had been beaten before.</summary>
public sealed record QuestWon(int QuestId, bool Boss, bool Passed, int Finds, bool Equipment) : Deed;

sealed class QuestGoals : Area
{
    public QuestGoals(GameServer server)
        : base(server)
    {
        Counts<TeamSent>(TaskType.AssignHeroDoQuest, (team, goal) => goal.Means(team.QuestId));
        Counts<TeamSent>(AchieveIDs.TeamQuestTimes);
        Counts<TeamSent>(AchieveIDs.Team1QuestTimes, team => team.Members == 1);
        Counts<TeamSent>(AchieveIDs.Team4QuestTimes, team => team.Members >= 4);
        Counts<QuestWon>(AchieveIDs.DefeatBossTimes, win => win.Boss);
        Counts<QuestWon>(AchieveIDs.InQuestGetEquipCount, win => win.Equipment);
        Counts<QuestWon>(AchieveIDs.InQuestGetSpecResourceCount, win => win.Finds);
        Measures(AchieveIDs.TeamQuestCountinueSuccessTimes, player => player.QuestLog.WinsInARow);
        Measures(AchieveIDs.AdvanceQuestSlotCount, player => player.QuestSlots.Count(slot => slot.Level > 0));

        // Once a quest's last boss is beaten, any win there counts, or the task could never be done.
        Counts<QuestWon>(TaskType.QuestKillBoss, (win, goal) => goal.Means(win.QuestId) && (win.Boss || win.Passed));
    }
}
