using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// Who waits at the end of a quest, in the order of the quests.
static class Monsters
{
    static Sculpture Gaze(this Sculpture m, double x, double y, double z, double size, bool angry = true) => m
        .Dot(White, size, size * 1.15, .03).At(x, y, z).Mirror().Dot(Ink, size * .5, size * .65, .02).At(x * .92, y - size * .1, z + .028).Mirror()
        .If(angry, () => m.Box(Ink, size * 1.9, size * .34, .05, soft: .01).Turn(z: 22).At(x * 1.05, y + size * .95, z + .01).Mirror());

    static Sculpture Grin(this Sculpture m, double y, double z, double width) => m.Puff(Ink, .05, [-width, .03, width, .03, width * .7, -.07, -width * .7, -.07], 1).At(0, y, z)
        .Repeat(2, i => m.Lathe(White, [0, -.07, .025, 0], 5).At(width * .55, y + .02, z + .03).Mirror());

    public static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("slime", m => m.Lathe(new(0x7fd85a, Finish.Glass), [.5, 0, .62, .1, .58, .4, .36, .72, .1, .9, 0, .93], round: 1).Gaze(.2, .48, .5, .11, false).Puff(Ink, .04, [-.12, .03, .12, .03, 0, -.07], 1).At(0, .3, .58).Ball(0xf2705e, .06, .04, .03).At(.36, .35, .45).Mirror()),
        ("goblin", m => m.Lathe(0x7a4a2c, [.2, 0, .26, .05, .2, .4, .1, .5], round: 1).Ball(0x86a84a, .36, .3, .3).At(0, .74).Lathe(0x86a84a, [.12, 0, .07, .2, 0, .42], 6).Scale(1, 1, .4).Turn(z: -78).At(.3, .78).Mirror().Ball(0x86a84a, .06, .05, .1).At(0, .68, .3).Gaze(.13, .8, .27, .08).Grin(.56, .25, .14)
            .Tube(0x86a84a, .06, [.2, .4, 0, .42, .3, .1, .46, .42, .24]).Mirror().Goods(() => Equipment.Dagger(m, Tier.All[0]), .4).Turn(z: -20).At(.46, .45, .28).Ball(Red, .3, .12, .28, 0).At(0, .93)),
        ("wolf", m => m.Ball(0x6f7488, .32, .3, .52).At(0, .62, -.2).Ball(0x8a90a4, .36, .34, .3).At(0, .72, .18).Ball(0x6f7488, .28, .25, .26).At(0, .98, .38).Ball(0x8a90a4, .12, .1, .22).At(0, .9, .6).Ball(Ink, .05).At(0, .95, .8).Lathe(0x6f7488, [.1, 0, 0, .26], 5).Turn(z: -12).At(.16, 1.14, .34).Mirror().Gaze(.11, 1.02, .6, .05)
            .Rod(0x6f7488, .08, .5).At(.17, 0, .2).Mirror().Rod(0x6f7488, .08, .5).At(.17, 0, -.45).Mirror().Tube(0x8a90a4, .09, [0, .7, -.6, 0, .9, -.9, 0, 1.2, -.95], .03).Lathe(White, [0, -.08, .025, 0], 5).At(.06, .86, .68).Mirror()),
        ("mushroom", m => m.Lathe(Cream, [.26, 0, .32, .1, .26, .5, .22, .7], round: 1).Lathe(Red, [.2, .62, .64, .5, .7, .6, .54, .95, .26, 1.18, 0, 1.22], round: 1).Ball(White, .14, .05, .14).At(0, 1.2).Ball(White, .11, .05, .11).Turn(x: 50).At(0, .94, .5).Around(7).Gaze(.13, .4, .26, .07).Grin(.2, .3, .12)),
        ("spider", m => m.Ball(0x4a3f6a, .42, .4, .46).At(0, .6, -.35).Ball(0x5f528a, .3, .27, .27).At(0, .55, .2).Repeat(4, i => m.Tube(0x3a3052, .045, [.2, .55, .15 - i * .13, .62, .95, .35 - i * .28, .85, 0, .45 - i * .36], .02).Mirror()).Gaze(.12, .6, .43, .08).Dot(White, .04, .04, .02).At(.06, .76, .38).Mirror().Lathe(White, [0, -.14, .04, 0], 5).At(.07, .44, .42).Mirror().Puff(Red, .05, [0, .14, .1, 0, 0, -.14, -.1, 0]).Turn(x: -50).At(0, .95, -.25)),
        ("ghost", m => m.Lathe(new(0xdfeaff, Finish.Satin), [.2, .05, .46, 0, .42, .5, .36, .85, .2, 1.08, 0, 1.14], round: 1).Lathe(0xdfeaff, [0, -.2, .15, .08]).At(0, 0, .32).Around(6).Dot(Ink, .07, .12, .03).At(.14, .78, .33).Mirror().Dot(Ink, .08, .1, .03).At(0, .54, .4).Ball(0xdfeaff, .12, .09, .12).At(.46, .55, .15).Mirror().Ball(0xf2a0b4, .05, .03, .02).At(.25, .64, .34).Mirror()),
        ("golem", m => m.Puff(Stone, .7, [-.5, 0, .5, 0, .62, .5, .4, .7, -.4, .7, -.62, .5], 1).At(0, .35).Puff(0xa39586, .5, [-.26, 0, .26, 0, .3, .3, 0, .4, -.3, .3], 1).At(0, 1.02, .1).Dot(new(0x7fe3ff, Finish.Glow), .06, .05, .03).At(.12, 1.2, .32).Mirror().Star(new(0x7fe3ff, Finish.Glow), .16).At(0, .72, .38)
            .Puff(Stone, .36, [-.18, -.4, .18, -.4, .24, 0, -.14, .14], 1).At(.78, .72, .1).Mirror().Puff(0xa39586, .4, [-.2, 0, .2, 0, .2, .4, -.2, .4], 1).At(.28, 0).Mirror().Repeat(4, i => m.Ball(Moss, .12, .07, .12).At(i * .24 - .4, 1.04 + i % 2 * .03, .02))),
        ("treant", m => m.Lathe(Oak, [.5, 0, .34, .2, .28, .7, .34, 1.1], round: 1).Repeat(7, i => m.Ball(i % 2 == 0 ? Moss : Leaf, .36, .32, .36).At(Math.Sin(i * 1.047) * .38, 1.25 + i % 2 * .12, Math.Cos(i * 1.047) * .36)).Ball(Leaf, .4).At(0, 1.55).Dot(new(0xffd24a, Finish.Glow), .08, .06, .03).At(.12, .82, .29).Mirror().Box(Dark, .2, .05, .08).Turn(z: 20).At(.13, .9, .29).Mirror().Puff(Ink, .05, [-.15, .04, .15, .04, .1, -.08, -.1, -.08], 1).At(0, .58, .3)
            .Tube(Oak, .08, [.25, .8, 0, .62, .75, .1, .78, 1, .2], .03).Mirror()),
        ("crab", m => m.Ball(Red, .52, .3, .4).At(0, .42).Repeat(3, i => m.Tube(0xb8443a, .05, [.35, .35, .15 - i * .2, .72, .42, .2 - i * .26, .8, 0, .26 - i * .3], .02).Mirror()).Tube(Red, .08, [.4, .45, .2, .72, .5, .4, .78, .78, .45]).Mirror().Puff(Red, .18, [0, 0, .2, .12, .22, .36, .08, .26, -.02, .42, -.16, .3, -.14, .1], 1).At(.78, .78, .46).Mirror()
            .Rod(Red, .035, .2).At(.14, .66, .2).Mirror().Ball(White, .085).At(.14, .92, .2).Mirror().Dot(Ink, .04, .05, .02).At(.14, .92, .28).Mirror().Grin(.4, .39, .14)),
        ("bat", m => m.Ball(0x5a3f7a, .32, .32, .28).At(0, .75).Lathe(0x5a3f7a, [.1, 0, 0, .28], 5).Turn(z: -14).At(.16, .98).Mirror().Puff(0x7a5aa0, .05, [0, 0, .24, .3, .66, .36, .8, .02, .62, -.08, .5, -.02, .4, -.24, .26, -.1, .1, -.24]).Turn(y: -16).At(.2, .78, -.05).Mirror().Gaze(.12, .8, .25, .08).Grin(.6, .24, .12)),
        ("lich", m => m.Lathe(0x4a3a6a, [.5, 0, .46, .1, .26, .7, .2, .95], round: 1).Ball(Cream, .26, .28, .26).At(0, 1.16).Dot(Ink, .07, .08, .03).At(.1, 1.17, .23).Mirror().Dot(new(0x8af06a, Finish.Glow), .03, .035, .03).At(.1, 1.17, .255).Mirror().Repeat(4, i => m.Box(Ink, .012, .08, .02, soft: 0).At(i * .04 - .06, .96, .22)).Lathe(0x4a3a6a, [.28, .86, .36, 1, .34, 1.3, .2, 1.5, 0, 1.56], round: 1, gap: 110)
            .Group(() => m.Band(Gold, .22, .08).Lathe(Gold, [.04, .07, 0, .18], 5).At(0, 0, .2).Around(6)).At(0, 1.42).Goods(() => Equipment.Staff(m, Tier.All[5]), .72).At(.52, .7, .2).Tube(0x4a3a6a, .09, [.2, .84, .05, .42, .7, .2, .5, .74, .22])),
        ("dragon", m => m.Ball(0xc7443a, .44, .44, .5).At(0, .6, -.1).Ball(0xf3c070, .32, .34, .3).At(0, .56, .18).Tube(0xc7443a, .2, [0, .8, .1, 0, 1.1, .25, 0, 1.3, .35], .15).Ball(0xc7443a, .25, .21, .25).At(0, 1.42, .4).Ball(0xc7443a, .16, .12, .2).At(0, 1.34, .62).Dot(Ink, .02, .02, .02).At(.06, 1.38, .81).Mirror().Gaze(.12, 1.5, .6, .06)
            .Tube(Cream, .05, [.12, 1.56, .3, .18, 1.72, .18, .2, 1.86, .14], .01).Mirror().Puff(0xec8f3c, .05, [0, 0, .26, .42, .8, .54, .94, .12, .7, .04, .56, .14, .42, -.12, .26, 0, .08, -.16]).Turn(y: 20).At(.3, .9, -.3).Mirror().Tube(0xc7443a, .16, [0, .4, -.5, .3, .2, -.8, .7, .2, -.7, .85, .36, -.45], .04).Lathe(Gold, [.09, 0, 0, .16], 4).At(.85, .36, -.45)
            .Ball(0xc7443a, .14, .1, .2).At(.26, .08, .25).Mirror().Rod(0xc7443a, .12, .35).At(.26, .08, .12).Mirror()),
    ];
}
