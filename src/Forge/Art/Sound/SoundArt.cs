using System.Buffers.Binary;
using OggVorbisEncoder;

namespace Morvex.Forge.Art;

/// <summary>Effects are short mono WAV files and music is stereo OGG, whatever the extensions in their paths say.</summary>
static class SoundArt
{
    static readonly (string File, string Score)[] Music =
        [("bgm_tavern.mp3", "tavern"), ("bgm_shopcombo.mp3", "shopcombo"), ("bgm_townhall.mp3", "townhall")];

    /// <summary>Long music for the scenes where players spend hours, with pauses for the sounds of the place.</summary>
    static readonly (string File, string[] Scores, Action<Mix> Place)[] LongMusic =
        [("bgm_shop.mp3", ["shop", "shop2", "shop3"], Medley.Shop), ("bgm_town1.wav", ["town1", "town2", "town3"], Medley.Town)];

    [Recipes]
    static IEnumerable<ArtItem> ShortSounds() => Effects.All.Select(e => Effect(e.File, e.Seconds, e.Level, e.Make));

    [Recipes]
    static IEnumerable<ArtItem> Tunes(string content) => Music.Select(m => Tune(content, m.File, m.Score));

    [Recipes]
    static IEnumerable<ArtItem> Medleys(string content) => LongMusic.Select(m => new ArtItem($"Assets/Audios/bgm/{m.File}", ArtKind.Sound,
        [.. m.Scores.Select(score => $"Music/{score}.score")], () => Ogg(Medley.Play([.. m.Scores.Select(score => Read(content, score))], m.Place))));

    /// <summary>A short sound. `level` is its loudness in decibels, for most about -18.</summary>
    internal static ArtItem Effect(string file, float seconds, float level, Action<Mix> make) =>
        new($"Assets/Audios/effect/{file}", ArtKind.Sound, [], () => Wave(seconds, level, make));

    /// <summary>A score of content/Music, arranged in its style.</summary>
    internal static ArtItem Tune(string content, string file, string score) => new($"Assets/Audios/bgm/{file}", ArtKind.Sound, [$"Music/{score}.score"],
        () => Ogg(Arranger.Play(Read(content, score))));

    static Score Read(string content, string score) => Score.Read(Path.Combine(content, "Music", score + ".score"));

    static byte[] Wave(float seconds, float level, Action<Mix> make)
    {
        var mix = new Mix(22050, seconds, loops: false);
        make(mix);
        mix.Level(level);
        int count = mix.Left.Length, fade = count / 3;
        var bytes = new byte[44 + count * 2];
        "RIFF"u8.CopyTo(bytes);
        "WAVEfmt "u8.CopyTo(bytes.AsSpan(8));
        "data"u8.CopyTo(bytes.AsSpan(36));
        foreach (var (place, value) in new[] { (4, bytes.Length - 8), (16, 16), (20, 1 | 1 << 16), (24, mix.Rate), (28, mix.Rate * 2), (32, 2 | 16 << 16),
            (40, count * 2) })
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(place), value);
        for (int i = 0; i < count; i++)
        {
            float left = Math.Min(1, (count - 1 - i) / (float)fade); // it dies away, or notes that ring longer would break off
            BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(44 + i * 2), (short)((mix.Left[i] + mix.Right[i]) / 2 * left * left * 32767));
        }
        return bytes;
    }

    static byte[] Ogg(Mix mix)
    {
        const int Step = 1024, Lost = 512; // half a block is lost in decoding, so the end of the loop goes before its beginning
        float[] left = [.. mix.Left[^Lost..], .. mix.Left], right = [.. mix.Right[^Lost..], .. mix.Right];
        var info = VorbisInfo.InitVariableBitRate(2, mix.Rate, .2f);
        var pages = new OggStream(1);
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        using var file = new MemoryStream();
        Flush(force: true);
        var state = ProcessingState.Create(info);
        for (int i = 0; i <= left.Length; i += Step)
        {
            int count = Math.Min(Step, left.Length - i);
            if (count > 0) state.WriteData([left, right], count, i);
            if (count < Step) state.WriteEndOfStream();
            while (!pages.Finished && state.PacketOut(out var packet))
            {
                pages.PacketIn(packet);
                Flush(force: false);
            }
        }
        Flush(force: true);
        return file.ToArray();

        void Flush(bool force)
        {
            while (pages.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
