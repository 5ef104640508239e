namespace Morvex;

/// <summary>The menu with actions for the sender of a message.</summary>
public sealed class MenuChatOperation : FadingMenu
{
    ChatItem_Chat? _chatcell;

    /// <summary>ID of the sender when the menu opened. The cell itself may show another message once the list scrolls.</summary>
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

    /// <summary>Only closes the menu, because the protocol can't address a single player.</summary>
    public void GotoPrivateChat() => Close();
}
