namespace Morvex.Realm;

/// <summary>Raised after a player has logged in or reconnected (Back), and has been sent all lists.</summary>
public sealed record LoggedIn(bool Back) : Deed;

/// <summary>The player's connection has ended.</summary>
public sealed record LoggedOut : Deed;

/// <summary>Handles logins, and reconnects after a lost connection.</summary>
sealed class Session(GameServer server)
{
    /// <summary>Handles a login or a reconnect. Returns false for any other request.</summary>
    public bool Handle(Connection connection, RequestData request)
    {
        if (request.Type is not ((int)CSMsgID.Login or (int)CSMsgID.Reconnect))
            return false;
        var read = new RequestReader(request);
        int id = read.Next<int>();
        string token = read.Next<string>(),
            language = read.Next<string>();
        bool back = request.Type == (int)CSMsgID.Reconnect;
        bool accepted = server.Accounts.Accept(id, token);
        if (accepted)
        {
            server.Change(() => server.Find(id)!.HearLanguage(language));
            // before the player is online, so that the first lists are up to date and nothing is sent twice
            server.AdvanceRealm(id);
            server.Change(() => Preparations.Run(server.Options.Prepared, server.Find(id)!));
            server.Advance(id, new Acted());
        }
        server.Change(() =>
        {
            if (accepted)
                Enter(connection, server.Find(id)!, back);
            else if (back)
                connection.Send(NetMessages.ReconnectFailed.Pack());
            else
                connection.Send(NetMessages.InvalidLoginToken.Pack());
        });
        return true;
    }

    /// <summary>
    /// Brings the player online and sends all lists. A client that reconnects also gets them, because it may have applied requests that never arrived.
    /// </summary>
    void Enter(Connection connection, Player player, bool back)
    {
        server.Enter(player, connection);
        var role = player.Role;
        bool isNew = role.LastLogin == default;
        role.LastLogin = SystemClock.UtcNow;
        SendAll(player, back, isNew);
        player.Did(new LoggedIn(back));
    }

    /// <summary>Sends the player's whole state in one frame. The login's result comes last, because the client then starts the game.</summary>
    public void SendAll(Player player, bool back, bool isNew)
    {
        var role = player.Role;
        player.Send(NetMessages.GetGamerBriefData, player.BriefData);
        SendTime(player);
        player.Send(NetMessages.GetGamerDetailData, player.DetailData);
        foreach (var area in server.Areas)
            area.SendLists(player);
        if (back)
            player.Send(
                NetMessages.ReconnectSucceed,
                player.Id,
                role.Exp,
                player.Id.ToString(),
                role.Name,
                server.PaymentAddress,
                role.IsMale,
                role.Created
            );
        else
            player.Send(
                NetMessages.QuickLoginSuceed,
                player.Id,
                role.Exp,
                player.Id.ToString(),
                role.Name,
                server.PaymentAddress,
                role.IsMale,
                isNew,
                role.Created
            );
    }

    public static void SendTime(MessageReceiver to) => to.Send(NetMessages.UTCTimeSync, SystemClock.UtcNow, SystemClock.Server_Span);
}
