namespace Morvex.Lib;

public class ExcitedSellConfig
{
    public FeverInComeList[] FeverInComeListDatas { get; set; } = [];
    public int ExcitedTarget { get; set; }
    public int ExcitedSeconds { get; set; }
    public int ExcitedTicketCD { get; set; }
    public int MaxExcitedTicket { get; set; }
    public int ExcitedTicketTimeBegin { get; set; }
    public int ExcitedSellItemLevelDT { get; set; }
    public int ExcitedTicketTimeEnd { get; set; }

    /// The last ticket of a day is as far from the next day's first as any two.
    public bool TicketsAllDay => ExcitedTicketTimeEnd + ExcitedTicketCD == ExcitedTicketTimeBegin + 24;
}

public class FeverInComeList
{
    public int FeverTimes { get; set; }
    public int NeedInCome { get; set; }
}
