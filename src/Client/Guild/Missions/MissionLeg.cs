namespace Morvex;

/// <summary>A stretch of the escort's way: the wait at one of the three portals, or the road from it to the next.</summary>
public readonly record struct MissionLeg(int Portal, bool Waits, DateTime From, DateTime Until)
{
    public const int Portals = 3;

    /// <summary>Returns where the mission is at this time, or null once it has ended.</summary>
    public static MissionLeg? At(FirmMissionInfo mission, DateTime now)
    {
        for (int portal = 0; portal < Portals && now < mission.EndTime; portal++)
        {
            var (opens, closes) = mission.ReinforceWindow(portal);
            var next = portal < Portals - 1 ? mission.ReinforceWindow(portal + 1).from : mission.EndTime;
            if (now < closes)
                return new(portal, true, opens, Earlier(closes, mission.EndTime));
            if (now < next)
                return new(portal, false, closes, Earlier(next, mission.EndTime));
        }
        return null;

        static DateTime Earlier(DateTime a, DateTime b) => a < b ? a : b;
    }

    /// <summary>Share of the road that is done, from 0 to 1.</summary>
    public float Travelled(DateTime now) => Waits ? 0 : (float)Math.Clamp((now - From) / (Until - From), 0, 1);
}
