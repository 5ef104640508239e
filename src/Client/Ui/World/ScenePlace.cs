namespace Morvex;

/// <summary>Converts positions in the scene to positions on the interface.</summary>
public static class ScenePlace
{
    /// <summary>The camera of the scene that is shown.</summary>
    public static Camera? Camera
    {
        get => GameController.SceneCamera;
        set => GameController.SceneCamera = value;
    }

    /// <summary>Converts a point in the scene to units from the lower left corner of the design area. Z is the distance ahead of the camera.</summary>
    public static Vector3 ToDesign(Camera camera, Vector3 world)
    {
        var pixel = camera.ToScreen(world);
        return new(ToDesign(camera, pixel.AsVector2()), pixel.Z);
    }

    /// <summary>Converts a pixel of the camera's picture to the same units.</summary>
    public static Vector2 ToDesign(Camera camera, Vector2 pixel)
    {
        float unit = GlobalVar.designwidth / camera.PixelWidth;
        float below = (MathF.Ceiling(GlobalVar.designwidth * camera.PixelHeight / camera.PixelWidth) - GlobalVar.designheight) / 2;
        return pixel * unit - new Vector2(0, below);
    }

    /// <summary>
    /// Creates an object from a template, unless `parent` is gone or `wanted` returns false by then. Passes null if there is no such template.
    /// </summary>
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
