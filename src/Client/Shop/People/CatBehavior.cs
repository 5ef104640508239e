namespace Morvex;

/// The shop's cat: strolls, rests, looks at the player.
public sealed class CatBehavior : Component
{
    public void DoAction() { }
}
