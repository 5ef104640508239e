namespace Morvex;

/// <summary>What an environment tells the shop: where people come and go, and how far the camera may move. One stands in each environment.</summary>
public sealed class ShopSceneContext : Component
{
    /// <summary>Points in front of the shop where people wait to enter.</summary>
    public Transform[] WaitEnterPoints = [];

    /// <summary>Points where people appear and leave.</summary>
    public Transform[] EntryPoints = [];

    /// <summary>Points on the way into the shop and out of it.</summary>
    public Transform[] EntryPointsFix = [];

    public Transform InnEnter,
        GardenCenter;
    public float GardenRadius = 3;

    /// <summary>Least distance between two people in the garden.</summary>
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
