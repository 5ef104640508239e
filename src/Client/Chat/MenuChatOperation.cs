namespace Morvex;

/// What can be done about who said a line.
public sealed class MenuChatOperation : FadingMenu
{
    ChatItem_Chat? _chatcell;

    /// Cells go round as the list moves, so the speaker is noted when the menu opens.
    int speaker;

    public void Popup(ChatItem_Chat cell)
    {
        if (_chatcell != null || cell.MyChatInfo is not { } line)
        {
            cell.Unselected();
            Close();
            return;
        }
        (_chatcell, speaker) = (cell, line.GamerID);
        FadeIn(cell.MenuPos);
    }

    public override void Close()
    {
        if (opened)
            AudioManager.TryPlaySFX(AudioManager.sound_click);
        Forget();
        FadeOut();
    }

    public override void Hide()
    {
        Forget();
        base.Hide();
    }

    void Forget()
    {
        _chatcell.Live()?.Unselected();
        _chatcell = null;
    }

    public void AddToBlackList()
    {
        Netware.Instance.AddBlackList(speaker);
        Close();
    }

    public void AddFriends()
    {
        Netware.Instance.AddFriendList(speaker);
        Close();
    }

    /// The protocol has no way to address one player.
    public void GotoPrivateChat() => Close();
}
