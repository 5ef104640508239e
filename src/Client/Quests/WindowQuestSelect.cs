/*
 * Shows the quests of one region at a time and leads from a chosen card to the team window. Open
 * stores the slot, and OnWindowOpen lists the quests by region and selects the tab used last, so
 * that SwitchZone fills the cards. A clicked card comes back through CellClick, which opens
 * WindowSubQuest with the slot and the quest. The TeamUIOpen event then closes this window without
 * changing whether the inn is hidden.
 */
namespace Morvex;

/// <summary>The quests, region by region: those that are open, and the next that is not.</summary>
public sealed class WindowQuestSelect : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Window_QuestSelect.prefab";

    /// <summary>Widths in layout units. The card of the locked quest fills the room that is left.</summary>
    const float Room = 1150,
        Card = 374,
        Gap = 14;

    sealed class Memory
    {
        public int Slot;
    }

    public script_Template_QuestCell TmpCell;
    public NewTableList Maintab;

    readonly List<script_Template_QuestCell> CellList = [];
    List<List<QuestProgressInfo>> QuestData = [];
    int CurrentQuestSlotIndex,
        CurrentQuestZone;

    /// <summary>The slot that the window was last opened for. The team window returns to it.</summary>
    public static int SaveSlot
    {
        get => LocalPlayer.ThisRun<Memory>().Slot;
        set => LocalPlayer.ThisRun<Memory>().Slot = value;
    }

    public static WindowQuestSelect? GetInstance() => UIManager.TryGetWindow<WindowQuestSelect>();

    public static void Open(int slotIndex, Action? act = null)
    {
        SaveSlot = slotIndex;
        UIManager.Instance?.OpenWindow<WindowQuestSelect>(PrefabFile, root =>
        {
            root.Get<WindowQuestSelect>()!.UpdateShow(slotIndex);
            act?.Invoke();
        });
    }

    public static void Close(bool showInn)
    {
        if (showInn)
            SystemUIHelper.HideInn(false);
        UIManager.TryCloseWindow<WindowQuestSelect>();
    }

    public void CloseMe() => Close(true);

    public void UpdateShow(int slotIndex) => CurrentQuestSlotIndex = slotIndex;

    public void OnWindowOpen()
    {
        QuestData = [.. ConfigCache.QuestConfig.Quests.GroupBy(quest => quest.QuestZoneID).Select(Listed)];
        // No region has the index -1, so the first SwitchZone after opening fills the cards even
        // if the tab is the same as last time.
        CurrentQuestZone = -1;
        ClientNotifier.Instance.Bind(this);
        // Has to be set before DoSelect, or the first selection would not reach SwitchZone.
        Maintab.OnSwitchTabCallbacks = SwitchZone;
        // The stored index is -1 if the window was closed before a region was shown, and then the
        // first tab is taken.
        Maintab.DoSelect(Math.Max(0, SystemUIHelper.LastGroupIndexIn_WindowQuestList));
        Me.DoUIGuideCheck(TeachUIConditions.QuestList);
    }

    public void OnWindowClose()
    {
        SystemUIHelper.LastGroupIndexIn_WindowQuestList = CurrentQuestZone;
        ClientNotifier.Instance.Unbind(this);
    }

    /// <summary>Lists a region's quests up to the first locked one, which gets the step -1.</summary>
    static List<QuestProgressInfo> Listed(IEnumerable<QuestSource> region)
    {
        var listed = new List<QuestProgressInfo>();
        foreach (var quest in region)
        {
            // A quest without a record gets a temporary entry. If A and B are open and C and D are
            // not, the list is A, B, C.
            listed.Add(Me.GetQuestInfo(quest.SourceID) ?? new() { DataID = quest.SourceID, QuestStep = -1 });
            if (listed[^1].QuestStep < 0)
                break;
        }
        return listed;
    }

    bool SwitchZone(int zone)
    {
        if (zone == CurrentQuestZone)
            return true;
        // A tab without a region only raises a notice; the cards and CurrentQuestZone stay as they
        // were.
        if (QuestData.Get(zone) is not { } quests)
        {
            WindowFloatup.Add(Words("CommonUI_Text_ComingSoon"));
            return false;
        }
        CurrentQuestZone = zone;
        SystemUIHelper.FillCells(quests, CellList, TmpCell, (card, quest) =>
        {
            card.Mark(zone + 1, quests.IndexOf(quest) + 1);
            card.UpdateCell(quest, this);
            // The locked quest is last in the list. After one open card it is 1150 - 388 = 762
            // wide, after two 374.
            card.Rect.SetWidth(quest.QuestStep < 0 ? Room - quests.IndexOf(quest) * (Card + Gap) : Card);
        });
        return true;
    }

    public void CellClick(QuestProgressInfo quest)
    {
        Me.DoGuideClick("QuestBoxClick");
        TeamOutBG.Open(() => ShortCurtain.Before(() => WindowSubQuest.Open(CurrentQuestSlotIndex, quest)));
    }

    [Observer(GameLogType.TeamUIOpen)]
    public void TeamUIOpen(GameEvent e) => Close(false);
}
