/*
 * Opens a modal panel and writes a title and a description into it once it exists. Both are
 * finished words rather than keys; without a name, a general title is used.
 */
namespace Morvex;

/// <summary>Tells what an item does, or where it comes from.</summary>
public sealed class ItemSourceDescPanel : Component
{
    const string PrefabPath = "Assets/Prefabs/UI/EvilWar/PanelItemSourceInfo.prefab";

    public Text Title,
        DescLab;

    public static void Open(string desc, string? name = null) =>
        UIManager.Instance?.OpenModalWindow<ItemSourceDescPanel>(PrefabPath, root =>
        {
            var panel = root.Get<ItemSourceDescPanel>()!;
            panel.Title.Value = name ?? Words("ItemSource_Title");
            panel.ShowPanel(desc);
        });

    public static void Close() => UIManager.TryCloseWindow<ItemSourceDescPanel>();

    /// <summary>
    /// Changes only the description; the title stays as Open has set it.
    /// </summary>
    public void ShowPanel(string desc) => DescLab.Value = desc;

    public void ClosePanel() => Close();
}
