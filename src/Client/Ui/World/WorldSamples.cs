/*
 * Builds demo scenes for looking at parts of the interface without playing up to them. The methods
 * marked as samples each start one: a window with two character models, the same window over a
 * captured scene, and a shop with boards, an arrow and flying rewards. ModelBoard is the window
 * for the first two. Its Closed callback lets whoever opened it undo changes to the scene once the
 * window goes away.
 */
namespace Morvex;

public sealed class ModelBoard : Component, IWindow
{
    public NPCModelNode hero,
        worker;

    [NotCopied]
    public Action? Closed { get; set; }

    public void OnWindowOpen()
    {
        Show(hero, "Assets/Prefabs/NPC/hero_bram.prefab");
        Show(worker, "Assets/Prefabs/NPC/town_sefa.prefab");
    }

    public void OnWindowClose()
    {
        // Closed runs first and is then cleared, so closing the same window object again doesn't
        // repeat the caller's cleanup.
        Closed?.Invoke();
        Closed = null;
    }

    static void Show(NPCModelNode node, string path)
    {
        node.Cleaner();
        SystemUIHelper.AddModelPath(node.Object, path, 190, new(0, -160, -256), node.Hold);
    }

    public void Close() => UIManager.TryCloseWindow<ModelBoard>();
}

static class WorldSamples
{
    [Sample]
    static void Models() => UIManager.Instance!.OpenWindow<ModelBoard>("Assets/Prefabs/UI/Samples/Models.prefab");

    /// <summary>A window over a scene that stands still and out of focus.</summary>
    [Sample]
    static void SoftBackground()
    {
        var room = SampleRoom.Make(World.Instance, AssetBundleMgr.Instance!.LoadAsset, people: 8);
        SampleWorld.Settle(World.Instance, 0.1f);
        // The order matters: the capture works on the camera set here, and the window opens only
        // after it. The camera is switched on again through Closed, when the window closes.
        BlurSceneWallPaper.SetCamera(room.GetBelow<Camera>());
        BlurSceneWallPaper.CaptureAndDisableCamera();
        UIManager.Instance!.OpenWindow<ModelBoard>("Assets/Prefabs/UI/Samples/Models.prefab", window =>
            window.Get<ModelBoard>()!.Closed = BlurSceneWallPaper.ResumeAndEnableCamera
        );
    }

    /// <summary>A shop with people's wishes above them, an arrow to a point outside the screen, and flying rewards.</summary>
    [Sample]
    static void Boards()
    {
        var room = SampleRoom.Make(World.Instance, AssetBundleMgr.Instance!.LoadAsset, people: 8);
        // Set before anything else because the arrow target and the flying rewards below read this
        // camera.
        GameController.SceneCamera = room.GetBelow<Camera>();
        WindowFloatBoard.Open();
        int count = 0;
        foreach (var person in room.GetAllBelow<Animator>())
        {
            // The old value of the counter is tested, so people 0, 2, 4 and so on get a board and
            // 1, 3, 5 are skipped.
            if (count++ % 2 == 1)
                continue;
            // With its centre at 0.9 and a height of 1.8, the box reaches from the person's origin
            // up to 1.8.
            var box = person.Object.Add<BoxCollider>();
            (box.Centre, box.Size) = (new(0, 0.9f, 0), new(0.8f, 1.8f, 0.8f));
            WindowFloatBoard.Add(
                "Assets/Prefabs/UI/Samples/Wish.prefab",
                person.Transform,
                FloatRelativePositionType.CenterTop,
                null,
                FloatboardElemType.Shopmain
            );
        }
        var far = new SceneObject("far", room);
        // 70 forward and 40 to the right puts the point about 30 degrees off the camera's line of
        // sight.
        far.Transform.Position =
            GameController.SceneCamera!.Transform.Position
            + GameController.SceneCamera.Transform.Forward * 70
            + GameController.SceneCamera.Transform.Right * 40
            + new Vector3(0, 3, 0);
        PanelAlartGuide.Open(far.Transform, Words("Sample_Arrow"));
        SystemUIHelper.createPrefabAsync(UIManager.Instance!.FloatingLayer, PanelFlyItem.PrefabFile, made =>
        {
            var layer = made.Get<PanelFlyItem>()!;
            // The enum value spreads the rewards sideways: values that differ by 1 lie 20 units
            // apart.
            foreach (
                var type in (GameCommandType[])
                    [GameCommandType.AddCoin, GameCommandType.AddCurrency, GameCommandType.AddResource, GameCommandType.AddExp]
            )
                layer.AddFly(type, 2, room.GetBelow<Animator>()!.Transform, new((int)type * 20 - 500, 330, 0), GameController.SceneCamera);
        });
    }
}
