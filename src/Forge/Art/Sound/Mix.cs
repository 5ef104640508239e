namespace Morvex.Forge.Art;

/// <summary>A stereo recording. If it loops, sounds that outlast its end continue at its beginning, so there is no seam.</summary>
sealed class Mix(int rate, float seconds, bool loops)
{
    public int Rate => rate;
    public float Seconds => seconds;
    public float[] Left { get; } = new float[(int)(rate * seconds)];
    public float[] Right { get; } = new float[(int)(rate * seconds)];

    /// <summary>Adds a voice. `wave` returns its value for each sample since it began; `pan` goes from -1 (left) to 1 (right).</summary>
    public void Add(float at, float seconds, float volume, float pan, Func<int, float> wave)
    {
        int start = (int)(at * rate), count = (int)(seconds * rate), n = Left.Length;
        float left = volume * MathF.Sqrt((1 - pan) / 2), right = volume * MathF.Sqrt((1 + pan) / 2);
        for (int i = 0; i < count; i++)
        {
            int place = start + i;
            if (place >= n)
            {
                if (!loops) break;
                place %= n;
            }
            float value = wave(i);
            Left[place] += value * left;
            Right[place] += value * right;
        }
    }

    /// <summary>Adds another mix, fading it in and out over `fade` seconds.</summary>
    public void Add(Mix other, float at, float fade = 0)
    {
        int start = (int)(at * rate), n = other.Left.Length;
        float slope = Math.Max(1, fade * rate);
        for (int i = 0; i < n; i++)
        {
            float volume = fade == 0 ? 1 : Math.Min(1, Math.Min(i, n - 1 - i) / slope);
            int place = (start + i) % Left.Length;
            Left[place] += other.Left[i] * volume;
            Right[place] += other.Right[i] * volume;
        }
    }

    /// <summary>Boosts what is above about 2 kHz, which is most of what small speakers can play.</summary>
    public void Brighten(float lift)
    {
        float follow = 1 - MathF.Exp(-MathF.Tau * 2400 / rate);
        foreach (var channel in new[] { Left, Right })
        {
            float low = loops ? channel[^1] : 0;
            for (int i = 0; i < channel.Length; i++)
            {
                low += follow * (channel[i] - low);
                channel[i] += lift * (channel[i] - low);
            }
        }
    }

    /// <summary>Adds the reverb of a small warm room. A loop runs through it twice, so that the room already rings when it begins.</summary>
    public void Reverb(float wet, float decay = .78f)
    {
        foreach (var (channel, spread) in new[] { (Left, 0), (Right, 23) })
        {
            var combs = new[] { 1116, 1277, 1422, 1557 }.Select(d => new float[(d + spread) * rate / 44100]).ToArray();
            var passes = new[] { 556, 341 }.Select(d => new float[(d + spread) * rate / 44100]).ToArray();
            var (low, places, steps) = (new float[4], new int[4], new int[2]);
            var dry = (float[])channel.Clone();
            for (int round = loops ? 0 : 1; round < 2; round++)
                for (int i = 0; i < dry.Length; i++)
                {
                    float sum = 0;
                    for (int c = 0; c < 4; c++)
                    {
                        float echo = combs[c][places[c]];
                        low[c] += .42f * (echo - low[c]);
                        combs[c][places[c]] = dry[i] * .25f + low[c] * decay;
                        if (++places[c] == combs[c].Length) places[c] = 0;
                        sum += echo;
                    }
                    for (int p = 0; p < 2; p++)
                    {
                        float held = passes[p][steps[p]], next = sum + held * .5f;
                        passes[p][steps[p]] = next;
                        sum = held - next * .5f;
                        if (++steps[p] == passes[p].Length) steps[p] = 0;
                    }
                    if (round == 1) channel[i] = dry[i] + sum * wet;
                }
        }
    }

    /// <summary>Sets the loudness (the mean level of the audible parts, in decibels) and softly clips the peaks.</summary>
    public void Level(float decibels)
    {
        double sum = 0;
        int heard = 0;
        for (int i = 0; i < Left.Length; i++)
        {
            double power = (Left[i] * Left[i] + Right[i] * Right[i]) / 2;
            if (power > 1e-6) (sum, heard) = (sum + power, heard + 1);
        }
        float gain = MathF.Pow(10, decibels / 20) / (float)Math.Sqrt(sum / Math.Max(1, heard));
        foreach (var channel in new[] { Left, Right })
            for (int i = 0; i < channel.Length; i++) channel[i] = Soft(channel[i] * gain);
    }

    static float Soft(float x) => MathF.Abs(x) < .6f ? x : MathF.Sign(x) * (.6f + .32f * MathF.Tanh((MathF.Abs(x) - .6f) / .32f));
}
