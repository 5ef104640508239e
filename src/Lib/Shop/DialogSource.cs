namespace Morvex.Lib;

/// <summary>What a customer says, as text keys.</summary>
public class DialogSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public int HeroID { get; set; }

    [TextKey]
    public string[] GreetingWords_WaitAccept { get; set; } = [];

    /// <summary>Greetings of a customer who wants to buy. They don't suit a seller.</summary>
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
