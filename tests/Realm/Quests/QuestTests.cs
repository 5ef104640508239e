/*
 * Sends teams on the first quest and checks who may go, what a finished quest pays and what it
 * costs to hurry or heal. The house, Ann's seat and helpers such as Send and StateOf come from
 * HeroTable. A second quest slot is added before each test, so a refusal for the second team is
 * about its heroes and not about a missing slot.
 */
using Morvex.Tests.Play;
using static Morvex.Lib.QuestMessages;

namespace Morvex.Tests.Realm;

public sealed class QuestTests : HeroTable
{
    /// <summary>
    /// The index is the count before adding, so the new slot follows the existing ones.
    /// </summary>
    public QuestTests() => ann.Change(me => me.QuestSlots.Add(new() { SlotIndex = me.QuestSlots.Count }));

    QuestRewardInfo Result(int slot = 0) => ann.Do(QuestIsDone, 1, slot).One(QuestResult).Item3;

    [Fact]
    public void AHeroGoesWithOneTeamOnly()
    {
        Send(0, Bram, Wanda);
        Assert.Equal(1, Send(1, Kofi, Wanda).One(ErrorTeamPower));
        Assert.True(Send(1, Kofi, Kofi).Has(ErrorTeamPower));
        // Kofi is free, but slot 0 already has a team out.
        Assert.True(Send(0, Kofi).Has(ErrorTeamPower));
        Assert.Equal((HeroState.Questing, HeroState.Normal), (StateOf(Wanda), StateOf(Kofi)));
    }

    [Fact]
    public void AWeakTeamStaysHomeWhateverTheClientSaysOfIt()
    {
        // The request claims a power of 99,999, yet the hero's real level must decide.
        ann.Change(me => me.Hero(Bram).Level = 0);
        Assert.True(ann.Do(StartQuest, 5, 0, 99_999, [Bram], house.Now).Has(ErrorTeamPower));
    }

    [Fact]
    public void AQuestThatEndsWhileTheGameIsClosedPaysOnceHoweverOftenItIsAskedFor()
    {
        Send(0, Bram, Wanda);
        Assert.Equal(QuestRewardInfo.NotOver, Result().QuestState);
        ann.Leave();
        house.Pass(TimeSpan.FromHours(2));
        ann.Reconnect();
        long before = Coins;

        var result = Result();
        Assert.Equal(QuestRewardInfo.Won, result.QuestState);
        Assert.All(result.TeamState, hero => Assert.Equal(HeroState.Normal, hero.State));
        ann.Reconnect();
        // The result can be asked for again and shows the same rewards, while the coins are paid
        // once.
        Assert.Equal(result.QuestRewardList.Values, Result().QuestRewardList.Values);
        Assert.Equal(before + result.QuestRewardList.Keys.Single(reward => reward.Type == GamerCommandType.Add_Coin).Value, Coins);
    }

    [Fact]
    public void HurryingAndWakingCostTheirPriceOnce()
    {
        Send(0, Bram, Wanda);
        // The price depends on the time left, so it is read before the quest is hurried.
        int gems = Gems - ann.Look(me => GameCalculator.QuestTimePriceByCurrency(me.Hero(Bram).SecondsLeft(RealmHouse.MondayNoon)));
        ann.Do(QuickDoneQuest, 1, 0, house.Now);
        ann.Do(QuickDoneQuest, 1, 0, house.Now);
        Assert.Equal(gems, Gems);
        // The quest is over, but Bram still has to rest and can't leave again.
        Assert.True(Send(0, Bram).Has(ErrorTeamPower));

        ann.Do(HeroMessages.HealAllHeroInQuest, [Bram, Wanda], house.Now);
        ann.Do(HeroMessages.HealHeroInRest, Bram, house.Now);
        // Healing both heroes and then Bram once more costs one gem altogether.
        Assert.Equal((gems - 1, HeroState.Normal), (Gems, StateOf(Bram)));
    }

    [Fact]
    public void AKeeperEquipsHisHeroesAndKeepsThemBusy()
    {
        var chronicle = new Keeper(house, ann).Play(40).Chronicle;
        Assert.All(["equips a hero", "sends a team", "welcomes a team"], act => Assert.True(chronicle.Count(act) > 0, act));
        Assert.Empty(chronicle.Refusals);
    }
}
