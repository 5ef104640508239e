namespace Morvex.Tests.Client;

/// <summary>The client's handlers for all messages, to call them without a connection.</summary>
sealed class Routes : Dictionary<SCMsgID, Action<Message>>, IMessageRoutes
{
    public Routes() => RouteTable.InitRouteTable(this);

    public void RenewRoute(SCMsgID id, Action<Message> handler) => this[id] = handler;
}
