using System.Text.Json;
using JsonStructs;

namespace Morvex.Tests.Client;

/// <summary>Whatever goes wrong before the login, players are told and can go on from there.</summary>
public sealed class StartTests : IDisposable
{
    readonly Road road = new();

    public void Dispose() => road.Dispose();

    [Fact]
    public void WithNothingNewTheLoginComesWithoutAQuestion()
    {
        road.Start();
        bool asked = false;
        road.Until(() => (asked |= road.Dialog != null) || UIManager.TryGetWindow<WindowLogin>() != null, "the login");
        road.ReachLogin();
        Assert.False(asked);
        Assert.Equal(("Login", ""), (GameController.CurrentSceneName, GameController.LastSceneName));
        Assert.Single(road.World.Scenes, scene => scene.Name == "Login");
    }

    public static TheoryData<string, string, int> BadAnswers =>
        new()
        {
            { "/home/", "<html>Bad gateway</html>", 502 },
            { "/home/", "<html>Welcome to the hotel</html>", 200 },
            { "/home/", "[1, 2", 200 },
            { "/home/", "{\"bundle_url\":\"content/\"}", 200 },
            { "SimpleManifest", "{\"bundles\":[{\"name\":\"../../evil\",\"hash\":\"00000000000000000000000000000000\"}]}", 200 },
            { "SimpleManifest", "not here", 404 },
            { "SimpleManifest", "{\"bundles\":null}", 200 },
        };

    [Theory, MemberData(nameof(BadAnswers))]
    public void AnAnswerThatIsNoneCanBeAskedForAgain(string where, string body, int status)
    {
        bool broken = true;
        road.Server.Reply = (path, _) =>
            broken && path.Contains(where) ? new(System.Text.Encoding.UTF8.GetBytes(body), status) : road.Answer(path);
        road.Start();
        road.Expect("Warning_CheckUpgradeFailed");
        road.Press();
        road.Expect("Warning_CheckUpgradeFailed");
        broken = false;
        road.Press();
        road.ReachLogin();
    }

    [Theory, InlineData("/home/"), InlineData("SimpleManifest")]
    public void AServiceThatHasNothingToSayKeepsNobodyFromTheLogin(string where)
    {
        road.Server.Reply = (path, _) => path.Contains(where) ? new([], 404) : road.Answer(path);
        road.Start();
        road.ReachLogin();
    }

    [Fact]
    public void WithoutANetworkOneTriesAgain()
    {
        using var gone = new DeadPort();
        MorvexConfig.Active!.login_url = $"http://127.0.0.1:{gone.Port}";
        road.Start();
        road.Expect("Warning_CheckUpgradeFailed");
        MorvexConfig.Active!.login_url = road.Server.Address;
        road.Press();
        road.ReachLogin();
    }

    /// <summary>Makes the server offer another version of one bundle than the program came with.</summary>
    void Change(string name)
    {
        string prime = Path.Combine(road.Prime, name);
        File.Delete(prime);
        File.WriteAllText(prime, "older");
        var changed = JsonSerializer.Deserialize<SimpleManifest>(JsonSerializer.Serialize(road.Manifest))!;
        changed.Find(name)!.hash = new('a', 32);
        road.Manifest = changed;
    }

    [Fact]
    public void AHalfDownloadGoesOnWhereItBroke()
    {
        Change("text/language");
        Change("prefabs/ui/login");
        int asked = 0;
        bool broken = true;
        road.Server.Reply = (path, _) =>
        {
            if (path.EndsWith("prefabs/ui/login"))
                asked++;
            return broken && path.EndsWith("text/language") ? road.Answer(path) with { Missing = 1000 } : road.Answer(path);
        };
        road.Start();
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size");
        road.Press();
        road.Expect("DownloadFail_trylater");
        broken = false;
        road.Press();
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size again");
        road.Press();
        road.ReachLogin();
        Assert.Equal(1, asked);
    }

    /// <summary>Pictures drawn on another machine differ slightly, so its bundles of the same version don't match this manifest.</summary>
    [Fact]
    public void TheSameVersionAsAnotherMachineHasDrawnItIsNotTakenForThisOne()
    {
        Change("text/language");
        road.Start();
        var cache = AssetBundleMgr.Instance!.Cache;
        Directory.CreateDirectory(cache.Folder);
        File.WriteAllText(cache.PathOf("text/language", new('a', 32)), "drawn elsewhere");
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size");
        road.Press();
        road.ReachLogin();
    }

