using System.Globalization;
using System.Reflection;

namespace Morvex.Engine;

/// <summary>
/// A clip for interface elements and scene objects, written as text. The Animator on the same object plays it by its name.
/// Moves = "Egg scale 0:0 0.3:1.2 0.4:1; Light alpha 0.4:0 1:1" — child (. for the object itself), property, and its values at times in seconds.
/// Calls = "0.8:ShowFurniture 2.4:AnimOver" — methods to call at these times, on the nearest component that has them, on this object or above.
/// Properties: x, y, z, scale, scaleX, scaleY, turn (degrees), alpha, active (0 or 1).
/// </summary>
public sealed class Motion : Component
{
    public string Clip { get; set; } = "";
    public float Seconds { get; set; } = 1;
    public bool Loops { get; set; }
    public string Moves { get; set; } = "";
    public string Calls { get; set; } = "";

    sealed record Track(SceneObject Of, string Property, (float At, float Value)[] Keys);

    Track[]? tracks;
    (float At, Action Call)[] calls = [];

    /// <summary>Sets all animated properties to their values at the start of the clip.</summary>
    internal void Begin()
    {
        if (tracks == null)
            Read();
        foreach (var track in tracks!)
            Set(track, 0);
    }

    /// <summary>Plays the clip from one time to another: applies the values at the end, and makes all calls that were due in between.</summary>
    internal void Play(float from, float to, bool loops)
    {
        if (tracks == null)
            Read();
        float length = MathF.Max(Seconds, 0.001f);
        float at = loops ? to % length : MathF.Min(to, length);
        foreach (var track in tracks!)
            if (!track.Of.Gone)
                Set(track, at);
        if (calls.Length == 0 || !loops && from >= length && from > 0)
            return;
        // one long frame may cover several repetitions
        for (float round = loops ? MathF.Floor(from / length) * length : 0; round <= to; round += length)
        {
            foreach (var (moment, call) in calls)
            {
                float due = round + MathF.Min(moment, length);
                if (due <= to && (due > from || from == 0 && due == 0) && Running)
                    Log.Guard(call);
            }
            if (!loops)
                break;
        }
    }

    static void Set(Track track, float time)
    {
        var keys = track.Keys;
        int next = 0;
        while (next < keys.Length && keys[next].At <= time)
            next++;
        float value;
        if (next == 0)
            value = keys[0].Value;
        else if (next == keys.Length)
            value = keys[^1].Value;
        else
        {
            float part = (time - keys[next - 1].At) / (keys[next].At - keys[next - 1].At);
            value = float.Lerp(keys[next - 1].Value, keys[next].Value, part * part * (3 - 2 * part));
        }
        var (of, transform) = (track.Of, track.Of.Transform);
        switch (track.Property)
        {
            case "x":
                transform.LocalPosition = transform.LocalPosition with { X = value };
                break;
            case "y":
                transform.LocalPosition = transform.LocalPosition with { Y = value };
                break;
            case "z":
                transform.LocalPosition = transform.LocalPosition with { Z = value };
                break;
            case "scale":
                transform.LocalScale = new(value);
                break;
            case "scaleX":
                transform.LocalScale = transform.LocalScale with { X = value };
                break;
            case "scaleY":
                transform.LocalScale = transform.LocalScale with { Y = value };
                break;
            case "turn":
                transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
                break;
            case "active":
                of.Active = value >= 0.5f;
                break;
            case "alpha":
                if (of.Get<Opacity>() is { } opacity)
                    opacity.Alpha = value;
                else if (of.Get<Graphic>() is { } graphic)
                    graphic.Color = graphic.Color with { A = value };
                break;
        }
    }

    static readonly HashSet<string> properties = ["x", "y", "z", "scale", "scaleX", "scaleY", "turn", "alpha", "active"];

    void Read()
    {
        var found = new List<Track>();
        foreach (var line in Moves.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var of = words[0] == "." ? Object : Object.Find(words[0]);
            if (of == null || words.Length < 3 || !properties.Contains(words[1]))
                Log.Error($"The motion '{Clip}' of '{Object}' cannot be read: {line}");
            else
                found.Add(new(of, words[1], [.. words.Skip(2).Select(key => (Number(key, 0), Number(key, 1)))]));
        }
        tracks = [.. found];
        var named = new List<(float, Action)>();
        foreach (var word in Calls.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (Operation(word[(word.IndexOf(':') + 1)..]) is { } call)
                named.Add((Number(word, 0), call));
            else
                Log.Error($"The motion '{Clip}' of '{Object}' calls an operation that nobody has: {word}");
        calls = [.. named];
    }

    static float Number(string key, int part) =>
        float.TryParse(key.Split(':').ElementAtOrDefault(part), NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : 0;

    Action? Operation(string name)
    {
        for (var at = Object; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component.GetType().GetMethod(name, BindingFlags.Instance | BindingFlags.Public, []) is { } method)
                    return method.ReturnType == typeof(void)
                        ? method.CreateDelegate<Action>(component)
                        : () => method.Invoke(component, null);
        return null;
    }
}
