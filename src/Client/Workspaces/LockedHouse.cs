namespace Morvex;

/// <summary>A workshop that isn't bought yet. Its roof lifts when the player takes a closer look.</summary>
public sealed class LockedHouse : Component
{
    public SceneObject House,
        Room;

    public void LiftRoof(bool lifted) => (House.Active, Room.Active) = (!lifted, lifted);
}
