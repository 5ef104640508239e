using static Morvex.Forge.Art.Person;

namespace Morvex.Forge.Art;

/// <summary>How people move. A new movement is one entry.</summary>
static class Movements
{
    public static float Swing(float t, float times = 1) => MathF.Sin(t * times * MathF.Tau);
    /// <summary>Rises from 0 to 1 and falls back to 0 while `t` goes from 0 to 1.</summary>
    public static float Hump(float t) => MathF.Sin(t * MathF.PI);
    public static float Ease(float t, float end = .25f) { t = Math.Clamp(t / end, 0, 1); return t * t * (3 - 2 * t); }
    /// <summary>Holds a pose in the middle of a movement.</summary>
    public static float Hold(float t) => Ease(t) * (1 - Ease(t - .75f));

    static readonly Func<int, float, Vector3> Wave = (joint, t) => joint switch
        { Head => new(0, 0, -8 * Hold(t)), LeftArm => new(0, 0, (128 + 20 * Swing(t, 3)) * Hold(t)), Body => new(0, 0, -3 * Hold(t)), _ => default };

    public static readonly Movement[] Everyone =
    [
        new("idle", 2.4f, (joint, t) => joint switch
            { Head => new(2 * Swing(t), 0, 0), LeftArm => new(0, 0, 3 + 3 * Swing(t)), RightArm => new(0, 0, -3 - 3 * Swing(t)), _ => default }, t => .004f * (1 + Swing(t))),
        new("idle02", 2.4f, (joint, t) => joint switch
            { Head => new(-4 * Hold(t), 34 * Swing(t) * Hold(t), 0), Body => new(0, 10 * Swing(t) * Hold(t), 0), RightArm => new(-28 * Hold(t), 0, -12), _ => default }),
        new("browse", 3, (joint, t) => joint switch
        {
            Body => new(15 * Hold(t), 0, 0), Head => new(4 * Hold(t), 16 * Swing(t) * Hold(t), 9 * Swing(t) * Hold(t)),
            RightArm => new(-(82 + 10 * Swing(t, 3)) * Hold(t), 0, 0), LeftArm => new(26 * Hold(t), 0, 8 * Hold(t)), _ => default,
        }, Loops: false),
        new("fidget", 2.4f, (joint, t) => joint switch
        {
            Body => new(-3 * Hold(t), 0, 4 * Swing(t, 2) * Hold(t)), Head => new(-10 * Hold(t), 0, -6 * Swing(t, 2) * Hold(t)),
            LeftArm => new(28 * Hold(t), 0, 6), RightArm => new(28 * Hold(t), 0, -6), _ => default,
        }, t => .035f * MathF.Abs(Swing(t, 2)) * Hold(t), Loops: false),
        new("walk", .8f, (joint, t) => joint switch
        {
            Body => new(3, 5 * Swing(t), 0), Head => new(-2, -4 * Swing(t), 0),
            LeftArm or RightLeg => new(38 * Swing(t), 0, 0), RightArm or LeftLeg => new(-38 * Swing(t), 0, 0), _ => default,
        }, t => .035f * (1 - Swing(t) * Swing(t))),
        new("wave", 1.6f, Wave),
        new("hianim", 1.6f, Wave, Loops: false),
        new("hi01", 1.8f, Wave, t => .06f * MathF.Abs(Swing(t, 1.5f)) * Hold(t), Loops: false),
        new("hi02", 1.7f, (joint, t) => joint switch
            { Body => new(26 * Hold(t), 0, 0), Head => new(10 * Hold(t), 0, 0), RightArm => new(-62 * Hold(t), 0, 26 * Hold(t)), LeftArm => new(24 * Hold(t), 0, 8 * Hold(t)), _ => default }, Loops: false),
        new("working", 1, (joint, t) => joint switch
            { Body => new(6 + 5 * Swing(t), 0, 0), Head => new(6, 0, 0), LeftArm => new(-55, 0, -10), RightArm => new(-95 + 48 * Swing(t), 0, 10), _ => default }),
        new("hurt", .6f, (joint, t) => joint switch
            { Body => new(-22 * Hump(t), 0, 6 * Hump(t)), Head => new(-14 * Hump(t), 0, 0), LeftArm => new(-40 * Hump(t), 0, 30 * Hump(t)), RightArm => new(-40 * Hump(t), 0, -30 * Hump(t)), _ => default },
            Loops: false),
        new("win", 1.2f, (joint, t) => joint switch
            { Head => new(-8, 0, 5 * Swing(t)), LeftArm => new(0, 0, 140 + 12 * Swing(t, 2)), RightArm => new(0, 0, -140 - 12 * Swing(t, 2)), _ => default }, t => .16f * MathF.Abs(Swing(t))),
        new("lose", 2, (joint, t) => joint switch
            { Body => new(16 + Swing(t), 0, 0), Head => new(24, 5 * Swing(t), 0), LeftArm => new(-14, 0, -8), RightArm => new(-14, 0, 8), _ => default }),
        new("skill", 1.1f, (joint, t) => joint switch
        {
            Body => new(-14 * Hump(t) + 20 * Hump(Math.Clamp(t * 2 - 1, 0, 1)), 0, 0),
            RightArm => new(-170 * Ease(t, .4f) * (1 - Ease(t - .6f, .2f)) - 60 * Hump(Math.Clamp(t * 2 - 1, 0, 1)), 0, 0), LeftArm => new(-50 * Hump(t), 0, 20 * Hump(t)), _ => default,
        }, t => .12f * Hump(Math.Clamp(t * 1.6f, 0, 1)), Loops: false),
        new("sit", 3, (joint, t) => joint switch
            { LeftLeg or RightLeg => new(-84, 0, 0), Head => new(2 * Swing(t), 0, 0), LeftArm => new(-38, 0, -6), RightArm => new(-38, 0, 6), _ => default }),
    ];

