using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>How the shop can grow: a small room, seen as the player sees his own, with new tiles along its open sides.</summary>
static class ShopPlans
{
    const int Side = 3;

    static readonly Paint New = new(0x8fd05a, Finish.Glow);

    /// <summary>What grows in each picture: rows and columns, only columns, only rows, nothing.</summary>
    static readonly (bool Rows, bool Columns)[] Growths = [(true, true), (false, true), (true, false), (false, false)];

    [Recipes]
    static IEnumerable<ArtItem> Plans() => Growths.Select((growth, i) => PictureArt.Photo($"UI/ShopSize/z_icon_{i + 1}", 192, m => Plan(m, growth.Rows, growth.Columns)));

    /// <summary>Builds the small room, with a new row, a new column or both. Rows lie along x, columns along z, and the walls stand at the back.</summary>
    static void Plan(Sculpture m, bool rows, bool columns)
    {
        for (int x = 0; x < Side + (rows ? 1 : 0); x++)
        for (int z = 0; z < Side + (columns ? 1 : 0); z++)
            Tile(m, x < Side && z < Side ? (x + z) % 2 == 0 ? Oak : Leather : New).At(x, x < Side && z < Side ? 0 : .12, z);
        m.Box(Cream, .16, 1.3, Side + .16).At(-.58, 0, 1).Box(Cream, Side + .16, 1.3, .16).At(1, 0, -.58)
            .Box(Leather, .24, .2, Side + .24).At(-.58, 1.2, 1).Box(Leather, Side + .24, .2, .24).At(1, 1.2, -.58);
        if (rows) Plus(m).At(Side, .5, 1);
        if (columns) Plus(m).At(1, .5, Side);
        if (!rows && !columns)
            m.Group(() => m.Band(Gold, .6, .4).Lathe(Gold, [.2, .3, 0, .85], 5).At(0, 0, .5).Around(5)).At(1, .1, 1);
        m.Look(-45, 32);
    }

    static Sculpture Tile(Sculpture m, Paint paint) => m.Box(paint, .94, .16, .94, soft: .04);

    static Sculpture Plus(Sculpture m) => m.Group(() => m.Box(White, .7, .2, .22).Box(White, .22, .2, .7));
}
