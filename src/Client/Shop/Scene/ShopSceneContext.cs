namespace Morvex;

/// What an environment tells the shop: where people come and go, and how far the camera may move. One stands in each environment.
public sealed class ShopSceneContext : Component
{
    /// In front of the shop, where people wait to enter.
    public Transform[] WaitEnterPoints = [];

    /// Where they appear and leave.
    public Transform[] EntryPoints = [];

    /// Points on the way into the shop and out of it.
    public Transform[] EntryPointsFix = [];

    public Transform InnEnter,
        GardenCenter;
    public float GardenRadius = 3;

    /// Between two who stand in the garden.
    public float DistanceBetweenNpc = 1;

    // How far the camera may go from its first place in the scene.
    public float _zoomInLength,
        _zoomOutLength,
        _rightLength,
        _leftLength,
        _forwardLength,
        _backwardLength;

    public Vector3 _camPos,
        _camRot;
    public BoxCollider _sceneDragCollider;
    public SceneObject? _birds;
}
