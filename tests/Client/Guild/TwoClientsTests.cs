using JsonStructs;
using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>Two complete clients on one realm, over real connections.</summary>
public sealed class TwoClientsTests : IDisposable
{
    /// <summary>A client that shares its thread with another one, and runs everything in its own host.</summary>
    sealed class Person : IDisposable
    {
        readonly Visit visit = new();
        readonly Host host = Host.Current;
        RealmHouse house = null!;
        LoginReturnInfo account = null!;

        public int Id => account.id;

        public List<string> Complaints => visit.Complaints;

        public void SignUp(RealmHouse realm, string name)
        {
            (house, account) = (realm, realm.Register(name));
            Come();
            house.Change(Id, player =>
            {
                player.Unlock(Feature.UnlockGameChat);
                player.Unlock(Feature.UnlockFirmFunc);
                player.Earn(GainSource.UnCategory, gems: 500);
                Hire(player);
            });
            Go();
            Come();
        }

        static void Hire(Player player) => player.DetailData.HeroInfos = PlayerRecords.WellStocked().Detail.HeroInfos;

        public void Come()
        {
            using var _ = host.Enter();
            visit.Enter(house.Server.GamePort, account);
            bool entered = false;
            Gamer.DelegateOnEnterGamer.Add(() => entered = true);
            visit.Line.RequestOnEnterGame();
            visit.Until(() => entered, "entered");
        }

        public void Go()
        {
            house.Change(Id, player => player.Connection!.Close());
            Sees("the line's end", _ => !visit.Line.isConnected);
        }

        public T Ask<T>(Func<Gamer, T> question)
        {
            using var _ = host.Enter();
            return question(Me);
        }

        public void Does(Action<Netware> act)
        {
            using var _ = host.Enter();
            act(visit.Line);
            visit.World.Frame(0);
        }

        public void Sees(string what, Func<Gamer, bool> fact)
        {
            using var _ = host.Enter();
            visit.Until(() => fact(Me), what);
        }

        public void Dispose() => visit.Dispose();
    }

    readonly Person ann = new(),
        bob = new();
    readonly RealmHouse house;

    public TwoClientsTests()
    {
        house = RealmHouse.Running();
        ann.SignUp(house, "Ann");
        bob.SignUp(house, "Bob");
    }

