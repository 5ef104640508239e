namespace Morvex.Lib;

/// <summary>The coins that the player has in the bank.</summary>
[ProtoContract]
public sealed class BankDepositInfo
{
    [ProtoMember(1)]
    public int ProductID { get; set; }

    [ProtoMember(2)]
    public int Pricipal { get; set; }

    [ProtoMember(3)]
    public DateTime BeginTime { get; set; }

    public BankProductSource? ProductSource => ConfigCache.BankProductSourceArray.GetBySourceID(ProductID);
    public int ExpectProfit => ProductSource?.ExpectProfit(Pricipal) ?? 0;

    /// <summary>When the deposit matures, or null if the bank no longer has this product.</summary>
    public DateTime? EndTime => ProductSource is { } product ? BeginTime.AddMinutes(product.Period) : null;
    public bool HasMaturity => SystemClock.UtcNow >= EndTime;
}
