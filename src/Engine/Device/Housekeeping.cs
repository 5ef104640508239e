using System.Numerics;

namespace Morvex.Engine;

/// What loading leaves behind is given back while the player's hand rests. That costs a frame or two, so it waits until there is much.
sealed class Housekeeping
{
    const double Idle = 2; // seconds
    const long Much = 10 << 20;

    Vector2 pointer;
    double since;
    long least = long.MaxValue;

    public void Step(World world)
    {
        var input = world.Input;
        if (input.Down || input.Wheel != 0 || input.Pressed.Count > 0 || input.Position != pointer)
            (pointer, since) = (input.Position, world.Time);
        long now = GC.GetTotalMemory(forceFullCollection: false);
        least = Math.Min(least, now);
        if (world.Time - since < Idle || now - least < Much)
            return;
        Memory.Tidy();
        (since, least) = (world.Time, long.MaxValue);
    }
}
