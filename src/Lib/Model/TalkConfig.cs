namespace Morvex.Lib;

/// <summary>The dialogues and the people who speak in them.</summary>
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

    /// <summary>The player's own shopkeeper, whose picture and voice follow the chosen gender.</summary>
    public bool IsKeeper { get; set; }
}

public class TalkSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public TalkContent[] Contents { get; set; } = [];
    public int SourceVersion { get; set; }

    /// <summary>The lines whose condition holds for this player, each with the key of its text.</summary>
    public List<(TalkContent Line, string Words)> LinesFor(IPlayerState? player) =>
        [
            .. from line in Contents.Index()
            where TriggerConditions.StillFits(line.Item.If, player)
            select (line.Item, line.Item.Words is { Length: > 0 } words ? words : $"TalkSrc_{SourceID}_{line.Index}"),
        ];
}

public class TalkContent
{
    /// <summary>The line is left out unless this condition holds, for instance to avoid asking for a building that exists.</summary>
    public string If { get; set; } = "";

    /// <summary>Key of the text, if it isn't the default one for this line.</summary>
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
