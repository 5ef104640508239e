using SkiaSharp;
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// A place at dusk, on a page of 640 by 360: sky, far hills, and level ground from the middle down, for a team to stand on.
sealed record QuestLand(uint SkyTop, uint SkyLow, uint Hills, uint Ground, Action<Brush> Far, Action<Brush> Near, bool Stars = false)
{
    const int Width = 640, Height = 360, Horizon = 168;

    /// Of the page; the picture has two pixels a unit.
    const float Size = .8f;

    public static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    /// A number from 0 to 1 that is always the same for the same two.
    public static float Scatter(int index, int salt) => (uint)((index + 1) * 2654435761u ^ (uint)(salt + 7) * 40503u * (uint)(index + 3)) % 1009 / 1009f;

    public byte[] Paint(Kit kit) => kit.Draw(Width * Size, Height * Size, b =>
    {
        b.Canvas.Scale(Size);
        Sky(b);
        Ridge(b, Horizon - 34, Tone(Hills).Mix(Tone(SkyLow), .5f), 1);
        Ridge(b, Horizon - 12, Tone(Hills), 2);
        Far(b);
        b.Fill(Box(0, 60, Width, Horizon - 50, 0), Tone(SkyLow).Fade(0), Tone(SkyLow).Fade(.3f));            // haze
        Meadow(b);
        Near(b);
        b.Fill(Box(0, 250, Width, 110, 0), kit.Ink.Fade(0), kit.Ink.Fade(.4f));                               // the shade of evening
    });

    void Sky(Brush b)
    {
        b.Fill(Box(0, 0, Width, Horizon + 10, 0), Tone(SkyTop), Tone(SkyLow));
        for (int i = 0; i < (Stars ? 70 : 0); i++)
            b.Fill(Disc(Scatter(i, 1) * Width, Scatter(i, 2) * 130, .5f + Scatter(i, 3)), SKColors.White.Fade(.8f));
        for (int i = 0; i < 5; i++)
            b.Put(40 + i * 140 + Scatter(i, (int)Hills) * 50, 30 + Scatter(i, (int)Ground) * 60, .5f + Scatter(i, 5) * .5f, _ => b.Cloud(Tone(SkyLow).Lit(.5f).Fade(Stars ? .16f : .55f)));
    }

    void Ridge(Brush b, float y, SKColor tone, int salt)
    {
        string outline = $"M-20 {Horizon + 20}V{y}";
        for (int i = 0; i < 4; i++)
            outline += $"Q{65 + i * 170} {y - 14 - Scatter(i, salt + (int)Hills) * 46} {150 + i * 170} {y + 4}";
        b.Fill(Svg($"{outline}V{Horizon + 20}Z"), tone.Lit(.12f), tone);
    }

    void Meadow(Brush b)
    {
        var ground = Tone(Ground);
        b.Fill(Svg($"M0 {Horizon + 4}Q320 {Horizon - 10} 640 {Horizon + 4}V360H0Z"), ground.Lit(.25f), ground.Shaded(.3f));
        b.Fill(Svg("M-20 214Q320 168 660 214V246Q320 276 -20 246Z"), ground.Lit(.5f).Fade(.7f), ground.Lit(.3f).Fade(.15f));      // the trodden way
        for (int i = 0; i < 46; i++)
        {
            float y = Horizon + 12 + Scatter(i, 8) * 176;
            b.Put(Scatter(i, 9) * Width, y, (y - 110) / 150, _ => b.Line(Svg("M-5 0l-2 -6M0 0v-8M5 0l3 -6"), ground.Shaded(.3f).Fade(.5f), 1.8f));
        }
    }
}
