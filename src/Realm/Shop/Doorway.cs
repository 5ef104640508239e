namespace Morvex.Realm;

/// Lets customers in no faster than a quick hand serves them: a shop full at once, then one a second, two in a fever.
[ProtoContract]
sealed class Doorway
{
    /// More than the largest shop holds, with those who wait outside.
    static readonly TimeSpan burst = TimeSpan.FromSeconds(40);

    /// Selling on what sellers bring pays, so they come by the clock: sending everybody else away brings no more of them.
    static readonly TimeSpan betweenSellers = TimeSpan.FromMinutes(4);

    const int SellersAtOnce = 3;

    /// When the door would have let in all who have come, one after another.
    [ProtoMember(1)]
    DateTime Busy { get; set; }

    /// Somebody was kept waiting.
    [ProtoMember(2)]
    public bool Crowded { get; set; }

    /// When all sellers so far would have come, one after another.
    [ProtoMember(3)]
    DateTime Sellers { get; set; }

    public bool MaySell(DateTime now) => Sellers <= now + (SellersAtOnce - 1) * betweenSellers;

    public void CountSeller(DateTime now) => Sellers = (Sellers > now ? Sellers : now) + betweenSellers;

    public bool Admits(DateTime now, bool fever)
    {
        // beyond the burst only when the clock has gone back
        if (Busy < now || Busy > now + 2 * burst)
            Busy = now;
        Crowded = Busy >= now + burst;
        if (!Crowded)
            Busy += TimeSpan.FromSeconds(fever ? 0.5 : 1);
        return !Crowded;
    }
}
