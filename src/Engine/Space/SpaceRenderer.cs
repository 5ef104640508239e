namespace Morvex.Engine;

/// <summary>
/// Draws what the cameras see. The picture of all static objects is cached with its depth, and moving objects are drawn over
/// it. Only what has changed or come into view is redrawn; its edges are jagged at first and get smoother in the next frames.
/// A graphics card draws everything again while the view moves, with smooth edges.
/// </summary>
sealed partial class SpaceRenderer(bool real = true)
{
    readonly SpaceDevice device = new(real);
    readonly Dictionary<Camera, Sight> sights = [];
    readonly List<Camera> onScreen = [],
        intoTextures = [];
    readonly List<ModelView> seen = [],
        others = [];
    readonly Vector4[] lamps = new Vector4[SpaceDevice.MaxLamps];
    readonly Vector3[] lampColors = new Vector3[SpaceDevice.MaxLamps];
    readonly SoftThings soft = new();
    readonly ModelStages stages = new();
    readonly List<(Texture Texture, SpaceTarget Target)> targets = [];
    int lampCount;
    long visit,
        sweptAt,
        trimmedAt;

    /// <summary>Targets for additional samples, and for drawing a texture's picture at double size.</summary>
    readonly Spare scratch = new(),
        large = new();

    /// <summary>A render target that is created when needed and freed when it wasn't used for a while.</summary>
    sealed class Spare
    {
        SpaceTarget? target;
        long used;

        public SpaceTarget Of(SpaceDevice device, int width, int height, long frame)
        {
            used = frame;
            if (target?.Width == width && target.Height == height)
                return target;
            device.Free(target);
            return target = device.MakeTarget(width, height);
        }

        /// <summary>Frees the target if it wasn't used for a while. Returns true if it did.</summary>
        public bool Sweep(SpaceDevice device, long frame)
        {
            if (target == null || frame - used <= 60)
                return false;
            device.Free(target);
            target = null;
            return true;
        }
    }

    /// <summary>Adds the cost of the last frame's 3D scenes to the other counts.</summary>
    public FrameCounts Count(FrameCounts others) =>
        others with
        {
            DrawCalls = others.DrawCalls + device.DrawCalls,
            Meshes = device.Meshes,
            Triangles = device.Triangles,
        };

    /// <summary>For screenshots: waits for all work on other threads and draws everything in full.</summary>
    public bool Complete { get; set; }

    /// <summary>Offset of moving objects in pixels, for smoothing screenshots.</summary>
    public Vector2 Nudge { get; set; }

    /// <summary>True while the picture is still improving: a bake is running, or edges aren't smooth yet.</summary>
    public bool Unfinished { get; private set; }

    /// <summary>Draws into the window; left is the width of the black bars at its sides, in pixels.</summary>
    public void Draw(World world, int left = 0)
    {
        var objects = SpaceObjects.Instance;
        (device.Left, device.Frugal) = (left, world.Renderer.Frugal);
        device.Begin();
        Unfinished = false;
        foreach (var view in objects.Models)
            view.Refresh(world.Time);
        Order(objects);
        int width = world.Renderer.Width,
            height = world.Renderer.Height;
        if (width <= 0 || height <= 0)
            return;
        stages.Draw(device, objects.Models, world.FrameNumber);
        foreach (var camera in intoTextures)
            DrawTexture(camera, world);
        if (onScreen is not [{ Background: not null }, ..])
        {
            device.Into(null, width, height);
            device.Clear(Color.Black);
        }
        Sight? below = null;
        foreach (var camera in onScreen)
        {
            Prepare(camera, out var light);
            if (camera.Background != null)
                DrawScene(camera, world, light, below = SightOf(camera), width, height);
            else
                DrawOver(camera, world, light, below, width, height);
        }
        device.End(width, height);
        Forget(world.FrameNumber);
    }

