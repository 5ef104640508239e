using System.Numerics;
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

public sealed class GameControlTests : IDisposable
{
    readonly Desk desk = new();

    public void Dispose() => desk.Dispose();

    // ---- bars

    ProgressBar Bar(out RectTransform picture)
    {
        var bar = desk.Plain("bar", 0, 0, 200, 20);
        picture = desk.Plain("picture", 0, 0, 200, 20, bar).Rect;
        return bar.Add<ProgressBar>();
    }

    [Fact]
    public void ABarKeepsWhatItIsToldBeforeItIsShown()
    {
        var holder = desk.Plain("holder", 0, 0, 200, 20);
        holder.Active = false;
        var bar = new SceneObject("bar", holder, flat: true);
        bar.Rect.Fill();
        var picture = new SceneObject("picture", bar, flat: true);
        var value = bar.Add<ProgressBar>();
        value.Value = 0.4f;
        Assert.Equal(1, value.Value);
        holder.Active = true;
        desk.World.Frame(0.1f);
        Assert.Equal(0.4f, value.Value);
        Assert.Equal((80, 200), (picture.Parent!.Rect.Size.X, MathF.Round(picture.Rect.Size.X)));
        bar.Rect.Fill(right: 100); // a row gave it less room
        Assert.Equal((40, 100), (picture.Parent.Rect.Size.X, MathF.Round(picture.Rect.Size.X)));
    }

    /// <summary>List rows are created and filled after the frame's updates.</summary>
    [Fact]
    public void ANewRowIsNeverSeenWithAFullBar()
    {
        var original = Bar(out _);
        desk.World.Frame(0.1f);
        var row = original.Object.Clone().Get<ProgressBar>()!;
        row.Value = 0.4f;
        Assert.Equal(80, row.Object.Find("mask")!.Rect.Size.X);
    }

    [Theory]
    [InlineData(1.7f, 1)]
    [InlineData(0, 0.001f)]
    [InlineData(float.NaN, 0.001f)]
    public void ABarStaysWithinItsEnds(float told, float shown)
    {
        var bar = Bar(out _);
        desk.World.Frame(0.1f);
        bar.Value = told;
        desk.World.Frame(0.1f);
        Assert.Equal(shown, bar.Value);
    }

    /// <summary>A whole bar takes 5 seconds to fill. `rounds` is how often the bar fills up on its way.</summary>
    [Theory]
    [InlineData(0.2f, 0.5f, 2, 11.5f)]
    [InlineData(1, 0.3f, 0, 1.5f)]
    [InlineData(0.6f, 0.3f, 0, 0)]
    public void ABarGoesRound(float from, float to, int rounds, float seconds)
    {
        var bar = Bar(out _);
        bar.Value = from;
        desk.World.Frame(0.1f);
        bool done = false;
        bar.DoValue_Add(to, rounds, () => done = true);
        if (seconds > 0)
        {
            desk.World.Run(seconds - 0.2f, 0.05f);
            Assert.False(done);
        }
        desk.World.Run(0.5f, 0.05f);
        Assert.True(done);
        Assert.Equal(seconds > 0 ? to : from, bar.Value, 3);
    }

    [Fact]
    public void ABarAnswersEachRequestInTurnUntilItIsHidden()
    {
        var bar = Bar(out _);
        bar.Value = 0;
        desk.World.Frame(0.1f);
        var told = new List<string>();
        bar.DoValue_Add(0.2f, 0, () => told.Add($"first at {bar.Value:0.0}"));
        bar.DoValue_Add(0.1f, 0, () => told.Add($"second at {bar.Value:0.0}"));
        bar.DoValue_Add(0.9f, 0, () => told.Add("never"));
        desk.World.Run(2, 0.05f);
        Assert.Equal(["first at 0.0", "second at 0.1"], told); // the second began from empty
        bar.Object.Active = false;
        desk.World.Run(5, 0.05f);
        bar.Object.Active = true;
        desk.World.Run(5, 0.05f);
        Assert.Equal(2, told.Count);
    }

    // ---- tabs

    NewTableList Tabs(int count)
    {
        var strip = desk.Plain("tabs", 0, 0, 400, 50);
        strip.Active = false;
        for (int i = count - 1; i >= 0; i--) // tabs are sorted by `index`, wherever they are
        {
            var tab = desk.Plain($"tab{i}", 0, 0, 100, 50, strip);
            var cell = tab.Add<NewTabCell>();
            (cell.index, cell.Actived, cell.Unactived, cell.NewFlag) = (
                i,
                desk.Plain("on", 0, 0, 1, 1, tab),
                desk.Plain("off", 0, 0, 1, 1, tab),
                desk.Plain("new", 0, 0, 1, 1, tab)
            );
            cell.ShowAlart(false);
        }
        var tabs = strip.Add<NewTableList>();
        strip.Active = true;
        return tabs;
    }

