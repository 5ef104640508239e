/*
 * Finds rows of the dungeon tables by ID, effect, difficulty or power ratio. The searches are
 * linear and return the first match, so row order matters where rows overlap. Most return null
 * when nothing fits, and callers must handle that.
 */
namespace Morvex.Lib;

public sealed partial class SecretEnvironmentConfig
{
    const float OpenEnd = 65535;

    public EnvironmentEventSource? GetEventByID(int id) => Events.GetBySourceID(id);

    public EnvironmentTypeSource? GetEnvironmentTypeByID(int id) => Environments.GetBySourceID(id);

    /// <summary>The first environment with this effect.</summary>
    public EnvironmentTypeSource? GetEnvironment(string effect) => Array.Find(Environments, row => row.EffectType == effect);

    public BattleMonsterSource? GetMonster(int id) => Array.Find(monsters, row => row.id == id);

    public MapSets? GetMap(int mapID) => Array.Find(MapDatas, map => map.MapID == mapID);

    public FinalRewardSource? GetRewardBoxSource(int id) => Array.Find(FinalRewards, row => row.ID == id);

    /// <summary>Returns the difficulty's next map after `mapID`, starting over after the last one.</summary>
    public MapSets? GetRandomMap(SecretEnvMode mode, int mapID)
    {
        // Nothing is random here: with maps 1, 2 and 3, map 1 leads to 2, and 3 leads back to 1. A
        // next map without cells also leads back to the start.
        var maps = MapDatas.Where(map => map.Type == mode.ToString()).OrderBy(map => map.MapID).ToList();
        return maps.Find(map => map.MapID > mapID) is { MapCells.Length: > 0 } next ? next : maps.Find(map => map.MapID > 0);
    }

    public int FinalFreeBoxCount(SecretEnvMode mode) =>
        mode switch
        {
            SecretEnvMode.easy => finalrewardcost.easyfreecount,
            SecretEnvMode.normal => finalrewardcost.normalfreecount,
            _ => finalrewardcost.hardfreecount,
        };

    public int FinalCostBoxPrice(SecretEnvMode mode) =>
        mode switch
        {
            SecretEnvMode.easy => finalrewardcost.easycost,
            SecretEnvMode.normal => finalrewardcost.normalcost,
            _ => finalrewardcost.hardcost,
        };

    /// <summary>The weights of a battle's outcomes for this ratio of attack to monster power.</summary>
    public WinRateCalData? GetWinRate(int teamAttack, int monsterPower)
    {
        // A power of 0 counts as 1 to avoid dividing by zero. Attack 150 against 100 gives 1.5,
        // which belongs to the band that starts at 1.5, not the one that ends there. Ratios
        // outside all bands get the open-ended one.
        float ratio = (float)teamAttack / Math.Max(monsterPower, 1);
        return Array.Find(WinRateCal, band => band.ratio_low <= ratio && ratio < band.ratio_high)
            ?? Array.Find(WinRateCal, band => band.ratio_high >= OpenEnd);
    }
}
