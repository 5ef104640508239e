namespace Morvex;

/// <summary>An arrow at the edge of the screen that points to something outside it. The arrow shrinks away when that comes into sight.</summary>
public sealed class TowardsGuide : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/TowardsGuide.prefab";

    /// <summary>Width of the screen's border in which the sign above a target doesn't count as visible.</summary>
    const float Rim = 36;

    /// <summary>Half the arrow's size. <see cref="Glide"/> is the speed at which it moves out of the way.</summary>
    static readonly Vector2 half = new(50, 50);
    const float Glide = 900;

    /// <summary>Distance of the label from the arrow's middle.</summary>
    const float Away = 34;

    static readonly Vector3 nowhere = new(2147483648, 2147483648, 0);

    public Text Info;
    public RectTransform Arrow,
        Label;

    [NotCopied]
    public Transform? rootitem;

    [NotCopied]
    public WorkerInfo? theworkerinfo;

    [NotCopied]
    public bool TryRemove;

    /// <summary>Offsets from the target's position: `Offset` leads to its middle, and `Top` to its top, above which its own sign hangs.</summary>
    Vector3 Offset,
        Top;

    /// <summary>Half the size of two areas: arrows stay within `edge`, and the sign above a target is visible within `sight`.</summary>
    Vector2 edge,
        sight;
    bool inscale;

    /// <summary>Where the arrow would be if nothing were in its way.</summary>
    public Vector2 Wanted { get; private set; }

    /// <summary>True if the target can be seen, or at least the sign above it.</summary>
    public bool InSight { get; private set; }

    /// <summary>True if another arrow says the same, so that this one is hidden.</summary>
    public bool Silent { get; set; }

    public Vector3 LastPos { get; private set; } = nowhere;

    public void Init(Transform obj, string info, RectTransform mainrt)
    {
        rootitem = obj;
        Info.Value = info;
        theworkerinfo = null;
        TryRemove = false;
        LastPos = nowhere;
        (edge, sight) = (mainrt.Size / 2, ((RectTransform)mainrt.Parent!).Size / 2 - new Vector2(Rim));
        UpdateOffset();
    }

    public void UpdateOffset()
    {
        if (rootitem.Live() is not { } thing)
            return;
        var box = BoxCollider.Around(thing.Object);
        Offset = box.Centre - thing.Position;
        Top = Offset with { Y = box.Max.Y - thing.Position.Y };
    }

    public Vector3 UpdatePos(Camera camera)
    {
        if (TryRemove || rootitem.Live() is not { } thing)
            return LastPos;
        var middle = new Vector2(GlobalVar.designwidth, GlobalVar.designheight) / 2;
        var point = Seen(Offset) - middle;
        Wanted = Vector2.Clamp(point, -edge, edge);
        var sign = Seen(Top) - middle;
        InSight = Wanted == point || Vector2.Clamp(sign, -sight, sight) == sign;
        GiveWay(middle);
        if (!inscale && Transform.LocalScale.X != (InSight ? 0 : 1))
        {
            inscale = true;
            Transform.ScaleTo(InSight ? 0 : 1, 1).OnEnded(() => inscale = false);
        }
        LastPos = Transform.LocalPosition;
        if (!InSight)
            SetAngle(MathF.Atan2(point.Y - LastPos.Y, point.X - LastPos.X) * 180 / MathF.PI);
        return LastPos;

        Vector2 Seen(Vector3 part) => ScenePlace.ToDesign(camera, thing.Position + part).AsVector2();
    }

    /// <summary>True while the arrow shrinks, because its target can be seen.</summary>
    bool Shrinks => InSight && Transform.LocalScale.X > 0;

    /// <summary>Keeps other arrows from covering this one while it shrinks.</summary>
    public void KeepRoom()
    {
        if (Shrinks)
            BubbleRoom.Instance?.Reserve(
                Rect.LocalPosition.AsVector2() + new Vector2(GlobalVar.designwidth, GlobalVar.designheight) / 2,
                half
            );
    }

    /// <summary>Moves the arrow out of the way of buttons and customers' bubbles. While it shrinks, it stays where it is.</summary>
    void GiveWay(Vector2 middle)
    {
        if (Shrinks)
        {
            KeepRoom();
            return;
        }
        var (now, place) = (Rect.LocalPosition.AsVector2(), Wanted);
        if (!InSight && !Silent && BubbleRoom.Instance is { } room)
        {
            place = room.Near(place + middle, now + middle, half);
            room.Reserve(place, half);
            place -= middle;
        }
        float way = Vector2.Distance(now, place),
            step = Transform.LocalScale.X > 0 ? Glide * World.Delta : float.MaxValue;
        Rect.LocalPosition = new(way <= step ? place : Vector2.Lerp(now, place, step / way), 0);
    }

    /// <summary>Called on a click: turns the camera to the target.</summary>
    public void LookThere()
    {
        if (rootitem.Live() is { } thing)
            GuideFocus.TurnTo(thing);
    }

    public bool SaysTheSame(TowardsGuide other) => Info.Value == other.Info.Value;

    /// <summary>Moves the label to the other side when the arrow points down.</summary>
    public void SetAngle(float degrees)
    {
        Arrow.LocalRotation = Turning.FromAngles(new(0, 0, degrees));
        float side = degrees is > -150 and < -30 ? 1 : -1;
        Label.LocalPosition = new(0, side * Away, 0);
    }

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    /// <summary>Removes the arrow once the player has clicked its target or worker.</summary>
    [Observer(GameLogType.UpgradeDoneArrowGuideClicked)]
    public void UpgradeDoneArrowGuideClicked(GameEvent evt)
    {
        if (evt.Get<Transform>(0) is { } thing && thing == rootitem || evt.Get<WorkerInfo>(0) is { } worker && worker == theworkerinfo)
            TryRemove = true;
    }
}
