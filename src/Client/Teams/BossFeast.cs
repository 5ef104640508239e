using System.Collections;

namespace Morvex;

/// <summary>Celebrates a beaten boss in the yard: he comes home with the team, on a hay wagon, and there are fireworks.</summary>
public sealed class BossFeast : Component
{
    public SceneObject Place;
    public Particles[] Rockets;

    /// <summary>Shows the boss of this quest.</summary>
    public void Show(int quest)
    {
        if (Object.Active)
            return;
        Object.Active = true;
        ScenePlace.Make($"Assets/Models/Yard/beaten_{quest}.prefab", Place, static boss => boss?.Layer = Layer.Yard);
        Run(Fireworks());
    }

    IEnumerator Fireworks()
    {
        for (int i = 0; ; i++)
        {
            var rocket = Rockets[i % Rockets.Length];
            rocket.Transform.LocalPosition = new(MathHelper.GetRandom(-7f, 7f), MathHelper.GetRandom(3.4f, 4.8f), -12);
            rocket.Play();
            yield return Wait.Seconds(MathHelper.GetRandom(0.65f, 0.9f));
        }
    }
}
