using static Morvex.Forge.Art.Air;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Everyone by name. A new face is one line.</summary>
static class People
{
    const uint Fair = 0xf5ab7e, Rosy = 0xfaae86, Tan = 0xdc915c, Brown = 0xb8754a, Deep = 0x8c563a;
    const uint Black = 0x2c2229, Umber = 0x4a2f26, Copper = 0xc8582f, Chestnut = 0x8f4a26, Straw = 0xf0b44a, Blond = 0xffd983, Silver = 0xc4c4d0;

    /// <summary>All heroes, in the order of their ids.</summary>
    public static readonly Person[] Heroes =
    [
        new("hero_bram", Tan, Silver, Hair.Short, Hat.Helmet, Face.Moustache, Outfit.Armour, Extra.Sword, new(0x9fb0c8, Finish.Metal), Red, 0x5b4636, Air: Proud),
        new("hero_wanda", Rosy, Straw, Hair.Long, Hat.Witch, Face.Lashes, Outfit.Robe, Extra.Staff, 0x7d6cc0, 0x5a4596, 0x39324f, Air: Sly),
        new("hero_kofi", Deep, Black, Hair.Spiky, Hat.Band, Face.Plain, Outfit.Vest, Extra.Quiver, Moss, Yellow, 0x4c3a30, Air: Merry),
        new("hero_linn", Rosy, Blond, Hair.Tail, Hat.Crown, Face.Lashes, Outfit.Dress, Extra.Cape, Pink, 0xb44a7c, 0x7a4a6a, Air: Prim),
        new("hero_gorm", Fair, Copper, Hair.Braids, Hat.Horns, Face.LongBeard, Outfit.Armour, Extra.Axe, new(0x7c8698, Finish.Metal), 0x7a4a2c, 0x4a3a33, .88f, Air: Proud),
        new("hero_yara", Brown, Umber, Hair.Tail, Hat.Hood, Face.Plain, Outfit.Tunic, Extra.Bow, 0x3f7a5c, 0xd9b25a, 0x3c4a3a, Air: Shy),
        new("hero_felix", Fair, Chestnut, Hair.Bob, Hat.Feather, Face.Freckles, Outfit.Coat, Extra.Lute, 0xc2503f, 0x2f6f7a, 0x4a3a5a, Air: Merry),
        new("hero_isolde", Fair, Silver, Hair.Braids, Hat.None, Face.Lashes, Outfit.Armour, Extra.Shield, new(0xe2e6f0, Finish.Metal), 0x4f78c0, 0x5a6478, Air: Stern),
        new("hero_zed", Tan, Black, Hair.Mop, Hat.None, Face.Patch, Outfit.Coat, Extra.Satchel, 0x4a3f5c, 0xb23c3c, 0x2f2a38, Air: Sly),
        new("hero_momo", Deep, Black, Hair.Puffs, Hat.Goggles, Face.Plain, Outfit.Overalls, Extra.Pack, 0xe08a3a, 0x3f8f8a, 0x6a4a34, .86f, Air: Broad),
        new("hero_sage", Fair, White, Hair.Long, Hat.None, Face.LongBeard, Outfit.Robe, Extra.Staff, 0x4a76b4, 0xe8b64a, 0x39466a, Air: Dreamy) { OnHead = Finery.LostGlasses },
        new("hero_fay", Rosy, 0x7fc6b0, Hair.Bun, Hat.Wreath, Face.Lashes, Outfit.Dress, Extra.Wings, 0x8fc468, 0xf2cf6a, 0x5a8a4c, .84f, Air: Broad),
        new("hero_odile", Deep, Silver, Hair.Bun, Hat.Band, Face.Lashes, Outfit.Armour, Extra.Shield, new(0xf0c060, Finish.Metal), 0x7a3f8a, 0x4a3a5a, Air: Stern),
        new("hero_tuck", Brown, Umber, Hair.Bald, Hat.None, Face.Beard, Outfit.Vest, Extra.Mallet, 0x9a5f3a, 0x77ad4c, 0x4a5f80, 1.35f, Air: Shy),
        new("hero_iggy", Fair, 0xff7a26, Hair.Spiky, Hat.Goggles, Face.Freckles, Outfit.Robe, Extra.Staff, 0xc2403f, 0xf6c64b, 0x4a2a2a, .86f, Air: Sly),
        new("hero_nana", Tan, White, Hair.Curly, Hat.Kerchief, Face.Glasses, Outfit.Apron, Extra.Satchel, 0x7fb4d8, 0xe0607a, 0x6a5a7a, .88f, Air: Merry),
        new("hero_vesper", Rosy, 0x5a4596, Hair.Bob, Hat.Top, Face.Lashes, Outfit.Coat, Extra.Cape, 0x2f3a5c, 0x3f8a9a, 0x24283c, Air: Proud),
        new("hero_rowan", Brown, Chestnut, Hair.Short, Hat.Straw, Face.Moustache, Outfit.Coat, Extra.Quiver, 0xb8a05c, 0x4f8546, 0x5b4636, Air: Dreamy),
    ];

