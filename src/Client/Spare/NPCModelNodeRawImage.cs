namespace Morvex;

/// <summary>Holds a model that an off-screen camera draws into a texture.</summary>
public sealed class NPCModelNodeRawImage : ModelHolder
{
    public RawImage MainImg;

    protected override void OnModel(SceneObject model) => model.Transform.LocalRotation = Turning.Yaw(180);
}
