namespace Morvex;

/// <summary>Receives the events of a person's way into the shop and out of it.</summary>
public interface IShopSceneNavAgentListener
{
    void OnBeginEnter();

    /// <summary>No cell is free, or none can be reached. He tries again.</summary>
    void OnInterruptEnter();
    void OnEndEnter();
    void OnBeginLeave();

    /// <summary>There is no way out. He tries again.</summary>
    void OnInterruptLeave();
    void OnEndLeave();
}
