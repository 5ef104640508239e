namespace Morvex;

/// <summary>Requests about heroes, their equipment and skins, and the keeper's looks.</summary>
public sealed partial class Netware
{
    public void RequestGetAvatar(AvatarSource part) => this.Send(HeroMessages.GetAvatar, part.SourceID);

    public void RequestBuyAvatar(IEnumerable<AvatarSource> parts) =>
        this.Send(HeroMessages.BuyAvatar, new([.. parts.Select(part => part.SourceID)]));

    public void UpdateAvatar(IEnumerable<AvatarSource> parts) =>
        this.Send(HeroMessages.UpdateAvatar, string.Join(';', parts.Select(part => $"{part.SourceID},0")));

    public void RequestGetAvatarIcon(AvatarIconSource icon) => this.Send(HeroMessages.GetAvatarIcon, icon.SourceID);

    public void RequestBuyAvatarIcon(AvatarIconSource icon) => this.Send(HeroMessages.BuyAvatarIcon, icon.SourceID);

    public void UpdateAvatarIcon(AvatarIconSource icon) => this.Send(HeroMessages.UpdateAvatarIcon, icon.SourceID);

    public void RequestEquipToHero(int equipmentID, Quality equipmentQuality, int heroID, int slotIndex) =>
        this.Send(HeroMessages.EquipToHero, equipmentID, equipmentQuality, heroID, slotIndex);

    public void RequestTakeOffEquipFromHero(int heroID, int slotIndex) => this.Send(HeroMessages.TakeOffFromHero, heroID, slotIndex);

    public void RequestFixEquipment(EquipmentInfo piece) => this.Send(HeroMessages.FixEquipment, piece.UID);

    public void RequestSyncEquipments() => this.Send(HeroMessages.AskSyncEquipments);

    public void RequestHireHero(int heroID) => this.Send(HeroMessages.HireHero, heroID);

    public void RequestHealAllHero(List<int> heroIDs, DateTime calltime) => this.Send(HeroMessages.HealAllHeroInQuest, heroIDs, calltime);

    public void RequestHealHeroInRest(int heroID) => this.Send(HeroMessages.HealHeroInRest, heroID, SystemClock.UtcNow);

    public void RequestUpgradeInn() => this.Send(HeroMessages.UpgradeInn);

    public void SendExchangeHeroAvatar(int heroID, int avatarID, bool dressOn) =>
        this.Send(HeroMessages.ExchangeHeroAvatar, heroID, avatarID, dressOn);

    public void SendDressHeroAvatar(int heroID, int avatarID) => this.Send(HeroMessages.DressHeroAvatar, heroID, avatarID);

    public void RequestActiveSoulEquip(int heroID) => this.Send(HeroMessages.ActiveSoulEquip, heroID);

    public void RequestAddSoulEquipExp(int heroID, List<EquipmentKey> keys) => this.Send(HeroMessages.AddSoulEquipExp, heroID, keys);

    public void RequestUnlockSoulSkillSlot(int heroID) => this.Send(HeroMessages.UnlockSoulSkillSlot, heroID);

    public void RequestChangeSoulSkill(int heroID, int slotIndex, bool usegem) =>
        this.Send(HeroMessages.ChangeSoulSkill, heroID, slotIndex, usegem);

    public void RequestChangeSoulSkill(int heroID, int slotIndex, int itemID) =>
        this.Send(HeroMessages.UseItemChangeSoulSkill, heroID, slotIndex, itemID);
}
