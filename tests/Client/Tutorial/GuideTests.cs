/*
 * Plays guide steps on a sample stage and checks when the guide window shows, what it points at
 * and which clicks carry it on. Many tests queue steps with TeachguideMgr and add markers to a
 * board under the window root, so the order in which steps and markers appear is part of what is
 * tested. Others open windows or saved samples and check where the speech stands, and the last one
 * compares the guide tables with the source text. The stage and the managers are shared between
 * tests, so each test enters the stage first and holds the returned value until it ends.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Morvex.Tests.Client;

/// <summary>Steps of guides find their markers, and lose them, as windows come and go.</summary>
public sealed partial class GuideTests(SampleStage stage) : IClassFixture<SampleStage>
{
    /// <summary>
    /// The window is looked up again at each use. The exclamation mark only quiets the compiler: if
    /// the window doesn't exist, a test fails here with a null reference.
    /// </summary>
    static TeachGuide Window => UIManager.TryGetWindow<TeachGuide>()!;

    /// <summary>
    /// Entering comes first, then the manager is initialised, and a tenth of a second runs before
    /// the test begins. The caller owns the result and must dispose of it, which the tests do with
    /// a using declaration.
    /// </summary>
    IDisposable Enter()
    {
        var entered = stage.Enter();
        TeachguideMgr.Instance.Init();
        stage.Settle(0.1f);
        return entered;
    }

    /// <summary>
    /// A state is stored as one bit, so a state numbered 3 becomes 1 &lt;&lt; 3 = 8. Zero needs its
    /// own case, because 1 &lt;&lt; 0 would give 1 and demand a state where none was asked for.
    /// </summary>
    static TeachStepData Step(string marker, int id = 0, string click = "", TeachUnitState state = 0) =>
        new()
        {
            CopyItemName = marker,
            CopyItemID = id,
            OptFuncName = click,
            CopyItemState = state == 0 ? 0 : 1 << (int)state,
        };

    /// <summary>Starts a guide that isn't in the tables.</summary>
    static TeachGuideInfo Queue(params TeachStepData[] steps)
    {
        // Each call makes a new guide object with the same id of -1, so two queued guides are told
        // apart by object and not by id. The caller keeps the result to add or remove steps later.
        var guide = new TeachGuideInfo { SourceID = -1 };
        // The manager hears of the guide only through its steps, so a call without steps registers
        // nothing.
        foreach (var step in steps)
            TeachguideMgr.Instance.AddActiveGuideStep(guide, step);
        return guide;
    }

    /// <summary>
    /// The name and id are set after the component has been added, so a marker exists for a moment
    /// without them. Steps find it by these two values.
    /// </summary>
    TeachGuideUnit Marker(string name, int id = 0, SceneObject? below = null)
    {
        // Markers created without a parent each get a board of their own. Tests that switch off,
        // move or destroy the parent must pass in a board they hold.
        below ??= Board();
        var unit = new SceneObject(name, below, flat: true).Add<TeachGuideUnit>();
        (unit.MyUnitName, unit.MySubID) = (name, id);
        // One frame runs here so that callers can check the window straight after creating a
        // marker.
        stage.World.Frame(0.1f);
        return unit;
    }

    /// <summary>
    /// The board stands in for a game window: it hangs under the root for normal windows and has
    /// the raycast group through which a test can take the pointer away from it.
    /// </summary>
    static SceneObject Board()
    {
        var board = new SceneObject("board", UIManager.Instance!.normalRoot, flat: true);
        board.Add<RaycastTargetGroup>();
        return board;
    }

    /// <summary>The bench is built while the guide is still waiting, before anybody speaks of it.</summary>
    [Fact]
    public void NobodyIsSentToDoWhatIsDone()
    {
        using var entered = Enter();
        var benches = Me.DetailData.WorkBenchInfos;
        // The bench must be missing when the step is queued, otherwise its condition would be
        // false from the start and the later change would not be tested.
        benches.RemoveAll(bench => bench.DataID == 1);
        var story = ConfigCache.TalkConfig.Talks.GetBySourceID(58)!;
        Assert.Equal(["TalkSrc_58_0"], story.LinesFor(Me).Select(line => line.Words));
        var step = Step("bench");
        step.If = "!Has_Bench(1)";
        Queue(step);
        // This turns the condition from true to false while the step is waiting. The marker comes
        // only afterwards, so a step judged just once, when it was queued, would wrongly show now.
        benches.Add(new() { DataID = 1 });
        Marker("bench");
        Assert.False(Window.IsShowing);
        Assert.Equal(["TalkSrc_58_1"], story.LinesFor(Me).Select(line => line.Words));
    }

    [Fact]
    public void AStepWaitsForItsMarkerAndComesBackWithIt()
    {
        using var entered = Enter();
        var step = Step("chest");
        Queue(step);
        Assert.False(Window.IsShowing);
        var board = Board();
        var marker = Marker("chest", below: board);
        // Both sides are checked: the window must have taken this step and also this very marker.
        Assert.True(Window.IsUsing(step) && Window.IsUsing(marker));
        board.Get<RaycastTargetGroup>()!.DisableAndCacheRaycastTarget(); // another window takes the pointer
        Assert.False(Window.IsShowing);
        board.Get<RaycastTargetGroup>()!.RestoreCachedRaycastTarget();
        Assert.True(Window.IsUsing(step));
        // The marker goes with its parent, so the window must let go of a target that no longer
        // exists.
        board.DestroyNow();
        Assert.False(Window.IsShowing);
    }

    /// <summary>Speeches must not cover anything to read, even if it can't be clicked: a list of materials, for example, or somebody's tastes.</summary>
    [Fact]
    public void ASpeechLeavesInSightWhatThereIsToRead()
    {
        using var entered = Enter();
        var board = Board();
        var list = new SceneObject("list", board, flat: true).Add<Image>();
        list.Sprite = Styles.Instance.Sprite("icon.coin");
        list.Rect.SetSize(new(600, 260));
        list.Rect.LocalPosition = new(-350, -240, 0);
        Marker("shelf", below: board).Rect.LocalPosition = new(500, 340, 0);
        // The text is asked for at the left, while the list has negative coordinates and the
        // marker positive ones. The wish for a side therefore competes with the list for room.
        var step = Step("shelf");
        (step.GuideText, step.TextAtLeftSide) = ("Guide2", true);
        Queue(step);
        stage.Settle(0.5f);
        // Both boxes are converted to the board's space before they are intersected, as boxes from
        // different parents can't be compared. They overlap only if width and height are both
        // positive: 120 by 0 merely touches and passes, 120 by 5 fails.
        var read = board.Rect.BoxOf(list.Rect).Intersect(board.Rect.BoxOf(Window.LeftGuide.Tip.Rect)).Size;
        Assert.False(read is { X: > 0, Y: > 0 }, $"{read} is covered");
    }

    /// <summary>The window is only as high as its few items, and the speech appears in the same frame.</summary>
    [Fact]
    public void ASpeechAboutAShortListLeavesItInSight()
    {
        using var entered = Enter();
        stage.Open(Sample.Find("HeroGear")!);
        var player = Me;
        // No step is queued in this test, so the guide has to come from opening the window. The
        // player therefore starts with an empty list of guide records.
        player.InitTeachInfos([]);
        var hero = player.DetailData.HeroInfos[0];
        var pieces = player.GetEquipmentsByTypes(hero.Source!.GetCanEquipTypes(0), false, true, true);
        // Three pieces keep the list short. The range throws if the sample has fewer than three
        // that fit the hero.
        player.SyncEquipments(pieces[..3]);
        NewWindowEquipSelectForHero.Open(hero.DataID, 0);
        stage.Settle(0.5f);
        Assert.True(Window.IsShowing);
        // The list is taken to be the parent of the first cell found, so the test also fails if
        // the window has no cells.
        var (list, speech) = (stage.World.FindAll<NewSelectEquipCell>()[0].Object.Parent!.Rect, Window.LeftGuide.Tip.Rect);
        var read = Window.Rect.BoxOf(list).Intersect(Window.Rect.BoxOf(speech)).Size;
        Assert.False(read is { X: > 0, Y: > 0 }, $"{read} is covered");
    }

    /// <summary>After "Fetch them from this list", a click on the framed button should open the list.</summary>
    [Fact]
    public void ATapOnWhatTheLastWordsAreAboutUsesIt()
    {
        using var entered = Enter();
        var marker = Marker("list");
        // The marker is as large as the button inside it, so the frame around the marker encloses
        // the whole button.
        marker.Rect.SetSize(new(160, 40));
        var button = new SceneObject("button", marker.Object, flat: true).Add<Button>();
        button.Object.Add<TouchArea>();
        button.Rect.SetSize(new(160, 40));
        int clicks = 0;
        button.Click.Add(() => clicks++);
        var step = Step("list");
        (step.GuideText, step.DarkScreen) = ("Guide2", true);
        Queue(step);
        stage.Settle(0.5f);
        // Neither the marker nor the button has been moved from its default place, so the middle
        // of the screen is where both are expected.
        stage.Hand.MoveTo(new System.Numerics.Vector2(stage.World.Renderer.Width, stage.World.Renderer.Height) / 2);
        stage.Hand.ClickHere();
        // One click has to do two things: press the button exactly once and end the last speech.
        Assert.Equal((1, false), (clicks, Window.IsShowing));
    }

    /// <summary>"Click to continue" means anywhere, even where the step doesn't cover the screen.</summary>
    [Fact]
    public void AClickOnTheGroundTurnsASpeechOver()
    {
        using var entered = Enter();
        Marker("list");
        var step = Step("list", click: "DirectPass");
        step.GuideText = "Guide2";
        Queue(step);
        stage.Settle(0.5f);
        Assert.True(Window.IsShowing);
        // This point is 20 pixels from the edge of the screen, well away from the marker, so the
        // click can't count as a click on the marked object.
        stage.Hand.MoveTo(new System.Numerics.Vector2(stage.World.Renderer.Width / 2f, 20));
        stage.Hand.ClickHere();
        Assert.False(Window.IsShowing);
    }

    [Fact]
    public void ACellThatShowsSomethingElseIsAnotherMarker()
    {
        using var entered = Enter();
        var board = Board();
        var first = Marker("cell", 7, board);
        var second = Marker("cell", 8, board);
        Queue(Step("cell", 7));
        Assert.True(Window.IsUsing(first));
        // The step wants id 7. The first cell changes from 7 to 9 and the second from 8 to 7, so
        // the window must drop one and take the other. No frame runs between a change and its
        // check, so setting the id has to be enough.
        first.MySubID = 9;
        Assert.False(Window.IsShowing);
        second.MySubID = 7;
        Assert.True(Window.IsUsing(second));
    }

    [Fact]
    public void APooledCellOutOfSightGivesWay()
    {
        using var entered = Enter();
        var board = Board();
        // The hidden cell is created first and has the same name and id as the visible one. Taking
        // simply the first match would point the guide at something nobody can see.
        Marker("cell", below: board).Object.Active = false;
        var seen = Marker("cell", below: board);
        Queue(Step("cell"));
        Assert.True(Window.IsUsing(seen));
    }

    [Fact]
    public void AMarkerMustCarryTheStateWhenItComes()
    {
        using var entered = Enter();
        var step = Step("hero", state: TeachUnitState.WaitingHireHero);
        Queue(step);
        var marker = Marker("hero");
        // The state arrives after the marker has already been looked at, and gaining it does not
        // by itself bring up the step.
        marker.SetSatifyState(TeachUnitState.WaitingHireHero);
        Assert.False(Window.IsShowing);
        // Changing the id makes the marker count as newly arrived, and now it carries the state.
        // The step has id 0 and still accepts a marker with id 3.
        marker.MySubID = 3;
        Assert.True(Window.IsUsing(step));
    }

    [Fact]
    public void OneStepIsShownAtATimeThoseOfTheSameGuideFirst()
    {
        using var entered = Enter();
        // With empty marker names, none of the three steps has to wait for anything, so only the
        // order of the queue decides which is shown.
        TeachStepData shown = Step(""),
            other = Step(""),
            next = Step("");
        var guide = Queue(shown);
        Queue(other);
        // This step is added last but belongs to the guide already on show. The steps arrive as
        // shown, other, next and must appear as shown, next, other.
        TeachguideMgr.Instance.AddActiveGuideStep(guide, next);
        Assert.True(Window.IsUsing(shown));
        TeachguideMgr.Instance.RemoveActiveGuideStep(guide, shown);
        Assert.True(Window.IsUsing(next));
        // Called without a step, this drops the guide with all it has left, which makes room for
        // the other guide.
        TeachguideMgr.Instance.RemoveActiveGuideStep(guide);
        Assert.True(Window.IsUsing(other));
        TeachguideMgr.Instance.RemoveAllActiveGuides();
        Assert.False(Window.IsShowing);
    }

    /// <summary>The production slots move away while furniture is being edited, so a guide can't point at a finished item there.</summary>
    [Fact]
    public void NobodySpeaksOfWhatIsOutOfTheWay()
    {
        using var entered = Enter();
        var board = Board();
        Marker("slot", below: board);
        Queue(Step("slot", click: "slot"));
        // The first pass checks that nothing is hidden without cause, the second that the speech
        // goes away, and the third that it returns.
        foreach (bool away in (bool[])[false, true, false])
        {
            TmpMoveOutScreen.DoHide(board, away);
            stage.Settle(0.1f);
            // The speech is hidden by its scale and the step stays active, so the scale is checked
            // here and not IsShowing.
            Assert.Equal(!away, Window.Transform.LocalScale.X > 0);
        }
    }

    [Fact]
    public void TwelveWrongPressesOfferToSkip()
    {
        using var entered = Enter();
        Queue(Step("", click: "CraftItem"));
        // Eleven wrong presses must not yet bring up the skip button. The twelfth, after the loop,
        // must.
        for (int i = 0; i < 11; i++)
            Me.DoGuideClick("InnIconClick");
        Assert.False(Window.SkipObj.Active);
        Me.DoGuideClick("InnIconClick");
        Assert.True(Window.SkipObj.Active);
        // The right press still ends the step once skipping has been offered.
        Me.DoGuideClick("CraftItem");
        Assert.False(Window.IsShowing);
    }

    /// <summary>
    /// A speech about something in the scene, such as "This house, dear", makes no sense over the calendar. It hides until the calendar closes.
    /// </summary>
    [Fact]
    public void WhatStandsInTheSceneIsSpokenOfThere()
    {
        using var entered = Enter();
        WindowShopMain.Open();
        stage.Settle();
        Queue(
            new TeachStepData
            {
                GuideText = "Guide3",
                TextAtLeftSide = true,
                CamFocusItemName = "Workspace_2",
                OptFuncName = "DirectPass",
            }
        );
        stage.Settle();
        // The default scale is zero in every direction, which is how the window is hidden while
        // its step lives on.
        Assert.NotEqual(default, Window.Transform.LocalScale);
        WindowDailySign.Open(false);
        stage.Settle();
        Assert.Equal(default, Window.Transform.LocalScale);
        WindowDailySign.GetInstance()!.CloseMe();
        stage.Settle();
        Assert.NotEqual(default, Window.Transform.LocalScale);
    }

    /// <summary>The settings represent any window that a guide comments on. A click that only continues the speech must press nothing.</summary>
    [Theory]
    [InlineData(1, true), InlineData(2, false)]
    public void TheTapThatEndsASpeechPressesWhatTheHandHasGoneTo(int speeches, bool pressed)
    {
        // With one speech, the hand moves to the gift button for the only tap, which ends the
        // speech and also presses the button. With two, the hand is already there when the second
        // speech is tapped, so that tap only ends the speech, and the first tap only turns to the
        // next one. The dialog must then stay closed.
        using var entered = Enter();
        KeeperPage.OpenToSettings();
        stage.Settle();
        var button = stage.Hand.Find("KeeperPage/Gift")!.Rect;
        Queue([.. Enumerable.Range(0, speeches).Select(_ => new TeachStepData { GuideText = "Guide3", TextAtLeftSide = true })]);
        for (int speech = 0; speech < speeches; speech++)
        {
            stage.Settle();
            Assert.True(Window.IsShowing);
            stage.Hand.MoveTo(button.ToPixels(button.Box.Centre));
            stage.Hand.ClickHere();
        }
        stage.Settle();
        Assert.False(Window.IsShowing);
        Assert.Equal(pressed, UIManager.TryGetWindow<DialogExchangeGiftCode>() != null);
    }

    /// <summary>The next speech was already waiting, because an item was finished while the player read.</summary>
    [Fact]
    public void TheTapOnWhatASpeechHasFramedPressesItAlsoWhenAnotherFollows()
    {
        using var entered = Enter();
        KeeperPage.OpenToSettings();
        stage.Settle();
        var button = stage.Hand.Find("KeeperPage/Gift")!;
        // The real button becomes a marker, so the first speech frames it. That is what lets the
        // tap through here although another speech is waiting.
        button.Add<TeachGuideUnit>().MyUnitName = "gift";
        stage.Settle();
        Queue(
            new TeachStepData
            {
                GuideText = "Guide3",
                TextAtLeftSide = true,
                CopyItemName = "gift",
            }
        );
        // A second call makes a separate guide, whose step needs no marker and so is ready as soon
        // as the first is over.
        Queue(new TeachStepData { GuideText = "Guide3", TextAtLeftSide = true });
        stage.Settle();
        stage.Hand.MoveTo(button.Rect.ToPixels(button.Rect.Box.Centre));
        stage.Hand.ClickHere();
        stage.Settle();
        Assert.NotNull(UIManager.TryGetWindow<DialogExchangeGiftCode>());
        stage.Hand.MoveTo(new Vector2(1, 1)); // other tests click the same button, and the hand must come from elsewhere
        stage.Hand.ClickHere();
    }

    /// <summary>The game was closed between two speeches.</summary>
    [Fact]
    public void AGuideThatBeganWithASpeechGoesOnWhereItWasHeard()
    {
        using var entered = Enter();
        var gamer = Me;
        // The pattern picks guides with at least two steps whose first step highlights nothing.
        var guides = ConfigCache.TeachGuideSourceArray.Where(row => row.TeachStepDataList is [{ HasHighlight: false }, _, ..]).ToList();
        // Without this check, the loop would pass without testing anything if no guide in the
        // tables matched.
        Assert.NotEmpty(guides);
        foreach (var guide in guides)
        {
            // Only the first step is recorded as done: a guide with three steps gets true, false,
            // false.
            gamer.InitTeachInfos([
                new() { SourceID = guide.SourceID, StepDone = [true, .. guide.TeachStepDataList.Skip(1).Select(_ => false)] },
            ]);
            // The condition of the first step is raised again, although that step is done. The
            // guide must still start, or its remaining steps would never be shown.
            Assert.True(gamer.ActiveNewGuide_ConditionUI(guide.TeachStepDataList[0].ActiveCondition_UI), guide.SourceName);
        }
    }

    /// <summary>The feature is unlocked only once, and the game may be closed before the guide has explained it.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void TheMachineIsSpokenOfUntilItIsRepaired(bool broken)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopNew")!);
        var gamer = Me;
        gamer.BriefData.UnlockFeature(Feature.UnlockMachineWorker);
        // An Exp of -1 makes the machine a broken one, and 0 a repaired one. This is set before
        // the robot is created.
        gamer.UpdateQueueMachineInfo(new() { Exp = broken ? -1 : 0 });
        ShopController.Instance!.CreateRobot(false);
        // The reset follows the unlocking, so the guide has to be started by the check of the task
        // board below and can't rely on the moment of unlocking.
        gamer.ResetGuide(335);
        UITaskBoard.GetInstance()!.CheckGuideOnStart();
        stage.Settle(3);
        Assert.Equal(broken, Window.IsShowing);
    }

    /// <summary>The view moves to the room only after the speech has found its place, so the speech may have to move again.</summary>
    [Fact]
    public void ASpeechGivesWayToWhatTheViewHasGoneTo()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("GuideToTheBench")!);
        stage.Settle(2);
        var (speech, room) = (Window.LeftGuide, GuideFocus.Find("Workspace_1"));
        Assert.False(SpeechRoom.Hides(speech, room));
        var camera = ShopCamera.GetInstance!.Camera;
        // The speech is pushed to the height of the room by hand, with X and Z unchanged.
        // Subtracting half the design height turns a position counted from the edge into one
        // counted from the middle: with a height of 1000, 700 would become 200.
        speech.Rect.LocalPosition = speech.Rect.LocalPosition with
        {
            Y = ScenePlace.ToDesign(camera, room!.Position).Y - GlobalVar.designheight / 2,
        };
        // This proves that the push really made the speech cover the room. Otherwise the last
        // check could pass without the speech having moved.
        Assert.True(SpeechRoom.Hides(speech, room));
        stage.Settle(1);
        Assert.False(SpeechRoom.Hides(speech, room));
    }

    /// <summary>The guide explains how to make a sold-out item only if common quality is enough. So far, a good one can only be made by luck.</summary>
    [Theory, InlineData(Quality.Common, true), InlineData(Quality.Good, false)]
    public void SomethingSoldOutIsToBeMadeIfItCan(Quality wanted, bool led)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("GuideToSoldOut")!);
        // The customer is fetched before the window closes, because the same one is needed to open
        // it again.
        var customer = WindowSale.GetInstance()!.CurrentCustomerInfo;
        WindowSale.Close();
        // Guides started by loading the sample are cleared away, so that what shows at the end
        // comes from the second opening, with the wanted quality already changed.
        TeachguideMgr.Instance.RemoveAllActiveGuides();
        stage.Settle(0.5f);
        customer.wannaEquipmentQuality = wanted;
        Me.ResetGuide(14);
        WindowSale.Open(customer);
        stage.Settle(1);
        Assert.Equal(led, Window.IsShowing);
    }

    /// <summary>While the guide speaks of the sold-out item, a main task asks the player to offer something else.</summary>
    [Theory, InlineData("GuideToSoldOut"), InlineData("GuideToSoldOutEarly")]
    public void WhatIsSaidAboutItDoesNotHideThatSomethingElseCanBeOffered(string sample)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        stage.Settle(1);
        // Single fails if the heading is missing or appears twice, so the test can't measure the
        // wrong text.
        var heading = WindowSale.GetInstance()!.Object.GetAllBelow<Text>().Single(text => text.Value == Words("Sale_OrOffer"));
        var space = Window.LeftGuide.Object.Parent!.Rect;
        var both = space.BoxOf(Window.LeftGuide.Rect).Intersect(space.BoxOf(heading.Rect)).Size;
        // The boxes are apart as soon as one direction has no positive overlap. The speech must
        // also be showing, since a hidden one would cover nothing.
        Assert.True(Window.IsShowing && (both.X <= 0 || both.Y <= 0));
    }

    [Fact]
    public void ANewPlayerIsLedToTheFirstPiece()
    {
        using var entered = Enter();
        SampleWorld.Play(PlayerRecords.New());
        int first = TaskSource.BeginTask!.TeachGuideSourceID;
        Me.ResetGuide(first);
        WindowShopMain.Open();
        Me.StartGuide(first);
        stage.Settle(0.5f);
        Assert.True(Window.IsShowing && Window.CheckClick("CraftingSlotClick"));
        // Several markers may have this name, so the one that the hand can actually reach is
        // chosen.
        var slot = stage
            .World.FindAll<TeachGuideUnit>()
            .Find(unit => unit.UnitName == "ShopMain_CraftSlot" && stage.Hand.Reach(unit.Object) != null);
        stage.Hand.Click(slot!.Object); // the one that is lit
        stage.Settle();
        Assert.NotNull(UIManager.TryGetWindow<NewWindowProductList>());
        Assert.True(Window.IsShowing && Window.CheckClick("CraftItem")); // the next step has found its button in there
        // The press is reported directly and the list is closed by hand, so nothing is really
        // crafted. The events in the loop below are raised by the test as well.
        Me.DoGuideClick("CraftItem");
        UIManager.TryCloseWindow<NewWindowProductList>();
        stage.Settle(0.5f);
        Assert.False(Window.IsShowing); // until the piece is ready
        foreach (
            var (happened, press) in new[]
            {
                (TeachOtherConditions.EquipmentProductDone, "ClaimCraftingItem"),
                (TeachOtherConditions.FirstDoneMainTask, "TaskIconClick"),
            }
        )
        {
            // Each event must bring up a step that waits for its own press, and that press then
            // finishes the step.
            Me.DoOtherGuideCheck(happened);
            Assert.True(Window.CheckClick(press));
            Me.DoGuideClick(press);
        }
        Assert.True(Me.HadDoneTeachGuide(first));
        // Complaints with these two beginnings are expected here. Any other fails the test, even
        // if the guide itself went well.
        SampleStage.None(stage.Complaints.Where(text => !text.StartsWith("Request ") && !text.StartsWith("move into ")));
    }

    /// <summary>Finds the names of markers and presses. A dollar sign marks names that end with a value.</summary>
    [GeneratedRegex("""(?:UnitName = |UnitName=|DoGuideClick\()(\$?)"([^"{]+)""")]
    private static partial Regex Named { get; }

    /// <summary>A guide that points at nothing would wait forever.</summary>
    [Fact]
    public void GuidesNameMarkersAndPressesThatExist()
    {
        using var entered = stage.Enter();
        var names = new HashSet<string>();
        // The names are gathered from the text of code and XML files. The tests' own folder isn't
        // searched, so a marker that exists only in a test doesn't count.
        foreach (string folder in (string[])["src/Client", "content/Assets"])
        foreach (
            string file in Directory
                .EnumerateFiles(Path.Combine(SampleStage.Folder, folder), "*.*", SearchOption.AllDirectories)
                .Where(file => file.EndsWith(".cs") || file.EndsWith(".xml"))
        )
            names.UnionWith(Named.Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value + match.Groups[2].Value));
        // Names built from a value were stored with their dollar sign and cut off at the first
        // brace. For example, $"Cell_{id}" is kept as "$Cell_" and becomes the beginning "Cell_",
        // which accepts a step that names "Cell_12".
        var beginnings = names.Where(name => name[0] == '$').Select(name => name[1..]).ToList();
        // Each step is paired with its guide and its index, counted from 0, so that a complaint
        // tells where to look in the tables.
        var steps = ConfigCache.TeachGuideSourceArray.SelectMany(guide =>
            guide.TeachStepDataList.Select((step, i) => (Where: $"guide {guide.SourceID}, step {i}", Step: step))
        );
        // Empty names and "DirectPass" need no counterpart. All others must equal a found name or
        // start with one of the beginnings, and all failures are reported together.
        SampleStage.None(
            from one in steps
            from name in (string[])[one.Step.CopyItemName, one.Step.TouchItemName, one.Step.OptFuncName]
            where name is not ("" or "DirectPass") && !names.Contains(name) && !beginnings.Exists(name.StartsWith)
            select $"{one.Where} names {name}, which nobody has"
        );
    }
}
