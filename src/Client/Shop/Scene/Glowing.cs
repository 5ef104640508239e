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
        for (int x = 0; x < Across; x++)
            for (int z = 0; z < Deep; z++)
            {
                var view = new SceneObject("piece", Object).Add<ModelView>();
                view.Tint = Object.GetAbove<Dusk>()?.Tone ?? Color.White;
                view.Model = (x * 7 + z * 3) % 4 < 2 ? Piece : Other ?? Piece;
                view.Transform.LocalPosition = new(x + 0.5f, 0, z + 0.5f);
            }
    }
}
