namespace Morvex;

/// The factions, the player's standing with them, their orders, and help for orders within the guild.
public sealed partial class Gamer
{
    readonly List<LegionInfo> legions = [];
    List<LegionOrderInfo> _legionOrderInfo = [];

    public LegionInfo? GetLegionInfo(int legionID) => legions.Find(legion => legion.LegionID == legionID);

    public void UpdateLegionInfo(LegionInfo info)
    {
        if (GetLegionInfo(info.LegionID) is { } held)
            held.UpdateInfo(info);
        else
            legions.Add(info);
    }

    public void UpdateLegionInfoList(List<LegionInfo> infos) => infos.ForEach(UpdateLegionInfo);

    public LegionRelationInfo? GetLegionRelationInfo(int legionID) =>
        DetailData.LegionRelationInfos.Find(relation => relation.LegionID == legionID);

    public void UpdateLegionRelationInfo(LegionRelationInfo info)
    {
        if (GetLegionRelationInfo(info.LegionID) is { } relation)
            relation.UpdateInfo(info);
        else
            DetailData.LegionRelationInfos.Add(info);
        ClientNotifier.Instance.NotifyAll(GameLogType.LegionRelationChange, new(info.LegionID));
    }

    // ---- orders: one a faction

    public LegionOrderInfo? GetLegionOrder(int legionID) => _legionOrderInfo.Find(order => order.LegionID == legionID);

    public void SetLegionInfos(List<LegionOrderInfo> orders) => _legionOrderInfo = orders;

    public void RenewLegionOrder(LegionOrderInfo order)
    {
        _legionOrderInfo.RemoveAll(held => held.LegionID == order.LegionID);
        _legionOrderInfo.Add(order);
    }

    public bool ExistHavntAcceptLegionOrder() => _legionOrderInfo.Exists(order => !order.HaveAccepted);

    /// Delivers pieces; the order itself changes by the server's word.
    public void StepSubmitLegionOrder(int legionID, int index, int count)
    {
        if (count < 1 || GetLegionOrder(legionID)?.PurchaseItems.Get(index) is not { } line)
            return;
        DoLocalDelete(line.EquipmentID, line.eQuality, true, count, GainSource.SubmitLegionOrder);
        Netware.Instance.RequestSubmitLegionOrderRequire(legionID, index, count);
    }

    // ---- members who ask for help; player and faction name an appeal

    public List<FirmLegionOrderAppeal> FirmLegionOrderAppeals { get; private set; } = [];

    public FirmLegionOrderAppeal? GetAppealOrder(int userID, int legionID) =>
        FirmLegionOrderAppeals.Find(appeal => appeal.Is(userID, legionID));

    public void SetLegionOrderAppeals(IEnumerable<FirmLegionOrderAppeal> appeals) => FirmLegionOrderAppeals = [.. appeals];

    /// In place of the one that the same member has made for the same faction.
    public void RenewLegionOrderAppeal(FirmLegionOrderAppeal appeal)
    {
        int at = FirmLegionOrderAppeals.FindIndex(held => held.Is(appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID));
        if (at < 0)
            FirmLegionOrderAppeals.Add(appeal);
        else
            FirmLegionOrderAppeals[at] = appeal;
    }

    public void UpdateAppeal(int userID, int legionID, int delivered)
    {
        if (GetAppealOrder(userID, legionID) is not { } appeal)
            return;
        appeal.PurchaseItem.SubmittedCount = delivered;
        TellAppeal(userID, legionID);
        if (userID == UserID && GetLegionOrder(legionID)?.PurchaseItems.Get(appeal.OrderAppealInfo.RequestItemIndex) is { } line)
            line.SubmittedCount = delivered;
    }

    /// Gives the appeal that is gone.
    public FirmLegionOrderAppeal? RemoveAppealOrder(int userID, int legionID)
    {
        if (GetAppealOrder(userID, legionID) is not { } appeal)
            return null;
        FirmLegionOrderAppeals.Remove(appeal);
        TellAppeal(userID, legionID);
        return appeal;
    }

    static void TellAppeal(int userID, int legionID) =>
        ClientNotifier.Instance.NotifyAll(GameLogType.OneCellSubmitValueChanged, new(userID, legionID));

    /// The pieces of each donation that waits for its answer, oldest first.
    readonly Queue<List<EquipmentInfo>> donationsOut = [];

    /// Gives pieces to somebody of the guild. They are held until the server says whether it took them.
    public void DonateAppealLegionOrder(FirmLegionOrderAppeal appeal, int count)
    {
        var line = appeal.PurchaseItem;
        DoLocalDelete(line.EquipmentID, line.eQuality, true, count, GainSource.DonateLegionOrder, hold: true);
        donationsOut.Enqueue([.. tmpEquipments]);
        tmpEquipments.Clear();
        StatisticsMgr.OnDonateAppealLegionOrder(line.EquipmentID, count, appeal.OrderAppealInfo.UserID);
        Netware.Instance.DonateAppealLegionOrder(appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID, count);
    }

    /// The server did not take them.
    public void CancelDonation()
    {
        if (donationsOut.TryDequeue(out var pieces))
            tmpEquipments.AddRange(pieces);
        RecoverDonateEquips();
    }

    /// The server took them: how many pieces this was.
    public int FinishDonation(int userID, int legionID, FirmLegionOrderAppealHistoryInfo total)
    {
        donationsOut.TryDequeue(out _);
        int given = 0;
        if (GetAppealOrder(userID, legionID) is { } appeal)
        {
            var before = appeal.GetDonateHistory(total.DonatorID);
            given = total.DonateCount - (before?.DonateCount ?? 0);
            if (before != null)
                before.DonateCount = total.DonateCount;
            else
                appeal.DonateHistories.Add(total);
        }
        TellAppeal(userID, legionID);
        return given;
    }
}
