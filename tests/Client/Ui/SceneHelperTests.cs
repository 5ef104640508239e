using System.Numerics;
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

public sealed class SceneHelperTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APoolNeverRunsEmptyAndTakesEachObjectBackOnce()
    {
        var template = new SceneObject("cell");
        var pool = new CellPool(template, new SceneObject("list"), 0);
        var taken = Enumerable.Range(0, 5).Select(_ => pool.NextAvailableObject(true)!).ToArray();
        Assert.Equal(5, taken.Distinct().Count(one => one.Object.ActiveInTree));
        pool.ReturnObjectToPool(taken[0]);
        pool.ReturnObjectToPool(taken[0]);
        Assert.Equal((4, false), (pool.objectsInUse, taken[0].Object.Active));
        Assert.Same(taken[0], pool.NextAvailableObject(false));
    }

    [Fact]
    public void GoneElementsAreMadeAnew()
    {
        var list = new List<SceneObject>();
        SceneObject At(int index) => SceneNodeHelper.GetOrCreateNewComponent(list, index, () => new SceneObject("one"));
        var first = At(0);
        Assert.Same(first, At(0));
        first.DestroyNow();
        Assert.NotSame(first, At(0));
        Assert.Equal(2, list.Count);
    }

    [Fact]
    public void ScreenCornersArePixels()
    {
        using var wide = new Stage(2668, 1500);
        var canvas = new SceneObject("canvas", flat: true);
        canvas.Add<Canvas>();
        var rect = new SceneObject("box", canvas, flat: true).Rect;
        (rect.SizeDelta, rect.AnchoredPosition) = (new(100, 40), new(10, 0));
        var corners = new Vector2[4];
        UIRectHelper.GetScreenCorners(rect, corners);
        Assert.Equal((new(1254, 710), new(200, 80)), (corners[0], UIRectHelper.GetScreenSize(rect)));
    }

    [Fact]
    public void CurvesReachTheirEnds()
    {
        var curve = new Bezier(new(1, 2, 0), new(-3, 0, 0), new(0, -3, 0), new(9, 9, 0));
        Assert.Equal((new(1, 2, 0), new(9, 9, 0)), (curve.GetPointAtTime(0), curve.GetPointAtTime(1)));
        Assert.True(curve.GetPointAtTime(0.1f).X < 1);
    }
}
