namespace Morvex;

/// <summary>
/// Runs the calculations of the largest windows once behind a loading screen, so that their code is already compiled when the player first
/// opens them. It changes nothing, and the results are dropped.
/// </summary>
sealed class Rehearsal
{
    bool done;

    public static void Run()
    {
        if (Gamer.Maybe is not { } me || Host.Get<Rehearsal>().done)
            return;
        Host.Get<Rehearsal>().done = true;
        Text.OpenFonts();
        PanelName.ReadFromFile(static _ => { });
        var few = me.OwnBlueprints.Take(8).ToList();
        var kinds = few.ConvertAll(recipe => new EquipmentKey(recipe.EquipmentDataID, default));
        ProductOrder.Sort([.. few, .. few], 0, []);
        _ = StorageOrder.Sort(kinds.Distinct(), 0, me).ToList();
        _ = EquipmentTabs.GroupTabs.Concat(EquipmentTabs.TypeTabs(EquipmentTabs.Groups[0])).ToList();
        _ = me.DetailData.HeroInfos.ToDictionary(
            hero => hero,
            hero => GameCalculator.GetSingleHeroPower(hero, me.GetHeroEquipped(hero), me.GetHeroPowerEnhance(hero.DataID))
        );
        SerializationHelper.Serialize(true);
        foreach (var kind in kinds)
            new ProductChecker(me).TestProductCondition(kind, isMachineWorker: false, isAdvanceMode: false);
    }
}
