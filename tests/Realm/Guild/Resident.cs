using static Morvex.Lib.GuildMessages;
using static Morvex.Lib.MailMessages;
using static Morvex.Lib.RaidMessages;

namespace Morvex.Tests.Realm;

/// <summary>A player of a given level who logs in now and then, takes their mail, sends a hero on the guild's mission, supplies the raid and leaves.</summary>
sealed class Resident
{
    const int RaidLevel = 25;

    readonly RealmHouse house;

    public Resident(RealmHouse house, string name, int level)
    {
        this.house = house;
        Level = level;
        Seat = house.Seat(name, Grow, stocked: true);
        Seat.Leave();
    }

    public Seat Seat { get; }
    public int Level { get; }
    public int Visits { get; private set; }

    /// <summary>Missions on which a hero could be sent.</summary>
    public int Missions { get; private set; }

    /// <summary>Visits while a raid was being prepared. `Supplied` counts those on which the player could make something for it.</summary>
    public int Preparations { get; private set; }
    public int Supplied { get; private set; }

    /// <summary>Heroes sent on missions whose reward the player hasn't received yet.</summary>
    public long Owed =>
        Seat.Look(player => Count(player, AchieveIDs.FirmMissionSetHeroCount) - Count(player, AchieveIDs.FirmMissionJoinCount));

    static long Count(Player player, AchieveIDs achievement) =>
        player.Achievements.Find(one => one.DataID == (int)achievement)?.CurProgress ?? 0;

    /// <summary>Gives the player the recipes and heroes that are usual at this level.</summary>
    void Grow(Player player)
    {
        var (config, detail) = (ConfigCache.NeighbourConfig, player.DetailData);
        player.Role.Exp = GamerLevelHelper.LevelToExp(Level - 1);
        foreach (var goods in ConfigCache.EquipmentConfig.Equipments)
            player.LearnBlueprint(goods.SourceID, GainSource.GMGrant);
        player.Blueprints.RemoveAll(recipe => !(recipe.ProductEquipmentSource?.Level <= Level));
        player.Equipments.Clear();
        detail.WorkBenchInfos.ForEach(bench => bench.Level = bench.Source!.LevelDatas.Length - 1);
        detail.WorkerInfos.ForEach(worker => worker.CraftPointsAssign = [.. Enumerable.Repeat(30, GlobalVar.CraftTypeCount)]);
        int force = config.StandingAt(config.HoursTo(Level - 1)).HeroPower;
        foreach (var hero in detail.HeroInfos)
            for ((hero.Level, hero.LevelLimit) = (0, 60); Mission.ForceOf(player, hero) < force && hero.Level < 50; )
                hero.Level++;
        player.BriefData.FeatureUnlocked.Add(Feature.UnlockFirmFunc);
        if (Level < RaidLevel)
            player.BriefData.FeatureUnlocked.ExceptWith([Feature.UnlockLegionOrder, Feature.UnlockEvilWar]);
    }

    public void Visit(Action<Seat>? more = null)
    {
        Visits++;
        Seat.Reconnect();
        TakePost();
        TakePartInMission();
        SupplyRaid();
        more?.Invoke(Seat);
        Seat.Leave();
    }

    void TakePost()
    {
        foreach (int letter in Seat.Look(player => player.Mails.Where(mail => !mail.HaveRecvAttached).Select(mail => mail.MailID).ToList()))
            Seat.Do(RecvMailAttached, letter);
    }

    void TakePartInMission()
    {
        Seat.Do(GetFirmMissionRewards);
        house.Pass(TimeSpan.FromSeconds(1)); // so that the realm can post the next mission
        int hero = Seat.Look(player =>
            player.Guild is { } guild && player.Server.MissionOf(guild) is { Info: not null } mission && mission.HeroOf(player.Id) == null
                ? player
                    .DetailData.HeroInfos.Where(hero => hero.isNormal && mission.IsStrongEnough(Mission.ForceOf(player, hero)))
                    .Select(hero => hero.DataID)
                    .FirstOrDefault()
                : 0
        );
        if (hero == 0)
            return;
        if (
            Seat.Do(DispatchFirmMissionStartOffHero, hero).One(DispatchFirmMissionStartOffHeroResult).Item1
            || Seat.Do(DispatchFirmMissionReinforceHero, hero).One(DispatchFirmMissionReinforceHeroResult).Item1
        )
            Missions++;
    }

    void SupplyRaid()
    {
        var (isPrepared, goods, count) = Seat.Look(player =>
            player.DetailData.EvilWarSelfInfo == null || player.War.State != EvilWarState.Preparing ? default
            : player.War.PrepareRequirements.Find(need => player.Makes(need.Source!)) is { } need
                ? (true, need.EquipmentID, need.BatchCount)
            : (true, 0, 0)
        );
        Preparations += isPrepared ? 1 : 0;
        if (count == 0)
            return;
        Seat.Stock(goods, count);
        Supplied += Seat.Do(EvilWarSubmitMaterials, goods).Has(SubmitEvilWarMaterialsSucceed) ? 1 : 0;
    }
}
