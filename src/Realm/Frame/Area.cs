namespace Morvex.Realm;

/// <summary>
/// One feature of the realm. All subclasses are found and created at startup, so a new feature is just a new file. Its constructor registers the requests that
/// it handles: <c>On(TownMessages.GetBankDepositInfo, player => ...)</c>. The design tables aren't loaded yet when the constructor runs; handlers can use them.
///
/// Handlers must check every number in a request. They change the player's records and send what changed; both take effect together when the handler returns.
/// To refuse a request, throw a <see cref="Refusal"/>, which undoes all of it.
/// </summary>
public abstract class Area(GameServer server) : RequestRoutes<Player>
{
    protected GameServer Server => server;

    /// <summary>The realm's clock, in UTC.</summary>
    protected static DateTime Now => SystemClock.UtcNow;

    /// <summary>True if `end` has passed or is at most `slackSeconds` away, because the client's clock differs a little.</summary>
    public static bool Due(DateTime end, int slackSeconds = 2) => end <= Now.AddSeconds(slackSeconds);

    protected sealed override void Route(CSMsgID id, Action<Player, RequestData> handler) => server.Route(id, handler);

    /// <summary>Registers what this type of reward does. To give a reward, call player.Give(reward, reason).</summary>
    protected void Gives(GamerCommandType type, Rewards.Giver give) => server.Rewards.Add(type, give);

    /// <summary>Registers what using an item with this type of command does. The item has already been deducted; the target comes from the request.</summary>
    protected void Uses(GamerCommandType type, Rewards.User use) => server.Rewards.Add(type, use);

    // ---- deeds. The feature that raises a deed says which goals it counts for; features that track progress listen to all deeds and ask Server.Goals.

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

    /// <summary>Sets the starting progress of a counted task. For example, a new task about logins already counts today's login.</summary>
    protected void Begins(TaskType type, Func<Player, long> done) => server.Goals.Begin(type, done);

    /// <summary>Registers how to measure a goal that asks for a state, such as things owned, unlocked or at a certain level.</summary>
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

    /// <summary>Wraps a change that the client has already made and no single message can undo. If refused, the client gets its full state again.</summary>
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

    /// <summary>Sends the full lists that the client holds for this feature: at login and after a lost connection.</summary>
    public virtual void SendLists(Player player) { }

    /// <summary>Sends the totals that the client updates on its own, after a request was refused or failed.</summary>
    public virtual void SendTotals(Player player) { }

    /// <summary>
    /// Applies the passing of time to the realm: before each login, and once a second while anybody is connected. It works from stored times and may be
    /// repeated.
    /// </summary>
    public virtual void Advance() { }

    /// <summary>
    /// Applies the passing of time to a player: resets, expiries, rows that an old account lacks. Runs once a second while the player is online (less often in
    /// a crowd), and before each login, when the player can't get messages yet.
    /// </summary>
    public virtual void Advance(Player player) { }

    /// <summary>
    /// Acts for a neighbour, every few minutes. After a period without players, a few missed turns are run, each with its own time. Use the same methods as for
    /// players.
    /// </summary>
    public virtual void Act(Player neighbour, DateTime at, Random dice) { }
}
