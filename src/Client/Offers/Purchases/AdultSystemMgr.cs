namespace Morvex;

/// <summary>Stops the game when a minor's time is up, and asks the server regularly. Lives as long as the program.</summary>
public sealed class AdultSystemMgr : Component
{
    const int CheckSeconds = 300;

    TickInfo? OfflineTick,
        CheckCanOnlineTick;

    public static AdultSystemMgr? Instance => Host.Find<AdultSystemMgr>().Live();

    /// <summary>True if the server has limits for minors.</summary>
    public static bool is_adultsystem_server => Gamer.Maybe is { AdultSystemOn: true };

    protected override void OnCreate() => Host.Set(this);

    protected override void OnDestroy()
    {
        Forget();
        if (Host.Find<AdultSystemMgr>() == this)
            Host.Forget<AdultSystemMgr>();
    }

    public void Forget()
    {
        Ticks.Instance.Remove(OfflineTick);
        Ticks.Instance.Remove(CheckCanOnlineTick);
        OfflineTick = CheckCanOnlineTick = null;
    }

    public void SetupOfflineTick(Gamer gamer)
    {
        Forget();
        double used = gamer.PlayedToday;
        if (!gamer.AdultSystem_Registed)
            Stop(3600 - used, onehouroffline);
        else if (gamer.myAdultSystemInfo!.myAge(AdultRules.LocalNow) < 18)
        {
            if (AdultRules.IsNight)
            {
                createoffline();
                return;
            }
            var now = AdultRules.LocalNow;
            Stop(Math.Min((now.Date.AddHours(22) - now).TotalSeconds, AdultRules.Allowance - used), createoffline);
        }
        CheckCanOnlineTick = Ticks.Instance.Forever(CheckSeconds, Netware.Instance.RequestCheckCanPlayerOnline, CheckSeconds);
    }

    void Stop(double left, Action stop)
    {
        if (left <= 0)
            stop();
        else
            OfflineTick = Ticks.Instance.Add(SystemClock.UtcNow.AddSeconds(left), stop);
    }

    public void onehouroffline() => ClientUi.Instance.ShowPlayTimeLimit(AdultSystemErrorType.UnRegistedPlayer_Online_OverTime);

    public void createoffline() =>
        ClientUi.Instance.ShowPlayTimeLimit(
            AdultRules.IsNight ? AdultSystemErrorType.PlayerBelow18_NightMode : AdultSystemErrorType.PlayerBelow18_Online_OverTime
        );

    /// <summary>Called first in the shop after a login. Shows the limit that applies now, or asks for an identity number if there is none.</summary>
    public static void Greet(Gamer gamer)
    {
        if (!gamer.AdultSystemOn)
            return;
        if (gamer.AdultSystem_CanPlayGame() is not AdultSystemErrorType.None and var limit)
            ClientUi.Instance.ShowPlayTimeLimit(limit);
        else if (!gamer.AdultSystem_Registed)
            PanelAdultSystem.Open(false);
    }
}
