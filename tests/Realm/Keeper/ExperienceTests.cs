namespace Morvex.Tests.Realm;

public sealed class ExperienceTests
{
    /// <summary>Earlier versions stored more than the last level needs, and players keep that. A gift code can give any amount.</summary>
    [Theory, InlineData(-1, 50, 0), InlineData(-1, int.MaxValue, 0), InlineData(5000, 50, 5000)]
    public void NothingIsLearntBeyondTheLastLevel(int before, int learnt, int after)
    {
        using var house = new RealmHouse();
        int last = house.Ask(() => ConfigCache.ShopKeeperSourceArray[^1].Exp);
        var ann = house.Seat("Ann", player => player.Role.Exp = last + before);
        ann.Change(player => player.AddExp(learnt));
        Assert.Equal(last + after, ann.Look(player => player.Exp));
    }
}
