/*
 * Models the houses of the town, each for a stage from 1 to 3, from a catalogue that pairs an id
 * and a name with two delegates: one makes the ware of the trade, the other builds the house. A
 * caller reads OfTheTown and runs Build with a sculpture and a stage. The building method gets its
 * height from Storeys and Height, raises walls through Townhouse or by hand, places its details
 * relative to that height and ends with Festoons, which adds something only from stage 3.
 * TradeSign goes back to the catalogue for the ware. Turn, At and Mirror act on what was added
 * just before them, so the order in a chain matters.
 */
using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.TownParts;

namespace Morvex.Forge.Art;

/// <summary>A building of the town. Stage 2 adds a storey to it, and stage 3 bunting.</summary>
sealed record TownHouse(int Id, string Name, Action<Sculpture> Trade, Action<Sculpture, int> Build);

/// <summary>Adds the buildings of the town, which are made of the same walls and roofs as the shop's neighbours.</summary>
static partial class Houses
{
    /// <summary>
    /// Colours that several houses share, for walls as well as roofs: Brick is the market's and the
    /// armoury's roof, but also the forge and the bricks on a building plot. Colours that belong to
    /// a single house stand as numbers in its method.
    /// </summary>
    static readonly Paint Slate = 0x5a6496, PlumRoof = 0x8a4f8c, TealRoof = 0x35898a, Brick = 0xbc5c4a, Ashlar = 0xb9aeb4;

    /// <summary>
    /// Wraps a ware and its tier into an action that can be run on a sculpture later. The tier is
    /// an index into Tier.All and is looked up only when the action runs, so an index out of range
    /// fails while drawing, not when the catalogue is read. The group lets the tilt turn the ware
    /// as a whole.
    /// </summary>
    static Action<Sculpture> Ware(Action<Sculpture, Tier> ware, int tier, double tilt = 0) => m => m.Group(() => ware(m, Tier.All[tier])).Turn(z: tilt);

    /// <summary>
    /// Each read creates a new array, but that costs only the delegates, as nothing is sculpted
    /// yet. Ids must be unique, because TradeSign finds its house with Single, which throws on a
    /// missing or a double id. Names and ids also become parts of output paths in TownArt, where
    /// the sites of the corners share the icon_ numbering, so an id must not be used by both.
    /// </summary>
    public static TownHouse[] OfTheTown =>
    [
        new(1, "hall", Coronet, TownHall),
        new(2, "smithy", Ware(Equipment.Sword, 3, -35), Smithy),
        new(3, "carpenter", Ware(Equipment.Axe, 1, -30), Joinery),
        new(4, "armoury", Ware(Equipment.Shield, 4), Armoury),
        new(5, "tannery", Ware(Equipment.Boots, 4), Tannery),
        new(6, "tailor", Ware(Equipment.Tunic, 3), Tailors),
        new(7, "cellar", Ware(Equipment.Potion, 5), Cellar),
        new(8, "scriptorium", Ware(Equipment.Scroll, 2), Scriptorium),
        new(9, "barracks", Ware(Equipment.Helmet, 2), Barracks),
        new(10, "longhouse", Ware(Equipment.Axe, 4, -30), Longhouse),
        new(11, "tower", Ware(Equipment.Hat, 6), CrookedTower),
        new(12, "chapel", Ware(Equipment.Staff, 4, -25), Chapel),
        new(13, "quietdoor", Ware(Equipment.Dagger, 3, -35), QuietDoor),
        new(14, "lodge", Ware(Equipment.Bow, 4, -35), Lodge),
        new(19, "market", Resources.Gold, Market),
    ];

    // ---- what they share

    static double Height(int storeys) => Storey + Upper * (storeys - 1);

    /// <summary>
    /// Stage 2 brings the extra storey and stage 3 keeps it: with first = 2 the stages 1, 2 and 3
    /// give 2, 3 and 3 storeys.
    /// </summary>
    static int Storeys(int stage, int first = 1) => stage > 1 ? first + 1 : first;

