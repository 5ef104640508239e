namespace Morvex;

public sealed partial class WindowQuestAccount
{
    /// The raid's own bookkeeping, before its window comes back.
    void EndBattle(bool won) => Me.EndRaidFight(won);
}

public sealed partial class InnNPC
{
    static void OpenFactions()
    {
        SystemUIHelper.HideInn(true);
        LegionListView.Open(isFromInn: true);
    }

    static void OpenRaid()
    {
        SystemUIHelper.HideInn(true);
        UIEvilWarMenu.Open(fromInn: true);
    }
}

public sealed partial class WindowInn
{
    static void CloseFactionWindows() => TownDoors.CloseFactions();
}
