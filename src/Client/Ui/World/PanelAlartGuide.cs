namespace Morvex;

/// <summary>Holds the arrows that point at things outside of the screen.</summary>
public sealed class PanelAlartGuide : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/PanelAlartGuide.prefab";

    /// <summary>Seconds in which an arrow fades in or out.</summary>
    const float Fade = 0.25f;

    /// <summary>The area that the arrows stay in.</summary>
    public RectTransform MainRect;

    readonly List<TowardsGuide> TGlist = [];
    Camera? _camera;

    [NotCopied]
    public Camera? Camera
    {
        get => _camera.Live() ?? GameController.SceneCamera;
        set => _camera = value;
    }

    /// <summary>
    /// Targets requested while the panel was still loading. The panel may never arrive, so the references are weak and don't keep a scene in
    /// memory.
    /// </summary>
    sealed class Early : List<(WeakReference<Transform> Thing, string Info, WorkerInfo? Worker)>;

    public static bool Open(Transform tf, string info, WorkerInfo? wkinfo = null)
    {
        if (UIManager.Instance is not { } windows)
            return false;
        var early = Host.Get<Early>();
        early.Add((new(tf), info, wkinfo));
        return windows.IsAsked(typeof(PanelAlartGuide))
            || windows.OpenWindow<PanelAlartGuide>(
                PrefabFile,
                window => window.Get<PanelAlartGuide>()!.TakeEarly(early),
                UIWindowInputType.Default
            );
    }

    void TakeEarly(Early early)
    {
        LieLow();
        foreach (var (known, info, worker) in early)
            if (known.TryGetTarget(out var thing))
                AddGuideArrow(thing, info, worker);
        early.Clear();
    }

    /// <summary>Puts the arrows directly above the shop's main screen, below all other windows, and hides them if that screen is hidden.</summary>
    void LieLow()
    {
        if (WindowShopMain.GetInstance()?.Object is { } main && main.Parent == Object.Parent && main.Index < Object.Index)
            Object.Index = main.Index + 1;
        if (SystemUIHelper.ShopMainHidden)
            TmpMoveOutScreen.DoHide(Object, true);
    }

    public void AddGuideArrow(Transform tf, string info, WorkerInfo? wkinfo = null) =>
        ScenePlace.Make(TowardsGuide.PrefabFile, Object, made =>
        {
            if (made?.Get<TowardsGuide>() is not { } arrow)
                return;
            if (tf.Gone)
            {
                made.DestroyNow();
                return;
            }
            arrow.Init(tf, info, MainRect);
            arrow.theworkerinfo = wkinfo;
            TGlist.Add(arrow);
        });

    public void RemoveGuideArrow(Transform tf) => TGlist.Find(arrow => arrow.rootitem == tf)?.TryRemove = true;

    protected override void OnUpdate(float seconds)
    {
        for (int i = TGlist.Count - 1; i >= 0; i--)
        {
            // the target may have been destroyed together with its scene
            if (!TGlist[i].TryRemove && TGlist[i].rootitem.Live() != null)
                continue;
            TGlist[i].Object.Destroy();
            TGlist.RemoveAt(i);
        }
        // While a trade or a workspace is shown, the camera looks elsewhere.
        if (SystemUIHelper.ShopMainHidden || Camera is not { } camera)
            return;
        foreach (var arrow in TGlist)
            arrow.KeepRoom();
        for (int i = 0; i < TGlist.Count; i++)
        {
            var arrow = TGlist[i];
            arrow.Silent = !arrow.InSight && IsSaid(i);
            arrow.UpdatePos(camera);
            var opacity = arrow.Object.GetOrAdd<Opacity>();
            opacity.Touchable = !arrow.Silent;
            opacity.Alpha = Math.Clamp(opacity.Alpha + (arrow.Silent ? -seconds : seconds) / Fade, 0, 1);
        }
    }

    /// <summary>True if another arrow with the same text comes first: an earlier one, or one whose target is visible. This arrow is then hidden.</summary>
    bool IsSaid(int index)
    {
        for (int i = 0; i < TGlist.Count; i++)
            if ((i < index || TGlist[i].InSight) && TGlist[i].SaysTheSame(TGlist[index]))
                return true;
        return false;
    }
}
