namespace Morvex.Engine;

/// <summary>All running tweens of a world.</summary>
public sealed class Tweens
{
    readonly List<Tween> running = [];

    internal void Add(Tween tween) => running.Add(tween);

    internal void Step(double now)
    {
        int count = running.Count; // tweens started by another's action first move in the next frame
        for (int i = 0; i < count; i++)
            running[i].Step(now);
        running.RemoveAll(static tween => tween.Idle);
    }

    /// <summary>Stops the tweens of an object and all its components, or those of a single component.</summary>
    internal void Kill(ILiving owner)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            running[i].KillFor(owner);
    }
}
