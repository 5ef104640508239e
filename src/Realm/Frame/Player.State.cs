namespace Morvex.Realm;

/// What the rules that both sides share ask of a player.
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
