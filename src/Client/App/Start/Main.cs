using System.Collections;
using System.Net;
using System.Security.Cryptography;
using System.Text.Json;
using JsonStructs;

namespace Morvex;

/// <summary>Runs the start-up: splash screen, version check, content update, and then the login. A restart runs it again.</summary>
public sealed class Main : Component
{
    const double QuietSeconds = 10;

    /// <summary>True if the program comes without bundles. Downloaded bundles are then kept when its version changes.</summary>
    public bool _NoResInPackage;
    public LogoSplash _logoSplash;

    ClientVersionInfo? _onlineClientVersion;

    /// <summary>The content server's manifest and its address, from the last check that found one.</summary>
    SimpleManifest? _onlineManifest;
    string manifestAddress = "";

    /// <summary>Number of start-up steps still running. The check for updates begins at 0.</summary>
    int _initCounter;

    /// <summary>World time until which trouble of a running realm isn't shown again.</summary>
    double quietUntil;

    public static Main? Instance => Host.Find<Main>().Live();

    static AssetBundleMgr Assets => AssetBundleMgr.Instance!;

    static void Tip(string key, Action confirmed, bool stays = false) => WindowUpdater.Instance?.TipError(Words(key), confirmed, stays);

    static void TipRetry(string key, Action again) => WindowUpdater.Instance?.TipRetry(Words(key), again);

    protected override void OnStart()
    {
        ForgetOldVersion();
        ChooseLanguage();
        Host.Set(this);
        _ = Netware.Instance; // also creates the caches of other players' data
        Gamer.AddDefaultDelegates();
        StatisticsMgr.Init();
        Assets.HandleDataCorruption = HandleDataCorruption;
        LocalRealm.Instance?.Troubled += TipTrouble;
        _initCounter++; // so that a step that ends immediately doesn't begin the check too early
        ExtractMissingManifest();
        StartGame();
        _initCounter--;
    }

    void ExtractMissingManifest()
    {
        if (!File.Exists(AssetBundleMgr.LocalManifestFilePath))
            Run(TryExtractPrimeManifest());
    }

    /// <summary>
    /// Shows the realm's trouble above everything else, once the start-up is over. A realm with a full disk fails again every second, so the
    /// player gets some time to make room.
    /// </summary>
    void TipTrouble()
    {
        var realm = LocalRealm.Instance!;
        bool told = realm.State == RealmState.Ready && World.Time < quietUntil;
        if (_initCounter != 0 || told || WindowUpdater.Instance is not { Open: false } dialog)
            return;
        dialog.TipRetry(Explain(realm.Trouble.Kind, realm.Trouble.Words), () =>
        {
            quietUntil = World.Time + QuietSeconds;
            realm.Start();
        });
    }

    /// <summary>Deletes the manifest that another version or build has left and, if the version changed, the downloaded bundles.</summary>
    void ForgetOldVersion()
    {
        string prime = Path.Combine(AssetBundleMgr.PrimeFolder, SimpleManifest.FileName);
        string content = File.Exists(prime) ? Convert.ToHexString(MD5.HashData(File.ReadAllBytes(prime))) : "";
        bool newVersion = LocalPlayer.LastVersion != Platform.Instance.Version;
        if (!newVersion && Preferences.Instance.GetText("PrimeContent") == content)
            return;
        File.Delete(AssetBundleMgr.LocalManifestFilePath);
        if (newVersion && !_NoResInPackage)
            Assets.Cache.Clear();
        LocalPlayer.LastVersion = Platform.Instance.Version;
        Preferences.Instance.Set("PrimeContent", content);
    }

    /// <summary>Uses the system's language until the player has chosen one.</summary>
    public static void ChooseLanguage()
    {
        if (LocalPlayer.LocalLanguageIndex == -1)
            LocalPlayer.LocalLanguageIndex = MorvexConfig.GetLanguageTag() switch
            {
                "en" => 0,
                "cn" => 2,
                _ => 1,
            };
        GlobalVar.LanguageIndex = LocalPlayer.LocalLanguageIndex;
    }

    public IEnumerator TryExtractPrimeManifest()
    {
        _initCounter++;
        yield return Assets.TryExtractPrimeManifest();
        _initCounter--;
        TryCheckUpdate();
    }

    public void StartGame()
    {
        if (AssetBundleMgr.EditorModeDirectlyAccessAssets)
        {
            ChangeToLoginScene();
            return;
        }
        if (AssetBundleMgr.EnableCheckBundleUpdate)
            Run(FetchClientVersion());
        _initCounter++;
        _logoSplash.Play(() =>
        {
            CloseLogoSplash();
            _initCounter--;
            WindowProgress.Instance?.Show(Words("checking_assetbundle", "正在检测新资源"));
            TryCheckUpdate();
        });
    }

