namespace Morvex;

/// <summary>Receives the events of a person's way into the shop and out of it.</summary>
public interface IShopSceneNavAgentListener
{
    void OnBeginEnter();

    /// <summary>Called if no cell is free, or none can be reached. The person tries again later.</summary>
    void OnInterruptEnter();
    void OnEndEnter();
    void OnBeginLeave();

    /// <summary>Called if there is no way out. The person tries again later.</summary>
    void OnInterruptLeave();
    void OnEndLeave();
}
