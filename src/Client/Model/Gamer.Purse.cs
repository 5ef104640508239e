namespace Morvex;

/// <summary>Coins, gems, resources and items. What the player does changes them immediately; the server's totals arrive later and replace them.</summary>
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

    /// <summary>The player's gems.</summary>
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

    /// <summary>The player's guild credit.</summary>
    public int Credit => DetailData.Credit;

    public bool MoneyEnough(int coin, int currency) => Coin >= coin && Currency >= currency;

    /// <summary>Adds coins, or deducts them if negative. Returns false and changes nothing if there are too few.</summary>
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

    /// <summary>Adds gems, or deducts them if negative. Returns false and changes nothing if there are too few.</summary>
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

    /// <summary>Takes over the server's balance after gems were gained or spent.</summary>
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

    /// <summary>Updates the count of an item, or adds the item. Keeps an existing record, because other code may refer to it.</summary>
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
