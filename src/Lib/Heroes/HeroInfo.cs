using ProtoBuf;

namespace Morvex.Lib;

[ProtoContract]
public class HeroInfo
{
    [ProtoMember(1)] public int DataID { get; set; }
    [ProtoMember(2)] public int Level { get; set; }
    [ProtoMember(3)] public int Exp { get; set; }
    [ProtoMember(4)] public HeroState State { get; set; }
    [ProtoMember(5)] public DateTime StateBeginTime { get; set; }
    [ProtoMember(6)] public DateTime StateEndTime { get; set; }
    [ProtoMember(7)] public int adventure_success_count { get; set; }
    [ProtoMember(8)] public int adventure_failure_count { get; set; }
    [ProtoMember(9, IsRequired = true)] public int Satisfaction { get; set; } = GlobalVar.Hero_Satisfaction_Max;
    [ProtoMember(10)] public int LevelLimit { get; set; }
    [ProtoMember(12)] public int ExpHide { get; set; }
    [ProtoMember(13)] public int SaleTimesCount { get; set; }
    [ProtoMember(14)] public int RefuseTimesCount { get; set; }
    [ProtoMember(15)] public int QuestHurtCount { get; set; }
    [ProtoMember(16)] public int AvatarID { get; set; }
    [ProtoMember(17)] public List<int> UnlockedAvatarIDList { get; set; } = [];
    [ProtoMember(18)] public int FirmMissionRecommendHero { get; set; }
}
