/*
 * Runs a frame on the processor alone, for use where no graphics card is at hand. Draw has the
 * world walked by a SpaceRenderer created as not real, lets PaintInterface fill Quads, then
 * publishes the time taken and the combined counts. Textures exist only as numbers, and reading
 * pixels back gives blank pictures of the requested size.
 */
using System.Diagnostics;

namespace Morvex.Engine;

/// <summary>Draws nothing, but does the rest of the work: walks the same tree, measures the same texts and counts the same draw calls.</summary>
public sealed class NullRenderer : Renderer
{
    readonly SpaceRenderer space = new(real: false);
    /// <summary>
    /// Counted up before use, so targets, pages and pictures share one series without repeats,
    /// starting at 1. Quads compares these numbers to decide where a draw call ends.
    /// </summary>
    uint textures;

    public NullRenderer(int width = 1334, int height = 750) => Resize(width, height);

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public override void Draw(World world)
    {
        long start = Stopwatch.GetTimestamp();
        space.Draw(world);
        PaintInterface(world);
        // Closes the last open draw call; without this, Quads.Counts below would miss it.
        Quads.End();
        DrawTime = Stopwatch.GetElapsedTime(start);
        Counts = space.Count(Quads.Counts);
    }

    public override Texture MakeTarget(int width, int height) => new(width, height) { Id = ++textures, Upturned = true };

    public override Picture Capture(Texture target) => new(target.Width, target.Height, new byte[target.Width * target.Height * 4]);

    public override Picture Capture() => new(Width, Height, new byte[Width * Height * 4]);

    private protected override uint MakePage(int height, Page replaced) => ++textures;

    private protected override uint Make(Picture picture, bool mipmaps, bool repeats) => ++textures;

    private protected override Picture Fetch(uint id, int width, int height) => new(width, height, new byte[width * height * 4]);

    private protected override void FreeTexture(Texture texture) { }

    internal override void Write(uint id, int x, int y, Picture part) { }

    public override void Dispose() { }
}
