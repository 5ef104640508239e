using Brevatis.Framework;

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
}

public class TalkContent
{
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
