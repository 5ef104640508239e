namespace Morvex;

/// <summary>Sending messages and emojis.</summary>
public sealed partial class WindowChat
{
    const int EmojisAPage = 15;

    public TextInput _inputChating;
    public SceneObject _objPanelExpression,
        btnNextEmojiPage,
        btnPreEmojiPage,
        chatBtnBlocker;
    public FaceUIcon _tempBtnExpression;
    public Countdown chatBtnBlocker_time;

    readonly List<FaceUIcon> FaceUIconItems = [];

    int EmojiPageIndex;

    static int maxEmojiPage => (ConfigCache.PlayerConfig.TotalChatEmojiCount + EmojisAPage - 1) / EmojisAPage;

    public void HandleClickSend()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (!MaySpeak())
            return;
        string line = _inputChating.Value;
        if (SystemUIHelper.getStringLength(line) > ChatRules.LineWidth)
            Refuse(MultiStringHelper.Format("WorldChat_toolong", ChatRules.LineWidth));
        else if (VisibleText.IsBlank(line))
            Refuse(Words("ChatCantSendEmpty"));
        else if (PanelName.HasBadWord(line))
            Refuse(Words("WorldChat_badWords"));
        else
        {
            BeginCoolDown();
            awaitsAnswer = true;
            Netware.Instance.Chat(_showingChannel, line);
            _inputChating.Value = "";
        }
    }

    /// <summary>Tells the player why, and then returns to the text field, where they can correct the message.</summary>
    void Refuse(string why) => WindowWarning.Open(why, "", true, () => World.Keyboard.Focus(_inputChating));

    public void SendExpression(int emoji)
    {
        if (!MaySpeak())
            return;
        BeginCoolDown();
        Netware.Instance.Chat(_showingChannel, emoji);
        HandleClickCloseExpression();
    }

    /// <summary>Returns true if the player may send something now. If not, tells them why.</summary>
    bool MaySpeak()
    {
        if (CheckMuteTime())
            return false;
        if (_showingChannel != ChatChannel.Public || SystemClock.UtcNow >= Me.NextPublicChatTime)
            return true;
        TypedText.Refuse(MultiStringHelper.Format("Attention_ChatCD", GlobalVar.PublicChannelChatTimeCD));
        return false;
    }

    /// <summary>True, with a warning, while the player is muted.</summary>
    internal static bool CheckMuteTime()
    {
        var left = Me.MuteDate - SystemClock.UtcNow;
        if (left <= TimeSpan.Zero)
            return false;
        WindowWarning.Open(
            MultiStringHelper.Format("InChatMuteTime", TimeHelper.GetRemainTimeStrAuto((int)Math.Min(left.TotalSeconds, int.MaxValue))),
            "",
            false
        );
        return true;
    }

    void BeginCoolDown()
    {
        if (_showingChannel != ChatChannel.Public)
            return;
        Me.NextPublicChatTime = SystemClock.UtcNow.AddSeconds(GlobalVar.PublicChannelChatTimeCD);
        CheckTimeBlock();
    }

    void CheckTimeBlock()
    {
        chatBtnBlocker.Active = Me.NextPublicChatTime > SystemClock.UtcNow;
        chatBtnBlocker_time.CountTo(
            Me.NextPublicChatTime,
            () => chatBtnBlocker.Active = false,
            left => TimeHelper.GetLeftTimeDescription(left)
        );
    }

    // ---- emojis

    public void HandleClickShowExpression() => ShowEmojis(!_objPanelExpression.Active);

    public void HandleClickCloseExpression() => ShowEmojis(false);

    public bool StepBack()
    {
        bool open = _objPanelExpression.Active;
        if (open)
            HandleClickCloseExpression();
        return open;
    }

    void ShowEmojis(bool show)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        _objPanelExpression.Active = show;
    }

    public void SwitchNextEmojiPage() => ShowEmojiPage(1);

    public void SwitchPreEmojiPage() => ShowEmojiPage(-1);

    void ShowEmojiPage(int turn = 0)
    {
        EmojiPageIndex = Math.Max(0, Math.Min(EmojiPageIndex + turn, maxEmojiPage - 1));
        (btnPreEmojiPage.Active, btnNextEmojiPage.Active) = (EmojiPageIndex > 0, EmojiPageIndex < maxEmojiPage - 1);
        int first = EmojiPageIndex * EmojisAPage,
            count = Math.Min(EmojisAPage, ConfigCache.PlayerConfig.TotalChatEmojiCount - first);
        for (int i = 0; i < count; i++)
            SystemUIHelper.GetObj(i, FaceUIconItems, _tempBtnExpression).InitImg(first + i, this);
        SystemUIHelper.HideOtherObj(count, FaceUIconItems);
    }
}

/// <summary>An emoji to send.</summary>
public sealed class FaceUIcon : Component
{
    public Image _iconImg;

    int _faceid;
    WindowChat pNode;

    public void InitImg(int index, WindowChat root)
    {
        (_faceid, pNode) = (index, root);
        SystemUIHelper.UpdateSpriteAsync(_iconImg, IconPath.Emoji(index));
    }

    public void ClickSelect()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        pNode.SendExpression(_faceid);
    }
}
