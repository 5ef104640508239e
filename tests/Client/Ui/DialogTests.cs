namespace Morvex.Tests.Client;

/// <summary>What the shared windows do with the player's answers.</summary>
public sealed class DialogTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static T Window<T>()
        where T : Component => UIManager.TryGetWindow<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} is not open.");

    /// <summary>Returns the texts of the visible toasts. The newest is last, and lowest on the screen.</summary>
    static string[] Toasts() =>
        [
            .. Window<WindowFloatup>()
                .Object.Children.Where(toast => toast.Active)
                .OrderByDescending(toast => toast.Rect.LocalPosition.Y)
                .Select(toast => toast.GetBelow<Text>()!.Value),
        ];

    [Fact]
    public void MissingCoinsAreTradedForGems()
    {
        using var entered = stage.Enter();
        var gamer = Me;
        (gamer.Coin, gamer.Currency) = (1000, 5);
        int done = 0;
        SystemUIHelper.CreateWarning_ExchangeMoney(1000, () => done++);
        Assert.Equal(1, done); // nothing is missing
        SystemUIHelper.CreateWarning_ExchangeMoney(1500, () => done++);
        stage.Settle();
        Assert.Equal("3", Window<UseGemConfirm>().costvalue.Value);
        Assert.True(Window<UseGemConfirm>().Title.Active);
        stage.Hand.Press(Key.Enter); // never spends
        Assert.Equal(5, gamer.Currency);
        stage.Hand.Click("UseGemConfirm/KBtn");
        Assert.Equal((1500, 2, 2), (gamer.Coin, gamer.Currency, done));
        SystemUIHelper.CreateWarning_ExchangeMoney(100_000, () => done++);
        stage.Settle();
        stage.Hand.Click("UseGemConfirm/KBtn");
        stage.Settle();
        Assert.Equal((1500, 2, 2), (gamer.Coin, gamer.Currency, done));
        Assert.True(Window<WindowWarning>().ShortText.Active);
    }

    /// <summary>Only the first new name is free, so only there does Enter send the request.</summary>
    [Theory, InlineData("GuildFound", false), InlineData("RenameFree", true), InlineData("RenameForGems", false)]
    public void EnterAfterANameSpendsNoGems(string sample, bool sends)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        Me.Currency = 1000;
        stage.Hand.Type("Bella");
        stage.Hand.Press(Key.Enter);
        Assert.Equal(sends, stage.Complaints.Exists(text => text.StartsWith("Request ")));
    }

    /// <summary>The payment isn't confirmed again, so Enter must not be enough for it.</summary>
    [Theory, InlineData(Key.Enter, 0), InlineData(Key.Space, 1)]
    public void EnterPaysNoBeans(Key key, int paid)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("PayWithPlayMoney")!);
        int asked = 0;
        Gamer.DelegateOnRequestPlatformPurchase.Add(_ => asked++);
        stage.World.Keyboard.Focus(Window<PlayMoneyDialog>().PayButton);
        stage.Hand.Press(key);
        Assert.Equal(paid, asked);
    }

    [Fact]
    public void AMillionCoinsFitTheTileThatPresentsThem()
    {
        using var entered = stage.Enter();
        GetItem.ShowGainCoin(1_120_000, null);
        stage.Settle(1);
        var amount = Window<GetItem>().Object.GetBelow<RewardCell>()!._txtCount;
        Assert.InRange(amount.Measure(float.PositiveInfinity).X, 1, amount.Object.Parent!.Get<RectTransform>()!.Size.X);
    }

    /// <summary>For example, a worker has points to give. The player may have given them before the news can be shown.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void NewsThatHadToWaitComesOnlyIfItIsStillTrue(bool holds)
    {
        using var entered = stage.Enter();
        SystemUIHelper.CreateWarning("first", "", false, null, null);
        stage.Settle();
        PanelAlart.CreateAlart("news", () => holds);
        stage.Settle();
        Assert.False(Shown());
        UIManager.TryCloseWindow<WindowWarning>();
        stage.Settle();
        Assert.Equal(holds, Shown());

        static bool Shown() => UIManager.TryGetWindow<PanelAlart>() is { MainItem.Object.Active: true };
    }

    /// <summary>A second team comes home, first while the empty banner is still there, then after it has closed.</summary>
    [Fact]
    public void TheSameNewsComesAgainAfterAWhile()
    {
        using var entered = stage.Enter();
        foreach (int later in (int[])[7, 20, 0])
        {
            PanelAlart.CreateAlart("a team is home");
            stage.Settle(1);
            Assert.True(Window<PanelAlart>().MainItem.Object.Active);
            for (int second = 0; second < later; second++)
            {
                DeviceClock.Instance.Offset += TimeSpan.FromSeconds(1);
                stage.World.Run(1, 1 / 15f);
            }
            Assert.Equal(later == 20, UIManager.TryGetWindow<PanelAlart>() == null);
        }
    }

    /// <summary>The key was meant for the text that the player was writing.</summary>
    [Fact]
    public void EnterClosesNothingUnreadThatComesByItself()
    {
        using var entered = stage.Enter();
        WindowWarning.Open("You have left the guild.", "", true);
        stage.World.RunUntil(() => UIManager.TryGetWindow<WindowWarning>() != null, 5);
        foreach (bool read in (bool[])[false, true])
        {
            stage.Hand.Press(Key.Enter);
            Assert.Equal(read, UIManager.TryGetWindow<WindowWarning>() == null);
            stage.World.Run(1);
        }
    }

    static ScrollView Longest(SceneObject window) => window.GetAllBelow<ScrollView>().MaxBy(view => view.Range.Y)!;

    /// <summary>A window begins at its top even if it was scrolled down when it was last closed.</summary>
    [Fact]
    public void AWindowBeginsAtItsTop()
    {
        using var entered = stage.Enter();
        var view = Longest(stage.Open(Sample.Find("FeverResult")!)[^1]);
        view.Offset = view.Range;
        Assert.True(view.Offset.Y > 0);
        UIManager.Instance!.CloseAllWindow();
        Assert.Equal(0, Longest(stage.Open(Sample.Find("FeverResult")!)[^1]).Offset.Y);
    }

    [Fact]
    public void TheNextLetterIsReadFromItsBeginning()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("Mail")!);
        var (mail, letters) = (Window<PanelMail>(), Me.Mails);
        foreach (var letter in letters)
            (letter.Content.Content, letter.Content.AttachedList) = (
                string.Join('\n', Enumerable.Repeat("Yours, and so on.", 60)),
                [.. Enumerable.Repeat(new GamerCommand(GamerCommandType.Add_Currency, 10), 20)]
            );
        var views = mail.theMailContent.Object.GetAllBelow<ScrollView>(inactiveToo: true);
        for (int i = 0; i < 2; i++)
        {
            mail.Select(letters[i].MailID);
            stage.Settle(0.5f);
            foreach (var view in views)
            {
                Assert.Equal(default, view.Offset);
                view.Offset = view.Range;
                Assert.NotEqual(default, view.Offset);
            }
        }
    }

    [Fact]
    public void TheShortCurtainActsOnceAlsoWhenNothingIsLeftToLoad()
    {
        using var entered = stage.Enter();
        int acts = 0;
        for (int visit = 1; visit <= 3; visit++)
        {
            ShortCurtain.Before(() => acts++);
            stage.Settle();
            Assert.Equal(visit, acts);
            Assert.Null(UIManager.TryGetWindow<ShortCurtain>());
        }
    }

    [Fact]
    public void AToastWhoseClockHasRunOnTakesThePlaceOfTheLast()
    {
        using var entered = stage.Enter();
        WindowFloatup.Open();
        do stage.Settle(1);
        while (Toasts().Length > 0);
        foreach (string text in (string[])["done in 10 s", "done in 9 s"])
        {
            WindowFloatup.Add(text, clock: true);
            stage.Settle(0.3f);
        }
        Assert.Equal(["done in 9 s"], Toasts());
        WindowFloatup.Add("axe: begun", about: "axe");
        WindowFloatup.Add("hat: begun", about: "hat");
        stage.Settle(0.6f);
        WindowFloatup.Add("lute: begun", about: "lute");
        stage.Settle(0.6f);
        Assert.Equal("lute: begun", Toasts().Single(text => text.EndsWith("begun")));
    }

    [Fact]
    public void ToastsInARowKeepApartAndAllGo()
    {
        using var entered = stage.Enter();
        WindowFloatup.Open();
        do stage.Settle();
        while (Toasts().Length > 0); // what other tests have left waiting
        foreach (string text in (string[])["one", "two", "three", "four"])
            WindowFloatup.Add(text);
        float least = float.MaxValue;
        int most = 0;
        for (int i = 0; i < 250; i++)
        {
            stage.World.Frame(0.02f);
            var heights = Window<WindowFloatup>()
                .Object.Children.Where(toast => toast.Active)
                .Select(toast => toast.Transform.LocalPosition.Y)
                .Order()
                .ToList();
            most = Math.Max(most, heights.Count);
            for (int n = 1; n < heights.Count; n++)
                least = Math.Min(least, heights[n] - heights[n - 1]);
        }
        Assert.Equal(4, most);
        Assert.InRange(least, 50, 60); // a toast's height
        Assert.Empty(Toasts());
    }

    [Fact]
    public void ASecondClickSaysTheSameOnceAndNoToastCoversTheWayOn()
    {
        using var entered = stage.Enter();
        WindowFloatup.Open();
        do stage.Settle();
        while (Toasts().Length > 0);
        for (int click = 0; click < 3; click++)
        {
            WindowFloatup.Add("locked");
            stage.Settle(0.4f);
        }
        Assert.Equal(["locked"], Toasts());

        UnlockFirmFunc.Open();
        stage.Settle(3);
        var hint = Window<UnlockFirmFunc>()._txtContinue.Rect;
        WindowFloatup.Add("news");
        stage.Settle(0.5f);
        var toast = Window<WindowFloatup>().Object.Children.Last(toast => toast.Active).Rect;
        Assert.True(Lowest(toast) > Lowest(hint) + hint.Size.Y);
        UIManager.TryCloseWindow<UnlockFirmFunc>();

        static float Lowest(RectTransform thing)
        {
            Span<System.Numerics.Vector3> corners = stackalloc System.Numerics.Vector3[4];
            thing.WorldCorners(corners);
            return corners[0].Y;
        }
    }

    /// <summary>"Heroes: opens later" would mislead over the customer clicked next. A toast that comes with the window itself stays.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoOpensSomethingElseTakesNoOldToastAlong(bool pressed)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("Mail")!);
        WindowFloatup.Open();
        do stage.Settle();
        while (Toasts().Length > 0);
        WindowFloatup.Add("This is still locked, and will be for a good while yet.");
        stage.Settle(0.6f);
        if (pressed)
            stage.Hand.ClickHere();
        WindowWarning.Open("A customer", "", true);
        WindowFloatup.Add("new");
        stage.Settle(1);
        Assert.Equal(pressed ? 1 : 2, Toasts().Length);
    }

    [Theory, InlineData(99, "button.dull"), InlineData(100, "button.spend")]
    public void APriceBeyondThePurseLooksSoInEachMoney(int held, string style)
    {
        using var entered = stage.Enter();
        var player = Me;
        (player.Coin, player.Currency, player.MySplitDecorationInfo) = (held, held, new() { CoinCount = held });
        foreach (int money in (int[])[UseGemConfirm.Coins, UseGemConfirm.Gems, UseGemConfirm.SplitCoins])
        {
            UseGemConfirm.Open(100, "", null, null, money, null);
            stage.Settle();
            Assert.Equal(style, Window<UseGemConfirm>().KBtn.Style);
            UIManager.TryCloseWindow<UseGemConfirm>();
        }
    }

    /// <summary>The toast must cover neither the button to continue nor the text.</summary>
    [Fact]
    public void AToastCoversNoWordOfAnAnnouncement()
    {
        using var entered = stage.Enter();
        WindowFloatup.Open();
        do stage.Settle();
        while (Toasts().Length > 0);
        UnlockNewFurniture.Open(ConfigCache.RackSource[1], modal: false, unlock: false);
        stage.Settle(1);
        WindowFloatup.Add("Something else is finished.");
        stage.Settle(0.5f);
        var layer = Window<WindowFloatup>();
        var toast = layer.Rect.BoxOf(layer.Object.Children.Last(toast => toast.Active).Rect);
        foreach (var text in Window<UnlockNewFurniture>().Object.GetAllBelow<Text>())
            Assert.False(layer.Rect.BoxOf(text.Rect).Intersect(toast).Size is { X: > 0, Y: > 0 }, text.Value);
        UIManager.TryCloseWindow<UnlockNewFurniture>();
    }

    /// <summary>The window is empty except for a button that the toast's right end would touch, and one that leaves no room above.</summary>
    [Fact]
    public void AToastMovesAsideForAButtonThatItWouldTouch()
    {
        using var entered = stage.Enter();
        WindowFloatup.Open();
        do stage.Settle();
        while (Toasts().Length > 0);
        UnlockNewFurniture.Open(ConfigCache.RackSource[1], modal: false, unlock: false);
        stage.Settle(1);
        foreach (var part in Window<UnlockNewFurniture>().Object.Children)
            part.Active = false;
        WindowFloatup.Add("Plank With Ambition: work has begun.");
        stage.Settle(0.5f);
        var layer = Window<WindowFloatup>();
        var toast = layer.Object.Children.Last(toast => toast.Active).Rect;
        float middle = toast.LocalPosition.X;
        PutButton(toast.LocalPosition + new System.Numerics.Vector3(toast.Size.X / 2 + 20, 0, 0), new(60, 60));
        PutButton(toast.LocalPosition + new System.Numerics.Vector3(0, 90, 0), new(300, 90));
        stage.World.Run(0.4f, 0.02f);
        Assert.InRange(toast.LocalPosition.X, middle - 20, middle - 10);
        UIManager.TryCloseWindow<UnlockNewFurniture>();

        void PutButton(System.Numerics.Vector3 place, System.Numerics.Vector2 size)
        {
            var button = new SceneObject("button", Window<UnlockNewFurniture>().Object, flat: true);
            (button.Rect.SizeDelta, button.Rect.LocalPosition) = (size, place);
            button.Add<Text>().Value = "Furniture";
        }
    }

    [Fact]
    public void AWarningShowsNothingOfItsLastUse()
    {
        using var entered = stage.Enter();
        WindowWarning.Open("first", "more", true, null, null, "no", "yes", window =>
        {
            window.ShowSize(true, 3, 20, 18);
            window.SetAltImgOn(true);
            window.ShowBuffer("extra");
        });
        stage.Settle();
        Assert.Equal(SystemUIHelper.ColorRed, Window<WindowWarning>().MySize.Color);
        stage.Hand.Click("Tp2_Button1");
        string? order = null;
        WindowWarning.Open("second", null, false, () =>
            order = UIManager.TryGetWindow<WindowWarning>() == null ? "closed first" : "still open"
        );
        stage.Settle();
        var warning = Window<WindowWarning>();
        Assert.False(
            warning.Msize.Active
                || warning.AltImg.Active
                || warning.BufferText.Object.Active
                || warning.ShortText.Active
                || warning.Type2.Active
        );
        Assert.Equal("OK", warning.Tp1_Button_Info.Value);
        stage.Hand.Click("Tp1_Button");
        Assert.Equal("closed first", order);
    }

    [Fact]
    public void RewardsCanBePutAwayWhenTheLastHasLanded()
    {
        using var entered = stage.Enter();
        GamerCommand[] rewards = [.. Enumerable.Range(1, 5).Select(count => new GamerCommand(GamerCommandType.Add_Coin, count))];
        int closed = 0;
        GetItem.Open(rewards, false, false, null);
        GetItem.ShowGainCoin(7, () => closed++); // waits for the first
        stage.Settle(0);
        stage.World.Run(1.4f, 0.05f);
        var popup = Window<GetItem>();
        popup.CloseMe();
        Assert.False(popup.continueitem.Active);
        stage.World.Run(0.2f, 0.05f);
        Assert.True(popup.continueitem.Active);
        Assert.Equal(305, popup.leftgroup.Width);
        popup.CloseMe();
        stage.Settle();
        Assert.Equal(["×7"], Window<GetItem>().Object.GetAllBelow<RewardCell>().Select(cell => cell._txtCount.Value));
        Window<GetItem>().CloseMe();
        Assert.Equal(1, closed);
        Assert.Null(UIManager.TryGetWindow<GetItem>());
    }

    [Fact]
    public void ToastsComeOneAfterAnother()
    {
        using var entered = stage.Enter();
        foreach (string text in (string[])["a", "a", "b", "a"])
            WindowFloatup.Add(text);
        stage.World.Frame(0.01f);
        Assert.Equal(["a"], Toasts());
        stage.World.Run(0.55f, 0.05f);
        Assert.Equal(["a", "b"], Toasts());
        stage.World.Run(0.5f, 0.05f);
        Assert.Equal(["a", "b", "a"], Toasts());
        stage.World.Run(0.8f, 0.05f);
        Assert.Equal(["b", "a"], Toasts());
        stage.World.Run(2, 0.05f);
        Assert.Empty(Toasts());
        for (int i = 0; i < 40; i++)
            WindowFloatup.Add($"{i}");
        stage.World.Run(0.55f, 0.05f);
        Assert.Equal(["10", "11"], Toasts()); // at most 30 can wait
    }

    [Fact]
    public void PopupsOfTheQueueWaitForEachOther()
    {
        using var entered = stage.Enter();
        var shown = new List<string>();
        foreach (string name in (string[])["a", "b", "c"])
            SystemUIHelper.AppendShowModalUIAction(() => shown.Add(name));
        Assert.Equal(["a"], shown);
        SystemUIHelper.OnModalUIDone();
        SystemUIHelper.OnModalUIDone();
        Assert.Equal(["a", "b", "c"], shown);
        Assert.True(SystemUIHelper.b_showingModalUI());
        SystemUIHelper.OnModalUIDone();
        Assert.False(SystemUIHelper.b_showingModalUI());
    }

    [Theory]
    [InlineData(1334, 750, 1334, 0)]
    [InlineData(1334, 1000, 1334, 125)]
    [InlineData(1920, 1080, 1334, 0.5)]
    [InlineData(1920, 1040, 1385, 0.5)]
    [InlineData(2160, 1080, 1500, 0)]
    [InlineData(1366, 660, 1553, 0.5)]
    [InlineData(2340, 1080, 1625, 0)]
    [InlineData(3440, 1440, 1792, 0.5)]
    public void TheDesignFitsEveryScreen(int width, int height, float design, float bar)
    {
        using var host = new Brevatis.Framework.Host();
        using var entered = host.Enter();
        Brevatis.Framework.Log.Instance.Output = null;
        var world = new World(new NullRenderer(width, height), new ScriptedDevice());
        Template
            .Parse(
                "fit",
                """<Group is="Canvas"><Group is="FillScreen"><Image id="DT" /><Image id="DB" /></Group><Group name="layer" is="ScreenStretch" /></Group>""",
                _ => null
            )
            .Make(world.Main);
        world.Frame(0);
        Assert.Equal((design, 750), (GlobalVar.designwidth, GlobalVar.designheight));
        Assert.Equal(bar, world.FindAll<FillScreen>()[0].DT.Size.Y, 0.01f);
        Assert.Equal(new(design, 750), world.FindAll<ScreenStretch>()[0].Rect.Size);
    }

    [Fact]
    public void AParkedScreenComesBackToItsPlace()
    {
        using var entered = stage.Enter();
        var window = Window<WindowFloatup>().Object;
        var before = window.Transform.LocalPosition;
        TmpMoveOutScreen.DoHide(window, true);
        TmpMoveOutScreen.DoHide(window, true);
        stage.World.Run(0.2f);
        Assert.True(window.Transform.LocalPosition.X > 1e9);
        TmpMoveOutScreen.DoHide(window, false);
        Assert.Equal(before, window.Transform.LocalPosition);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("ab", 2)]
    [InlineData("店铺", 4)]
    [InlineData("a?", 3)]
    public void NamesTakeThisMuchRoom(string name, int length) => Assert.Equal(length, SystemUIHelper.getStringLength(name));
}
