namespace Morvex.Realm;

public sealed partial class Player
{
    /// Those that are open, and all that were ever paid.
    public List<PurchaseInfo> Orders => Record<List<PurchaseInfo>>("orders");

    /// The play money that pays for them.
    public BeanPurse Purse
    {
        get
        {
            var purse = Record("beans", () => BeanPurse.Since(Role.Created, SystemClock.UtcNow));
            purse.Fill(SystemClock.UtcNow);
            return purse;
        }
    }

    public Counters Counters => Record<Counters>("counters");

    /// By the id of the reward's row.
    public Dictionary<string, FirstChargeState> FirstCharges => Record<Dictionary<string, FirstChargeState>>("first charges");

    /// Whole days from the last midnight, by UTC.
    public int VipDays => Vip is { IsVip: true, Info: { } info } ? (info.EndTime - SystemClock.UtcNow.Date).Days : 0;

    /// From its end on, or from now. While VIP was over, guardians were frozen: they keep the time that they had left.
    public void ProlongVip(int days)
    {
        var info = Vip.Info ??= new();
        var (now, old) = (SystemClock.UtcNow, info.EndTime);
        if (old < now)
            foreach (var guardian in Vip.Guardians)
                if (guardian.EndTime > old)
                    guardian.EndTime = now + (guardian.EndTime - old);
        info.EndTime = (old > now ? old : now).AddDays(days);
    }
}
