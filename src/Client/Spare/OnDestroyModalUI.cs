namespace Morvex;

/// <summary>For popups that must not overlap: when one is destroyed, the next may open.</summary>
public sealed class OnDestroyModalUI : Component
{
    protected override void OnDestroy() => SystemUIHelper.OnModalUIDone();
}