    /// <summary>What each hero wears on days off. `Carries` is true if they keep their weapon, bag or other extra.</summary>
    static readonly (Outfit Outfit, Hat Hat, uint Top, uint Trim, bool Carries)[] DaysOff =
    [
        (Outfit.Vest, Hat.None, 0xe9eef8, 0x4fa0d8, false),    // Bram
        (Outfit.Coat, Hat.Beret, 0x4f78c0, 0xf0b04a, false),    // Wanda
        (Outfit.Coat, Hat.Hood, 0xf0b04a, 0x3f7a8a, true),    // Kofi
        (Outfit.Overalls, Hat.Kerchief, 0x6a4a3c, 0xe8b64a, false),    // Linn
        (Outfit.Robe, Hat.None, 0xf3dfba, 0x4fa0d8, false),    // Gorm
        (Outfit.Coat, Hat.Hood, 0x3a3f6a, 0xc4c4d0, true),    // Yara
        (Outfit.Vest, Hat.Top, 0xb23c4c, 0xf6c64b, true),    // Felix
        (Outfit.Dress, Hat.Wreath, 0xe0607a, 0xfff0c8, false),    // Isolde
        (Outfit.Tunic, Hat.None, 0xf3dfba, 0x7a4a2c, false),    // Zed
        (Outfit.Coat, Hat.Cap, 0x7d6cc0, 0xe08a3a, false),    // Momo
        (Outfit.Tunic, Hat.Straw, 0xf2b84a, 0x3f9a8e, false),    // Sage
        (Outfit.Vest, Hat.None, 0x4a4668, 0xf0b04a, true),    // Fay
        (Outfit.Dress, Hat.Straw, 0xb8e0c8, 0xe0607a, false),    // Odile
        (Outfit.Apron, Hat.Cook, 0xee8fa6, 0xfff6e6, false),    // Tuck
        (Outfit.Overalls, Hat.Helmet, 0xd0523f, 0xf6c64b, false),    // Iggy
        (Outfit.Dress, Hat.Feather, 0x86549a, 0xf6c64b, false),    // Nana
        (Outfit.Dress, Hat.Wreath, 0xf6c64b, 0xfff6e6, false),    // Vesper
        (Outfit.Coat, Hat.Hood, 0x4f78c0, 0xf0b04a, false),    // Rowan
    ];

    /// <summary>Every hero also has clothes for days off, as name_1.</summary>
    public static IEnumerable<Person> Wardrobe(Person hero)
    {
        var off = DaysOff[Array.IndexOf(Heroes, hero)];
        return
        [
            hero,
            hero with
            {
                Name = hero.Name + "_1", Outfit = off.Outfit, Hat = off.Hat, Extra = off.Carries ? hero.Extra : Extra.None, Top = off.Top, Trim = off.Trim,
                OtherEye = true,
            },
        ];
    }

