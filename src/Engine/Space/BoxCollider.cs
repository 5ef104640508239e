namespace Morvex.Engine;

/// What the pointer can hit in space: a box in the object's own space, turned and scaled with it.
public sealed class BoxCollider : Component
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    /// Others pass through it. The pointer finds it all the same, unless it does nothing and one of its kind behind it does.
    public bool Trigger { get; set; }

    /// The upright box around it in the world.
    public Box3 WorldBox => Box3.Around(Centre, Size).Transform(Transform.Matrix);

    /// The box around all colliders on and below an object; a cube of one metre around it when there is none.
    public static Box3 Around(SceneObject root)
    {
        var box = Box3.Empty;
        foreach (var collider in root.GetAllBelow<BoxCollider>())
            box = box.Join(collider.WorldBox);
        return box.IsEmpty ? Box3.Around(root.Transform.Position, Vector3.One) : box;
    }

    /// How far along a line of the world it is hit.
    internal float? Enter(Ray ray)
    {
        if (!Matrix4x4.Invert(Transform.Matrix, out var inverse))
            return null;
        // the direction keeps its length in here, so the distance counts in the world's metres
        return Box3.Around(Centre, Size)
            .Enter(new(Vector3.Transform(ray.Origin, inverse), Vector3.TransformNormal(ray.Direction, inverse)));
    }

    protected override void OnEnable() => SpaceObjects.Instance.Colliders.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Colliders.Remove(this);
}
