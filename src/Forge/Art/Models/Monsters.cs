using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Creatures that live outside the town. None of them is really evil.</summary>
static class Monsters
{
    /// <summary>The boss at the end of each quest.</summary>
    public static readonly string[] Bosses = ["goose", "treant", "goblin", "mushroom", "slime", "griffin", "spider", "golem", "ghost", "lich", "phoenix", "dragon"];

    /// <summary>The creatures that can be met in the dungeon, in the order of their numbers.</summary>
    public static readonly string[] Dwellers = ["sock", "slime", "bat", "coat_stand", "skeleton", "soup", "gargoyle", "mimic", "goose", "landlord", "queen", "golem"];

    public static Action<Sculpture> Get(string name) => All.Single(m => m.Name == name).Build;

    static Sculpture Bat(this Sculpture m, Paint fur, Paint wings) => m.Ball(fur, .32, .32, .28).At(0, .75)
        .Lathe(fur, [.1, 0, 0, .28], 5).Turn(z: -14).At(.16, .98).Mirror()
        .Puff(wings, .05, [0, 0, .24, .3, .66, .36, .8, .02, .62, -.08, .5, -.02, .4, -.24, .26, -.1, .1, -.24]).Turn(y: -16).At(.2, .78, -.05).Mirror()
        .Gaze(.12, .8, .25, .08).Grin(.6, .24, .12);

    static Sculpture Hooded(this Sculpture m, Paint cloth, Paint crown) => m.Lathe(cloth, [.5, 0, .46, .1, .26, .7, .2, .95], round: 1)
        .Ball(Cream, .26, .28, .26).At(0, 1.16).Dot(Ink, .07, .08, .03).At(.1, 1.17, .23).Mirror()
        .Dot(new(0x8af06a, Finish.Glow), .03, .035, .03).At(.1, 1.17, .255).Mirror().Repeat(4, i => m.Box(Ink, .012, .08, .02, soft: 0).At(i * .04 - .06, .96, .22))
        .Lathe(cloth, [.28, .86, .36, 1, .34, 1.3, .2, 1.5, 0, 1.56], round: 1, gap: 110)
        .Group(() => m.Band(crown, .22, .08).Lathe(crown, [.04, .07, 0, .18], 5).At(0, 0, .2).Around(6)).At(0, 1.42);

    public static Sculpture Gaze(this Sculpture m, double x, double y, double z, double size, bool angry = true) => m
        .Dot(White, size, size * 1.15, .03).At(x, y, z).Mirror().Dot(Ink, size * .5, size * .65, .02).At(x * .92, y - size * .1, z + .028).Mirror()
        .If(angry, () => m.Box(Ink, size * 1.9, size * .34, .05, soft: .01).Turn(z: 22).At(x * 1.05, y + size * .95, z + .01).Mirror());

    public static Sculpture Grin(this Sculpture m, double y, double z, double width) => m.Puff(Ink, .05, [-width, .03, width, .03, width * .7, -.07, -width * .7, -.07], 1)
        .At(0, y, z)
        .Repeat(2, i => m.Lathe(White, [0, -.07, .025, 0], 5).At(width * .55, y + .02, z + .03).Mirror());

