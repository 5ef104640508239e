using Brevatis.Framework;

namespace Morvex.Lib;

/// Puts up what a sample player owns, as somebody with taste would: goods along the walls, the desk before them, seats on carpets, room to walk.
public static class Furnisher
{
    public static void Furnish(this PlayerRecords records) => new Plan(records).Run();

    sealed class Plan(PlayerRecords records)
    {
        readonly ShopSource shop = ConfigCache.ShopSourceArray[records.Brief.ShopLevel];
        readonly HashSet<(PlaceLayer, Int2)> taken = [];
        int furniture, decorations;

        public void Run()
        {
            var (rows, columns) = (shop.Row, shop.Column);
            var all = records.Decorations.Concat<ISceneFurniture>(records.Detail.RackInfos).Concat(records.Detail.StorageInfos).Concat(records.Detail.ResourceBinInfos).Where(piece => piece.Source != null).ToList();
            foreach (var piece in all) piece.Placed = false;
            IEnumerable<ISceneFurniture> Of(params FurnitureType[] types) => all.Where(piece => types.Contains(piece.Source!.Type));
            IEnumerable<DecorationInfo> Kind(SubFurnitureType kind) => records.Decorations.Where(piece => piece.Source?.subtype == kind);

            var desk = Kind(SubFurnitureType.Jiedaitai).First();
            Put(desk, 3, columns / 2 - 1, 0);
            // what is tall or has a chimney stands along the walls, too
            var tall = Kind(SubFurnitureType.Baishe).Where(piece => piece.Prefab.Contains("fireplace") || piece.Prefab.Contains("clock") || piece.Prefab.Contains("aquarium")).ToList();
            List<ISceneFurniture> wares = [.. Of(FurnitureType.Rack).Take(5), .. tall, .. Of(FurnitureType.Rack).Skip(5), .. Of(FurnitureType.Storage)];
            // one free cell between groups lets the wall be seen
            for (int column = 1; column < columns; column++) PutNext(wares, 0, column, 0, ref column, skipEvery: 7);
            for (int row = 2; row < rows - 1; row++) PutNext(wares, row, 0, 90, ref row, skipEvery: 7);
            var bins = Of(FurnitureType.ResourceBin).ToList();
            for (int row = 3; row < rows - 1; row++) PutNext(bins, row, columns - 1, 90, ref row, skipEvery: 5);

            int turn = 0;
            foreach (var mural in Kind(SubFurnitureType.Qiangshi))
            {
                int at = 1 + turn / 2 * 3;
                if (turn++ % 2 == 0) Put(mural, 0, at, 0);
                else Put(mural, at + 1, 0, 90);
            }
            int line = 5;
            foreach (var carpet in Kind(SubFurnitureType.Ditan))
            {
                for (int column = 2; column < columns - 2; column++)
                    if (Put(carpet, line, column, 0)) break;
                if (!carpet.Placed && (line += 4) < rows - 2) Put(carpet, line, 2, 0);
            }
            // the rest is spread evenly over the floor
            var rest = Kind(SubFurnitureType.Baishe).Where(piece => !piece.Placed).ToList();
            int each = Math.Max(2, (int)Math.Sqrt(rows * columns / (rest.Count + 1.0))), place = 0, across = Math.Max(1, (columns - 3) / each);
            foreach (var piece in rest)
                for (int end = place + 12; place < end && !piece.Placed; place++) Put(piece, 2 + place / across * each, 2 + place % across * each + place / across % 2, 0);
        }

        /// The next piece of a list along a wall; the walk goes on behind it.
        void PutNext(List<ISceneFurniture> pieces, int row, int column, int rotation, ref int at, int skipEvery)
        {
            if (at % skipEvery == 0 || pieces.Count == 0) return;
            var piece = pieces[0];
            int length = piece.GridSize.y;
            if (!Put(piece, rotation == 90 ? row + length - 1 : row, column, rotation)) return;
            pieces.RemoveAt(0);
            at += length - 1;
        }

        bool Put(ISceneFurniture piece, int row, int column, int rotation)
        {
            var (layer, size, kind) = (piece.Source!.PlaceLayer, piece.GridSize, piece.Source.Type);
            int cells = layer == PlaceLayer.Furniture ? size.x * size.y : 0;
            bool decoration = kind == FurnitureType.Decoration;
            if (decoration ? decorations + cells > shop.DecorationCapacity : furniture + cells > shop.FurnitureCapacity) return false;
            var covered = Footprint.Cells(row, column, size, rotation).ToList();
            if (!covered.TrueForAll(cell => Footprint.Exists(layer, cell, shop.Row, shop.Column) && !taken.Contains((layer, cell)))) return false;
            foreach (var cell in covered) taken.Add((layer, cell));
            (piece.Placed, piece.Row, piece.Column, piece.Rotation) = (true, row, column, rotation);
            if (decoration) decorations += cells;
            else furniture += cells;
            return true;
        }
    }
}
