namespace Morvex.Lib;

/// <summary>The player's state in a festival.</summary>
[ProtoContract]
public sealed class FestivalUserInfo
{
    [ProtoMember(1)]
    public int FestivalID { get; set; }

    [ProtoMember(2)]
    public int Token { get; set; }

    [ProtoMember(3)]
    public DateTime LastTurnTableTime { get; set; }

    /// <summary>How many times each offer was exchanged. A missing entry counts as 0.</summary>
    [ProtoMember(4)]
    public int[] GoodsBought { get; set; } = [];
}

/// <summary>The player's state in one task chain of a festival.</summary>
[ProtoContract]
public sealed class FestivalTaskInfo
{
    [ProtoMember(1)]
    public int FestivalID { get; set; }

    [ProtoMember(2)]
    public int TaskIndex { get; set; }

    [ProtoMember(3)]
    public int Step { get; set; }

    [ProtoMember(4)]
    public int Progress { get; set; }

    [ProtoMember(5)]
    public bool HaveGotReward { get; set; }
}
