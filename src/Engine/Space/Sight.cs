namespace Morvex.Engine;

/// What a camera has kept from its last frame.
sealed class Sight(SpaceDevice device)
{
    /// Frames for which a second picture waits to be needed again.
    const int NextKept = 120;

    public readonly Standing Standing = new(device);
    public readonly Crowd Crowd = new(device);
    public SpaceTarget? Shadows;
    public Matrix4x4 SunCamera;

    /// The one that is shown, the one that will take its place, and a coarse one of all the ground.
    public KeptPicture? Picture,
        Next,
        Overview;

    /// Whether the next picture is under way.
    public bool Drawing;
    public long NextUsedAt;

    public Outlook Last;
    public Patch Frame;

    /// Around what the pictures do not show yet.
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

    /// True when something was given up.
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
