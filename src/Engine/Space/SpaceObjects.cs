namespace Morvex.Engine;

/// What runs in space at the moment, so that nobody walks the tree for it. The components come and go by themselves.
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

    /// Cameras that shall draw once with this frame, running or not.
    public readonly List<Camera> Asked = [];
}
