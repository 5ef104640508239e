namespace Morvex.Engine;

public interface IAudioDevice : IDisposable
{
    /// <summary>Prepares a clip for playing; long ones are decoded while they play. Returns null if the clip isn't a valid sound.</summary>
    IVoice? Open(AudioClip clip, bool loop);
}

/// <summary>A clip that is ready to play, once or in a loop.</summary>
public interface IVoice : IDisposable
{
    bool Playing { get; }
    float Volume { set; }

    /// <summary>Playback position, in seconds.</summary>
    float At { get; }

    /// <summary>Starts playing at this position, in seconds.</summary>
    void Play(float from = 0);
    void Pause();
    void Resume();
}

/// <summary>The program's sound output. Silent until <see cref="Open"/> is called, and on machines without a sound card.</summary>
public sealed class Audio : IDisposable
{
    public static Audio Instance => Host.Get<Audio>();

    public IAudioDevice Device { get; set; } = new SilentAudio();

    public void Open() => Device = RaylibAudio.Open() ?? Device;

    public void Dispose() => Device.Dispose();
}

/// <summary>Plays nothing, but behaves as if a clip that was started kept playing until it is paused or disposed.</summary>
public sealed class SilentAudio : IAudioDevice
{
    public IVoice? Open(AudioClip clip, bool loop) => new Voice();

    public void Dispose() { }

    sealed class Voice : IVoice
    {
        bool started,
            paused;

        public bool Playing => started && !paused;
        public float Volume
        {
            set { }
        }

        public float At { get; private set; }

        public void Play(float from) => (started, paused, At) = (true, false, from);

        public void Pause() => paused = true;

        public void Resume() => paused = false;

        public void Dispose() => started = false;
    }
}
