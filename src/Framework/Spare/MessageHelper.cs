using Brevatis.Framework;

namespace Morvex.Game;

public static class MessageHelper
{
    /// <summary>Raises the event that has the message's number.</summary>
    public static void NotifyAll(Message msg, GameEvent? evt) => ClientNotifier.Instance.NotifyAll((GameLogType)msg.Type, evt);
}
