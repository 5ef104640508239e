/*
 * Builds the finer decorations and lists them in All, each with its name and with Standing,
 * Hanging or Flat for the way it is placed. The builders take no grade, so their shapes are fixed.
 * Standing pieces are built up from y = 0, while the clock and the window are centred on the
 * origin and grow towards +z. Most parts are stacked by plain numbers, so a new height for one
 * part means moving those that rest on it.
 */
using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.PrizeDecorations;

namespace Morvex.Forge.Art;

/// <summary>Decorations that the furniture store only sells at higher keeper levels.</summary>
static class FineDecorations
{
    /// <summary>
    /// Static fields are set in the order they are written, so Bright is still null while this list
    /// is made. The list may only pass the builders on; they read Bright when they run.
    /// </summary>
    public static readonly Furnishing[] All =
    [
        Standing("umbrellas", Umbrellas), Hanging("cuckoo", CuckooClock), Standing("birdcage", Birdcage), Standing("gramophone", Gramophone), Standing("chess", Chess),
        Standing("ship", Ship), Flat("compass", CompassRug), Hanging("rose_window", RoseWindow), Standing("orrery", Orrery), Standing("throne", Throne),
    ];

    /// <summary>
    /// Umbrellas reads the first three paints by index and RoseWindow counts through four, so a
    /// shorter list would fail.
    /// </summary>
    static readonly Paint[] Bright = [Red, Teal, Yellow, Plum];

    /// <summary>
    /// The top ends exactly at `height`, where callers put the next part. The height must be more
    /// than .24, or the neck would run back down into the foot.
    /// </summary>
    static Sculpture Pedestal(this Sculpture m, Paint paint, double height) =>
        m.Lathe(paint, [.28, 0, .28, .05, .08, .14, .06, height - .1, .16, height - .04, .16, height], round: 1);

    /// <summary>
    /// Each umbrella leans and moves off the middle before its turn about y, so the three lean
    /// outwards in different directions. Each is .06 higher than the last.
    /// </summary>
    static Sculpture Umbrellas(Sculpture m) => m
        .Lathe(Blue, [.22, 0, .27, .3, .23, .58, .27, .64, .2, .62], round: 1)
        .Band(White, .28, .08).At(0, .26)
        .Repeat(3, i => m.Group(() => m
            .Lathe(Bright[i], [.03, 0, .11, .62, .13, .8, .02, .84], 6).Sharp()
            .Band(Cream, .115, .05).At(0, .56)
            .Tube(Dark, .022, [0, .8, 0, 0, 1.1, 0, .07, 1.17, 0, .13, 1.08, 0])).Turn(z: -9).At(.05, .2 + i * .06).Turn(y: i * 120 + 20));

    /// <summary>
    /// The roof's 42 degrees follow the gable, which rises .24 over .26. The hands are turned
    /// before they move, so they pivot on the dial's middle. Both chains start at -.2, the case's
    /// lower edge: -.4 + .2 and -.52 + .32.
    /// </summary>
    static Sculpture CuckooClock(Sculpture m) => m
        .Plate(Wood, .16, [-.26, -.2, .26, -.2, .26, .24, 0, .48, -.26, .24])
        .Box(Moss, .5, .06, .24).Turn(z: -42).At(.17, .33, .03).Mirror()                     // roof
        .Dot(Gold, .18, .18, .02).At(0, 0, .08).Dot(Paper, .15, .15, .025).At(0, 0, .09)
        .Box(Ink, .02, .12, .01).At(0, 0, .12).Box(Ink, .02, .09, .01).Turn(z: -110).At(0, 0, .12)
        .Box(Ink, .13, .13, .02).At(0, .21, .08)
        .Ball(Yellow, .06).At(0, .27, .17).Rod(Orange, .022, .07, 0).Turn(x: 90).At(0, .27, .22)   // the bird
        .Repeat(2, i => m.Rod(Gold, .008, .2 + i * .12).At(i * .24 - .12, -.4 - i * .12).Ball(Dark, .045, .09).At(i * .24 - .12, -.46 - i * .12));

