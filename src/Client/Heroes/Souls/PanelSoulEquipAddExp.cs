namespace Morvex;

/// <summary>Feeds pieces from the storage to a soul equipment, up to its next level.</summary>
public sealed class PanelSoulEquipAddExp : SoulView, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/SoulEquip/PanelSoulEquipAddExp.prefab";

    /// <summary>Remembers the last tab until the game closes.</summary>
    sealed class Memory
    {
        public int Tab;
    }

    public NewTableList Tabs;
    public ScrollList Foods;
    public SceneObject Empty;
    public Image Icon;
    public PredictionExpBar Bar;
    public Text Exp,
        Food;
    public Button Submit;
    public SoulEquipUpgradeEnd UpgradeEnd;

    readonly List<EquipmentInfo> selection = [];
    readonly AwaitedAnswer answer = new();
    int shownLevel;

    public List<EquipmentInfo> Candidates { get; private set; } = [];

    public HeroSource Hero => ConfigCache.HeroSourceArray.GetBySourceID(HeroID)!;

    int SelectedExp => selection.Sum(piece => piece.SoulExp(Hero));

    /// <summary>True until the selected pieces suffice for the next level. The last one may exceed it.</summary>
    public bool CanAddExp => !answer.Pending && Soul!.Exp + SelectedExp < Soul.CurrentExpTarget;

    public static PanelSoulEquipAddExp? GetInstance() => UIManager.TryGetWindow<PanelSoulEquipAddExp>();

    public static void Open(int heroID) =>
        UIManager.Instance?.OpenWindow<PanelSoulEquipAddExp>(PrefabFile, root => root.Get<PanelSoulEquipAddExp>()!.InitCell(heroID));

    public void CloseMe() => UIManager.TryCloseWindow<PanelSoulEquipAddExp>();

    public void OnWindowOpen() => UpgradeEnd.CloseView();

    protected override void OnSoulChanged(SoulEquipInfo soul)
    {
        if (soul.HeroID == HeroID && soul.CurrentLevel > shownLevel)
            UpgradeEnd.OpenView(shownLevel, soul);
        base.OnSoulChanged(soul);
    }

    protected override void UpdateShow()
    {
        answer.End();
        selection.Clear();
        shownLevel = Soul!.CurrentLevel;
        SystemUIHelper.UpdateSpriteAsync(Icon, Soul.Source!.IconPath);
        Tabs.OnSwitchTabCallbacks = ShowGroup;
        Tabs.DoSelect(LocalPlayer.ThisRun<Memory>().Tab);
        ShowSelection();
    }

    bool ShowGroup(int tab)
    {
        var group = EquipmentTabs.Groups[LocalPlayer.ThisRun<Memory>().Tab = tab];
        Candidates =
        [
            .. Me.GetEquipmentsByTypeRange(group.First, group.Last, includeEquiping: false, includeCanntSale: false, includeLocked: true)
                .Where(piece => Soul!.Eats(piece, Hero))
                .OrderBy(piece => piece.SoulExp(Hero)),
        ];
        Empty.Active = Candidates.Count == 0;
        Foods.Refill(Candidates.Count);
        return true;
    }

    void ShowSelection()
    {
        ShowGrowth(Soul!, SelectedExp, Bar, Exp, Food);
        Submit.Object.Active = Soul!.Exp < Soul.MaxExp;
        Submit.Interactable = selection.Count > 0;
        Foods.Refresh();
    }

    public bool ContainEquip(EquipmentInfo piece) => selection.Contains(piece);

    public void AddToEatList(EquipmentInfo piece)
    {
        if (CanAddExp)
            selection.Add(piece);
        ShowSelection();
    }

    public void RemoveFromEatList(EquipmentInfo piece)
    {
        selection.Remove(piece);
        ShowSelection();
    }

    /// <summary>Deselects locked pieces. Call after a kind was locked or unlocked.</summary>
    public void UpdateLocker()
    {
        selection.RemoveAll(piece => Me.isLockedNotForSale(piece.DataID, piece.eQuality));
        ShowSelection();
    }

    public void ClickSubmit() => SystemUIHelper.CreateWarning(Words("SoulEquip_confirm"), "", false, null, () =>
        {
            if (selection.Count == 0 || !answer.Begin())
                return;
            Netware.Instance.RequestAddSoulEquipExp(HeroID, selection.ConvertAll(piece => piece.Key));
            selection.Clear();
            ShowSelection();
        });
}

/// <summary>One piece that could be fed.</summary>
public sealed class SoulEquipEatCell : Component, IListCell, IFlips
{
    public EquipmentTile Tile;
    public Image PowerIcon;
    public Text EName,
        PowerValue,
        PriceValue,
        ExpValue;
    public SceneObject LockFlag,
        UnLockFlag,
        Selected;

    EquipmentInfo piece;

    static PanelSoulEquipAddExp Window => PanelSoulEquipAddExp.GetInstance()!;

    public void ScrollCellIndex(int index)
    {
        piece = Window.Candidates[index];
        var (id, quality) = piece.Key;
        Tile.Show(piece.Key);
        EquipmentLook.Power(id, quality, PowerValue, PowerIcon);
        (EName.Value, ExpValue.Value) = (MultiStringHelper.EquipName(id), MultiStringHelper.Format("Soul_Exp", piece.SoulExp(Window.Hero)));
        PriceValue.Value =
            $"{(Me.GetUnlockedBlueprintInfo(id) is { } recipe ? GameFormula.getEquipmentPriceInDeatailShow(id, quality, recipe) : GameFormula.getEquipmentBasePrice(id, quality)):N0}";
        LockFlag.Active = Me.isLockedNotForSale(id, quality);
        (UnLockFlag.Active, Selected.Active) = (!LockFlag.Active, Window.ContainEquip(piece));
    }

    public void ClickUseItem()
    {
        if (Window.ContainEquip(piece))
            Window.RemoveFromEatList(piece);
        else if (!LockFlag.Active)
            Window.AddToEatList(piece);
    }

    public void Btn_LockIt() => Lock(true);

    public void Btn_UnLockIt() => Lock(false);

    void Lock(bool locked)
    {
        Me.KeepFromSale(piece.Key, locked);
        Window.UpdateLocker();
    }
}

/// <summary>Announces that a soul equipment has reached a new level.</summary>
public sealed class SoulEquipUpgradeEnd : Component
{
    public Image Grown;
    public Text FinalLevel,
        OldHp,
        NewHp;

    public void OpenView(int oldLevel, SoulEquipInfo soul)
    {
        Object.Active = true;
        SystemUIHelper.UpdateSpriteAsync(Grown, soul.Source!.IconPath);
        FinalLevel.Value = MultiStringHelper.Format("XLevelX", soul.CurrentLevel + 1);
        (OldHp.Value, NewHp.Value) = (
            $"{soul.Source.LevelDatas.GetByIndex(oldLevel).ThisLevelHP}",
            $"{soul.CurrentLevelData?.ThisLevelHP}"
        );
    }

    public void CloseView() => Object.Active = false;
}