    public void CloseLogoSplash() => _logoSplash.Close();

    public void CloseBundleUpdater() => WindowUpdater.Close();

    // ---- what the server has

    /// <summary>Asks the server for the latest version and content. With `retry`, no start-up step is added, because the failed one still counts.</summary>
    public IEnumerator FetchClientVersion(bool retry = false)
    {
        _onlineClientVersion = null;
        if (!retry)
            _initCounter++;
        if (LocalRealm.Instance is { } realm)
        {
            yield return Wait.Until(() => realm.State != RealmState.Starting);
            if (realm.State != RealmState.Ready)
            {
                TipRealm(realm);
                yield break;
            }
            if (realm.Recovery is var (copyTime, file))
            {
                realm.Recovery = null;
                TipRecovery(copyTime, file);
                yield break;
            }
        }
        string address = VersionAddress();
        Log.Info(address);
        var version = Http.Instance.Get(address);
        yield return version;
        if (!Read(version, text => _onlineClientVersion = JsonSerializer.Deserialize(text, AccountJson.Default.ClientVersionInfo)))
        {
            TipFetchClientVersionFailed();
            yield break;
        }
        Log.Info(version.Text);
        if (_onlineClientVersion is { bundle_url: { Length: > 0 } folder })
        {
            if (!Uri.TryCreate(folder, UriKind.Absolute, out var content))
            {
                TipFetchClientVersionFailed();
                yield break;
            }
            var manifest = Http.Instance.Get(new Uri(content, SimpleManifest.FileName).ToString());
            yield return manifest;
            if (!Read(manifest, text => (_onlineManifest, manifestAddress) = (SimpleManifest.Parse(text), folder)))
            {
                TipFetchClientVersionFailed();
                yield break;
            }
        }
        _initCounter--;
        TryCheckUpdate();
    }

    static string VersionAddress()
    {
        string platform = Uri.EscapeDataString(MorvexConfig.GetUpdateTag()),
            channel = Uri.EscapeDataString(GameController.GetChannelName());
        return $"{MorvexConfig.GetLoginURL()}/home/GetLatestClientVersionByChannel?platformType={platform}&channelName={channel}";
    }

    /// <summary>Tells the player that the saved game was damaged, and which copy replaces it, if any.</summary>
    void TipRecovery(DateTime? copyTime, string file)
    {
        string text = copyTime is { } time
            ? MultiStringHelper.Format("Game_Recovered", $"{DeviceClock.Instance.ToLocal(time):yyyy-MM-dd HH:mm}", file)
            : MultiStringHelper.Format("Game_NoCopy", file);
        WindowUpdater.Instance?.TipError(text, () => Run(FetchClientVersion(retry: true)));
    }

    /// <summary>Returns false if the call failed or its answer can't be read. An empty answer means that there is nothing new, whatever its status.</summary>
    static bool Read(HttpCall call, Action<string> read)
    {
        if (call.Failed)
            return false;
        if (call.Text == "")
            return true;
        if (call.Status >= (int)HttpStatusCode.BadRequest)
            return false;
        try
        {
            read(call.Text);
            return true;
        }
        catch (Exception failure) when (failure is JsonException or UriFormatException)
        {
            Log.Error("The answer is no description of a version: " + failure.Message);
            return false;
        }
    }

    public void TipFetchClientVersionFailed()
    {
        if (LocalRealm.Instance is { State: RealmState.Failed } realm)
            TipRealm(realm);
        else
            TipRetry("Warning_CheckUpgradeFailed", () => Run(FetchClientVersion(retry: true)));
    }

    void TipRealm(LocalRealm realm)
    {
        if (realm.State == RealmState.Busy)
            Tip("Game_AlreadyRuns", Platform.Instance.Quit, stays: true);
        else if (realm.Trouble.Kind == RealmTrouble.Incomplete)
            HandleDataCorruption();
        else
            WindowUpdater.Instance?.TipRetry(Explain(realm.Trouble.Kind, realm.Trouble.Words), () =>
            {
                realm.Start();
                ExtractMissingManifest(); // what stopped the realm may have stopped this too
                Run(FetchClientVersion(retry: true));
            });
    }

    static string Explain(RealmTrouble trouble, string reason) =>
        trouble switch
        {
            RealmTrouble.Unwritable => MultiStringHelper.Format("Game_Unwritable", Platform.Instance.DataFolder),
            RealmTrouble.DiskFull => Words("Game_DiskFull"),
            RealmTrouble.Incomplete => Words("Game_Incomplete"),
            RealmTrouble.NewerData => Words("Game_NewerData"),
            _ => MultiStringHelper.Format("Game_RealmFailed", reason == "" ? Words("Game_RealmSilent") : reason),
        };

