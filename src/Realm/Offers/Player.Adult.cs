/*
 * Keeps a minor's play time and monthly spending in the player's records. PurchaseArea asks MayPay
 * before a payment and calls CountPayment after it; without the Minors option, nothing is limited
 * or counted.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public AdultSystemInfo Adult => Record<AdultSystemInfo>("minor");
    public PlayTime PlayTime => Record<PlayTime>("play time");

    public double SecondsOnline => Math.Max(0, (PlayTime.Seen - PlayTime.Since).TotalSeconds);

    public void SendAdultInfo()
    {
        if (server.Options.Minors)
            Send(NetMessages.SyncAdultSystemInfo, true, Adult, SecondsOnline);
        else
            Send(NetMessages.SyncAdultSystemInfo, false, null, 0);
    }

    public bool MayPay(float price) => !server.Options.Minors || AdultRules.CanPay(Adult, price) == AdultSystemErrorType.None;

    public void CountPayment(float price)
    {
        if (!server.Options.Minors)
            return;
        // The stored time is UTC, so it is shifted before the months are compared.
        var (last, now) = (Adult.last_pay_datetime + SystemClock.Server_Span, AdultRules.LocalNow);
        if ((last.Year, last.Month) != (now.Year, now.Month))
            Adult.pay_count_current_month = 0;
        // Each payment is rounded up by itself: 4.2 counts as 5.
        Adult.pay_count_current_month += (int)MathF.Ceiling(price);
        Adult.last_pay_datetime = SystemClock.UtcNow;
        SendAdultInfo();
    }
}
