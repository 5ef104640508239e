using Brevatis.Framework;

namespace Morvex.Engine;

/// What runs in space at the moment, so that nobody walks the tree for it. The components come and go by themselves.
sealed class SpaceObjects
{
    public static SpaceObjects Instance => Host.Get<SpaceObjects>();

    public readonly List<Camera> Cameras = [];
    public readonly List<ModelView> Models = [];
    public readonly List<BoxCollider> Colliders = [];
}
