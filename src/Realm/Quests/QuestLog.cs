namespace Morvex.Realm;

/// <summary>What the realm knows of a player's quests beyond the slots that the client sees.</summary>
[ProtoContract]
public sealed class QuestLog
{
    /// <summary>By slot: the run under way, or else the last one.</summary>
    [ProtoMember(1)]
    public Dictionary<int, QuestRun> Runs { get; set; } = [];

    [ProtoMember(2)]
    public int WinsInARow { get; set; }
}

/// <summary>One team's run of a quest. Its outcome is decided when the team leaves.</summary>
[ProtoContract]
public sealed class QuestRun
{
    [ProtoMember(1)]
    public int QuestId { get; set; }

    [ProtoMember(2)]
    public bool Won { get; set; }

    /// <summary>Rewards that the player gets if the team wins.</summary>
    [ProtoMember(3)]
    public List<GamerCommand> Rewards { get; set; } = [];

    /// <summary>Experience by hero, as the team window showed it.</summary>
    [ProtoMember(4)]
    public Dictionary<int, int> Exp { get; set; } = [];

    /// <summary>Seed of the random numbers for wounds and breakage.</summary>
    [ProtoMember(5)]
    public int Seed { get; set; }

    /// <summary>Null until the team is back.</summary>
    [ProtoMember(6)]
    public QuestRewardInfo? Result { get; set; }

    public int Finds => Rewards.Find(reward => reward.Type == GamerCommandType.Add_SpecResource_Count)?.Value ?? 0;

    public bool BringsEquipment => Rewards.Exists(IsEquipment);

    public static bool IsEquipment(GamerCommand reward) =>
        reward.Type is >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count;
}
