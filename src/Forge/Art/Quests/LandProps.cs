using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.QuestLand;

namespace Morvex.Forge.Art;

/// <summary>Props for the lands of the quests. Each stands on the origin; lengths are metres.</summary>
static class LandProps
{
    static readonly Paint Hedging = 0x5fbf9a, Snow = new(0xeef4ff, Finish.Satin), Brass = new(0xffcc60, Finish.Satin), Warm = new(0xffd27a, Finish.Glow), Frost = new(0xd4f0ff, Finish.Glass);

    /// <summary>Puts copies of a prop on the page. For each, `places` holds x and y of its foot and its size. A negative size turns it the other way.</summary>
    public static Sculpture Put(this Sculpture m, Action<Sculpture> thing, params double[] places)
    {
        foreach (var place in places.Chunk(3))
        {
            var spot = Spot(place[0], place[1]);
            double size = Scale(spot, Math.Abs(place[2]));
            m.Group(() => thing(m)).Turn(y: (place[2] < 0 ? -24 : 12) + Scatter((int)place[0], 6) * 12).Scale(size, size, size).At(spot.X, 0, spot.Z);
        }
        return m;
    }

    // ---- lights in the sky and over the land

    public static void Halo(this Brush b, float x, float y, float radius, uint colour, float strength = .6f)
    {
        using var light = new SKPaint { BlendMode = SKBlendMode.Screen, Shader = SKShader.CreateRadialGradient(new(x, y), radius, [Tone(colour).Fade(strength), Tone(colour).Fade(strength * .3f), Tone(colour).Fade(0)], SKShaderTileMode.Clamp) };
        b.Canvas.DrawCircle(x, y, radius, light);
    }

    public static void Sun(this Brush b, float x, float y, float radius)
    {
        b.Halo(x, y, radius * 6, 0xffe2a0);
        b.Fill(Disc(x, y, radius), Tone(0xfffae0), Tone(0xffdca0));
    }

    public static void Eclipse(this Brush b, float x, float y, float radius)
    {
        b.Halo(x, y, radius * 3.4f, 0xffd98a);
        b.Fill(Disc(x, y, radius), Tone(0xfff0c0));
        b.Fill(Disc(x + radius * .08f, y - radius * .04f, radius * .93f), Tone(0x241f4c));
    }

