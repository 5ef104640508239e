namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteTown(IMessageRoutes on)
    {
        on.On(TownMessages.SyncGamerBuffer, buffers => Gamer.Instance.InitBuffer(buffers));
        on.On(TownMessages.AddGamerBuffer, buffer =>
        {
            Gamer.Instance.AddBuffer(buffer);
            Gamer.DelegateOnBufferChanged.Raise(call => call(buffer.Type, true));
        });
        on.On(TownMessages.RemoveGamerBuffer, (trigger, triggerID, targetID, type) =>
        {
            Gamer.DelegateOnBufferChanged.Raise(call => call(type, false));
            Gamer.Instance.RemoveBuffer((ObjectType)trigger, triggerID, targetID, type);
        });
    }
}
