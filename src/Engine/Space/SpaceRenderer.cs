using System.Numerics;

namespace Morvex.Engine;

/// Draws what the cameras see. The picture of all that stands still is kept, with its depth, for as long as the camera stands still too;
/// whatever moves is drawn over it. A new picture is jagged at first and gets smoother in the frames after.
sealed class SpaceRenderer(bool real = true)
{
    /// Offsets within a pixel; the standing picture is the average of these.
    static readonly Vector2[] samples = [new(-0.125f, -0.375f), new(0.375f, -0.125f), new(-0.375f, 0.125f), new(0.125f, 0.375f)];

    readonly SpaceDevice device = new(real);
    readonly Dictionary<Camera, Sight> sights = [];
    readonly List<Camera> onScreen = [], intoTextures = [];
    readonly List<ModelView> seen = [], others = [];
    readonly Vector4[] lamps = new Vector4[SpaceDevice.MaxLamps];
    readonly Vector3[] lampColors = new Vector3[SpaceDevice.MaxLamps];
    readonly SoftThings soft = new();
    readonly ModelStages stages = new();
    readonly List<(Texture Texture, SpaceTarget Target)> targets = [];
    int lampCount;
    long visit;
    SpaceTarget? scratch, large;
    long largeUsed;

    /// Adds what the last frame cost here.
    public FrameCounts Count(FrameCounts others) =>
        others with { DrawCalls = others.DrawCalls + device.DrawCalls, Meshes = device.Meshes, Triangles = device.Triangles };

    /// For pictures that are kept: waits for what is worked out beside the frames.
    public bool Complete { get; set; }

    /// For machines without a graphics card: while the camera moves, what stands still is drawn with half of the pixels.
    public bool Frugal { get; init; }

    /// Whether the picture will still get better by itself: a bake is under way, or edges are not smooth yet.
    public bool Unfinished { get; private set; }

    /// What a camera has kept from its last frame.
    sealed class Sight(SpaceDevice device)
    {
        public readonly Standing Standing = new(device);
        public SpaceTarget? Picture, Quick, Shadows;
        public Matrix4x4 SunCamera;
        public (int, Vector3) ShadowsOf;
        public View Last;
        public int Samples;
        public bool Moved;          // the camera, in the last frame

        public void Free()
        {
            Standing.Free();
            device.Free(Picture);
            device.Free(Quick);
            device.Free(Shadows);
        }
    }

    /// Everything that the standing picture depends on besides the things in it.
    readonly record struct View(Matrix4x4 Camera, int Standing, Light Light, int Lamps, Color? Top, Color? Bottom, Color? Halo);

    /// Into the window, but for so many black pixels at its left and right edge.
    public void Draw(World world, int left = 0)
    {
        var objects = SpaceObjects.Instance;
        device.Left = left;
        device.Begin();
        Unfinished = false;
        foreach (var view in objects.Models) view.Refresh(world.Time);
        Order(objects);
        int width = world.Renderer.Width, height = world.Renderer.Height;
        if (width <= 0 || height <= 0) return;
        stages.Draw(device, objects.Models, world.FrameNumber);
        foreach (var camera in intoTextures) DrawTexture(camera, world);
        Sight? below = null;
        foreach (var camera in onScreen)
        {
            Prepare(camera, out var light);
            if (camera.Background != null) DrawScene(camera, world, light, below = SightOf(camera), width, height);
            else DrawOver(camera, world, light, below, width, height);
        }
        device.End(width, height);
        Forget(world.FrameNumber);
    }

    /// Those into textures first, then those on the screen by depth, from the last one on that covers everything.
    void Order(SpaceObjects objects)
    {
        onScreen.Clear();
        intoTextures.Clear();
        foreach (var camera in objects.Cameras) Put(camera);
        foreach (var camera in objects.Asked)
            if (!camera.Gone && !objects.Cameras.Contains(camera)) Put(camera);
        objects.Asked.Clear();
        int first = onScreen.FindLastIndex(static camera => camera.Background != null);
        if (first > 0) onScreen.RemoveRange(0, first);

        void Put(Camera camera)
        {
            var list = camera.Target == null ? onScreen : intoTextures;
            int at = list.Count;
            while (at > 0 && list[at - 1].Depth > camera.Depth) at--;
            list.Insert(at, camera);
        }
    }

