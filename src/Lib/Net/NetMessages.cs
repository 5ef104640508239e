namespace Morvex.Lib;

public static class NetMessages
{
    public static readonly Request<int, string> Login = new(CSMsgID.Login);                 // user id, token
    public static readonly Push<long, int> MoneyUpdate = new(SCMsgID.MoneyUpdate);          // coins, gems
}
