using System.Globalization;

namespace Morvex.Realm;

/// <summary>The realm's time follows its machine's clock, but never goes back.</summary>
public sealed partial class GameServer
{
    static readonly TimeSpan second = TimeSpan.FromSeconds(1),
        minute = TimeSpan.FromMinutes(1);

    /// <summary>The realm's time when it was last checked.</summary>
    DateTime before;

    /// <summary>Sets the clock at startup, before <see cref="RealmBook"/> can be read.</summary>
    internal static void StartClock(RealmOptions options)
    {
        var clock = DeviceClock.Instance;
        if (options.Standing is { } moment)
            (clock.Fixed, clock.Zone) = (moment, options.Zone);
        clock.Offset = options.Clock;
        SystemClock.Instance.setLocalTimeOffset(clock.UtcNow, clock.Zone.GetUtcOffset(clock.UtcNow));
    }

    /// <summary>Sets the realm's time and time zone by the machine's clock, and notifies the clients if either has changed.</summary>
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

    /// <summary>Changes the clock by hand, tells the clients and applies the passing of time once.</summary>
    internal void MoveClock(TimeSpan offset)
    {
        DeviceClock.Instance.Offset = offset;
        Change(() => KeepTime(moved: true));
        Advance();
    }

    /// <summary>
    /// A realm with a fixed clock (see <see cref="RealmOptions.Standing"/>) has one scripted player. Handles their requests to move that clock, and returns
    /// false for all other requests.
    /// </summary>
    bool HandleBeat(Connection connection, RequestData request)
    {
        if (request.Type != (int)Beat.Request.Id || Options.Standing == null)
            return false;
        // The scripted player has one connection at a time: end earlier ones now, not whenever their end happens to be noticed.
        foreach (var earlier in connections.Where(other => other != connection).ToList())
            Leave(earlier);
        var offset = TimeSpan.Parse(new RequestReader(request).Next<string>(), CultureInfo.InvariantCulture);
        if (offset != DeviceClock.Instance.Offset)
            MoveClock(offset);
        Change(() => connection.Send(Beat.Answer.Pack()));
        return true;
    }
}
