using System.Collections.Concurrent;

namespace Morvex.Engine;

/// Looks after the pictures that can be read again. When room is short, those that were not shown for a while leave graphics memory.
/// Their textures stay valid: one that is wanted again is back at once, or, if there are many, a frame or two later.
sealed class PictureCase(Renderer renderer)
{
    const int KeptFrames = 30;

    /// Those that are too large for a page also leave when room is not short, but after so many frames.
    const int LoneFrames = 120;

    /// Of all pictures that are too large for a page.
    const int MostLonePixels = 2 << 20;

    /// So many a frame reads by itself; workers bring the rest.
    const int PixelsAtOnce = 1 << 19;

    readonly List<Texture> present = [];
    readonly ConcurrentQueue<(Texture Texture, Picture? Picture)> returned = [];
    long frame,
        pixelsRead;

    public void Add(Texture texture)
    {
        texture.ShownAt = Math.Max(texture.ShownAt, frame - 2); // one that was only loaded makes way for those that are shown
        if (texture.Page == null && present.Sum(static one => one.Page == null ? one.Width * one.Height : 0) > MostLonePixels)
            Sweep(onPages: false);
        present.Add(texture);
    }

    public void Begin()
    {
        frame++;
        pixelsRead = 0;
        while (returned.TryDequeue(out var one))
            Return(one.Texture, one.Picture);
        if (frame % KeptFrames == 0)
            Sweep(onPages: false, LoneFrames);
    }

    /// Whether it can be drawn now. If not, it is sent for.
    public bool Show(Texture texture)
    {
        texture.ShownAt = frame;
        if (texture.Stay == TextureStay.Away)
            SendFor(texture);
        return texture.Stay == TextureStay.Present;
    }

    void SendFor(Texture texture)
    {
        texture.Stay = TextureStay.Coming;
        int pixels = texture.Width * texture.Height;
        if (renderer.Patient || pixelsRead + pixels <= PixelsAtOnce)
        {
            pixelsRead += pixels;
            Fetch(texture);
        }
        else
            ThreadPool.QueueUserWorkItem(_ => returned.Enqueue((texture, texture.Source!())));
    }

    /// At once, if it is away.
    public void Fetch(Texture texture)
    {
        if (texture.Stay != TextureStay.Present)
            Return(texture, texture.Source!());
    }

    void Return(Texture texture, Picture? picture)
    {
        if (picture == null || texture.Released || texture.Stay == TextureStay.Present)
            return;
        renderer.Fill(texture, picture);
        texture.ShownAt = frame;
        texture.Stay = TextureStay.Present;
        Add(texture);
    }

    public void Sweep(bool onPages, int unseenFor = KeptFrames)
    {
        for (int i = present.Count - 1; i >= 0; i--)
        {
            var texture = present[i];
            if (!texture.Released && (texture.Page != null != onPages || texture.ShownAt >= frame - unseenFor))
                continue;
            present.RemoveAt(i);
            if (texture.Released)
                continue;
            renderer.Vacate(texture);
            texture.Stay = TextureStay.Away;
        }
    }
}
