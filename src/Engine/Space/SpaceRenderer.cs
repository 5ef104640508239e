namespace Morvex.Engine;

/// Draws what the cameras see: soft light, shadows, and the cached picture of all that stands still.
sealed class SpaceRenderer
{
    public void Draw(World world) { }
}
