namespace Morvex;

/// <summary>One entry of a furniture list: a design, and for owned pieces their level.</summary>
public readonly record struct FurnitureListKey(int id, int level, PanelFurniture.Category category)
{
    public bool isDecoration => PanelFurniture.IsDecoration(category);
}

/// <summary>What decorations and skins are sorted by.</summary>
public readonly record struct DecorationSortInfo(int suite, int placeLayer, int decpt, DateTime Dt, int UnlockLevel = 0);
