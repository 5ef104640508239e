using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

static class HeroPictures
{
    /// <summary>Colour and sign of each skill's icon, in the order of the icons' numbers.</summary>
    static readonly (string Color, string Sign)[] Skills =
    [
        ("red", "shield"), ("violet", "flame"), ("leaf", "herb"), ("rose", "heart"), ("red", "axe"), ("slate", "boots"),
        ("sky", "friends"), ("teal", "plaster"), ("amber", "clock"), ("teal", "moon"), ("honey", "armor"), ("leaf", "clock"),
        ("gold", "music"), ("sky", "flag"), ("honey", "hammer"), ("violet", "staff"), ("leaf", "bow"), ("rose", "crown"),
        ("red", "sword"), ("leaf", "search"), ("amber", "coin"), ("sky", "armor"), ("slate", "toolbox"), ("violet", "book"),
        ("teal", "helmet"), ("amber", "gift"), ("sky", "moon"), ("violet", "star"), ("gold", "tome"), ("red", "friends"),
    ];

    [Recipes]
    static IEnumerable<ArtItem> SkillIcons(string content) =>
        Skills.Select((skill, i) => PictureArt.Drawing(content, $"HeroSkillIcons/icon_ability_{i + 1:d2}_a", kit => kit.Tile(skill.Color, skill.Sign)));

    /// <summary>A round wooden stand with a rug on it, seen from a little above.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Pedestal(string content) =>
    [
        PictureArt.Drawing(content, "UI/Heroes/pedestal", kit => kit.Draw(220, 66, b =>
        {
            b.Solid(Svg("M4 26V40A106 23 0 0 0 216 40V26Z"), kit.Color["leather"]);                          // side
            b.Solid(Svg("M4 26A106 23 0 0 0 216 26A106 23 0 0 0 4 26Z"), kit.Color["honey"]);                // top
            b.Fill(Svg("M24 25A86 17 0 0 0 196 25A86 17 0 0 0 24 25Z"), kit.Color["red"].Shaded(.3f), kit.Color["red"]);   // rug
            b.Line(Svg("M34 25A76 13 0 0 0 186 25A76 13 0 0 0 34 25Z"), kit.Color["gold"].Fade(.8f), 1.6f);  // its seam
            b.Fill(Svg("M62 24A48 8 0 0 0 158 24A48 8 0 0 0 62 24Z"), kit.Ink.Fade(.28f));                   // the hero's shadow
        })),
    ];
}
