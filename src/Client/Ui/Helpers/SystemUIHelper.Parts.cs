namespace Morvex;

// Parts of windows that are loaded separately, and characters in windows.
public static partial class SystemUIHelper
{
    const string GuideFrame = "Assets/Prefabs/UI/Components/GuideFrame.prefab";

    /// <summary>Creates an object from a template below a node. Does nothing if the template can't be loaded, or if the node is gone by then.</summary>
    public static void createPrefabAsync(SceneObject ParentNode, string prefabPath, Action<SceneObject>? onloaded = null) =>
        AssetBundleMgr.Instance?.LoadAsset<Template>(prefabPath, template =>
        {
            if (template == null || ParentNode.Gone)
                return;
            var made = template.Make(ParentNode);
            AssetSupervisorHelper.AddAssetSupervisor(made, prefabPath);
            onloaded?.Invoke(made);
        });

    /// <summary>Path of the model requested last for a node, because an earlier one may finish loading later.</summary>
    sealed class ModelWish : Component
    {
        public string Path = "";
    }

    /// <summary>Replaces the character in a window with a detailed one that faces the player.</summary>
    public static void AddModelPath(
        SceneObject pnode,
        string path,
        float scale,
        Vector3 pos,
        Action<SceneObject, string>? act = null,
        Material? mat = null
    )
    {
        path = CloseUp.Figure(path);
        var wish = pnode.GetOrAdd<ModelWish>();
        wish.Path = path;
        AssetBundleMgr.Instance?.LoadAsset<Template>(path, template =>
        {
            if (template == null || pnode.Gone || wish.Path != path)
                return;
            var made = template.Make(pnode, active: false);
            AssetSupervisorHelper.AddAssetSupervisor(made, path);
            PlaceModel(pnode, made, scale, pos, mat);
            act?.Invoke(made, path);
        });
    }

    /// <summary>Returns the scale at which a character fits into a window: 1, or less for giants.</summary>
    static float Fitting(Model? figure)
    {
        const float tallestHat = 1.75f;
        bool person = figure?.Skeleton.Any(static joint => joint.Name == "head") == true;
        return person ? Math.Min(1, tallestHat / figure!.Max.Y) : 1;
    }

    static void PlaceModel(SceneObject pnode, SceneObject made, float scale, Vector3 pos, Material? mat)
    {
        made.Get<Walker>()?.Remove();
        made.Find("shadow")?.DestroyNow();
        if (mat != null)
            foreach (var view in made.GetAllBelow<ModelView>(inactiveToo: true))
                view.Material = mat;
        Layers.SetLayer(made, Layer.UI, recursive: true);
        while (pnode.Find(NPCModelNode.ModelName) is { } old)
            old.DestroyNow();
        made.Transform.LocalScale *= scale * Fitting(made.Get<ModelView>()?.Model);
        made.Transform.LocalAngles = new(0, 180, 0);
        made.Transform.LocalPosition = pos;
        made.Name = NPCModelNode.ModelName;
        made.Active = true;
    }

    /// <summary>Shows a hero in their current skin, or a worker.</summary>
    public static void AddNpcModel(
        SceneObject pnode,
        bool hero,
        int id,
        float scale,
        Vector3 pos,
        Action<SceneObject, string>? act = null,
        Material? mat = null
    )
    {
        string? path = hero
            ? Gamer.Maybe?.CurrentHeroAvatar(id)?.Prefab
            : ConfigCache.WorkerSourceArray.GetBySourceID(id)?.LevelInfo.FirstOrDefault()?.Prefab;
        if (path != null)
            AddModelPath(pnode, path, scale, pos, act, mat);
    }

    /// <summary>Shows a hero in a certain skin, or in the first one if there is no such skin.</summary>
    public static void AddNpcAvatarModel(
        SceneObject pnode,
        int heroid,
        int avid,
        float scale,
        Vector3 pos,
        Action<SceneObject, string>? act = null,
        Material? mat = null
    )
    {
        if (
            ConfigCache.HeroSourceArray.GetBySourceID(heroid) is { } hero
            && (hero.GetAvatar(avid) ?? hero.Avatars.FirstOrDefault()) is { } skin
        )
            AddModelPath(pnode, skin.Prefab, scale, pos, act, mat);
    }

    /// <summary>Shows a copy of a character that is already loaded.</summary>
    public static void AddNpcModel(SceneObject pnode, SceneObject obj, float scale, Vector3 pos, Action<SceneObject>? act = null)
    {
        var made = obj.Clone(pnode, active: false);
        PlaceModel(pnode, made, scale, pos, null);
        act?.Invoke(made);
    }

    /// <summary>Puts a frame around an element to draw attention to it.</summary>
    public static void AddGuideFrameFlag(SceneObject root, Action<SceneObject>? act = null) => createPrefabAsync(root, GuideFrame, frame =>
        {
            frame.Name = "FrameObj";
            frame.Index = 0; // behind captions and marks
            var scale = Vector2.One;
            for (var at = root.Parent; at != null; at = at.Parent)
                scale *= Vector2.Max(Vector2.One, new(at.Transform.LocalScale.X, at.Transform.LocalScale.Y));
            frame.Rect.SetSize(root.Rect.Size * scale + new Vector2(25));
            act?.Invoke(frame);
        });
}
