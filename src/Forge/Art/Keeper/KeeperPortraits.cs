using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>The round portraits that players can choose for themselves, and the frames that go over them.</summary>
static class KeeperPortraits
{
    const uint Tan = 0xdc915c, Deep = 0x8c563a, Black = 0x2c2229, Umber = 0x4a2f26;

    static readonly Vector3[] Head = [new(-.5f, .72f, 0), new(.5f, 1.72f, 0)], Cat = [new(-.32f, .16f, 0), new(.12f, .6f, 0)];

    static Action<Sculpture> Animal(string name) => Creatures.All.Single(one => one.Name == name).Build;

    static (string Name, string Ground, Action<Sculpture> Build, Vector3[]? Frame)[] Pictures =>
    [
        ("keeper_w", "sky", People.Keepers[0].Build, Head),
        ("keeper_m", "sky", People.Keepers[1].Build, Head),
        ("tan_w", "gold", (People.Keepers[0] with { Skin = Tan, Locks = Umber, Hair = Hair.Braids }).Build, Head),
        ("tan_m", "gold", (People.Keepers[1] with { Skin = Tan, Locks = Umber, Hair = Hair.Short }).Build, Head),
        ("deep_w", "teal", (People.Keepers[0] with { Skin = Deep, Locks = Black, Hair = Hair.Puffs }).Build, Head),
        ("deep_m", "teal", (People.Keepers[1] with { Skin = Deep, Locks = Black, Hair = Hair.Mop }).Build, Head),
        ("cook", "red", People.Townsfolk[4].Build, Head),
        ("scholar", "leaf", People.Townsfolk[7].Build, Head),
        ("granny", "rose", (People.Townsfolk[16] with { Size = 1 }).Build, Head),
        ("dandy", "amber", People.Townsfolk[11].Build, Head),
        ("witch", "violet", People.Heroes[1].Build, Head),
        ("knight", "steel", People.Heroes[0].Build, Head),
        ("cat", "sky", Animal("cat_ginger"), Cat),
        ("black_cat", "gold", Animal("cat_black"), Cat),
        ("bee", "leaf", Animal("bee"), null),
        ("hen", "teal", m => InnFolk.Hen(m, pecking: false), [new(-.42f, .26f, 0), new(.3f, .98f, 0)]),
        ("goose", "sky", Monsters.Get("goose"), [new(-.62f, .55f, 0), new(.18f, 1.35f, 0)]),
        ("dragon", "amber", Monsters.Get("dragon"), null),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Centres(string content) => Pictures.Select(picture => Showcase.Scene(content, $"AvatarIcon/center_{picture.Name}", 128, 128, (kit, b) =>
    {
        b.Canvas.ClipPath(Disc(64, 64, 63), SKClipOperation.Intersect, antialias: true);
        b.Fill(Box(0, 0, 128, 128, 0), kit.Color[picture.Ground].Lit(.45f), kit.Color[picture.Ground].Shaded(.1f));
    }, (picture.Build, 64, 64, picture.Frame == null ? 112 : 132, picture.Frame)));

    [Recipes]
    static IEnumerable<ArtItem> Borders(string content) =>
    [
        .. new[] { ("oak", "honey", 0), ("brass", "gold", 2), ("blueprints", "sky", 6) }
            .Select(frame => PictureArt.Drawing(content, $"AvatarIcon/border_{frame.Item1}", kit => PictureArt.Wreath(kit, frame.Item2, frame.Item3))),
        .. new[] { ("ivy", "leaf", "herb"), ("hearts", "cream", "heart"), ("moons", "violet", "moon"), ("flames", "red", "flame"), ("coins", "leather", "coin") }
            .Select(frame => PictureArt.Drawing(content, $"AvatarIcon/border_{frame.Item1}", kit => Studded(kit, frame.Item2, frame.Item3))),
        PictureArt.Drawing(content, "AvatarIcon/border_roses", kit => Studded(kit, "rose", "rose", last: "egg")),   // roses, mostly
    ];

    static byte[] Studded(Kit kit, string color, string sign, string? last = null) => kit.Draw(96, 96, b =>
    {
        const int Studs = 8;
        using var ring = Disc(48, 48, 42).Op(Disc(48, 48, 33), SKPathOp.Difference);
        b.Solid(ring!, kit.Color[color], 2.5f);
        for (int i = 0; i < Studs; i++) kit.Sign(b, i == Studs - 1 ? last ?? sign : sign, 48 + 38 * MathF.Sin(i * MathF.Tau / Studs), 48 - 38 * MathF.Cos(i * MathF.Tau / Studs), i % 2 == 0 ? 21 : 16);
    });
}
