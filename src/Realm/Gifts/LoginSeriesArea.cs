/*
 * Shows the current login series and gives the reward that is due in it. The series is computed
 * anew on each read of player.LoginSeries, while the progress is kept in DetailData as a count and
 * a time. A Visited deed sends the series again, since another one may have begun.
 */
namespace Morvex.Realm;

/// <summary>Gives players a reward for each day on which they log in.</summary>
sealed class LoginSeriesArea : Area
{
    public LoginSeriesArea(GameServer server)
        : base(server)
    {
        On(GiftMessages.GetAccumulateLoginEventInfo, SendLists);
        On(GiftMessages.GetAccumulateLoginReward, Take);
        Hears<Visited>((player, _) => SendLists(player));
    }

    public override void SendLists(Player player)
    {
        if (player.LoginSeries is { } series)
            player.Send(GiftMessages.AccumulateLoginEventInfo, series);
    }

    static void SendCount(Player player) =>
        player.Send(GiftMessages.AccumulateLogin, player.DetailData.AccumulateLoginCount, player.DetailData.LastAccumulateLoginUtcTime);

    static void Take(Player player)
    {
        // Set up before the checks, so that a refusal sends the client the count and time that
        // really apply.
        player.IfRefusedCorrect(() => SendCount(player));
        var (detail, series) = (player.DetailData, player.LoginSeries);
        // Due must be asked before the count and time in detail are overwritten below.
        var reward = series?.Due(detail);
        Refusal.Unless(series != null && reward != null);
        (detail.AccumulateLoginCount, detail.LastAccumulateLoginUtcTime) = (series.Taken(detail) + 1, Period.Day(Now).Middle);
        player.Give(reward, GainSource.AccumulateLogin, show: !reward.IsSmall());
        SendCount(player);
    }
}
