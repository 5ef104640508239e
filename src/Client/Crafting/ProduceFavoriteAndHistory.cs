namespace Morvex;

/// What this device remembers of the player's productions: every item ever started, and recipes that were not looked at yet.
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

    /// In the order of the first starts; -1 for what was never started.
    public static int HistoryIndex(int equipment) => LocalPlayer.ProduceHistory.IndexOf(equipment);

    /// What was begun is not new any more, wherever that was.
    public static void AddHistory(int equipment)
    {
        RemoveNewBluePrint(equipment);
        var history = LocalPlayer.ProduceHistory;
        if (!history.Contains(equipment))
            LocalPlayer.ProduceHistory = [.. history, equipment];
    }
}
