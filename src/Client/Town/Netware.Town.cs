/*
 * Sends the player's town actions to the server, one message per method, and changes no game state
 * itself. The results come back as separate messages, which RouteTable.RouteTown passes on to
 * Gamer. A caller therefore can't rely on new values right after a request.
 */
namespace Morvex;

/// <summary>Requests about buildings, town events, the bank and the business pass.</summary>
public sealed partial class Netware
{
    public void RequestFirstVisitBuilding(int buildingID) => this.Send(TownMessages.FirstVisitBuilding, buildingID);

    public void RequestInvestBuilding(BuildingInfo building, bool investCoin, int investCount) =>
        this.Send(TownMessages.BuildingInvest, building.DataID, investCoin, investCount);

    public void RequestBuildingLevelUpEndLimit(BuildingInfo building) => this.Send(TownMessages.BuildingLevelUpEndLimit, building.DataID);

    public void RequestDoneSupplyTownEvent(int id) => this.Send(TownMessages.DoneSupplyTownEvent, id);

    public void RequestStepDoCoinTownEvent(int id, int costcoin) => this.Send(TownMessages.StepDoCoinTownEvent, id, costcoin);

    public void RequestDoneCoinTownEvent(int id) => this.Send(TownMessages.DoneCoinTownEvent, id);

    public void RequestFightTownEventBegin(int id, List<int> ids) => this.Send(TownMessages.FightTownEventBegin, id, ids);

    public void RequestFightTownEventEnd(int id) => this.Send(TownMessages.FightTownEventDone, id);

    public void RequestDoSubSupplyTownEvent(int id, int progressIndex) => this.Send(TownMessages.StepSupplyTownEvent, id, progressIndex);

    public void RequestFightTownEventQuickDone(int id, DateTime time) => this.Send(TownMessages.FightTownEventQuickOver, id, time);

    /// <summary>
    /// Gamer.TryTriggerTownEvent repeats this every second while the conditions hold, until
    /// NewTownEvent brings the event.
    /// </summary>
    public void RequestNewTownEvent(int townEventID) => this.Send(TownMessages.RequestTownEvent, townEventID);

    public void RequestBuyBusinessLevel() => this.Send(TownMessages.BuyBusinessLevel);

    public void RequestBusinessLevelReward(int lv, bool normal) => this.Send(TownMessages.GetBusinessLevelReward, lv, normal);

    /// <summary>
    /// The coin sound plays on sending, before the server has accepted anything. The deposit
    /// appears only when UpdateBankDepositInfo arrives; a refusal comes as NewBankDepositInfoError
    /// and shows a toast.
    /// </summary>
    public void SendNewBankDepositInfo(int bankProductID, int principal)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        this.Send(TownMessages.NewBankDepositInfo, bankProductID, principal);
    }

    /// <summary>
    /// The deposit stays in Gamer until GetBankDepositInfoRsl reports success.
    /// </summary>
    public void SendGetBankDeposit()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_coin);
        this.Send(TownMessages.GetBankDepositInfo);
    }
}
