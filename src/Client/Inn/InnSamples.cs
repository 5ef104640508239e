namespace Morvex;

/// <summary>The inn with sample players in it, without a realm.</summary>
static class InnSamples
{
    /// <summary>The inn with all its staff and several guests.</summary>
    [Sample]
    static void Inn() =>
        Enter(() =>
        {
            var player = Veteran.WithShop(9);
            foreach (var hero in player.Detail.HeroInfos.Skip(1).Take(3))
                hero.State = HeroState.UnHired;
            return player;
        });

    /// <summary>The first visit: no banker, no commander, nothing to enlarge.</summary>
    [Sample]
    static void InnNew() =>
        Enter(() =>
        {
            var player = PlayerRecords.New();
            player.Brief.FeatureUnlocked.Add(Feature.UnlockInn);
            return player;
        });

    /// <summary>Enters the inn and returns when everybody is in place. All guests were here before, so nobody has to walk in.</summary>
    public static void Enter(Func<PlayerRecords> records)
    {
        const float everybodyIn = 7;
        var gamer = SampleWorld.Play(records());
        gamer.Name = "Rosie";
        Vector3[] places = [new(5.2f, 0, 5.6f), new(8.4f, 0, 6.4f), new(6.9f, 0, 4.9f), new(9.6f, 0, 5.2f)];
        gamer.DetailData.HeroInfos.RemoveAll(gamer.GetUnhiredHeros().Skip(places.Length).ToList().Contains);
        foreach (var (hero, place) in gamer.GetUnhiredHeros().Zip(places))
            LocalPlayer.RenewInnHeroData(hero.DataID, place);
        foreach (var order in gamer.DetailData.StoreOrderInfos)
            LocalPlayer.RenewInnStoreNPCData(order.DataID, order.DataID);
        WindowFloatBoard.Open(() => SystemUIHelper.OpenInn(fromtown: false));
        SampleWorld.Settle(World.Instance);
        SampleWorld.Settle(World.Instance, everybodyIn, frame: 0.25f);
    }
}
