namespace Morvex;

/// Tells a story in pictures and lines.
[NotBuilt]
public sealed class UITalk : Component
{
    /// False when the request was dropped: the end action will never run.
    public static bool Open(TalkSource source, Action? overCallback, bool canskip)
    {
        NotBuilt.Note<UITalk>();
        return false;
    }
}
