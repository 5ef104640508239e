/*
 * Holds the client's copy of the player's guild: its data, members, applications and ranks.
 * Sending an application and founding a guild only send requests through Netware, while the
 * methods that set, add or remove something store it here and then refresh the open window that
 * shows it. SetSelfFirmInfo is the way in and out: it replaces guild, members and applications
 * together, and on leaving it also clears the mission. The half of the class for missions reads
 * SelfFirmInfo and changes it through ChangeFirm.
 */
namespace Morvex;

/// <summary>The player's guild, and guilds to join.</summary>
public sealed partial class Gamer
{
    List<FirmMemberApplicationWithResult> _memberApplicationsWithResult = [];

    /// <summary>The player's guild, or null if they aren't in one.</summary>
    public FirmInfo? SelfFirmInfo { get; private set; }
    public List<FirmMemberInfo> SelfFirmMemberInfos { get; private set; } = [];

    /// <summary>Guilds that the player can join, or null until the server has sent some.</summary>
    public List<FirmProfileForApplicant>? CandidateFirms { get; private set; }

    public FirmMemberInfo? SelfFirmMemberInfo => GetFirmMember(UserID);

    /// <summary>
    /// Null if no member in the list has this ID, so SelfFirmMemberInfo is null too while the list
    /// is empty.
    /// </summary>
    public FirmMemberInfo? GetFirmMember(int userID) => SelfFirmMemberInfos.Find(member => member.UserID == userID);

    /// <summary>
    /// Drops the held applications in both cases, even if the guild is the same as before.
    /// </summary>
    public void SetSelfFirmInfo(FirmInfo? firm, List<FirmMemberInfo> members)
    {
        (SelfFirmInfo, SelfFirmMemberInfos, _memberApplicationsWithResult) = (firm, members, []);
        if (firm != null)
        {
            // Null means "nothing sent yet", so a later search doesn't start with the old list.
            CandidateFirms = null;
            RefreshGuildWindow();
            return;
        }
        // This also sends UpdateFirmEntranceFlag. SelfFirmInfo is already null here, so the
        // entrance's mark goes out.
        SetFirmMission(null, []);
        WindowFirm.CloseWithAllAbove();
        WindowChat.Instance?.LeaveFirmChannel();
        // The device caches one guild channel per player. Messages of the old guild must not appear in the new one.
        ChatMgr.Instance.Forget(ChatChannel.Firm);
    }

    /// <summary>Updates the guild window if it is open.</summary>
    static void RefreshGuildWindow() => WindowFirm.Instance?.UpdateShow();

    public void SendingFirmApplication(FirmProfileForApplicant firm) => Netware.Instance.RequestSendingFirmApplication(firm.Info.ID);

    public void CreateFirm(string name) => Netware.Instance.RequestCreateFirm(name);

    public void SetCandidateFirms(List<FirmProfileForApplicant> firms)
    {
        CandidateFirms = firms;
        RefreshGuildWindow();
    }

    /// <summary>
    /// Changes the candidate in place. The list object stays the same, so ListFirmInfo refreshes
    /// its rows instead of refilling them.
    /// </summary>
    public void TagSentApplicationToCandidateFirm(int firmID)
    {
        if (CandidateFirms?.Find(firm => firm.Info.ID == firmID) is not { } candidate)
            return;
        candidate.HaveSentApplication = true;
        RefreshGuildWindow();
    }

    // ---- the guild itself

    public int GetFirmMaxExp() => ConfigCache.FirmLevelSourceArray.Select(row => row.Exp).DefaultIfEmpty().Max();

    /// <summary>
    /// Keeps the experience between 0 and the highest value in the level table, or at 0 if the
    /// table is empty. With a maximum of 1000, 1200 becomes 1000. A guild that already had 1000
    /// then has no gain, so no notification goes out.
    /// </summary>
    public void UpdateFirmExp(int exp)
    {
        if (SelfFirmInfo is not { } firm)
            return;
        int old = firm.Exp;
        firm.Exp = Math.Clamp(exp, 0, GetFirmMaxExp());
        firm.BadgeBorder = firm.BorderOfLevel;
        if (firm.Exp > old)
            ClientNotifier.Instance.NotifyAll(GameLogType.UpdateFirmExp);
    }

    /// <summary>
    /// Does nothing without a guild, so callers needn't check for one. The window is refreshed
    /// after the change because it must read the new values.
    /// </summary>
    public void ChangeFirm(Action<FirmInfo> change)
    {
        if (SelfFirmInfo is not { } firm)
            return;
        change(firm);
        RefreshGuildWindow();
    }