    /// <summary>
    /// Sorts the cameras by depth, those that draw into textures separately. Leaves out cameras on the screen that a later one covers completely.
    /// </summary>
    void Order(SpaceObjects objects)
    {
        onScreen.Clear();
        intoTextures.Clear();
        foreach (var camera in objects.Cameras)
            Put(camera);
        foreach (var camera in objects.Asked)
            if (!camera.Gone && !objects.Cameras.Contains(camera))
                Put(camera);
        objects.Asked.Clear();
        int first = onScreen.FindLastIndex(static camera => camera.Background != null);
        if (first > 0)
            onScreen.RemoveRange(0, first);

        void Put(Camera camera)
        {
            var list = camera.Target == null ? onScreen : intoTextures;
            int at = list.Count;
            while (at > 0 && list[at - 1].Depth > camera.Depth)
                at--;
            list.Insert(at, camera);
        }
    }

    void Prepare(Camera camera, out Light light)
    {
        light = Light.Of(camera);
        seen.Clear();
        foreach (var view in SpaceObjects.Instance.Models)
            if (view.Element == null && view.Now.Model != null && camera.Mask.Has(view.Now.Layer))
                seen.Add(view);
        lampCount = 0;
        foreach (var lamp in SpaceObjects.Instance.Lamps)
        {
            if (!camera.Mask.Has(lamp.Object.Layer) || lampCount == SpaceDevice.MaxLamps)
                continue;
            lamps[lampCount] = new(lamp.Transform.Position, 1);
            lampColors[lampCount++] = Light.Rgb(lamp.Color) * lamp.Strength;
        }
    }

    Sight SightOf(Camera camera)
    {
        if (sights.TryGetValue(camera, out var sight))
            return sight;
        return sights[camera] = new(device);
    }

    // ---- the main picture

    void DrawScene(Camera camera, World world, in Light light, Sight sight, int width, int height)
    {
        Settle(sight, camera, world, light);
        var outlook = new Outlook(
            camera.View,
            camera.Straight,
            sight.SunCamera,
            light,
            LampState(),
            camera.Background,
            camera.Horizon,
            camera.Halo
        );
        bool kept = ShowStanding(sight, camera, outlook, world);
        var matrix = outlook.Camera * sight.Frame.Crop(width, height, Nudge);
        if (!world.Renderer.Frugal || Complete)
            sight.Crowd.Free();
        else if (sight.Crowd.Begin(others, matrix, outlook.Scale.Y, width, height))
        {
            Solid(SpaceDevice.Pass.Lively, matrix, light with { Vignette = 0 }, sight, width, height);
            sight.Crowd.Draw(world.FrameNumber, lamps.AsSpan(0, lampCount), lampColors.AsSpan(0, lampCount));
            device.EndSolid();
        }
        if (kept)
            Present(sight);
        else
            DrawStraight(camera, light, sight, matrix, width, height);
        DrawOthers(camera, world, light, sight, matrix, width, height, sight.Crowd);
    }

    /// <summary>Draws the static objects into the window itself, where a graphics card smooths their edges at once.</summary>
    void DrawStraight(Camera camera, in Light light, Sight sight, in Matrix4x4 matrix, int width, int height)
    {
        device.IntoWindow(width, height);
        DrawBackground(camera, Matrix4x4.Identity);
        Solid(SpaceDevice.Pass.Standing, matrix, light, sight, width, height);
        sight.Standing.Draw(matrix, camera.Eye);
        device.EndSolid();
        device.Into(null, width, height);
    }

    /// <summary>Separates static from moving objects, and updates the shadows.</summary>
    void Settle(Sight sight, Camera camera, World world, in Light light)
    {
        sight.Standing.Sort(seen, others, camera.Transform.Rotation, world.Time, ++visit, Complete);
        var changed = sight.Standing.TakeChanges();
        CastShadows(sight, light, changed);
        if (changed.IsEmpty)
            return;
        // include the shadows of the changed objects
        var fall = -light.ToSun * (MathF.Max(0, changed.Max.Y - MathF.Max(sight.Standing.Box.Min.Y, -1)) / MathF.Max(0.05f, light.ToSun.Y));
        sight.Stale = sight.Stale.Join(changed.Join(changed.Min + fall).Join(changed.Max + fall).Grow(0.1f));
    }

    int LampState()
    {
        var hash = new HashCode();
        for (int i = 0; i < lampCount; i++)
        {
            hash.Add(lamps[i]);
            hash.Add(lampColors[i]);
        }
        return hash.ToHashCode();
    }

