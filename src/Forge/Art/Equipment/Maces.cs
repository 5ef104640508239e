using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Maces
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Mallet, Paperweight, DoorKnocker, SleepyBell, Gavel, MossyHeart, ThunderHammer, StoneFist];

    static readonly Paint Rock = 0x7d6a80;

    static Sculpture Shaft(this Sculpture m, Tier t) => m.Rod(t.Grip, .075, 1.1).At(0, -.3).Ball(t.Trim, .11).At(0, -.3);

    static void Mallet(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Rod(Wood, .075, 1.15).At(0, -.35)
        .Lathe(Pale, [.2, -.42, .27, -.38, .25, 0, .27, .38, .2, .42]).Turn(z: 90).At(0, .82)
        .Repeat(2, i => m.Box(Pink, .14, .5, .04, soft: .02).At(0, -.25).Turn(z: 45 - i * 90).At(.02, .84, .26 + i * .02))     // a plaster
        .Tube(Iron, .035, [-.2, 1, 0, -.2, 1.25, 0, -.06, 1.36, 0]).Rod(Iron, .08, .04).Turn(z: -60).At(-.07, 1.35);    // the nail that got away

    static void Paperweight(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t)
        .Repeat(3, i => m.Box(i == 1 ? Cream : Paper, .88, .07, .66, soft: .01).Turn(y: i * 24 - 12).At(0, .52 + i * .08))
        .Lathe(Iron.Times(.7), [.46, 0, .33, .44], 4).Sharp().Turn(y: 45).At(0, .76).Ring(t.Trim, .16, .06).At(0, 1.3);

    static void DoorKnocker(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t)
        .Box(t.Metal, .86, .84, .24, soft: .04).At(0, .46).Box(t.Cloth, .64, .74, .32, soft: .03).At(0, .46)
        .Box(t.Metal, 1, .14, .4, soft: .04).At(0, 1.26)
        .Fine(() => m.Repeat(2, i => m.Box(t.Grip, .03, .74, .02, soft: 0).At(i * .22 - .11, .46, .16)))
        .Ring(Gold, .16, .06).At(0, .84, .23).Ball(Gold, .11).At(0, 1.03, .19).Ball(Gold, .065).At(.24, .58, .18);

    static void SleepyBell(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t)
        .Lathe(t.Metal, [.43, .02, .42, .12, .3, .26, .26, .52, .14, .64, 0, .68], 10).At(0, .52).Band(t.Trim, .45, .11).At(0, .5)
        .Tube(Ink, .028, [-.2, .92, .23, -.15, .85, .26, -.07, .85, .28, -.03, .92, .29]).Tube(Ink, .028, [.07, .92, .29, .11, .85, .28, .18, .85, .26, .22, .92, .22])
        .Group(() => m.Repeat(2, i => m.Box(Light, .3, .08, .08, soft: .02).At(0, i * .24)).Box(Light, .08, .3, .07, soft: .02).Turn(z: -45).At(-.1, .04))
        .Turn(z: 32).At(.1, 1.22);                                                              // Z

    static void Gavel(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t)
        .Lathe(t.Metal, [.27, -.56, .33, -.46, .26, -.34, .26, .34, .33, .46, .27, .56]).Turn(z: 90).At(0, .84)
        .Fine(() => m.Band(t.Trim, .35, .12).Turn(z: 90).At(.52, .84).Mirror())
        .Ball(White, .34, .17, .3).At(0, 1.07)                                                  // a wig
        .Repeat(3, i => m.Ball(White, .1, .1, .1).At(.27, .98 - i * .15, .24).Mirror())
        .Ball(Ink, .04, .055, .03).At(.09, .88, .27).Mirror().Fine(() => m.Tube(Ink, .02, [-.07, .73, .25, .07, .73, .25]));

    static void MossyHeart(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t).Ball(t.Trim, .17, .1, .17).At(0, .42)
        .Puff(Stone, .46, [0, -.6, .4, -.16, .54, .14, .38, .44, .12, .36, 0, 0, -.12, .36, -.38, .44, -.54, .14, -.4, -.16]).At(0, .94)
        .Puff(t.Cloth, .56, [0, -.22, .12, -.32, .24, -.12, .44, -.1, .58, .16, .4, .49, .12, .4, 0, .02, -.12, .4, -.4, .49, -.58, .16, -.42, -.18, -.2, -.06]).At(0, .95)
        .Flower(White, .2).At(.22, 1.02, .27).Fine(() => m.Flower(Yellow, .13).At(-.24, .96, .26));

    static void ThunderHammer(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Rod(t.Grip, .09, .6).At(0, .1).Ring(t.Trim, .11, .045).At(0, 0)
        .Box(t.Metal, .84, .5, .46, soft: .08).At(0, .66).Box(t.Trim, .12, .56, .52, soft: .04).At(.32, .63).Mirror()
        .Plate(Light, .1, [.12, .5, -.26, -.06, -.04, -.06, -.14, -.5, .26, .12, .04, .12]).Scale(1.1, 1.1, 1).At(0, .92, .26);

    static void StoneFist(Sculpture m, Tier t) => m.Look(-28, 12, -32)
        .Shaft(t).Box(Flame, .68, .46, .42, soft: .1).At(0, .64).Box(Rock, .72, .5, .24, soft: .1).At(0, .62, -.1)
        .Repeat(4, i => m.Lathe(Rock, [0, -.24, .1, -.18, .11, .12, 0, .22], round: 1).Scale(1, 1, 1.8).At(i * .19 - .285, 1.02 - Math.Abs(i - 1.4) * .03, .15))
        .Lathe(Rock, [0, -.3, .11, -.2, .12, .2, 0, .3], round: 1).Turn(z: 104).At(.06, .7, .3).Band(t.Metal, .34, .18).At(0, .48);
}
