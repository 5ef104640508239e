using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The room behind the keeper's page: striped paper, a tall mirror, and a round rug to stand on. It is half the size of the screen.</summary>
static class DressingRoom
{
    const float Width = 667, Height = 375, Floor = 262, Stage = 130;

    [Recipes]
    static IEnumerable<ArtItem> Room(string content) =>
    [
        Showcase.Scene(content, "UI/Keeper/dressing_room", Width, Height, Paint, (Piece("deco_lantern"), 24, 205, 170, null), (Piece("deco_plant"), 232, 240, 92, null)),
    ];

    static Action<Sculpture> Piece(string name) => m => Decorations.All.Single(piece => piece.Name == name).Build(m, Grade.Of(1));

    static void Paint(Kit kit, Brush b)
    {
        Walls(kit, b);
        Mirror(kit, b);
        Rug(kit, b);
        using var lamplight = new SKPaint { Shader = SKShader.CreateRadialGradient(new(Stage, 180), 330, [kit.Color["gold"].Fade(.2f), kit.Ink.Fade(.62f)], SKShaderTileMode.Clamp) };
        b.Canvas.DrawPaint(lamplight);
    }

    static void Walls(Kit kit, Brush b)
    {
        b.Fill(Box(0, 0, Width, Floor, 0), kit.Color["plum"], kit.Color["plum"].Lit(.2f));
        for (float x = 6; x < Width; x += 28) b.Fill(Box(x, 0, 12, Floor, 0), kit.Color["rose"].Fade(.13f));
        b.Fill(Box(0, Floor - 56, Width, 56, 0), kit.Color["leather"], kit.Color["brown"]);
        for (float x = 4; x < Width; x += 44) b.Line(Box(x, Floor - 44, 36, 34, 3), kit.Color["brown"].Shaded(.2f), 1.5f);
        b.Solid(Box(-4, Floor - 60, Width + 8, 7, 2), kit.Color["honey"], 1.2f, 1);
        b.Fill(Box(0, Floor, Width, Height - Floor, 0), kit.Color["leather"], kit.Color["honey"]);
        for (float y = Floor, plank = 11; y < Height; y += plank, plank *= 1.25f) b.Line(Svg($"M0 {y}H{Width}"), kit.Color["brown"].Fade(.55f), 1.2f);
    }

    static void Mirror(Kit kit, Brush b)
    {
        b.Solid(Box(Stage - 76, 62, 152, 204, 76), kit.Color["amber"], 1.5f);
        b.Fill(Box(Stage - 67, 71, 134, 186, 67), kit.Color["violet"].Lit(.35f), kit.Color["sky"].Lit(.3f));
        b.Line(Svg($"M{Stage - 54} 140L{Stage - 8} 88M{Stage - 54} 162L{Stage + 12} 88"), SKColors.White.Fade(.25f), 5);
    }

    static void Rug(Kit kit, Brush b)
    {
        (string Color, float Radius)[] rings = [("ink", 104), ("teal", 101), ("cream", 88), ("teal", 85), ("red", 58)];
        foreach (var (color, radius) in rings)
        {
            using var ring = new SKPaint { Color = kit.Color[color].Shaded(.15f), IsAntialias = true };
            b.Canvas.DrawOval(Stage, 292, radius, radius * .23f, ring);
        }
    }
}
