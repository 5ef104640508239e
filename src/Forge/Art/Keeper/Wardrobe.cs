using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>The keeper's faces, hair and clothes, made for the joints of people. A face includes the hands, so that any clothes go with any skin.</summary>
static class Wardrobe
{
    /// <summary>`Build` makes the part, and `Shown` makes it for its picture: on a plain figure if the part would make no sense alone.</summary>
    sealed record Part(string Name, Action<Sculpture> Build, Action<Sculpture> Shown);

    const uint Fair = 0xf5ab7e, Tan = 0xdc915c, Brown = 0xb8754a, Deep = 0x8c563a, Dummy = 0xe8d8c8;
    const uint Black = 0x2c2229, Umber = 0x4a2f26, Copper = 0xc8582f, Chestnut = 0x8f4a26, Blond = 0xffd983, Silver = 0xc4c4d0;

    const double HeadHeight = 1.16;

    static Person Plain => People.Keepers[1] with { Skin = Dummy };

    static readonly Part[] Faces =
    [
        Looks("w1", Fair, Face.Lashes, Copper),
        Looks("m1", Fair, Face.Plain, Chestnut),
        Looks("tan_w", Tan, Face.Lashes, Umber),
        Looks("tan_m", Tan, Face.Plain, Umber),
        Looks("brown_w", Brown, Face.Lashes, Black),
        Looks("brown_m", Brown, Face.Plain, Black),
        Looks("deep_w", Deep, Face.Lashes, Black),
        Looks("deep_m", Deep, Face.Plain, Black),
        Looks("freckles", Fair, Face.Freckles, Chestnut),
        Looks("freckles_tan", Tan, Face.Freckles, Chestnut),
        Looks("glasses", Fair, Face.Glasses, Umber),
        Looks("glasses_brown", Brown, Face.Glasses, Black),
        Looks("moustache", Fair, Face.Moustache, Umber),
        Looks("beard", Tan, Face.Beard, Umber),
        Looks("sage", Deep, Face.LongBeard, Silver),
        Looks("patch", Tan, Face.Patch, Black),
    ];

    static readonly Part[] Hairdos =
    [
        Hairdo("w1", Hair.Bob, Copper),
        Hairdo("m1", Hair.Mop, Chestnut),
        Hairdo("braids", Hair.Braids, Umber),
        Hairdo("spiky", Hair.Spiky, Blond),
        Hairdo("silver", Hair.Curly, Silver),
        Hairdo("black_bun", Hair.Bun, Black),
        Hairdo("black_short", Hair.Short, Black),
        Hairdo("puffs", Hair.Puffs, Black),
        Hairdo("tail", Hair.Tail, Chestnut),
        Hairdo("long", Hair.Long, Blond),
        Hairdo("curls", Hair.Curly, Umber),
        Hairdo("mint", Hair.Spiky, 0x5fc6a8),
        Hairdo("rose", Hair.Mop, 0xf08fb8),
        Hairdo("straw", Hair.Short, Chestnut, Hat.Straw),
        Hairdo("beret", Hair.Bob, Black, Hat.Beret),
        Hairdo("cook", Hair.Curly, Copper, Hat.Cook),
        Hairdo("goggles", Hair.Tail, Copper, Hat.Goggles),
        Hairdo("top", Hair.Short, Umber, Hat.Top, 0x3a3048),
        Hairdo("witch", Hair.Long, Silver, Hat.Witch, 0x4a3a8a),
        Hairdo("horns", Hair.Braids, Blond, Hat.Horns),
        Hairdo("crown", Hair.Bob, Chestnut, Hat.Crown),
    ];

