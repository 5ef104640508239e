/*
 * Shows the equipment of a range of types as a paged book with one tab per type. Open passes the
 * range to InitTabList, which rebuilds the tabs and selects the first. SelectedEquipType then
 * hands the sorted IDs and the test IsKnown to ShowChapter. FreshPage picks the grid by the number
 * of IDs and has each EquipBPCell draw one of them, greyed if its blueprint isn't unlocked.
 */
using System.Collections;

namespace Morvex;

/// <summary>A book of all that the shop can sell, by type. What the player cannot make yet is grey.</summary>
public sealed class WindowEquipCollect : BookIndex
{
    const string PrefabFile = "Assets/Prefabs/UI/Window_EquipCollectPage.prefab";

    /// <summary>Cells per row. A page uses `ShortRow`, with larger cells, if two such rows are enough.</summary>
    const int ShortRow = 4,
        LongRow = 6;

    static readonly Vector2 largeCell = new(201, 245),
        smallCell = new(132, 120);

    public Text Title;
    public LayoutGroup Page;
    public EquipBPCell TmpBPCell;

    readonly List<EquipBPCell> BPCells = [];

    protected override int PrePageItemCount => 24;

    public static void Open(EquipmentType first, EquipmentType last) =>
        UIManager.Instance?.OpenWindow<WindowEquipCollect>(PrefabFile, root => root.Get<WindowEquipCollect>()!.InitTabList(first, last));

    public static void Close() => UIManager.TryCloseWindow<WindowEquipCollect>();

    public override void CloseMe() => Close();

    /// <summary>Returns the IDs of all equipment of these types that can be sold, sorted by level.</summary>
    public static int[] ForSale(EquipmentType first, EquipmentType last) =>
        [
            .. ConfigCache
                .EquipmentConfig.Equipments.Where(row => row.Type >= first && row.Type <= last && !row.CantSale)
                .OrderBy(row => row.Level)
                .Select(row => row.SourceID),
        ];

    public static bool IsKnown(int equipment) => Me.GetUnlockedBlueprintInfo(equipment) != null;

    void InitTabList(EquipmentType first, EquipmentType last)
    {
        // `with` makes a copy, so the shared entry in Groups keeps its own range while these tabs
        // cover just `first` to `last`.
        var group = Array.Find(EquipmentTabs.Groups, group => group.Has(first)) with { First = first, Last = last };
        Title.Value = Words(group.Caption);
        SceneNodeHelper.RemoveAllChildren(theTabList.Object);
        // The first entry of TypeTabs is dropped so that tab 0 stands for `first`, and tab 2 for
        // first + 2. The remaining entries must therefore follow the order of the enum without
        // gaps.
        EquipmentTabs.Make(theTabList, CellTmp, EquipmentTabs.TypeTabs(group)[1..], tab =>
        {
            SelectedEquipType(first + tab);
            return true;
        });
        Frame.Show(tabs: true);
        theTabList.DoSelect(0);
    }

    public void SelectedEquipType(EquipmentType type) => ShowChapter(Words($"{type}"), ForSale(type, type), IsKnown);

    protected override IEnumerator FreshPage(IEnumerable<int> ids)
    {
        // With 8 IDs the page gets 4 columns of large cells, with 9 it gets 6 columns of small
        // ones. There is no yield here, so the layout is set during the call, before FillSlowly
        // starts. `ids` is read twice and must give the same items both times.
        Page.Columns = ids.Count() <= 2 * ShortRow ? ShortRow : LongRow;
        Page.Cell = Page.Columns == ShortRow ? largeCell : smallCell;
        return SystemUIHelper.FillSlowly(ids, BPCells, TmpBPCell, (cell, id) => cell.InitCell(id));
    }
}

public sealed class EquipBPCell : Component
{
    public EquipmentTile Tile;
    public Text Name;

    int EquipID;

    public void InitCell(int equipment)
    {
        bool locked = !WindowEquipCollect.IsKnown(EquipID = equipment);
        Tile.Show(BlueprintLook.KeyOf(equipment), asRecipe: true);
        SystemUIHelper.SetGray(Tile.EIconBG, locked);
        SystemUIHelper.SetGray(Tile.EIconImg, locked);
        (Name.Value, Name.Alpha) = (MultiStringHelper.EquipName(equipment), locked ? 0.55f : 1);
    }

    public void OpenDetail() => EquipCollectDetailPanel.Open(EquipID);
}
