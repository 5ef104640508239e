namespace Morvex.Engine;

/// <summary>Marks what appears without the player asking for it. Clicks and keys in its first moment are ignored, as meant for something else.</summary>
public sealed class Unasked : Component
{
    /// <summary>For how long input is ignored, in seconds.</summary>
    public float Moment;

    double since;

    protected override void OnEnable() => since = World.Time;

    /// <summary>Restarts that time, because the content has only just appeared.</summary>
    public void Anew() => since = World.Time;

    public bool Unseen => World.Time - since < Moment;
}
