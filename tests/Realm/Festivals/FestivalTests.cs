/*
 * Tests a festival's visit chain, stall, wheel and end. The constructor makes ann with the
 * experience of level 25 and takes the running festival from the message she gets on reconnecting;
 * the tests read their expected steps, prices and ids from it. Hold and Tokens set and read her
 * tokens directly, and house.Pass turns the days.
 */
using static Morvex.Lib.FestivalMessages;

namespace Morvex.Tests.Realm;

/// <summary>Festivals. The first one has begun this morning.</summary>
public sealed class FestivalTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann;
    readonly FestivalSource festival;

    public FestivalTests()
    {
        ann = house.Seat("Ann", player => player.Role.Exp = GamerLevelHelper.LevelToExp(25), stocked: true);
        festival = ann.Reconnect().One(UpdateFestivalData).Item1;
    }

    public void Dispose() => house.Dispose();

    int Tokens => ann.Ask(player => player.Festival.Info!.Token);
    int VisitChain => festival.task.FindIndex(chain => chain.type == TaskType.AccumulateLogin);

    void Hold(int tokens) => ann.Change(player => player.Festival.Info!.Token = tokens);

    [Fact]
    public void AChainCountsFromTheFirstDayAndPaysEachStepOnce()
    {
        var steps = festival.task[VisitChain].step;
        // Asks four times and counts what is granted, so a step paid twice would raise the count.
        int TakesSteps() =>
            Enumerable.Range(0, 4).Count(_ => ann.Do(GetFestivalTaskReward, festival.id, VisitChain).Has(ResultGetFestivalTaskReward));
        Assert.Equal(1, TakesSteps());
        // The first day counts already, so a last target of 5 needs four more days.
        for (int day = 1; day < steps[^1].target; day++)
            house.Pass(TimeSpan.FromDays(1));
        Assert.Equal(steps.Count - 1, TakesSteps());
        Assert.Equal(steps.Sum(step => step.reward[0].Value), Tokens);
    }

    [Fact]
    public void WhoReachesTheLevelInTheMiddleOfADayHasComeOnThatDay()
    {
        var ben = house.Seat("Ben", player => player.Role.Exp = GamerLevelHelper.LevelToExp(5), stocked: true);
        ben.Reconnect();
        house.Pass(TimeSpan.FromHours(2));
        ben.Change(player => player.AddExp(GamerLevelHelper.LevelToExp(25)));
        // Ben stays connected, so the refresh is what lets the festival notice his new level.
        ben.Do(AskFestivalRefresh);
        int Days() => ben.Ask(player => player.Festival.Tasks[VisitChain].Progress);
        Assert.Equal(1, Days());
        house.Pass(TimeSpan.FromDays(1));
        Assert.Equal(2, Days());
    }

    [Fact]
    public void TheStallSellsForTokensUpToItsLimit()
    {
        var (index, goods) = (festival.goods.Count - 1, festival.goods[^1]);
        bool Trades(int place) => ann.Do(ExchangeFestivalGoods, festival.id, place).Has(ResultExchangeFestivalGoods);
        // One token short: the reply must show the same tokens as before.
        Hold(goods.require_token - 1);
        Assert.Equal(goods.require_token - 1, ann.Do(ExchangeFestivalGoods, festival.id, index).One(UpdateFestivalUserInfo).Token);
        Hold(1000);
        Assert.Equal((false, false), (Trades(-1), Trades(index + 1)));
        // Nine tries, of which only limit_count may succeed. With a limit of 3 at 50 tokens, 850
        // of the 1000 remain.
        Assert.Equal(goods.limit_count, Enumerable.Range(0, 9).Count(_ => Trades(index)));
        Assert.Equal(1000 - goods.limit_count * goods.require_token, Tokens);
    }

    [Fact]
    public void ASkinFromAnEarlierYearIsNotSoldAgain()
    {
        int index = festival.goods.FindIndex(goods => goods.reward!.Type == GamerCommandType.Add_ShopAvatar);
        // Ann owns the skin before she tries to buy it, so her 1000 tokens must stay whole.
        ann.Change(player => player.Give(festival.goods[index].reward!, GainSource.GMGrant));
        Hold(1000);
        Assert.Equal(1000, ann.Do(ExchangeFestivalGoods, festival.id, index).One(UpdateFestivalUserInfo).Token);
    }

    [Fact]
    public void TheWheelIsFreeOnceADayAndStopsOnWhatItPays()
    {
        (bool Won, int Slot, GamerCommand? Prize) Spin(bool free) =>
            ann.Do(PlayFestivalTurntable, festival.id, free).One(ResultPlayFestivalTurntable);
        var (won, slot, prize) = Spin(free: true);
        Assert.True(won);
        Assert.Equivalent(festival.turntable!.goods[slot].command, prize);
        // One short of the paid price, so neither a second free spin nor a paid one can succeed
        // until the day turns.
        ann.Change(player => player.DetailData.Currency = festival.turntable.paid_currency - 1);
        Assert.Equal((false, false), (Spin(free: true).Won, Spin(free: false).Won));
        house.Pass(TimeSpan.FromDays(1));
        Assert.True(Spin(free: true).Won);
    }

    [Fact]
    public void WhatIsLeftAtTheEndComesByMailAndAClockThatGoesBackBringsNoSecondHelping()
    {
        Hold(100);
        // The first visit step is reached but never claimed, and its tokens count with the 100
        // held: 20 waiting would give (100 + 20) / 5 = 24 coins.
        int waiting = festival.task[VisitChain].step[0].reward[0].Value;
        house.Pass(TimeSpan.FromDays(7));
        Assert.Equal(festival.id, ann.Listen().One(ExpireFestivalData));
        Assert.Contains(ann.Ask(player => player.Mails).SelectMany(mail => mail.Content.AttachedList), gift =>
            gift.Type == GamerCommandType.Add_FurnitureCoin && gift.Value == (100 + waiting) / 5
        );
        // The clock now stands four days after the start, yet the expired festival must not come
        // back.
        house.Pass(TimeSpan.FromDays(-3));
        Assert.False(ann.Reconnect().Has(UpdateFestivalData));
    }

    [Fact]
    public void InFiveYearsAllFestivalsStillTakeTurns()
    {
        // 9 * 203 is 1827 days, about five years. Four readings nine days apart must then show
        // four different ids.
        house.Pass(TimeSpan.FromDays(9 * 203));
        var seen = new HashSet<int>();
        for (int turn = 0; turn < 4; turn++, house.Pass(TimeSpan.FromDays(9)))
            seen.Add(ann.Reconnect().One(UpdateFestivalData).Item1.id);
        Assert.Equal(4, seen.Count);
    }
}
