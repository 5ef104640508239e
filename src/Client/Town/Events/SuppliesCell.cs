/*
 * Shows one objective of a supplies event and lets the player get and hand in what it asks for.
 * InitItem ties the cell to a progress record, and UpdateCell then works out from that record and
 * the player's holdings which buttons to show. UpdateCell runs again on the observed events, and
 * OnUpdate calls it when the resource count has changed without one. Crafting, buying and emptying
 * the bins change the holdings, while DoSubmit sends the event's ID and the objective's index to
 * the realm.
 */
using static Morvex.Lib.TownEventObjectiveType;

namespace Morvex;

/// <summary>One item that an event asks for. The player hands it in, or buys or crafts it first.</summary>
public sealed class SuppliesCell : Component
{
    public Image Icon;
    public ItemSetNotForSale NotForSale;
    public Text ItemName,
        ProcessValue,
        ExchangePrice;
    public Button SubmitBtn;
    public SceneObject ProductBtn,
        LackProductBtn,
        ExchangeBtn,
        ExchangeBtnDisable,
        Reap,
        CompleteFlag;

    /// <summary>
    /// Null until InitItem runs. Wanted and what is built on it need it set, so the timer, frame
    /// and event handlers test it first.
    /// </summary>
    TownEventObjectiveProgress? _submitItem;
    int progressIndex,
        eventID,
        stock;

    TownEventObjective Wanted => _submitItem!.Objective!;
    bool IsGoods => Wanted.Type == Equipment_ID_Quality_Count;
    /// <summary>
    /// Never below zero: with 50 wanted and 80 held it is 0, not -30.
    /// </summary>
    int Missing => (int)Math.Max(0, Wanted.Amount - Wanted.Held(Me));

    /// <summary>
    /// Price in gems of the missing amount. Equipment falls to 0 because it can't be bought here,
    /// and UpdateCell hides the exchange button for it.
    /// </summary>
    int costgem =>
        Wanted.Type switch
        {
            Coin_Count => GameCalculator.CoinPriceByCurrency(Missing),
            Resource_Type_Count => GameCalculator.ResourcePriceByCurrency(Wanted.ResourceType, Missing),
            SpecResource_Type_Count => GameCalculator.SpecResourcePriceByCurrency(Wanted.SpecResourceID, Missing),
            _ => 0,
        };

    /// <summary>
    /// Stays 0 for other types, so the comparison in OnUpdate finds no change for them and they
    /// rely on the observed events.
    /// </summary>
    int Stock => Wanted.Type == Resource_Type_Count ? Me.getResourceCount(Wanted.ResourceType) : 0;

    (string Icon, string Name) Look =>
        Wanted.Type switch
        {
            Resource_Type_Count => (IconPath.Resource(Wanted.ResourceType), MultiStringHelper.ResourceName(Wanted.ResourceType)),
            SpecResource_Type_Count => (
                IconPath.SpecResource(Wanted.SpecResourceID),
                MultiStringHelper.GetSpecResourceName(Wanted.SpecResourceID)
            ),
            Equipment_ID_Quality_Count => (IconPath.getEquipmentIconPath(Wanted.Param1, true), MultiStringHelper.EquipName(Wanted.Param1)),
            _ => (IconPath.CoinFile, Words("NameCoin")),
        };

    protected override void OnEnable()
    {
        // Needed for the Observer methods to be called. OnDisable undoes it.
        ClientNotifier.Instance.Bind(this);
        // The bins keep filling while the window is open.
        Repeat(ShowReap, 1, 1);
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Compares the stock each frame, because emptying the bins raises no event.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (_submitItem != null && Stock != stock)
            UpdateCell(new());
    }

    public void InitItem(TownEventObjectiveProgress progress, int index, int eventID)
    {
        (_submitItem, progressIndex, this.eventID) = (progress, index, eventID);
        SystemUIHelper.UpdateSpriteAsync(Icon, Look.Icon);
        (ItemName.Value, SubmitBtn.Interactable, NotForSale.Object.Active) = (Look.Name, true, IsGoods);
        if (IsGoods)
            NotForSale.InitItem(Wanted.Param1);
        UpdateCell(new());
    }

