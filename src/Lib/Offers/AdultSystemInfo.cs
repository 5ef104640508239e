using System.Globalization;

namespace Morvex.Lib;

/// <summary>What the protection of minors records about a player.</summary>
[ProtoContract]
public sealed class AdultSystemInfo
{
    [ProtoMember(1, IsRequired = true)]
    public DateTime last_online_datetime { get; set; } = SystemClock.UtcNow;

    [ProtoMember(2, IsRequired = true)]
    public DateTime last_pay_datetime { get; set; } = SystemClock.UtcNow;

    [ProtoMember(3)]
    public int pay_count_current_month { get; set; }

    /// <summary>Time online today before the current login.</summary>
    [ProtoMember(4)]
    public double online_seconds_today { get; set; }

    /// <summary>Empty until the player registers one. Never log it.</summary>
    [ProtoMember(5)]
    public string id_card_number { get; set; } = "";

    [ProtoMember(6)]
    public DateTime last_offline_datetime { get; set; }

    /// <summary>The birthday in the identity number. If it has none, today, so that the player counts as a minor.</summary>
    public DateTime GetBrithday() =>
        id_card_number is { Length: >= 14 } card
        && DateTime.TryParseExact(card.AsSpan(6, 8), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birthday)
            ? birthday
            : AdultRules.LocalNow;

    /// <summary>The player's age in years of 365 days.</summary>
    public double myAge(DateTime at) => (at - GetBrithday()).TotalDays / 365;
}

public enum AdultSystemErrorType
{
    None,
    UnRegistedPlayer_Online_OverTime,
    PlayerBelow18_NightMode,
    PlayerBelow18_Online_OverTime,
    UnRegistedPlayer_CannotPay,
    PlayerBelow8_CannotPay,
    PlayerBelow16_CannotPayOnce_Over50,
    PlayerBelow16_CannotPayMonth_Over200,
    PlayerBelow18_CannotPayOnce_Over100,
    PlayerBelow18_CannotPayMonth_Over400,
    CardNumLengthError,
    CardNumFormatError,
    CardNumAreaIDError,
    CardNumBirthdayError,
    CardNumExist,
}
