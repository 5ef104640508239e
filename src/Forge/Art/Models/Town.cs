/*
 * Models the buildings of a town and the things that stand around them. Town.All pairs numbers and
 * names with build actions, and Street.All pairs names with theirs; the actions draw nothing until
 * someone calls them with a Sculpture. Most shops come from Home, which picks one of three house
 * bodies and hangs a tool above the door, while the places that yield goods share a few bodies
 * that take the goods as an action. Raise draws a house and then adds street things by level. Town
 * finds those in Street.All by name with Single, so a name that is missing or there twice throws
 * when drawn.
 */
using System.Numerics;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// A building of the town, under its number; what it stands for hangs above the door.
sealed record House(int Id, string Name, Action<Sculpture> Build);

/// <summary>
/// Models stand on y 0 around the middle, with the front towards positive z. Parts overlap a little
/// where they meet, so a new height often has to be carried on to the parts above it. In Home any
/// shape other than 0 and 1 gives the gabled house. The numbers in All jump from 14 to 19, so look
/// a house up by its Id and not by its place in the array. In Raise, side is 0 or 1, and side * 3 -
/// 1.5 turns that into left and right.
/// </summary>
static class Town
{
    /// Storeys, walls and roof make the look; the sign tells what is done there.
    static House Home(int id, string name, int shape, Paint wall, Paint roof, Action<Sculpture> sign, double size = .62) => new(id, name, m => _ = shape switch
    {
        0 => Cottage(m, wall, roof, () => m.Goods(() => sign(m), size)),
        1 => Tower(m, wall, roof, () => m.Goods(() => sign(m), size)),
        _ => Gabled(m, wall, roof, () => m.Goods(() => sign(m), size)),
    });

    /// <summary>
    /// Here z is just before the wall: callers pass .01 more than its front, such as 1.01 for a
    /// wall that ends at 1. The leaf comes out .04 further than the frame around it, and the step
    /// lies before both. When a wall gets deeper, the z given here has to follow.
    /// </summary>
    static Sculpture Door(this Sculpture m, double z) => m.Box(Oak, .72, 1.24, .1, soft: .04).At(0, .26, z - .03).Box(Wood, .58, 1.14, .12, soft: .04).At(0, .28, z)
        .Ball(Gold, .045).At(.19, .8, z + .08).Box(Stone, .9, .14, .4, soft: .04).At(0, .12, z + .15);

    /// <summary>
    /// The point given is the bottom middle of the pane. The frame starts .06 lower and is .12
    /// larger both ways, so it shows .06 on each side. Frame, pane and bars share z but are .08, .1
    /// and .12 deep, so each stands .01 before the last; with equal depths their fronts would lie
    /// in one plane and flicker. The flower box hangs below the pane, with blossoms from x - .2 to
    /// x + .19.
    /// </summary>
    static Sculpture Window(this Sculpture m, double x, double y, double z, bool flowers = true) => m.Box(Oak, .52, .62, .08, soft: .02).At(x, y - .06, z)
        .Box(Light, .4, .5, .1, soft: .01).At(x, y, z).Box(Oak, .045, .5, .12, soft: .01).At(x, y, z).Box(Oak, .42, .045, .12, soft: .01).At(x, y + .23, z)
        .If(flowers, () => m.Box(Wood, .56, .12, .16, soft: .02).At(x, y - .17, z + .08)
        .Repeat(4, i => m.Ball(i % 2 == 0 ? Red : Yellow, .06).At(x + i * .13 - .2, y - .03, z + .1)));

    /// <summary>
    /// Here x and y give the ridge, from which each row goes .28 out and .27 down; row 4 is at x
    /// 1.32, y -1.08. That step falls at about 44 degrees, the default slope. Another slope tilts
    /// the single rows but leaves the step as it is. Mirror makes the other half around the ridge,
    /// so the shift to x, y and z must come after it, on the whole Group; that lets the farm have
    /// its shed off the middle.
    /// </summary>
    static Sculpture Tiles(this Sculpture m, Paint roof, double x, double y, double depth, int rows = 5, double slope = -44, double z = 0) => m.Group(() => m.Repeat(rows, i => m.Box(roof, .46, .12, depth, soft: .05).Turn(z: slope).At(.2 + i * .28, -i * .27).Mirror())).At(x, y, z);

