/*
 * Gives access to the player's decoration records, and sends the decoration points as they stand
 * at the call.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public List<DecorationInfo> Decorations => Record("decorations", () => New.Decorations);
    public SplitDecorationInfo SplitDecorations => Record<SplitDecorationInfo>("split decorations");

    public void SendDecorationPoints() => Send(FurnitureMessages.SyncDecorationPoints, this.GetDecorationPoints());
}
