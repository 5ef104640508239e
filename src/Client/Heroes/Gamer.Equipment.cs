namespace Morvex;

/// <summary>
/// All equipment that the player owns, worn or stored. Changes apply here at once; the server's lists follow and take precedence.
/// More searches are in <see cref="PlayerEquipment"/>.
/// </summary>
public sealed partial class Gamer
{
    List<EquipmentInfo> myEquipments = [];

    /// <summary>Pieces taken out of the storage for a donation. <see cref="RecoverDonateEquips"/> puts them back if the server refuses them.</summary>
    readonly List<EquipmentInfo> tmpEquipments = [];

    public IReadOnlyList<EquipmentInfo> OwnEquipments => myEquipments;

    // ---- searches

    public List<EquipmentInfo> GetEquipmentsByType(EquipmentType type, bool includeEquiping, bool includeCanntSale, bool includeLocked) =>
        this.GetEquipmentsByTypeRange(type, type, includeEquiping, includeCanntSale, includeLocked);

    /// <summary>Returns an unbroken piece of this kind from the storage, or null.</summary>
    public EquipmentInfo? GetUnEquipedEquipmentInfo(int id, Quality quality) => Stored(new(id, quality), broken: false);

    EquipmentInfo? Stored(EquipmentKey kind, bool broken) =>
        myEquipments.Find(piece => piece.Key == kind && piece.Broken == broken && !piece.HaveEquipped);

    public int getEquipmentCount(int id) => myEquipments.Count(piece => piece.DataID == id);

    /// <summary>True if the storage holds something stronger than `power`, of a type that the hero likes in this slot.</summary>
    public bool HasOwnMorePowerfullEquipmentForHero(HeroSource hero, int slot, int power)
    {
        var liked = (hero.GetSlotHobbyData(slot) ?? [])
            .Where(entry => entry.Hobby == EquipmentHobbyType.Like)
            .Select(entry => entry.Equipment)
            .ToHashSet();
        return this.GetEquipmentsByTypes(liked, includeEquiping: false, includeCanntSale: true, includeLocked: true)
            .Exists(piece => !piece.Broken && piece.MyPower > power);
    }

    /// <summary>Protects a kind from being sold, thrown away or fed to a soul equipment, or unlocks it.</summary>
    public void KeepFromSale(EquipmentKey kind, bool locked)
    {
        if (!locked && ConfigCache.EquipmentConfig.Equipments.GetBySourceID(kind.DataID) is { CantSale: true })
        {
            ClientUi.Instance.Toast(Words("Equipment_CanNotBeUnlocked"));
            return;
        }
        Netware.Instance.RequestLockEquipNotForSale(kind.DataID, kind.eQuality, locked);
        DetailData.LockedNotForSale.RemoveAll(other => other == kind);
        if (!locked)
            return;
        DetailData.LockedNotForSale.Add(kind);
        ClientUi.Instance.Toast(Words("SetToNotForSale"));
    }

    // ---- worn by heroes

    public bool EquipToHero(EquipmentKey key, int heroID, int slot)
    {
        if (GetUnEquipedEquipmentInfo(key.DataID, key.eQuality) is not { } piece)
            return false;
        AudioManager.TryPlaySFX(AudioManager.sound_puton);
        TakeOffEquipmentFromHero(heroID, slot);
        Wear(piece, heroID, slot);
        return true;
    }

    public bool TakeOffEquipmentFromHero(int heroID, int slot)
    {
        if (this.GetEquippingEquipment(heroID, slot) is not { } piece)
            return false;
        Wear(piece, 0, 0);
        return true;
    }

    static void Wear(EquipmentInfo piece, int heroID, int slot)
    {
        (piece.EquippedHeroID, piece.EquippedSlotIndex) = (heroID, slot);
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
        ClientNotifier.Instance.NotifyAll(GameLogType.HeroEquipUpdate);
    }

    // ---- gained and lost pieces

