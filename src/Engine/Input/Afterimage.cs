using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// Remembers for a moment what could be clicked where. Players need that long to react, so a click on something that has
/// only just appeared was probably meant for what was there before.
/// </summary>
sealed class Afterimage
{
    const double Interval = 0.1;
    const int Kept = 4;

    /// <summary>A rectangle in pixels. If Clickable is null, it only covers what is below it.</summary>
    readonly record struct Surface(Box2 Place, SceneObject? Clickable);

    sealed class Sight
    {
        readonly List<Surface> surfaces = [];

        public double Time { get; private set; } = double.NegativeInfinity;

        public void Fade() => Time = double.NegativeInfinity;

        public void Take(World world)
        {
            Time = world.Time;
            surfaces.Clear();
            var screen = new Box2(default, new(world.Renderer.Width, world.Renderer.Height));
            for (int i = 0; i < Canvas.All.Count; i++)
                if (Canvas.All[i] is { Transform: RectTransform rect } canvas)
                    Add(canvas.Object, rect, canvas.ToPixels(default), new(canvas.Scale), rect.Size, screen, null);
        }

        /// <summary>Adds a subtree in drawing order. Rotations are ignored, because few elements have one.</summary>
        void Add(SceneObject at, RectTransform? rect, Vector2 pivot, Vector2 scale, Vector2 size, Box2 visible, SceneObject? clickable)
        {
            var corner = pivot - (rect?.Pivot ?? default) * size * scale;
            var place = new Box2(Vector2.Min(corner, corner + size * scale), Vector2.Abs(size * scale)).Intersect(visible);
            bool touched = false;
            for (int i = 1; i < at.Components.Count; i++)
            {
                var component = at.Components[i];
                if (!component.Running)
                    continue;
                if (component is Opacity { Touchable: false })
                    return;
                if (component is Clipping)
                    visible = place;
                if (component is IPressed)
                    clickable = at;
                touched |= component is Graphic { Touchable: true };
            }
            if (touched && place.Size is { X: > 0, Y: > 0 })
                surfaces.Add(new(place, clickable));
            foreach (var child in CollectionsMarshal.AsSpan((List<SceneObject>)at.Children))
            {
                if (!child.ActiveInTree)
                    continue;
                var below = child.Transform as RectTransform;
                var (to, by) = (below?.LocalPositionIn(size) ?? child.Transform.LocalPosition, child.Transform.LocalScale);
                Add(
                    child,
                    below,
                    pivot + new Vector2(to.X, to.Y) * scale,
                    scale * new Vector2(by.X, by.Y),
                    below?.SizeIn(size) ?? default,
                    visible,
                    clickable
                );
            }
        }

        public SceneObject? At(Vector2 pixel)
        {
            for (int i = surfaces.Count - 1; i >= 0; i--)
                if (surfaces[i].Place.Contains(pixel))
                    return surfaces[i].Clickable;
            return null;
        }

        public bool Shows(SceneObject clickable)
        {
            foreach (var surface in surfaces)
                if (surface.Clickable == clickable && At(surface.Place.Centre) == clickable)
                    return true;
            return false;
        }
    }

    readonly Sight now = new();
    readonly Sight[] sights = [.. Enumerable.Range(0, Kept).Select(static _ => new Sight())];
    int newest;

    public void Step(World world)
    {
        if (world.Time - sights[newest].Time < Interval)
            return;
        newest = (newest + 1) % Kept;
        sights[newest].Take(world);
    }

    public void Forget()
    {
        foreach (var sight in sights)
            sight.Fade();
    }

    /// <summary>
    /// True if, less than `seconds` ago, something else was clickable at the pointer's position that is gone now, and `clickable` wasn't visible yet.
    /// </summary>
    public bool Covers(World world, SceneObject clickable, float seconds)
    {
        now.Take(world);
        foreach (var sight in sights)
            if (
                world.Time - sight.Time < seconds
                && sight.At(world.Input.Position) is { } other
                && other != clickable
                && !now.Shows(other)
                && !sight.Shows(clickable)
            )
                return true;
        return false;
    }
}
