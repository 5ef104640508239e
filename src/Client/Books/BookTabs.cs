namespace Morvex;

/// <summary>The chapters at the side of a book. When folded, they show only icons. The book's frame grows and shrinks with them.</summary>
public sealed class BookTabs : Component
{
    const float xclose = 56,
        xopen = 210,
        Seconds = 0.5f,
        Gap = 12;

    public NewTableList theTabList;
    public SceneObject OpenBtn,
        CloseBtn;

    /// <summary>Windows with the same name here fold and unfold together.</summary>
    public string Book = "";

    /// <summary>Width of the frame without tabs.</summary>
    public float PageWidth;

    float width;

    sealed class Unfolded
    {
        public readonly HashSet<string> Books = [];
    }

    static HashSet<string> OpenBooks => LocalPlayer.ThisRun<Unfolded>().Books;

    public bool TabListOpened => OpenBooks.Contains(Book);

    float Wanted => TabListOpened ? xopen : xclose;

    /// <summary>Shows or hides the tabs without animation. A single page has none.</summary>
    public void Show(bool tabs)
    {
        theTabList.Object.Active = tabs;
        Arrange(Wanted);
    }

    public void TabListOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        OpenBooks.Add(Book);
    }

    public void TabListClose()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        OpenBooks.Remove(Book);
    }

    protected override void OnUpdate(float seconds)
    {
        float step = (xopen - xclose) * seconds / Seconds;
        if (width != Wanted)
            Arrange(Math.Clamp(Wanted, width - step, width + step));
    }

    void Arrange(float to)
    {
        bool shown = theTabList.Object.Active;
        width = to;
        theTabList.Rect.SetWidth(width);
        Rect.SetWidth(PageWidth + (shown ? width + Gap : 0));
        (OpenBtn.Active, CloseBtn.Active) = (shown && !TabListOpened, shown && TabListOpened);
        // The labels appear last, when there is room for them.
        float words = Math.Clamp(1 - (xopen - width) / 40, 0, 1);
        foreach (var tab in theTabList.Tabs)
        foreach (var label in (ReadOnlySpan<Text?>)[tab.ActivedWords, tab.UnactivedWords])
            (label!.Alpha, label.Object.Active) = (words, words > 0);
    }
}
