using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>Pictures that rows of the design tables name: items, souls, places, posters, paintings.</summary>
static class Showcase
{
    static readonly string[] Classes = ["warrior", "knight", "bmagic", "wmagic", "assassin", "ranger"], ClassSigns = ["axe", "shield", "flame", "staff", "moon", "bow"];

    static readonly (string Name, Action<Sculpture> Build)[] Provided =
    [
        ("Apron", Provisions.Apron), ("Bandage", Provisions.Bandage), ("BoxKey", Supplies.SomeKey), ("CoinPurse", Provisions.Purse), ("DoubleDice", Supplies.BorrowedDie),
        ("Escape", Supplies.SmokeAndMirrors), ("FeverTicket", Supplies.GoldenTicket), ("Fire", Supplies.GuardianFlame), ("HeroDiary", Supplies.HeroDiary),
        ("Lunchbox", Supplies.DeeperLunchbox), ("Move", Supplies.LoadedDie), ("Sandwich", Supplies.EmergencySandwich),
        ("SoulDice", m => Provisions.Dice(m, new(0xb48cf5, Finish.Satin))), ("SoulThread", Provisions.Thread), ("WorkerTea", Provisions.Tea),
        ("PotionWarrior", Supplies.Chilli), ("PotionKnight", Supplies.Cordial), ("PotionRanger", Supplies.TrailMix),
        ("PotionMageBlack", Supplies.NightOwl), ("PotionMageWhite", Supplies.SecondBreakfast), ("PotionAssassin", Supplies.QuietCrisps),
    ];

    static readonly string[] SoulSkills =
    [
        "hero_atkhp_up_in_map_id", "less_mp_cost", "more_mp_cost_hero_atk_up", "more_mp_cost_hero_hp_up", "self_atk_up_with_full_equip", "self_hp_up",
        "show_one_final_reward", "team_atk_down_hp_up", "team_atk_up_in_rounds", "team_atk_up_reach_environment", "team_hp_down_atk_up",
        "team_atk_up_per_female", "team_atk_up_per_male", "team_hp_up_per_female", "team_hp_up_per_male",
        .. Classes.SelectMany(c => new[] { $"team_atk_up_per_{c}", $"team_hp_up_per_{c}" }),
    ];

    /// <summary>A tile for an effect. Its sign shows what the effect is about, its colour if it adds attack (red), health (green) or anything else.</summary>
    static byte[] SoulSkill(Kit kit, string name)
    {
        // the first that fits counts
        var signs = Classes.Zip(ClassSigns).Concat([("female", "crown"), ("male", "hat"), ("reward", "gift"), ("rounds", "clock"), ("environment", "quests"),
            ("map", "quests"),
            ("equip", "armor"), ("mp_cost", "energy"), ("hp_up", "heart"), ("", "sword")]);
        string sign = signs.First(s => name.Contains(s.Item1)).Item2;
        return kit.Tile(name.Contains("hp_up") ? "leaf" : name.Contains("atk_up") || name.Contains("atkhp") ? "red" : "sky", sign);
    }

    [Recipes]
    static IEnumerable<ArtItem> Items() => Provided.Select(i => PictureArt.Photo($"ItemIcon/Item_{i.Name}", 128, i.Build));

    [Recipes]
    static IEnumerable<ArtItem> SoulPictures() => Keepsakes.All.Select((s, i) => PictureArt.Photo($"SoulEquip/soul_{i + 1}", 192, s, sparkle: true));

    [Recipes]
    static IEnumerable<ArtItem> Drawings(string content)
    {
        string[] metals = ["slate", "leather", "honey", "steel", "sky", "leaf", "violet", "gold"], deposits = ["coin", "coin", "bag", "bag", "storage", "storage",
            "gem", "crown"];
        return
        [
            .. SoulSkills.Select(s => PictureArt.Drawing(content, $"SoulSkill/{s}", kit => SoulSkill(kit, s))),
            .. deposits.Select((d, i) => PictureArt.Drawing(content, $"UI/Bank/level_{i + 1}", kit => kit.Badge(metals[i], d, teeth: i > 3))),
            PictureArt.Drawing(content, "UI/Pay/first_charge", kit => kit.Draw(96, 96, b => { kit.Sign(b, "gift", 44, 46, 84); kit.Sign(b, "heart", 70, 70, 46); })),
        ];
    }

    static Action<Sculpture> Piece(string name) => m => Furnishings.All.Single(f => f.Name == name).Build(m, Grade.Of(1));

    /// <summary>A drawn background with rendered models on it. X and Y are the middle of a model's picture, and Size is its side.</summary>
    internal static ArtItem Scene(string content, string path, float width, float height, Action<Kit, Brush> ground, params (Action<Sculpture> Build, float X, float Y, float Size, Vector3[]? Frame)[] things) =>
        PictureArt.Drawing(content, path, kit => kit.Draw(width, height, b =>
        {
            ground(kit, b);
            foreach (var (build, x, y, size, frame) in things)
            {
                using var image = PictureArt.Shoot((int)(size * 2), build, frame: frame);
                b.Canvas.DrawImage(image, SKRect.Create(x - size / 2, y - size / 2, size, size), new SKSamplingOptions(SKFilterMode.Linear));
            }
        }));

    internal static void Glow(Brush b, Kit kit, string color, float width, float height)
    {
        b.Fill(Box(0, 0, width, height, 0), kit.Color[color].Lit(.2f), kit.Color[color].Shaded(.5f));
        for (int i = 0; i < 10; i++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 36 + 8, width / 2, height * .55f);
            b.Fill(Svg($"M{width / 2} {height * .55f}l{-width * .09f} {-width}h{width * .18f}Z"), SKColors.White.Fade(.11f));
            b.Canvas.Restore();
        }
    }

    /// <summary>Three pieces together; the first stands in the middle.</summary>
    static ArtItem Display(string content, string name, string tone, params string[] pieces) =>
        Scene(content, $"FurnitureTheme/{name}", 320, 180, (kit, b) => Glow(b, kit, tone, 320, 180),
            (Piece(pieces[1]), 76, 92, 120, null), (Piece(pieces[2]), 244, 92, 120, null), (Piece(pieces[0]), 160, 104, 136, null));

    /// <summary>Themes of decorations: three pieces together, and the icon for their list. Type0_0 is for decorations without a theme.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Themes(string content) =>
    [
        Display(content, "theme_1", "teal", "deco_armchair", "deco_globe", "deco_candles"),
        Display(content, "theme_2", "violet", "deco_telescope", "deco_crystal_ball", "deco_snowglobe"),
        Display(content, "theme_3", "rose", "deco_tea_table", "deco_lemontree", "deco_sofa"),
        Display(content, "theme_4", "amber", "deco_knight", "mural_swords", "mural_trophy"),
        Display(content, "Type0_0", "honey", "deco_fountain", "deco_dragon_egg", "deco_treasure"),
        .. new[] { ("teal", "furniture"), ("violet", "moon"), ("rose", "potted-plant"), ("amber", "shield") }
            .Select((tile, i) => PictureArt.Drawing(content, $"FurnitureTheme/icon_{i + 1}", kit => kit.Tile(tile.Item1, tile.Item2))),
    ];
}
