using System.Collections;

namespace Morvex;

/// <summary>A book that shows many items per page, with a tab for each chapter.</summary>
public abstract class BookIndex : Component, IWindow
{
    public BookTabs Frame;
    public Text Chapter;
    public NewTabCell CellTmp;
    public SceneObject NextBtn,
        PreBtn;
    public CountBar Collected;

    int[] entries = [];
    int startindex;

    public NewTableList theTabList => Frame.theTabList;

    protected abstract int PrePageItemCount { get; }

    /// <summary>Fills the page, one cell per frame.</summary>
    protected abstract IEnumerator FreshPage(IEnumerable<int> ids);

    public abstract void CloseMe();

    public void OnWindowClose() => StopRoutines();

    protected void ShowChapter(string name, int[] ids, Func<int, bool> owned)
    {
        (Chapter.Value, entries) = (name, ids);
        Collected.Show(ids.Count(owned), ids.Length);
        TurnTo(0);
    }

    public void NextDecPage() => TurnTo(startindex + PrePageItemCount);

    public void PreDecPage() => TurnTo(startindex - PrePageItemCount);

    void TurnTo(int first)
    {
        startindex = first;
        (PreBtn.Active, NextBtn.Active) = (first > 0, first + PrePageItemCount < entries.Length);
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        StopRoutines();
        Run(FreshPage(entries.Skip(first).Take(PrePageItemCount)));
    }
}
