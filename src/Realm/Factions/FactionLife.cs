/*
 * Keeps the list of factions in a server record and moves it forward in time. Advance adds
 * factions that are missing from the list, then replays for each faction the events and state
 * changes that have fallen due since the last call. Befall picks an event with CanHappen and
 * carries it out with Apply; ChangeState draws the next state, using the leanings that events have
 * left in NextStateProbability. Both set their next time from the scheduled one, and note the
 * outcome in the faction's log.
 */
namespace Morvex.Realm;

public sealed partial class GameServer
{
    public List<LegionInfo> Factions => Record<List<LegionInfo>>("factions");

    /// <summary>The faction with this id. Refuses the request if there is none.</summary>
    public LegionInfo Faction(int id) => Factions.Find(faction => faction.LegionID == id) ?? throw new Refusal(ErrorType.InvalidSourceID);
}

/// <summary>What happens to the factions over time: changes of state, and random events.</summary>
static class FactionLife
{
    /// <summary>Number of log entries that are kept. It is low, because all of them are sent whenever a client asks for the factions.</summary>
    const int LongestLog = 30;

    /// <summary>Each state's chance of being the next, before events add to it.</summary>
    const int EvenChance = 25;

    /// <summary>How much history is made up for new factions. After a longer absence, only this much time is simulated.</summary>
    static readonly TimeSpan history = TimeSpan.FromDays(7);

    public static void Note(this List<LegionEventLog> log, LegionEventLog entry)
    {
        // A call adds at most one entry, so dropping the oldest one is enough to stay within the
        // limit.
        log.AddUnlessRepeated(entry);
        if (log.Count > LongestLog)
            log.RemoveAt(0);
    }

    /// <summary>
    /// A negative amount weakens the faction; the result stays within the global limits either way.
    /// </summary>
    public static void Strengthen(this LegionInfo faction, int by) =>
        faction.Strength = Math.Clamp(faction.Strength + by, GlobalVar.LegionMinStrength, GlobalVar.LegionMaxStrength);

    public static void Advance(List<LegionInfo> factions, DateTime now, Func<string, long, Random> diceFor)
    {
        // New factions start a week in the past, so the loop below gives them a log at once. They
        // are added before any faction is simulated, because events need another faction to
        // involve.
        foreach (var row in ConfigCache.LegionConfig.Legions.Where(row => !factions.Exists(known => known.LegionID == row.SourceID)))
            factions.Add(Found(row.SourceID, now - history));
        // Each faction catches up completely before the next one starts, so events of different
        // factions aren't replayed in order of time. After 30 days without a call, both times move
        // up to 7 days ago, and the rest is skipped.
        foreach (var faction in factions)
        {
            (faction.NextEventTime, faction.NextStateTime) = (
                Later(faction.NextEventTime, now - history),
                Later(faction.NextStateTime, now - history)
            );
            // The loop ends because each branch moves its own time forward, so the configured
            // durations must be positive. At equal times the state changes first. The dice are
            // requested by the scheduled time, not by the time of the call.
            while (faction.NextEventTime <= now || faction.NextStateTime <= now)
                if (faction.NextEventTime < faction.NextStateTime)
                    Befall(faction, factions, diceFor($"event {faction.LegionID}", faction.NextEventTime.Ticks));
                else
                    ChangeState(faction, diceFor($"state {faction.LegionID}", faction.NextStateTime.Ticks));
        }
    }

    static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;

    static LegionInfo Found(int id, DateTime when) =>
        new()
        {
            LegionID = id,
            Strength = GlobalVar.LegionDefaultStrength,
            State = LegionState.Stable,
            NextEventTime = when,
            NextStateTime = when.AddHours(id * GlobalVar.LegionStateChangeDurationMinInHour / 4), // not all on the same day
            NextStateProbability = NoLeanings(),
        };

    /// <summary>
    /// Has one entry for each state, in the order of the enum, because the position is used as the
    /// state's number.
    /// </summary>
    static List<int> NoLeanings() => [.. Enumerable.Repeat(GlobalVar.LegionStateDefaultProbability, (int)LegionState.Count)];

    static void ChangeState(LegionInfo faction, Random dice)
    {
        var (before, time) = (faction.State, faction.NextStateTime);
        // The position drawn is the new state. A state with an entry of 25 weighs 50, twice as
        // much as one with an entry of 0.
        faction.State = (LegionState)
            Lib.RandomHelper.RandProbabilityArray(dice, [.. faction.NextStateProbability.Select(more => EvenChance + more)]);
        // Leanings count for one change only, so what events have added is cleared here.
        faction.NextStateProbability = NoLeanings();
        // The upper bound of Next is exclusive, hence the + 1 to include the longest duration.
        faction.NextStateTime = time.AddHours(
            dice.Next(GlobalVar.LegionStateChangeDurationMinInHour, GlobalVar.LegionStateChangeDurationMaxInHour + 1)
        );
        // The draw may give the same state again, which isn't logged.
        if (faction.State != before)
            faction.EventLogs.Note(new(faction, time, faction.State, before));
    }

