namespace Morvex;

/// The raid's battle.
[NotBuilt]
public sealed class UIEvilWarBattleStep : Component
{
    public static void Open() => NotBuilt.Note<UIEvilWarBattleStep>();

    public static void Close() => UIManager.TryCloseWindow<UIEvilWarBattleStep>();
}
