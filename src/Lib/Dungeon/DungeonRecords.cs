namespace Morvex.Lib;

/// <summary>The difficulty of a dungeon run.</summary>
public enum SecretEnvMode
{
    easy,
    normal,
    hard,
}

/// <summary>The player's dungeon state. MP is the food that steps cost.</summary>
[ProtoContract]
public sealed class GamerSecretEnvironmentInfo
{
    [ProtoMember(1)]
    public int SecretEnvironmentMP { get; set; }

    [ProtoMember(2)]
    public int SecretEnvironmentMP_MAX { get; set; }

    /// <summary>The player's current runs, at most one per difficulty.</summary>
    [ProtoMember(3)]
    public List<SecretEnvironmentInfo> playingSecretEnvironmentInfos { get; set; } = [];

    [ProtoMember(4)]
    public List<int> inSecretEnvironmentHeros { get; set; } = [];

    [ProtoMember(5)]
    public int TeamHpMax { get; set; }

    [ProtoMember(6)]
    public int TeamHp { get; set; }

    [ProtoMember(7)]
    public int StepCost { get; set; }

    /// <summary>Attack bonus of soul skills in percent. <see cref="SkillAtkBuffStep"/> is the number of battle rounds left.</summary>
    [ProtoMember(8)]
    public float SkillAtkBuffValue { get; set; }

    [ProtoMember(9)]
    public int SkillAtkBuffStep { get; set; }

    [ProtoMember(10)]
    public DateTime LastGetMPDateTime { get; set; }

    [ProtoMember(11)]
    public bool InSecretEnvironment { get; set; }

    [ProtoMember(12)]
    public SecretEnvMode CurrentMode { get; set; }

    [ProtoMember(13)]
    public int PlayerMapPos { get; set; }

    [ProtoMember(14)]
    public DateTime StoreRenewTime { get; set; }

    [ProtoMember(15)]
    public List<SecretStoreItemInfo> SecretShopItems_Currency { get; set; } = [];

    [ProtoMember(16)]
    public List<SecretStoreItemInfo> SecretShopItems_Coin { get; set; } = [];

    [ProtoMember(17)]
    public int SecretCoin { get; set; }

    /// <summary>Battle rounds left of each group's potion.</summary>
    [ProtoMember(18)]
    public Dictionary<ProfessionGroup, int> ProfessionGroupAtkBufferStep_Tool40 { get; set; } = [];

    [ProtoMember(19)]
    public int CellPowerStep_buff { get; set; }

    [ProtoMember(20)]
    public int CellPowerStep_debuff { get; set; }

    /// <summary>Attack bonus of items in percent. <see cref="CommandAtkBuffStep"/> is the number of battle rounds left.</summary>
    [ProtoMember(21)]
    public float CommandAtkBuffValue { get; set; }

    [ProtoMember(22)]
    public int CommandAtkBuffStep { get; set; }

    /// <summary>Copies the single values of another record, but not its runs, team, shops and potions.</summary>
    public void DoSpecCopyData_Normal(GamerSecretEnvironmentInfo from)
    {
        (SecretEnvironmentMP, SecretEnvironmentMP_MAX) = (from.SecretEnvironmentMP, from.SecretEnvironmentMP_MAX);
        (LastGetMPDateTime, StoreRenewTime, SecretCoin) = (from.LastGetMPDateTime, from.StoreRenewTime, from.SecretCoin);
        (InSecretEnvironment, CurrentMode, PlayerMapPos) = (from.InSecretEnvironment, from.CurrentMode, from.PlayerMapPos);
        (TeamHp, TeamHpMax, StepCost) = (from.TeamHp, from.TeamHpMax, from.StepCost);
        (SkillAtkBuffValue, SkillAtkBuffStep) = (from.SkillAtkBuffValue, from.SkillAtkBuffStep);
        (CommandAtkBuffValue, CommandAtkBuffStep) = (from.CommandAtkBuffValue, from.CommandAtkBuffStep);
        (CellPowerStep_buff, CellPowerStep_debuff) = (from.CellPowerStep_buff, from.CellPowerStep_debuff);
    }
}

/// <summary>One run: a board with its rewards.</summary>
[ProtoContract]
public sealed class SecretEnvironmentInfo
{
    MapSets? map;

    [ProtoMember(1)]
    public DateTime BeginTime { get; set; }