    public void TryCheckUpdate()
    {
        if (_initCounter != 0)
            return;
        if (LocalRealm.Instance is { State: RealmState.Failed }) // it failed while the logo was shown
            Run(FetchClientVersion());
        else if (AssetBundleMgr.EnableCheckBundleUpdate && _onlineManifest != null)
            CheckUpdate();
        else
            ChangeToLoginScene();
    }

    // ---- what is out of date

    public bool ClientVersionNeedUpdate() => OffersNewerClient(_onlineClientVersion);

    public static bool OffersNewerClient(ClientVersionInfo? version) =>
        version is { } online
        && online.client_url?.Trim() is { Length: > 0 }
        && IsNewer(online.version_code ?? "", Platform.Instance.Version);

    /// <summary>Compares two version numbers part by part. Ignores further parts of `running`.</summary>
    public static bool IsNewer(string version, string running)
    {
        int[] online = StringHelper.ConvertToInt(version.Split('.')),
            local = StringHelper.ConvertToInt(running.Split('.'));
        for (int i = 0; i < online.Length; i++)
        {
            int own = i < local.Length ? local[i] : 0;
            if (online[i] != own)
                return online[i] > own;
        }
        return false;
    }

    public void CheckUpdate()
    {
        if (ClientVersionNeedUpdate())
        {
            Log.Info("detected new client version, click jump to download");
            Tip("update_newupdatedatafound", () => Platform.Instance.OpenAddress(_onlineClientVersion?.client_url), stays: true);
            return;
        }
        if (_onlineManifest is not { } online)
        {
            ChangeToLoginScene();
            return;
        }
        var local = SimpleManifest.Read(AssetBundleMgr.LocalManifestFilePath);
        var changed = local?.DetectChangedBundles(online) ?? [.. online.bundles];
        if (local != null && changed.Count == 0)
        {
            ChangeToLoginScene();
            return;
        }
        Log.Info(local != null ? "detecting have new asset to update" : "not found local asset, need download all assetbundles");
        Run(Offer(changed, online));
    }

    /// <summary>Offers to download only what is really missing.</summary>
    IEnumerator Offer(List<BundleInfo> changed, SimpleManifest online)
    {
        var missing = Assets.FindMissing(changed);
        yield return missing;
        var bundles = missing.Value!;
        if (bundles.Length > 0)
            WindowUpdater.Instance?.TipNewVersion(bundles.Sum(bundle => bundle.size), () => BeginDownloadAssets(bundles));
        else if (SimpleManifest.Write(Platform.Instance.DataFolder, online))
            ChangeToLoginScene();
        else
            TipDownloadFailed();
    }

    /// <summary>Offers to try again. That checks the version again too, because the server's content may have changed.</summary>
    void TipDownloadFailed() => TipRetry("DownloadFail_trylater", () => Run(FetchClientVersion()));

    public void BeginDownloadAssets(BundleInfo[] bundles)
    {
        var target = _onlineManifest!;
        Run(
            Assets.UpdateBundles(manifestAddress, bundles, Finish, TipDownloadFailed, progress =>
                WindowProgress.Instance?.Show(Words("GameUpdate_Updating"), progress)
            )
        );

        // Without the saved manifest, the same update would be offered again and again.
        void Finish()
        {
            if (SimpleManifest.Write(Platform.Instance.DataFolder, target))
                RestartGame();
            else
                TipDownloadFailed();
        }
    }

    // ---- opening the login

    public void ChangeToLoginScene()
    {
        if (Assets.Init())
            Run(OpenLogin());
        else
            TipRetry("Warning_CheckUpgradeFailed", () => Run(FetchClientVersion()));
    }

    IEnumerator OpenLogin()
    {
        bool loaded = false;
        yield return SourceLoader.LoadLanguage(done => loaded = done);
        if (loaded)
            GameController.Instance.MainToLoginScene();
        else
            HandleDataCorruption();
    }

    public void RestartGame() => Run(Restart());

    IEnumerator Restart()
    {
        Netware.Instance.Close(false);
        Gamer.Maybe?.Release();
        AudioManager.GetInstance()?.Forget();
        UIManager.Instance?.CloseAllWindow();
        UIManager.Instance?.ClearCaching();
        yield return GameController.Instance._RemoveAllSceneExceptMain(null);
        yield return Assets.Release();
        StartGame();
    }

    /// <summary>Deletes the downloaded content, so that it is downloaded again. The dialog needs none of the damaged files.</summary>
    public void HandleDataCorruption()
    {
        File.Delete(AssetBundleMgr.LocalManifestFilePath);
        Assets.Cache.Clear();
        // The player's own realm would only hand out the same files again.
        if (LocalRealm.Instance != null)
            Tip("Game_Incomplete", Platform.Instance.Quit, stays: true);
        else
            Tip("Warning_NeedToReinstall", RestartGame);
    }
}
