namespace Morvex.Forge.Art;

/// <summary>How a surface reflects light.</summary>
enum Finish : byte { Matte, Satin, Metal, Glass, Glow }

readonly record struct Paint(uint Colour, Finish Finish = Finish.Matte)
{
    public static implicit operator Paint(uint colour) => new(colour);
    public Vector3 Rgb => new Vector3(Colour >> 16 & 255, Colour >> 8 & 255, Colour & 255) / 255;

    /// <summary>Returns the paint lighter if `light` is above 1, or darker if it is below.</summary>
    public Paint Times(double light) => Of(Rgb * (float)light);

    public Paint Towards(Paint other, double share) => Of(Vector3.Lerp(Rgb, other.Rgb, (float)Math.Clamp(share, 0, 1)));

    Paint Of(Vector3 rgb)
    {
        rgb = Vector3.Min(rgb, Vector3.One) * 255;
        return this with { Colour = (uint)rgb.X << 16 | (uint)rgb.Y << 8 | (uint)rgb.Z };
    }
}

/// <summary>The colours everything is made of. Use these before you invent new ones.</summary>
static class Paints
{
    public static readonly Paint
        Wood = 0xb87a4b, Oak = 0x9a5f3a, Dark = 0x6e4229, Pale = 0xdba872, Hide = 0xc98d5c, Cream = 0xf3dfba, Paper = 0xfbeecb, White = 0xfff6e6,
        Stone = 0xb5a698, Coal = 0x4a3a40, Ink = 0x33221c, Red = 0xd0523f, Orange = 0xec8f3c, Yellow = 0xf6c64b, Leaf = 0x77ad4c, Moss = 0x4f8546,
        Teal = 0x3f9a8e, Blue = 0x4f78c0, Plum = 0x86549a, Pink = 0xee8fa6, Leather = new(0xa5673d, Finish.Satin), Clay = new(0xd9824a, Finish.Satin),
        Iron = new(0x8f98a8, Finish.Metal), Steel = new(0xb9cbe2, Finish.Metal), Gold = new(0xffa726, Finish.Metal), Copper = new(0xe08a5a, Finish.Metal),
        Ruby = new(0xf0413f, Finish.Glass), Amber = new(0xffa928, Finish.Glass), Emerald = new(0x3fce6e, Finish.Glass), Sapphire = new(0x3f8df5, Finish.Glass),
        Amethyst = new(0xb55cf2, Finish.Glass), Aqua = new(0x4fe0dc, Finish.Glass), Rose = new(0xff79b0, Finish.Glass), Glass = new(0xe4f4f2, Finish.Glass),
        Shine = new(0xffffff, Finish.Glow), Light = new(0xfff0a8, Finish.Glow), Flame = new(0xff7a26, Finish.Glow), Lamplight = new(0xf07c44, Finish.Glow);
}

/// <summary>One step of quality. Recipes take their colours and some of their sizes from it.</summary>
sealed record Tier(int Level, uint MetalColour, Paint Trim, Paint Cloth, Paint Grip, Paint Gem)
{
    public Paint Metal => new(MetalColour, Finish.Metal);

    public static readonly Tier[] All =
    [
        new(1, 0xa08d85, Paints.Wood, 0xb98f62, Paints.Dark, Paints.Amber), // worn
        new(2, 0x9aa5b8, new(0xa8843c, Finish.Satin), 0x6f8f52, 0x4f6f3c, Paints.Emerald), // iron
        new(3, 0xb4c8e2, new(0x5f86c8, Finish.Metal), 0x4a74bd, 0x3d4f86, Paints.Sapphire), // steel
        new(4, 0xd3dde0, new(0x3fae9e, Finish.Metal), 0x36998c, 0x27665f, Paints.Aqua), // silver
        new(5, 0xffa726, new(0xd1473c, Finish.Metal), 0xc7443a, 0x7c2b2b, Paints.Ruby), // golden
        new(6, 0x8fe6a8, new(0xf3b83f, Finish.Metal), 0x3d9a55, 0x2f6b3f, Paints.Emerald), // elven
        new(7, 0xb48cf5, new(0xf5b445, Finish.Metal), 0x7a4fb8, 0x4a3284, Paints.Rose), // arcane
        new(8, 0xff8146, new(0x53405c, Finish.Metal), 0x4a3452, 0x2f2238, new(0xffc52e, Finish.Glass)), // dragon
    ];

    /// <summary>Interpolates a size between its value in the first tier and in the last.</summary>
    public double Grow(double first, double last) => first + (last - first) * (Level - 1) / 7;
}
