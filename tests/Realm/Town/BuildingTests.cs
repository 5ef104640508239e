/*
 * Plays investments and bank deposits through a seat and checks both the messages that come back
 * and the state that the realm keeps. Each test starts from a fresh house, mostly with a Citizen
 * who has 200,000 coins, 500 gems and undeveloped buildings. Fill pays for a level's remaining
 * steps, which raises the building at once if nothing holds it back; otherwise
 * BuildingLevelUpEndLimit raises it later. Time passes only through house.Pass, so end times and
 * interest can be compared exactly.
 */
using static Morvex.Lib.TownMessages;
using static Morvex.Tests.Realm.TownHouse;

namespace Morvex.Tests.Realm;

/// <summary>Investments, what they bring, and the bank.</summary>
public sealed class BuildingTests : IDisposable
{
    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    [Fact]
    public void TheHallBringsBuildingsAndWaitsForItsKeeper()
    {
        var ann = house.Citizen(level: 9);
        var heard = ann.Fill(Hall).InOrder(AddGamerBuffer, UpdateBuildingInfo, UnlockBuildng, UpdateResourceBuildingLevelLimit);
        Assert.Equal([5, 14], heard.All(UnlockBuildng).Select(building => building.DataID));
        Assert.Equal(1, heard.One(UpdateBuildingInfo).Level);

        // All steps of the next level are paid, but the level stays at 1 because the player's own
        // level is too low. Asking for the rise is refused for the same reason.
        Assert.Equal(1, ann.Fill(Hall).One(UpdateBuildingInfo).Level);
        Assert.NotEqual(ErrorType.NoError, ann.Do(BuildingLevelUpEndLimit, Hall).Error);
        // Tops the experience up to exactly the next player level. Citizen gave LevelToExp(8) for
        // a displayed level of 9.
        ann.Change(player => player.AddExp(GamerLevelHelper.LevelToExp(9) - player.Exp));
        Assert.Equal(
            (2, 0),
            ann.Do(BuildingLevelUpEndLimit, Hall).One(UpdateBuildingInfo) is var hall ? (hall.Level, hall.CurLevelInvestCount) : default
        );
        // The rise to 2 set the paid steps back to 0, so another rise has to be paid for first.
        Assert.NotEqual(ErrorType.NoError, ann.Do(BuildingLevelUpEndLimit, Hall).Error);
    }

    [Fact]
    public void OthersRiseNoHigherThanTheHall()
    {
        var ann = house.Citizen(level: 9);
        ann.Change(player => player.Give(new GamerCommand(GamerCommandType.Unlock_Building, 0, Smithy), GainSource.BuildingAdded));
        // The smithy is fully paid but stays at 0, the hall's level. Once the hall is at 1, the
        // smithy rises without a further payment.
        Assert.Equal(0, ann.Fill(Smithy).One(UpdateBuildingInfo).Level);
        ann.Fill(Hall);
        Assert.Equal(1, ann.Do(BuildingLevelUpEndLimit, Smithy).One(UpdateBuildingInfo).Level);
    }

    /// <summary>
    /// The first four rows vary the number of steps: none, negative, more than the level has left,
    /// and a count so large that multiplying it by a price could overflow an int. The last row asks
    /// for a plausible count with only 100 coins.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 200_000)]
    [InlineData(true, -1, 200_000)]
    [InlineData(true, 6, 200_000)]
    [InlineData(false, int.MaxValue, 200_000)]
    [InlineData(true, 2, 100)]
    public void WhatLiesBeyondPurseOrLevelCostsNothingAndIsAnswered(bool withCoins, int steps, int purse)
    {
        var ann = house.Citizen(level: 9);
        ann.Change(player => player.DetailData.LongCoin = purse);
        var heard = ann.Do(BuildingInvest, Hall, withCoins, steps);
        Assert.NotEqual(ErrorType.NoError, heard.Error);
        // A refusal still sends the building's state, with no step counted.
        Assert.Equal(0, heard.One(UpdateBuildingInfo).CurLevelInvestCount);
        Assert.Equal((purse, 500), ann.Purse());
        Assert.False(heard.Has(AddGamerBuffer));
    }

