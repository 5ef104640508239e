namespace Morvex;

/// Keeps a button from asking twice. An answer that never comes does not lock it for good.
public class AwaitedAnswer
{
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    double until = double.MinValue;

    public bool Waits
    {
        get => World.Instance.Time < until;
        set => until = value ? World.Instance.Time + Patience.TotalSeconds : double.MinValue;
    }

    public void Begin() => Waits = true;

    public void End() => Waits = false;
}
