namespace Morvex.Engine;

/// <summary>How an animation's speed changes over time. The first one is the default of all tweens.</summary>
public enum Ease
{
    OutQuad,
    Linear,
    InQuad,
    InOutQuad,
    OutCubic,
    InCubic,
    InOutSine,
    OutBack,
    InOutBounce,
    InOutElastic,
}

public static class Easing
{
    /// <summary>Returns the progress (0 to 1, or beyond for those that overshoot) when this fraction of the time has passed.</summary>
    public static double At(Ease ease, double t) =>
        ease switch
        {
            Ease.Linear => t,
            Ease.InQuad => t * t,
            Ease.OutQuad => 1 - (1 - t) * (1 - t),
            Ease.InOutQuad => t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
            Ease.InCubic => t * t * t,
            Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
            Ease.InOutSine => (1 - Math.Cos(Math.PI * t)) / 2,
            Ease.OutBack => 1 + 2.70158 * Math.Pow(t - 1, 3) + 1.70158 * Math.Pow(t - 1, 2),
            Ease.InOutBounce => t < 0.5 ? (1 - OutBounce(1 - 2 * t)) / 2 : (1 + OutBounce(2 * t - 1)) / 2,
            Ease.InOutElastic => t < 0.5 ? InElastic(2 * t) / 2 : 1 - InElastic(2 - 2 * t) / 2,
            _ => t,
        };

    static double OutBounce(double t)
    {
        const double height = 7.5625,
            width = 2.75;
        if (t < 1 / width)
            return height * t * t;
        double middle = t < 2 / width ? 1.5
            : t < 2.5 / width ? 2.25
            : 2.625,
            low = t < 2 / width ? 0.75
            : t < 2.5 / width ? 0.9375
            : 0.984375;
        t -= middle / width;
        return height * t * t + low;
    }

    static double InElastic(double t) =>
        t <= 0 ? 0
        : t >= 1 ? 1
        : -Math.Pow(2, 10 * t - 10) * Math.Sin((10 * t - 10.75) * Math.PI / 1.5);
}
