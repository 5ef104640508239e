namespace Morvex;

/// Names the parts that make up a model's body.
public sealed class AutoFitBoxColliderEntity : Component
{
    public ModelView[] Renderers = [];
}

/// Fits the box that the pointer finds to a model's body, and tells where its ends are.
public sealed class AutoAddFitBoxCollider : Component
{
    public Vector3 MinInLocal { get; set; }
    public Vector3 MaxInLocal { get; set; }
    public Vector3 Size { get; set; }

    /// Without named parts the box keeps its own measures.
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