    /// <summary>Walls with door and windows, and a roof whose gable or eaves face the street.</summary>
    static Sculpture Townhouse(this Sculpture m, Paint wall, Paint roof, Paint shutters, double width, int storeys, bool gable = true, double rise = 2) => m.Group(() =>
    {
        // The cast rounds down, so that each window has at least 1.6 of wall: a width of 3.8 gives
        // 2 windows, 5.4 gives 3 and 7.4 gives 4.
        int windows = (int)(width / 1.6);
        // Upper floors jut out by .15 towards the street and are wider by the same amount. With a
        // single storey front is 0 and wide equals width, so the roof, which is measured by wide,
        // fits either case.
        double top = Height(storeys), front = storeys > 1 ? .15 : 0, wide = width + front;
        // The ground floor keeps the plain width. Only a house wider than 3.5 has room for windows
        // beside its door: at 3.8 they sit at x 1.18 and, through Mirror, at -1.18, while one of
        // 3.3 has just the door.
        m.Foot(width).Walls(wall, width, Storey).Door(shutters, .9).Sides(width, .85, () => m.Window(shutters))
            .If(width > 3.5, () => m.Window(shutters, flowers: true).At(width * .31, .85).Mirror());
        // Counts from 1 because the ground floor already stands, so a house of one storey skips
        // the loop.
        for (int floor = 1; floor < storeys; floor++)
        {
            // Height(floor) is the top of the floors below and thus the foot of this one; the sill
            // lies .4 above it.
            double sill = Height(floor) + .4;
            // Each window stands in the middle of an equal share of the wall. For a width of 3.8,
            // wide is 3.95 and the two windows come to x -.99 and .99. The slightly lighter paint
            // sets the upper walls off from the ground floor.
            m.Walls(wall.Times(1.04), wide, Upper, front).At(0, Height(floor)).Sides(wide, sill, () => m.Window(shutters))
                .Repeat(windows, i => m.Window(shutters).At((i + .5) * wide / windows - wide / 2, sill, front));
        }
        // Both branches add their roof to m; the discard only makes the conditional expression a
        // valid statement.
        _ = gable ? m.Gable(wall, roof, wide, top, rise, front) : m.Eaves(wall, roof, wide, top, rise);
    });

    /// <summary>The giant sign of a trade, leaning back to be read from above.</summary>
    static Sculpture TradeSign(this Sculpture m, int id, Paint field, int stage) => m.Group(() => m
        .Lathe(stage > 2 ? Gold : Timber, [.98, 0, .98, .14], 14).Turn(x: 90).At(0, 0, -.12)
        .Lathe(field, [.84, 0, .84, .05], 14).Turn(x: 90)
        .Fitted(OfTheTown.Single(house => house.Id == id).Trade, 1.75).Scale(1, 1, .55).At(0, 0, .3)).Turn(x: -14);

    /// <summary>Bunting from the eaves to two poles in the street, and flower tubs.</summary>
    static Sculpture Festoons(this Sculpture m, int stage, double width, double height = 2.9) => m.If(stage > 2, () => m
        .Flagpole(Red, height + .7).At(width / 2 + .3, 0, 1.1)
        .Flagpole(Yellow, height + .7).At(-width / 2 - .3, 0, 1.1)
        .Pennants(width + .6).At(0, height, 1.1)
        .FromStreet("planter", .9).At(width * .32, 0, .7).Mirror());

