namespace Morvex;

/// On the picture and the words that stand in place of an empty list.
public sealed class EmptyList : Component;

/// On the box of a window: it is as high as its list needs, and never higher than its template says.
public sealed class Snug : Component
{
    /// The height that looks good with a single row.
    public float Least = 260;

    /// What stands there instead of rows needs so much.
    const float Empty = 240;

    float full;

    protected override void OnCreate() => full = Rect.Size.Y;

    protected override void OnUpdate(float seconds) => Fit();

    public void Fit()
    {
        // without a list there are a few words in its place
        float spare = Object.GetBelow<EmptyList>() is { Object.Parent.Rect: var room } ? room.Size.Y - Empty
            : Object.GetBelow<ScrollView>() is { Content: { } content } view ? view.Rect.Size.Y - content.Size.Y
            : full,
            height = Math.Clamp(Rect.Size.Y - spare, Least, full);
        if (MathF.Abs(height - Rect.Size.Y) >= 1)
            Rect.SetHeight(height);
    }
}
