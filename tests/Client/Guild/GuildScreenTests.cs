namespace Morvex.Tests.Client;

/// <summary>How the windows of guild, chat and mail react when something changes while they're open.</summary>
public sealed class GuildScreenTests(SampleStage stage) : IClassFixture<SampleStage>
{
    void Show(string sample) => stage.Open(Sample.Find(sample)!);

    [Theory, InlineData("GuildMemberMenu"), InlineData("GuildApplications"), InlineData("MissionChoosing"), InlineData("MissionResult")]
    public void WhoLosesHisGuildSeesNothingOfIt(string sample)
    {
        using var entered = stage.Enter();
        Show(sample);
        Me.SetSelfFirmInfo(null, []);
        stage.World.Run(1);
        Assert.DoesNotContain(UIManager.Instance!.OpenedWindows, window => window.Type != typeof(WindowFloatup));
        Assert.Empty(stage.Complaints);
    }

    [Fact]
    public void ADoubleClickAppliesOnce()
    {
        using var entered = stage.Enter();
        Show("GuildSearch");
        stage.Hand.DoubleClick(stage.Hand.FindReachable("_objApply")!);
        Assert.Single(stage.Complaints, text => text.StartsWith($"Request {CSMsgID.ApplyForFirmMember} "));
    }

    [Fact]
    public void ANumberMayBePastedWithWhatStoodAroundIt()
    {
        using var entered = stage.Enter();
        Show("GuildSearch");
        var search = stage.World.FindAll<PanelFirmSearch>().Single();
        search._inputSearch.Value = $" {Me.CandidateFirms![0].Info.ShowID} ";
        search.OnClickSearch();
        Assert.Contains(stage.Complaints, text => text.StartsWith($"Request {CSMsgID.SearchFirm} "));
        Assert.False(search._titleSearched.Active); // there may be no such guild
        new Routes()[GuildMessages.SearchedFirm.Id](GuildMessages.SearchedFirm.Pack(true, Me.CandidateFirms[0]));
        Assert.True(search._titleSearched.Active);
        Assert.Single(Me.CandidateFirms);
    }

    /// <summary>Otherwise the guilds listed below would look like results, and a click would join one.</summary>
    [Fact]
    public void WhoMistypesANumberTypesItAnewAboveTheSameList()
    {
        using var entered = stage.Enter();
        Show("GuildSearch");
        var search = stage.World.FindAll<PanelFirmSearch>().Single();
        search._inputSearch.Focus();
        stage.Hand.Type("S1");
        stage.Hand.Press(Key.Enter);
        Assert.False(search._titleSearched.Active);
        stage.Hand.Type("S2");
        Assert.Equal("S2", search._inputSearch.Value);
    }

    [Fact]
    public void WhoSaysNothingThatCanBeSeenIsAskedForWords()
    {
        using var entered = stage.Enter();
        Show("ChatMenu");
        WindowChat.Instance!._inputChating.Value = " \u200B";
        WindowChat.Instance.HandleClickSend();
        Assert.DoesNotContain(stage.Complaints, text => text.StartsWith($"Request {CSMsgID.Chat} "));
    }

    /// <summary>The message may be sent with Enter or with the button.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoHasWrittenTooMuchInTheChatShortensIt(bool withKeys)
    {
        using var entered = stage.Enter();
        Show("ChatMenu");
        var field = WindowChat.Instance!._inputChating;
        field.Focus();
        stage.Hand.Type(new string('a', ChatRules.LineWidth + 1));
        stage.Hand.Press(Key.Left);
        if (withKeys)
            stage.Hand.Press(Key.Enter);
        else
            stage.Hand.Click("Send");
        stage.Settle(1);
        stage.Hand.Press(Key.Enter);
        stage.Settle(0.5f);
        stage.Hand.Press(Key.Backspace);
        Assert.Equal(ChatRules.LineWidth, field.Value.Length);
    }

