namespace Morvex;

/// The player as the server last said, with what the player has done since. A partial class: each feature keeps its own
/// members in its own folder.
public sealed partial class Gamer : IPlayerState
{
    sealed class Lasting
    {
        public string AccessToken = "",
            LastServerIP = "";
        public int LastServerPort,
            LastTalkID = -1;
    }

    /// Names one visitor of the shop.
    public record struct CustomerSelector(HumanType type, int id);

    static Lasting Kept => Host.Get<Lasting>();

    readonly List<TickInfo> _tickInfos = [];

    public static Gamer Instance => Maybe ?? throw new InvalidOperationException("Nobody plays yet.");

    /// None until the first login.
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

    /// The story talk that was shown last, so that it does not repeat at once.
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

    /// Where the payment channels report what was paid.
    public string PurchaseCallbackUrl { get; set; } = "";

    /// The shopkeeper's experience; the level follows from it, counted from 0.
    public int Exp { get; set; }
    public int Level => GamerLevelHelper.ExpToLevel(Exp);

    public GamerBriefData BriefData { get; private set; } = new();
    public GamerDetailData DetailData { get; private set; } = new();

    // ---- life

    /// A fresh player in place of the one before, whose timers end.
    public static Gamer NewInstance(GamerBriefData? brief = null)
    {
        Maybe?.Release();
        return Host.Set(new Gamer { BriefData = brief ?? new() });
    }

    /// Somebody with these records and nobody behind them, for samples and tests.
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

    /// Takes over the player's own records, without counters that the tables do not know.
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
            foreach (var key in counters.Keys) // removing does not disturb the walk
                if (!known(key))
                    counters.Remove(key);
        }
    }

    /// At each login and return, once all lists are here: starts what runs while somebody plays.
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

    /// Ends it again: at a logout, and when another player comes.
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

    /// The state follows in messages of its own.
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

    /// The server's whole list; what was planned before is planned anew.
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

    static void ShowMessage(ServerMessageInfo notice) => Front.Instance.ShowNotice(notice);

    /// The number of a new piece of furniture. The server counts alike, so the order of purchases matters.
    public int IncrLastGenerateID() => ++DetailData.LastGenerateID;
}