    [Fact]
    public void ABonusGrowsLongerWithEachStepAndEndsOnceWhereverThePlayerIs()
    {
        var ann = house.Citizen(level: 9);
        var first = ann.Do(BuildingInvest, Hall, false, 1).One(AddGamerBuffer);
        var span = first.EndTime - house.Now;
        // No time has passed since the first step, so one step and two more must end three spans
        // from now: the new steps are added to the running time instead of restarting it.
        Assert.Equal(house.Now + 3 * span, ann.Do(BuildingInvest, Hall, true, 2).One(AddGamerBuffer).EndTime);
        // Stops two seconds before the end; the next three seconds go one second past it.
        house.Pass(3 * span - TimeSpan.FromSeconds(2));
        Assert.False(ann.Listen().Has(RemoveGamerBuffer));
        house.Pass(TimeSpan.FromSeconds(3));
        ann.Listen().One(RemoveGamerBuffer);

        ann.Do(BuildingInvest, Hall, true, 1);
        Assert.Single(ann.Reconnect().One(SyncGamerBuffer));
        // A bonus that runs out while the player is away must be missing from the list sent at the
        // next login.
        ann.Leave();
        house.Pass(TimeSpan.FromDays(7));
        Assert.Empty(ann.Reconnect().One(SyncGamerBuffer));
    }

    /// <summary>The client shows a single remaining time for all bonuses of a building.</summary>
    [Fact]
    public void WhoComesToAHouseLaterIsHelpedForAsLongAsTheOthers()
    {
        const int Barracks = 9;
        var ann = house.Citizen(level: 9);
        ann.Change(player => player.DetailData.BuildingInfos.Add(new() { DataID = Barracks, Level = 2 }));
        Assert.Single(ann.Do(BuildingInvest, Barracks, true, 3).All(AddGamerBuffer));
        // Level 2 helps one target and level 3 helps two. After three steps at level 2, the
        // newcomer must get the end time of all four steps, not of the last one alone.
        ann.Change(player => player.GetBuildingInfo(Barracks)!.Level = 3);
        var helped = ann.Do(BuildingInvest, Barracks, true, 1).All(AddGamerBuffer);
        Assert.Equal(2, helped.Count);
        Assert.Equal(helped[0].EndTime, helped[1].EndTime);
    }

    [Fact]
    public void ABinKeepsWhatItHasGatheredAndGoesOnAtTheNewSpeed()
    {
        var ann = house.Seat("Ann", stocked: true);
        int Held(Morvex.Realm.Player player) =>
            GameCalculator.GetResourcebinResCountByUTCTime(player.DetailData.ResourceBinInfos.First(bin => bin.Placed), SystemClock.UtcNow);
        void Speed(int perHour) =>
            ann.Change(player =>
            {
                var type = player.DetailData.ResourceBinInfos.First(bin => bin.Placed).Source!.ResourceType;
                player.Give(new GamerCommand(GamerCommandType.Set_Resource_ProductSpeed, (int)type, perHour), GainSource.BuildingLevelup);
            });
        Speed(720);
        // Emptied after the speed is set, so that the counts below start from zero.
        ann.Change(player => player.DetailData.ResourceBinInfos.ForEach(bin => bin.CurrentResource = 0));
        house.Pass(TimeSpan.FromSeconds(15));
        // 720 per hour is one every 5 seconds, so 15 seconds gave 3. These must be settled before
        // the speed changes: at 1800 per hour, one every 2 seconds, the next 12 seconds add 6 and
        // make 9. Applying the new speed to all 27 seconds would give 13.
        Speed(1800);
        Assert.Equal(3, ann.Ask(Held));
        house.Pass(TimeSpan.FromSeconds(12));
        Assert.Equal(9, ann.Ask(Held));
        Speed(720); // a new level always makes it faster, even after higher numbers from earlier levels
        house.Pass(TimeSpan.FromSeconds(12));
        // 12 more in 12 seconds is 3,600 per hour, faster than the 1,800 before, although the
        // command named only 720.
        Assert.Equal(21, ann.Ask(Held));
    }

