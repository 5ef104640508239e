namespace Morvex.Lib;

/// One quest slot of the inn.
[ProtoContract]
public sealed class QuestOngoingInfo
{
    [ProtoMember(1)]
    public int SlotIndex { get; set; }

    /// Below 1: the slot is empty.
    [ProtoMember(2)]
    public int QuestID { get; set; }

    [ProtoMember(3)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(4)]
    public DateTime CompletionTime { get; set; }

    /// One entry a team position; entries below 1 are empty positions.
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

    /// Above 0: a senior slot.
    [ProtoMember(12)]
    public int Level { get; set; }

    public bool IsEmpty => QuestID < 1;
    public bool IsCompleted => !IsEmpty && CompletionTime <= SystemClock.UtcNow;
    public int TeamMemberCount => QuestHeroList.Count;
}

/// The player's progress in one quest.
[ProtoContract]
public sealed class QuestProgressInfo
{
    QuestSource? source;

    [ProtoMember(1)]
    public int DataID { get; set; }

    /// Successful runs over all stages.
    [ProtoMember(2)]
    public int CompletionCount { get; set; }

    [ProtoMember(3)]
    public bool BossFightDone { get; set; }

    [ProtoMember(4)]
    public int QuestStep { get; set; }

    public QuestSource? Source => source ??= ConfigCache.QuestConfig.Quests.GetBySourceID(DataID);
}

/// What a finished quest or raid battle brought.
[ProtoContract]
public sealed class QuestRewardInfo
{
    public const int NotOver = 0,
        Won = 1,
        Lost = 2;

    /// Each reward with the text that shows its amount.
    [ProtoMember(1)]
    public Dictionary<GamerCommand, string> QuestRewardList { get; set; } = [];

    [ProtoMember(2)]
    public List<HeroInfo> TeamState { get; set; } = [];

    /// Won, Lost or NotOver.
    [ProtoMember(3)]
    public int QuestState { get; set; }

    [ProtoMember(4)]
    public List<EquipmentInfo> BrokenEquip { get; set; } = [];

    [ProtoMember(5)]
    public EvilWarBattleLevel ewblevel { get; set; }
}
