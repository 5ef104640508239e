namespace Morvex;

/// Holds a model that a camera off the screen draws into a texture.
public sealed class NPCModelNodeRawImage : ModelHolder
{
    public RawImage MainImg;

    protected override void OnModel(SceneObject model) => model.Transform.LocalRotation = Turning.Yaw(180);
}
