namespace Morvex;

/// The guild, its store and its missions.
public static partial class RouteTable
{
    /// A toast with the name of somebody who may have to be asked for first.
    static void ToastOf(int userID, string key) => OtherGamerInfoMgr.Instance?.Get(userID, other =>
        {
            if (other != null)
                Front.Instance.Toast(string.Format(Front.Text(key), other.Name));
        });

    /// The refusals that every change of the guild can meet.
    static void ToastFirmRefusal(int why) =>
        ToastRefusal((ErrorType)why, (ErrorType.FirmPermissionDenied, "Firm_NeedFirmChairman"), (ErrorType.Unknow, "CntProduct_N"));

    static void RouteFirm(IMessageRoutes on)
    {
        on.On(SocialMessages.RecommendFirmList, firms => Gamer.Instance.SetCandidateFirms(firms));
        on.On(SocialMessages.SearchedFirm, (found, firm) =>
        {
            if (found && firm != null)
                Gamer.Instance.SetCandidateFirms([firm]);
            else
                Front.Instance.Toast(Front.Text("InputIDTofindFirm"));
        });
        on.On(SocialMessages.ApplicationSent, (done, firm) =>
        {
            if (done)
                Gamer.Instance.TagSentApplicationToCandidateFirm(firm);
            else
                Front.Instance.Toast(
                    string.Format(
                        Front.Text(
                            (ErrorType)firm switch
                            {
                                ErrorType.FirmNotExist => "FirmError_NullObj",
                                ErrorType.AlreadyInFirm => "AlreadyInFirm",
                                ErrorType.TooEarly => "CantJoinNewFirmInTime",
                                _ => "CntProduct_N",
                            }
                        ),
                        ConfigCache.PlayerConfig.FirmQuitMinitueCD / 60
                    )
                );
        });
        on.On(SocialMessages.FirmCreateResult, (done, why) => ShowCreatedFirm(done ? ErrorType.NoError : why));
        on.On(SocialMessages.SendMyFirmAndMemberInfo, (inFirm, firm, members, ranks, rankedAt, mission, heroes) =>
        {
            Gamer.Instance.SetSelfFirmInfo(inFirm ? firm : null, members);
            Gamer.Instance.SetMyFirmRanking(ranks, rankedAt);
            Gamer.Instance.SetFirmMission(mission, heroes);
        });
        on.On(SocialMessages.OnFirmMemberApplicationAccepted, _ =>
        {
            if (Gamer.Instance.SelfFirmInfo is { } firm)
                Front.Instance.Toast(string.Format(Front.Text("HadJoinFirmNamed"), firm.Name));
        });
        on.On(SocialMessages.LeaveFirmAndSetLastFirmNameCDTime, (name, again) =>
            (Gamer.Instance.DetailData.LastFirmName, Gamer.Instance.DetailData.NextFirmDate) = (name, again)
        );

        on.On(SocialMessages.NewMember, member => Gamer.Instance.UpdateFirmMemberInfo(member));
        on.On(SocialMessages.OnFirmMemberOnline, member => Gamer.Instance.UpdateFirmMemberInfo(member));
        on.On(SocialMessages.OnFirmMemberOffline, member => Gamer.Instance.UpdateFirmMemberInfo(member));
        on.On(SocialMessages.UpdateFirmMemberInfo, (done, member, _, why, id) =>
        {
            if (done && member != null)
            {
                Gamer.Instance.UpdateFirmMemberInfo(member);
                return;
            }
            if (why == ErrorType.NoSuchFirmMember)
                Gamer.Instance.RemoveFirmMember(id);
            ToastRefusal(
                why,
                (ErrorType.FirmPermissionDenied, "Firm_NeedFirmChairman"),
                (ErrorType.NoSuchFirmMember, "FirmError_NullObj"),
                (ErrorType.FirmOfficerLimited, "FirmError_NoMoreAssist"),
                (ErrorType.Unknow, "CntProduct_N")
            );
        });
        on.On(SocialMessages.KickoutFirmMemberResult, (removed, _) =>
        {
            if (removed == Gamer.Instance.UserID)
                Front.Instance.Toast(Front.Text("BeMoveOutFromFirm"));
            else
                ToastOf(removed, "SomebodyBeMoveOutFromFirm");
            Gamer.Instance.RemoveFirmMember(removed);
        });
        on.On(SocialMessages.LeaveFirmResult, (done, who) =>
        {
            if (!done)
                Front.Instance.Toast(Front.Text("QuitFirmFailed"));
            else if (who == Gamer.Instance.UserID)
                Front.Instance.Toast(Front.Text("AlreadyLeaveFirm")); // that there is no guild any more follows
            else
            {
                Gamer.Instance.RemoveFirmMember(who);
                ToastOf(who, "SomebodyQuitFirm");
            }
        });
        on.On(SocialMessages.DissolveFirmResult, (done, why) =>
        {
            if (!done)
            {
                ToastFirmRefusal((int)why);
                return;
            }
            Gamer.Instance.SetSelfFirmInfo(null, []);
            Front.Instance.Toast(Front.Text("FirmError_alreadydismiss"));
        });

        on.On(SocialMessages.UpdateFirmMemberApplicationList, applications => Gamer.Instance.SetFirmMemberApplications(applications));
        on.On(SocialMessages.NewFirmMemberApplication, application =>
        {
            ToastOf(application.UserID, "SomebodyWantToJoinFirm");
            Gamer.Instance.AddFirmMemberApplication(application);
        });
        on.On(SocialMessages.DealFirmMemberApplicationRsl, (done, result, firm, applicant) =>
        {
            if (done)
                Gamer.Instance.UpdateFirmMemberApplicationResult((FirmMemberApplicationResult)result, firm, applicant);
            else
                ToastRefusal(
                    (ErrorType)result,
                    (ErrorType.CountLimit, "FirmError_NoMoreMember"),
                    (ErrorType.FirmPermissionDenied, "Firm_NeedFirmChairman")
                );
        });

        on.On(SocialMessages.SetFirmAutoAcceptedApplicationResult, (done, who, accepts) =>
            Changed(done, who, accepts ? "FirmAutoApplyOpened" : "FirmAutoApplyClosed", firm => firm.AutoAcceptApplication = accepts)
        );
        on.On(SocialMessages.UpdateFirmNoticeResult, (done, who, notice) =>
            Changed(done, who, "SomebodyChangeFirmNotice", firm => firm.Notice = notice)
        );
        on.On(SocialMessages.UpdateFirmBadgeCenterResult, (done, who, emblem) =>
            Changed(done, who, "SomebodyChangeFirmBadge", firm => firm.BadgeCenter = emblem)
        );
        on.On(SocialMessages.BuyFirmBadgeResult, (done, emblem) =>
        {
            if (!done)
                return;
            Gamer.Instance.ChangeFirm(firm => firm.OwnedBadgeCenter.Renew(emblem));
            Tell(GameLogType.GetNewFirmBadge, new(emblem));
        });
        on.On(SocialMessages.UpdateFirmExp, exp => Gamer.Instance.UpdateFirmExp(exp));

        on.On(SocialMessages.QueryFirmToplistResult, (done, type, firms, time, refusedType) =>
        {
            if (done)
                FirmToplistMgr.Instance?.Set(type, [.. firms], time.AddHours(1));
            else
            {
                FirmToplistMgr.Instance?.NotExist(refusedType);
                ToastRefusal((ErrorType)type, (ErrorType.InvalidFirmToplistType, "FirmError_RankListType"));
            }
        });
        on.On(SocialMessages.QueryFirmProfileResult, (found, firm, id) =>
        {
            if (found && firm != null)
                OtherFirmInfoMgr.Instance?.Set(firm.Info.ID, firm, SystemClock.UtcNow.AddMinutes(3));
            else
                OtherFirmInfoMgr.Instance?.NotExist(id);
        });
        on.On(SocialMessages.QueryMyFirmToplistResult, (done, ranks, time, _) =>
        {
            if (done)
                Gamer.Instance.SetMyFirmRanking(ranks, time);
        });
        RouteFirmStore(on);

        static void Changed(bool done, int who, string key, Action<FirmInfo> change)
        {
            if (!done)
            {
                ToastFirmRefusal(who);
                return;
            }
            ToastOf(who, key);
            Gamer.Instance.ChangeFirm(change);
        }
    }

