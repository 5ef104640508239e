/*
 * Sets up sample states of the chat windows; Chat fills the public channel and opens the window,
 * and ChatEmojis and ChatMenu build on it.
 */
namespace Morvex;

static class ChatSamples
{
    static ChatInfo Line(int minutesAgo, int speaker, string words, int emoji = -1) =>
        new()
        {
            GamerID = speaker,
            Content = words,
            ExpressionID = emoji,
            SaidTimeInTicks = SystemClock.UtcNow.AddMinutes(-minutesAgo).Ticks,
        };

    [Sample]
    static void Chat()
    {
        SampleCompany.Join();
        // Emptied first, because new lines get new times and would pile up beside the cached ones
        // on each run. The gap of 86 minutes between the first two lines exceeds the 30 minutes of
        // ChatTranscript, so a second time row appears.
        ChatMgr.Instance.Forget(ChatChannel.Public);
        ChatMgr.Instance.AddChatInfos(
            ChatChannel.Public,
            [
                Line(95, 3, "Keep a slot busy before you leave."),
                Line(9, 2, "Who sold my ranger a frying pan? He will not put it down, and he is <b>winning</b>."),
                Line(8, Me.UserID, "It is a very good pan."),
                Line(7, 6, "哈哈，我也要一个！"),
                Line(6, 5, "", emoji: 3),
            ]
        );
        WindowChat.Open();
    }

    [Sample]
    static void ChatEmojis()
    {
        Chat();
        SampleCompany.Await<WindowChat>().HandleClickShowExpression();
    }

    [Sample]
    static void ChatMenu()
    {
        Chat();
        var window = SampleCompany.Await<WindowChat>();
        // The row looked up next belongs to the public channel, so that channel must be selected
        // first.
        window._ChannelSwitch.DoSelect((int)ChatChannel.Public);
        window.Object.GetAllBelow<ChatItem_Chat>().First(row => row.MyChatInfo?.GamerID == 6).OpenOpMenu();
    }

    [Sample]
    static void ChatBlacklist()
    {
        SampleCompany.Gather();
        Me.BriefData.BlackIDList.AddRange([8, 4, 7]);
        WindowBlacklist.Open();
    }
}