    /// <summary>
    /// The bars run from -42 to 222 degrees in steps of 33, which leaves a gap of 96 degrees at the
    /// front, so the bird can be seen.
    /// </summary>
    static Sculpture Birdcage(Sculpture m) => m
        .Pedestal(Dark, .72)
        .Rod(Gold, .33, .05).At(0, .72)
        .Repeat(9, i => m.Tube(Gold, .012, [.3, .75, 0, .3, 1.2, 0, .22, 1.42, 0, 0, 1.5, 0]).Turn(y: i * 33 - 42))
        .Ring(Gold, .06, .016).At(0, 1.56)
        .Rod(Pale, .014, .56).Turn(z: 90).At(.28, .94)                                       // perch
        .Ball(Teal, .1, .12).At(0, 1.06).Ball(Teal, .075).At(0, 1.2, .03).Ball(Yellow, .07, .08).At(0, 1.05, .05)
        .Rod(Orange, .025, .07, 0).Turn(x: 90).At(0, 1.19, .1)
        .Ball(Ink, .014).At(.035, 1.22, .095).Mirror();

    /// <summary>
    /// The horn's outline runs out to the rim and then back inside to the axis, which makes it
    /// hollow. Its foot must stay near the end of the tube at (0, 1.06, -.2).
    /// </summary>
    static Sculpture Gramophone(Sculpture m) => m
        .Box(Dark, .07, .3, .07).At(.24, 0, .24).Around(4)
        .Box(Oak, .62, .38, .62).At(0, .28)
        .Box(Dark, .46, .24, .02).At(0, .35, .31).Ball(Gold, .03).At(0, .47, .33)
        .Rod(Ink, .25, .025).At(0, .66).Rod(Red, .08, .03).At(0, .66)                        // record
        .Tube(Gold, .035, [.2, .66, -.24, .2, .9, -.28, 0, 1.06, -.2])
        .Lathe(Gold, [.04, 0, .09, .2, .18, .36, .33, .46, .31, .47, .14, .36, 0, .1], 10).Turn(x: 62).At(0, 1.05, -.22);

    /// <summary>
    /// Adding the row i / 4 shifts the colours by one in each row; without it the board would have
    /// stripes. Pieces 0 to 5 stand on the columns 0, 3, 2, 1, 0, 3 and the rows 3, 2, 3, 1, 0, 1,
    /// so no two share a square.
    /// </summary>
    static Sculpture Chess(Sculpture m) => m
        .Pedestal(Oak, .62)
        .Box(Dark, .8, .07, .8).At(0, .62)
        .Repeat(16, i => m.Box((i + i / 4) % 2 == 0 ? Cream : Teal, .17, .015, .17, soft: 0).At(i % 4 * .17 - .255, .69, i / 4 * .17 - .255))
        .Repeat(6, i => m.Group(() => m
            .Lathe(i < 3 ? White : Coal, [.06, 0, .06, .02, .025, .06, .025, .12 + i % 3 * .05, .045, .14 + i % 3 * .05])
            .Ball(i % 3 == 2 ? Gold : i < 3 ? White : Coal, .042).At(0, .18 + i % 3 * .05)).At(i * 3 % 4 * .17 - .255, .7, (i < 3 ? 3 - i % 2 : i % 2) * .17 - .255));

