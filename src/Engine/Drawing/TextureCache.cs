using System.Collections.Concurrent;

namespace Morvex.Engine;

/// <summary>
/// Manages the textures that can be reloaded. When space is short, those not shown for a while leave graphics memory. They
/// stay valid: when shown again, they are reloaded immediately or, if there are many, a frame or two later.
/// </summary>
sealed class TextureCache(Renderer renderer)
{
    const int KeptFrames = 30;

    /// <summary>Textures too large for a page leave after this many frames without being shown, even if space isn't short.</summary>
    const int LoneFrames = 120;

    /// <summary>Pixels that all textures too large for a page may have together, before unused ones leave sooner.</summary>
    const int MostLonePixels = 2 << 20;

    /// <summary>Pixels that a frame may load itself; background threads load the rest.</summary>
    const int PixelsAtOnce = 1 << 19;

    readonly List<Texture> present = [];
    readonly ConcurrentQueue<(Texture Texture, Picture? Picture)> returned = [];
    long frame,
        pixelsRead;

    public void Add(Texture texture)
    {
        texture.ShownAt = Math.Max(texture.ShownAt, frame - 2); // a texture that was loaded but not shown yet is the first to go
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

    /// <summary>Returns true if the texture can be drawn now; otherwise it is being loaded.</summary>
    public bool Show(Texture texture)
    {
        texture.ShownAt = frame;
        if (texture.Residency == TextureResidency.Away)
            SendFor(texture);
        return texture.Residency == TextureResidency.Present;
    }

    void SendFor(Texture texture)
    {
        texture.Residency = TextureResidency.Coming;
        int pixels = texture.Width * texture.Height;
        if (renderer.Patient || pixelsRead + pixels <= PixelsAtOnce)
        {
            pixelsRead += pixels;
            Fetch(texture);
        }
        else
            ThreadPool.QueueUserWorkItem(_ => returned.Enqueue((texture, texture.Source!())));
    }

    /// <summary>Reloads the texture immediately if it isn't in graphics memory.</summary>
    public void Fetch(Texture texture)
    {
        if (texture.Residency != TextureResidency.Present)
            Return(texture, texture.Source!());
    }

    void Return(Texture texture, Picture? picture)
    {
        if (picture == null || texture.Released || texture.Residency == TextureResidency.Present)
            return;
        renderer.Fill(texture, picture);
        texture.ShownAt = frame;
        texture.Residency = TextureResidency.Present;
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
            texture.Residency = TextureResidency.Away;
        }
    }
}
