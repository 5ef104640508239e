namespace Morvex;

/// Sets a line that players write smaller when it is wider than its place.
public sealed class ShrinkToFit : Component
{
    Text text;
    float fullSize;
    string fitted = "";

    protected override void OnStart() => fullSize = (text = Object.Get<Text>()!).Size;

    protected override void OnUpdate(float seconds)
    {
        if (text.Value == fitted)
            return;
        (fitted, text.Size) = (text.Value, fullSize);
        text.Size = MathF.Floor(fullSize * Math.Min(1, Rect.Size.X / Math.Max(1, text.PreferredSize.X)));
    }
}
