namespace Morvex.Realm;

/// <summary>Lets customers in no faster than a quick player can serve them: a full shop at once, then one per second, two in a fever.</summary>
[ProtoContract]
sealed class Doorway
{
    /// <summary>Number of customers who can come at once, at one second each: more than the largest shop holds, including those who wait outside.</summary>
    static readonly TimeSpan burst = TimeSpan.FromSeconds(40);

    /// <summary>Time between customers who sell something. Reselling their goods pays, so sending other customers away must not bring more sellers.</summary>
    static readonly TimeSpan betweenSellers = TimeSpan.FromMinutes(4);

    const int SellersAtOnce = 3;

    /// <summary>When all customers so far would have arrived, had they come one by one.</summary>
    [ProtoMember(1)]
    DateTime Busy { get; set; }

    /// <summary>True if a customer has to wait.</summary>
    [ProtoMember(2)]
    public bool Crowded { get; set; }

    /// <summary>When all sellers so far would have arrived, had they come one by one.</summary>
    [ProtoMember(3)]
    DateTime Sellers { get; set; }

    public bool MaySell(DateTime now) => Sellers <= now + (SellersAtOnce - 1) * betweenSellers;

    public void CountSeller(DateTime now) => Sellers = (Sellers > now ? Sellers : now) + betweenSellers;

    public bool Admits(DateTime now, bool fever)
    {
        // `Busy` can be that far ahead only if the clock has gone back.
        if (Busy < now || Busy > now + 2 * burst)
            Busy = now;
        Crowded = Busy >= now + burst;
        if (!Crowded)
            Busy += TimeSpan.FromSeconds(fever ? 0.5 : 1);
        return !Crowded;
    }
}
