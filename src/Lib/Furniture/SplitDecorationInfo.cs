namespace Morvex.Lib;

/// <summary>The exchange for split decorations: the player's coins, and the offered designs with the number of copies left.</summary>
[ProtoContract]
public class SplitDecorationInfo
{
    [ProtoMember(1)]
    public int CoinCount { get; set; }

    [ProtoMember(2)]
    public DateTime LastUpdateUtcTime { get; set; }

    [ProtoMember(3)]
    public Dictionary<int, int> ShopItemDic { get; set; } = [];

    /// <summary>When the offer ends. Always at midnight server time.</summary>
    public DateTime End => Period.Day(LastUpdateUtcTime).Start.AddDays(ConfigCache.FurnitureConfig.FurnitureExchange_Time);

    /// <summary>Whether the offer is sold out or expired.</summary>
    public bool IsOver => ShopItemDic.Count == 0 || End <= SystemClock.UtcNow;

    /// <summary>Draws a new offer if the old one is over. Returns whether it did.</summary>
    public bool SelfCheck(Random random)
    {
        if (!IsOver)
            return false;
        LastUpdateUtcTime = Period.Day(SystemClock.UtcNow).Middle;
        ShopItemDic.Clear();
        for (int i = 0; i < ConfigCache.FurnitureConfig.FurnitureExchange_Quantity; i++)
        {
            var left = Array.FindAll(ConfigCache.DecorationSource, row => row.Weight > 0 && !ShopItemDic.ContainsKey(row.SourceID));
            if (left.Length == 0)
                break;
            ShopItemDic[left[RandomHelper.RandProbabilityArray(random, Array.ConvertAll(left, row => row.Weight))].SourceID] = 1;
        }
        return true;
    }
}