    void Prepare(Camera camera, out Light light)
    {
        light = Light.Of(camera);
        seen.Clear();
        foreach (var view in SpaceObjects.Instance.Models)
            if (view.Element == null && view.Now.Model != null && camera.Mask.Has(view.Now.Layer)) seen.Add(view);
        lampCount = 0;
        foreach (var lamp in SpaceObjects.Instance.Lamps)
        {
            if (!camera.Mask.Has(lamp.Object.Layer) || lampCount == SpaceDevice.MaxLamps) continue;
            lamps[lampCount] = new(lamp.Transform.Position, 1);
            lampColors[lampCount++] = Light.Rgb(lamp.Color) * lamp.Strength;
        }
    }

    Sight SightOf(Camera camera)
    {
        if (sights.TryGetValue(camera, out var sight)) return sight;
        return sights[camera] = new(device);
    }

    // ---- the main picture

    void DrawScene(Camera camera, World world, in Light light, Sight sight, int width, int height)
    {
        var matrix = camera.View * camera.Projection;
        sight.Standing.Sort(seen, others, camera.Transform.Forward, world.Time, ++visit, Complete);
        CastShadows(sight, light);

        if (sight.Picture?.Width != width || sight.Picture.Height != height)
        {
            device.Free(sight.Picture);
            sight.Picture = device.MakeTarget(width, height);
            sight.Samples = 0;
        }
        var view = new View(matrix, sight.Standing.Version, light, LampState(), camera.Background, camera.Horizon, camera.Halo);
        bool moved = matrix != sight.Last.Camera, moving = moved && sight.Moved && Frugal && !Complete;
        if (view != sight.Last) (sight.Last, sight.Samples) = (view, 0);
        sight.Moved = moved;
        if (moving) DrawQuick(sight, camera, light, matrix, width, height);
        else if (sight.Samples < samples.Length) DrawStanding(sight, camera, light, matrix, width, height);
        Unfinished |= sight.Samples < samples.Length || sight.Standing.Busy;

        device.Into(null, width, height);
        device.Copy(moving ? sight.Quick! : sight.Picture, depth: true);
        DrawOthers(camera, world, light, sight, matrix, width, height);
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

    /// Jagged edges do not show in motion, nor do fewer pixels.
    void DrawQuick(Sight sight, Camera camera, in Light light, in Matrix4x4 matrix, int width, int height)
    {
        (width, height) = (width * 7 / 10, height * 7 / 10);
        if (sight.Quick?.Width != width || sight.Quick.Height != height)
        {
            device.Free(sight.Quick);
            sight.Quick = device.MakeTarget(width, height);
        }
        DrawInto(sight.Quick, sight, camera, light, matrix, width, height, new(-1));
    }

    void DrawInto(SpaceTarget target, Sight sight, Camera camera, in Light light, in Matrix4x4 matrix, int width, int height, Vector2 shadowShift)
    {
        device.Into(target, width, height);
        DrawBackground(camera);
        Solid(SpaceDevice.Pass.Standing, matrix, light, sight, width, height, shadowShift);
        sight.Standing.Draw(matrix, camera.Transform.Forward, Spread(camera, width, height));
        device.EndSolid();
    }

    void DrawStanding(Sight sight, Camera camera, in Light light, Matrix4x4 matrix, int width, int height)
    {
        var target = sight.Picture!;
        bool first = sight.Samples == 0;
        if (!first)
        {
            if (scratch?.Width != width || scratch.Height != height)
            {
                device.Free(scratch);
                scratch = device.MakeTarget(width, height);
            }
            target = scratch;
        }
        var shift = samples[sight.Samples] * 2 / new Vector2(width, height);
        matrix = matrix with
        {
            M11 = matrix.M11 + shift.X * matrix.M14, M21 = matrix.M21 + shift.X * matrix.M24, M31 = matrix.M31 + shift.X * matrix.M34, M41 = matrix.M41 + shift.X * matrix.M44,
            M12 = matrix.M12 + shift.Y * matrix.M14, M22 = matrix.M22 + shift.Y * matrix.M24, M32 = matrix.M32 + shift.Y * matrix.M34, M42 = matrix.M42 + shift.Y * matrix.M44,
        };
        DrawInto(target, sight, camera, light, matrix, width, height, new(sight.Samples % 2 - 1.5f, sight.Samples / 2 - 1.5f));
        sight.Samples++;
        if (first) return;
        device.Into(sight.Picture, width, height);
        device.Copy(target, depth: false, 1f / sight.Samples);
    }

    /// How far the corners of the picture lie from the line of sight, as a tangent.
    static float Spread(Camera camera, int width, int height) =>
        camera.Orthographic ? 0 : MathF.Tan(camera.FieldOfView * MathF.PI / 360) * MathF.Sqrt(1 + (float)width * width / height / height);

    void Solid(SpaceDevice.Pass pass, in Matrix4x4 matrix, in Light light, Sight? sight, int width, int height, Vector2? shadowShift = null) =>
        device.BeginSolid(pass, matrix, light, sight?.SunCamera ?? default, sight?.Shadows, lamps.AsSpan(0, lampCount), lampColors.AsSpan(0, lampCount), new(1f / width, 1f / height, light.Vignette), shadowShift);

    void DrawBackground(Camera camera)
    {
        var top = camera.Background!.Value;
        device.Clear(top);
        if (camera.Horizon == null && camera.Halo == null) return;
        device.BeginSoft(Matrix4x4.Identity, behindSolid: false);
        if (camera.Horizon is { } low)
        {
            Vector4 up = Premultiplied(top), down = Premultiplied(low);
            Span<Vector3> at = [new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0)];
            device.Triangle(0, at, stackalloc Vector2[3], [down, down, up]);
            at[1] = new(1, 1, 0);
            at[2] = new(-1, 1, 0);
            device.Triangle(0, at, stackalloc Vector2[3], [down, up, up]);
        }
        if (camera.Halo is { } halo)
            device.Quad(device.Spot, new(-1.25f, -1.4f, 0), new(1.25f, -1.4f, 0), new(1.25f, 1.4f, 0), new(-1.25f, 1.4f, 0), Premultiplied(halo) with { W = 0 }, new(0, 0, 1, 1));
        device.EndSoft();
    }

