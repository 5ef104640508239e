/*
 * DoDraw clears the last picture, loads a template, and in the callback builds a camera, a texture
 * and the model before the image is switched on. Cleaner undoes this and raises `round`, by which
 * a late callback sees that it is outdated. Camera and texture belong to this component and must
 * be released here.
 */
namespace Morvex;

/// <summary>Shows one model through its own camera and texture. To let the player turn it, set `canDrag` after each `DoDraw`.</summary>
public sealed class UGUI3D : ModelHolder
{
    const float Far = 10;

    RawImage rawImage;
    Texture? renderTexture;
    Camera? rtCamera;

    /// <summary>Number of cleanups so far. A model that was requested before the last one is dropped when it has loaded.</summary>
    int round;

    /// <summary>
    /// Set when loading starts, so it also names a model that failed to load; Cleaner leaves it as
    /// it is.
    /// </summary>
    [NotCopied]
    public string savedpath { get; private set; } = "";

    protected override void OnCreate() => (rawImage, canDrag) = (Object.GetOrAdd<RawImage>(), false);

    public void DoDraw(
        string PrefabPath,
        Layer layerindex,
        Vector3 modelpos,
        Vector3 modelEuler,
        float camerasize,
        Vector3 thecampos,
        Vector3 modelScale,
        Action<SceneObject>? act = null
    )
    {
        Cleaner(false);
        savedpath = PrefabPath;
        // Read after Cleaner, which raises `round`. If a second DoDraw follows before the load
        // ends, `asked` is 1 behind and the first model is dropped.
        int asked = round;
        AssetBundleMgr.Instance?.LoadAsset<Template>(PrefabPath, template =>
        {
            if (template == null || asked != round)
                return;
            // Camera and texture are made only now, so a failed or outdated load leaves nothing to
            // release.
            var model = effectGO = template.Make(MakeCamera(layerindex, camerasize, thecampos));
            AssetSupervisorHelper.AddAssetSupervisor(model, PrefabPath);
            model.Get<Walker>()?.Remove();
            model.Find("shadow")?.DestroyNow();
            Layers.SetLayer(model, layerindex, recursive: true);
            (model.Transform.LocalScale, model.Transform.LocalPosition, model.Transform.LocalAngles) = (modelScale, modelpos, modelEuler);
            if (model.Get<BoxCollider>() == null)
                model.Add<AutoAddFitBoxCollider>().Calc();
            (rawImage.Texture, rawImage.Enabled) = (renderTexture, true);
            // Runs last, so the caller can still override the scale, position and angles set
            // above.
            act?.Invoke(model);
        });
    }

    SceneObject MakeCamera(Layer layer, float size, Vector3 at)
    {
        // A side below one pixel is cut to 0 by the cast, so 1 is the least size.
        renderTexture = World.Renderer.MakeTarget(Math.Max(1, (int)Rect.Size.X), Math.Max(1, (int)Rect.Size.Y));
        rtCamera = new SceneObject("UGUI3DCamera").Add<Camera>();
        rtCamera.Transform.Position = at;
        (rtCamera.Mask, rtCamera.PointerMask) = (LayerMask.Of(layer), LayerMask.None);
        (rtCamera.Orthographic, rtCamera.Size, rtCamera.Far) = (true, size, Far);
        (rtCamera.Background, rtCamera.Target) = (Color.Clear, renderTexture);
        return rtCamera.Object;
    }

    public override void Cleaner() => Cleaner(false);

    public void Cleaner(bool distroy)
    {
        round++;
        base.Cleaner();
        rtCamera.Live()?.Object.DestroyNow();
        if (renderTexture != null)
            World.Renderer.Release(renderTexture);
        (rtCamera, renderTexture) = (null, null);
        // OnCreate could add a RawImage to an object that is being destroyed, so the final cleanup
        // stops here. Otherwise it also resets `canDrag` to false.
        if (distroy)
            return;
        OnCreate();
        rawImage.Enabled = false;
    }

    protected override void OnDestroy() => Cleaner(true);
}
