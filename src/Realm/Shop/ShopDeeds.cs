namespace Morvex.Realm;

/// <summary>The player has sold goods to a customer in the shop.</summary>
public sealed record Sold(EquipmentSource Goods, Quality Quality, int Coins, bool InFever) : Deed;

public sealed record Bargained(bool Up) : Deed;

public sealed record Recommended : Deed;

sealed class ShopGoals : Area
{
    public ShopGoals(GameServer server)
        : base(server)
    {
        Counts<Sold>(TaskType.SellEquipment, (sale, goal) => goal.Means(sale.Goods.SourceID));
        Counts<Sold>(TaskType.SellItemByType, (sale, goal) => sale.Goods.Type == (EquipmentType)goal.P1);
        Counts<Sold>(TaskType.SellEquipmentType, (sale, goal) => goal.Means((int)Group(sale)));
        Counts<Sold>(TaskType.SaleEquipInExictState, (sale, _) => sale.InFever);
        Counts<Sold>(AchieveIDs.SaleEquipGainCoin, sale => sale.Coins);
        Counts<Sold>(AchieveIDs.SaleEquipGainCoinInSaleFever, sale => sale.InFever ? sale.Coins : 0);
        Counts<Sold>(AchieveIDs.SaleWeaponCount, sale => Group(sale) == EquipGroupType.TypeWeapon);
        Counts<Sold>(AchieveIDs.SaleArmorCount, sale => Group(sale) == EquipGroupType.TypeArmor);
        Counts<Sold>(AchieveIDs.SaleAdditionalCount, sale => Group(sale) == EquipGroupType.TypeAdditional);
        Counts<Bargained>(TaskType.PriceDiscuss);
        Counts<Bargained>(AchieveIDs.IncrPriceTradeTimes, bargain => bargain.Up);
        Counts<Bargained>(AchieveIDs.DecrPriceTradeTimes, bargain => !bargain.Up);
        Counts<Recommended>(TaskType.RecommendEquipment);
        Counts<Recommended>(AchieveIDs.AdviceTradeTimes);
        Measures(TaskType.BusinessIncome, (player, _) => player.DetailData.business_income_count);
        Measures(TaskType.UpgradeShop, (player, _) => player.BriefData.ShopLevel);
    }

    static EquipGroupType Group(Sold sale) => GameCalculator.GetEquipGroupType(sale.Goods.Type);
}
