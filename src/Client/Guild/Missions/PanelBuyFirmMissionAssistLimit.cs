/*
 * Fills the window from the guild's data and the mission table, and sends the purchase to the
 * server. OnClickBuy checks the gems, locks the button and sends. ShowGain is the closing step: it
 * replaces the window with a display of the credit received.
 */
namespace Morvex;

/// <summary>Sells one more reinforcement for every mission of the guild. The buyer pays gems and receives credit.</summary>
public sealed class PanelBuyFirmMissionAssistLimit : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "PanelBuyFirmMissionAssistLimit.prefab";

    public Text _txtOwnLimitDescription,
        _txtFirmLevelUnlockLimitDescription,
        _txtBuyLimitRewardCreditCount,
        _txtBuyLimitCostCurrency;
    public Button CostBtn;

    static FirmMissionConfig Table => ConfigCache.FirmMissionConfig;

    public static void Open() => UIManager.Instance?.OpenWindow<PanelBuyFirmMissionAssistLimit>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<PanelBuyFirmMissionAssistLimit>();

    public void OnWindowOpen() => UpdateShow();

    public void UpdateShow()
    {
        if (Me.SelfFirmInfo is not { } firm)
            return;
        CostBtn.Interactable = true;
        (_txtBuyLimitCostCurrency.Value, _txtBuyLimitRewardCreditCount.Value) = (
            $"{Table.BuyReinforceCostCurrency:N0}",
            $"{Table.BuyReinforceRewardCredit}"
        );
        _txtOwnLimitDescription.Value = MultiStringHelper.Format("FirmMission_BuyStoneText1", firm.MissionReinforceCountLimit);
        int level = NextUnlockReinforceLimitLevel(firm.Level);
        _txtFirmLevelUnlockLimitDescription.Value = level < 0 ? "" : MultiStringHelper.Format("FirmMission_BuyStoneText2", level + 1);
    }

    /// <summary>The next guild level that raises the limit, counted from 0, or -1.</summary>
    public static int NextUnlockReinforceLimitLevel(int curLevel)
    {
        var rows = ConfigCache.FirmLevelSourceArray;
        int? limit = rows.GetBySourceID(curLevel + 1)?.MissionReinforceLimit;
        // Guild levels count from 0 and row IDs from 1, hence the shifts by one. With limits 3, 3,
        // 4, 5 in rows 1 to 4 and curLevel 0, rows 3 and 4 exceed 3, the lower ID is 3, and 2 is
        // returned, which UpdateShow prints as 3. If no row is higher, or the current row is
        // missing and limit is null, DefaultIfEmpty supplies 0 and the result is -1.
        return rows.Where(row => row.MissionReinforceLimit > limit).Select(row => row.SourceID).DefaultIfEmpty().Min() - 1;
    }

    public void OnClickBuy()
    {
        if (!Me.MoneyEnough(0, Table.BuyReinforceCostCurrency))
        {
            WindowFloatup.Add(Words("PopUpInfo_NoEnoughCurrency"));
            return;
        }
        // Locked before sending, so that a second click can't send another purchase while the
        // first is pending. UpdateShow unlocks it.
        CostBtn.Interactable = false;
        Netware.Instance.SendBuyFirmMissionReinforceLimit();
    }

    public void ShowGain()
    {
        Close();
        GetItem.Open(new GamerCommand(GamerCommandType.Add_FirmCredit, Table.BuyReinforceRewardCredit), null);
    }

    public void OnClickCancel() => Close();
}
