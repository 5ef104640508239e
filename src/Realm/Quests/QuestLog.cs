namespace Morvex.Realm;

/// What the realm knows of a player's quests beyond the slots that the client sees.
[ProtoContract]
public sealed class QuestLog
{
    /// By slot: the run under way, or else the last one.
    [ProtoMember(1)]
    public Dictionary<int, QuestRun> Runs { get; set; } = [];

    [ProtoMember(2)]
    public int WinsInARow { get; set; }
}

/// One run. All of it is decided when the team leaves.
[ProtoContract]
public sealed class QuestRun
{
    [ProtoMember(1)]
    public int QuestId { get; set; }

    [ProtoMember(2)]
    public bool Won { get; set; }

    /// What a win brings.
    [ProtoMember(3)]
    public List<GamerCommand> Rewards { get; set; } = [];

    /// By hero, as the team window showed it.
    [ProtoMember(4)]
    public Dictionary<int, int> Exp { get; set; } = [];

    /// Of the dice for wounds and breakage.
    [ProtoMember(5)]
    public int Seed { get; set; }

    /// Once the team is back.
    [ProtoMember(6)]
    public QuestRewardInfo? Result { get; set; }

    public int Finds => Rewards.Find(reward => reward.Type == GamerCommandType.Add_SpecResource_Count)?.Value ?? 0;

    public bool BringsEquipment => Rewards.Exists(IsEquipment);

    public static bool IsEquipment(GamerCommand reward) =>
        reward.Type is >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count;
}
