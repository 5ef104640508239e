namespace Morvex.Engine;

/// <summary>
/// Shows a model at its object's position. Below an interface element, it is drawn in that element's own space: see <see cref="ModelStage"/>.
/// </summary>
public sealed class ModelView : Component
{
    public Model? Model { get; set; }

    /// <summary>An effect for the whole model. Null means none.</summary>
    public Material? Material { get; set; }

    /// <summary>Multiplies the model's colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether the model gets a soft shadow while it moves. Static models cast a real one.</summary>
    public bool Shadow { get; set; } = true;

    /// <summary>`Now` is how the model looks in this frame, `Since` the time when that last changed.</summary>
    internal SpaceLook Now;
    internal double Since;
    internal Animator? Animator;

    /// <summary>Number of the last <see cref="Standing.Sort"/> that included this view.</summary>
    internal long SeenAt;

    /// <summary>The interface element in whose space the model is drawn, or null for the 3D scene.</summary>
    internal SceneObject? Element;

    /// <summary>True if the model has a skeleton or is translucent, so that it is never part of the static picture.</summary>
    internal bool Lively => Now.Model is { Skeleton.Length: > 0 } || Now.Material is { Queue: > 0 } || Now.Tint.A < 1;

    /// <summary>Updates the model's position and look for this frame.</summary>
    internal void Refresh(double time)
    {
        Animator = Object.Get<Animator>();
        Element = Transform is RectTransform ? Object : null;
        var matrix = Element == null ? Transform.LocalMatrix : Matrix4x4.Identity;
        for (var at = Object.Parent; at != null && Element == null; at = at.Parent)
        {
            Animator ??= at.Get<Animator>();
            if (at.Transform is RectTransform)
                Element = at;
            else
                matrix *= at.Transform.LocalMatrix;
        }
        var look = new SpaceLook(Model, Material, Tint, Object.Layer, matrix);
        if (look == Now)
            return;
        Now = look;
        Since = time;
    }

    protected override void OnEnable()
    {
        Now = default;
        SpaceObjects.Instance.Models.Add(this);
    }

    protected override void OnDisable() => SpaceObjects.Instance.Models.Remove(this);
}

/// <summary>Everything that decides how a view looks, apart from its animation.</summary>
readonly record struct SpaceLook(Model? Model, Material? Material, Color Tint, Layer Layer, Matrix4x4 Matrix)
{
    public Box3 Box => Model == null ? Box3.Empty : new Box3(Model.Min, Model.Max).Transform(Matrix);

    /// <summary>The model's box, enlarged because arms and hats may reach out of it.</summary>
    public Box3 Reach => new Box3(Model!.Min, Model.Max).Grow(0.3f).Transform(Matrix);
}