    [
        Observer(GameLogType.CoinChanged),
        Observer(GameLogType.MoneyUpdate),
        Observer(GameLogType.RefreshUIResource),
        Observer(GameLogType.RefreshUISpecResource)
    ]
    [
        Observer(GameLogType.GotNewBlueprints),
        Observer(GameLogType.GatherProduceDoneEquipment),
        Observer(GameLogType.EquipLockForSaleChanged)
    ]
    public void UpdateCell(GameEvent e)
    {
        if (_submitItem == null)
            return;
        // Remembered at each refresh, or OnUpdate would see a difference and refresh again in the
        // next frame.
        stock = Stock;
        // A satisfied objective is not lacking, even if the player holds nothing more after
        // handing it in.
        bool met = _submitItem.IsSatisfied,
            lacking = !met && Missing > 0;
        // Once met, shows the full amount, such as 50/50, because the current holdings no longer
        // say what was delivered.
        CostText.ShowShort(ProcessValue, met ? Wanted.Amount : Wanted.Held(Me), Wanted.Amount);
        (CompleteFlag.Active, SubmitBtn.Object.Active, ExchangeBtn.Active) = (met, !met && !lacking, lacking && !IsGoods);
        if (ExchangeBtn.Active)
            (ExchangePrice.Value, ExchangeBtnDisable.Active) = ($"{costgem:N0}", Me.Currency < costgem);
        ShowReap();
        // Check comes last, so the crafting test runs just for equipment that is lacking. Where it
        // fails, the other button takes this one's place and leads to the explanation.
        ProductBtn.Active = lacking && IsGoods && Check() is { CanProduct: true, LackStuff: false };
        LackProductBtn.Active = lacking && IsGoods && !ProductBtn.Active;
    }

    // ---- making

    ProductCheckerGroup Check() =>
        new ProductCheckerGroup(Me).TestProductCondition(new(Wanted.Param1, Wanted.EquipmentQuality), isMachineWorker: false);

    public void BtnClick_CanBuild()
    {
        // Crafting that would use up a high-level item is confirmed first. Both ways go on to
        // BtnClick_CannotBuild, which handles craftable items too.
        if (Check().NeedHighLevelEquip)
            SystemUIHelper.CreateWarning(Words("WillUseOneHighlevelItemToProduct"), "", false, null, BtnClick_CannotBuild);
        else
            BtnClick_CannotBuild();
    }

    /// <summary>Opens the crafting panel, which also helps with missing material, or says why the item can't be crafted.</summary>
    public void BtnClick_CannotBuild()
    {
        var check = Check();
        // A negative index means that no crafting slot is idle.
        bool slotFree = Me.New_GetIdleProductSlotIndex(check.NeedAdvanceProduct) >= 0;
        SystemUIHelper.ProductClick(check, Wanted.Param1, slotFree, formachine: false, () =>
            NewLackBuildPanel.OpenLackBuildPanel(Me.GetUnlockedBlueprintInfo(Wanted.Param1)!, machineworker: false)
        );
    }

    // ---- fetching and buying

    void ShowReap() =>
        Reap.Active =
            _submitItem is { IsSatisfied: false }
            && Wanted.Type == Resource_Type_Count
            && Missing > 0
            && Me.GetReapableCount(Wanted.ResourceType) > 0;

    /// <summary>
    /// Needs no refresh here: OnUpdate notices the changed stock.
    /// </summary>
    public void BtnClick_Reap() => Me.EmptyBins();

    public void BtnClick_Exchange()
    {
        // Copied now, because the callback runs after the player confirms. The amount sent then
        // matches the price shown, even if the stock has changed meanwhile.
        var (wanted, count, price) = (Wanted, Missing, costgem);
        if (wanted.Type == Coin_Count)
        {
            // Coins have their own exchange dialog, which takes the whole amount wanted instead of
            // the missing part.
            SystemUIHelper.CreateWarning_ExchangeMoney(wanted.Coin, null);
            return;
        }
        ExchangeProduceItem.Open(price, Look.Icon, count, null, () =>
        {
            bool common = wanted.Type == Resource_Type_Count;
            // If the payment fails, no resource is requested.
            if (!Me.PayGems(price, common ? GainSource.BuyProductResource : GainSource.BuyProductSpecialResource))
                return;
            if (common)
                Netware.Instance.Send(CraftingMessages.AddNormalResource, wanted.ResourceType, count);
            else
                Netware.Instance.Send(CraftingMessages.AddSpecialResource, wanted.SpecResourceID, count);
            WindowFloatup.Add(Words("BuyResourceForEquipmentProduct"));
        });
    }

    // ---- handing in

    public void BtnClick_Submit()
    {
        // Asks first if pieces below Epic can't cover the order. With 3 wanted and 2 such pieces,
        // 2 < 3, so a piece of Epic or better would have to go.
        if (IsGoods && Wanted.Deliverable(Me).Count(static piece => piece.eQuality < Quality.Epic) < Wanted.EquipmentCount)
            SystemUIHelper.CreateWarning(Words("ConfirmSubmitHighLevelItem"), "", false, null, DoSubmit);
        else
            DoSubmit();
    }

    void DoSubmit()
    {
        // Blocks a second request for the same objective until InitItem enables the button again.
        SubmitBtn.Interactable = false;
        AudioManager.TryPlaySFX(AudioManager.sound_set);
        // Just equipment is taken from the local data here, before the request goes out.
        if (IsGoods)
            Me.DoLocalDelete(
                Wanted.Param1,
                Wanted.EquipmentQuality,
                betterquality: true,
                Wanted.EquipmentCount,
                GainSource.SubmitTownEvent
            );
        Netware.Instance.RequestDoSubSupplyTownEvent(eventID, progressIndex);
    }
}