    /// <summary>
    /// Mast, sails and flag form one group, so the second set shrinks to .84 as a whole. The masts
    /// start at .62, inside the deck.
    /// </summary>
    static Sculpture Ship(Sculpture m) => m
        .Box(Dark, .66, .4, .4).Box(Gold, .24, .1, .02).At(0, .16, .2)
        .Puff(Oak, .34, [-.44, .3, -.3, .02, .26, .02, .46, .34, .2, .22, -.24, .22]).At(0, .42)
        .Box(Red, .62, .04, .3).At(0, .6)
        .Repeat(2, i => m.Group(() => m
            .Rod(Dark, .016, .9)
            .Puff(White, .07, [-.17, .14, .17, .14, .14, .44, -.14, .44], 1).At(0, 0, .04)
            .Puff(White, .06, [-.13, .5, .13, .5, .09, .74, -.09, .74], 1).At(0, 0, .04)
            .Plate(Red, .015, [0, .8, .16, .85, 0, .9], soft: 0), 1 - i * .16).At(i * .36 - .17, .62));

    /// <summary>
    /// Each smaller disc is a little thicker than the one below, so its top shows and no two
    /// surfaces coincide. The long and the short points differ by .004 in height for the same
    /// reason.
    /// </summary>
    static Sculpture CompassRug(Sculpture m) => m
        .Rod(Gold.Times(.9) with { Finish = Finish.Matte }, .95, .012).Rod(0x27406e, .88, .016).Rod(Cream, .62, .019).Rod(0x27406e, .58, .022)
        .Repeat(8, i => m.Flat(i == 0 ? Red : i % 2 == 0 ? Cream : Yellow, [-.12, .12, 0, 0, .12, .12, 0, i % 2 == 0 ? .84 : .54]).Turn(x: -90).At(0, .03 - i % 2 * .004).Turn(y: i * 45))
        .Rod(Yellow, .08, .035);

    /// <summary>
    /// Panes are moved out and then turned, which sets them in a circle. Four paints for eight
    /// panes give opposite panes the same colour.
    /// </summary>
    static Sculpture RoseWindow(Sculpture m) => m
        .Dot(Coal, .45, .45, .04).Ring(Stone, .43, .045).At(0, 0, .02)
        .Repeat(8, i => m.Dot(Bright[i % 4].Times(1.15) with { Finish = Finish.Glow }, .085, .135, .03).At(0, .255, .03).Turn(z: i * 45))
        .Dot(Light, .09, .09, .04).At(0, 0, .03).Ring(Gold, .1, .016).At(0, 0, .05);

    /// <summary>
    /// Each planet is moved by its ring's own radius and grouped with it, so it stays on the ring.
    /// The turn about z comes first and slides it along the ring; the second turn tilts both.
    /// </summary>
    static Sculpture Orrery(Sculpture m) => m
        .Pedestal(Plum, .66)
        .Rod(Gold, .03, .45).At(0, .66)
        .Ball(Light, .13).At(0, 1.14)
        .Repeat(3, i => m.Group(() => m.Ring(Gold, .24 + i * .08, .014).Ball(i == 0 ? Ruby : i == 1 ? Aqua : Sapphire, .05 + i * .012).At(0, .24 + i * .08))
            .Turn(z: i * 130).Turn(x: 70 - i * 34, y: i * 40).At(0, 1.14))
        .Star(Gold, .08).At(0, 1.62);

    /// <summary>
    /// The jewels follow the tips of the back: the side tips are at 1.06 + .36 = 1.42, and the
    /// sapphires sit at 1.45. If the back changes, they must move too.
    /// </summary>
    static Sculpture Throne(Sculpture m) => m
        .Box(Plum, .88, .08, .84)
        .Box(Gold, .66, .3, .58).At(0, .08)
        .Box(Red, .54, .12, .52, soft: .06).At(0, .38, .04)
        .Plate(Gold, .1, [-.34, 0, .34, 0, .36, 1.06, .18, .96, 0, 1.22, -.18, .96, -.36, 1.06]).At(0, .36, -.27)
        .Box(Red, .48, .72, .08, soft: .04).At(0, .5, -.2)
        .Box(Gold, .1, .28, .52).At(.32, .38).Mirror().Ball(Gold, .075).At(.32, .68, .24).Mirror()
        .Ball(Sapphire, .05).At(.35, 1.45, -.27).Mirror().Gem(Ruby, .08).At(0, 1.36, -.2);
}
