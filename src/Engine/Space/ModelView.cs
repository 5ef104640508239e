namespace Morvex.Engine;

/// Shows a model at its object's place. Below an interface element it stands in that element's own small space (see ModelStage).
public sealed class ModelView : Component
{
    public Model? Model { get; set; }

    /// None: as the model is.
    public Material? Material { get; set; }

    /// Multiplies the model's colours.
    public Color Tint { get; set; } = Color.White;

    /// The soft spot below it while it moves. What stands still casts a real shadow.
    public bool Shadow { get; set; } = true;

    /// How it looks in this frame, and since when.
    internal SpaceLook Now;
    internal double Since;
    internal Animator? Animator;

    /// The last sorting of a standing scene that met it.
    internal long SeenAt;

    /// The interface element whose space it stands in.
    internal SceneObject? Element;

    /// Moves by its skeleton, or can be seen through: never part of the standing picture.
    internal bool Lively => Now.Model is { Skeleton.Length: > 0 } || Now.Material is { Queue: > 0 } || Now.Tint.A < 1;

    /// Takes its place and looks for this frame.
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

/// Everything that decides how a view looks, apart from its movements.
readonly record struct SpaceLook(Model? Model, Material? Material, Color Tint, Layer Layer, Matrix4x4 Matrix)
{
    public Box3 Box => Model == null ? Box3.Empty : new Box3(Model.Min, Model.Max).Transform(Matrix);

    /// Arms and hats reach out of the resting box.
    public Box3 Reach => new Box3(Model!.Min, Model.Max).Grow(0.3f).Transform(Matrix);
}
