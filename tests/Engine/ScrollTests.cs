/*
 * Moves a scrolling list with the wheel, by dragging and from code, and checks which rows exist,
 * where they stand and how far the content has gone. Each test gets its own Desk with a view 200
 * wide and 300 high and a taller content inside it. List adds the cell to copy, then the
 * ScrollView and the ScrollList; binding a cell calls Row.ScrollCellIndex, and Shown and
 * AssertClosed read the result from the list's Cells.
 */
using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class ScrollTests : IDisposable
{
    readonly Desk desk = new();
    readonly SceneObject view;
    readonly RectTransform content;

    public ScrollTests()
    {
        view = desk.Box("view", 0, 0, 200, 300);
        content = desk.Plain("content", 0, 0, 200, 1000, view).Rect;
    }

    public void Dispose() => desk.Dispose();

    sealed class Row : Component, IListCell
    {
        /// <summary>
        /// In a mixed list the height follows from the index alone, so a row has the same height
        /// whenever it's bound: row 3 is 45 high like row 0.
        /// </summary>
        public static readonly float[] Heights = [45, 90, 120];

        /// <summary>
        /// An Index of -1 means not bound yet. Binds tells a cell that was bound again from one
        /// left alone.
        /// </summary>
        public int Index = -1,
            Binds;
        /// <summary>
        /// Called at the end of a binding, so a test can act while the list is still at work.
        /// </summary>
        public Action<int>? Bound;

        public void ScrollCellIndex(int index)
        {
            (Index, Binds) = (index, Binds + 1);
            // Searches upwards for the list, so a cell must hang below one when it's bound.
            if (Object.GetAbove<ScrollList>()!.Data is "mixed")
                Object.GetOrAdd<LayoutElement>().Height = Heights[index % 3];
            Bound?.Invoke(index);
        }
    }

    ScrollList List(float height = 50)
    {
        var original = desk.Box("cell", 0, 0, 180, height, content.Object);
        original.Add<Row>();
        view.Add<ScrollView>().Content = content;
        return view.Add<ScrollList>();
    }

    static int[] Shown(ScrollList list) => [.. list.Cells.Select(cell => cell.Get<Row>()!.Index)];

    /// <summary>Each cell must begin where the one above it ends.</summary>
    static void AssertClosed(ScrollList list)
    {
        for (int i = 1; i < list.Cells.Count; i++)
        {
            var (above, below) = (list.Cells[i - 1].Rect, list.Cells[i].Rect);
            // Y grows upwards, so the lower edge of one cell must meet the upper edge of the next,
            // within 1 unit.
            Assert.Equal(above.LocalPosition.Y + above.Box.Min.Y, below.LocalPosition.Y + below.Box.Max.Y, 1f);
        }
        var content = list.Object.Get<ScrollView>()!.Content;
        var first = list.Cells[0].Rect;
        Assert.True(first.LocalPosition.Y + first.Box.Max.Y + content.LocalPosition.Y >= -1, "A gap at the upper edge.");
    }

    /// <summary>
    /// Six rows of 50 fill the view's 300, whatever the total is.
    /// </summary>
    [Theory, InlineData(500), InlineData(100_000)]
    public void OnlyCellsInSightExist(int total)
    {
        var list = List();
        list.Refill(total);
        Assert.Equal([0, 1, 2, 3, 4, 5], Shown(list));
        Assert.Equal(list.Cells, content.Object.Children.Where(child => child.Active));
        // One notch moves the list by 100, which is two rows.
        desk.Hand.Scroll("view", -1);
        desk.World.Run(1);
        Assert.Equal([2, 3, 4, 5, 6, 7], Shown(list));
        // The cell to copy is a child too, so at most seven others may be kept.
        Assert.True(content.Object.Children.Count <= 8);

        list.ScrollTo(total - 1);
        Assert.Equal([.. Enumerable.Range(total - 6, 6)], Shown(list));
        Assert.Equal(total * 50f, content.Size.Y);
        desk.Hand.Scroll("view", 1);
        desk.World.Run(1);
        Assert.Equal(total - 8, Shown(list)[0]);

        // Rows total - 8 to total - 3 are in sight now, so this one has a cell.
        var cell = list.CellOf(total - 6)!.Get<Row>()!;
        int binds = cell.Binds;
        list.Refresh(total + 1);
        Assert.Equal((total - 6, binds + 1), (cell.Index, cell.Binds));
        // The rows in sight no longer exist, so the list has to return to the start.
        list.Refresh(3);
        Assert.Equal([0, 1, 2], Shown(list));
        // The clone keeps the cell to copy but none of the cells the list has made, hence a single
        // child.
        var copy = view.Clone();
        desk.World.Frame(0.03f);
        Assert.Single(copy.Get<ScrollView>()!.Content.Object.Children);
        list.Clear();
        Assert.Empty(list.Cells);
        Assert.Equal(["cell"], content.Object.Children.Select(child => child.Name));
    }

    [Fact]
    public void DifferentHeightsLeaveNoGapsAndNothingJumps()
    {
        // The cell is 90 high, but bound rows are 45, 90 or 120, so the list can't know a height
        // before it binds the row.
        var list = List(90);
        list.Refill(300, "mixed");
        AssertClosed(list);
        list.ScrollTo(299);
        Assert.Equal(299, Shown(list)[^1]);
        Assert.Equal(list.Object.Get<ScrollView>()!.Range.Y, list.Object.Get<ScrollView>()!.Offset.Y, 1f);
        // scroll up through rows that haven't been measured yet: visible rows must move only as far as the wheel says
        var steady = list.Cells[0];
        for (int i = 0; i < 60; i++)
        {
            int index = steady.Get<Row>()!.Index;
            float before = Height(steady);
            desk.Hand.Scroll("view", 0.5f);
            AssertClosed(list);
            // Cells are reused, so heights can be compared only if this one still shows the same
            // row. Scrolling up lowers it, which makes the difference positive.
            if (steady.Active && steady.Get<Row>()!.Index == index)
                Assert.InRange(before - Height(steady), -1, 110);
            steady = list.Cells[0];
        }
        Assert.True(Shown(list)[0] < 280);

        float Height(SceneObject cell) => cell.Rect.LocalPosition.Y + content.LocalPosition.Y;
    }

    [Fact]
    public void SeveralColumnsStandInTheMiddle()
    {
        var list = List();
        list.Template = content.Object.Children[0];
        list.Template.Rect.SizeDelta = new(60, 100);
        (list.Columns, list.Spacing, list.Padding) = (3, new(5, 10), new(0, 0, 0, 20));
        // Three cells of 60 and two gaps of 5 take 190 of 200, which leaves 5 on each side: the
        // first middle lies at 5 + 30 = 35. From the top it is 20 of padding and half of 100, so
        // -70.
        list.Refill(8);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], Shown(list));
        Assert.Equal(
            [new(35, -70, 0), new(100, -70, 0), new(165, -70, 0), new(35, -180, 0)],
            list.Cells.Take(4).Select(cell => cell.Transform.LocalPosition)
        );
        // Eight cells make three rows: 20 + 3 * 100 + 2 * 10 = 340.
        Assert.Equal(340, content.Size.Y);
    }

    [Fact]
    public void RowsMakeRoomForTheBarOnlyWhileItIsThere()
    {
        (content.AnchorMin, content.AnchorMax, content.SizeDelta) = (new(0, 1), Vector2.One, default);
        var list = List();
        list.Template = content.Object.Children[0];
        (list.Template.Rect.AnchorMin, list.Template.Rect.AnchorMax) = (new(0, 1), Vector2.One);
        list.Template.Rect.SizeDelta = new(0, 50);
        // Thirty rows don't fit and bring the bar, which takes 16 of the width. The last case
        // shows that the room is given back.
        Assert.Equal([200, 184, 200], new[] { 3, 30, 3 }.Select(Width));

        float Width(int rows)
        {
            list.Refill(rows);
            desk.World.Frame(0.03f);
            return list.Cells[0].Rect.Size.X;
        }
    }

    [Fact]
    public void ACellMayChangeTheListWhileItIsBound()
    {
        var list = List();
        int refills = 0;
        content.Object.Children[0].Get<Row>()!.Bound = index =>
        {
            // The counter lets only the first binding of row 2 refill the list, or each refill
            // would start another.
            if (index == 2 && refills++ == 0)
                list.Refill(4);
        };
        list.Refill(50);
        // The inner Refill must win: no rows of the outer fifty may follow.
        Assert.Equal([0, 1, 2, 3], Shown(list));
        Assert.Empty(desk.Stage.Complaints);
    }

    [Fact]
    public void AStripInAListLeavesTheListItsWay()
    {
        var list = view.Add<ScrollView>();
        list.Content = content;
        var strip = desk.Box("strip", 0, 400, 180, 80, content.Object).Add<ScrollView>();
        (strip.Horizontal, strip.Vertical) = (true, false);
        strip.Content = desk.Plain("pictures", 0, 0, 600, 80, strip.Object).Rect;
        desk.Hand.Drag("strip", new(-60, 5));
        Assert.True(strip.Offset.X > 50 && list.Offset.Y == 0, $"{strip.Offset} {list.Offset}");
        float across = strip.Offset.X;
        // Ends the strip's swing, as `across` is compared exactly below.
        strip.Stop();
        desk.Hand.Drag("strip", new(5, 60));
        Assert.True(list.Offset.Y > 50 && strip.Offset.X == across, $"{strip.Offset} {list.Offset}");
    }

    [Fact]
    public void ADragSwingsOnAndEndsGiveALittle()
    {
        var scroll = view.Add<ScrollView>();
        scroll.Content = content;
        desk.Hand.Drag("view", new(0, 120), steps: 4);
        float let = scroll.Offset.Y;
        Assert.InRange(let, 112, 160);
        desk.World.Run(3);
        Assert.True(scroll.Offset.Y > let + 50);

        scroll.Offset = default;
        desk.Hand.MoveTo("view");
        // Uses the device directly, as the offset is to be read while the button is still down.
        desk.Stage.Device.Down = true;
        desk.World.Frame(0.03f);
        desk.Hand.MoveTo(desk.Stage.Device.Position - new Vector2(0, 100));
        // The content gives way beyond its upper end, but by less than the 100 it was pulled.
        Assert.InRange(scroll.Offset.Y, -99, -20);
        desk.Stage.Device.Down = false;
        desk.World.Run(2);
        Assert.Equal(0, scroll.Offset.Y);

        // code moves the content during a drag, which then continues from there
        desk.Stage.Device.Down = true;
        desk.World.Frame(0.03f);
        desk.Hand.MoveTo(desk.Stage.Device.Position + new Vector2(0, 50));
        content.LocalPosition = new(0, 400, 0);
        desk.World.Frame(0.03f);
        desk.Hand.MoveTo(desk.Stage.Device.Position + new Vector2(0, 10));
        desk.Hand.MoveTo(desk.Stage.Device.Position + new Vector2(0, 10));
        // 400 set by code and two moves of 10 make 420; a jump back to where the drag began would
        // fall far outside.
        Assert.InRange(scroll.Offset.Y, 405, 425);
        desk.Stage.Device.Down = false;
        desk.World.Frame(0.03f);
        // Must also end what is left of the swing, or the offset would drift away from 100.
        content.LocalPosition = new(0, 100, 0);
        desk.World.Run(1);
        Assert.Equal(100, scroll.Offset.Y);
    }
}
