/*
 * Draws the flags, banners and badges of three factions, and the icons of four faction states.
 * Emblems walks All and makes three pictures for each entry, numbered by index plus one, so the
 * order of All decides which faction gets which path. Banner and Badge paint a cloth or a shield
 * in the faction's two colours and then call Crest, which fits the faction's 64-unit drawing into
 * place. States stands apart and uses only the kit's ready badge.
 */
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>What tells the factions apart: two colours and a crest each, on flags, banners and badges.</summary>
static class FactionHeraldry
{
    sealed record Arms(SKColor Field, SKColor Trim, Action<Brush> Crest);

    /// <summary>
    /// These must stay above All: static initialisers run from top to bottom, and All copies Gold,
    /// Salt and Amber while it is built. Placed below it, they would still be zero, which is fully
    /// transparent.
    /// </summary>
    static readonly SKColor Gold = new(0xfff6be42), Nut = new(0xffb9763c), Salt = new(0xfff6f3ea), Amber = new(0xffffb23e), Night = new(0xff35233f);

    /// <summary>The arms of each faction, in the order of their ids.</summary>
    static readonly Arms[] All =
    [
        new(new(0xff4f8546), Gold, AcornCrown),
        new(new(0xff2c4a8c), Salt, AnchorAndGavel),
        new(new(0xff7a46b4), Amber, LearnedLamp),
    ];

    // Each crest fills a square of 64 x 64.

    static void AcornCrown(Brush b)
    {
        b.Solid(Svg("M15 34H49Q50 52 32 61Q14 52 15 34Z"), Nut.Lit(.25f));                  // nut
        b.Solid(Svg("M10 38Q10 23 32 23Q54 23 54 38Q32 43 10 38Z"), Nut.Shaded(.3f));       // cup
        b.Solid(Svg("M16 26L12 7L23 15L32 3L41 15L52 7L48 26Q32 22 16 26Z"), Gold);         // crown
        b.Fill(Disc(32, 17, 3), new(0xffdb5144));
    }

    static void AnchorAndGavel(Brush b)
    {
        b.Solid(Thick(Svg("M32 18V56M10 39Q13 55 32 56Q51 55 54 39"), 7), Salt);            // shank and arms
        b.Solid(Svg("M3 45L9 31L19 42ZM61 45L55 31L45 42Z"), Salt);                         // flukes
        b.Solid(Box(15, 6, 34, 15, 4), Nut);                                                // the gavel's head
        b.Solid(Box(11, 3, 9, 21, 3), Gold);
        b.Solid(Box(44, 3, 9, 21, 3), Gold);
    }

    static void LearnedLamp(Brush b)
    {
        b.Solid(Svg("M19 22H45Q52 38 43 54H21Q12 38 19 22Z"), Amber);                       // glass
        b.Fill(Svg("M32 29Q41 41 36 48Q32 52 28 48Q23 41 32 29Z"), SKColors.White, Gold.Lit(.6f)); // flame
        b.Solid(Box(17, 52, 30, 8, 3), Nut);                                                // foot
        b.Solid(Box(19, 15, 26, 11, 3), Night.Lit(.1f));                                    // cap
        b.Solid(Svg("M32 3L61 13L32 22L3 13Z"), Night.Lit(.2f));                            // board
        b.Line(Svg("M32 12L55 16V30"), Gold, 2.4f);                                         // tassel
        b.Fill(Disc(55, 31, 3.4f), Gold);
    }

    static void Crest(Brush b, Arms arms, float x, float y, float size)
    {
        b.Canvas.Save();
        // x and y are the crest's centre. The shift comes before the scale so that it counts in
        // picture units: at 32, 31 with size 33 the crest starts at 15.5, 14.5.
        b.Canvas.Translate(x - size / 2, y - size / 2);
        b.Canvas.Scale(size / 64);
        arms.Crest(b);
        b.Canvas.Restore();
    }

    static byte[] Banner(Kit kit, Arms arms, float height) => kit.Draw(64, height, b =>
    {
        b.Solid(Svg($"M7 7H57V{height - 15}L32 {height - 3}L7 {height - 15}Z"), arms.Field, 2.5f);
        b.Line(Svg($"M11.5 10V{height - 18}L32 {height - 8}L52.5 {height - 18}V10"), arms.Trim, 2);
        b.Solid(Box(2, 2, 60, 7, 3.5f), kit.Color["honey"], 2, 1.5f);
        // Only a tall banner has room for the two chevrons. At height 120 they begin at y 82,
        // below the crest, which ends at 65.5.
        if (height > 100) b.Line(Svg($"M20 {height - 38}L32 {height - 32}L44 {height - 38}M20 {height - 29}L32 {height - 23}L44 {height - 29}"), arms.Trim, 3);
        // The cap holds the crest near the top of a long banner: height 72 gives 34.56, while 120
        // would give 57.6 and is held at 46.
        Crest(b, arms, 32, Math.Min(height * .48f, 46), 39);
    });

    static byte[] Badge(Kit kit, Arms arms) => kit.Draw(64, 64, b =>
    {
        // The field shield drawn over this larger one leaves the trim as a rim, 6 units wide at
        // the sides.
        b.Solid(Svg("M32 2L58 12V34Q58 53 32 62Q6 53 6 34V12Z"), arms.Trim, 2.5f);
        b.Solid(Svg("M32 8L52 16V34Q52 49 32 56Q12 49 12 34V16Z"), arms.Field, 1.5f, 1.5f);
        Crest(b, arms, 32, 31, 33);
    });

    /// <summary>
    /// The flag's number is padded to two digits, as in icon_flag_01; the other two paths use the
    /// bare number.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Emblems(string content) => All.SelectMany((arms, i) => new[]
    {
        PictureArt.Drawing(content, $"UI/Legion/icon_flag_{i + 1:d2}", kit => Banner(kit, arms, 72)),
        PictureArt.Drawing(content, $"UI/Legion/bg_shiliqizi_{i + 1}", kit => Banner(kit, arms, 120)),
        PictureArt.Drawing(content, $"UI/Legion/NewLegion/icon_g_c_{i + 1}", kit => Badge(kit, arms)),
    });

    /// <summary>One picture for each state of a faction: growing, steady, struggling, at war.</summary>
    [Recipes]
    static IEnumerable<ArtItem> States(string content) =>
        new[] { ("leaf", "herb"), ("sky", "shield"), ("violet", "broken-heart"), ("red", "sword") }
            .Select((state, i) => PictureArt.Drawing(content, $"UI/Legion/LegionState_{i}", kit => kit.Badge(state.Item1, state.Item2)));
}