    void Solid(
        SpaceDevice.Pass pass,
        in Matrix4x4 matrix,
        in Light light,
        Sight? sight,
        int width,
        int height,
        Vector2? shadowShift = null
    ) =>
        device.BeginSolid(
            pass,
            matrix,
            light,
            sight?.SunCamera ?? default,
            sight?.Shadows,
            lamps.AsSpan(0, lampCount),
            lampColors.AsSpan(0, lampCount),
            new(1f / width, 1f / height, light.Vignette),
            shadowShift
        );

    void DrawBackground(Camera camera, in Matrix4x4 crop)
    {
        var top = camera.Background!.Value;
        device.Clear(top);
        if (camera.Horizon == null && camera.Halo == null)
            return;
        device.BeginSoft(crop, behindSolid: false);
        if (camera.Horizon is { } low)
        {
            const float Beyond = 16; // how far the visible frame may slide beyond the picture
            Vector4 up = Premultiplied(top),
                down = Premultiplied(low);
            Span<Vector3> at = [new(-Beyond, -1, 0), new(Beyond, -1, 0), new(Beyond, 1, 0)];
            device.Triangle(0, at, stackalloc Vector2[3], [down, down, up]);
            at[1] = new(Beyond, 1, 0);
            at[2] = new(-Beyond, 1, 0);
            device.Triangle(0, at, stackalloc Vector2[3], [down, up, up]);
            device.Quad(0, new(-Beyond, -Beyond, 0), new(Beyond, -Beyond, 0), new(Beyond, -1, 0), new(-Beyond, -1, 0), down, default);
        }
        if (camera.Halo is { } halo)
            device.Quad(
                device.Spot,
                new(-1.25f, -1.4f, 0),
                new(1.25f, -1.4f, 0),
                new(1.25f, 1.4f, 0),
                new(-1.25f, 1.4f, 0),
                Premultiplied(halo) with
                {
                    W = 0,
                },
                new(0, 0, 1, 1)
            );
        device.EndSoft();
    }

    static Vector4 Premultiplied(Color c) => new(c.R * c.A, c.G * c.A, c.B * c.A, c.A);

    void CastShadows(Sight sight, in Light light, Box3 changed)
    {
        if (!light.Shadows || !sight.Standing.Any)
        {
            device.Free(sight.Shadows);
            (sight.Shadows, sight.SunCamera) = (null, default);
            return;
        }
        const int size = 2048;
        sight.Shadows ??= device.MakeTarget(size, size, color: false);

        var ahead = -light.ToSun;
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(ahead.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, right);
        var turn = new Matrix4x4(right.X, up.X, ahead.X, 0, right.Y, up.Y, ahead.Y, 0, right.Z, up.Z, ahead.Z, 0, 0, 0, 0, 1);
        var box = sight.Standing.Box.Transform(turn);
        // at least 31 metres deep, because the offset that keeps surfaces from shading themselves is a fraction of it
        float far = MathF.Max(box.Max.Z + 0.5f, box.Min.Z + 30.5f);
        var sun =
            turn
            * Matrix4x4.CreateOrthographicOffCenterLeftHanded(
                box.Min.X - 0.1f,
                box.Max.X + 0.1f,
                box.Min.Y - 0.1f,
                box.Max.Y + 0.1f,
                box.Min.Z - 0.5f,
                far
            );

        var patch = new Patch(0, 0, size, size);
        if (sun == sight.SunCamera)
        {
            if (changed.IsEmpty)
                return;
            patch = patch.Intersect(Patch.Around(changed, sun, size, size));
        }
        sight.SunCamera = sun;
        if (patch.IsEmpty)
            return;
        var part = sun * patch.Crop(size, size);
        device.Into(sight.Shadows, patch);
        device.Clear(null);
        device.BeginSolid(SpaceDevice.Pass.Shadow, part, light, default, null, [], [], default);
        sight.Standing.Draw(part);
        device.EndSolid();
    }

    // ---- what moves

