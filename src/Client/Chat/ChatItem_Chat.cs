namespace Morvex;

/// <summary>A row of the chat: the player's own message on the right, somebody else's on the left, or a time.</summary>
public sealed class ChatItem_Chat : Component, IListCell
{
    const float TimeHeight = 45,
        ShortHeight = 90,
        TallHeight = 120,
        NameHeight = 30;

    /// <summary>Largest text width that fits into the short row. A wider message needs the tall one.</summary>
    const int ShortWidth = 54;

    public ChatSide MyGroup,
        OthersGroup;
    public ChatItem_Time TimeGroup;
    public SceneObject _Selected;
    public RectTransform _Menupos;

    readonly ProfileWait profile = new();

    /// <summary>The message that the row shows, or null if it shows a time.</summary>
    [NotCopied]
    public ChatInfo? MyChatInfo { get; private set; }

    public bool IsOthers => OthersGroup.Object.Active;

    public RectTransform MenuPos => _Menupos;

    public void ScrollCellIndex(int index)
    {
        if (Object.GetAbove<ScrollList>()?.Data is not List<ChatInfo> rows)
            return;
        var line = rows[index];
        bool isTime = line.GamerID == 0,
            mychatgroup = line.GamerID == Me.UserID;
        MyChatInfo = isTime ? null : line;
        (TimeGroup.Object.Active, MyGroup.Object.Active, OthersGroup.Object.Active) = (
            isTime,
            !isTime && mychatgroup,
            !isTime && !mychatgroup
        );
        Unselected();
        profile.Cancel();
        if (isTime)
            TimeGroup.Show(line.SaidTimeInTicks);
        else if (mychatgroup)
            ShowOwn(line);
        else
            ShowOthers(line);
        Object.GetOrAdd<LayoutElement>().Height = isTime ? TimeHeight : HeightOf(line, mychatgroup ? MyGroup : OthersGroup);
    }

    /// <summary>Returns the height of a message's row. A short message with wide letters may still need more room than the short row has.</summary>
    static float HeightOf(ChatInfo line, ChatSide side) =>
        line.ExpressionID >= 0
            ? TallHeight
            : Math.Max(
                SystemUIHelper.getStringLength(line.Content) <= ShortWidth ? ShortHeight : TallHeight,
                side._Bubble.Size.Y + NameHeight
            );

    void ShowOwn(ChatInfo line)
    {
        (MyGroup._Name.Value, MyGroup._Lv.Value) = (Me.Name, MultiStringHelper.Format("XLevelX", Me.Level + 1));
        MyGroup._avatarIcon.UpdateShow(Me.DetailData.SelectingAvatarIconBorderID, Me.DetailData.SelectingAvatarIconCenterID);
        MyGroup.Show(line);
    }

    void ShowOthers(ChatInfo line)
    {
        OthersGroup._avatarIcon.Object.Active = false;
        profile.Ask(line.GamerID, OthersGroup._Name, OthersGroup._Lv, other =>
        {
            OthersGroup._avatarIcon.Object.Active = true;
            other.ShowPortrait(OthersGroup._avatarIcon);
        });
        OthersGroup.Show(line);
    }

    public void OpenOpMenu()
    {
        _Selected.Active = true;
        Object.GetAbove<WindowChat>()?.OnClickListItemMember(this);
    }

    public void Unselected() => _Selected.Active = false;
}

/// <summary>A message and its sender, on one side of the list.</summary>
public sealed class ChatSide : Component
{
    const float WidestText = 336;

    static readonly Vector2 padding = new(26, 14);

    public Text _Name,
        _Lv,
        _Content;
    public AvatarIcon _avatarIcon;
    public Image _FaceU;
    public RectTransform _Bubble;

    public void Show(ChatInfo line)
    {
        bool isEmoji = line.ExpressionID >= 0;
        (_FaceU.Object.Active, _Bubble.Object.Active) = (isEmoji, !isEmoji);
        if (isEmoji)
        {
            SystemUIHelper.UpdateSpriteAsync(_FaceU, IconPath.Emoji(line.ExpressionID));
            return;
        }
        _Content.Value = line.Content.ReplaceLineEndings(" ");
        _Bubble.SetSize(Vector2.Round(_Content.Measure(WidestText)) + padding + Vector2.UnitX);
    }
}

public sealed class ChatItem_Time : Component
{
    public Text _txtTime;

    /// <summary>Shows a time. If the cache is damaged, `ticks` may be any number.</summary>
    public void Show(long ticks) =>
        _txtTime.Value =
            ticks > TimeSpan.TicksPerDay && ticks < DateTime.MaxValue.Ticks - TimeSpan.TicksPerDay
                ? DeviceClock.Instance.ToLocal(new(ticks, DateTimeKind.Utc)).ToString(Words("Chat_TimeForm"))
                : "";
}