    [Fact]
    public void NobodyIsAskedAboutWhatTheProgramCameWith()
    {
        road.Manifest = JsonSerializer.Deserialize<SimpleManifest>(JsonSerializer.Serialize(road.Manifest))!;
        var bundle = road.Manifest.Find("text/language")!;
        var (hash, crc) = (bundle.hash, bundle.crc);
        bundle.hash = new('a', 32); // built from other sources, with the same result
        road.Start();
        road.ReachLogin();
        var drawnElsewhere = new BundleInfo { name = bundle.name, hash = hash };
        var other = new BundleInfo { name = bundle.name, hash = new('b', 32) };
        var missing = AssetBundleMgr.Instance!.FindMissing([drawnElsewhere, other]);
        road.Until(() => missing.Over, "what is missing");
        Assert.Equal([other], missing.Value!);
        Assert.Equal(crc, drawnElsewhere.crc);
    }

    /// <summary>A right checksum doesn't mean that the contents make sense.</summary>
    [Fact]
    public void ABundleWhoseListMakesNoSenseIsNone()
    {
        var bytes = Bundle.Write([(new("one\t1\t99999999999", AssetKind.Text), [])]);
        string path = Path.Combine(road.Prime, "nonsense");
        File.WriteAllBytes(path, bytes);
        Assert.False(Bundle.Fits(path, Bundle.Checksum(bytes)));
    }

    [Fact]
    public void AnInstallersUpdateGetsOverEveryFailure()
    {
        road.Start();
        road.ReachLogin();
        Change("text/language");
        string broken = SimpleManifest.FileName;
        road.Server.Reply = (path, _) => path.EndsWith(broken) ? "nonsense" : road.Answer(path);
        WindowUpdater.Instance!._clientVersionInfo = new() { bundle_url = road.Server.Address + "/content/" };
        WindowUpdater.Instance.OnDownloadAPKFailed("40");
        road.Expect("DownloadFail_trylater");
        road.Press();
        road.Expect("updateerror_invaildreslist");
        foreach (string file in (string[])["text/language", "nothing"])
        {
            broken = file;
            road.Press();
            road.Until(() => road.Dialog?.Contains("MB") == true, "the size");
            road.Press();
            if (file != "nothing")
                road.Expect("updateerror_trylateragain");
        }
        road.Until(() => GameController.CurrentSceneName == "", "the restart");
        road.ReachLogin();
    }

