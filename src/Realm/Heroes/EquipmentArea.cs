using Morvex.Lib;

namespace Morvex.Realm;

/// Pieces in the storage: put on and taken off, thrown away, kept from sale. The client has done all of it already,
/// so whatever does not go is answered with the true list.
sealed class EquipmentArea : Area
{
    public EquipmentArea(GameServer server)
        : base(server)
    {
        On(HeroMessages.AskSyncEquipments, SendAll);
        On(HeroMessages.EquipToHero, PutOn);
        On(HeroMessages.TakeOffFromHero, TakeOff);
        On(CraftingMessages.DeleteEquipment, Delete);
        On(CraftingMessages.LockUnSale, (player, locked, key) =>
        {
            player.DetailData.LockedNotForSale.RemoveAll(other => other == key);
            if (locked)
                player.DetailData.LockedNotForSale.Add(key);
        });
    }

    static void SendAll(Player player) => player.Send(HeroMessages.SyncEquipments, player.Equipments);

    static void Refuse(Player player, ErrorType why) => throw new Refusal(why, () => SendAll(player));

    static void PutOn(Player player, int equipment, Quality quality, int hero, int slot)
    {
        var piece = player.Equipments.Find(held => held.DataID == equipment && held.eQuality == quality && !held.HaveEquipped);
        bool fits =
            piece?.Source is { } row
            && player.DetailData.HeroInfos.Exists(known =>
                known.DataID == hero && known.State != HeroState.UnHired && known.Source?.GetCanEquipTypes(slot).Contains(row.Type) == true
            );
        if (!fits)
            Refuse(player, ErrorType.NotSatisfied);
        if (player.GetEquippingEquipment(hero, slot) is { } old)
            (old.EquippedHeroID, old.EquippedSlotIndex) = (0, 0);
        (piece!.EquippedHeroID, piece.EquippedSlotIndex) = (hero, slot);
    }

    static void TakeOff(Player player, int hero, int slot)
    {
        if (hero < 1 || player.GetEquippingEquipment(hero, slot) is not { } piece)
            return;
        if (player.IsInventoryFull())
            Refuse(player, ErrorType.NoPlaces);
        (piece.EquippedHeroID, piece.EquippedSlotIndex) = (0, 0);
    }

    static void Delete(Player player, int equipment, Quality quality, int count)
    {
        var pieces = player.GetEquipments(equipment, quality, false, false, false, false);
        if (count < 1 || pieces.Count < count)
            Refuse(player, ErrorType.NoEnoughEquipment);
        foreach (var piece in pieces.Take(count))
            player.Equipments.Remove(piece);
    }
}
