namespace Morvex.Engine;

/// Keeps its object at a joint of the figure that it stands below: what is carried or worn, and effects.
public sealed class Mount : Component, IAnimated
{
    /// A joint's name. An unknown one leaves the object where it is.
    public string Joint { get; set; } = "";

    protected override void OnEnable() => World.Animations.Add(this);

    protected override void OnDisable() => World.Animations.Remove(this);

    void IAnimated.Step(float seconds)
    {
        if (Object.Parent?.GetAbove<ModelView>() is not { Model: { } model } figure)
            return;
        int at = model.Skeleton.Length - 1;
        while (at >= 0 && model.Skeleton[at].Name != Joint)
            at--;
        Span<Matrix4x4> joints = stackalloc Matrix4x4[SpaceDevice.MaxJoints];
        if (at < 0 || at >= Pose.Of(model, figure.Object.GetAbove<Animator>(), joints))
            return;
        Transform.LocalPosition = Vector3.Transform(model.Skeleton[at].At, joints[at]);
        Transform.LocalRotation = Quaternion.CreateFromRotationMatrix(joints[at]);
    }
}
