/*
 * Builds the models for the dungeon's cells, markers, chests and characters, and lists the photos
 * made of them. A model is a method that adds parts to the sculpture it is given; helpers for
 * shared shapes return that sculpture, so a caller can go on adding to it. Calls such as At, Turn
 * and Mirror follow the part or group they act on, so their order changes the result. Several
 * models serve more than one picture, and the gate also stands in the overview of the halls.
 */
using static Morvex.Forge.Art.DungeonProps;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Models of the things on the dungeon's cells, and of the characters who walk along them.</summary>
static class DungeonPlaces
{
    /// <summary>
    /// Paints with a finish of their own: Portal fills the magic doorways, Water the spring and the
    /// spa, and Custard the bog.
    /// </summary>
    static readonly Paint Portal = new(0xb98cff, Finish.Glow), Water = new(0x6fdcf0, Finish.Glass), Custard = new(0xffd65a, Finish.Satin);

    /// <summary>One model for each effect of a cell, shown on the board and larger in the pop-up.</summary>
    static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("none", Gate),
        ("door", m => m.Arch(Portal).Star(Light, .2).At(0, .55, .1)),
        ("go_back", WrongDoor), ("lair", Lair), ("flag_point", Flag), ("cannot_move", Decor("deco_armchair")),
        ("free_hp", Spring), ("lost_hp", Brambles), ("lost_mp", HungryStatue),
        ("cost_hp", m => m.Stall(Red).Goods(() => Provisions.Bandage(m), .62).At(-.14, .46, .14)),
        ("cost_mp", m => m.Stall(Leaf).Goods(() => Provisions.Sandwich(m), .66).At(0, .46, .16)),
        ("cost_hp_mp", Spa), ("free_buff_power_round", Echo), ("debuff_power_round", Yawns), ("more_mp_move", Spill), ("lost_hp_more_mp_move", Bog),
    ];

    /// <summary>
    /// Each place yields two pictures from one model, the large one and the one with the suffix
    /// _cell. The name in the table is part of both paths, so renaming an entry renames its files.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Places() => All.SelectMany(place => PictureArt.Pair($"SecretMap/Places/{place.Name}", 320, $"SecretMap/Places/{place.Name}_cell", place.Build));

    /// <summary>
    /// The flag, the lair and the closed chest are photographed at more than one size. The open and
    /// the closed chest share a model and a view, so swapping their pictures moves just the lid and
    /// the light.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Marks() =>
    [
        PictureArt.Photo("SecretMap/MapCells/Battle", 160, CrossedSwords),
        PictureArt.Photo("SecretMap/MapCells/Boss", 192, CrownedSkull),
        PictureArt.Photo("SecretMap/MapCells/Event", 160, Riddle),
        PictureArt.Photo("SecretMap/MapCells/Flag", 160, Flag),
        PictureArt.Photo("SecretMap/MapCells/Lair", 160, Lair),
        PictureArt.Photo("SecretMap/Places/box_cell", 160, m => Chest(m, open: false)),
        PictureArt.Photo("SecretMap/Parts/box_closed", 320, m => Chest(m, open: false)),
        PictureArt.Photo("SecretMap/Parts/box_open", 320, m => Chest(m, open: true)),
        PictureArt.Photo("SecretMap/Parts/token", 224, Hen),
        PictureArt.Photo("SecretMap/Parts/entrance", 128, m => m.Arch(Portal).Goods(() => Provisions.Dice(m, White), .8).At(0, 0, .5)),
    ];

    /// <summary>
    /// Has a recipe of its own, so a change to the list of marks does not make this large picture
    /// again.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Shopkeeper() => [PictureArt.Photo("SecretMap/Parts/shopkeeper", 512, Mole)];

    /// <summary>
    /// Each bow stone is first raised by .37, then turned by -72 to 72 degrees in steps of 36, then
    /// lifted to .68, where the posts end. Turning before raising would stack all five in one spot.
    /// The view is set here too, so callers such as Gate need no Look of their own.
    /// </summary>
    static Sculpture Arch(this Sculpture m, Paint inside) => m
        .Plate(inside, .08, [-.4, 0, .4, 0, .4, .7, .26, .98, 0, 1.08, -.26, .98, -.4, .7])
        .Repeat(2, i => m.Box(Stone, .26, .33, .3, soft: .05).At(.5, i * .34).Mirror())    // posts
        .Repeat(5, i => m.Box(Stone.Times(1.1 - i % 2 * .16), .32, .26, .32, 1.3, .05).At(0, .37).Turn(z: i * 36 - 72).At(0, .68))   // bow
        .Box(Stone.Times(.85), 1.3, .08, .6).At(0, -.06, .1)                               // step
        .Look(-18, 16);

    /// <summary>
    /// The group lets a caller's At move the stick and the flame together.
    /// </summary>
    static Sculpture Torch(this Sculpture m) => m.Group(() => m
        .Rod(Oak, .035, .3, .06)
        .Lathe(Flame, [.04, .3, .11, .4, 0, .64], round: 1));

    /// <summary>
    /// Five slats stand .25 apart from -.5 to .5, and the even ones take the awning's colour, so
    /// coloured slats are at both ends. The counter is .46 high, which is why callers put their
    /// goods at that height.
    /// </summary>
    static Sculpture Stall(this Sculpture m, Paint awning) => m
        .Box(Wood, 1.1, .46, .6)
        .Rod(Oak, .04, 1.2).At(.52, 0, -.2).Mirror()
        .Repeat(5, i => m.Box(i % 2 == 0 ? awning : White, .25, .09, .7, soft: .04).Turn(x: 20).At(i * .25 - .5, 1.14, -.02))
        .Gem(Sapphire, .13).At(0, .22, .33)
        .Look(-18, 12);

    /// <summary>
    /// Three wisps rise .46 from the height `y`, and the middle one starts .1 higher. Callers pass
    /// a height near their water's surface: .24 for the spring, .6 for the spa.
    /// </summary>
    static Sculpture Steam(this Sculpture m, double y) => m.Repeat(3, i => m.Tube(White, .045, [0, y, 0, .08, y + .16, 0, -.04, y + .32, 0, .04, y + .46, 0], .015).At(i * .26 - .26, i % 2 * .1));

    /// <summary>
    /// Public because the overview of the halls draws it as well.
    /// </summary>
    public static void Gate(Sculpture m) => m.Arch(Coal).Torch().At(.62, .55, .2);

    /// <summary>
    /// The tube climbs, bends over and ends at (-.17, .5). The cone sits there with its tip down,
    /// so the arrow points back.
    /// </summary>
    static void WrongDoor(Sculpture m) => m.Arch(Oak)
        .Tube(Red, .07, [.18, .25, .14, .22, .7, .14, -.16, .78, .14, -.17, .5, .14])      // an arrow that turns back
        .Lathe(Red, [0, -.24, .17, 0]).At(-.17, .52, .14);

    /// <summary>
    /// The fangs' profile runs from radius 0 at -.18 to .06 at 0, so the points hang downwards into
    /// the mouth.
    /// </summary>
    static void Lair(Sculpture m) => m
        .Blob(0x7a6a88, .7, .8).Sharp().At(0, .2, -.25)
        .Blob(0x8c7c98, .34).Sharp().At(.6, .02, .1).Mirror()
        .Dot(Ink, .42, .52, .1).At(0, .16, .42)                                            // mouth
        .Dot(Light, .08, .05, .03).Turn(z: 20).At(.14, .3, .53).Mirror()                   // eyes
        .Lathe(Cream, [0, -.18, .06, 0], 5).At(.2, .62, .5).Mirror()
        .Box(0x5c4c68, 1.7, .1, 1.2, soft: .05).At(0, -.4).Look(-10, 10);

    /// <summary>
    /// The coins lie in two layers of three, and the second is .07 higher, the thickness of a coin.
    /// Coins 0 and 3 share the same x but differ by .2 in depth, so the layers do not line up.
    /// </summary>
    static void Flag(Sculpture m) => m
        .Rod(Oak, .04, 1.3).Ball(Gold, .08).At(0, 1.34)
        .Puff(Plum, .1, [0, .7, .78, .74, .58, .98, .78, 1.22, 0, 1.26], 0)
        .Dot(Gold, .15, .15, .04).At(.28, .98, .05)
        .Repeat(6, i => m.Rod(Gold, .17, .07).At(i % 3 * .26 - .2, i / 3 * .07, i % 2 * .2))
        .Look(-12, 18);

    /// <summary>
    /// The stones stand in a circle of radius .56, just outside the water's .52, and hide its edge.
    /// </summary>
    static void Spring(Sculpture m) => m
        .Rod(Water, .52, .16)
        .Blob(Stone, .18, .15).At(0, .1, .56).Around(10)
        .Steam(.24)
        .Puff(Red, .16, [0, -.2, .24, .04, .14, .2, 0, .1, -.14, .2, -.24, .04], 1).At(0, 1.02)   // heart
        .Look(0, 26);

    /// <summary>
    /// Five branches 72 degrees apart fill the circle, alternately at full and at three quarters
    /// size. The thorns follow the bend of the stem: x grows as 0, .05, .2, .45, while the height
    /// climbs to .68 at the third thorn and then stays there.
    /// </summary>
    static void Brambles(Sculpture m) => m.Repeat(5, i => m.Group(() => m
        .Tube(Moss, .07, [0, 0, 0, .1, .5, 0, .4, .8, 0, .62, .5, 0], .035)
        .Repeat(4, k => m.Lathe(Cream, [.05, 0, 0, .2], 5).Turn(z: 80 - k * 42).At(k * k * .05, .24 + Math.Min(k, 2) * .22))   // thorns
        .Ball(Ruby, .08).At(.62, .45), 1 - i % 2 * .25).Turn(y: i * 72)).Look(0, 20);

    /// <summary>
    /// The base is .2 high, so the body starts at .2. The spoon is a group so that its handle and
    /// bowl move to the side together.
    /// </summary>
    static void HungryStatue(Sculpture m) => m
        .Box(Stone.Times(.85), .8, .2, .7)
        .Box(Stone, .66, .86, .56, .9, .12).At(0, .2)
        .Dot(Ink, .2, .17, .04).At(0, .56, .27)                                            // mouth
        .Dot(Ink, .05, .06, .03).At(.15, .88, .26).Mirror()
        .Plate(White, .04, [-.26, .16, .26, .16, 0, -.16]).At(0, .24, .36)                 // napkin
        .Group(() => m.Rod(Steel, .03, .7).Ball(Steel, .11, .16, .04).At(0, .8)).At(.5, .2, .2)   // spoon
        .Look(-16, 12);

    /// <summary>
    /// The tub and the water get the same scale, so the water keeps fitting as the tub becomes
    /// oval. Its surface is at .47 + .04 = .51, just under the rim at .52.
    /// </summary>
    static void Spa(Sculpture m) => m
        .Lathe(White, [.3, .1, .5, .2, .56, .52, .5, .52], round: 1).Scale(1.3, 1, .85)
        .Rod(Water, .5, .04).Scale(1.3, 1, .85).At(0, .47)
        .Ball(Gold, .09).At(.42, .08, .22).Mirror()
        .Steam(.6)
        .Gem(Sapphire, .12).At(0, .32, .48)
        .Look(-14, 22);

    /// <summary>
    /// The bell's profile turns back from radius .4 to the centre at height .1, which makes it
    /// hollow. It is tilted and moved to (.12, .83), next to the end of the tube at (.16, .84).
    /// </summary>
    static void Echo(Sculpture m) => m
        .Box(Stone, .6, .26, .5)
        .Tube(Gold, .05, [-.3, .26, 0, -.36, .62, 0, -.1, .82, 0, .16, .84, 0], .13)
        .Lathe(Gold, [.12, 0, .2, .2, .4, .34, .3, .32, 0, .1]).Turn(z: -76).At(.12, .83)  // bell
        .Repeat(3, i => m.Star(Light, .13).At(.72 + i % 2 * .14, .66 + i * .3, .1))
        .Look(-26, 12);

    /// <summary>
    /// A Z is three strokes in one group, so scale and offset apply to the whole letter. The second
    /// is 1.4 times as large and sits higher and further right.
    /// </summary>
    static void Yawns(Sculpture m) => m
        .Puff(0xb8b4f0, .44, [-.62, -.4, 0, -.34, .62, -.4, .56, 0, .62, .4, 0, .34, -.62, .4, -.56, 0], 1).Turn(x: -64).At(0, .26)
        .Repeat(2, i => m.Group(() => m
            .Tube(White, .045, [-.14, .3, 0, .14, .3, 0]).Tube(White, .045, [.14, .3, 0, -.14, 0, 0]).Tube(White, .045, [-.14, 0, 0, .14, 0, 0]), 1 + i * .4).At(i * .44 - .16, .58 + i * .2))
        .Look(-8, 16);

    /// <summary>
    /// Steps of 77 degrees instead of an even 72 put the lobes at 0, 77, 154, 231 and 308. The last
    /// gap is 52 degrees, which makes the puddle irregular.
    /// </summary>
    static Sculpture Puddle(this Sculpture m, Paint goo) => m
        .Ball(goo, .56, .12, .46, 0)
        .Repeat(5, i => m.Ball(goo, .2, .08, .18, 0).At(0, 0, .48).Turn(y: i * 77));

    static void Spill(Sculpture m) => m.Puddle(Emerald)
        .Goods(() => Equipment.Boots(m, Tier.All[4]), .6).Turn(z: 12).At(0, .4)
        .Look(-20, 26);

    /// <summary>
    /// The prongs stand at -.095, 0 and .095 and start at .52, inside the crossbar that reaches
    /// from .48 to .55, so no gap shows. The two forks lean 18 degrees to opposite sides.
    /// </summary>
    static void Bog(Sculpture m) => m.Puddle(Custard)
        .Repeat(2, i => m.Group(() => m
            .Rod(Steel, .035, .5).Box(Steel, .24, .07, .05).At(0, .48)
            .Repeat(3, k => m.Rod(Steel, .028, .26, .012).At(k * .095 - .095, .52))).Turn(z: i * 36 - 18).At(.2 - i * .4, .04))   // forks
        .Look(-10, 24);

    /// <summary>
    /// One sword is built upright, then turned and mirrored as a group, so an edit to it changes
    /// both. The swords lie at depth .12 and the shield at -.08 behind them.
    /// </summary>
    static void CrossedSwords(Sculpture m) => m
        .Group(() => m
            .Blade(Steel, .11, .9).At(0, -.22)
            .Box(Gold, .36, .08, .1).At(0, -.28)
            .Rod(Red, .045, .22).At(0, -.5)
            .Ball(Gold, .07).At(0, -.52)).Turn(z: 38).At(0, 0, .12).Mirror()
        .Rod(Red, .42, .08).Turn(x: 90).At(0, .05, -.08)                                   // shield
        .Ring(Gold, .42, .04).At(0, .05)
        .Look(0, 10);

    /// <summary>
    /// The glowing pupils lie .05 in front of the dark sockets, which would otherwise hide them.
    /// Around(6) repeats a single spike for the crown, and the group lifts band and spikes
    /// together.
    /// </summary>
    static void CrownedSkull(Sculpture m) => m
        .Ball(Cream, .46, .42, .4).At(0, .5)
        .Box(Cream, .5, .26, .4, soft: .07).At(0, 0, .1)
        .Repeat(4, i => m.Box(Ink, .02, .14, .02, soft: 0).At(i * .1 - .15, .03, .3))
        .Dot(Ink, .13, .12, .05).At(.18, .46, .34).Mirror()
        .Dot(Flame, .05, .05, .03).At(.17, .45, .39).Mirror()
        .Tube(Coal, .1, [.38, .62, 0, .66, .7, 0, .68, 1.02, 0], .01).Mirror()             // horns
        .Group(() => m.Band(Gold, .3, .14).Lathe(Gold, [.08, .1, 0, .34], 5).At(0, 0, .24).Around(6)).At(0, .84)
        .Look(-12, 10);

    /// <summary>
    /// The hook of the question mark ends at height .58, and its dot hangs below at .38, over the
    /// open book.
    /// </summary>
    static void Riddle(Sculpture m) => m
        .Box(Teal, .96, .07, .56)
        .Box(Paper, .44, .1, .5, soft: .04).Turn(z: 10).At(.22, .06).Mirror()              // open book
        .Tube(Gold, .085, [-.22, .95, 0, -.16, 1.2, 0, .2, 1.22, 0, .26, .92, 0, 0, .8, 0, 0, .58, 0])
        .Ball(Gold, .1).At(0, .38)
        .Look(-8, 20);

    /// <summary>
    /// The lid is moved forward by .3, half the chest's depth, before it turns, so it swings on its
    /// back edge instead of its middle; then it goes to the rear edge at height .44. Bend stretches
    /// x ninefold and clamps it, which makes a ball into a barrel with flat ends: x = .1 becomes .9
    /// and is cut to .45, half the chest's width. The straps end at .055, which matches the .11
    /// wide bands on the chest.
    /// </summary>
    static void Chest(Sculpture m, bool open) => m
        .Box(Plum, .9, .44, .6)
        .Box(Gold, .11, .46, .64, soft: .02).At(.31, 0).Mirror()
        .If(open, () => m.Box(Light, .76, .02, .46).At(0, .44))
        .Group(() => m
            .Ball(Plum, .3, .26, .3, 0).Bend(p => p with { X = Math.Clamp(p.X * 9, -.45f, .45f) })
            .Ball(Gold, .32, .28, .32, 0).Bend(p => p with { X = Math.Clamp(p.X * 9, -.055f, .055f) }).At(.31, 0).Mirror()
            .Plate(Gold, .08, [-.1, -.16, .1, -.16, .12, .04, 0, .1, -.12, .04]).At(0, 0, .32)
            .Dot(Ink, .03, .04, .02).At(0, -.04, .36)).At(0, 0, .3).Turn(x: open ? -72 : 0).At(0, .44, -.3)   // lid
        .Look(-24, 22);

    /// <summary>The hen who carries the team's luggage. She looks to the left.</summary>
    static void Hen(Sculpture m) => m
        .Rod(Orange, .03, .22).At(.11, 0).Mirror()
        .Ball(Orange, .08, .03, .12).At(.11, .02, .05).Mirror()                            // feet
        .Ball(White, .34, .32, .38).At(0, .48)
        .Repeat(3, i => m.Ball(White, .07, .22, .09).Turn(x: -30 - i * 20).At(0, .74 - i * .1, -.38 - i * .03))   // tail
        .Ball(Cream, .08, .17, .24).At(.32, .48).Mirror()                                  // wings
        .Ball(White, .24).At(0, .9, .16)
        .Lathe(Orange, [.08, 0, 0, .18], 6).Turn(x: 95).At(0, .87, .37)                    // beak
        .Ball(Red, .045, .08, .04).At(0, .75, .37)
        .Dot(Ink, .04, .05, .02).Turn(y: 44).At(.165, .93, .33).Mirror()
        .Band(Red, .24, .1).At(0, .66, .12)                                                // scarf
        .Lathe(Yellow, [.31, 0, .25, .04, .2, .16, 0, .22], round: 1).At(0, 1, .15)        // helmet
        .Dot(Light, .07, .07, .05).At(0, 1.1, .36)
        .Box(Leather, .36, .24, .22, soft: .07).Turn(x: -16).At(0, .72, -.2)               // pack
        .Look(-52, 14);

    /// <summary>
    /// The counter stands in front and hides the mole's lower body. Its top ends at .48 + .07 =
    /// .55, the height at which the teapot and the dice are placed.
    /// </summary>
    static void Mole(Sculpture m) => m
        .Ball(0x6a5670, .52, .6, .46).At(0, .8)
        .Ball(Pink, .13, .1, .16).At(0, .98, .48)                                          // nose
        .Ring(Gold, .13, .022).At(.17, 1.12, .42).Mirror()                                 // glasses
        .Dot(Ink, .04, .05, .02).At(.17, 1.12, .38).Mirror()
        .Box(White, .06, .1, .03).At(.035, .79, .46).Mirror()                              // teeth
        .Rod(Red, .22, .28, .17).Turn(z: -10).At(.04, 1.34)                                // fez
        .Tube(Yellow, .02, [.08, 1.62, 0, .3, 1.6, 0, .34, 1.42, 0], .04)
        .Ball(Pink, .14, .08, .14).At(.36, .6, .44).Mirror()                               // paws
        .Box(Wood, 1.4, .5, .5).At(0, 0, .45)                                              // counter
        .Box(Pale, 1.52, .07, .62).At(0, .48, .45)
        .Goods(() => Provisions.Teapot(m), .36).At(.62, .55, .6)
        .Goods(() => Provisions.Dice(m, White), .3).At(-.58, .55, .62)
        .Look(16, 10);
}
