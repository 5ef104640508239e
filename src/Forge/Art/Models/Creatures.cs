using Morvex.Engine;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// An animal or machine with a skeleton of its own.
sealed record Creature(string Name, Model.Joint[] Skeleton, Movement[] Movements, Action<Sculpture> Build);

static class Creatures
{
    static float Swing(float t, float times = 1) => MathF.Sin(t * times * MathF.Tau);

    const byte Body = 1, Head = 2, Tail = 3, FrontLeft = 4, FrontRight = 5, BackLeft = 6, BackRight = 7;

    static readonly Model.Joint[] OnFours =
    [
        new("root", default, -1), new("body", new(0, .22f, 0), 0), new("head", new(0, .36f, .17f), Body), new("tail", new(0, .3f, -.2f), Body),
        new("front left", new(.07f, .2f, .13f), 0), new("front right", new(-.07f, .2f, .13f), 0), new("back left", new(.07f, .2f, -.13f), 0),
        new("back right", new(-.07f, .2f, -.13f), 0),
    ];

    static readonly Movement[] Prowl =
    [
        new("idle", 2.6f, (joint, t) => joint switch { Head => new(3 * Swing(t), 8 * Swing(t), 0), Tail => new(0, 18 * Swing(t, 2), 0), _ => default }),
        new("idle02", 1.6f, (joint, t) => joint switch { Head => new(26 + 8 * Swing(t, 3), 0, 12), FrontLeft => new(-70, 0, 0), Tail => new(0, 14 * Swing(t), 0), _ => default }),
        new("walk", .6f, (joint, t) => joint switch
            { FrontLeft or BackRight => new(32 * Swing(t), 0, 0), FrontRight or BackLeft => new(-32 * Swing(t), 0, 0), Tail => new(-20, 12 * Swing(t), 0), Head => new(-3 * Swing(t, 2), 0, 0), _ => default }, t => .012f * MathF.Abs(Swing(t))),
        new("hianim", 1.2f, (joint, t) => joint switch { Head => new(-14 * MathF.Sin(t * MathF.PI), 0, 10 * Swing(t)), Tail => new(-40 * MathF.Sin(t * MathF.PI), 20 * Swing(t, 3), 0), _ => default }, t => .06f * MathF.Abs(Swing(t)), Loops: false),
        new("sit", 3, (joint, t) => joint switch { Body => new(-32, 0, 0), Head => new(26, 7 * Swing(t), 0), BackLeft or BackRight => new(-55, 0, 0), Tail => new(30, 22 * Swing(t), 0), _ => default }, t => -.05f),
        new("sleep", 4, (joint, t) => joint switch
        {
            Body => new(1.5f * Swing(t), 0, 5), Head => new(34 + 2 * Swing(t), 16, 16), Tail => new(-84, 46 + 3 * Swing(t), 0),
            FrontLeft or FrontRight => new(-86, 0, 0), BackLeft or BackRight => new(-80, 0, 0), _ => default,
        }, t => -.135f + .004f * Swing(t)),
    ];

    static Creature Cat(string name, Paint fur, Paint marks, Paint eyes, bool stripes = false) => new(name, OnFours, Prowl, m =>
    {
        m.On(Body).Ball(fur, .13, .125, .21).At(0, .26).Ball(marks, .1, .08, .13).At(0, .215, .1)
            .If(stripes, () => m.Repeat(3, i => m.Ball(marks, .1, .03, .022).At(0, .375 - Math.Abs(i - 1) * .01, i * .1 - .12)));
        m.On(Head).Group(() => m.Ball(fur, .15, .13, .13).Ball(marks, .065, .045, .05).At(0, -.045, .1)
            .Lathe(fur, [.05, 0, 0, .11], 5).Turn(z: -14).At(.085, .09).Mirror().Lathe(Pink, [.028, 0, 0, .07], 5).Turn(z: -14).At(.085, .095, .022).Mirror()
            .Dot(eyes, .03, .034, .012).At(.058, .012, .115).Mirror().Dot(Ink, .015, .028, .008).At(.058, .012, .125).Mirror()
            .Ball(Pink, .015, .011, .012).At(0, -.025, .148)
            .Fine(() => m.Tube(White, .003, [.05, -.04, .12, .17, -.03, .1]).Mirror().Tube(White, .003, [.05, -.055, .12, .16, -.075, .1]).Mirror()
            .If(stripes, () => m.Ball(marks, .014, .04, .02).At(0, .1, .09)))).At(0, .42, .2);
        m.On(Tail).Tube(fur, .035, [0, .3, -.18, 0, .34, -.32, 0, .5, -.38, 0, .6, -.33], .024).Ball(marks, .03).At(0, .6, -.33);
        foreach (var (joint, x, z) in new[] { (FrontLeft, .07, .13), (FrontRight, -.07, .13), (BackLeft, .07, -.13), (BackRight, -.07, -.13) })
            m.On(joint).Rod(fur, .036, .2).At(x, .02, z).Ball(marks, .042, .03, .05, -60).At(x, .025, z + .012);
        m.Look(-30, 14);
    });

