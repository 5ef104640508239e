using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvex.Engine;

/// <summary>Plays WAV and OGG.</summary>
sealed unsafe class RaylibAudio : IAudioDevice
{
    /// <summary>Larger files are decoded piece by piece while they play.</summary>
    const int Long = 300 << 10;

    /// <summary>
    /// Milliseconds between two updates of the streams. Only music that fades in or out needs the short interval, which would
    /// cost a minimised game too much.
    /// </summary>
    const int Resting = 80,
        Fading = 20;

    /// <summary>
    /// Change of volume per update while music fades in or out. A fade takes a third of a second, because music that starts or
    /// stops suddenly makes a clicking noise.
    /// </summary>
    const float Step = 0.06f;

    /// <summary>
    /// The open streams, updated on a pool thread so that music continues while a frame stalls. Everything that uses a stream locks this list.
    /// </summary>
    readonly List<Stream> streams = [];
    readonly Timer feeder;
    bool open = true;

    RaylibAudio()
    {
        feeder = new(_ => Feed());
        feeder.Change(Resting, Timeout.Infinite);
    }

    void Feed()
    {
        lock (streams)
        {
            if (!open)
                return;
            streams.RemoveAll(static stream => !stream.Feed());
            feeder.Change(streams.Exists(static stream => stream.Fades) ? Fading : Resting, Timeout.Infinite);
        }
    }

    /// <summary>Returns null if the machine has no sound.</summary>
    public static RaylibAudio? Open()
    {
        if (OperatingSystem.IsLinux())
            SilenceComplaints();
        Raylib.SetAudioStreamBufferSizeDefault(16384); // a third of a second
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        return Raylib.IsAudioDeviceReady() ? new() : null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int error, nint format) { }

    /// <summary>Silences the system's sound library, which writes a dozen lines to the console if there is no sound card.</summary>
    static void SilenceComplaints()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&Ignore);
    }

    public IVoice? Open(AudioClip clip, bool loop)
    {
        IVoice? voice =
            loop || clip.Bytes.Length > Long ? Stream.Open(this, clip.Kind, clip.Bytes, loop) : Effect.Open(this, clip.Kind, clip.Bytes);
        if (voice == null)
            Log.Warning($"'{clip.Name}' is no sound.");
        return voice;
    }

    public void Dispose()
    {
        if (!open)
            return;
        lock (streams)
            open = false;
        feeder.Dispose();
        // if the sound server has stopped meanwhile, this call never returns, and the game couldn't end
        Task.Run(Raylib.CloseAudioDevice).Wait(TimeSpan.FromSeconds(2));
    }

    sealed class Effect(RaylibAudio device, Sound sound) : IVoice
    {
        public static Effect? Open(RaylibAudio device, string kind, byte[] bytes)
        {
            var wave = Raylib.LoadWaveFromMemory(kind, bytes);
            if (!Raylib.IsWaveValid(wave))
                return null;
            var sound = Raylib.LoadSoundFromWave(wave);
            Raylib.UnloadWave(wave);
            return Raylib.IsSoundValid(sound) ? new(device, sound) : null;
        }

        public bool Playing => Raylib.IsSoundPlaying(sound);
        public float Volume
        {
            set => Raylib.SetSoundVolume(sound, value);
        }

        public float At => 0; // too short to be resumed

        public void Play(float from) => Raylib.PlaySound(sound);

        public void Pause() => Raylib.PauseSound(sound);

        public void Resume() => Raylib.ResumeSound(sound);

        public void Dispose()
        {
            if (device.open)
                Raylib.UnloadSound(sound);
        }
    }

    sealed class Stream(RaylibAudio device, Music music, GCHandle pin) : IVoice
    {
        float volume = 1,
            heard;
        bool paused = true, // until it is played
            leaving;

        public static Stream? Open(RaylibAudio device, string kind, byte[] bytes, bool loop)
        {
            var pin = GCHandle.Alloc(bytes, GCHandleType.Pinned); // the decoder keeps reading from this array
            using var ending = kind.ToUtf8Buffer();
            var music = Raylib.LoadMusicStreamFromMemory(ending.AsPointer(), (byte*)pin.AddrOfPinnedObject(), bytes.Length);
            if (!Raylib.IsMusicValid(music))
            {
                pin.Free();
                return null;
            }
            music.Looping = loop;
            var stream = new Stream(device, music, pin);
            lock (device.streams)
                device.streams.Add(stream);
            return stream;
        }

        public bool Playing => !paused && Raylib.IsMusicStreamPlaying(music);
        public float Volume
        {
            set => volume = value;
        }

        public float At => Raylib.GetMusicTimePlayed(music);

        public void Play(float from)
        {
            lock (device.streams)
            {
                Raylib.StopMusicStream(music); // back to the beginning
                if (from > 0)
                    Raylib.SeekMusicStream(music, from);
                (paused, heard) = (false, music.Looping ? 0 : volume); // music fades in, so if it is replaced at once, nothing is heard
                Raylib.SetMusicVolume(music, heard);
                Raylib.PlayMusicStream(music);
                Raylib.UpdateMusicStream(music);
            }
        }

        public void Pause() => paused = true;

        public void Resume()
        {
            lock (device.streams)
            {
                paused = false;
                Raylib.ResumeMusicStream(music);
            }
        }

        float Wanted => paused || leaving ? 0 : volume;

        public bool Fades => heard != Wanted;

        /// <summary>Updates the stream. Returns false once it is disposed and has faded out.</summary>
        public bool Feed()
        {
            if (Fades)
                Raylib.SetMusicVolume(music, heard = Math.Clamp(Wanted, heard - Step, heard + Step));
            if (heard == 0 && leaving)
            {
                Raylib.UnloadMusicStream(music);
                pin.Free();
                return false;
            }
            if (heard == 0 && paused)
                Raylib.PauseMusicStream(music);
            else
                Raylib.UpdateMusicStream(music);
            return true;
        }

        public void Dispose() => leaving = true;
    }
}
