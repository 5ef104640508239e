using Morvex.Realm;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// Games that earlier realms have saved. Whatever records become, he finds all that he owned and plays on.
public sealed class EarlierGamesTests : IDisposable
{
    readonly RealmHouse house = new(neighbours: true);

    public void Dispose() => house.Dispose();

    [Fact]
    public void A_shop_of_ten_days_among_neighbours_loses_nothing()
    {
        house.Open("saved-version-4.sql", TimeSpan.FromDays(9) + TimeSpan.FromMinutes(35));
        using var ann = new Seat(house, "Ann", 1);
        ann.Reconnect();
        string[] owned =
        [
            "3272 coins, 110 gems, 162012 experience, task 114",
            "8 kinds of items, 2 in all, machine 4",
            "82 pieces, 86 recipes, 189 decorations, 10 racks",
            "heroes 17 18 17 17 17 15 15 12 12 11 13 11, souls 6",
            "workers 23 23 23 17 23 17 14 23 14 14 13, benches 6 5 5 4 4 3 2 3 2 1 1",
            "houses 8 7 7 3 4 3 5 4 4 7 7 3 3 3 4 3 3 4 3 2 2 3 3 3 2 3 3",
            "guild 1, prestige 308 105 198, 25 puzzle pieces",
        ];
        Assert.Equal(owned, ann.Look(Owned));

        var keeper = new Keeper(house, ann);
        keeper.Play(60);
        Assert.Empty(keeper.Chronicle.Refusals);
    }

    static string[] Owned(Player me)
    {
        var detail = me.DetailData;
        return
        [
            $"{detail.LongCoin} coins, {detail.Currency} gems, {me.Exp} experience, task {detail.CurrentTask?.DataID}",
            $"{me.Items.Count} kinds of items, {me.Items.Sum(item => item.Count)} in all, machine {me.Machine.MyLevel}",
            $"{me.Equipments.Count} pieces, {me.Blueprints.Count(recipe => recipe.HasUnlock)} recipes, {me.Decorations.Count} decorations, {detail.RackInfos.Count} racks",
            $"heroes {string.Join(' ', detail.HeroInfos.Select(hero => hero.CurrentLevel))}, souls {me.SoulEquips.Count}",
            $"workers {string.Join(' ', detail.WorkerInfos.Select(worker => worker.CurrentLevel))}, benches {string.Join(' ', detail.WorkBenchInfos.Select(bench => bench.Level))}",
            $"houses {string.Join(' ', detail.BuildingInfos.Select(building => building.Level))}",
            $"guild {me.Card.GuildId}, prestige {string.Join(' ', detail.LegionRelationInfos.Select(relation => relation.Prestige))}, {me.PuzzleBook.Pictures.Sum(picture => picture.Pieces.Count)} puzzle pieces",
        ];
    }
}
