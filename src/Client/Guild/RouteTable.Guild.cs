namespace Morvex;

/// <summary>Messages about the guild: joining it, its members, its settings and its rank.</summary>
public static partial class RouteTable
{
    /// <summary>Shows a toast with a player's name, which may have to be requested first.</summary>
    static void ToastOf(int userID, string key) => OtherGamerInfoMgr.Instance?.Get(userID, other =>
        {
            if (other != null)
                ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text(key), TypedText.Harmless(other.Name)));
        });

    /// <summary>Says why the server has refused a change to the guild.</summary>
    static void ToastFirmRefusal(int why) =>
        ToastRefusal((ErrorType)why, (ErrorType.FirmPermissionDenied, "Firm_NeedFirmChairman"), (ErrorType.Unknow, "CntProduct_N"));

    static void RouteGuild(IMessageRoutes on)
    {
        RouteGuildJoining(on);
        RouteGuildMembers(on);
        RouteGuildApplications(on);
        RouteGuildSettings(on);
        RouteGuildRanks(on);
        RouteGuildStore(on);
    }

    static void ShowCandidates(List<FirmProfileForApplicant> firms, bool searched)
    {
        Me.SetCandidateFirms(firms);
        WindowFirm.Instance?._panelSearch.ShowSearched(searched);
    }

    static void RouteGuildJoining(IMessageRoutes on)
    {
        on.On(GuildMessages.RecommendFirmList, firms => ShowCandidates(firms, searched: false));
        on.On(GuildMessages.SearchedFirm, (found, firm) =>
        {
            if (found && firm != null)
                ShowCandidates([firm], searched: true);
            else
                ClientUi.Instance.Toast(ClientUi.Text("InputIDTofindFirm"));
        });
        on.On(GuildMessages.ApplicationSent, (done, firm) =>
        {
            if (done)
            {
                Me.TagSentApplicationToCandidateFirm(firm);
                StatisticsMgr.OnApplyFirmMember(firm);
            }
            else
                ClientUi.Instance.Toast(
                    MultiStringHelper.Fill(
                        ClientUi.Text(WhyNoApplication((ErrorType)firm)),
                        TimeHelper.GetLeftTimeDescription(Me.DetailData.NextFirmDate - SystemClock.UtcNow)
                    )
                );
        });
        on.On(GuildMessages.FirmCreateResult, (done, why) => DialogCreateFirm.UpdateResult(done ? ErrorType.NoError : why));
        on.On(GuildMessages.SendMyFirmAndMemberInfo, (inFirm, firm, members, ranks, rankedAt, mission, heroes) =>
        {
            Me.SetSelfFirmInfo(inFirm ? firm : null, members);
            Me.SetMyFirmRanking(ranks, rankedAt);
            Me.SetFirmMission(mission, heroes);
        });
        on.On(GuildMessages.OnFirmMemberApplicationAccepted, byItself =>
        {
            if (Me.SelfFirmInfo is not { } firm)
                return;
            ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text("HadJoinFirmNamed"), TypedText.Harmless(firm.Name)));
            if (byItself)
                StatisticsMgr.OnAutoJoinFirm(firm.ID);
        });
        on.On(GuildMessages.LeaveFirmAndSetLastFirmNameCDTime, (name, again) =>
            (Me.DetailData.LastFirmName, Me.DetailData.NextFirmDate) = (name, again)
        );
    }

    static string WhyNoApplication(ErrorType why) =>
        why switch
        {
            ErrorType.FirmNotExist => "FirmError_NullObj",
            ErrorType.AlreadyInFirm => "AlreadyInFirm",
            ErrorType.TooEarly => "Firm_WaitLeft",
            ErrorType.CountLimit => "FirmError_NoMoreMember",
            _ => "CntProduct_N",
        };

    static void RouteGuildMembers(IMessageRoutes on)
    {
        on.On(GuildMessages.NewMember, member => Me.UpdateFirmMemberInfo(member));
        on.On(GuildMessages.OnFirmMemberOnline, _ => { });
        on.On(GuildMessages.OnFirmMemberOffline, _ => { });
        on.On(GuildMessages.UpdateFirmMemberInfo, (done, member, _, why, id) =>
        {
            if (done && member != null)
            {
                Me.UpdateFirmMemberInfo(member);
                return;
            }
            if (why == ErrorType.NoSuchFirmMember)
                Me.RemoveFirmMember(id);
            ToastRefusal(
                why,
                (ErrorType.FirmPermissionDenied, "Firm_NeedFirmChairman"),
                (ErrorType.NoSuchFirmMember, "FirmError_NullObj"),
                (ErrorType.FirmOfficerLimited, "FirmError_NoMoreAssist"),
                (ErrorType.Unknow, "CntProduct_N")
            );
        });
        on.On(GuildMessages.KickoutFirmMemberResult, (removed, remover) =>
        {
            if (removed == Me.UserID)
                ClientUi.Instance.Toast(ClientUi.Text("BeMoveOutFromFirm"));
            else
                ToastOf(removed, "SomebodyBeMoveOutFromFirm");
            if (remover == Me.UserID && Me.SelfFirmInfo is { } firm)
                StatisticsMgr.OnKickOffFirmMember(firm.ID, removed);
            Me.RemoveFirmMember(removed);
        });
        on.On(GuildMessages.LeaveFirmResult, (done, who) =>
        {
            if (!done)
                ClientUi.Instance.Toast(ClientUi.Text("QuitFirmFailed"));
            else if (who == Me.UserID)
            {
                // the message that clears the guild follows
                ClientUi.Instance.Toast(ClientUi.Text("AlreadyLeaveFirm"));
                WindowFirm.Close();
                if (Me.SelfFirmInfo is { } firm)
                    StatisticsMgr.OnLeaveFirm(firm.ID);
            }
            else
            {
                Me.RemoveFirmMember(who);
                ToastOf(who, "SomebodyQuitFirm");
            }
        });
        on.On(GuildMessages.DissolveFirmResult, (done, why) =>
        {
            if (!done)
            {
                ToastFirmRefusal((int)why);
                return;
            }
            Me.SetSelfFirmInfo(null, []);
            ClientUi.Instance.Toast(ClientUi.Text("FirmError_alreadydismiss"));
        });
    }

    static void RouteGuildApplications(IMessageRoutes on)
    {
        on.On(GuildMessages.UpdateFirmMemberApplicationList, applications => Me.SetFirmMemberApplications(applications));
        on.On(GuildMessages.NewFirmMemberApplication, application =>
        {
            ToastOf(application.UserID, "SomebodyWantToJoinFirm");
            Me.AddFirmMemberApplication(application);
        });
        on.On(GuildMessages.DealFirmMemberApplicationRsl, (done, result, firm, applicant) =>
        {
            ReportDecision(done ? (FirmMemberApplicationResult)result : (ErrorType)result, firm, applicant);
            if (done)
                Me.UpdateFirmMemberApplicationResult((FirmMemberApplicationResult)result, firm, applicant);
            else
                ToastRefusal(
                    (ErrorType)result,
                    (ErrorType.CountLimit, "FirmError_NoMoreMember"),
                    (ErrorType.FirmPermissionDenied, "Firm_NeedFirmChairman")
                );
        });
    }

    static void RouteGuildSettings(IMessageRoutes on)
    {
        on.On(GuildMessages.SetFirmAutoAcceptedApplicationResult, (done, who, accepts) =>
            Changed(done, who, accepts ? "FirmAutoApplyOpened" : "FirmAutoApplyClosed", () => Me.SetFirmAutoAcceptedApplication(accepts))
        );
        on.On(GuildMessages.UpdateFirmNoticeResult, (done, who, notice) =>
            Changed(done, who, "SomebodyChangeFirmNotice", () => Me.SetFirmNotice(notice))
        );
        on.On(GuildMessages.UpdateFirmBadgeCenterResult, (done, who, emblem) =>
            Changed(done, who, "SomebodyChangeFirmBadge", () => Me.SetFirmBadgeCenter(emblem))
        );
        on.On(GuildMessages.BuyFirmBadgeResult, (done, emblem) =>
        {
            if (!done)
                return;
            Me.ChangeFirm(firm => firm.OwnedBadgeCenter.Renew(emblem));
            Tell(GameLogType.GetNewFirmBadge, new(emblem));
        });
        on.On(GuildMessages.UpdateFirmExp, exp => Me.UpdateFirmExp(exp));

        static void Changed(bool done, int who, string key, Action change)
        {
            if (!done)
            {
                ToastFirmRefusal(who);
                // resets the toggle or the field to the current value
                WindowFirm.Instance?.UpdateShow();
                return;
            }
            ToastOf(who, key);
            change();
        }
    }

    static void RouteGuildRanks(IMessageRoutes on)
    {
        on.On(GuildMessages.QueryFirmToplistResult, (done, type, firms, time, refusedType) =>
        {
            if (done)
                FirmToplistMgr.Instance?.Set(type, [.. firms], time.AddHours(1));
            else
            {
                FirmToplistMgr.Instance?.NotExist(refusedType);
                WindowFirmToplist.Instance?.CloseRefreshToplistWaiting((FirmToplistType)refusedType);
                ToastRefusal((ErrorType)type, (ErrorType.InvalidFirmToplistType, "FirmError_RankListType"));
            }
        });
        on.On(GuildMessages.QueryFirmProfileResult, (found, firm, id) =>
        {
            if (found && firm != null)
                OtherFirmInfoMgr.Instance?.Set(firm.Info.ID, firm, SystemClock.UtcNow.AddMinutes(3));
            else
                OtherFirmInfoMgr.Instance?.NotExist(id);
        });
        on.On(GuildMessages.QueryMyFirmToplistResult, (done, ranks, time, why) =>
        {
            if (done)
                Me.SetMyFirmRanking(ranks, time);
            else if (why == ErrorType.FirmNotExist)
                Log.Warning("当前不属于任何商会");
            else if (why == ErrorType.TooEarly)
                Log.Warning("过早刷新所属商会的排行榜");
            if (!done)
                WindowFirmToplist.Instance?.UpdateMyFirmRankings();
        });
    }

    /// <summary>Reports to the analytics how an application was decided, or why it wasn't.</summary>
    static void ReportDecision(Enum outcome, int firm, int applicant)
    {
        if (outcome is FirmMemberApplicationResult.Accept)
            StatisticsMgr.OnPermitJoinFirm(firm, applicant);
        else if (outcome is FirmMemberApplicationResult.Refuse)
            StatisticsMgr.OnRefuseJoinFirm(firm, applicant);
        else
            StatisticsMgr.OnErrorOperateFirmApplicant(firm, applicant, $"{outcome}");
    }
}
