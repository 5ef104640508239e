namespace Morvex.Tests.Client;

/// What the client does about each message, for those that come without a line.
sealed class Routes : Dictionary<SCMsgID, Action<Message>>, IMessageRoutes
{
    public Routes() => RouteTable.InitRouteTable(this);

    public void RenewRoute(SCMsgID id, Action<Message> handler) => this[id] = handler;
}
