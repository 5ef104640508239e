using System.Numerics;

namespace Morvex.Tests.Client;

public sealed class OwnCameraTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void OnlyTheLastModelIsShownAndItsCameraEndsWithTheView()
    {
        using var entered = stage.Enter();
        var view = new SceneObject("view", UIManager.Instance!.normalRoot, flat: true).Add<UGUI3D>();
        view.Rect.SizeDelta = new(200, 300);
        var shown = new List<string>();
        string[] paths = [.. Morvex.Lib.ConfigCache.ReceptionDeskSourceArray.Take(2).Select(look => look.GetCurrentPrefab(0)!)];
        foreach (string path in paths)
            view.DoDraw(path, Layer.ObjForRenderTexture, new(0, -1, 5), default, 1, new(0, 500, 0), Vector3.One, _ => shown.Add(path));
        stage.Settle();
        Assert.Equal([paths[1]], shown);
        var camera = view.effectGO!.GetAbove<Camera>()!;
        Assert.Equal((200, 300, false), (camera.PixelWidth, camera.PixelHeight, view.canDrag));
        view.Object.DestroyNow();
        Assert.True(camera.Gone && camera.Target!.Released);
    }
}
