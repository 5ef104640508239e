namespace Morvex;

/// Announces the guilds.
[NotBuilt]
public sealed class UnlockFirmFunc : Component
{
    public static void Open() => NotBuilt.Note<UnlockFirmFunc>();
}
