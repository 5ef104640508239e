namespace Morvex;

/// Coins, gems and all else that is counted. What the player does is booked here at once; the server's totals follow and hold.
public sealed partial class Gamer
{
    List<ItemInfo> _items = [];

    public long Coin
    {
        get => DetailData.LongCoin;
        set
        {
            if (DetailData.LongCoin == value)
                return;
            DetailData.LongCoin = value;
            ClientNotifier.Instance.NotifyAll(GameLogType.MoneyUpdate, new("coin"));
        }
    }

    /// Gems.
    public int Currency
    {
        get => DetailData.Currency;
        set
        {
            if (DetailData.Currency == value)
                return;
            DetailData.Currency = value;
            ClientNotifier.Instance.NotifyAll(GameLogType.MoneyUpdate, new("currency"));
        }
    }

    /// Of the guild.
    public int Credit => DetailData.Credit;

    public bool MoneyEnough(int coin, int currency) => Coin >= coin && Currency >= currency;

    /// Books coins gained or spent. False, and nothing happened, when there are too few.
    public bool ChangeCoin(int val, GainSource gainSource)
    {
        if (val == 0)
            return true;
        long old = Coin,
            balance = old + val;
        if (balance < 0)
            return false;
        StatisticsMgr.OnCoinChanged(val, balance, gainSource);
        DelegateOnCoinChanged.Raise(call => call(balance, gainSource));
        if (val > 0)
            AudioManager.TryPlaySFX(AudioManager.sound_coin);
        Coin = balance;
        ClientNotifier.Instance.NotifyAll(GameLogType.CoinChanged, new(old, balance));
        return true;
    }

    /// Books gems gained or spent. False, and nothing happened, when there are too few.
    public bool ChangeCurrency(int val, GainSource gainSource)
    {
        if (val == 0)
            return true;
        int old = Currency;
        long sum = (long)old + val;
        if (sum is < 0 or > int.MaxValue)
            return false;
        int balance = (int)sum;
        DelegateOnCurrencyChanged.Raise(call => call(balance, gainSource));
        if (val > 0)
            AudioManager.TryPlaySFX(AudioManager.sound_diamond);
        DetailData.Currency = balance;
        ClientNotifier.Instance.NotifyAll(GameLogType.CurrencyChanged, new(old, balance));
        return true;
    }

    /// What the server says of gems gained or spent.
    public void ChangeCurrency(int changed, int left, GainSource reason)
    {
        DetailData.Currency = left;
        if (changed < 0)
            StatisticsMgr.OnCostCurrency(-changed, $"{reason}", 1);
    }

    public void KeyCountChange(int key)
    {
        DetailData.KeyCount += key;
        ClientNotifier.Instance.NotifyAll(GameLogType.KeyCountChanged);
    }

    public void SetResource(ResourceType type, ResourceUsageInfo? info)
    {
        if (info != null)
            DetailData.ResourcesInfo[type] = info;
    }

    public void SetSpecResource(int type, ResourceUsageInfo? info)
    {
        if (info != null)
            DetailData.SpecialResourcesInfo[type] = info;
    }

    public bool HaveEnoughSpecUpgradeitem(UpgradeToolType index, int needcount) => this.GetUpgradeToolCount(index) >= needcount;

    public void CostSpecUpgradeItem(UpgradeToolType index, int count, GainSource reason)
    {
        if (count < 1 || !DetailData.UpgradeToolsInfo.TryGetValue(index, out var info) || info.CurrentCount < count)
            return;
        info.CurrentCount -= count;
        info.CostCount += count;
        StatisticsMgr.OnSpecUpgradeItemChanged(index, -count, this.GetUpgradeToolCount(index), reason);
    }

    // ---- items

    public IReadOnlyList<ItemInfo> Items => _items;

    public void SetItems(List<ItemInfo> items) => _items = items;

    public ItemInfo? GetMyItem(int itemID) => _items.Find(item => item.SourceID == itemID);

    /// Who holds a record of the item keeps it: only its count changes.
    public void UpdateItem(ItemInfo itemInfo)
    {
        var held = GetMyItem(itemInfo.SourceID);
        if (held != null)
            held.Count = itemInfo.Count;
        else
            _items.Add(held = itemInfo);
        DelegateOnItemChanged.Raise(call => call(held));
    }
}
