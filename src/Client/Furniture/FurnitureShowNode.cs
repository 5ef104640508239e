namespace Morvex;

/// <summary>A showcase that turns its model slowly.</summary>
public sealed class FurnitureShowNode : FurnitureShow
{
    /// <summary>`Pace` is the rotation in degrees a second, `Sway` how quickly a flat piece sways.</summary>
    const float Pace = 40,
        Sway = 1.4f;

    /// <summary>A picture or a banner has nothing on its back, so it sways and does not turn.</summary>
    bool flat;
    float shownFor;

    public bool inAutoRotate { get; set; } = true;

    public void StartAutoRotate() => inAutoRotate = true;

    public void StopAutoRotate() => inAutoRotate = false;

    protected override void OnExhibit(Vector3 size) => (flat, shownFor) = (size.Z < Math.Min(size.X, size.Y) / 4, 0);

    protected override void OnUpdate(float seconds)
    {
        if (!inAutoRotate || _instShowing is not { } model)
            return;
        shownFor += seconds;
        Turn(model, Pace * seconds * (flat ? MathF.Sin(shownFor * Sway) : 1));
    }
}
