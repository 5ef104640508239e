namespace Morvex.Lib;

/// <summary>
/// Furnishes the shop of a sample player so that it looks good, with shelves between the windows, pictures over low furniture,
/// seats by the fire and room to walk. Whatever isn't in the plan stays in storage.
/// </summary>
public static class Furnisher
{
    /// <summary>
    /// Where to place the piece whose model name contains `Model`. Shops with fewer than `Least` columns leave it out.
    /// Negative rows and columns count from the sides without walls.
    /// </summary>
    readonly record struct Spot(string Model, int Row, int Column, int Rotation = 0, int Least = 0);

    /// <summary>At this level, the models of the racks are full of fine goods.</summary>
    const int RackLevel = 4;

    static readonly Spot[] plan =
    [
        new("desk", 3, 4),
        new("carpet_red", 4, 4),
        new("deco_lantern", 3, 3),
        // along the wall at row 0
        new("rack_books", 0, 0),
        new("storage_chest", 0, 2),
        new("rack_potions", 0, 3),
        new("deco_plant", 0, 5),
        new("rack_hats", 0, 6),
        new("deco_globe", 0, 8),
        new("storage_barrels", 0, 9),
        new("mural_map", 0, 9),
        new("deco_clock", 0, 11),
        new("rack_scrolls", 0, 12),
        new("storage_drawers", 0, 14),
        new("rack_boots", 0, 15),
        // along the wall at column 0, mostly weapons and armour
        new("rack_staves", 2, 0, 90),
        new("rack_swords", 4, 0, 90),
        new("rack_armour", 5, 0, 90),
        new("rack_shields", 7, 0, 90),
        new("deco_plant", 8, 0),
        new("deco_fireplace", 10, 0, 90),
        new("mural_banner_red", 12, 0, 90),
        new("deco_rosebush", 12, 0),
        new("deco_knight", 13, 0, 90, 17),
        new("rack_helmets", 16, 0, 90),
        // by the fire
        new("carpet_teal", 11, 1, 90),
        new("deco_sofa", 8, 1),
        new("deco_tea_table", 9, 2),
        new("deco_harp", 8, 3),
        // in the middle of the room
        new("rack_clothes", 3, 8, Least: 12),
        new("rack_lutes", 7, 7, Least: 12),
        new("rack_jewels", 5, 2, 90),
        new("deco_candles", 3, 7),
        new("carpet_star", 9, 7, Least: 12),
        new("deco_crystal_ball", 10, 8, Least: 12),
        new("rack_axes", 4, 11, Least: 17),
        new("rack_spears", 4, 13, Least: 17),
        new("rack_bows", 8, 11, Least: 17),
        new("rack_gloves", 8, 13, Least: 17),
        new("deco_fountain", 12, 11, Least: 17),
        new("deco_aquarium", 14, 3, Least: 17),
        new("carpet_flower", 15, 3, Least: 17),
        new("deco_armchair", 15, 2, 90, 17),
        new("deco_telescope", 14, 7, Least: 17),
        new("deco_lantern", 7, 9, Least: 12),
        new("rack_axes", 10, 11, Least: 13),
        // supplies stand along the open sides, with gaps where people come in
        new("bin_MuLiao", 3, -1, 90),
        new("bin_PiLiao", 5, -1, 90),
        new("bin_CaoYao", 7, -1, 90),
        new("deco_fruit", -1, 4),
        new("bin_MianBu", -1, 5),
        new("deco_lemontree", -1, -1),
        new("bin_Tong", 10, -1, 90, 12),
        new("bin_Tong", 1, -1, 90),
        new("bin_Tie", -1, 7, Least: 12),
        new("bin_SongMu", 13, -1, 90, 17),
        new("bin_BaiHua", 15, -1, 90, 17),
        new("bin_YaMa", -1, 14, Least: 17),
        new("bin_MoFa", -1, 10, Least: 17),
        new("bin_BaoShi", -1, 12, Least: 17),
        new("bin_ShouPi", -1, 2, Least: 17),
    ];

    public static void Furnish(this PlayerRecords records)
    {
        var shop = ConfigCache.ShopSourceArray[records.Brief.ShopLevel];
        List<ISceneFurniture> all =
        [
            .. records.Decorations,
            .. records.Detail.RackInfos,
            .. records.Detail.StorageInfos,
            .. records.Detail.ResourceBinInfos,
        ];
        foreach (var piece in all)
            piece.Placed = false;
        HashSet<(PlaceLayer, Int2)> taken = [];
        int furniture = shop.FurnitureCapacity,
            decorations = shop.DecorationCapacity;
        foreach (var (model, row, column, rotation, least) in plan)
        {
            if (
                shop.Column < least
                || all.Find(piece => !piece.Placed && piece.Source != null && piece.Prefab.Contains(model)) is not { } piece
            )
                continue;
            var (layer, size, at) = (
                piece.Source!.PlaceLayer,
                piece.GridSize,
                new Int2(row < 0 ? shop.Row + row : row, column < 0 ? shop.Column + column : column)
            );
            var cells = Footprint.Cells(at.x, at.y, size, rotation).ToList();
            ref int room = ref piece.Source.Type == FurnitureType.Decoration ? ref decorations : ref furniture;
            if (cells.Count > room || !Footprint.Fits(layer, cells, shop.Row, shop.Column, cell => !taken.Contains((layer, cell))))
                continue;
            taken.UnionWith(cells.Select(cell => (layer, cell)));
            room -= cells.Count;
            (piece.Placed, piece.Row, piece.Column, piece.Rotation) = (true, at.x, at.y, rotation);
            if (piece is RackInfo rack)
                rack.Level = RackLevel;
            if (piece is ResourceBinInfo bin)
                bin.Level = records.Brief.ShopLevel / 4;
            if (piece is StorageInfo storage)
                storage.Level = Math.Min(records.Brief.ShopLevel, storage.Source!.LevelDatas.Length - 1);
        }
    }
}
