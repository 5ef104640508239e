namespace Morvex;

/// The ranking of the last sale fever.
[NotBuilt]
public sealed class LastFeverList : Component
{
    public static void Open() => NotBuilt.Note<LastFeverList>();
}
