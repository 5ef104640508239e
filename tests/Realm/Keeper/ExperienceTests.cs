namespace Morvex.Tests.Realm;

public sealed class ExperienceTests
{
    /// <summary>The client limits experience to the last level, so a login must not bring more.</summary>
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
