namespace Morvex.Realm;

public sealed partial class Player
{
    /// Gives the reward, with the messages that tell of it; shown, it also opens the client's popup. Looks that he has are paid for.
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
