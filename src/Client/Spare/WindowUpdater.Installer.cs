/*
 * Takes the player from the installer's result to the login scene. UpdateAPKVersion offers a newer
 * client if there is one, and otherwise FetchOnlineManifest checks the content in the version's
 * bundle folder. That check leads to the login scene, to an offered download or to a retry; a
 * finished download restarts the game. `_clientVersionInfo` must be set beforehand, since each
 * step reads it.
 */
using JsonStructs;

namespace Morvex;

/// <summary>Updates with a platform's installer, which reports its download here. The game's content is updated afterwards.</summary>
public sealed partial class WindowUpdater
{
    /// <summary>The version that the installer has found.</summary>
    public ClientVersionInfo? _clientVersionInfo { get; set; }

    /// <summary>
    /// Needs the manager to exist by the time a folder is checked or downloaded.
    /// </summary>
    static AssetBundleMgr Assets => AssetBundleMgr.Instance!;

    /// <summary>Shows how far the installer's download is. `progress` is in percent.</summary>
    public void OnDownloadingAPKProgress(string progress) =>
        WindowProgress.Instance?.Show(
            Words("updating_assetbundle", "正在更新资源"),
            int.TryParse(progress, out int percent) ? percent : 0,
            100
        );

    public void OnDownloadAPKFailed(string progress)
    {
        Show(news: true, UpdateAPKVersion, stays: false);
        ShowNetwork();
        _txtNewBundleTips.Value = Words("DownloadFail_trylater");
    }

    public void UpdateAPKVersion()
    {
        if (Main.OffersNewerClient(_clientVersionInfo))
            TipError(Words("update_newupdatedatafound"), () => Platform.Instance.OpenAddress(_clientVersionInfo?.client_url), stays: true);
        else
            FetchOnlineManifest();
    }

    public void FetchOnlineManifest()
    {
        WindowProgress.Instance?.Show(Words("update_getreslist"));
        Log.Info("正在获取最新资源列表");
        // With no version or an empty `bundle_url` there is nothing to compare, so the player goes
        // straight on to the login scene.
        if (_clientVersionInfo is not { bundle_url: { Length: > 0 } folder })
            GoOn();
        else if (!Uri.TryCreate(folder, UriKind.Absolute, out _))
            Fail();
        else
            Run(Assets.CheckBundleUpdate(folder, GoOn, bytes => TipNewVersion(bytes, () => Download(folder)), Fail));

        static void GoOn() => Main.Instance?.ChangeToLoginScene();

        // The retry runs the whole method again, so it reads `_clientVersionInfo` afresh.
        void Fail() => TipRetry(Words("updateerror_invaildreslist"), FetchOnlineManifest);
    }

    void Download(string folder) => Run(Assets.UpdateBundles(folder, OnDownloadSucceed, OnDownloadFailed, OnUpdateDownloadProgress));

    public void OnUpdateDownloadProgress(float progress) => WindowProgress.Instance?.Show(Words("downloading", "下载中"), progress);

    public void OnDownloadSucceed()
    {
        Log.Info("OnDownloadSucceed");
        WindowProgress.Instance?.Show(Words("update_onloading"), 1f);
        Main.Instance?.RestartGame();
    }

    public void OnDownloadFailed()
    {
        Log.Info("更新资源失败，请稍后再试");
        // Goes back to the check, not to the download, so the folder is compared again and the
        // player is asked again.
        TipRetry(Words("updateerror_trylateragain"), FetchOnlineManifest);
    }
}
