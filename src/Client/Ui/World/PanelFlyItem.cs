namespace Morvex;

/// <summary>The layer of icons that fly to their counters. It removes itself half a minute after the last one has started.</summary>
public sealed class PanelFlyItem : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/PanelFlyItem.prefab";

    /// <summary>The point to which experience flies.</summary>
    public RectTransform ExpPos;

    /// <summary>The text that rising numbers are copied from.</summary>
    public Text Amount;

    readonly List<FlyItems> flying = [];
    TickInfo? closetick;

    public static PanelFlyItem? Instance => Host.Find<PanelFlyItem>().Live();

    protected override void OnEnable() => Host.Set(this);

    protected override void OnDisable()
    {
        if (Host.Find<PanelFlyItem>() == this)
            Host.Forget<PanelFlyItem>();
        Ticks.Instance.Remove(closetick);
    }

    /// <summary>Moves the layer above all windows, for icons that are about to start.</summary>
    public void Rise(UIManager windows)
    {
        if (Object.Parent != windows.FloatingLayer)
            Object.SetParent(windows.FloatingLayer);
    }

    /// <summary>Moves the layer behind a window that opens. Icons that are already flying continue there.</summary>
    public void StayBehind(SceneObject window)
    {
        if (Object.Parent == window.Parent)
            return;
        Object.SetParent(window.Parent!);
        Object.Index = window.Index;
    }

    /// <summary>Lets an icon fly from one point of the interface to another.</summary>
    public void AddFly(GameCommandType gctype, int id, Vector3 pos_start, Vector3 pos_end) =>
        Fly(gctype, id, pos_end, icon => icon.Rect.Position = pos_start);

    /// <summary>Lets an icon fly from something in the scene, as `cam` sees it now, to a point of the interface.</summary>
    public void AddFly(GameCommandType gctype, int id, Transform tf, Vector3 pos_end, Camera cam)
    {
        var start = ScenePlace.ToDesign(cam, tf.Position);
        Fly(gctype, id, pos_end, icon =>
        {
            icon.Rect.AnchorMin = icon.Rect.AnchorMax = Vector2.Zero;
            icon.Rect.AnchoredPosition = new(start.X, start.Y);
        });
    }

    public void AddReward(GamerCommand reward, Vector3 from, Vector3? end)
    {
        Stay();
        var text = Amount.Object.Clone(Object).Get<Text>()!;
        text.Object.Active = true;
        text.Value = $"+{reward.Value:N0}";
        var above = new Vector3(0, 52, 0);
        text.Transform.Position = from + above;
        if (end is { } counter)
            FlyItems.Carry(text.Transform, from + above, counter + above).OnDone(() => text.Object.Destroy());
        else
            FlyItems.Rise(text).OnDone(() => text.Object.Destroy());
        ScenePlace.Make(FlyItems.PrefabFile, Object, made =>
        {
            if (made?.Get<FlyItems>() is not { } icon)
                return;
            flying.RemoveAll(static one => one.Gone);
            flying.Add(icon);
            icon.Rect.Position = from;
            icon.Leave(reward, end);
        });
    }

    public void AddAmount(int coins, Transform tf, Camera cam)
    {
        const float aboveBubble = 150,
            rise = 60,
            seconds = 1.3f;
        Stay();
        var start = ScenePlace.ToDesign(cam, tf.Position);
        var text = Amount.Object.Clone(Object).Get<Text>()!;
        text.Object.Active = true;
        text.Value = $"{coins:+#,0;-#,0;0}";
        if (coins < 0)
            text.Color = SystemUIHelper.ColorSaleDis;
        text.Rect.AnchoredPosition = new(start.X, start.Y + aboveBubble);
        text.Transform.LocalScale = new(0.5f);
        text.Transform.ScaleTo(1, 0.26f).Ease(Ease.OutBack);
        text.Transform.MoveYTo(text.Transform.LocalPosition.Y + rise, seconds).OnDone(() => text.Object.Destroy());
        text.FadeTo(0, 0.3f).Delay(seconds - 0.3f);
    }

    void Stay()
    {
        Ticks.Instance.Remove(closetick);
        closetick = Ticks.Instance.Add(30f, () => Object.Destroy());
    }

    void Fly(GameCommandType type, int id, Vector3 end, Action<FlyItems> place)
    {
        if (type == GameCommandType.AddExp)
            end = ExpPos.Position;
        Stay();
        ScenePlace.Make(FlyItems.PrefabFile, Object, made =>
        {
            if (made?.Get<FlyItems>() is not { } icon)
                return;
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
        foreach (var icon in flying)
            icon.Live()?.PauseFly();
        Ticks.Instance.Remove(closetick);
        Object.Destroy();
    }
}
