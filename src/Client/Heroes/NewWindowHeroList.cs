namespace Morvex;

/// The player's heroes.
[NotBuilt]
public sealed class NewWindowHeroList : Component
{
    public static void Open(HeroUsage usage, HeroInfo? info, bool todetail, Action<NewWindowHeroList>? act = null) =>
        NotBuilt.Tell<NewWindowHeroList>();

    public static NewWindowHeroList? Instance => null;

    public void CheckPower() { }

    public void PlayIdleAnim() { }

    public void DisableToWorker(bool disable) { }

    public static void Close() => UIManager.TryCloseWindow<NewWindowHeroList>();
}
