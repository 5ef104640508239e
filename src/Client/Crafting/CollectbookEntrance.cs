namespace Morvex;

/// The collections of equipment and decorations.
[NotBuilt]
public sealed class CollectbookEntrance : Component
{
    public static void Open() => NotBuilt.Tell<CollectbookEntrance>();
}
