namespace Morvex;

/// Hears how somebody's way into the shop and out of it goes.
public interface IShopSceneNavAgentListener
{
    void OnBeginEnter();

    /// No cell is free, or none can be reached. He tries again.
    void OnInterruptEnter();
    void OnEndEnter();
    void OnBeginLeave();

    /// There is no way out. He tries again.
    void OnInterruptLeave();
    void OnEndLeave();
}
