/*
 * Looks up a piece by type and id in two places: `Owned` searches the player's records, `Standing`
 * the shop's scene. Either may give null. `SyncUpgrade` updates whichever it finds, while
 * `FinishUpgrade` leaves the work to the standing piece and changes the record itself only if none
 * stands.
 */
namespace Morvex;

/// <summary>Applies what the realm says about furniture to the player's records and, if it is there, to the shop's scene.</summary>
public static partial class RouteTable
{
    static Furniture? Standing(FurnitureType type, int id) => ShopController.Instance?.Shop.GetFurniture(type, id);

    static ISceneFurniture? Owned(FurnitureType type, int id) =>
        type switch
        {
            FurnitureType.ResourceBin => Me.getResourceBinInfo(id),
            FurnitureType.Storage => Me.getStorageInfo(id),
            FurnitureType.Rack => Me.getRackInfo(id),
            FurnitureType.Decoration => Me.OwnDecorations.FirstOrDefault(piece => piece.ID == id),
            _ => null,
        };

    static void SyncUpgrade(FurnitureType type, int id, DateTime end)
    {
        Owned(type, id)?.UpgradeDoneTime = end;
        if (Standing(type, id) is { } piece)
            ClientNotifier.Instance.NotifyAll(GameLogType.SyncFurnitureUpgradeInfo, new(piece));
    }

    static void FinishUpgrade(FurnitureType type, int id)
    {
        if (Standing(type, id) is { } piece)
        {
            piece.BeginEditingMode();
            piece.UpgradeDone();
            if (piece.Source is { } row)
                WindowFloatup.Add(MultiStringHelper.Format("UpgradeComplete", MultiStringHelper.FurnitureName(row.SourceID, type)));
            UIFurnitureUpgradeDone.Open(piece.LocationInfo);
        }
        else if (Owned(type, id) is { } record)
        {
            /// <summary>
            /// The level stops at the last index of the level table: with 5 entries, 3 becomes 4
            /// and 4 stays 4. A missing source counts as one entry, which caps the level at 0.
            /// </summary>
            record.Level = Math.Min(record.Level + 1, Math.Max(0, (record.Source?.FurinitureLevelDatas.Length ?? 1) - 1));
            record.Upgrading = false;
        }
    }

    static void RefreshOwnFurniture()
    {
        WindowFurniture.Instance?.UpdateShowInventory();
        WindowFurniture.Instance?.UpdateSplitCoinLab();
    }
}
