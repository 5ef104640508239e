using System.Globalization;

namespace Morvex;

/// The limits for minors, where the server has them switched on. The realm checks them too.
public sealed partial class Gamer
{
    /// The server protects minors.
    public bool AdultSystemOn { get; private set; }

    public AdultSystemInfo? myAdultSystemInfo { get; private set; }

    /// Since this login, as the server last counted.
    public double CurrentOnlineSec { get; set; }

    public void AdultSystem_Update(bool on, AdultSystemInfo? serverdata, double onlinesec) =>
        (AdultSystemOn, myAdultSystemInfo, CurrentOnlineSec) = (on && serverdata != null, serverdata, onlinesec);

    public bool AdultSystem_Registed => !string.IsNullOrEmpty(myAdultSystemInfo?.id_card_number);

    /// In the server's time zone, whose days and nights the limits mean.
    static DateTime LocalNow => SystemClock.UtcNow + SystemClock.Server_Span;

    /// In years. An identity number says the birthday; one that does not is a newborn's.
    double Age => myAdultSystemInfo is { id_card_number: { Length: >= 14 } card }
        && DateTime.TryParseExact(card.AsSpan(6, 8), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birthday)
            ? (LocalNow - birthday).TotalDays / 365 : 0;

    public AdultSystemErrorType AdultSystem_CanPlayGame()
    {
        double played = (myAdultSystemInfo?.online_seconds_today ?? 0) + CurrentOnlineSec;
        if (!AdultSystem_Registed) return played > 3600 ? AdultSystemErrorType.UnRegistedPlayer_Online_OverTime : AdultSystemErrorType.None;
        if (Age >= 18) return AdultSystemErrorType.None;
        var now = LocalNow;
        if (now.Hour is > 21 or < 8) return AdultSystemErrorType.PlayerBelow18_NightMode;
        int allowance = now.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? 10800 : 5400;
        return played > allowance ? AdultSystemErrorType.PlayerBelow18_Online_OverTime : AdultSystemErrorType.None;
    }

    public AdultSystemErrorType AdultSystem_CanPay(float payvalue) => !AdultSystem_Registed ? AdultSystemErrorType.UnRegistedPlayer_CannotPay : Age switch
    {
        < 8 => AdultSystemErrorType.PlayerBelow8_CannotPay,
        < 16 => Limit(payvalue, 50, AdultSystemErrorType.PlayerBelow16_CannotPayOnce_Over50, 200, AdultSystemErrorType.PlayerBelow16_CannotPayMonth_Over200),
        < 18 => Limit(payvalue, 100, AdultSystemErrorType.PlayerBelow18_CannotPayOnce_Over100, 400, AdultSystemErrorType.PlayerBelow18_CannotPayMonth_Over400),
        _ => AdultSystemErrorType.None,
    };

    AdultSystemErrorType Limit(float amount, int once, AdultSystemErrorType overOnce, int month, AdultSystemErrorType overMonth)
    {
        if (amount > once) return overOnce;
        var (record, now) = (myAdultSystemInfo!, LocalNow);
        var last = record.last_pay_datetime + SystemClock.Server_Span;
        if ((last.Year, last.Month) == (now.Year, now.Month)) return record.pay_count_current_month + amount >= month ? overMonth : AdultSystemErrorType.None;
        record.pay_count_current_month = 0;
        return AdultSystemErrorType.None;
    }
}