    /// <summary>Eight looks, three of each: farmers, cooks, scholars, merchants, children, elders, craftsfolk and gentlefolk.</summary>
    public static readonly Person[] Townsfolk =
    [
        new("town_sefa", Brown, Black, Hair.Bun, Hat.None, Face.Plain, Outfit.Tunic, Extra.None, 0xf0b03f, Cream, 0x5d4037, Air: Merry),
        new("town_hal", Tan, Umber, Hair.Short, Hat.Straw, Face.Freckles, Outfit.Overalls, Extra.None, 0x4f78a8, 0x9a5f3a, 0x4a5f80, Air: Dreamy),
        new("town_greta", Fair, Straw, Hair.Braids, Hat.Straw, Face.Freckles, Outfit.Dress, Extra.None, 0x77a34c, Cream, 0x7a5a40, Air: Broad),
        new("town_pia", Fair, Copper, Hair.Curly, Hat.Cook, Face.Plain, Outfit.Apron, Extra.None, White, Red, 0x6b5a4c, Air: Merry),
        new("town_beppo", Tan, Black, Hair.Short, Hat.Cook, Face.Moustache, Outfit.Apron, Extra.None, 0xd0523f, White, 0x4a4a5a, Air: Proud),
        new("town_nell", Deep, Black, Hair.Puffs, Hat.Kerchief, Face.Lashes, Outfit.Apron, Extra.None, 0x3f9a8e, 0xe8b04a, 0x5a4a40, Air: Sly),
        new("town_linus", Fair, Chestnut, Hair.Mop, Hat.None, Face.Glasses, Outfit.Vest, Extra.Satchel, 0x86549a, 0x4a3a5a, 0x4a4458, Air: Shy),
        new("town_ines", Brown, Umber, Hair.Bob, Hat.Beret, Face.Glasses, Outfit.Coat, Extra.Satchel, 0x4f78c0, 0x8a3f4a, 0x39466a, Air: Stern),
        new("town_theo", Deep, Silver, Hair.Short, Hat.None, Face.Glasses, Outfit.Robe, Extra.None, 0x3f7a6c, 0xe0b44a, 0x2f4a44, Air: Dreamy),
        new("town_omar", Brown, Black, Hair.Short, Hat.Kerchief, Face.Beard, Outfit.Robe, Extra.Satchel, 0xe2a23c, 0x7a3f8a, 0x6a4a30, Air: Broad),
        new("town_ruth", Rosy, Chestnut, Hair.Tail, Hat.Feather, Face.Plain, Outfit.Coat, Extra.Pack, 0x3f8a7a, 0x7a4a2c, 0x4a3f38, Air: Proud),
        new("town_vito", Tan, Umber, Hair.Bob, Hat.Top, Face.Moustache, Outfit.Vest, Extra.None, 0xb23c4c, 0x3a3048, 0x4a4458, Air: Sly),
        new("town_tim", Fair, Straw, Hair.Mop, Hat.None, Face.Freckles, Outfit.Overalls, Extra.None, 0xd0523f, 0xf0b04a, 0x4a6a9a, .76f, Air: Broad),
        new("town_lili", Rosy, Copper, Hair.Puffs, Hat.None, Face.Freckles, Outfit.Dress, Extra.None, 0xf2b84a, 0xe0607a, 0xf3dfba, .74f, Air: Merry),
        new("town_ada", Deep, Black, Hair.Braids, Hat.Cap, Face.Plain, Outfit.Tunic, Extra.Pack, 0x4fa0b4, 0xd9503f, 0x3f4a6a, .78f, Air: Sly),
        new("town_otto", Fair, Silver, Hair.Short, Hat.None, Face.Beard, Outfit.Tunic, Extra.None, Blue, Cream, 0x3f4a5f, Air: Dreamy),
        new("town_mabel", Rosy, Silver, Hair.Bun, Hat.None, Face.Glasses, Outfit.Dress, Extra.Scarf, 0x9a6fb4, Cream, 0x5a4a6a, .92f, Air: Prim),
        new("town_jonas", Tan, White, Hair.Bald, Hat.Cap, Face.LongBeard, Outfit.Coat, Extra.None, 0x5a7a8a, 0x3a4a5a, 0x3a3f4a, .94f, Air: Stern),
        new("town_mira", Fair, Chestnut, Hair.Braids, Hat.None, Face.Freckles, Outfit.Tunic, Extra.None, Teal, Cream, 0x4a4e69, Air: Shy),
        new("town_boris", Fair, Umber, Hair.Bald, Hat.None, Face.Beard, Outfit.Apron, Extra.None, 0x7a4a2c, 0x4a3a33, 0x4a4a52, 1.15f, Air: Stern),
        new("town_kaya", Brown, Black, Hair.Tail, Hat.Goggles, Face.Plain, Outfit.Overalls, Extra.None, 0x6a7a4c, 0xd98a3a, 0x5a6a44, Air: Sly),
        new("town_clara", Rosy, 0xf4e6ee, Hair.Curly, Hat.None, Face.Lashes, Outfit.Gown, Extra.None, 0x4f78c0, Gold, 0xf3dfba, Air: Prim)
            { OnHead = (m, _) => Finery.Wig(m) },
        new("town_hugo", Tan, Chestnut, Hair.Short, Hat.Top, Face.Patch, Outfit.Coat, Extra.Cape, 0x4a4668, 0x8a2f44, 0x33304a, Air: Proud),
        new("town_amara", Deep, Black, Hair.Bun, Hat.Wreath, Face.Lashes, Outfit.Robe, Extra.None, 0xe0607a, 0xf6c64b, 0x8a3a5a, Air: Merry),
    ];

