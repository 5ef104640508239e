namespace Morvex;

/// Stands on popups that must not overlap: when one ends, the next one may open.
public sealed class OnDestroyModalUI : Component
{
    protected override void OnDestroy() => SystemUIHelper.OnModalUIDone();
}
