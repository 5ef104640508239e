using System.Collections;

namespace Morvex;

/// Beside a daylight: the sun has just gone. What is lit by no lamp lies in violet shade, which thickens with the distance.
public sealed class Nightfall : Component
{
    /// Metres along z at which the shade begins.
    public float Edge = 9;

    static readonly Vector4 shade = new(0.36f, 0.29f, 0.46f, 0),
        afterglow = new(0.5f, 0.27f, 0.27f, 0),
        haze = new(0.12f, 0.06f, 0.13f, 1 / 60f);

    protected override void OnEnable() => Object.Get<Daylight>()?.Outdoors = new(new(-20, Edge, 20, Edge), new(8), shade, afterglow, haze);
}

/// Somebody who came out to see the team. Each has a way of his own to be glad, and begins when he likes.
public sealed class Villager : Component
{
    public string Joy = "win";
    public float Patience;

    public void Cheer() => Run(Join());

    IEnumerator Join()
    {
        yield return Wait.Seconds(Patience);
        Object.Get<Animator>()?.SetBool(Joy, true);
    }
}
