namespace Morvex.Engine;

[Flags]
public enum Axes
{
    X = 1,
    Y = 2,
    Z = 4,
    All = 7,
}

/// <summary>
/// Animates values over time: `window.Rect.ScaleTo(Vector3.One, 0.18f).Ease(Ease.OutBack)`. The arguments are the target value and the duration in seconds.
/// </summary>
public static class Moves
{
    extension(SceneObject it)
    {
        /// <summary>Stops all tweens of the object and its components at their current values. OnEnded actions run, OnDone actions don't.</summary>
        public void KillTweens() => it.World.Tweens.Kill(it);
    }

    extension(Component it)
    {
        /// <summary>Stops the tweens of this component only.</summary>
        public void KillTweens() => it.World.Tweens.Kill(it);
    }

    extension(Tween)
    {
        /// <summary>Animates any number through `get` and `set`. Call <see cref="Tween.On"/> to end the tween together with an object.</summary>
        public static Tween Number(Func<float> get, Action<float> set, float to, float seconds) =>
            new Change<float>(null, get, set, to, seconds, mixNumber);
    }

    extension(Transform it)
    {
        /// <summary>Moves the object to a position relative to its parent.</summary>
        public Tween MoveTo(Vector3 to, float seconds, Axes axes = Axes.All) =>
            new Change<Vector3>(
                it,
                () => it.LocalPosition,
                value => it.LocalPosition = Only(axes, value, it.LocalPosition),
                to,
                seconds,
                mixVector
            );

        public Tween MoveXTo(float x, float seconds) => it.MoveTo(new(x, 0, 0), seconds, Axes.X);

        public Tween MoveYTo(float y, float seconds) => it.MoveTo(new(0, y, 0), seconds, Axes.Y);

        public Tween ScaleTo(Vector3 to, float seconds, Axes axes = Axes.All) =>
            new Change<Vector3>(it, () => it.LocalScale, value => it.LocalScale = Only(axes, value, it.LocalScale), to, seconds, mixVector);

        public Tween ScaleTo(float to, float seconds) => it.ScaleTo(new Vector3(to), seconds);

        /// <summary>Rotates the object to these angles, the shortest way.</summary>
        public Tween RotateTo(Vector3 angles, float seconds) =>
            new Change<Quaternion>(
                it,
                () => it.LocalRotation,
                value => it.LocalRotation = value,
                Turning.FromAngles(angles),
                seconds,
                mixRotation
            );

        /// <summary>Rotates the object by the difference of the angles, not the shortest way: from 10 to -1790 makes five full turns.</summary>
        public Tween TurnTo(Vector3 angles, float seconds) =>
            new Change<Vector3>(it, () => it.LocalAngles, value => it.LocalAngles = value, angles, seconds, mixVector);

        /// <summary>Moves the object through these world positions on straight lines at constant speed, starting at the first one.</summary>
        public Tween MoveAlong(ReadOnlySpan<Vector3> points, float seconds)
        {
            var path = new Polyline(points);
            return new Change<float>(it, static () => 0, share => it.Position = path.At(share), 1, seconds, mixNumber).Ease(Ease.Linear);
        }
    }

    extension(RectTransform it)
    {
        /// <summary>Moves the element to this anchored position.</summary>
        public Tween SlideTo(Vector2 to, float seconds) =>
            new Change<Vector2>(it, () => it.AnchoredPosition, value => it.AnchoredPosition = value, to, seconds, mixVector2);

        public Tween SlideXTo(float x, float seconds) =>
            new Change<float>(
                it,
                () => it.AnchoredPosition.X,
                value => it.AnchoredPosition = it.AnchoredPosition with { X = value },
                x,
                seconds,
                mixNumber
            );

        public Tween SlideYTo(float y, float seconds) =>
            new Change<float>(
                it,
                () => it.AnchoredPosition.Y,
                value => it.AnchoredPosition = it.AnchoredPosition with { Y = value },
                y,
                seconds,
                mixNumber
            );
    }

    extension(Graphic it)
    {
        public Tween ColorTo(Color to, float seconds) =>
            new Change<Color>(it, () => it.Color, value => it.Color = value, to, seconds, mixColor);

        public Tween FadeTo(float alpha, float seconds) =>
            new Change<float>(it, () => it.Color.A, value => it.Color = it.Color with { A = value }, alpha, seconds, mixNumber);
    }

    extension(Opacity it)
    {
        public Tween FadeTo(float alpha, float seconds) =>
            new Change<float>(it, () => it.Alpha, value => it.Alpha = value, alpha, seconds, mixNumber);
    }

