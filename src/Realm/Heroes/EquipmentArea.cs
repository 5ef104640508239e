/*
 * Answers the client's equipment requests by changing `player.Equipments` in place. A piece itself
 * records who wears it and in which slot; hero 0 and slot 0 mean that it lies in the storage.
 * Handlers that can refuse register the resend first and check afterwards, because a refusal is
 * thrown and ends the handler at that point. Putting on and deleting go by kind (id and quality),
 * while repairing and giving up go by the piece's UID.
 */
namespace Morvex.Realm;

/// <summary>
/// Equipment in the storage: puts it on heroes, takes it off, deletes it and locks it against sale. The client has already applied the change, so a refusal
/// sends it the true list.
/// </summary>
sealed class EquipmentArea : Area
{
    public EquipmentArea(GameServer server)
        : base(server)
    {
        On(HeroMessages.AskSyncEquipments, player => player.SendEquipments());
        On(HeroMessages.EquipToHero, PutOn);
        On(HeroMessages.TakeOffFromHero, TakeOff);
        On(HeroMessages.FixEquipment, Repair);
        On(CraftingMessages.DestroyBrokenEquip, GiveUp);
        On(CraftingMessages.DeleteEquipment, Delete);
        On(CraftingMessages.LockUnSale, (player, locked, key) =>
        {
            // Removing first serves both cases: unlocking ends here, and locking a kind twice
            // still leaves one entry. Unknown ids and qualities are not stored.
            player.DetailData.LockedNotForSale.RemoveAll(other => other == key);
            if (locked && Enum.IsDefined(key.eQuality) && ConfigCache.EquipmentConfig.Equipments.GetBySourceID(key.DataID) != null)
                player.DetailData.LockedNotForSale.Add(key);
        });
    }

    static void CorrectIfRefused(Player player) => player.IfRefused(_ => player.SendEquipments());

    static void PutOn(Player player, int equipment, Quality quality, int hero, int slot)
    {
        CorrectIfRefused(player);
        var piece = player.Equipments.Find(held =>
            held.Key == new EquipmentKey(equipment, quality) && held is { HaveEquipped: false, Broken: false }
        );
        // A missing piece has no `Source`, so it fails here too, and `piece` is not null below.
        Refusal.Unless(piece?.Source is { } row && AtHome(player, hero).Source!.GetCanEquipTypes(slot).Contains(row.Type));
        if (player.GetEquippingEquipment(hero, slot) is { } old)
            (old.EquippedHeroID, old.EquippedSlotIndex) = (0, 0);
        (piece.EquippedHeroID, piece.EquippedSlotIndex) = (hero, slot);
    }

    /// <summary>Gear cannot be changed on a hero who is away.</summary>
    static HeroInfo AtHome(Player player, int hero) =>
        player.Hero(hero) is { CanChangeEquip: true } home ? home : throw new Refusal(ErrorType.HeroNotReady);

    static void TakeOff(Player player, int hero, int slot)
    {
        CorrectIfRefused(player);
        // Hero 0 must not reach the search, because stored pieces carry hero 0 and slot 0 and
        // could match.
        if (hero < 1 || player.GetEquippingEquipment(hero, slot) is not { } piece)
            return;
        // Called only for its refusal.
        AtHome(player, hero);
        if (player.IsInventoryFull())
            throw new Refusal(ErrorType.NoPlaces);
        (piece.EquippedHeroID, piece.EquippedSlotIndex) = (0, 0);
    }

    static void Repair(Player player, long uid)
    {
        player.IfRefusedCorrect(() => player.SendEquipments());
        var piece = player.GetEquipByUID(uid);
        Refusal.Unless(piece is { Broken: true }, ErrorType.NotExist);
        // Payment comes first, so that a refused one leaves the piece broken.
        player.Pay(GainSource.FixBrokenEquipment, coins: piece.RepairPrice());
        piece.Broken = false;
    }

    /// <summary>Deletes broken pieces. Intact ones stay, whatever the request says.</summary>
    static void GiveUp(Player player, List<long> uids)
    {
        foreach (var piece in player.Equipments.FindAll(held => held.Broken && uids.Contains(held.UID)))
            player.RemoveEquipment(piece, GainSource.QuestBroken);
    }

    static void Delete(Player player, int equipment, Quality quality, int count)
    {
        CorrectIfRefused(player);
        var pieces = player.Spare(equipment, quality);
        // All or nothing: asking for 3 with 2 spare deletes none.
        if (count < 1 || pieces.Count < count)
            throw new Refusal(ErrorType.NoEnoughEquipment);
        foreach (var piece in pieces.Take(count))
            player.Equipments.Remove(piece);
    }
}
