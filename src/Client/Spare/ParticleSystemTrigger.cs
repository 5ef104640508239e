namespace Morvex;

/// <summary>Plays the particles below it whenever it is shown.</summary>
public sealed class ParticleSystemTrigger : Component
{
    protected override void OnEnable()
    {
        foreach (var one in Object.GetAllBelow<Particles>())
            one.Play();
    }

    protected override void OnDisable()
    {
        foreach (var one in Object.GetAllBelow<Particles>(inactiveToo: true))
            one.Stop();
    }
}