    extension(Image it)
    {
        public Tween FillTo(float share, float seconds) =>
            new Change<float>(it, () => it.Fill, value => it.Fill = value, share, seconds, mixNumber);
    }

    extension(Slider it)
    {
        public Tween ValueTo(float to, float seconds) =>
            new Change<float>(it, () => it.Value, value => it.Value = value, to, seconds, mixNumber);
    }

    extension(Text it)
    {
        /// <summary>Types a text letter by letter. Tags apply from the start and take no time.</summary>
        public Tween TypeTo(string text, float seconds)
        {
            int letters = -1;
            void Show(float share)
            {
                if (letters < 0)
                {
                    it.Value = text;
                    letters = it.Length;
                }
                it.Shown = share >= 1 ? -1 : (int)(letters * share);
            }
            return new Change<float>(it, static () => 0, Show, 1, seconds, mixNumber).Ease(Ease.Linear);
        }

        /// <summary>Replaces the current text letter by letter.</summary>
        public Tween ChangeTo(string text, float seconds)
        {
            string old = "";
            int letters = Letters.Count(text, it.Rich),
                shown = -1;
            string Read() => old = it.Value;
            void Show(string now)
            {
                if (now != it.Value)
                    it.Value = now;
            }
            string Mix(string from, string to, float share)
            {
                int count = share >= 1 ? letters : (int)(letters * share);
                if (count == shown)
                    return it.Value;
                shown = count;
                return share >= 1 ? to : to[..Letters.IndexOf(to, count, it.Rich)] + old[Letters.IndexOf(old, count, it.Rich)..];
            }
            return new Change<string>(it, Read, Show, text, seconds, Mix).Ease(Ease.Linear);
        }
    }

    static readonly Func<float, float, float, float> mixNumber = static (a, b, t) => a + (b - a) * t;
    static readonly Func<Vector2, Vector2, float, Vector2> mixVector2 = static (a, b, t) => a + (b - a) * t;
    static readonly Func<Vector3, Vector3, float, Vector3> mixVector = static (a, b, t) => a + (b - a) * t;
    static readonly Func<Color, Color, float, Color> mixColor = Color.Lerp;
    static readonly Func<Quaternion, Quaternion, float, Quaternion> mixRotation = static (a, b, t) =>
        Quaternion.Normalize(Quaternion.Slerp(a, b, t));

    static Vector3 Only(Axes axes, Vector3 value, Vector3 old) =>
        new((axes & Axes.X) != 0 ? value.X : old.X, (axes & Axes.Y) != 0 ? value.Y : old.Y, (axes & Axes.Z) != 0 ? value.Z : old.Z);
}

/// <summary>Points joined by straight lines.</summary>
sealed class Polyline
{
    readonly Vector3[] points;
    readonly float[] distances; // of each point from the first, along the line

    public Polyline(ReadOnlySpan<Vector3> points)
    {
        this.points = points.ToArray();
        distances = new float[points.Length];
        for (int i = 1; i < points.Length; i++)
            distances[i] = distances[i - 1] + Vector3.Distance(points[i - 1], points[i]);
    }

    public Vector3 At(float share)
    {
        float along = distances[^1] * Math.Clamp(share, 0, 1);
        int next = Array.BinarySearch(distances, along);
        if (next < 0)
            next = ~next;
        if (next == 0)
            return points[0];
        if (next >= points.Length)
            return points[^1];
        return Vector3.Lerp(points[next - 1], points[next], (along - distances[next - 1]) / (distances[next] - distances[next - 1]));
    }
}

/// <summary>Counts and finds the visible letters of a text, leaving out its tags.</summary>
static class Letters
{
    public static int Count(string text, bool rich)
    {
        int count = 0;
        for (int at = Skip(text, 0, rich); at < text.Length; at = Skip(text, at + 1, rich))
            count++;
        return count;
    }

    /// <summary>Returns the index of this visible letter, counted from 0, or the end of the text if it has fewer.</summary>
    public static int IndexOf(string text, int letter, bool rich)
    {
        int at = Skip(text, 0, rich);
        for (; letter > 0 && at < text.Length; letter--)
            at = Skip(text, at + 1, rich);
        return at;
    }

    static int Skip(string text, int at, bool rich)
    {
        while (rich && at < text.Length && text[at] == '<' && text.IndexOf('>', at) is > 0 and var end)
            at = end + 1;
        return at;
    }
}
