using Brevatis.Framework;
using Morvex.Lib;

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
        : base(server) => file = new(server, "muted.json");

    public override void Advance()
    {
        if (!file.Renew())
            return;
        foreach (var row in file.Rows.Where(row => Server.RoleNames.OwnerOf(row.Player) == 0))
            Log.Warning($"muted.json: nobody is called \"{row.Player}\".");
        foreach (var player in Server.Online)
            Apply(player);
    }

    /// Before each login, too.
    public override void Advance(Player player)
    {
        if (!player.Online)
            Apply(player);
    }

    void Apply(Player player)
    {
        string before = player.Read(me => me.Chatter.MutedAs);
        var row = Array.Find(file.Rows, row => before != "" && SeenText.Same(row.Player, before))
            ?? Array.Find(file.Rows, row => Server.RoleNames.OwnerOf(row.Player) == player.Id);
        if (row == null && before == "")
            return;
        player.Chatter.MutedAs = row?.Player ?? "";
        player.Chatter.MutedByOwner =
            row == null ? default
            : row.End == default ? Now + endless
            : row.End;
        player.SendMute();
    }
}
