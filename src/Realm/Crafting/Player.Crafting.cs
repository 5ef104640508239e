/*
 * Each property asks Record for the player's data under a fixed name and passes a factory from New
 * along with it.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    public List<BlueprintsInfo> Blueprints => Record("blueprints", () => New.Blueprints);
    public List<ProductSlotInfo> ProductSlots => Record("production slots", () => New.ProductSlots);
    public QueueMachineInfo Machine => Record("machine", () => New.Machine);
    public List<ProductSlotInfo> MachineSlots => Record("machine slots", () => New.MachineSlots);
}
