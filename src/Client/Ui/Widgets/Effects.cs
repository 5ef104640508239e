namespace Morvex;

/// Greys all pictures and texts of a group, but for those that move by themselves.
public sealed class TotalGray : Component
{
    List<Graphic> parts = [];

    protected override void OnCreate() =>
        parts = Object
            .GetAllBelow<Graphic>(inactiveToo: true)
            .FindAll(static part =>
                part is Text || part is Image && part.Object.Get<Animator>() == null && part.Object.Get<Particles>() == null
            );

    public void TotalSetGray(bool gray)
    {
        foreach (var part in parts)
            if (!part.Gone)
                SystemUIHelper.SetGray(part, gray);
    }
}

/// Colours the text or picture on its object from above to below.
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

/// Plays the particles below it whenever it is shown.
public sealed class ParticleSystemTrigger : Component
{
    protected override void OnEnable()
    {
        foreach (var one in Object.GetAllBelow<Particles>())
            one.Play();
    }

    protected override void OnDisable()
    {
        foreach (var one in Object.GetAllBelow<Particles>(inactiveToo: true))
            one.Stop();
    }
}

/// Loads its picture by itself.
public sealed class AsyncImage : Component
{
    public string PathImg = "";

    protected override void OnCreate()
    {
        if (PathImg != "" && Object.Get<Image>() is { } image)
            SystemUIHelper.UpdateSpriteAsync(image, PathImg);
    }
}
