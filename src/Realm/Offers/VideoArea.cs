namespace Morvex.Realm;

/// This realm shows no videos, and so pays for none: whatever a client says, it hears that the day's limit is 0.
sealed class VideoArea : Area
{
    public VideoArea(GameServer server)
        : base(server)
    {
        On(OfferMessages.AdrionOpen, SendLists);
        On(OfferMessages.AdrionViewed, SendLists);
    }

    public override void SendLists(Player player) => player.Send(OfferMessages.UpdateAdrionInfo, new AdrionInfo { Source = new() });
}
