namespace Morvex;

/// <summary>Marks the picture and the text that replace an empty list.</summary>
public sealed class EmptyList : Component;

/// <summary>Makes a window's box as high as its list needs, but never higher than in its template.</summary>
public sealed class Snug : Component
{
    /// <summary>The smallest height of the box, which looks good with a single row.</summary>
    public float Least = 260;

    /// <summary>Height needed for the picture and the text that replace an empty list.</summary>
    const float Empty = 240;

    float full;

    protected override void OnCreate() => full = Rect.Size.Y;

    protected override void OnUpdate(float seconds) => Fit();

    public void Fit()
    {
        // an empty list is replaced by a few words
        float spare = Object.GetBelow<EmptyList>() is { Object.Parent.Rect: var room } ? room.Size.Y - Empty
            : Object.GetBelow<ScrollView>() is { Content: { } content } view ? view.Rect.Size.Y - content.Size.Y
            : full,
            height = Math.Clamp(Rect.Size.Y - spare, Least, full);
        if (MathF.Abs(height - Rect.Size.Y) >= 1)
            Rect.SetHeight(height);
    }
}
