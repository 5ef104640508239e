/*
 * Builds a flat ring of light from four outer and four inner corners. The inner ones stay
 * transparent, so the light fades inwards, and OnUpdate makes it pulse by rewriting the alpha of
 * the outer four.
 */
namespace Morvex;

/// <summary>A glowing square frame, one unit wide, that pulses.</summary>
public sealed class FrameOfLight : Component
{
    const float Width = 0.06f;

    static readonly Material glow = new() { Tint = new(1, 0.8f, 0.4f, 0.8f), Queue = 3003 };

    protected override void OnStart()
    {
        var view = Object.Add<SurfaceView>();
        var corners = new Vector3[8];
        var colors = new Color[8];
        var part = new List<int>();
        for (int i = 0; i < 4; i++)
        {
            // The corners go round the square, so corner i and the next one share a side. Scaled
            // by 0.88, the inner ones lie at 0.44.
            var way = new Vector3(i is 0 or 3 ? -0.5f : 0.5f, i < 2 ? -0.5f : 0.5f, -GridPlane.Lift);
            (corners[i], corners[i + 4]) = (way, way * new Vector3(1 - 2 * Width, 1 - 2 * Width, 1));
            (colors[i], colors[i + 4]) = (Color.White, Color.White with { A = 0 });
            int next = (i + 1) % 4;
            // Two triangles fill each side; the last side gets 3, 0, 4 and 3, 4, 7.
            part.AddRange([i, next, next + 4, i, next + 4, i + 4]);
        }
        (view.Surface, view.Material, view.Additive) = (
            new()
            {
                Positions = corners,
                Colors = colors,
                Parts =
                [
                    [.. part],
                ],
            },
            glow,
            true
        );
    }

    protected override void OnUpdate(float seconds)
    {
        if (Object.Get<SurfaceView>()?.Surface is not { } surface)
            return;
        // Swings between 0.3 and 1, about once in 2.1 seconds.
        float breath = 0.65f + 0.35f * MathF.Sin((float)World.Time * 3);
        for (int i = 0; i < 4; i++)
            surface.Colors[i] = Color.White with { A = breath };
    }
}
