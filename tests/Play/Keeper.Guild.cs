namespace Morvex.Tests.Play;

/// <summary>The guild and mail. The keeper joins any guild with room, sends a hero on every mission and spends the credit.</summary>
public sealed partial class Keeper
{
    [Habit(Rank.Claim, every: 600)]
    Act? TakeMail(Player me) =>
        me.Mails.Find(mail => mail is { IsExpired: false, IsAttachedListNullOrEmpty: false, HaveRecvAttached: false }) is { } letter
            ? new("takes his post", Look + 2 * Press, MailMessages.RecvMailAttached.Pack(letter.MailID))
            : null;

    [Habit(Rank.Chore, every: 60)]
    Act? JoinGuild(Player me) =>
        me.Guild == null
        && Has(me, Feature.UnlockFirmFunc)
        && me.Server.Guilds.FirstOrDefault(guild => guild is { IsFull: false, Info.AutoAcceptApplication: true }) is { } open
            ? new("joins a guild", Trip + Press, GuildMessages.ApplyForFirmMember.Pack(open.Id))
            : null;

    [Habit(Rank.Task, every: 30)]
    Act? Greet(Player me) =>
        MainTask(me)?.Type == TaskType.WorldChatOnce && Has(me, Feature.UnlockGameChat)
            ? new("says hello", Trip, ChatMessages.Chat.Pack(ChatChannel.Public, -1, "Hello!", 0))
            : null;

    /// <summary>Sends the weakest hero who is strong enough, because the others are needed for quests.</summary>
    [Habit(Rank.Claim, every: 30)]
    Act? GoOnMission(Player me)
    {
        if (me.Guild is not { } guild || me.Server.MissionOf(guild) is not { Info: { } info } mission)
            return null;
        if (mission.HeroOf(me.Id) is { } sent)
            return !sent.HaveReceived && info.HasBegin && info.EndTime < Now
                ? new("takes a mission's reward", Trip + Press, GuildMessages.GetFirmMissionRewards.Pack())
                : null;
        var hero = me
            .DetailData.HeroInfos.Where(hero => hero.isNormal && mission.IsStrongEnough(Mission.ForceOf(me, hero)))
            .MinBy(hero => Mission.ForceOf(me, hero));
        if (hero == null)
            return null;
        if (mission.IsPreparing)
            return new("sends a hero on a mission", Trip + 3 * Press, GuildMessages.DispatchFirmMissionStartOffHero.Pack(hero.DataID));
        return mission.TakesReinforcement(Now) && mission.LeftReinforcements > 0
            ? new("reinforces a mission", Trip + 3 * Press, GuildMessages.DispatchFirmMissionReinforceHero.Pack(hero.DataID))
            : null;
    }

    const int FewTools = 10;

    /// <summary>Buys new recipes, tools that run short and missing decorations, and spends the rest on boxes.</summary>
    [Habit(Rank.Growth, every: 600)]
    Act? SpendCredit(Player me)
    {
        var detail = me.DetailData;
        if (me.Guild == null || detail.Credit == 0)
            return null;
        if (detail.CurrentFirmStoreSlotList.Count == 0 || detail.NextFirmStoreSlotListRefresh <= Now)
            return new("looks into the guild's store", Trip, GuildMessages.AutoAskForNewSlotListData.Pack());
        bool Wants(SlotItemWeightData offer) =>
            offer.Item!.Type switch
            {
                GamerCommandType.Unlock_Blueprints => me.GetUnlockedBlueprintInfo(offer.Item.Value) == null,
                GamerCommandType.Add_SpecUpgradeItem_Count => me.GetUpgradeToolCount((UpgradeToolType)offer.Item.Target) < FewTools,
                GamerCommandType.Add_Decoration_Count => detail.Credit >= 2 * offer.Price
                    && !me.Decorations.Exists(piece => piece.DataID == offer.Item.Target),
                _ => false,
            };
        foreach (var (slot, offer) in detail.CurrentFirmStoreSlotList.Index())
            if (!detail.CurrentFirmStoreSlotSaleOut[slot] && offer.Price <= detail.Credit && Wants(offer))
                return new("spends credit", 2 * Press, GuildMessages.GetFirmStoreSlotItem.Pack(slot));
        return
            detail.Credit
            >= ConfigCache.src_FirmStore.SlotItemWeightDataList.Max(offer => offer.Price) + ConfigCache.src_FirmStore.BoxCostPrice
            ? new("spends credit", Look + 2 * Press, GuildMessages.GetFirmStoreBoxItem.Pack())
            : null;
    }
}
