namespace Morvex;

/// Town events that the player holds, done or not.
public sealed partial class Gamer
{
    List<TownEventInfo> _townEventInfos = [];

    public IReadOnlyList<TownEventInfo> TownEvents => _townEventInfos;

    public bool HasDoneTownEvent(int eventID) => _townEventInfos.Exists(held => held.TownEventSourceID == eventID && held.IsCompleted);
}
