/*
 * Holds the settings for a player's start, along with prices and factors used by other rules.
 * NewPlayer reads the starting coins, gems and team slots from it through
 * ConfigCache.PlayerConfig. GetInitialProductSpeed picks the starting speed that belongs to a
 * resource type and returns 0 for a type it doesn't know.
 */
namespace Morvex.Lib;

public class PlayerConfig
{
    /// <summary>
    /// An int, although NewPlayer.Detail copies it to LongCoin, which is a long. So a new player
    /// can start with at most 2,147,483,647 coins.
    /// </summary>
    public int DefaultCoin { get; set; }
    public int DefaultCurrency { get; set; }
    public float ShopValue_Equip_Param { get; set; }
    public float ShopValue_Shop_Param { get; set; }
    public float ShopValue_Furniture_Param { get; set; }
    public float ShopValue_DecPt_Param { get; set; }
    public float ShopValue_Bench_Param { get; set; }
    public float ShopValue_Workspace_Param { get; set; }
    public float ShopValue_Blueprint_Param { get; set; }
    public float ShopValue_CoinCompress_Param { get; set; }
    public float ShopValue_Coin_Param { get; set; }
    public int DefaultStorage { get; set; }
    public float FirmHelpCreditParam { get; set; }
    public int ChangePlayerNameCost { get; set; }
    public float LuckyParam { get; set; }
    public int FirmFounderCost { get; set; }
    public int FirmQuitMinitueCD { get; set; }
    public int RestCraftPTBaseCost { get; set; }
    public float RestCraftPTCostParam { get; set; }
    /// <summary>
    /// Units per hour: at 30, two hours yield 60. Each of these twelve speeds has its own line in
    /// the switch of GetInitialProductSpeed, so a new resource needs both a property here and a
    /// line there, or its speed is 0.
    /// </summary>
    public int ResInitialProductSpeed_PiLiao { get; set; }
    public int ResInitialProductSpeed_MuLiao { get; set; }
    public int ResInitialProductSpeed_Tong { get; set; }
    public int ResInitialProductSpeed_CaoYao { get; set; }
    public int ResInitialProductSpeed_MianBu { get; set; }
    public int ResInitialProductSpeed_SongMu { get; set; }
    public int ResInitialProductSpeed_Tie { get; set; }
    public int ResInitialProductSpeed_BaiHua { get; set; }
    public int ResInitialProductSpeed_MoFa { get; set; }
    public int ResInitialProductSpeed_BaoShi { get; set; }
    public int ResInitialProductSpeed_ShouPi { get; set; }
    public int ResInitialProductSpeed_YaMa { get; set; }
    /// <summary>
    /// The number of slots that NewPlayer.Brief gives to a new account. Raising it doesn't change a
    /// TeamSettingSlotCount that is already stored.
    /// </summary>
    public int TeamSettingSlotMin { get; set; }
    public int TeamSettingSlotMax { get; set; }
    public int TotalChatEmojiCount { get; set; }

    /// <summary>How many units of a resource are produced per hour at first.</summary>
    public int GetInitialProductSpeed(ResourceType resType) =>
        resType switch
        {
            ResourceType.PiLiao => ResInitialProductSpeed_PiLiao,
            ResourceType.MuLiao => ResInitialProductSpeed_MuLiao,
            ResourceType.Tong => ResInitialProductSpeed_Tong,
            ResourceType.CaoYao => ResInitialProductSpeed_CaoYao,
            ResourceType.MianBu => ResInitialProductSpeed_MianBu,
            ResourceType.SongMu => ResInitialProductSpeed_SongMu,
            ResourceType.Tie => ResInitialProductSpeed_Tie,
            ResourceType.BaiHua => ResInitialProductSpeed_BaiHua,
            ResourceType.MoFa => ResInitialProductSpeed_MoFa,
            ResourceType.BaoShi => ResInitialProductSpeed_BaoShi,
            ResourceType.ShouPi => ResInitialProductSpeed_ShouPi,
            ResourceType.YaMa => ResInitialProductSpeed_YaMa,
            _ => 0,
        };
}
