namespace Morvex.Realm;

/// <summary>The deeds of the current transaction, and the listeners that they are passed to.</summary>
sealed class Deeds
{
    /// <summary>Limit of deeds in one transaction. Beyond it, listeners must be triggering each other in a loop.</summary>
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

    /// <summary>True if a deed of this type by this player is still waiting to be passed on.</summary>
    public bool Awaits<T>(Player player) => waiting.Any(one => one.Player == player && one.Deed is T);

    /// <summary>Passes all waiting deeds to the listeners, including deeds that the listeners add.</summary>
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
