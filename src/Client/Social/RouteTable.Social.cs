/*
 * Registers what happens when the server's social messages arrive. RouteSocial passes one
 * IMessageRoutes to a method for each subject, and the handlers stay registered there until a
 * message calls them. Handlers that change the player's record and also notify do so in that
 * order, so that listeners and pages read the new state. Refusals are turned into toasts by
 * ToastRefusal. The partial Show methods link to the screens; if one has no body, the language
 * drops the calls to it.
 */
namespace Morvex;

/// Factions and the raid. The guild has a file of its own.
public static partial class RouteTable
{
    static partial void RouteSocial(IMessageRoutes on)
    {
        RouteFirm(on);
        RouteFirmMission(on);
        RouteChat(on);
        RouteLegions(on);
        RouteEvilWar(on);
    }

    /// The text that belongs to a refusal; none for reasons that tell themselves.
    static void ToastRefusal(ErrorType why, params ReadOnlySpan<(ErrorType Why, string Key)> texts)
    {
        // Pairs are tried in order and the first match ends the search. NoError as a pair's reason
        // matches everything, so it must come last: with NotInFirm, then NoError, a TooEarly
        // refusal gets the second text. Without such a pair, an unlisted reason shows nothing.
        foreach (var (known, key) in texts)
            if (known == why || known == ErrorType.NoError)             // the last one may serve for all others
            {
                Front.Instance.Toast(Front.Text(key));
                return;
            }
    }

    static void RouteChat(IMessageRoutes on)
    {
        on.On(SocialMessages.ChatResult, (done, channel, lines) =>
        {
            if (!done)
            {
                // A refusal carries its reason in the place of the channel, hence the cast.
                // Reasons other than these three stay silent, as there is no NoError pair.
                ToastRefusal((ErrorType)channel, (ErrorType.NotInFirm, "NotInAnyFirm"), (ErrorType.TooEarly, "ChatInputSlowly"), (ErrorType.InvalidFirmToplistType, "inVailedChatChannel"));
                return;
            }
            // A number that names no channel is dropped. Count needs its own test because it is a
            // member of the enum, so IsDefined accepts it although it is no channel.
            if (!Enum.IsDefined((ChatChannel)channel) || channel == (int)ChatChannel.Count) return;
            ChatMgr.Instance.AddChatInfos((ChatChannel)channel, lines);
            ShowChat((ChatChannel)channel);
        });
        on.On(SocialMessages.BlackListFriendListResult, (user, black, added) =>
        {
            // One message serves both lists: the relation is set for friends too, but only a
            // change to the black list calls for that list to be shown.
            Gamer.Instance.SetRelation(user, black, added);
            if (black) ShowBlackList();
        });
        on.On(SocialMessages.UpdateMuteEndTime, end => Gamer.Instance.MuteDate = end);

        on.On(SocialMessages.UpdateMailState, state => Gamer.Instance.UpdateMail(state));
        on.On(SocialMessages.UpdateGMMailList, mails => Gamer.Instance.SetMails(mails));
        on.On(SocialMessages.NewGMMail, mail => Gamer.Instance.AddMail(mail));
        on.On(SocialMessages.RemoveMail, id => Gamer.Instance.RemoveMail(id));
    }

    /// <summary>
    /// Called after the lines have been added to ChatMgr, so a body can read them from there.
    /// </summary>
    static partial void ShowChat(ChatChannel channel);
    static partial void ShowBlackList();

