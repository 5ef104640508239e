namespace Morvex;

/// Keeps a request that costs something from going out twice. A refusal may come without a word, so the wait also ends by itself.
sealed class AwaitedAnswer
{
    const double PatienceSeconds = 4;

    double until;

    public bool Pending => World.Instance.Time < until;

    /// False while the last request is still on its way.
    public bool Begin()
    {
        if (Pending)
            return false;
        until = World.Instance.Time + PatienceSeconds;
        return true;
    }

    public void End() => until = 0;
}