    [Fact]
    public void AWindowMayKeepItsTab()
    {
        var tabs = Tabs(3);
        var asked = new List<int>();
        tabs.OnSwitchTabCallbacks = index =>
        {
            asked.Add(index);
            return index != 1;
        };
        tabs.DoSelect(2);
        tabs.DoSelect(1);
        Assert.Equal(2, tabs.currentindex);
        Assert.Equal([false, false, true], tabs.Tabs.Select(tab => tab.Actived.Active));
        tabs.DoSelect(1, dontInvokeCallback: true);
        Assert.Equal([2, 1], asked);
        Assert.Equal(1, tabs.currentindex);
    }

    [Fact]
    public void TheOpenTabIsNeverNew()
    {
        var tabs = Tabs(3);
        tabs.DoSelect(2);
        tabs.SetAlart(2, true);
        tabs.SetAlart(0, true);
        tabs.SetAlart(5, true);
        Assert.Equal([true, false, false], tabs.Tabs.Select(tab => tab.NewFlag.Active));
        tabs.DoSelect(0);
        Assert.DoesNotContain(tabs.Tabs, tab => tab.NewFlag.Active);
    }

    sealed class Owner : ITabListParent
    {
        public readonly List<int> Heard = [];

        public void TabListSwitch(int index) => Heard.Add(index);
    }

    [Theory]
    [InlineData(7, new[] { true, true, true }, 0)]
    [InlineData(1, new[] { false, false, true }, 2)]
    [InlineData(1, new[] { false, false, false }, -1)]
    public void TheOlderStripTakesWhatItCan(int wanted, bool[] able, int heard)
    {
        var strip = desk.Plain("tabs", 0, 0, 400, 50).Add<TabList>();
        strip.CellList =
        [
            .. able.Select(
                (on, i) =>
                {
                    var cell = desk.Plain($"tab{i}", 0, 0, 100, 50, strip.Object).Add<TabListCell>();
                    (cell.CellIndex, cell.isEnable, cell.Image1) = (i, on, desk.Plain("chosen", 0, 0, 1, 1, cell.Object).Add<Image>());
                    return cell;
                }
            ),
        ];
        var owner = new Owner();
        strip.myParent = owner;
        strip.SwitchTab(wanted);
        strip.SwitchTab(wanted);
        Assert.Equal(heard, owner.Heard[0]);
        if (heard >= 0)
            Assert.Single(owner.Heard); // choosing the same one again raises no event
    }

    // ---- others

    [Fact]
    public void OnlyAButtonThatIsOnShowsAndHidesThings()
    {
        var button = desk.Box("button", 0, 0, 200, 60).Add<Button>();
        var (shown, hidden) = (desk.Plain("shown", 0, 100, 10, 10), desk.Plain("hidden", 0, 200, 10, 10));
        shown.Active = false;
        button.Object.Add<ClickActive>()._objActiveTarget = shown;
        button.Object.Add<ClickDeactive>()._objDeactiveTarget = hidden;
        foreach (bool on in (bool[])[false, true])
        {
            button.Interactable = on;
            desk.World.Run(1, 0.1f);
            desk.Hand.Click(button.Object);
            Assert.Equal((on, !on), (shown.Active, hidden.Active));
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(90, 1)]
    [InlineData(270, 2)]
    [InlineData(350, 0)]
    [InlineData(200, -1)]
    public void ARoundButtonKnowsItsSectors(float angle, int sector)
    {
        var round = desk.Box("round", 100, 50, 200, 200);
        int told = -1;
        round
            .Add<RoundBtn>()
            .SetAction(
                found => told = found,
                [
                    [0, 45, 315, 360],
                    [80, 100],
                    [260, 280],
                ]
            );
        var way = new Vector2(MathF.Cos(angle * MathF.PI / 180), MathF.Sin(angle * MathF.PI / 180));
        desk.Hand.MoveTo(round.Rect.ToPixels(way * 80));
        desk.Stage.Device.Down = true;
        desk.World.Frame(0.03f);
        desk.Stage.Device.Down = false;
        desk.World.Frame(0.03f);
        Assert.Equal(sector, told);
    }

    [Theory]
    [InlineData(0.3f, "short")]
    [InlineData(0.9f, "long")]
    public void APressIsLongOrShort(float seconds, string expected)
    {
        var told = new List<string>();
        desk.Box("button", 0, 0, 100, 100).Add<LongPress>().AddEvent(() => told.Add("long"), () => told.Add("short"));
        desk.Hand.Hold("button", seconds);
        Assert.Equal([expected], told);
    }

    [Fact]
    public void FullStarsComeFirst()
    {
        var row = desk.Plain("stars", 0, 0, 100, 20);
        var stars = row.Add<StarGroup>();
        (stars.fullitem, stars.emptyitem) = (desk.Plain("full", 0, 0, 20, 20, row), desk.Plain("empty", 0, 0, 20, 20, row));
        string Shown() => string.Concat(row.Children.Where(star => star.Active).Select(star => star.Name == "full" ? '*' : '.'));
        stars.UpdateView(3, 5);
        Assert.Equal("***..", Shown());
        stars.UpdateView(1, 5);
        Assert.Equal("*....", Shown());
        stars.UpdateView(4, 5);
        Assert.Equal("****.", Shown());
    }
}
