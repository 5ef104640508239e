using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>All pictures that the game loads by path. They are rendered from a model if there is one, and drawn if not.</summary>
static class PictureArt
{
    internal const string Root = "Assets/Sprites/";

    internal static ArtItem Drawing(string content, string path, Func<Kit, byte[]> draw) => new($"{Root}{path}.png", ArtKind.Picture, Kit.Inputs,
        () => draw(new(content)));

    internal static ArtItem Photo(string path, int pixels, Action<Sculpture> build, double near = 1, bool sparkle = false, Vector3[]? frame = null) =>
        new(path.StartsWith("Assets/") ? $"{path}.png" : $"{Root}{path}.png", ArtKind.Picture, [], () =>
        {
            using var image = Shoot(pixels, build, near, sparkle, frame);
            return image.Encode().ToArray();
        });

    /// <summary>The same picture in two sizes. It is rendered only once, for whichever size is made first.</summary>
    internal static ArtItem[] Pair(string large, int pixels, string small, Action<Sculpture> build, bool sparkle = false)
    {
        var shot = new Lazy<byte[]>(Photo(large, pixels, build, sparkle: sparkle).Make);
        return
        [
            new($"{Root}{large}.png", ArtKind.Picture, [], () => shot.Value),
            new($"{Root}{small}.png", ArtKind.Picture, [], () =>
            {
                using var image = SKBitmap.Decode(shot.Value);
                using var half = image.Resize(new SKSizeI(pixels / 2, pixels / 2), new SKSamplingOptions(SKFilterMode.Linear));
                return half.Encode(SKEncodedImageFormat.Png, 100).ToArray();
            }),
        ];
    }

    internal static SKImage Shoot(int pixels, Action<Sculpture> build, double near = 1, bool sparkle = false, Vector3[]? frame = null)
    {
        var sculpture = new Sculpture(Detail.Picture, near);
        build(sculpture);
        if (sparkle) sculpture.Sparkle();
        return Studio.Shoot(sculpture, pixels, frame ?? []);
    }

    [Recipes]
    static IEnumerable<ArtItem> Equipment() =>
    [
        .. EquipmentLooks.Ids.SelectMany(e => Pair($"EquipmentIcons/{e.Id}/Big", 192, $"EquipmentIcons/{e.Id}/Small",
        m => e.Build(m, e.Tier), sparkle: e.Tier.Level >= 7)),
        .. EquipmentLooks.Kinds.Select(k => Photo($"EquipmentTypeIcons/EquipmentType_{k.Type}", 96, m => k.Pieces[k.Sign - 1](m, Tier.All[k.Sign - 1]))),
    ];

