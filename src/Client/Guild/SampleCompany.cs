namespace Morvex;

/// <summary>Sample players and guilds whose profiles are known without a server.</summary>
static class SampleCompany
{
    /// <summary>Names of the players. The first is the sample player.</summary>
    static readonly string[] people =
    [
        "Rosie",
        "Bramble",
        "Sprocket [bot]",
        "Old Tom",
        "Marzipan",
        "小笼包",
        "Cog [bot]",
        "Wilhelmina III",
        "Pip",
    ];
    static readonly string[] guilds =
    [
        "Crossed Spoons",
        "Brave Ducklings",
        "Flying Anvils",
        "The Nap Society",
        "Angry Teapots",
        "The Left Boots",
        "Bent Crowns",
        "Owls & Hats",
    ];

    public static IEnumerable<int> GuildIds => Enumerable.Range(1, guilds.Length);

    static DateTime Now => SystemClock.UtcNow;

    public static void Gather()
    {
        _ = Netware.Instance; // created now, because later it would replace these managers with its own
        (Me.Name, Me.Exp) = (people[0], Person(1).Exp);
        Me.BriefData.FeatureUnlocked.UnionWith([Feature.UnlockGameChat, Feature.UnlockFirmFunc]);
        Know(new OtherGamerInfoMgr(static _ => { }), Enumerable.Range(1, people.Length), Person);
        Know(new OtherFirmInfoMgr(static _ => { }), GuildIds, Profile);
        Know(new FirmToplistMgr(static _ => { }), Enumerable.Range(0, (int)FirmToplistType.Count), static _ =>
            GuildIds.Reverse().ToArray()
        );
    }

    /// <summary>Requests each record before setting it, because a manager only takes answers that it has asked for.</summary>
    static void Know<TManager, T>(TManager manager, IEnumerable<int> ids, Func<int, T> record)
        where TManager : OtherInfoMgr<T>
        where T : class
    {
        Host.Set(manager);
        foreach (int id in ids)
        {
            manager.Get(id, static _ => { });
            manager.Set(id, record(id), Now.AddMinutes(42));
        }
    }

    static OtherGamerInfo Person(int id)
    {
        var faces = Array.FindAll(ConfigCache.AvatarIconSourceArray, row => row.Type == AvatarIconType.Center);
        return new()
        {
            ID = id,
            Name = people[id - 1],
            Exp = GamerLevelHelper.LevelToExp(16 + id * 7 % 19),
            Online = id % 3 == 0,
            LastLoginDate = Now.AddMinutes(-Math.Pow(id, 4)),
            AvatarIconCenter = (people[id - 1].EndsWith("[bot]") ? faces[^id] : faces[id - 1]).SourceID,
            AvatarIconBorder = Me.DetailData.SelectingAvatarIconBorderID,
        };
    }

    public static FirmInfo Guild(int id) =>
        new()
        {
            ID = id,
            Name = guilds[id - 1],
            FounderName = people[(id + 5) % people.Length],
            Exp = ConfigCache.FirmLevelSourceArray[2 * id - 2].Exp + 90,
            BadgeCenter = id,
            Member_Limit = GlobalVar.FirmMaxMember,
            MissionReinforceCountLimit = ConfigCache.FirmMissionConfig.ReinforceLimitDefault,
            Notice = "Missions after tea. Bring a hero and your own mug!",
            CreateDatetime = new(638_912_345_678_912_345),
        };

    static FirmProfile Profile(int id) =>
        new()
        {
            Info = Guild(id),
            MemberCount = 3 + id,
            FirmShopValue = 91_340L * id * id,
            FirmCoin = 48_210L * id,
            FirmCredit = 1_730L * id,
        };

    /// <summary>Makes the sample player the president of a guild of six.</summary>
    public static void Join()
    {
        Gather();
        FirmTitle[] titles = [FirmTitle.President, FirmTitle.Officer, .. Enumerable.Repeat(FirmTitle.Member, 4)];
        Me.DetailData.Credit = 860;
        Me.SetSelfFirmInfo(Guild(4), [.. titles.Select((title, i) => new FirmMemberInfo { UserID = i + 1, Position = title })]);
        Me.SetMyFirmRanking([4, 4, 4], Now);
    }

    /// <summary>Waits for a window that was just opened, and returns it.</summary>
    public static T Await<T>()
        where T : Component
    {
        SampleWorld.Settle(World.Instance, 0.1f);
        return UIManager.TryGetWindow<T>()!;
    }
}
