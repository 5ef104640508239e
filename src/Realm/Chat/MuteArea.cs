namespace Morvex.Realm;

/// Whom the owner of the realm keeps from chatting, as muted.json in the data folder has it. Times are UTC; without one it
/// lasts as long as the row stands: [{ "Player": "Annabel", "End": "2027-04-01T10:00:00" }]
public sealed record Mute
{
    public string Player { get; set; } = "";
    public DateTime End { get; set; }
}

/// Mutes players as soon as the owner writes them down, and frees them when he takes them out.
sealed class MuteArea : Area
{
    /// The client shows the time that is left.
    static readonly TimeSpan endless = TimeSpan.FromDays(365);

    readonly OwnersFile<Mute> file;

    public MuteArea(GameServer server)
        : base(server) => file = new(server, "muted.json", [nameof(Mute.Player)]);

    /// Whom each name in the file meant when it was written there. Another name does not free him, nor mute whoever takes his.
    Dictionary<string, int> Meant => Server.Record<Dictionary<string, int>>("muted players");

    public override void Advance()
    {
        if (!file.Renew())
            return;
        foreach (string freed in Meant.Keys.Except(file.Rows.Select(row => row.Player)).ToList())
            Meant.Remove(freed);
        foreach (var row in file.Rows.Where(row => WhoIs(row) == 0))
            Log.Warning($"muted.json: there is no player called \"{row.Player}\". Check the spelling.");
        foreach (var player in Server.Online)
            Apply(player);
    }

    /// 0 while nobody is called so.
    int WhoIs(Mute row)
    {
        if (!Meant.TryGetValue(row.Player, out int id) && (id = Server.RoleNames.OwnerOf(row.Player)) != 0)
            Meant.Add(row.Player, id);
        return id;
    }

    /// Before each login, too.
    public override void Advance(Player player)
    {
        if (!player.Online)
            Apply(player);
    }

    void Apply(Player player)
    {
        // as earlier builds noted it
        if (player.Read(me => me.Chatter.MutedAs) is not "" and var name)
        {
            player.Chatter.MutedAs = "";
            if (Array.Find(file.Rows, row => SeenText.Same(row.Player, name)) is { } noted)
                Meant[noted.Player] = player.Id;
        }
        var row = Array.Find(file.Rows, row => WhoIs(row) == player.Id);
        if (row == null && player.Read(me => me.Chatter.MutedByOwner) == default)
            return;
        player.Chatter.MutedByOwner =
            row == null ? default
            : row.End == default ? Now + endless
            : file.InRealm(row.End);
        player.SendMute();
    }
}
