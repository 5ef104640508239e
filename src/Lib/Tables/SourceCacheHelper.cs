namespace Morvex.Lib;

/// <summary>Pictures and voices of the player's own shopkeeper exist in two versions. The name of the male one ends in "_male".</summary>
public static class SourceCacheHelper
{
    public static string IconConsiderKeeperMale(TalkerIcon icon, bool male) => icon.IsKeeper && male ? Male(icon.IconPath) : icon.IconPath;

    public static string SoundConsiderKeeperMale(TalkContent line, bool male) =>
        male
        && line.SoundFile != ""
        && Array.Find(ConfigCache.TalkConfig.Talkers, talker => talker.Identifier == line.Talker) is { IsKeeper: true }
            ? Male(line.SoundFile)
            : line.SoundFile;

    static string Male(string path) => path.LastIndexOf('.') is >= 0 and var dot ? path.Insert(dot, "_male") : path + "_male";
}
