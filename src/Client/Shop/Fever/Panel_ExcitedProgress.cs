namespace Morvex;

/// How near the next sale fever is, or how long the running one lasts.
[NotBuilt]
public sealed class Panel_ExcitedProgress : Component
{
    public void UpdateShow() { }
}