    public void Dispose()
    {
        bob.Dispose();
        ann.Dispose();
        house.Dispose();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void EachSeesWhatTheOtherDoesAtOnceOrWhenHeComesBack(bool bobIsAway)
    {
        ann.Does(line => line.RequestCreateFirm("Spoons"));
        ann.Sees("her guild", me => me.SelfFirmMemberInfo?.Position == FirmTitle.President);
        int guild = ann.Ask(me => me.SelfFirmInfo!.ID);
        ann.Does(line => line.RequestSetAutoAcceptApplication(false));
        ann.Sees("her closed door", me => !me.SelfFirmInfo!.AutoAcceptApplication);

        bob.Does(line => line.RequestSendingFirmApplication(guild));
        ann.Sees("the application", me => me.MemberApplicationsWithResult.Count == 1);
        Shares("Bob as a member", line => line.RequestAcceptFirmMemberApplication(guild, bob.Id), me => me.SelfFirmMemberInfos.Count == 2);
        Shares(
            "Bob as an officer",
            line => line.RequestPromoteFirmMember(bob.Id),
            me => me.GetFirmMember(bob.Id)?.Position == FirmTitle.Officer
        );

        Shares("Ann's line", line => line.Chat(ChatChannel.Firm, "Hello, Bob"), _ => Heard([]).Contains("Hello, Bob"), Fetch);
        bob.Does(line => line.AddBlackList(ann.Id));
        bob.Sees("Ann's lines no more", me => Heard(me.BriefData.BlackIDList).Count == 0);

        int hero = ann.Ask(me => me.GetAllNormalStateHeros().MaxBy(me.GetHeroPower)!.DataID);
        Shares("Ann's hero", line => line.SendAssignFirmMissionStartOffHero(hero), me => me.MissionHerosInfo.Count == 1);
        bob.Does(line => line.SendAssignFirmMissionStartOffHero(hero));
        ann.Sees("Bob's hero", me => me.MissionHerosInfo.Count == 2);
        Shares("the mission's end", _ => house.Pass(TimeSpan.FromHours(3)), me => me.MissionCompleted);
        foreach (var person in (Person[])[ann, bob])
        {
            person.Does(line => line.SendGetFirmMissionReward());
            person.Sees("the reward", me => me is { MissionCompleted: false, Credit: > 0 });
        }

        Shares(
            "Ann as the president no more",
            line => line.RequestAbdicateFirmMember(bob.Id),
            me => me.GetFirmMember(bob.Id)?.Position == FirmTitle.President
        );
        Shares("Ann gone", line => line.RequireLeaveFirm(guild), me => me.GetFirmMember(ann.Id) == null);
        Assert.Equal((false, true), (ann.Ask(me => me.FirmMission != null), bob.Ask(me => me.SelfFirmInfo != null)));
        Assert.Empty(ann.Complaints);

        // Lets Ann do something, and waits until `fact` is true on both clients.
        void Shares(string what, Action<Netware> act, Func<Gamer, bool> fact, Action<Netware>? bobLooks = null)
        {
            if (bobIsAway)
                bob.Go();
            ann.Does(act);
            ann.Sees(what, fact);
            if (bobIsAway)
                bob.Come();
            bob.Does(line => bobLooks?.Invoke(line));
            bob.Sees(what, fact);
        }

        static void Fetch(Netware line) => line.QueryChatInfo(ChatChannel.Firm);

        static List<string> Heard(List<int> without) => ChatMgr.Instance.Get(ChatChannel.Firm, without).ConvertAll(line => line.Content);
    }

    [Fact]
    public void LettersFollowTheLanguageOnlyWhereTheServerLeavesItToThePlayer()
    {
        bob.Sees("his letter", me => me.Mails.Count == 1);
        string english = bob.Ask(me => me.Mails[0].Content.Title);
        foreach (var person in (Person[])[ann, bob])
            person.Does(line =>
            {
                (GlobalVar.LanguageIndex, line.NamesLanguage) = (1, person == ann);
                line.Echo();
                line.RequestMailRead(Me.Mails[0].MailID);
            });
        ann.Sees("her letter in Chinese", me => me.Mails[0].Content.Title != english);
        bob.Sees("his letter as it was", me => me.Mails[0] is { HaveRead: true } mail && mail.Content.Title == english);
    }

    [Fact]
    public void WhatIsSaidInEachLanguageIsReadInTheNewOneAlsoWhenItWasHeardBefore()
    {
        house.Change(bob.Id, player => player.Server.SayInPublic(player, "Neighbour_Tip1"));
        ann.Does(line => line.QueryChatInfo(ChatChannel.Public));
        ann.Sees("the line", _ => Lines().Count == 1);
        string english = ann.Ask(_ => Lines()[0].Content);
        ann.Does(line =>
        {
            (GlobalVar.LanguageIndex, line.NamesLanguage) = (2, true);
            line.TellLanguage();
            line.QueryChatInfo(ChatChannel.Public);
        });
        ann.Sees("the line in Chinese", _ => Lines() is [var one] && one.Content != english);
    }

    [Fact]
    public void LinesInTheNewLanguageAreAskedForUntilTheyCome()
    {
        house.Change(bob.Id, player => player.Server.SayInPublic(player, "Neighbour_Tip1"));
        ann.Does(line =>
        {
            (GlobalVar.LanguageIndex, line.NamesLanguage) = (0, true);
            line.QueryChatInfo(ChatChannel.Public);
        });
        ann.Sees("the line", _ => Lines().Count == 1);
        string english = ann.Ask(_ => Lines()[0].Content);
        ann.Does(line =>
        {
            GlobalVar.LanguageIndex = 2;
            line.TellLanguage();
            line.Chat(ChatChannel.Public, ""); // is refused
            line.QueryChatInfo(ChatChannel.Public);
        });
        ann.Sees("the line in Chinese", _ => Lines()[0].Content != english);
    }

    static List<ChatInfo> Lines() => ChatMgr.Instance.Get(ChatChannel.Public);
}
