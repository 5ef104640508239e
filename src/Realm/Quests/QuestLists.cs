using Morvex.Lib;

namespace Morvex.Realm;

/// Running quests, weekly challenges and achievements.
sealed class QuestLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(QuestMessages.InitQuestSlots, player.QuestSlots);
        player.Send(QuestMessages.SyncWeekChallengeData, [], 0, false);
        player.Send(QuestMessages.SyncAllGamerAchieve, player.Achievements);
    }
}

public sealed partial class Player
{
    public List<QuestOngoingInfo> QuestSlots => Record("quest slots", () => New.QuestSlots);
    public List<AchieveInfo> Achievements => Record("achievements", () => New.Achievements);
}
