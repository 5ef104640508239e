namespace Morvex.Lib;

/// <summary>A pool of the furniture lottery. The realm sends these table rows to the client.</summary>
[ProtoContract]
[Texts<FurnitureDescInfoSource>("LotteryTypeName_{0}")]
public class FurnitureLotterySource : ISource
{
    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string SourceName { get; set; } = "";

    [ProtoMember(3)]
    public FurnitureLotterySourceEntity[] Itemlist { get; set; } = [];

    [ProtoMember(4)]
    public bool isActived { get; set; }

    [ProtoMember(5)]
    public DateTime EndTime { get; set; }

    [ProtoMember(6)]
    public int CostCoinOne { get; set; }

    [ProtoMember(7)]
    public int CostCoinTen { get; set; }

    [ProtoMember(8)]
    public int CostGemOne { get; set; }

    [ProtoMember(9)]
    public int CostGemTen { get; set; }

    [ProtoMember(10)]
    public float CoinToGem { get; set; }

    [ProtoMember(11)]
    public float SuiteRate { get; set; }

    [ProtoMember(12)]
    public float SingleRate { get; set; }

    [ProtoMember(13)]
    public float FreeCD { get; set; }

    [ProtoMember(14)]
    public LotteryType Type { get; set; }

    [ProtoMember(16), Ref<DecorationGroupSource>]
    public int SuiteID { get; set; }

    [ProtoMember(17)]
    public DateTime BeginTime { get; set; }
    public int SourceVersion { get; set; }

    /// <summary>Players draw either once or this many times.</summary>
    public const int ManyDraws = 10;

    public bool IsOnSale(DateTime now) => Type != LotteryType.Season || BeginTime <= now && now < EndTime;

    /// <summary>The price, in lottery coins for a general pool and in gems for the others.</summary>
    public int Price(int draws) =>
        Type == LotteryType.General
            ? draws == 1
                ? CostCoinOne
                : CostCoinTen
            : draws == 1
                ? CostGemOne
                : CostGemTen;

    /// <summary>Gems to pay in place of the lottery coins that are missing.</summary>
    public int GemsFor(int missingCoins) => (int)MathF.Floor(CoinToGem * missingCoins);

    /// <summary>A copy of the pool for another season.</summary>
    public FurnitureLotterySource During(DateTime begin, DateTime end)
    {
        var copy = (FurnitureLotterySource)MemberwiseClone();
        (copy.BeginTime, copy.EndTime) = (begin, end);
        return copy;
    }
}

[ProtoContract]
public class FurnitureLotterySourceEntity : ISourceEntity
{
    [ProtoMember(1), Ref<DecorationSource>]
    public int FurnitureID { get; set; }

    [ProtoMember(2)]
    public int Rate { get; set; }

    public string Serialize() => $"{FurnitureID}${Rate}";

    public void Deserialize(string data)
    {
        var text = new EntityText(data);
        FurnitureID = text.Int(0);
        Rate = text.Int(1);
    }
}
