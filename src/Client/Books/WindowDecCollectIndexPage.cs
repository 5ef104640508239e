/*
 * Shows the player a book of decorations with one tab per chapter, and greys out what they don't
 * own. Open loads the window, and OnCreate builds the tabs through DecorationChapter.MakeTabs.
 * InitTabList relies on those tabs when it selects tab 0, which leads through SelectedSuite to
 * ShowChapter. FreshPage fills the cells for the IDs it is given, and a click on a cell opens the
 * details of the ID that InitCell stored last.
 */
using System.Collections;

namespace Morvex;

/// <summary>All decorations, suite by suite.</summary>
public sealed class WindowDecCollectIndexPage : BookIndex
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowDecCollectIndexPage.prefab";

    public WindowDecCollectIndexCell TmpDecCell;

    readonly List<WindowDecCollectIndexCell> DecCells = [];

    protected override int PrePageItemCount => 18;

    public static WindowDecCollectIndexPage? GetInstance() => UIManager.TryGetWindow<WindowDecCollectIndexPage>();

    public static void Open() =>
        UIManager.Instance?.OpenWindow<WindowDecCollectIndexPage>(PrefabFile, root => root.Get<WindowDecCollectIndexPage>()!.InitTabList());

    public static void Close() => UIManager.TryCloseWindow<WindowDecCollectIndexPage>();

    public override void CloseMe() => Close();

    protected override void OnCreate() => DecorationChapter.MakeTabs(theTabList, CellTmp, SelectedSuite);

    void InitTabList()
    {
        Frame.Show(tabs: true);
        theTabList.DoSelect(0);
    }

    void SelectedSuite(DecorationChapter chapter) => ShowChapter(chapter.Name, chapter.DecorationIDs, DecorationChapter.IsOwned);

    protected override IEnumerator FreshPage(IEnumerable<int> ids) =>
        SystemUIHelper.FillSlowly(ids, DecCells, TmpDecCell, (cell, id) => cell.InitCell(id));
}

public sealed class WindowDecCollectIndexCell : Component
{
    public SceneObject LockedGroup;
    public Image Icon;
    public Text Name;
    public QualityImage Qimage;

    int DecID;

    public void InitCell(int decoration)
    {
        // The ID is stored here for ClickCell. It must have a row in the table, since row.DLevel
        // is read below without a null check.
        var row = ConfigCache.DecorationSource.GetBySourceID(DecID = decoration)!;
        // Set first, because the grey icon and the faded name below read this flag back.
        LockedGroup.Active = !DecorationChapter.IsOwned(decoration);
        SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.FurnitureIconImagePath(row, 0, small: false));
        SystemUIHelper.SetGray(Icon, LockedGroup.Active);
        (Name.Value, Name.Alpha) = (FurnitureShowPanel.NameOf(row, 0), LockedGroup.Active ? 0.55f : 1);
        Qimage.SetQuality((Quality)row.DLevel);
    }

    public void ClickCell() => WindowDecCollect.Open(DecID);
}

/// <summary>A suite, or decorations that belong to none.</summary>
sealed record DecorationChapter(string Name, string Icon, int[] DecorationIDs)
{
    /// <summary>All decorations except the reception desk.</summary>
    public static IEnumerable<DecorationSource> Collectable => ConfigCache.DecorationSource.Where(row => !Furniture.IsDesk(row));

    public static DecorationChapter[] All =>
        [
            .. ConfigCache.DecorationGroupSourceArray.Select(suite => new DecorationChapter(
                MultiStringHelper.GetTheName(suite.SourceName),
                suite.SuiteIconPath,
                suite.DecorationIDs
            )),
            new(Words("Book_ShopDecorations"), "icon.coin", Loose(fromShop: true)),
            new(Words("Book_Keepsakes"), "icon.gift", Loose(fromShop: false)),
        ];

    /// <summary>
    /// Comparisons group from the left, so the test is (Source == Common) == fromShop. A Common row
    /// gives true == true for the shop chapter, and another source gives false == false for the
    /// keepsakes. A loose row thus lands in exactly one of the two.
    /// </summary>
    static int[] Loose(bool fromShop) =>
        [.. Collectable.Where(row => row.SuiteID == 0 && row.Source == Lib.Source.Common == fromShop).Select(row => row.SourceID)];

    public static bool IsOwned(int decoration) => Me.getDecorationInfos(decoration).Count > 0;

    public static void MakeTabs(NewTableList bar, NewTabCell original, Action<DecorationChapter> selected)
    {
        // Read once: All builds a new array on each call, and tab numbers index this one both in
        // the callback and in the naming loop.
        var chapters = All;
        EquipmentTabs.Make(bar, original, [.. chapters.Select(chapter => new EquipmentTabs.Tab("", chapter.Icon))], tab =>
        {
            selected(chapters[tab]);
            return true;
        });
        foreach (var tab in bar.Tabs)
            tab.UpdateText(chapters[tab.index].Name);
    }
}