    /// A box around the origin, round all over.
    static Sculpture Cushion(this Sculpture m, Paint paint, double width, double height, double depth) => m.Ball(paint, 1)
        .Bend(p => p / MathF.Pow(MathF.Pow(MathF.Abs(p.X), 4) + MathF.Pow(MathF.Abs(p.Y), 4) + MathF.Pow(MathF.Abs(p.Z), 4), .25f))
        .Scale(width / 2, height / 2, depth / 2);

    /// Seated machine folk share the joints of people.
    static void Robot(Sculpture m, Paint shell, Paint light, bool broken)
    {
        foreach (int side in new[] { 1, -1 })
            m.On(side > 0 ? Person.LeftLeg : Person.RightLeg).Rod(Iron, .05, .26).At(side * .12, .14).Cushion(shell, .18, .14, .27).At(side * .12, .07, .03)
                .On(side > 0 ? Person.LeftArm : Person.RightArm).Group(() => m.Ball(Iron, .075).Rod(Iron, .04, .24).At(0, -.26).Band(shell, .08, .12).At(0, -.32)
                .Ring(Iron, .05, .022).Turn(y: 90).At(0, -.37)).Turn(z: side * 14).At(side * .29, .78);
        m.On(Person.Body).Cushion(shell, .52, .48, .42).At(0, .61).Rod(Iron, .09, .1).At(0, .82).Dot(Cream, .13, .13, .03).At(0, .63, .2)
            .Dot(light, .06, .06, .03).At(0, .63, .225).Repeat(3, i => m.Box(Iron, .2, .018, .02, soft: 0).At(0, .42 + i * .035, .2));
        m.On(Person.Head).Group(() => m.Cushion(shell, .6, .43, .46).At(0, .02).Box(Coal, .44, .22, .04, soft: .04).At(0, -.09, .216)
            .Rod(Iron, .05, .07).Turn(z: 90).At(.34, .02).Mirror()
            .Tube(Iron, .016, [0, .2, 0, broken ? .09 : 0, .34, 0]).Ball(light, .05).At(broken ? .1 : 0, .37)
            .If(!broken, () => m.Dot(light, .045, .055, .02).At(.1, .03, .225).Mirror().Tube(light, .01, [-.05, -.04, .235, 0, -.055, .235, .05, -.04, .235]))
            .If(broken, () => m.Repeat(2, i => m.Box(light, .1, .02, .02, soft: 0).Turn(z: i * 90 - 45).At(.1, .03, .235).Mirror())
            .Tube(light, .01, [-.05, -.06, .235, 0, -.04, .235, .05, -.06, .235]))).Turn(z: broken ? 9 : 0).At(0, 1.12);
        m.Look(-22, 10);
    }

    const byte LeftWing = 2, RightWing = 3;

    static readonly Movement[] Flight =
    [
        .. new[] { ("idle", .3f), ("walk", .22f), ("hianim", .3f) }.Select(c => new Movement(c.Item1, c.Item2,
        (joint, t) => joint switch { LeftWing => new(0, 0, 42 * Swing(t)), RightWing => new(0, 0, -42 * Swing(t)), _ => default }, t => .02f * Swing(t))),
    ];

