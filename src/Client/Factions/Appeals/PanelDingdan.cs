/*
 * Shows the guild's appeals and the player's daily donations from the data held in Me. UpdateShow
 * refreshes everything when the panel is enabled, and notifier events afterwards update just the
 * title or the count. The list is filled by a coroutine that DoUpdateOrderList restarts, which a
 * cell also calls when its appeal is over.
 */
using System.Collections;

namespace Morvex;

/// <summary>The guild's open appeals, the player's own first, and how much the player has given today.</summary>
public sealed class PanelDingdan : Component
{
    public Text _txtMyCredit,
        _txtFirmMemberCountAndLimit,
        _txtMyDailySubmitCount,
        _txtDailySubmitMax;
    public Countdown _txtDailyCDTime;
    public SceneObject _emtpyList;
    public HelperShowPanel _HelperShowPanel;
    public FirmOrderAppealsCell _MineCellTmp,
        _cellTmp;

    readonly List<FirmOrderAppealsCell> MineCellList = [],
        CellList = [];
    Routine? filling;

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        // Skipped while there is no player, because the texts are read from the player's data.
        if (Gamer.Maybe != null)
            UpdateShow();
    }

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void UpdateShow()
    {
        Netware.Instance.AskRefreshLegionOrderCount();
        _HelperShowPanel.ClosePanel();
        UpdateTitle();
        UpdateDonateCount();
        DoUpdateOrderList();
    }

    void UpdateTitle() =>
        (_txtMyCredit.Value, _txtFirmMemberCountAndLimit.Value) = (
            $"{Me.DetailData.Credit:n0}",
            $"{Me.SelfFirmMemberInfos.Count}/{Me.SelfFirmInfo?.Member_Limit}"
        );

    /// <summary>Shows how much the player has given today. The count restarts with the server's day.</summary>
    void UpdateDonateCount()
    {
        var (detail, today) = (Me.DetailData, Period.Day(SystemClock.UtcNow));
        // The first call on a new day sets the count to 0 and stores the middle of that day, which
        // marks the reset as done.
        if (today.Follows(detail.utcTimeRecordAppealOrderDonate))
            (detail.utcTimeRecordAppealOrderDonate, detail.AppealOrderDonateCount) = (today.Middle, 0);
        (_txtMyDailySubmitCount.Value, _txtDailySubmitMax.Value) = (
            $"{detail.AppealOrderDonateCount}",
            $"{GlobalVar.DonateAppealOrderDailyLimit}"
        );
        // Calls this method again when the day ends, so an open panel resets itself.
        _txtDailyCDTime.CountTo(today.End, UpdateDonateCount);
    }

    public void DoUpdateOrderList()
    {
        // Two fills at once would work on the same cell lists, so the earlier one is stopped
        // first.
        filling?.Stop();
        if (Running)
            filling = Run(Fill());
    }

    IEnumerator Fill()
    {
        // An appeal needs at least TIME_DELAY_MAX seconds left to be listed. If that were 5, one
        // with 4 seconds left would be skipped.
        var last = SystemClock.UtcNow.AddSeconds(GlobalVar.TIME_DELAY_MAX);
        var open = Me
            .FirmLegionOrderAppeals.Where(appeal => appeal.SubmitDeadline >= last && appeal.Missing > 0)
            .ToLookup(appeal => appeal.OrderAppealInfo.UserID == Me.UserID);
        // Count is the number of groups, at most two here, so 0 means that no appeal is open.
        _emtpyList.Active = open.Count == 0;
        // The player's own cells are filled before the others start. A group that doesn't exist
        // yields an empty sequence.
        yield return SystemUIHelper.FillSlowly(open[true], MineCellList, _MineCellTmp, (cell, appeal) => cell.InitCell(appeal, this));
        yield return SystemUIHelper.FillSlowly(open[false], CellList, _cellTmp, (cell, appeal) => cell.InitCell(appeal, this));
    }

    public void ShowHelperPanel(FirmLegionOrderAppeal appeal) => _HelperShowPanel.ShowPanel(appeal);

    public void OneCellSubmitValueChanged() => UpdateDonateCount();

    /// <summary>
    /// Updates only the count, because the cells observe the same event themselves.
    /// </summary>
    [Observer(GameLogType.OneCellSubmitValueChanged)]
    public void AppealChanged(GameEvent e) => UpdateDonateCount();

    [Observer(GameLogType.CreditUpdate)]
    public void CreditUpdate(GameEvent e) => UpdateTitle();
}
