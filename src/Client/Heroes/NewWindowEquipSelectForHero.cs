/*
 * Lets the player choose the piece for one slot of one hero. Open loads the window and calls
 * UpdateShow, which reads the worn piece, gathers the candidates and calls SortItems to fill the
 * cells; ShowMark then draws the choice. A press on a cell goes through SelectEquip to SaveEquip,
 * which changes only the mark. The worn piece stays as it is until QuitSelect compares the mark
 * with it and applies the difference, while CloseMe leaves without applying anything. With nothing
 * to list, the window offers GotoBuild instead.
 */
namespace Morvex;

/// <summary>Lists what a hero could wear in one slot. The piece that the player marks is put on when they confirm.</summary>
public sealed class NewWindowEquipSelectForHero : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/NewWindowEquipSelectForHero.prefab";
    /// <summary>
    /// Index of "Gear_ByPower" among the options that UpdateShow adds, so the two must keep the
    /// same order. Any other value sorts by liking.
    /// </summary>
    const int ByPower = 0;

    sealed class Memory
    {
        public int SortType;
    }

    public NewSelectEquipCell TmpCell;
    public MyDropDown SortSelector;
    public SceneObject NoItemTitle,
        HaveItemGroup,
        SaveClose;
    public Button buildbtn;
    public Text Title;

    readonly List<NewSelectEquipCell> CanSelectEquipCells = [];
    /// <summary>
    /// Leaves out the worn piece, which SortItems puts in front of the sorted rest.
    /// </summary>
    List<EquipmentInfo> _equipments = [];
    HeroInfo hero;
    int slotid;
    EquipmentInfo? worn;

    /// <summary>The kind of equipment that the player has marked, or null if the slot should be empty.</summary>
    EquipmentKey? marked;

    public static void Open(int heroID, int slot) =>
        UIManager.Instance?.OpenWindow<NewWindowEquipSelectForHero>(PrefabFile, root =>
            root.Get<NewWindowEquipSelectForHero>()!.UpdateShow(heroID, slot)
        );

    /// <summary>The type that the hero likes best in this slot among those that the player can craft, or null.</summary>
    EquipmentType? gotobp =>
        (hero.Source!.GetSlotHobbyData(slotid) ?? [])
            .OrderBy(liking => liking.Hobby)
            .FirstOrDefault(liking =>
                Me.OwnBlueprints.Any(recipe => recipe.HasUnlock && recipe.ProductEquipmentSource?.Type == liking.Equipment)
            )
            ?.Equipment;

    public void UpdateShow(int heroID, int slot)
    {
        (hero, slotid, worn) = (Me.GetHero(heroID)!, slot, Me.GetEquippingEquipment(heroID, slot));
        // The mark starts on the worn piece, so confirming without a press changes nothing.
        marked = worn?.Key;
        Title.Value = MultiStringHelper.Format("Named", MultiStringHelper.HeroName(heroID), NewHeroEquipmentSlotCell.Name(slot));
        // Pieces with the worn piece's key are dropped as well as broken ones. Cells compare keys
        // to show the mark, so two cells with one key would be marked together.
        _equipments = Me.GetEquipmentsByTypes(
                hero.Source!.GetCanEquipTypes(slot),
                includeEquiping: false,
                includeCanntSale: true,
                includeLocked: true
            )
            .FindAll(piece => !piece.Broken && piece.Key != worn?.Key)
            .FilterSameIDAndQualityItems();
        bool any = worn != null || _equipments.Count > 0;
        (NoItemTitle.Active, HaveItemGroup.Active, SaveClose.Active) = (!any, any, any);
        buildbtn.Object.Active = !any;
        EquipmentLook.Offer(buildbtn, gotobp != null);
        SortSelector.AddOptions_ML(["Gear_ByPower", "Gear_ByLiking"]);
        // The remembered order has to be in the selector before SortItems runs, because SortItems
        // reads it from there and stores it again.
        SortSelector.FakeInitIt(SortItems, LocalPlayer.ThisRun<Memory>().SortType);
        SortItems();
        if (any)
            Me.DoUIGuideCheck(TeachUIConditions.HeroChangeEquipmentPanel);
    }

    public void SortItems()
    {
        LocalPlayer.ThisRun<Memory>().SortType = SortSelector.Value;
        // The other criterion breaks ties, and a lower hobby value means better liked. Take a
        // disliked piece of power 80, a common one of 50 and a liked one of 50: by power they come
        // as 80, liked 50, common 50; by liking as liked 50, common 50, 80.
        var sorted =
            SortSelector.Value == ByPower
                ? _equipments.OrderByDescending(piece => piece.MyPower).ThenBy(Liking)
                : _equipments.OrderBy(Liking).ThenByDescending(piece => piece.MyPower);
        SystemUIHelper.FillCells(worn == null ? sorted : sorted.Prepend(worn), CanSelectEquipCells, TmpCell, (cell, piece) =>
            cell.UpdateData(this, hero, slotid, piece)
        );
        // The cells may hold other pieces after filling, so mark, colours and button are drawn
        // anew.
        ShowMark();

        EquipmentHobbyType Liking(EquipmentInfo piece) => hero.Source!.GetHobby(slotid, piece.Source!.Type);
    }

    /// <summary>Marks a piece, or unmarks it if it is marked already.</summary>
    public void SaveEquip(EquipmentKey key)
    {
        marked = marked == key ? null : key;
        ShowMark();
    }

    void ShowMark()
    {
        // Stays null when nothing is marked; no cell then counts as stronger.
        int? currentpower = marked is { } key ? GameCalculator.getEquipPower(key.DataID, key.eQuality) : null;
        foreach (var cell in CanSelectEquipCells)
        {
            cell.ShowCurrentFlag(marked);
            cell.UpdatePowerColor(currentpower);
        }
        SaveClose.Get<Button>()!.Style = Undecided ? "button.dull" : "button.primary";
        // SaveClose is inactive when there is nothing to list, yet this still runs, hence the
        // search among inactive objects. The label announces a removal once the worn piece is
        // unmarked.
        SaveClose.GetBelow<Text>(inactiveToo: true)!.Value = Words(marked == null && worn != null ? "Dress_Discard" : "Gear_Save");
    }

    /// <summary>True if the slot is empty and nothing is marked.</summary>
    bool Undecided => marked == null && worn == null;

    public void QuitSelect()
    {
        if (Undecided)
            WindowFloatup.Add(Words("Gear_NothingChosen"));
        // With A worn, a mark on A does nothing, no mark takes A off, and a mark on B puts B on.
        // The request is sent only if EquipToHero returns true.
        if (marked != worn?.Key)
        {
            if (marked is not { } key)
                PanelChangeEquip.TakeOff(hero.DataID, slotid);
            else if (Me.EquipToHero(key, hero.DataID, slotid))
                Netware.Instance.RequestEquipToHero(key.DataID, key.eQuality, hero.DataID, slotid);
            PanelChangeEquip.OutSideCheckPower();
        }
        CloseMe();
        NewWindowHeroList.Instance?.PlayIdleAnim();
    }

    public void CloseMe()
    {
        Me.DoGuideClick("CloseECPanel");
        UIManager.TryCloseWindow<NewWindowEquipSelectForHero>();
    }

    public void GotoBuild()
    {
        // A recipe is looked for first, then an idle production slot, where a negative index means
        // that none is free. Each failure has its own message and leaves this window open.
        if (gotobp is not { } type)
            WindowFloatup.Add(Words("NoBluePrintForThisHero"));
        else if (Me.New_GetIdleProductSlotIndex(false) is >= 0 and var slot)
        {
            UIManager.TryCloseWindow<NewWindowEquipSelectForHero>();
            SystemUIHelper.OpenProduce(slot, (int)type, false);
        }
        else
            WindowWarning.Open(Words("NoFreeProductSlot"), "", true);
    }
}

