namespace Morvex.Lib;

/// What the shared rules ask of a player. The client's player and the realm's both answer,
/// so that the realm decides and charges with the code that the client previews with.
public interface IPlayerState
{
    GamerBriefData BriefData { get; }
    GamerDetailData DetailData { get; }

    /// The shopkeeper's experience in all.
    int Exp { get; }
    IReadOnlyList<EquipmentInfo> OwnEquipments { get; }
    IReadOnlyList<DecorationInfo> OwnDecorations { get; }
    IReadOnlyList<BlueprintsInfo> OwnBlueprints { get; }
    IReadOnlyList<BufferInfo> OwnBuffers { get; }
    QueueMachineInfo? MyMachine { get; }

    /// What the pieces of puzzle pictures add to the shop's charm.
    int PuzzlePoints => 0;

    /// The look that the reception desk wears.
    int CurrentReceptionDeskID => 1;

    /// A piece is being made, or waits to be collected. The realm never asks.
    bool IsMaking => false;

    bool HasDone(int eventID);

    /// The part of a production's time that the player's guardians save.
    float GetVipGuardianAcceleratePercent(EquipmentType type);
}
