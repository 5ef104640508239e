/*
 * Defines two dungeon characters, a landlord and a walking chest. Landlord copies one townsperson
 * with a new colour, size and body extras, and its OnBody callback adds the cloak before putting
 * the bill in the right arm. That lookup runs when the static field is set up and throws unless
 * exactly one person matches. Mimic raises Chest by .34 and adds the legs below it.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Characters that only appear in the dungeon.</summary>
static class Dwellers
{
    /// <summary>The banker, after work.</summary>
    public static readonly Person Landlord = People.Townsfolk.Single(p => p.Name == "town_vito") with { Top = 0x6a2f4a, Size = 1.15f, OnBody = m => m.Cloak().InHand(Person.RightArm, () => Bill(m)) };

    /// <summary>
    /// The red lining is narrower than the dark cloth and sits nearer the body, at z -.125 against
    /// -.16, so a dark edge shows round it. Both share the 10 degree turn and must keep it
    /// together.
    /// </summary>
    static Sculpture Cloak(this Sculpture m) => m
        .Plate(0x3a3048, .05, [-.2, 0, .2, 0, .5, -.66, .25, -.72, 0, -.66, -.25, -.72, -.5, -.66]).Turn(x: 10).At(0, .86, -.16)
        .Plate(Red, .03, [-.18, 0, .18, 0, .46, -.62, 0, -.62, -.46, -.62]).Turn(x: 10).At(0, .85, -.125)
        .Lathe(0x3a3048, [.19, .78, .3, .92, .4, 1.08], gap: 150).Lathe(Red, [.18, .79, .28, .92, .375, 1.07], gap: 156);

    /// <summary>The bill for the rent.</summary>
    static void Bill(Sculpture m) => m.Group(() => m.Box(Paper, .26, .36, .02).Repeat(4, i => m.Box(i == 0 ? Red : Ink, i == 0 ? .17 : .13, .022, .03, soft: 0).At(0, .28 - i * .065))).At(0, -.34, .07);

    /// <summary>A chest with knees, one of them with a plaster.</summary>
    public static void Mimic(Sculpture m) => m
        .Group(() => Chest(m)).At(0, .34)
            .Tube(Hide, .062, [.2, .36, .06, .27, .24, .2]).Mirror().Tube(Hide, .055, [.27, .24, .2, .25, .06, .06]).Mirror()
            .Ball(0xe8907a, .095).At(.27, .24, .21).Mirror().Ball(Dark, .1, .07, .16, -30).At(.26, .03, .11).Mirror()
            .Repeat(2, i => m.Box(White, .15, .045, .03).Turn(z: i * 90 - 45).At(i * .032 + .254, .24, .3));

    /// <summary>
    /// The lid's rod is .88 long, so once laid on its side it needs the .44 shift to be centred.
    /// Teeth run from x -.35 to .35.
    /// </summary>
    static Sculpture Chest(Sculpture m) => m.Box(Oak, .9, .4, .6).Box(Ink, .8, .1, .5).At(0, .4).Group(() => m.Rod(Wood, .3, .88).Turn(z: 90).Scale(1, .85, 1).At(.44, 0)
            .Box(Gold, .1, .3, .64, soft: .02).At(.3, 0).Mirror()).Turn(x: -28).At(0, .56, -.08)
        .Repeat(6, i => m.Lathe(White, [.05, 0, 0, .12], 5).At(i * .14 - .35, .4, .27))
        .Puff(Red, .06, [-.1, 0, .1, 0, .1, .3, 0, .36, -.1, .3]).Turn(x: 116).At(0, .42, .22).Gaze(.18, .72, .22, .09);
}
