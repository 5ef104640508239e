namespace Morvex.Realm;

public static class OrderPreparations
{
    const int Stock = 14;

    /// <summary>Sets up a shop that makes only what the first two stores order, has plenty of it, and is one sale away from a fever.</summary>
    [Prepares("orders")]
    public static void Prepare(Player player)
    {
        int[] goods = [.. ConfigCache.StoreOrderConfig.Orders.Take(2).SelectMany(store => store.OrderItemDataList[0].Items)];
        player.Blueprints.RemoveAll(recipe => !goods.Contains(recipe.EquipmentDataID));
        foreach (var slot in player.ProductSlots)
            slot.EquipmentDataID = 0;
        player.Equipments.Clear();
        player.BriefData.InnLevel = 0;
        player.DetailData.CustomerInfos.Clear();
        foreach (int id in goods)
            player.Give(new GamerCommand(GamerCommandType.Add_CommonEquipment_Count, id, Stock), GainSource.GMGrant);
        player.DetailData.ExcitedProgress = ConfigCache.ExcitedSellConfig.ExcitedTarget - 1;
        player.Guides.RemoveAll(guide =>
            guide.GetStepData(0)
                is { ActiveCondition_UI: TeachUIConditions.StoreOrderAccept or TeachUIConditions.StoreOrderSubmit }
                    or { ActiveCondition_Other: TeachOtherConditions.FirstFeverTime }
        );
    }
}
