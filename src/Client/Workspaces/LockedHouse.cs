namespace Morvex;

/// A workshop that nobody has bought yet. Who looks at it from near looks under its roof.
public sealed class LockedHouse : Component
{
    public SceneObject House,
        Room;

    public void LiftRoof(bool lifted) => (House.Active, Room.Active) = (!lifted, lifted);
}
