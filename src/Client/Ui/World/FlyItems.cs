namespace Morvex;

/// <summary>An icon on its way to a counter.</summary>
public sealed class FlyItems : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/FlyItem.prefab",
        expitempath = "Assets/Prefabs/Effects/experience-trail.prefab";

    const float Wait = 0.25f,
        Seconds = 1.25f;

    public Image theicon;

    SceneObject? expobj;
    bool stoped;

    static string PictureOf(GameCommandType type, int id) =>
        type switch
        {
            GameCommandType.AddResource => IconPath.Resource((ResourceType)id),
            GameCommandType.LegionBadge => IconPath.LegionBadgePath(id),
            GameCommandType.AddSpecResource => IconPath.SpecResource(id),
            GameCommandType.AddCoin => IconPath.CoinFile,
            GameCommandType.AddCurrency => IconPath.CurrencyFile,
            GameCommandType.AddKey => IconPath.Key,
            GameCommandType.AddEquipment => IconPath.getEquipmentIconPath(id, small: true),
            _ => "",
        };

    public void initme(GameCommandType type, int id, Vector3 startpos, Vector3 endpos)
    {
        if (PictureOf(type, id) is { Length: > 0 } picture)
            SystemUIHelper.UpdateSpriteAsyncWithNativeSize(theicon, picture);
        stoped = false;
        var path = PathOf(startpos, endpos);
        if (type != GameCommandType.AddExp)
        {
            Transform
                .MoveAlong(path, Seconds)
                .Delay(Wait)
                .OnDone(() =>
                {
                    if (stoped)
                        return;
                    if (type == GameCommandType.AddResource)
                        ClientNotifier.Instance.NotifyAll(GameLogType.RefreshUIResource);
                    Object.Destroy();
                });
            return;
        }
        theicon.Object.Active = false;
        ScenePlace.Make(expitempath, Object, trail =>
        {
            expobj = trail;
            Transform.MoveAlong(path, Seconds).Delay(Wait).OnDone(LandExperience);
        });
    }

    /// <summary>Flies to the counter at `end`, or rises and fades if that is null.</summary>
    public void Leave(GamerCommand reward, Vector3? end)
    {
        SystemUIHelper.ProcessEventReward(reward, theicon, null, theicon.Rect.Size);
        if (end is { } counter)
            Carry(Transform, Rect.Position, counter).OnDone(() => Object.Destroy());
        else
            Rise(theicon).OnDone(() => Object.Destroy());
    }

    /// <summary>Makes a graphic rise and fade. A reward's icon and its number both do this, so that they keep their distance.</summary>
    public static Tween Rise(Graphic what)
    {
        what.Transform.MoveYTo(what.Transform.LocalPosition.Y + 70, 0.9f).Ease(Ease.OutCubic);
        return what.FadeTo(0, 0.3f).Delay(0.8f);
    }

    /// <summary>Makes an object fly to a counter. A reward's number flies along with its icon, because other things may be shown where they started.</summary>
    public static Tween Carry(Transform what, Vector3 from, Vector3 to) => what.MoveAlong(PathOf(from, to), Seconds).Delay(Wait);

    void LandExperience()
    {
        if (stoped)
            return;
        if (expobj.Live() is not { } trail)
        {
            Object.Destroy();
            return;
        }
        trail.Active = false;
        trail.Active = true; // restarts its burst
        trail.Transform.ScaleTo(1.1f, 0.25f).OnDone(() => Object.Destroy());
    }

    /// <summary>Returns 22 points: the start, twenty along a curve, and the end.</summary>
    public static Vector3[] PathOf(Vector3 start, Vector3 end)
    {
        var bend = new Vector3(
            -0.35f * MathF.Abs(MathF.Abs(start.X) - MathF.Abs(end.X)),
            -0.35f * MathF.Abs(MathF.Abs(start.Y) - MathF.Abs(end.Y)),
            0
        );
        var curve = new Bezier(start, bend, bend, end);
        var points = new Vector3[22];
        (points[0], points[21]) = (start, end);
        for (int i = 0; i < 20; i++)
            points[i + 1] = curve.GetPointAtTime(i * 0.05f);
        return points;
    }

    public void PauseFly()
    {
        stoped = true;
        Transform.KillTweens();
    }
}
