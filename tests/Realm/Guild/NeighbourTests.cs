using Morvex.Lib;
using Morvex.Realm;
using static Morvex.Lib.SocialMessages;

namespace Morvex.Tests.Realm;

public sealed class NeighbourTests : IDisposable
{
    readonly RealmHouse house = new(neighbours: true);
    readonly Seat ann;

    public NeighbourTests() => ann = house.Keeper("Ann");

    public void Dispose() => house.Dispose();

    int BestHero => ann.Ask(player => player.DetailData.HeroInfos.Where(one => one.isNormal).MaxBy(one => player.Power([one]))!.DataID);

    [Fact]
    public void They_are_marked_keep_pace_and_move_in_once()
    {
        house.Pass(TimeSpan.FromSeconds(1));
        int level = ann.Ask(player => player.KeeperLevel());
        var profiles = ann.Ask(player =>
            player.Server.Neighbours.Select(id => player.Server.Find(id)!).Select(one => (one.Role.Name, Level: one.KeeperLevel())).ToList()
        );
        Assert.All(profiles, one =>
            Assert.True(one.Name.EndsWith("[bot]") && one.Level > level / 2 && one.Level <= level, $"{one} beside {level}")
        );
        house.Restart(TimeSpan.FromDays(40));
        ann.Reconnect();
        Assert.Equal(48, ann.Ask(player => player.Server.Neighbours.Count));
        Assert.Equal(
            Enumerable.Repeat(5, 8),
            ann.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList).Select(guild => guild.MemberCount)
        );
    }

    [Fact]
    public void They_and_their_guilds_are_named_for_those_who_play_and_stay_the_same()
    {
        var mine = ann.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList)[0].Info;
        ann.Do(ApplyForFirmMember, mine.ID);
        // as an earlier build left them
        ann.Change(player => player.Server.Guilds.ToList().ForEach(guild => guild.Row = 0));
        var bob = house.Keeper("Bob");
        bob.Found();
        var english = Names();

        ann.Change(player => player.Card.Language = 2);
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(english, Names());
        bob.Change(player =>
        {
            player.Card.Language = 2;
            player.Did(new ChangedLanguage());
        });
        var chinese = Names();
        Assert.Equal(chinese[-mine.ID], ann.Listen().One(SendMyFirmAndMemberInfo).Item2!.Name);
        Assert.Equal(["铁蛋 [bot]", "交叉勺子会"], chinese.Values.Intersect(["铁蛋 [bot]", "交叉勺子会"]));
        Assert.Single(english.Values.Intersect(chinese.Values));

        bob.Leave();
        house.Restart(TimeSpan.FromDays(1));
        ann.Reconnect();
        ann.Change(player => player.Card.Language = 0);
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(english, Names());
    }

    /// Of the neighbours, by their ids, and of all guilds.
    Dictionary<int, string> Names() =>
        ann.Ask(player =>
            player
                .Server.Neighbours.Select(id => (id, player.Server.Find(id)!.Role.Name))
                .Concat(player.Server.Guilds.Select(guild => (-guild.Id, guild.Info.Name)))
                .ToDictionary()
        );

    [Fact]
    public void Four_join_a_mission_and_leave_the_fifth_place_and_another_reinforces()
    {
        int guild = ann.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList)[0].Info.ID;
        ann.Do(ApplyForFirmMember, guild).InOrder(ApplicationSent, SendMyFirmAndMemberInfo, OnFirmMemberApplicationAccepted);
        house.Pass(TimeSpan.FromMinutes(3));
        Assert.Equal(4, ann.Listen().All(NewMissionHero).Count);
        house.Pass(TimeSpan.FromMinutes(100));

        Assert.Equal(house.Now, ann.Do(DispatchFirmMissionStartOffHero, BestHero).One(FirmMissionStartOff).Item1);
        house.Pass(TimeSpan.FromHours(4));
        ann.Listen().InOrder(NewMissionReinforce, FirmMissionComplete);
        Assert.Contains("computer", ann.Do(QueryChatInfo, ChatChannel.Firm, 0L).One(ChatResult).Item3[0].Content);
    }

    [Fact]
    public void A_neighbour_takes_the_place_of_a_player_who_keeps_the_others_waiting()
    {
        int guild = ann.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList)[0].Info.ID;
        ann.Do(ApplyForFirmMember, guild);
        house.Keeper("Bob").Do(ApplyForFirmMember, guild);
        house.Pass(TimeSpan.FromMinutes(30));
        Assert.Equal(3, ann.Listen().All(NewMissionHero).Count);
        Assert.False(ann.Do(DispatchFirmMissionStartOffHero, BestHero).Has(FirmMissionStartOff));
        house.Pass(TimeSpan.FromMinutes(9));
        Assert.False(ann.Listen().Has(NewMissionHero));
        house.Pass(TimeSpan.FromMinutes(2));
        ann.Listen().InOrder(NewMissionHero, FirmMissionStartOff);
    }

    [Fact]
    public void The_free_ones_apply_to_a_players_guild_and_take_no_for_an_answer()
    {
        int guild = ann.Found();
        house.Pass(TimeSpan.FromMinutes(6));
        var applicants = ann.Listen().All(NewFirmMemberApplication);
        Assert.Equal(8, applicants.Count);
        ann.Do(RefuseFirmMemberApplication, guild, applicants[0].UserID);
        house.Pass(TimeSpan.FromHours(1));
        Assert.False(ann.Listen().Has(NewFirmMemberApplication));
    }

    [Fact]
    public void They_come_to_every_guild_that_a_player_founds_and_leave_one_that_is_forsaken_when_they_are_needed()
    {
        List<Seat> founders = [ann, house.Keeper("Bob"), house.Keeper("Cat")];
        foreach (var founder in founders)
        {
            int guild = founder.Found();
            house.Pass(TimeSpan.FromMinutes(8));
            var applicants = founder.Listen().All(NewFirmMemberApplication);
            Assert.True(applicants.Count >= 5, $"{applicants.Count} have come");
            foreach (var one in applicants)
                founder.Do(AcceptFirmMemberApplication, guild, one.UserID);
        }
        founders.ForEach(founder => founder.Leave());
        int neighbours = house.Ask(() => house.Server.Game.Neighbours.Count);
        house.Pass(TimeSpan.FromDays(15));
        var dan = house.Keeper("Dan");
        dan.Found();
        house.Pass(TimeSpan.FromMinutes(8));
        Assert.True(dan.Listen().All(NewFirmMemberApplication).Count >= 5);
        Assert.Equal(neighbours, house.Ask(() => house.Server.Game.Neighbours.Count));
    }

    [Fact]
    public void A_ranking_keeps_who_came_first_ahead_of_his_equals()
    {
        ann.Change(player =>
        {
            foreach (var (id, score) in new[] { (1, 5), (2, 9), (3, 5), (1, 0), (4, 1), (4, 6) })
                player.Server.Ranking("test").Add(id, score);
        });
        house.Restart(TimeSpan.Zero);
        Assert.Equal([new(2, 9), new(4, 7), new(1, 5), new Ranking.Entry(3, 5)], ann.Ask(player => player.Server.Ranking("test").Top(9)));
    }
}
