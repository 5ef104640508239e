/*
 * Builds eight rings on the Sculpture passed by the caller, which selects a builder from All. The
 * band lies around the origin, and in most builders it comes from Hoop, while MermaidTail draws
 * its own open loop. Ornaments start near y .4, low enough to sink into the top of the band, and
 * grow upward from there. Look comes first, since Hoop sets no view.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Rings
{
    /// <summary>One ring for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [CurtainRing, OnionRing, Bow, MermaidTail, Wineglass, DaisyChain, Several, Coal];

    /// <summary>
    /// The band's centre line has radius .38, so its top is at about .38 + thick, or .465 by
    /// default. An ornament that starts higher than that floats. The scale deepens the band in z
    /// without changing its outline.
    /// </summary>
    static Sculpture Hoop(this Sculpture m, Paint paint, double thick = .085) => m.Ring(paint, .38, thick).Scale(1, 1, 1.3);

    /// <summary>A curtain ring with the curtain still in it.</summary>
    static void CurtainRing(Sculpture m, Tier t) => m.Look(-20, 8)
        .Hoop(Pale, .1).Plate(Gold, .2, [-.3, 0, .3, 0, .4, .14, .4, .38, .24, .56, -.24, .56, -.4, .38, -.4, .14]).At(0, .36)
        .Plate(0x5d4a86, .04, [-.24, .07, .24, .07, .31, .16, .31, .36, .2, .48, -.2, .48, -.31, .36, -.31, .16], 0).At(0, .36, .1)
        .Puff(0xd8303a, .14, [0, .49, -.2, .49, -.32, .37, -.32, .16, -.25, .06, -.17, .07, -.2, .2, -.1, .34], 0).At(0, .36, .13).Mirror()    // for a very small stage
        .Fine(() => m.Ball(Gold, .05, .03, .04).At(-.25, .56, .2).Mirror());

    /// <summary>
    /// The eight lines follow the onion's profile by hand: at height .56 the onion has radius .33
    /// and the line z .32. A new profile needs new line points. Steps of 45 degrees close the
    /// circle.
    /// </summary>
    static void OnionRing(Sculpture m, Tier t) => m.Look(-30, 14, -12)
        .Hoop(t.Metal, .1).Lathe(new(0xe09a45, Finish.Satin), [.1, .36, .25, .42, .33, .56, .24, .7, .07, .78, .04, .86], round: 1)
        .Fine(() => m.Repeat(8, i => m.Tube(0xb8682c, .014, [0, .4, .2, 0, .56, .32, 0, .71, .2, 0, .82, .06]).Turn(y: i * 45)))
        .Tube(Leaf, .06, [0, .76, 0, .06, .9, 0, .22, .98, 0], .015).Tube(Leaf, .06, [0, .76, 0, -.06, .92, 0, -.14, 1.06, 0], .015);

    /// <summary>
    /// One loop and one tail are drawn and mirrored. They meet at x 0, where the gem at z .18
    /// covers the join.
    /// </summary>
    static void Bow(Sculpture m, Tier t) => m.Look(-24, 12, -8)
        .Hoop(t.Metal).Puff(t.Cloth, .26, [0, .06, .24, .26, .5, .26, .52, -.14, .26, -.18, 0, -.06]).At(0, .48, .06).Mirror()
        .Puff(t.Cloth, .1, [0, 0, .1, 0, .36, -.42, .2, -.38, .14, -.5], 0).At(0, .46, .1).Mirror().Gem(t.Gem, .17).At(0, .48, .18);

    /// <summary>A mermaid's tail that goes all the way round.</summary>
    static void MermaidTail(Sculpture m, Tier t) => m.Look(-22, 10, -6)
        .Tube(t.Trim, .14, [.34, .2, 0, .42, -.02, 0, .3, -.3, 0, 0, -.42, 0, -.3, -.3, 0, -.42, .04, 0, -.26, .34, 0, -.06, .5, 0], .06)
        .Fine(() => m.Repeat(9, i => m.Dot(t.Gem, .075, .06, .03).At(0, .4, .125 - i * .005).Turn(z: -100 - i * 20)))    // scales
        .Group(() => m.Puff(t.Gem, .14, [0, -.14, .2, -.06, .46, .08, .62, .4, .42, .3, .2, .26, 0, .12], 1).Mirror()).Turn(z: -10).At(-.02, .58, .04)
        .Ball(White, .14).At(.33, .3, .04);

    /// <summary>
    /// The parts overlap on the way up: the stem ends at .6 and the bowl starts at .56, the bowl
    /// ends at .84 and the glass starts at .83. The glass profile comes back down inside, which
    /// gives the wall its thickness.
    /// </summary>
    static void Wineglass(Sculpture m, Tier t) => m.Look(-28, 14, -8)
        .Hoop(t.Metal).Lathe(t.Metal, [.17, .42, .05, .48, .05, .6]).Lathe(t.Gem, [.05, .56, .2, .62, .29, .76, .3, .84], round: 1)
        .Lathe(Glass, [.3, .83, .28, 1.02, .25, 1.02, .26, .86]);

    /// <summary>
    /// The small daisies move out to the band's radius of .38 first and are turned afterwards, so
    /// they travel round the ring. Turns of 130 and 230 put them at about (-.29, -.24) and (.29,
    /// -.24).
    /// </summary>
    static void DaisyChain(Sculpture m, Tier t) => m.Look(-22, 10, -8)
        .Hoop(t.Cloth, .095).Group(() => m.Daisy(), .86).At(0, .52, .12)
        .Repeat(2, i => m.Group(() => m.Daisy(), .3).At(0, .38, .13).Turn(z: i * 100 + 130));

    /// <summary>
    /// The small rings first spin on their own upright axis, then drop by .52 and swing by -30 and
    /// 30, which puts them at about x -.26 and .26 under the large one. The gem is turned by -90 to
    /// face up, out of its setting.
    /// </summary>
    static void Several(Sculpture m, Tier t) => m.Look(-24, 14, -8)
        .Group(() => m.Hoop(t.Metal, .08)).At(0, .06).Lathe(t.Trim, [.1, .42, .22, .58], 6).Gem(t.Gem, .23).Turn(x: -90).At(0, .6)
        .Repeat(2, i => m.Ring(i == 1 ? t.Trim : t.Metal, .2, .058).Turn(y: 50 - i * 20).At(0, -.52).Turn(z: i * 60 - 30));    // and two others

    /// <summary>
    /// The lump and the gem are placed separately, so moving or turning the lump means working out
    /// a new spot on its front for the gem.
    /// </summary>
    static void Coal(Sculpture m, Tier t) => m.Look(-28, 16, -8)
        .Hoop(t.Metal, .1).Blob(0x66515f, .43, .38, 7).Sharp().Turn(y: 20, z: 14).At(0, .68).Gem(t.Gem, .27).Turn(x: -14, y: 24).At(.13, .7, .31);
}
