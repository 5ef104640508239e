/*
 * Requests a larger inn and another quest slot with enough of everything, with too low a level and
 * with no coins, and checks that both requests succeed or fail for the same reason.
 */
namespace Morvex.Tests.Realm;

public sealed class InnTests
{
    [Theory]
    [InlineData(40, 1_000_000, ErrorType.NoError)]
    [InlineData(0, 1_000_000, ErrorType.NoEnoughLevel)]
    [InlineData(40, 0, ErrorType.NoEnoughCoin)]
    public void ALargerInnAndANewSlotTakeLevelAndCoins(int level, int coins, ErrorType why)
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann", player =>
        {
            // The features are unlocked in all cases, so that only level or coins can be the cause
            // of a refusal.
            player.BriefData.FeatureUnlocked.UnionWith([Feature.UnlockInn, Feature.UnlockInnUpgradeicon]);
            (player.Role.Exp, player.DetailData.LongCoin) = (GamerLevelHelper.LevelToExp(level), coins);
        });
        int slots = ann.Ask(player => player.QuestSlots.Count),
            gained = why == ErrorType.NoError ? 1 : 0;

        // The player's brief data is sent only after a success.
        foreach (var heard in new[] { ann.Do(HeroMessages.UpgradeInn), ann.Do(QuestMessages.BuyQuestSlot, true) })
            Assert.Equal((why, gained == 0), (heard.Error, heard.Has(NetMessages.GetGamerBriefData)));

        Assert.Equal((gained, slots + gained), ann.Ask(player => (player.BriefData.InnLevel, player.QuestSlots.Count)));
        // Quest 2 appears only once the inn has grown.
        Assert.Equal(gained == 1, ann.Ask(player => player.DetailData.QuestProgressInfos.Exists(quest => quest.DataID == 2)));
    }
}