    /// For the dialog that founds a guild.
    static partial void ShowCreatedFirm(ErrorType result);

    static void RouteFirmStore(IMessageRoutes on)
    {
        on.On(SocialMessages.UpdateStoreSlotList, (credit, renewal, slots) =>
        {
            var detail = Gamer.Instance.DetailData;
            (detail.CurrentFirmStoreSlotList, detail.CurrentFirmStoreSlotSaleOut, detail.NextFirmStoreSlotListRefresh) = (
                slots,
                [.. new bool[slots.Count]],
                renewal
            );
            SetCredit(credit);
        });
        on.On(SocialMessages.RenewSlotResult, (why, credit) =>
        {
            SetCredit(credit);
            if (why == ErrorType.NoEnoughCredit)
                Front.Instance.Warn("NoEnoughCredit");
        });
        on.On(SocialMessages.BuySlotResult, (done, slot, credit) =>
        {
            var sold = Gamer.Instance.DetailData.CurrentFirmStoreSlotSaleOut;
            if (done && slot >= 0 && slot < sold.Count)
                sold[slot] = true;
            SetCredit(credit);
            if (!done && (ErrorType)slot is ErrorType.SaleOutItem or ErrorType.NoEnoughCredit)
                Front.Instance.Warn($"{(ErrorType)slot}");
        });
        // The reason stands before the credit only when there is one.
        on.On(SocialMessages.BuyBoxResult, (done, item, first, second) =>
        {
            SetCredit(done ? first : second);
            if (done && item != null)
                ShowFirmBox(item);
            else if ((ErrorType)first is ErrorType.ErrorFirmStoreBoxType or ErrorType.NoEnoughCredit)
                Front.Instance.Warn($"{(ErrorType)first}");
        });

        static void SetCredit(int credit)
        {
            Gamer.Instance.DetailData.Credit = credit;
            Tell(GameLogType.CreditUpdate);
            ShowFirmStore();
        }
    }

