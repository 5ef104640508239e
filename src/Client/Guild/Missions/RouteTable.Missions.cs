namespace Morvex;

public static partial class RouteTable
{
    static void RouteMissions(IMessageRoutes on)
    {
        on.On(GuildMessages.NewFirmMission, mission => Me.NewFirmMission(mission));
        on.On(GuildMessages.FirmMissionStartOff, (begin, end, result) => Me.StartOffFirmMission(begin, end, result));
        on.On(GuildMessages.NewMissionReinforce, (hero, end) => Me.AddReinforceMissionHero(hero, end));
        on.On(GuildMessages.NewMissionHero, hero => Me.AddMissionPreparingHero(hero));
        on.On(GuildMessages.RemoveMissionHero, user => Me.RemoveMissionPreparingHero(user));
        on.On(GuildMessages.DispatchFirmMissionStartOffHeroResult, Dispatched);
        on.On(GuildMessages.DispatchFirmMissionReinforceHeroResult, Dispatched);
        on.On(GuildMessages.GetFirmMissionRewardsResult, (done, credit, coins, level, exp) =>
        {
            if (!done)
            {
                Tell(GameLogType.GetFirmMissionRewardFailed);
                return;
            }
            Me.SetGetFirmMissionReward();
            WindowGetFirmMissionReward.Open(credit, coins, level, exp, 0); // also when its page has been left
            var news = new GameEvent(credit, coins, level);
            news.addArgs(exp);
            Tell(GameLogType.GetFirmMissionRewardSucceed, news);
            Tell(GameLogType.UpdateFirmEntranceFlag);
        });
        on.On(GuildMessages.FirmMissionComplete, (end, heroes) => Me.UpdateFirmMissionComplete(end, heroes));
        on.On(GuildMessages.BuyFirmMissionReinforceLimitResult, (done, why) =>
        {
            if (done)
            {
                UIManager.TryGetWindow<PanelBuyFirmMissionAssistLimit>()?.ShowGain();
                return;
            }
            Log.Info($"BuyFirmMissionReinforceLimitResult get error: {why}");
            PanelBuyFirmMissionAssistLimit.Close();
        });
        on.On(GuildMessages.MemberBuyReinforceLimit, (_, limit) => Me.UpdateFirmMissionReinforceLimit(limit));

        static void Dispatched(bool done, ErrorType why)
        {
            if (done)
            {
                Me.MySelectingHeroForFirmMission = null;
                return;
            }
            Me.OnMissionHeroRefused();
            ToastRefusal(
                why,
                (ErrorType.NotInFirm, "FirmMission_Error_NotInFirm"),
                (ErrorType.NotSatisfied, "Quest_LowPower"),
                (ErrorType.HeroNotReady, "FirmMission_Error_HeroNotReady"),
                (ErrorType.BadTime, "FirmMission_Error_BadTime"),
                (ErrorType.NoPlaces, "FirmMission_Error_NoPlaces")
            );
        }
    }
}
