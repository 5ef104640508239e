namespace Morvex;

/// Holds a model that a camera off the screen draws into a texture.
public sealed class NPCModelNodeRawImage : ModelHolder
{
    public RawImage MainImg;

    /// Called when the holder ends, so that whoever runs the camera can switch it off.
    [NotCopied]
    public Action? Ended { get; set; }

    protected override void OnModel(SceneObject model) => model.Transform.LocalRotation = Turning.Yaw(180);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Ended?.Invoke();
    }
}
