namespace Morvex;

/// On a window that covers the shop: while it is open, the scene is a still picture and its boards are hidden. Several may be open at once.
public sealed class ShopSceneCameraAsUIBackground : Component
{
    protected override void OnEnable()
    {
        BlurSceneWallPaper.SetCamera(GameController.SceneCamera);
        BlurSceneWallPaper.CaptureAndDisableCamera();
        WindowFloatBoard.SetVisible(false);
    }

    protected override void OnDisable()
    {
        WindowFloatBoard.SetVisible(true);
        BlurSceneWallPaper.ResumeAndEnableCamera();
    }
}
