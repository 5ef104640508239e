namespace Morvex.Engine;

/// What makes sounds audible.
public interface IAudioDevice : IDisposable
{
    /// Prepares a clip for playing; long ones are decoded while they play. None when the clip is no sound.
    IVoice? Open(AudioClip clip, bool loop);
}

/// One clip that plays, again and again if wanted.
public interface IVoice : IDisposable
{
    bool Playing { get; }
    float Volume { set; }

    /// How many seconds of it have been played.
    float At { get; }

    /// From the beginning, or from so many seconds on.
    void Play(float from = 0);
    void Pause();
    void Resume();
}

/// The sound of this program: silent until it is opened, and where there is no sound card.
public sealed class Audio : IDisposable
{
    public static Audio Instance => Host.Get<Audio>();

    public IAudioDevice Device { get; set; } = new SilentAudio();

    public void Open() => Device = RaylibAudio.Open() ?? Device;

    public void Dispose() => Device.Dispose();
}

/// Remembers what would be heard: a clip that was started plays until it is let go.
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
