namespace Morvex;

/// <summary>Birds that cross the sky again and again. The shop's controller moves them to another lane now and then.</summary>
public sealed class Birds : Component
{
    const float Pace = 2.2f,
        Width = 70;

    protected override void OnStart()
    {
        foreach (var bird in Object.Children)
            bird.Get<Animator>()?.SetFloat("speed", 1);
    }

    protected override void OnUpdate(float seconds)
    {
        float time = (float)World.Time;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            int place = (i + 1) / 2,
                side = i % 2 == 0 ? 1 : -1;
            float way = (time * Pace - place * 1.1f + Width) % Width - Width / 2;
            Object.Children[i].Transform.LocalPosition = new(side * place * 0.9f, MathF.Sin(time * 0.9f + i) * 0.2f, way);
        }
    }
}