    /// <summary>
    /// The walls end at 1.75, where the triangle of the gable starts; its tip at 2.9 lies just
    /// under the ridge beam at 2.95. A rod grows upward from its foot, so the beam is laid back by
    /// a turn and starts at -1.28, half its length, to be centred. The inner posts at .42 flank the
    /// door. The sign is drawn around its own origin and then put before the gable.
    /// </summary>
    static Sculpture Cottage(Sculpture m, Paint wall, Paint roof, Action sign) => m
        .Box(Stone, 2.6, .3, 2.2, soft: .05).Box(wall, 2.4, 1.5, 2).At(0, .25).Plate(wall, 1.9, [-1.2, 0, 1.2, 0, 0, 1.15], .01).At(0, 1.75)
        .Box(Oak, .16, 1.5, .1).At(1.2, .28, 1).Mirror().Box(Oak, .16, 1.5, .1).At(.42, .28, 1).Mirror().Box(Oak, 2.6, .16, 2.2).At(0, 1.65).Tiles(roof, 0, 2.76, 2.5)
        .Rod(Oak, .12, 2.56).Turn(x: 90).At(0, 2.95, -1.28).Box(Stone, .36, .9, .36).At(.7, 2.3, -.4).Door(1.01).Window(.81, .8, 1).Window(-.81, .8, 1)
        .Group(sign).At(0, 2.15, 1.05);

    /// <summary>
    /// The door needs a flat wall: on the round one, of radius .82, its edges would stand off by
    /// about .08. So a porch is set before the tower, with its front at .95, and the door goes
    /// there. The wall reaches up to 3.1 and into the roof, which starts at 3.02 and is wider, so
    /// no gap shows. The gold ball sits on the roof's tip at 4.77.
    /// </summary>
    static Sculpture Tower(Sculpture m, Paint wall, Paint roof, Action sign) => m
        .Box(Stone, 2.2, .3, 2, soft: .05).Rod(wall, .82, 2.9).At(0, .2).Band(Oak, .87, .12).At(0, 1.72)
        .Lathe(roof, [1.08, 0, 1.1, .06, .7, .55, .32, 1.2, 0, 1.75], round: 1).At(0, 3.02).Ball(Gold, .09).At(0, 4.8)
        .Box(wall, 1, 1.2, .8).At(0, .2, .55).Tiles(roof, 0, 1.75, 1.1, 3).Window(0, 2.25, .8).Door(.96).Group(sign).At(0, 1.62, 1.06)
        .Lathe(Stone, [.2, 0, .26, .04, .2, .5, .18, .5]).At(.85, .1, .7).Ball(Moss, .26).At(.85, .72, .7);

    /// <summary>
    /// The upper floor is deeper than the stone one, with its front at about 1.07 against .95. That
    /// is why the two pairs of windows have different z values, and why the door uses .96. The
    /// beams at 1.48 and 2.8 cover the seams at 1.55 and 2.85, so they must move with the storeys.
    /// Only the upper windows have flowers.
    /// </summary>
    static Sculpture Gabled(Sculpture m, Paint wall, Paint roof, Action sign) => m
        .Box(Stone, 2.7, .3, 2.2, soft: .05).Box(Stone, 2.3, 1.35, 1.9, soft: .04).At(0, .2).Box(wall, 2.6, 1.3, 2.15).At(0, 1.55)
        .Plate(wall, 2, [-1.3, 0, 1.3, 0, 0, 1.25], .01).At(0, 2.85)
        .Box(Oak, 2.7, .14, 2.25).At(0, 1.48).Box(Oak, 2.7, .12, 2.25).At(0, 2.8).Box(Oak, .13, 1.3, .1).At(1.24, 1.55, 1.06).Mirror()
        .Box(Oak, .1, 1.3, .06, soft: .01).Turn(z: 38).At(1.2, 1.62, 1.07).Mirror()
        .Tiles(roof, 0, 3.98, 2.6, 5).Rod(Oak, .12, 2.66).Turn(x: 90).At(0, 4.17, -1.33).Box(Stone, .4, 1, .4).At(-.75, 3.4, -.4).Door(.96).Window(.6, 1.98, 1.07)
        .Window(-.6, 1.98, 1.07).Window(.78, .7, .95, false).Window(-.78, .7, .95, false).Group(sign).At(0, 3.25, 1.06);

