/*
 * Handles the messages from the login to the entry into the shop, and those that refuse it or set
 * the player's name. The brief record creates the player and the detail record completes it;
 * QuickLoginSuceed or ReconnectSucceed then leads to Enter. Refusals pass through Uncover, which
 * ends the login and clears the loading screens, and then show a warning that leads to the logout,
 * or only a toast. Delegates on Gamer tell other code about the results.
 */
namespace Morvex;

/// <summary>Messages about the login, reconnecting, refusals, and the player's name.</summary>
public static partial class RouteTable
{
    static void RouteLogin(IMessageRoutes on)
    {
        // An unreadable record throws before the old player is replaced.
        on.On(NetMessages.GetGamerBriefData, brief =>
            Gamer.NewInstance(brief ?? throw new InvalidDataException("The player's record is missing."))
        );
        on.On(NetMessages.GetGamerDetailData, detail =>
            Me.SetDetailData(detail ?? throw new InvalidDataException("The player's record is missing."))
        );
        on.On(NetMessages.QuickLoginSuceed, QuickLoginSucceed);
        // Goes straight to Enter, so a reconnect raises neither DelegateOnNewGamer nor
        // DelegateOnLoginGameServer here.
        on.On(NetMessages.ReconnectSucceed, Enter);

        on.On(NetMessages.InvalidLoginToken, () => Refuse(close: false, ClientUi.Text("LoginError_ot"), "Menu_CloseIt"));
        on.On(NetMessages.TooManyPlayerOnline, waiting =>
            Refuse(close: false, MultiStringHelper.Fill(ClientUi.Text("WaitingLoginWarning"), waiting), "Menu_CloseIt")
        );
        on.On(NetMessages.ChannelAccessTokenExpired, () => Refuse(close: true, ClientUi.Text("LoginError_timepassed")));
        on.On(NetMessages.ReconnectFailed, () => Refuse(close: false, ClientUi.Text("LoginError_timepassed")));
        on.On(NetMessages.RepeatLogin, () =>
        {
            TeachguideMgr.Instance.RemoveAllActiveGuides();
            Refuse(close: true, ClientUi.Text("LoginError_kickedDown"));
        });
        // Only 2 selects the first text; every other reason shows the one for a used code.
        on.On(NetMessages.InvalidInvitationCode, reason =>
            RefuseAccount(reason == 2 ? "LoginError_errorinvitecode" : "LoginError_usedinvitecode")
        );
        on.On(NetMessages.UsernameExist, () => RefuseAccount("LoginError_sameusername"));

        on.On(NetMessages.OnEnterGamerResult, () => Gamer.DelegateOnEnterGamer.Raise(static call => call()));
        on.On(NetMessages.CreateRoleResult, CreateRoleResult);
        on.On(NetMessages.RoleNameSettingSucceed, name => Gamer.DelegateOnChangeRoleName.Raise(call => call(name)));
        on.On(NetMessages.PlayerNameChangeResult, PlayerNameChangeResult);
    }

    static void QuickLoginSucceed(
        int id,
        int exp,
        string roleID,
        string name,
        string purchaseCallback,
        bool male,
        bool isNew,
        DateTime created
    )
    {
        // Enter runs first, so that listeners find the id and name already set. A new player
        // raises both delegates, DelegateOnNewGamer first.
        Enter(id, exp, roleID, name, purchaseCallback, male, created);
        string server = LocalPlayer.LastSelectedServerID;
        if (isNew)
            Gamer.DelegateOnNewGamer.Raise(call => call(server, id));
        Gamer.DelegateOnLoginGameServer.Raise(call => call(server, id));
    }

    /// <summary>Enters the game. All of the player's data has arrived by now.</summary>
    static void Enter(int id, int exp, string roleID, string name, string purchaseCallback, bool male, DateTime created)
    {
        var gamer = Me;
        gamer.UserID = id;
        gamer.Exp = exp;
        gamer.RoleID = roleID;
        gamer.Name = name;
        gamer.Male = male;
        gamer.CreateDateTime = created;
        gamer.PurchaseCallbackUrl = purchaseCallback;
        LocalPlayer.UserID = id;
        // Init comes after the assignments, so that it can rely on them.
        gamer.Init();
        var line = Netware.Instance;
        // Uncover makes the same call for refusals, so the login ends either way.
        line.EndLogin();
        line.RefreshCaches();
        line.RequestServeTime();
        ClientUi.Instance.CloseWaiting();
        ClientUi.Instance.EnterShop();
    }

    /// <summary>
    /// Tells the player why the server refused them, and then logs them out. Closes the loading screen first, so that they can read the reason.
    /// </summary>
    static void Refuse(bool close, string text, string? button = null)
    {
        Uncover(close);
        // Must come before Warn, or it would close the new warning too.
        ClientUi.Instance.CloseWarnings();
        ClientUi.Instance.Warn(
            text,
            "",
            () =>
            {
                // Runs when the player answers the warning, so the logout waits until then.
                ClientUi.Instance.CloseServerList();
                Gamer.RaiseLogout();
            },
            button
        );
    }

    static void RefuseAccount(string key)
    {
        // Closes the connection but raises no logout, unlike Refuse.
        Uncover(close: true);
        ClientUi.Instance.Toast(ClientUi.Text(key));
    }

    static void Uncover(bool close)
    {
        Netware.Instance.EndLogin();
        if (close)
            Netware.Instance.Close(false);
        ClientUi.Instance.CloseCurtain();
        ClientUi.Instance.CloseWaiting();
    }

    static void CreateRoleResult(bool created, bool male, string name)
    {
        var gamer = Me;
        // A refusal changes no player data; only the window is told.
        if (created)
        {
            (gamer.Name, gamer.Male) = (name, male);
            PlayerRecords.Dress(gamer.DetailData, male); // as the realm has done
            gamer.RenewLooks();
        }
        // The window may be closed by now; the name has been stored all the same.
        UIManager.TryGetWindow<PanelName>()?.OnGetCreateRoleResult(created, name, male);
        // Raised last, when the name and looks are already set.
        if (created)
            Gamer.DelegateOnCreateNewRole.Raise(call => call(LocalPlayer.LastSelectedServerID, gamer.UserID, name, male));
    }

    /// <summary>The name changes even if the dialog is closed by now.</summary>
    static void PlayerNameChangeResult(bool done, string name, int count)
    {
        var dialog = UIManager.TryGetWindow<DialogChangePlayerName>();
        if (!done)
        {
            // On failure, count holds an ErrorType; on success, it is the number of name changes.
            // The same 2 is thus either an error code or two changes.
            dialog?.UpdateResult((ErrorType)count);
            return;
        }
        (Me.Name, Me.BriefData.ChangeNameCount) = (name, count);
        dialog?.UpdateResult();
        Tell(GameLogType.NickNameChanged);
    }
}
