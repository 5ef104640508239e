namespace Morvex;

/// <summary>The background of a trade: a blurred still of the shop's back wall and what stands in front of it.</summary>
static class CloseUp
{
    /// <summary>
    /// In metres: Eye is the camera's height above the floor, Top the picture's upper edge on the wall (the counter hides the lower one),
    /// Distance how far the camera is from the wall, and Depth the strip of floor in view.
    /// </summary>
    const float Eye = 1,
        Top = 2.5f,
        Distance = 12,
        Depth = 2;

    /// <summary>Returns the path of the detailed version of a figure or piece of furniture, or the same path if there is none.</summary>
    public static string Figure(string prefab)
    {
        string near = $"Assets/Models/Close/{IconPath.FileName(prefab)}.prefab";
        return AssetBundleMgr.Instance?.Knows(near) == true ? near : prefab;
    }

    sealed class Before
    {
        public Vector3 Position;
        public Quaternion Rotation;
        public float FieldOfView,
            Near;
        public LayerMask Mask;
        public Camera? Camera;
    }

    /// <summary>Takes the picture without people, because the customer is shown in front of it, and without anything that blocks the view.</summary>
    public static void Begin()
    {
        var before = Host.Get<Before>();
        if (ShopController.Instance is not { } controller || ShopCamera.GetInstance?.Camera is not { Enabled: true } camera)
            return;
        var view = camera.Transform;
        before.Camera = camera;
        before.Position = view.Position;
        before.Rotation = view.Rotation;
        before.FieldOfView = camera.FieldOfView;
        before.Near = camera.Near;
        before.Mask = camera.Mask;
        var shop = controller.Shop;
        var cell = shop.GetGridCenterWorldPos(0, shop.Column / 2);
        var inwards = shop.GetGridCenterWorldPos(1, shop.Column / 2) - cell;
        var wall = cell - inwards / 2;
        (view.Position, view.Rotation) = (wall + inwards * Distance + new Vector3(0, Eye, 0), Turning.Towards(-inwards));
        (camera.FieldOfView, camera.Near) = (
            FillScreen.BetweenBars(float.RadiansToDegrees(2 * MathF.Atan((Top - Eye) / Distance))),
            Distance - Depth
        );
        camera.Mask = camera.Mask.Without(Layer.ShopSceneNPC);
        BlurSceneWallPaper.SetCamera(camera);
        BlurSceneWallPaper.CaptureAndDisableCamera();
    }

    public static void End()
    {
        var before = Host.Get<Before>();
        if (before.Camera == null)
            return;
        BlurSceneWallPaper.ResumeAndEnableCamera();
        if (before.Camera.Live() is { } camera)
        {
            (camera.Transform.Position, camera.Transform.Rotation) = (before.Position, before.Rotation);
            (camera.FieldOfView, camera.Near, camera.Mask) = (before.FieldOfView, before.Near, before.Mask);
        }
        before.Camera = null;
    }
}
