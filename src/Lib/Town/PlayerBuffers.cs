namespace Morvex.Lib;

/// What a player's running bonuses amount to. A bonus without an end time runs for good.
public static class PlayerBuffers
{
    static bool Runs(BufferInfo buffer, DateTime now) => buffer.EndTime == DateTime.MinValue || buffer.EndTime > now;

    static IEnumerable<BufferInfo> Running(IPlayerState player, BufferType type)
    {
        var now = SystemClock.UtcNow;
        return player.OwnBuffers.Where(buffer => buffer.Type == type && Runs(buffer, now));
    }

    /// The first that ends; one without an end comes before all others.
    static BufferInfo? FirstToEnd(IEnumerable<BufferInfo> buffers) => buffers.MinBy(buffer => buffer.EndTime);

    /// Percent on top of the prices that heroes pay.
    public static int GetHeroOrderAndTradeBonus(this IPlayerState player) =>
        Running(player, BufferType.SetHeroTradeBonus).Sum(buffer => buffer.Value);

    public static bool HaveTradeBonus(this IPlayerState player) => Running(player, BufferType.SetHeroTradeBonus).Any();

    public static BufferInfo? GetLatestTradeBonusBuffer(this IPlayerState player) =>
        FirstToEnd(Running(player, BufferType.SetHeroTradeBonus));

    static IEnumerable<BufferInfo> PowerOf(IPlayerState player, int heroID) =>
        Running(player, BufferType.IncreHeroPower).Where(buffer => buffer.TargetID == heroID || buffer.TargetID == 0);

    /// Power that bonuses give a hero.
    public static int GetHeroPowerEnhance(this IPlayerState player, int heroID) => PowerOf(player, heroID).Sum(buffer => buffer.Value);

    public static BufferInfo? GetLatestHeroPowerBuffer(this IPlayerState player, int heroID) => FirstToEnd(PowerOf(player, heroID));

    // Craft 0 is a craft like any other, not all of them.
    static IEnumerable<BufferInfo> PointsOf(IPlayerState player, CraftType type) =>
        Running(player, BufferType.IncreCraftPoint).Where(buffer => buffer.TargetID == (int)type);

    /// Craft points that bonuses add.
    public static int GetCraftEnhancePercent(this IPlayerState player, CraftType type) =>
        PointsOf(player, type).Sum(buffer => buffer.Value);

    /// The craft bonus that ends last.
    public static BufferInfo? GetCraftBuffer(this IPlayerState player, CraftType type) =>
        PointsOf(player, type).MaxBy(buffer => buffer.EndTime);

    public static Dictionary<CraftType, int> GetCraftEnhancePercentList(this IPlayerState player) =>
        Enum.GetValues<CraftType>().ToDictionary(type => type, player.GetCraftEnhancePercent);

    /// Whether heroes heal by themselves, and until when; the smallest date: for good.
    public static bool IsAutoHealHero(this IPlayerState player, out DateTime endtime)
    {
        var healing = player.OwnBuffers.Where(buffer => buffer.Type == BufferType.AutoHealHero).ToList();
        endtime = healing.Count == 0 ? DateTime.MinValue : healing.Max(buffer => buffer.EndTime);
        return healing.Count > 0 && (endtime == DateTime.MinValue || endtime > SystemClock.UtcNow);
    }

    // These two count until the realm takes them back, also past their end.
    public static bool NoEquipBroken(this IPlayerState player, int heroID) =>
        player.OwnBuffers.Any(buffer => buffer.Type == BufferType.EquipNoBroken && buffer.TargetID == heroID);

    /// The part of a quest's time that is saved.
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
