namespace Morvex.Engine;

/// Marks what comes by itself. A click or key of its first moment was on its way to something else.
public sealed class Unasked : Component
{
    /// Longer where the words have to fly in first.
    public float Moment = 0.7f;

    double since;

    protected override void OnEnable() => since = World.Time;

    /// What it has to say has only now arrived.
    public void Anew() => since = World.Time;

    public bool Unseen => World.Time - since < Moment;
}