    /// <summary>
    /// Stacks four tapering rings, each with its foot a little wider than the top of the one below,
    /// which leaves a ledge like a row of shingles. For a radius of 2 the first ring narrows from
    /// 2.04 to 1.28 and the second starts at 1.44. The last one ends at radius 0, under the golden
    /// knob. Each ring is .04 taller than its step so that no gap opens, and dividing by 4.0 keeps
    /// the fraction that an integer division would drop.
    /// </summary>
    static Sculpture PointedRoof(this Sculpture m, Paint roof, double radius, double height) => m.Group(() => m
        .Repeat(4, i => m.Lathe(roof.Times(.9 + i * .07), [radius * Math.Pow(1 - i / 4.0, 1.25) + .04, 0, radius * Math.Pow(.75 - i / 4.0, 1.25) * .92, height / 4 + .04], 10).At(0, i * height / 4))
        .Blob(Gold, .12, sides: 5).At(0, height + .05));

    /// <summary>A round tower with a lit window on every floor.</summary>
    static Sculpture Turret(this Sculpture m, Paint wall, Paint roof, double radius, double height) => m.Group(() => m
        .Lathe(Plinth, [radius + .1, 0, radius + .06, .5], 10)
        .Lathe(wall, [radius, 0, radius * .97, height / 2, radius * .95, height], 10)
        .Lathe(Timber, [radius + .04, height - .2, radius + .1, height], 10)
        .Repeat((int)(height / 1.6), i => m.Group(() => m.Porthole().At(0, height - .8 - i * 1.5, radius)).Turn(y: i % 2 * 36 - 18))
        .PointedRoof(roof, radius + .4, radius * 2.4).At(0, height));

    /// <summary>
    /// Only the posts on the right are written out, and Mirror supplies those on the left. The roof
    /// is set at 1.8, the height of the posts, so the two numbers must change together.
    /// </summary>
    static Sculpture LeanTo(this Sculpture m, Paint roof) => m.Group(() => m
        .Box(Timber, .14, 1.8, .14).At(.8, 0, 1).Mirror()
        .Box(Timber, .14, 1.8, .14).At(.8, 0, -1).Mirror()
        .Roof(roof, 2.4, 2.1, .7).Turn(y: 90).At(0, 1.8));

    /// <summary>
    /// The outline is a list of x and y pairs that runs once around the crown, with the gem just in
    /// front of it. It serves as the hall's trade in the catalogue and again, fitted to a smaller
    /// size, on the front of the hall.
    /// </summary>
    static void Coronet(Sculpture m) => m.Plate(Gold, .2, [-.5, -.3, .5, -.3, .6, .4, .24, .1, 0, .5, -.24, .1, -.6, .4]).Gem(Ruby, .13).At(0, -.05, .1);

    // ---- the square

    static void TownHall(Sculpture m, int stage)
    {
        // This is the top of the narrow middle part, which has 2 storeys at first and 3 later. The
        // broad part behind it has one fewer at each stage, so its walls end one Upper lower.
        double top = Height(Storeys(stage, 2));
        // The broad part is set back by .7 and the gabled one stands before it. The three steps
        // all rest on the ground: each is narrower, shallower and .1 higher than the one before,
        // from 3.4 wide and .1 high to 2.4 wide and .3 high. The columns end at 2.2, inside the
        // balcony that starts at 2.15. Crown and clock tower are placed from top and so rise with
        // the extra storey.
        m.Townhouse(Cream, PlumRoof, Teal, 7.4, Storeys(stage), gable: false).At(0, 0, -.7)
            .Townhouse(Paper, TealRoof, Red, 3.4, Storeys(stage, 2), rise: 1.5)
            .Repeat(3, i => m.Box(Stone, 3.4 - i * .5, .1 + i * .1, 1.7 - i * .4).At(0, 0, .6))    // steps
            .Lathe(White, [.17, 0, .13, 2.1], 6).At(1.25, .1, .85).Mirror()
            .Box(White, 3, .16, 1.2).At(0, 2.15, .5)                                                // balcony
            .Paling(White, 2.9).Scale(1, .7, 1).At(0, 2.3, 1.05)
            .Fitted(Coronet, .8).At(0, top + .45, .26)
            .Group(() => ClockTower(m, stage)).Turn(z: -5).At(0, top + .6, -1.7)
            .Chimney(2.9, top - 1.1, -2.8).Chimney(-2.9, top - 1.1, -2.8)
            .Festoons(stage, 7.4, 3.3);
    }

