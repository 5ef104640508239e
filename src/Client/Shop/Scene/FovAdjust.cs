namespace Morvex;

/// Keeps the width of what a camera shows: a screen taller in proportion than the design sees more above and below.
public sealed class FovAdjust : Component
{
    public float _designFOV = 30;
    public int _designWidth = 1334,
        _designHeight = 750;

    float seen;

    protected override void OnStart() => Fit();

    /// The window may take any shape at any time.
    protected override void OnUpdate(float seconds)
    {
        if (Object.Get<Camera>()?.Aspect != seen)
            Fit();
    }

    void Fit()
    {
        if (Object.Get<Camera>() is not { } camera)
            return;
        seen = camera.Aspect;
        camera.FieldOfView = (float)(camera.PixelHeight / (double)camera.PixelWidth / (_designHeight / (double)_designWidth) * _designFOV);
    }
}
