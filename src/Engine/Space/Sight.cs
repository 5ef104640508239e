namespace Morvex.Engine;

/// <summary>What is cached for a camera between frames.</summary>
sealed class Sight(SpaceDevice device)
{
    /// <summary>Frames after which an unused second picture is freed.</summary>
    const int NextKept = 120;

    public readonly Standing Standing = new(device);
    public readonly Crowd Crowd = new(device);
    public SpaceTarget? Shadows;
    public Matrix4x4 SunCamera;

    /// <summary>`Picture` is the picture being shown, `Next` the one that will replace it, `Overview` a coarse one of the whole ground.</summary>
    public KeptPicture? Picture,
        Next,
        Overview;

    /// <summary>True while the next picture is being drawn.</summary>
    public bool Drawing;
    public long NextUsedAt;

    public Outlook Last;
    public Patch Frame;

    /// <summary>The box around changes that the pictures don't show yet.</summary>
    public Box3 Stale = Box3.Empty;

    public void Fit(int width, int height)
    {
        if (Picture?.Width == width && Picture.Height == height)
            return;
        DropNext();
        device.Free(Picture?.Target);
        Picture = new(device, width, height);
    }

    public void ForgetStale()
    {
        if (Stale.IsEmpty)
            return;
        Picture?.Forget(Stale);
        Next?.Forget(Stale);
        Overview?.Forget(Stale);
        Stale = Box3.Empty;
    }

    /// <summary>Frees the second picture if it wasn't used for a while. Returns true if it did.</summary>
    public bool Sweep(long frame)
    {
        bool unused = Next != null && frame - NextUsedAt > NextKept;
        if (unused)
            DropNext();
        return unused;
    }

    void DropNext()
    {
        device.Free(Next?.Target);
        (Next, Drawing) = (null, false);
    }

    public void Free()
    {
        Standing.Free();
        Crowd.Free();
        DropNext();
        device.Free(Picture?.Target);
        device.Free(Overview?.Target);
        device.Free(Shadows);
    }
}
