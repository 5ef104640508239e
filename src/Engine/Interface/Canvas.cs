using System.Numerics;

namespace Morvex.Engine;

/// The root of an interface tree. Its width is always the reference width; its height follows the screen's shape.
/// World positions below it are canvas units from the middle of the screen.
public sealed class Canvas : Component
{
    public Vector2 Reference { get; set; } = new(1334, 750);

    /// Pixels per canvas unit.
    public float Scale => World.Renderer.Width / Reference.X;

    public Vector2 Size => new(Reference.X, World.Renderer.Height / Scale);

    /// From pixels (bottom left is the origin) to canvas units from the middle, and back.
    public Vector2 FromPixels(Vector2 pixels) => pixels / Scale - Size / 2;
    public Vector2 ToPixels(Vector2 point) => (point + Size / 2) * Scale;
}