    static readonly Part[] Clothes =
    [
        Wearing("w1", Outfit.Apron, Teal, Cream, 0x4a4e69),
        Wearing("m1", Outfit.Apron, Blue, Cream, 0x5b4636),
        Wearing("vest", Outfit.Vest, 0x8a2f44, 0x3a3048, 0x4a4458),
        Wearing("robe", Outfit.Robe, 0x7d6cc0, Yellow, 0x39324f),
        Wearing("guard", Outfit.Armour, Steel, Blue, 0x5a6478),
        Wearing("overalls", Outfit.Overalls, 0x4f78a8, Red, 0x4a5f80),
        Wearing("tunic", Outfit.Tunic, Moss, Leather, 0x5b4636),
        Wearing("summer", Outfit.Dress, Yellow, White, Cream),
        Wearing("scarf", Outfit.Coat, 0xd8bc8c, Dark, 0x4a4458, Extra.Scarf),
        Wearing("pedlar", Outfit.Vest, Orange, Teal, 0x4c3a30, Extra.Pack),
        Wearing("minstrel", Outfit.Coat, Red, 0x2f6f7a, 0x4a3a5a, Extra.Lute),
        Wearing("ball", Outfit.Dress, Pink, 0xb44a7c, 0x7a4a6a, Extra.Cape),
        Wearing("captain", Outfit.Coat, 0x2c3f6e, Gold, White),
        Wearing("starry", Outfit.Robe, 0x39327a, 0x7fd8e0, 0x2f2a48),
        Wearing("golden", Outfit.Armour, Gold, 0xb23c4c, 0x4a3a33, Extra.Cape),
    ];

    [Recipes]
    static IEnumerable<ArtItem> Parts() => Faces.Concat(Hairdos).Concat(Clothes).SelectMany(Items);

    /// <summary>Finer models for the keeper's page, where a figure is as tall as the screen.</summary>
    [Recipes]
    static IEnumerable<ArtItem> CloseParts() => Faces.Concat(Hairdos).Concat(Clothes).Select(part =>
        ModelArt.Moving($"Assets/Models/Close/Avatarparts_{part.Name}", new(part.Name, Plain.Skeleton, Movements.Everyone, part.Build), near: 4));

    static IEnumerable<ArtItem> Items(Part part)
    {
        var model = new Lazy<byte[]>(ModelArt.Moving(part.Name, new(part.Name, Plain.Skeleton, Movements.Everyone, part.Build), near: 1.6).Make);
        foreach (string gender in new[] { "W", "M" })
            yield return new($"Assets/AvatarBundleRes_{gender}_Using/Avatarparts_{part.Name}.prefab", ArtKind.Model, [], () => model.Value);
        yield return PictureArt.Photo($"Assets/AvatarBundleRes/{part.Name}", 160, m => m.Group(() => part.Shown(m)).Look(-20, 6));
    }

    static Part Looks(string name, Paint skin, Face face, Paint brows)
    {
        var person = Plain with { Skin = skin, Face = face, Locks = brows };
        return new("face_" + name, m => Below(m, person, skin: true).On(Person.Head).Group(() => person.Looks(m)).At(0, HeadHeight), m => person.Looks(m));
    }

    static Part Hairdo(string name, Hair hair, Paint dye, Hat hat = Hat.None, uint cloth = 0xd0523f)
    {
        var person = Plain with { Hair = hair, Locks = dye, Hat = hat, Trim = cloth };
        void Build(Sculpture m)
        {
            person.Hairdo(m);
            person.Headgear(m);
        }
        return new("hair_" + name, m => m.On(Person.Head).Group(() => Build(m)).At(0, HeadHeight), m => Build(m.Ball(Dummy, .3, .275, .275)));
    }

    static Part Wearing(string name, Outfit outfit, Paint top, Paint trim, Paint legs, Extra extra = Extra.None)
    {
        var person = Plain with { Outfit = outfit, Top = top, Trim = trim, Legs = legs, Extra = extra };
        return new("body_" + name, m => Below(m, person, skin: false), m => person.Figure(m));
    }

    /// <summary>Builds the figure below the head: either only its skin, or everything else.</summary>
    static Sculpture Below(Sculpture m, Person person, bool skin)
    {
        person.Figure(m);
        m.Corners.RemoveAll(corner => corner.Paint == person.Skin != skin);
        return m;
    }
}
