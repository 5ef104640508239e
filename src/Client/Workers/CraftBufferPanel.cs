/*
 * Fills a modal window from two lists that the caller has worked out: the building names go into
 * the title, and each craft gets a row with its bonus. It doesn't check which crafts fall short,
 * so the caller decides what belongs in the lists.
 */
namespace Morvex;

/// <summary>Shows which crafts reach a recipe's requirements only with a temporary bonus, and the buildings that give it.</summary>
public sealed class CraftBufferPanel : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/CraftBufferInfo.prefab";

    public Text title;
    public FurnitureUsageDescCell crafttmp;

    readonly List<FurnitureUsageDescCell> craftlist = [];

    public static void Open(List<BuildingSource> buildings, List<CraftType> crafts) =>
        UIManager.Instance?.OpenModalWindow<CraftBufferPanel>(PrefabFile, root => root.Get<CraftBufferPanel>()!.Show(buildings, crafts));

    public static void Close() => UIManager.TryCloseWindow<CraftBufferPanel>();

    public void ClosePanel() => Close();

    void Show(List<BuildingSource> buildings, List<CraftType> crafts)
    {
        // Names are joined without a separator because each has its own brackets: two buildings
        // read 【A】【B】.
        title.Value = MultiStringHelper.Format(
            "CraftBufferInfoTitle",
            string.Concat(buildings.Select(building => $"【{MultiStringHelper.BuildingName(building.SourceID)}】"))
        );
        for (int i = 0; i < crafts.Count; i++)
            SystemUIHelper
                .GetObj(i, craftlist, crafttmp)
                .Show(
                    IconPath.getCraftTypeImagePath(crafts[i]),
                    $"{MultiStringHelper.GetCraftName(crafts[i])} +{Me.GetCraftEnhancePercent(crafts[i])}"
                );
        // Rows beyond the current count may remain from an earlier, longer list, so they are
        // hidden.
        SystemUIHelper.HideOtherObj(crafts.Count, craftlist);
    }
}
