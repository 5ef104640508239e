namespace Morvex;

/// A soft still picture of the scene behind windows that cover it, so that the scene need not be drawn. It lies below all windows.
public sealed class BlurSceneWallPaper : Component
{
    /// The picture is so many times smaller than the screen: what is drawn larger again looks out of focus.
    const int Softness = 4;

    sealed class Capture
    {
        public int _captureCount;
        public Camera? _camera;
    }

    Texture? picture;

    static Capture Now => Host.Get<Capture>();

    static BlurSceneWallPaper? _inst => Host.Find<BlurSceneWallPaper>().Live();

    public RawImage _image;

    protected override void OnCreate()
    {
        Host.Set(this);
        _image.Enabled = false;
    }

    protected override void OnDestroy()
    {
        if (picture != null) World.Renderer.Release(picture);
    }

    public static void SetCamera(Camera? camera) => Now._camera = camera;

    /// Nests: the first one takes the picture.
    public static void CaptureAndDisableCamera()
    {
        if (Now._captureCount++ > 0 || _inst is not { } paper || Now._camera.Live() is not { } camera) return;
        paper.Take(camera);
    }

    /// The last one brings the scene back, also when the picture is gone by then.
    public static void ResumeAndEnableCamera()
    {
        if (--Now._captureCount != 0) return;
        _inst?._image.Enabled = false;
        if (Now._camera.Live() is not { } camera) return;
        (camera.Target, camera.Enabled) = (null, true);
    }

    void Take(Camera camera)
    {
        var screen = World.Renderer;
        int width = Math.Max(1, screen.Width / Softness), height = Math.Max(1, screen.Height / Softness);
        if (picture == null || picture.Width != width || picture.Height != height)
        {
            if (picture != null) screen.Release(picture);
            picture = screen.MakeTarget(width, height);
        }
        camera.Target = picture;
        camera.DrawOnce();
        camera.Enabled = false;
        (_image.Texture, _image.Enabled) = (picture, true);
    }
}
