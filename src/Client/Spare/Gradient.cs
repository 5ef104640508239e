namespace Morvex;

/// <summary>Gives the text or picture on its object a vertical colour gradient.</summary>
public sealed class Gradient : Component
{
    public Color topColor = Color.White,
        bottomColor = Color.Black;

    protected override void OnEnable() => Show();

    public void setColor(Color _topColor, Color _bottomColor)
    {
        (topColor, bottomColor) = (_topColor, _bottomColor);
        Show();
    }

    void Show()
    {
        if (Object.Get<Graphic>() is { } graphic)
            (graphic.Color, graphic.LowerColor) = (topColor, bottomColor);
    }
}