    static Vector4 Premultiplied(Color c) => new(c.R * c.A, c.G * c.A, c.B * c.A, c.A);

    void CastShadows(Sight sight, in Light light)
    {
        if (!light.Shadows || !sight.Standing.Any)
        {
            device.Free(sight.Shadows);
            (sight.Shadows, sight.ShadowsOf) = (null, default);
            return;
        }
        if (sight.ShadowsOf == (sight.Standing.Version, light.ToSun)) return;
        sight.ShadowsOf = (sight.Standing.Version, light.ToSun);
        const int size = 2048;
        sight.Shadows ??= device.MakeTarget(size, size, color: false);

        var ahead = -light.ToSun;
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(ahead.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, right);
        var turn = new Matrix4x4(right.X, up.X, ahead.X, 0, right.Y, up.Y, ahead.Y, 0, right.Z, up.Z, ahead.Z, 0, 0, 0, 0, 1);
        var box = sight.Standing.Box.Transform(turn);
        // at least 31 metres deep: the step that keeps surfaces from shading themselves is a share of it
        float far = MathF.Max(box.Max.Z + 0.5f, box.Min.Z + 30.5f);
        sight.SunCamera = turn * Matrix4x4.CreateOrthographicOffCenterLeftHanded(box.Min.X - 0.1f, box.Max.X + 0.1f, box.Min.Y - 0.1f, box.Max.Y + 0.1f, box.Min.Z - 0.5f, far);

        device.Into(sight.Shadows, size, size);
        device.Clear(null);
        device.BeginSolid(SpaceDevice.Pass.Shadow, sight.SunCamera, light, default, null, [], [], default);
        sight.Standing.Draw(sight.SunCamera);
        device.EndSolid();
    }

