namespace Morvex;

/// <summary>The shelf of the seven books, each with how much of it the player has collected.</summary>
public sealed class CollectbookEntrance : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelCollectEntrance.prefab";

    public CountBar Equip1ProgressBar,
        Equip2ProgressBar,
        Equip3ProgressBar,
        HeroProgressBar,
        BenchProgressBar,
        DecProgressBar,
        FurnitureProgressBar;

    public static void Open()
    {
        SystemUIHelper.CloseAllSetWindow();
        UIManager.Instance?.OpenWindow<CollectbookEntrance>(PrefabFile, root => root.Get<CollectbookEntrance>()!.Fill());
    }

    public static void Close() => UIManager.TryCloseWindow<CollectbookEntrance>();

    public void CloseMe() => Close();

    void Fill()
    {
        foreach (var (bar, group) in new[] { Equip1ProgressBar, Equip2ProgressBar, Equip3ProgressBar }.Zip(EquipmentTabs.Groups))
            bar.Show(Me.GetOwnBlueprints(group.First, group.Last).Count, WindowEquipCollect.ForSale(group.First, group.Last).Length);
        HeroProgressBar.Show(Me.GetHeros().Count, ConfigCache.HeroSourceArray.Length);
        BenchProgressBar.Show(Me.DetailData.WorkBenchInfos.Count, ConfigCache.WorkbenchSourceArray.Length);
        Show(DecProgressBar, DecorationChapter.Collectable, row => DecorationChapter.IsOwned(row.SourceID));
        Show(FurnitureProgressBar, WindowFurnitureCollect.Designs, design => WindowFurnitureCollect.BestOf(design).Level >= 0);
    }

    static void Show<T>(CountBar bar, IEnumerable<T> all, Func<T, bool> owned) => bar.Show(all.Count(owned), all.Count());

    static void OpenEquip(EquipmentTabs.Group group) => WindowEquipCollect.Open(group.First, group.Last);

    public void OpenEquip1() => OpenEquip(EquipmentTabs.Groups[0]);

    public void OpenEquip2() => OpenEquip(EquipmentTabs.Groups[1]);

    public void OpenEquip3() => OpenEquip(EquipmentTabs.Groups[2]);

    public void OpenHeroBook() => HeroCollectCellIndexPage.Open();

    public void OpenBenchBook() => WindowBenchCollect.Open(1, single: false);

    public void OpenDecorationBook() => WindowDecCollectIndexPage.Open();

    public void OpenFurnitureBook() => WindowFurnitureCollect.Open(FurnitureType.ResourceBin);
}
