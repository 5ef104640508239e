using Brevatis.Framework;

namespace Morvex.Lib;

/// What a customer says, as text keys.
public class DialogSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int HeroID { get; set; }
    public string[] GreetingWords_WaitAccept { get; set; } = [];
    public string[] SurchargeWords_Dealing { get; set; } = [];
    public string[] DiscountWords_DealingLeftLitteTime { get; set; } = [];
    public string[] AdvisedWords_DealingExpired { get; set; } = [];
    public string[] ConsultWords_TradeAll { get; set; } = [];
    public string[] SaleSuccessWords_TradePart { get; set; } = [];
    public string[] RefusedWords_TradeNothing { get; set; } = [];
    public int HumanType { get; set; }
    public int SourceVersion { get; set; }
}
