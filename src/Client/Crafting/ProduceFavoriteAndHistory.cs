namespace Morvex;

/// <summary>What this device remembers: every item that the player ever started to make, and new recipes that they haven't looked at yet.</summary>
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

    /// <summary>Remembers that the player has started to make this item, and removes its "new" mark.</summary>
    public static void AddHistory(int equipment)
    {
        RemoveNewBluePrint(equipment);
        var history = LocalPlayer.ProduceHistory;
        if (!history.Contains(equipment))
            LocalPlayer.ProduceHistory = [.. history, equipment];
    }
}
