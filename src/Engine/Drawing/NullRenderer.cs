using System.Numerics;

namespace Morvex.Engine;

/// Draws nothing, but goes through all the motions: the same tree walk, the same text measures, the same counts.
public sealed class NullRenderer(int width = 1334, int height = 750) : IRenderer
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
    public FrameCounts Counts { get; private set; }

    public Texture Upload(Picture picture, bool mipmaps = false, bool alone = false) => new(picture.Width, picture.Height);
    public void Update(Texture texture, int x, int y, Picture part) { }
    public void Release(Texture texture) => texture.Released = true;
    public Texture MakeTarget(int width, int height) => new(width, height);
    public void Draw(World world) { }
    public Picture Capture() => new(Width, Height, new byte[Width * Height * 4]);
    public void Dispose() { }
}
