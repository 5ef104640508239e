using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class LayoutTests : IDisposable
{
    readonly Desk desk = new();

    public void Dispose() => desk.Dispose();

    /// <summary>Left and top edge within the parent, width and height.</summary>
    static Vector4 Place(SceneObject child)
    {
        var (parent, box) = (child.Parent!.Rect.Box, child.Rect.Box);
        var position = child.Transform.LocalPosition;
        return new(position.X + box.Min.X - parent.Min.X, parent.Max.Y - position.Y - box.Max.Y, box.Size.X, box.Size.Y);
    }

    public static TheoryData<string, Action<LayoutGroup>, Vector4[]> Ways =>
        new()
        {
            { "row", g => g.Spacing = new(5), [new(10, 20, 30, 10), new(45, 20, 40, 20), new(90, 20, 50, 30)] },
            {
                "row to the right, in the middle",
                g => (g.Align, g.Stretch) = (Align.Right, false),
                [new(170, 90, 30, 10), new(200, 85, 40, 20), new(240, 80, 50, 30)]
            },
            { "row from the right", g => g.FromRight = true, [new(100, 20, 30, 10), new(60, 20, 40, 20), new(10, 20, 50, 30)] },
            {
                "column",
                g => (g.Way, g.Spacing) = (GroupWay.Column, new(0, 5)),
                [new(10, 20, 30, 10), new(10, 35, 40, 20), new(10, 60, 50, 30)]
            },
            {
                "stretched column",
                g => (g.Way, g.Stretch) = (GroupWay.Column, true),
                [new(10, 20, 280, 10), new(10, 30, 280, 20), new(10, 50, 280, 30)]
            },
            {
                "grid",
                g => (g.Way, g.Cell, g.Columns) = (GroupWay.Grid, new(50, 40), 2),
                [new(10, 20, 50, 40), new(60, 20, 50, 40), new(10, 60, 50, 40)]
            },
            {
                "grid as wide as there is room",
                g => (g.Way, g.Cell, g.Spacing) = (GroupWay.Grid, new(100, 40), new(40, 1)),
                [new(10, 20, 100, 40), new(150, 20, 100, 40), new(10, 61, 100, 40)]
            },
            {
                "grid from the lower left",
                g => (g.Way, g.Cell, g.Columns, g.FromBottom, g.Align) = (GroupWay.Grid, new(50, 40), 2, true, Align.BottomLeft),
                [new(10, 130, 50, 40), new(60, 130, 50, 40), new(10, 90, 50, 40)]
            },
        };

    [Theory, MemberData(nameof(Ways))]
    public void GroupsPlaceTheirChildren(string name, Action<LayoutGroup> set, Vector4[] expected)
    {
        var parent = desk.Plain("group", 0, 0, 300, 200);
        var group = parent.Add<LayoutGroup>();
        group.Padding = new(10, 30, 10, 20);
        set(group);
        var children = new[] { (30, 10), (40, 20), (50, 30) }
            .Select(size => desk.Plain("child", 7, 7, size.Item1, size.Item2, parent))
            .ToList();
        desk.Plain("hidden", 0, 0, 99, 99, parent).Active = false;
        desk.Plain("free", 0, 0, 99, 99, parent).Add<LayoutElement>().Ignored = true;
        children[1].MoveToLast();
        children[2].MoveToLast();
        desk.World.Frame(0.1f);
        desk.World.Frame(0.1f);
        Assert.True(expected.SequenceEqual(children.Select(Place)), $"{name}: {string.Join(" ", children.Select(Place))}");
    }

    [Fact]
    public void GrownChildrenGiveRoomBack()
    {
        var row = desk.Plain("row", 0, 0, 300, 50);
        row.Add<LayoutGroup>();
        var bars = new[] { 1f, 2f }
            .Select(share =>
            {
                var bar = desk.Plain("bar", 0, 0, 10, 10, row);
                bar.Add<LayoutElement>().Grow = share;
                return bar;
            })
            .ToList();
        desk.World.Frame(0.1f);
        Assert.Equal([100f, 200f], bars.Select(bar => bar.Rect.Size.X));
        var label = desk.Plain("label", 0, 0, 120, 10, row);
        Layouts.Now(row);
        Assert.Equal([60f, 120f], bars.Select(bar => bar.Rect.Size.X));
        label.Active = false;
        row.Rect.SetWidth(150);
        desk.World.Frame(0.1f);
        Assert.Equal([50f, 100f], bars.Select(bar => bar.Rect.Size.X));
    }

    [Fact]
    public void AFrameFitsNestedContentAtOnce()
    {
        var frame = desk.Plain("frame", 0, 0, 1, 1);
        (frame.Add<FitContent>().Width, frame.Add<LayoutGroup>().Padding, frame.Get<LayoutGroup>()!.Way) = (true, new(5), GroupWay.Column);
        for (int i = 1; i <= 2; i++)
        {
            var row = desk.Plain("row", 0, 0, 1, 1, frame);
            row.Add<FitContent>().Width = true;
            row.Add<LayoutGroup>().Spacing = new(10);
            for (int k = 0; k <= i; k++)
                desk.Plain("cell", 0, 0, 40, 20 * i, row);
        }
        Layouts.Now(frame);
        Assert.Equal(new Vector2(150, 70), frame.Rect.Size);
        Assert.Equal(new Vector4(5, 25, 140, 40), Place(frame.Children[1]));
        frame.Children[1].Children[0].GetOrAdd<LayoutElement>().Height = 90;
        desk.World.Frame(0.1f);
        Assert.Equal(new Vector2(150, 120), frame.Rect.Size);
    }

    [Fact]
    public void AFrameWithoutChangesAllocatesNothing()
    {
        for (int i = 0; i < 100; i++)
        {
            var row = desk.Plain("row", 0, 0, 300, 50);
            row.Add<LayoutGroup>().Way = (GroupWay)(i % 3);
            row.Get<LayoutGroup>()!.Cell = new(10);
            for (int k = 0; k < 9; k++)
                desk.Box("cell", 0, 0, 10, 10, row).Add<Button>();
        }
        var view = desk.Box("view", 0, 0, 200, 300);
        var content = desk.Plain("content", 0, 0, 200, 10, view);
        desk.Box("cell", 0, 0, 200, 30, content).Add<LayoutElement>();
        view.Add<ScrollView>().Content = content.Rect;
        view.Add<ScrollList>().Refill(1000);
        var field = desk.Box("field", 300, 0, 100, 30).Add<TextInput>();
        field.Label = desk.Plain("label", 0, 0, 90, 30, field.Object).Add<Text>();
        field.Value = "a text that is longer than its field";
        field.Focus();
        for (int i = 0; i < 5; i++)
            Frame(i);
        long allocated = Allocated.By(() =>
        {
            for (int i = 0; i < 20; i++)
                Frame(i);
        });
        Assert.Equal(0, allocated);

        void Frame(int i)
        {
            desk.Stage.Device.Position = new(600 + i % 2, 300);
            desk.World.Frame(0.03f);
        }
    }
}
