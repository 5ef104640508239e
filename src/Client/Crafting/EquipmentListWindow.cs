namespace Morvex;

/// What the lists of recipes and of the storage share: a main tab for each group of equipment and one of their own,
/// sub tabs that are remembered, an order to choose, and the count of the storage.
public abstract class EquipmentListWindow : Component
{
    /// The main tab that follows the groups.
    protected const int OwnTab = 3;

    /// The tabs chosen last. Each kind of list keeps its own for the run.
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

    /// Not under the list's own tab.
    protected EquipmentTabs.Group CurrentEquipGroupType => EquipmentTabs.Groups[MainIndex];

    /// Fills the list for the tabs that are chosen now.
    protected abstract void ShowTab();

    /// A main tab is chosen, and its sub tab shown.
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

    /// For the next time that the main tab is selected.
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