    static Creature Bee() => new("bee", [new("root", default, -1), new("body", new(0, .9f, 0), 0), new("left wing", new(.08f, 1.12f, 0), Body),
        new("right wing", new(-.08f, 1.12f, 0), Body)], Flight, m =>
    {
        m.On(Body).Ball(Yellow, .26, .24, .32).At(0, .9)
            .Repeat(2, i => m.Band(Coal, i == 0 ? .235 : .268, .08).Scale(1, 1, .94).Turn(x: 90).At(0, .9, -.2 + i * .16))
            .Lathe(Coal, [.04, 0, 0, .12]).Turn(x: -90).At(0, .9, -.3)
            .Dot(Ink, .042, .06, .02).At(.1, .96, .275).Mirror().Fine(() => m.Ball(Shine, .014).At(.11, .985, .3).Ball(Shine, .014).At(-.09, .985, .3))
            .Ball(0xf2705e, .04, .025, .015).At(.17, .88, .25).Mirror().Tube(Coal, .014, [.06, 1.1, .18, .1, 1.24, .24, .14, 1.3, .32]).Mirror()
            .Ball(Coal, .032).At(.14, 1.3, .32).Mirror()
            .Box(Leather, .2, .16, .12, soft: .03).At(0, .58, .05).Tube(Leather, .012, [-.08, .74, .06, -.2, .9, .1, 0, 1.12, .1]).Ball(Gold, .02).At(0, .66, .12);
        m.On(LeftWing).Puff(new(0xe6f6ff, Finish.Glass), .03, [0, 0, .12, .13, .3, .16, .36, .02, .24, -.1, .08, -.08], 1).Turn(x: -60).At(.08, 1.12, -.02);
        m.On(RightWing).Puff(new(0xe6f6ff, Finish.Glass), .03, [0, 0, -.12, .13, -.3, .16, -.36, .02, -.24, -.1, -.08, -.08], 1).Turn(x: -60).At(-.08, 1.12, -.02);
        m.Look(-28, 12);
    });

    internal static Creature Bird(string name, Paint coat, Paint belly, double size) => new(name, [new("root", default, -1), new("body", new(0, .1f, 0), 0),
        new("left wing", new(.07f, .16f, 0), Body), new("right wing", new(-.07f, .16f, 0), Body)], Flight, m => m.Group(() =>
    {
        m.On(Body).Ball(coat, .1, .1, .13).At(0, .14).Ball(belly, .075, .075, .09).At(0, .12, .05).Ball(coat, .075).At(0, .25, .08)
            .Lathe(Orange, [.022, 0, 0, .06], 5).Turn(x: 90).At(0, .245, .145).Dot(Ink, .013, .016, .01).At(.04, .27, .14).Mirror()
            .Plate(coat, .02, [-.03, 0, .03, 0, .05, .16, -.05, .16]).Turn(x: -70).At(0, .15, -.1).Rod(Orange, .01, .06).At(.035, 0).Mirror();
        m.On(LeftWing).Puff(coat, .04, [0, -.04, .1, -.03, .16, .08, .04, .1]).Turn(x: -80, z: -50).At(.07, .16);
        m.On(RightWing).Puff(coat, .04, [0, -.04, -.1, -.03, -.16, .08, -.04, .1]).Turn(x: -80, z: 50).At(-.07, .16);
    }, size).Look(-35, 12));

    static readonly Person Frame = People.Townsfolk[0];

    public static readonly Creature[] All =
    [
        Cat("cat_ginger", 0xb9481c, White, 0x8fd05a, true), Cat("cat_black", 0x4a4150, 0x5c5264, 0xf6c64b), Cat("cat_grey", 0xa8aab8, White, 0x8fd05a, true),
        Cat("cat_cream", 0xf0d9a8, 0xa5673d, 0x6fb8f0), Cat("cat_plum", 0x7a54a8, 0xd8c0f0, 0xf6c64b, true),
        new("Robot", Frame.Skeleton, Movements.Everyone, m => Robot(m, new(0x5fb8b0, Finish.Satin), new(0x9ff5ff, Finish.Glow), false)),
        new("Robot_1", Frame.Skeleton, Movements.Everyone, m => Robot(m, new(0x9a9088, Finish.Satin), new(0xffa070, Finish.Glow), true)),
        Bee(), Bird("bird_blue", 0x5f9fd8, Cream, .9), Bird("bird_red", 0xd9604a, Cream, .9), Bird("chicken", White, White, 2),
    ];
}
