namespace Morvex;

/// <summary>The factions, the player's standing with them, their orders, and help for orders within the guild.</summary>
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

    // ---- orders: one per faction

    public LegionOrderInfo? GetLegionOrder(int legionID) => _legionOrderInfo.Find(order => order.LegionID == legionID);

    public void SetLegionInfos(List<LegionOrderInfo> orders) => _legionOrderInfo = orders;

    public void RenewLegionOrder(LegionOrderInfo order)
    {
        _legionOrderInfo.RemoveAll(held => held.LegionID == order.LegionID);
        _legionOrderInfo.Add(order);
    }

    public bool ExistHavntAcceptLegionOrder() => _legionOrderInfo.Exists(order => !order.HaveAccepted);

    /// <summary>Delivers pieces. The order itself changes only when the server answers.</summary>
    public void StepSubmitLegionOrder(int legionID, int index, int count)
    {
        if (count < 1 || GetLegionOrder(legionID)?.PurchaseItems.Get(index) is not { } line)
            return;
        DoLocalDelete(line.EquipmentID, line.eQuality, true, count, GainSource.SubmitLegionOrder);
        Netware.Instance.RequestSubmitLegionOrderRequire(legionID, index, count);
    }

    // ---- appeals for help, identified by player and faction

    public List<FirmLegionOrderAppeal> FirmLegionOrderAppeals { get; private set; } = [];

    public FirmLegionOrderAppeal? GetAppealOrder(int userID, int legionID) =>
        FirmLegionOrderAppeals.Find(appeal => appeal.Is(userID, legionID));

    public void SetLegionOrderAppeals(IEnumerable<FirmLegionOrderAppeal> appeals) => FirmLegionOrderAppeals = [.. appeals];

    /// <summary>Adds an appeal, or replaces the same member's earlier one for the same faction.</summary>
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

    /// <summary>Returns the removed appeal, or null if there was none.</summary>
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

    /// <summary>The pieces of each donation that the server hasn't answered yet, oldest first.</summary>
    readonly Queue<List<EquipmentInfo>> donationsOut = [];

    /// <summary>Donates pieces to a guild member. They are set aside until the server accepts or refuses them.</summary>
    public void DonateAppealLegionOrder(FirmLegionOrderAppeal appeal, int count)
    {
        var line = appeal.PurchaseItem;
        DoLocalDelete(line.EquipmentID, line.eQuality, true, count, GainSource.DonateLegionOrder, hold: true);
        donationsOut.Enqueue([.. tmpEquipments]);
        tmpEquipments.Clear();
        StatisticsMgr.OnDonateAppealLegionOrder(line.EquipmentID, count, appeal.OrderAppealInfo.UserID);
        Netware.Instance.DonateAppealLegionOrder(appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID, count);
    }

    /// <summary>Gives the pieces of the oldest donation back to the player, because the server refused it.</summary>
    public void CancelDonation()
    {
        if (donationsOut.TryDequeue(out var pieces))
            tmpEquipments.AddRange(pieces);
        RecoverDonateEquips();
    }

    /// <summary>Records the oldest donation after the server accepted it, and returns its number of pieces.</summary>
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