    /// <summary>
    /// The clock is built in layers from back to front: the face ends at z .35, the ring lies there
    /// and the hands at .37, before a turret wall that ends at .3. Both hands start near the centre
    /// at 4.25, one up and one to the right, so it shows three o'clock. The turret's roof has four
    /// sides and is turned by 45 degrees, as its corners would otherwise stand over the middle of
    /// the walls. The crown in the gable is drawn here, since the hall has no sign from Home.
    /// </summary>
    static void Hall(Sculpture m) => m
        .Box(Stone, 4, .3, 2.8, soft: .05).Box(Stone, 1.8, .18, 3.3, soft: .04).Box(0xf3e4c4, 3.6, 2, 2.2).At(0, .25).Box(Oak, 3.75, .16, 2.35).At(0, 2.2)
        .Tiles(Red, 0, 3.6, 2.6, 6, -38).Plate(0xf3e4c4, 2, [-1.7, 0, 1.7, 0, 0, 1.3], .01).At(0, 2.3)
        .Rod(White, .13, 2).At(.55, .25, 1.25).Mirror().Rod(White, .13, 2).At(1.5, .25, 1.25).Mirror().Box(White, 3.5, .16, .4).At(0, 2.22, 1.25).Door(1.12)
        .Window(1, .95, 1.1).Window(-1, .95, 1.1)
        .Box(0xf3e4c4, 1, 1.6, 1).At(0, 3.3, -.2).Lathe(Teal, [.85, 0, .86, .06, .5, .5, .16, 1, 0, 1.3], 4).Turn(y: 45).At(0, 4.9, -.2)
        .Ball(Gold, .09).At(0, 6.2, -.2).Rod(Cream, .34, .06).Turn(x: 90).At(0, 4.25, .29).Ring(Gold, .35, .035).At(0, 4.25, .35)
        .Box(Ink, .04, .24, .02, soft: 0).At(0, 4.25, .37).Box(Ink, .18, .04, .02, soft: 0).At(.07, 4.24, .37)
        .Plate(Gold, .06, [-.24, -.14, .24, -.14, .28, .2, .11, .05, 0, .25, -.11, .05, -.28, .2]).At(0, 2.85, 1.08);

    /// <summary>
    /// The lower wall ends at 1.85 and the upper one starts at 1.9; the beam from 1.78 to 1.94
    /// hides the gap. The awning has nine strips at steps of .4, each .41 wide, so they overlap
    /// slightly, and the turn lets their front edge hang down. Nine strips start and end with red.
    /// Upstairs there are three windows, downstairs two, as the door takes the middle.
    /// </summary>
    static void Mall(Sculpture m) => m
        .Box(Stone, 3.8, .3, 2.8, soft: .05).Box(0xfbe3c0, 3.4, 1.6, 2.1).At(0, .25).Box(0xf0b04a, 3.4, 1.3, 2.1).At(0, 1.9).Box(Oak, 3.6, .16, 2.3).At(0, 1.78)
        .Box(White, 3.6, .2, 2.3).At(0, 3.15).Door(1.06).Window(1.1, .72, 1.05).Window(-1.1, .72, 1.05)
        .Repeat(9, i => m.Box(i % 2 == 0 ? Red : White, .41, .07, .8, soft: .02).Turn(x: 26).At(i * .4 - 1.6, 1.62, 1.35))
        .Repeat(3, i => m.Window(i * 1.1 - 1.1, 2.3, 1.05)).Goods(() => Resources.Gold(m), .85).At(.05, 3.35, .2);

    /// <summary>
    /// One hill serves for several kinds of ore, and only the load in the cart changes with the
    /// action. The dark box is the mouth of the tunnel, framed by posts and a beam, and the rails
    /// start inside it so that they seem to come out. The cart is centred on z 1.3 with wheels .2
    /// before and behind; its box, both pairs of wheels and the ore are placed one by one and have
    /// to be moved together. The ore is set at .5, just under the cart's rim at .52.
    /// </summary>
    static void Mine(Sculpture m, Action<Sculpture> ore) => m
        .Puff(0x8d8078, 2.2, [-1.5, 0, 1.5, 0, 1.4, .9, .7, 1.8, -.2, 2.1, -1.1, 1.4], 1).At(0, 0, -.3)
        .Puff(Stone, 1.2, [-.5, 0, .6, 0, .5, .7, -.2, .9], 1).At(1.1, 0, .4).Box(Ink, .95, 1.1, .3).At(0, 0, .7).Box(Oak, .17, 1.2, .2).At(.52, 0, .8).Mirror()
        .Box(Oak, 1.4, .18, .24).At(0, 1.18, .8)
        .Box(Iron, .04, .04, 1.1).At(.22, .02, 1.2).Mirror().Repeat(4, i => m.Box(Dark, .7, .03, .1).At(0, 0, .8 + i * .28))
        .Box(Iron, .62, .36, .6, 1.15).At(0, .16, 1.3).Rod(Dark, .1, .08).Turn(z: 90).At(.32, .1, 1.1).Mirror()
        .Rod(Dark, .1, .08).Turn(z: 90).At(.32, .1, 1.5).Mirror()
        .Goods(() => ore(m), .42).At(0, .5, 1.3).Rod(Light, .07, .16).At(.52, .95, .96);