    [Fact]
    public void WhoReachedALevelLongAgoHasWhatItBringsToday()
    {
        const int Woods = 21;
        var ann = house.Seat("Ann");
        ann.Leave();
        // Writing the level directly skips the commands that a real rise would give, so the bin
        // still has its old speed until the update and the login bring it in line.
        ann.Change(player => player.GetBuildingInfo(Woods)!.Level = 3);
        house.Update(5);
        ann.Reconnect();
        var (bin, speed) = ann.Ask(player =>
            (
                player.DetailData.ResourceBinInfos.First(bin => bin.GetSourceType() == ResourceType.MuLiao).PerHourGetNumber,
                player.GetBuildingInfo(Woods)!.LevelData!.LevelEffect.FindByType(GamerCommandType.Set_Resource_ProductSpeed)!.Value
            )
        );
        Assert.Equal(speed, bin);
    }

    // ---- the bank

    [Fact]
    public void InterestIsPaidOnceAndOnlyToThoseWhoWait()
    {
        var ann = house.Citizen(level: 20, Feature.Bank);
        var (coins, product) = (ann.Purse().Coins, house.Ask(() => ConfigCache.BankProductSourceArray[^1]));
        ann.Do(NewBankDepositInfo, product.SourceID, 10_000);
        Assert.Equal(coins - 10_000, ann.Purse().Coins);
        Assert.Equal(ErrorType.RepeatOperation, ann.Do(NewBankDepositInfo, 1, 2_000).One(NewBankDepositInfoError));
        house.Pass(TimeSpan.FromMinutes(product.Period - 1));
        // One minute before the period ends, the deposit comes back whole but without interest.
        // That also clears it, so the next deposit isn't refused as a repeat.
        Assert.Equal((true, false, 10_000, 0), ann.Do(GetBankDepositInfo).One(GetBankDepositInfoRsl));

        ann.Do(NewBankDepositInfo, product.SourceID, 10_000);
        ann.Leave();
        house.Pass(TimeSpan.FromDays(7));
        // A deposit that ripened while the player was away is still held at login. It is paid only
        // when she asks for it.
        Assert.Equal(10_000, ann.Reconnect().One(UpdateBankDepositInfo).Item1!.Pricipal);
        int interest = product.ExpectProfit(10_000),
            pieces = ann.Ask(player => player.Decorations.Count);
        Assert.Equal((true, true, 10_000 + interest, interest), ann.Do(GetBankDepositInfo).One(GetBankDepositInfoRsl));
        Assert.False(ann.Do(GetBankDepositInfo).One(GetBankDepositInfoRsl).Item1);
        // The first deposit came back in full, so after both rounds the purse differs from the
        // start by one interest payment.
        Assert.Equal(coins + interest, ann.Purse().Coins);
        // It was enough for the next level, which has a gift.
        Assert.Equal(pieces + 1, ann.Ask(player => player.Decorations.Count));
    }

    /// <summary>
    /// The purse holds 200,000, so none of these fails for lack of coins. 2,001 is one coin off an
    /// amount that product 1 does take, and 99 is no product at all.
    /// </summary>
    [Theory]
    [InlineData(1, -2_000)]
    [InlineData(1, 2_001)]
    [InlineData(1, 100_000)]
    [InlineData(99, 2_000)]
    public void TheBankTakesOnlyWhatItOffers(int product, int coins)
    {
        var ann = house.Citizen(level: 20, Feature.Bank);
        ann.Do(NewBankDepositInfo, product, coins).One(NewBankDepositInfoError);
        Assert.Equal(200_000, ann.Purse().Coins);
    }
}
