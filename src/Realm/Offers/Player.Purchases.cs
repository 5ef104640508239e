namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>The player's open orders, and all that were ever paid.</summary>
    public List<PurchaseInfo> Orders => Record<List<PurchaseInfo>>("orders");

    /// <summary>The play money with which the player pays for orders.</summary>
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

    /// <summary>The player's rewards for a first purchase, by the id of the reward's table row.</summary>
    public Dictionary<string, FirstChargeState> FirstCharges => Record<Dictionary<string, FirstChargeState>>("first charges");

    /// <summary>Days of VIP that are left, counted from the last midnight in UTC.</summary>
    public int VipDays => Vip is { IsVip: true, Info: { } info } ? (info.EndTime - SystemClock.UtcNow.Date).Days : 0;

    /// <summary>
    /// Extends VIP from its end, or from now if it is over. Guardians are frozen while there is no VIP, so they keep the time that they had left.
    /// </summary>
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