    /// <summary>A clock tower that leans, with a clock that leans the other way.</summary>
    static void ClockTower(Sculpture m, int stage) => m
        .Box(Paper, 1.7, 2.7, 1.7, 1.12)
        .Box(Timber, 2.1, .18, 2.1).At(0, 2.65)
        .Lathe(stage > 2 ? Gold : TealRoof, [1.7, 0, .85, .7, .3, 1.7, 0, 2.3], 4).Sharp().Turn(y: 45, z: 7).At(0, 2.8)
        .Flagpole(Red, 1.1).At(-.27, 4.9)
        .Group(() => m
            .Lathe(Gold, [.8, 0, .8, .1], 14).Turn(x: 90)
            .Lathe(new(0xc8a878, Finish.Glow), [.67, 0, .67, .13], 14).Turn(x: 90)
            .Repeat(4, i => m.Pane(Ink, .08, .14).At(0, .47, .14).Turn(z: i * 90))
            .Pane(Ink, .08, .52).Turn(z: -55).At(0, 0, .15)
            .Pane(Ink, .1, .36).Turn(z: 40).At(0, 0, .15)).Turn(z: 14).At(0, 1.75, .94);

    /// <summary>
    /// On each stall i % 3 picks the column and the integer division i / 3 the row, which lays six
    /// fruits in two rows of three. Side 0 is the stall at x -1.8 with oranges, side 1 the one at
    /// 1.8 with greens. The 19 given to TradeSign must match the market's id in the catalogue.
    /// </summary>
    static void Market(Sculpture m, int stage) => m
        .Townhouse(0xf6cf8e, Brick, Teal, 5.4, Storeys(stage), gable: false)
        .StripedAwning(Red, 5.5, 1.2).At(0, 2.1, .15)
        .Repeat(6, i => m.Blob(Lamplight, .15, .19, 6).At(i - 2.5, 1.35, 1.25))
        .Repeat(2, side => m.Group(() => m.Box(Wood, 1.4, .55, .7).Repeat(6, i => m.Blob(side == 0 ? Orange : Leaf, .19, sides: 5).At(i % 3 * .42 - .42, .65, i / 3 * .3 - .15))).At(side * 3.6 - 1.8, 0, .9))
        .TradeSign(19, Teal, stage).At(0, Height(Storeys(stage)) + 1.15, .1)
        .Chimney(1.9, Height(Storeys(stage)) + .6, -2.3)
        .Festoons(stage, 5.6, 3.4);

    // ---- where workers come from

    static void Smithy(Sculpture m, int stage) => m
        .Townhouse(Ashlar, Slate, Red, 3.8, Storeys(stage))
        .TradeSign(2, Red, stage).At(0, Height(Storeys(stage)) + .95, .5)
        .Box(Brick, 1.5, 2, 1.6, .8).At(2.6, 0, -1.3)                               // the forge
        .Chimney(2.6, 2, -1.3, 3.4)
        .Arch(Flame, .8, 1).Turn(x: -4.5).At(2.6, .3, -.5)
        .Rod(Oak, .3, .4).At(2.7, 0, .6)
        .Box(Iron, .3, .2, .24, .7).At(2.7, .4, .6)
        .Box(Iron, .7, .18, .28, 1.2).At(2.7, .6, .6)                               // anvil
        .Festoons(stage, 3.8);

    /// <summary>
    /// Here the eaves face the street and the roof slopes away from it, so the sign sits at z .1,
    /// where gabled houses have it at about .5. The logs lie under the lean-to, which reaches from
    /// z -2.3 to -.3. Each plank stands .1 further aside and .3 further back than the last.
    /// </summary>
    static void Joinery(Sculpture m, int stage) => m
        .Townhouse(Pale, TealRoof, Moss, 4, Storeys(stage), gable: false)
        .TradeSign(3, Cream, stage).At(0, Height(Storeys(stage)) + 1.1, .1)
        .LeanTo(Wood).At(-3, 0, -1.3)
        .LogPile(Oak, 2.2).At(-3, 0, -.7)
        .Repeat(4, i => m.Box(Pale, .22, 1.9, .05).Turn(x: -14).At(2.2 + i * .1, 0, .2 - i * .3))
        .Festoons(stage, 4);

