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

    /// It is over, or as good as: the client's clock differs a little.
    public static bool Due(DateTime end, int slackSeconds = 2) => end <= Now.AddSeconds(slackSeconds);

    protected sealed override void Route(CSMsgID id, Action<Player, RequestData> handler) => server.Route(id, handler);

    /// Names what a kind of reward does. Everybody gives it with player.Give(reward, reason).
    protected void Gives(GamerCommandType type, Rewards.Giver give) => server.Rewards.Add(type, give);

    /// Names what an item does whose command is of that kind. It has been taken from the player already; the target is the request's.
    protected void Uses(GamerCommandType type, Rewards.User use) => server.Rewards.Add(type, use);

    // ---- deeds. Who owns one says what it counts for; who holds progress hears them all and asks Server.Goals.

    protected void Counts<T>(TaskType type, Func<T, Goal, long> amount)
        where T : Deed => server.Goals.Count(type, amount);

    protected void Counts<T>(TaskType type, Func<T, Goal, bool> counts)
        where T : Deed => Counts<T>(type, (deed, goal) => counts(deed, goal) ? 1 : 0);

    protected void Counts<T>(TaskType type)
        where T : Deed => Counts<T>(type, (_, _) => 1);

    protected void Counts<T>(AchieveIDs achievement, Func<T, long> amount)
        where T : Deed => server.Goals.Count<T>(achievement, (deed, _) => amount(deed));

    protected void Counts<T>(AchieveIDs achievement, Func<T, bool> counts)
        where T : Deed => Counts<T>(achievement, deed => counts(deed) ? 1 : 0);

    protected void Counts<T>(AchieveIDs achievement)
        where T : Deed => Counts<T>(achievement, _ => 1);

    /// For a count that a task does not begin at 0: who gets it today has come today.
    protected void Begins(TaskType type, Func<Player, long> done) => server.Goals.Begin(type, done);

    /// For what asks for a state: owned, unlocked, of a level.
    protected void Measures(TaskType type, Func<Player, Goal, long> held) => server.Goals.Measure(type, held);

    protected void Measures(AchieveIDs achievement, Func<Player, long> held) =>
        server.Goals.Measure(achievement, (player, _) => held(player));

    protected void Hears<T>(Action<Player, T> hear)
        where T : Deed =>
        server.Deeds.Listen(
            (player, deed) =>
            {
                if (deed is T mine)
                    hear(player, mine);
            }
        );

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

    /// What time does to the realm: before each login, and once a second while anybody is there.
    /// It works from stored times, and may be repeated.
    public virtual void Advance() { }

    /// What time does to a player: resets, expiries, rows that an old account lacks. Once a second while he is online (in a crowd less often),
    /// and before his login, when its messages go nowhere.
    public virtual void Advance(Player player) { }

    /// A neighbour's turn, every few minutes; after an absence a few are made up, each with its time. He calls what handlers call.
    public virtual void Act(Player neighbour, DateTime at, Random dice) { }
}
