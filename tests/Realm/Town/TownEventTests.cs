/*
 * Takes town events from request to reward for each way of fulfilling them: coins, supplies and
 * heroes. An event is requested, its objectives are met in steps, and a separate message claims
 * the reward, which comes only when everything is fulfilled. The last test checks the event table
 * itself instead of playing an event.
 */
using static Morvex.Lib.TownMessages;

namespace Morvex.Tests.Realm;

public sealed class TownEventTests : IDisposable
{
    const int Cow = 1,
        Bridge = 13;

    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    /// <summary>
    /// Requests an event that must be granted and returns its objectives from the table, so that
    /// the tests use the table's prices and amounts instead of numbers of their own.
    /// </summary>
    TownEventObjective[] Take(Seat seat, int id)
    {
        var granted = seat.Do(RequestTownEvent, id).One(NewTownEvent);
        return house.Ask(() => granted.Source!.Objectives);
    }

    [Fact]
    public void CoinsArePaidInStepsAndTheBuildingComesOnce()
    {
        var ann = house.Citizen(level: 9);
        // The event can't be had before the hall is built; the same request succeeds after Fill.
        Assert.False(ann.Do(RequestTownEvent, Cow).Has(NewTownEvent));
        ann.Fill(TownHouse.Hall);
        int price = Take(ann, Cow)[0].Coin;
        Assert.False(ann.Do(RequestTownEvent, Cow).Has(NewTownEvent));
        long coins = ann.Purse().Coins;

        ann.Do(StepDoCoinTownEvent, Cow, price - 1);
        Assert.False(ann.Do(DoneCoinTownEvent, Cow).Has(EventGetReward));
        // One coin is still owed here, so 2 is too many, and zero or less is no payment. None of
        // the three may change what has been paid, or the last coin wouldn't fit.
        Assert.All([2, 0, -5], wrong => Assert.Equal(ErrorType.CountLimit, ann.Do(StepDoCoinTownEvent, Cow, wrong).Error));
        ann.Do(StepDoCoinTownEvent, Cow, 1);
        ann.Do(DoneCoinTownEvent, Cow).InOrder(UnlockBuildng, EventGetReward);
        Assert.False(ann.Do(DoneCoinTownEvent, Cow).Has(EventGetReward));
        Assert.False(ann.Do(RequestTownEvent, Cow).Has(NewTownEvent));
        // The refused steps and the second claim cost nothing: exactly the price is gone.
        Assert.Equal(coins - price, ann.Purse().Coins);
        Assert.Contains(ann.Reconnect().One(TownEventList), held => held is { TownEventSourceID: Cow, IsCompleted: true });
    }

    [Fact]
    public void SuppliesAreTakenWholeAndOnce()
    {
        var ann = house.Citizen(level: 20);
        var wanted = Take(ann, Bridge);
        void Hold(TownEventObjective one, int count) =>
            ann.Change(player => player.DetailData.ResourcesInfo[one.ResourceType].CurrentCount = count);
        // One short of the amount: nothing is taken in part, and the count stays at 0.
        Hold(wanted[0], wanted[0].Amount - 1);
        Assert.Equal(0, ann.Do(StepSupplyTownEvent, Bridge, 0).One(UnachieveTownEvent).Progresses[0].InvestCount);
        foreach (var (index, one) in wanted.Index())
        {
            Assert.False(ann.Do(DoneSupplyTownEvent, Bridge).Has(EventGetReward));
            // Twice the amount leaves enough for a second payment, so the repeated step is refused
            // because this objective is done, not for want of supplies. One amount must remain
            // afterwards.
            Hold(one, 2 * one.Amount);
            ann.Do(StepSupplyTownEvent, Bridge, index);
            Assert.Equal(ErrorType.InvalidIndex, ann.Do(StepSupplyTownEvent, Bridge, index).Error);
            Assert.Equal(one.Amount, ann.Ask(one.Held));
        }
        Assert.Equal(Bridge, ann.Do(DoneSupplyTownEvent, Bridge).One(EventGetReward));
    }

    [Fact]
    public void HeroesAreAwayForTheirTimeAndComeBack()
    {
        // The event is put into the player's list directly, which avoids its trigger condition.
        var ann = house.Seat("Ann", player => player.TownEvents.Add(new() { TownEventSourceID = 11 }), stocked: true);
        // The strongest free hero goes, so that the fight isn't refused for lack of power.
        var hero = ann.Ask(player => player.DetailData.HeroInfos.Where(hero => hero.isNormal).MaxBy(hero => player.Power([hero]))!);
        Assert.NotEqual(ErrorType.NoError, ann.Do(FightTownEventBegin, 11, []).Error);
        var end = ann.Do(FightTownEventBegin, 11, [hero.DataID]).One(UnachieveTownEvent).Progresses[0].HeroQuestEndDateTime;
        Assert.Equal(HeroState.TownTask, ann.Ask(player => player.Hero(hero.DataID).State));
        Assert.False(ann.Do(FightTownEventDone, 11).Has(EventGetReward));
        house.Pass(2 * (end - house.Now)); // they are called back late, so they have already rested
        ann.Do(FightTownEventDone, 11).One(EventGetReward);
        Assert.Equal(HeroState.Normal, ann.Ask(player => player.Hero(hero.DataID).State));
    }

    [Fact]
    public void EveryRequestCanComeAndNoTwoFiguresOfDifferentPeopleShareAPlace()
    {
        var rows = house.Ask(() => ConfigCache.TownEventSourceArray);
        var ann = house.Seat("Ann", stocked: true);
        // Raises player and hall far enough for the conditions that depend on levels. Rows whose
        // condition names a task are left out, since levels don't fulfil those.
        ann.Change(player =>
        {
            player.AddExp(GamerLevelHelper.LevelToExp(49));
            player.GetHallBuilding()!.Level = 10;
        });
        Assert.All(rows.Where(row => !row.TriggerCondition.Contains("Task")), row =>
            Assert.True(ann.Ask(player => TriggerConditions.Holds(row.TriggerCondition, player)), row.SourceName)
        );
        // Together the two groupings pair figures and places one to one: a place has a single
        // prefab, and a prefab stands at a single place. Several events may still share both.
        Assert.All(rows.GroupBy(row => (row.DynamicTriggerPosX, row.DynamicTriggerPosZ)), place =>
            Assert.Single(place.DistinctBy(row => row.DynamicTriggerPrefab))
        );
        Assert.All(rows.GroupBy(row => row.DynamicTriggerPrefab), person =>
            Assert.Single(person.DistinctBy(row => (row.DynamicTriggerPosX, row.DynamicTriggerPosZ)))
        );
    }
}