    /// <summary>Adds a piece. Kinds of the two best qualities are locked against sale.</summary>
    public void AddEquipment(EquipmentInfo piece, GainSource source)
    {
        myEquipments.Add(piece);
        if (piece.eQuality >= Quality.Legendary)
            DetailData.LockedNotForSale.Renew(piece.Key);
        ClientNotifier.Instance.NotifyAll(GameLogType.GetNewEquip);
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
        DelegateOnOwnEquipmentChanged.Raise(call => call(piece.DataID, 1, source));
        StatisticsMgr.OnGetEquipment(piece, source);
    }

    void Delete(EquipmentInfo? piece, GainSource source, bool hold)
    {
        if (piece == null || !myEquipments.Remove(piece))
            return;
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
        if (hold)
            tmpEquipments.Add(piece);
        DelegateOnOwnEquipmentChanged.Raise(call => call(piece.DataID, -1, source));
        StatisticsMgr.OnLoseEquipment(piece, source);
    }

    public void DeleteNotEquippingEquipment(int id, Quality quality, GainSource source, bool hold = false) =>
        Delete(GetUnEquipedEquipmentInfo(id, quality), source, hold);

    /// <summary>Removes pieces that were used up, if there are enough. Better ones used in their place are removed only when the server says so.</summary>
    public void DoLocalDelete(int id, Quality quality, bool betterquality, int count, GainSource source, bool hold = false)
    {
        if (
            count < 1
            || this.GetEquipmentsCount(id, quality, betterquality, includeEquiping: false, includeCanntSale: false, includeLocked: false)
                < count
        )
            return;
        for (int i = 0; i < count; i++)
            DeleteNotEquippingEquipment(id, quality, source, hold);
    }

    /// <summary>Records a sale to a customer. <see cref="DoLocalDelete"/> removes the piece itself.</summary>
    public bool SellEquipment(EquipmentKey key, int coins, int gems)
    {
        if (this.HasEquipmentToSell(key.DataID, key.eQuality, true) > 0)
            DelegateOnOwnEquipmentChanged.Raise(call => call(key.DataID, -1, GainSource.SellToHero));
        ChangeCoin(coins, GainSource.SellToHero);
        ChangeCurrency(gems, GainSource.SellToHero);
        if (this.GetUnlockedBlueprintInfo(key.DataID) is { } blueprint)
        {
            blueprint.SellCount++;
            blueprint.SellPriceCount += coins;
            blueprint.LastSellTime = SystemClock.UtcNow;
        }
        DetailData.business_income_count += coins;
        return true;
    }

    public void SyncEquipments(List<EquipmentInfo> pieces)
    {
        myEquipments = pieces;
        donationsOut.Clear(); // the new list contains them, or they are gone for good
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
    }

    /// <summary>Removes a piece that the server has deleted. `left` is the number of its kind that remain.</summary>
    public void OnServerDeleted(EquipmentInfo piece, GainSource source, int left)
    {
        if (!piece.HaveEquipped)
        {
            if (piece.Broken)
                Delete(Stored(piece.Key, broken: true), source, hold: false);
            else if (this.StoredCount(piece.Key) > left)
                DeleteNotEquippingEquipment(piece.DataID, piece.eQuality, source);
            return;
        }
        if (this.GetEquippingEquipment(piece.EquippedHeroID, piece.EquippedSlotIndex) is { } worn && worn.Key == piece.Key)
            Delete(worn, source, hold: false);
        else
        {
            Log.Warning("Hero Equipping Information not match!");
            Netware.Instance.RequestSyncEquipments();
        }
    }

    // ---- gifts to the guild

    public void RecoverDonateEquips()
    {
        // A full list that has arrived since then may contain them already.
        myEquipments.AddRange(tmpEquipments.FindAll(held => this.GetEquipByUID(held.UID) == null));
        tmpEquipments.Clear();
        ClientNotifier.Instance.NotifyAll(GameLogType.InventoryUpdate);
    }
}
