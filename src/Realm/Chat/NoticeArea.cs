namespace Morvex.Realm;

/// What the owner of the realm tells all players, as notices.json in the data folder has it.
/// A text runs through the banner. Times are UTC and may be left out:
/// [{ "Text": "The realm rests at ten.", "Begin": "2027-04-01T09:45:00", "End": "2027-04-01T10:00:00" }]
/// A title stands on the board of the server list, which opens by itself for each ID that a player has not read:
/// [{ "ID": 1, "Title": "Spring", "Content": "Gifts for all.", "Year": 2027, "Month": 4, "Day": 1 }]
public sealed record Notice : NoticeInfo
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
        notices = new(server, "notices.json", [nameof(Notice.ID), nameof(Notice.Text)], (notice, _) =>
            SeenText.IsBlank(notice.Text + notice.Title + notice.Content) ? "a notice needs a Text or a Title" : null
        );
        Hears<LoggedIn>(Greet);
    }

    /// Whoever asks is not in the game yet, so time may have stood still.
    public NoticeInfo[] Board()
    {
        Server.Change(Advance);
        return [.. notices.Rows.Where(notice => (notice.Title != "" || notice.Content != "") && BeginOf(notice) <= Now && !IsOver(notice))];
    }

    /// Who only lost his line has heard those that have begun.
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
