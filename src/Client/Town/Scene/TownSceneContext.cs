namespace Morvex;

/// <summary>Objects of the land that the town's controller needs.</summary>
public sealed class TownSceneContext : Component
{
    /// <summary>Bounds of everything that the camera may show.</summary>
    public BoxCollider _clampCameraRange;
    public SceneObject _birds;
}
