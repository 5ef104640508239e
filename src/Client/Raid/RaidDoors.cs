namespace Morvex;

public sealed partial class WindowQuestAccount
{
    partial void EndBattle(bool won) => Me.EndRaidFight(won);
}

public sealed partial class InnNPC
{
    static partial void OpenFactions()
    {
        SystemUIHelper.HideInn(true);
        LegionListView.Open(isFromInn: true);
    }

    static partial void OpenRaid()
    {
        SystemUIHelper.HideInn(true);
        UIEvilWarMenu.Open(fromInn: true);
    }
}

public sealed partial class WindowInn
{
    static partial void CloseFactionWindows() => TownDoors.CloseFactions();
}
