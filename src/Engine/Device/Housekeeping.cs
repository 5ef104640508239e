namespace Morvex.Engine;

/// <summary>Frees the memory that loading has left behind while the player is idle. That delays a frame or two, so it waits until there is a lot.</summary>
sealed class Housekeeping
{
    const float Rest = 2; // seconds
    const long Much = 10 << 20;

    long least = long.MaxValue;

    public void Step(World world)
    {
        long now = GC.GetTotalMemory(forceFullCollection: false);
        least = Math.Min(least, now);
        if (world.Input.Idle < Rest || now - least < Much)
            return;
        Memory.Tidy();
        least = long.MaxValue;
    }
}
