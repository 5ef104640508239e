namespace Morvex;

/// <summary>The chat: one channel at a time, beside the shop.</summary>
public sealed partial class WindowChat : Component, IWindow, IStepsBack
{
    const string PrefabFile = "Assets/Prefabs/UI/Chat/WindowChat.prefab";

    /// <summary>If the player has scrolled up further than `FollowRange`, new messages only show a mark, for `MarkSeconds`.</summary>
    const float FollowRange = 350,
        MarkSeconds = 2;

    public ScrollList MLSR;
    public NewTableList _ChannelSwitch;
    public MenuChatOperation _menuChatOp;
    public SceneObject newinfocoming,
        NoChatInfo;

    readonly ChatTranscript transcript = new();
    readonly TickSlot markTick = new();
    ChatChannel _showingChannel;
    bool awaitsAnswer;

    public static WindowChat? Instance => UIManager.TryGetWindow<WindowChat>();

    /// <summary>The lines shown, with the times between them.</summary>
    public List<ChatInfo> CurChanelInfo => transcript.Rows;

    public static void Open()
    {
        PanelName.InitDic();
        UIManager.Instance?.OpenWindow<WindowChat>(PrefabFile, input: UIWindowInputType.Default);
    }

    public static void Close() => UIManager.TryCloseWindow<WindowChat>();

    public static void CloseChat() => Close();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        _objPanelExpression.Active = false;
        ShowEmojiPage();
        CheckTimeBlock();
        _ChannelSwitch.OnSwitchTabCallbacks = SwitchChannel;
        _ChannelSwitch.DoSelect((int)(MayRead(_showingChannel) ? _showingChannel : ChatChannel.Public));
        CheckMuteTime();
    }

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);

        markTick.Stop();
    }

    protected override void OnUpdate(float seconds)
    {
        if (_menuChatOp.PressedBeside(OnOthersLine))
            _menuChatOp.Close();
    }

    bool OnOthersLine(Vector2 pixels) =>
        MLSR.Rect.Covers(pixels) && MLSR.Cells.Any(cell => cell.Get<ChatItem_Chat>() is { IsOthers: true } && cell.Rect.Covers(pixels));

    // ---- channels

    static bool MayRead(ChatChannel channel) => channel != ChatChannel.Firm || Me.SelfFirmInfo != null;

    /// <summary>Shows the cached messages immediately, so that tab, list and sending match before the server has answered.</summary>
    bool SwitchChannel(int index)
    {
        if (!MayRead((ChatChannel)index))
        {
            WindowFloatup.Add(Words("NotInAnyFirm"));
            return false;
        }
        _showingChannel = (ChatChannel)index;
        Rebuild();
        InitChannel();
        return true;
    }

    /// <summary>Switches to the public channel if the player has left the guild whose channel is shown.</summary>
    public void LeaveFirmChannel()
    {
        if (!MayRead(_showingChannel))
            _ChannelSwitch.DoSelect((int)ChatChannel.Public);
    }

    public void InitChannel()
    {
        awaitsAnswer = true;
        Netware.Instance.QueryChatInfo(_showingChannel);
    }

    public void OnHasUnreadChatInfo(ChatChannel channel)
    {
        if (channel == _showingChannel)
            InitChannel();
    }

    [Observer(GameLogType.CheckedChat)]
    public void CheckedChat(GameEvent e)
    {
        for (int channel = 0; channel < (int)ChatChannel.Count; channel++)
            if (channel != (int)_showingChannel)
                _ChannelSwitch.SetAlart(channel, e.Get<bool>(channel));
    }

    // ---- messages

    List<ChatInfo> Lines => ChatMgr.Instance.Get(_showingChannel, Me.BriefData.BlackIDList);

    void Rebuild()
    {
        transcript.Clear();
        transcript.Add(Lines);
        _menuChatOp.Hide();
        markTick.Stop();
        (NoChatInfo.Active, newinfocoming.Active) = (CurChanelInfo.Count == 0, false);
        MLSR.Refill(CurChanelInfo.Count, CurChanelInfo);
        MLSR.ScrollTo(CurChanelInfo.Count - 1);
    }

    /// <summary>Shows the messages again. Call when the text of cached messages has changed.</summary>
    public void ShowRetold(ChatChannel channel)
    {
        if (channel == _showingChannel)
            Rebuild();
    }

    /// <summary>Call when the server has answered for a channel. Shows the new messages.</summary>
    public void UpdateCurChannel(ChatChannel channel)
    {
        if (channel != _showingChannel)
            return;
        Me.NewPublicChatCount = Me.NewFirmChatCount = Me.NewPersonalChatCount = 0;
        (bool unasked, awaitsAnswer) = (!awaitsAnswer, false);
        if (!transcript.Add(Lines))
            return;
        // The server counts lines as unread until they are asked for.
        if (unasked)
            InitChannel();
        var view = MLSR.Object.Get<ScrollView>()!;
        bool follows = view.Range.Y - view.Offset.Y <= FollowRange;
        NoChatInfo.Active = false;
        MLSR.Refresh(CurChanelInfo.Count);
        newinfocoming.Active = !follows;
        if (follows)
            MLSR.ScrollTo(CurChanelInfo.Count - 1);
        else
            markTick.At(SystemClock.UtcNow.AddSeconds(MarkSeconds), () => newinfocoming.Active = false);
    }

    public void OnClickListItemMember(ChatItem_Chat cell)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        _menuChatOp.Popup(cell);
    }

    // ---- the blacklist

    public void HandleClickBlacklist()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        WindowBlacklist.Open();
    }

    public void UpdatePanelAfterFBListChange()
    {
        Rebuild();
        WindowBlacklist.Instance?.UpdateShow([.. Me.BriefData.BlackIDList]);
    }
}
