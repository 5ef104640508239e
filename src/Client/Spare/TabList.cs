namespace Morvex;

public interface ITabListParent
{
    /// -1: no tab can be selected.
    void TabListSwitch(int index);
}

/// The older strip of tabs, whose cells can be switched off one by one.
public sealed class TabList : Component
{
    public TabListCell[] CellList = [];

    int lastTabIndex = -1;

    [NotCopied]
    public ITabListParent? myParent { get; set; }

    /// Takes the first tab that can be selected when this one cannot.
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

    /// Switches a tab on or off, with its colours.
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

    /// Bound to the cell's button.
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
