using System.Globalization;
using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// A clock that is moved by hand.
public sealed partial class GameServer
{
    /// The server's days begin by the machine's time zone.
    internal static void SetClock(RealmOptions options, TimeSpan offset)
    {
        var clock = DeviceClock.Instance;
        if (options.Standing is { } moment)
            (clock.Fixed, clock.Zone) = (moment, options.Zone);
        clock.Offset = offset;
        SystemClock.Instance.setLocalTimeOffset(clock.UtcNow, clock.Zone.GetUtcOffset(clock.UtcNow));
    }

    /// Summer time begins and ends while people play.
    void KeepToTheZone()
    {
        var clock = DeviceClock.Instance;
        if (clock.Zone.GetUtcOffset(clock.UtcNow) != SystemClock.Server_Span)
            MoveClock(clock.Offset);
    }

    /// The clients follow, and time works once.
    internal void MoveClock(TimeSpan offset)
    {
        SetClock(Options, offset);
        Change(() => Session.SendTime(Everyone));
        Advance();
    }

    /// A standing realm goes at the pace of its one scripted player.
    bool HandleBeat(Connection connection, RequestData request)
    {
        if (request.Type != (int)Beat.Request.Id || Options.Standing == null)
            return false;
        // He has one line at a time: the end of an earlier one must not wait for the moment at which it is noticed.
        foreach (var earlier in connections.Where(other => other != connection).ToList())
            Leave(earlier);
        var offset = TimeSpan.Parse(new RequestReader(request).Next<string>(), CultureInfo.InvariantCulture);
        if (offset != DeviceClock.Instance.Offset)
            MoveClock(offset);
        Change(() => connection.Send(Beat.Answer.Pack()));
        return true;
    }
}