    /// <summary>
    /// The leaves paint colours both the roof and the tree, which tells one kind of wood from
    /// another. The tree is two cones with the same At, the upper one starting .5 higher in its own
    /// profile, on a trunk that reaches .05 into the lower one. The axe is turned nearly upside
    /// down around its own origin before it is moved to the stump; after the move, the turn would
    /// swing it around the middle of the yard.
    /// </summary>
    static void Sawmill(Sculpture m, Action<Sculpture> logs, Paint leaves) => m
        .Box(Hide, 3, .08, 2.6).Box(Oak, .16, 1.5, .16).At(1, 0, .5).Mirror().Box(Oak, .16, 1.5, .16).At(1, 0, -.7).Mirror().Tiles(leaves, 0, 2.15, 1.9, 4, -32)
        .Goods(() => logs(m), .95).At(-.05, .08, .25).Lathe(leaves, [.5, 0, .52, .05, .1, .8, 0, .9]).At(-1.2, .6, -.9)
        .Lathe(leaves, [.4, .5, .42, .55, 0, 1.3]).At(-1.2, .6, -.9).Rod(Oak, .1, .65).At(-1.2, 0, -.9)
        .Rod(Oak, .2, .3).At(1.15, .08, .9).Goods(() => Equipment.Axe(m, Tier.All[1]), .5).Turn(z: 150).At(1.15, .9, .9);

    /// <summary>
    /// Beds and plants use the same z, .1 plus .62 for each row, so a change to one must be made to
    /// the other. With nine plants, i % 3 is the place in the row and i / 3, in whole numbers, the
    /// row: plant 5 stands at x 1.05, z .72, on the second bed. The crop action runs nine times, so
    /// a costly model counts ninefold here. The shed's walls, roof, gable and door each carry its
    /// place at x -.3.
    /// </summary>
    static void Farm(Sculpture m, Action<Sculpture> crop, Paint soil) => m
        .Box(0x86b552, 3.2, .1, 2.8).Repeat(3, i => m.Box(soil, 2.5, .12, .4, soft: .05).At(.2, .06, i * .62 + .1))
        .Repeat(9, i => m.Goods(() => crop(m), .3).At(i % 3 * .85 - .65, .38, i / 3 * .62 + .1))
        .Box(0xd0523f, 1.5, .95, 1).At(-.3, .1, -.85).Tiles(0x9a5f3a, -.3, 1.66, 1.2, 3, z: -.85)
        .Plate(0xd0523f, .9, [-.75, 0, .75, 0, 0, .66], .01).At(-.3, 1.03, -.85).Box(Cream, .5, .65, .06).At(-.3, .1, -.35)
        .Repeat(7, i => m.Box(White, .07, .42, .05, soft: .01).At(i * .5 - 1.5, .08, 1.35)).Box(White, 3.1, .06, .04).At(0, .32, 1.35);

    /// <summary>
    /// Turns a model that needs a tier into one that needs only a sculpture, as Home wants it. The
    /// tier is an index from 0, and it is looked up when the sign is drawn, not when the table is
    /// made. An index beyond the tiers would therefore throw only then. The table goes up to 7, so
    /// there must be at least eight tiers.
    /// </summary>
    static Action<Sculpture> Tool(Action<Sculpture, Tier> tool, int tier) => m => tool(m, Tier.All[tier]);

    /// A well that answers, for those who throw in enough.
    static void Well(Sculpture m) => m.Rod(0x86b552, 1.5, .1).Group(() => Street.All.Single(s => s.Name == "well").Build(m), 1.5).At(0, .08)
        .Repeat(5, i => m.Star(i % 2 == 0 ? Light : new(0xe9b8ff, Finish.Glow), .1).At(i * .4 - .8, 1.5 + i % 2 * .7, 1.05))
        .Repeat(7, i => m.Ball(i % 2 == 0 ? Pink : Yellow, .07).At(Math.Sin(i * .9) * 1.3, .16, Math.Cos(i * .9) * 1.3));

