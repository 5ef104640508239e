/*
 * Computes the instruments sample by sample and adds them to a Mix. Struck makes tones that die
 * away by themselves, Held makes tones with a set length, and Noise and Glide cover hiss and
 * thumps; the named instruments are settings for these four. Each hands Mix.Add a function from
 * sample number to value. These functions keep phases, levels or filter states between calls, so
 * they must be called once per sample, in order from 0.
 */
namespace Morvex.Forge.Art;

/// <summary>Voices made of a few sine waves each. All have soft beginnings and ends.</summary>
static class Instruments
{
    const int Size = 4096;
    /// <summary>
    /// One entry more than Size, because Wave also reads the entry after the one it lands on:
    /// position 4095.5 needs entry 4096.
    /// </summary>
    static readonly float[] Sine = [.. Enumerable.Range(0, Size + 1).Select(i => MathF.Sin(i * MathF.Tau / Size))];

    /// <summary>The sine of a phase counted in whole turns.</summary>
    static float Wave(float turns)
    {
        // Only the fraction of the turn counts, so 3.25 turns land on entry 1024, the top of the
        // wave.
        float x = (turns - MathF.Floor(turns)) * Size;
        int i = (int)x;
        return Sine[i] + (Sine[i + 1] - Sine[i]) * (x - i);
    }

    /// <summary>
    /// Key 69 is 440 Hz and every 12 keys double it, so 81 gives 880. Fractions of a key work too.
    /// </summary>
    public static float Pitch(float key) => 440 * MathF.Pow(2, (key - 69) / 12);

    /// <summary>
    /// A straight ramp from 0 to 1. With zero seconds the first test already returns 1, so nothing
    /// is divided by zero.
    /// </summary>
    static float Rise(float t, float seconds) => t >= seconds ? 1 : t / seconds;

    /// <summary>Plays a struck or plucked tone. Each partial has a frequency ratio, a strength, and the time for which it rings.</summary>
    static void Struck(Mix mix, float at, float key, float volume, float pan, float ring, (float Ratio, float Strength, float Ring)[] partials)
    {
        float f = Pitch(key), rate = mix.Rate;
        // Partials near half the sample rate would fold back as false tones, so they are left out.
        // At 24000 the limit is 10800 Hz: a bell on key 91 (1568 Hz) loses its partial at 8.93 and
        // keeps the one at 5.4. At least one must remain, or Max below throws.
        var own = partials.Where(p => f * p.Ratio < rate * .45f).ToArray();
        // The factor per sample that brings a partial down to about 37% after its ringing time.
        var fades = own.Select(p => MathF.Exp(-1 / (p.Ring * ring * rate))).ToArray();
        var levels = own.Select(p => p.Strength).ToArray();
        // Five ringing times of the longest partial, after which less than 1% of it is left. A
        // kalimba thus lasts .42 * 5 = 2.1 seconds.
        float length = own.Max(p => p.Ring) * ring * 5;
        int last = (int)(length * rate), close = (int)(.02f * rate);
        mix.Add(at, length, volume, pan, i =>
        {
            float sum = 0, t = i / rate;
            for (int p = 0; p < own.Length; p++)
            {
                sum += Wave(f * own[p].Ratio * t) * levels[p];
                levels[p] *= fades[p];
            }
            // A rise over 3 ms and a straight fade over the last 20 ms prevent clicks at either
            // end.
            return sum * Rise(t, .003f) * Math.Min(1, (last - i) / (float)close);
        });
    }

    public static void Kalimba(this Mix m, float at, float key, float volume, float pan = 0) => Struck(m, at, key, volume, pan, 1, [(1, 1, .42f),
        (2.01f, .16f, .2f), (5.4f, .12f, .05f), (9.1f, .05f, .02f)]);
    public static void Marimba(this Mix m, float at, float key, float volume, float pan = 0) => Struck(m, at, key, volume, pan, 1, [(1, 1, .22f),
        (3.93f, .22f, .06f), (9.2f, .07f, .02f)]);
    public static void Harp(this Mix m, float at, float key, float volume, float pan = 0) => Struck(m, at, key, volume, pan, 1, [(1, 1, .55f), (2, .42f, .3f),
        (3, .2f, .2f), (4.01f, .1f, .12f), (5.02f, .06f, .08f)]);
    public static void Lute(this Mix m, float at, float key, float volume, float pan = 0) => Struck(m, at, key, volume, pan, 1, [(1, .8f, .3f), (2, .6f, .22f),
        (3, .42f, .15f), (4.01f, .24f, .1f), (5.02f, .16f, .07f), (6.03f, .1f, .05f)]);
    /// <summary>
    /// `ring` stretches the ringing times and the length alike: .35 gives .5 * .35 * 5 = .875
    /// seconds.
    /// </summary>
    public static void Bell(this Mix m, float at, float key, float volume, float pan = 0, float ring = 1) => Struck(m, at, key, volume, pan, ring, [(1, 1, .5f),
        (2.76f, .4f, .3f), (5.4f, .22f, .16f), (8.93f, .1f, .08f)]);
    public static void Bass(this Mix m, float at, float key, float volume, float pan = 0) => Struck(m, at, key, volume, pan, 1, [(1, 1, .34f), (2, .3f, .2f),
        (3, .1f, .1f)]);

