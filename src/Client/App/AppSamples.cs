/*
 * Puts single screens into a chosen state, so that each can be seen without playing up to it. A
 * sample sets the data that its screen reads, opens the screen and, where needed, steers it
 * through a callback. The start-up samples work on a copy made by Begin, the login samples go
 * through Login, and the settings samples first build a player with SampleWorld or ShopSamples.
 * Static state such as LocalPlayer.UserID has to be written before the screen opens.
 */
using System.Collections;

namespace Morvex;

/// <summary>Sample screens from the start of the program to the shop.</summary>
static class AppSamples
{
    static World World => World.Instance;

    // ---- before any bundle is open

    /// <summary>Clones the start-up windows without their start-up logic. The copy is removed with the sample.</summary>
    static SceneObject Begin()
    {
        // The copy is made inactive so that its components can be disabled before it is activated.
        // The transform is left alone, since it places the copy.
        var start = World.Main.Find("Main")!.Clone(active: false);
        start.Name = "Start";
        foreach (var part in start.Components)
            if (part is not Transform)
                part.Enabled = false;
        start.Active = true;
        return start;
    }

    [Sample]
    static void Splash()
    {
        var splash = Begin().Find("Canvas/_logoSplash")!;
        splash.Active = true;
        // An alpha of 0 hides these texts while they stay in the scene.
        foreach (string part in (string[])["_txtAdvice", "_txtCopyRight", "_txtInitJoke"])
            splash.Find(part)!.Get<Opacity>()!.Alpha = 0;
    }

    [Sample]
    static void StartProgress()
    {
        // Begin has to come first: the copy brings the window, whose Instance is used without a
        // null check.
        Begin();
        WindowProgress.Instance!.Show(Words("GameUpdate_Updating"), 0.42f);
    }

    [Sample]
    static void StartError()
    {
        Begin();
        WindowUpdater.Instance!.TipError(Words("Warning_NeedToReinstall"), () => { });
    }

    [Sample]
    static void StartRetry()
    {
        Begin();
        WindowUpdater.Instance!.TipRetry(
            MultiStringHelper.Format("Game_RealmFailed", "Failed to bind to address http://127.0.0.1:8080: address already in use."),
            () => { }
        );
    }

    [Sample]
    static void StartDownload()
    {
        Begin();
        WindowUpdater.Instance!.TipNewVersion(38_400_000, () => { });
    }

    [Sample]
    static void DownloadScreen() =>
        WindowLoading.Open(window =>
        {
            window.ShowUpdateNewBundle();
            window.SetProgress(0.42f);
        });

    // ---- the login

    [Sample]
    static void DeveloperLogin() => TestLogin.Open();

    /// <summary>
    /// Returns before the login window exists: the coroutine loads the scene, waits for the window
    /// and only then calls `then`. Whatever needs the window must therefore be passed in, not
    /// written after the call.
    /// </summary>
    static void Login(Action<WindowLogin>? then)
    {
        LocalPlayer.UserID = 1;
        UIManager.Instance!.Run(Enter());

        IEnumerator Enter()
        {
            yield return GameScenes.Load(World, GameController.LoginScene, _ => { });
            yield return Wait.Until(() => UIManager.TryGetWindow<WindowLogin>() != null);
            then?.Invoke(UIManager.TryGetWindow<WindowLogin>()!);
        }
    }

    [Sample]
    static void LoginForm() => Login(null);

    [Sample]
    static void Registration() => Login(window => window.openRegister());

    /// <summary>
    /// Shows two contrasting rows: an open, recommended server in the player's language, and a
    /// closed one that sets no language.
    /// </summary>
    [Sample]
    static void ServerList() =>
        Login(window =>
            window.ShowServerList(
                new()
                {
                    id = 1,
                    serverlist =
                    [
                        new()
                        {
                            ID = "1",
                            Name = "Lantern Street",
                            IP = "127.0.0.1",
                            Port = 1,
                            IsRecommend = true,
                            Status = ServerStatus.Open,
                            Language = ClientServerInfo.PlayersLanguage,
                        },
                        new()
                        {
                            ID = "2",
                            Name = "Raven Hill",
                            IP = "127.0.0.1",
                            Port = 1,
                            DisplayOrder = 1,
                            Status = ServerStatus.Close,
                        },
                    ],
                }
            )
        );

    /// <summary>
    /// The texts must come in the order of LanguageIndex: 0 English, 1 traditional Chinese, 2
    /// simplified Chinese. A fourth language would need a text in each call, or index 3 would
    /// throw.
    /// </summary>
    static string Written(params string[] languages) => languages[GlobalVar.LanguageIndex];

