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
        Painter = new(this);
    }

    internal LetterCase Letters { get; }
    internal Quads Quads { get; } = new();
    internal Painter Painter { get; }

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public bool Frugal { get; set; }
    public FrameCounts Counts { get; private protected set; }
    public TimeSpan DrawTime { get; private protected set; }

    public Texture Upload(Picture picture, bool mipmaps = false, bool alone = false)
    {
        var (width, height) = (picture.Width, picture.Height);
        if (alone || Math.Max(width, height) > LargestShared)
            return new(width, height) { Id = Make(picture, mipmaps, alone) };
        var texture = Place(width, height);
        Write(texture.Id, texture.X - 1, texture.Y - 1, WithEdge(picture));
        if (mipmaps && Math.Min(width, height) >= 32)
            texture.Half = Upload(picture.Halve(), mipmaps);
        return texture;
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
        if (texture.Page != null)
            texture.Page.Free(texture.X - 1, texture.Y - 1, texture.Width + 2);
        else
            Erase(texture);
    }

    /// Room on a page. Letters that nobody has shown for a while make way before more memory is taken.
    internal Texture Place(int width, int height)
    {
        for (bool swept = pages.Count == 0; ; swept = true)
        {
            foreach (var page in pages)
                if (page.TryPlace(width + 2, height + 2, out int x, out int y))
                    return new(width, height)
                    {
                        Page = page,
                        X = x + 1,
                        Y = y + 1,
                    };
            if (swept || !Letters.Sweep())
                Grow();
        }
    }

    void Grow()
    {
        if (pages is not [.., { Height: < Page.Highest } page])
            pages.Add(page = new());
        int height = Math.Clamp(page.Height + Page.Step, Page.Lowest, Page.Highest);
        (page.Id, page.Height) = (MakePage(height, page), height);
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

    /// How long a frame may be held up by letters that it shows for the first time.
    internal virtual TimeSpan LetterBudget => TimeSpan.MaxValue;
}
