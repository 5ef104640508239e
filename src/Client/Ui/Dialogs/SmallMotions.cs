namespace Morvex;

/// <summary>Keeps turning, like the rays behind a reward.</summary>
public sealed class SlowTurn : Component
{
    const float DegreesPerSecond = 20;

    protected override void OnUpdate(float seconds) =>
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, DegreesPerSecond * MathF.PI / 180 * seconds);
}

/// <summary>Keeps pulsing, to draw the player's attention.</summary>
public sealed class Pulse : Component
{
    protected override void OnEnable()
    {
        Transform.KillTweens();
        Transform.LocalScale = Vector3.One;
        Transform.ScaleTo(1.05f, 0.5f).Ease(Ease.InOutSine).Loop(way: LoopWay.YoYo);
    }

    protected override void OnDisable() => Transform.KillTweens();
}

/// <summary>A flash: appears when its object is activated, then fades out.</summary>
public sealed class FadeAway : Component
{
    protected override void OnEnable()
    {
        if (Object.Get<Graphic>() is not { } picture)
            return;
        picture.KillTweens();
        picture.Alpha = 1;
        picture.FadeTo(0, 0.5f).Ease(Ease.InQuad);
    }
}
