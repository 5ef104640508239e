/*
 * Builds low-poly models of food and small goods by chaining calls that add parts to the
 * `Sculpture` passed in and return it. `At`, `Turn`, `Mirror` and `Around` change only the latest
 * part, and a finished `Group` or `Repeat` counts as one, so the order in a chain matters. `Turn`
 * rotates about the origin and therefore comes before `At`. `Look` only stores the picture's view
 * and moves no corners.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Small things that are used up, and curiosities for pictures.</summary>
static class Provisions
{
    public static void Sandwich(Sculpture m) => m.Look(-30, 26).Puff(Hide, .7, [-.5, 0, .5, 0, .5, .1, -.5, .1])
        .Puff(Leaf, .8, [-.54, .1, .54, .1, .52, .16, -.52, .16]).Box(Yellow, .92, .05, .66).At(0, .15).Box(Red, .86, .07, .6).At(0, .2)
        .Puff(Hide, .72, [-.5, .26, .5, .26, .4, .48, -.4, .48], 2);
    /// <summary>
    /// The cup's profile folds inward over the rim at .46 and ends at .4, where `Loft` closes it;
    /// the disc from .4 to .42 lies on that floor, below the rim.
    /// </summary>
    public static void Tea(Sculpture m) => m.Look(-25, 24).Lathe(White, [.3, 0, .42, .03, .44, .06])
        .Lathe(Teal, [.16, .05, .28, .2, .33, .46, .29, .46, .26, .4], round: 1).Rod(0xb8693a, .27, .02).At(0, .4).Ring(Teal, .12, .035).At(.4, .3)
        .Repeat(2, i => m.Tube(White, .03, [i * .16 - .08, .5, 0, i * .16 - .02, .65, 0, i * .16 - .1, .8, 0], .01));
    /// <summary>
    /// `Mirror` follows `Turn` and `At`, so the second brow gets the opposite slope and lands at x
    /// = -.13.
    /// </summary>
    public static void Teapot(Sculpture m) => m.Look(-20, 14).Ball(Red, .42, .36, .42).At(0, .38).Lathe(Red, [.28, .62, .2, .74, 0, .77]).Ball(Gold, .07).At(0, .82)
        .Tube(Red, .1, [.32, .32, 0, .56, .42, 0, .66, .68, 0], .06).Tube(Red, .05, [-.32, .6, 0, -.66, .6, 0, -.6, .25, 0, -.34, .24, 0])
        .Dot(Ink, .05, .06, .02).At(.13, .44, .41).Mirror().Box(Ink, .14, .035, .03).Turn(z: 24).At(.13, .54, .4).Mirror();
    /// <summary>
    /// `Group` makes the duck one part; otherwise `Turn` and `At` would move only its eye. Duck 0
    /// stands on the roll's end, 1 and 2 lie on the strip at x = .42 and .78.
    /// </summary>
    public static void Bandage(Sculpture m) => m.Look(-30, 20).Rod(White, .34, .4).Turn(x: 90).At(0, .34).Rod(Cream, .12, .42).Turn(x: 90).At(0, .34, -.01)
        .Box(White, .9, .05, .4).At(.45, 0, .2)
        .Repeat(3, i => m.Group(() => m.Duck()).Turn(x: i == 0 ? 0 : -90).At(i == 0 ? 0 : i * .36 + .06, i == 0 ? .3 : .05, i == 0 ? .41 : .24));
    /// <summary>The duck that is printed on bandages.</summary>
    static Sculpture Duck(this Sculpture m) => m.Dot(Yellow, .13, .085, .03).Dot(Yellow, .075, .07, .03).At(.08, .11).Puff(Orange, .05, [0, -.03, .09, 0, 0, .04], 0).At(.15, .1, .02).Dot(Ink, .018, .018, .02).At(.1, .13, .03);
    /// <summary>
    /// The purple core runs from .09 to .63, sinking .01 into both wooden discs so that no gap
    /// shows.
    /// </summary>
    public static void Thread(Sculpture m) => m.Look(-25, 20, 8).Rod(Wood, .3, .1).Rod(Wood, .3, .1).At(0, .62).Rod(0xb55cf2, .24, .54).At(0, .09)
        .Repeat(5, i => m.Band(0xc98af8, .25, .06).At(0, .12 + i * .1)).Tube(0xb55cf2, .025, [.22, .2, .1, .5, .1, .2, .6, .4, .1]).Star(Light, .1).At(.6, .5, .1);
    public static void Apron(Sculpture m) => m.Look(-15, 6).Puff(Teal, .2, [-.42, -.55, .42, -.55, .46, 0, .22, .1, .2, .5, -.2, .5, -.22, .1, -.46, 0], 1)
        .Tube(Cream, .035, [-.18, .48, 0, -.1, .76, 0, .1, .76, 0, .18, .48, 0]).Box(Cream, .46, .22, .05).At(0, -.32, .1)
        .Tube(Cream, .03, [.42, 0, 0, .66, -.06, 0, .7, -.25, 0]).Mirror();
    /// <summary>
    /// The inner `Group` keeps box and pips together when the second die is turned by 36 degrees.
    /// </summary>
    public static void Dice(Sculpture m, Paint paint) => m.Look(-30, 24).Repeat(2, i => m.Group(() => m.Box(paint, .5, .5, .5, soft: .07)
        .Dot(Ink, .07, .07, .02).At(0, .25, .25).Dot(Ink, .055, .055, .02).At(.14, .11, .25).Dot(Ink, .055, .055, .02).At(-.14, .39, .25)
        .Repeat(2, k => m.Dot(Ink, .055, .055, .02).Turn(x: -90).At(k * .24 - .12, .5, k * .24 - .12))).Turn(y: i * 36).At(i * .62 - .3, 0, i * .2));
    public static void Purse(Sculpture m) => m.Look(-20, 16).Lathe(Leather, [.3, 0, .5, .12, .48, .4, .24, .62, .3, .76], round: 1).Band(Gold, .27, .09).At(0, .58)
        .Repeat(4, i => m.Rod(Gold, .16, .06).Turn(x: i * 20).At(i * .24 - .3, .02 + i % 2 * .05, .5)).Dot(Gold, .13, .13, .03).At(0, .3, .5);
    /// <summary>
    /// `Around` copies just the ball, 72 degrees apart; centred at the disc's top, each is half
    /// sunk.
    /// </summary>
    public static void Biscuit(Sculpture m) => m.Rod(Pale, .34, .1).Ball(Dark, .05).At(.2, .1).Around(5);
    /// <summary>
    /// The mast ends at .28 + 1.1 = 1.38, within the flag's span of 1.26 to 1.4, so moving one
    /// means moving the other.
    /// </summary>
    public static void Ship(Sculpture m) => m.Look(-25, 12).Puff(Wood, .46, [-.5, .3, .6, .34, .4, .02, -.36, 0], 1).Box(Pale, .95, .05, .4).At(0, .27)
        .Rod(Oak, .035, 1.1).At(0, .28).Puff(White, .2, [-.04, .45, .44, .5, .36, .82, -.04, 1.2], 1).At(.06, 0, .04)
        .Puff(Cream, .16, [-.06, .45, -.42, .48, -.06, 1.1], 1).Plate(Red, .03, [0, 0, .26, .07, 0, .14]).At(0, 1.26);
}
