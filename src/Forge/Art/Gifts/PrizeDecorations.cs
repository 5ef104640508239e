/*
 * Builds the decorations that are won as prizes, and derives a furniture model and icons from each
 * one. An entry in the table pairs a name with a builder, and Standing, Flat or Hanging turns that
 * pair into a furnishing with the right prefix and footprint. Models and Icons run through the
 * table, and Prize finds one piece for use in a picture. The builders are chains in which At,
 * Turn, Scale and Mirror apply to the part or group just before them, so their order matters.
 * Lathe lists are pairs of radius and height, and the front of a piece is towards positive z.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Decorations that are won, not bought: in the lottery, at festivals and on the pass.</summary>
static class PrizeDecorations
{
    /// <summary>
    /// Shades used by several builders below, next to the shared ones from Paints. A plain number
    /// becomes a paint by conversion; only Copper names a finish.
    /// </summary>
    static readonly Paint Snow = 0xf2f6ff, Sand = 0xeccb8a, Ginger = 0xb86a34, Sky = 0x8fc8e8, Crust = 0xd99a4e, Copper = new(0xd9743c, Finish.Metal);

    /// <summary>
    /// Only references to builders are stored here, so nothing is sculpted until a furnishing is
    /// built. Full names must be unique across this table and Decorations.All, because Prize uses
    /// Single, which throws on a second match as well as on none.
    /// </summary>
    static readonly Furnishing[] All =
    [
        Standing("cat_tower", CatTower), Standing("yarn", Yarn), Standing("fishbowl", Fishbowl), Flat("paw", PawRug), Hanging("fishbone", Fishbone),
        Standing("cake", Cake), Standing("lollipops", Lollipops), Standing("gingerbread", Gingerbread), Standing("doughnut", Doughnut), Flat("liquorice", Liquorice),
        Standing("lighthouse", Lighthouse), Standing("sandcastle", Sandcastle), Standing("parasol", Parasol), Standing("clam", Clam), Hanging("helm", Helm),
        Standing("lantern_tree", LanternTree), Standing("moon_lantern", MoonLantern), Standing("cauldron", Cauldron), Standing("steamers", Steamers),
        Standing("goose_statue", GooseStatue), Standing("bread", BreadBasket), Standing("sock_stand", SockStand), Standing("snowman", Snowman),
        Standing("apron_stand", ApronStand), Standing("till", Till), Standing("cup", Cup),
    ];

    /// <summary>
    /// The name gets its prefix here: "cup" becomes "deco_cup". The second argument of the build
    /// callback is ignored, so a prize looks the same whatever is passed there.
    /// </summary>
    internal static Furnishing Standing(string name, Func<Sculpture, Sculpture> build) => new("deco_" + name, 1, 1, 1, (m, _) => build(m));
    /// <summary>
    /// Rugs take 2 by 2 where the other two kinds take 1 by 1, so their builders may spread to a
    /// radius of about .92.
    /// </summary>
    internal static Furnishing Flat(string name, Func<Sculpture, Sculpture> build) => new("carpet_" + name, 2, 2, 1, (m, _) => build(m));
    /// <summary>
    /// Wall pieces are modelled around the origin. The group is then raised by 1.62 and pushed back
    /// by .42 as a whole, so a builder must not add the wall height itself.
    /// </summary>
    internal static Furnishing Hanging(string name, Func<Sculpture, Sculpture> build) => new("mural_" + name, 1, 1, 1, (m, _) => m.Group(() => build(m)).At(0, 1.62, -.42));

    /// <summary>
    /// Each piece is made once, for grade 1, and the file name carries that number, as in
    /// "deco_cup_1".
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Models() => All.SelectMany(piece => ModelArt.Furniture(piece, 1, $"{piece.Name}_1"));

    [Recipes]
    static IEnumerable<ArtItem> Icons() => All.SelectMany(FurnitureIcons.Of);

    /// <summary>Any decoration by its name, for pictures.</summary>
    internal static Action<Sculpture> Prize(string name) => m => All.Concat(Decorations.All).Single(piece => piece.Name == name).Build(m, Grade.Of(1));

    /// <summary>
    /// The top slab starts at .48 and is .07 thick, so the plinth ends at .55. The goose, the till
    /// and the cup all start at that height; change one and the others must follow.
    /// </summary>
    static Sculpture Plinth(this Sculpture m, Paint paint) => m
        .Box(paint, .66, .1, .66)
        .Box(paint, .52, .4, .52).At(0, .1)
        .Box(paint, .62, .07, .62).At(0, .48)
        .Box(Gold, .26, .13, .02).At(0, .24, .26);      // plate

    // ---- the cat's own

    static Sculpture CatTower(Sculpture m) => m
        .Box(Plum, .76, .1, .7)
        .Rod(Hide, .08, .75).At(-.2, .1, .12)
        .Rod(Hide, .08, 1.15).At(.18, .1, -.14)
        .Box(Pink, .4, .36, .38, soft: .07).At(.14, .1, .12)        // den
        .Dot(Ink, .11, .12, .02).At(.14, .27, .31)
        .Rod(Teal, .24, .08).At(-.2, .82, .12)
        .Lathe(Pink, [.2, 0, .3, .04, .32, .16, .25, .16, .22, .08]).At(.18, 1.22, -.14)
        .Tube(Cream, .01, [-.38, .82, .22, -.38, .56, .22])
        .Ball(Yellow, .07).At(-.38, .52, .22);

    /// <summary>
    /// The bands widen with the basket, from .32 at height .07 to .38 at height .25. Three balls
    /// lie about 120 degrees apart (2.1 radians), and the fourth rests on them in the middle at .7.
    /// Each ball is grouped with its three threads so that they move together.
    /// </summary>
    static Sculpture Yarn(Sculpture m) => m
        .Lathe(Pale, [.28, 0, .38, .32, .41, .34, .41, .39, .34, .36])
        .Repeat(3, i => m.Band(Wood, .32 + i * .03, .03).At(0, .07 + i * .09))
        .Repeat(4, i => m.Group(() => m
            .Ball(new[] { Red, Teal, Yellow, Plum }[i], .18)
            .Repeat(3, k => m.Ring(new[] { Red, Teal, Yellow, Plum }[i].Times(1.2), .175, .014).Turn(y: k * 24 - 24, z: i * 40)))
            .At(i == 3 ? 0 : Math.Sin(i * 2.1) * .19, i == 3 ? .7 : .46, i == 3 ? 0 : Math.Cos(i * 2.1) * .19))
        .Rod(Steel, .014, .6).Turn(z: 24).At(.02, .56).Mirror();    // needles

    /// <summary>
    /// The fish reaches a depth of .35 while the glass has a radius of .32, so its front stands out
    /// of the bowl and is not seen only through the glass.
    /// </summary>
    static Sculpture Fishbowl(Sculpture m) => m
        .Lathe(Oak, [.26, 0, .27, .05, .07, .14, .06, .5, .28, .58, .28, .63], round: 1)
        .Ball(new(0x7fd4ee, Finish.Glass), .32, to: 55).At(0, .92)
        .Band(Glass, .23, .06).At(0, 1.16)
        .Ball(Orange, .12, .08, .05).At(-.03, .94, .3)              // the fish
        .Plate(Orange, .03, [0, 0, .1, .08, .1, -.08]).At(.06, .94, .31)
        .Dot(Ink, .016, .016, .01).At(-.09, .96, .34);

    /// <summary>
    /// The layers end at .02, .026 and .034. These small steps keep their top faces from lying in
    /// one plane and flickering. The toes sit on an arc of radius .62 at -.99, -.33, .33 and .99
    /// radians, evenly to both sides.
    /// </summary>
    static Sculpture PawRug(Sculpture m) => m
        .Rod(Plum, .92, .02)
        .Rod(Cream, .84, .02).At(0, .006)
        .Rod(Pink, .34, .02).Scale(1.2, 1, 1).At(0, .014, .22)
        .Repeat(4, i => m.Rod(Pink, .15, .02).At(Math.Sin(i * .66 - .99) * .62, .014, .14 - Math.Cos(i * .66 - .99) * .62));

    /// <summary>
    /// Each rib is .04 shorter than the last and starts .02 higher, which keeps it centred on the
    /// spine: the first runs from -.15 to .15, the fourth from -.09 to .09.
    /// </summary>
    static Sculpture Fishbone(Sculpture m) => m
        .Plate(Oak, .06, [-.44, -.26, .44, -.26, .44, .26, -.44, .26], round: 1)
        .Box(White, .5, .03, .04).At(.02, -.015, .05)
        .Repeat(4, i => m.Box(White, .03, .3 - i * .04, .04).At(i * .09 - .1, i * .02 - .15, .05))
        .Plate(White, .06, [-.38, 0, -.18, -.15, -.18, .15]).At(0, 0, .06)
        .Plate(White, .04, [.24, 0, .38, -.13, .38, .13]).At(0, 0, .05)
        .Dot(Ink, .022, .022, .01).At(-.25, .03, .09);

    // ---- sweet tooth

    static Sculpture Cake(Sculpture m) => m
        .Lathe(Gold, [.24, 0, .07, .08, .06, .28, .44, .34, .44, .37])
        .Repeat(3, i => m
            .Rod(i == 1 ? White : Pink, .38 - i * .1, .26).At(0, .37 + i * .26)
            .Ball(i == 1 ? Pink : White, .055).At(0, .62 + i * .26, .35 - i * .1).Around(12 - i * 3))
        .Ball(Ruby, .09).At(0, 1.23);

    /// <summary>
    /// The sweets are rods turned on their side, reaching from -.035 to .035 in depth, so the white
    /// rings at .035 lie on the front face. The sticks tilt by -20, 0 and 20 degrees, and the
    /// middle one stands higher.
    /// </summary>
    static Sculpture Lollipops(Sculpture m) => m
        .Rod(Teal, .2, .34, .26)
        .Band(White, .27, .06).At(0, .3)
        .Repeat(3, i => m.Group(() => m
            .Rod(White, .022, .8)
            .Rod(new[] { Yellow, Red, Blue }[i], .2, .07).Turn(x: 90).At(0, .92, -.035)
            .Ring(White, .13, .022).At(0, .92, .035)
            .Ring(White, .05, .022).At(0, .92, .035)).Turn(z: i * 20 - 20).At(0, i == 1 ? .42 : .18, i * .08 - .08));

    /// <summary>
    /// The sweets on the roof use whole-number division: i / 3 picks the row and i % 3 the place in
    /// it. The second row is .14 further out and .15 lower, following the slope, and Mirror repeats
    /// both rows on the other side.
    /// </summary>
    static Sculpture Gingerbread(Sculpture m) => m
        .Rod(White, .45, .08)
        .Box(Ginger, .56, .46, .5).At(0, .08)
        .Plate(Ginger, .5, [-.28, 0, .28, 0, 0, .32]).At(0, .53)
        .Box(White, .54, .07, .62).Turn(z: -48).At(.17, .65).Mirror()
        .Repeat(6, i => m.Ball(i % 2 == 0 ? Red : Leaf, .045).At(.13 + i / 3 * .14, .79 - i / 3 * .15, i % 3 * .2 - .2).Mirror())
        .Box(Pink, .16, .28, .03).At(0, .08, .25)                   // door
        .Dot(Light, .07, .07, .02).At(0, .6, .255)
        .Rod(Red, .025, .46).At(.28, .08, .25).Mirror();

    /// <summary>
    /// Twelve steps of .52 radians, about 30 degrees each, take the sprinkles once around. They
    /// circle x = .04 because the upper doughnut is shifted by that much. Turning each by another
    /// 77 degrees keeps them from lining up.
    /// </summary>
    static Sculpture Doughnut(Sculpture m) => m
        .Repeat(2, i => m
            .Ring(Crust, .28, .15).Turn(x: 90).At(i * .04, .15 + i * .28)
            .Ring(i == 0 ? Dark : Pink, .28, .135).Turn(x: 90).At(i * .04, .195 + i * .28))
        .Repeat(12, i => m.Box(new[] { White, Yellow, Teal }[i % 3], .07, .02, .022, soft: 0).Turn(y: i * 77).At(.04 + Math.Sin(i * .52) * .27, .6, Math.Cos(i * .52) * .27));

    /// <summary>
    /// A stripe is .34 wide at a length of .84, which is about 23 degrees. Eight of them fill
    /// roughly half the circle, so red and white come out nearly equal. The plate is made upright
    /// and has to be turned by 90 degrees to lie flat.
    /// </summary>
    static Sculpture Liquorice(Sculpture m) => m
        .Rod(White, .92, .02)
        .Group(() => m.Plate(Red, .012, [0, 0, -.17, .84, .17, .84], 0).Turn(x: 90).At(0, .024)).Around(8)
        .Rod(Leaf, .16, .02).At(0, .02);

    // ---- by the sea

    static Sculpture Lighthouse(Sculpture m) => m
        .Blob(Stone, .42, .14).At(0, .1)
        .Repeat(4, i => m.Rod(i % 2 == 0 ? White : Red, .28 - i * .03, .28, .25 - i * .03).At(0, .16 + i * .27))
        .Rod(Coal, .26, .05).At(0, 1.24)
        .Rod(Light, .14, .22).At(0, 1.29)
        .Rod(Coal, .014, .22).At(.15, 1.29).Around(6)
        .Lathe(Red, [.23, 0, .04, .2, 0, .26]).At(0, 1.5)
        .Box(Blue, .12, .18, .04).At(0, .2, .26);

    /// <summary>
    /// Tower and roof are placed at one corner inside a group, and Around then repeats the pair for
    /// all four corners. The five battlements start at .83, just under the top of the keep at .84,
    /// so no gap shows.
    /// </summary>
    static Sculpture Sandcastle(Sculpture m) => m
        .Rod(Sand.Times(.92), .47, .08)
        .Box(Sand, .5, .28, .5).At(0, .08)
        .Group(() => m.Rod(Sand, .12, .44, .1).At(.24, .08, .24).Lathe(Sand.Times(1.06), [.13, 0, 0, .16]).At(.24, .52, .24)).Around(4)
        .Rod(Sand, .17, .5, .14).At(0, .34)
        .Box(Sand, .07, .07, .07).At(.11, .83).Around(5)
        .Rod(Oak, .012, .34).At(0, .84)
        .Plate(Red, .02, [0, 0, .2, .06, 0, .13]).At(0, 1.04)
        .Dot(Dark, .07, .11, .02).At(0, .17, .25);

    /// <summary>
    /// The canopy is four rings that must meet edge to edge. Ring i goes from radius .56 - .14i in
    /// to .42 - .14i, which is where the next begins. The first rises from 1.24 to 1.34, the second
    /// from 1.34 to 1.422, the third to 1.486: the quadratic term adds up the shrinking rises. The
    /// whole shade is scaled by .88, but the ball and the sand are not.
    /// </summary>
    static Sculpture Parasol(Sculpture m) => m
        .Blob(Sand, .42, .1).At(0, .06)
        .Group(() => m
            .Rod(White, .025, 1.5)
            .Repeat(4, i => m.Lathe(i % 2 == 0 ? Teal : White, [.56 - i * .14, 0, .42 - i * .14, .1 - i * .018], 10).At(0, 1.24 + i * .1 - i * (i - 1) * .009))
            .Ball(Gold, .04).At(0, 1.56), .88).Turn(z: 2)
        .Ball(Red, .15).At(.22, .26, .18)                           // beach ball
        .Ring(White, .135, .03).Turn(y: 40).At(.22, .26, .18);

    /// <summary>
    /// The order of the moves makes the fan: a rib is first pushed away from the hinge, then turned
    /// about it by -51 to 51 degrees, and only then carried to the hinge's place. Moving it there
    /// before the turn would swing it around the wrong point.
    /// </summary>
    static Sculpture Clam(Sculpture m) => m
        .Blob(Sand, .45, .08).At(0, .05)
        .Repeat(7, i => m.Ball(i % 2 == 0 ? Pink : Cream, .1, .07, .32).At(0, 0, .3).Turn(y: i * 17 - 51).At(0, .16, -.24))
        .Repeat(7, i => m.Ball(i % 2 == 0 ? Pink : Cream, .11, .36, .06).At(0, .33).Turn(z: i * 17 - 51).At(0, .16, -.26))
        .Ball(new(0xfdf6ff, Finish.Glass), .17).At(0, .37, .05);

    /// <summary>
    /// A spoke and its handle form one group, turned about the hub in steps of 45 degrees. The hub
    /// stays at the origin because Hanging lifts the wheel to the wall.
    /// </summary>
    static Sculpture Helm(Sculpture m) => m
        .Ring(Oak, .3, .045).At(0, 0, .05)
        .Repeat(8, i => m.Group(() => m.Rod(Wood, .022, .42).Ball(Wood, .035, .06).At(0, .42)).Turn(z: i * 45).At(0, 0, .05))
        .Dot(Gold, .09, .09, .07).At(0, 0, .06);

    // ---- festivals

    static Sculpture PaperLantern(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Ball(paint with { Finish = Finish.Glow }, 1, .85)
        .Rod(Dark, .4, .2).At(0, .74)
        .Rod(Dark, .4, .2).At(0, -.94)
        .Rod(Red, .1, .5).At(0, -1.4), size);

    /// <summary>
    /// Branches climb from .72 to 1.52 while each turns 137 degrees further, so none hangs straight
    /// above its neighbour. The lantern groups its own parts, which is why one At can move it.
    /// </summary>
    static Sculpture LanternTree(Sculpture m) => m
        .Rod(Blue, .22, .3, .28)
        .Rod(Dark, .05, 1.4, .035).At(0, .2)
        .Repeat(6, i => m.Group(() => m
            .Tube(Dark, .022, [0, 0, 0, .16, .16, 0, .34, .12, 0])
            .PaperLantern(i % 2 == 0 ? Orange : Yellow, .13).At(.34, -.02)).Turn(y: i * 137).At(0, .72 + i * .16));

    /// <summary>
    /// Eyes and cheeks are set on the surface of the moon, whose radius is .3. For an eye at .09
    /// sideways and .04 up, the depth is the root of .09 - .0081 - .0016, about .28. If the moon's
    /// size changes, these depths have to change too.
    /// </summary>
    static Sculpture MoonLantern(Sculpture m) => m
        .Box(Dark, .7, .1, .36)
        .Ring(Red, .46, .04).At(0, .72)
        .Box(Red, .1, .2, .1).At(0, .1)
        .Ball(Light, .3).At(0, .72)
        .Dot(Ink, .022, .03, .02).At(.09, .76, .285).Mirror()
        .Dot(Pink, .04, .025, .02).At(.16, .68, .25).Mirror()
        .Puff(White, .1, [-.2, 0, .2, 0, .22, .1, .06, .18, -.14, .12]).At(.2, .34, .18)
        .PaperLantern(Orange, .08).At(.42, 1.02, .06).Mirror();

    /// <summary>
    /// The soup ends at .75 and the pieces are centred at .76, so they float half sunk. The puffs
    /// of steam grow from .07 to .12 as they rise from .92 to 1.26.
    /// </summary>
    static Sculpture Cauldron(Sculpture m) => m
        .Ball(Stone, .1, .08).At(.32, .06).Around(8)
        .Lathe(Flame, [.2, 0, .16, .14, 0, .26]).At(0, .02)
        .Lathe(Copper, [.16, .2, .38, .32, .42, .56, .34, .72, .4, .78, .33, .78, .31, .7], round: 1)
        .Rod(Red, .33, .03).At(0, .72)                              // soup
        .Repeat(4, i => m.Ball(i % 2 == 0 ? Cream : Leaf, .06, .04).At(Math.Sin(i * 1.7) * .18, .76, Math.Cos(i * 1.7) * .18))
        .Rod(Wood, .025, .6).Turn(z: -28).At(.1, .7)
        .Repeat(3, i => m.Ball(White, .07 + i * .025).At(-.1 + i % 2 * .08, .92 + i * .17));

    /// <summary>
    /// Stands with its base at the origin and does not group its parts, so a caller that wants to
    /// move it must wrap it in a group, as Steamers does.
    /// </summary>
    static Sculpture Dumpling(this Sculpture m) => m
        .Lathe(Cream, [.1, 0, .17, .05, .15, .14, .04, .21, .05, .25, 0, .26], round: 1)
        .Dot(Ink, .013, .018, .01).At(.05, .1, .158).Mirror();

    /// <summary>
    /// Odd baskets are shifted by .04 to make the stack uneven. The top one is odd and ends at .79,
    /// so the dumplings are centred on .04 and stand at .78, slightly sunk in.
    /// </summary>
    static Sculpture Steamers(Sculpture m) => m
        .Repeat(4, i => m
            .Rod(Pale, .36, .19).At(i % 2 * .04, i * .2)
            .Band(i % 2 == 0 ? Red : Wood, .375, .05).At(i % 2 * .04, i * .2 + .14))
        .Repeat(3, i => m.Group(() => m.Dumpling()).At(.04 + Math.Sin(i * 2.1) * .18, .78, Math.Cos(i * 2.1) * .18));

    /// <summary>
    /// Reuses the monster's own builder at .6 of its size, so a change to the goose changes its
    /// statue as well.
    /// </summary>
    static Sculpture GooseStatue(Sculpture m) => m
        .Plinth(Sky)
        .Group(() => Monsters.Get("goose")(m), .6).At(0, .55);

    /// <summary>
    /// The loaf is centred on the origin instead of standing on it; the cuts lie at depth .088,
    /// close to its surface at .1.
    /// </summary>
    static Sculpture Loaf(this Sculpture m) => m
        .Ball(Crust, .1, .36)
        .Repeat(3, i => m.Ball(Cream, .06, .018, .02).Turn(z: 25).At(0, i * .12 - .04, .088));

    /// <summary>
    /// The loaves fan outwards, from x = .2 tilted by -22 degrees to x = -.2 tilted by 22.
    /// Alternating height and depth keeps neighbours from running into each other.
    /// </summary>
    static Sculpture BreadBasket(Sculpture m) => m
        .Rod(Wood, .24, .56, .33)
        .Band(Sky, .35, .12).At(0, .46)
        .Repeat(5, i => m.Group(() => m.Loaf()).Turn(z: i * 11 - 22).At(.2 - i * .1, .74 + i % 2 * .12, i % 2 == 0 ? .08 : -.1));

    /// <summary>
    /// The opening is at the origin and the sock hangs below it, so a caller places it by its upper
    /// end. Stripes follow every .11 from -.04 down, and zero stripes leave only the toe in the
    /// trim colour.
    /// </summary>
    static Sculpture Sock(this Sculpture m, Paint wool, Paint trim, int stripes = 2) => m.Group(() => m
        .Tube(wool, .06, [0, 0, 0, 0, -.26, 0, .02, -.3, 0, .15, -.33, 0])
        .Ball(trim, .062).At(.15, -.33)
        .Repeat(stripes, i => m.Band(trim, .072, .05).At(0, -.04 - i * .11)));

    /// <summary>
    /// SockStand reads two rows of three, at index i + row * 3, so it needs at least six entries;
    /// with fewer it would fail with an index out of range.
    /// </summary>
    static readonly (Paint Wool, Paint Trim, int Stripes, double Size)[] Strays =
        [(Red, White, 2, 1), (Yellow, Dark, 0, 1.2), (Teal, Orange, 1, .8), (White, Blue, 3, .9), (Plum, Yellow, 1, 1.1), (Leaf, Red, 2, .95)];

    /// <summary>
    /// The socks' openings lie .02 below the middle of their bar and a little in front of it. This
    /// holds for both rows, since bar and socks rise by the same .52.
    /// </summary>
    static Sculpture SockStand(Sculpture m) => m
        .Blob(Snow, .4, .08).At(0, .05)
        .Rod(Oak, .035, 1.45)
        .Star(Yellow, .16).At(0, 1.55)
        .Repeat(2, row => m
            .Rod(Oak, .02, .8).Turn(z: 90).At(.4, .78 + row * .52, .05)
            .Repeat(3, i => m.Group(() => m.Sock(Strays[i + row * 3].Wool, Strays[i + row * 3].Trim, Strays[i + row * 3].Stripes), Strays[i + row * 3].Size)
                .At(i * .3 - .34, .76 + row * .52, .1)));

    /// <summary>
    /// The hat is a sock turned upside down, enlarged and then squashed in height. The second
    /// button sits at depth .33 instead of .35 because the belly curves back there.
    /// </summary>
    static Sculpture Snowman(Sculpture m) => m
        .Ball(Snow, .36).At(0, .32)
        .Ball(Snow, .26).At(0, .8)
        .Band(Teal, .24, .1).At(0, .58)                             // scarf
        .Dot(Ink, .028, .034, .02).At(.09, .87, .235).Mirror()
        .Lathe(Orange, [.04, 0, 0, .2]).Turn(x: 90).At(0, .8, .24)
        .Repeat(2, i => m.Dot(i == 0 ? Red : Yellow, .045, .045, .03).At(0, .3 + i * .15, .35 - i * .02))
        .Tube(Dark, .018, [.28, .48, 0, .48, .7, 0]).Mirror()
        .Group(() => m.Sock(Red, White), 1.9).Turn(z: 180).Scale(1.3, .6, 1.3).At(0, .98);

    // ---- the pass

    static Sculpture ApronStand(Sculpture m) => m
        .Lathe(Oak, [.28, 0, .28, .05, .05, .12, .04, .6])
        .Lathe(Cream, [.2, .55, .23, .7, .17, .95, .26, 1.2, .08, 1.32, .06, 1.4], round: 1).Scale(1, 1, .7)
        .Ball(Oak, .08).At(0, 1.44)
        .Plate(Teal, .04, [-.27, .16, .27, .16, .2, .92, .13, 1.2, -.13, 1.2, -.2, .92]).At(0, 0, .19)
        .Box(Yellow, .26, .17, .03).At(0, .55, .22)                 // pocket
        .Star(Gold, .08).At(0, 1.05, .22);

    /// <summary>
    /// The keys form two rows of three: i % 3 gives the column, i / 3 the row, and the upper row
    /// lies .02 further back. The last key, at the upper right, is the red one.
    /// </summary>
    static Sculpture Till(Sculpture m) => m
        .Plinth(Plum)
        .Box(Gold, .58, .16, .5).At(0, .55)
        .Box(Gold, .52, .3, .42, .75).At(0, .7, -.03)
        .Repeat(6, i => m.Ball(i == 5 ? Red : White, .04).At(i % 3 * .13 - .13, .78 + i / 3 * .1, .18 - i / 3 * .02))
        .Box(Gold, .36, .2, .1).At(0, 1, -.06)
        .Box(Light, .28, .12, .02).At(0, 1.04)
        .Tube(Iron, .02, [.26, .8, 0, .38, .8, 0, .38, 1, .06])
        .Ball(Red, .05).At(.38, 1.02, .06);

    /// <summary>
    /// After the lip at .84 the profile turns inwards and down to .6, which makes the cup hollow.
    /// The gem is .61 above the cup's foot, where the bowl's radius is about .27, so a depth of .28
    /// sets it on the surface.
    /// </summary>
    static Sculpture Cup(Sculpture m) => m
        .Plinth(Dark)
        .Lathe(Gold, [.2, 0, .2, .05, .05, .12, .05, .3, .24, .44, .31, .8, .34, .84, .28, .84, .2, .6], round: 1).At(0, .55)
        .Ring(Gold, .14, .03).At(.35, 1.16).Mirror()
        .Gem(Ruby, .09).At(0, 1.16, .28);
}
