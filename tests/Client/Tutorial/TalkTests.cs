/*
 * Plays short conversations in the talk window and checks who stands on the stage, how taps carry
 * the text on and when the closing action runs. The tests build their lines in code, open the
 * window and let time pass in frames before they look at it, because text and figures need time to
 * appear. The figures are read back from the names of image objects, and a window that can't be
 * found counts as closed.
 */
namespace Morvex.Tests.Client;

public sealed class TalkTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static UITalk Window => UIManager.TryGetWindow<UITalk>()!;

    /// <summary>
    /// An empty side becomes an empty list, not a list with one nameless person.
    /// </summary>
    static TalkContent Line(string talker, string left, string right) =>
        new()
        {
            Talker = talker,
            TalkerName = "Speaker_" + talker,
            PeopleLeft = left == "" ? [] : [left],
            PeopleRight = right == "" ? [] : [right],
        };

    /// <summary>Talk 1 has texts for two lines.</summary>
    static TalkSource Talk => new() { SourceID = 1, Contents = [Line("mabel", "keeper", "mabel"), Line("keeper", "keeper", "")] };

    /// <summary>
    /// The figures come in the order in which the images are found, and the tests compare that
    /// order too.
    /// </summary>
    static string[] Standing =>
        [
            .. Window
                .Object.GetAllBelow<Image>()
                .Where(image => image.Object.Name.StartsWith("left_") || image.Object.Name.StartsWith("right_"))
                .Select(image => image.Object.Name),
        ];

    [Fact]
    public void AStoryGoesOnWithEachTapAndEndsWithItsAction()
    {
        using var entered = stage.Enter();
        int ends = 0;
        UITalk.Open(Talk, () => ends++, canskip: false);
        stage.Settle(0.7f);
        Assert.Equal(["left_keeper", "right_mabel"], Standing);
        // After 0.7 seconds the figures stand in place but the line is still being typed, so the
        // sign to go on must be missing.
        Assert.False(Window.SkipButton.Active || Window._ObjNext.Active);
        stage.Hand.DoubleClick(Window.Object); // too fast: shows the whole line
        // A negative Shown goes with the whole line being visible.
        Assert.True(Window._ObjNext.Active && Window._txtContent.Shown < 0);
        string first = Window._txtContent.Value;
        stage.Settle(1);
        Assert.True(Window._ObjNext.Active); // and does not type it again
        Window.OnClickTalkBackgroundImg();
        stage.Settle(2);
        Assert.Equal(["left_keeper"], Standing);
        Assert.NotEqual(first, Window._txtContent.Value);
        // This tap comes on the last line, so it closes the talk. The counter shows that the
        // action ran exactly once.
        Window.OnClickTalkBackgroundImg();
        stage.Settle(1);
        Assert.Equal(1, ends);
        Assert.Null(UIManager.TryGetWindow<UITalk>());
    }

    /// <summary>After "You will find one under Furniture", the player clicks there before the speaker has gone.</summary>
    [Theory]
    [InlineData(0.3f), InlineData(0.45f), InlineData(0.6f)]
    public void AfterTheLastWordAnotherButtonCountsAtOnce(float later)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        // The place of the button is found before the talk opens, while nothing of the talk can
        // lie over it.
        var button = stage.Hand.Reach(stage.Hand.Find("Furniture")!)!.Value;
        UITalk.Open(new() { SourceID = 1, Contents = [Line("mabel", "", "mabel")] }, null, canskip: false);
        stage.Settle(3);
        stage.Hand.Click("UITalk");
        // The wait after the closing tap is a tenth of a second shorter than the given time: 0.3
        // runs 0.2 seconds and 0.6 runs 0.5.
        stage.World.Run(later - 0.1f, 0.05f);
        stage.Hand.MoveTo(button);
        stage.Hand.ClickHere();
        stage.Settle(1);
        Assert.Null(UIManager.TryGetWindow<UITalk>());
        Assert.NotNull(UIManager.TryGetWindow<WindowFurniture>());
    }

    [Fact]
    public void SkippingRunsNoActionAndLeavesNobodyOnTheStage()
    {
        using var entered = stage.Enter();
        UITalk.Open(Talk, () => Assert.Fail("skipped"), canskip: true);
        stage.Settle(0.3f);
        stage.Hand.Click("UITalk/SkipButton");
        Assert.Null(UIManager.TryGetWindow<UITalk>());
        // The second talk has only the keeper, now at the right. Anyone left over from the skipped
        // talk would turn up in the list below.
        UITalk.Open(new() { SourceID = 1, Contents = [Line("keeper", "", "keeper")] }, null, canskip: true);
        stage.Settle(1);
        Assert.Equal(["right_keeper"], Standing);
    }

    [Fact]
    public void AShopkeeperWhoListensIsDarkFromTheFirstFrame()
    {
        using var entered = stage.Enter();
        UITalk.Open(Talk, null, canskip: true);
        int frames = 0;
        // Sixty frames of 0.02 seconds cover the first 1.2 seconds. Every frame with a figure is
        // checked, so even one bright frame at the start fails.
        for (int i = 0; i < 60; i++)
        {
            stage.World.Frame(0.02f);
            if (UIManager.TryGetWindow<UITalk>()?.Object.GetBelow<KeeperInTalk>()?.Object.Get<Graphic>() is not { } figure)
                continue;
            Assert.Equal(0.5f, figure.Color.R);
            frames++;
        }
        // At least ten frames must have had a figure, otherwise the loop could pass without
        // checking a colour.
        Assert.InRange(frames, 10, 60);
    }

    /// <summary>
    /// The mood in brackets is ignored, but the rest must match as a whole: "merch" is only the
    /// beginning of "merchant" and means somebody else.
    /// </summary>
    [Theory]
    [InlineData("merchant(sad)", "merchant(smile)", true)]
    [InlineData("merchant", "merchant(smile)", true)]
    [InlineData("merchant", "merch", false)]
    public void MoodsMakeNoOtherPerson(string one, string other, bool same) => Assert.Equal(same, UITalk.IsSameCharacter(one, other));
}