    /// <summary>
    /// The turret takes its height from the same storeys as the house and grows with it. At x -2.3
    /// with a radius of .85 it reaches to -1.45, past the wall's edge at -1.9, so no gap shows
    /// between them. The armour on the post is a second ware besides the shield on the sign.
    /// </summary>
    static void Armoury(Sculpture m, int stage) => m
        .Townhouse(Ashlar, Brick, Blue, 3.8, Storeys(stage))
        .Turret(Ashlar, Brick, .85, Height(Storeys(stage)) + .9).At(-2.3, 0, -.5)
        .TradeSign(4, Slate, stage).At(.2, Height(Storeys(stage)) + .95, .5)
        .Box(Oak, .1, .8, .1).At(2.5, 0, .3)
        .Fitted(Ware(Equipment.Armour, 2), 1.1).At(2.5, 1.1, .3)
        .Festoons(stage, 4);

    /// <summary>
    /// Frame and hide share a group so that they turn to the side as one. The outline of the hide
    /// narrows to .42 halfway up and is .6 wide at its corners. In each vat the liquid is a disc
    /// only .01 thick at the rim, amber in the front one and ruby in the one behind.
    /// </summary>
    static void Tannery(Sculpture m, int stage) => m
        .Townhouse(0xe8bc84, PlumRoof, Oak, 4, Storeys(stage), gable: false)
        .TradeSign(5, Cream, stage).At(0, Height(Storeys(stage)) + 1.1, .1)
        .Group(() => m                                                              // a hide on its frame
            .Box(Oak, .1, 1.9, .1).At(.7, 0).Mirror()
            .Box(Oak, 1.7, .1, .1).At(0, 1.75)
            .Plate(Hide, .05, [-.6, .4, 0, .55, .6, .4, .42, 1, .6, 1.65, 0, 1.55, -.6, 1.65, -.42, 1])).Turn(y: -25).At(3, 0, -.5)
        .Repeat(2, i => m.Group(() => m.Lathe(Wood, [.42, 0, .5, .5], 8).Lathe(i == 0 ? Amber : Ruby, [.42, .5, .42, .51], 8)).At(-2.6, 0, .3 - i * 1.1))
        .Festoons(stage, 4);

    /// <summary>
    /// The thread has a radius of .5, between the reel's core of .4 and its rims of .6: thinner
    /// than the core it would vanish, thicker than the rims it would bulge over them. The needle
    /// has radius 0 at both ends.
    /// </summary>
    static void Tailors(Sculpture m, int stage) => m
        .Townhouse(0xf6d0cc, 0xc4587e, Teal, 4, Storeys(stage), rise: 2.3)
        .StripedAwning(Pink, 4, .8).At(0, 2.05, .15)
        .TradeSign(6, Cream, stage).At(0, Height(Storeys(stage)) + 1.1, .5)
        .Lathe(Pale, [.6, 0, .6, .12, .4, .13, .4, 1.1, .6, 1.12, .6, 1.25], 10).At(2.8, 0, -.2)   // a giant reel
        .Lathe(Plum, [.5, .15, .5, 1.1], 10).At(2.8, 0, -.2)
        .Lathe(Steel, [0, 0, .07, 1.9, 0, 2.1], 4).Turn(z: -18).At(2.8, .6, -.2)
        .Festoons(stage, 4);

