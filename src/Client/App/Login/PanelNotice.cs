/*
 * Shows the announcements that PanelServerList passes in, one cell for each, and marks them as
 * read. Open loads the window and hands the board to a callback, which must call UpdateShow to
 * fill it.
 */
namespace Morvex;

/// <summary>The notice board of the server list.</summary>
public sealed class PanelNotice : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/Panel_Notice.prefab";

    public NoticeCell CellTmp;
    public SceneObject NoNotice;

    /// <summary>
    /// Cells are kept and reused, so the list only grows: after 5 notices, showing 2 hides the last
    /// 3.
    /// </summary>
    readonly List<NoticeCell> Cells = [];

    /// <summary>Returns false if the board can't be opened; `onloaded` is then never called.</summary>
    public static bool Open(Action<PanelNotice> onloaded) =>
        UIManager.Instance is { } windows && windows.OpenWindow<PanelNotice>(PrefabFile, made => onloaded(made.Get<PanelNotice>()!));

    public void UpdateShow(NoticeInfo[] notices)
    {
        // The template is only copied, never shown. Each cell is therefore switched on explicitly
        // below.
        CellTmp.Object.Active = false;
        for (int i = 0; i < notices.Length; i++)
        {
            var cell = SceneNodeHelper.GetOrCreateNewComponent(Cells, i, () => CellTmp.Object.Clone().Get<NoticeCell>()!);
            cell.Object.Active = true;
            cell.UpdateCell(notices[i]);
        }
        for (int i = notices.Length; i < Cells.Count; i++)
            Cells[i].Object.Active = false;
        NoNotice.Active = notices.Length == 0;
    }

    public void CloseMe() => UIManager.TryCloseWindow<PanelNotice>();
}

/// <summary>One announcement. It counts as read once it was shown.</summary>
public sealed class NoticeCell : Component
{
    public Text DateTitle,
        subtitle,
        descinfo;

    public void UpdateCell(NoticeInfo info)
    {
        // The check keeps a notice that is shown again from being recorded twice.
        if (LocalPlayer.IsNewNotice(info))
            LocalPlayer.AddReadedNotice(info);
        subtitle.Value = info.Title;
        // A year of 0 means the notice has no date, so the field is hidden.
        DateTitle.Object.Active = info.Year > 0;
        // The year is passed as text because Format would turn the number 2000 into "2,000".
        DateTitle.Value = MultiStringHelper.Format("NoticeDateFormat", $"{info.Year}", info.Month, info.Day);
        descinfo.Value = info.Content;
    }
}
