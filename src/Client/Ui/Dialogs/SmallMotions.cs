namespace Morvex;

/// Turns for ever: rays behind a reward.
public sealed class SlowTurn : Component
{
    const float DegreesPerSecond = 20;

    protected override void OnUpdate(float seconds) =>
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, DegreesPerSecond * MathF.PI / 180 * seconds);
}

/// Breathes for ever: something here wants a look.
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

/// A flash: seen when it is switched on, and gone soon after.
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
