using System.Collections;

namespace Morvex;

/// <summary>Scaffolding along the shop's new edge: it rises bay by bay in dust and sparks, and comes down when the floor is done.</summary>
public sealed class ShopBuilders : Component
{
    public const string Path = "Assets/Prefabs/Effects/shop-builders.prefab";

    /// <summary>Duration of the work. Whatever follows it waits this long.</summary>
    public const float Seconds = 2.2f;

    /// <summary>Bay is the length of one bay in metres, Apart the seconds between two, Rise the seconds one takes, and Flat its height when down.</summary>
    const float Bay = 2,
        Apart = 0.07f,
        Rise = 0.28f,
        Flat = 0.02f;

    /// <summary>Scaffold is cloned for each bay; Cheer flies up at the end.</summary>
    public SceneObject Scaffold,
        Cheer;

    public void Build((int Length, Vector3 Middle, float Turn) edge)
    {
        (Transform.LocalPosition, Transform.LocalRotation) = (edge.Middle, Turning.Yaw(edge.Turn));
        int count = Math.Max(1, (int)MathF.Round(edge.Length / Bay));
        float length = (float)edge.Length / count;
        for (int i = 0; i < count; i++)
        {
            var bay = Scaffold.Clone(Object, active: true);
            bay.Transform.LocalPosition = new((i + 0.5f - count / 2f) * length, 0, 0);
            var full = new Vector3(length / Bay, 1, 1);
            bay.Transform.LocalScale = full with { Y = Flat };
            bay.Transform.ScaleTo(full, Rise).Ease(Ease.OutBack).Delay(i * Apart);
            bay.Transform.ScaleTo(full with { Y = Flat }, Rise).Ease(Ease.InCubic).Delay(Seconds - Rise - (count - i) * Apart);
            Run(Stand(bay.GetBelow<ModelView>()!.Object, i * Apart, Seconds - (count - i) * Apart));
        }
        Layers.SetLayer(Object, Layer.Shop, recursive: true);
        AudioManager.TryPlaySFX(AudioManager.sound_build);
        Run(Finish());
    }

    /// <summary>Hides a bay before it rises and after it has come down: flat on the floor, it would look like a black plank.</summary>
    static IEnumerator Stand(SceneObject bay, float from, float to)
    {
        bay.Active = false;
        yield return Wait.Seconds(from);
        bay.Active = true;
        yield return Wait.Seconds(to - from);
        bay.Active = false;
    }

    IEnumerator Finish()
    {
        yield return Wait.Seconds(Seconds);
        Cheer.Active = true;
        yield return Wait.Seconds(2);
        Object.Destroy();
    }
}
