using System.Collections;
using System.Numerics;

namespace Morvex;

/// In the yard, for a team that has beaten a boss: he comes home with them, on a hay wagon, and there are fireworks.
public sealed class BossFeast : Component
{
    public SceneObject Place;
    public Particles Rocket;

    static readonly Color[] colors = [new(1, 0.8f, 0.4f), new(1, 0.45f, 0.55f), new(0.5f, 0.85f, 1), new(0.65f, 0.95f, 0.5f)];

    /// The quest whose boss it was.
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
            Rocket.Transform.LocalPosition = new(MathHelper.GetRandom(-7f, 7f), MathHelper.GetRandom(3.2f, 4.8f), -12);
            Rocket.Color = colors[i % colors.Length];
            Rocket.Play();
            yield return Wait.Seconds(MathHelper.GetRandom(0.5f, 1.2f));
        }
    }
}
