using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Accessories and clothes that only one character wears.</summary>
static class Finery
{
    static readonly Paint Powder = 0xf4e6ee, Silk = 0xb8386a, Lace = 0xfff6e6;

    /// <summary>Both pairs of glasses that Sage is looking for: one on his forehead, the other on top of his head, or on his hat if he wears one.</summary>
    public static void LostGlasses(Sculpture m, Person sage)
    {
        m.Group(() => Glasses(m)).Turn(x: -36);
        if (sage.Hat == Hat.None) m.Group(() => Glasses(m)).Turn(x: -66, z: 5);
        else m.Group(() => Glasses(m)).Turn(x: -26, z: 6).At(0, .2, -.02);
    }

    /// <summary>Glasses that sit as far out from the middle of the head as hair does.</summary>
    static void Glasses(Sculpture m)
    {
        double[] lens = [0, .09, -.064, .064, -.09, 0, -.064, -.064, 0, -.09, .064, -.064, .09, 0, .064, .064];
        m.Flat(Gold, lens).Turn(y: 16).At(.108, 0, .33).Mirror().Flat(Cream, lens).Scale(.7, .7, 1).Turn(y: 16).At(.108, 0, .34).Mirror();
        m.Fine(() => m
            .Ring(Gold, .085, .015).Turn(y: 16).At(.108, 0, .33).Mirror()
            .Tube(Gold, .012, [-.03, .01, .345, 0, .025, .35, .03, .01, .345])
            .Tube(Gold, .01, [.19, .01, .3, .31, -.01, .12]).Mirror());
    }

    /// <summary>Clara's wig for every day. Hence the small crown.</summary>
    public static void Wig(Sculpture m) => m
        .Ball(Powder, .25, .17, .23, -10).At(0, .27, -.04)
        .Repeat(3, i => m.Ball(Powder, .085, .075, .09).At(.29, .17 - i * .12, -.02)).Mirror()
        .Group(() => m.Band(Gold, .13, .06).Lathe(Gold, [.035, .05, 0, .13], 4).At(0, 0, .115).Around(5).Fine(() => m.Ball(Ruby, .025).At(0, .03, .13).Around(5))).Turn(x: -6).At(0, .4, -.03)
        .Repeat(2, i => m.Puff(i == 0 ? Silk : Lace, .05, [0, 0, .08, .12, .05, .26, 0, .32, -.07, .15], 1).Turn(y: 50, z: -34 - i * 28).At(.17, .27, -.05));

    /// <summary>A ball gown that fills a doorway. The rest of it follows.</summary>
    public static Sculpture BallGown(this Sculpture m, Paint silk, Paint trim) => m
        .Lathe(silk, [.5, .1, .43, .28, .3, .4, .2, .53, .2, .72, .12, .86], round: 1).Scale(1.06, 1, .9)
        .Lathe(Silk, [.52, .13, .45, .29, .31, .42, .205, .55], gap: 76).Scale(1.08, 1, .94)
        .Band(trim, .52, .06).Scale(1.06, 1, .9).At(0, .08)
        .Plate(Silk, .05, [-.3, .42, .3, .42, .46, -.16, 0, -.3, -.46, -.16]).Turn(x: 62).At(0, .2, -.56)      // the train
        .Fine(() => m
            .Plate(Lace, .06, [-.47, -.12, .47, -.12, .5, -.2, 0, -.36, -.5, -.2]).Turn(x: 62).At(0, .2, -.56)
            .Repeat(3, i => Bow(m).At(0, .3 + i * .13, .39 - i * .085))
            .Repeat(7, i => m.Ball(White, .022).At(Math.Sin(i * .5 - 1.5) * .15, .77 - Math.Cos(i * .5 - 1.5) * .06, .12 + Math.Cos(i * .5 - 1.5) * .06)))
        .Lathe(Lace, [.12, .8, .29, .86, .29, .88, .13, .88])
        .Fine(() => m.Lathe(Lace, [.12, .81, .24, .84, .31, .865, .31, .89, .24, .89, .13, .88], sides: 60).Bend(Pleated));

    /// <summary>Adds fifteen pleats, which are deepest at the rim.</summary>
    static Vector3 Pleated(Vector3 p) => p with { Y = p.Y + .25f * MathF.Sin(15 * MathF.Atan2(p.X, p.Z)) * (p.X * p.X + p.Z * p.Z) };

    static Sculpture Bow(Sculpture m) => m.Group(() => m
        .Puff(Silk, .05, [0, 0, .1, .06, .1, -.06]).Mirror()
        .Ball(Gold, .024).At(0, 0, .02));
}
