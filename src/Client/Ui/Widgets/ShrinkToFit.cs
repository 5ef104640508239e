namespace Morvex;

/// <summary>Reduces the font size of a player's text that is too wide for its box.</summary>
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
