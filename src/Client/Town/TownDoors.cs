namespace Morvex;

/// The windows of other features that the town leads to.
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
                NotBuilt.Tell<TownMap>();
                break;
            case Feature.UnlockEvilWar:
                NotBuilt.Tell<UIEvilWarBattleStep>();
                break;
        }
    }

    public static void CloseFactions() { }

    public static void CloseAll()
    {
        CloseFactions();
        WindowOrderList.Close();
        WindowBank.Close();
    }
}
