namespace Morvex.Engine;

/// <summary>All active components of the 3D scenes, so that nobody has to search the tree for them. They add and remove themselves.</summary>
sealed class SpaceObjects
{
    public static SpaceObjects Instance => Host.Get<SpaceObjects>();

    public readonly List<Camera> Cameras = [];
    public readonly List<ModelView> Models = [];
    public readonly List<SurfaceView> Surfaces = [];
    public readonly List<Particles> Particles = [];
    public readonly List<Lamp> Lamps = [];
    public readonly List<SunBeam> Beams = [];
    public readonly List<Daylight> Daylights = [];
    public readonly List<BoxCollider> Colliders = [];

    /// <summary>Cameras that draw once in this frame, even if they are disabled.</summary>
    public readonly List<Camera> Asked = [];
}
