namespace Morvex.Realm;

/// <summary>
/// A row of notices.json in the data folder, with which the realm's owner informs all players.
///
/// A Text runs through the banner. Times are in UTC and may be left out:
/// [{ "Text": "The realm rests at ten.", "Begin": "2027-04-01T09:45:00", "End": "2027-04-01T10:00:00" }]
///
/// A Title appears on the board of the server list, which opens automatically for each ID that a player has not read:
/// [{ "ID": 1, "Title": "Spring", "Content": "Gifts for all.", "Year": 2027, "Month": 4, "Day": 1 }]
/// </summary>
public sealed record Notice : NoticeInfo
{
    public string Text { get; set; } = "";
    public DateTime Begin { get; set; }

    /// <summary>Players who log in later don't see the notice.</summary>
    public DateTime End { get; set; }
}

/// <summary>Shows notices in the players' banners: at each login, and as soon as they are written.</summary>
sealed class NoticeArea : Area
{
    readonly OwnersFile<Notice> notices;

    public NoticeArea(GameServer server)
        : base(server)
    {
        notices = new(server, "notices.json", [nameof(Notice.ID), nameof(Notice.Text)], (notice, _) =>
            VisibleText.IsBlank(notice.Text + notice.Title + notice.Content) ? "a notice needs a Text or a Title" : null
        );
        Hears<LoggedIn>(Greet);
    }

    /// <summary>Returns the notices for the board. Reads the file again first, because nothing else does while nobody is connected.</summary>
    public NoticeInfo[] Board()
    {
        Server.Change(Advance);
        return [.. notices.Rows.Where(notice => (notice.Title != "" || notice.Content != "") && BeginOf(notice) <= Now && !IsOver(notice))];
    }

    /// <summary>Sends the notices at login. Players who only reconnect get just those that haven't begun, because they have seen the others.</summary>
    void Greet(Player player, LoggedIn login)
    {
        if (Messages(notice => !login.Back || BeginOf(notice) > Now) is { Count: > 0 } messages)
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

    DateTime BeginOf(Notice notice) => notices.InRealm(notice.Begin);

    bool IsOver(Notice notice) => notice.End != default && notices.InRealm(notice.End) <= Now;

    List<ServerMessageInfo> Messages(Predicate<Notice> wanted) =>
        [
            .. from entry in notices.Rows.Index()
            let notice = entry.Item
            where notice.Text != "" && !IsOver(notice) && wanted(notice)
            select new ServerMessageInfo
            {
                ID = entry.Index + 1,
                Content = notice.Text,
                BeginTime = BeginOf(notice),
            },
        ];
}
