/*
 * Fills the server list after a login, opens the notice board if there is unread news, and
 * connects to the chosen server. Open must run first, since the buttons work on the login data it
 * stores. OnClickBtnEnter saves the choice, sets the language and calls Connect, which sends the
 * login request or reports the failure.
 */
using JsonStructs;

namespace Morvex;

/// <summary>Lets the player choose a server and read its announcements.</summary>
public sealed class PanelServerList : Component
{
    public MyDropDown _dropdownServerList;
    public SceneObject _btnNotice;

    /// <summary>
    /// True while the notice board is loading. All three buttons do nothing in that time, so the
    /// board can't open twice or appear after the player has moved on.
    /// </summary>
    bool openingNotice;
    LoginReturnInfo _loginInfo = new();

    public void Open(LoginReturnInfo loginInfo)
    {
        openingNotice = false;
        _loginInfo = loginInfo;
        loginInfo.notices ??= [];
        // Sorted before the options are made, and stored back, because OnClickBtnEnter uses the
        // dropdown's index on this same array.
        loginInfo.serverlist = [.. loginInfo.serverlist.OrderBy(server => server.DisplayOrder)];
        _dropdownServerList.AddOptions([.. loginInfo.serverlist.Select(server => server.Name)], null);
        _dropdownServerList.SetSelect(Preferred(loginInfo.serverlist, LocalPlayer.LastSelectedServerID));
        _btnNotice.Active = loginInfo.notices.Length > 0;
        // Opens the board unasked, but only if a notice hasn't been read yet.
        if (_btnNotice.Active && LocalPlayer.HasAnyNewNotice(loginInfo.notices))
            OnClickBtnNotice();
    }

    /// <summary>Index of the server used last, else of the recommended one, else 0.</summary>
    public static int Preferred(ClientServerInfo[] servers, string last)
    {
        // FindIndex gives -1 if nothing matches. With servers A, B and C, an unknown last id and C
        // recommended, the result is 2; with none recommended, Max turns -1 into 0.
        int known = Array.FindIndex(servers, server => server.ID == last);
        return known >= 0 ? known : Math.Max(0, Array.FindIndex(servers, server => server.IsRecommend));
    }

    public void OnClickBtnNotice()
    {
        if (openingNotice)
            return;
        openingNotice = true; // set first: a board that is already loaded opens immediately
        bool coming = PanelNotice.Open(board =>
        {
            openingNotice = false;
            board.UpdateShow(_loginInfo.notices);
        });
        // Must combine, not assign. If the board opened immediately, the callback has already
        // cleared the flag, and assigning true would lock the buttons. If opening failed, no
        // callback comes and this clears it.
        openingNotice &= coming;
    }

    public void OnClickBtnLogout()
    {
        if (openingNotice)
            return;
        Log.Info("PanelServerList OnClickBtnLogout");
        Object.Active = false;
        Gamer.RaiseLogout();
    }

    public void OnClickBtnEnter()
    {
        if (openingNotice || _loginInfo.serverlist.Get(_dropdownServerList.Value) is not { } server)
            return;
        if (server.Status == ServerStatus.Close)
        {
            WindowWarning.Open(
                Words("Warning_SeverUnderMaintenance", "服务器正在维护中，请稍候再试"),
                "",
                false,
                null,
                Words("Menu_CloseIt")
            );
            return;
        }
        // Read notices are remembered per server. Those read before the choice count for the chosen one.
        var read = _loginInfo.notices.Where(notice => !LocalPlayer.IsNewNotice(notice)).ToList();
        (LocalPlayer.LastSelectedServerName, LocalPlayer.LastSelectedServerID) = (server.Name, server.ID);
        // IsNewNotice now answers for the chosen server, so only notices not yet recorded there
        // are added.
        foreach (var notice in read.Where(LocalPlayer.IsNewNotice))
            LocalPlayer.AddReadedNotice(notice);
        // Set before the loading panel opens, so that its texts are already in the server's
        // language. Null keeps the player's own choice.
        if (LanguageOf(server) is { } language)
            GlobalVar.LanguageIndex = LocalPlayer.LocalLanguageIndex = language;
        // Connects once the loading panel is there, or at once if it can't be opened, so the login
        // goes on either way.
        if (!PanelLoading.Open(_ => Connect(server)))
            Connect(server);
    }

    /// <summary>Index of the language that the server sets, or null if the player may choose. Servers that name none are Chinese.</summary>
    public static int? LanguageOf(ClientServerInfo server) =>
        server.Language switch
        {
            ClientServerInfo.PlayersLanguage => null,
            "en" => 0,
            "tw" => 1,
            "cn" => 2,
            _ => server.ID == "1001" ? 1 : 2,
        };

    void Connect(ClientServerInfo server) => Netware.Instance.Connect(server.IP, server.Port, connected =>
        {
            (Gamer.LastServerIP, Gamer.LastServerPort) = (server.IP, server.Port);
            // Set before RequestLogin; true only if the server leaves the language to the player.
            Netware.Instance.NamesLanguage = LanguageOf(server) == null;
            if (connected)
            {
                Netware.Instance.RequestLogin(_loginInfo.id, _loginInfo.token);
                return;
            }
            // Removes the loading panel so that the player is back at the list and can try again.
            PanelLoading.Close();
            WindowWarning.Open(
                Words("linkservererror"),
                Words("linkservererror_trylater"),
                true,
                null,
                Words("Menu_CloseIt"),
                WindowWarning.AboutConnection
            );
        });

    public static void Close() => UIManager.TryCloseWindow<PanelServerList>();
}
