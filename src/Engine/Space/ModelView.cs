using System.Numerics;

namespace Morvex.Engine;

/// Shows a model at its object's place.
public sealed class ModelView : Component
{
    public Model? Model { get; set; }

    /// None: as the model is.
    public Material? Material { get; set; }

    /// Multiplies the model's colours.
    public Color Tint { get; set; } = Color.White;

    protected override void OnEnable() => SpaceObjects.Instance.Models.Add(this);
    protected override void OnDisable() => SpaceObjects.Instance.Models.Remove(this);
}
