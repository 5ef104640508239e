/*
 * Turns a design and a level into the name, description, usage lines, quality, model and icon on
 * show. Both SetBaseInfo overloads end in the one that looks the design up by type and id,
 * remembers it and fills whichever parts are set. Usage builds the lines of text and SetMoreInfo
 * puts them into cells. ShowDetailPage opens the remembered design, so it does nothing until
 * SetBaseInfo has found one.
 */
namespace Morvex;

/// <summary>Shows one design of furniture: model, description, and what it does for the shop. A template only needs the parts that it uses.</summary>
public sealed class FurnitureBookBaseInfo : Component
{
    public FurnitureShowNode? furniturenode;
    public Image? Icon;
    public Text? LabName,
        LabDesc;
    public FurnitureUsageDescCell? UsageDescTMP;
    public QualityImage? QImage;

    readonly List<FurnitureUsageDescCell> rows = [];
    IFurnitureSource? design;

    public void SetBaseInfo(ISceneFurniture piece, bool locked)
    {
        // A piece without a source changes nothing, so the previous design stays on show.
        if (piece.Source is { } row)
            SetBaseInfo(row.Type, row.SourceID, piece.Level, locked, simple: false);
    }

    /// <summary>Shows a design at this level. If `simple` is true, the kind of a decoration is left out.</summary>
    public void SetBaseInfo(FurnitureType type, int id, int level, bool locked, bool simple)
    {
        // A type that has no table here keeps the design of the call before.
        design = type switch
        {
            FurnitureType.ResourceBin => ConfigCache.ResourceBinSource.GetBySourceID(id),
            FurnitureType.Storage => ConfigCache.StorageSource.GetBySourceID(id),
            FurnitureType.Rack => ConfigCache.RackSource.GetBySourceID(id),
            FurnitureType.Decoration => ConfigCache.DecorationSource.GetBySourceID(id),
            _ => design,
        };
        // At least one level is needed: with none, the upper bound below would be -1 and
        // Math.Clamp would throw.
        if (design is not { FurinitureLevelDatas: [_, ..] levels })
            return;
        // With 5 levels, a level of 7 becomes 4 and -1 becomes 0.
        level = Math.Clamp(level, 0, levels.Length - 1);
        LabName?.Value = FurnitureShowPanel.NameOf(design, level);
        LabDesc?.Value = FurnitureShowPanel.Description(design);
        SetMoreInfo(Usage(design, levels[level], simple));
        // Only a decoration brings its own quality, taken from DLevel.
        QImage?.SetQuality(design is DecorationSource decoration ? (Quality)decoration.DLevel : Quality.Common);
        furniturenode?.ShowFurniture(levels[level].Prefab, locked: locked);
        if (Icon != null)
            SystemUIHelper.UpdateSpriteAsync(Icon, IconPath.FurnitureIconImagePath(design, 0, small: false));
    }

    /// <summary>
    /// Nothing here restores the model on enabling, so SetBaseInfo has to be called again to show
    /// it.
    /// </summary>
    protected override void OnDisable() => furniturenode?.DoClean();

    public void ShowDetailPage()
    {
        if (design == null)
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        FurnitureShowPanel.Openpanel(design, 0);
    }

    void SetMoreInfo(List<(string Icon, string Text)> lines)
    {
        if (UsageDescTMP == null)
            return;
        for (int i = 0; i < lines.Count; i++)
            SystemUIHelper.GetObj(i, rows, UsageDescTMP).Show(lines[i].Icon, lines[i].Text);
        // The list of cells outlives the call. After a design with 3 lines, one with 2 leaves a
        // cell over, and the count tells which cells are still in use.
        SystemUIHelper.HideOtherObj(lines.Count, rows);
    }

    static List<(string Icon, string Text)> Usage(IFurnitureSource row, IFurnitureLevelSourceEntity level, bool simple)
    {
        string size = $"{level.OccupyColumns}×{level.OccupyRows}";
        // The desk is a decoration by type, but its size is labelled like that of working
        // furniture.
        var room =
            row is DecorationSource && !Furniture.IsDesk(row)
                ? (IconPath.GridDecoration, $"{Words("ShopPage_ShopInfo2")} {size}")
                : (IconPath.GridFurniture, $"{Words("ShopPage_ShopInfo3")} {size}");
        // The row and its level are matched together, and the guarded decoration arm must come
        // before the plain one. A decoration on the furniture layer with 5 spirit and 20 points
        // gets three lines: 5, 20 and its size. With 0 points it gets two, the spirit and the
        // size. Without spirit, a decoration other than the desk goes straight to Ornament.
        return (row, level) switch
        {
            (ResourceBinSource bin, ResourceBinLevelInfoSourceEntity its) =>
            [
                (IconPath.Inventory, $"{Words("ForResourceStorage")} +{its.StorageCapacity}"),
                (IconPath.Resource(bin.ResourceType), $"{Words("FurnitureUpgrade_Text_ResBin2")} {its.RefillCapacity}"),
                room,
            ],
            (_, StorageLevelSourceEntity its) => [(IconPath.Inventory, $"{Words("ForItemStorage")} +{its.CapacityAdditional}"), room],
            (_, RackLevelSourceEntity its) => [(IconPath.DecoratePointUP, $"{Words("ForItemEnergyGet")} +{its.EnergySalesValue}"), room],
            (DecorationSource decoration, DecorationLevelSourceEntity its) when its.SpiritAdditional >= 1 || Furniture.IsDesk(row) =>
            [
                (IconPath.Thumb, $"{Words("ForEnergyLimitUp")} {its.SpiritAdditional}"),
                .. decoration.DecorationPoints > 0 ? Ornament(decoration, room, simple: true) : [room],
            ],
            (DecorationSource decoration, _) => Ornament(decoration, room, simple),
            _ => [],
        };
    }

    /// <summary>
    /// The caller above that already shows a spirit line passes true for `simple`, which drops the
    /// line with the kind.
    /// </summary>
    static List<(string Icon, string Text)> Ornament(DecorationSource row, (string, string) room, bool simple)
    {
        List<(string, string)> lines = simple ? [] : [(IconPath.LotteryCoin, KindName(row.subtype))];
        lines.Add((IconPath.DecoratePoint, $"{Words("DecPoint")} {row.DecorationPoints}"));
        // Decorations on other layers, such as wall or floor, get no size line from here.
        if (row.PlaceLayer == PlaceLayer.Furniture)
            lines.Add(room);
        return lines;
    }

    static string KindName(SubFurnitureType kind) =>
        kind switch
        {
            SubFurnitureType.Baishe => Words("Furniture_Tab_FloorDecoration"),
            SubFurnitureType.Diban => Words("Furniture_Tab_Floor"),
            SubFurnitureType.Qiangmian => Words("Furniture_Tab_Paint"),
            SubFurnitureType.Qiangshi => Words("Furniture_Tab_WallDecoration"),
            SubFurnitureType.Ditan => Words("Furniture_Tab_Carpet"),
            _ => "",
        };
}