/// <summary>One piece to choose from.</summary>
public sealed class NewSelectEquipCell : GearCell, IFlips
{
    public SceneObject CurrentEquipFlag,
        WornFlag,
        StrongerFlag;
    public Text EquipName;

    /// <summary>
    /// Receives the press in SelectEquip, so UpdateData has to run before the cell can be used.
    /// </summary>
    NewWindowEquipSelectForHero pList;
    EquipmentKey _equipKey;

    public void UpdateData(NewWindowEquipSelectForHero owner, HeroInfo hero, int slot, EquipmentInfo piece)
    {
        pList = owner;
        _equipKey = piece.Key;
        EquipName.Value = MultiStringHelper.EquipName(piece.DataID);
        WornFlag.Active = piece.HaveEquipped;
        // Sets SlotPower, which UpdatePowerColor compares later, so the cell must be filled before
        // the marks are drawn.
        Show(hero, slot, piece);
    }

    public void ShowCurrentFlag(EquipmentKey? marked) => CurrentEquipFlag.Active = marked == _equipKey;

    /// <summary>Shows the power in green, with an arrow, if it is higher than that of the marked piece.</summary>
    public void UpdatePowerColor(int? markedPower)
    {
        // Equal power isn't stronger: against 100, a piece of 120 gets the arrow and one of 100
        // doesn't. A comparison with null is false.
        StrongerFlag.Active = SlotPower > markedPower;
        PowerValue.Color = StrongerFlag.Active ? SystemUIHelper.ColorGreen : Color.White;
    }

    public void SelectEquip() => pList.SaveEquip(_equipKey);
}