    /// <summary>
    /// A round house, so it makes its own walls instead of calling Townhouse.
    /// </summary>
    static void Cellar(Sculpture m, int stage)
    {
        // The wall is .3 higher than the storeys add up to; roof and sign both build on this
        // value.
        double top = Height(Storeys(stage)) + .3;
        // The body is centred at z -1.9 with a radius of up to 1.95, which brings its front to
        // about z 0, where the door is. Each storey gets a pair of portholes: moved out to the
        // wall, turned by 42 degrees about the axis, mirrored, and only then shifted back with the
        // outer At. Shifting first would turn them about the wrong centre.
        m.Lathe(Plinth, [2.05, 0, 2, .45], 12).At(0, 0, -1.9)
            .Lathe(0xe4d8ee, [1.85, 0, 1.95, top / 2, 1.75, top], 12).At(0, 0, -1.9)
            .PointedRoof(PlumRoof, 2.3, 2.6).At(0, top, -1.9)
            .Door(Moss, .9).At(0, 0, .03)
            .Repeat(Storeys(stage), floor => m.Group(() => m.Porthole().At(0, 1.35 + floor * Upper, 1.96).Turn(y: 42).Mirror()).At(0, 0, -1.9))
            .TradeSign(7, Cream, stage).At(0, top + .8, .3)
            .Lathe(Coal, [.35, 0, .7, .35, .7, .75, .56, .95, .64, 1.02], 9).At(2.5, 0, 0)          // the cauldron
            .Lathe(new(0x4cc060, Finish.Glow), [.54, 1, .54, 1.04], 9).At(2.5, 0, 0)
            .Barrel().At(-2.2, 0, -.2)
            .Festoons(stage, 3.6);
    }

    /// <summary>
    /// The book covers lie at 0 and .3 and are .05 thick, so a book is .35 high, which is also the
    /// step of the pile. The remainder formula gives the books turns of -25, 12, -1 and -14
    /// degrees. Each takes its colour from an array of four, so a fifth book would need a fifth
    /// colour.
    /// </summary>
    static void Scriptorium(Sculpture m, int stage) => m
        .Townhouse(Paper, TealRoof, Plum, 3.3, Storeys(stage, 2), rise: 2.2)
        .TradeSign(8, PlumRoof, stage).At(0, Height(Storeys(stage, 2)) + .9, .5)
        .Repeat(4, i => m.Group(() => m                                             // books as large as tables
            .Box(Paper, 1.3, .26, .95).At(0, .04, .04)
            .Repeat(2, lid => m.Box(new[] { Red, Blue, Moss, Plum }[i], 1.4, .05, 1.1).At(0, lid * .3))).Turn(y: i * 37 % 50 - 25).At(-2.5, i * .35, -.4))
        .Festoons(stage, 3.4);

    // ---- where heroes come from

    static void Barracks(Sculpture m, int stage)
    {
        // The flat roof lies .6 above the storeys, and battlements, sign and flagpole are placed
        // from it.
        double top = Height(Storeys(stage)) + .6;
        // Four merlons at x -1.53, -.51, .51 and 1.53 form one side, and Around(4) repeats it
        // about the origin. This is why the group moves to the middle of the building only
        // afterwards. The window over the door appears with the second storey, as no Townhouse
        // adds one here.
        m.Foot(3.6).Box(Ashlar, 3.6, top, Depth).At(0, 0, -Depth / 2)
            .Box(Slate, 3.3, .05, Depth - .3).At(0, top, -Depth / 2)
            .Group(() => m.Repeat(4, i => m.Box(Ashlar.Times(1.1), .55, .45, .3).At(i * 1.02 - 1.53, top, 1.7)).Around(4)).At(0, 0, -Depth / 2)
            .Door(Blue, 1.2)
            .If(stage > 1, () => m.Window(Blue).At(0, 2.3))
            .Turret(Ashlar, Blue, .75, top + .3).At(2.1, 0, -.4).Mirror()
            .TradeSign(9, Red, stage).At(0, top + .55, .35)
            .Flagpole(Blue, 2.4).At(.8, top, -2.6)
            .Festoons(stage, 4.8);
    }