    public static void Stalactites(this Brush b)
    {
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 14; i++)
            {
                float x = i * 50 + row * 24 - 20, deep = (36 + Scatter(i, row + 4) * 62) * (1.2f - row * .35f);
                b.Fill(Svg(FormattableString.Invariant($"M{x - 30} -2Q{x - 6} {deep * .4f} {x} {deep}Q{x + 8} {deep * .4f} {x + 32} -2Z")), Tone(row == 0 ? 0x2a2c60u : 0x14122eu), Tone(row == 0 ? 0x4a5a9cu : 0x2c2c5cu));
            }
    }

    // ---- the Near Enough

    public static Sculpture Tree(this Sculpture m, Paint leaves) => m
        .Lathe(Dark, [.34, 0, .22, .2, .17, .9, .2, 1.5], round: 1)
        .Repeat(6, i => m.Ball(leaves.Times(.86 + i % 3 * .12), .62, .54, .6).At(Math.Sin(i * 1.047) * .62, 1.72 + i % 2 * .22, Math.Cos(i * 1.047) * .55))
        .Ball(leaves.Times(1.12), .78, .62, .72).At(0, 2.3);

    /// <summary>An oak that frowns. It has been asked to let people pass.</summary>
    public static Sculpture FrowningOak(this Sculpture m, Paint leaves) => m
        .Tree(leaves)
        .Dot(White, .075, .09, .03).At(.1, .98, .18).Mirror()
        .Dot(Ink, .04, .05, .03).At(.095, .96, .2).Mirror()
        .Box(Dark.Times(.6), .16, .045, .06, soft: .01).Turn(z: 24).At(.11, 1.1, .2).Mirror()
        .Tube(Ink, .018, [-.08, .72, .21, 0, .78, .22, .08, .72, .21]);

    public static void Goose(Sculpture m) => Monsters.Get("goose")(m);

    public static void Blanket(Sculpture m) => m
        .Box(White, 1.9, .03, 1.4, soft: .01)
        .Repeat(5, i => m.Box(Red, .14, .036, 1.4, soft: .01).At(i * .4 - .8, 0))
        .Repeat(4, i => m.Box(Red.Times(.92), 1.9, .038, .13, soft: .01).At(0, 0, i * .38 - .57))
        .Group(() => m.Lathe(Wood, [.2, 0, .28, .26, .3, .28, .26, .26]).Scale(1.3, 1, 1).Ring(Oak, .26, .025).At(0, .28).Ball(Red, .08).Around(4).At(.08, .29)).At(.35, .03, -.1)
        .Lathe(Pale, [.12, 0, .13, .05, .1, .1]).At(-.45, .03, .25);

    public static Action<Sculpture> Tent(Paint cloth) => m => m
        .Lathe(cloth, [1.05, 0, .62, .42, .24, 1.1, 0, 1.5], 8).Turn(y: 22)
        .Repeat(4, i => m.Plate(White, .02, [0, 0, .1, 0, .02, 1.42, 0, 1.42]).Turn(x: -33).At(0, 0, 1).Turn(y: i * 90 + 45))
        .Plate(Ink, .03, [-.3, 0, .3, 0, 0, .85], 0).Turn(x: -31).At(0, 0, 1.02)
        .Rod(Oak, .025, .5).At(0, 1.45).Plate(Yellow, .02, [0, 0, .42, .1, 0, .22], 0).At(0, 1.72);

    // ---- the Polite Wilds

    public static void Hedge(Sculpture m) => m
        .Box(Hedging, 2, .8, .6, soft: .16)
        .Repeat(12, i => m.Ball(Pink, .06).At(i * .17 - .93, .25 + i * 7 % 5 * .12, .3));

    public static void Topiary(Sculpture m) => m
        .Lathe(Clay, [.24, 0, .32, .36, .36, .38, .36, .46, .28, .46]).Rod(Dark, .05, 2).At(0, .4)
        .Ball(Hedging, .5).At(0, 1.05).Ball(Hedging.Times(1.1), .34).At(0, 1.8).Ball(Hedging.Times(1.2), .18).At(0, 2.28);

    public static void Arch(Sculpture m) => m
        .Tube(Hedging, .24, [-.85, 0, 0, -.85, 1.5, 0, -.5, 2.2, 0, .5, 2.2, 0, .85, 1.5, 0, .85, 0, 0])
        .Repeat(14, i => m.Ball(i % 2 == 0 ? Pink : White, .07).At(Math.Cos(i * .242) * 1.02, 1.1 + Math.Sin(i * .242) * 1.1, .14))
        .Repeat(7, i => m.Plate(White, .04, [-.05, 0, .05, 0, .05, .8, 0, .9, -.05, .8], .01).At(i * .19 - .57, 0))
        .Box(White, 1.3, .06, .03).At(0, .25, -.03).Box(White, 1.3, .06, .03).At(0, .6, -.03);

    public static void Willow(Sculpture m) => m
        .Lathe(Dark, [.3, 0, .18, .3, .14, 1, .22, 1.6], round: 1).Bend(p => p with { X = p.X + .12f * MathF.Sin(p.Y * 1.6f) })
        .Ball(0x4f9f80, 1.05, .72, .95).At(0, 1.95)
        .Repeat(18, i => m.Lathe(new Paint(0x5fb08c).Times(.82 + i % 4 * .1), [0, -1.25 + i % 3 * .22, .16, -.6, .2, -.1, .1, .1], 6).At(Math.Sin(i * .349) * .96, 1.72, Math.Cos(i * .349) * .88));

    public static void Pond(Sculpture m) => m
        .Rod(0x6f8a58, 1.25, .03).Scale(1, 1, .62).Rod(new(0x4aa8b8, Finish.Glass), 1.12, .045).Scale(1, 1, .58)
        .Repeat(5, i => m.Rod(i % 2 == 0 ? Leaf : Hedging, .13 + i % 3 * .04, .02).At(Math.Sin(i * 2.1) * .6, .045, Math.Cos(i * 2.1) * .3))
        .Ball(Pink, .06, .05).At(.5, .09, .1)
        .Repeat(7, i => m.Tube(Moss, .018, [i * .07, 0, 0, i * .085, .9 + i % 3 * .16, 0]).Rod(Dark, .045, .2).At(i * .085, .82 + i % 3 * .16)).At(.75, 0, -.3);

    public static void Doormat(Sculpture m) => m
        .Box(Pale, 1.1, .05, .7, soft: .015).Box(Oak, 1, .055, .6, soft: .01)
        .Plate(Red, .02, [0, -.2, .26, .06, .2, .2, .08, .2, 0, .12, -.08, .2, -.2, .2, -.26, .06], 0).Turn(x: -90).At(0, .065);

    /// <summary>A nest with eggs on a pink rock.</summary>
    public static void Crag(Sculpture m) => m
        .Repeat(5, i => m.Lathe(new Paint(0xe896a8).Times(.86 + i % 3 * .12), [.8 - i * .1, 0, .74 - i * .1, .3, .6 - i * .08, .62, .3, .66], 7).Sharp().Turn(y: i * 47).At(Scatter(i, 2) * .24 - .12, i * .56))
        .Lathe(Wood, [.3, 2.8, .56, 2.94, .62, 3.1, .5, 3.12, .4, 3], 12).Repeat(3, i => m.Ball(0xbfe8f0, .16, .2).At(Math.Sin(i * 2.1) * .2, 3.16, Math.Cos(i * 2.1) * .2));

    // ---- the Chilly Bits

    public static void Glowcap(Sculpture m) => m
        .Lathe(0xd8e8ff, [.24, 0, .15, .2, .12, .9, .16, 1.2], round: 1)
        .Lathe(new(0x4fb8f5, Finish.Satin), [.16, 1.1, .74, .98, .82, 1.08, .66, 1.52, .32, 1.84, 0, 1.9], round: 1)
        .Repeat(9, i => m.Ball(new(0xc8f8ff, Finish.Glow), .07 + i % 3 * .03).At(Math.Sin(i * 2.4) * (.3 + i % 3 * .17), 1.74 - i % 3 * .22, Math.Cos(i * 2.4) * (.3 + i % 3 * .17)))
        .Band(new(0x9fe8ff, Finish.Glow), .5, .04).At(0, 1);

    /// <summary>A mountain that somebody has stepped out of.</summary>
    public static void SlipperPeak(Sculpture m) => m
        .Ball(0x7a84cc, 3.3, 1.5, 1.5, 0).Ball(0x8a94d8, 1.9, 2.9, 1.5, 0).At(1.3, 0)
        .Box(Snow, 6.4, .3, 2.4, soft: .14).At(0, 0, .2)
        .Repeat(12, i => m.Ball(Snow, .46, .36, .46).At(1.25 + Math.Sin(i * .524) * 1.15, 2.5 + Math.Sin(i * .524) * .28, Math.Cos(i * .524) * .9))
        .Repeat(6, i => m.Ball(Snow, .4).At(-1.5 + Math.Sin(i * 1.047) * .32, 1.65 + Math.Cos(i * 1.047) * .3, .4)).Ball(Snow, .48).At(-1.5, 1.65, .5);

    public static void SnowyPine(Sculpture m) => m
        .Rod(Dark, .12, .5)
        .Repeat(4, i => m.Lathe(new Paint(0x3f7f8c).Times(.9 + i * .08), [.86 - i * .18, .32 + i * .5, .8 - i * .18, .4 + i * .5, .1, 1.14 + i * .5], 9)
            .Lathe(Snow, [.5 - i * .1, .74 + i * .5, .44 - i * .1, .88 + i * .5, 0, 1.24 + i * .5], 7));

    /// <summary>A bathtub whose steam froze as it rose.</summary>
    public static void FrozenTub(Sculpture m) => m
        .Lathe(Wood, [.72, 0, .86, .8, .88, .84, .74, .84, .7, .7]).Band(Iron, .78, .08).At(0, .16).Band(Iron, .86, .08).At(0, .56)
        .Repeat(7, i => m.Ball(Frost, .36 - i * .035).At(Math.Sin(i * 1.3) * .2, .86 + i * .26, .1))
        .Repeat(11, i => m.Lathe(Frost, [0, -.36 + i % 3 * .09, .05, 0, .03, .04], 5).At(Math.Sin(i * .571) * .88, .82, Math.Cos(i * .571) * .88));

    public static Action<Sculpture> House(Paint wall, Paint roof) => m => m
        .Box(Stone, .3, .9, .3).At(.55, 1.7, -.2)
        .Plate(wall, 1.6, [-.95, 0, .95, 0, .95, 1.2, 0, 2.15, -.95, 1.2])
        .Repeat(4, i => m.Box(roof.Times(1.12 - i * .07), .5, .09, 2).Turn(z: -44).At(.16 + i * .33, 2.16 - i * .32).Mirror())
        .Box(Dark, .5, .86, .06).At(0, 0, .8).Ball(Gold, .04).At(.15, .44, .85)
        .Repeat(2, i => m.Box(White, .46, .5, .05).At(i * 1.16 - .58, .52, .8).Box(Warm, .36, .4, .06).At(i * 1.16 - .58, .57, .81))
        .Dot(Warm, .17, .17, .03).At(0, 1.5, .81);

    // ---- the Far Upstairs

    public static void Dome(Sculpture m) => m
        .Lathe(0x7a70b8, [1.1, 0, 1.1, 1.1, 1.2, 1.14, 1.2, 1.26]).Ball(Brass, 1.12, 1.05, 1.12, 0).At(0, 1.24)
        .Repeat(8, i => m.Tube(Brass.Times(.7), .025, [0, 1.26, 1.14, 0, 1.98, .8, 0, 2.3, 0]).Turn(y: i * 45))
        .Group(() => m.Rod(Steel, .16, 1.1, .2).Rod(Brass, .22, .12).At(0, 1.08).Rod(Light, .17, .02).At(0, 1.2)).Turn(z: -48).At(.3, 1.9, .5)
        .Plate(Warm, .04, [-.24, 0, .24, 0, .24, .6, 0, .86, -.24, .6]).At(0, 0, 1.1);

    public static void Flame(Sculpture m) => m
        .Lathe(new(0xff9a3c, Finish.Glow), [.05, 0, .2, .16, .14, .4, 0, .72], round: 1)
        .Lathe(new(0xffb84c, Finish.Glow), [.02, 0, .12, .12, 0, .46], round: 1).Turn(z: 16).At(-.12, 0, .04)
        .Lathe(new(0xffee80, Finish.Glow), [.04, .02, .12, .13, .08, .26, 0, .44], round: 1).At(-.05, 0, .16);

    /// <summary>A washing line that is on fire. The washing dries quickly here.</summary>
    public static void BurningLine(Sculpture m) => m
        .Rod(Oak, .06, 2).At(1.6, 0).Mirror().Tube(Cream, .016, [-1.6, 1.9, 0, 0, 1.62, 0, 1.6, 1.9, 0])
        .Plate(0x6fb4e8, .07, [-.32, 0, .32, 0, .32, .5, .56, .42, .6, .62, .26, .86, -.26, .86, -.6, .62, -.56, .42, -.32, .5]).At(-.8, .9)
        .Plate(White, .05, [-.36, .08, -.1, 0, .14, .1, .36, .02, .36, .9, -.36, .9]).At(.15, .76)
        .Plate(Red, .1, [-.1, .2, .1, .2, .3, .14, .32, 0, -.02, 0, -.1, .08]).At(.95, 1).Box(Red, .2, .5, .1).At(.95, 1.2)
        .Group(() => Flame(m)).Scale(.8, .8, .8).At(-.9, 1.74).Group(() => Flame(m)).At(.2, 1.62).Group(() => Flame(m)).Scale(.7, .7, .7).At(.98, 1.68);

    public static Action<Sculpture> CloudBank(int salt) => m => m.Repeat(8, i =>
        m.Ball(new Paint(0xf4e4fa).Times(.92 + Scatter(i, salt) * .14), .5 + Scatter(i, salt + 1) * .3, .34 + Scatter(i, salt + 2) * .2, .5).At(i * .42 - 1.5, .2, Scatter(i, salt + 3) * .6 - .3));

    public static void Porch(Sculpture m) => m
        .Group(() => CloudBank(3)(m)).Scale(2, 1.5, 2).Group(() => House(0xf0c8a0, 0x8a3f6c)(m)).Scale(1.5, 1.5, 1.5).At(0, .7)
        .Repeat(3, i => m.Box(Pale, 1.3, .2, .3).At(0, .58 - i * .18, 1.45 + i * .28))
        .Repeat(5, i => m.Rod(White, .05, .6).At(1 + i * .3, .8, 1.1).Mirror()).Box(White, 1.4, .07, .08).At(1.6, 1.38, 1.1).Mirror()
        .Group(() => Doormat(m)).At(0, .78, 1.3);

    // ---- at home and at war

    public static void Signpost(Sculpture m) => m.Group(() => Street.All.First(thing => thing.Name == "signpost").Build(m)).Scale(1.2, 1.2, 1.2);

    public static Action<Sculpture> Pennant(Paint cloth) => m => m
        .Rod(Oak, .05, 3).Ball(Gold, .1).At(0, 3.04)
        .Plate(cloth, .05, [0, -.4, 1.3, -.28, 1, 0, 1.3, .28, 0, .4]).Bend(p => p with { Z = p.Z + .12f * MathF.Sin(p.X * 4) }).At(.05, 2.5);
}
