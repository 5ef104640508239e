namespace Morvex;

/// <summary>A drop-down list. While open, it covers everything else in the window.</summary>
public sealed class MyDropDown : Component, IStepsBack
{
    public MyDropDownItem Tmp;
    public Text CurrentOption;
    public RectTransform SRView,
        Arrow;
    public LayoutGroup ContentRT;

    /// <summary>The options, either as plain texts or as keys of texts. Keys take precedence.</summary>
    public string[] OptionsText = [],
        OptionsText_Tag = [];

    /// <summary>The list's maximum height; a longer list has to scroll.</summary>
    public float MostHeight = float.MaxValue;

    readonly List<MyDropDownItem> CellList = [];
    (Vector2 At, Vector2 Size) place;

    [NotCopied]
    public int Value { get; set; } = -1;

    [NotCopied]
    public Action? OnSelectNew { get; set; }

    public bool Opened { get; private set; }

    public void setAction(Action? act) => OnSelectNew = act;

    public void AddOptions(List<string> opts, Action? act)
    {
        OptionsText = [.. opts];
        InitIt(act);
    }

    public void AddOptions_ML(List<string> optsML) => OptionsText_Tag = [.. optsML];

    /// <summary>Builds the list with nothing selected.</summary>
    public void InitIt(Action? act) => Build(act, -1);

    /// <summary>Builds the list with an option selected, without calling `act`. Corrects an index out of range, which old preferences may have.</summary>
    public void FakeInitIt(Action? act, int setindex)
    {
        Build(act, Math.Clamp(setindex, 0, Math.Max(0, Count - 1)));
        if (Count > 0)
            ShowSelected();
    }

    int Count => OptionsText.Length > 0 ? OptionsText.Length : OptionsText_Tag.Length;

    void Build(Action? act, int selected)
    {
        Close();
        Value = selected;
        Tmp.Object.Active = false;
        for (int i = 0; i < Count; i++)
        {
            var cell = SystemUIHelper.GetObj(i, CellList, Tmp);
            cell.UpdateData(this, i, tagwords(i));
            cell.ShowLine(i < Count - 1);
        }
        SystemUIHelper.HideOtherObj(Count, CellList);
        OnSelectNew = act;
        SRView.SetHeight(Math.Min(MostHeight, Count * Tmp.Rect.Size.Y + ContentRT.Spacing.Y * Math.Max(0, Count - 1)));
    }

    void ShowSelected()
    {
        foreach (var cell in CellList)
            cell.isSelected(cell.Index == Value);
        CurrentOption.Value = tagwords(Value);
    }

    public void SetSelect(int index)
    {
        if (index != Value)
        {
            Value = index;
            ShowSelected();
            OnSelectNew?.Invoke();
        }
        Close();
    }

    public string tagwords(int index) => index < OptionsText_Tag.Length ? Words(OptionsText_Tag[index]) : OptionsText[index];

    /// <summary>Opens the list, or closes it.</summary>
    public void OpenList()
    {
        if (Opened)
        {
            Close();
            return;
        }
        Opened = true;
        Arrow.LocalScale = new(1, -1, 1);
        place = (SRView.AnchoredPosition, SRView.SizeDelta);
        var size = SRView.Size;
        if (Object.GetAbove<RaycastTargetGroup>() is { } window && window.Object != Object)
        {
            SRView.Object.SetParent(window.Object, keepWorld: true);
            SRView.SetSize(size);
        }
        SRView.Object.Active = true;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
    }

    public bool StepBack()
    {
        bool opened = Opened;
        Close();
        return opened;
    }

    void Close()
    {
        Arrow.LocalScale = Vector3.One;
        SRView.Object.Active = false;
        if (!Opened)
            return;
        Opened = false;
        if (SRView.Object.Parent == Object)
            return;
        SRView.Object.SetParent(Object);
        (SRView.LocalScale, SRView.LocalRotation) = (Vector3.One, Quaternion.Identity);
        SRView.LocalPosition = default;
        (SRView.AnchoredPosition, SRView.SizeDelta) = place;
    }

    /// <summary>Closes the list on a press anywhere else.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (!Opened || !World.Pointer.WentDown)
            return;
        for (var at = World.Pointer.Current?.Hit; at != null; at = at.Parent)
            if (at == Object || at == SRView.Object)
                return;
        Close();
    }

    protected override void OnDisable() => Close();

    protected override void OnDestroy() => SRView.Object.Live()?.Destroy();
}

public sealed class MyDropDownItem : Component
{
    public Text text;
    public SceneObject toggle;
    public SceneObject? Line;

    [NotCopied]
    public MyDropDown? pNode { get; private set; }
    public int Index { get; private set; }

    public void OnClick() => pNode?.SetSelect(Index);

    public void UpdateData(MyDropDown owner, int index, string value)
    {
        (pNode, Index, text.Value) = (owner, index, value);
        isSelected(false);
    }

    public void ShowLine(bool show) => Line?.Active = show;

    public void isSelected(bool selected)
    {
        toggle.Active = selected;
        text.Color = selected ? SystemUIHelper.DropDownColor : Color.White;
    }
}
