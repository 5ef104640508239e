using Morvex.Lib;

namespace Morvex.Realm;

/// What the owner of the realm tells all players, as notices.json in the data folder has it. Times are UTC and may be left out:
/// [{ "Text": "The realm rests at ten.", "Begin": "2027-04-01T09:45:00", "End": "2027-04-01T10:00:00" }]
public sealed record Notice
{
    public string Text { get; set; } = "";
    public DateTime Begin { get; set; }

    /// Who comes later does not hear it.
    public DateTime End { get; set; }
}

/// Runs notices through the players' banners: at each login, and as soon as they are written.
sealed class NoticeArea : Area
{
    readonly OwnersFile<Notice> notices;

    public NoticeArea(GameServer server)
        : base(server)
    {
        notices = new(server, "notices.json");
        Hears<LoggedIn>(Greet);
    }

    /// Who only lost his line has heard those that have begun.
    void Greet(Player player, LoggedIn login)
    {
        if (Messages(notice => !login.Back || notice.Begin > Now) is { Count: > 0 } messages)
            player.Send(NetMessages.ServerMessages, messages);
    }

    public override void Advance()
    {
        var known = notices.Rows;
        if (!notices.Renew())
            return;
        foreach (var message in Messages(notice => !known.Contains(notice)))
            Server.Everyone.Send(NetMessages.NewServerMessage, message);
    }

    List<ServerMessageInfo> Messages(Predicate<Notice> wanted) =>
        [
            .. from entry in notices.Rows.Index()
            let notice = entry.Item
            where notice.Text != "" && (notice.End == default || notice.End > Now) && wanted(notice)
            select new ServerMessageInfo
            {
                ID = entry.Index + 1,
                Content = notice.Text,
                BeginTime = notice.Begin,
            },
        ];
}