    static readonly (string Name, Action<Sculpture> Build)[] Goods =
    [
        ("PiLiao", Resources.Leather), ("MuLiao", Resources.Wood), ("Tong", Resources.Copper), ("CaoYao", Resources.Herbs), ("MianBu", Resources.Cotton),
        ("SongMu", Resources.Pine),
        ("Tie", Resources.Iron), ("BaiHua", Resources.Birch), ("MoFa", Resources.Essence), ("BaoShi", Resources.Jewels), ("ShouPi", Resources.Fur),
        ("YaMa", Resources.Linen),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Things() =>
    [
        .. Goods.SelectMany(g => Pair($"ResourceIcon/large/d_{g.Name}", 192, $"ResourceIcon/{g.Name}", g.Build)),
        .. Finds.All.Select(f => Photo($"SpecResIcon/SpecResIcons_ID_{f.Id}", 128, f.Build, sparkle: f.Id % 10 == 3)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Furniture() =>
    [
        .. Furnishings.All.SelectMany(f => Enumerable.Range(1, f.Levels).SelectMany(level =>
            Pair($"FurnituresIcons/{f.Name}_{level}", 192, $"FurnituresIcons/Small/small_{f.Name}_{level}", m => m.Group(() => f.Build(m, Grade.Of(level)))))),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Shells() =>
    [
        .. Shell.Floors.SelectMany(f => Pair($"FloorAndWallpaper/floor_{f.Name}", 192, $"FloorAndWallpaper/small/small_floor_{f.Name}", m => Flooring(m, f))),
        .. Shell.Walls.SelectMany(w => Pair($"FloorAndWallpaper/wall_{w.Name}", 192, $"FloorAndWallpaper/small/small_wall_{w.Name}", m => Walling(m, w))),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Clothes() =>
    [
        .. Creatures.All.Where(c => c.Name.StartsWith("cat")).Select(c => Photo($"Assets/AvatarBundleRes/{c.Name}", 128, c.Build, near: 2)),
        Photo("UI/machine/fix_robot_machine", 192, Creatures.All.Single(c => c.Name == "Robot").Build),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Books() =>
    [
        .. Enumerable.Range(1, 8).Select(i => Photo($"UI/Quest/icon_bg_book_{i}", 128, m => Art.Books.Journal(m, Tier.All[i - 1]), sparkle: i > 6)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> ShopCorner() =>
    [
        Photo("UI/KeeperPage/corner", 320, Room),
    ];

    static void Flooring(Sculpture m, Floor f)
    {
        for (int i = 0; i < 4; i++) m.Group(() => Shell.Cell(m, f, i)).At(-(i % 2), 0, i / 2);
        for (int i = 0; i < 2; i++) m.Group(() => Shell.Edge(m, f, false)).At(-i, 0, 2).Group(() => Shell.Edge(m, f, true)).At(-2, 0, i);
        m.Look(45, 38);
    }

    static void Walling(Sculpture m, Wallpaper w) => m
        .Repeat(2, i => m.Group(() => Shell.Wall(m, w, false, i == 0)).At(-i, 0)).Repeat(2, i => m.Group(() => Shell.Wall(m, w, true, i == 1)).At(0, 0, i))
        .Group(() => Shell.Post(m, w, false, false)).Look(45, 30);

    static void Room(Sculpture m)
    {
        Flooring(m, Shell.Floors[0]);
        Walling(m, Shell.Walls[0]);
        foreach (var (name, x, z) in new[] { ("deco_armchair", .55, .6), ("deco_plant", 1.5, .5), ("deco_lantern", .45, 1.5) })
            m.Group(() => Decorations.All.Single(d => d.Name == name).Build(m, Grade.Of(1)), .9).At(-x, 0, z);
        m.Look(45, 32);
    }

    /// <summary>The frame of a portrait. It makes all heads equally large, which cuts off a giant's shoulders.</summary>
    internal static Vector3[] Frame(Person p, float half, float foot)
    {
        Vector3 head = new(0, p.HeadAt, 0), low = new(-half, foot - Person.HeadHeight, 0);
        return [head + low * p.HeadSize, head + (low + new Vector3(2 * half, 2 * half, 0)) * p.HeadSize];
    }

    [Recipes]
    static IEnumerable<ArtItem> Characters() =>
    [
        .. People.All.Select(p => Photo($"CharacterIcons/{p.Name}", 160, p.Build, frame: Frame(p, .5f, .72f))),
        .. People.Heroes.Concat(People.Townsfolk).Select(p => (p, $"{p.Name}_h")).Append((People.Keepers[0], "Modelkeeper_h")).Append((People.Keepers[1], "Modelkeeper_h_male"))
        .Select(h => Photo($"CharacterHalf/{h.Item2}", 384, h.Item1.Build, frame: Frame(h.Item1, .68f, .38f))),
        .. People.Heroes.Select(p => Photo($"BattleHero/sl_{p.Name}", 192, p.Build)),
        .. People.Heroes.SelectMany((p, i) => People.Wardrobe(p).Select((skin, s) => Photo($"GiftHeroPhoto/GiftHero_{i + 1}{(s == 0 ? "" : $"_{s}")}", 256, skin.Build))),
        .. People.Heroes.Select((p, i) => Photo($"UI/Town/Event/Reward/UnlockHero/Hero{i + 1}", 160, p.Build, frame: Frame(p, .5f, .72f))),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Bosses() =>
    [
        .. Monsters.Bosses.Select((name, i) => Photo($"CharacterIcons/Boss{i + 1:D2}", 192, m => { Monsters.Get(name)(m); m.Look(-22, 8); })),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Animals() =>
    [
        .. Creatures.All.Select(c => Photo($"CharacterIcons/{c.Name}", 160, c.Build, near: 1.6)),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Guardians(string content) =>
    [
        .. Art.Guardians.All.SelectMany((p, i) => new[]
        {
            Photo($"UI/Pay/VipGuardianIcon/45_ts{i + 1}_2", 256, p.Build, frame: Frame(p, .94f, -.04f)),
            Photo($"UI/Pay/VipGuardianIcon/Guardian_ActiveFlag_{i + 1}", 96, p.Build, frame: WithFeet(p, .6f, .58f)),
            new ArtItem($"{Root}UI/Pay/VipGuardianIcon/Round/45_ts{i + 1}_1.png", ArtKind.Picture, Kit.Inputs, () => Medallion(new(content), p)),
        }),
    ];

    /// <summary>Extends the frame to include the feet if the character is barefoot.</summary>
    static Vector3[] WithFeet(Person p, float half, float foot) => Frame(p, half, p.Barefoot > 0 ? foot - .22f : foot);

    static byte[] Medallion(Kit kit, Person person) => kit.Draw(80, 80, b =>
    {
        b.Raised(1, 1, 78, 78, 39, kit.Color["gold"].Lit(.2f), kit.Color["amber"], 2, 0);
        b.Sunken(7, 7, 66, 66, 33, kit.Color["sky"].Lit(.2f), kit.Color["violet"], 2);
        using var face = Shoot(128, person.Build, frame: WithFeet(person, .6f, .58f));
        b.Canvas.ClipPath(Disc(40, 40, 30.5f), SKClipOperation.Intersect, true);
        b.Canvas.DrawImage(face, SKRect.Create(9, 10, 62, 62), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    });

    [Recipes]
    static IEnumerable<ArtItem> Functions(string content)
    {
        var signs = new (string Path, string Sign)[]
        {
            ("UI/CommonUI/FuncIcon/z_icon_money", "coin"), ("UI/CommonUI/FuncIcon/z_icon_diamond", "gem"), ("UI/CommonUI/FuncIcon/6_icon_zdl1", "sword"),
            ("UI/CommonUI/FuncIcon/icon_HP", "heart"),
            ("UI/Legion/NewLegion/28_icon2", "key"), ("UI/CommonUI/FuncIcon/AddFurnitureCoin", "egg"), ("UI/CommonUI/FuncIcon/7_icon_3", "furniture"),
            ("UI/CommonUI/FuncIcon/7_icon_4", "potted-plant"),
            ("UI/CommonUI/FuncIcon/7_icon_8", "coin.split"), ("UI/CommonUI/FuncIcon/z_icon_bag", "storage"), ("UI/CommonUI/FuncIcon/icon_top_stamina", "energy"),
            ("UI/CommonUI/FuncIcon/icon_shop_08", "star"),
            ("UI/CommonUI/FuncIcon/icon_stamina_02", "energy"), ("UI/CommonUI/FuncIcon/SecretCoin", "coin.secret"), ("UI/CommonUI/FuncIcon/FirmCredit", "coin.credit"),
            ("UI/CommonUI/FuncIcon/icon_sl", "clock"),
            ("UI/CommonUI/FuncIcon/icon_other2", "hammer"), ("UI/CommonUI/FuncIcon/icon_other3", "toolbox"), ("UI/CommonUI/FuncIcon/icon_other4", "blueprint"),
            ("UI/GameCommandIcon/46_icon2", "potion.worker"), ("UI/GameCommandIcon/46_icon3", "potion.hero"),
            ("UI/GameCommandIcon/46_icon7", "blueprint"), ("UI/GameCommandIcon/z_icon_exp", "star"),
            ("UI/GamerBoard/48_icon5", "medal"), ("UI/buffer/icon_hurtz", "heart"), ("UI/buffer/39_bottom4", "wings"), ("UI/buffer/39_bottom5", "crown"),
            ("UI/CommonUI/6_icon_x1_2", "heart"), ("UI/CommonUI/6_icon_x2_2", "heart.common"), ("UI/CommonUI/6_icon_x3_2", "broken-heart"),
            ("UI/CollectBook/icon_flag_1", "flag.sky"), ("UI/CollectBook/icon_flag_2", "flag"), ("UI/CollectBook/icon_flag_3", "flag.leaf"),
            ("UI/CollectBook/icon_flag_4", "ticket"), ("UI/CollectBook/icon_flag_5", "coin"), ("UI/CollectBook/icon_flag_6", "question"),
            ("UI/CollectBook/icon_flag_7", "friends"),
            ("UI/FurnitureUI/fenlei_0", "storage"), ("UI/FurnitureUI/fenlei_1", "furniture"), ("UI/FurnitureUI/fenlei_2", "potted-plant"),
            ("UI/FurnitureUI/fenlei_3", "crown"), ("UI/FurnitureUI/fenlei_4", "moon"), ("UI/FurnitureUI/fenlei_5", "flame"), ("UI/FurnitureUI/fenlei_6", "music"),
        };
        var tiles = new (string Path, string Color, string Sign)[]
        {
            ("UI/WorkersUI/icon_skills_0b", "slate", "anvil"), ("UI/WorkersUI/icon_skills_1b", "honey", "saw"), ("UI/WorkersUI/icon_skills_2b", "red", "sword"),
            ("UI/WorkersUI/icon_skills_3b", "sky", "shield"), ("UI/WorkersUI/icon_skills_4b", "leather", "leather"),
            ("UI/WorkersUI/icon_skills_5b", "teal", "needle"),
            ("UI/WorkersUI/icon_skills_6b", "gold", "palette"), ("UI/WorkersUI/icon_skills_7b", "leaf", "potion.green"),
            ("UI/WorkersUI/icon_skills_8b", "violet", "orb"), ("UI/WorkersUI/icon_skills_9b", "plum", "rune"), ("UI/WorkersUI/icon_skills_10b", "rose", "ring"),
            ("UI/NewWHWindow/Group_Warrior", "red", "axe"), ("UI/NewWHWindow/Group_Knight", "sky", "shield"),
            ("UI/NewWHWindow/Group_Mage_Black", "violet", "flame"), ("UI/NewWHWindow/Group_Mage_White", "gold", "staff"),
            ("UI/NewWHWindow/Group_Assassin", "slate", "moon"), ("UI/NewWHWindow/Group_Ranger", "leaf", "bow"),
            ("UI/NewProduce/11_icon9_1", "honey", "blueprint"), ("UI/NewProduce/11_icon9_2", "sky", "flag.sky"), ("UI/NewProduce/11_icon9_3", "red", "flag"),
            ("UI/NewProduce/11_icon9_4", "leaf", "flag.leaf"), ("UI/NewProduce/11_icon9_5", "violet", "friends"), ("UI/NewProduce/11_icon9_7", "slate", "question"),
        };
        return
        [
            .. signs.Select(s => Drawing(content, s.Path, kit => kit.Sign(s.Sign))),
            .. tiles.Select(t => Drawing(content, t.Path, kit => kit.Tile(t.Color, t.Sign))),
        ];
    }

    [Recipes]
    static IEnumerable<ArtItem> Frames(string content)
    {
        string[] qualities = ["common", "good", "great", "epic", "legendary", "mythical", "bound"];
        string[] metals = ["slate", "leather", "honey", "steel", "sky", "leaf", "violet", "red"];
        return
        [
            .. qualities.Select((q, i) => Drawing(content, $"Qualitybox/6_bottom_dj{i + 1}", _ => InterfaceArt.Draw(content).Alone("slot." + q))),
            .. qualities.Take(6).Select((q, i) => Drawing(content, $"Drawings/half11_bottom_dj{i + 1}", kit => Plan(kit, kit.Color[q]))),
            .. Enumerable.Range(1, 8).SelectMany(i => new[] { "ASCNUM", "UI/Workspace" }.Select(folder => Drawing(content,
            $"{folder}/gfdj_{i}", kit => kit.Numeral(i, metals[i - 1])))),
            .. Enumerable.Range(1, 3).Select(i => Drawing(content,
            $"UI/NewWHWindow/6_icon_cz{i}", kit => kit.Draw(64, 64, b => { for (int k = 0; k < i; k++) kit.Sign(b,
            "star", 32 + (k - (i - 1) / 2f) * 19, 32 - (i == 3 && k == 1 ? 8 : 0), 30); }))),
            .. Shell.Floors.Select(f => ($"floor_{f.Name}", f.A, f.Edge)).Concat(Shell.Walls.Select(w => ($"wall_{w.Name}", w.A, w.Wood)))
                .Select(skin => new ArtItem($"Assets/ShopAvatar/{skin.Item1}/border_XZ_{skin.Item1}.png", ArtKind.Picture, Kit.Inputs,
                () => Swatch(new(content), skin.Item2, skin.Item3))),
            Drawing(content, "UI/CommonUI/AsyncImg", kit => kit.Draw(4, 4, _ => { })),
            Drawing(content, "UI/CommonUI/GrayImg", kit => kit.Draw(64, 64, b => { b.Fill(Svg("M6 62Q6 40 32 40Q58 40 58 62Z"), kit.Color["slate"]); b.Fill(Disc(32, 23, 17), kit.Color["slate"]); })),
            Drawing(content, "uifacial/facial", kit => kit.Draw(4 * 64, 4 * 64, b => Each(b, Feeling.Reactions, kit))) with { Sheet = (2, 4, 4) },
            .. Feeling.Emoji.Select((f, i) => Drawing(content, $"Emoji/emoji{i + 1}", kit => kit.Draw(64, 64, b => f.Draw(b, kit.Color)))),
            .. Enumerable.Range(1, 6).Select(i => Drawing(content, $"Soulitem/6_f0{i}", kit => Die(kit, i))),
        ];
    }

    /// <summary>The two main colours of a floor or wallpaper.</summary>
    static byte[] Swatch(Kit kit, Paint face, Paint edge) => kit.Draw(32, 32, b => { b.Fill(Box(0, 0, 32, 32, 0),
        new(0xff000000 | edge.Colour)); b.Fill(Box(0, 0, 32, 10, 0), new(0xff000000 | face.Colour)); });

    /// <summary>Faces in rows of four, from the top left.</summary>
    static void Each(Brush b, Feeling[] feelings, Kit kit)
    {
        for (int i = 0; i < feelings.Length; i++)
        {
            b.Canvas.Save();
            b.Canvas.Translate(i % 4 * 64, i / 4 * 64);
            feelings[i].Draw(b, kit.Color);
            b.Canvas.Restore();
        }
    }

    /// <summary>Paper for a craftsman's drawing, in the colour of its quality.</summary>
    static byte[] Plan(Kit kit, SKColor quality) => kit.Draw(140, 170, b =>
    {
        b.Raised(1, 1, 138, 168, 12, quality.Lit(.5f), quality, 2, 0);
        b.Fill(Box(8, 8, 124, 154, 7), kit.Color["sky"], kit.Color["sky"].Shaded(.35f));
        for (int x = 21; x < 130; x += 14) b.Line(Svg($"M{x} 9V161"), SKColors.White.Fade(.2f), 1);
        for (int y = 21; y < 160; y += 14) b.Line(Svg($"M9 {y}H131"), SKColors.White.Fade(.2f), 1);
        b.Line(Box(12, 12, 116, 146, 4), SKColors.White.Fade(.35f), 1.5f);
    });

    /// <summary>A round frame for a portrait or an emblem, with more ornaments the higher its rank.</summary>
    internal static byte[] Wreath(Kit kit, string color, int rank) => kit.Draw(96, 96, b =>
    {
        using var ring = Disc(48, 48, 42).Op(Disc(48, 48, 33), SKPathOp.Difference);
        for (int i = 0; i < (rank > 1 ? 6 + rank * 2 : 0); i++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 360f / (6 + rank * 2), 48, 48);
            b.Solid(Svg("M48 1Q55 6 48 13Q41 6 48 1Z"), kit.Color[rank > 4 ? "gold" : "leaf"], 1.8f, 1);
            b.Canvas.Restore();
        }
        b.Solid(ring!, kit.Color[color], 2.5f);
        if (rank > 2) kit.Sign(b, rank > 5 ? "crown" : "star", 48, 11, 24);
        if (rank > 3) foreach (int x in new[] { 12, 84 }) b.Solid(Svg($"M{x} 41L{x + 6} 48L{x} 55L{x - 6} 48Z"), kit.Color["rose"], 1.8f, 1);
    });

    static byte[] Die(Kit kit, int number) => kit.Draw(64, 64, b =>
    {
        b.Raised(3, 3, 58, 58, 14, SKColors.White, kit.Color["cream"], 2.5f, 0);
        float[][] dots = [[32, 32], [20, 20, 44, 44], [18, 18, 32, 32, 46, 46], [20, 20, 44, 20, 20, 44, 44, 44], [19, 19, 45, 19, 32, 32, 19, 45, 45, 45], [20, 17, 44, 17, 20, 32, 44, 32, 20, 47, 44, 47]];
        foreach (var dot in dots[number - 1].Chunk(2)) b.Fill(Disc(dot[0], dot[1], number == 1 ? 9 : 5.5f), number == 1 ? kit.Color["red"] : kit.Ink);
    });

    /// <summary>The same picture for every language, since it carries no words.</summary>
    [Recipes]
    static IEnumerable<ArtItem> Languages(string content)
    {
        var pictures = new List<(string Name, Func<Kit, byte[]> Draw)>
        {
            ("16_icon4", kit => kit.Sign("ticket")), ("skillType/6_title6", kit => kit.Tile("teal", "hammer")),
            ("skillType/6_title6_2", kit => kit.Tile("sky", "flag")), ("skillType/6_title6_3", kit => kit.Tile("violet", "crown")),
            ("firm/title_firmmission_result_win", kit => kit.Title("sky", 1)), ("firm/title_firmmission_result_complete", kit => kit.Title("leaf", 2)),
            ("firm/title_firmmission_result_perfect", kit => kit.Title("red", 3)),
        };
        string[] stages = ["slate", "leaf", "sky", "gold"], qualities = ["common", "good", "great", "epic", "legendary", "mythical"];
        for (int i = 0; i < 4; i++) { var (color, number) = (stages[i], i); pictures.Add(($"legion/28_icon5_{i + 1}", kit => kit.Title(color, number))); }
        for (int i = 0; i < 6; i++) { var quality = qualities[i]; pictures.Add(($"unlockBlueprint/37_title4_{i + 1}", kit => kit.Title(quality, 0))); }
        return pictures.SelectMany(p => new[] { "cn", "tw" }.Select(language => Drawing(content, $"UI/LanguageImage/language_{language}/{p.Name}", p.Draw)));
    }
}

/// <summary>Numbers the pictures of all equipment: each type has ten numbers, and one piece for each of the eight tiers.</summary>
static class EquipmentLooks
{
    /// <summary>The pieces of each equipment type, in the game's order of types. `Sign` is the number of the piece that represents its type, from 1.</summary>
    public static readonly (string Type, Action<Sculpture, Tier>[] Pieces, int Sign)[] Kinds =
    [
        ("Daggers", Daggers.All, 5), ("Swords", Swords.All, 2), ("Axes", Axes.All, 5), ("Spears", Spears.All, 7), ("Maces", Maces.All, 1),
        ("Staves", Staves.All, 6), ("Bows", Bows.All, 5), ("Guns", Guns.All, 2), ("Armors", Armors.All, 3), ("Vests", Vests.All, 4),
        ("Clothes", Clothes.All, 2), ("Shields", Shields.All, 4), ("Helmets", Helmets.All, 3), ("Hats", Hats.All, 3), ("Gauntlets", Gauntlets.All, 3),
        ("Gloves", Gloves.All, 1), ("Boots", Boots.All, 5), ("Footwear", Footwear.All, 2), ("Books", Books.All, 7), ("Potions", Potions.All, 2),
        ("Spells", Spells.All, 8), ("Projectiles", Projectiles.All, 2), ("Rings", Rings.All, 7), ("Pendants", Pendants.All, 3), ("Music", Music.All, 3),
    ];

    /// <summary>An id is ten times the type's index plus the number of the piece, from 1.</summary>
    public static IEnumerable<(int Id, Action<Sculpture, Tier> Build, Tier Tier)> Ids =>
        Kinds.SelectMany((kind, i) => kind.Pieces.Select((piece, n) => (i * 10 + n + 1, piece, Tier.All[Math.Min(n, 7)])));
}