    static void Befall(LegionInfo faction, List<LegionInfo> factions, Random dice)
    {
        var time = faction.NextEventTime;
        // This must come before the early return below. Otherwise a faction without a possible
        // event would keep the same due time, and the loop in Advance would never end.
        faction.NextEventTime = time.AddMinutes(
            dice.Next(GlobalVar.LegionNextEventDurationMinInHour * 60, GlobalVar.LegionNextEventDurationMaxInHour * 60)
        );
        var other = dice.OneOf(factions.FindAll(known => known != faction));
        // Entries without an event id are passed over, so a state change in between doesn't let
        // the same event happen twice in a row.
        int lastEvent = faction.EventLogs.FindLast(entry => entry.EventID > 0)?.EventID ?? 0;
        var possible = Array.FindAll(ConfigCache.LegionEventSourceArray, row =>
            row.SourceID != lastEvent && row.HasState(faction.State) && CanHappen(row.Effect, faction, other)
        );
        if (possible.Length == 0)
            return;
        var happening = dice.OneOf(possible, row => row.TriggerWeight);
        Apply(happening.Effect, faction, other);
        faction.EventLogs.Note(new(faction, time, happening.SourceID, happening.Effect, [other.LegionID]));
    }

    static int Favor(LegionInfo faction, LegionInfo other) =>
        faction.FavorWithOtherLegion.GetValueOrDefault(other.LegionID, GlobalVar.LegionFavorWithOtherLegionDefaultFavor);

    /// <summary>
    /// Tells whether the event fits the pair. An id of 0 means no ally or no enemy, so a faction
    /// has at most one of each, and the same faction can't be both. Checking one side for `allied`
    /// and `hostile` is enough, because Apply sets and clears these ids on both sides.
    /// </summary>
    static bool CanHappen(LegionEventEffectSource effect, LegionInfo faction, LegionInfo other)
    {
        int favor = Favor(faction, other);
        bool allied = faction.AllianceID == other.LegionID,
            hostile = faction.EnemyID == other.LegionID;
        return effect.Type switch
        {
            LegionEventEffectType.FavorRandomLegion_Min_Max_Changed => favor >= effect.FavorWithOtherLegionMinFavor
                && favor <= effect.FavorWithOtherLegionMaxFavor,
            LegionEventEffectType.Alliance_FavorGreatThan => favor > effect.AllianceNeedFavorGT
                && !hostile
                && faction.AllianceID == 0
                && other.AllianceID == 0,
            LegionEventEffectType.Enemies_FavorLessThan => favor < effect.EnemiesFavorLTVal
                && !allied
                && faction.EnemyID == 0
                && other.EnemyID == 0,
            LegionEventEffectType.UnAlliance => allied,
            LegionEventEffectType.UnEnemies => hostile,
            _ => true,
        };
    }

    /// <summary>
    /// Carries out an event that CanHappen has accepted, and doesn't check again. Types without a
    /// case change nothing here, but Befall still logs them.
    /// </summary>
    static void Apply(LegionEventEffectSource effect, LegionInfo faction, LegionInfo other)
    {
        switch (effect.Type)
        {
            case LegionEventEffectType.FavorRandomLegion_Min_Max_Changed:
                // Both factions store the same value, so favor is mutual and Favor may be asked
                // from either side.
                faction.FavorWithOtherLegion[other.LegionID] = other.FavorWithOtherLegion[faction.LegionID] = Math.Clamp(
                    Favor(faction, other) + effect.FavorWithOtherLegionVal,
                    GlobalVar.LegionFavorWithOtherLegionMinFavor,
                    GlobalVar.LegionFavorWithOtherLegionMaxFavor
                );
                break;
            case LegionEventEffectType.Alliance_FavorGreatThan:
                (faction.AllianceID, other.AllianceID) = (other.LegionID, faction.LegionID);
                break;
            case LegionEventEffectType.UnAlliance:
                faction.AllianceID = other.AllianceID = 0;
                break;
            case LegionEventEffectType.Enemies_FavorLessThan:
                (faction.EnemyID, other.EnemyID) = (other.LegionID, faction.LegionID);
                break;
            case LegionEventEffectType.UnEnemies:
                faction.EnemyID = other.EnemyID = 0;
                break;
            case LegionEventEffectType.ChangeStrength_Val:
                faction.Strengthen(effect.ChangeStrengthVal);
                break;
            case LegionEventEffectType.ChangeTo_State_Probability:
                // Adds up over several events until ChangeState uses and clears it.
                faction.NextStateProbability[effect.ChangeNextStateVal] += effect.ChangeNextStateProbabilityVal;
                break;
            case LegionEventEffectType.ChangeNextEvilWar_Probability:
                faction.EvilWarProbability += effect.ChangeNextEvilWarProbabilityVal;
                break;
        }
    }
}
