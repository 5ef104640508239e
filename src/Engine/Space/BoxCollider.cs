namespace Morvex.Engine;

/// <summary>What the pointer can hit in space: a box in the object's own space, turned and scaled with it.</summary>
public sealed class BoxCollider : Component
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>
    /// If true, the box isn't solid. The pointer can still hit it, but if it has no click handler, a solid or clickable box behind it on the same layer wins.
    /// </summary>
    public bool Trigger { get; set; }

    /// <summary>The axis-aligned box around this collider, in world space.</summary>
    public Box3 WorldBox => Box3.Around(Centre, Size).Transform(Transform.Matrix);

    /// <summary>The box around all colliders on and below an object; a cube of one metre around it when there is none.</summary>
    public static Box3 Around(SceneObject root)
    {
        var box = Box3.Empty;
        foreach (var collider in root.GetAllBelow<BoxCollider>())
            box = box.Join(collider.WorldBox);
        return box.IsEmpty ? Box3.Around(root.Transform.Position, Vector3.One) : box;
    }

    /// <summary>Distance along a ray in world space to the box, or null if it misses.</summary>
    internal float? Enter(Ray ray)
    {
        if (!Matrix4x4.Invert(Transform.Matrix, out var inverse))
            return null;
        // the direction isn't normalised after the transformation, so the distance stays in world units
        return Box3.Around(Centre, Size)
            .Enter(new(Vector3.Transform(ray.Origin, inverse), Vector3.TransformNormal(ray.Direction, inverse)));
    }

    protected override void OnEnable() => SpaceObjects.Instance.Colliders.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Colliders.Remove(this);
}
