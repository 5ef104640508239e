using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>
/// A place at dusk, on a page of 640 by 360: a painted sky, and a modelled land whose lower half is level, so that a team can stand on it.
/// `Light` multiplies the land's colours, `Above` draws what is in the sky, and `Glow` paints lights over everything.
/// </summary>
sealed record QuestLand(uint SkyTop, uint SkyLow, uint Hills, uint Ground, Action<Sculpture> Things, uint Light = 0xfff0e8, bool Stars = false, Action<Brush>? Above = null,
    Action<Brush>? Glow = null, uint Flowers = 0, int Grass = 260, int Clouds = 6)
{
    const int Width = 640, Height = 360, Photo = 1280;
    const float Horizon = 168, Lens = 300, Eye = .7f, Farthest = 90;

    const float Strength = 1.16f, Depth = -.2f;

    /// <summary>Scale of the page in the picture, which has two pixels per unit.</summary>
    const float Size = 1.04f;

    /// <summary>Units of the page per metre of a prop whose size is 1.</summary>
    const float Metre = 42;

    public static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    /// <summary>A pseudo-random number from 0 to 1 that only depends on `index` and `salt`.</summary>
    public static float Scatter(int index, int salt) => (uint)((index + 1) * 2654435761u ^ (uint)(salt + 7) * 40503u * (uint)(index + 3)) % 1009 / 1009f;

    public byte[] Paint(Kit kit) => kit.Draw(Width * Size, Height * Size, b =>
    {
        b.Canvas.Scale(Size);
        Sky(b);
        Above?.Invoke(b);
        Land(b);
        b.Fill(Box(0, Horizon - 60, Width, 60, 0), Tone(SkyLow).Fade(0), Tone(SkyLow).Fade(.2f));            // haze
        b.Fill(Box(0, Horizon, Width, 60, 0), Tone(SkyLow).Fade(.2f), Tone(SkyLow).Fade(0));
        Glow?.Invoke(b);
        b.Fill(Box(0, 240, Width, 120, 0), kit.Ink.Fade(0), kit.Ink.Fade(.3f));                               // the shade of evening
    });

    void Sky(Brush b)
    {
        b.Fill(Box(0, 0, Width, Horizon + 20, 0), Tone(SkyTop), Tone(SkyLow));
        for (int i = 0; i < (Stars ? 70 : 0); i++)
            b.Fill(Disc(Scatter(i, 1) * Width, Scatter(i, 2) * 130, .4f + Scatter(i, 3) * .8f), SKColors.White.Fade(.8f));
        for (int i = 0; i < Clouds; i++)
            Cloud(b, 30 + i * 116 + Scatter(i, (int)Hills) * 60, 26 + Scatter(i, (int)Ground) * 78, .5f + Scatter(i, 5) * .7f, Stars ? .22f : .7f);
    }

    /// <summary>A soft cloud, lit from below by the low sun.</summary>
    void Cloud(Brush b, float x, float y, float size, float dense)
    {
        using var soft = new SKPaint { IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3.2f * size) };
        foreach (var (lift, tone) in new[] { (-3f, Tone(SkyTop).Lit(.35f)), (0f, Tone(SkyLow).Lit(.25f)), (3.5f, Tone(SkyLow).Lit(.65f)) })
            for (int i = 0; i < 7; i++)
            {
                float along = (i - 3) * 13 * size, round = (11 - Math.Abs(i - 3) * 2.2f + Scatter(i, (int)x) * 4) * size;
                soft.Color = tone.Fade(dense * .55f);
                b.Canvas.DrawOval(x + along, y + lift * size, round * 1.35f, round * (lift > 0 ? .45f : .8f), soft);
            }
    }

    void Land(Brush b)
    {
        var land = new Sculpture();
        land.Group(() => { Things(land); Meadow(land); });
        for (int i = 0; i < land.Corners.Count; i++)
            if (land.Corners[i] is { Paint.Finish: not Finish.Glow } corner)
                land.Corners[i] = corner with { Paint = corner.Paint.Towards(SkyLow, .36 - .36 * Math.Exp(corner.At.Z / 50)) };
        land.Bend(Seen).Look(0, 0);

        const float Box = Width / .92f;                                                                       // Studio leaves a margin
        Vector3 middle = new(0, Horizon - Height / 2f, Seen(new(0, 0, -5)).Z), half = new(Width / 2f, 1, 0);
        using var photo = Studio.Shoot(land, Photo, [middle - half, middle + half], wide: true);
        var (lamp, night) = (Tone(Light), Tone(SkyTop));
        using var dusk = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([                        // deep shadows, tinted by the sky
            Strength * lamp.Red / 255, 0, 0, 0, Depth + night.Red / 2800f, 0, Strength * lamp.Green / 255, 0, 0, Depth + night.Green / 2800f, 0, 0, Strength * lamp.Blue / 255, 0, Depth + night.Blue / 2800f, 0, 0, 0, 1, 0]) };
        b.Canvas.DrawImage(photo, SKRect.Create((Width - Box) / 2, (Height - Box) / 2, Box, Box), new SKSamplingOptions(SKCubicResampler.Mitchell), dusk);
    }

    /// <summary>Projects a point as seen from a little above the ground, with the horizon at 0. Things keep their proportions at any distance.</summary>
    static Vector3 Seen(Vector3 p)
    {
        float away = Math.Max(.5f, -p.Z);
        return new(p.X * Lens / away, (p.Y - Eye) * Lens / away, -Lens * MathF.Log(away));
    }

    /// <summary>Returns the point on the ground that is seen at these coordinates of the page.</summary>
    internal static Vector3 Spot(double x, double y)
    {
        float away = Math.Min(Farthest, Eye * Lens / Math.Max(.01f, (float)y - Horizon));
        return new(((float)x - Width / 2f) * away / Lens, 0, -away);
    }

    /// <summary>Returns the scale that gives a prop at `spot` this size on the page.</summary>
    internal static double Scale(Vector3 spot, double size) => size * Metre * -spot.Z / Lens;

    static double Patches(Vector3 at) => Math.Clamp(.5 + .35 * Math.Sin(at.X * 1.3 + 1.7 * Math.Sin(at.Z * .9)) + .25 * Math.Sin(at.X * 3.1 + at.Z * 2.3), 0, 1);

    /// <summary>Grass with a trodden way across it, and hills behind.</summary>
    void Meadow(Sculpture m)
    {
        static (int, int) Cell(Vector3 at) => ((int)MathF.Round(at.X * 4), (int)MathF.Round(at.Z * 4));
        var taken = m.Corners.Where(c => c.At.Y < .4).Select(c => Cell(c.At)).ToHashSet();                    // no grass grows through a blanket
        Paint grass = Ground, worn = new Paint(Ground).Towards(0xf0dcb0, .45);
        Vector3 Place(double across, double deep) => Spot((across + .5) * 760 - 60, Horizon + 2.4 + Math.Pow(deep + .5, 1.7) * 205);
        m.Ground(110, (across, deep) =>
            {
                double way = Math.Exp(-Math.Pow((deep - .02 + .05 * Math.Sin(across * 7)) * 7, 2));
                return grass.Times(.8 + .3 * Patches(Place(across, deep))).Towards(worn, way * .8);
            })
            .Bend(p => Place(p.X, p.Z))
            .Repeat(7, i => m.Ball(new Paint(Hills).Times(.9 + Scatter(i, 3) * .2), 14 + Scatter(i, 1) * 16, 5 + Scatter(i, (int)Hills) * 9, 8).At(i * 26 - 78, -1, -Farthest * .8 - Scatter(i, 2) * 10))
            .Repeat(Grass, i =>
            {
                var spot = Spot(Scatter(i, 9) * 660 - 10, Horizon + 8 + Scatter(i, 8) * 180);
                if (taken.Contains(Cell(spot))) return;
                var blade = grass.Times(.75 + Scatter(i, 4) * .5);
                m.Group(() => m
                    .Flat(blade, [-.035, 0, .02, 0, -.05, .13]).Flat(blade.Times(1.2), [-.015, 0, .03, 0, .01, .19]).Flat(blade, [0, 0, .045, 0, .08, .12])
                    .If(Flowers != 0 && i % 4 == 0, () => m.Ball(Flowers, .035, .028).At(.01, .2).Ball(0xf0a030, .014).At(.01, .205, .03)))
                    .Scale(.9, .9, .9).At(spot.X, 0, spot.Z);
            });
    }
}
