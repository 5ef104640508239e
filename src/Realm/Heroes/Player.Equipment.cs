namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>Adds a piece to the storage. Legendary and better ones are locked against sale, as in the client.</summary>
    public EquipmentInfo AddEquipment(int id, Quality quality, GainSource reason)
    {
        var piece = new EquipmentInfo
        {
            UID = ++DetailData.LastEquipGenerateID,
            DataID = id,
            eQuality = quality,
            GainFrom = reason,
        };
        Equipments.Add(piece);
        if (quality >= Quality.Legendary && !DetailData.LockedNotForSale.Contains(piece.Key))
            DetailData.LockedNotForSale.Add(piece.Key);
        Send(HeroMessages.AddEquipment, reason, piece);
        return piece;
    }

    /// <summary>Removes a piece. The client keeps its own count, so it is told how many of the kind are left.</summary>
    public void RemoveEquipment(EquipmentInfo piece, GainSource reason)
    {
        if (Equipments.Remove(piece))
            Send(HeroMessages.EquipmentDeleted, piece, reason, this.StoredCount(piece.Key));
    }

    /// <summary>Sends all equipment, which replaces what the client has changed on its own.</summary>
    public void SendEquipments() => this.Send(HeroMessages.SyncEquipments, Equipments);
}