    void DrawOthers(
        Camera camera,
        World world,
        in Light light,
        Sight? sight,
        in Matrix4x4 matrix,
        int width,
        int height,
        Crowd? crowd = null
    )
    {
        soft.DrawShadows(device, others, matrix, light);
        crowd?.Show(light.Vignette);
        Solid(SpaceDevice.Pass.Lively, matrix, light, sight, width, height);
        foreach (var view in others)
            if (view.Now.Tint.A >= 1 && crowd?.Has(view) != true)
                DrawLively(view, matrix, world.FrameNumber);
        foreach (var view in others)
            if (view.Now.Tint.A is < 1 and > 0)
                DrawLively(view, matrix, world.FrameNumber);
        device.EndSolid();
        soft.Draw(device, camera, matrix, light, world);
    }

    void DrawLively(ModelView view, in Matrix4x4 camera, long frame)
    {
        if (new Frustum(camera).Shows(view.Now.Reach))
            device.DrawLively(view, frame, lamps.AsSpan(0, lampCount), lampColors.AsSpan(0, lampCount));
    }

    /// <summary>Draws over the existing picture. There are few objects, so each is drawn separately, with the shadows of the picture below.</summary>
    void DrawOver(Camera camera, World world, in Light light, Sight? below, int width, int height)
    {
        device.Into(null, width, height);
        device.Clear(null);
        others.Clear();
        others.AddRange(seen);
        DrawOthers(camera, world, light, below, camera.View * camera.Projection, width, height);
    }

    // ---- textures

    /// <summary>Draws a camera's texture at double size and scales it down, which smooths the edges.</summary>
    void DrawTexture(Camera camera, World world)
    {
        var texture = camera.Target!;
        if (texture.Released || texture.Width <= 0 || texture.Height <= 0)
            return;
        Prepare(camera, out var light);
        var sight = Shared(camera);
        if (sight == null)
        {
            others.Clear();
            others.AddRange(seen);
        }
        else
            Settle(sight, camera, world, light);
        int width = texture.Width * 2,
            height = texture.Height * 2;
        var twice = large.Of(device, width, height, world.FrameNumber);
        var matrix = camera.View * camera.Projection;
        device.Into(twice, width, height);
        if (camera.Background == null)
            device.Clear(Color.Clear);
        else
            DrawBackground(camera, Matrix4x4.Identity);
        if (sight != null)
        {
            Solid(SpaceDevice.Pass.Standing, matrix, light, sight, width, height);
            sight.Standing.Draw(matrix);
            device.EndSolid();
        }
        DrawOthers(camera, world, light, sight, matrix, width, height);

        var target = TargetOf(texture);
        device.Into(target, texture.Width, texture.Height);
        if (camera.Background != null)
            device.Clear(Color.Clear);
        device.Mix(twice);
    }

    SpaceTarget TargetOf(Texture texture)
    {
        foreach (var (known, found) in targets)
            if (known == texture)
                return found;
        var target = device.MakeTarget(texture.Width, texture.Height, into: texture.Id);
        targets.Add((texture, target));
        return target;
    }

    /// <summary>Returns the cached data of this camera or, if it has none, of another one that shows the same scene.</summary>
    Sight? Shared(Camera camera)
    {
        if (sights.TryGetValue(camera, out var own))
            return own;
        foreach (var (other, sight) in sights)
            if (!other.Gone && other.Mask == camera.Mask && other.Object.Scene == camera.Object.Scene)
                return sight;
        return null;
    }

    const int Many = 30;

    /// <summary>Frees what belongs to cameras and models that no longer exist.</summary>
    void Forget(long frame)
    {
        foreach (var (camera, sight) in sights)
            if (camera.Gone)
            {
                sight.Free();
                sights.Remove(camera);
            }
        if (frame - sweptAt < 60)
            return;
        sweptAt = frame;
        for (int i = targets.Count - 1; i >= 0; i--)
            if (targets[i].Texture.Released)
            {
                device.Free(targets[i].Target);
                targets.RemoveAt(i);
            }
        // if any of these is freed, a lot was drawn before but not lately, so it is a good time to return memory to the system
        bool peace = scratch.Sweep(device, frame) | large.Sweep(device, frame);
        foreach (var sight in sights.Values)
            peace |= sight.Sweep(frame);
        peace |= device.Sweep(frame) > Many; // objects of a new scene that were merged
        if (!real || !peace && frame - trimmedAt < 600)
            return;
        trimmedAt = frame;
        Memory.Trim();
    }
}
