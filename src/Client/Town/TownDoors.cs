/*
 * Maps a feature to its window and opens it, and closes these windows again in groups. Open does
 * nothing for a feature without a case. CloseAll includes CloseFactions, which also closes the
 * evil war's prepare and battle windows, though Open has no case that opens them directly.
 */
namespace Morvex;

/// <summary>Opens the windows of other features that can be reached from the town.</summary>
public static class TownDoors
{
    public static void Open(Feature feature)
    {
        switch (feature)
        {
            case Feature.Bank:
                WindowBank.Open();
                break;
            case Feature.StoreOrder:
                WindowOrderList.Open();
                break;
            case Feature.UnlockLegionOrder:
                LegionListView.Open(isFromInn: false);
                break;
            case Feature.UnlockEvilWar:
                UIEvilWarMenu.Open(fromInn: false);
                break;
        }
    }

    public static void CloseFactions()
    {
        LegionListView.Close();
        UIEvilWarMenu.Close();
        UIEvilWarPrepareStage.Close();
        UIEvilWarBattleStep.Close();
    }

    public static void CloseAll()
    {
        CloseFactions();
        WindowOrderList.Close();
        WindowBank.Close();
    }
}
