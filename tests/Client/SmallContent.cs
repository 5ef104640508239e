/*
 * Builds a throwaway program folder with one asset bundle, "all", and its manifest, then starts
 * the bundle manager and a bare UI tree on top of it. The constructor's order matters: the
 * platform is pointed at the folder and both files are written before AssetBundleMgr.Init runs. It
 * also needs a current World, since the UI tree is made under its main object. A test then
 * requests assets and calls Load, which runs frames until the manager is no longer busy.
 */
using System.Text;

namespace Morvex.Tests.Client;

/// <summary>A program folder with a single bundle that holds only what a test needs, and the managers that read it.</summary>
public sealed class SmallContent : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>
    /// The sequence is walked twice, once for the bundle and once for the manifest's list of paths,
    /// so it has to give the same entries both times.
    /// </summary>
    public SmallContent(params IEnumerable<(string Path, AssetKind Kind, string Text)> assets)
    {
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (folder, folder);
        byte[] bundle = Bundle.Write(assets.Select(one => (new AssetEntry(one.Path, one.Kind), Encoding.UTF8.GetBytes(one.Text))));
        Directory.CreateDirectory(Path.Combine(folder, "AssetBundles"));
        File.WriteAllBytes(Path.Combine(folder, "AssetBundles", "all"), bundle);
        SimpleManifest.Write(
            folder,
            new()
            {
                bundles =
                [
                    new()
                    {
                        // Must equal the bundle's file name; checksum and size come from the very
                        // bytes that were written.
                        name = "all",
                        hash = new('0', 32),
                        crc = Bundle.Checksum(bundle),
                        size = bundle.Length,
                        assets = [.. assets.Select(one => one.Path)],
                    },
                ],
            }
        );
        Workload.Paced = true;
        Assert.True(new SceneObject("AssetBundleMgr").Add<AssetBundleMgr>().Init());
        Template
            .Parse(
                "_main",
                """
                <Object is="UIManager">
                  <Group name="Canvas" is="Canvas"><Group id="normalRoot" anchor="fill" /><Group id="floatingRoot" anchor="fill" /><Group id="reserveRoot" anchor="fill" /></Group>
                </Object>
                """,
                _ => null
            )
            .Make(World.Instance.Main);
    }

    public string Folder => folder;

    /// <summary>Runs frames without passing time, until everything requested has loaded.</summary>
    public static void Load() =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    World.Instance.Frame(0);
                    return !AssetBundleMgr.Instance!.Busy;
                },
                Patience.Longest
            )
        );

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
