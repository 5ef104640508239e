/*
 * Lets the player browse the looks of the reception desk, preview one, and save or buy it. Opening
 * the window fills one cell for each look that is valid or owned and then selects the look in use.
 * A tap on a cell leads back to SetCurrentView, which stores the choice that both buttons act on.
 * Saving and buying end in the same request with the look's id; buying first passes a price
 * question and a check of the balance.
 */
namespace Morvex;

/// <summary>Chooses the look of the reception desk.</summary>
public sealed class WindowReceptionDesk : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/CashDesk/Window_CashDesk.prefab";

    public Text theName,
        theDecorationPT;
    public FurnitureShowNode furniturenode;
    public CellReceptionDesk TMPCell;
    public SceneObject SaveBtn,
        BuyAndSaveBtn;

    readonly List<CellReceptionDesk> CellList = [];
    ReceptionDeskSource? selected;

    public static int DeskLevel => Me.CurrentReceptionDeskInfo?.Level ?? 0;

    public static void Open() => UIManager.Instance?.OpenWindow<WindowReceptionDesk>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<WindowReceptionDesk>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        // An owned look is listed even when IsValid is false, so the player can still go back to
        // it.
        var looks = ConfigCache.ReceptionDeskSourceArray.Where(look => look.IsValid || Me.isOwnReceptionDesk(look.id));
        SystemUIHelper.FillCells(looks, CellList, TMPCell, (cell, look) => cell.InitCell(look));
        // The cells must be filled before this, because SetCurrentView marks the selected one
        // among them.
        if (Me.CurrentReceptionDeskSource is { } worn)
            SetCurrentView(worn);
    }

    public void OnWindowClose() => furniturenode.DoClean();

    public void SetCurrentView(ReceptionDeskSource look)
    {
        selected = look;
        foreach (var cell in CellList)
            cell.SelectFlag.Active = cell.theSrc == look;
        theName.Value = MultiStringHelper.ReceptionDeskName(look.name);
        theDecorationPT.Value = $"{Words("DecPoint")} {look.GetCurrentModel(DeskLevel)?.DecorationPT}";
        // Without a model for this desk level the node is emptied, or the previous look's model
        // would stay beside the new name.
        if (look.GetCurrentPrefab(DeskLevel) is { } model)
            furniturenode.ShowFurniture(model);
        else
            furniturenode.DoClean();
        // The look in use and a specially locked look get neither button. Another owned look gets
        // Save, and one not owned gets Buy, which stays visible but can't be pressed while MayBuy
        // is false.
        bool other = look.id != Me.CurrentReceptionDeskID && !look.IsSpecialLocked,
            owned = Me.isOwnReceptionDesk(look.id);
        (SaveBtn.Active, BuyAndSaveBtn.Active) = (other && owned, other && !owned);
        BuyAndSaveBtn.Get<Button>()!.Interactable = Me.MayBuy(look);
    }

    public void BtnClick_Save()
    {
        Netware.Instance.ChangeReceptionDeskView(selected!.id);
        Close();
    }

    public void BtnClick_Buy()
    {
        var look = selected!;
        string name = MultiStringHelper.ReceptionDeskName(look.name);
        Close();
        // The button's state dates from the moment the look was selected, so the condition is
        // tested again here.
        if (!Me.MayBuy(look))
            return;
        // A coin price takes precedence: a look with 500 coins and 20 gems is offered for 500
        // coins only.
        if (look.CoinPrice > 0)
            SystemUIHelper.CreateCostCoinConfirm(look.CoinPrice, name, null, () => DoBuyReceptionDesk_Coin(look));
        else
            SystemUIHelper.CreateCostGemConfirm(look.CurrenyPrice, name, null, () => DoBuyReceptionDesk_Gem(look));
    }

    // The server deducts the price.
    static void DoBuyReceptionDesk_Coin(ReceptionDeskSource look)
    {
        // The balance is tested only after the player has agreed. The offer to exchange gets this
        // same method as its callback, so the balance is tested again before the request goes out.
        if (Me.MoneyEnough(look.CoinPrice, 0))
            Netware.Instance.ChangeReceptionDeskView(look.id);
        else
            SystemUIHelper.CreateWarning_ExchangeMoney(look.CoinPrice, () => DoBuyReceptionDesk_Coin(look));
    }

    static void DoBuyReceptionDesk_Gem(ReceptionDeskSource look)
    {
        if (Me.MoneyEnough(0, look.CurrenyPrice))
            Netware.Instance.ChangeReceptionDeskView(look.id);
        else
            SystemUIHelper.CreateWarning_NoCurrency();
    }
}

public sealed class CellReceptionDesk : Component
{
    public Image Icon;
    public SceneObject CurrentUsedFlag,
        OwnedFlag,
        SelectFlag,
        Locked;
    public Text LockedInfo;
    public PanelPrice PriveGroup;

    TickInfo? TimeValidTick;
    /// <summary>
    /// Read once in InitCell. The tick at the end time updates the lock but not this value.
    /// </summary>
    bool ownit;

    [NotCopied]
    public ReceptionDeskSource theSrc { get; private set; }

    public void InitCell(ReceptionDeskSource look)
    {
        (theSrc, ownit) = (look, Me.isOwnReceptionDesk(look.id));
        SystemUIHelper.UpdateSpriteAsync(Icon, look.GetCurrentIcon(WindowReceptionDesk.DeskLevel, small: false) ?? "");
        // The gem price is passed as 0 when there is a coin price, which matches the choice made
        // in BtnClick_Buy.
        PriveGroup.UpdateShow(look.CoinPrice > 0 ? 0 : look.CurrenyPrice, look.CoinPrice);
        CurrentUsedFlag.Active = look.id == Me.CurrentReceptionDeskID;
        OwnedFlag.Active = !CurrentUsedFlag.Active && ownit;
        UpdateBlockInfo();
        // The cell may have been set up before, and a tick left from then would still call it.
        Ticks.Instance.Remove(TimeValidTick);
        if (look.end_time > SystemClock.UtcNow)
            TimeValidTick = Ticks.Instance.Add(look.end_time, UpdateBlockInfo);
    }

    protected override void OnDisable() => Ticks.Instance.Remove(TimeValidTick);

    void UpdateBlockInfo()
    {
        // An owned look shows neither lock nor price, one that may be bought shows its price, and
        // the rest show the lock.
        bool open = Me.MayBuy(theSrc);
        (Locked.Active, PriveGroup.Object.Active, LockedInfo.Value) = (!ownit && !open, !ownit && open, WayTo(theSrc));
    }

    /// <summary>
    /// A special lock hides the ordinary unlock rule. Keeper levels count from zero, so a
    /// TargetRequire of 4 is shown as 5.
    /// </summary>
    static string WayTo(ReceptionDeskSource look) =>
        look.IsSpecialLocked
            ? MultiStringHelper.ReceptionDeskSpecLockInfo(look.SpecLockDesc)
            : look.Unlock switch
            {
                { Type: SourceUnlockType.ByKeeperLevel } rule => MultiStringHelper.Format("XLevelX", rule.TargetRequire + 1),
                { Type: SourceUnlockType.ByBuilding } rule => MultiStringHelper.OpenedByBuilding(rule.TargetID, rule.TargetRequire),
                _ => "",
            };

    public void SelectMe() => Object.GetAbove<WindowReceptionDesk>()!.SetCurrentView(theSrc);
}