    /// In the order of their numbers. The names are those of the models, which add their level.
    public static readonly House[] All =
    [
        new(1, "hall", Hall), Home(2, "smithy", 2, Cream, 0x5f6f94, Tool(Equipment.Hammer, 4)), Home(3, "carpenter", 0, Pale, Moss, Tool(Equipment.Axe, 1)),
        Home(4, "armoury", 2, Stone, 0xa84a3c, Tool(Equipment.Shield, 4)),
        Home(5, "tannery", 0, 0xe2b27a, 0x8a4f35, Tool(Equipment.Boots, 0)), Home(6, "tailor", 2, 0xfbe3dc, 0xc7567a, Tool(Equipment.Tunic, 4)),
        Home(7, "cellar", 0, White, Plum, Tool(Equipment.Potion, 3)), Home(8, "scriptorium", 1, Stone, Teal, Tool(Equipment.Scroll, 2)),
        Home(9, "barracks", 2, Stone, Blue, Tool(Equipment.Helmet, 4)), Home(10, "longhouse", 0, 0xc9a06a, 0x7a4a2c, Tool(Equipment.Axe, 4)),
        Home(11, "tower", 1, 0xd8cbe8, 0x5a4596, Tool(Equipment.Hat, 6)), Home(12, "chapel", 1, White, 0xf0b04a, Tool(Equipment.Staff, 4)),
        Home(13, "quietdoor", 0, 0x8a8098, 0x3f3a5a, Tool(Equipment.Dagger, 7)), Home(14, "lodge", 0, 0xc9a06a, Leaf, Tool(Equipment.Bow, 1)), new(19, "market", Mall),
        new(20, "resource_yard", m => Farm(m, Resources.Leather, 0xb8864f)), new(21, "resource_lumber", m => Sawmill(m, Resources.Wood, Moss)),
        new(22, "resource_coppermine", m => Mine(m, Resources.Copper)), new(23, "resource_herbs", m => Farm(m, Resources.Herbs, 0x6e4f35)),
        new(24, "resource_cotton", m => Farm(m, Resources.Cotton, 0x8a6444)), new(25, "resource_pines", m => Sawmill(m, Resources.Pine, 0x3f7a5c)),
        new(26, "resource_ironmine", m => Mine(m, Resources.Iron)), new(27, "resource_birch", m => Sawmill(m, Resources.Birch, Leaf)),
        new(28, "resource_well", Well), new(29, "resource_quarry", m => Mine(m, Resources.Jewels)),
        new(30, "resource_pasture", m => Farm(m, Resources.Fur, 0x9a7a50)), new(31, "resource_linen", m => Farm(m, Resources.Linen, 0x7a6038)),
    ];

    /// From the second level on there are lamps and shrubs, on the third also flags.
    public static void Raise(Sculpture m, House house, int level) => m.Group(() => house.Build(m))
        .If(level > 1, () => m.Repeat(2, side => m.Goods(() => Street.All.Single(s => s.Name == "lamp").Build(m), .62).At(side * 3 - 1.5, 0, 1.55)
        .Goods(() => Street.All.Single(s => s.Name == "bush").Build(m), .8).At(side * 2.4 - 1.2, 0, 1.4)))
        .If(level > 2, () => m.Repeat(2, side => m.Rod(Gold, .05, 2.5).At(side * 3.4 - 1.7, 0, 1).Ball(Gold, .09).At(side * 3.4 - 1.7, 2.55, 1)
        .Plate(side == 0 ? Red : Blue, .04, [0, 0, .62, -.1, .5, -.27, .62, -.46, 0, -.52]).At(side * 3.4 - 1.7, 2.45, 1))
        .Goods(() => Street.All.Single(s => s.Name == "flowerbed").Build(m), .9).At(.75, 0, 1.75));

    /// A place that waits for its builder.
    public static void Plot(Sculpture m) => m.Box(0xb8945f, 2.6, .08, 2.2, soft: .03)
        .Repeat(4, i => m.Rod(Oak, .06, .6).At(i % 2 * 2.3 - 1.15, .05, i / 2 * 1.9 - .95)).Tube(Cream, .02, [-1.15, .5, .95, 0, .42, .95, 1.15, .5, .95])
        .Tube(Cream, .02, [-1.15, .5, -.95, -1.15, .42, 0, -1.15, .5, .95]).Tube(Cream, .02, [1.15, .5, -.95, 1.15, .42, 0, 1.15, .5, .95])
        .Repeat(5, i => m.Box(i % 2 == 0 ? Pale : Wood, 1, .1, .2).Turn(y: i * 4 - 8).At(-.4, .08 + i / 2 * .1, i % 2 * .24 - .5))
        .Repeat(4, i => m.Box(Stone, .3, .2, .22, soft: .05).At(.6 + i % 2 * .34, .08 + i / 2 * .2, -.4)).Rod(Oak, .05, 1).At(.2, .05, .5)
        .Plate(Pale, .06, [-.36, -.2, .36, -.2, .36, .2, -.36, .2]).At(.2, 1, .53).Goods(() => Equipment.Hammer(m, Tier.All[1]), .24).Turn(z: -35).At(.2, .9, .6);
}

/// What stands along the street, in the garden and before the inn.
static class Street
{
    /// <summary>
    /// The trunk flares at the foot and gets thinner towards the top, with a bend at six tenths of
    /// the height: .78 for an oak of 1.3. Below a height of about .27 that bend would fall under
    /// the fixed point at .16, and the profile would run back down. The top is meant to end inside
    /// the leaves: the pine's first cone starts at .5 on a trunk of .7.
    /// </summary>
    static Sculpture Trunk(this Sculpture m, Paint bark, double height) => m.Lathe(bark, [.2, 0, .13, .16, .1, height * .6, .08, height], round: 1);

