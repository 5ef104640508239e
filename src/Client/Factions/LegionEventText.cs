/*
 * Turns one entry of a faction's log into display text. InWords picks a localised template by the
 * entry's type and passes it the names or numbers it needs; triggered events go through Triggered,
 * which replaces named placeholders with names drawn from the entry. Both get faction names from
 * Name, which gives an empty text for an ID that the configuration does not know. A type without a
 * case of its own also gives an empty text.
 */
namespace Morvex;

/// <summary>Puts an entry of a faction's log into words.</summary>
public static class LegionEventText
{
    /// <summary>
    /// Exclusive upper bound of the draw in Triggered, so the keys run from MapName_0 to
    /// MapName_23. Changing it can change the town that existing entries name.
    /// </summary>
    const int Towns = 24;

    /// <summary>
    /// Triggered pairs these with its values by position, so both must keep the same order and
    /// length; Zip silently drops whatever has no partner.
    /// </summary>
    public static readonly IReadOnlyList<string> NamedStringParams =
    [
        "{SelfLegionName}",
        "{SelfCapitalName}",
        "{RandomTownName}",
        "{AllianceName}",
        "{EnemyName}",
    ];

    public static string InWords(this LegionEventLog entry) =>
        entry._type switch
        {
            LegionEventLogType.TriggerEventEffect => Triggered(entry),
            LegionEventLogType.StateChanged => MultiStringHelper.Format("LogDescriptionTemp_LegionEnterState", Name(entry.SelfID)),
            LegionEventLogType.EvilWarPrepareSucceed => MultiStringHelper.Format(
                "LogDescriptionTemp_EvilWarPrepareSucceed",
                entry.EvilWarEffectVal
            ),
            LegionEventLogType.EvilWarPrepareFailed => Words("LogDescriptionTemp_EvilWarPrepareFailed"),
            LegionEventLogType.EvilWarBattleSucceed => MultiStringHelper.Format(
                "LogDescriptionTemp_EvilWarBattleSucceed",
                Name(entry.SelfID)
            ),
            LegionEventLogType.EvilWarBattleFailed => MultiStringHelper.Format(
                "LogDescriptionTemp_EvilWarBattleFailed",
                MultiStringHelper.LegionCapName(entry.SelfID)
            ),
            LegionEventLogType.EvilWarPrepareTopContribution => MultiStringHelper.Format(
                "LogDescriptionTemp_EvilWarPrepareTopContribution",
                entry.TopContributionName
            ),
            LegionEventLogType.EvilWarBattleTopContribution => MultiStringHelper.Format(
                "LogDescriptionTemp_EvilWarBattleTopContribution",
                entry.TopContributionName
            ),
            LegionEventLogType.PlayerPresitgeStageChange => MultiStringHelper.Format(
                "LogDescriptionTemp_PlayerPresitgeStageChange",
                entry.PlayerName,
                Name(entry.SelfID),
                Words("Prestige_3")
            ),
            LegionEventLogType.PlayerEvilWarPrepareHighContribution => MultiStringHelper.Format(
                "LogDescriptionTemp_PlayerEvilWarPrepareHighContribution",
                entry.PlayerName
            ),
            LegionEventLogType.PlayerEvilWarBattleHighContribution => MultiStringHelper.Format(
                "LogDescriptionTemp_PlayerEvilWarBattleHighContribution",
                entry.PlayerName
            ),
            _ => "",
        };

    static string Triggered(LegionEventLog entry)
    {
        // With an event ID, the entry's own Description is overwritten by the event's template;
        // without one, the text it came with is used. The filled text is never written back, so
        // the placeholders are still there on the next call.
        if (entry.EventID > 0)
            entry.Description = MultiStringHelper.GetLegionEventDescFormat(entry.EventID);
        int town = new Random((int)entry.HappendTime.Ticks).Next(Towns); // seeded, so that an entry always names the same town
        string[] values =
        [
            Name(entry.SelfID),
            MultiStringHelper.LegionCapName(entry.SelfID),
            Words($"MapName_{town}"),
            Name(entry.SnapShootAllianceID),
            Name(entry.SnapShootEnemyID),
        ];
        string text = NamedStringParams
            .Zip(values)
            .Aggregate(entry.Description, (words, named) => words.Replace(named.First, named.Second));
        // This is a range over the enum's numeric order, so a new effect type placed between these
        // two would count as naming another faction.
        bool namesAnother =
            entry.Effect?.Type is >= LegionEventEffectType.FavorRandomLegion_Min_Max_Changed and <= LegionEventEffectType.UnEnemies;
        // Only the first result is named. If Results is null or empty, the pattern fails and the
        // text goes out without this last filling.
        return namesAnother && entry.Results is [var other, ..] ? MultiStringHelper.Fill(text, Name(other)) : text;
    }

    static string Name(int faction) =>
        ConfigCache.LegionConfig.Legions.GetBySourceID(faction) == null ? "" : MultiStringHelper.LegionName(faction);
}
