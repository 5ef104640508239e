/*
 * Presents the bargaining choices for one customer: one that earns energy and one that costs it,
 * each with the price it would lead to. UpdateShow derives everything from the customer, the
 * current price and the player's energy; nothing here listens for changes, so it must be called
 * again after one. It keeps done and cost for TellWhyNot, which picks the reason to show.
 */
namespace Morvex;

/// <summary>The two buttons that change the price. A disabled one has a cover that takes its clicks and says why.</summary>
public sealed class PanelTradeBargin : Component
{
    public SceneObject _objGetThumbGroup,
        _objLoseThumbGroup,
        _objGetThumbDisableMask,
        _objLoseThumbDisableMask,
        GetBadge,
        LoseBadge;
    public Text _txtGetThumbActionName,
        _txtGetThumbCount,
        _txtLoseThumbActionName,
        _txtLoseThumbCount,
        GetPrice,
        LosePrice,
        LoseCoverName,
        Hint;
    public Image LoseIcon;

    bool done;
    int cost;

    public void UpdateShow(CustomerInfo customer, int getCount, int loseCount, int price)
    {
        Object.Active = Me.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale);
        if (!Object.Active)
            return;
        bool buys = customer.isBuyOrSale,
            changed = customer.Haggled;
        cost = loseCount;
        // A buyer's price can be changed once, in either direction. A seller can be bargained with
        // repeatedly, until MostBargains is reached or incrPrice is set.
        done = buys ? changed : customer.incrPrice || customer.decrPriceTimes_InSell >= Trade.MostBargains;
        _objGetThumbGroup.Active = buys;
        _objGetThumbDisableMask.Active = changed;
        // Energy equal to the cost is enough: with a cost of 10, the cover is off at 10 and on at
        // 9. The badges below depend on done alone, so they stay when only energy is lacking.
        _objLoseThumbDisableMask.Active = done || Me.DetailData.Energy < loseCount;
        GetBadge.Active = LoseBadge.Active = !done;
        _txtGetThumbActionName.Value = Words("Sale_Button_Discount");
        _txtGetThumbCount.Value = $"+{getCount}";
        _txtLoseThumbActionName.Value = LoseCoverName.Value = Words(buys ? "Sale_Button_Surcharge" : "Sale_Button_Bargain");
        _txtLoseThumbCount.Value = $"-{loseCount}";
        _txtLoseThumbCount.Color = Me.DetailData.Energy < loseCount ? SystemUIHelper.ColorSaleDis : Color.White;
        LoseIcon.Sprite = Styles.Instance.Sprite(buys ? "icon.price-up" : "icon.price-down");
        GetPrice.Value = MultiStringHelper.Format("Sale_ToPrice", $"{GameFormula.PriceByDiscount(price):N0}");
        LosePrice.Value = MultiStringHelper.Format(
            "Sale_ToPrice",
            $"{(buys ? GameFormula.PriceBySurcharge(price) : GameFormula.PriceByDiscount_inNpcSell(price)):N0}"
        );
        Hint.Value = Words(HintFor(customer));
        if (WindowSale.TakesAdvice(customer))
            Hint.Value = MultiStringHelper.Format("Sale_Hint_AndAdvice", Hint.Value);
    }

    /// <summary>
    /// The first match wins, so a lowered price must be tested before the general Haggled arm.
    /// Sellers are gone by the fourth arm, which leaves stock and fever to buyers.
    /// </summary>
    static string HintFor(CustomerInfo customer) =>
        customer switch
        {
            { isBuyOrSale: true, decrPrice: true } => "Sale_Hint_Lowered",
            { Haggled: true } => "Sale_Hint_Spent",
            { isBuyOrSale: false } => "Sale_Hint_Seller",
            { TradedItem: var item } when Me.HasEquipmentToSell(item.DataID, item.eQuality, true) == 0 => "Sale_Hint_SoldOut",
            _ => Me.IsExcitedState ? "Sale_Hint_Fever" : "Sale_Hint_Buyer",
        };

    /// <summary>
    /// The order goes from final to curable. With a cost of 60, a limit of 50 gives
    /// Sale_LimitTooLow, since no saving up would reach it; a limit of 80 with 40 energy gives
    /// Sale_LacksEnergy.
    /// </summary>
    public void TellWhyNot() =>
        WindowFloatup.Add(
            Words(
                done ? "Sale_LastWord"
                : cost > Me.EnergyLimit ? "Sale_LimitTooLow"
                : "Sale_LacksEnergy"
            )
        );
}
