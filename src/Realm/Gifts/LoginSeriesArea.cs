using Morvex.Lib;

namespace Morvex.Realm;

/// A reward for each day of login. The table's series take turns, a fortnight each, from the player's first day on.
sealed class LoginSeriesArea : Area
{
    static readonly TimeSpan length = TimeSpan.FromDays(14);

    public LoginSeriesArea(GameServer server) : base(server)
    {
        On(EventMessages.GetAccumulateLoginEventInfo, SendLists);
        On(EventMessages.GetAccumulateLoginReward, Take);
        Hears<Visited>((player, _) => SendLists(player));
    }

    static AccumulateLoginEventInfo? Series(Player player)
    {
        var (rows, first) = (ConfigCache.ContinueRewardsSourceArray, player.Visits.First);
        if (rows.Length == 0 || Now < first) return null;
        var (begin, end) = Period.Every(first, length, Now);
        return new() { BeginTime = begin, EndTime = end, Rewards = [.. rows[Period.Count(first, length, Now) % rows.Length].RewardItems] };
    }

    public override void SendLists(Player player)
    {
        if (Series(player) is { } series) player.Send(EventMessages.AccumulateLoginEventInfo, series);
    }

    static void SendCount(Player player) =>
        player.Send(EventMessages.AccumulateLogin, player.DetailData.AccumulateLoginCount, player.DetailData.LastAccumulateLoginUtcTime);

    static void Take(Player player)
    {
        player.IfRefusedCorrect(() => SendCount(player));
        var (detail, series) = (player.DetailData, Series(player));
        Refusal.Unless(series != null);
        Refusal.Unless(Period.Day(Now).Follows(detail.LastAccumulateLoginUtcTime), ErrorType.RepeatOperation);
        int taken = detail.LastAccumulateLoginUtcTime < series.BeginTime ? 0 : detail.AccumulateLoginCount;
        Refusal.Unless(taken < series.Rewards.Count);
        (detail.AccumulateLoginCount, detail.LastAccumulateLoginUtcTime) = (taken + 1, Now);
        player.Give(series.Rewards[taken], GainSource.AccumulateLogin, show: true);
        SendCount(player);
    }
}