    /// <summary>One worker for each craft, in the order of the crafts. The eleventh has no craft of their own yet.</summary>
    public static readonly Person[] Workers =
    [
        new("Worker01", Tan, Umber, Hair.Short, Hat.Goggles, Face.Beard, Outfit.Apron, Extra.None, 0x6e4229, 0x8f98a8, 0x4a4a5a),
        new("Worker02", Fair, Copper, Hair.Tail, Hat.Kerchief, Face.Freckles, Outfit.Overalls, Extra.None, 0x4f8546, 0xd9503f, 0x3f6a3a, Air: Broad),
        new("Worker03", Deep, Black, Hair.Bald, Hat.Band, Face.Moustache, Outfit.Vest, Extra.None, 0x8a4a3c, 0xf0b04a, 0x4a3a33, Air: Stern),
        new("Worker04", Rosy, Silver, Hair.Braids, Hat.Helmet, Face.Plain, Outfit.Apron, Extra.None, 0x5f86c8, 0x9a5f3a, 0x4a5a7a, Air: Proud),
        new("Worker05", Brown, Umber, Hair.Mop, Hat.Cap, Face.Plain, Outfit.Apron, Extra.Satchel, 0xa5673d, 0x6e4229, 0x5a4636, Air: Shy),
        new("Worker06", Fair, Blond, Hair.Bun, Hat.None, Face.Glasses, Outfit.Dress, Extra.Scarf, 0xee8fa6, 0x9a5aa8, 0xf3dfba, Air: Prim),
        new("Worker07", Tan, Black, Hair.Bob, Hat.Beret, Face.Lashes, Outfit.Apron, Extra.None, 0xf6c64b, 0x3f9a8e, 0x4f78a8, Air: Sly),
        new("Worker08", Fair, 0x77ad4c, Hair.Spiky, Hat.Goggles, Face.Plain, Outfit.Coat, Extra.None, White, 0x4f8546, 0x4a4a5a, Air: Merry),
        new("Worker09", Deep, White, Hair.Long, Hat.Witch, Face.LongBeard, Outfit.Robe, Extra.None, 0x4f78c0, 0x394a8a, 0x2f3a5a, Air: Dreamy),
        new("Worker10", Rosy, Chestnut, Hair.Puffs, Hat.Wreath, Face.Glasses, Outfit.Robe, Extra.Satchel, 0x9860cc, 0xf0b04a, 0x4a3a6a, Air: Dreamy),
        new("Worker11", Brown, Black, Hair.Curly, Hat.Top, Face.Moustache, Outfit.Vest, Extra.None, 0x3f9a8e, 0x5a3a6a, 0x3a3a4a, Air: Sly),
    ];

    /// <summary>The keeper as she and he look on their first day.</summary>
    public static readonly Person[] Keepers =
    [
        new("Modelkeeper_W", Fair, Copper, Hair.Bob, Hat.None, Face.Lashes, Outfit.Apron, Extra.None, Teal, Cream, 0x4a4e69),
        new("Modelkeeper_M", Fair, Chestnut, Hair.Mop, Hat.None, Face.Plain, Outfit.Apron, Extra.None, 0x4f78c0, Cream, 0x5b4636),
    ];

    public static IEnumerable<Person> All => [.. Heroes.SelectMany(Wardrobe), .. Guardians.All, .. Townsfolk, .. Workers, .. Keepers];
}
