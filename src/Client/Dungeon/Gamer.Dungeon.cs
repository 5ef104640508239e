namespace Morvex;

/// <summary>The dungeon: the server's record, and events of the last move that the board hasn't shown yet.</summary>
public sealed partial class Gamer
{
    /// <summary>Shortest time between two requests for food.</summary>
    static readonly TimeSpan foodPause = TimeSpan.FromSeconds(5);

    GamerSecretEnvironmentInfo gamersecretenvinf = new();
    TickInfo? SecretMpSyncTick;
    DateTime foodAsked;

    public GamerSecretEnvironmentInfo MySecretEnvironmentInfo => gamersecretenvinf;

    /// <summary>Events of cells that the board hasn't shown yet, in order, each with its parameters.</summary>
    public OrderedDictionary<string, string> ServerSecretGameEvtData { get; } = [];

    /// <summary>Cells that the team has reached, but the token on the board hasn't.</summary>
    public List<int> MoveposeData { get; } = [];

    /// <summary>True if the next roll uses two dice.</summary>
    public bool DoubleMove { get; set; }

    public bool InSecretGame => MySecretEnvironmentInfo.InSecretEnvironment;
    public int SecretGamerPos => MySecretEnvironmentInfo.PlayerMapPos;
    public SecretEnvironmentInfo? CurSecretEnvironmentInfo => GetModeSecretEnvironmentInfo(MySecretEnvironmentInfo.CurrentMode);
    public SecretCellData? CurSecretGameCell => GetSecretGameCellByID(SecretGamerPos);
    public bool HaveSavedEvent => ServerSecretGameEvtData.Count > 0;
    public bool CanSecretGame => CheckCanSecretGame(ConfigCache.SecretEnvironmentConfig.unlocksoulcount.easy);

    public SecretEnvironmentInfo? GetModeSecretEnvironmentInfo(SecretEnvMode mode) =>
        MySecretEnvironmentInfo.playingSecretEnvironmentInfos.Find(run => run.Difficulty == mode);

    public SecretCellData? GetSecretGameCellByID(int id) => CurSecretEnvironmentInfo?.celldatas.Find(cell => cell.cellindex == id);

    public int SoulCount => soulEquips.Count;

    public bool CheckCanSecretGame(int souls) => SoulCount >= souls;

    public List<ItemInfo> GetSecretGameItems() => [.. Items.Where(item => item.Source?.Type == "SecretGame")];

    /// <summary>Items that change the skills of soul equipment.</summary>
    public List<ItemInfo> GetSoulSkillItems() => [.. Items.Where(item => item.SourceID is >= 401 and <= 442)];

    // ---- from the server

    public void SyncSecretEnvironmentInfo(GamerSecretEnvironmentInfo serverinfo)
    {
        gamersecretenvinf = serverinfo;
        SetMpSyncTick();
        DelegateOnSecretInfoChange.Raise(static call => call());
    }

    public void SyncSecretEnvironmentInfoSimple(GamerSecretEnvironmentInfo serverinfo)
    {
        gamersecretenvinf.DoSpecCopyData_Normal(serverinfo);
        SyncSecretEnvironmentInfo(gamersecretenvinf);
        PanelSecretGameUI.GetInstance()?.CalcTeam();
    }

    public void SyncSecretEnvironmentMap(SecretEnvironmentInfo run)
    {
        var runs = MySecretEnvironmentInfo.playingSecretEnvironmentInfos;
        runs.RemoveAll(held => held.Difficulty == run.Difficulty);
        runs.Add(run);
        DelegateOnSecretMapChanged.Raise(call => call(run));
    }

    public void UpdateMapCellData(SecretCellData servercell)
    {
        if (CurSecretEnvironmentInfo?.celldatas is not { } cells)
            return;
        int index = cells.FindIndex(held => held.cellindex == servercell.cellindex && held.mapid == servercell.mapid);
        if (index < 0)
            return;
        cells[index] = servercell;
        DelegateOnSecretSecretCellDataChanged.Raise(call => call(servercell));
    }

    public void UpdatePlayerPos(int mapID, int cellID)
    {
        if (!InSecretGame || CurSecretEnvironmentInfo?.MapID != mapID)
            return;
        MySecretEnvironmentInfo.PlayerMapPos = cellID;
        MoveposeData.Add(cellID);
    }

    public void UpdateServerSecretGameEvtData(string evttype, string evtparams) => ServerSecretGameEvtData[evttype] = evtparams;

    public void SyncProfessionGroupAtkBuffer(Dictionary<ProfessionGroup, int> rounds)
    {
        MySecretEnvironmentInfo.ProfessionGroupAtkBufferStep_Tool40 = rounds;
        PanelSecretGameUI.GetInstance()?.CalcTeam();
    }

    public void SyncSecretTeam(List<int> heroes)
    {
        MySecretEnvironmentInfo.inSecretEnvironmentHeros = heroes;
        PanelSecretGameUI.GetInstance()?.UpdateTeamView();
    }

    public void SyncSecretShopData(List<SecretStoreItemInfo> shopinf, bool currencytype)
    {
        if (currencytype)
            MySecretEnvironmentInfo.SecretShopItems_Currency = shopinf;
        else
            MySecretEnvironmentInfo.SecretShopItems_Coin = shopinf;
        DelegateOnSecretShopRenew.Raise(call => call(currencytype));
    }

