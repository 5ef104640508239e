/*
 * Sells a pack as a row of steps that are bought in order. UpdateShow finds the current pack,
 * fills a PackageCell for each step and selects the next unsold one. The cell passes the selection
 * to SelectCell, which updates PackageDetail and decides whether its button is on. What is sold is
 * worked out from the completed orders in Me, so a purchase only has to trigger UpdateShow. A
 * timer calls CurTimeOver when the pack ends or another begins.
 */
namespace Morvex;

/// <summary>The pack whose steps are bought one after the other.</summary>
public sealed class PanelSellPackage : Component
{
    public PackageCell TMPCell;
    public PackageDetail PackageDetailObj;
    public SceneObject TimeGroup;
    public Text TimeOverLab;

    readonly List<PackageCell> CellList = [];
    /// <summary>
    /// Serves both the countdown to the end of a pack and the wait for the next one. UpdateLeftTime
    /// stops it before it starts either.
    /// </summary>
    readonly TickSlot TimeOverTick = new();
    PackageCell? CurrentCell;
    CascadePurchaseSource? CurSource;

    /// <summary>
    /// Equal begin and end times mean that the pack has no time limit.
    /// </summary>
    public bool isActiveSource => CurSource is { } pack && (pack.BeginTime == pack.EndTime || pack.EndTime > SystemClock.UtcNow);

    CascadePurchaseItem[] Steps => CurSource?.Purchases ?? [];

    /// <summary>
    /// While steps are sold in order, this is also the index of the next one to buy: with steps 0
    /// and 1 sold it is 2. It equals Steps.Length when all are sold.
    /// </summary>
    public int BoughtCount => Steps.Count(IsSold);

    /// <summary>
    /// Steps are matched by product identifier, so two steps of a pack must not share one, or a
    /// single order would mark both as sold.
    /// </summary>
    public static bool IsSold(CascadePurchaseItem step) =>
        Me.CompletedCurCascadePurchases.Exists(order => order.ItemIdentifier == step.PurchaseIdentifier);

    protected override void OnEnable()
    {
        Gamer.DelegateOnPurchaseCompleted.Add(OnPurchased);
        UpdateShow();
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnPurchaseCompleted.Remove(OnPurchased);
        // OnEnable starts the timer again through UpdateShow.
        TimeOverTick.Stop();
    }

    void OnPurchased(PurchaseInfo order)
    {
        if (order.ItemType == PurchaseItemType.Cascade)
            UpdateShow();
    }

    /// <summary>Updates the page, and selects the next step to buy or, if all are sold, the last one.</summary>
    public void UpdateShow()
    {
        (CurrentCell, CurSource) = (null, ConfigCache.CascadePurchaseArray.GetBySourceID(Me.CurCascadePurchaseID));
        UpdateLeftTime();
        // Has to come before the selection, which takes its cell from CellList.
        SystemUIHelper.FillCells(Steps.Index(), CellList, TMPCell, (cell, step) => cell.InitCell(step.Item, step.Index, this));
        PackageDetailObj.Object.Active = Steps.Length > 0;
        // CurrentCell was set to null above, since SelectCell would otherwise return early for the
        // same cell and leave old details on show. The index is capped: with 5 of 5 steps sold,
        // Min(5, 4) selects the last.
        if (Steps.Length > 0)
            CellList[Math.Min(BoughtCount, Steps.Length - 1)].DoSelectMe();
    }

    public void SelectCell(PackageCell cell)
    {
        if (cell == CurrentCell)
            return;
        CurrentCell?.UnSelect();
        CurrentCell = cell;
        // Only the next unsold step can be bought, and only while the pack is active. Once all are
        // sold, no step is found at BoughtCount and the button stays off.
        PackageDetailObj.UpdateView(cell.CurrentItem, canBuy: isActiveSource && Steps.ElementAtOrDefault(BoughtCount) == cell.CurrentItem);
    }

    public void ClickBuy()
    {
        if (CurrentCell != null && CurSource != null)
            PurchaseManager.BuyCascadePurchaseItem(CurrentCell.CurrentItem, CurSource);
    }

    public void DoClean() => PackageDetailObj.Details.DoClean();

    void UpdateLeftTime()
    {
        TimeOverTick.Stop();
        TimeGroup.Active = CurSource != null && CurSource.BeginTime != CurSource.EndTime;
        TimeOverLab.Value = Words("Label_TimeOver");
        // A limited pack counts down to its end. With an unlimited pack or none, the page waits
        // for the next limited one, and one second longer so that its begin has passed.
        if (TimeGroup.Active)
            TimeOverTick.CountDown(CurSource!.EndTime, ShowLeft, CurTimeOver);
        else if (NextToBegin() is { } next)
            TimeOverTick.At(next.BeginTime.AddSeconds(1), CurTimeOver);
    }

    /// <summary>
    /// Null if no limited pack is still to come. Unlimited packs are left out, as their begin time
    /// means nothing.
    /// </summary>
    static CascadePurchaseSource? NextToBegin() =>
        ConfigCache
            .CascadePurchaseArray.Where(static pack => pack.BeginTime != pack.EndTime && pack.BeginTime > SystemClock.UtcNow)
            .MinBy(static pack => pack.BeginTime);

