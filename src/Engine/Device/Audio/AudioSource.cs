namespace Morvex.Engine;

/// <summary>Plays one clip at a time. It falls silent when its object is switched off.</summary>
public sealed class AudioSource : Component
{
    IVoice? voice;

    public AudioClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Drop();
        }
    }

    public bool Loop
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Drop();
        }
    }

    public float Volume
    {
        get;
        set
        {
            field = value;
            voice?.Volume = value;
        }
    } = 1;

    public bool Playing => voice?.Playing ?? false;

    /// <summary>Playback position in the clip, in seconds.</summary>
    public float At => voice?.At ?? 0;

    /// <summary>Starts the clip at this position, in seconds, even if it is already playing.</summary>
    public void Play(float from = 0)
    {
        if (Clip is not { Released: false } clip || !Running)
            return;
        voice ??= Audio.Instance.Device.Open(clip, Loop);
        voice?.Volume = Volume;
        voice?.Play(from);
    }

    /// <summary>Plays this clip once, replacing the current one.</summary>
    public void PlayOnce(AudioClip clip, float volume = 1)
    {
        (Clip, Loop, Volume) = (clip, false, volume);
        Play();
    }

    public void Pause() => voice?.Pause();

    public void Resume() => voice?.Resume();

    protected override void OnUpdate(float seconds)
    {
        if (Clip is { Released: true })
            Drop();
    }

    protected override void OnDisable() => Drop();

    void Drop()
    {
        voice?.Dispose();
        voice = null;
    }
}
