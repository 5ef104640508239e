namespace Morvex.Lib;

/// <summary>Heroes, their equipment and looks, and the keeper's own. Comments name the arguments that the types don't explain.</summary>
public static class HeroMessages
{
    // From the client
    public static readonly Request<int, Quality, int, int> EquipToHero = new(CSMsgID.EquipToHero);  // equipment, hero, slot
    public static readonly Request<int, int> TakeOffFromHero = new(CSMsgID.TakeOffFromHero);  // hero, slot
    public static readonly Request<long> FixEquipment = new(CSMsgID.FixEquipment);  // piece
    public static readonly Request AskSyncEquipments = new(CSMsgID.SyncEquipments);
    public static readonly Request<int> HireHero = new(CSMsgID.HireHero);  // hero
    public static readonly Request<List<int>, DateTime> HealAllHeroInQuest = new(CSMsgID.HealAllHeroInQuest);  // heroes, now
    public static readonly Request<int, DateTime> HealHeroInRest = new(CSMsgID.HealHeroInRest);  // hero, now
    public static readonly Request UpgradeInn = new(CSMsgID.UpgradeInn);
    public static readonly Request<int> GetAvatar = new(CSMsgID.GetAvatar);  // part whose condition is met
    public static readonly Request<JoinedInts> BuyAvatar = new(CSMsgID.BuyAvatar);  // parts
    public static readonly Request<string> UpdateAvatar = new(CSMsgID.UpdateAvatar);  // parts worn, as "part,0;part,0"
    public static readonly Request<int> GetAvatarIcon = new(CSMsgID.GetAvatarIcon);  // portrait whose condition is met
    public static readonly Request<int> BuyAvatarIcon = new(CSMsgID.BuyAvatarIcon);  // portrait
    public static readonly Request<int> UpdateAvatarIcon = new(CSMsgID.UpdateAvatarIcon);  // portrait
    public static readonly Request<int, int, bool> ExchangeHeroAvatar = new(CSMsgID.ExchangeHeroAvatar);  // hero, skin, wear it
    public static readonly Request<int, int> DressHeroAvatar = new(CSMsgID.DressHeroAvatar);  // hero, skin
    public static readonly Request<int> ActiveSoulEquip = new(CSMsgID.ActiveSoulEquip);  // hero
    public static readonly Request<int, List<EquipmentKey>> AddSoulEquipExp = new(CSMsgID.AddSoulEquipExp);  // hero, pieces fed
    public static readonly Request<int> UnlockSoulSkillSlot = new(CSMsgID.UnlockSoulSkillSlot);  // hero
    public static readonly Request<int, int, bool> ChangeSoulSkill = new(CSMsgID.ChangeSoulSkill);  // hero, slot, with gems
    public static readonly Request<int, int, int> UseItemChangeSoulSkill = new(CSMsgID.UseItemChangeSoulSkill);  // hero, slot, item

    // From the server
    public static readonly Push<List<EquipmentInfo>> SyncEquipments = new(SCMsgID.SyncEquipments);
    public static readonly Push<GainSource, EquipmentInfo> AddEquipment = new(SCMsgID.AddEquipment);
    public static readonly Push<EquipmentInfo, GainSource, int> EquipmentDeleted = new(SCMsgID.DeleteEquipment);  // piece, reason, how many of its kind are left
    public static readonly Push<HeroInfo> RenewHeroInfo = new(SCMsgID.RenewHeroInfo);
    public static readonly Push<int, int, int> RenewHeroDataAccount = new(SCMsgID.RenewHeroDataAccount);  // hero, sales, refusals
    public static readonly Push GetAvatarList = new(SCMsgID.GetAvatarList);
    public static readonly Push<bool, AvatarInfo?> GotAvatarResult = new(SCMsgID.GotAvatarResult);
    public static readonly Push<bool, List<AvatarInfo>, ErrorType> BuyAvatarResult = new(SCMsgID.BuyAvatarResult);
    public static readonly Push<List<int>> UpdateSelectingAvatar = new(SCMsgID.UpdateSelectingAvatar);  // parts
    public static readonly Push<int> GotNewAvatarIcon = new(SCMsgID.GotNewAvatarIcon);  // portrait
    public static readonly Push<bool, int> BuyAvatarIconResult = new(SCMsgID.BuyAvatarIconResult);  // success, portrait
    public static readonly Push<int, int> UpdateSelectingAvatarIcon = new(SCMsgID.UpdateSelectingAvatarIcon);  // frame, picture
    public static readonly Push<List<int>> AllHealed = new(SCMsgID.AllHealed);  // heroes
    public static readonly Push<int> OneHealed = new(SCMsgID.OneHealed);  // hero
    public static readonly Push<int, int, bool> HeroAvatarExchangeResult = new(SCMsgID.HeroAvatarExchangeResult);  // hero, skin, done
    public static readonly Push<int> HeroAvatarDressResult = new(SCMsgID.HeroAvatarDressResult);  // hero
    public static readonly Push<List<SoulEquipInfo>> SyncAllSoulEquips = new(SCMsgID.SyncAllSoulEquips);
    public static readonly Push<SoulEquipInfo> UpdateSoulEquip = new(SCMsgID.UpdateSoulEquip);
}
