using System.Globalization;

namespace Morvex.Realm;

/// The realm's time: that of its machine, as long as this does not go back.
public sealed partial class GameServer
{
    static readonly TimeSpan second = TimeSpan.FromSeconds(1),
        minute = TimeSpan.FromMinutes(1);

    /// What it was a moment ago.
    DateTime before;

    /// Before there is a book to follow.
    internal static void StartClock(RealmOptions options)
    {
        var clock = DeviceClock.Instance;
        if (options.Standing is { } moment)
            (clock.Fixed, clock.Zone) = (moment, options.Zone);
        clock.Offset = options.Clock;
        SystemClock.Instance.setLocalTimeOffset(clock.UtcNow, clock.Zone.GetUtcOffset(clock.UtcNow));
    }

    /// The machine's clock may be set right while people play, and summer time begin or end. The server's days begin by the machine's zone.
    void KeepTime(bool moved = false)
    {
        var clock = DeviceClock.Instance;
        var now = Book.TimeFor(clock.UtcNow);
        var zone = clock.Zone.GetUtcOffset(now);
        moved |= now - before > minute;
        before = now;
        if (!moved && zone == SystemClock.Server_Span && (now - SystemClock.UtcNow).Duration() < second)
            return;
        SystemClock.Instance.setLocalTimeOffset(now, zone);
        Session.SendTime(Everyone);
    }

    /// By hand. The clients follow, and time works once.
    internal void MoveClock(TimeSpan offset)
    {
        DeviceClock.Instance.Offset = offset;
        Change(() => KeepTime(moved: true));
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
