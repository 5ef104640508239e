namespace Morvex;

/// Announces the advanced production, or the advanced quests.
[NotBuilt]
public sealed class UnlockAdvSlot : Component
{
    public static void OpenAdvProduct(bool product) => NotBuilt.Note<UnlockAdvSlot>();
}
