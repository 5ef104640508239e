/*
 * Runs the list, the selection and the slide between list and details. Open calls UpdateShow,
 * which fills the list through CreateCells, places the frame and picks a first hero. Selections go
 * through SelectCell, which sets CurrentHeroID, the state that list cells, details, pages and team
 * buttons share. While the window is open, FindCellUpdate brings changed heroes into the list and
 * redraws the details if the chosen one is concerned.
 */
namespace Morvex;

/// <summary>All heroes. The chosen one stands in the middle. The window slides from the list on their left to their gear and skills on their right.</summary>
public sealed partial class NewWindowHeroList : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/WindowHeroNew.prefab";
    const float SlideSeconds = 0.5f;

    public MyDropDown SelectDropDown;
    public ScrollList MainLSR;
    public RectTransform MainFrame,
        LeftT,
        RightT;
    public SceneObject BtnToDetail,
        BtnToList,
        ToPreBtn,
        ToNextBtn,
        HeroGroupHelperPanel;
    public Button ToWorker;

    /// <summary>
    /// Tells which half is shown or being slid to; ShowWays picks the buttons by it.
    /// </summary>
    bool inDetail;

    public HeroUsage Usage { get; private set; }

    /// <summary>The heroes in the order of the list. Those whom the player hasn't met have nothing but an ID.</summary>
    public List<HeroInfo> CurrentHeroInfos { get; private set; } = [];

    public int CurrentHeroID { get; private set; } = -1;

    /// <summary>
    /// Null when nobody is chosen and also for a hero not met, so callers must check it or be
    /// reachable only for heroes whom the player has.
    /// </summary>
    public HeroInfo? CurrentHeroInfo => Me.GetHero(CurrentHeroID);

    public static NewWindowHeroList? Instance => UIManager.TryGetWindow<NewWindowHeroList>();

    public static void Open(HeroUsage usage, HeroInfo? info, bool todetail, Action<NewWindowHeroList>? act = null) =>
        UIManager.Instance?.OpenWindow<NewWindowHeroList>(PrefabFile, root =>
        {
            var window = root.Get<NewWindowHeroList>()!;
            window.UpdateShow(usage, todetail, info);
            // Runs after UpdateShow, so the caller's action finds the list filled and a hero
            // picked, if there is one.
            act?.Invoke(window);
        });

    public static void Close() => UIManager.TryCloseWindow<NewWindowHeroList>();

    public void CloseMe() => Close();

    /// <summary>
    /// Each registration here has its counterpart in OnWindowClose. One added without the other
    /// would keep calling a closed window.
    /// </summary>
    public void OnWindowOpen()
    {
        _panelequipchange.setInstance(true);
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnItemChanged.Add(UpdateExpItemCount);
        Gamer.DelegateOnHeroInfoChanged.Add(FindCellUpdate);
    }

    public void OnWindowClose()
    {
        _panelequipchange.setInstance(false);
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnItemChanged.Remove(UpdateExpItemCount);
        Gamer.DelegateOnHeroInfoChanged.Remove(FindCellUpdate);
        WindowShopMain.GetInstance()?.refreshHeroFlag();
        // SelectCell ignores the ID that is already chosen. Without this reset, opening the window
        // again on the same hero could skip drawing the details.
        CurrentHeroID = -1;
    }

    public void UpdateShow(HeroUsage usage, bool todetail, HeroInfo? info)
    {
        (Usage, HeroGroupHelperPanel.Active) = (usage, false);
        DisableToWorker(usage != HeroUsage.Normalview);
        UpdateExpItemCount(null);
        SelectDropDown.AddOptions_ML(["Hero_ByPower", "Hero_ByLevel", "Hero_ByProfession"]);
        SelectDropDown.FakeInitIt(CreateCells, LocalPlayer.HeroSortType);
        CreateCells();
        // Comes before the pick, because the details call ShowWays, which reads inDetail. Zero
        // seconds means a jump without animation.
        Slide(todetail && info != null, 0);
        // The given hero comes first, then the first free one outside the team, then the top of
        // the list. The last two read CurrentHeroInfos, so CreateCells must have run. An empty
        // list picks nobody.
        if ((info ?? NextForTeam ?? CurrentHeroInfos.FirstOrDefault()) is { } first)
            Pick(first.DataID);
        if (!inDetail)
            Me.DoUIGuideCheck(TeachUIConditions.HeroList_Left);
    }

    public void CreateCells()
    {
        // Stores the chosen order and sorts the player's heroes before they are read below.
        Me.SortHero(LocalPlayer.HeroSortType = SelectDropDown.Value);
        // A deferred query, run only where the switch spreads it. These entries follow the
        // player's own heroes and don't take part in the sorting.
        var strangers = ConfigCache
            .HeroSourceArray.Where(row => Me.GetHero(row.SourceID) == null)
            .Select(row => new HeroInfo { DataID = row.SourceID });
        // The lists for Quest and Battle differ in one state: the first names EvilBattling, the
        // second Questing. A usage without a case gives an empty list.
        CurrentHeroInfos = Usage switch
        {
            HeroUsage.Normalview or HeroUsage.TownEvent => [.. Me.GetHeros(), .. strangers],
            HeroUsage.Quest => Me.GetHerosBeside(
                HeroState.EvilBattling,
                HeroState.TownTask,
                HeroState.FirmMission,
                HeroState.SecretEnvironment
            ),
            HeroUsage.Battle => Me.GetHerosBeside(
                HeroState.Questing,
                HeroState.TownTask,
                HeroState.FirmMission,
                HeroState.SecretEnvironment
            ),
            _ => [],
        };
        MainLSR.Refill(CurrentHeroInfos.Count);
    }

    void Pick(int heroID)
    {
        SelectCell(heroID);
        // Scrolls only past the first screenful: with 8 cells, index 5 stays put and index 8
        // scrolls. A hero who isn't listed gives -1 and never scrolls.
        int index = CurrentHeroInfos.FindIndex(hero => hero.DataID == heroID);
        if (MainLSR.Cells.Count > 0 && index >= MainLSR.Cells.Count)
            MainLSR.ScrollTo(index);
    }

    public void SelectCell(int heroID)
    {
        if (heroID == CurrentHeroID)
            return;
        // Set before the refresh, because each cell compares its own ID with this one to show that
        // it is selected.
        CurrentHeroID = heroID;
        Gamer.Meet(heroID);
        MainLSR.Refresh();
        UpdateDetail();
    }

    void FindCellUpdate(HeroInfo hero)
    {
        // Puts the new data in the same place without sorting again, so the list doesn't jump.
        // This also replaces the bare entry of a hero who has just been met.
        if (CurrentHeroInfos.FindIndex(listed => listed.DataID == hero.DataID) is >= 0 and var index)
            CurrentHeroInfos[index] = hero;
        MainLSR.Refresh();
        if (hero.DataID == CurrentHeroID)
            UpdateDetail();
    }

    public void TopreOne() => Step(-1);

    public void TonxtOne() => Step(1);

    /// <summary>Selects the next hired hero, wrapping around at the end of the list.</summary>
    void Step(int way)
    {
        // Adding the count keeps the remainder from going negative: with 5 hired and the first
        // chosen, a step back gives (0 - 1 + 5) % 5 = 4, the last.
        var hired = CurrentHeroInfos.FindAll(hero => hero.State != HeroState.UnHired);
        if (hired.Count > 0)
            SelectCell(hired[(hired.FindIndex(hero => hero.DataID == CurrentHeroID) + way + hired.Count) % hired.Count].DataID);
    }

    // ---- sliding

    public void MoveToDetail()
    {
        Me.DoGuideClick("HeroDetailClick");
        Slide(true, SlideSeconds);
    }

    public void MoveToList()
    {
        Me.DoGuideClick("BackToHeroList");
        Slide(false, SlideSeconds);
    }

    void Slide(bool toDetail, float seconds)
    {
        inDetail = toDetail;
        // Both halves must be visible while the frame moves; Arrive hides the one that is left.
        LeftT.Object.Active = RightT.Object.Active = true;
        ShowWays();
        // Ends a slide still under way, so that two don't pull the frame in different directions.
        MainFrame.KillTweens();
        // The details lie one list width to the right: with a list 600 wide, the frame moves to
        // -600, and back to 0 for the list.
        float x = toDetail ? -LeftT.Size.X : 0;
        if (seconds > 0)
            MainFrame.SlideXTo(x, seconds).Ease(Ease.OutCubic).OnDone(Arrive);
        else
            Arrive();

        void Arrive()
        {
            // Sets the exact end position, which is also the whole movement when there is no
            // animation.
            MainFrame.AnchoredPosition = MainFrame.AnchoredPosition with { X = x };
            (LeftT.Object.Active, RightT.Object.Active) = (!toDetail, toDetail);
            if (toDetail)
                Me.DoUIGuideCheck(TeachUIConditions.HeroList_Right);
        }
    }

    /// <summary>
    /// Called after a slide starts and after a selection, since the buttons depend on both the half
    /// and the hero. The way to the details is offered only for a hired hero.
    /// </summary>
    void ShowWays()
    {
        (BtnToList.Active, BtnToDetail.Active) = (inDetail, !inDetail && Me.HasHiredHero(CurrentHeroID));
        ToPreBtn.Active = ToNextBtn.Active = inDetail && CurrentHeroInfos.Count > 1;
    }

    // ---- other windows

    public void DisableToWorker(bool disable) => ToWorker.Interactable = !disable;

    public void SwitchToWorkerList() => SystemUIHelper.OpenWorkerList(null);

    public void OpenTeamAccount() => PanelTeamSetting.Open(false);

    public void ShowHeroGroupHelperPanel() => HeroGroupHelperPanel.Active = true;

    public void HideHeroGroupHelperPanel() => HeroGroupHelperPanel.Active = false;

    /// <summary>Says that this slot isn't in the game yet.</summary>
    public void ClickLockedSlot() => WindowFloatup.Add(Words("HaveNotDesigned"));
}
