namespace Morvex;

/// Chat lines that the player has not read, as the server counts them.
public sealed partial class Gamer
{
    public int NewPublicChatCount { get; set; }
    public int NewFirmChatCount { get; set; }
    public int NewPersonalChatCount { get; set; }

    public void SetUnreadChats(int everybody, int guild, int personal)
    {
        var changed = (everybody != NewPublicChatCount, guild != NewFirmChatCount, personal != NewPersonalChatCount);
        if (changed != default) ClientNotifier.Instance.NotifyAll(GameLogType.CheckedChat, new(changed.Item1, changed.Item2, changed.Item3));
        (NewPublicChatCount, NewFirmChatCount, NewPersonalChatCount) = (everybody, guild, personal);
    }
}