    // ---- events of the board: each method returns true if it shows a pop-up, for which the walk must wait

    public bool CheckPassFlagPt(int cellID) => ShowSavedEvent(CellEvent.Coins, cellID);

    public bool CheckGoBackPt(int cellID) => ShowSavedEvent(CellEffect.GoBack, cellID);

    public bool CheckCantMovePt(int cellID) => ShowSavedEvent(CellEffect.Hold, cellID);

    public bool CheckPassDoorPt(int cellID) => ShowSavedEvent(CellEvent.Door, cellID);

    /// <summary>Shows an event left over at the end of a walk. Returns true if a pop-up opens.</summary>
    public bool CheckSavedEvent_GoBack() =>
        CheckGoBackPt(SecretGamerPos)
        || CheckCantMovePt(SecretGamerPos)
        || CheckPassDoorPt(SecretGamerPos)
        || CheckPassFlagPt(SecretGamerPos);

    bool ShowSavedEvent(string word, int cellID)
    {
        if (!ServerSecretGameEvtData.Remove(word, out string? parameter) || !int.TryParse(parameter, out int number))
            return false;
        if (word != CellEvent.Coins)
        {
            PanelSecretGameEnvinfo.OpenGoBackEnvironment(
                cellID,
                number,
                word switch
                {
                    CellEffect.GoBack => "SecretGame_Back",
                    CellEvent.Door => "SecretAdventure_Teleport",
                    _ => "SecretAdventure_MoveFail",
                },
                null
            );
            return true;
        }
        void Reward() => GetItem.Open(new GamerCommand(GamerCommandType.Add_SecretCoin, number), null);
        if (DungeonRules.Table.GetEnvironment(CellEffect.Flag) is not { } flag)
        {
            Reward();
            return false;
        }
        PanelSecretGameEnvinfo.OpenGoBackEnvironment(cellID, flag.SourceID, "", Reward);
        return true;
    }

    /// <summary>Shows a message for each remaining event, then discards them all.</summary>
    public void CheckSavedEvent()
    {
        foreach (var (word, parameter) in ServerSecretGameEvtData)
        {
            string? key = word switch
            {
                CellEffect.Heal => "SecretGame_AddHP",
                CellEffect.LoseFood => "SecretGame_LostMP",
                CellEffect.Hurt => "SecretGame_LostHP",
                CellEffect.HurtAndSlow => "SecretGame_LostHP_MoreMP",
                CellEffect.Slow => "SecretGame_MoreMP",
                CellEffect.Hold => "SecretGame_MoveFail",
                CellEffect.Strengthen => "SecretGame_AddPower",
                CellEffect.Weaken => "SecretGame_LostPower",
                _ => null,
            };
            if (key != null)
                ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text(key), [.. parameter.Split('_')]));
        }
        ServerSecretGameEvtData.Clear();
    }

    public void ResetSecretGameData()
    {
        MoveposeData.Clear();
        ServerSecretGameEvtData.Clear();
    }

    public void CleanSecretGameData()
    {
        ResetSecretGameData();
        Ticks.Instance.Remove(SecretMpSyncTick);
    }

    /// <summary>Schedules a request for the food that has regrown, unless the team's food is full.</summary>
    void SetMpSyncTick()
    {
        Ticks.Instance.Remove(SecretMpSyncTick);
        var record = MySecretEnvironmentInfo;
        if (record.SecretEnvironmentMP >= record.SecretEnvironmentMP_MAX)
            return;
        var grown = record.LastGetMPDateTime.AddSeconds(ConfigCache.SecretEnvironmentConfig.seconds2mp.seconds);
        var soonest = foodAsked + foodPause;
        SecretMpSyncTick = Ticks.Instance.Add(grown > soonest ? grown : soonest, () =>
        {
            foodAsked = SystemClock.UtcNow;
            Netware.Instance.RequestAskSyncSecretMP();
        });
    }

    // ---- the team

    public List<SecretMember> SecretMembers =>
        [
            .. GetHeros(MySecretEnvironmentInfo.inSecretEnvironmentHeros)
                .Select(hero => SecretMember.Of(this, hero, GetSoulEquipInfo(hero.DataID))),
        ];

    /// <summary>Sets what the team would start with on a map, until the server sends the real values.</summary>
    public void SecretInitTeam(int mapID) => SecretTeam.Init(MySecretEnvironmentInfo, SecretMembers, mapID);

    /// <summary>The team's attack on a map, including the potions still in effect.</summary>
    public int SecretTeamAtk(int environmentID, int mapID)
    {
        var (groups, percents) = MySecretEnvironmentInfo.WorkingPotions();
        return SecretTeamAtk(groups, percents, environmentID, mapID);
    }

    public int SecretTeamAtk(IReadOnlyList<ProfessionGroup> groups, IReadOnlyList<float> groupPercents, int environmentID, int mapID) =>
        SecretTeam.Attack(MySecretEnvironmentInfo, SecretMembers, groups, groupPercents, environmentID, mapID);
}