    /// <summary>
    /// The sign and the gable ornament sit on numbers that belong together with the roof's rise of
    /// 2.6.
    /// </summary>
    static void Longhouse(Sculpture m, int stage)
    {
        // Walls end here and the roof begins; the ridge is 2.6 higher.
        double top = Height(Storeys(stage));
        // A beam starts at x .4, leans over the middle and ends near x -.65 at about top + 3.54;
        // its mirror image crosses it. The horns at x .62 and top + 3.45 sit on those ends, so a
        // change to the beams' length or angle must move them too.
        m.Townhouse(Hide, Straw.Times(.9), Red, 4.8, Storeys(stage), rise: 2.6)
            .Box(Timber, .18, 1.7, .18).Turn(z: 38).At(.4, top + 2.2, .5).Mirror()  // crossed beams
            .Lathe(White, [.14, 0, 0, .7], 5).Turn(z: -10).At(.62, top + 3.45, .5).Mirror()
            .TradeSign(10, Needles, stage).At(0, top + .95, .55)
            .Repeat(2, side => m.Group(() => m.Lathe(Coal, [.12, 0, .1, .7, .36, 1], 6).Lathe(Flame, [.26, 1, .2, 1.25, 0, 1.6], 5)).At(side * 5.8 - 2.9, 0, .3))
            .Festoons(stage, 4.4);
    }

    /// <summary>
    /// Has no Townhouse either: the bent turret is the house, and a smaller straight one leans
    /// against it.
    /// </summary>
    static void CrookedTower(Sculpture m, int stage)
    {
        // Starts with two storeys, so that it is a tower from stage 1 on.
        double top = Height(Storeys(stage, 2)) + .9;
        // The bend shifts x by the height alone and leaves the foot in place: at a height of 5 it
        // adds .4 and .07. It comes before At, so it works from the tower's own foot. Around the
        // height of the door the wall moves about .1 to the left, which the door follows with x
        // -.08. The sign has a post of its own and stays at 2.9 in every stage.
        m.Turret(0xcbbce6, 0x5c48a0, 1.45, top).Bend(p => p with { X = p.X + p.Y * p.Y * .016f - MathF.Sin(p.Y * .7f) * .2f }).At(0, 0, -1.5)
            .Turret(0xcbbce6, 0x5c48a0, .7, 1.9).At(-1.9, 0, -1.2)
            .Door(Plum, .9).At(-.08, 0, .02)
            .Repeat(3, i => m.Star(Light, .24 + i % 2 * .12).At(-1.3 + i * 1.6, top + 1.4 + i % 2 * 2.3, -1))
            .Box(Timber, .14, 2.4, .14).At(2.2, 0, -.3)
            .TradeSign(11, Cream, stage).At(2.2, 2.9, -.1)
            .Festoons(stage, 3.2, 2.4);
    }

    /// <summary>
    /// The belfry is a box up to 2.4 above the walls. Its arch, bell and roof form a group that
    /// starts 1 above the walls, and the roof lies 1.4 higher in it, which is exactly the top of
    /// the box. The arch at z .71 stands just clear of the box's face at .7. A roof of four sides
    /// needs the turn of 45 degrees to line up with the walls.
    /// </summary>
    static void Chapel(Sculpture m, int stage) => m
        .Townhouse(White, 0xe2a444, Blue, 3.7, Storeys(stage), rise: 2.4)
        .TradeSign(12, Blue, stage).At(0, Height(Storeys(stage)) + 1, .5)
        .Group(() => m                                                              // the belfry
            .Box(White, 1.4, Height(Storeys(stage)) + 2.4, 1.4)
            .Group(() => m
                .Arch(Lamplight.Times(.7), .85, 1.15).At(0, 0, .71)
                .Lathe(Gold, [.32, 0, .22, .15, .17, .5, 0, .6], 7).At(0, .2, .74)
                .Lathe(0xe2a444, [1.25, 0, .5, .8, 0, 2.3], 4).Sharp().Turn(y: 45).At(0, 1.4)).At(0, Height(Storeys(stage)) + 1)).At(2.5, 0, -1)
        .FromStreet("shrub_white").At(-2.5, 0, -.2)
        .Festoons(stage, 4);

