/*
 * Runs the window as a whole: opening, choosing a worker, sliding between the list and the detail
 * page, and leaving. Open loads the prefab and calls UpdateShow, which prepares the talent groups
 * and the sorted list before it selects a worker and places the frame. Select is the one step that
 * makes a worker the chosen one; the player's choices reach it through SelectWorker, which asks
 * about unsaved points. OnWindowOpen and OnWindowClose add and remove the same handlers, and
 * closing also resets the choice.
 */
namespace Morvex;

/// <summary>All workers. The list, the chosen worker and the points are side by side, and the window shows two of the three.</summary>
public sealed partial class NewWindowWorkerList : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WindowWorkerNew.prefab";
    /// <summary>
    /// The pages lie side by side in MainFrame, which moves 678 units to the left to go from the
    /// list to the details.
    /// </summary>
    const float ListX = -546,
        DetailX = -1224,
        SlideSeconds = 0.5f;
    const int Nobody = -1,
        ExpItem = 3;

    public ScrollList MainLSR;
    public RectTransform MainFrame;
    public SceneObject LeftT,
        RightT,
        BtnToDetail,
        BtnToList,
        Paging,
        CraftGroupHelperPanel;
    public Button HeroSwitch;
    public Text HireSlots,
        ExpItemCount;
    public Text[] GroupDescs = [];

    /// <summary>
    /// Set in UpdateShow, and needed by UpdateDetail for the group of the chosen worker.
    /// </summary>
    CraftGroups groups;

    public int CurrentWorkerID { get; private set; } = Nobody;

    /// <summary>The chosen worker's record, or null if they are still locked.</summary>
    public WorkerInfo? CurrentWorkerInfo => Me.GetWorker(CurrentWorkerID);

    /// <summary>
    /// Fetched again on each access, so indexes are only good until the next SortWorker.
    /// </summary>
    static IReadOnlyList<WorkerBriefInfo> Entries => Me.Get_WorkerBriefInfoList();

    /// <summary>Number of unlocked workers. They come first in the list.</summary>
    static int CurrentLength => Entries.Count(entry => entry.Unlocked);

    public static NewWindowWorkerList? GetInstance() => UIManager.TryGetWindow<NewWindowWorkerList>();

    /// <summary>Opens the window at this worker's points or, if `info` is null, at the list.</summary>
    public static void Open(WorkerInfo? info, Action<NewWindowWorkerList>? act = null) =>
        UIManager.Instance?.OpenWindow<NewWindowWorkerList>(PrefabFile, root =>
        {
            var window = root.Get<NewWindowWorkerList>()!;
            // Runs before `act`, which therefore finds a worker already chosen.
            window.UpdateShow(info);
            act?.Invoke(window);
        });

    public static void Close() => GetInstance()?.CloseMe();

    public void CloseMe() => checkChange(UIManager.TryCloseWindow<NewWindowWorkerList>);

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnItemChanged.Add(OnItemChanged);
        Gamer.DelegateOnWorkerInfoChanged.Add(OnWorkerChanged);
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnItemChanged.Remove(OnItemChanged);
        Gamer.DelegateOnWorkerInfoChanged.Remove(OnWorkerChanged);
        // Together with the next line this forgets the choice, so that nothing unsaved is left
        // when the window opens again.
        tmpCraftAdd.Clear();
        CurrentWorkerID = Nobody;
        ModelNode.Cleaner();
        WindowShopMain.GetInstance()?.refreshWorkerFlag();
    }

    void UpdateShow(WorkerInfo? direct)
    {
        groups = CraftGroups.Of(ConfigCache.WorkerSourceArray);
        // Three texts at most, in the order least, middle, most; GroupDescs must not be longer.
        int[] points = [groups.Least, groups.Middle, groups.Most];
        for (int i = 0; i < GroupDescs.Length; i++)
            GroupDescs[i].Value = MultiStringHelper.Format("CraftGroupHelper_GroupDesc", points[i]);
        HideCraftGroupHelperPanel();
        HeroSwitch.Object.Active = HeroSwitch.Interactable = direct == null; // hidden if opened for one worker: the player then goes back, not on to the heroes
        ShowHireSlots();
        ShowExpItems();
        // Has to come before Refill and Entries[0], which depend on the order of the list.
        Me.SortWorker();
        MainLSR.Refill(Entries.Count);
        Select(direct?.DataID ?? Entries[0].WorkerID);
        Slide(toDetail: direct != null, 0);
    }

    // ---- choosing

    public void SelectWorker(int id)
    {
        // Select drops unsaved points, so pressing the worker who is already chosen must do
        // nothing.
        if (id != CurrentWorkerID)
            checkChange(() => Select(id));
    }

    public void ToTheOne(WorkerInfo worker) => SelectWorker(worker.DataID);

    public void TonxtOne() => Page(1);

    public void TopreOne() => Page(-1);

    /// <summary>
    /// Goes round the unlocked workers only. With 5 of them, going on from index 4 gives 5 and
    /// wraps to 0, and going back from 0 gives -1 and wraps to 4. From a locked worker further
    /// down, such as index 7, both ways lead to 0.
    /// </summary>
    void Page(int way)
    {
        int next = Entries.TakeWhile(entry => entry.WorkerID != CurrentWorkerID).Count() + way;
        SelectWorker(
            Entries[
                next < 0 ? CurrentLength - 1
                : next < CurrentLength ? next
                : 0
            ].WorkerID
        );
    }

    void Select(int id)
    {
        // The points belong to the previous worker and would otherwise be subtracted from the free
        // points of the new one.
        tmpCraftAdd.Clear();
        CurrentWorkerID = id;
        // A locked worker keeps the mark as new. It is removed before UpdateDetail, whose refresh
        // of the list reads it.
        if (CurrentWorkerInfo != null)
            LocalPlayer.UnlockedNewWorker = [.. LocalPlayer.UnlockedNewWorker.Where(fresh => fresh != id)];
        ShowModel();
        UpdateDetail();
    }

    // ---- the two pages

    public void MoveToDetail()
    {
        Me.DoGuideClick("WorkerDetailClick");
        Slide(toDetail: true, SlideSeconds);
    }

    public void MoveToList() => Slide(toDetail: false, SlideSeconds);

    void Slide(bool toDetail, float seconds)
    {
        // While the frame moves, both pages are visible and the navigation buttons are hidden;
        // Arrive then leaves only what belongs to the page reached.
        BtnToDetail.Active = BtnToList.Active = Paging.Active = false;
        LeftT.Active = RightT.Active = true;
        float x = toDetail ? DetailX : ListX;
        // Stops an earlier slide, so that two of them don't move the frame at once.
        MainFrame.KillTweens();
        if (seconds > 0)
            MainFrame.SlideXTo(x, seconds).Ease(Ease.OutCubic).OnDone(Arrive);
        else
            Arrive();

        void Arrive()
        {
            // Sets the exact position, which is also the only move when `seconds` is 0.
            MainFrame.AnchoredPosition = MainFrame.AnchoredPosition with { X = x };
            LeftT.Active = !toDetail;
            RightT.Active = toDetail;
            BtnToDetail.Active = !toDetail;
            BtnToList.Active = toDetail;
            Paging.Active = toDetail && CurrentLength > 1;
            Me.DoUIGuideCheck(toDetail ? TeachUIConditions.WorkerList_Right : TeachUIConditions.WorkerList_Left);
        }
    }

    // ---- ways out

    public void SwitchToHeroList()
    {
        if (Me.BriefData.HasUnlockFeature(Feature.UnlockHeroMenu))
            checkChange(() => SystemUIHelper.OpenHeroList(HeroUsage.Normalview, null, false, null, closeall: true));
        else
            SystemUIHelper.TellWhatOpens(Feature.UnlockHeroMenu, MultiStringHelper.GetTheName("unlockname_yx"));
    }

    public void GotoBuilding(int building)
    {
        // Checked first, so that the player isn't asked to give up points for a trip that can't
        // start.
        if (TownWay.IsOpen())
            checkChange(() => TownWay.Go(building));
    }

    public void GotoTownBuilding()
    {
        if (CurrentWorkerInfo is not { } worker || Gamer.FindBuildingByWorkerID(worker.DataID) is not { } building || !TownWay.IsOpen())
            return;
        // Unsaved points are settled before the offer, so the checkChange in GotoBuilding normally
        // passes straight through.
        checkChange(() =>
            TownWay.Offer(building, worker.AtTopLevel ? Words("BCW_CostToGetBuffer") : Words("BCW_CostToLimitUp"), GotoBuilding)
        );
    }

    public void OpenCraftAccount() => CraftAccountList.Open();

    public void UseExpItem()
    {
        if (CurrentWorkerInfo != null && ConfigCache.ItemSourceArray.GetBySourceID(ExpItem) is { } tea)
            UseExpConfirm.Open(tea, CurrentWorkerID);
    }

    public void PtHelp() => WindowFloatup.Add(Words("WorkerLevelUpCraftDesc"));

    public void ShowCraftGroupHelperPanel() => CraftGroupHelperPanel.Active = true;

    public void HideCraftGroupHelperPanel() => CraftGroupHelperPanel.Active = false;

    // ---- news

    void ShowHireSlots() => HireSlots.Value = $"{Me.GetHiredWorkerCount()}/{Me.DetailData.CurrentWorkerHireCapacity + Me.extraWorkerCount}";

    /// <summary>
    /// An item the player has no record of counts as 0.
    /// </summary>
    void ShowExpItems() => ExpItemCount.Value = $"×{Me.GetMyItem(ExpItem)?.Count ?? 0}";

    [Observer(GameLogType.WorkerSlotUpdate)]
    public void WorkerSlotUpdate(GameEvent e) => ShowHireSlots();

    void OnItemChanged(ItemInfo item) => ShowExpItems();

    /// <summary>Keeps unsaved points unless the worker has too few left.</summary>
    void OnWorkerChanged(WorkerInfo worker)
    {
        // This is about the chosen worker, who needn't be the one in the news. With 3 points
        // unsaved and only 2 left in the record it is -1, and all unsaved ones are dropped.
        if (SkillPtsOverage < 0)
            tmpCraftAdd.Clear();
        // Different counts mean that the brief list is behind the records, so it is sorted before
        // UpdateDetail refreshes the cells.
        if (Me.DetailData.WorkerInfos.Count != CurrentLength)
            Me.SortWorker();
        ShowHireSlots();
        UpdateDetail();
    }
}
