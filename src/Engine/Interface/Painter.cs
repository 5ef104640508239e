using System.Numerics;

namespace Morvex.Engine;

/// Draws the interface: walks the tree and hands quads to the renderer. Rectangles are in the space of the element being drawn.
public sealed class Painter(IRenderer renderer)
{
    readonly IRenderer renderer = renderer;

    /// Every canvas of the world.
    public void Draw(World world) { }

    public void Sprite(Sprite sprite, Box2 box, Color color, Material? material = null, float fill = 1, FillWay way = FillWay.Right, bool keepShape = false) { }
    public void Texture(Texture texture, Box2 part, Box2 box, Color color, Material? material = null) { }
    public void Text(Text text) { }
}
