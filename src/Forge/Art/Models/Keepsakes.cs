/*
 * Models one treasured thing for each place in All, which is the way in, as the methods are
 * private. A method sets its angle with Look, then adds parts from the main body to the details,
 * and shares nothing with the others. Outlines for Plate and Puff are x, y pairs, those for Lathe
 * are a radius and a height, and a Tube takes x, y, z triples. Moving a part before turning it
 * swings it round the origin, turning it first spins it in place, and many shapes here rest on
 * that.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Soul equipment: what a hero would never part with. It is only shown as pictures.</summary>
static class Keepsakes
{
    /// <summary>One keepsake for each hero, in the order of the heroes.</summary>
    public static readonly Action<Sculpture>[] All =
    [
        OldFaithful, LastMatch, North, TeaAtFour, DucklingsRoar, TwelfthWord, BorrowedSpoon, LongList, OtherEye, MachineZero, FoundGlasses, Dandelion,
        WrongBridge, PetBoulder, SpareEyebrows, BottomlessFlask, KeyToEverything, HomingFeather,
    ];

    /// <summary>A sword that has seen a lot, and got a medal and a plaster for it.</summary>
    static void OldFaithful(Sculpture m) => m.Look(-18, 0, -32)
        .Plate(Iron, .1, [-.17, 0, .17, 0, .17, .34, .07, .42, .17, .5, .17, 1.1, 0, 1.34, -.17, 1.1, -.17, .86, -.09, .8, -.17, .72], .03).At(0, .3)
        .Box(Gold, .74, .14, .18, soft: .05).At(0, .2).Rod(Leather, .075, .34).At(0, -.12).Ball(Gold, .12).At(0, -.16)
        .Repeat(2, i => m.Box(Cream, .14, .5, .05, soft: .02).At(0, -.25).Turn(z: 45 + i * 90).At(0, 1.08, .06))
        .Box(Red, .16, .26, .05, soft: .01).At(.26, -.02, .1).Dot(Gold, .14, .14, .05).At(.26, -.1, .12);

    /// <summary>
    /// The flame is a larger one at z -.05 behind a light one at .08, so the bright core shows. The
    /// cream tray comes .03 out of the top of the blue box, and the Group tilts box, tray and star
    /// as one.
    /// </summary>
    static void LastMatch(Sculpture m) => m.Look(-20, 8, -14)
        .Box(Pale, .15, 1.2, .15, soft: .02).At(0, -.8).Ball(Red, .15, .2, .15).At(0, .46)
        .Puff(Flame, .34, [0, -.16, .3, .02, .32, .3, .18, .56, .12, .46, 0, .96, -.16, .6, -.22, .66, -.34, .28, -.3, .02]).At(0, .5, -.05)
        .Puff(Light, .24, [0, 0, .16, .12, .12, .32, 0, .5, -.12, .32, -.16, .12]).At(0, .5, .08)
        .Group(() => m.Box(Blue, .7, .24, .44, soft: .02).Box(Cream, .5, .05, .3).At(0, .22)
            .Star(Yellow, .13).At(0, .12, .23)).Turn(z: 14).At(.16, -.98, .1);   // an empty box

    /// <summary>
    /// The boards are .4 apart and tilted by 8, 1 and -6 degrees. The three red strokes on the top
    /// one make an N. Its slanting stroke is first lowered by half its length, so it turns about
    /// its middle and stays between the uprights.
    /// </summary>
    static void North(Sculpture m) => m.Look(-22, 8)
        .Rod(Oak, .085, 1.7).At(0, -.8).Repeat(3, i => m.Plate(i == 1 ? Cream : Pale, .1, [-.5, -.15, .3, -.15, .54, 0, .3, .15, -.5, .15], .02).Turn(z: 8 - i * 7).At(.1 - i * .04, .6 - i * .4, .12))
        .Repeat(2, i => m.Box(Red, .05, .2, .03).At(i * .16 - .08, .5, .19)).Box(Red, .05, .25, .03).At(0, -.125).Turn(z: 40).At(0, .6, .19)    // all ways lead there
        .Star(Gold, .3).Scale(1, 1, 2).At(0, 1.08).Blob(Moss, .3, .12).At(0, -.8);

    /// <summary>
    /// The hands aren't lowered by half first, so they turn about their ends at the centre of the
    /// dial. An hour is 30 degrees, so -120 points at four. The double minus in the lid's knob
    /// lifts the middle leaf to 1.06, over the 1.02 of the others.
    /// </summary>
    static void TeaAtFour(Sculpture m) => m.Look(-16, 10)
        .Ball(Pink, .5, .44, .46).At(0, .4).Lathe(Gold, [.2, 0, .26, .05, .2, .1]).At(0, -.06).Lathe(Pink, [.3, .74, .2, .86, 0, .9])
        .Lathe(Gold, [.08, 0, .08, .06, 0, .06]).At(0, .88).Repeat(3, i => m.Ball(Gold, .06, .12, .05).Turn(z: 30 - i * 30).At(i * .1 - .1, 1.02 - i % 2 * -.04))
        .Tube(Pink, .12, [.42, .3, 0, .68, .42, 0, .8, .78, 0], .06).Tube(Gold, .055, [-.42, .66, 0, -.8, .64, 0, -.72, .2, 0, -.42, .24, 0])
        .Dot(White, .3, .3, .05).At(0, .42, .42).Ring(Gold, .3, .045).At(0, .42, .43)
        .Box(Ink, .045, .22, .03).At(0, .42, .47).Box(Ink, .045, .16, .03).Turn(z: -120).At(0, .42, .47);    // four

    /// <summary>
    /// The beak is two like pieces turned by 66 and 130 degrees from almost the same place, so it
    /// gapes by 64 and the red shows between them. The eyes are turned by 24 to lie on the round of
    /// the head. The brows slant the same on both sides through Mirror.
    /// </summary>
    static void DucklingsRoar(Sculpture m) => m.Look(-30, 8)
        .Ball(Yellow, .46, .38, .46).At(0, .36).Ball(Yellow, .36).At(0, .94, .08)
        .Puff(Orange, .16, [-.2, 0, .2, 0, .14, .3, -.14, .3], 1).Turn(x: 66).At(0, .98, .38)
        .Puff(Orange, .14, [-.18, 0, .18, 0, .12, .26, -.12, .26], 1).Turn(x: 130).At(0, .84, .36)
        .Ball(Red, .13, .09, .1).At(0, .91, .38)
        .Dot(Ink, .055, .075, .03).Turn(y: 24).At(.17, 1.06, .37).Mirror().Box(Ink, .2, .05, .04).Turn(z: 24).At(.17, 1.16, .36).Mirror()
        .Ball(Iron, .37, .3, .37, 0, 90).At(0, 1.14, .04).Band(Gold, .39, .09).At(0, 1.1, .04)
        .Tube(Cream, .1, [.34, 1.2, .04, .6, 1.22, .04, .64, 1.56, .04], .01).Mirror()
        .Puff(Yellow, .12, [0, 0, .34, .2, .42, -.1, .14, -.2]).Turn(y: 20).At(.36, .44, .1).Mirror().Ball(Orange, .16, .06, .2).At(.2, .02, .2).Mirror();

    /// <summary>She has used up the other eleven.</summary>
    static void TwelfthWord(Sculpture m) => m.Look(-14, 4)
        .Puff(Cream, .28, [-.62, -.34, -.3, -.44, -.5, -.84, .04, -.46, .5, -.4, .7, -.1, .66, .36, .34, .54, -.34, .54, -.68, .34, -.74, 0], 2)
        .Group(() => m.Blade(Steel, .13, .66).Turn(z: 180).At(0, -.02).Box(Plum, .4, .1, .14, soft: .04).At(0, -.06).Rod(Ink, .07, .24).At(0, .02)
            .Ball(Plum, .09).At(0, .3)).At(0, .26, .2);

    /// <summary>
    /// The bowl looks hollow because a smaller, darker ball comes out in front of the bright one:
    /// .07 + .1 against .14. The red string ends close to where the label is placed, so the two
    /// move together.
    /// </summary>
    static void BorrowedSpoon(Sculpture m) => m.Look(-16, 4, -36)
        .Ball(Steel, .34, .44, .14).At(0, .74).Ball(Iron, .25, .34, .1).At(0, .75, .07)
        .Tube(Steel, .08, [0, .36, 0, 0, 0, .05, 0, -.7, 0], .1).Ball(Steel, .14, .17, .08).At(0, -.74)
        .Tube(Red, .03, [0, -.3, .1, .12, -.36, .14, .24, -.46, .1])
        .Group(() => m.Tag()).Turn(z: 36).At(.28, -.5, .12);    // to be returned

    /// <summary>
    /// The paper is 15 cross-sections, .15 apart from 1 down to -1.1, that sway by sines of the
    /// section number. The boxes and lines must lie on it, so they turn their height back into a
    /// section: box 1 is centred at .5, and (.2 + .3) / .15 is section 3.33. The factors .5, .62,
    /// .12 and .16 stand in both places and have to agree. The last of the six boxes is red.
    /// </summary>
    static void LongList(Sculpture m) => m.Look(-20, 6)
        .Loft(Paper, Enumerable.Range(0, 15).Select(i => new[] { -.4f, .4f, .4f, -.4f }.Select((x, k) => new System.Numerics.Vector3(x + MathF.Sin(i * .5f) * .12f,
            1 - i * .15f, MathF.Sin(i * .62f) * .16f + (k < 2 ? 0 : -.03f)))))
        .Repeat(6, i => m.Box(i == 5 ? Red : Leaf, .1, .1, .04).At(-.22 + Math.Sin((.2 + i * .3) / .15 * .5) * .12, .75 - i * .3, Math.Sin((.25 + i * .3) / .15 * .62) * .16 + .03)
            .Box(Ink, .34, .05, .03).At(.08 + Math.Sin((.2 + i * .3) / .15 * .5) * .12, .77 - i * .3, Math.Sin((.25 + i * .3) / .15 * .62) * .16 + .03))
        .Rod(Paper, .12, .84).Turn(z: 90).At(.42, 1.04).Rod(Red, .16, .1).Turn(z: 90).At(-.4, 1.04).Rod(Red, .16, .1).Turn(z: 90).At(.5, 1.04)
        .Rod(Paper, .1, .8).Turn(z: 90).At(.5, -1.1, .1);

    /// <summary>
    /// The strap comes first and runs from one side of the patch to the other by way of z -.6,
    /// which leaves room for a head. The eye is laid on in steps, from the white at .1 to the glint
    /// at .23, so no layer hides the next.
    /// </summary>
    static void OtherEye(Sculpture m) => m.Look(-16, 6)
        .Tube(Dark, .05, [-.34, .28, 0, -.9, .5, -.3, -.5, .86, -.6, .5, .7, -.6, .9, .2, -.3, .34, .06, 0])
        .Puff(Ink, .26, [-.44, .3, -.2, .42, .24, .4, .46, .22, .42, -.16, .18, -.46, -.1, -.5, -.4, -.2])
        .Puff(White, .16, [-.32, 0, -.14, .18, .14, .18, .32, 0, .14, -.18, -.14, -.18]).At(0, 0, .1).Dot(Teal, .15, .15, .05).At(.03, 0, .16)
        .Dot(Ink, .08, .08, .04).At(.03, 0, .2)
        .Dot(White, .035, .035, .03).At(.07, .05, .23).Box(Dark, .46, .08, .08, soft: .03).Turn(z: -8).At(0, .27, .1);    // painted on

    /// <summary>
    /// The parts are stacked: legs to .3, body to .92, head from .98 to 1.38, with the aerial set
    /// slightly into it. A change in one height moves what is above. The hands sit where the arm
    /// tubes end, and both are mirrored.
    /// </summary>
    static void MachineZero(Sculpture m) => m.Look(-26, 12)
        .Box(Gold, .7, .62, .52, soft: .08).At(0, .3).Ring(Teal, .16, .055).Scale(.85, 1.1, 1).At(0, .58, .28)
        .Box(Iron, .54, .4, .44, soft: .07).At(0, .98).Ball(Light, .13, .13, .07).At(0, 1.18, .23).Ring(Gold, .14, .04).At(0, 1.18, .24)
        .Rod(Iron, .03, .2).At(0, 1.36).Ball(Red, .08).At(0, 1.6).Box(Iron, .22, .3, .34, soft: .06).At(.2, 0).Mirror()
        .Tube(Iron, .065, [.36, .76, 0, .6, .7, .06, .56, .42, .2]).Mirror().Ball(Gold, .11).At(.56, .4, .2).Mirror()
        .Group(() => m.Rod(Red, .04, .22).Turn(z: 90).Ring(Red, .13, .05).At(.14, .1).Ring(Red, .13, .05).At(.14, -.1)).At(.56, .86, -.1);    // to wind it up

    /// <summary>
    /// The lenses lie .02 behind the rims. The bridge spans the gap between the rings, and the side
    /// pieces start at .78, near the outer edge at .44 + .36, and run back to z -1.06.
    /// </summary>
    static void FoundGlasses(Sculpture m) => m.Look(-26, 12, 4)
        .Ring(Leather, .36, .075).At(.44, 0).Mirror().Dot(new(0xa8dcf4, Finish.Glass), .34, .34, .04).At(.44, 0, -.02).Mirror()
        .Repeat(2, i => m.Box(White, .07, .3 - i * .1, .02, soft: 0).Turn(z: -40).At(.42 + i * .12, -.08, .05)).Mirror()
        .Tube(Leather, .06, [-.12, .08, 0, 0, .16, .02, .12, .08, 0]).Tube(Leather, .055, [.78, .1, 0, .86, .12, -.5, .84, .08, -.9, .8, -.14, -1.06]).Mirror();

    /// <summary>
    /// The seeds are spread evenly over a ball. Acos of equal steps in height gives the tilt, from
    /// about 12 degrees for seed 0 to 168 for seed 45, and 137.5 degrees of turn from one to the
    /// next keeps them out of rows. Both 46s must be the same: more seeds than the divisor would
    /// take Acos below -1, which gives NaN.
    /// </summary>
    static void Dandelion(Sculpture m) => m.Look(-10, 6, 8)
        .Tube(Leaf, .05, [0, -1, 0, .08, -.4, 0, 0, .2, 0]).Ball(Hide, .16).At(0, .4)
        .Repeat(46, i => m.Group(() => m.Rod(Cream, .014, .42)
                .Lathe(White, [.02, .38, .1, .5, 0, .44], 7).Sharp()).Turn(x: Math.Acos(1 - 2 * (i + .5) / 46) * 180 / Math.PI).Turn(y: i * 137.5).At(0, .4))
        .Repeat(3, i => m.Group(() => m.Rod(Hide, .025, .2).Lathe(White, [.02, .18, .13, .3, 0, .24], 7).Sharp()).Turn(z: i * 24 - 60).At(.7 + i % 2 * .16, .3 + i * .3, .1))    // off they go
        .Puff(Leaf, .08, [0, 0, .14, .04, .3, .02, .4, .16, .56, .2, .36, .3, .16, .2]).At(.02, -.96).Mirror();

    /// <summary>
    /// The stones are lifted by .56 and then turned from 80 to -80 degrees in steps of 20, which
    /// makes the arch. Turned first, they would all stay in one spot. The front row has the two
    /// tones swapped, so that it stands out from the stones behind.
    /// </summary>
    static void WrongBridge(Sculpture m) => m.Look(-28, 20)
        .Box(0x4fa0c8, 1.5, .06, .9, soft: .02).Blob(Moss, .3, .2).At(.74, 0).Mirror()
        .Repeat(9, i => m.Box(i % 2 == 0 ? Stone : Stone.Times(.82), .22, .2, .62, soft: .03).At(0, .56).Turn(z: 80 - i * 20))
        .Repeat(9, i => m.Box(i % 2 == 0 ? Stone.Times(.9) : Stone, .2, .12, .1, soft: .03).At(0, .76, .28).Turn(z: 80 - i * 20))
        .Rod(Oak, .04, .9).At(0, .7).Plate(Red, .05, [0, 0, .5, .08, .42, .24, .5, .4, 0, .44], .01).At(.02, 1.12)
        .Group(() => m.Box(Oak, .07, .5, .07).Plate(Paper, .06, [-.24, 0, .24, 0, .24, .32, -.24, .32], .01).At(0, .36, .05)
            .Repeat(2, i => m.Box(Red, .07, .32, .04).At(0, -.16).Turn(z: 45 + i * 90).At(0, .52, .1))).At(.62, .1, .44);

    /// <summary>
    /// The lead starts at the collar and ends at .9, at the foot of the loop, whose centre is .13
    /// higher. The pupils are set further forward than the whites, and slightly inwards.
    /// </summary>
    static void PetBoulder(Sculpture m) => m.Look(-20, 14)
        .Blob(Stone, .62, .54, 9).Sharp().Turn(y: 14, z: 6).At(0, .5).Repeat(3, i => m.Blob(Moss, .14, .07).At(i * .18 - .3, .98 - i * .03, .05))
        .Ball(White, .12, .14, .08).At(.2, .64, .5).Mirror().Ball(Ink, .065, .08, .05).At(.18, .64, .57).Mirror()
        .Tube(Ink, .025, [-.12, .46, .6, 0, .4, .62, .12, .46, .6])
        .Lathe(Red, [.54, 0, .65, .03, .68, .13, .6, .16]).Turn(x: 6).At(0, .2).Dot(Gold, .13, .13, .05).At(0, .16, .66)
        .Tube(Leather, .045, [.6, .28, .1, 1, .16, .3, 1.1, .5, .2, .94, .9, 0]).Ring(Leather, .13, .045).At(.94, 1.02);    // walks itself

    /// <summary>
    /// The brow is five balls along a sine: it starts at .2, is highest at .32 for ball 2 and is
    /// down to about .22 at ball 4. The balls get flatter on the way, from .13 to .09.
    /// </summary>
    static void SpareEyebrows(Sculpture m) => m.Look(-14, 6, -4)
        .Plate(Cream, .08, [-.66, -.62, .66, -.62, .66, .62, .2, .62, .14, .78, -.14, .78, -.2, .62, -.66, .62], .02).Dot(Ink, .06, .06, .02).At(0, .68, .04)
        .Box(Teal, 1.2, .2, .04).At(0, -.58, .04)
        .Repeat(5, k => m.Ball(k % 2 == 0 ? Dark : Dark.Times(.8), .13, .13 - k * .01, .12).At(.13 + k * .1, .2 + Math.Sin(k * .75) * .12, .1)).Mirror()
        .Dot(Ink, .07, .09, .02).At(.28, -.06, .04).Mirror().Tube(Ink, .025, [-.12, -.24, .06, 0, -.3, .06, .12, -.24, .06]);

    /// <summary>
    /// The yellow bands have a radius of .412 round a body of .4, just enough to be seen. The
    /// upright stripes are moved out to z .4 before they are turned, so they go round the flask.
    /// The spill runs from the mouth to a drop at -.42, over a puddle at -.78.
    /// </summary>
    static void BottomlessFlask(Sculpture m) => m.Look(-18, 12, -6)
        .Lathe(Red, [.34, -.7, .4, -.66, .4, .3, .26, .46, .26, .56], round: 1).Band(Steel, .43, .12).At(0, -.74).Band(Steel, .42, .1).At(0, .24)
        .Repeat(2, i => m.Band(Yellow, .412, .1).At(0, -.4 + i * .34)).Repeat(3, i => m.Box(Yellow, .07, .9, .04, soft: 0).At(0, -.66, .4).Turn(y: i * 44 - 44))
        .Lathe(Orange, [.24, .5, .34, .6, .3, .7, 0, .74], round: 1).Tube(Orange, .1, [.2, .62, .1, .42, .56, .14, .48, .2, .14, .5, -.4, .14], .12)
        .Ball(Orange, .13).At(.5, -.42, .14)
        .Lathe(Orange, [.34, 0, .4, .04, 0, .08]).At(.5, -.78, .14).Repeat(2, i => m.Ball(i == 0 ? Leaf : Red, .07).At(i * .2 - .1, .74, .1));    // there is more soup

    /// <summary>
    /// The shaft reaches from -.8 to .5, where the large ring begins. The bits start .04 or .06
    /// from the middle, inside the shaft's radius of .09, so they are joined to it. Two face right
    /// and one left, with different notches.
    /// </summary>
    static void KeyToEverything(Sculpture m) => m.Look(-18, 4, -36)
        .Ring(Gold, .3, .09).At(0, .8).Ring(Gold, .16, .07).At(.34, .62).Mirror().Gem(Amethyst, .18).At(0, .8, .04)
        .Rod(Gold, .09, 1.3).At(0, -.8).Band(Gold, .15, .12).At(0, .36).Band(Gold, .13, .1).At(0, .18)
        .Plate(Gold, .1, [0, 0, .4, 0, .4, .14, .26, .14, .26, .24, .4, .24, .4, .38, 0, .38], .02).At(.04, -.78)    // a bit for every lock
        .Plate(Gold, .1, [0, 0, -.3, 0, -.36, .14, -.22, .2, -.34, .34, 0, .34], .02).At(-.04, -.7).Plate(Gold, .1, [0, 0, .26, .1, 0, .2], .02).At(.06, -.3)
        .Star(Gold, .16).Scale(1, 1, 2).At(-.22, -.18);

    /// <summary>
    /// The little house hangs at the end of the quill and is one group, so it tilts as a whole. Its
    /// roof is .4 deep over walls of .3 and begins at .32, just under their top, so there is an
    /// overhang and no gap.
    /// </summary>
    static void HomingFeather(Sculpture m) => m.Look(-12, 4, -24)
        .Puff(Teal, .14, [0, -.5, .2, -.3, .3, .1, .26, .5, .08, .96, -.14, .7, -.26, .34, -.16, .22, -.3, 0, -.2, -.3]).At(0, .1)
        .Tube(Cream, .035, [0, -.9, .06, .02, 0, .12, .04, .9, .08], .015).Puff(Cream, .1, [.02, .5, .16, .64, .08, .98, -.08, .74]).At(0, .08, .05)
        .Group(() => m.Box(Cream, .42, .34, .3, soft: .02).Plate(Red, .4, [-.3, 0, .3, 0, 0, .3], .02).At(0, .32)
            .Box(Oak, .12, .2, .04).At(0, 0, .15)).Turn(z: 24).At(-.02, -1.02, .12);
}
