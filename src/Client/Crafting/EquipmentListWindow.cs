namespace Morvex;

/// <summary>
/// Base of the recipe list and the storage list: a main tab for each group of equipment and one more for the list itself,
/// sub tabs that are remembered, a choice of order, and how full the storage is.
/// </summary>
public abstract class EquipmentListWindow : Component
{
    /// <summary>Index of the list's own main tab, which follows those of the groups.</summary>
    protected const int OwnTab = 3;

    /// <summary>The tabs chosen last, remembered until the game is closed. Each kind of list has its own.</summary>
    protected class Memory
    {
        public int LastMainTabIndex;
        public readonly int[] LastSubTabIndex = new int[OwnTab + 1];
    }

    public NewTableList Maintab;
    public NewTableList[] SubTabGroup = [];
    public NewTabCell TmpMainTab,
        TmpSubTab;
    public MyDropDown SortItem;
    public ScrollList MainLSR;
    public Text CapacityText;

    protected abstract Memory Last { get; }

    protected int MainIndex => Last.LastMainTabIndex;
    protected int SubIndex => Last.LastSubTabIndex[MainIndex];

    /// <summary>The equipment group of the selected main tab. Invalid while the list's own tab is selected.</summary>
    protected EquipmentTabs.Group CurrentEquipGroupType => EquipmentTabs.Groups[MainIndex];

    /// <summary>Fills the list for the tabs that are chosen now.</summary>
    protected abstract void ShowTab();

    /// <summary>Called when a main tab was chosen and its sub tab is shown.</summary>
    protected abstract void OnMainTabShown();

    protected void MakeTabs(EquipmentTabs.Tab own, EquipmentTabs.Tab[] ownSubTabs)
    {
        EquipmentTabs.Make(Maintab, TmpMainTab, [.. EquipmentTabs.GroupTabs, own], SwitchMain);
        for (int i = 0; i < SubTabGroup.Length; i++)
            EquipmentTabs.Make(
                SubTabGroup[i],
                TmpSubTab,
                i == OwnTab ? ownSubTabs : EquipmentTabs.TypeTabs(EquipmentTabs.Groups[i]),
                SwitchSub
            );
    }

    /// <summary>Stores which tabs to show the next time a main tab is selected.</summary>
    protected void Remember(int main, int sub) => (Last.LastMainTabIndex, Last.LastSubTabIndex[main]) = (main, sub);

    bool SwitchMain(int index)
    {
        Last.LastMainTabIndex = index;
        for (int i = 0; i < SubTabGroup.Length; i++)
            SubTabGroup[i].Object.Active = i == index;
        SubTabGroup[index].DoSelect(SubIndex);
        OnMainTabShown();
        return true;
    }

    bool SwitchSub(int index)
    {
        Remember(MainIndex, index);
        ShowTab();
        return true;
    }

    public void CapStorageHelper() => WindowFloatup.Add(Words("PutMoreStorageToLimitUp"));

    protected void UpdateCapacity() => CapacityText.Value = $"{ShopUse.Storage}";

    [Observer(GameLogType.InventoryUpdate)]
    public void InventoryUpdate(GameEvent e) => UpdateCapacity();
}
