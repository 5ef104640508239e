namespace Morvex.Engine;

/// <summary>What both renderers share: the pages of small pictures and letters, and the interface cut into draw calls.</summary>
public abstract class Renderer : IRenderer
{
    const int LargestShared = 400;

    /// <summary>Pages don't grow for pictures taller than this. If no page has room for one, it gets a texture of its own.</summary>
    const int Tall = 160;

    readonly List<Page> pages = [];
    bool grown;
    byte[]? edged;

    protected Renderer()
    {
        Glyphs = new(this);
        Textures = new(this);
        Painter = new(this);
    }

    internal GlyphCache Glyphs { get; }
    internal TextureCache Textures { get; }
    internal Quads Quads { get; } = new();
    internal Painter Painter { get; }

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public bool Frugal { get; set; }
    public FrameCounts Counts { get; private protected set; }
    public TimeSpan DrawTime { get; private protected set; }

    public Texture Upload(Picture picture, bool mipmaps = false, bool alone = false, Func<Picture?>? source = null)
    {
        var texture = new Texture(picture.Width, picture.Height)
        {
            Mipmaps = mipmaps,
            Alone = alone,
            Source = source,
        };
        Fill(texture, picture);
        if (source != null)
            Textures.Add(texture);
        return texture;
    }

    public Texture Promise(int width, int height, bool mipmaps, Func<Picture?> source) =>
        new(width, height)
        {
            Mipmaps = mipmaps,
            Source = source,
            Residency = TextureResidency.Away,
        };

    /// <summary>Returns the half-size version of a texture on a page, or null if it has none or it isn't loaded yet.</summary>
    internal Texture? HalfOf(Texture texture)
    {
        if (texture is { Half: null, Page: not null, Source: { } source } && Halves(texture))
            texture.Half = PromiseHalf(texture, source);
        return texture.Half is { } half && Textures.Show(half) ? half : null;
    }

    Texture PromiseHalf(Texture whole, Func<Picture?> source) =>
        Promise((whole.Width + 1) / 2, (whole.Height + 1) / 2, mipmaps: true, () => source()?.Halve());

    static bool Halves(Texture texture) => texture.Mipmaps && Math.Min(texture.Width, texture.Height) >= 32;

    /// <summary>Allocates graphics memory for a texture and writes its pixels.</summary>
    internal void Fill(Texture texture, Picture picture)
    {
        if (texture.Alone || Math.Max(picture.Width, picture.Height) > LargestShared)
        {
            // Software OpenGL takes several frames to make the smaller copies.
            texture.Id = Make(picture, texture.Mipmaps && (texture.Alone || !Frugal), texture.Alone);
            return;
        }
        if (!Place(texture, mayGrow: picture.Height <= Tall))
        {
            (texture.Page, texture.X, texture.Y) = (null, 0, 0);
            texture.Id = Make(picture, texture.Mipmaps, repeats: false);
            return;
        }
        Write(texture.Id, texture.X - 1, texture.Y - 1, WithEdge(picture));
        if (texture.Source == null && Halves(texture))
            texture.Half = Upload(picture.Halve(), mipmaps: true);
    }

    public Picture Download(Texture texture)
    {
        ObjectDisposedException.ThrowIf(texture.Released, texture);
        Textures.Fetch(texture);
        return texture.Page is { } page
            ? Fetch(texture.Id, Page.Width, page.Height).Cut(texture.X, texture.Y, texture.Width, texture.Height)
            : Fetch(texture.Id, texture.Width, texture.Height);
    }

    public void Release(Texture texture)
    {
        if (texture.Released)
            return;
        texture.Released = true;
        if (texture.Half != null)
            Release(texture.Half);
        if (texture.Residency == TextureResidency.Present)
            Vacate(texture);
    }

    internal void Vacate(Texture texture)
    {
        if (texture.Page != null)
            texture.Page.Free(texture.X - 1, texture.Y - 1, texture.Width + 2);
        else
            FreeTexture(texture);
    }

    /// <summary>Finds space on a page. Before a page grows, whatever wasn't shown for a while is removed, then everything that isn't on the screen.</summary>
    internal bool Place(Texture texture, bool mayGrow = true)
    {
        for (int tries = 0; ; tries++)
        {
            foreach (var page in pages)
                if (page.TryPlace(texture.Width + 2, texture.Height + 2, out int x, out int y))
                {
                    (texture.Page, texture.X, texture.Y) = (page, x + 1, y + 1);
                    return true;
                }
            if (tries == 0)
            {
                Textures.Sweep(onPages: true);
                Glyphs.Sweep();
            }
            else if (tries == 1)
            {
                Textures.Sweep(onPages: true, unseenFor: 1);
                Glyphs.Sweep(unseenFor: 1);
            }
            else if (mayGrow || pages.Count == 0)
                Grow();
            else
                return false;
        }
    }

    void Grow()
    {
        if (pages is not [.., { Height: < Page.Highest } page])
            pages.Add(page = new());
        int height = Math.Clamp(page.Height + Page.Step, Page.Lowest, Page.Highest);
        page.Id = MakePage(height, page);
        page.GrowTo(height);
        grown = true;
    }

    /// <summary>Converts the interface into quads. Starts again if a page has grown meanwhile, because texture coordinates are fractions of its size.</summary>
    private protected void PaintInterface(World world)
    {
        do
        {
            grown = false;
            Painter.Draw(world);
        } while (grown);
    }

    /// <summary>
    /// Adds a border that repeats the outermost pixels, so that neighbours on the page don't bleed in. The result is valid until the next call.
    /// </summary>
    Picture WithEdge(Picture picture)
    {
        int width = picture.Width + 2,
            height = picture.Height + 2;
        var pixels = edged ??= new byte[(LargestShared + 2) * (LargestShared + 2) * 4];
        for (int y = 0; y < height; y++)
        {
            var from = picture.Pixels.AsSpan(Math.Clamp(y - 1, 0, picture.Height - 1) * picture.Width * 4, picture.Width * 4);
            var to = pixels.AsSpan(y * width * 4, width * 4);
            from[..4].CopyTo(to);
            from.CopyTo(to[4..]);
            from[^4..].CopyTo(to[^4..]);
        }
        return new(width, height, pixels);
    }

    public abstract Texture MakeTarget(int width, int height);

    public void Rehearse(World world) => Painter.Draw(world);

    public abstract void Draw(World world);
    public abstract Picture Capture();
    public abstract Picture Capture(Texture target);
    public abstract void Dispose();

    // Access to the graphics library's own textures.
    private protected abstract uint MakePage(int height, Page replaced);
    private protected abstract uint Make(Picture picture, bool mipmaps, bool repeats);
    private protected abstract Picture Fetch(uint id, int width, int height);
    private protected abstract void FreeTexture(Texture texture);
    internal abstract void Write(uint id, int x, int y, Picture part);

    /// <summary>False if nothing reaches a screen, so that glyphs need no pixels.</summary>
    internal virtual bool Seen => false;

    /// <summary>Whether a frame waits for all the letters and pictures that it shows.</summary>
    internal virtual bool Patient => true;
}
