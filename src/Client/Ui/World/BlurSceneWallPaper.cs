namespace Morvex;

/// <summary>A blurred still picture of the scene behind windows that cover it, so that the scene needn't be drawn.</summary>
public sealed class BlurSceneWallPaper : Component
{
    /// <summary>How many times smaller than the screen the picture is. Copies of it, shifted a little, add to the blur.</summary>
    const int Softness = 3;

    static readonly Vector2[] aside = [new(3.5f, 1.5f), new(-1.5f, 3.5f), new(-3.5f, -1.5f), new(1.5f, -3.5f)];

    sealed class Capture
    {
        public int _captureCount;
        public Camera? _camera;
    }

    readonly List<RawImage> layers = [];
    Texture? picture;

    static Capture Now => Host.Get<Capture>();

    static BlurSceneWallPaper? _inst => Host.Find<BlurSceneWallPaper>().Live();

    public RawImage _image;

    protected override void OnCreate()
    {
        Host.Set(this);
        layers.Add(_image);
        foreach (var way in aside)
        {
            var copy = new SceneObject("layer", Object, flat: true);
            copy.Rect.Fill();
            copy.Rect.AnchoredPosition += way;
            var layer = copy.Add<RawImage>();
            layers.Add(layer);
            (layer.Touchable, layer.Alpha) = (false, 1f / layers.Count); // so that all are equally visible in the end
        }
        Show(null);
    }

    protected override void OnDestroy()
    {
        if (picture != null)
            World.Renderer.Release(picture);
    }

    public static void SetCamera(Camera? camera) => Now._camera = camera;

    /// <summary>Replaces the scene with a blurred picture of it. Calls can be nested: only the first one takes the picture.</summary>
    public static void CaptureAndDisableCamera()
    {
        if (Now._captureCount++ > 0 || _inst is not { } paper || Now._camera.Live() is not { } camera)
            return;
        paper.Take(camera);
    }

    /// <summary>Ends one nested call. The last one shows the scene again, even if this wallpaper is gone by then.</summary>
    public static void ResumeAndEnableCamera()
    {
        if (--Now._captureCount != 0)
            return;
        _inst?.Show(null);
        if (Now._camera.Live() is not { } camera)
            return;
        (camera.Target, camera.Enabled) = (null, true);
    }

    void Take(Camera camera)
    {
        var screen = World.Renderer;
        int width = Math.Max(1, screen.Width / Softness),
            height = Math.Max(1, screen.Height / Softness);
        if (picture == null || picture.Width != width || picture.Height != height)
        {
            if (picture != null)
                screen.Release(picture);
            picture = screen.MakeTarget(width, height);
        }
        camera.Target = picture;
        camera.DrawOnce();
        camera.Enabled = false;
        Show(picture);
    }

    void Show(Texture? shown)
    {
        foreach (var layer in layers)
            (layer.Texture, layer.Enabled) = (shown, shown != null);
    }
}