    /// <summary>
    /// The bend leans the house to the left by .045 for each unit of height. Sign and chimney are
    /// added later and not bent, so the sign is shifted by -.15 to follow. The right hedge has its
    /// front face at z .4, which is where the pair of eyes lies.
    /// </summary>
    static void QuietDoor(Sculpture m, int stage) => m
        .Townhouse(0x8f88ac, 0x433c66, Coal, 3.3, Storeys(stage), rise: 2.8).Bend(p => p with { X = p.X - p.Y * .045f })
        .TradeSign(13, Plum, stage).At(-.15, Height(Storeys(stage)) + 1, .5)
        .Chimney(.9, Height(Storeys(stage)), -2.2, 2.4)
        .Box(Needles, 1, 1.3, 2.6, .9).At(2.3, 0, -.9).Mirror()                     // hedges, and who looks out of them
        .Group(() => m.Dot(Light, .08, .1, .02).At(.14, 0).Mirror()).At(2.3, .85, .4)
        .Festoons(stage, 3.6);

    /// <summary>
    /// The rings of the target shrink from .6 to .4 and .2 while each stands .01 further out than
    /// the last, since faces in one plane would flicker. Target and arrow tilt together as a group.
    /// </summary>
    static void Lodge(Sculpture m, int stage) => m
        .Townhouse(Wood, Moss, Red, 3.9, Storeys(stage), rise: 2.4)
        .TradeSign(14, Cream, stage).At(0, Height(Storeys(stage)) + 1, .5)
        .Group(() => m                                                              // a target with its arrow
            .Repeat(3, i => m.Lathe(i % 2 == 0 ? Red : White, [.6 - i * .2, 0, .6 - i * .2, .1 + i * .01], 10).Turn(x: 90))
            .Box(Pale, .04, .04, .8).At(.05, .05, .4)).Turn(x: -15, y: 20).At(-2.7, .75, .2)
        .FirTree(Needles, 1.5).At(2.8, 0, -1.6)
        .Festoons(stage, 3.9);

    /// <summary>An unfinished house frame with a wreath on top and a board that shows its trade.</summary>
    public static void BuildingPlot(Sculpture m, Action<Sculpture> trade) => m
        .Box(0xc4a070, 4.2, .06, 3.9).At(0, 0, -1.7)
        .Group(() => m.Box(Ashlar, 3.5, .3, .3).At(0, 0, 1.5).Around(4)).At(0, 0, -1.7)
        .Repeat(2, end => m.Group(() => m
            .Box(Pale, .15, 1.9, .15).At(1.55, 0).Mirror()
            .Box(Pale, 3.3, .13, .13).At(0, 1.85)
            .Box(Pale, .13, 2.15, .13).Turn(z: 50).At(1.65, 1.85).Mirror()).At(0, 0, -.2 - end * 3))
        .Box(Pale, .13, .13, 3.3).At(0, 3.15, -1.7)
        .Box(Pale, .13, .13, 3).At(1.55, 1.85, -1.7).Mirror()
        .FirTree(Leaf, .4).At(0, 3.2, -.2)
        .Repeat(5, i => m.Box(i % 2 == 0 ? Pale : Wood, 1.6, .12, .3).Turn(y: i * 5 - 10).At(-.3, .06 + i / 2 * .12, i % 2 * .35 - 1.9))
        .Repeat(3, i => m.Box(Brick, .45, .28, .3).At(1.2 + i % 2 * .5 + i / 2 * .25, i / 2 * .28, .55))
        .Promise(trade).At(-.5, 0, .6);
}
