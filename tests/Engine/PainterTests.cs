using System.Numerics;

namespace Morvex.Tests.Engine;

public sealed class PainterTests : IDisposable
{
    readonly Desk board = new();

    public void Dispose() => board.Dispose();

    FrameCounts Counts
    {
        get
        {
            board.World.Frame(1 / 60f);
            return board.World.Renderer.Counts;
        }
    }

    Texture Upload(int width, int height) => board.World.Renderer.Upload(new(width, height, new byte[width * height * 4]));

    SceneObject Picture(string name, float x, float y, float width, float height, SceneObject? parent = null, Texture? texture = null)
    {
        var element = board.Plain(name, x, y, width, height, parent);
        element.Add<Image>().Sprite = new(texture ?? Upload(16, 16));
        return element;
    }

    public static TheoryData<string, Action<SceneObject>> Unseen =>
        new()
        {
            { "parked", e => e.Rect.LocalPosition = new(2147483648f) },
            { "scaled to nothing", e => e.Rect.LocalScale = Vector3.Zero },
            { "too thin to reach the middle of a pixel", e => e.Rect.LocalScale = new(1, 0.001f, 1) },
            { "flat", e => e.Rect.LocalScale = new(1, 0, 1) },
            { "no number", e => e.Rect.AnchoredPosition = new(float.NaN) },
            { "transparent", e => e.Add<Opacity>().Alpha = 0 },
            { "inactive", e => e.Active = false },
            { "off the screen", e => e.Rect.AnchoredPosition = new(900, 0) },
            {
                "clipped away",
                e =>
                {
                    e.Add<Clipping>();
                    e.Rect.SizeDelta = default;
                }
            },
            {
                "released",
                e =>
                {
                    foreach (var image in e.GetAllBelow<Image>())
                        e.World.Renderer.Release(image.Sprite!.Texture);
                }
            },
        };

    [Theory, MemberData(nameof(Unseen))]
    public void WhatNobodyCanSeeCostsNothing(string how, Action<SceneObject> hide)
    {
        var window = board.Plain("window", 0, 0, 200, 100);
        Picture("part", 10, 10, 50, 50, window);
        Assert.Equal(1, Counts.Quads);
        hide(window);
        Assert.True(Counts.Quads == 0, how);
        Assert.Empty(board.Stage.Complaints);
    }

    [Fact]
    public void BoxesIconsAndLettersShareADrawCallAndLargePicturesTakeTheirOwn()
    {
        for (int i = 0; i < 20; i++)
        {
            Picture("icon", i * 20, 0, 16, 16);
            board.Plain("text", i * 20, 40, 100, 30).Add<Text>().Value = "Coins 金币";
        }
        Assert.Equal(1, Counts.DrawCalls);
        Picture("background", 0, 0, 100, 100, texture: Upload(1334, 750)).Index = 10;
        var counts = Counts;
        Assert.Equal((3, 3), (counts.DrawCalls, counts.Textures));
    }

    [Theory, InlineData(380), InlineData(1000)]
    public void APictureThatNobodyShowsMakesRoomAndComesBackWhenItIsWanted(int side)
    {
        var pixels = new Picture(side, side, new byte[side * side * 4]);
        int reads = 0;
        Picture("shown", 0, 0, 50, 50, texture: Readable());
        var hidden = Picture("hidden", 0, 0, 50, 50, texture: Readable());
        hidden.Active = false;
        board.World.Run(2);
        for (int i = 0; i < 60; i++)
            Readable();
        Assert.Equal((1, 0), (Counts.Quads, reads));
        hidden.Active = true;
        Assert.Equal((2, 1), (Counts.Quads, reads));

        Texture Readable() => board.World.Renderer.Upload(pixels, source: () =>
            {
                reads++;
                return pixels;
            });
    }

    [Fact]
    public void APromisedPictureIsReadWhenItIsShownAndAgainOnlyForASmallerCopy()
    {
        int reads = 0;
        var promised = board.World.Renderer.Promise(200, 200, mipmaps: true, () =>
        {
            reads++;
            return new(200, 200, new byte[200 * 200 * 4]);
        });
        var shown = Picture("sign", 0, 0, 200, 200, texture: promised);
        shown.Active = false;
        Assert.Equal((0, 0), (Counts.Quads, reads));
        shown.Active = true;
        Assert.Equal((1, 1), (Counts.Quads, reads));
        shown.Rect.SizeDelta = new(60);
        board.World.Run(0.2f);
        Assert.Equal((1, 2), (Counts.Quads, reads));
    }

    [Fact]
    public void ClipsNestAndOnlyTurnedElementsAtTheirEdgeNeedAnotherDrawCall()
    {
        var outer = board.Plain("outer", 0, 0, 200, 200);
        var inner = board.Plain("inner", 100, 0, 200, 200, outer);
        outer.Add<Clipping>();
        inner.Add<Clipping>();
        Picture("inside both", -50, 0, 20, 20, inner);
        Picture("inside the inner one only", 50, 0, 20, 20, inner);
        var edge = Picture("at the edge", 0, 0, 40, 40, inner);
        var counts = Counts;
        Assert.Equal((2, 1, 0), (counts.Quads, counts.DrawCalls, counts.Clips));
        edge.Rect.LocalAngles = new(0, 0, 30);
        counts = Counts;
        Assert.Equal((2, 2, 1), (counts.Quads, counts.DrawCalls, counts.Clips));
    }

    [Fact]
    public void AStandingInterfaceAllocatesNothing()
    {
        for (int i = 0; i < 50; i++)
        {
            var row = Picture("row", 0, i * 10 - 250, 300, 10);
            row.Add<Text>().Value = $"Row <color=red>{i}</color> with a text that is long enough to be wrapped 第二行";
        }
        board.World.Run(1);
        long allocated = Allocated.By(() =>
        {
            for (int i = 0; i < 100; i++)
                board.World.Renderer.Draw(board.World);
        });
        Assert.Equal(0, allocated);
    }
}
