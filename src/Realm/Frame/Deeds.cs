namespace Morvex.Realm;

/// The deeds of the running change, and who hears them.
sealed class Deeds
{
    /// No request does so much: listeners feed each other in a circle.
    const int Most = 100_000;

    static readonly Acted acted = new();

    readonly List<Action<Player, Deed>> listeners = [];
    readonly Queue<(Player Player, Deed Deed)> waiting = [];
    readonly List<Player> actors = [];

    public void Listen(Action<Player, Deed> hear) => listeners.Add(hear);

    public void Add(Player player, Deed deed)
    {
        if (deed is not Acted)
            waiting.Enqueue((player, deed));
        if (!actors.Contains(player))
            actors.Add(player);
    }

    /// Whether such a deed of his has not been heard yet.
    public bool Awaits<T>(Player player) => waiting.Any(one => one.Player == player && one.Deed is T);

    /// Also the deeds that come of hearing these.
    public void HearAll()
    {
        for (int heard = 0; waiting.Count > 0 || actors.Count > 0; heard++)
        {
            if (heard == Most)
                throw new InvalidOperationException("Deeds cause each other without end");
            if (!waiting.TryDequeue(out var next))
            {
                next = (actors[0], acted);
                actors.RemoveAt(0);
            }
            foreach (var hear in listeners)
                hear(next.Player, next.Deed);
        }
    }

    public void Forget()
    {
        waiting.Clear();
        actors.Clear();
    }
}
