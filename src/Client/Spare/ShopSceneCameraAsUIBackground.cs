namespace Morvex;

/// <summary>For windows that cover the shop. While any of them is open, the scene is a still picture and its boards are hidden.</summary>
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
