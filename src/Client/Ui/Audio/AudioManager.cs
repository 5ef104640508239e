/*
 * Plays music on one shared source and each sound effect on a source of its own, loading clips
 * through AssetBundleMgr. Callers use the static Try methods, which do nothing while Host has no
 * live manager. PlayBGM records the choice, GetBGM loads it and Start puts the clip on the shared
 * source. PlaySfx checks the player's switch and a short rest time, then plays a cached clip or
 * loads it first. Loads finish later, so their callbacks check again whether the result is still
 * wanted.
 */
namespace Morvex;

public enum BGMType
{
    Normal,
    Inn,
    Excited,
    Town,
    Hall,

    /// <summary>No music has been chosen yet.</summary>
    Count,
    /// <summary>
    /// Comes after Count, so Count is 5 and this is 6: Count marks "no music" and can't serve as
    /// the number of kinds.
    /// </summary>
    Dungeon,
}

/// <summary>Plays the music and the sound effects, unless the player has switched them off.</summary>
public sealed class AudioManager : Component
{
    public const string sound_fail = "Assets/Audios/effect/sound_fail.wav";
    public const string sound_page = "Assets/Audios/effect/sound_page.wav";
    public const string sound_click = "Assets/Audios/effect/sound_click.aif";
    public const string sound_resource = "Assets/Audios/effect/sound_resource.aif";
    public const string sound_set = "Assets/Audios/effect/sound_set.aif";
    public const string sound_complete = "Assets/Audios/effect/sound_complete.aif";
    public const string sound_new = "Assets/Audios/effect/sound_new.aif";
    public const string sound_puton = "Assets/Audios/effect/sound_puton.wav";
    public const string sound_takeoff = "Assets/Audios/effect/sound_takeoff.wav";
    public const string sound_diamond = "Assets/Audios/effect/sound_diamond.aif";
    public const string sound_coin = "Assets/Audios/effect/sound_coin.wav";
    public const string sound_levelup = "Assets/Audios/effect/sound_levelup.wav";
    public const string sound_ownerlevelup = "Assets/Audios/effect/sound_ownerlevelup.wav";
    public const string sound_ready = "Assets/Audios/effect/sound_ready.wav";
    public const string sound_cancel = "Assets/Audios/effect/sound_cancel.wav";
    public const string sound_build = "Assets/Audios/effect/sound_build.wav";

    /// <summary>Seconds during which the same sound isn't started again.</summary>
    const double Rest = 0.15;

    /// <summary>
    /// Clips of sound effects by path. Music isn't kept here; GetBGM asks for it anew on each
    /// change.
    /// </summary>
    readonly Dictionary<string, AudioClip> AudioDatas = [];
    readonly Dictionary<string, AudioSource> AudioPlayers = [];
    readonly Dictionary<string, DateTime> AudioDatasPlayTime = [];

    /// <summary>Position, in seconds, at which each piece of music was interrupted.</summary>
    readonly Dictionary<string, float> heard = [];
    /// <summary>
    /// Path of the music chosen last. A load that arrives late is compared with it.
    /// </summary>
    string bgmname = "";
    BGMType _lastBGM = BGMType.Count;
    AudioSource? CurrentSource_BGM;

    public static AudioManager? GetInstance() => Host.Find<AudioManager>().Live();

    public static void TryPlaySFX(string name) => GetInstance()?.PlaySfx(name);

    public static void TryPlayBGM(BGMType type, bool isloop = true) => GetInstance()?.PlayBGM(type, isloop);

    /// <summary>
    /// Changes as soon as music is chosen, so it can be ahead of what is heard while the clip is
    /// loading.
    /// </summary>
    [NotCopied]
    public BGMType CurBGMType { get; private set; } = BGMType.Count;

    protected override void OnCreate() => Host.Set(this);

    // ---- music

    static string PathOf(BGMType type) =>
        type switch
        {
            BGMType.Normal => "Assets/Audios/bgm/bgm_shop.mp3",
            BGMType.Inn => "Assets/Audios/bgm/bgm_tavern.mp3",
            BGMType.Excited => "Assets/Audios/bgm/bgm_shopcombo.mp3",
            BGMType.Town => "Assets/Audios/bgm/bgm_town1.wav",
            BGMType.Hall => "Assets/Audios/bgm/bgm_townhall.mp3",
            BGMType.Dungeon => "Assets/Audios/bgm/bgm_dungeon.mp3",
            _ => "",
        };

