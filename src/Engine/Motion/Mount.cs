namespace Morvex.Engine;

/// <summary>Keeps its object attached to a joint of the figure above it, for things carried or worn, and effects.</summary>
public sealed class Mount : Component, IAnimated
{
    /// <summary>Name of the joint. If the figure has no such joint, the object stays where it is.</summary>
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
