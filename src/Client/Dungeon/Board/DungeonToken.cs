namespace Morvex;

/// <summary>The hen that stands for the team. Her picture looks to the left.</summary>
public sealed class DungeonToken : Component
{
    const float Height = 46,
        InTheAir = 0.75f;

    public RectTransform Body;

    public void Put(Vector2 place)
    {
        Rect.KillTweens();
        Body.KillTweens();
        (Rect.AnchoredPosition, Body.AnchoredPosition, Body.LocalScale) = (place, default, Vector3.One);
    }

    /// <summary>Turns left if `way` is negative, right if it is positive.</summary>
    public void Face(float way)
    {
        if (way != 0)
            Transform.LocalScale = new(-MathF.Sign(way), 1, 1);
    }

    /// <summary>Makes the hen jump to `place`, and squashes her a little on landing.</summary>
    public void Hop(Vector2 place, float seconds)
    {
        float flight = seconds * InTheAir,
            landing = seconds - flight;
        Put(Rect.AnchoredPosition);
        Face(place.X - Rect.AnchoredPosition.X);
        Rect.SlideTo(place, flight).Ease(Ease.InOutSine);
        new Sequence()
            .Append(Body.SlideYTo(Height, flight / 2))
            .Append(Body.SlideYTo(0, flight / 2).Ease(Ease.InQuad))
            .Append(Body.ScaleTo(new Vector3(1.12f, 0.84f, 1), landing / 2).Loop(2, LoopWay.YoYo));
    }
}
