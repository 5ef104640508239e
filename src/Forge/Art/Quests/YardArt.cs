/*
 * Builds the models of the inn's yard: the cobbled ground, the fire, the feast, the lanterns, the
 * hills, the hay wagon and the beaten bosses. Yard pairs each model's path with the method that
 * sculpts it, and small extension methods such as Sett, Tuft and Tongue supply the repeated
 * pieces. For the bosses, the position in Monsters.Bosses also picks the entry in Waists and
 * Sizes, so the three lists must keep the same order, and a boss without an entry there would fail
 * with an index out of range.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The yard in front of the inn, where teams come home: what is only there. The other models come from Street.</summary>
static class YardArt
{
    static readonly Paint Cobble = 0xb29a86, Joints = 0x664e4a, Turf = 0x5f8a4c, Copper = new(0xb4552c, Finish.Metal), Soup = new(0xe89a3a, Finish.Satin),
        Straw = 0xe0b24c, Blaze = new(0xd84c1c, Finish.Glow), Core = new(0xf08a3c, Finish.Glow);

    /// <summary>
    /// Radius of the cobbled round. The bed of the joints, the last ring, the start of the way and
    /// the nearest tufts are all measured from it, so they move together.
    /// </summary>
    const double Round = 6.4;

    [Recipes]
    static IEnumerable<ArtItem> Yard() =>
    [
        ModelArt.Plain("Assets/Models/Yard/ground", Ground),
        ModelArt.Still("Assets/Models/Yard/fireplace", Fireplace),
        ModelArt.Still("Assets/Models/Yard/flames", Flames),
        ModelArt.Still("Assets/Models/Yard/feast", Feast),
        ModelArt.Plain("Assets/Models/Yard/lanterns", Lanterns),
        ModelArt.Plain("Assets/Models/Yard/hills", Hills),
        ModelArt.Still("Assets/Models/Yard/haywagon", HayWagon),
        .. Monsters.Bosses.Select((name, i) => ModelArt.Still($"Assets/Models/Yard/beaten_{i + 1}", m => m.Group(() => Beaten(m, name, Waists[i]), Sizes[i]))),
    ];

    /// <summary>A round of cobbles in the grass, laid ring by ring, with a way that leads out of the village.</summary>
    static void Ground(Sculpture m)
    {
        // The heights keep the layers apart: turf at -.06, joints up to -.03, stones from 0
        // upwards. Rounding x * 24 and z * 24 tints the turf in patches of about 2.9 by 2.5 units
        // after scaling.
        m.Ground(48, (x, z) => Turf.Times(.78 + .3 * Quarter.Chance(Math.Round(x * 24), Math.Round(z * 24)) + .1 * Math.Sin(x * 31))).Scale(70, 1, 60).At(0, -.06, -16);
        m.Lathe(Joints, [Round + .1, -.05, Round + .1, -.03], 40);
        // Twelve rings, from .3 to 6.02. The step of .52 less a stone's depth of .46 leaves a
        // joint of .06.
        for (double ring = .3; ring < Round; ring += .52)
        {
            // Rounding down makes stones a little wider, never narrower, than the pitch of .62.
            // The ring at .82 is 5.15 round, so it gets 8 stones, each 5.15 / 8 - .07 = .57 wide.
            int stones = (int)(ring * Math.Tau / .62);
            m.Repeat(stones, i => m.Sett(.46, 2 * Math.PI * ring / stones - .07, ring, i).At(0, 0, ring).Turn(y: (i + ring * .7) * 360.0 / stones));
        }
        // Odd rows shift sideways by .3 of a pitch so that joints do not line up, and the sine
        // bends the way by up to 1.5 to either side. It runs from z = -6.4 to -28.9.
        m.Repeat(46, row => m.Repeat(4, i => m.Sett(.44, .5, row, i).At((i - 1.5 + row % 2 * .3) * .56 + Math.Sin(row * .16) * 1.5, 0, -Round - row * .5)));
        m.Repeat(150, i => m.Tuft(i));
    }

    /// <summary>
    /// Lays one stone, drawn upright as a crooked quad and then turned flat. `a` and `b` only seed
    /// its looks; callers pass the ring or row and the stone's index.
    /// </summary>
    static Sculpture Sett(this Sculpture m, double deep, double wide, double a, double b)
    {
        double x = wide / 2, z = deep / 2;
        // Each call also advances `a`, so that the eight offsets differ. The tint below is taken
        // before the first call and the height after the last, with `a` grown by 10.4; reordering
        // them changes the look of the paving.
        double Askew() => (Quarter.Chance(a += 1.3, b) - .5) * .06;
        var stone = Cobble.Times(.8 + Quarter.Chance(a, b) * .34);
        return m.Flat(stone, [-x + Askew(), -z + Askew(), x + Askew(), -z + Askew(), x + Askew(), z + Askew(), -x + Askew(), z + Askew()]).Turn(x: -90).At(0, Quarter.Chance(b, a) * .012);
    }

    static void Tuft(this Sculpture m, int i)
    {
        // Steps of 2.4 radians, close to the golden angle, spread the tufts without visible rows.
        // The nearest stand at 6.75, outside the joints' edge at 6.5.
        double angle = i * 2.4, far = Round + .35 + Quarter.Chance(i, 5) * 7, size = .8 + Quarter.Chance(i, 2) * .7;
        // A cosine above .3 means within about 72 degrees of +z, so roughly two fifths of the 150
        // calls add nothing.
        if (Math.Cos(angle) > .3) return;                                                                     // none before the viewer's nose
        var blade = Turf.Times(1 + Quarter.Chance(i, 3) * .5);
        m.Group(() => m
            .Repeat(4, k => m.Flat(blade.Times(1 - k * .07), [-.035, 0, .035, 0, (k - 1.5) * .07, .2 + k % 2 * .08]).At(k * .06 - .09, 0))
            .If(i % 3 == 0, () => m.Blob(i % 2 == 0 ? White : Pink, .045, .035, 5).At(0, .22)))
            .Scale(size, size, size).At(Math.Sin(angle) * far, -.05, Math.Cos(angle) * far);
    }

    /// <summary>Stones, logs, and a pot of soup on three poles.</summary>
    static void Fireplace(Sculpture m) => m
        .Repeat(11, i => m.Blob(Stone.Times(.62 + i % 3 * .12), .2 + i % 2 * .03, .15).At(0, .08, .78).Turn(y: i * 360.0 / 11))
        .Rod(Coal, .66, .05)
        .Repeat(5, i => m.Rod(Oak.Times(.7 + i % 2 * .2), .085, .95).Turn(z: 66).At(.5, .08).Turn(y: i * 72 + 20))
        .Repeat(3, i => m.Rod(Dark, .045, 2.5).Turn(z: 21).At(.92, 0).Turn(y: i * 120 + 30))
        .Blob(Dark.Times(.8), .1, .08).At(0, 2.26)
        .Rod(Coal, .015, .75).At(0, 1.5)
        .Lathe(Copper, [.12, .95, .34, 1, .4, 1.2, .33, 1.42], 16, round: 2)
        .Ring(Copper.Times(1.2), .36, .035).Turn(x: 90).At(0, 1.43)
        .Rod(Soup, .32, .02).At(0, 1.38);

    /// <summary>
    /// Seven tongues of sizes 1, 1.28 and 1.56 surround one of 1.7. That one peaks at .06 + .5 *
    /// 1.7 = .91, just below the pot's bottom at .95 in Fireplace's coordinates.
    /// </summary>
    static void Flames(Sculpture m) => m
        .Repeat(7, i => m.Tongue(1 + i % 3 * .28).At(0, .06, .26).Turn(y: i * 360.0 / 7))
        .Tongue(1.7).At(0, .06);

    /// <summary>
    /// The paler core is pushed forward by .085, or the wider outer flame would hide it. In the
    /// circle, the later turn makes each core face outwards.
    /// </summary>
    static Sculpture Tongue(this Sculpture m, double size) => m.Group(() => m
        .Lathe(Blaze, [.07, 0, .15, .12, .08, .32, 0, .5], round: 1)
        .Lathe(Core, [.04, 0, .08, .08, 0, .27], round: 1).At(0, 0, .085), size);

    /// <summary>A long table with all that there is on such an evening.</summary>
    static void Feast(Sculpture m) => m
        .Box(Pale, 3.2, .1, 1, soft: .04).At(0, .78)
        .Repeat(2, i => m.Box(Oak, .12, .78, .8).At(i * 2.4 - 1.2, 0)).Box(Oak, 2.4, .1, .12).At(0, .3)
        .Box(Red, 1, .014, 1.04).At(0, .88).Box(Cream, .72, .018, 1.05).At(0, .88)
        .Pane(Red, 1, .3).At(0, .58, .51).Pane(Cream, .72, .3).At(0, .58, .515)
        .Group(() => m.Ball(Hide, .3, .16, .17, -20).At(0, .05).Repeat(3, i => m.Ball(Cream, .025, .025, .1).At(i * .13 - .13, .19))).At(-1.1, .88, .1)
        .Group(() => m.Lathe(Teal, [.1, 0, .24, .08, .27, .17]).Repeat(6, i => m.Ball(i % 2 == 0 ? Red : Yellow, .09).At(0, .19, .12).Turn(y: i * 60)).Ball(Red, .09).At(0, .28)).At(0, .89)
        .Repeat(3, i => m.Group(() => m.Rod(Wood, .1, .22).Band(Iron, .107, .04).At(0, .04).Blob(White, .1, .055).At(0, .23)).At(i * .34 + .62, .88, i % 2 * .3 - .1))
        .Repeat(2, i => m.Rod(White, .04, .2).At(i * 1.1 - .55, .88, -.25).Lathe(Light, [.02, 0, .04, .04, 0, .13]).At(i * 1.1 - .55, 1.08, -.25));

    /// <summary>Paper lanterns on a rope that climbs from a pole, over the yard, to somewhere above the viewer.</summary>
    static void Lanterns(Sculpture m)
    {
        // A parabola with its lowest point, 3.2, at x = .6. It gives 3.49 at the pole, whose top
        // is at 3.5, and 4.79 at the far end, x = 4.1.
        static double Height(double x) => 3.2 + (x - .6) * (x - .6) * .13;
        Paint[] papers = [Lamplight, new(0xe86a50, Finish.Glow), new(0xf0b060, Finish.Glow)];
        m.Box(Dark, .12, 3.5, .12).At(-.9, 0).Blob(Gold, .1, sides: 6).At(-.9, 3.55)
            .Repeat(10, i => m.Tube(Coal, .014, [i * .5 - .9, Height(i * .5 - .9), 0, i * .5 - .4, Height(i * .5 - .4), 0]))
            .Repeat(6, i => m.Group(() => m.Blob(papers[i % 3], .17, .19, 9).Rod(Coal, .07, .03).At(0, .17).Rod(Coal, .07, .03).At(0, -.2)).At(i * .76 - .35, Height(i * .76 - .35) - .24));
    }

    /// <summary>The hay wagon on which a team that beat a boss brings him home.</summary>
    static void HayWagon(Sculpture m) => m
        .Box(Oak, 2.7, .14, 1.7).At(0, .72)
        .Repeat(2, i => m.Box(Wood, 2.7, .12, .07).At(0, .9 + i * .2, .84)).Repeat(5, i => m.Box(Dark, .09, .55, .1).At(i * .62 - 1.24, .74, .84))
        .Group(() => m.Ring(Wood, .58, .07).Rod(Dark, .11, .16).Turn(x: 90).At(0, 0, -.08).Repeat(4, i => m.Box(Wood, .06, 1.1, .05).At(0, -.55).Turn(z: i * 45))).At(-.85, .62, 1).Mirror()
        .Ball(Straw, 1.3, .5, .85, 0).At(0, .8)
        .Repeat(26, i => m.Tube(Straw.Times(.8 + i % 4 * .12), .018, [0, 0, 0, .1 + i % 3 * .05, .24, .1]).Turn(y: i * 47).At(Math.Sin(i * 2.4) * 1.05, 1.02, Math.Cos(i * 2.4) * .6))
        .Repeat(9, i => m.Flat(i % 3 == 0 ? Red : i % 3 == 1 ? Yellow : Teal, [-.14, 0, 0, -.28, .14, 0]).At(i * .31 - 1.24, .92 - .12 * Math.Sin(i * Math.PI / 8), .9))
        .Box(Pale, .06, 1.9, .06).At(-1.22, .9, -.3).Puff(White, .05, [0, 0, -.3, .07, -.62, -.02, -.6, .4, -.3, .48, 0, .42]).At(-1.25, 2.3, -.3);      // he has given up

    /// <summary>Height of the ropes around each boss, clear of the face.</summary>
    static readonly float[] Waists = [.46f, .3f, .24f, .13f, .13f, .56f, .24f, .42f, .14f, .4f, .52f, .36f];

    /// <summary>Scale of each boss. Tall ones are smaller, so that everybody's face can be seen.</summary>
    static readonly double[] Sizes = [.95, .76, 1.1, 1.05, 1.15, .92, 1.05, .95, 1.15, .85, .9, .76];

    /// <summary>A beaten boss: tied up, with a plaster on the bump.</summary>
    static void Beaten(Sculpture m, string name, float waist)
    {
        m.Group(() => Monsters.Get(name)(m));
        // A copy of the boss alone, taken before ropes and plaster add corners to the same
        // sculpture. Measures are in the boss's own units, since Yard applies Sizes around the
        // whole group.
        var skin = m.Corners.Select(corner => corner.At).ToArray();
        float tall = skin.Max(at => at.Y);
        for (int i = 0; i < 3; i++) Rope(waist + i * .07f, i % 2 * .08 - .04);
        // The plaster sits on the foremost corner near the brow, with x between -.05 and .25. Max
        // throws if no corner lies in that window, so check it when a boss's shape changes.
        float brow = tall * .9f, before = skin.Where(at => MathF.Abs(at.Y - brow) < tall * .08f && MathF.Abs(at.X - .1f) < .15f).Max(at => at.Z);
        m.Repeat(2, i => m.Box(0xf2c08e, .24, .07, .03, soft: .01).At(0, -.035).Turn(x: -14, z: i * 90 + 30)).At(.1, brow, before);

        // Around the body, but under wings and arms.
        void Rope(float height, double slant)
        {
            var belt = skin.Where(at => MathF.Abs(at.Y - height) < .2f).ToArray();
            m.Tube(Hide, .03, [.. Enumerable.Range(0, 14).Select(k => k * Math.Tau / 14).SelectMany(turn =>
            {
                // The farthest reach of the nearby corners in this direction, so the rope lies
                // outside the body. The cap ignores wings and arms: a reach of .5 gives .515, but
                // 1.2 gives .675. An empty belt would make Max throw.
                double x = Math.Sin(turn), z = Math.Cos(turn), far = Math.Min(.66, belt.Max(at => at.X * x + at.Z * z)) + .015;
                return new[] { x * far, height + slant * x, z * far };
            })], ring: true);
        }
    }

    /// <summary>
    /// Hills stand 9 apart and are at least 9 in their first radius, so neighbours overlap into one
    /// ridge. Alternate ones step back by 5.
    /// </summary>
    static void Hills(Sculpture m) => m.Repeat(9, i =>
        m.Ball(new Paint(0x4f7f5c).Times(.86 + i % 3 * .14), 9 + Quarter.Chance(i, 1) * 5, 2.4 + Quarter.Chance(i, 2) * 2.6, 5, 0).At(i * 9 - 36, -.3, i % 2 * -5));
}
