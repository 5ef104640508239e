/*
 * Builds the cats, robots, bee and birds, each as a `Creature` that joins a skeleton, a set of
 * movements and a method that makes its shapes. In a builder, `On` picks the joint that the shapes
 * after it belong to, and the movements name the same joints by number, so skeleton, movements and
 * builder must agree. Shapes and joints are both placed in the space of the whole model, not
 * relative to a parent joint. Cats share `OnFours` and `Prowl`, the bee and the birds share
 * `Flight`, and robots borrow the skeleton and movements of people.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>An animal or machine with a skeleton of its own.</summary>
sealed record Creature(string Name, Model.Joint[] Skeleton, Movement[] Movements, Action<Sculpture> Build);

/// <summary>
/// Static fields are set in the order they are written. `OnFours`, `Prowl`, `Flight` and `Frame`
/// must stay above `All`, which reads them while it is filled; below it, they would still be unset
/// and the creatures would get no skeleton or movements.
/// </summary>
static class Creatures
{
    /// <summary>
    /// A sine wave over the time `t`, which goes from 0 to 1 in one run of a movement.
    /// `Swing(.25f)` is 1 and `Swing(.75f)` is -1; with `times` at 2, `Swing(.25f, 2)` is back at
    /// 0. Keep `times` a whole number: then the wave ends where it began and a looping movement
    /// doesn't jump.
    /// </summary>
    static float Swing(float t, float times = 1) => MathF.Sin(t * times * MathF.Tau);

    /// <summary>
    /// Positions in `OnFours`, where 0 is the root. They must be constants to be used as patterns
    /// in the movements' `switch`. `Body` also serves the bee and the birds, whose skeletons have
    /// it at 1 too.
    /// </summary>
    const byte Body = 1, Head = 2, Tail = 3, FrontLeft = 4, FrontRight = 5, BackLeft = 6, BackRight = 7;

    /// <summary>
    /// Each joint has a name, the point it turns around and the number of its parent, -1 for the
    /// root. Left is towards +x. Head and tail hang from the body, but the legs hang from the root:
    /// when "sit" tilts the body by 32 degrees, head and tail go along while the legs keep their
    /// own angles. Adding a joint in the middle shifts the numbers in the constants above and in
    /// the parents.
    /// </summary>
    static readonly Model.Joint[] OnFours =
    [
        new("root", default, -1), new("body", new(0, .22f, 0), 0), new("head", new(0, .36f, .17f), Body), new("tail", new(0, .3f, -.2f), Body),
        new("front left", new(.07f, .2f, .13f), 0), new("front right", new(-.07f, .2f, .13f), 0), new("back left", new(.07f, .2f, -.13f), 0),
        new("back right", new(-.07f, .2f, -.13f), 0),
    ];

    /// <summary>
    /// Each movement has a name, a length, a function that gives a joint's angles in degrees and,
    /// where needed, one that lifts the whole animal. Joints that aren't named stay at rest. In
    /// "walk", legs on opposite corners go together: at t = .25 front left and back right are at 32
    /// and the others at -32. The lift there uses the absolute value, so it bounces twice in a
    /// cycle, once for each step. "hianim" doesn't loop; `Sin(t * PI)` takes its head and tail out
    /// and back to rest at the end.
    /// </summary>
    static readonly Movement[] Prowl =
    [
        new("idle", 2.6f, (joint, t) => joint switch { Head => new(3 * Swing(t), 8 * Swing(t), 0), Tail => new(0, 18 * Swing(t, 2), 0), _ => default }),
        new("idle02", 1.6f, (joint, t) => joint switch { Head => new(26 + 8 * Swing(t, 3), 0, 12), FrontLeft => new(-70, 0, 0), Tail => new(0, 14 * Swing(t), 0), _ => default }),
        new("walk", .6f, (joint, t) => joint switch
            { FrontLeft or BackRight => new(32 * Swing(t), 0, 0), FrontRight or BackLeft => new(-32 * Swing(t), 0, 0), Tail => new(-20, 12 * Swing(t), 0), Head => new(-3 * Swing(t, 2), 0, 0), _ => default }, t => .012f * MathF.Abs(Swing(t))),
        new("hianim", 1.2f, (joint, t) => joint switch { Head => new(-14 * MathF.Sin(t * MathF.PI), 0, 10 * Swing(t)), Tail => new(-40 * MathF.Sin(t * MathF.PI), 20 * Swing(t, 3), 0), _ => default }, t => .06f * MathF.Abs(Swing(t)), Loops: false),
        new("sit", 3, (joint, t) => joint switch { Body => new(-32, 0, 0), Head => new(26, 7 * Swing(t), 0), BackLeft or BackRight => new(-55, 0, 0), Tail => new(30, 22 * Swing(t), 0), _ => default }, t => -.05f),
        new("sleep", 4, (joint, t) => joint switch
        {
            Body => new(1.5f * Swing(t), 0, 5), Head => new(34 + 2 * Swing(t), 16, 16), Tail => new(-84, 46 + 3 * Swing(t), 0),
            FrontLeft or FrontRight => new(-86, 0, 0), BackLeft or BackRight => new(-80, 0, 0), _ => default,
        }, t => -.135f + .004f * Swing(t)),
    ];

    /// <summary>
    /// An oval marking on the surface of a ball around the origin. All angles are in degrees:
    /// `aside` and `forwards` place its middle, starting from the top; `across` and `along` are how far it reaches from there.
    /// </summary>
    static Sculpture Marking(this Sculpture m, Paint paint, double aside, double forwards, double across, double along)
    {
        // Slices from one end to the other, so that it follows the curve.
        IEnumerable<Vector3> Slice(double t) => new[] { (-1, 0f), (0, .035f), (1, 0), (0, -.03f) }.Select(corner => new Vector3(
            (float)((aside + across * t) * Math.PI / 180), (float)((forwards + along * corner.Item1 * Math.Sqrt(1.02 - t * t)) * Math.PI / 180), corner.Item2));
        // The points start as two angles and a height above the surface, and `Bend` wraps them
        // onto a ball of radius 1; the caller scales that to its own ball. Angles of 0 give the
        // top, and `forwards` at 90 degrees gives the front. The cosine sets the slices closer
        // together near the ends, where the outline curves most. With 1.02 under the root, the
        // ends keep about .14 of the full reach instead of shrinking to a point. The outer edge
        // stands .035 above the surface and the inner one lies .03 below it, so no gap shows.
        return m.Loft(paint, Enumerable.Range(0, 8).Select(i => Slice(-Math.Cos(i * Math.PI / 7))))
            .Bend(p => (1 + p.Z) * new Vector3(-MathF.Sin(p.X) * MathF.Cos(p.Y), MathF.Cos(p.X) * MathF.Cos(p.Y), MathF.Sin(p.Y)));
    }

    /// <summary>`points` is the colour of paws, muzzle and the tail's tip.</summary>
    static Creature Cat(string name, Paint fur, Paint points, Paint chest, Paint eyes, bool stripes = false) => new(name, OnFours, Prowl, m =>
    {
        // Striped cats keep their ears in the colour of the fur, while others have them in that of
        // the paws. So "cat_ginger", with white paws, has ginger ears, and "cat_cream" has brown
        // ones.
        Paint dark = fur.Times(.62), ears = stripes ? fur : points;
        // The stripes are scaled by the same radii as the body's ball and moved to the same
        // height, .265; change one and the other must follow, or they will sink in or float. They
        // sit at -42, -23, -4 and 15 degrees from the top, and each reaches 4 degrees less far
        // down the sides than the one behind it.
        m.On(Body).Ball(fur, .118, .122, .21).At(0, .265).Ball(fur, .1, .105, .1).At(0, .285, .12).Ball(chest, .078, .1, .075).Turn(x: 14).At(0, .262, .158)
            .If(stripes, () => m.Repeat(4, i => m.Marking(dark, 0, i * 19 - 42, 62 - i * 4, 4.5).Scale(.118, .122, .21)).At(0, .265));
        // `Face` works around the origin, and the group carries the finished head to its place
        // above the neck joint.
        m.On(Head).Group(() => Face(m, fur, points, ears, dark, eyes, stripes)).At(0, .42, .2);
        // The tip starts at .5, inside the fur that ends at .52, so the seam is hidden. The rings
        // have a radius of .0355 against .034 for the fur, just enough to lie on top of it.
        m.On(Tail).Tube(fur, .034, [0, .29, -.17, 0, .3, -.28, 0, .42, -.36, 0, .52, -.36], .03).Tube(points, .0325, [0, .5, -.36, 0, .57, -.358, 0, .61, -.33, 0, .625, -.3], .012)
            .If(stripes, () => m.Repeat(2, i => m.Tube(dark, .0355, [0, .4 + i * .048, -.343 - i * .011, 0, .418 + i * .048, -.349 - i * .008])));
        // The legs are built once for each side, where other parts are mirrored, because left and
        // right legs have joints of their own and must swing apart.
        foreach (double side in new[] { 1, -1 })
        {
            // The fur ends at .08 and the coloured part starts at .085; that overlap closes the
            // seam. The paw is placed at height 0, so it stands on the ground.
            m.On(side > 0 ? FrontLeft : FrontRight).Ball(fur, .045, .08, .055).At(side * .07, .215, .115)
                .Tube(fur, .036, [side * .074, .2, .12, side * .074, .13, .125, side * .072, .08, .135], .027)
                .Tube(points, .03, [side * .072, .085, .134, side * .072, .03, .138]).Paw(points).At(side * .072, 0, .15);
            // The tube runs back to z -.185 and the foot comes forward again, which gives the bent
            // hind leg. As in front, the two tubes overlap by .005.
            m.On(side > 0 ? BackLeft : BackRight).Ball(fur, .05, .09, .08).Turn(x: -24).At(side * .075, .195, -.125)
                .Tube(fur, .034, [side * .08, .14, -.15, side * .08, .1, -.185, side * .078, .07, -.185], .025)
                .Tube(points, .028, [side * .078, .075, -.186, side * .078, .035, -.172]).Paw(points).At(side * .078, 0, -.145);
        }
        m.Look(-30, 14);
    });

    /// <summary>
    /// The three toes are at x -.02, 0 and .02, with the middle one .006 further forward. Their
    /// radius equals their height above the ground, so they just touch it.
    /// </summary>
    static Sculpture Paw(this Sculpture m, Paint paint) => m.Group(() => m.Ball(paint, .036, .03, .048).At(0, .027)
        .Fine(() => m.Repeat(3, i => m.Ball(paint, .0155, .018, .02).At(i * .02 - .02, .018, .038 - Math.Abs(i - 1) * .006))));

    /// <summary>
    /// The eyes are layers from back to front: colour at z .105, pupil at .115, then the glints, so
    /// keep that order in depth. The glints are placed one by one instead of mirrored: each lies a
    /// little towards +x from the middle of its eye, as if the light came from one side. The three
    /// stripes on the forehead are scaled by the head's own radii, and the middle one is longer, 18
    /// degrees against 14.
    /// </summary>
    static void Face(Sculpture m, Paint fur, Paint points, Paint ears, Paint dark, Paint eyes, bool stripes) => m.Ball(fur, .145, .125, .125)
        .Ball(fur, .068, .05, .06).Turn(z: -22).At(.078, -.044, .038).Mirror()
        .Puff(ears, .05, [-.06, 0, -.05, .06, 0, .135, .05, .06, .06, 0]).Turn(x: -8, y: 14, z: -20).At(.085, .075, .005).Mirror()
        .Puff(Pink, .03, [-.036, 0, -.03, .045, 0, .1, .03, .045, .036, 0]).Turn(x: -8, y: 14, z: -20).At(.086, .078, .02).Mirror()
        .Ball(points, .04, .034, .04).At(.026, -.048, .104).Mirror().Ball(points, .03, .022, .03).At(0, -.075, .095)
        .Puff(Pink, .02, [-.018, .01, .018, .01, 0, -.012]).At(0, -.024, .142)
        .Dot(eyes, .036, .04, .014).Turn(y: 20).At(.06, .012, .105).Mirror().Dot(Ink, .019, .034, .01).Turn(y: 20).At(.061, .012, .115).Mirror()
        .Fine(() => m.Dot(Shine, .009, .01, .006).At(.07, .028, .122).Dot(Shine, .009, .01, .006).At(-.052, .028, .126)
            .Tube(Ink, .0025, [0, -.036, .146, .004, -.05, .144, .022, -.054, .143]).Mirror()
            .Tube(White, .0025, [.05, -.042, .13, .12, -.03, .12, .19, -.034, .09]).Mirror().Tube(White, .0025, [.05, -.052, .13, .12, -.06, .12, .18, -.078, .09]).Mirror())
        .If(stripes, () => m.Repeat(3, i => m.Marking(dark, i * 20 - 20, 46, 4.5, i == 1 ? 18 : 14)).Scale(.145, .125, .125));

    /// <summary>A box around the origin with strongly rounded edges.</summary>
    static Sculpture Cushion(this Sculpture m, Paint paint, double width, double height, double depth) => m.Ball(paint, 1)
        .Bend(p => p / MathF.Pow(MathF.Pow(MathF.Abs(p.X), 4) + MathF.Pow(MathF.Abs(p.Y), 4) + MathF.Pow(MathF.Abs(p.Z), 4), .25f))
        .Scale(width / 2, height / 2, depth / 2);

    /// <summary>Robots have the same joints as people.</summary>
    static void Robot(Sculpture m, Paint shell, Paint light, bool broken)
    {
        // Each limb goes on the person's joint for that side. An arm is built hanging straight
        // down from the origin, its shoulder, then turned by 14 degrees and moved into place, so
        // it tilts around the shoulder. A cushion is centred on its origin: a foot .14 high at .07
        // rests on the ground.
        foreach (int side in new[] { 1, -1 })
            m.On(side > 0 ? Person.LeftLeg : Person.RightLeg).Rod(Iron, .05, .26).At(side * .12, .14).Cushion(shell, .18, .14, .27).At(side * .12, .07, .03)
                .On(side > 0 ? Person.LeftArm : Person.RightArm).Group(() => m.Ball(Iron, .075).Rod(Iron, .04, .24).At(0, -.26).Band(shell, .08, .12).At(0, -.32)
                .Ring(Iron, .05, .022).Turn(y: 90).At(0, -.37)).Turn(z: side * 14).At(side * .29, .78);
        // The dial is stacked in depth: the cream disc at z .2 and the light at .225, or the cream
        // would hide it. The three bars below are .035 apart.
        m.On(Person.Body).Cushion(shell, .52, .48, .42).At(0, .61).Rod(Iron, .09, .1).At(0, .82).Dot(Cream, .13, .13, .03).At(0, .63, .2)
            .Dot(light, .06, .06, .03).At(0, .63, .225).Repeat(3, i => m.Box(Iron, .2, .018, .02, soft: 0).At(0, .42 + i * .035, .2));
        // `broken` changes the face as well as the pose. The mouth's middle is below its ends in a
        // whole robot, a smile, and above them in a broken one. The broken eyes are crosses, each
        // from two bars turned by -45 and 45 degrees, in place of round lights. The aerial leans
        // to the side with its ball, and the whole head tilts by 9 degrees before it is lifted
        // onto the neck.
        m.On(Person.Head).Group(() => m.Cushion(shell, .6, .43, .46).At(0, .02).Box(Coal, .44, .22, .04, soft: .04).At(0, -.09, .216)
            .Rod(Iron, .05, .07).Turn(z: 90).At(.34, .02).Mirror()
            .Tube(Iron, .016, [0, .2, 0, broken ? .09 : 0, .34, 0]).Ball(light, .05).At(broken ? .1 : 0, .37)
            .If(!broken, () => m.Dot(light, .045, .055, .02).At(.1, .03, .225).Mirror().Tube(light, .01, [-.05, -.04, .235, 0, -.055, .235, .05, -.04, .235]))
            .If(broken, () => m.Repeat(2, i => m.Box(light, .1, .02, .02, soft: 0).Turn(z: i * 90 - 45).At(.1, .03, .235).Mirror())
            .Tube(light, .01, [-.05, -.06, .235, 0, -.04, .235, .05, -.06, .235]))).Turn(z: broken ? 9 : 0).At(0, 1.12);
        m.Look(-22, 10);
    }

    /// <summary>
    /// These are the same numbers as `Head` and `Tail`, but for the skeletons of the bee and the
    /// birds. `Flight` therefore doesn't suit `OnFours`: it would flap a cat's head and tail.
    /// </summary>
    const byte LeftWing = 2, RightWing = 3;

    /// <summary>
    /// Makes three movements that differ only in name and length, so "walk" at .22 beats the wings
    /// faster than the others at .3. The two wings get opposite angles: at t = .25 they are at 42
    /// and -42, which lifts or lowers both together.
    /// </summary>
    static readonly Movement[] Flight =
    [
        .. new[] { ("idle", .3f), ("walk", .22f), ("hianim", .3f) }.Select(c => new Movement(c.Item1, c.Item2,
        (joint, t) => joint switch { LeftWing => new(0, 0, 42 * Swing(t)), RightWing => new(0, 0, -42 * Swing(t)), _ => default }, t => .02f * Swing(t))),
    ];

    /// <summary>
    /// The skeleton is high up because the bee flies: body at .9, wings at 1.12. The shapes use the
    /// same heights, and each wing starts at its joint's x and y, so that it flaps from its root.
    /// </summary>
    static Creature Bee() => new("bee", [new("root", default, -1), new("body", new(0, .9f, 0), 0), new("left wing", new(.08f, 1.12f, 0), Body),
        new("right wing", new(-.08f, 1.12f, 0), Body)], Flight, m =>
    {
        // The rear stripe is smaller, .235 against .268, because the ball narrows towards its end.
        // Each stripe is flattened before it is turned upright, so the .94 acts on its height and
        // follows the ball, which is lower than it is wide.
        m.On(Body).Ball(Yellow, .26, .24, .32).At(0, .9)
            .Repeat(2, i => m.Band(Coal, i == 0 ? .235 : .268, .08).Scale(1, 1, .94).Turn(x: 90).At(0, .9, -.2 + i * .16))
            .Lathe(Coal, [.04, 0, 0, .12]).Turn(x: -90).At(0, .9, -.3)
            .Dot(Ink, .042, .06, .02).At(.1, .96, .275).Mirror().Fine(() => m.Ball(Shine, .014).At(.11, .985, .3).Ball(Shine, .014).At(-.09, .985, .3))
            .Ball(0xf2705e, .04, .025, .015).At(.17, .88, .25).Mirror().Tube(Coal, .014, [.06, 1.1, .18, .1, 1.24, .24, .14, 1.3, .32]).Mirror()
            .Ball(Coal, .032).At(.14, 1.3, .32).Mirror()
            .Box(Leather, .2, .16, .12, soft: .03).At(0, .58, .05).Tube(Leather, .012, [-.08, .74, .06, -.2, .9, .1, 0, 1.12, .1]).Ball(Gold, .02).At(0, .66, .12);
        // The wings are written out twice, with the signs of x reversed, because each belongs to
        // its own joint.
        m.On(LeftWing).Puff(new(0xe6f6ff, Finish.Glass), .03, [0, 0, .12, .13, .3, .16, .36, .02, .24, -.1, .08, -.08], 1).Turn(x: -60).At(.08, 1.12, -.02);
        m.On(RightWing).Puff(new(0xe6f6ff, Finish.Glass), .03, [0, 0, -.12, .13, -.3, .16, -.36, .02, -.24, -.1, -.08, -.08], 1).Turn(x: -60).At(-.08, 1.12, -.02);
        m.Look(-28, 12);
    });

    /// <summary>
    /// `size` scales the group around the origin, so the feet stay on the ground. The middle of the
    /// body, at .14, ends up at .126 for the small birds and at .28 for the chicken.
    /// </summary>
    internal static Creature Bird(string name, Paint coat, Paint belly, double size) => new(name, [new("root", default, -1), new("body", new(0, .1f, 0), 0),
        new("left wing", new(.07f, .16f, 0), Body), new("right wing", new(-.07f, .16f, 0), Body)], Flight, m => m.Group(() =>
    {
        // The belly is smaller than the body but set further forward, so it reaches z .14 where
        // the coat ends at .13 and shows only in front. The beak is built upright, then turned by
        // 90 degrees to point ahead.
        m.On(Body).Ball(coat, .1, .1, .13).At(0, .14).Ball(belly, .075, .075, .09).At(0, .12, .05).Ball(coat, .075).At(0, .25, .08)
            .Lathe(Orange, [.022, 0, 0, .06], 5).Turn(x: 90).At(0, .245, .145).Dot(Ink, .013, .016, .01).At(.04, .27, .14).Mirror()
            .Plate(coat, .02, [-.03, 0, .03, 0, .05, .16, -.05, .16]).Turn(x: -70).At(0, .15, -.1).Rod(Orange, .01, .06).At(.035, 0).Mirror();
        // Both the outline and the turn around z change sign for the other wing; change them in
        // pairs to keep the bird even.
        m.On(LeftWing).Puff(coat, .04, [0, -.04, .1, -.03, .16, .08, .04, .1]).Turn(x: -80, z: -50).At(.07, .16);
        m.On(RightWing).Puff(coat, .04, [0, -.04, -.1, -.03, -.16, .08, -.04, .1]).Turn(x: -80, z: 50).At(-.07, .16);
    }, size).Look(-35, 12));

    /// <summary>
    /// Lends the robots a skeleton that fits the joint numbers in `Person` and the movements in
    /// `Movements.Everyone`. The list of townsfolk must not be empty, or setting up this class
    /// fails.
    /// </summary>
    static readonly Person Frame = People.Townsfolk[0];

    /// <summary>
    /// The builders in here are only stored; they run when a model is made. "cat_black" has paws of
    /// the same colour as its fur, so no markings show, and the chicken is the white bird at more
    /// than twice the size.
    /// </summary>
    public static readonly Creature[] All =
    [
        Cat("cat_ginger", 0xc8642c, White, White, 0x8fd05a, true), Cat("cat_black", 0x4a4150, 0x4a4150, 0x5c5264, 0xf6c64b),
        Cat("cat_grey", 0xa8aab8, White, White, 0x8fd05a, true), Cat("cat_cream", 0xf0d9a8, 0x8a5438, White, 0x6fb8f0),
        Cat("cat_plum", 0x7a54a8, 0xd8c0f0, 0xd8c0f0, 0xf6c64b, true),
        new("Robot", Frame.Skeleton, Movements.Everyone, m => Robot(m, new(0x5fb8b0, Finish.Satin), new(0x9ff5ff, Finish.Glow), false)),
        new("Robot_1", Frame.Skeleton, Movements.Everyone, m => Robot(m, new(0x9a9088, Finish.Satin), new(0xffa070, Finish.Glow), true)),
        Bee(), Bird("bird_blue", 0x5f9fd8, Cream, .9), Bird("bird_red", 0xd9604a, Cream, .9), Bird("chicken", White, White, 2),
    ];
}
