/*
 * Turns a score, written in beats, into a finished mix, timed in seconds. Play cuts the tune and
 * the chords into the parts of the form, converts their times, and hands each part to the method
 * for the score's style. That method adds notes to the shared mix and uses the part's index to
 * choose who plays. Near and Second find fitting keys for the accompaniment, and Pad lays long
 * chords beneath. Reverb, brightness and level are set once, after the last part.
 */
namespace Morvex.Forge.Art;

/// <summary>Gives a score its instruments. Every part of the form is played a little differently, so that a loop doesn't get boring.</summary>
static class Arranger
{
    /// <summary>
    /// Samples per second. Medley creates its own mixes at this rate too, and adds the pieces from
    /// Play to them.
    /// </summary>
    public const int Rate = 24000;

    /// <summary>Plays a score as a loop or, with a `tail`, as a piece that ends and rings out for that many seconds.</summary>
    public static Mix Play(Score score, float tail = 0)
    {
        float beat = 60 / score.Tempo;
        var mix = new Mix(Rate, score.Length * beat + tail, loops: tail == 0);
        for (int i = 0; i < score.Parts.Count; i++)
        {
            // Parts holds the beat on which each part starts, and the last part runs to the end of
            // the score. The start counts and the end doesn't, so a note on a border falls only
            // into the later part. A long note may still sound across it.
            float from = score.Parts[i], to = i + 1 < score.Parts.Count ? score.Parts[i + 1] : score.Length;
            // From here on Start and Beats hold seconds, in spite of the name. That is why the
            // style methods divide c.Beats by beat to get a number of beats.
            var tune = score.Tune.Where(n => n.Start >= from && n.Start < to).Select(n => new Note(n.Start * beat, n.Beats * beat, n.Key)).ToList();
            var chords = score.Chords.Where(c => c.Start >= from && c.Start < to).Select(c => c with { Start = c.Start * beat, Beats = c.Beats * beat }).ToList();
            switch (score.Style)
            {
                case "quiet": Quiet(mix, tune, chords, beat, i); break;
                case "waltz": Waltz(mix, tune, chords, beat, i); break;
                case "morning": Morning(mix, tune, chords, beat, i); break;
                case "rush": Rush(mix, tune, chords, beat, i); break;
                case "jig": Jig(mix, tune, chords, beat, i); break;
                case "meadow": Meadow(mix, tune, chords, beat, i); break;
                case "hall": Hall(mix, tune, chords, beat, i); break;
                default: throw new InvalidDataException($"There is no style '{score.Style}'.");
            }
        }
        // These three steps work on the whole mix, with the level last so that it applies to the
        // sound as reverb and brightening leave it. A new style gets .4, 3.5 and -23 unless it is
        // named here.
        mix.Reverb(score.Style == "hall" ? .75f : score.Style is "meadow" or "quiet" ? .6f : .4f);
        mix.Brighten(score.Style == "jig" ? 1 : 3.5f);
        mix.Level(score.Style == "quiet" ? -26 : -23); // below the effects
        return mix;
    }

    /// <summary>Moves a key by octaves to the lowest one from `floor` up, so that accompaniments stay in their register.</summary>
    static int Near(int key, int floor) => floor + ((key - floor) % 12 + 12) % 12;

    /// <summary>The highest note of the chord that is at least a minor third below the tune: a second voice that always fits.</summary>
    static int Second(Note note, List<Chord> chords)
    {
        // Takes the latest chord that has begun, with .01 seconds of grace for rounding. Chords
        // must be in order of time, and one must begin no later than the note within the same
        // part, or Last throws.
        var chord = chords.Last(c => c.Start <= note.Start + .01f);
        // Near moves each chord key to between 14 and 3 below the tune, and the highest wins. For
        // a note of 79 over 67, 71, 74 the floor is 65, the keys stay as they are, and the result
        // is 74.
        return chord.Keys.Select(k => Near(k, note.Key - 14)).Where(k => note.Key - k >= 3).Max();
    }

    /// <summary>
    /// Chords need at least three keys, which are spread left, middle and right at -.45, 0 and .45.
    /// Each chord stops .05 early, but the strings' release of .5 carries it softly into the next.
    /// </summary>
    static void Pad(Mix m, List<Chord> chords, float volume, int floor = 55)
    {
        foreach (var c in chords) for (int k = 0; k < 3; k++) m.Strings(c.Start, c.Beats - .05f, Near(c.Keys[k], floor), volume, k * .45f - .45f);
    }

