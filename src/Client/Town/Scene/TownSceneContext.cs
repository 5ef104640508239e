namespace Morvex;

/// <summary>Objects of the land that the town's controller needs.</summary>
public sealed class TownSceneContext : Component
{
    /// <summary>All that the camera may see.</summary>
    public BoxCollider _clampCameraRange;
    public SceneObject _birds;
}
