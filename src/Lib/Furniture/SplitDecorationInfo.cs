using Brevatis.Framework;
using ProtoBuf;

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

    /// Draws a new offer when the old one is used up or out of date.
    public bool SelfCheck(Random random)
    {
        var clock = DeviceClock.Instance;
        var config = ConfigCache.FurnitureConfig;
        if (ShopItemDic.Count > 0 && clock.LocalNow.Date < clock.ToLocal(LastUpdateUtcTime).Date.AddDays(config.FurnitureExchange_Time))
            return false;
        LastUpdateUtcTime = clock.UtcNow;
        ShopItemDic.Clear();
        for (int i = 0; i < config.FurnitureExchange_Quantity; i++)
        {
            var left = Array.FindAll(ConfigCache.DecorationSource, row => row.Weight > 0 && !ShopItemDic.ContainsKey(row.SourceID));
            if (left.Length == 0)
                break;
            ShopItemDic[left[RandomHelper.RandProbabilityArray(random, Array.ConvertAll(left, row => row.Weight))].SourceID] = 1;
        }
        return true;
    }
}
