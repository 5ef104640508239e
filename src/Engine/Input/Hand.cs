namespace Morvex.Engine;

/// <summary>
/// Plays like a person, for tests and tours: finds things by name and uses the pointer and the keys, frame by frame.
/// Like a player, it can't click what is covered or hidden, and its errors say what is in the way.
/// `after` is called after each frame that it runs.
/// </summary>
public sealed class Hand(World world, ScriptedDevice device, float frame = 1 / 30f, Action? after = null)
{
    public event Action? Clicked;

    void Step()
    {
        world.Frame(frame);
        after?.Invoke();
    }

    /// <summary>Finds the topmost active object with this name or path. Steps of the path may be left out: "WindowPay/Close".</summary>
    public SceneObject? Find(string path) => Find(path, static _ => true);

    /// <summary>Finds the topmost object with this name or path that can be clicked now. A tutorial, for example, may block all but one of several.</summary>
    public SceneObject? FindReachable(string path) => Find(path, thing => Reach(thing) != null);

    SceneObject? Find(string path, Predicate<SceneObject> fits)
    {
        var names = path.Split('/');
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Find(Canvas.All[i].Object, names, fits) is { } element)
                return element;
        foreach (var scene in world.Scenes)
            if (Find(scene, names, fits) is { } thing)
                return thing;
        return null;
    }

    static SceneObject? Find(SceneObject at, string[] names, Predicate<SceneObject> fits)
    {
        if (!at.ActiveInTree)
            return null;
        for (int i = at.Children.Count - 1; i >= 0; i--)
            if (Find(at.Children[i], names, fits) is { } found)
                return found;
        int matched = names.Length - 1;
        if (at.Name != names[matched])
            return null;
        for (var above = at.Parent; above != null && matched > 0; above = above.Parent)
            if (above.Name == names[matched - 1])
                matched--;
        return matched == 0 && fits(at) ? at : null;
    }

    SceneObject Need(string path) => Find(path) ?? throw new InvalidOperationException($"Nothing in sight is called '{path}'.");

    /// <summary>Returns a pixel at which the pointer hits this object, or null if it is covered, clipped or hidden.</summary>
    public Vector2? Reach(SceneObject target) => Reach(target, out _);

    /// <summary>Returns a pixel at which the pointer hits this object, or null. `obstacle` is what covers the object, if anything.</summary>
    public Vector2? Reach(SceneObject target, out SceneObject? obstacle)
    {
        obstacle = null;
        // the middle first, then around it: something may lie over a part
        ReadOnlySpan<float> steps = [0.5f, 0.25f, 0.75f, 0.05f, 0.95f];
        foreach (float y in steps)
        foreach (float x in steps)
        {
            if (PixelAt(target, new(x, y)) is not { } pixel)
                return null;
            var hit = HitTest.Find(world, pixel, out _);
            for (var at = hit; at != null; at = at.Parent)
                if (at == target)
                    return pixel;
            obstacle ??= hit;
        }
        return null;
    }

    static Vector2? PixelAt(SceneObject target, Vector2 part)
    {
        if (target.Transform is RectTransform rect && target.GetAbove<Canvas>() != null)
            return rect.ToPixels(rect.Box.Min + rect.Box.Size * part);
        var box = BoxCollider.Around(target);
        var point = box.Min + box.Size * new Vector3(part, 0.5f);
        foreach (var camera in SpaceObjects.Instance.Cameras)
            if (camera.Target == null && camera.ToScreen(point) is { Z: > 0 } seen)
                return new(seen.X, seen.Y);
        return null;
    }

    Vector2 Touch(SceneObject target) =>
        Reach(target, out var obstacle)
        ?? throw new InvalidOperationException(
            $"'{target}' cannot be reached" + (obstacle == null ? "." : $": '{obstacle}' lies over it.")
        );

    public void MoveTo(Vector2 pixel)
    {
        device.Position = pixel;
        Step();
    }

    public void MoveTo(string path) => MoveTo(Touch(Need(path)));

    public void Click(string path) => Click(Need(path));

    public void Click(SceneObject target)
    {
        Hold(target, 0);
        Clicked?.Invoke();
    }

    /// <summary>Clicks twice on the same spot, even if the first click opens something there.</summary>
    public void DoubleClick(SceneObject target)
    {
        Click(target);
        Step();
        ClickHere();
    }

    /// <summary>Clicks whatever is under the pointer.</summary>
    public void ClickHere()
    {
        foreach (bool down in (ReadOnlySpan<bool>)[false, true, false])
        {
            device.Down = down;
            Step();
        }
    }

    /// <summary>Moves the pointer to the object, and waits until a press would no longer be ignored as too early.</summary>
    Vector2 Aim(SceneObject target)
    {
        var pixel = Touch(target);
        MoveTo(pixel);
        // Something that has just appeared got its final position only in that frame.
        if (Reach(target) is { } place && Vector2.Distance(place, pixel) > 1)
            MoveTo(pixel = place);
        while (world.Pointer.IsHasty(world))
            MoveTo(pixel = Reach(target) ?? pixel);
        return pixel;
    }

    /// <summary>Presses, waits this many seconds and releases.</summary>
    public void Hold(SceneObject target, float seconds)
    {
        Aim(target);
        device.Down = true;
        for (float time = 0; time <= seconds; time += frame)
            Step();
        device.Down = false;
        Step();
    }

    public void Hold(string path, float seconds) => Hold(Need(path), seconds);

    /// <summary>Drags an object by this many pixels and drops it.</summary>
    public void Drag(string path, Vector2 by, int steps = 8) => Drag(Need(path), by, steps);

    public void Drag(SceneObject target, Vector2 by, int steps = 8)
    {
        var from = Aim(target);
        device.Down = true;
        Step();
        for (int i = 1; i <= steps; i++)
            MoveTo(from + by * i / steps);
        device.Down = false;
        Step();
    }

    /// <summary>Turns the mouse wheel over an object. Positive notches scroll up.</summary>
    public void Scroll(string path, float notches)
    {
        MoveTo(path);
        device.Wheel = notches;
        Step();
    }

    /// <summary>Types a text into the control that has the focus.</summary>
    public void Type(string text)
    {
        device.Type(text);
        Step();
    }

    public void Press(Key key, bool shift = false, bool control = false)
    {
        (device.Shift, device.Control) = (shift, control);
        device.Press(key);
        Step();
        (device.Shift, device.Control) = (false, false);
    }
}
