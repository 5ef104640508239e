namespace Morvex;

/// <summary>Keeps the width of the camera's view; a window that is taller than the design shows more above and below.</summary>
public sealed class FovAdjust : Component
{
    public float _designFOV = 30;
    public int _designWidth = 1334,
        _designHeight = 750;

    float seen;

    protected override void OnStart() => Fit();

    /// <summary>Adjusts the view whenever the window has changed its shape.</summary>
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
