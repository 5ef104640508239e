namespace Morvex.Realm;

/// <summary>What the rules shared by client and realm need to know about a player.</summary>
public sealed partial class Player : IPlayerState
{
    public int Exp => Read(static player => player.Role.Exp);

    IReadOnlyList<EquipmentInfo> IPlayerState.OwnEquipments => Equipments;
    IReadOnlyList<DecorationInfo> IPlayerState.OwnDecorations => Decorations;
    IReadOnlyList<BlueprintsInfo> IPlayerState.OwnBlueprints => Blueprints;
    IReadOnlyList<BufferInfo> IPlayerState.OwnBuffers => Buffers;
    QueueMachineInfo? IPlayerState.MyMachine => Machine;

    public bool HasDone(int eventID) => TownEvents.Exists(held => held.TownEventSourceID == eventID && held.IsCompleted);

    public float GetVipGuardianAcceleratePercent(EquipmentType type) => Vip.AcceleratePercent(type);
}
