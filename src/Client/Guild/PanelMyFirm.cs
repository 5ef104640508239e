namespace Morvex;

/// <summary>The player's guild: what it is, who is in it, and what the player's title allows.</summary>
public sealed class PanelMyFirm : Component, IStepsBack
{
    /// <summary>Up to this number of members, half of the list is empty and shows something else instead.</summary>
    const int FewMembers = 2;

    sealed class Block
    {
        public DateTime Until;
    }

    public Text _txtName,
        _txtPresident,
        _txtID,
        _txtCredit,
        _txtMembers,
        _txtLevel;
    public ProgressBar _expBar;
    public FirmBadge _firmBadge;
    public TextInput _inputNotice;
    public Toggle _toggleAutoAccept;
    public SceneObject _objMaxLevel,
        _objNoticeEdit,
        _objBadgeEdit,
        _objPermissionCover,
        _objBlockCover,
        _btnMoreReinforcements,
        _btnApplications,
        _objNewApplication,
        _objRoom;
    public ListFirmMember _listMembers;
    public MenuOnListItemFirmMember _menu;

    readonly TickSlot Block30sTick = new();

    /// <summary>The notice as the realm knows it. It isn't sent again if the text field hasn't changed.</summary>
    string notice = "";

    /// <summary>The earliest time at which the toggle may send again.</summary>
    static DateTime LastAutoApplyTime
    {
        get => LocalPlayer.ThisRun<Block>().Until;
        set => LocalPlayer.ThisRun<Block>().Until = value;
    }

    static FirmMemberInfo? selfMemberInfo => Me.SelfFirmMemberInfo;

    protected override void OnEnable()
    {
        PanelName.InitDic();
        _menu.Hide();
        ShowBlock();
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnDisable()
    {
        Block30sTick.Stop();
        ClientNotifier.Instance.Unbind(this);
    }

    protected override void OnUpdate(float seconds)
    {
        if (_menu.PressedBeside(_listMembers.HitTest))
            _menu.Close();
    }

    public void UpdateShow(FirmInfo firm, List<FirmMemberInfo> members)
    {
        (_txtName.Value, _txtPresident.Value, _txtID.Value) = (firm.Name, firm.FounderName, firm.ShowID);
        _txtMembers.Value = $"{members.Count}/{firm.Member_Limit}";
        _objRoom.Active = members.Count <= FewMembers;
        _txtCredit.Value = $"{Me.Credit:N0}";
        _btnMoreReinforcements.Active = firm.CanRaiseReinforcements;
        if (!_inputNotice.Unfinished)
            ShowNotice(firm);
        _toggleAutoAccept.SetQuietly(firm.AutoAcceptApplication);
        ShowLevel(firm);
        ShowRights();
        _listMembers.UpdateShow(members);
        _menu.CloseIfOutdated();
    }

    void ShowLevel(FirmInfo firm)
    {
        _firmBadge.Show(firm);
        _txtLevel.Value = MultiStringHelper.Format("XLevelX", firm.Level + 1);
        _objMaxLevel.Active = firm.IsMaxLevel;
        _expBar.Value = firm.LevelProgress;
    }

    void ShowRights()
    {
        bool leads = selfMemberInfo is { CanCheckFirmMemberApplicationList: true };
        _objPermissionCover.Active = selfMemberInfo is not { Position: FirmTitle.President };
        _objBadgeEdit.Active = selfMemberInfo is { CanChangeBadgeIcon: true };
        _inputNotice.ReadOnly = !leads;
        _objNoticeEdit.Active = _btnApplications.Active = leads;
        _objNewApplication.Active = Me.MemberApplicationsWithResult.Count > 0;
    }

    [Observer(GameLogType.UpdateFirmExp)]
    public void UpdateFirmExp(GameEvent e)
    {
        if (Me.SelfFirmInfo is { } firm)
            ShowLevel(firm);
    }

    [Observer(GameLogType.CreditUpdate)]
    public void CreditUpdate(GameEvent e) => _txtCredit.Value = $"{Me.Credit:N0}";

    // ---- accepting new members

    public void OnToggleAutoAccept()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (LastAutoApplyTime >= SystemClock.UtcNow)
        {
            _toggleAutoAccept.SetQuietly(!_toggleAutoAccept.On);
            return;
        }
        LastAutoApplyTime = SystemClock.UtcNow.AddSeconds(GlobalVar.TIME_DELAY_MAX);
        ShowBlock();
        Netware.Instance.RequestSetAutoAcceptApplication(_toggleAutoAccept.On);
    }

