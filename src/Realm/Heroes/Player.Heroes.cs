using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    public List<EquipmentInfo> Equipments => Record("equipments", () => New.Equipments);
    public List<SoulEquipInfo> SoulEquips => Record<List<SoulEquipInfo>>("soul equips");
}
