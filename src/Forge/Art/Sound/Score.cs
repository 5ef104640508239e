using System.Globalization;

namespace Morvex.Forge.Art;

/// <summary>One note: when it begins and how long it lasts, in beats from the start of the piece.</summary>
readonly record struct Note(float Start, float Beats, int Key);

/// <summary>A chord of the accompaniment: three keys within one octave, and the bass under them.</summary>
sealed record Chord(float Start, float Beats, int Root, int[] Keys);

/// <summary>A piece of music as it is written in content/Music.</summary>
sealed class Score
{
    const string Letters = "C D EF G A B";

    public float Tempo { get; private set; } = 100;
    public int Bar { get; private set; } = 4;
    public string Style { get; private set; } = "";
    public float Length { get; private set; }
    public List<Note> Tune { get; } = [];
    public List<Chord> Chords { get; } = [];

    /// <summary>Where each part of the form begins, so that the arrangement can change there.</summary>
    public List<float> Parts { get; } = [];

    public static Score Read(string file)
    {
        var score = new Score();
        var parts = new Dictionary<string, (List<string> Chords, List<string> Tune)>();
        string[] form = [];
        string part = "";
        int transpose = 0, number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            string[] words = line.Split('#') is [var only] ? only.Split(' ', StringSplitOptions.RemoveEmptyEntries) : line.TrimStart()
                .StartsWith('#') ? [] : line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is not [var word, .. var rest]) continue;
            switch (word)
            {
                case "tempo": score.Tempo = Number(rest[0]); break;
                case "bar": score.Bar = (int)Number(rest[0]); break;
                case "style": score.Style = rest[0]; break;
                case "transpose": transpose = (int)Number(rest[0]); break;
                case "form": form = rest; break;
                case "part": parts.Add(part = rest[0], ([], [])); break;
                case "chords": parts[part].Chords.AddRange(rest); break;
                case "tune": parts[part].Tune.AddRange([.. rest, "|"]); break;
                default: throw new InvalidDataException($"{file}({number}): '{word}' means nothing in a score.");
            }
        }
        foreach (string name in form)
        {
            score.Parts.Add(score.Length);
            score.Add(parts[name], transpose, $"{file}, part {name}");
        }
        return score;
    }

    void Add((List<string> Chords, List<string> Tune) part, int transpose, string where)
    {
        float at = Length, bar = Length;
        foreach (string token in part.Tune)
        {
            if (token == "|")
            {
                if (MathF.Abs(at - bar - Bar) > .001f) throw new InvalidDataException($"{where}: bar {(bar - Length) / Bar + 1} has {at - bar} beats.");
                bar = at;
                continue;
            }
            var (name, beats) = token.Split(':') is [var n, var b] ? (n, Number(b)) : throw new InvalidDataException($"{where}: '{token}' is no note.");
            if (name != "-") Tune.Add(new(at, beats, Key(name[..^1]) + 12 * (name[^1] - '0' + 1) + transpose));
            at += beats;
        }
        float start = Length;
        foreach (string token in part.Chords)
        {
            string[] halves = token.Split('/');
            foreach (string name in halves)
            {
                bool minor = name.EndsWith('m');
                int root = (Key(minor ? name[..^1] : name) + transpose) % 12;
                Chords.Add(new(start, (float)Bar / halves.Length, root, [root, root + (minor ? 3 : 4), root + 7]));
                start += (float)Bar / halves.Length;
            }
        }
        if (start != at) throw new InvalidDataException($"{where}: the chords last {start - Length} beats and the tune {at - Length}.");
        Length = at;
    }

    static int Key(string name) => Letters.IndexOf(name[0]) + (name.EndsWith('#') ? 1 : name is [_, 'b'] ? -1 : 0);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
