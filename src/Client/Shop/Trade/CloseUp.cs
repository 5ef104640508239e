using System.Numerics;

namespace Morvex;

/// Behind the trade stands the shop as the keeper sees it from the desk: still, and out of focus.
static class CloseUp
{
    /// Metres above the floor, and from the place that is looked at.
    const float Eye = 1.25f, Distance = 6.5f;

    /// The same figure with all its details, where there is one.
    public static string Figure(string prefab)
    {
        string near = $"Assets/Models/Close/{IconPath.FileName(prefab)}.prefab";
        return AssetBundleMgr.Instance?.Knows(near) == true ? near : prefab;
    }

    sealed class Before
    {
        public Vector3 Position;
        public Quaternion Rotation;
        public float FieldOfView, Near;
        public Camera? Camera;
        public List<ModelView> Hidden = [];
    }

    /// Whoever trades stands in front already: the picture is taken without him.
    public static void Begin(ShopingHero? guest)
    {
        var before = Host.Get<Before>();
        if (ShopController.Instance is not { } controller || ShopCamera.GetInstance?.Camera is not { Enabled: true } camera) return;
        var view = camera.Transform;
        (before.Camera, before.Position, before.Rotation, before.FieldOfView, before.Near) = (camera, view.Position, view.Rotation, camera.FieldOfView, camera.Near);
        var shop = controller.Shop;
        var middle = shop.GetGridCenterWorldPos(shop.Row / 3, shop.Column / 3);
        var ahead = Vector3.Normalize(view.Forward with { Y = 0 });
        (view.Position, view.Rotation) = (middle - ahead * Distance + new Vector3(0, Eye, 0), Turning.Towards(ahead with { Y = -0.04f }));
        (camera.FieldOfView, camera.Near) = (24, 0.5f);
        if (guest.Live() is { } shown)
            foreach (var part in shown.Object.GetAllBelow<ModelView>())
                if (part.Enabled)
                {
                    part.Enabled = false;
                    before.Hidden.Add(part);
                }
        BlurSceneWallPaper.SetCamera(camera);
        BlurSceneWallPaper.CaptureAndDisableCamera();
    }

    public static void End()
    {
        var before = Host.Get<Before>();
        if (before.Camera == null) return;
        BlurSceneWallPaper.ResumeAndEnableCamera();
        if (before.Camera.Live() is { } camera)
        {
            (camera.Transform.Position, camera.Transform.Rotation) = (before.Position, before.Rotation);
            (camera.FieldOfView, camera.Near) = (before.FieldOfView, before.Near);
        }
        foreach (var part in before.Hidden) part.Live()?.Enabled = true;
        before.Hidden.Clear();
        before.Camera = null;
    }
}
