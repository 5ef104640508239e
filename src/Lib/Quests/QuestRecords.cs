namespace Morvex.Lib;

/// <summary>One quest slot of the inn.</summary>
[ProtoContract]
public sealed class QuestOngoingInfo
{
    [ProtoMember(1)]
    public int SlotIndex { get; set; }

    /// <summary>Below 1 if the slot is empty.</summary>
    [ProtoMember(2)]
    public int QuestID { get; set; }

    [ProtoMember(3)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(4)]
    public DateTime CompletionTime { get; set; }

    /// <summary>One entry per team position. Entries below 1 are empty positions.</summary>
    [ProtoMember(5)]
    public List<int> QuestHeroList { get; set; } = [];

    [ProtoMember(6)]
    public int Teampower { get; set; }

    [ProtoMember(7)]
    public int QuestStep { get; set; }

    [ProtoMember(9)]
    public int SpecResRewardCount { get; set; }

    [ProtoMember(10)]
    public bool RewardEquip { get; set; }

    [ProtoMember(11)]
    public bool BossFight { get; set; }

    /// <summary>Above 0 for a senior slot.</summary>
    [ProtoMember(12)]
    public int Level { get; set; }

    public bool IsEmpty => QuestID < 1;
    public bool IsCompleted => !IsEmpty && CompletionTime <= SystemClock.UtcNow;
    public int TeamMemberCount => QuestHeroList.Count;
}

/// <summary>The player's progress in one quest.</summary>
[ProtoContract]
public sealed class QuestProgressInfo
{
    QuestSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    /// <summary>Successful runs over all stages.</summary>
    [ProtoMember(2)]
    public int CompletionCount { get; set; }

    [ProtoMember(3)]
    public bool BossFightDone { get; set; }

    [ProtoMember(4)]
    public int QuestStep { get; set; }

    public QuestSource? Source => source ??= ConfigCache.QuestConfig.Quests.GetBySourceID(DataID);
}

/// <summary>The result of a quest or raid battle.</summary>
[ProtoContract]
public sealed class QuestRewardInfo
{
    public const int NotOver = 0,
        Won = 1,
        Lost = 2;

    /// <summary>Each reward with the text that shows its amount.</summary>
    [ProtoMember(1)]
    public Dictionary<GamerCommand, string> QuestRewardList { get; set; } = [];

    [ProtoMember(2)]
    public List<HeroInfo> TeamState { get; set; } = [];

    /// <summary>Won, Lost or NotOver.</summary>
    [ProtoMember(3)]
    public int QuestState { get; set; }

    [ProtoMember(4)]
    public List<EquipmentInfo> BrokenEquip { get; set; } = [];

    [ProtoMember(5)]
    public EvilWarBattleLevel ewblevel { get; set; }
}
