namespace Morvex.Realm;

/// The player's part in the latest festival. It stays when that is over, so that a clock that goes back deals nothing twice.
[ProtoContract]
public sealed class FestivalPart
{
    [ProtoMember(1)]
    public DateTime Begin { get; set; }

    [ProtoMember(2)]
    public DateTime End { get; set; }

    /// None when it is over.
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
