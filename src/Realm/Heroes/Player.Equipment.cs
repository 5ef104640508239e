namespace Morvex.Realm;

public sealed partial class Player
{
    /// Rare pieces lock their kind against selling, as the client does by itself.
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

    /// The client counts by itself as well, so it is told how many of the kind are left in the storage.
    public void RemoveEquipment(EquipmentInfo piece, GainSource reason)
    {
        if (Equipments.Remove(piece))
            Send(HeroMessages.EquipmentDeleted, piece, reason, this.StoredCount(piece.Key));
    }

    /// All that the player has: the client drops what it has booked by itself.
    public void SendEquipments() => this.Send(HeroMessages.SyncEquipments, Equipments);
}