    /// Clover, sunny and dry places run into each other, a few metres across.
    static Paint Grass(double x, double z)
    {
        // Each sine is bent by the other direction, so the patches wind about and don't form a
        // straight grid. The product of two sines stays between -1 and 1, which the blends below
        // count on. There is no chance in it: the same point gets the same colour each time.
        double wide = Math.Sin(x * 23 + 1.9 * Math.Sin(z * 17)) * Math.Sin(z * 26 + 1.6 * Math.Sin(x * 14 + 1));
        // These waves are about three times as short as the wide ones, 71 against 23 along x, and
        // they break up the edges of the large patches. The result also stays between -1 and 1.
        double fine = Math.Sin(x * 71 + 2 * Math.Sin(z * 53)) * Math.Sin(z * 67 + 2 * Math.Sin(x * 59));
        // Without any wave the blend is halfway between the two greens. With wide at .5 and fine
        // at -.5 it is .5 + .21 - .1 = .61, nearer to the lighter one. At the extremes the sum
        // reaches -.12 or 1.12, and without the clamp the colour would run past both greens.
        var green = Vector3.Lerp(new Paint(0x4f8a4c).Rgb, new Paint(0x8fb052).Rgb, (float)Math.Clamp(.5 + wide * .42 + fine * .2, 0, 1));
        // Dry spots appear only where the product of both waves is above about .14, so where they
        // have the same sign and are both strong. For .8 and .5 it gives .56 - .2 = .36 of the
        // straw colour. The cap at .5 keeps at least half of the green. The factor 255 comes last,
        // as the blends work on channels from 0 to 1.
        green = Vector3.Lerp(green, new Paint(0xc2b060).Rgb, (float)Math.Clamp(wide * fine * 1.4 - .2, 0, .5)) * 255;
        // Packs the channels as red, green and blue, eight bits each; the casts cut off fractions
        // and come before the shifts. This needs values from 0 to 255, which the clamped blends
        // ensure, as a larger one would spill into the next channel. The number becomes a Paint on
        // return.
        return (uint)green.X << 16 | (uint)green.Y << 8 | (uint)green.Z;
    }

