using System.Numerics;
using Morvex.Tests.Engine;

namespace Morvex.Tests.Client;

public sealed class SurfaceTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    Material Painted(int width, int height) =>
        new() { Texture = stage.World.Renderer.Upload(new(width, height, new byte[width * height * 4])) };

    static SurfaceView Tile(Material material, Surface? shape = null)
    {
        var thing = new SceneObject("tile");
        shape ??= PlaneUtil.BuildMesh(thing, 1, 1);
        var view = thing.GetOrAdd<SurfaceView>();
        (view.Surface, view.Material) = (shape, material);
        return view;
    }

    MergeMaterial Merge(params SurfaceView[] views)
    {
        var merger = MergeMaterial.Instance ?? new SceneObject("merger").Add<MergeMaterial>();
        merger._maxTextureSize = 8;
        foreach (var view in views)
            merger.Add(view.Object);
        stage.World.Run(0.5f);
        return merger;
    }

    [Fact]
    public void AGridShowsItsNewCellsInAnotherTile()
    {
        var maker = new SceneObject("grid").Add<SizeViewMaker>();
        maker.init(2, 1, 1, 1, changeuv: true);
        var grid = maker.Object.Get<SurfaceView>()!.Surface!;
        Assert.Equal([new(1, 0, 0), new(2, 0, 0), new(2, 0, -1), new Vector3(1, 0, -1)], grid.Positions[4..]);
        Assert.Equal([0, 2, 3, 0, 1, 2, 4, 6, 7, 4, 5, 6], grid.Parts[0]);
        Assert.Equal([new(0, 1), new(.5f, 1), new(.5f, 0), new(0, 0), new(.5f, 1), new(1, 1), new(1, 0), new Vector2(.5f, 0)], grid.Uvs);
    }

    [Fact]
    public void AScrollerLeavesOthersOfItsMaterialAlone()
    {
        var shared = Painted(2, 2);
        var view = Tile(shared);
        view.Object.Add<UVScroller2>();
        stage.World.Run(1);
        Assert.Equal(0.5f, view.Material!.Offset.Y, 0.05f);
        Assert.Equal(default, shared.Offset);
    }

    [Fact]
    public void TwinsShareOneCopyUntilTheLastIsRestored()
    {
        var (paint, first) = (Painted(4, 4), Tile(Painted(4, 2)));
        var one = Tile(paint);
        var shape = one.Surface;
        var twin = Tile(paint, shape);
        var merger = Merge(first, one, twin);
        var atlas = one.Material!.Texture!;
        Assert.Equal(("mergedMat_0", first.Material, twin.Surface), (one.Material.Name, one.Material, one.Surface));
        Assert.Equal(new(0.625f, 0.625f), one.Surface!.Uvs[1]); // a quarter into the upper right quarter
        merger.Remove(first.Object);
        merger.Remove(one.Object);
        Assert.Equal((paint, shape, false), (one.Material, one.Surface, atlas.Released));
        merger.Remove(twin.Object);
        Assert.Equal((paint, shape, true), (twin.Material, twin.Surface, atlas.Released));
    }

    [Fact]
    public void WhatDoesNotFitGoesElsewhereOrStays()
    {
        SurfaceView half = Tile(Painted(8, 4)),
            filling = Tile(Painted(8, 4)),
            tall = Tile(Painted(1, 9)),
            twice = Tile(Painted(1, 1)),
            bare = Tile(new());
        twice.Materials = [twice.Material!, twice.Material!];
        Merge(half, filling, tall, twice, bare);
        Assert.Equal(
            ["mergedMat_0", "mergedMat_1", "", "", ""],
            new[] { half, filling, tall, twice, bare }.Select(view => view.Material!.Name)
        );
    }
}
