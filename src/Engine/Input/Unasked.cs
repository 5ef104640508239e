namespace Morvex.Engine;

/// <summary>
/// Marks a window that appears without the player asking for it. At first, clicks and keys are ignored there, because they were meant for something else.
/// </summary>
public sealed class Unasked : Component
{
    /// <summary>For how long input is ignored, in seconds.</summary>
    public float Moment;

    double since;

    protected override void OnEnable() => since = World.Time;

    /// <summary>Ignores input for another <see cref="Moment"/> seconds, because the content has only just appeared.</summary>
    public void Anew() => since = World.Time;

    public bool Unseen => World.Time - since < Moment;
}
