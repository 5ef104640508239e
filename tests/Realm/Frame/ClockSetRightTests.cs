namespace Morvex.Tests.Realm;

/// <summary>The host machine's clock was ahead for a while and has been corrected.</summary>
public sealed class ClockSetRightTests : IDisposable
{
    static readonly TimeSpan minute = TimeSpan.FromMinutes(1);

    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    [Theory, InlineData(3), InlineData(24), InlineData(40 * 24 + 3)]
    public void WhatWasAheadHoldsNothingUp(int hours)
    {
        var (ann, ahead) = (house.Citizen(level: 14, Feature.UnlockDailyTask), TimeSpan.FromHours(hours));
        house.Pass(ahead);
        var seen = house.Now;
        house.MoveClock(TimeSpan.Zero);
        Assert.InRange(house.Now, seen - minute, seen + minute);
        ann.Listen();
        for (int hour = 0; hour < 24; hour++)
            house.Pass(TimeSpan.FromHours(1));
        ann.Listen().One(QuestMessages.GotNewGroupTask);

        // A night without players makes up for the hours of the lead, and a break as long as the lead for its days.
        ann.Leave();
        house.Restart(house.Passed + TimeSpan.FromHours(10));
        ann.Reconnect();
        Assert.Equal(RealmHouse.MondayNoon + house.Passed + TimeSpan.FromDays(ahead.Days), house.Now);
        ann.Leave();
        house.Restart(house.Passed + ahead);
        ann.Reconnect();
        Assert.Equal(RealmHouse.MondayNoon + house.Passed, house.Now);
    }

    [Theory, InlineData(-100), InlineData(-2000)]
    public void TurningItToAndFroBringsOneDayAndNoMore(int emptyBattery)
    {
        house.Citizen(level: 14);
        for (int turn = 0; turn < 5; turn++)
        {
            house.MoveClock(TimeSpan.FromDays(1));
            house.MoveClock(TimeSpan.Zero);
            house.MoveClock(TimeSpan.FromDays(emptyBattery));
            house.MoveClock(TimeSpan.Zero);
        }
        Assert.Equal(RealmHouse.MondayNoon.AddDays(1), house.Now);
    }

    [Fact]
    public void AMonthAwayIsAMonth()
    {
        var ann = house.Seat("Ann");
        house.Pass(TimeSpan.FromDays(40));
        house.MoveClock(TimeSpan.Zero);
        ann.Leave();
        house.Restart(TimeSpan.FromDays(31));
        ann.Reconnect();
        Assert.Equal(RealmHouse.MondayNoon.AddDays(40 + 31), house.Now);
    }

    /// <summary>The machine's clock moves forward by three hours, or back by three, which the realm's clock never does.</summary>
    [Theory, InlineData(0, 3), InlineData(3, 0)]
    public void WhoPlaysMeanwhileHearsWhatTimeItIs(int from, int to)
    {
        var ann = house.Seat("Ann");
        house.Pass(TimeSpan.FromHours(from));
        ann.Listen();
        house.Ask(() => DeviceClock.Instance.Offset = TimeSpan.FromHours(to));
        house.Seat("Bob");
        Assert.Equal(RealmHouse.MondayNoon.AddHours(3), ann.Listen().One(NetMessages.UTCTimeSync).Item1);
    }

    /// <summary>The realm's clock may be weeks ahead of the owner's calendar.</summary>
    [Fact]
    public void WhatTheOwnerWritesGoesByHisCalendar()
    {
        var ann = house.Seat("Ann");
        ann.Do(NetMessages.ChangePlayerName, "Annabel");
        house.Pass(TimeSpan.FromDays(40));
        house.MoveClock(TimeSpan.Zero);
        var tomorrow = RealmHouse.MondayNoon.AddDays(1);
        File.WriteAllText(Path.Combine(house.Folder, "muted.json"), $$"""[{ "Player": "Annabel", "End": "{{tomorrow:s}}" }]""");
        File.WriteAllText(Path.Combine(house.Folder, "notices.json"), $$"""[{ "Title": "Spring", "End": "{{tomorrow:s}}" }]""");
        foreach (bool counts in (bool[])[true, false])
        {
            house.Pass(TimeSpan.FromHours(23));
            Assert.Equal((counts, counts), (ann.Ask(player => player.IsMuted), house.Login("Ann").notices is [_]));
            ann.Leave();
            house.Restart(house.Passed);
            Assert.Equal(counts, house.Login("Ann").notices is [_]);
            ann.Reconnect();
        }
    }

    [Fact]
    public void WhatTheOwnerMeansForeverKeepsNobodyOut()
    {
        var ann = house.Seat("Ann");
        house.Pass(TimeSpan.FromDays(800));
        house.MoveClock(TimeSpan.Zero);
        File.WriteAllText(Path.Combine(house.Folder, "notices.json"), """[{ "Title": "Welcome", "End": "9998-12-31" }]""");
        ann.Reconnect();
        Assert.Single(house.Login("Ann").notices);
    }

    [Fact]
    public void WhatTheMachineWillBeginPutsNoEarlierGameAhead()
    {
        const int Sword = 11;
        var ann = house.Seat("Ann", player => player.Unlock(Feature.UnlockMachineWorker), stocked: true);
        ann.Do(CraftingMessages.BuyMachineQueueSlot);
        for (int i = 0; i < 2; i++)
            ann.Do(CraftingMessages.AddMachineProduct, Sword, false);
        house.Update(7);
        ann.Reconnect();
        Assert.Equal(RealmHouse.MondayNoon, house.Now);
    }

    /// <summary>The game was saved by a version that didn't yet store how far its time had come.</summary>
    [Fact]
    public void AGameThatHasStoodStillGoesOn()
    {
        var saved = TimeSpan.FromDays(2) + TimeSpan.FromHours(1);
        house.Open("saved-version-6.sql", saved - TimeSpan.FromDays(40));
        using var ann = new Seat(house, "Ann", 1);
        ann.Reconnect();
        Assert.InRange(
            house.Now,
            RealmHouse.MondayNoon + saved - TimeSpan.FromHours(1),
            RealmHouse.MondayNoon + saved + TimeSpan.FromHours(1)
        );
        for (int hour = 0; hour < 24; hour++)
            house.Pass(TimeSpan.FromHours(1));
        ann.Listen().One(QuestMessages.GotNewGroupTask);
        Assert.DoesNotContain(ann.Look(me => me.ProductSlots), slot => slot.CompletionTime > house.Now);
    }
}
