/*
 * Draws the rosette badges, with room for a level, and stages finished models as panel pictures
 * for the player board and the pass. The methods marked as recipes return art items. Badges wraps
 * Rosette in a callback that gets the kit, while Board hands model builders to Stage.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.GiftPictures;
using static Morvex.Forge.Art.PrizeDecorations;

namespace Morvex.Forge.Art;

/// <summary>Pictures of the player board and the business pass.</summary>
static class PassPictures
{
    /// <summary>A rosette with two tails; the level is written on it.</summary>
    static byte[] Rosette(Kit kit, string rim, string face) => kit.Draw(96, 96, b =>
    {
        // The tails come first, because the disc painted afterwards has to cover their upper ends.
        b.Solid(Svg("M28 60L18 92L32 86L40 94L48 64ZM68 60L78 92L64 86L56 94L48 64Z"), kit.Color["red"], 2.5f, 2);
        // Twelve discs of radius 10 sit 30 degrees apart on a circle of radius 29. Merging them
        // with the middle disc gives one outline instead of inner lines.
        var frills = Enumerable.Range(0, 12).Select(i => Disc(48 + 29 * MathF.Sin(i * MathF.Tau / 12), 42 + 29 * MathF.Cos(i * MathF.Tau / 12), 10));
        b.Solid(frills.Aggregate(Disc(48, 42, 30), (all, frill) => all.Op(frill, SKPathOp.Union)!), kit.Color[rim], 2.5f);
        b.Sunken(21, 15, 54, 54, 27, kit.Color[face].Lit(.15f), kit.Color[face].Shaded(.25f), 2);
    });

    [Recipes]
    static IEnumerable<ArtItem> Badges(string content) =>
    [
        PictureArt.Drawing(content, "UI/GamerBoard/badge", kit => Rosette(kit, "steel", "teal")),
        PictureArt.Drawing(content, "UI/GamerBoard/badge_gold", kit => Rosette(kit, "gold", "violet")),
    ];

    /// <summary>
    /// The names given to Prize need their prefix, so the cup is asked for as deco_cup.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Board(string content) =>
    [
        Stage(content, "UI/GamerBoard/board_vip", 380, 200, "red", 168,
            (Art.Guardians.All[1].Build, 100, 126, 132, null), (Art.Guardians.All[3].Build, 280, 126, 132, null), (Art.Guardians.All[5].Build, 190, 112, 168, null)),
        Stage(content, "UI/GamerBoard/board_pass", 540, 200, "teal", 168,
            (Prize("deco_till"), 330, 128, 130, null), (Prize("deco_cup"), 482, 122, 140, null), (Prize("deco_apron_stand"), 408, 104, 184, null)),
        Stage(content, "UI/GamerBoard/challenges", 280, 518, "violet", 350, (Prize("deco_treasure"), 140, 276, 250, null)),
        Stage(content, "UI/GamerBoard/achievements", 200, 310, "amber", 250, (Prize("deco_cup"), 100, 164, 250, null)),
    ];
}
