namespace Morvex;

/// Colours everything below its object: the street lies in lilac shade, so that the shop is the warm place in the picture.
public sealed class Dusk : Component
{
    public Color Tone = Color.White;

    protected override void OnCreate()
    {
        foreach (var view in Object.GetAllBelow<ModelView>(inactiveToo: true)) view.Tint = Tone;
    }
}
