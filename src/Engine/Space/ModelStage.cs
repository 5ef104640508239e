namespace Morvex.Engine;

/// <summary>
/// Shows the models below an interface element. They are drawn when the element is, so they cover what came before and are
/// covered by what comes after, and they are clipped and faded like a picture. Added automatically with the first model. Models
/// use the element's own coordinates: x right, y up, z away from the player, in canvas units. So a model of 1.5 metres is scaled
/// by about 100, and turned by 180 degrees to face the player. There is no perspective, and the light comes from the upper left.
/// </summary>
public sealed class ModelStage : Graphic
{
    public ModelStage() => Touchable = false;

    // Internal, so that clones don't copy them: each makes its own.
    internal SpaceTarget? Target;
    internal Texture? Texture;
    internal Box2 Area;
    internal float PixelsPerUnit;
    internal long ShownAt = long.MinValue / 2;

    protected internal override void Draw(Painter painter)
    {
        PixelsPerUnit = painter.PixelsPerUnit;
        ShownAt = World.FrameNumber;
        if (Texture == null)
            return;
        if (Object.Get<Contour>() is { Width: > 0 } contour)
            foreach (var way in around)
                painter.Texture(Texture, new(default, Vector2.One), Area with { Min = Area.Min + way * contour.Width }, contour.Color);
        painter.Texture(Texture, new(default, Vector2.One), Area, Color, Material);
    }

    static readonly Vector2[] around =
    [
        .. Enumerable.Range(0, 12).Select(static step => new Vector2(MathF.Cos(step * MathF.Tau / 12), MathF.Sin(step * MathF.Tau / 12))),
    ];
}

/// <summary>Draws an outline around the models of an interface element, to match characters that are drawn pictures.</summary>
public sealed class Contour : Component
{
    public float Width { get; set; }
    public Color Color { get; set; }
}

/// <summary>Draws the models of all stages into textures, larger than they are shown.</summary>
sealed class ModelStages
{
    const int Largest = 2048;

    readonly List<ModelStage> all = [];
    readonly List<ModelView> views = [];

    public void Draw(SpaceDevice device, List<ModelView> models, long frame)
    {
        foreach (var view in models)
        {
            if (view.Element is not { } element || view.Now.Model == null)
                continue;
            var stage = element.Get<ModelStage>() ?? element.Add<ModelStage>();
            if (!all.Contains(stage))
                all.Add(stage);
        }
        for (int i = all.Count - 1; i >= 0; i--)
        {
            var stage = all[i];
            views.Clear();
            foreach (var view in models)
                if (view.Element == stage.Object && view.Now.Model != null)
                    views.Add(view);
            // windows that are hidden or parked off screen don't need their textures
            bool seen = frame - stage.ShownAt < 10 || stage.Target == null && stage.ShownAt < 0;
            if (stage.Gone || views.Count == 0 || !seen)
            {
                Free(device, stage);
                if (stage.Gone || views.Count == 0)
                    all.RemoveAt(i);
            }
            else
                Draw(device, stage, frame);
        }
    }

    static void Free(SpaceDevice device, ModelStage stage)
    {
        device.Free(stage.Target);
        (stage.Target, stage.Texture) = (null, null);
    }

    void Draw(SpaceDevice device, ModelStage stage, long frame)
    {
        var room = Box3.Empty;
        foreach (var view in views)
            room = room.Join(Room(view.Now));
        stage.Area = new(new(room.Min.X, room.Min.Y), new(room.Size.X, room.Size.Y));
        // the first picture is drawn before the interface has reported its size on the screen
        float scale =
            stage.PixelsPerUnit > 0 ? stage.PixelsPerUnit : stage.Transform.WorldScale.X * (stage.Object.GetAbove<Canvas>()?.Scale ?? 1);
        int width = Fit(stage.Area.Size.X * scale, stage.Target?.Width ?? 0),
            height = Fit(stage.Area.Size.Y * scale, stage.Target?.Height ?? 0);
        if (stage.Target == null || stage.Target.Width != width || stage.Target.Height != height)
        {
            Free(device, stage);
            stage.Target = device.MakeTarget(width, height);
            stage.Texture = new(width, height) { Id = stage.Target.Color, Upturned = true };
        }
        device.Into(stage.Target, width, height);
        device.Clear(Color.Clear);
        var camera = Matrix4x4.CreateOrthographicOffCenterLeftHanded(
            room.Min.X,
            room.Max.X,
            room.Min.Y,
            room.Max.Y,
            room.Min.Z,
            room.Max.Z
        );
        device.BeginSolid(
            SpaceDevice.Pass.Lively,
            camera,
            Light.Studio(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ),
            default,
            null,
            [],
            [],
            new(1f / width, 1f / height, 0)
        );
        foreach (var view in views)
            device.DrawLively(view, frame);
        device.EndSolid();
    }

    /// <summary>Returns the space that a model needs however it rotates and moves its arms, so that its texture can keep its size.</summary>
    static Box3 Room(SpaceLook look)
    {
        var (model, m) = (look.Model!, look.Matrix);
        float reach = model.Skeleton.Length > 0 ? 0.25f : 0.02f;
        var up = new Vector3(m.M21, m.M22, m.M23);
        float scale = MathF.Max(up.Length(), new Vector3(m.M11, m.M12, m.M13).Length());
        var far = Vector3.Max(Vector3.Abs(model.Min), Vector3.Abs(model.Max)) + new Vector3(reach);
        float around = new Vector2(far.X, far.Z).Length() * scale;
        if (up.Y > 0.98f * up.Length())
            return new(
                new(m.M41 - around, m.M42 + (model.Min.Y - reach) * scale, m.M43 - around),
                new(m.M41 + around, m.M42 + (model.Max.Y + reach) * scale, m.M43 + around)
            );
        return Box3.Around(m.Translation, new(2 * far.Length() * scale));
    }

    /// <summary>
    /// Returns the texture size for a size on the screen: double, or less for very large pictures, whose edges matter less. The
    /// current size is kept unless it is too small or at least twice what is needed.
    /// </summary>
    static int Fit(float pixels, int now)
    {
        int need = Math.Clamp(((int)(pixels * Math.Clamp(800 / pixels, 1.25f, 2)) + 63) / 64 * 64, 64, Largest);
        return now >= need && now < need * 2 ? now : need;
    }
}
