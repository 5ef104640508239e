namespace Morvex;

public static partial class RouteTable
{
    static void RouteApp(IMessageRoutes on)
    {
        on.On(NetMessages.ExchangeGiftCodeResult, (state, rewards) => ShowGift(state, rewards));
        on.On(NetMessages.SetAdultIDCardNumResult, fault =>
        {
            ShowIDCardResult(fault);
            if (fault == AdultSystemErrorType.None)
                Front.Instance.Warn(Front.Text("Adult_Done"), Front.Text("Adult_DoneNote"), null);
        });
        on.On(NetMessages.AdultSystemCanPlayerOnlineResult, (limit, seconds) =>
        {
            Me.CurrentOnlineSec = seconds;
            if (limit != AdultSystemErrorType.None)
                Front.Instance.ShowPlayTimeLimit(limit);
        });
    }
}
