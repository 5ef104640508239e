using Morvex.Lib;
using Morvex.Realm;
using static Morvex.Lib.ChatMessages;
using static Morvex.Lib.GuildMessages;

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
    public void Each_player_reads_their_names_and_those_of_their_guilds_in_his_language()
    {
        var bob = house.Keeper("Bob");
        bob.Change(player => player.Card.Language = 2);
        int sprocket = ann.Ask(player => player.Server.Neighbours[0]),
            spoons = ann.Ask(player => player.Server.Find(sprocket)!.Card.GuildId);
        string[] Names(Seat seat)
        {
            var guild = seat.Do(QueryFirmProfile, spoons).One(QueryFirmProfileResult).Item2!.Info;
            return
            [
                seat.Do(NetMessages.QueryOtherGamerInfo, sprocket).One(NetMessages.ResponseOtherGamerInfo).Item2!.Name,
                guild.Name,
                guild.FounderName,
            ];
        }

        Assert.Equal(["Sprocket [bot]", "Crossed Spoons", "Sprocket [bot]"], Names(ann));
        Assert.Equal(["铁蛋 [bot]", "交叉勺子会", "铁蛋 [bot]"], Names(bob));
        ann.Leave();
        house.Restart(TimeSpan.FromDays(1));
        bob.Reconnect();
        house.Pass(TimeSpan.FromSeconds(1));
        ann.Reconnect();
        Assert.Equal(["Sprocket [bot]", "Crossed Spoons", "Sprocket [bot]"], Names(ann));
        Assert.All(["Crossed Spoons", "交叉勺子会"], name =>
            Assert.Equal((false, ErrorType.NewFirmNameExist), bob.Do(CreateNewFirm, name).One(FirmCreateResult))
        );
    }

    [Fact]
    public void What_they_wrote_goes_when_a_person_presides()
    {
        int guild = ann.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList)[0].Info.ID;
        var bob = house.Keeper("Bob");
        string Notice() => bob.Do(SearchFirm, guild).One(SearchedFirm).Item2!.Info.Notice;
        ann.Do(ApplyForFirmMember, guild);
        Assert.Contains("computer", Notice());
        ann.Change(player => player.OwnGuild.NeighbourIds.ToList().ForEach(id => player.Server.Find(id)!.LeaveGuild()));
        Assert.Equal("", Notice());
        ann.Do(EditFirmNotice, "Wipe your feet.");
        Assert.Equal("Wipe your feet.", Notice());
    }

    [Theory, InlineData(true, false), InlineData(false, false), InlineData(false, true)]
    public void They_make_room_for_as_many_players_as_a_guild_can_hold(bool open, bool handedOver)
    {
        int guild = ann.Found();
        house.Pass(TimeSpan.FromMinutes(6));
        ann.Change(player => player.OwnGuild.Info.Member_Limit = 10);
        ann.Do(SetFirmAutoAcceptedApplication, open);
        AcceptAll();
        if (handedOver)
        {
            int first = ann.Ask(player => player.OwnGuild.NeighbourIds[0]);
            ann.Do(PromoteFirmMember, first);
            ann.Do(AbdicateFirmMember, first);
        }
        List<Seat> friends = [.. Enumerable.Range(0, 9).Select(i => house.Keeper($"Friend {i}"))];
        foreach (var friend in friends)
        {
            friend.Do(ApplyForFirmMember, guild);
            AcceptAll();
            Assert.Equal(guild, friend.GuildId());
        }
        Assert.Equal((10, 0), ann.Ask(player => (player.OwnGuild.Members.Count, player.OwnGuild.NeighbourIds.Count)));
        Assert.Single(ann.Ask(player => player.OwnGuild.Members.FindAll(member => member.Position == FirmTitle.President)));

        void AcceptAll()
        {
            foreach (int asking in ann.Ask(player => player.OwnGuild.Applications.ConvertAll(held => held.UserID)))
                ann.Do(AcceptFirmMemberApplication, guild, asking);
        }
    }

    [Fact]
    public void A_newcomer_is_led_to_guilds_that_are_alive()
    {
        List<Seat> gone = [ann, .. Enumerable.Range(0, 11).Select(i => house.Keeper($"Gone {i}"))];
        gone.ForEach(founder => founder.Found());
        house.Pass(TimeSpan.FromSeconds(1));
        gone.ForEach(founder => founder.Leave());
        house.Pass(TimeSpan.FromDays(60));
        var bob = house.Keeper("Bob");
        int alive = bob.Found();
        var offered = house.Keeper("Cat").Do(GetRecommendFirmList, false, 4).One(RecommendFirmList);
        Assert.Equal((alive, 8), (offered[0].Info.ID, offered.Count(one => one.Info.AutoAcceptApplication)));
    }

    [Fact]
    public void What_people_say_outlives_their_chatter()
    {
        ann.Do(Chat, ChatChannel.Public, -1, "See you on Friday at eight!", 0L);
        for (int hour = 0; hour < 48; hour++)
            house.Pass(TimeSpan.FromHours(1));
        var lines = ann.Do(QueryChatInfo, ChatChannel.Public, 0L).All(ChatResult)[^1].Item3;
        Assert.Equal((ann.Id, 100), (lines[0].GamerID, lines.Count));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void They_answer_only_who_has_nobody_else_to_talk_with(bool alone)
    {
        int guild = ann.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList)[0].Info.ID;
        var bob = house.Keeper("Bob");
        ann.Do(ApplyForFirmMember, guild);
        bob.Do(ApplyForFirmMember, guild);
        if (alone)
            bob.Leave();
        for (int i = 0; i < 9; i++)
        {
            ann.Do(Chat, ChatChannel.Firm, -1, "Hello?", 0L);
            house.Pass(TimeSpan.FromSeconds(9));
        }
        var lines = ann.Do(QueryChatInfo, ChatChannel.Firm, 0L).All(ChatResult)[^1].Item3;
        Assert.Equal(alone, lines.Exists(line => line.ExpressionID >= 0));
    }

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
