/*
 * Makes the pictures, models and sound of the faction gifts. Methods marked Recipes return the
 * ArtItems, and they hand the drawing methods on as delegates. Chests pairs three tiers with a
 * closed and an open lid and draws each pair through Chest, which calls Lid. Decorations turns
 * each entry of Pieces into furniture and two icons from the same build method, so a change to a
 * piece shows in all of them. Sounds scores the opening of a chest.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Gifts from the factions: three chests, and a decoration for the shop from each.</summary>
static class FactionGifts
{
    /// <summary>
    /// The lid is built with its back edge near z 0, so that Chest can swing it there like a hinge.
    /// Each rod is laid along x before Bend presses its lower half flat, since only then is Y the
    /// height of the barrel. The result is about .29 high. Its straps centre on .365, in line with
    /// those of the box.
    /// </summary>
    static Sculpture Lid(this Sculpture m, Tier tier, Paint wood) => m
        .Rod(wood, .34, 1).Turn(z: 90).Bend(p => p with { Y = Math.Max(p.Y, 0) * .85f }).At(.5, 0, .33)
        .Rod(tier.Metal, .365, .11).Turn(z: 90).Bend(p => p with { Y = Math.Max(p.Y, -.01f) * .85f }).At(.42, 0, .33).Mirror() // straps
        .Box(tier.Metal, 1.04, .06, .72).At(0, -.02, .33)                                   // rim
        .Box(Red, .9, .03, .58).At(0, -.035, .33)                                           // lining
        .If(tier.Level > 1, () => m.Gem(tier.Gem, .1).Turn(x: -45).At(0, .22, .58))
        .If(tier.Level > 4, () => m.Lathe(Gold, [.06, 0, 0, .18], 5).At(0, 0, .11).Around(6).Band(Gold, .16, .07)).At(0, .26, .33); // a small crown

    /// <summary>
    /// The lid turns about its back edge first and then moves to the rear top of the box, at z
    /// -.33. In the open chest every third ball is a gem; as i % 3 also picks the row, the gems all
    /// lie at the back.
    /// </summary>
    static void Chest(Sculpture m, Tier tier, Paint wood, bool open) => m
        .Box(wood, .92, .5, .62, top: 1.08)
        .Box(tier.Metal, .11, .5, .68, top: 1.06).At(.365, 0).Mirror()                      // straps
        .Box(tier.Metal, 1, .08, .68)                                                       // foot
        .Box(Gold, .2, .24, .06, soft: .025).At(0, .27, .34)                                // lock
        .Dot(Ink, .03, .05, .02).At(0, .38, .375)
        .If(open, () => m.Box(Light, .86, .03, .54).At(0, .49).Repeat(9, i => m.Ball(i % 3 == 0 ? tier.Gem : Gold, .1, .08).At(i * .085 - .34, .54 + i % 2 * .03, i % 3 * .14 - .14)))
        .Group(() => m.Lid(tier, wood)).Turn(x: open ? -100 : 0).At(0, .51, -.33)
        .Look(-24, 16);

    /// <summary>
    /// Gives six pictures, chest_1 to chest_3 and the same names with _open. They share one frame,
    /// high enough for the raised lid, so open and closed versions are framed alike.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Chests() =>
        from chest in new (Tier Tier, Paint Wood)[] { (Tier.All[0], Wood), (Tier.All[2], Teal), (Tier.All[4], Plum) }.Index()
        from open in new[] { false, true }
        select PictureArt.Photo($"UI/Legion/chest_{chest.Index + 1}{(open ? "_open" : "")}", 360, m => Chest(m, chest.Item.Tier, chest.Item.Wood, open),
            frame: [new(-.68f, -.16f, 0), new(.68f, 1.24f, 0)]);

    static void KnightedSapling(Sculpture m) => m
        .Lathe(Gold, [.2, 0, .3, .3, .33, .32, .33, .4, .25, .4]).Rod(Dark, .26, .04).At(0, .36)  // pot
        .Rod(Oak, .07, .6).At(0, .38)
        .Ball(Moss, .36, .32).At(0, 1.14)
        .Ball(Leaf, .17).At(0, 1.02, .28).Around(5)
        .Ball(Steel, .3, .28, .3, 0).At(0, 1.3).Band(Gold, .31, .06).At(0, 1.28)                  // helmet
        .Tube(Red, .06, [0, 1.56, 0, 0, 1.74, -.04, 0, 1.72, -.24], .02)                          // plume
        .Puff(Moss, .06, [-.14, .16, .14, .16, .14, -.04, 0, -.18, -.14, -.04], 1).At(0, .66, .14) // shield
        .Star(Gold, .08).At(0, .68, .18);

    /// <summary>
    /// The stock is .56 long and moved by half of that, which centres it on the shank. The wig
    /// covers the shank's upper end at 1.28.
    /// </summary>
    static void SpeakersAnchor(Sculpture m) => m
        .Box(0x2c4a8c, .7, .2, .5).Box(White, .74, .05, .54).At(0, .2)                            // plinth
        .Rod(Steel, .055, 1).At(0, .28)
        .Tube(Steel, .06, [0, .3, 0, .26, .34, 0, .38, .6, 0], .04).Mirror()
        .Lathe(Steel, [.1, 0, 0, .2], 4).At(.38, .56).Mirror()                                    // flukes
        .Rod(Oak, .05, .56).Turn(z: 90).At(.28, 1.04)                                             // stock
        .Ball(White, .21, .17, .2).At(0, 1.36)                                                    // wig
        .Repeat(3, i => m.Ball(White, .085, .06, .12).At(.2, 1.3 - i * .1).Mirror());

    /// <summary>
    /// Three books of .11 each make a pile of .33, which is where the foot of the lamp begins.
    /// Another book means raising everything above.
    /// </summary>
    static void GraduateLamp(Sculpture m) => m
        .Repeat(3, i => m.Box(i == 1 ? Orange : Plum, .56 - i * .06, .11, .42).Turn(y: i * 22).At(0, i * .11)) // books
        .Lathe(Gold, [.14, .33, .04, .42, .035, .95, .2, 1])
        .Lathe(Light, [.16, 1, .23, 1.16, .17, 1.36], round: 1)
        .Rod(Gold, .014, .38).At(.21, 1).Around(4)
        .Rod(Coal, .2, .1).At(0, 1.35).Box(Coal, .56, .035, .56).Turn(y: 20).At(0, 1.45)          // mortarboard
        .Tube(Yellow, .015, [0, 1.5, 0, .3, 1.48, .16, .31, 1.26, .17]);

    /// <summary>
    /// The name goes into the model and both icon paths, so it must be unique, and renaming a piece
    /// renames its output.
    /// </summary>
    static readonly (string Name, Action<Sculpture> Build)[] Pieces =
        [("deco_knighted_sapling_1", KnightedSapling), ("deco_speakers_anchor_1", SpeakersAnchor), ("deco_graduate_lamp_1", GraduateLamp)];

    /// <summary>
    /// These pieces have no tiers, so the second argument of the model's builder is dropped. The
    /// cast gives the collection expression a type; without it SelectMany could not infer one.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Decorations() => Pieces.SelectMany(piece => (ArtItem[])
    [
        .. ModelArt.Furniture(new(piece.Name, 1, 1, 1, (m, _) => piece.Build(m)), 1, piece.Name),
        .. PictureArt.Pair($"FurnituresIcons/{piece.Name}", 192, $"FurnituresIcons/Small/small_{piece.Name}", piece.Build),
    ]);

    /// <summary>The lock rattles three times, the lid flies up.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Sounds() =>
    [
        SoundArt.Effect("sound_chest.wav", 1.8f, -18, m =>
        {
            // Six knocks, .11 apart, form three pairs through the alternating -.5 and .5, and they
            // grow from .25 to .5.
            for (int i = 0; i < 6; i++) m.Block(i * .11f, .25f + i * .05f, i % 2 - .5f);
            m.Drum(.7f, .6f);
            // The bells follow the drum at once and climb in steps of .07. The last one starts at
            // 1.0, which leaves .8 of the effect's 1.8 for it to fade.
            foreach (var (step, key) in new[] { 72, 76, 79, 84, 88 }.Index()) m.Bell(.72f + step * .07f, key, .3f);
        }),
    ];
}
