namespace Morvex;

/// The shine of a piece's quality.
[NotBuilt]
public sealed class QualityImage : Component
{
    public void SetQuality(Quality quality) { }
}
