/*
 * Plays a stage at least Runs times, split evenly over the tiers of success, and compares the wins
 * and broken weapons with what TeamRules foretells. For each tier it looks for a level at which
 * Bram has that tier, then sends him again and again. Reset comes before every run, because a
 * quest changes the hero, the goods and the progress that the odds and the next start depend on.
 */
using static Morvex.Lib.QuestMessages;

namespace Morvex.Tests.Realm;

[Trait("Category", "slow")]
public sealed class QuestOddsTests : HeroTable
{
    const int Runs = 10_000;

    /// <summary>Bram at this level with a whole sword, rested, before the first stage of the first quest.</summary>
    static void Reset(Player me, int level)
    {
        var bram = me.Hero(Bram);
        (bram.Level, bram.Exp, bram.ExpHide, bram.State) = (level, 0, 0, HeroState.Normal);
        me.DetailData.QuestProgressInfos = [new() { DataID = 1 }];
        me.DetailData.SpecialResourcesInfo.Clear();
        me.DetailData.Currency = 100;
        // Finds from earlier runs are thrown away; worn pieces stay and are mended, so every run
        // starts with the sword whole.
        me.Equipments.RemoveAll(piece => !piece.HaveEquipped);
        me.Equipments.ForEach(piece => piece.Broken = false);
    }

    static int Tier(Player me, int level)
    {
        Reset(me, level);
        return TeamRules.Tier(me.TeamPower([me.Hero(Bram)]), QuestDemand.Of(me.DetailData.QuestProgressInfos[0]).Power);
    }

    [Fact]
    public void TenThousandQuestsEndAsThePreviewSays()
    {
        ann.Do(HeroMessages.EquipToHero, Sword, ann.Look(me => me.Equipments.Find(piece => piece.DataID == Sword)!.eQuality), Bram, Weapon);
        var stage = house.Ask(() => ConfigCache.QuestConfig.Quests[0].StageInfos[0]);
        var (expectedBreaks, breaks) = (0.0, 0);
        for (int tier = 1; tier <= TeamRules.BestTier; tier++)
        {
            // Tries levels 0 to 9 and takes the first with this tier. If none has it, First throws
            // and the test fails.
            int level = ann.Ask(me => Enumerable.Range(0, 10).First(level => Tier(me, level) == tier)),
                runs = Runs / TeamRules.BestTier + 1,
                wins = 0;
            expectedBreaks += runs * ann.Look(me => TeamRules.BreakChance(me.Hero(Bram), Weapon, me.GetEquippingEquipment(Bram, Weapon)!));
            for (int run = 0; run < runs; run++)
            {
                ann.Change(me => Reset(me, level));
                // The number of finds is fixed when the team leaves, and a won quest must hand out
                // just that number.
                int finds = Send(0, Bram).One(TestQuestSpecResRewardCount).Item3;
                var result = ann.Do(QuickDoneQuest, 1, 0, RealmHouse.MondayNoon).One(QuestResult).Item3;
                breaks += result.BrokenEquip.Count;
                if (result.QuestState != QuestRewardInfo.Won)
                    continue;
                wins++;
                Assert.InRange(finds, stage.MinProductionCount, stage.MaxProductionCount);
                Assert.Equal(finds, result.QuestRewardList.Keys.First().Value);
            }
            // The share of wins may be off by two percentage points in each tier.
            Assert.Equal(house.Ask(() => TeamRules.SuccessPercent(tier)), 100.0 * wins / runs, tolerance: 2);
        }
        // Breaks are compared over all tiers together, as a ratio that may be 15 percent off.
        Assert.Equal(1, breaks / expectedBreaks, tolerance: 0.15);
    }
}
