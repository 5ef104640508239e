namespace Morvex;

/// An entry of the furniture catalogue.
public sealed partial class NewFurnitureCell : Component
{
    /// Whether the shop has room for so many more cells of this kind; also its limit, and what is taken.
    public static bool CanDo(FurnitureType type, int newsize, out int cap, out int have) => Gamer.Instance.HasRoom(type, newsize, out cap, out have);
}
