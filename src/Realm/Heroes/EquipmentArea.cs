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
            if (locked && Enum.IsDefined(key.eQuality) && ConfigCache.EquipmentConfig.Equipments.GetBySourceID(key.DataID) != null)
                player.DetailData.LockedNotForSale.Add(key);
        });
    }

    static void SendAll(Player player) => player.Send(HeroMessages.SyncEquipments, player.Equipments);

    static void CorrectIfRefused(Player player) => player.IfRefused(_ => SendAll(player));

    static void PutOn(Player player, int equipment, Quality quality, int hero, int slot)
    {
        CorrectIfRefused(player);
        var piece = player.Equipments.Find(held => held.DataID == equipment && held.eQuality == quality && !held.HaveEquipped);
        bool fits =
            piece?.Source is { } row
            && player.DetailData.HeroInfos.Exists(known =>
                known.DataID == hero && known.State != HeroState.UnHired && known.Source?.GetCanEquipTypes(slot).Contains(row.Type) == true
            );
        if (!fits)
            throw new Refusal(ErrorType.NotSatisfied);
        if (player.GetEquippingEquipment(hero, slot) is { } old)
            (old.EquippedHeroID, old.EquippedSlotIndex) = (0, 0);
        (piece!.EquippedHeroID, piece.EquippedSlotIndex) = (hero, slot);
    }

    static void TakeOff(Player player, int hero, int slot)
    {
        CorrectIfRefused(player);
        if (hero < 1 || player.GetEquippingEquipment(hero, slot) is not { } piece)
            return;
        if (player.IsInventoryFull())
            throw new Refusal(ErrorType.NoPlaces);
        (piece.EquippedHeroID, piece.EquippedSlotIndex) = (0, 0);
    }

    static void Delete(Player player, int equipment, Quality quality, int count)
    {
        CorrectIfRefused(player);
        var pieces = player.GetEquipments(equipment, quality, false, false, false, false);
        if (count < 1 || pieces.Count < count)
            throw new Refusal(ErrorType.NoEnoughEquipment);
        foreach (var piece in pieces.Take(count))
            player.Equipments.Remove(piece);
    }
}