    /// <summary>
    /// Part 0 is kalimba alone, part 1 adds a flute and a second voice, part 2 leaves the tune to
    /// the flute over a pad, and part 3 brings everything together.
    /// </summary>
    static void Morning(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        bool bright = part % 2 == 1;
        foreach (var n in tune)
        {
            if (part != 2) m.Kalimba(n.Start, n.Key, .34f, .12f);
            if (part >= 1) m.Flute(n.Start, n.Beats * .88f, n.Key, part == 2 ? .2f : .1f, -.1f);
            if (bright) m.Kalimba(n.Start, Second(n, chords), .15f, -.25f);
        }
        // Seconds divided by seconds per beat give the chord's beats. The .01 stops a quotient of
        // 4.0001 from adding a fifth beat.
        foreach (var c in chords)
            for (int i = 0; i < c.Beats / beat - .01f; i++)
            {
                float at = c.Start + i * beat;
                // Bass on even beats, strummed chord on odd ones. The bass alternates root and
                // fifth (7 keys up), both folded into 41 to 52: a root of 55 sounds as 43 and its
                // fifth, 62, as 50.
                if (i % 2 == 0) m.Bass(at, Near(i % 4 == 0 ? c.Root : c.Root + 7, 41), .34f);
                else for (int k = 0; k < 3; k++) m.Lute(at + k * .008f, Near(c.Keys[k], 57), .1f, -.4f + k * .15f);
                m.Marimba(at + beat / 2, Near(c.Keys[(i + 1) % 3], 67), part == 0 ? .05f : .1f, .45f);
                m.Shaker(at + beat / 2, part == 0 ? .07f : .11f);
                if (i == 0) m.Bell(at, Near(c.Keys[1], 96), .035f, .5f, .7f);
                if (part > 0 && i % 2 == 1) m.Block(at, .07f);
            }
        if (part >= 2) Pad(m, chords, .028f);
    }

    /// <summary>Few notes and no drum: room to think.</summary>
    static void Quiet(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        foreach (var n in tune)
        {
            // The horn takes over the tune an octave lower in part 2; the kalimba has it in all
            // other parts.
            if (part == 2) m.Horn(n.Start, n.Beats * .95f, n.Key - 12, .1f, -.1f);
            else m.Kalimba(n.Start, n.Key, .3f, .1f);
            if (part is 1 or 3) m.Flute(n.Start, n.Beats * .95f, n.Key, .08f, -.15f);
            if (part == 3) m.Strings(n.Start, n.Beats * .95f, Second(n, chords), .035f, .3f);
        }
        foreach (var c in chords)
        {
            m.Bass(c.Start, Near(c.Root, 36), .24f);
            // Starts at 1 because the bass already holds the first beat. The keys come in the
            // order 1, 2, 0.
            for (int i = 1; i < c.Beats / beat - .01f; i++) m.Harp(c.Start + i * beat, Near(c.Keys[i % 3], 52), part == 0 ? .09f : .13f, -.3f + i * .2f);
            if (part > 1) m.Bell(c.Start + c.Beats / 2, Near(c.Keys[2], 91), .025f, .5f);
        }
        Pad(m, chords, part == 0 ? .018f : .03f);
    }

    static void Waltz(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        foreach (var n in tune)
        {
            if (part == 2) m.Fiddle(n.Start, n.Beats * .92f, n.Key, .11f, -.1f);
            else m.Flute(n.Start, n.Beats * .88f, n.Key, part == 0 ? .18f : .12f, .1f);
            if (part is 1 or 3) m.Kalimba(n.Start, n.Key, .24f, -.1f);
            if (part == 3) m.Kalimba(n.Start, Second(n, chords), .1f, .35f);
        }
        foreach (var c in chords)
        {
            // Start divided by length numbers the chords from the beginning of the piece, so even
            // ones get the root and odd ones the fifth. This alternates evenly only while all
            // chords are equally long: with 1.5 seconds each, a start of 4.5 gives 3, the fifth.
            m.Bass(c.Start, Near((int)MathF.Round(c.Start / c.Beats) % 2 == 0 ? c.Root : c.Root + 7, 41), .32f);
            // Beats two and three of the bar. The count is fixed, so a chord is taken to last
            // three beats.
            for (int i = 1; i < 3; i++)
            {
                for (int k = 0; k < 3; k++) m.Lute(c.Start + i * beat + k * .008f, Near(c.Keys[k], 57), i == 1 ? .09f : .07f, -.4f + k * .15f);
                if (part > 0) m.Shaker(c.Start + i * beat, i == 1 ? .06f : .04f);
            }
            if (part == 3) m.Bell(c.Start, Near(c.Keys[1], 91), .03f, .5f);
        }
        if (part >= 2) Pad(m, chords, .024f);
    }

    static void Rush(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        foreach (var n in tune)
        {
            m.Marimba(n.Start, n.Key, .34f, .1f);
            m.Fiddle(n.Start, n.Beats * .7f, n.Key, part % 2 == 1 ? .09f : .05f, -.2f);
            // Even parts get a second voice in harmony, odd parts the tune an octave lower.
            m.Kalimba(n.Start, part % 2 == 0 ? Second(n, chords) : n.Key - 12, .14f, .35f);
        }
        foreach (var c in chords)
            for (int i = 0; i < c.Beats / beat - .01f; i++)
            {
                float at = c.Start + i * beat;
                m.Bass(at, Near(i % 2 == 0 ? c.Root : c.Root + 7, 41), .34f);
                if (i % 2 == 0) m.Drum(at, .34f);
                else m.Snare(at, .12f);
                for (int k = 0; k < 3; k++) m.Lute(at + beat / 2, Near(c.Keys[k], 58), .1f, -.45f + k * .2f);
                m.Shaker(at, .05f);
                m.Shaker(at + beat / 2, .09f);
            }
    }

