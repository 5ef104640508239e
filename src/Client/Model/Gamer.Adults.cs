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

    public bool AdultSystem_Registed => AdultRules.IsRegistered(myAdultSystemInfo);

    /// Seconds of the server's day.
    public double PlayedToday => (myAdultSystemInfo?.online_seconds_today ?? 0) + CurrentOnlineSec;

    public AdultSystemErrorType AdultSystem_CanPlayGame() => AdultRules.CanPlay(myAdultSystemInfo, PlayedToday);

    public AdultSystemErrorType AdultSystem_CanPay(float payvalue) => AdultRules.CanPay(myAdultSystemInfo, payvalue);
}
