namespace Morvex.Lib;

/// What a customer says, as text keys.
public class DialogSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int HeroID { get; set; }

    [TextKey]
    public string[] GreetingWords_WaitAccept { get; set; } = [];

    /// Greetings of one who wants something; a seller would not say them.
    [TextKey]
    public string[] GreetingWords_Buying { get; set; } = [];

    [TextKey]
    public string[] SurchargeWords_Dealing { get; set; } = [];

    [TextKey]
    public string[] DiscountWords_DealingLeftLitteTime { get; set; } = [];

    [TextKey]
    public string[] AdvisedWords_DealingExpired { get; set; } = [];

    [TextKey]
    public string[] ConsultWords_TradeAll { get; set; } = [];

    [TextKey]
    public string[] SaleSuccessWords_TradePart { get; set; } = [];

    [TextKey]
    public string[] RefusedWords_TradeNothing { get; set; } = [];
    public int HumanType { get; set; }
    public int SourceVersion { get; set; }
}
