namespace Morvex.Lib;

/// <summary>
/// The player state that the shared rules need. Client and realm both implement it,
/// so that the realm decides and charges with the same code that the client uses for previews.
/// </summary>
public interface IPlayerState
{
    GamerBriefData BriefData { get; }
    GamerDetailData DetailData { get; }

    /// <summary>The shopkeeper's total experience.</summary>
    int Exp { get; }
    IReadOnlyList<EquipmentInfo> OwnEquipments { get; }
    IReadOnlyList<DecorationInfo> OwnDecorations { get; }
    IReadOnlyList<BlueprintsInfo> OwnBlueprints { get; }
    IReadOnlyList<BufferInfo> OwnBuffers { get; }
    QueueMachineInfo? MyMachine { get; }

    /// <summary>Decoration points from puzzle pictures.</summary>
    int PuzzlePoints => 0;

    /// <summary>The selected look of the reception desk.</summary>
    int CurrentReceptionDeskID => 1;

    /// <summary>True while an item is in production or waiting to be collected. The realm never uses it.</summary>
    bool IsMaking => false;

    bool HasDone(int eventID);

    /// <summary>The fraction of production time that the player's guardians save.</summary>
    float GetVipGuardianAcceleratePercent(EquipmentType type);
}
