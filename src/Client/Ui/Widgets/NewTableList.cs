namespace Morvex;

/// <summary>A row of tabs. <see cref="OnSwitchTabCallbacks"/> is called before each switch, and can refuse it.</summary>
public sealed class NewTableList : Component
{
    /// <summary>Returns false to stay on the current tab.</summary>
    public delegate bool OnSwitchTab(int index);

    [NotCopied]
    public NewTabCell[] Tabs = [];

    public int currentindex { get; private set; } = -1;

    [NotCopied]
    public OnSwitchTab? OnSwitchTabCallbacks { get; set; }

    public int TabsLength => Tabs.Length;

    protected override void OnCreate()
    {
        InsertTabs(Object.GetAllBelow<NewTabCell>());
        Array.Sort(Tabs, static (a, b) => a.index.CompareTo(b.index));
        foreach (var tab in Tabs)
            tab.pList = this;
    }

    /// <summary>Replaces all tabs. Each cell must already have its index and this list.</summary>
    public void InsertTabs(List<NewTabCell> cells) => Tabs = [.. cells];

    public void DoSelect(int index, bool dontInvokeCallback = false)
    {
        if (!dontInvokeCallback && OnSwitchTabCallbacks is { } ask && !ask(index))
            return;
        if (Tabs.Length == 0)
            return;
        foreach (var tab in Tabs)
            if (tab.index == index)
                tab.SetSelect();
            else
                tab.DoUnselect();
        currentindex = index;
    }

    /// <summary>Shows or hides the "new" mark. The open tab never has one.</summary>
    public void SetAlart(int index, bool show)
    {
        if (index >= 0 && index < Tabs.Length)
            Tabs[index].ShowAlart(show && index != currentindex);
    }
}

/// <summary>One tab, with different looks for selected and unselected. `caption` in a template is the key of its text.</summary>
public sealed class NewTabCell : Component, ITranslated
{
    public int index;
    public SceneObject Actived,
        Unactived,
        NewFlag;
    public Text? ActivedWords,
        UnactivedWords;
    public string caption = "";

    [NotCopied]
    public NewTableList? pList { get; set; }

    protected override void OnCreate() => Translate();

    public void Translate()
    {
        if (caption != "")
            UpdateText(Words(caption));
    }

    public void DoSelect()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        pList.Live()?.DoSelect(index);
    }

    public void SetSelect()
    {
        (Actived.Active, Unactived.Active, NewFlag.Active) = (true, false, false);
    }

    public void DoUnselect() => (Actived.Active, Unactived.Active) = (false, true);

    public void ShowAlart(bool show) => NewFlag.Active = show;

    public void UpdateText(string tabname)
    {
        ActivedWords?.Value = tabname;
        UnactivedWords?.Value = tabname;
    }
}
