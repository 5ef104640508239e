namespace Morvex;

/// <summary>Requests about the account, the shopkeeper, the server's time and items.</summary>
public sealed partial class Netware
{
    public void RequestServeTime() => this.Send(NetMessages.ServerTime);

    public void RequestExchangeCoin(int coin) => this.Send(NetMessages.ExchangeCoin, coin);

    public void RequestCreateRole(string name, bool isMale) => this.Send(NetMessages.CreateRole, name, isMale);

    public void CostBuyItem(int count) => this.Send(NetMessages.CostBuyItem, count);

    public void RequestChangePlayerName(string newName) => this.Send(NetMessages.ChangePlayerName, newName);

    public void RequestOtherGamerInfo(int userid) => this.Send(NetMessages.QueryOtherGamerInfo, userid);

    public void RequestGuideDone(int id, int stepid) => this.Send(NetMessages.SetGameGuide, id, stepid);

    public void RequestActiveNewTeach(int id) => this.Send(NetMessages.ActiveNewGuide, id);

    public void RequestExchangeGiftCode(string code, string channel) =>
        Send(WaitFor(NetMessages.ExchangeGiftCode.Pack(code, channel), NetMessages.ExchangeGiftCodeResult));

    public void UseItem(int dataID, int targetID, int count) => this.Send(NetMessages.UseItem, dataID, targetID, count);

    public void CostBuyFire(int count) => this.Send(NetMessages.CostBuyFire, count);

    public void RequestCheckCanPlayerOnline() => this.Send(NetMessages.RequestCheckCanPlayerOnline);

    public void RequestSetIDCardNumber(string idcard) => this.Send(NetMessages.SetAdultIDCardNum, idcard);
}