    public static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("slime", m => m.Lathe(new(0x7fd85a, Finish.Glass), [.5, 0, .62, .1, .58, .4, .36, .72, .1, .9, 0, .93], round: 1).Gaze(.2, .48, .5, .11, false)
            .Puff(Ink, .04, [-.12, .03, .12, .03, 0, -.07], 1).At(0, .3, .58).Ball(0xf2705e, .06, .04, .03).At(.36, .35, .45).Mirror()),
        ("goblin", m => m.Lathe(0x7a4a2c, [.2, 0, .26, .05, .2, .4, .1, .5], round: 1).Ball(0x86a84a, .36, .3, .3).At(0, .74)
            .Lathe(0x86a84a, [.12, 0, .07, .2, 0, .42], 6).Scale(1, 1, .4).Turn(z: -78).At(.3, .78).Mirror().Ball(0x86a84a, .06, .05, .1).At(0, .68, .3)
            .Gaze(.13, .8, .27, .08).Grin(.56, .25, .14)
            .Tube(0x86a84a, .06, [.2, .4, 0, .42, .3, .1, .46, .42, .24]).Mirror().Goods(() => Equipment.Dagger(m, Tier.All[0]), .4).Turn(z: -20).At(.46, .45, .28)
            .Ball(Red, .3, .12, .28, 0).At(0, .93)),
        ("wolf", m => m.Ball(0x6f7488, .32, .3, .52).At(0, .62, -.2).Ball(0x8a90a4, .36, .34, .3).At(0, .72, .18).Ball(0x6f7488, .28, .25, .26).At(0, .98, .38)
            .Ball(0x8a90a4, .12, .1, .22).At(0, .9, .6).Ball(Ink, .05).At(0, .95, .8).Lathe(0x6f7488, [.1, 0, 0, .26], 5).Turn(z: -12).At(.16, 1.14, .34).Mirror()
            .Gaze(.11, 1.02, .6, .05)
            .Rod(0x6f7488, .08, .5).At(.17, 0, .2).Mirror().Rod(0x6f7488, .08, .5).At(.17, 0, -.45).Mirror()
            .Tube(0x8a90a4, .09, [0, .7, -.6, 0, .9, -.9, 0, 1.2, -.95], .03).Lathe(White, [0, -.08, .025, 0], 5).At(.06, .86, .68).Mirror()),
        ("mushroom", m => m.Lathe(Cream, [.26, 0, .32, .1, .26, .5, .22, .7], round: 1)
            .Lathe(Red, [.2, .62, .64, .5, .7, .6, .54, .95, .26, 1.18, 0, 1.22], round: 1).Ball(White, .14, .05, .14).At(0, 1.2)
            .Ball(White, .11, .05, .11).Turn(x: 50).At(0, .94, .5).Around(7).Gaze(.13, .4, .26, .07).Grin(.2, .3, .12)),
        ("spider", m => m.Ball(0x4a3f6a, .42, .4, .46).At(0, .6, -.35).Ball(0x5f528a, .3, .27, .27).At(0, .55, .2)
            .Repeat(4, i => m.Tube(0x3a3052, .045, [.2, .55, .15 - i * .13, .62, .95, .35 - i * .28, .85, 0, .45 - i * .36], .02).Mirror()).Gaze(.12, .6, .43, .08)
            .Dot(White, .04, .04, .02).At(.06, .76, .38).Mirror().Lathe(White, [0, -.14, .04, 0], 5).At(.07, .44, .42).Mirror()
            .Puff(Red, .05, [0, .14, .1, 0, 0, -.14, -.1, 0]).Turn(x: -50).At(0, .95, -.25)),
        ("ghost", m => m.Lathe(new(0xdfeaff, Finish.Satin), [.2, .05, .46, 0, .42, .5, .36, .85, .2, 1.08, 0, 1.14], round: 1)
            .Lathe(0xdfeaff, [0, -.2, .15, .08]).At(0, 0, .32).Around(6).Dot(Ink, .07, .12, .03).At(.14, .78, .33).Mirror().Dot(Ink, .08, .1, .03).At(0, .54, .4)
            .Ball(0xdfeaff, .12, .09, .12).At(.46, .55, .15).Mirror().Ball(0xf2a0b4, .05, .03, .02).At(.25, .64, .34).Mirror()),
        ("golem", m => m.Puff(Stone, .7, [-.5, 0, .5, 0, .62, .5, .4, .7, -.4, .7, -.62, .5], 1).At(0, .35)
            .Puff(0xa39586, .5, [-.26, 0, .26, 0, .3, .3, 0, .4, -.3, .3], 1).At(0, 1.02, .1)
            .Dot(new(0x7fe3ff, Finish.Glow), .06, .05, .03).At(.12, 1.2, .32).Mirror().Star(new(0x7fe3ff, Finish.Glow), .16).At(0, .72, .38)
            .Puff(Stone, .36, [-.18, -.4, .18, -.4, .24, 0, -.14, .14], 1).At(.78, .72, .1).Mirror()
            .Puff(0xa39586, .4, [-.2, 0, .2, 0, .2, .4, -.2, .4], 1).At(.28, 0).Mirror()
            .Repeat(4, i => m.Ball(Moss, .12, .07, .12).At(i * .24 - .4, 1.04 + i % 2 * .03, .02))),
        ("treant", m => m.Lathe(Oak, [.5, 0, .34, .2, .28, .7, .34, 1.1], round: 1)
            .Repeat(7, i => m.Ball(i % 2 == 0 ? Moss : Leaf, .36, .32, .36).At(Math.Sin(i * 1.047) * .38, 1.25 + i % 2 * .12, Math.Cos(i * 1.047) * .36))
            .Ball(Leaf, .4).At(0, 1.55).Dot(new(0xffd24a, Finish.Glow), .08, .06, .03).At(.12, .82, .29).Mirror()
            .Box(Dark, .2, .05, .08).Turn(z: 20).At(.13, .9, .29).Mirror().Puff(Ink, .05, [-.15, .04, .15, .04, .1, -.08, -.1, -.08], 1).At(0, .58, .3)
            .Tube(Oak, .08, [.25, .8, 0, .62, .75, .1, .78, 1, .2], .03).Mirror()),
        ("crab", m => m.Ball(Red, .52, .3, .4).At(0, .42)
            .Repeat(3, i => m.Tube(0xb8443a, .05, [.35, .35, .15 - i * .2, .72, .42, .2 - i * .26, .8, 0, .26 - i * .3], .02).Mirror())
            .Tube(Red, .08, [.4, .45, .2, .72, .5, .4, .78, .78, .45]).Mirror()
            .Puff(Red, .18, [0, 0, .2, .12, .22, .36, .08, .26, -.02, .42, -.16, .3, -.14, .1], 1).At(.78, .78, .46).Mirror()
            .Rod(Red, .035, .2).At(.14, .66, .2).Mirror().Ball(White, .085).At(.14, .92, .2).Mirror().Dot(Ink, .04, .05, .02).At(.14, .92, .28).Mirror()
            .Grin(.4, .39, .14)),
        ("bat", m => m.Bat(0x5a3f7a, 0x7a5aa0)), ("gargoyle", m => m.Bat(Stone, 0xa39586).Box(0x8d8078, .7, .4, .6)),
        ("lich", m => m.Hooded(0x4a3a6a, Gold).Goods(() => Equipment.Staff(m, Tier.All[0]), .72).At(.52, .7, .2)
            .Tube(0x4a3a6a, .09, [.2, .84, .05, .42, .7, .2, .5, .74, .22])),
        ("queen", m => m.Hooded(0xc9bcae, Steel).Repeat(7, i => m.Ball(0xe8dccb, .09, .07, .09).At(Math.Sin(i * .9) * .55, .05, Math.Cos(i * .9) * .5))
            .Tube(0xc9bcae, .09, [.2, .84, .05, .42, .6, .2, .5, .74, .3]).Mirror()),
        ("skeleton", m => m.Rod(Cream, .05, .36).At(.1, .05).Mirror().Ball(Cream, .08, .05, .13).At(.1, .04, .04).Mirror()
            .Box(Cream, .28, .1, .16, soft: .05).At(0, .4).Rod(Cream, .045, .4).At(0, .45)
            .Repeat(3, i => m.Band(Cream, .17 - i * .015, .055).Scale(1, 1, .7).At(0, .52 + i * .09)).Ball(Cream, .25, .24, .24).At(0, 1.05)
            .Dot(Ink, .065, .075, .03).At(.1, 1.05, .21).Mirror()
            .Repeat(4, i => m.Box(Ink, .012, .06, .02, soft: 0).At(i * .04 - .06, .86, .2))
            .Plate(Red, .03, [-.04, 0, .04, 0, .05, -.24, 0, -.3, -.05, -.24]).At(0, .78, .17).Tube(Cream, .035, [.14, .76, 0, .3, .6, .05, .34, .45, .2]).Mirror()
            .Box(Paper, .3, .04, .22).At(0, .44, .28)),
        ("sock", m => m.Puff(Red, .34, [-.2, 0, .42, 0, .5, .16, .4, .3, .14, .36, .16, .9, -.2, .9], 1)
            .Puff(Cream, .37, [-.21, .74, .17, .74, .17, .92, -.21, .92], 1).Puff(Yellow, .36, [.3, -.01, .44, .01, .5, .16, .4, .28, .3, .28], 1)
            .Group(() => m.Gaze(.08, 0, 0, .06, false).Puff(Ink, .03, [-.07, 0, 0, .03, .07, 0, .05, -.03, -.05, -.03]).At(0, -.14, .01)).At(-.02, .6, .17)),
        ("coat_stand", m => m.Group(() => m.Rod(Oak, .3, .07).Rod(Oak, .05, 1.5).Tube(Oak, .035, [0, 1.45, 0, .22, 1.4, 0, .3, 1.56, 0]).Around(4)
            .Goods(() => Equipment.Robe(m, Tier.All[6]), .62).At(0, .98).Goods(() => Equipment.Hat(m, Tier.All[2]), .5).At(0, 1.6).Gaze(.1, 1.36, .16, .055), .75)),
        ("soup", m => m.Lathe(Iron, [.3, 0, .42, .1, .46, .4, .42, .46, .38, .46, .36, .4], round: 1).Rod(0xe8873a, .38, .05).At(0, .38)
            .Ball(0xf2a050, .22, .2, .2).At(0, .48).Gaze(.1, .56, .18, .07).Ball(Leaf, .06).At(.25, .45, .12).Ball(Cream, .05).At(-.25, .45, .1)
            .Ring(Iron, .09, .025).Turn(y: 90).At(.5, .36).Mirror().Grin(.3, .43, .16)),
        ("goose", m => m.Ball(White, .4, .34, .52).At(0, .52, -.1).Tube(White, .13, [0, .66, .25, 0, .95, .42, 0, 1.2, .36], .1)
            .Ball(White, .17, .16, .19).At(0, 1.28, .4).Lathe(Orange, [.09, 0, .07, .12, 0, .26], 6).Turn(x: 95).Scale(1, .7, 1).At(0, 1.25, .55)
            .Gaze(.1, 1.34, .53, .035).Puff(White, .14, [0, .12, .3, .1, .5, -.1, .3, -.18, 0, -.14], 1).Turn(y: 80, z: 0).At(.38, .56, .1).Mirror()
            .Lathe(White, [.14, 0, 0, .3], 6).Turn(x: -60).At(0, .62, -.55).Rod(Orange, .035, .24).At(.14, 0, -.02).Mirror()
            .Ball(Orange, .1, .03, .13).At(.14, .02, .05).Mirror()),
        ("griffin", m => m.Ball(0xc98d4a, .32, .32, .5).At(0, .6, -.15).Ball(White, .3, .32, .3).At(0, .8, .22).Ball(White, .24, .23, .24).At(0, 1.16, .34)
            .Lathe(Yellow, [.1, 0, .08, .1, 0, .24], 6).Turn(x: 105).At(0, 1.12, .5).Gaze(.12, 1.2, .53, .05)
            .Lathe(White, [.07, 0, 0, .2], 5).Turn(x: -20).At(.13, 1.3, .25).Mirror()
            .Puff(0xe8c08a, .06, [0, 0, .2, .4, .6, .62, .86, .5, .76, .26, .56, .1, .3, -.06]).Turn(y: 20).At(.26, .8, -.1).Mirror()
            .Rod(0xc98d4a, .09, .45).At(.18, 0, -.42).Mirror().Rod(Yellow, .05, .45).At(.18, 0, .2).Mirror()
            .Tube(0xc98d4a, .06, [0, .6, -.6, 0, .5, -.95, 0, .8, -1.05], .03).Ball(Oak, .1).At(0, .84, -1.05)),
        ("phoenix", m => m.Ball(Orange, .28, .34, .32).At(0, .7).Ball(Orange, .2, .19, .2).At(0, 1.12, .12)
            .Lathe(Yellow, [.07, 0, 0, .2], 6).Turn(x: 100).At(0, 1.1, .28).Gaze(.1, 1.16, .28, .045)
            .Repeat(3, i => m.Lathe(i == 1 ? Light : Flame, [.05, 0, .07, .1, 0, .34]).Turn(x: -25, z: i * 26 - 26).At(0, 1.24, .06))
            .Repeat(3, i => m.Puff(i == 0 ? Red : i == 1 ? Orange : Yellow, .05, [0, 0, .2, .34, .64 - i * .12, .6 - i * .1, .8 - i * .16, .3 - i * .06, .46, .02, .2, -.12]).Turn(y: 14).At(.2, .74 - i * .04, -.02 + i * .03).Mirror())
            .Repeat(5, i => m.Puff(i % 2 == 0 ? Flame : Light, .05, [0, 0, .1, -.2, .07, -.5, 0, -.68, -.07, -.5, -.1, -.2]).Turn(x: 38, z: i * 18 - 36)
            .At(0, .5, -.14)).Rod(Yellow, .03, .3).At(.1, .1, .04).Mirror()),
        ("dragon", m => m.Ball(0xc7443a, .44, .44, .5).At(0, .6, -.1).Ball(0xf3c070, .32, .34, .3).At(0, .56, .18)
            .Tube(0xc7443a, .2, [0, .8, .1, 0, 1.1, .25, 0, 1.3, .35], .15).Ball(0xc7443a, .25, .21, .25).At(0, 1.42, .4)
            .Ball(0xc7443a, .16, .12, .2).At(0, 1.34, .62).Dot(Ink, .02, .02, .02).At(.06, 1.38, .81).Mirror().Gaze(.12, 1.5, .6, .06)
            .Tube(Cream, .05, [.12, 1.56, .3, .18, 1.72, .18, .2, 1.86, .14], .01).Mirror()
            .Puff(0xec8f3c, .05, [0, 0, .26, .42, .8, .54, .94, .12, .7, .04, .56, .14, .42, -.12, .26, 0, .08, -.16]).Turn(y: 20).At(.3, .9, -.3).Mirror()
            .Tube(0xc7443a, .16, [0, .4, -.5, .3, .2, -.8, .7, .2, -.7, .85, .36, -.45], .04).Lathe(Gold, [.09, 0, 0, .16], 4).At(.85, .36, -.45)
            .Ball(0xc7443a, .14, .1, .2).At(.26, .08, .25).Mirror().Rod(0xc7443a, .12, .35).At(.26, .08, .12).Mirror()),
    ];
}
