namespace Morvex;

public static partial class RouteTable
{
    static void RouteTutorial(IMessageRoutes on) => on.On(NetMessages.InitExistGuideData, guides => Me.InitTeachInfos(guides));
}
