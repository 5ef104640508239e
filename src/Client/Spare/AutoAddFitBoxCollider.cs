namespace Morvex;

/// <summary>Lists the parts that make up a model's body.</summary>
public sealed class AutoFitBoxColliderEntity : Component
{
    public ModelView[] Renderers = [];
}

/// <summary>Fits an object's box collider to its model's body, and gives the box's corners and size.</summary>
public sealed class AutoAddFitBoxCollider : Component
{
    public Vector3 MinInLocal { get; set; }
    public Vector3 MaxInLocal { get; set; }
    public Vector3 Size { get; set; }

    /// <summary>Fits the box, or leaves it as it is if no <see cref="AutoFitBoxColliderEntity"/> lists any parts.</summary>
    public void Calc()
    {
        var collider = Object.GetOrAdd<BoxCollider>();
        var body = Box3.Empty;
        foreach (var part in Object.GetAllBelow<AutoFitBoxColliderEntity>(inactiveToo: true).SelectMany(static entity => entity.Renderers))
            if (part.Model is { } model)
                body = body.Join(new Box3(model.Min, model.Max).Transform(part.Transform.Matrix));
        if (!body.IsEmpty && Matrix4x4.Invert(Transform.Matrix, out var inverse))
        {
            body = body.Transform(inverse);
            (collider.Centre, collider.Size) = (body.Centre, body.Size);
        }
        (MinInLocal, MaxInLocal, Size) = (collider.Centre - collider.Size / 2, collider.Centre + collider.Size / 2, collider.Size);
    }

    Vector3 Middle => (MinInLocal + MaxInLocal) / 2;

    public Vector3 CenterPointInWorld => Transform.PointToWorld(Middle);
    public Vector3 FrontBottomPointInWorld => Transform.PointToWorld(new(Middle.X, 0, MaxInLocal.Z));
    public Vector3 BackBottomPointInWorld => Transform.PointToWorld(new(Middle.X, 0, 0));
}