    /// <summary>
    /// Days drops the hours: 1 day and 23 hours is still shown as a time, while 2 days and 23 hours
    /// is shown as 2 days.
    /// </summary>
    void ShowLeft(TimeSpan left) =>
        TimeOverLab.Value = left.Days < 2 ? TimeHelper.GetRemainTimeStr3(left) : MultiStringHelper.Format("TimeFormat7", left.Days);

    void CurTimeOver()
    {
        // UpdateShow looks the pack up by Me.CurCascadePurchaseID, so the ID must be updated
        // first.
        Me.UpdateCurCascadePurchaseID();
        UpdateShow();
    }
}

/// <summary>One step in the list, with its gems and the item that comes with them.</summary>
public sealed class PackageCell : Component
{
    const string Blueprints = "Assets/Sprites/UI/GameCommandIcon/46_icon7.png";

    public Image SplitObj;
    public SceneObject SelectFlag,
        SellFlag,
        Block;
    public Text PriceLab,
        GoodName;
    public CellGameCommand GameCommandCell,
        GemPackage;

    PanelSellPackage? pNode;

    [NotCopied]
    public CascadePurchaseItem CurrentItem { get; private set; } = new();

    /// <summary>
    /// A step is blocked while fewer steps are sold than come before it. With one sold, index 1 is
    /// free, as 1 &lt; 1 is false, and index 2 is blocked. The selection is cleared too, so the
    /// panel selects a cell only after filling them.
    /// </summary>
    public void InitCell(CascadePurchaseItem step, int index, PanelSellPackage panel)
    {
        (CurrentItem, pNode, Object.Name) = (step, panel, $"Step{index + 1}");
        (SelectFlag.Active, SellFlag.Active, Block.Active) = (false, PanelSellPackage.IsSold(step), panel.BoughtCount < index);
        SplitObj.Object.Active = index > 0;
        SystemUIHelper.SetGray(SplitObj, Block.Active);
        PriceLab.Value = PurchaseManager.Money(step.Price);
        var (gems, good) = (step.Goods.FindByType(GamerCommandType.Add_Currency), PackageDetail.MainGood(step));
        (GemPackage.Object.Active, GameCommandCell.Object.Active) = (gems != null, good != null);
        if (gems != null)
            GemPackage.UpdateShowHeaped(gems);
        GoodName.Value =
            good == null ? ""
            : good.Type == GamerCommandType.Unlock_Blueprints ? Words("blueprintspackage")
            : RewardDetails.Title(good);
        // A step may hold several blueprints while MainGood returns one, so they share a general
        // picture and name.
        if (good?.Type == GamerCommandType.Unlock_Blueprints)
            GameCommandCell.SimpleImgTxt(Blueprints, GoodName.Value);
        else if (good != null)
            GameCommandCell.UpdateShow(good);
    }

    public void SelectMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        DoSelectMe();
    }

    /// <summary>
    /// Selects without the click sound, for when the page chooses by itself. SelectCell takes the
    /// flag off the previous cell, and returns early if this one is already chosen.
    /// </summary>
    public void DoSelectMe()
    {
        pNode?.SelectCell(this);
        SelectFlag.Active = true;
    }

    public void UnSelect() => SelectFlag.Active = false;
}

/// <summary>The chosen step in full, and its button.</summary>
public sealed class PackageDetail : Component
{
    public RewardDetails Details;
    public Text PriceLab,
        GemLab;
    public SceneObject SellFlag;
    public Button BuyBtn;
    public CellGameCommand Blueprint;

    readonly List<CellGameCommand> CellGameCommandList = [];

    /// <summary>The item that a step shows beside its gems, or null if it has none.</summary>
    public static GamerCommand? MainGood(CascadePurchaseItem step)
    {
        // Gems have a cell of their own, so currency is skipped here.
        var good = step.Goods.LastOrDefault(static good => good.Type != GamerCommandType.Add_Currency);
        return good == null || PanelSellPackage.IsSold(step) ? good : Me.Due(good);
    }

    public void UpdateView(CascadePurchaseItem step, bool canBuy)
    {
        var gems = step.Goods.FindByType(GamerCommandType.Add_Currency);
        (SellFlag.Active, BuyBtn.Interactable, PriceLab.Value) = (PanelSellPackage.IsSold(step), canBuy, PurchaseManager.Money(step.Price));
        (GemLab.Object.Parent!.Active, GemLab.Value) = (gems != null, $"{gems?.Value}");
        var recipes = Array.FindAll(step.Goods, static good => good.Type == GamerCommandType.Unlock_Blueprints);
        // Two or more blueprints are listed one by one, while a single one goes into Details like
        // other goods. The empty list clears what an earlier step left.
        SystemUIHelper.FillCells(recipes.Length > 1 ? recipes : [], CellGameCommandList, Blueprint, static (cell, recipe) =>
            cell.UpdateShow(recipe)
        );
        // A step that brings only gems shows them here, so Details is hidden only for a blueprint
        // list or a step with nothing to show.
        if (recipes.Length <= 1 && (MainGood(step) ?? gems) is { } good)
            Details.Show(good);
        else
            Details.Hide();
    }
}
