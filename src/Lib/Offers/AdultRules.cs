namespace Morvex.Lib;

/// <summary>The limits for minors. The client warns about them and the realm enforces them. Players without a record count as not registered.</summary>
public static class AdultRules
{
    const double Hour = 3600;

    /// <summary>The current time in the server's time zone, which the limits refer to.</summary>
    public static DateTime LocalNow => SystemClock.UtcNow + SystemClock.Server_Span;

    public static bool IsNight => LocalNow.Hour is > 21 or < 8;

    /// <summary>Seconds that a minor may play today.</summary>
    public static double Allowance => LocalNow.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? 3 * Hour : 1.5 * Hour;

    public static bool IsRegistered(AdultSystemInfo? info) => !string.IsNullOrEmpty(info?.id_card_number);

    public static AdultSystemErrorType CanPlay(AdultSystemInfo? info, double playedToday)
    {
        if (!IsRegistered(info))
            return playedToday > Hour ? AdultSystemErrorType.UnRegistedPlayer_Online_OverTime : AdultSystemErrorType.None;
        if (info!.myAge(LocalNow) >= 18)
            return AdultSystemErrorType.None;
        if (IsNight)
            return AdultSystemErrorType.PlayerBelow18_NightMode;
        return playedToday > Allowance ? AdultSystemErrorType.PlayerBelow18_Online_OverTime : AdultSystemErrorType.None;
    }

    public static AdultSystemErrorType CanPay(AdultSystemInfo? info, float amount) =>
        !IsRegistered(info)
            ? AdultSystemErrorType.UnRegistedPlayer_CannotPay
            : info!.myAge(LocalNow) switch
            {
                < 8 => AdultSystemErrorType.PlayerBelow8_CannotPay,
                < 16 when amount > 50 => AdultSystemErrorType.PlayerBelow16_CannotPayOnce_Over50,
                < 16 when PaidThisMonth(info) + amount >= 200 => AdultSystemErrorType.PlayerBelow16_CannotPayMonth_Over200,
                >= 16 and < 18 when amount > 100 => AdultSystemErrorType.PlayerBelow18_CannotPayOnce_Over100,
                >= 16 and < 18 when PaidThisMonth(info) + amount >= 400 => AdultSystemErrorType.PlayerBelow18_CannotPayMonth_Over400,
                _ => AdultSystemErrorType.None,
            };

    /// <summary>What the player has paid this month. Negative infinity before the first payment, so that the monthly limit never blocks it.</summary>
    static float PaidThisMonth(AdultSystemInfo info)
    {
        var (last, now) = (info.last_pay_datetime + SystemClock.Server_Span, LocalNow);
        if ((last.Year, last.Month) == (now.Year, now.Month))
            return info.pay_count_current_month;
        info.pay_count_current_month = 0;
        return float.NegativeInfinity;
    }
}
