namespace Morvex.Lib;

/// <summary>The properties of an owned piece that the shop's scene and grid need.</summary>
public interface ISceneFurniture : IUpgrading
{
    IFurnitureSource? Source { get; }
    int ID { get; set; }
    int DataID { get; set; }
    int Level { get; set; }
    bool Placed { get; set; }
    int Row { get; set; }
    int Column { get; set; }

    /// <summary>Degrees around the vertical axis, in steps of 90.</summary>
    int Rotation { get; set; }
    OwnSource ownsrc { get; set; }
    string Prefab { get; }

    /// <summary>Rows and columns that the piece covers.</summary>
    Int2 GridSize { get; }
}

public abstract class FurnitureInfo<TSource, TLevel> : UpgradingInfo<TSource, TLevel>, ISceneFurniture
    where TSource : class, IFurnitureSource, ILeveledSource<TLevel>
    where TLevel : class, IFurnitureLevelSourceEntity
{
    public abstract int ID { get; set; }
    public abstract int Row { get; set; }
    public abstract int Column { get; set; }
    public abstract int Rotation { get; set; }
    public abstract bool Placed { get; set; }
    public abstract OwnSource ownsrc { get; set; }

    IFurnitureSource? ISceneFurniture.Source => Source;

    public Int2 GridSize => GetCurLevelInfo() is { } level ? new(level.OccupyRows, level.OccupyColumns) : default;
}
