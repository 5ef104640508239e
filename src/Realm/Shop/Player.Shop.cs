namespace Morvex.Realm;

public sealed partial class Player
{
    internal FeverBook FeverBook => Record<FeverBook>("fever book");

    public ReceptionDesks Desks => Record("reception desks", () => new ReceptionDesks { Owned = { 1 }, Worn = 1 });

    public int CurrentReceptionDeskID => Desks.Worn;
}
