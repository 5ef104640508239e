namespace Morvex;

public interface ITabListParent
{
    /// <summary>Called when a tab is selected. `index` is -1 if all tabs are disabled.</summary>
    void TabListSwitch(int index);
}

/// <summary>The older strip of tabs, which can be disabled one by one.</summary>
public sealed class TabList : Component
{
    public TabListCell[] CellList = [];

    int lastTabIndex = -1;

    [NotCopied]
    public ITabListParent? myParent { get; set; }

    /// <summary>Selects this tab, or the first enabled one if it is disabled.</summary>
    public void SwitchTab(int index)
    {
        if (index >= CellList.Length)
            index = 0;
        if (index < 0)
            return;
        var cell = index < CellList.Length && CellList[index].isEnable ? CellList[index] : Array.Find(CellList, static c => c.isEnable);
        if (cell != null)
            SwitchTab(cell);
        else
            myParent?.TabListSwitch(-1);
    }

    public void SwitchTab(TabListCell cell)
    {
        if (cell.CellIndex == lastTabIndex)
            return;
        lastTabIndex = cell.CellIndex;
        myParent?.TabListSwitch(lastTabIndex);
        foreach (var one in CellList)
            one.UpdateSelect(one.CellIndex == lastTabIndex);
    }

    /// <summary>Enables or disables a tab, and changes its colours accordingly.</summary>
    public static void EnableTabBtn(SceneObject tab, bool enable)
    {
        var color = enable ? SystemUIHelper.defaultColor : Color.Bytes(128, 128, 128);
        tab.Get<TabListCell>()?.isEnable = enable;
        tab.Find("Image1")?.Active = false;
        tab.Find("Image2")?.Active = true;
        tab.Find("Text")?.Get<Text>()?.Color = color;
        tab.Find("Image2/Icon")?.Get<Image>()?.Color = enable ? Color.White : color;
        tab.Find("Button")?.Get<Button>()?.Interactable = enable;
    }
}

public sealed class TabListCell : Component
{
    public int CellIndex;
    public bool isEnable = true;
    public Image Image1,
        Image2;

    SceneObject? RedAlart;

    /// <summary>Selects this tab. Bound to the cell's button.</summary>
    public void Press()
    {
        if (isEnable)
            Object.GetAbove<TabList>()?.SwitchTab(this);
    }

    public void UpdateSelect(bool selected) => Image1.Object.Active = selected;

    public void SetRedAlartShow(bool show)
    {
        if (RedAlart.Live() == null)
        {
            if (Image2.Object.Find("RedAlart") is not { } mark)
                return;
            RedAlart = mark;
            mark.Get<Image>()?.FadeTo(0, 0.75f).Ease(Ease.Linear).Loop(-1, LoopWay.YoYo);
        }
        RedAlart!.Active = show;
    }
}
