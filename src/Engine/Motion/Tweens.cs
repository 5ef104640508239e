namespace Morvex.Engine;

/// All running tweens of a world.
public sealed class Tweens
{
    readonly List<Tween> running = [];

    internal void Add(Tween tween) => running.Add(tween);

    internal void Step(double now)
    {
        int count = running.Count; // what an end action starts begins to move in the next frame
        for (int i = 0; i < count; i++)
            running[i].Step(now);
        running.RemoveAll(static tween => tween.Idle);
    }

    /// Stops everything that moves this object or one of its components; or only what moves this component.
    internal void Kill(ILiving owner)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            running[i].KillFor(owner);
    }
}
