namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>Gives the reward and tells the client, which opens a popup if show is true. For a look that the player already owns, they get gems.</summary>
    public void Give(GamerCommand reward, GainSource reason, bool show = false)
    {
        reward = this.Due(reward);
        server.Rewards.Give(this, reward, reason);
        Send(NetMessages.OnGetGameReward, reason, reward, show);
    }

    public void Give(IEnumerable<GamerCommand> rewards, GainSource reason, bool show = false)
    {
        foreach (var reward in rewards)
            Give(reward, reason, show);
    }
}
