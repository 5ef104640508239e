namespace Morvex;

/// <summary>Keeps a request that costs something from being sent twice. The server may refuse without an answer, so the wait times out.</summary>
sealed class AwaitedAnswer
{
    const double PatienceSeconds = 4;

    double until;

    public bool Pending => World.Instance.Time < until;

    /// <summary>Starts waiting for an answer. Returns false, and changes nothing, while the last request is still unanswered.</summary>
    public bool Begin()
    {
        if (Pending)
            return false;
        until = World.Instance.Time + PatienceSeconds;
        return true;
    }

    public void End() => until = 0;
}