    public void SetFirmNotice(string text) => ChangeFirm(firm => firm.Notice = text);

    public void SetFirmAutoAcceptedApplication(bool accepts) => ChangeFirm(firm => firm.AutoAcceptApplication = accepts);

    public void SetFirmBadgeCenter(int emblem) => ChangeFirm(firm => firm.BadgeCenter = emblem);

    /// <summary>Deducts credit at once. The server's answer then sets what is really left.</summary>
    public void SpendCredit(int price)
    {
        DetailData.Credit -= price;
        ClientNotifier.Instance.NotifyAll(GameLogType.CreditUpdate);
    }

    /// <summary>
    /// Exactly one hour is still fresh. A time that was never set is the year 1, so it asks for an
    /// update.
    /// </summary>
    public static bool NeedUpdateFirmRankings(DateTime time) => SystemClock.UtcNow - time > TimeSpan.FromHours(1);

    /// <summary>The guild's ranks, counted from 0, by type of ranking.</summary>
    public List<int> SelfFirmRankings { get; private set; } = [];
    public DateTime SelfFirmRankingsUpdatetime { get; private set; }

    public void SetMyFirmRanking(List<int> ranks, DateTime time)
    {
        (SelfFirmRankings, SelfFirmRankingsUpdatetime) = (ranks, time);
        WindowFirmToplist.Instance?.UpdateMyFirmRankings();
    }

    // ---- members

    public void UpdateFirmMemberInfo(FirmMemberInfo info)
    {
        // A known member's object is kept and gets the new values, because cells hold on to it.
        // That is how MenuOnListItemFirmMember.CloseIfOutdated notices a new title.
        if (GetFirmMember(info.UserID) is { } member)
        {
            member.Position = info.Position;
            member.ContributeCoins = info.ContributeCoins;
            member.ContributeCredits = info.ContributeCredits;
            member.JoinDatetime = info.JoinDatetime;
            member.AssistOrderLeftCount = info.AssistOrderLeftCount;
        }
        else
            SelfFirmMemberInfos.Add(info);
        RefreshGuildWindow();
    }

    public void RemoveFirmMember(int userID)
    {
        if (SelfFirmMemberInfos.RemoveAll(member => member.UserID == userID) > 0)
            RefreshGuildWindow();
    }

    // ---- applications: a decided one stays until the player opens the list again

    public List<FirmMemberApplicationWithResult> MemberApplicationsWithResult
    {
        get
        {
            // Reading this property changes the list: decided applications go. Code in this class
            // that must still see them uses the field. The caller gets the list itself, not a
            // copy.
            _memberApplicationsWithResult.RemoveAll(application => application.Result != FirmMemberApplicationResult.Unprocessed);
            return _memberApplicationsWithResult;
        }
    }

    public void SetFirmMemberApplications(List<FirmMemberApplication> applications)
    {
        _memberApplicationsWithResult = applications.ConvertAll(application => new FirmMemberApplicationWithResult
        {
            Application = application,
        });
        RefreshGuildWindow();
    }

    public void AddFirmMemberApplication(FirmMemberApplication application)
    {
        // A new application replaces an older one by the same player, decided or not, so this
        // leaves one entry per applicant. The new one goes to the end, where [^1] finds it.
        _memberApplicationsWithResult.RemoveAll(held => held.Application.UserID == application.UserID);
        _memberApplicationsWithResult.Add(new() { Application = application });
        WindowFirmMemberApplication.Instance?.UpdateOne(_memberApplicationsWithResult[^1]);
        RefreshGuildWindow();
    }

    /// <summary>Sets the result unless the application already has one, because the server answers a repeated decision with "expired".</summary>
    public void UpdateFirmMemberApplicationResult(FirmMemberApplicationResult result, int firmID, int applicantUserID)
    {
        // Without a guild the left side is null, which differs from every ID, so the result is
        // ignored. If applicant 8 was accepted and "expired" follows, the entry is no longer
        // Unprocessed and stays accepted.
        if (
            SelfFirmInfo?.ID != firmID
            || _memberApplicationsWithResult.Find(held => held.Application.UserID == applicantUserID)
                is not { Result: FirmMemberApplicationResult.Unprocessed } application
        )
            return;
        application.Result = result;
        WindowFirmMemberApplication.Instance?.UpdateOne(application);
        RefreshGuildWindow();
    }
}
