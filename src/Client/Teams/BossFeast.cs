using System.Collections;

namespace Morvex;

/// <summary>In the yard, for a team that has beaten a boss: he comes home with them, on a hay wagon, and there are fireworks.</summary>
public sealed class BossFeast : Component
{
    public SceneObject Place;
    public Particles[] Rockets;

    /// <summary>The quest whose boss it was.</summary>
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
