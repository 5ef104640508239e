namespace Morvex.Realm;

public sealed partial class Player
{
    internal FeverBook FeverBook => Record<FeverBook>("fever book");

    public DeskLooks DeskLooks => Record("reception desks", () => new DeskLooks { Owned = { 1 }, Worn = 1 });

    public int CurrentReceptionDeskID => DeskLooks.Worn;
}