    static partial void ShowFirmStore();

    static partial void ShowFirmBox(GamerCommand item);

    static void RouteFirmMission(IMessageRoutes on)
    {
        on.On(SocialMessages.NewFirmMission, mission => Gamer.Instance.NewFirmMission(mission));
        on.On(SocialMessages.FirmMissionStartOff, (begin, end, result) => Gamer.Instance.StartOffFirmMission(begin, end, result));
        on.On(SocialMessages.NewMissionReinforce, (hero, end) => Gamer.Instance.AddMissionHero(hero, end));
        on.On(SocialMessages.NewMissionHero, hero => Gamer.Instance.AddMissionHero(hero));
        on.On(SocialMessages.RemoveMissionHero, user => Gamer.Instance.RemoveMissionPreparingHero(user));
        on.On(SocialMessages.DispatchFirmMissionStartOffHeroResult, Dispatched);
        on.On(SocialMessages.DispatchFirmMissionReinforceHeroResult, Dispatched);
        on.On(SocialMessages.GetFirmMissionRewardsResult, (done, credit, coins, level, exp) =>
        {
            if (!done)
            {
                Tell(GameLogType.GetFirmMissionRewardFailed);
                return;
            }
            Gamer.Instance.SetGetFirmMissionReward();
            var news = new GameEvent(credit, coins, level);
            news.addArgs(exp);
            Tell(GameLogType.GetFirmMissionRewardSucceed, news);
            Tell(GameLogType.UpdateFirmEntranceFlag);
        });
        on.On(SocialMessages.FirmMissionComplete, (end, heroes) => Gamer.Instance.UpdateFirmMissionComplete(end, heroes));
        on.On(SocialMessages.BuyFirmMissionReinforceLimitResult, (done, why) =>
        {
            if (!done)
                Log.Info($"BuyFirmMissionReinforceLimitResult get error: {why}");
            ShowBoughtReinforceLimit(done);
        });
        on.On(SocialMessages.MemberBuyReinforceLimit, (_, limit) =>
        {
            Gamer.Instance.ChangeFirm(firm => firm.MissionReinforceCountLimit = limit);
            Tell(GameLogType.FirmReinforceLimitUpdate);
        });

        static void Dispatched(bool done, ErrorType why)
        {
            if (done)
            {
                Gamer.Instance.MySelectingHeroForFirmMission = null;
                return;
            }
            Gamer.Instance.OnMissionHeroRefused();
            ToastRefusal(
                why,
                (ErrorType.NotInFirm, "FirmMission_Error_NotInFirm"),
                (ErrorType.NotSatisfied, "Quest_LowPower"),
                (ErrorType.HeroNotReady, "FirmMission_Error_HeroNotReady"),
                (ErrorType.BadTime, "FirmMission_Error_BadTime"),
                (ErrorType.NoPlaces, "FirmMission_Error_NoPlaces")
            );
        }
    }

    static partial void ShowBoughtReinforceLimit(bool done);
}