    /// <summary>"Accept all" includes players who were already refused, and the server no longer knows about them.</summary>
    [Fact]
    public void WhoWasRefusedStaysRefusedWhenAllOthersAreAccepted()
    {
        using var entered = stage.Enter();
        Show("GuildApplications");
        var row = stage.World.FindAll<ListItemFirmMemberApplication>().Find(row => row._objOptions.Active)!;
        int guild = Me.SelfFirmInfo!.ID,
            applicant = Me.MemberApplicationsWithResult[0].Application.UserID;
        Me.UpdateFirmMemberApplicationResult(FirmMemberApplicationResult.Refuse, guild, applicant);
        Me.UpdateFirmMemberApplicationResult(FirmMemberApplicationResult.Expired, guild, applicant);
        Assert.Equal([false, true, false], row._objResults.Select(mark => mark.Active));
    }

    [Fact]
    public void EscapeTakesBackTheQuestionAndLeavesTheStoreOpen()
    {
        using var entered = stage.Enter();
        Show("GuildStore");
        FirmStore.getInstance()!.BuyBox();
        new SceneObject("Keys").Add<QuitGame>();
        stage.Hand.Press(Key.Escape);
        stage.Settle();
        Assert.False(FirmStore.getInstance()?.WarningBox.Active);
    }

    [Theory, InlineData("ChatMenu"), InlineData("ChatEmojis"), InlineData("GuildMemberMenu")]
    public void EscapeClosesAMenuBeforeItsWindow(string sample)
    {
        using var entered = stage.Enter();
        Show(sample);
        var window = UIManager.Instance!.TopWindow!.WindowInst!;
        new SceneObject("Keys").Add<QuitGame>();
        stage.Hand.Press(Key.Escape);
        stage.Settle();
        Assert.Same(window, UIManager.Instance.TopWindow?.WindowInst);
        Assert.DoesNotContain(window.GetAllBelow<IStepsBack>(), part => part.StepBack());
        stage.Hand.Press(Key.Escape);
        stage.Settle();
        Assert.NotSame(window, UIManager.Instance.TopWindow?.WindowInst);
    }

