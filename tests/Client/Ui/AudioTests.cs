using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

public sealed class AudioTests : IDisposable
{
    /// <summary>Records what is played.</summary>
    sealed class Ear : IAudioDevice
    {
        public readonly List<string> Heard = [];

        public IVoice Open(AudioClip clip, bool loop) =>
            new Voice(Heard, Path.GetFileNameWithoutExtension(clip.Name) + (loop ? " again and again" : ""));

        public void Dispose() { }

        sealed class Voice(List<string> heard, string name) : IVoice
        {
            public bool Playing => true;
            public float Volume { get; set; }

            public float At => 30;

            public void Play(float from) => heard.Add($"{name} {Volume}" + (from > 0 ? $" from {from}" : ""));

            public void Pause() => heard.Add("pause");

            public void Resume() => heard.Add($"resume {Volume}");

            public void Dispose() { }
        }
    }

    readonly Stage stage = new();
    readonly Ear ear = new();
    readonly SmallContent content;
    readonly AudioManager manager;

    public AudioTests()
    {
        DeviceClock.Instance.Fixed = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Audio.Instance.Device = ear;
        string[] sounds =
        [
            AudioManager.sound_coin,
            AudioManager.sound_click,
            AudioManager.sound_cancel,
            "Assets/Audios/bgm/bgm_shop.mp3",
            "Assets/Audios/bgm/bgm_town1.wav",
        ];
        content = new(sounds.Select(path => (path, AssetKind.Sound, "RIFF")));
        manager = new SceneObject("AudioManager").Add<AudioManager>();
    }

    public void Dispose()
    {
        stage.Dispose();
        content.Dispose();
    }

    static void Pass(double seconds) => DeviceClock.Instance.Fixed += TimeSpan.FromSeconds(seconds);

    [Fact]
    public void ASoundPlaysOnceLoadedAndRestsBetween()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        Assert.Empty(ear.Heard);
        SmallContent.Load();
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
    public void AButtonThatClosesItsWindowIsHeard()
    {
        var window = new SceneObject("window", flat: true);
        var close = new SceneObject("close", window, flat: true);
        close.Add<Button>().Click.Add(() => window.Active = false);
        close.Add<WindowCloseSFX>();
        Pointer.Click(close);
        SmallContent.Load();
        Assert.Equal(["sound_cancel 0.8"], ear.Heard);
    }

    [Fact]
    public void OnlyTheMusicChosenLastPlays()
    {
        AudioManager.TryPlayBGM(BGMType.Normal);
        AudioManager.TryPlayBGM(BGMType.Town);
        AudioManager.TryPlayBGM(BGMType.Town, false);
        SmallContent.Load();
        Assert.Equal(["bgm_town1 again and again 1"], ear.Heard);
        LocalPlayer.BGMON = false;
        manager.BGMOFF();
        manager.PlayLastBGM();
        SmallContent.Load();
        LocalPlayer.BGMON = true;
        manager.BGMON();
        Assert.Equal(["pause", "bgm_shop again and again 0", "pause", "resume 1"], ear.Heard[1..]);
    }
}
