namespace Morvex.Realm;

/// <summary>Coins, gems and everything else that is only a number. Each change sends the client the new total.</summary>
public sealed partial class Player
{
    /// <summary>Takes the price, or refuses the whole request.</summary>
    public void Pay(GainSource reason, long coins = 0, int gems = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(coins);
        ArgumentOutOfRangeException.ThrowIfNegative(gems);
        var detail = DetailData;
        Refusal.Unless(detail.LongCoin >= coins, ErrorType.NoEnoughCoin);
        Refusal.Unless(detail.Currency >= gems, ErrorType.NoEnoughCurrency);
        detail.LongCoin -= coins;
        detail.Currency -= gems;
        SendMoney();
        if (coins > 0 || gems > 0)
            Did(new Paid(reason, coins, gems));
    }

    public void Earn(GainSource reason, long coins = 0, int gems = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(coins);
        ArgumentOutOfRangeException.ThrowIfNegative(gems);
        checked
        {
            DetailData.LongCoin += coins;
            DetailData.Currency += gems;
        }
        SendMoney();
        Did(new Earned(reason, coins, gems));
    }

    public void SendMoney() => Send(NetMessages.MoneyUpdate, DetailData.LongCoin, DetailData.Currency);

    /// <summary>Adds to a resource, or takes from it if the count is negative. Refuses to take more than there is.</summary>
    public void Change(ResourceType type, int count, GainSource reason)
    {
        Send(NetMessages.SyncResource, false, false, (int)type, Count(DetailData.ResourcesInfo, type, count));
        Did(new MaterialChanged(type, count, reason));
    }

    public void ChangeSpecial(int resource, int count, GainSource reason)
    {
        Send(NetMessages.SyncResource, true, false, resource, Count(DetailData.SpecialResourcesInfo, resource, count));
        Did(new FindChanged(resource, count, reason));
    }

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

    /// <summary>Adds experience to the keeper, but none beyond the last level. A surplus from earlier versions is kept.</summary>
    public void AddExp(int count)
    {
        int level = this.KeeperLevel();
        Role.Exp += Math.Min(count, Math.Max(0, GamerLevelHelper.LevelToExp(int.MaxValue) - Role.Exp));
        Send(ShopMessages.SyncExp, Role.Exp, false);
        UnlockByLevel(level + 1);
        if (this.KeeperLevel() > level)
            Did(new LevelReached(level, this.KeeperLevel()));
    }

    /// <summary>Unlocks the features of all levels from this one up to the keeper's.</summary>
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