    public void PlayBGM(BGMType type, bool isloop)
    {
        // The same music goes on undisturbed, even if `isloop` differs this time.
        if (type == CurBGMType)
            return;
        (_lastBGM, CurBGMType) = (CurBGMType, type);
        GetBGM(type, isloop);
    }

    void GetBGM(BGMType type, bool isloop)
    {
        // A type without a path, such as Count, leaves `bgmname` as it was, so the earlier piece
        // is requested again.
        if (PathOf(type) is { Length: > 0 } path)
            bgmname = path;
        string wanted = bgmname;
        Load(wanted, clip =>
        {
            if (wanted == bgmname)
                Start(clip, isloop); // else other music was chosen meanwhile
        });
    }

    void Start(AudioClip clip, bool isloop)
    {
        var source = CurrentSource_BGM ??= Object.GetOrAdd<AudioSource>();
        // Has to come before the clip is replaced, because the position belongs to the old one.
        if (source.Clip is { } before)
            heard[before.Name] = source.At;
        (source.Clip, source.Loop, source.Volume) = (clip, isloop, LocalPlayer.BGMON ? 1 : 0);
        // long pieces continue where they were interrupted, or only their first minute would ever be heard
        source.Play(CurBGMType is BGMType.Normal or BGMType.Town ? heard.GetValueOrDefault(clip.Name) : 0);
        // The piece is started and then paused, so that BGMON only has to resume it.
        if (!LocalPlayer.BGMON)
            source.Pause();
    }

    /// <summary>
    /// Goes back one step, and PlayBGM swaps the two types: after Normal and then Town, this plays
    /// Normal, and a second call plays Town again.
    /// </summary>
    public void PlayLastBGM()
    {
        if (_lastBGM != BGMType.Count)
            PlayBGM(_lastBGM, true);
    }

    /// <summary>
    /// Acts on the current source only. LocalPlayer.BGMON, which Start reads for the next piece,
    /// isn't changed here.
    /// </summary>
    public void BGMOFF()
    {
        CurrentSource_BGM?.Volume = 0;
        CurrentSource_BGM?.Pause();
    }

    public void BGMON()
    {
        CurrentSource_BGM?.Volume = 1;
        CurrentSource_BGM?.Resume();
    }

    // ---- sounds

    public void PlaySfx(string name)
    {
        if (!LocalPlayer.SFXON)
            return;
        var now = SystemClock.UtcNow;
        // Without Abs, a clock set back by an hour would give a negative difference and silence
        // this sound for that hour.
        if (AudioDatasPlayTime.TryGetValue(name, out var last) && Math.Abs((now - last).TotalSeconds) < Rest)
            return;
        // Noted before the clip is there, so quick repeats don't start more loads.
        AudioDatasPlayTime[name] = now;
        if (AudioDatas.TryGetValue(name, out var clip))
            Play(name, clip);
        else
            Load(name, loaded =>
            {
                AudioDatas[name] = loaded;
                // Without this, a clip that arrives after 0.05 seconds would be turned away by the
                // rest time when PlaySfx is called again. That second call also respects a switch
                // turned off meanwhile.
                AudioDatasPlayTime.Remove(name);
                PlaySfx(name);
            });
    }

    /// <summary>
    /// Different sounds can overlap, while a repeat of the same sound uses its source again.
    /// </summary>
    void Play(string name, AudioClip clip)
    {
        if (!AudioPlayers.TryGetValue(name, out var player))
        {
            AudioPlayers[name] = player = new SceneObject(name, Object).Add<AudioSource>();
            player.Volume = 0.8f;
        }
        player.Clip = clip;
        player.Play();
    }

    /// <summary>Calls back only if the clip could be loaded.</summary>
    void Load(string path, Action<AudioClip> arrived)
    {
        if (AssetBundleMgr.Instance is not { } assets)
            return;
        assets.SetPermanent(path);
        assets.LoadAsset<AudioClip>(path, clip =>
        {
            // The load may end after this component has gone.
            if (clip != null && !Gone)
                arrived(clip);
        });
    }

    public void CleanResouce() => AudioDatas.Clear();

    /// <summary>Call before all bundles are released. Stops all sounds, and makes the next music start even if it is the same.</summary>
    public void Forget()
    {
        // Resetting `bgmname` below also drops music that is still loading, as its path no longer
        // matches. Positions in `heard` are kept.
        CleanResouce();
        CurrentSource_BGM?.Clip = null;
        foreach (var player in AudioPlayers.Values)
            player.Clip = null;
        (CurBGMType, _lastBGM, bgmname) = (BGMType.Count, BGMType.Count, "");
    }
}