    [Theory]
    [InlineData("{\"version_code\":\"1.4\"}", "1.4")]
    [InlineData("", "none")]
    [InlineData("<html>", "failed")]
    public void TheVersionCanBeAskedFor(string body, string expected)
    {
        road.Start();
        road.ReachLogin();
        road.Server.Reply = (path, _) => path == "/home/GetLatestClientVersion?platformType=a+b" ? body : "{}";
        string? heard = null;
        Netware.Instance.GetLatestClientVersion("a b", version => heard = version?.version_code ?? "none", () => heard = "failed");
        road.Until(() => heard != null, "the answer");
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void TheGameServersAddressCanBeAskedFor()
    {
        Assert.Null(Netware.GetGameServerAddress()); // this build has no address to ask
        MorvexConfig.Active!.server_address_url = road.Server.Address;
        road.Server.Reply = (_, _) => "{\"ip\":\"10.0.0.1\",\"port\":7}";
        Assert.Equal(new("10.0.0.1", 7), Netware.GetGameServerAddress());
    }

    [Fact]
    public void TwoWhoAskForABundleAtOnceBothFindItsAssets()
    {
        road.Start();
        road.ReachLogin();
        var assets = AssetBundleMgr.Instance!;
        var bundle = road.Manifest.Find("prefabs/ui/components")!;
        var found = new List<bool>();
        for (int i = 0; i < 2; i++)
            assets.Run(
                assets.LoadBundleAssets(bundle.name, () =>
                    found.Add(bundle.assets.All(path => assets.GetLoadedAsset<object>(path) != null))
                )
            );
        road.Until(() => found.Count == 2, "both answers");
        Assert.Equal([true, true], found);
    }

    [Fact]
    public void ADamagedDownloadDoesNotHideTheBundle()
    {
        road.Start();
        road.ReachLogin();
        var assets = AssetBundleMgr.Instance!;
        var bundle = road.Manifest.Find("prefabs/ui/components")!;
        Directory.CreateDirectory(assets.Cache.Folder);
        File.WriteAllText(assets.Cache.PathOf(bundle.name, bundle.hash), "damaged");
        bool? found = null;
        assets.Run(assets.LoadBundleAssets(bundle.name, () => found = true, () => found = false));
        road.Until(() => found != null, "an answer");
        Assert.True(found);
    }

    [Fact]
    public void WhoTriesAgainGetsWhatTheServerHasByThen()
    {
        Change("text/language");
        road.Manifest.Find("text/language")!.crc++; // a checksum that the file no longer has when it's downloaded
        road.Start();
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size");
        Change("text/language");
        road.Manifest.Find("text/language")!.crc--;
        road.Press();
        road.Expect("DownloadFail_trylater");
        road.Press();
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size again");
        road.Press();
        road.ReachLogin();
    }

    [Fact]
    public void AFullDiskIsNoEndlessUpdate()
    {
        Change("text/language");
        road.Start();
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size");
        string cache = AssetBundleMgr.Instance!.Cache.Folder;
        File.WriteAllText(cache, "no room for a folder");
        road.Press();
        road.Expect("DownloadFail_trylater");
        File.Delete(cache);
        road.Press();
        road.Until(() => road.Dialog?.Contains("MB") == true, "the size again");
        road.Press();
        road.ReachLogin();
    }

    [Fact]
    public void ADamagedListOfWhatTheProgramCameWithStopsNobody()
    {
        File.WriteAllText(Path.Combine(road.Prime, SimpleManifest.FileName), "damaged");
        road.Start();
        road.ReachLogin();
    }

    [Theory]
    [InlineData("text/language")]
    [InlineData("prefabs/ui/login")]
    public void DamagedFilesAreFetchedAnew(string bundle)
    {
        File.WriteAllText(Path.Combine(road.Prime, bundle), "damaged");
        road.Start();
        road.Expect("Warning_NeedToReinstall");
        road.Press();
        road.Until(() => road.Dialog is { } text && text != Words("Warning_NeedToReinstall"), "the size");
        road.Press();
        road.ReachLogin();
    }

    [Fact]
    public void OnAndroidTheBundlesMayLieInTheExpansionFile()
    {
        string storage = Platform.Instance.DataFolder,
            folder = Directory.CreateDirectory($"{storage}/Android/obb/shop").FullName,
            package = Directory.CreateDirectory($"{storage}/package/assets").FullName;
        Directory.Move(road.Prime, $"{package}/AssetBundles");
        System.IO.Compression.ZipFile.CreateFromDirectory($"{storage}/package", $"{folder}/main.7.shop.obb");
        Host.Set<IAndroid>(
            new BridgeTests.Activity
            {
                Answers =
                {
                    ["getPackageName"] = "shop",
                    ["versionCode"] = 7,
                    ["getExternalStorageState"] = "mounted",
                    ["getPath"] = storage,
                },
            }
        );
        road.Start();
        AssetBundleMgr.Instance!._enableObb = true;
        road.ReachLogin(); // without the question whether to download
    }

    [Theory]
    [InlineData("look.json", null)]
    [InlineData("look.json", "{")]
    [InlineData("kit.zip", null)]
    [InlineData("kit.zip", "no pictures")]
    [InlineData("LanguageSource.json", "no texts")]
    public void WithoutOneOfItsOwnFilesTheGameStillStarts(string file, string? text)
    {
        road.Break(file, text);
        road.Start();
        road.ReachLogin();
        Assert.NotEmpty(road.Complaints);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("<Object")]
    public void WithoutItsInterfaceTheGameSaysWhyItEnds(string? text)
    {
        road.Break("_main.xml", text);
        Assert.Contains("install it again", Assert.Throws<UnfitException>(road.Start).Message);
    }

    [Fact]
    public void ANewerClientIsOfferedUntilItIsThere()
    {
        var opened = new List<Uri>();
        Platform.Instance.Browser = opened.Add;
        road.Server.Reply = (path, _) =>
            path.StartsWith("/home/")
                ? JsonSerializer.Serialize(
                    new ClientVersionInfo
                    {
                        version_code = "99.0",
                        client_url = "https://example.org/get",
                        bundle_url = road.Server.Address + "/content/",
                    }
                )
                : road.Answer(path);
        road.Start();
        road.Expect("update_newupdatedatafound");
        road.Press();
        road.Press();
        Assert.Equal(2, opened.Count);
        Assert.Equal(Words("update_newupdatedatafound"), road.Dialog);
    }

    [Theory]
    [InlineData("1.10", "1.9", true)]
    [InlineData("1.9", "1.10", false)]
    [InlineData("1.2", "1.2.0", false)]
    [InlineData("1.2.1", "1.2", true)]
    [InlineData("1.3", "1.2.9.9", true)]
    [InlineData("1.x", "1.0", false)]
    public void VersionsAreComparedPartByPart(string online, string running, bool newer) =>
        Assert.Equal(newer, Main.IsNewer(online, running));
}
