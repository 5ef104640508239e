namespace Morvex.Realm;

/// <summary>
/// A row of muted.json in the data folder, where the realm's owner lists players who may not chat. Times are in UTC. Without an End, the player is muted until
/// the row is removed:
/// [{ "Player": "Annabel", "End": "2027-04-01T10:00:00" }]
/// </summary>
public sealed record Mute
{
    public string Player { get; set; } = "";
    public DateTime End { get; set; }
}

/// <summary>Mutes players as soon as the owner lists them, and unmutes them when their row is removed.</summary>
sealed class MuteArea : Area
{
    /// <summary>Used for a mute without an end, because the client shows the time that is left.</summary>
    static readonly TimeSpan endless = TimeSpan.FromDays(365);

    readonly OwnersFile<Mute> file;

    public MuteArea(GameServer server)
        : base(server) => file = new(server, "muted.json", [nameof(Mute.Player)]);

    /// <summary>
    /// Player ids by the names in the file. Each name is looked up only once, so that renaming doesn't unmute a player or mute somebody else.
    /// </summary>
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

    /// <summary>Id of the player whom the row mutes, or 0 while nobody has that name.</summary>
    int WhoIs(Mute row)
    {
        if (!Meant.TryGetValue(row.Player, out int id) && (id = Server.RoleNames.OwnerOf(row.Player)) != 0)
            Meant.Add(row.Player, id);
        return id;
    }

    /// <summary>Applies mutes before each login. Players who are online get theirs when the file changes.</summary>
    public override void Advance(Player player)
    {
        if (!player.Online)
            Apply(player);
    }

    void Apply(Player player)
    {
        // Earlier builds stored the mute by name.
        if (player.Read(me => me.Chatter.MutedAs) is not "" and var name)
        {
            player.Chatter.MutedAs = "";
            if (Array.Find(file.Rows, row => VisibleText.Same(row.Player, name)) is { } noted)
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