    void ShowBlock()
    {
        _objBlockCover.Active = LastAutoApplyTime > SystemClock.UtcNow;
        if (_objBlockCover.Active)
            Block30sTick.At(LastAutoApplyTime, () => _objBlockCover.Active = false);
    }

    public void Block30S() => WindowFloatup.Add(Words("NeedWait30s"));

    public void OnlyChairMan() => WindowFloatup.Add(Words("Firm_NeedFirmChairman"));

    public void OnClickNewApplications() => WindowFirmMemberApplication.Open();

    // ---- the notice

    public void OnClickEditNotice() => _inputNotice.Focus();

    public void CheckNoticeLength() => TypedText.Limit(_inputNotice, GuildRules.NoticeWidth);

    void ShowNotice(FirmInfo firm) => _inputNotice.Value = notice = firm.Notice;

    public void OnEndEditNotice()
    {
        if (Me.SelfFirmInfo is not { } firm)
            return;
        string written = _inputNotice.Value;
        if (written == notice || _inputNotice.ReadOnly || IsClosing)
            ShowNotice(firm); // another leader may have changed it meanwhile
        else if (PanelName.HasBadWord(written))
            TypedText.Refuse(Words("WorldChat_badWords"));
        else if (!WindowChat.CheckMuteTime())
            Netware.Instance.RequestChangeFirmNotice(notice = written);
    }

    /// <summary>True if the player is closing the window or the game, which discards an unfinished notice.</summary>
    bool IsClosing => !_inputNotice.Running || World.Pointer.Current?.Pressed?.Get<Button>() is { Style: "close" };

    /// <summary>Discards an unfinished notice.</summary>
    public bool StepBack()
    {
        if (!_inputNotice.Focused || _inputNotice.ReadOnly)
            return false;
        _inputNotice.Value = notice;
        _inputNotice.Blur();
        return true;
    }

    // ---- the other buttons

    public void OnClickLeave()
    {
        if (Me.SelfFirmInfo is not { } firm || selfMemberInfo is not { } self)
            return;
        if (self.Position != FirmTitle.President)
            Confirm(Words("ConfirmToLeaveFirm"), MultiStringHelper.Format("CantJoinNewFirmInTime", GuildRules.QuitHours), () =>
                Netware.Instance.RequireLeaveFirm(firm.ID)
            );
        else if (Me.SelfFirmMemberInfos.Count > 1)
            WindowWarning.Open(Words("ChairManQuitWarning"), "", false);
        else
            Confirm(
                Words("ConfirmDestoryFirm"),
                MultiStringHelper.Format("LastOneQuitWarning", TypedText.Harmless(firm.Name), GuildRules.QuitHours),
                () => Netware.Instance.RequireDissolveFirm(firm.ID)
            );

        static void Confirm(string question, string detail, Action yes) =>
            SystemUIHelper.CreateWarning(question, detail, true, null, yes, onloaded: WindowWarning.AboutLoss);
    }

    public void OnClickBadge()
    {
        if (selfMemberInfo is { CanChangeBadgeIcon: true })
            WindowSelectBadge.Open();
    }

    public void OnClickRaiseMemberLimit() => WindowFloatup.Add(Words("FirendsInviteNotOpen"));

    public void OnClickBuyFirmMissionReinforceLimit() => PanelBuyFirmMissionAssistLimit.Open();

    /// <summary>Opens a member's menu. While a menu is open, a tap only closes it.</summary>
    public void OnClickMember(ListItemFirmMember cell)
    {
        if (!_menu.HoldsCell && selfMemberInfo is { } self && cell.Member.UserID != self.UserID)
        {
            _menu.Popup(cell, self.Position);
            return;
        }
        cell.Unselect();
        _menu.Close();
    }
}
