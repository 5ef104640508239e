namespace Morvex;

/// The shelf of the seven books, each with how much of it the player has collected.
public sealed class CollectbookEntrance : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/PanelCollectEntrance.prefab";

    public CountBar[] EquipProgressBars = [];
    public CountBar HeroProgressBar,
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
        foreach (var (bar, group) in EquipProgressBars.Zip(EquipmentTabs.Groups))
            Show(bar, WindowEquipCollect.ForSale(group.First, group.Last), WindowEquipCollect.IsKnown);
        HeroProgressBar.Show(Me.GetHeros().Count, ConfigCache.HeroSourceArray.Length);
        BenchProgressBar.Show(Me.DetailData.WorkBenchInfos.Count, ConfigCache.WorkbenchSourceArray.Length);
        Show(DecProgressBar, DecorationChapter.Collectable, row => DecorationChapter.IsOwned(row.SourceID));
        Show(FurnitureProgressBar, WindowFurnitureCollect.Designs, design => WindowFurnitureCollect.BestOf(design).Level >= 0);
    }

    static void Show<T>(CountBar bar, IEnumerable<T> all, Func<T, bool> owned) => bar.Show(all.Count(owned), all.Count());

    public void OpenEquip(int group) => WindowEquipCollect.Open(EquipmentTabs.Groups[group].First, EquipmentTabs.Groups[group].Last);

    public void OpenHeroBook() => HeroCollectCellIndexPage.Open();

    public void OpenBenchBook() => WindowBenchCollect.Open(1, single: false);

    public void OpenDecorationBook() => WindowDecCollectIndexPage.Open();

    public void OpenFurnitureBook() => WindowFurnitureCollect.Open(FurnitureType.ResourceBin);
}
