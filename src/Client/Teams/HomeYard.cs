using System.Collections;

namespace Morvex;

/// <summary>Gives the object's <see cref="Daylight"/> the light just after sunset, with violet shade that thickens with the distance.</summary>
public sealed class Nightfall : Component
{
    /// <summary>Metres along z at which the shade begins.</summary>
    public float Edge = 9;

    static readonly Vector4 shade = new(0.36f, 0.29f, 0.46f, 0),
        afterglow = new(0.5f, 0.27f, 0.27f, 0),
        haze = new(0.12f, 0.06f, 0.13f, 1 / 60f);

    protected override void OnEnable() => Object.Get<Daylight>()?.Outdoors = new(new(-20, Edge, 20, Edge), new(8), shade, afterglow, haze);
}

/// <summary>Somebody who came out to see the team. `Joy` is their way to cheer, and `Patience` the seconds until they begin.</summary>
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
