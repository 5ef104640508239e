namespace Morvex;

/// Where things of the scene lie on the interface.
public static class ScenePlace
{
    /// That of the scene that is shown.
    public static Camera? Camera
    {
        get => GameController.SceneCamera;
        set => GameController.SceneCamera = value;
    }

    /// A point of the world as the camera sees it: units from the lower left corner of the design area, and the distance ahead.
    public static Vector3 ToDesign(Camera camera, Vector3 world)
    {
        var pixel = camera.ToScreen(world);
        return new(ToDesign(camera, pixel.AsVector2()), pixel.Z);
    }

    /// A pixel of the camera's picture in the same units.
    public static Vector2 ToDesign(Camera camera, Vector2 pixel)
    {
        float unit = GlobalVar.designwidth / camera.PixelWidth;
        float below = (MathF.Ceiling(GlobalVar.designwidth * camera.PixelHeight / camera.PixelWidth) - GlobalVar.designheight) / 2;
        return pixel * unit - new Vector2(0, below);
    }

    /// Loads a template and makes it below a parent, unless that is gone or nobody wants it any more. None when there is no such template.
    public static void Make(string path, SceneObject parent, Action<SceneObject?> done, Func<bool>? wanted = null)
    {
        if (AssetBundleMgr.Instance is not { } assets)
        {
            done(null);
            return;
        }
        assets.LoadOrNone<Template>(path, template =>
        {
            if (parent.Gone || wanted?.Invoke() == false)
                return;
            var made = template?.Make(parent);
            if (made != null)
                AssetSupervisorHelper.AddAssetSupervisor(made, path);
            done(made);
        });
    }
}
