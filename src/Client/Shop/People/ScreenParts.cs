namespace Morvex;

/// <summary>Marks UI that appears only for a moment, such as rays or a shout: bubbles don't make room for it.</summary>
public sealed class Passing : Component;

/// <summary>Finds the boxes that UI elements cover on a layer: one for each picture or figure, including everything on it.</summary>
public static class ScreenParts
{
    /// <summary>
    /// Adds the boxes of an element and its children, except for those that cover a large part of the screen. Text counts even while it blinks.
    /// </summary>
    public static void AddTo(List<Box2> boxes, SceneObject part, RectTransform layer) =>
        Find(boxes, part, layer, new(default, layer.Size), group: -1);

    /// <summary>Adds the boxes of what a guide is saying.</summary>
    public static void AddSpeeches(List<Box2> boxes, RectTransform layer)
    {
        if (UIManager.TryGetWindow<TeachGuide>() is not { IsShowing: true } guide)
            return;
        AddTo(boxes, guide.LeftGuide.Object, layer);
        AddTo(boxes, guide.RightGuide.Object, layer);
    }

    static void Find(List<Box2> taken, SceneObject at, RectTransform layer, Box2 clip, int group)
    {
        if (!at.Active || at.Transform is not RectTransform rect || at.Get<Opacity>() is { Alpha: < 0.1f } || at.Get<Passing>() != null)
            return;
        if (at.Get<Clipping>() != null)
            clip = clip.Intersect(Cover(rect, layer));
        if (
            (
                at.Get<Graphic>() is { Enabled: true } and (Image { Sprite: not null, Alpha: > 0.1f } or Text { Value.Length: > 0 })
                || at.Get<NPCModelNode>() != null
            )
            && clip.Intersect(Cover(rect, layer)) is { Size: { X: > 1, Y: > 1 } } box
            && box.Size.X * box.Size.Y < layer.Size.X * layer.Size.Y / 4
        )
        {
            if (group < 0)
            {
                group = taken.Count;
                taken.Add(box);
            }
            var min = Vector2.Min(taken[group].Min, box.Min);
            taken[group] = new(min, Vector2.Max(taken[group].Max, box.Max) - min);
        }
        for (int i = 0; i < at.Children.Count; i++)
            Find(taken, at.Children[i], layer, clip, group);
    }

    /// <summary>The element's box on the layer, measured from the layer's lower left corner as float boards are.</summary>
    public static Box2 Cover(RectTransform rect, RectTransform layer)
    {
        var box = rect.Box;
        var (one, other) = (Here(box.Min), Here(box.Max));
        return new(Vector2.Min(one, other), Vector2.Abs(other - one));

        Vector2 Here(Vector2 point) => layer.PointToLocal(rect.PointToWorld(new(point, 0))).AsVector2() - layer.Box.Min;
    }
}
