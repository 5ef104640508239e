/*
 * Sets the income goals of the sale fever and the hours of its tickets, which FeverRules
 * evaluates.
 */
namespace Morvex.Lib;

public class ExcitedSellConfig
{
    /// <summary>
    /// Must ascend by FeverTimes, as FeverRules.TakingsAfter takes the last row that fits. With
    /// rows for 0 and 3, two fevers use the first. ExcitedTarget applies if none fits.
    /// </summary>
    public FeverInComeList[] FeverInComeListDatas { get; set; } = [];
    public int ExcitedTarget { get; set; }
    public int ExcitedSeconds { get; set; }
    public int ExcitedTicketCD { get; set; }
    public int MaxExcitedTicket { get; set; }
    public int ExcitedTicketTimeBegin { get; set; }
    public int ExcitedSellItemLevelDT { get; set; }
    public int ExcitedTicketTimeEnd { get; set; }

    /// <summary>Whether tickets come around the clock, always at the same interval.</summary>
    public bool TicketsAllDay => ExcitedTicketTimeEnd + ExcitedTicketCD == ExcitedTicketTimeBegin + 24;
}

public class FeverInComeList
{
    public int FeverTimes { get; set; }
    public int NeedInCome { get; set; }
}