    /// <summary>Movements that only make sense where the face can be seen. They replace those of the same name.</summary>
    static readonly Movement[] Feelings =
    [
        new Movement("cross", 1.8f, (joint, t) => joint switch      // arms folded, a foot tapping
        {
            Body => new(-4 * Hold(t), 0, 0), Head => new(4 * Hold(t), 12 * Swing(t, 2) * Hold(t), 0), RightLeg => new(-7 * MathF.Abs(Swing(t, 2)) * Hold(t), 0, 0),
            LeftArm => new(-68 * Hold(t), -62 * Hold(t), -10 * Hold(t)), RightArm => new(-56 * Hold(t), 62 * Hold(t), 10 * Hold(t)), _ => default,
        }, Loops: false).Wearing(Mood.Cross),
        new Movement("hurt", 1.8f, (joint, t) => joint switch       // rubs the bump on his head
        {
            Body => new(3, 0, -4 + 2 * Swing(t)), Head => new(2, 0, 9), LeftLeg => new(-12, 0, 4),
            RightArm => new(-24, 0, -128 + 7 * Swing(t, 3)), LeftArm => new(-30, -40, -6), _ => default,
        }).Wearing(Mood.Hurt),
        new Movement("lose", 3, (joint, t) => joint switch          // a long sigh
            { Body => new(6 + 2 * Swing(t), 0, 0), Head => new(6 + 3 * Swing(t), 8 * Swing(t), 5), LeftArm => new(-8, 0, -9), RightArm => new(-8, 0, 9), _ => default }).Wearing(Mood.Sad),
    ];

    public static Movement[] CloseUp => [.. Feelings.Concat(Everyone.Select(movement => movement.Wearing(MoodOf(movement.Name)))).DistinctBy(movement => movement.Name)];

    static Mood MoodOf(string movement) => movement switch { "win" or "hi01" or "wave" => Mood.Glad, _ => Mood.Plain };
}