    // ---- what moves

    void DrawOthers(Camera camera, World world, in Light light, Sight? sight, in Matrix4x4 matrix, int width, int height)
    {
        soft.DrawShadows(device, others, matrix, light);
        Solid(SpaceDevice.Pass.Lively, matrix, light, sight, width, height);
        foreach (var view in others)
            if (view.Now.Tint.A >= 1) DrawLively(view, matrix, world.FrameNumber);
        foreach (var view in others)
            if (view.Now.Tint.A is < 1 and > 0) DrawLively(view, matrix, world.FrameNumber);
        device.EndSolid();
        soft.Draw(device, camera, matrix, light, world);
    }

    void DrawLively(ModelView view, in Matrix4x4 camera, long frame)
    {
        var (model, place) = (view.Now.Model!, view.Now.Matrix);
        // arms and hats reach out of the resting box
        var box = new Box3(model.Min - new Vector3(0.3f), model.Max + new Vector3(0.3f)).Transform(place);
        if (Standing.InSight(box, camera)) device.DrawLively(view, frame);
    }

    /// Over what is there: few things, each by itself, in the shadows of the picture below.
    void DrawOver(Camera camera, World world, in Light light, Sight? below, int width, int height)
    {
        device.Into(null, width, height);
        device.Clear(null);
        others.Clear();
        others.AddRange(seen);
        DrawOthers(camera, world, light, below, camera.View * camera.Projection, width, height);
    }

    // ---- textures

    /// Drawn at double size and averaged.
    void DrawTexture(Camera camera, World world)
    {
        var texture = camera.Target!;
        if (texture.Released || texture.Width <= 0 || texture.Height <= 0) return;
        Prepare(camera, out var light);
        var sight = Shared(camera);
        if (sight == null)
        {
            others.Clear();
            others.AddRange(seen);
        }
        else
        {
            sight.Standing.Sort(seen, others, camera.Transform.Forward, world.Time, ++visit, Complete);
            CastShadows(sight, light);
        }
        int width = texture.Width * 2, height = texture.Height * 2;
        if (large == null || large.Width != width || large.Height != height)
        {
            device.Free(large);
            large = device.MakeTarget(width, height);
        }
        largeUsed = world.FrameNumber;
        var matrix = camera.View * camera.Projection;
        device.Into(large, width, height);
        if (camera.Background == null) device.Clear(Color.Clear);
        else DrawBackground(camera);
        if (sight != null)
        {
            Solid(SpaceDevice.Pass.Standing, matrix, light, sight, width, height);
            sight.Standing.Draw(matrix);
            device.EndSolid();
        }
        DrawOthers(camera, world, light, sight, matrix, width, height);

        var target = TargetOf(texture);
        device.Into(target, texture.Width, texture.Height);
        if (camera.Background != null) device.Clear(Color.Clear);
        device.Copy(large, depth: false);
    }

    SpaceTarget TargetOf(Texture texture)
    {
        foreach (var (known, found) in targets)
            if (known == texture) return found;
        var target = device.MakeTarget(texture.Width, texture.Height, into: texture.Id);
        targets.Add((texture, target));
        return target;
    }

    /// What a camera on the screen has merged of the same scene serves a picture of it too.
    Sight? Shared(Camera camera)
    {
        if (sights.TryGetValue(camera, out var own)) return own;
        foreach (var (other, sight) in sights)
            if (!other.Gone && other.Mask == camera.Mask && other.Object.Scene == camera.Object.Scene) return sight;
        return null;
    }

    /// Lets go of what belongs to cameras and models that are gone.
    void Forget(long frame)
    {
        if (frame % 60 != 0) return;
        foreach (var (camera, sight) in sights)
            if (camera.Gone)
            {
                sight.Free();
                sights.Remove(camera);
            }
        for (int i = targets.Count - 1; i >= 0; i--)
            if (targets[i].Texture.Released)
            {
                device.Free(targets[i].Target);
                targets.RemoveAt(i);
            }
        if (large != null && frame - largeUsed > 60)
        {
            device.Free(large);
            large = null;
        }
        device.Sweep(frame);
    }
}
