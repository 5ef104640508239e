namespace Morvex;

/// <summary>
/// The player's state: what the server last sent, and what the player has done since. Each feature has its part of this class in its own
/// folder.
/// </summary>
public sealed partial class Gamer : IPlayerState
{
    sealed class Lasting
    {
        public string AccessToken = "",
            LastServerIP = "";
        public int LastServerPort,
            LastTalkID = -1;
    }

    /// <summary>Identifies a visitor of the shop.</summary>
    public record struct CustomerSelector(HumanType type, int id);

    static Lasting Kept => Host.Get<Lasting>();

    readonly List<TickInfo> _tickInfos = [];

    public static Gamer Instance => Maybe ?? throw new InvalidOperationException("Nobody plays yet.");

    /// <summary>Null until the first login.</summary>
    public static Gamer? Maybe => Host.Find<Gamer>();

    // ---- what outlives a login

    public static string AccessToken
    {
        get => Kept.AccessToken;
        set => Kept.AccessToken = value;
    }
    public static string LastServerIP
    {
        get => Kept.LastServerIP;
        set => Kept.LastServerIP = value;
    }
    public static int LastServerPort
    {
        get => Kept.LastServerPort;
        set => Kept.LastServerPort = value;
    }

    /// <summary>The story talk that was shown last, so that it does not repeat at once.</summary>
    public static int LastTalkID
    {
        get => Kept.LastTalkID;
        set => Kept.LastTalkID = value;
    }

    // ---- who it is

    public int UserID { get; set; }
    public string RoleID { get; set; } = "";
    public string ShowID => RoleID;
    public string Name { get; set; } = "";
    public bool Male { get; set; }
    public DateTime CreateDateTime { get; set; }

    /// <summary>Address to which the payment channels report payments.</summary>
    public string PurchaseCallbackUrl { get; set; } = "";

    /// <summary>The shopkeeper's experience; the level follows from it, counted from 0.</summary>
    public int Exp { get; set; }
    public int Level => GamerLevelHelper.ExpToLevel(Exp);

    public GamerBriefData BriefData { get; private set; } = new();
    public GamerDetailData DetailData { get; private set; } = new();

    // ---- creating and releasing

    /// <summary>Replaces the current player with a new one, and stops the old one's timers.</summary>
    public static Gamer NewInstance(GamerBriefData? brief = null)
    {
        Maybe?.Release();
        return Host.Set(new Gamer { BriefData = brief ?? new() });
    }

    /// <summary>Creates a player from these records, without a server, for samples and tests.</summary>
    public static Gamer NewInstance(PlayerRecords records)
    {
        var gamer = NewInstance(records.Brief);
        gamer.Exp = records.Exp;
        gamer.SetDetailData(records.Detail);
        gamer.SetItems(records.Items);
        gamer.SyncEquipments(records.Equipments);
        gamer.SyncDecorationsFromServer(records.Decorations);
        gamer.InitBlueprints(records.Blueprints);
        gamer.InitProductSlots(records.ProductSlots);
        gamer.UpdateQueueMachineInfo(records.Machine);
        gamer.UpdateMachineWorkerSlots(records.MachineSlots);
        gamer.InitQuestSlots(records.QuestSlots);
        gamer.SyncServerAchieves(records.Achievements);
        return gamer;
    }

    /// <summary>Sets the player's data, and drops counters of resources that the tables don't have.</summary>
    public void SetDetailData(GamerDetailData detail)
    {
        DetailData = detail;
        FixErrorReource(detail);
    }

    static void FixErrorReource(GamerDetailData detail)
    {
        Keep(detail.ResourcesInfo, type => ResourceBinSource.Of(type) != null);
        Keep(detail.SpecialResourcesInfo, id => ConfigCache.SpecialResourceSourceArray.GetBySourceID(id) != null);
        Keep(detail.UpgradeToolsInfo, type =>
            type is UpgradeToolType.Type_Furniture or UpgradeToolType.Type_Workbench or UpgradeToolType.Type_Workspace
        );

        static void Keep<K>(Dictionary<K, ResourceUsageInfo> counters, Predicate<K> known)
            where K : notnull
        {
            foreach (var key in counters.Keys) // a Dictionary allows removing meanwhile
                if (!known(key))
                    counters.Remove(key);
        }
    }

