namespace Morvex.Tests.Realm;

public sealed class ExperienceTests
{
    /// The client caps what it hears: a login must not bring more.
    [Fact]
    public void NothingIsLearntBeyondTheLastLevel()
    {
        using var house = new RealmHouse();
        var ann = house.Seat("Ann");
        int last = house.Ask(() => ConfigCache.ShopKeeperSourceArray[^1].Exp);
        ann.Change(player => player.AddExp(last - 1));
        ann.Change(player => player.AddExp(50));
        Assert.Equal(last, ann.Look(player => player.Exp));
    }
}
