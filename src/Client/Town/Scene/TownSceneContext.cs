namespace Morvex;

/// What the land tells the town's controller.
public sealed class TownSceneContext : Component
{
    /// All that the camera may see.
    public BoxCollider _clampCameraRange;
    public SceneObject _birds;
}
