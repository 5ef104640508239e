namespace Morvex.Tests.Realm;

public sealed class GuardianTests : IDisposable
{
    const int Flames = 500;

    readonly RealmHouse house = new();
    readonly Seat ann;

    public GuardianTests() => ann = house.Seat("Ann", player => player.ChangeItem(VipState.Fire, Flames), stocked: true);

    public void Dispose() => house.Dispose();

    int Held => ann.Ask(player => player.Items.Find(item => item.SourceID == VipState.Fire)!.Count);

    void BecomeVip() => ann.Change(player => player.Vip.Info = new() { EndTime = SystemClock.UtcNow.AddDays(30) });

    ErrorType Light(int guardian, int flames) => ann.Do(NetMessages.UseItem, VipState.Fire, guardian, flames).Error;

    float Saved(EquipmentType type) => ann.Ask(player => player.GetVipGuardianAcceleratePercent(type));

    [Fact]
    public void EachGuardianSpeedsUpHisKindsForAsLongAsHeWasLit()
    {
        BecomeVip();
        foreach (var guardian in house.Ask(() => ConfigCache.VipGuardianConfig.Guardians))
        {
            Light(guardian.SourceID, 1);
            Light(guardian.SourceID, 1);
            house.Pass(TimeSpan.FromHours(47));
            Assert.All(guardian.EffectEquipmentTypes, type => Assert.Equal(guardian.ReduceProductDuration, Saved(type)));
            house.Pass(TimeSpan.FromHours(2));
            Assert.All(guardian.EffectEquipmentTypes, type => Assert.Equal(0, Saved(type)));
        }
    }

    [Theory]
    [InlineData(false, 1, 1)]
    [InlineData(true, 7, 1)]
    [InlineData(true, 1, Flames)]
    [InlineData(true, 1, -1)]
    public void FlamesThatLightNobodyAreKept(bool vip, int guardian, int flames)
    {
        if (vip)
            BecomeVip();
        int held = Held;
        Assert.NotEqual(ErrorType.NoError, Light(guardian, flames));
        Assert.Equal(held, Held);
    }

    [Theory]
    [InlineData("2035-06-14", "2035-06-15")]
    [InlineData("2035-07-01", "2035-06-15")]
    [InlineData("2035-07-16", "2036-06-15")]
    public void AYearlyOfferRunsOrComesNext(DateTime today, DateTime start)
    {
        house.Pass(today - house.Now);
        Assert.Equal(start, house.Ask(() => Yearly.Next(new(2020, 6, 15), new(2020, 7, 15))).Start);
    }
}
