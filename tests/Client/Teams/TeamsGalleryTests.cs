/*
 * Puts each quest's name, taken at step 2, and each boss's words into their labels on two sample
 * screens and checks through Stage.AllFit that they fit; both texts are found by the quest's
 * source ID.
 */
namespace Morvex.Tests.Client;

public sealed class TeamsGalleryTests(SampleStage stage) : GalleryTests<TeamsGalleryTests>(stage)
{
    static IEnumerable<int> Quests => ConfigCache.QuestConfig.Quests.Select(quest => quest.SourceID);

    [Fact]
    public void EveryQuestHasRoomForItsName() =>
        Stage.AllFit("QuestChoice", "Txt_QuestName", () => Quests.Select(quest => MultiStringHelper.QuestStepName(quest, 2)));

    [Fact]
    public void EveryBossHasRoomForHisWords() =>
        Stage.AllFit("QuestTeamAtBoss", "BossDialog", () => Quests.Select(quest => MultiStringHelper.Format($"QuestBossSays_{quest}")));
}
