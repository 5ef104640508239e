namespace Morvex;

public static partial class RouteTable
{
    static void RouteChat(IMessageRoutes on)
    {
        on.On(ChatMessages.ChatResult, (done, channel, lines) =>
        {
            if (!done)
            {
                ToastRefusal(
                    (ErrorType)channel,
                    (ErrorType.NotInFirm, "NotInAnyFirm"),
                    (ErrorType.TooEarly, "ChatInputSlowly"),
                    (ErrorType.InvalidFirmToplistType, "inVailedChatChannel"),
                    (ErrorType.Forbid, "WorldChat_badWords")
                );
                return;
            }
            if (!Enum.IsDefined((ChatChannel)channel) || channel == (int)ChatChannel.Count)
                return;
            ChatMgr.Instance.NoteAnswer((ChatChannel)channel);
            if (ChatMgr.Instance.Retell((ChatChannel)channel, lines))
                WindowChat.Instance?.ShowRetold((ChatChannel)channel);
            ChatMgr.Instance.AddChatInfos((ChatChannel)channel, lines);
            WindowChat.Instance?.UpdateCurChannel((ChatChannel)channel);
        });
        on.On(ChatMessages.BlackListFriendListResult, (user, black, added) =>
        {
            Me.SetRelation(user, black, added);
            if (black)
                WindowChat.Instance?.UpdatePanelAfterFBListChange();
            else if (added)
                WindowFloatup.Add(Words("Chat_Befriended"));
        });
        on.On(ChatMessages.UpdateMuteEndTime, end => Me.MuteDate = end);
    }
}
