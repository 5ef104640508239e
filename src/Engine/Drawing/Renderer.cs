namespace Morvex.Engine;

/// What both renderers share: the pages of small pictures and letters, and the interface cut into draw calls.
public abstract class Renderer : IRenderer
{
    const int LargestShared = 400;

    readonly List<Page> pages = [];
    bool grown;

    protected Renderer()
    {
        Letters = new(this);
        Pictures = new(this);
        Painter = new(this);
    }

    internal LetterCase Letters { get; }
    internal PictureCase Pictures { get; }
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
            Pictures.Add(texture);
        return texture;
    }

    /// Gives it room in graphics memory, and its pixels.
    internal void Fill(Texture texture, Picture picture)
    {
        if (texture.Alone || Math.Max(picture.Width, picture.Height) > LargestShared)
        {
            texture.Id = Make(picture, texture.Mipmaps, texture.Alone);
            return;
        }
        Place(texture);
        Write(texture.Id, texture.X - 1, texture.Y - 1, WithEdge(picture));
        if (texture.Mipmaps && Math.Min(picture.Width, picture.Height) >= 32)
            texture.Half = Upload(picture.Halve(), mipmaps: true);
    }

    public void Update(Texture texture, int x, int y, Picture part)
    {
        if (texture.Released)
            return;
        bool whole = part.Width == texture.Width && part.Height == texture.Height;
        if (texture.Page != null && whole)
            Write(texture.Id, texture.X - 1, texture.Y - 1, WithEdge(part));
        else
            Write(texture.Id, texture.X + x, texture.Y + y, part);
        if (texture.Half == null)
            return;
        if (whole)
            Update(texture.Half, 0, 0, part.Halve());
        else
        {
            Release(texture.Half);
            texture.Half = null;
        }
    }

    public Picture Download(Texture texture)
    {
        ObjectDisposedException.ThrowIf(texture.Released, texture);
        Pictures.Fetch(texture);
        return texture.Page is { } page
            ? Fetch(texture.Id, Page.Width, page.Height).Cut(texture.X, texture.Y, texture.Width, texture.Height)
            : Fetch(texture.Id, texture.Width, texture.Height);
    }

    public void Release(Texture texture)
    {
        if (texture.Released)
            return;
        texture.Released = true;
        if (texture.Stay == TextureStay.Present)
            Vacate(texture);
    }

    internal void Vacate(Texture texture)
    {
        if (texture.Half != null)
            Release(texture.Half);
        texture.Half = null;
        if (texture.Page != null)
            texture.Page.Free(texture.X - 1, texture.Y - 1, texture.Width + 2);
        else
            Erase(texture);
    }

    /// Room on a page. Pictures and letters that nobody has shown for a while make way before more memory is taken.
    internal Texture Place(Texture texture)
    {
        for (bool swept = pages.Count == 0; ; swept = true)
        {
            foreach (var page in pages)
                if (page.TryPlace(texture.Width + 2, texture.Height + 2, out int x, out int y))
                {
                    (texture.Page, texture.X, texture.Y) = (page, x + 1, y + 1);
                    return texture;
                }
            if (swept || !(Pictures.Sweep(onPages: true) | Letters.Sweep()))
                Grow();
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

    /// Cuts the interface into quads; once more when a page has grown meanwhile, because they point into it by fractions.
    private protected void PaintInterface(World world)
    {
        do
        {
            grown = false;
            Painter.Draw(world);
        } while (grown);
    }

    /// Repeats its outermost pixels around it, so that its neighbours on the page never shine in.
    static Picture WithEdge(Picture picture)
    {
        int width = picture.Width + 2,
            height = picture.Height + 2;
        var pixels = new byte[width * height * 4];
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

    // The graphics library's own textures.
    private protected abstract uint MakePage(int height, Page replaced);
    private protected abstract uint Make(Picture picture, bool mipmaps, bool repeats);
    private protected abstract Picture Fetch(uint id, int width, int height);
    private protected abstract void Erase(Texture texture);
    internal abstract void Write(uint id, int x, int y, Picture part);

    /// Whether anybody sees what is drawn.
    internal virtual bool Seen => false;

    /// Whether a frame waits for all the letters and pictures that it shows.
    internal virtual bool Patient => true;
}
