using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// One feature of the realm. Every class of this kind is found and made at start, so adding a feature is adding a file.
/// Its constructor names the requests that it answers: <c>On(TownMessages.GetBankDepositInfo, player => ...)</c>.
/// It runs before the design tables are there; handlers have them.
///
/// A handler trusts no number of the request. It changes the player's records and sends what changed; both take effect
/// together when it ends. Where it must say no, it throws a <see cref="Refusal"/>, and nothing of it has happened.
public abstract class Area(GameServer server) : RequestRoutes<Player>
{
    protected GameServer Server => server;

    /// The realm's clock, in UTC.
    protected static DateTime Now => SystemClock.UtcNow;

    protected sealed override void Route(CSMsgID id, Action<Player, RequestData> handler) => server.Route(id, handler);

    /// Names what a kind of reward does. Everybody gives it with player.Give(reward, reason).
    protected void Gives(GamerCommandType type, Rewards.Giver give) => server.Rewards.Add(type, give);

    /// Around what the client has done already and no message can take back: after a refusal it gets everything anew, as after a lost connection.
    protected void Booked(Player player, Action work)
    {
        try
        {
            work();
        }
        catch (Refusal refusal)
        {
            throw new Refusal(refusal.Why, () =>
            {
                refusal.Tell(player);
                server.Restore(player);
            });
        }
    }

    /// Sends the full lists that the client holds for this feature: at login and after a lost connection.
    public virtual void SendLists(Player player) { }

    /// Sends the totals that the client books by itself, after a request was refused or failed.
    public virtual void SendTotals(Player player) { }

    /// Once a second, for what must reach players who are online by itself. All else is worked out when next looked at.
    public virtual void EverySecond() { }
}

/// Ends a request: everything it changed or said is taken back, then the player hears why, and the true totals.
/// The answer is a change of its own, so what must hold in spite of the refusal is done there.
public sealed class Refusal(ErrorType why, Action? answer = null) : Exception(why.ToString())
{
    public ErrorType Why => why;

    /// The feature's own form of "no", or else the common error message.
    internal void Tell(Player player)
    {
        if (answer != null)
            answer();
        else
            player.Send(NetMessages.Error, why);
    }
}