    /// <summary>
    /// Town looks up "lamp", "bush", "flowerbed" and "well" here, so a new name for one of them
    /// must be changed there too. Angles are in radians: steps of 1.257 set five parts evenly
    /// around a circle, and 1.047 sets six. A step of 2.4 never lines up, so it scatters petals,
    /// berries and tufts; for the tufts the root of i as distance keeps them about equally dense.
    /// The two pavings have their rows of two and three stones swapped, so that their joints differ
    /// when laid side by side.
    /// </summary>
    public static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("paving_1", m => m.Repeat(5, i => m.Box(i % 2 == 0 ? Stone : 0xa89a8au, i < 2 ? .48 : .31, .06, .48, soft: .035)
            .At(i < 2 ? i * .5 - .25 : (i - 3) * .333, -.05, i < 2 ? -.25 : .25)).Box(0x7d7068, 1, .02, 1, soft: 0).At(0, -.06)),
        ("paving_2", m => m.Repeat(5, i => m.Box(i % 2 == 1 ? Stone : 0xc0b2a2u, i < 3 ? .31 : .48, .06, .48, soft: .035)
            .At(i < 3 ? (i - 1) * .333 : (i - 3) * .5 - .25, -.05, i < 3 ? -.25 : .25)).Box(0x7d7068, 1, .02, 1, soft: 0).At(0, -.06)),
        // The ground below everything: one metre, to be stretched to some thirty. Grass and flowers are strewn over it.
        ("meadow", m => m.Ground(64, Grass).Box(0x6a9a50, 1, .14, 1, soft: 0).At(0, -.16).Box(0x8a5a3c, 1, .84, 1, soft: 0).At(0, -1)),
        ("tufts", m => m.Repeat(9, i => m.Puff(i % 3 == 0 ? 0x96c45au : Leaf, .035, [0, 0, .04, .09, 0, .2, -.04, .09])
            .Turn(y: i * 50).At(Math.Sin(i * 2.4) * Math.Sqrt(i) * .22, -.01, Math.Cos(i * 2.4) * Math.Sqrt(i) * .22))
            .Repeat(3, i => m.Ball(new[] { White, Yellow, Pink }[i], .045, .03, .045).At(Math.Sin(i * 2.1 + 1) * .45, .1, Math.Cos(i * 2.1 + 1) * .4))),
        ("kerb", m => m.Box(0xc9bcae, .98, .14, .2, soft: .04).At(0, -.04)),
        ("fence", m => m.Repeat(4, i => m.Plate(White, .06, [-.08, 0, .08, 0, .08, .6, 0, .7, -.08, .6], .015).At(i * .25 - .375, 0))
            .Box(White, 1, .07, .05).At(0, .18, -.03).Box(White, 1, .07, .05).At(0, .46, -.03)),
        ("tree_oak", m => m.Trunk(Oak, 1.3)
            .Repeat(5, i => m.Blob(i % 2 == 0 ? Leaf : Moss, .56, .48).At(Math.Sin(i * 1.257) * .48, 1.6 + i % 2 * .2, Math.Cos(i * 1.257) * .48))
            .Blob(Leaf, .64, .55, 10).At(0, 2.1)),
        ("tree_cherry", m => m.Trunk(0x7a4a40, 1.25)
            .Repeat(6, i => m.Blob(i % 2 == 0 ? 0xf7b0c4u : 0xee98b4u, .46, .4).At(Math.Sin(i * 1.047) * .47, 1.5 + i % 2 * .18, Math.Cos(i * 1.047) * .47))
            .Blob(0xfcc4d2, .55, .48, 10).At(0, 1.95)
            .Repeat(14, i => m.Pane(0xf7b0c4, .07, .05).Turn(-90, i * 50).At(Math.Sin(i * 2.4) * (.4 + i * .05), .01, Math.Cos(i * 2.4) * (.4 + i * .05)))),
        ("tree_pine", m => m.Trunk(Dark, .7)
            .Repeat(4, i => m.Lathe(i % 2 == 0 ? 0x3f7a5cu : 0x4a8a66u, [.6, 0, .74, .05, .3, .55, 0, .82], 9).Scale(1 - i * .2, 1, 1 - i * .2)
            .At(0, .5 + i * .48))),
        ("tree_birch", m => m.Trunk(White, 1.7)
            .Repeat(4, i => m.Box(Coal, .1, .03, .05, soft: .01).Turn(y: i * 80).At(Math.Sin(i * 1.4) * .09, .35 + i * .3, Math.Cos(i * 1.4) * .09))
            .Repeat(5, i => m.Blob(i % 2 == 0 ? 0xe8b850u : 0xd8a048u, .42, .46).At(Math.Sin(i * 1.257) * .3, 1.65 + i * .17, Math.Cos(i * 1.257) * .3))),
        ("bush", m => m.Repeat(5, i => m.Ball(i % 2 == 0 ? Leaf : Moss, .28, .26, .28).At(Math.Sin(i * 1.257) * .24, .2, Math.Cos(i * 1.257) * .24))
            .Ball(Leaf, .3).At(0, .36).Repeat(7, i => m.Ball(Red, .04).At(Math.Sin(i * 2.4) * .4, .2 + i * .05, Math.Cos(i * 2.4) * .4))),
        ("flowerbed", m => m.Box(Dark, .92, .1, .5, soft: .04)
            .Repeat(10, i => m.Tube(Moss, .015, [i * .09 - .4, .08, i % 3 * .14 - .14, i * .09 - .4, .3, i % 3 * .14 - .14])
            .Ball(new[] { Red, Yellow, Pink, White, Plum }[i % 5], .07, .06, .07).At(i * .09 - .4, .32 + i % 2 * .05, i % 3 * .14 - .14))
            .Repeat(9, i => m.Ball(Stone, .07, .06, .07).At(i * .115 - .46, .03, .27))),
        ("reeds", m => m.Repeat(7, i => m.Tube(Moss, .018, [i * .06 - .2, 0, i % 3 * .08 - .08, i * .075 - .24, .8 + i % 3 * .12, i % 3 * .08 - .08])
            .Rod(Dark, .035, .16).At(i * .075 - .24, .72 + i % 3 * .12, i % 3 * .08 - .08))),
        ("rocks", m => m.Puff(Stone, .5, [-.3, 0, .3, 0, .26, .3, -.05, .42, -.28, .24], 1).Puff(0xa39586, .36, [-.2, 0, .2, 0, .15, .2, -.1, .24], 1).At(.36, 0, .18)),
        ("lamp", m => m.Lathe(Coal, [.17, 0, .18, .05, .07, .16, .045, .3, .04, 2.1]).Box(Coal, .34, .05, .34).At(0, 2.1)
            .Box(Lamplight, .22, .32, .22, 1.25, .02).At(0, 2.14).Lathe(Coal, [.27, 0, .04, .2, 0, .26], 4).Turn(y: 45).At(0, 2.46)),
        ("signpost", m => m.Rod(Oak, .06, 1.7).Plate(Wood, .06, [-.1, -.1, .55, -.1, .7, 0, .55, .1, -.1, .1], .015).At(.05, 1.4, .06)
            .Plate(Pale, .06, [.1, -.1, -.55, -.1, -.7, 0, -.55, .1, .1, .1], .015).At(-.05, 1.12, .06).Ball(Oak, .08).At(0, 1.72)),
        ("well", m => m.Lathe(Stone, [.62, 0, .66, .08, .62, .62, .66, .66, .66, .74, .5, .74, .48, .5]).Rod(0x4fa0c8, .5, .03).At(0, .5)
            .Box(Oak, .1, 1.5, .1).At(.58, .4).Mirror().Rod(Wood, .06, 1.1).Turn(z: 90).At(.55, 1.45).Tube(Cream, .018, [0, 1.42, 0, 0, .95, 0])
            .Rod(Wood, .13, .2, .15).At(0, .78)
            .Repeat(3, i => m.Box(Red, .36, .08, 1.1, soft: .03).Turn(z: -36).At(.16 + i * .26, 2.15 - i * .19).Mirror())),
        ("bench", m => m.Repeat(3, i => m.Box(Wood, 1.3, .05, .12, soft: .015).At(0, .4, i * .14 - .12))
            .Repeat(2, i => m.Box(Wood, 1.3, .12, .05, soft: .015).At(0, .58 + i * .17, -.24)).Box(Coal, .07, .42, .4).At(.5, 0, 0).Mirror()
            .Box(Coal, .07, .9, .06).At(.5, 0, -.27).Mirror()),
        ("stall", m => m.Box(Wood, 1.9, .8, .8).Box(Pale, 2, .07, .95).At(0, .8).Box(Oak, .09, 2, .09).At(.92, 0, .42).Mirror()
            .Box(Oak, .09, 2.2, .09).At(.92, 0, -.38).Mirror()
            .Repeat(7, i => m.Box(i % 2 == 0 ? Teal : White, .3, .06, 1.3, soft: .02).Turn(x: 11).At(i * .3 - .9, 2.1, .05))
            .Repeat(10, i => m.Ball(i % 2 == 0 ? Red : Orange, .09).At(i % 5 * .17 - .75, .94, i / 5 * .17))
            .Repeat(5, i => m.Goods(() => Equipment.Potion(m, Tier.All[i]), .28).At(.2 + i * .15, 1.03, i % 2 * .2 - .05))),
        ("cart", m => m.Box(Wood, 1.4, .1, .8).At(0, .5).Box(Pale, 1.4, .28, .06).At(0, .55, .4).Box(Pale, 1.4, .28, .06).At(0, .55, -.4)
            .Box(Pale, .06, .28, .8).At(.68, .55).Mirror().Group(() => m.Ring(Oak, .36, .05).Rod(Oak, .07, .08).Turn(x: 90)
            .Repeat(4, i => m.Box(Oak, .05, .66, .04).At(0, -.33).Turn(z: i * 45))).At(0, .4, .5)
            .Group(() => m.Ring(Oak, .36, .05)).At(0, .4, -.5).Tube(Oak, .04, [.65, .55, .3, 1.5, .5, .3]).Tube(Oak, .04, [.65, .55, -.3, 1.5, .5, -.3])
            .Repeat(6, i => m.Ball(Yellow, .24, .17, .24).At(i % 3 * .4 - .4, .78, i / 3 * .34 - .17))),
        ("mailbox", m => m.Box(Oak, .09, .85, .09).Box(Red, .34, .2, .48, soft: .04).At(0, .85).Rod(Red, .17, .48).Turn(x: 90).At(0, 1.05, -.24)
            .Box(Yellow, .03, .2, .08).At(.19, 1.05)),
        ("haystack", m => m.Lathe(Yellow, [.55, 0, .62, .25, .5, .6, .2, .85, 0, .9], round: 1).Tube(Oak, .025, [.5, 0, .35, .2, 1.1, .1])),
        ("scarecrow", m => m.Rod(Oak, .04, 1.5).Box(Oak, 1.1, .06, .06).At(0, 1).Lathe(0x9a6fb4, [.3, .55, .18, 1.02, .1, 1.08]).Ball(Cream, .2).At(0, 1.28)
            .Dot(Ink, .03, .03, .02).At(.07, 1.3, .18).Mirror().Lathe(Yellow, [.36, 0, .38, .03, .2, .06, .15, .26, 0, .28]).At(0, 1.4)
            .Ball(Yellow, .07).At(.56, 1.02).Mirror()),
    ];
}
