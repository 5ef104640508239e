using static Morvex.Lib.GuildMessages;

namespace Morvex.Tests.Realm;

public sealed class MembershipTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann,
        bob,
        cat;

    public MembershipTests() => (ann, bob, cat) = (house.Keeper("Ann"), house.Keeper("Bob"), house.Keeper("Cat"));

    public void Dispose() => house.Dispose();

    [Fact]
    public void AGuildIsPaidOnceHasAMissionAndIsFoundByItsShownId()
    {
        int gems = ann.Ask(player => player.DetailData.Currency);
        var (_, firm, members, _, _, mission, _) = ann.Do(CreateNewFirm, "Spoons")
            .InOrder(SendMyFirmAndMemberInfo, FirmCreateResult)
            .One(SendMyFirmAndMemberInfo);
        Assert.Equal((FirmTitle.President, "Ann", house.Now), (Assert.Single(members).Position, firm!.FounderName, mission!.CreateTime));
        Assert.Equal((false, ErrorType.AlreadyInFirm), ann.Do(CreateNewFirm, "Forks").One(FirmCreateResult));
        Assert.Equal((false, ErrorType.NewFirmNameExist), bob.Do(CreateNewFirm, "SPOONS").One(FirmCreateResult));
        Assert.Equal([gems - 100, gems], new[] { ann, bob }.Select(seat => seat.Ask(player => player.DetailData.Currency)));
        Assert.Equal("Spoons", bob.Do(SearchFirm, ShowIDConvertor.InverseFirmID(firm.ShowID)).One(SearchedFirm).Item2!.Info.Name);
    }

    /// <summary>The search begins with the guilds that accept at once.</summary>
    [Fact]
    public void FriendsFindANewGuildAndWalkIn()
    {
        ann.Do(CreateNewFirm, "Spoons");
        int found = Assert.Single(bob.Do(GetRecommendFirmList, true, 4).One(RecommendFirmList)).Info.ID;
        bob.Do(ApplyForFirmMember, found);
        Assert.Equal(ann.GuildId(), bob.GuildId());
    }

    [Theory]
    [InlineData("  "), InlineData("seventeen letters"), InlineData("two\nlines"), InlineData("the aDmin")]
    public void ABadNameFoundsNothing(string name)
    {
        Assert.Equal((false, ErrorType.Forbid), ann.Do(CreateNewFirm, name).One(FirmCreateResult));
        Assert.Equal(0, ann.GuildId());
    }

    [Fact]
    public void TwoLeadersAnswerOneApplicationOfSomebodyWhoIsAway()
    {
        int guild = ann.Found(bob);
        ann.Do(PromoteFirmMember, bob.Id);
        cat.Do(ApplyForFirmMember, guild);
        cat.Leave();
        Assert.Equal(cat.Id, bob.Listen().One(NewFirmMemberApplication).UserID);
        Assert.Equal(cat.Id, ann.Do(AcceptFirmMemberApplication, guild, cat.Id).One(NewMember).UserID);
        Assert.All(bob.Do(RefuseFirmMemberApplication, guild, cat.Id).All(DealFirmMemberApplicationRsl), answer =>
            Assert.Equal((int)FirmMemberApplicationResult.Accept, answer.Item2)
        );
        Assert.Equal(3, cat.Reconnect().One(SendMyFirmAndMemberInfo).Item3.Count);
    }

    [Fact]
    public void APresidentWhoComesAtWeekendsCanAcceptAllWhoStandInHisList()
    {
        int guild = ann.Found(),
            other = house.Keeper("Dan").Found();
        house.Change(ann.Id, player => player.Server.FindGuild(other)!.Info.AutoAcceptApplication = true);
        ann.Leave();
        bob.Do(ApplyForFirmMember, guild);
        cat.Do(ApplyForFirmMember, guild);
        cat.Do(ApplyForFirmMember, other);
        house.Pass(TimeSpan.FromDays(6));
        Assert.Equal(bob.Id, Assert.Single(ann.Reconnect().One(UpdateFirmMemberApplicationList)).UserID);
        ann.Do(AcceptFirmMemberApplication, guild, bob.Id);
        Assert.Equal((guild, other), (bob.GuildId(), cat.GuildId()));
    }

    [Fact]
    public void WhoHasWaitedForLongMayAskAgain()
    {
        int guild = ann.Found();
        bool Applied() => bob.Do(SearchFirm, guild).One(SearchedFirm).Item2!.HaveSentApplication;
        bob.Do(ApplyForFirmMember, guild);
        Assert.True(Applied());
        house.Pass(TimeSpan.FromDays(4));
        Assert.False(Applied());
        bob.Do(ApplyForFirmMember, guild);
        Assert.True(Applied());
        ann.Do(AcceptFirmMemberApplication, guild, bob.Id);
        Assert.Equal(guild, bob.GuildId());
    }

    /// <summary>Everyone else can now simply join, so an old application must not keep its player out.</summary>
    [Fact]
    public void WhoWaitsForAnAnswerComesInWhenTheGuildOpensToEverybody()
    {
        int guild = ann.Found();
        ann.Change(player => player.OwnGuild.Info.Member_Limit = 2);
        bob.Do(ApplyForFirmMember, guild);
        cat.Do(ApplyForFirmMember, guild);
        ann.Do(SetFirmAutoAcceptedApplication, true);
        Assert.Equal((guild, 0), (bob.GuildId(), cat.GuildId()));
        bob.Do(LeaveFirm, guild);
        Assert.False(cat.Do(SearchFirm, guild).One(SearchedFirm).Item2!.HaveSentApplication);
        cat.Do(ApplyForFirmMember, guild);
        Assert.Equal(guild, cat.GuildId());
    }

    [Fact]
    public void TheLastPlaceIsTakenOnceAndTheOtherApplicationStays()
    {
        int guild = ann.Found();
        ann.Change(player => player.OwnGuild.Info.Member_Limit = 2);
        bob.Do(ApplyForFirmMember, guild);
        cat.Do(ApplyForFirmMember, guild);
        ann.Do(AcceptFirmMemberApplication, guild, bob.Id);
        Assert.Equal(
            (false, (int)ErrorType.CountLimit, guild, cat.Id),
            ann.Do(AcceptFirmMemberApplication, guild, cat.Id).One(DealFirmMemberApplicationRsl)
        );
        Assert.Equal(cat.Id, Assert.Single(ann.Reconnect().One(UpdateFirmMemberApplicationList)).UserID);
    }

    [Fact]
    public void NothingIsDoneWithoutTheTitleForIt()
    {
        int guild = ann.Found(bob, cat);
        ann.Do(PromoteFirmMember, bob.Id);
        var dan = house.Keeper("Dan");
        dan.Do(ApplyForFirmMember, guild);
        Brevatis.Framework.RequestData[] ofPresident =
        [
            PromoteFirmMember.Pack(cat.Id),
            DemotionFirmMember.Pack(bob.Id),
            AbdicateFirmMember.Pack(bob.Id),
            KickoutFirmMember.Pack(ann.Id),
            KickoutFirmMember.Pack(bob.Id),
            SetFirmAutoAcceptedApplication.Pack(true),
            SetFirmBadge.Pack(2),
            BuyFirmBadge.Pack(5),
            DissolveFirm.Pack(guild),
        ];
        Brevatis.Framework.RequestData[] ofOfficer =
        [
            AcceptFirmMemberApplication.Pack(guild, dan.Id),
            RefuseFirmMemberApplication.Pack(guild, dan.Id),
            EditFirmNotice.Pack("Mine"),
            KickoutFirmMember.Pack(cat.Id),
        ];
        byte[] before = Stored();
        foreach (var request in ofPresident)
            bob.Do(request);
        foreach (var request in ofPresident.Concat(ofOfficer))
        {
            cat.Do(request);
            dan.Do(request);
        }
        ann.Do(LeaveFirm, guild);
        ann.Do(DissolveFirm, guild);
        Assert.Equal(before, Stored());

        byte[] Stored() => ann.Ask(player => Brevatis.Framework.SerializationHelper.Serialize(player.OwnGuild));
    }

    [Fact]
    public void ThePresidentHandsOverAndLeavesAndMustWaitToJoinAgain()
    {
        int guild = ann.Found(bob);
        ann.Do(PromoteFirmMember, bob.Id);
        ann.Do(AbdicateFirmMember, bob.Id);
        Assert.Equal("Bob", bob.Listen().One(SendMyFirmAndMemberInfo).Item2!.FounderName);
        ann.Do(LeaveFirm, guild).InOrder(LeaveFirmResult, SendMyFirmAndMemberInfo, LeaveFirmAndSetLastFirmNameCDTime);
        Assert.Equal((true, ann.Id), bob.Listen().One(LeaveFirmResult));
        Assert.Equal((false, (int)ErrorType.TooEarly), ann.Do(ApplyForFirmMember, guild).One(ApplicationSent));
        Assert.True(bob.Do(DissolveFirm, guild).One(DissolveFirmResult).Item1);
        house.Pass(TimeSpan.FromHours(12));
        Assert.Equal((false, (int)ErrorType.FirmNotExist), ann.Do(ApplyForFirmMember, guild).One(ApplicationSent));
        Assert.Empty(ann.Do(QueryToplist, FirmToplistType.MemberGainCredit).One(QueryFirmToplistResult).Item3);
    }

    [Fact]
    public void WhoIsLetInToBeRemovedAtOnceMayStillJoinOthers()
    {
        int unkind = ann.Found(),
            kind = bob.Found();
        cat.Do(ApplyForFirmMember, unkind);
        cat.Do(ApplyForFirmMember, kind);
        ann.Do(AcceptFirmMemberApplication, unkind, cat.Id);
        house.Pass(TimeSpan.FromMinutes(1));
        ann.Do(KickoutFirmMember, cat.Id);
        house.Pass(TimeSpan.FromMinutes(1));
        cat.Do(ApplyForFirmMember, kind);
        bob.Do(AcceptFirmMemberApplication, kind, cat.Id);
        Assert.Equal(kind, cat.GuildId());
    }

    [Fact]
    public void TheMembersHearOfTheirPresidentsNewName()
    {
        ann.Found(bob);
        ann.Do(NetMessages.ChangePlayerName, "Annika");
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.Equal("Annika", bob.Listen().All(SendMyFirmAndMemberInfo)[^1].Item2!.FounderName);
    }

    [Fact]
    public void AnEmblemIsBoughtOnceFromItsLevelOnAndWornOnlyThen()
    {
        const int Teapot = 5;
        ann.Found(bob);
        Assert.False(ann.Do(BuyFirmBadge, Teapot).One(BuyFirmBadgeResult).Item1);
        ann.Change(player => player.OwnGuild.Info.Exp = 500);
        Assert.False(ann.Do(SetFirmBadge, Teapot).One(UpdateFirmBadgeCenterResult).Item1);
        Assert.Equal([true, false], new[] { 1, 2 }.Select(_ => ann.Do(BuyFirmBadge, Teapot).One(BuyFirmBadgeResult).Item1));
        ann.Do(SetFirmBadge, Teapot);
        Assert.Equal((true, ann.Id, Teapot), bob.Listen().One(UpdateFirmBadgeCenterResult));
    }

    [Fact]
    public void CreditThatIsEarnedMovesTheGuildUp()
    {
        int first = ann.Found(),
            second = bob.Found();
        bob.Change(player => player.EarnCredit(10, GainSource.FirmMission));
        var heard = ann.Do(QueryToplist, FirmToplistType.MemberGainCredit);
        Assert.Equal([second, first], heard.One(QueryFirmToplistResult).Item3);
        Assert.Equal(1, heard.One(QueryMyFirmToplistResult).Item2[(int)FirmToplistType.MemberGainCredit]);
    }

    [Fact]
    public void AnOfferOfTheStoreIsSoldOnceAndStaysSoldUntilItRenews()
    {
        ann.Found();
        var (credit, renewal, slots) = ann.Do(AutoAskForNewSlotListData).One(UpdateStoreSlotList);
        Assert.Equal(6, slots.DistinctBy(slot => $"{slot.Item}").Count());
        int left = credit - slots[0].Price;
        Assert.Equal((true, 0, left), ann.Do(GetFirmStoreSlotItem, 0).One(BuySlotResult));
        Assert.Equal((false, (int)ErrorType.SaleOutItem, left), ann.Do(GetFirmStoreSlotItem, 0).One(BuySlotResult));
        Assert.Equal((false, (int)ErrorType.InvalidIndex, left), ann.Do(GetFirmStoreSlotItem, -1).One(BuySlotResult));
        Assert.Equal((true, 0, left), ann.Do(AutoAskForNewSlotListData).One(BuySlotResult));
        house.Pass(renewal - house.Now);
        Assert.False(ann.Do(AutoAskForNewSlotListData).Has(BuySlotResult));
        ann.Change(player => player.DetailData.Credit = 80);
        Assert.True(ann.Do(GetFirmStoreBoxItem).One(BuyBoxResult).Item1);
        Assert.Equal((false, null, (int)ErrorType.NoEnoughCredit, 0), ann.Do(GetFirmStoreBoxItem).One(BuyBoxResult));
    }
}
