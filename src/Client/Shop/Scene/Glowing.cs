namespace Morvex;

/// A lantern of the street: shines where its model glows.
public sealed class Glowing : Component
{
    protected override void OnStart() => Glow.Light(Object);
}

/// Lays pieces of one metre side by side, in turn: paving, kerbs, fences.
public sealed class Tiled : Component
{
    public Model Piece, Other;
    public int Across = 1, Deep = 1;

    protected override void OnCreate()
    {
        var tone = Object.GetAbove<Dusk>()?.Tone ?? Color.White;
        for (int x = 0; x < Across; x++)
            for (int z = 0; z < Deep; z++)
            {
                var view = new SceneObject("piece", Object).Add<ModelView>();
                float wear = 0.9f + (x * 13 + z * 29 + x * z * 5) % 7 * 0.025f;
                view.Tint = new(tone.R * wear, tone.G * wear, tone.B * wear);
                view.Model = (x * 7 + z * 3) % 4 < 2 ? Piece : Other ?? Piece;
                view.Transform.LocalPosition = new(x + 0.5f, 0, z + 0.5f);
            }
    }
}
