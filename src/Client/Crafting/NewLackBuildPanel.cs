namespace Morvex;

/// Starts the making of one item and buys what it lacks.
[NotBuilt]
public sealed class NewLackBuildPanel : Component
{
    public static NewLackBuildPanel? GetInstance() => UIManager.TryGetWindow<NewLackBuildPanel>();

    /// Offers the missing material for gems. Parts cannot be bought: their names are told.
    public static void OpenLackBuildPanel(BlueprintsInfo blueprint, bool machineworker, Action<NewLackBuildPanel>? onloaded = null)
    {
        var check = ProductChecker.Check(Gamer.Instance, new(blueprint.EquipmentDataID, blueprint.CanBuildQuality), machineworker, isAdvanceMode: false);
        if (!check.NoLackEquip)
        {
            string parts = string.Join(", ", check.LackEquip.Select(part => $"{MultiStringHelper.EquipName(part.Key.DataID)} x{part.Value}"));
            WindowWarning.Open(MultiStringHelper.Format("Product_LackParts", parts), "", true);
            return;
        }
        int price = check.LackResource.Sum(need => GameCalculator.ResourcePriceByCurrency(need.Key, need.Value))
            + check.LackSpecialResource.Sum(need => GameCalculator.SpecResourcePriceByCurrency(need.Key, need.Value));
        string names = string.Join(", ", check.LackResource.Select(need => $"{MultiStringHelper.ResourceName(need.Key)} x{need.Value}")
            .Concat(check.LackSpecialResource.Select(need => $"{MultiStringHelper.GetSpecResourceName(need.Key)} x{need.Value}")));
        SystemUIHelper.CreateCostGemConfirm(price, MultiStringHelper.Format("Product_BuyLack", names), null, () =>
        {
            // The server takes these gems by itself.
            if (Gamer.Instance.MoneyEnough(0, price))
                Netware.Instance.BuyLackResourceTotal([.. check.LackResource.Select(need => new ResourceValueSourceEntity { Type = need.Key, Value = need.Value })],
                    [.. check.LackSpecialResource.Select(need => new IDValueSourceEntity { ID = need.Key, Value = need.Value })], price);
            else SystemUIHelper.CreateWarning_NoCurrency();
        });
    }

    public static void Close() => UIManager.TryCloseWindow<NewLackBuildPanel>();
}
