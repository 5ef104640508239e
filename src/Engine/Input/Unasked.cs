namespace Morvex.Engine;

/// On what comes by itself. A click or key of its first moment was on its way to something else.
public sealed class Unasked : Component
{
    /// In seconds.
    public float Moment;

    double since;

    protected override void OnEnable() => since = World.Time;

    /// What it has to say has only now arrived.
    public void Anew() => since = World.Time;

    public bool Unseen => World.Time - since < Moment;
}
