namespace Morvex.Lib;

/// The exchange of split decorations: the coins held, and the offered ids with the copies left.
[ProtoContract]
public class SplitDecorationInfo
{
    [ProtoMember(1)]
    public int CoinCount { get; set; }

    [ProtoMember(2)]
    public DateTime LastUpdateUtcTime { get; set; }

    [ProtoMember(3)]
    public Dictionary<int, int> ShopItemDic { get; set; } = [];

    /// When the offer ends: at a midnight of the server, wherever the player is.
    public DateTime End => Period.Day(LastUpdateUtcTime).Start.AddDays(ConfigCache.FurnitureConfig.FurnitureExchange_Time);

    /// Used up or out of date.
    public bool IsOver => ShopItemDic.Count == 0 || End <= SystemClock.UtcNow;

    /// Draws a new offer when the old one is over.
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