    /// <summary>Plays a held tone: partials from the first on, a vibrato that sets in late, and a breath of noise.</summary>
    static void Held(Mix mix, float at, float seconds, float key, float volume, float pan, float attack, float release, float[] partials, float vibrato = 0, float detune = 0)
    {
        float f = Pitch(key), rate = mix.Rate;
        // Partials are whole multiples of the pitch, kept only below .42 of the rate. If none
        // fits, the tone is silent.
        int count = partials.TakeWhile((_, n) => f * (n + 1) < rate * .42f).Count();
        float phase = 0, second = .3f;
        mix.Add(at, seconds + release, volume, pan, i =>
        {
            // The vibrato swings 5.1 times a second and reaches its full depth after .625 seconds.
            // A setting of .45 bends the pitch by .45%.
            float t = i / rate, sway = 1 + vibrato * MathF.Min(1, t * 1.6f) * Wave(t * 5.1f) * .01f, sum = 0;
            // Phases are summed up step by step, since the frequency changes all the time;
            // frequency times t would make the pitch stray further the longer the note lasts.
            phase += f * sway / rate;
            second += f * sway * (1 + detune) / rate;
            for (int n = 0; n < count; n++) sum += Wave(phase * (n + 1)) * partials[n];
            // A slightly higher second voice beats slowly against the first. With .004 at 440 Hz
            // that is about 1.8 beats a second.
            if (detune > 0) for (int n = 0; n < Math.Min(3, count); n++) sum += Wave(second * (n + 1)) * partials[n] * .7f;
            float begin = Rise(t, attack), end = t < seconds ? 1 : MathF.Max(0, 1 - (t - seconds) / release);
            // The start follows a smooth S-curve and the release a square. They are multiplied, so
            // a note shorter than its attack still ends without a jump.
            return sum * begin * begin * (3 - 2 * begin) * end * end;
        });
    }

    public static void Flute(this Mix m, float at, float seconds, float key, float volume, float pan = 0) => Held(m, at, seconds, key, volume, pan, .045f, .12f, [1, .28f, .1f, .03f], .45f);
    public static void Fiddle(this Mix m, float at, float seconds, float key, float volume, float pan = 0) => Held(m, at, seconds, key, volume, pan, .04f, .09f, [.7f, .45f, .32f, .2f, .13f, .09f, .05f], .4f);
    public static void Strings(this Mix m, float at, float seconds, float key, float volume, float pan = 0) => Held(m, at, seconds, key, volume, pan, .32f, .5f, [.8f, .36f, .2f, .1f, .05f], .2f, .004f);
    public static void Horn(this Mix m, float at, float seconds, float key, float volume, float pan = 0) => Held(m, at, seconds, key, volume, pan, .07f, .16f, [.9f, .55f, .3f, .14f, .06f], .15f);
    public static void Reed(this Mix m, float at, float seconds, float key, float volume, float pan = 0) => Held(m, at, seconds, key, volume, pan, .05f, .08f, [.7f, .2f, .4f, .1f, .2f, .05f, .08f], 0, .006f);

    /// <summary>Noise between two frequencies, given as the factors (0 to 1) of two low-pass filters. The same seed gives the same noise.</summary>
    public static void Noise(this Mix mix, float at, float seconds, float volume, float low, float high, float pan = 0, float attack = .002f, uint seed = 1)
    {
        float smooth = 0, rest = 0, rate = mix.Rate;
        // Wraps around in 32 bits and sets neighbouring seeds far apart. The three shifts below
        // could never leave a state of 0.
        uint state = seed * 747796405 + 2891336453;
        mix.Add(at, seconds, volume, pan, i =>
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            float t = i / rate, left = 1 - t / seconds;
            // The top 24 bits become a value from -1 to 1. The first filter takes off the highs;
            // subtracting the second, slower one takes off the lows.
            smooth += high * ((state >> 8) / 8388608f - 1 - smooth);
            rest += low * (smooth - rest);
            return (smooth - rest) * Rise(t, attack) * left * left;
        });
    }

    /// <summary>A tone that glides from one frequency to another, in hertz.</summary>
    public static void Glide(this Mix mix, float at, float seconds, float from, float to, float volume, float pan = 0, float bend = 1)
    {
        float phase = 0, rate = mix.Rate;
        mix.Add(at, seconds, volume, pan, i =>
        {
            float t = i / rate / seconds;
            // A bend below 1 makes most of the glide happen early: the drum, from 130 to 48 Hz
            // with .4, is already near 83 Hz after a quarter of its time.
            phase += (from + (to - from) * MathF.Pow(t, bend)) / rate;
            // Here t is a share of the length, so the rise takes 4% of it: about 9 ms for a drum.
            return Wave(phase) * Rise(t, .04f) * (1 - t) * (1 - t);
        });
    }

    public static void Drum(this Mix m, float at, float volume) => m.Glide(at, .22f, 130, 48, volume, 0, .4f);
    public static void Block(this Mix m, float at, float volume, float pan = .3f) => Struck(m, at, 86, volume, pan, 1, [(1, 1, .025f), (1.52f, .6f, .018f),
        (2.7f, .3f, .01f)]);
    /// <summary>
    /// The seed comes from the time, so shakes at different moments differ while the same score
    /// gives the same sound again.
    /// </summary>
    public static void Shaker(this Mix m, float at, float volume, float pan = -.35f) => m.Noise(at, .07f, volume, .5f, .95f, pan, .012f, (uint)(at * 977) + 3);
    public static void Snare(this Mix m, float at, float volume) { m.Noise(at, .13f, volume, .12f, .6f, .1f, .001f,
        (uint)(at * 977) + 5); m.Glide(at, .1f, 220, 150, volume * .6f, .1f); }
}