    /// <summary>Another leader changes the notice while this one has the focus in the field.</summary>
    [Theory, InlineData("", Key.Enter, "new"), InlineData("half a sent", Key.Escape, "new"), InlineData("mine", Key.Enter, "mine")]
    public void ANoticeIsPublishedOnlyWhenItWasChangedAndConfirmed(string typed, Key last, string shown)
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        new SceneObject("Keys").Add<QuitGame>();
        var field = WindowFirm.Instance!._panelMyFirm._inputNotice;
        field.Focus();
        Me.SetFirmNotice("new");
        if (typed != "")
            stage.Hand.Type(typed);
        stage.Hand.Press(last);
        stage.Settle();
        Assert.Equal((shown, false), (field.Value, field.Focused));
        Assert.Equal(shown == typed, stage.Complaints.Exists(text => text.StartsWith($"Request {CSMsgID.EditFirmNotice} ")));
        Assert.NotNull(WindowFirm.Instance);
    }

    [Fact]
    public void TheXLeadsOutOfANoticeThatIsHalfWritten()
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        var window = WindowFirm.Instance!;
        stage.Hand.Click(window._panelMyFirm._inputNotice.Object);
        stage.Hand.Type("half a sent");
        stage.Hand.Click(window.Object.GetAllBelow<Button>().Find(button => button.Style == "close")!.Object);
        stage.Settle();
        Assert.Null(WindowFirm.Instance);
        Assert.DoesNotContain(stage.Complaints, text => text.StartsWith($"Request {CSMsgID.EditFirmNotice} "));
    }

    /// <summary>A dialog, a lost connection or the end of the game may interrupt the player while they're writing.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhatComesByItselfPublishesNoHalfNotice(bool gameEnds)
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        var field = WindowFirm.Instance!._panelMyFirm._inputNotice;
        field.Focus();
        stage.Hand.Type("half");
        WindowWarning.Open("News!", "", true);
        stage.Settle(1);
        stage.Hand.Type(" unheard");
        stage.Hand.Click(UIManager.TryGetWindow<WindowWarning>()!.Tp1_Button.Object);
        stage.Settle(1);
        stage.Hand.Type(" a sentence");
        WindowWarning.Open("More news!", "", true);
        stage.Settle(1);
        stage.Hand.Press(Key.Tab);
        WindowFirm.Instance!.UpdateShow(); // as when somebody joins
        stage.Hand.Press(Key.Enter);
        stage.Settle(1);
        stage.Hand.Type(" more");
        Assert.Equal("half a sentence more", field.Value);
        if (gameEnds)
            WindowFirm.Instance!.Object.DestroyNow();
        UIManager.Instance!.CloseAllWindow(typeof(WindowFirm));
        stage.Settle();
        Assert.DoesNotContain(stage.Complaints, text => text.StartsWith($"Request {CSMsgID.EditFirmNotice} "));
    }

    [Fact]
    public void ANoticeCanBeTakenBackBeforeTheRealmHasAnswered()
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        var field = WindowFirm.Instance!._panelMyFirm._inputNotice;
        foreach (string notice in (string[])["a slip", field.Value])
        {
            field.Focus();
            stage.Hand.Type(notice);
            stage.Hand.Press(Key.Enter);
        }
        Assert.Equal(2, stage.Complaints.Count(text => text.StartsWith($"Request {CSMsgID.EditFirmNotice} ")));
    }

    [Fact]
    public void WhatAFormerGuildSaidIsForgotten()
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        ChatMgr.Instance.AddChatInfos(ChatChannel.Firm, [new() { GamerID = 2, SaidTimeInTicks = 1 }]);
        Me.SetSelfFirmInfo(null, []);
        Assert.Empty(LocalPlayer.GetCachedChatInfos(ChatChannel.Firm));
    }

    [Fact]
    public void TheMenuOfAMemberGoesWithHim()
    {
        using var entered = stage.Enter();
        Show("GuildMemberMenu");
        var menu = WindowFirm.Instance!._panelMyFirm._menu;
        Assert.True(menu is { Object.Active: true, _btnDemote.Active: true, _btnKickout.Active: false });
        Me.RemoveFirmMember(2);
        stage.World.Run(1);
        Assert.False(menu.Object.Active);
    }

    [Fact]
    public void WhoJoinsBehindAnotherPageIsInTheListAfterwards()
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        var window = WindowFirm.Instance!;
        window._tabs.DoSelect(1);
        Me.SetSelfFirmInfo(Me.SelfFirmInfo, [.. Me.SelfFirmMemberInfos, new() { UserID = 98 }, new() { UserID = 99 }]);
        window._tabs.DoSelect(0);
        stage.World.Run(1);
        var shown = window.Object.GetAllBelow<ListItemFirmMember>().Where(cell => cell.Running).Select(cell => cell.Member.UserID);
        Assert.Equal(Me.SelfFirmMemberInfos.Select(member => member.UserID).Order(), shown.Order());
    }

    /// <summary>The member's own profile may be a few minutes old.</summary>
    [Fact]
    public void AMemberSeesTheLevelThatHeHasJustReached()
    {
        using var entered = stage.Enter();
        Show("GuildOwn");
        Me.Exp = GamerLevelHelper.LevelToExp(Me.Level + 1);
        WindowFirm.Instance!.UpdateShow();
        var row = WindowFirm.Instance.Object.GetAllBelow<ListItemFirmMember>().Single(cell => cell.Running && cell._objSelf.Active);
        Assert.Equal(Me.Level, row.mylevel);
    }

    [Fact]
    public void TheMailboxsFlagStaysUpForAPresent()
    {
        using var entered = stage.Enter();
        var letter = new MailInfo
        {
            Content = new() { ID = 1, AttachedList = [new(GamerCommandType.Add_Currency, 10)] },
        };
        Me.SetMails([letter]);
        letter.SetRead();
        Assert.True(Me.HasNewMail);
        letter.SetRecvAttached();
        Assert.False(Me.HasNewMail);
    }

    [Fact]
    public void ALetterThatExpiresWhileItIsReadGivesWayToTheNext()
    {
        using var entered = stage.Enter();
        Show("Mail");
        var (window, open, next) = (UIManager.TryGetWindow<PanelMail>()!, Me.Mails[0], Me.Mails[1]);
        open.Content.ExpiredTime = SystemClock.UtcNow.AddSeconds(2);
        Me.SetMails(Me.Mails);
        SystemClock.Instance.setLocalTimeOffset(SystemClock.UtcNow.AddSeconds(3), SystemClock.Server_Span);
        stage.World.Run(2);
        Assert.Equal((null, next.Content.Title), (Me.GetMail(open.MailID), window.theMailContent.Title.Value));
    }

    [
        Theory,
        InlineData(0.1, 0, true),
        InlineData(0.3, 0, false),
        InlineData(0.4, 1, true),
        InlineData(0.95, 2, false),
        InlineData(1, -1, false)
    ]
    public void TheWagonIsWhereTheClockSays(double travelled, int portal, bool waits)
    {
        using var entered = stage.Enter();
        var (row, begin) = (ConfigCache.FirmMissionConfig.Missions[0], SystemClock.UtcNow);
        var mission = new FirmMissionInfo
        {
            Source = row,
            BeginTime = begin,
            EndTime = begin.AddSeconds(row.Duration),
        };
        var leg = MissionLeg.At(mission, begin.AddSeconds(travelled * row.Duration));
        Assert.Equal((portal, waits), (leg?.Portal ?? -1, leg?.Waits ?? false));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AMissionsEndCountsNoRestThatATownBonusSpares(bool spared)
    {
        using var entered = stage.Enter();
        if (spared)
            Me.AddBuffer(new() { Type = BufferType.AutoHealHero, EndTime = SystemClock.UtcNow.AddHours(1) });
        Show("MissionReward");
        var rest = UIManager.TryGetWindow<WindowGetFirmMissionReward>()!._txtMissionHeroRestTime;
        Assert.Equal(spared, rest.Label.Value == Words("Hero_isNormal"));
    }

    [Fact]
    public void TheChatShowsEachLineOnceAndATimeAfterEachSilence()
    {
        var transcript = new ChatTranscript();
        Assert.True(transcript.Add([Line(1, 0), Line(2, 0), Line(1, 30), Line(1, 61)]));
        Assert.False(transcript.Add([Line(2, 0), Line(1, 61)]));
        Assert.Equal([0, 1, 2, 1, 0, 1], transcript.Rows.Select(row => row.GamerID));

        static ChatInfo Line(int speaker, int minute) => new() { GamerID = speaker, SaidTimeInTicks = minute * TimeSpan.TicksPerMinute };
    }

    [Fact]
    public void ADamagedCacheDoesNotKeepTheChatShut()
    {
        using var entered = stage.Enter();
        LocalPlayer.SetCachedChatInfos(
            ChatChannel.Public,
            [
                new()
                {
                    GamerID = 2,
                    Content = "Still here",
                    ExpressionID = -1,
                    SaidTimeInTicks = long.MaxValue,
                },
            ]
        );
        LocalPlayer.SetCachedChatInfoCount(ChatChannel.Public, int.MaxValue);
        Host.Set(new ChatMgr());
        stage.Open(new("Chat", WindowChat.Open, [], []));
        Assert.Contains(WindowChat.Instance!.CurChanelInfo, row => row.Content == "Still here");
        Assert.DoesNotContain(stage.Complaints, text => !text.StartsWith("Request "));
    }
}
