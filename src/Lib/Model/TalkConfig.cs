namespace Morvex.Lib;

/// The dialogues and the people who speak in them.
public class TalkConfig
{
    public TalkerIcon[] Talkers { get; set; } = [];
    public TalkSource[] Talks { get; set; } = [];
}

public class TalkerIcon
{
    public string Identifier { get; set; } = "";

    [Asset]
    public string IconPath { get; set; } = "";

    /// The player's own shopkeeper, whose picture and voice follow the chosen gender.
    public bool IsKeeper { get; set; }
}

public class TalkSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public TalkContent[] Contents { get; set; } = [];
    public int SourceVersion { get; set; }

    /// What still has a point for this player, with the key of each line's words.
    public List<(TalkContent Line, string Words)> LinesFor(IPlayerState? player) =>
        [
            .. from line in Contents.Index()
            where TriggerConditions.StillFits(line.Item.If, player)
            select (line.Item, line.Item.Words is { Length: > 0 } words ? words : $"TalkSrc_{SourceID}_{line.Index}"),
        ];
}

public class TalkContent
{
    /// Said only while this condition holds: nobody is sent to build what stands.
    public string If { get; set; } = "";

    /// Where they are not the line's own.
    [TextKey<TalkTextSource>]
    public string Words { get; set; } = "";
    public string[] PeopleLeft { get; set; } = [];
    public string[] PeopleRight { get; set; } = [];
    public string Talker { get; set; } = "";

    [TextKey<TalkTextSource>]
    public string TalkerName { get; set; } = "";

    [Asset]
    public string SoundFile { get; set; } = "";
}

public class TheNameSource : TextSource;

public class TalkTextSource : TextSource;

public class HeroOrderDialogSource : TextSource;

public class LanguageSource : TextSource;
