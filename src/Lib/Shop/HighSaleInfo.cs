/*
 * Holds sale fever results in the form in which they are serialized for messages. HighSaleInfo
 * travels with the fever's progress, and SaleFeverPlayer attaches one to a player for the
 * rankings. The ProtoMember numbers identify the fields in the data, so a field must keep its
 * number and a new one needs an unused number.
 */
namespace Morvex.Lib;

/// <summary>A player's sale fevers: the totals, the records and what sold in the last one.</summary>
[ProtoContract]
public class HighSaleInfo
{
    [ProtoMember(1)]
    public int CountTimes { get; set; }

    [ProtoMember(2)]
    public long SaleCount { get; set; }

    [ProtoMember(3)]
    public int SaleMaxOnce { get; set; }

    [ProtoMember(4)]
    public int SaleGainMaxOnce { get; set; }

    [ProtoMember(5)]
    public long SaleGainCount { get; set; }

    [ProtoMember(6)]
    public long UPriceGain { get; set; }

    /// <summary>
    /// The values are structs, so reading one yields a copy. To change an entry, store the altered
    /// copy back under its key.
    /// </summary>
    [ProtoMember(7)]
    public Dictionary<EquipmentKey, saledata> LastRec { get; set; } = [];

    [ProtoMember(8)]
    public int MyTickets { get; set; }

    [ProtoMember(9)]
    public DateTime LastTicketTime { get; set; }

    [ProtoMember(10)]
    public bool isSetActive { get; set; }

    [ProtoMember(11)]
    public bool newHighScore { get; set; }

    [ProtoMember(12)]
    public bool ShownDetail { get; set; }

    [ProtoMember(13)]
    public int UPriceGainCurrent { get; set; }

    [ProtoMember(14)]
    public DateTime NextTicketTime { get; set; }
}

[ProtoContract]
public class SaleFeverPlayer
{
    [ProtoMember(1)]
    public int UserID { get; set; }

    [ProtoMember(2)]
    public string Name { get; set; } = "";

    /// <summary>
    /// Can be null, so check it before reading a player's records.
    /// </summary>
    [ProtoMember(3)]
    public HighSaleInfo? Info { get; set; }

    [ProtoMember(4)]
    public int Level { get; set; }
}

/// <summary>Income and number of sales of one kind of equipment in the last sale fever.</summary>
[ProtoContract]
public struct saledata
{
    [ProtoMember(1)]
    public int TheGain { get; set; }

    [ProtoMember(2)]
    public int TheCount { get; set; }
}
