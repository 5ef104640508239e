using System.Globalization;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Play;

/// <summary>Games saved by earlier versions. Their players must find everything they owned, and be able to play on.</summary>
public sealed class EarlierGamesTests : IDisposable
{
    readonly RealmHouse house = new(neighbours: true);

    public void Dispose() => house.Dispose();

    [
        Theory,
        InlineData(
            "saved-version-4.sql",
            "9.00:35",
            "3272 coins, 110 gems, 162012 experience, task 114",
            "8 kinds of items, 2 in all, machine 4",
            "82 pieces, 86 recipes, 189 decorations, 10 racks",
            "heroes 17 18 17 17 17 15 15 12 12 11 13 11, souls 6",
            "workers 23 23 23 17 23 17 14 23 14 14 13, benches 6 5 5 4 4 3 2 3 2 1 1",
            "houses 8 7 7 3 4 3 5 4 4 7 7 3 3 3 4 3 3 4 3 2 2 3 3 3 2 3 3",
            "guild 1, prestige 308 105 198, 25 puzzle pieces"
        ),
        InlineData(
            "saved-version-6.sql",
            "2.02:00",
            "223 coins, 510 gems, 32746 experience, task 67",
            "4 kinds of items, 8 in all, machine 0",
            "35 pieces, 65 recipes, 110 decorations, 8 racks",
            "heroes 13 12 11 6 0, souls 2",
            "workers 15 15 15 15 15 15 12 15 10 0, benches 3 4 4 3 3 2 2 2 1",
            "houses 4 3 3 2 2 2 3 2 3 3 3 1 1 3 1 4 2 1 0 3 0 0 0 0",
            "guild 1, prestige 0 0 0, 1 puzzle pieces"
        ),
        InlineData(
            "saved-version-7.sql",
            "6.00:21",
            "734 coins, 130 gems, 84813 experience, task 102",
            "4 kinds of items, 3 in all, machine 2",
            "68 pieces, 76 recipes, 164 decorations, 8 racks",
            "heroes 16 15 16 14 11 14 9 7 3, souls 5",
            "workers 21 21 21 14 21 14 13 21 14 13 12, benches 4 5 3 3 4 2 3 2 1 2 0",
            "houses 6 6 6 3 2 2 3 3 3 6 6 3 1 3 4 3 2 2 2 1 1 1 3 2 2 1 1",
            "guild 1, prestige 152 84 70, 17 puzzle pieces"
        )
    ]
    public void AShopOfSomeDaysLosesNothing(string saved, string age, params string[] owned)
    {
        house.Open(saved, TimeSpan.Parse(age, CultureInfo.InvariantCulture));
        using var ann = new Seat(house, "Ann", 1);
        ann.Reconnect();
        Assert.Equal(owned, ann.Look(Owned));

        var keeper = new Keeper(house, ann);
        keeper.Play(60);
        Assert.Empty(keeper.Chronicle.Refusals);
    }

    /// <summary>In the saved game, Ann reads Chinese and goes by Ida, Bob was muted as Noisy and then renamed, and Cat has applied to a full guild.</summary>
    [Fact]
    public void FriendsOnOneRealmFindTheirNamesTheirPlacesAndWhatThePostHasBrought()
    {
        house.Open("saved-version-4-shared.sql", TimeSpan.FromDays(31));
        File.WriteAllText(Path.Combine(house.Folder, "muted.json"), """[{ "Player": "Noisy" }]""");
        using Seat ann = new(house, "Ann", 1),
            bob = new(house, "Bob", 50),
            cat = new(house, "Cat", 51);
        List<Seat> friends = [ann, bob, cat];
        friends.ForEach(friend => friend.Reconnect());
        Assert.Equal([410, 460, 510], friends.ConvertAll(friend => friend.Purse().Gems));
        Assert.Equal([false, true, false], friends.ConvertAll(friend => friend.Ask(player => player.IsMuted)));
        Assert.Equal(
            ["铁蛋 [bot]", "Sprocket [bot]"],
            new[] { ann, bob }.Select(friend => friend.Look(player => player.Server.Find(player.Server.Neighbours[0])!.NameFor(player)))
        );

        var dan = house.Seat("Dan");
        Assert.Equal(
            [false, true],
            new[] { "lda", "Noisy" }.Select(name =>
                dan.Do(NetMessages.ChangePlayerName, name).One(NetMessages.PlayerNameChangeResult).Item1
            )
        );
        Assert.False(dan.Reconnect().Has(ChatMessages.UpdateMuteEndTime));

        int guild = ann.GuildId();
        ann.Do(GuildMessages.AcceptFirmMemberApplication, guild, cat.Id);
        Assert.Equal((guild, 8), (cat.GuildId(), ann.Ask(player => player.OwnGuild.Members.Count)));
    }

    /// <summary>Bob was unmuted while he was offline, and Dan then took his old name.</summary>
    [Fact]
    public void WhoIsFreeAgainIsNotMutedInPlaceOfWhoHasTakenHisName()
    {
        house.Open("saved-version-4-shared.sql", TimeSpan.FromDays(31));
        using var bob = new Seat(house, "Bob", 50);
        bob.Reconnect();
        var dan = house.Seat("Dan");
        dan.Do(NetMessages.ChangePlayerName, "Noisy");
        File.WriteAllText(Path.Combine(house.Folder, "muted.json"), """[{ "Player": "Noisy" }]""");
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal((false, true), (bob.Ask(player => player.IsMuted), dan.Ask(player => player.IsMuted)));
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