    /// <summary>Starts what runs while somebody plays. Called at each login and reconnect, once all lists have arrived.</summary>
    public void Init()
    {
        FixErrorDecorations();
        InitWorkbench();
        InitStoreOrder();
        InitAvatarConditionChecker();
        InitAvatarIconConditionChecker();
        InitEditingAvatarSource();
        LastTalkID = -1;
        InLottery = false; // its answer is lost
        InitChat();
        InitLockedItemList();
        CheckTeamSetting();
    }

    /// <summary>Stops what <see cref="Init"/> has started, at a logout and before another player is created.</summary>
    public void Release()
    {
        ReleaseTownEvents();
        ReleaseEditingAvatarSource();
        ReleaseAvatarIconConditionChecker();
        ReleaseAvatarConditionChecker();
        ReleaseStoreOrder();
        ReleaseWorkbench();
        ReleaseServerMessage();
        StopBuildingTicks();
        WeekChallengeEndTickStop();
        CleanSecretGameData();
        StopAskingOutside();
        AdultSystemMgr.Instance?.Forget();
        LastTalkID = -1;
    }

    // ---- features

    public void UnlockFeature(Feature unlockedFeature)
    {
        if (unlockedFeature == Feature.None)
            return;
        BriefData.UnlockFeature(unlockedFeature);
        ClientNotifier.Instance.NotifyAll(GameLogType.UnlockFeature, new(unlockedFeature));
        TeachGuide.DoFuncCheck(unlockedFeature);
        if (unlockedFeature == Feature.UnlockNormalVisitor)
            NPCController.GetInstance()?.RecoverAllCustomer();
        if (unlockedFeature == Feature.UnlockMachineWorker)
        {
            UnlockRobot.Open();
            ShopController.Instance?.CreateRobot(false);
        }
    }

    // ---- rewards

    /// <summary>Only reports to analytics. The new balances arrive in messages of their own.</summary>
    public void OnGetReward(GamerCommand reward, GainSource gainSource)
    {
        switch (reward.Type)
        {
            case GamerCommandType.Add_Coin:
                StatisticsMgr.OnCoinChanged(reward.Value, Coin, gainSource);
                break;
            case GamerCommandType.Add_Currency:
                StatisticsMgr.OnRewardCurrency(reward.Value, $"{gainSource}");
                break;
            case GamerCommandType.Add_SpecUpgradeItem_Count:
                var tool = (UpgradeToolType)reward.Target;
                StatisticsMgr.OnSpecUpgradeItemChanged(tool, reward.Value, this.GetUpgradeToolCount(tool), gainSource);
                break;
        }
    }

    // ---- notices to all players

    /// <summary>Replaces all notices, including scheduled ones, with the server's list.</summary>
    public void InitServerMessage(List<ServerMessageInfo> messages)
    {
        ReleaseServerMessage();
        messages.ForEach(AddServerMessage);
    }

    public void AddServerMessage(ServerMessageInfo notice)
    {
        if (notice.BeginTime <= SystemClock.UtcNow)
            ShowMessage(notice);
        else
            _tickInfos.Add(Ticks.Instance.Add(notice.BeginTime, () => ShowMessage(notice)));
    }

    public void ReleaseServerMessage()
    {
        foreach (var tick in _tickInfos)
            Ticks.Instance.Remove(tick);
        _tickInfos.Clear();
    }

    static void ShowMessage(ServerMessageInfo notice) => ClientUi.Instance.ShowNotice(notice);

    /// <summary>Returns the id of a new piece of furniture. The server counts in the same way, so the order of purchases matters.</summary>
    public int IncrLastGenerateID() => ++DetailData.LastGenerateID;
}