    static void RouteLegions(IMessageRoutes on)
    {
        on.On(SocialMessages.UpdateLegionList, legions =>
        {
            // The whole list is stored before the single notification, so listeners refresh once
            // and never see half of it. A single faction, below, is announced with its ID instead.
            legions.ForEach(Gamer.Instance.UpdateLegionInfo);
            Tell(GameLogType.UpdateLegionListview);
        });
        on.On(SocialMessages.UpdateLegion, legion =>
        {
            Gamer.Instance.UpdateLegionInfo(legion);
            Tell(GameLogType.UpdateLegionInfo, new(legion.LegionID));
        });
        on.On(SocialMessages.UpdateLegionRelationList, relations =>
        {
            relations.ForEach(Gamer.Instance.UpdateLegionRelationInfo);
            Tell(GameLogType.UpdateLegionRelationList);
        });
        on.On(SocialMessages.UpdateLegionRelation, relation => Gamer.Instance.UpdateLegionRelationInfo(relation));
        on.On(SocialMessages.AceChestReward, reward => Tell(GameLogType.AceChestRwardComing, new(reward)));
        on.On(SocialMessages.GetLegionPrestigeRewardResult, (done, legion, stage) =>
        {
            if (!done) return;
            Front.Instance.Toast(string.Format(Front.Text("Legion_PrestigeRewardGet"), legion, (int)stage));
            // The player may hold no relation with this faction; then there is nothing to mark,
            // but the toast and the notification still go out.
            Gamer.Instance.GetLegionRelationInfo(legion)?.SetGotPrestigeStageReward((int)stage);
            Tell(GameLogType.GetLegionPrestigeRewardResult);
        });

        on.On(SocialMessages.LegionOrderList, orders => Gamer.Instance.SetLegionInfos(orders));
        on.On(SocialMessages.NewLegionOrderComing, order =>
        {
            Gamer.Instance.RenewLegionOrder(order);
            Tell(GameLogType.NewLegionOrder, new(order.LegionID));
        });
        on.On(SocialMessages.LegionOrderUpdated, order =>
        {
            Gamer.Instance.RenewLegionOrder(order);
            Tell(GameLogType.UpdatedLegionOrder, new(order.LegionID));
        });
        on.On(SocialMessages.LegionOrderEnded, (relation, order) =>
        {
            // Both the relation and the order are renewed before listeners hear of the end, since
            // they may look at either. They receive the order itself, not just the faction's ID as
            // for new and updated orders.
            Gamer.Instance.UpdateLegionRelationInfo(relation);
            Gamer.Instance.RenewLegionOrder(order);
            Tell(GameLogType.LegionOrderEnd, new(order));
        });

        on.On(SocialMessages.SetLegionOrderAppeals, appeals => Gamer.Instance.SetLegionOrderAppeals(appeals.Values));
        on.On(SocialMessages.UpdateLegionOrderAppeal, (user, legion, delivered) => Gamer.Instance.UpdateAppeal(user, legion, delivered));
        on.On(SocialMessages.RemoveLegionOrderAppeal, (user, legion) => Gamer.Instance.RemoveAppealOrder(user, legion));
        on.On(SocialMessages.AppealLegionOrderRsl, (done, appeal, why) =>
        {
            // An answer without an appeal is treated as a refusal even if it says done, because
            // there is nothing to add. If its reason is then NoError, the first three pairs do not
            // match and the last one supplies the text.
            if (!done || appeal == null)
            {
                ToastRefusal(why, (ErrorType.NotInFirm, "NotInAnyFirm"), (ErrorType.InvalidLegionOrder, "FirmError_InvaildOrder"), (ErrorType.RepeatOperation, "FirmError_OrderinHelp"), (ErrorType.NoError, "CntProduct_N"));
                return;
            }
            Gamer.Instance.FirmLegionOrderAppeals.Add(appeal);
            Tell(GameLogType.NewAppelLegionComing);
        });
        on.On(SocialMessages.DonateAppealLegionOrderRsl, DonateAppealLegionOrderRsl);
        on.On(SocialMessages.UpdateRefreshDonateAppealCount, (count, since) =>
        {
            // Count and time belong together, so both are set before the page of appeals is shown
            // again.
            var detail = Gamer.Instance.DetailData;
            (detail.AppealOrderDonateCount, detail.utcTimeRecordAppealOrderDonate) = (count, since);
            ShowAppeals();
        });
    }

    /// The guild's page of appeals, if it is open.
    static partial void ShowAppeals();

