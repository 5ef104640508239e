/*
 * Shows a list of titled paragraphs, either as a plain page or as a scrolling one. Both public
 * openers lead to the private Open, which fills the page once its window exists. Fill shows one of
 * the two groups, looks up the words for each key and writes them into that group's cells.
 */
namespace Morvex;

/// <summary>One paragraph of a help page: the keys of its title and its text.</summary>
public sealed record DescInfoData(string title_tag, string info_tag);

/// <summary>A help page: titled paragraphs, plain or scrolling.</summary>
public sealed class DescInfoPage : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Components/PanelInfoDesc.prefab";

    public SceneObject NormalGroup,
        ScrollGroup;
    public DescPageCell tmpCell,
        tmpCell_Scroll;

    /// <summary>
    /// Each group has its own template, so the cells made from them are kept apart too.
    /// </summary>
    readonly List<DescPageCell> CellList = [],
        CellListScroll = [];

    public static void Open(List<DescInfoData> datas) => Open(datas, scroll: false);

    public static void OpenScroll(List<DescInfoData> datas) => Open(datas, scroll: true);

    static void Open(List<DescInfoData> datas, bool scroll) =>
        UIManager.Instance?.OpenWindow<DescInfoPage>(PrefabFile, root => root.Get<DescInfoPage>()!.Fill(datas, scroll));

    public static void Close() => UIManager.TryCloseWindow<DescInfoPage>();

    public void CloseMe() => Close();

    void Fill(List<DescInfoData> datas, bool scroll)
    {
        (NormalGroup.Active, ScrollGroup.Active) = (!scroll, scroll);
        tmpCell.Object.Active = tmpCell_Scroll.Object.Active = false;
        var (cells, template) = scroll ? (CellListScroll, tmpCell_Scroll) : (CellList, tmpCell);
        for (int i = 0; i < datas.Count; i++)
            SystemUIHelper.GetObj(i, cells, template).setdata(Words(datas[i].title_tag), Words(datas[i].info_tag));
        // Hides cells left from a longer page: after twelve paragraphs, a page of four must not
        // show the other eight.
        SystemUIHelper.HideOtherObj(datas.Count, cells);
        // Searches inactive objects too, as the group is switched off for a plain page. Resetting
        // the position keeps a page from opening where the last one was scrolled to.
        if (ScrollGroup.GetBelow<ScrollView>(inactiveToo: true) is { Content: { } content })
            content.AnchoredPosition = default;
    }
}

public sealed class DescPageCell : Component
{
    public Text title,
        info;

    /// <summary>
    /// Takes finished words, not keys; Fill has already looked them up.
    /// </summary>
    public void setdata(string t, string i) => (title.Value, info.Value) = (t, i);
}
