using System.IO.Compression;
using System.Text;
using Brevatis.Framework;
using Morvex.Engine;
using Morvex.Tests.Engine;
using ViduvuVered;

namespace Morvex.Tests.Client;

public sealed class AudioTests : IDisposable
{
    /// Writes down what is heard.
    sealed class Ear : IAudioDevice
    {
        public readonly List<string> Heard = [];
        public IVoice Open(AudioClip clip, bool loop) => new Voice(Heard, Path.GetFileNameWithoutExtension(clip.Name) + (loop ? " again and again" : ""));
        public void Dispose() { }

        sealed class Voice(List<string> heard, string name) : IVoice
        {
            public bool Playing => true;
            public float Volume { get; set; }
            public void Play() => heard.Add($"{name} {Volume}");
            public void Pause() => heard.Add("pause");
            public void Resume() => heard.Add($"resume {Volume}");
            public void Stop() { }
            public void Step() { }
            public void Dispose() { }
        }
    }

    readonly Stage stage = new();
    readonly Ear ear = new();
    readonly string folder = Directory.CreateTempSubdirectory("morvex").FullName;
    readonly AudioManager manager;

    public AudioTests()
    {
        Platform.Instance.DataFolder = Platform.Instance.ProgramFolder = folder;
        DeviceClock.Instance.Fixed = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Audio.Instance.Device = ear;
        string[] sounds = [AudioManager.sound_coin, AudioManager.sound_click, "Assets/Audios/bgm/bgm_shop.mp3", "Assets/Audios/bgm/bgm_town1.wav"];
        WriteBundle("sounds", sounds);
        manager = new SceneObject("AudioManager").Add<AudioManager>();
        Assert.True(new SceneObject("AssetBundleMgr").Add<AssetBundleMgr>().Init());
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void WriteBundle(string name, string[] assets)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            using (var index = new StreamWriter(zip.CreateEntry(Bundle.IndexName).Open())) index.Write(string.Join('\n', assets.Select(path => new AssetEntry(path, AssetKind.Sound).Write())));
            foreach (string path in assets)
                using (var entry = zip.CreateEntry(path).Open()) entry.Write(Encoding.UTF8.GetBytes(path));
        }
        Directory.CreateDirectory(Path.Combine(folder, "AssetBundles"));
        File.WriteAllBytes(Path.Combine(folder, "AssetBundles", name), bytes.ToArray());
        SimpleManifest.Write(folder, new() { bundles = [new() { name = name, hash = new('0', 32), crc = Bundle.Checksum(bytes.ToArray()), size = bytes.Length, assets = assets }] });
    }

    void Load() => Assert.True(SpinWait.SpinUntil(() =>
    {
        stage.World.Frame(0);
        return !AssetBundleMgr.Instance!.Busy;
    }, 20000));

    static void Pass(double seconds) => DeviceClock.Instance.Fixed += TimeSpan.FromSeconds(seconds);

    [Fact]
    public void ASoundPlaysOnceLoadedAndRestsBetween()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        Assert.Empty(ear.Heard);
        Load();
        Assert.Equal(["sound_coin 0.8"], ear.Heard);
        Pass(0.1);
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        Assert.Single(ear.Heard);
        Pass(0.1);
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        Assert.Equal(2, ear.Heard.Count);
        LocalPlayer.SFXON = false;
        Pass(1);
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        Assert.Equal(2, ear.Heard.Count);
    }

    [Fact]
    public void OnlyTheMusicChosenLastPlays()
    {
        AudioManager.TryPlayBGM(BGMType.Normal);
        AudioManager.TryPlayBGM(BGMType.Town);
        AudioManager.TryPlayBGM(BGMType.Town, false);
        Load();
        Assert.Equal(["bgm_town1 again and again 1"], ear.Heard);
        LocalPlayer.BGMON = false;
        manager.BGMOFF();
        manager.PlayLastBGM();
        Load();
        LocalPlayer.BGMON = true;
        manager.BGMON();
        Assert.Equal(["pause", "bgm_shop again and again 0", "pause", "resume 1"], ear.Heard[1..]);
    }
}
