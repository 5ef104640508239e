using Morvex.Lib;

namespace Morvex.Realm;

/// Coins, gems and everything that is only counted. Each change tells the client its new total.
public sealed partial class Player
{
    /// Takes the price, or refuses the whole request; the answer is the feature's own form of "no".
    public void Pay(long coins = 0, int gems = 0, Action<ErrorType>? answer = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(coins);
        ArgumentOutOfRangeException.ThrowIfNegative(gems);
        var detail = DetailData;
        if (detail.LongCoin < coins)
            Refuse(ErrorType.NoEnoughCoin);
        if (detail.Currency < gems)
            Refuse(ErrorType.NoEnoughCurrency);
        detail.LongCoin -= coins;
        detail.Currency -= gems;
        SendMoney();

        void Refuse(ErrorType why) => throw new Refusal(why, answer == null ? null : () => answer(why));
    }

    public void Earn(long coins = 0, int gems = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(coins);
        ArgumentOutOfRangeException.ThrowIfNegative(gems);
        checked
        {
            DetailData.LongCoin += coins;
            DetailData.Currency += gems;
        }
        SendMoney();
    }

    public void SendMoney() => Send(NetMessages.MoneyUpdate, DetailData.LongCoin, DetailData.Currency);

    /// Adds to a resource, or takes from it below 0; refuses to take more than there is.
    public void Change(ResourceType type, int count) =>
        Send(NetMessages.SyncResource, false, false, (int)type, Count(DetailData.ResourcesInfo, type, count));

    public void ChangeSpecial(int resource, int count) =>
        Send(NetMessages.SyncResource, true, false, resource, Count(DetailData.SpecialResourcesInfo, resource, count));

    public void Change(UpgradeToolType type, int count) =>
        Send(NetMessages.SpecUpgradeToolSync, type, Count(DetailData.UpgradeToolsInfo, type, count));

    static ResourceUsageInfo Count<K>(Dictionary<K, ResourceUsageInfo> held, K key, int count)
        where K : notnull
    {
        if (!held.TryGetValue(key, out var usage))
            held[key] = usage = new();
        if (usage.CurrentCount + count < 0)
            throw new Refusal(ErrorType.NotSatisfied);
        usage.CurrentCount += count;
        if (count > 0)
            usage.IncomeCount += count;
        else
            usage.CostCount -= count;
        return usage;
    }

    public void ChangeItem(int id, int count)
    {
        var item = Items.Find(held => held.SourceID == id);
        if (item == null)
            Items.Add(item = new() { SourceID = id });
        if (item.Count + count < 0)
            throw new Refusal(ErrorType.ItemNotExist);
        item.Count += count;
        Send(NetMessages.UpdateItem, item);
    }

    public void AddExp(int count)
    {
        int level = this.KeeperLevel();
        Role.Exp += count;
        Send(ShopMessages.SyncExp, Role.Exp, false);
        UnlockByLevel(level + 1);
        TellOpenedTask(level);
    }

    /// Opens what the levels from this one up to the keeper's open.
    internal void UnlockByLevel(int first)
    {
        foreach (var reached in ConfigCache.ShopKeeperSourceArray.Take(first..(this.KeeperLevel() + 1)))
        foreach (var bonus in reached.StageInfos)
            if (bonus.BonusType == ShopkeeperLevelupBonusType.DoGameFuncUnlock)
                Unlock((Feature)bonus.Value);
    }

    public void Unlock(Feature feature)
    {
        if (feature != Feature.None && BriefData.FeatureUnlocked.Add(feature))
            Send(NetMessages.UnlockGameFunc, feature);
    }
}
