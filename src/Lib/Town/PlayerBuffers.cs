namespace Morvex.Lib;

/// <summary>Adds up a player's active bonuses. A bonus without an end time is permanent.</summary>
public static class PlayerBuffers
{
    static bool Runs(BufferInfo buffer, DateTime now) => buffer.EndTime == DateTime.MinValue || buffer.EndTime > now;

    static IEnumerable<BufferInfo> Running(IPlayerState player, BufferType type)
    {
        var now = SystemClock.UtcNow;
        return player.OwnBuffers.Where(buffer => buffer.Type == type && Runs(buffer, now));
    }

    /// <summary>The bonus that ends first. One without an end comes before all others.</summary>
    static BufferInfo? FirstToEnd(IEnumerable<BufferInfo> buffers) => buffers.MinBy(buffer => buffer.EndTime);

    /// <summary>Bonus on the prices that heroes pay, in percent.</summary>
    public static int GetHeroOrderAndTradeBonus(this IPlayerState player) =>
        Running(player, BufferType.SetHeroTradeBonus).Sum(buffer => buffer.Value);

    public static bool HaveTradeBonus(this IPlayerState player) => Running(player, BufferType.SetHeroTradeBonus).Any();

    public static BufferInfo? GetLatestTradeBonusBuffer(this IPlayerState player) =>
        FirstToEnd(Running(player, BufferType.SetHeroTradeBonus));

    static IEnumerable<BufferInfo> PowerOf(IPlayerState player, int heroID) =>
        Running(player, BufferType.IncreHeroPower).Where(buffer => buffer.TargetID == heroID || buffer.TargetID == 0);

    /// <summary>Power that a hero gains from bonuses.</summary>
    public static int GetHeroPowerEnhance(this IPlayerState player, int heroID) => PowerOf(player, heroID).Sum(buffer => buffer.Value);

    public static BufferInfo? GetLatestHeroPowerBuffer(this IPlayerState player, int heroID) => FirstToEnd(PowerOf(player, heroID));

    // Craft type 0 is a normal craft. Unlike hero 0, it doesn't mean all.
    static IEnumerable<BufferInfo> PointsOf(IPlayerState player, CraftType type) =>
        Running(player, BufferType.IncreCraftPoint).Where(buffer => buffer.TargetID == (int)type);

    /// <summary>Craft points that bonuses add.</summary>
    public static int GetCraftEnhancePercent(this IPlayerState player, CraftType type) =>
        PointsOf(player, type).Sum(buffer => buffer.Value);

    /// <summary>The craft bonus that ends last.</summary>
    public static BufferInfo? GetCraftBuffer(this IPlayerState player, CraftType type) =>
        PointsOf(player, type).MaxBy(buffer => buffer.EndTime);

    public static Dictionary<CraftType, int> GetCraftEnhancePercentList(this IPlayerState player) =>
        Enum.GetValues<CraftType>().ToDictionary(type => type, player.GetCraftEnhancePercent);

    /// <summary>Whether heroes heal automatically, and until when. DateTime.MinValue means permanently.</summary>
    public static bool IsAutoHealHero(this IPlayerState player, out DateTime endtime)
    {
        var healing = player.OwnBuffers.Where(buffer => buffer.Type == BufferType.AutoHealHero).ToList();
        endtime = healing.Count == 0 ? DateTime.MinValue : healing.Max(buffer => buffer.EndTime);
        return healing.Count > 0 && (endtime == DateTime.MinValue || endtime > SystemClock.UtcNow);
    }

    // The next two bonuses count until the realm removes them, even after their end time.
    public static bool NoEquipBroken(this IPlayerState player, int heroID) =>
        player.OwnBuffers.Any(buffer => buffer.Type == BufferType.EquipNoBroken && buffer.TargetID == heroID);

    /// <summary>The fraction of a quest's duration that bonuses save.</summary>
    public static float DecreQuestTimeRate(this IPlayerState player) =>
        player.OwnBuffers.Where(buffer => buffer.Type == BufferType.DecreQuestTime).Sum(buffer => buffer.Value) / 100f;

    public static BufferInfo? HaveBufferActived(this IPlayerState player, ObjectType trigger, int triggerID, BufferType type) =>
        Running(player, type).FirstOrDefault(buffer => buffer.TriggerType == trigger && buffer.TriggerID == triggerID);

    public static BufferInfo? GetBuildingTriggerBuffer(this IPlayerState player, int buildingID)
    {
        var now = SystemClock.UtcNow;
        return player.OwnBuffers.FirstOrDefault(buffer =>
            buffer.TriggerType == ObjectType.Building && buffer.TriggerID == buildingID && Runs(buffer, now)
        );
    }
}
