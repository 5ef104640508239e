/*
 * Builds the static shell of the room by adding shapes to the Sculpture that the caller passes in.
 * Floor and Walls are the entry points and can be called independently of each other. The private
 * helpers are extension methods that return the sculpture, so a piece is modelled around its own
 * foot or centre and then turned, moved or mirrored by the caller's chain. Positions are typed in
 * by hand against the posts of the back wall, so moving a post means moving what hangs on or
 * between them.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The inn's shell. The origin is the foot of the back wall's middle, and the room reaches out along +z.</summary>
static class InnRoom
{
    public static readonly Paint Honey = 0xb87c44, Beam = 0x82502c;

    static readonly Paint Plaster = 0xe6bf94, Sunset = new(0xf08850, Finish.Glow), Evening = new(0x684c78, Finish.Glow);

    /// <summary>
    /// Half is half of the room's width, so the back wall is 18.4 long. The window at 8.2 and the
    /// shorter garland, which ends at 9.2, are placed to suit it and don't follow a change.
    /// </summary>
    const double Half = 9.2, Height = 5.4;

    public static void Floor(Sculpture m)
    {
        const double Wide = .56, Long = 3.2;
        // The dark ground lies .012 below the planks and shows through the .03 gaps between them
        // as joints.
        m.Slab(0x4a2c20, 24, 15, 0, 7, -.012);
        // Shifts each row by a fraction of a plank so that the joints don't line up: row 1 moves
        // by .37 of 3.2, about 1.18, and row 3 by .11 of it, about .35. The 26 rows of .56 reach
        // 14.56 into the room.
        for (int row = 0; row < 26; row++)
            for (int plank = -4; plank <= 4; plank++)
                m.Slab(new Paint(0x80583c).Towards(0x684632, Quarter.Chance(row, plank)).Times(1.1), Long - .03, Wide - .03, (plank + row * .37 % 1) * Long, (row + .5) * Wide);
        m.Rug().Scale(3.5, 1, 2.25).At(0, 0, 7.7);
        m.Runner().At(0, 0, 3.85);
        // The x of 5.6 matches the door in Walls.
        m.Box(0xb8945f, 1.5, .03, .8).At(5.6, 0, .6);       // the doormat
    }

    /// <summary>
    /// A pane stands on its lower edge, so laying it flat makes it reach from 0 to -depth. Adding
    /// half of the depth centres the slab on z.
    /// </summary>
    static Sculpture Slab(this Sculpture m, Paint paint, double width, double depth, double x, double z, double y = 0) =>
        m.Pane(paint, width, depth).Turn(x: -90).At(x, y, z + depth / 2);

    /// <summary>A braided rug of concentric rings, with a radius of one metre.</summary>
    static Sculpture Rug(this Sculpture m)
    {
        (uint Colour, double Radius)[] rings = [(0x24484c, 1), (0xb89c70, .93), (0x2c5c5c, .9), (0x8a3440, .68), (0xb89c70, .62), (0x2c5c5c, .59), (0xb89c70, .3), (0x8a3440, .27)];
        // Each ring is smaller and .002 higher than the one before, so the list must run from
        // large to small for the outer bands to stay visible.
        return m.Repeat(rings.Length, i => m.Lathe(rings[i].Colour, [rings[i].Radius, 0, rings[i].Radius, .01 + i * .002], 40));
    }

    /// <summary>
    /// The layers rise in steps of .003, which keeps their surfaces from coinciding and flickering.
    /// The diamonds sit .7 apart, from -3.5 to 3.5.
    /// </summary>
    static Sculpture Runner(this Sculpture m) => m.Group(() => m
        .Slab(0x8a3440, 8.2, 1.3, 0, 0, .008)
        .Slab(0xd8a860, 7.9, 1.06, 0, 0, .011)
        .Slab(0xa84850, 7.8, .96, 0, 0, .014)
        .Repeat(11, i => m.Flat(0xd8a860, [-.2, 0, 0, -.26, .2, 0, 0, .26]).Turn(x: -90).At(i * .7 - 3.5, .017)));

    public static void Walls(Sculpture m)
    {
        // The door at 5.6 is midway between the posts at 4 and 7.2, and the window at 8.2 midway
        // between 7.2 and the corner.
        m.Wall(2 * Half, [-Half, -4, 4, 7.2, Half]);
        // The turn makes the wall's front face the room and its length run along z from 0 to 9.
        // The window's 3 becomes z = 1.5, midway between two posts. Mirror provides the opposite
        // wall.
        m.Group(() => m.Wall(9, [-4.5, -1.5, 1.5, 4.5]).Window().At(3, 1.5)).Turn(y: 90).At(-Half, 0, 4.5).Mirror();
        m.Door().At(5.6, 0);
        m.Window().At(8.2, 1.5);
        // Lanterns hang on the inner posts, whose front is at .18.
        m.Repeat(3, i => m.Group(() => m.WallLantern(), 1.5).At(new[] { -4, 4, 7.2 }[i], 2.3, .2));
        m.Garland(8).At(0, 3.45, .35);
        m.Garland(5.2).At(6.6, 3.45, .35);
    }

    /// <summary>Plaster over panelling, between posts that carry a beam on braces.</summary>
    static Sculpture Wall(this Sculpture m, double length, double[] posts) => m.Group(() => m
        .Box(Plaster, length, Height, .2).At(0, 0, -.1)
        .Box(Beam.Times(.7), length, 1.15, .06)
        .Repeat((int)(length * 2), i => m.Pane(Honey.Times(.82 + i % 3 * .05), .46, 1).At((i + .5) * .5 - length / 2, .1, .035))
        .Box(Beam, length, .12, .16).At(0, 1.12)
        .Box(Honey, length, .34, .4).At(0, 3.5)
        .Repeat(posts.Length, i => m.Group(() => m
            .Box(Honey, .32, Height, .36)
            .Box(Honey, .18, 1, .2).Turn(z: -45).At(.05, 2.85).Mirror()).At(posts[i], 0)));

    /// <summary>
    /// The panes of sky lie at .08, just before the block's front at .07, and the bars cross them.
    /// The corner colours blend from sunset below to evening above.
    /// </summary>
    static Sculpture Window(this Sculpture m) => m.Group(() => m
        .Box(Beam, 1.2, 1.5, .14)
        .Sheet((new(-.5f, .1f, .08f), Sunset), (new(.5f, .1f, .08f), Sunset), (new(.5f, 1.4f, .08f), Evening), (new(-.5f, 1.4f, .08f), Evening))
        .Box(Beam, .06, 1.4, .06).At(0, .05, .09)
        .Box(Beam, 1.1, .06, .06).At(0, .8, .09)
        .Box(Honey, 1.4, .1, .3).At(0, -.08, .08)
        .Plate(Red, .06, [0, 0, .16, 0, .14, .55, .42, 1.45, 0, 1.45]).At(-.68, .1, .16).Mirror());

    /// <summary>The inn's door. It stands open, with the evening sky behind it.</summary>
    static Sculpture Door(this Sculpture m) => m.Group(() => m
        .Sheet((new(-.7f, 0, .13f), Sunset), (new(.7f, 0, .13f), Sunset), (new(.7f, 2.5f, .13f), Evening), (new(-.7f, 2.5f, .13f), Evening))
        .House(1.1, 0x5c4878).At(-.36, 0, .135)
        .House(1.42, 0x4c3c68).At(.3, 0, .145)
        .Box(Beam, .2, 2.5, .4).At(.78, 0).Mirror()
        .Box(Beam, 1.95, .24, .44).At(0, 2.45)
        .Group(() => m
            .Box(Teal, 1.3, 2.4, .08).At(-.65, .03)
            .Box(Coal, 1.2, .09, .12).At(-.62, .5)
            .Box(Coal, 1.2, .09, .12).At(-.62, 1.9)
            .Ball(Gold, .08).At(-1.12, 1.2, -.08)).Turn(y: 108).At(.72, 0, .2)
        .Ring(Iron, .16, .035).At(0, 2.95, .1));

    /// <summary>A house across the street, dark against the sky, with its windows lit.</summary>
    static Sculpture House(this Sculpture m, double height, uint colour) => m.Group(() => m
        .Pane(new(colour, Finish.Glow), .66, height - .4)
        .Flat(new(colour, Finish.Glow), [-.4, height - .42, .4, height - .42, 0, height])
        .Pane(new(colour, Finish.Glow), .11, .34).At(.2, height - .3)
        .Repeat(4, i => m.Pane(Lamplight, .12, .16).At(i % 2 * .28 - .14, height - .64 - i / 2 * .34, .005)));

    /// <summary>Small lights on a sagging string.</summary>
    static Sculpture Garland(this Sculpture m, double length)
    {
        // One light for every .4 of length: 8 gives 20 lights, 5.2 gives 13.
        int count = (int)(length * 2.5);
        // Maps 0 to count onto the length, centred on 0. The parameter is a double so that half
        // steps work and the division isn't cut to a whole number.
        double X(double i) => (i / count - .5) * length;
        // The absolute sine over a full turn gives two swags: the string is at height 0 at both
        // ends and in the middle, and .34 lower at the quarters.
        double Sag(double i) => -.34 * Math.Abs(Math.Sin(i / count * Math.Tau));
        return m.Repeat(count, i => m
            .Tube(Dark, .014, [X(i), Sag(i), 0, X(i + 1), Sag(i + 1), 0])
            .Blob(i % 2 == 0 ? Light : Lamplight, .065, .08, 6).At(X(i + .5), Sag(i + .5) - .09));
    }
}
