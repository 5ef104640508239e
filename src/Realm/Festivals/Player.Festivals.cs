namespace Morvex.Realm;

/// <summary>The player's state in the latest festival. Kept when it is over, so that the same festival doesn't start again if the clock goes back.</summary>
[ProtoContract]
public sealed class FestivalPart
{
    [ProtoMember(1)]
    public DateTime Begin { get; set; }

    [ProtoMember(2)]
    public DateTime End { get; set; }

    /// <summary>Null when the festival is over.</summary>
    [ProtoMember(3)]
    public FestivalUserInfo? Info { get; set; }

    [ProtoMember(4)]
    public List<FestivalTaskInfo> Tasks { get; set; } = [];

    public DateTime Middle => new Period(Begin, End).Middle;

    public FestivalSource? Row => Array.Find(ConfigCache.FestivalSourceArray, row => row.id == Info?.FestivalID);
}

public sealed partial class Player
{
    public FestivalPart Festival => Record<FestivalPart>("festival");

    public void SendFestivalInfo()
    {
        if (Festival.Info is { } info)
            Send(FestivalMessages.UpdateFestivalUserInfo, info);
    }
}
