using ProtoBuf;

namespace Morvex.Lib;

/// What a player must have reached before something opens. The two parameters mean what the type says.
[ProtoContract]
public class GameCondition
{
    [ProtoMember(1)]
    public GameConditionType Type { get; set; }

    [ProtoMember(3)]
    public string Description { get; set; } = "";
    public int Param1 { get; set; }
    public int Param2 { get; set; }

    public HeroSource? HiredHeroSource => ConfigCache.HeroSourceArray.GetBySourceID(Param1);
    public WorkerSource? HiredWorkerSource => ConfigCache.WorkerSourceArray.GetBySourceID(Param1);
    public QuestSource? ThroughQuestSource => ConfigCache.QuestConfig.Quests.GetBySourceID(Param1);
}