    /// A refusal carries the reason and the count in the places of player and faction.
    static void DonateAppealLegionOrderRsl(bool done, int user, int legion, FirmLegionOrderAppealHistoryInfo? total, int count, int coins)
    {
        var gamer = Gamer.Instance;
        // With done false, a user of (int)NotInFirm and a legion of 3 mean that the player is not
        // in a guild and the count is 3. The count is stored before the test below, so refusals
        // bring it up to date as well.
        gamer.DetailData.AppealOrderDonateCount = done ? count : legion;
        if (!done || total == null)
        {
            gamer.RecoverDonateEquips();
            // Three different reasons share the text for an invalid order, and the closing NoError
            // pair covers whatever is not listed.
            ToastRefusal((ErrorType)user, (ErrorType.NotInFirm, "NotInAnyFirm"), (ErrorType.InvalidLegionOrder, "FirmError_InvaildOrder"),
                (ErrorType.LegionAppealOrderNotExist, "FirmError_InvaildOrder"), (ErrorType.InvalidIndex, "FirmError_InvaildOrder"),
                (ErrorType.DonateCountLimit, "FirmError_SubmitDailyLimit"), (ErrorType.NoEnoughEquipment, "Error_NotEnoughEquipment"), (ErrorType.NoError, "CntProduct_N"));
            return;
        }
        int given = gamer.FinishDonation(user, legion, total);
        // Shown only if pieces were given, the appeal is someone else's and this player is the
        // donator. For player 7, an appeal of user 9 with DonatorID 7 and 2 pieces is shown; with
        // DonatorID 8, or for 7's own appeal, it is not. The appeal is looked up after
        // FinishDonation and is expected to be still there.
        if (given > 0 && user != gamer.UserID && total.DonatorID == gamer.UserID) ShowDonation(gamer.GetAppealOrder(user, legion)!, given, coins);
    }

    /// <summary>
    /// The pieces are what FinishDonation returned, while the coins come straight from the server's
    /// message.
    /// </summary>
    static partial void ShowDonation(FirmLegionOrderAppeal appeal, int pieces, int coins);

    static void RouteEvilWar(IMessageRoutes on)
    {
        on.On(SocialMessages.UpdateEvilWarInfo, war => Gamer.Instance.UpdateEvilWar(war));
        on.On(SocialMessages.UpdateEvilWarPersonalInfo, own => Gamer.Instance.UpdateEvilWarPersonalInfo(own));
        on.On(SocialMessages.UpdatePreparingStageProgress, (requirements, strength) => Gamer.Instance.UpdateEvilWarPrepareProgress(requirements, strength));
        on.On(SocialMessages.UpdateEvilwarContribution, (preparing, battle, total) => Gamer.Instance.UpdateEvilwarContribution(preparing, battle, total));
        on.On(SocialMessages.EvilWarBattleStarted, (started, own) =>
        {
            // The personal record is taken over whether or not the battle started; only the event
            // differs.
            Gamer.Instance.UpdateEvilWarPersonalInfo(own);
            Tell(started ? GameLogType.EvilWarBegin : GameLogType.EvilWarBeginFail);
        });
        on.On(SocialMessages.EvilWarBattleEnd, (result, own) =>
        {
            // The quick finish is closed before the result is announced. When time runs out,
            // EndBattle is registered directly and this step does not take place.
            CloseQuickDone();
            EndBattle(result, own);
        });
        on.On(SocialMessages.EvilWarBattleEnd_TimeOver, EndBattle);
        on.On(SocialMessages.GetEvilwarTeamDataOutSide, (back, heroes) => Gamer.Instance.OnTeamOutside(back, heroes));

        // What these bring follows in messages of its own; they are there to be counted.
        on.On(SocialMessages.SubmitEvilWarMaterialsSucceed, StatisticsMgr.OnSubmitEvilWarMaterial);
        on.On(SocialMessages.GetEvilWarPrepareStageRewardSucceed, StatisticsMgr.OnGetEvilWarPrepareStageRewardSucceed);
        on.On(SocialMessages.GetEvilWarBattleStageRewardSucceed, StatisticsMgr.OnGetEvilWarBattleStageRewardSucceed);
        on.On(SocialMessages.GetEvilWarPrepareFinalRewardSucceed, StatisticsMgr.OnGetEvilWarPrepareFinalRewardSucceed);
        on.On(SocialMessages.GetEvilWarBattleFinalRewardSucceed, StatisticsMgr.OnGetEvilWarBattleFinalRewardSucceed);

        static void EndBattle(QuestRewardInfo result, EvilWarPersonalInfo own)
        {
            // Shared by both endings. The record must be new before EvilWarEnd is told, as the
            // event carries only the result.
            Gamer.Instance.UpdateEvilWarPersonalInfo(own);
            Tell(GameLogType.EvilWarEnd, new(result));
        }
    }
}
