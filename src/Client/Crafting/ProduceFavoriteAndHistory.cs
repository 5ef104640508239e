namespace Morvex;

/// <summary>What this device remembers of the player's productions: every item ever started, and recipes that were not looked at yet.</summary>
public static class ProduceFavoriteAndHistory
{
    public static bool HasInNewBluePrintList(int equipment) => LocalPlayer.UnlockedNewBluePrint.Contains(equipment);

    public static void AddNewBluePrint(int equipment)
    {
        var marked = LocalPlayer.UnlockedNewBluePrint;
        if (!marked.Contains(equipment))
            LocalPlayer.UnlockedNewBluePrint = [.. marked, equipment];
    }

    public static void RemoveNewBluePrint(int equipment)
    {
        var marked = LocalPlayer.UnlockedNewBluePrint;
        if (marked.Remove(equipment))
            LocalPlayer.UnlockedNewBluePrint = marked;
    }

    public static bool HasInHistoryList(int equipment) => HistoryIndex(equipment) >= 0;

    /// <summary>Index in the order in which items were first started, or -1 if this one never was.</summary>
    public static int HistoryIndex(int equipment) => LocalPlayer.ProduceHistory.IndexOf(equipment);

    /// <summary>Starting to make an item clears its "new" mark, wherever it was started.</summary>
    public static void AddHistory(int equipment)
    {
        RemoveNewBluePrint(equipment);
        var history = LocalPlayer.ProduceHistory;
        if (!history.Contains(equipment))
            LocalPlayer.ProduceHistory = [.. history, equipment];
    }
}