    /// <summary>After this time the run is over and its map expires.</summary>
    [ProtoMember(2)]
    public DateTime EndTime { get; set; }

    [ProtoMember(3)]
    public SecretEnvMode Difficulty { get; set; }

    [ProtoMember(4)]
    public List<SecretCellData> celldatas { get; set; } = [];

    [ProtoMember(5)]
    public int MapID { get; set; }

    [ProtoMember(6)]
    public List<SecretEnvironmentFinalReward> FinalRewardInfo { get; set; } = [];

    [ProtoMember(7)]
    public int LastReachCellID { get; set; }

    [ProtoMember(8)]
    public int FinalBoxFreeCount { get; set; }

    public MapSets? MyMap => map ??= ConfigCache.SecretEnvironmentConfig.GetMap(MapID);

    /// <summary>The last cell of the map. Not cached, because the server replaces single cells.</summary>
    public SecretCellData? FinishCell => celldatas.Find(cell => cell.isFinishCell);
}

[ProtoContract]
public sealed class SecretCellData
{
    [ProtoMember(1)]
    public int mapid { get; set; }

    [ProtoMember(2)]
    public int cellindex { get; set; }

    [ProtoMember(3)]
    public int nextcellindex { get; set; }

    [ProtoMember(4)]
    public int posx { get; set; }

    [ProtoMember(5)]
    public int posy { get; set; }

    [ProtoMember(6)]
    public SecretEventTask? eventtask { get; set; }

    [ProtoMember(7)]
    public SecretBattleTask? battletask { get; set; }

    [ProtoMember(8)]
    public int EnvironmentID { get; set; }

    [ProtoMember(9)]
    public bool SecretItemUsed { get; set; }

    [ProtoMember(10)]
    public bool ReachedCell { get; set; }

    public bool isFinishCell => cellindex == nextcellindex;
    public bool isStartCell => cellindex == 0;
}

[ProtoContract]
public sealed class SecretEventTask
{
    [ProtoMember(1)]
    public SecretEventData? eventdata { get; set; }

    [ProtoMember(2)]
    public List<GamerCommand> gamerCommands { get; set; } = [];

    [ProtoMember(3)]
    public bool passed { get; set; }

    [ProtoMember(4)]
    public bool gotreward { get; set; }
}

[ProtoContract]
public sealed class SecretEventData
{
    [ProtoMember(1)]
    public string eventtype { get; set; } = "";

    [ProtoMember(2)]
    public string questparams { get; set; } = "";

    [ProtoMember(3)]
    public string answer { get; set; } = "";

    [ProtoMember(4)]
    public int id { get; set; }
}

[ProtoContract]
public sealed class SecretBattleTask
{
    /// <summary>The monsters, fought in this order.</summary>
    [ProtoMember(1)]
    public List<SecretBattleData> battledatas { get; set; } = [];

    [ProtoMember(2)]
    public List<GamerCommand> gamerCommands { get; set; } = [];

    [ProtoMember(3)]
    public bool passed { get; set; }

    [ProtoMember(4)]
    public bool gotreward { get; set; }
}

[ProtoContract]
public sealed class SecretBattleData
{
    [ProtoMember(1)]
    public int enemy_id { get; set; }

    [ProtoMember(2)]
    public int enemy_power { get; set; }

    /// <summary>How the monster was defeated, as a <see cref="Victory"/>. 0 until then.</summary>
    [ProtoMember(3)]
    public int passed { get; set; }
}

[ProtoContract]
public sealed class SecretEnvironmentFinalReward
{
    [ProtoMember(1)]
    public bool GotReward { get; set; }

    [ProtoMember(2)]
    public List<GamerCommand> RewardCMDs { get; set; } = [];

    [ProtoMember(3)]
    public int index { get; set; }
}

/// <summary>An item in the dungeon shop.</summary>
[ProtoContract]
public sealed class SecretStoreItemInfo
{
    [ProtoMember(1)]
    public int Index { get; set; }

    [ProtoMember(2)]
    public GamerCommand? ItemCMD { get; set; }

    /// <summary>True if it costs gems, false if it costs dungeon coins.</summary>
    [ProtoMember(3)]
    public bool CurrencyBuy { get; set; }

    [ProtoMember(4)]
    public int Price { get; set; }

    [ProtoMember(5)]
    public bool Sold { get; set; }

    [ProtoMember(6)]
    public int Count { get; set; }
}