    /// <summary>
    /// The lead changes every two parts: lute in 0 and 1, fiddle in 2 and 3, then lute again in 4
    /// and 5 with a flute an octave above.
    /// </summary>
    static void Jig(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        foreach (var n in tune)
        {
            if (part is 0 or 1 or 4 or 5) m.Lute(n.Start, n.Key, .26f, .15f);
            if (part >= 1) m.Fiddle(n.Start, n.Beats * .85f, n.Key, part is 2 or 3 ? .13f : .07f, -.15f);
            if (part >= 4) m.Flute(n.Start, n.Beats * .8f, n.Key + 12, .035f, .4f);
        }
        foreach (var c in chords)
            for (int i = 0; i < c.Beats / beat - .01f; i++)
            {
                float at = c.Start + i * beat;
                // Beats go in threes: bass on the first, short reed chords on the other two. The
                // bass has the root on beat 0 of six and the fifth on beat 3.
                if (i % 3 == 0) m.Bass(at, Near(i % 6 == 0 ? c.Root : c.Root + 7, 41), .34f);
                else for (int k = 0; k < 3; k++) m.Reed(at, beat * .55f, Near(c.Keys[k], 57), .026f, -.5f + k * .25f);
                if (part > 0 && i % 3 == 0) m.Drum(at, .26f);
                if (part > 1) m.Shaker(at, i % 3 == 0 ? .1f : .045f, .4f);
            }
    }

    static void Meadow(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        foreach (var n in tune)
        {
            if (part != 2) m.Flute(n.Start, n.Beats * .92f, n.Key, .2f, .1f);
            else m.Horn(n.Start, n.Beats * .9f, n.Key - 12, .16f, -.15f);
            if (part is 1 or 3) m.Strings(n.Start, n.Beats * .9f, Second(n, chords), .05f, -.35f);
            if (part == 3) m.Kalimba(n.Start, n.Key, .12f, .3f);
        }
        int[] steps = [0, 1, 2, 3, 4, 3, 2, 1];
        foreach (var c in chords)
        {
            m.Bass(c.Start, Near(c.Root, 36), .36f);
            m.Bell(c.Start, Near(c.Keys[2], 96), .045f, .45f);
            // Two harp notes per beat, hence the doubled count.
            for (int i = 0; i < c.Beats / beat * 2 - .01f; i++)
            {
                int step = steps[i % 8];
                // Steps 3 and 4 are the first two keys again, an octave up. Only the lowest key is
                // moved to its register and the others keep their distance from it, so the figure
                // rises evenly: 55, 59, 62 gives 55, 59, 62, 67, 71 and back down.
                m.Harp(c.Start + i * beat / 2, Near(c.Keys[0], 48) + (c.Keys[step % 3] - c.Keys[0]) + step / 3 * 12, i % 4 == 0 ? .2f : .14f, -.4f + step * .18f);
                if (part > 0 && i % 2 == 1) m.Shaker(c.Start + i * beat / 2, .07f);
            }
        }
        Pad(m, chords, part == 0 ? .022f : .034f);
    }

    static void Hall(Mix m, List<Note> tune, List<Chord> chords, float beat, int part)
    {
        foreach (var n in tune)
        {
            // In part 1 the horn drops to half its volume, which leaves room for the strings that
            // double the tune.
            m.Horn(n.Start, n.Beats * .9f, n.Key - (part == 2 ? 12 : 0), part == 1 ? .08f : .16f, .1f);
            if (part > 0) m.Strings(n.Start, n.Beats * .95f, n.Key, .075f, -.25f);
            if (part == 2) m.Bell(n.Start, n.Key, .035f, .4f);
        }
        foreach (var c in chords)
        {
            for (int i = 0; i < c.Beats / beat - .01f; i++)
            {
                float at = c.Start + i * beat;
                m.Harp(at, Near(c.Keys[i % 3], 60), .16f, .4f);
                m.Harp(at + beat / 2, Near(c.Keys[(i + 1) % 3], 64), .1f, .5f);
                if (i % 2 == 0) m.Bass(at, Near(i % 4 == 0 ? c.Root : c.Root + 7, 36), .4f);
                // `0 or 3` is a single pattern, so the test for the part covers both beats: a
                // strong one on 0 and a light one on 3 that leads into the next.
                if (part != 1 && i % 4 is 0 or 3) m.Drum(at, i % 4 == 0 ? .3f : .14f);
            }
        }
        Pad(m, chords, .04f, 52);
    }
}