    /// <summary>Sample announcements, in the player's language as from a real server.</summary>
    static NoticeInfo[] Announcements =>
        [
            new()
            {
                // Only this notice sets a date; the second leaves Year, Month and Day at their
                // defaults, so the board gets both kinds.
                ID = 1,
                Title = Written("The summer fair opens", "夏日市集開張", "夏日集市开张"),
                Content = Written(
                    "Stalls, songs and a prize for the best umbrella. Come early: the dragon buys all the honey cakes.",
                    "有攤位、有歌聲，最漂亮的傘還有獎。早點來：龍會買光所有蜂蜜蛋糕。",
                    "有摊位、有歌声，最漂亮的伞还有奖。早点来：龙会买光所有蜂蜜蛋糕。"
                ),
                Year = 2026,
                Month = 7,
                Day = 1,
            },
            new()
            {
                ID = 2,
                Title = Written("Roofs are being mended", "屋頂修繕", "屋顶修缮"),
                Content = Written(
                    "On Monday from 4 to 5 in the morning the realm rests for an hour.",
                    "週一凌晨4點至5點，伺服器休息一小時。",
                    "周一凌晨4点至5点，服务器休息一小时。"
                ),
            },
        ];

    [Sample]
    static void Notices()
    {
        LocalPlayer.UserID = 1;
        PanelNotice.Open(board => board.UpdateShow(Announcements));
    }

    [Sample]
    static void NoNotices() => PanelNotice.Open(board => board.UpdateShow([]));

    // ---- between scenes

    [Sample]
    static void CurtainBeforeWindow() => UIManager.Instance!.OpenReserveWindow<ShortCurtain>(ShortCurtain.PrefabFile, null);

    [Sample]
    static void Curtain()
    {
        // The flag is static and may hold a value from an earlier screen, so it is set before the
        // curtain opens.
        PanelLoading.CopyRightInfo_ShowOnce = false;
        PanelLoading.Open();
    }

    [Sample]
    static void NoConnection() =>
        WindowWarning.Open(Words("Warning_NetworkError"), "", true, null, Words("Warning_NetworkReconnect"), WindowWarning.AboutConnection);

    [Sample]
    static void OneMoment() => WindowWaiting.Open();

    [Sample]
    static void Broadcast()
    {
        WindowServerMessage.Add("The summer fair opens in ten minutes. Bring an umbrella!");
        WindowServerMessage.Open();
    }

    // ---- a name

    [Sample]
    static void Story() => PanelName.Open(() => { });

    /// <summary>
    /// Skips the story: the callback hides its layer and shows the name layer, without waiting for
    /// the story to end.
    /// </summary>
    [Sample]
    static void Naming() =>
        PanelName.Open(
            () => { },
            window =>
            {
                (window.StoryLayer.Active, window.NameLayer.Active) = (false, true);
            }
        );

    [Sample]
    static void RenameFree() => DialogChangePlayerName.Open();

    [Sample]
    static void RenameForGems()
    {
        // Set before the dialog opens, so that it finds one earlier rename; RenameFree leaves the
        // count alone.
        Me.BriefData.ChangeNameCount = 1;
        DialogChangePlayerName.Open();
    }

    // ---- settings

    [Sample]
    static void Settings()
    {
        var gamer = SampleWorld.Play(Veteran.WithShop(4));
        (gamer.Name, gamer.RoleID) = ("Rosie", "10001");
        KeeperPage.OpenToSettings();
    }

    [Sample]
    static void LanguageQuestion()
    {
        Settings();
        // The page must settle first, because taking the first selector throws if none exists yet.
        SampleWorld.Settle(World.Instance);
        // Presses a language other than the current one: 0 and 1 lead to 2, and 2 leads to 0.
        World.Instance.FindAll<LanguageSelector>()[0].ButtonPress(GlobalVar.LanguageIndex == 2 ? 0 : 2);
    }

    [Sample(Idle = ["DialogpassLayer"])]
    static void GuideToTheOpenWorkshop()
    {
        ShopSamples.Enter(PlayerRecords.New);
        KeeperPage.OpenToSettings();
        // The settings page has to be in place before the guide step is added; settling again
        // afterwards lets the guide appear.
        SampleWorld.Settle(World.Instance, 1);
        var guide = new TeachGuideInfo { SourceID = 223 };
        TeachguideMgr.Instance.AddActiveGuideStep(guide, guide.GetStepData(1)!);
        SampleWorld.Settle(World.Instance, 1);
    }
}
