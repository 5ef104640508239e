/*
 * Handles the player's name, the profile shown to others, and the regular echo with its unread
 * counts. CreateRole sets the first name and the sex, and Rename changes the name later. Both
 * check the spelling with MayBeCalled and then claim the name in the server's shared RoleNames,
 * which keeps two players from having the same one.
 */
namespace Morvex.Realm;

/// <summary>
/// Reported when an existing name is replaced, but not for the first name or for a repeated
/// request.
/// </summary>
public sealed record Renamed : Deed;

/// <summary>The player's name and public profile, and the echo that keeps the connection alive.</summary>
sealed class RoleArea : Area
{
    public RoleArea(GameServer server)
        : base(server)
    {
        On(NetMessages.ServerTime, Session.SendTime);
        On(NetMessages.OnEnterGame, player => player.Send(NetMessages.OnEnterGamerResult));
        Route(CSMsgID.Echo, (player, request) => Echo(player, new RequestReader(request).Next<string>()));
        On(NetMessages.CreateRole, CreateRole);
        On(NetMessages.ChangePlayerName, Rename);
        On(NetMessages.QueryOtherGamerInfo, TellOf);
    }

    public override void SendLists(Player player)
    {
        player.Send(NetMessages.SetItemList, player.Items);
        player.Send(NetMessages.InitExistGuideData, player.Guides);
    }

    void CreateRole(Player player, string name, bool male)
    {
        var role = player.Role;
        // The client may ask again before the answer arrives, or after it was lost with the connection. The first name counts, and is sent again.
        if (role.Name == "" && MayBeCalled(name) && Names.Take(player.Id, name))
        {
            (role.Name, role.IsMale) = (name, male);
            // Only the request that sets the name gets here, so repeating it with another sex
            // changes nothing.
            PlayerRecords.Dress(player.DetailData, male);
        }
        // One answer serves all cases. A second request with a different name gets the first name
        // back, and a rejected first name gives false with an empty name.
        player.Send(NetMessages.CreateRoleResult, role.Name != "", role.IsMale, role.Name);
    }

    static bool MayBeCalled(string name) => RoleName.Fault(name, Typed.Forbidden) == null;

    void Rename(Player player, string name)
    {
        var role = player.Role;
        // A repeated request for the current name succeeds without a second charge. The comparison
        // is exact, so a change of case goes on as a real rename.
        if (role.Name != "" && role.Name == name)
        {
            player.Send(NetMessages.PlayerNameChangeResult, true, name, player.BriefData.ChangeNameCount);
            return;
        }
        // The first change is free. The price must be worked out before the count rises below: a
        // count of 0 costs nothing, and 1 or more costs the configured price.
        int price = player.BriefData.ChangeNameCount == 0 ? 0 : ConfigCache.PlayerConfig.ChangePlayerNameCost;
        player.IfRefused(why => player.Send(NetMessages.PlayerNameChangeResult, false, "", (int)why));
        Refusal.Unless(role.Name != "" && MayBeCalled(name), ErrorType.Forbid);
        // Take claims the new name and releases the old one, so it runs only after the name has
        // passed the other checks.
        Refusal.Unless(Names.Take(player.Id, name), ErrorType.NewFirmNameExist);
        role.Name = name;
        player.BriefData.ChangeNameCount++;
        player.Pay(GainSource.ChangeNameCost, gems: price);
        player.Did(new Renamed());
        player.Send(NetMessages.PlayerNameChangeResult, true, name, player.BriefData.ChangeNameCount);
    }

    RoleNames Names => Server.RoleNames;

    static void Echo(Player player, string language)
    {
        if (player.HearLanguage(language))
            player.Did(new LanguageChanged());
        // The read scope lasts until the method ends, so all three counts are taken within it.
        using var reading = player.Server.Records.Read();
        player.Send(
            NetMessages.EchoAnswer,
            player.UnreadIn(ChatChannel.Public),
            player.UnreadIn(ChatChannel.Firm),
            player.UnreadIn(ChatChannel.Personal)
        );
    }

    void TellOf(Player player, int id)
    {
        // A player without a name yet is treated as unknown. The last value is the requested id on
        // failure and 0 on success.
        if (Server.Find(id) is { Role.Name: not "" } other)
            player.Send(NetMessages.ResponseOtherGamerInfo, true, other.ProfileFor(player), 0);
        else
            player.Send(NetMessages.ResponseOtherGamerInfo, false, null, id);
    }
}
