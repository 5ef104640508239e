using System.Numerics;

namespace Morvex;

/// The layer of icons that fly to their counters. It ends by itself half a minute after the last one.
public sealed class PanelFlyItem : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/PanelFlyItem.prefab";

    /// Where experience lands.
    public RectTransform ExpPos;

    readonly List<FlyItems> flying = [];
    TickInfo? closetick;

    public static PanelFlyItem? Instance => Host.Find<PanelFlyItem>().Live();

    protected override void OnEnable() => Host.Set(this);

    protected override void OnDisable()
    {
        if (Host.Find<PanelFlyItem>() == this) Host.Forget<PanelFlyItem>();
        Ticks.Instance.Remove(closetick);
    }

    /// Between two places of the interface.
    public void AddFly(GameCommandType gctype, int id, Vector3 pos_start, Vector3 pos_end) =>
        Fly(gctype, id, pos_end, icon => icon.Rect.Position = pos_start);

    /// From something in the scene, as that camera sees it now.
    public void AddFly(GameCommandType gctype, int id, Transform tf, Vector3 pos_end, Camera cam)
    {
        var start = ScenePlace.ToDesign(cam, tf.Position);
        Fly(gctype, id, pos_end, icon =>
        {
            icon.Rect.AnchorMin = icon.Rect.AnchorMax = Vector2.Zero;
            icon.Rect.AnchoredPosition = new(start.X, start.Y);
        });
    }

    void Fly(GameCommandType type, int id, Vector3 end, Action<FlyItems> place)
    {
        if (type == GameCommandType.AddExp) end = ExpPos.Position;
        Ticks.Instance.Remove(closetick);
        closetick = Ticks.Instance.Add(30f, () => Object.Destroy());
        ScenePlace.Make(FlyItems.PrefabFile, Object, made =>
        {
            if (made?.Get<FlyItems>() is not { } icon) return;
            made.Active = true;
            flying.RemoveAll(static one => one.Gone);
            flying.Add(icon);
            place(icon);
            icon.initme(type, id, icon.Rect.Position, end);
        });
    }

    public static void CleanLayer() => Instance?.Close();

    public void Close()
    {
        foreach (var icon in flying) icon.Live()?.PauseFly();
        Ticks.Instance.Remove(closetick);
        Object.Destroy();
    }
}
