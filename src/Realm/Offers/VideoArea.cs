namespace Morvex.Realm;

/// <summary>This realm has no videos and so no rewards for them: every request is answered with a daily limit of 0.</summary>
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
