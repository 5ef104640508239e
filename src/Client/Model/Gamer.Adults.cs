namespace Morvex;

/// <summary>The limits for minors, where the server has them switched on. The realm checks them too.</summary>
public sealed partial class Gamer
{
    /// <summary>True if the server limits how long minors may play and how much they may pay.</summary>
    public bool AdultSystemOn { get; private set; }

    public AdultSystemInfo? myAdultSystemInfo { get; private set; }

    /// <summary>Seconds played since this login, as last reported by the server.</summary>
    public double CurrentOnlineSec { get; set; }

    public void AdultSystem_Update(bool on, AdultSystemInfo? serverdata, double onlinesec) =>
        (AdultSystemOn, myAdultSystemInfo, CurrentOnlineSec) = (on && serverdata != null, serverdata, onlinesec);

    public bool AdultSystem_Registed => AdultRules.IsRegistered(myAdultSystemInfo);

    /// <summary>Seconds played today, by the server's calendar.</summary>
    public double PlayedToday => (myAdultSystemInfo?.online_seconds_today ?? 0) + CurrentOnlineSec;

    public AdultSystemErrorType AdultSystem_CanPlayGame() => AdultRules.CanPlay(myAdultSystemInfo, PlayedToday);

    public AdultSystemErrorType AdultSystem_CanPay(float payvalue) => AdultRules.CanPay(myAdultSystemInfo, payvalue);
}
