using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Morvex.Engine;

[StructLayout(LayoutKind.Sequential)]
struct SpaceVertex
{
    public Vector3 Place;
    public uint Normal; // three signed bytes
    public uint Paint; // RGBA; the fourth is the glow
    public byte Joint,
        Open; // which joint moves it; how open it is to the sky
    ushort unused;

    public static uint Pack(Vector3 normal) =>
        (byte)(sbyte)(normal.X * 127) | (uint)(byte)(sbyte)(normal.Y * 127) << 8 | (uint)(byte)(sbyte)(normal.Z * 127) << 16;
}

sealed class SpaceMesh
{
    public SpaceDevice? Owner;
    public uint Array,
        Vertices,
        Indices;
    public int IndexCount;
    public ushort[] All = []; // a single model's indices; the card may hold only those that passed the sieve
    public bool Sieved;
    public long UsedAt; // the frame
}

/// <summary>A render target: a colour and a depth texture that can be drawn into and read from.</summary>
sealed class SpaceTarget
{
    public uint Frame,
        Color,
        Depth;
    public int Width,
        Height;
    public bool Borrowed; // Color is a texture that belongs to other code
}

/// <summary>
/// Draws 3D objects with the graphics card. Without a window it does the same work, but only counts. The world and its
/// matrices are left-handed; only the order of a triangle's corners has to allow for that.
/// </summary>
sealed unsafe class SpaceDevice(bool real)
{
    public const int MaxJoints = 24,
        MaxLamps = 32;

    public int Meshes,
        Triangles,
        DrawCalls;

    /// <summary>Pixels at the window's left edge that stay black.</summary>
    public int Left;
    int left;

    /// <summary>True without a graphics card. There is no anti-aliasing then, so only the middle of each pixel counts.</summary>
    public bool Frugal;

    readonly Sieve sieve = new();
    Matrix4x4 camera;
    Vector2 size;

    readonly List<(Model Model, SpaceMesh Mesh)> models = [];
    Program solid,
        lively,
        shadow,
        copy,
        copyKept,
        copyScaled,
        cutout;
    SpaceMesh screen,
        cutouts;
    bool ready;

    /// <summary>
    /// Generated textures, white and premultiplied: `Spot` is a soft round spot, `Figure` the shadow of a small person, with the feet at the lower edge.
    /// </summary>
    public uint Spot { get; private set; }
    public uint Figure { get; private set; }

    public bool Real => real;

    // ---- shaders

    sealed class Program
    {
        public uint Id;
        public int Camera,
            SunCamera,
            ToSun,
            Sun,
            Sky,
            Ground,
            Fill,
            ToFill,
            Outdoors,
            Lamps,
            LampColors,
            LampCount,
            Joints,
            Tint,
            Grey,
            Shadows,
            ShadowStep,
            Frame,
            Picture,
            Depths,
            Share,
            ShadowShift,
            Corner,
            Part,
            LampLight;
    }

    static Program Load(string vertex, string pixel, string defines = "")
    {
        string head = $"{SpaceShaders.Version}#define LAMPS {MaxLamps}\n#define JOINTS {MaxJoints}\n{defines}";
        var shader = Raylib.LoadShaderFromMemory(head + vertex, head + pixel);
        if (shader.Id == 0 || shader.Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException("The graphics driver refuses a shader of the game; see the lines above.");
        int At(string name)
        {
            fixed (byte* bytes = Encoding.ASCII.GetBytes(name + "\0"))
                return Rlgl.GetLocationUniform(shader.Id, (sbyte*)bytes);
        }
        return new()
        {
            Id = shader.Id,
            Camera = At("camera"),
            SunCamera = At("sunCamera"),
            ToSun = At("toSun"),
            Sun = At("sun"),
            Sky = At("sky"),
            Ground = At("ground"),
            Fill = At("fill"),
            ToFill = At("toFill"),
            Outdoors = At("outdoors"),
            Lamps = At("lamps"),
            LampColors = At("lampColors"),
            LampCount = At("lampCount"),
            Joints = At("joints"),
            Tint = At("tint"),
            Grey = At("grey"),
            Shadows = At("shadows"),
            ShadowStep = At("shadowStep"),
            Frame = At("frame"),
            Picture = At("picture"),
            Depths = At("depths"),
            Share = At("share"),
            ShadowShift = At("shadowShift"),
            Corner = At("corner"),
            Part = At("part"),
            LampLight = At("lampLight"),
        };
    }

    /// <summary>Call this first in each frame. Once there is a window, it also creates the shaders and textures.</summary>
    public void Begin()
    {
        (Meshes, Triangles, DrawCalls) = (0, 0, 0);
        if (ready || !real)
            return;
        ready = true;
        solid = Load(SpaceShaders.SolidVertex, SpaceShaders.StandingPixel);
        lively = Load(SpaceShaders.SolidVertex, SpaceShaders.LivelyPixel, "#define LIVELY\n");
        shadow = Load(SpaceShaders.ShadowVertex, SpaceShaders.ShadowPixel);
        copy = Load(SpaceShaders.CopyVertex, SpaceShaders.CopyPixel);
        copyKept = Load(SpaceShaders.CopyVertex, SpaceShaders.CopyPixel, "#define KEPT\n");
        copyScaled = Load(SpaceShaders.CopyVertex, SpaceShaders.CopyPixel, "#define SCALED\n");
        cutout = Load(SpaceShaders.CutoutVertex, SpaceShaders.CutoutPixel);
        cutouts = Upload(new SpaceVertex[MostCorners], []);
        SpaceVertex At(float x, float y) => new() { Place = new(x, y, 0) };
        screen = Upload([At(-1, -1), At(1, -1), At(1, 1), At(-1, 1)], [0, 1, 2, 0, 2, 3]);
        Spot = Paint(128, 128, static p => Soft(1 - p.Length()));
        // in metres: 0.5 to each side, from 0.2 behind the feet to 1.6 ahead
        Figure = Paint(64, 128, static p =>
        {
            var at = new Vector2(p.X * 0.5f, (p.Y + 1) * 0.9f - 0.2f);
            float legs = Inside(at, 0, 0.45f, 0.15f),
                body = Inside(at, 0.5f, 0.75f, 0.21f),
                head = Inside(at, 1.14f, 1.18f, 0.31f);
            return MathF.Max(legs, MathF.Max(body, head));
        });
    }

    /// <summary>Returns 1 inside a round-ended bar on the y axis and 0 outside, with a soft edge.</summary>
    static float Inside(Vector2 at, float from, float to, float radius) =>
        Soft((radius + 0.05f - (at - new Vector2(0, Math.Clamp(at.Y, from, to))).Length()) / 0.1f);

    static float Soft(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>Creates a texture from a function of the position, from -1 to 1 on both axes, y up.</summary>
    static uint Paint(int width, int height, Func<Vector2, float> strength)
    {
        var pixels = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            pixels
                .AsSpan((y * width + x) * 4, 4)
                .Fill((byte)(255 * strength(new((x + 0.5f) * 2 / width - 1, (y + 0.5f) * 2 / height - 1))));
        fixed (byte* data = pixels)
            return Smooth(Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedR8G8B8A8, 1));
    }

    static uint Smooth(uint texture, bool repeats = false)
    {
        int beyond = repeats ? 0x2901 : 0x812F; // repeat, or clamp to the edge
        Rlgl.TextureParameters(texture, 0x2801, 0x2601); // shrunk and enlarged: linear
        Rlgl.TextureParameters(texture, 0x2800, 0x2601);
        Rlgl.TextureParameters(texture, 0x2802, beyond);
        Rlgl.TextureParameters(texture, 0x2803, beyond);
        return texture;
    }

    // ---- meshes

    public SpaceMesh Upload(ReadOnlySpan<SpaceVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var mesh = new SpaceMesh { Owner = this, IndexCount = indices.Length };
        if (!real)
            return mesh;
        mesh.Array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(mesh.Array);
        int size = sizeof(SpaceVertex);
        fixed (SpaceVertex* data = vertices)
            mesh.Vertices = Rlgl.LoadVertexBuffer(data, vertices.Length * size, false);
        const int Float = 0x1406,
            Byte = 0x1401,
            SignedByte = 0x1400;
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 4, Byte, false, 20);
        Attribute(2, 4, SignedByte, true, 12);
        Attribute(3, 4, Byte, true, 16);
        fixed (ushort* data = indices)
            mesh.Indices = Rlgl.LoadVertexBufferElement(data, indices.Length * 2, false);
        Rlgl.DisableVertexArray();
        return mesh;

        void Attribute(uint index, int count, int type, bool share, int offset)
        {
            Rlgl.SetVertexAttribute(index, count, type, share, size, offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    public void Free(SpaceMesh mesh)
    {
        if (!real || mesh.Array == 0)
            return;
        Rlgl.UnloadVertexArray(mesh.Array);
        Rlgl.UnloadVertexBuffer(mesh.Vertices);
        Rlgl.UnloadVertexBuffer(mesh.Indices);
        mesh.Array = 0;
    }

    /// <summary>Returns the model's own mesh. It is created when first drawn, and freed when it wasn't drawn for a while.</summary>
    public SpaceMesh MeshOf(Model model, long frame)
    {
        if (model.Handle is not SpaceMesh mesh || mesh.Owner != this)
        {
            var vertices = new SpaceVertex[real ? model.Positions.Length : 0];
            for (int i = 0; i < vertices.Length; i++)
                vertices[i] = new()
                {
                    Place = model.Positions[i],
                    Normal = SpaceVertex.Pack(model.Normals[i]),
                    Paint = model.Colors[i],
                    Open = 255,
                    Joint = model.Joints.Length == 0 ? (byte)0 : Math.Min(model.Joints[i], (byte)(MaxJoints - 1)),
                };
            var indices = Winding.Of(model);
            model.Handle = mesh = Upload(vertices, indices);
            mesh.All = indices;
            models.Add((model, mesh));
        }
        mesh.UsedAt = frame;
        return mesh;
    }

    /// <summary>Frees the meshes that weren't drawn for this many frames, and returns how many there were.</summary>
    public int Sweep(long frame, long keep = 240)
    {
        int before = models.Count;
        for (int i = models.Count - 1; i >= 0; i--)
        {
            var (model, mesh) = models[i];
            if (frame - mesh.UsedAt < keep)
                continue;
            Free(mesh);
            model.Handle = null;
            models.RemoveAt(i);
        }
        return before - models.Count;
    }

    // ---- targets

    public SpaceTarget MakeTarget(int width, int height, bool color = true, uint into = 0, bool repeats = false)
    {
        var target = new SpaceTarget
        {
            Width = width,
            Height = height,
            Borrowed = into != 0,
        };
        if (!real)
            return target;
        target.Frame = Rlgl.LoadFramebuffer();
        if (color)
            AttachColor(PixelFormat.UncompressedR8G8B8A8);
        if (into == 0)
        {
            target.Depth = Rlgl.LoadTextureDepth(width, height, false);
            if (!color)
                Coarsen(target);
            Rlgl.FramebufferAttach(target.Frame, target.Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        // Before OpenGL 4.1, a driver may refuse a target without colours.
        if (!color && !Rlgl.FramebufferComplete(target.Frame))
            AttachColor(PixelFormat.UncompressedGrayscale);
        if (!Rlgl.FramebufferComplete(target.Frame))
            throw new InvalidOperationException($"The graphics driver refuses a target of {width} x {height} pixels.");
        return target;

        void AttachColor(PixelFormat format)
        {
            target.Color = into != 0 ? into : Smooth(Rlgl.LoadTexture(null, width, height, format, 1), repeats);
            Rlgl.FramebufferAttach(
                target.Frame,
                target.Color,
                FramebufferAttachType.ColorChannel0,
                FramebufferAttachTextureType.Texture2D,
                0
            );
        }
    }

    /// <summary>
    /// Reduces a shadow map to 16 bits of depth, which halves its memory. The graphics library has no function for that, but on
    /// some systems it exports the driver's own.
    /// </summary>
    static void Coarsen(SpaceTarget target)
    {
        const int Texture2D = 0x0DE1,
            Depth16 = 0x81A5,
            Depth = 0x1902,
            UnsignedShort = 0x1403;
        if (
            !NativeLibrary.TryLoad("raylib", typeof(Rlgl).Assembly, null, out nint library)
            || !NativeLibrary.TryGetExport(library, "glad_glTexImage2D", out nint place)
        )
            return;
        Rlgl.EnableTexture(target.Depth);
        (*(delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>*)place)(
            Texture2D,
            0,
            Depth16,
            target.Width,
            target.Height,
            0,
            Depth,
            UnsignedShort,
            null
        );
        Rlgl.DisableTexture();
    }

    public void Free(SpaceTarget? target)
    {
        if (!real || target == null)
            return;
        if (target.Color != 0 && !target.Borrowed)
            Rlgl.UnloadTexture(target.Color);
        Rlgl.UnloadFramebuffer(target.Frame); // also frees its depth texture
    }

    /// <summary>Directs all further drawing into the target, or into the window if it is null.</summary>
    public void Into(SpaceTarget? target, int width, int height)
    {
        (left, size) = (target == null ? Left : 0, new(width, height));
        if (!real)
            return;
        Rlgl.DrawRenderBatchActive();
        if (target == null)
            Rlgl.DisableFramebuffer();
        else
            Rlgl.EnableFramebuffer(target.Frame);
        Rlgl.DisableScissorTest();
        Rlgl.Viewport(left, 0, width, height);
    }

    /// <summary>Clears the window, and directs all further drawing into it, except for the black bars at its sides.</summary>
    public void IntoWindow(int width, int height)
    {
        Into(null, width, height);
        Clear(Color.Black);
        if (!real)
            return;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left, 0, width, height);
    }

    /// <summary>Directs all further drawing into a part of a target; the rest of the target stays as it is.</summary>
    public void Into(SpaceTarget target, Patch part)
    {
        Into(target, part.Width, part.Height);
        if (!real)
            return;
        Rlgl.Viewport(part.X, part.Y, part.Width, part.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(part.X, part.Y, part.Width, part.Height);
    }

    public void Clear(Color? color)
    {
        if (!real)
            return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthMask();
        if (color is { } c)
            Rlgl.ClearColor(Part(c.R * c.A), Part(c.G * c.A), Part(c.B * c.A), Part(c.A));
        else
            Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        if (color == null)
            Rlgl.ColorMask(true, true, true, true);
    }

    static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    // ---- solid things

    public enum Pass
    {
        Standing,
        Lively,
        Shadow,
    }

    Program Of(Pass pass) =>
        pass == Pass.Standing ? solid
        : pass == Pass.Lively ? lively
        : shadow;

    public void BeginSolid(
        Pass pass,
        in Matrix4x4 camera,
        in Light light,
        in Matrix4x4 sunCamera,
        SpaceTarget? shadows,
        ReadOnlySpan<Vector4> lamps,
        ReadOnlySpan<Vector3> lampColors,
        Vector3 frame,
        Vector2? shadowShift = null
    )
    {
        if (!real)
            return;
        this.camera = camera;
        var to = Of(pass);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableShader(to.Id);
        Set(to.Camera, ForCard(camera));
        if (pass == Pass.Shadow)
            return;
        Set(to.SunCamera, ForCard(sunCamera));
        Set(to.ToSun, light.ToSun);
        Set(to.Sun, light.Sun);
        Set(to.Sky, light.Sky);
        Set(to.Ground, light.Ground);
        Set(to.Fill, light.Fill);
        Set(to.ToFill, light.ToFill);
        var outdoors = light.Outdoors;
        Rlgl.SetUniform(to.Outdoors, &outdoors, (int)ShaderUniformDataType.Vec4, 5);
        Set(to.Frame, frame);
        Set(to.Corner, new Vector2(left, 0));
        Set(to.ShadowShift, shadowShift ?? new(-1));
        Set(to.ShadowStep, shadows == null ? 0 : 1f / shadows.Width);
        int count = lamps.Length;
        Rlgl.SetUniform(to.LampCount, &count, (int)ShaderUniformDataType.Int, 1);
        if (count > 0)
        {
            fixed (Vector4* data = lamps)
                Rlgl.SetUniform(to.Lamps, data, (int)ShaderUniformDataType.Vec4, count);
            fixed (Vector3* data = lampColors)
                Rlgl.SetUniform(to.LampColors, data, (int)ShaderUniformDataType.Vec3, count);
        }
        Bind(to.Shadows, 5, shadows?.Depth ?? 0); // a slot that the graphics library doesn't use
    }

    public void Draw(SpaceMesh mesh) => Draw(mesh, 0, mesh.IndexCount);

    /// <summary>Draws only some of the mesh's indices.</summary>
    public void Draw(SpaceMesh mesh, int first, int count)
    {
        Meshes++;
        DrawCalls++;
        Triangles += count / 3;
        if (!real)
            return;
        Rlgl.EnableVertexArray(mesh.Array);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    /// <summary>Sets another camera matrix for the models that <see cref="DrawLively"/> draws next.</summary>
    public void Aim(in Matrix4x4 camera)
    {
        this.camera = camera;
        if (real)
            Set(lively.Camera, ForCard(camera));
    }

    /// <summary>The pixels of a camera's picture that a model covers in its pose, also beyond the picture's edges.</summary>
    public Patch Around(ModelView view, in Matrix4x4 camera, int width, int height)
    {
        Span<Vector4> rows = stackalloc Vector4[3 * MaxJoints];
        int joints = Pose.Of(view.Now.Model!, view.Animator.Live(), view.Now.Matrix, rows);
        return sieve.Around(view.Now.Model!, rows[..(3 * joints)], camera, new(width, height))
            ?? Patch.Around(view.Now.Reach, camera, width, height);
    }

    /// <summary>
    /// Draws a single model in its pose. The lamps must be those passed to <see cref="BeginSolid"/>. Returns the pixels that it may have changed.
    /// </summary>
    public Patch DrawLively(ModelView view, long frame, ReadOnlySpan<Vector4> lamps = default, ReadOnlySpan<Vector3> lampColors = default)
    {
        var (model, material, tint) = (view.Now.Model!, view.Now.Material, view.Now.Tint);
        var (mesh, covered) = (MeshOf(model, frame), new Patch(0, 0, (int)size.X, (int)size.Y));
        if (!real)
        {
            Draw(mesh);
            return covered;
        }
        if (material != null)
            tint *= material.Tint;
        bool mirrored = view.Now.Matrix.GetDeterminant() < 0;
        Span<Vector4> rows = stackalloc Vector4[3 * MaxJoints];
        int joints = Pose.Of(model, view.Animator.Live(), view.Now.Matrix, rows);
        fixed (Vector4* data = rows)
            Rlgl.SetUniform(lively.Joints, data, (int)ShaderUniformDataType.Vec4, 3 * joints);
        Rlgl.SetUniform(lively.Tint, &tint, (int)ShaderUniformDataType.Vec4, 1);
        Set(lively.Grey, material?.Grey ?? 0);
        bool figure = model.Skeleton.Length > 0;
        int lampCount = figure ? 0 : lamps.Length;
        Rlgl.SetUniform(lively.LampCount, &lampCount, (int)ShaderUniformDataType.Int, 1);
        Set(lively.LampLight, figure ? LampLight(view.Now.Box.Centre, lamps, lampColors) : default);
        if (tint.A < 1)
            Rlgl.EnableColorBlend();
        if (mirrored)
            Rlgl.SetCullFace(0);
        var shown = Frugal && !mirrored ? sieve.Pass(model, mesh.All, rows[..(3 * joints)], camera, size, ref covered) : mesh.All;
        if (mesh.Sieved || shown.Length < mesh.IndexCount)
        {
            Rlgl.EnableVertexArray(mesh.Array);
            fixed (ushort* data = shown)
                Rlgl.UpdateVertexBufferElements(mesh.Indices, data, shown.Length * 2, 0);
            mesh.Sieved = shown.Length < mesh.IndexCount;
        }
        Draw(mesh, 0, shown.Length);
        if (mirrored)
            Rlgl.SetCullFace(1);
        if (tint.A < 1)
            Rlgl.DisableColorBlend();
        return covered;
    }

    /// <summary>
    /// Adds up all lamps once per figure, because figures are small and have many vertices. The result has a row per colour, to
    /// be multiplied with the normal.
    /// </summary>
    static Matrix4x4 LampLight(Vector3 at, ReadOnlySpan<Vector4> lamps, ReadOnlySpan<Vector3> colors)
    {
        var sum = default(Matrix4x4);
        for (int i = 0; i < lamps.Length; i++)
        {
            var way = lamps[i].AsVector3() - at;
            float far = way.LengthSquared();
            var light = new Vector4(way * (0.375f / MathF.Sqrt(far + 0.01f)), 0.4375f) / (0.35f + far * 1.1f);
            (sum.X, sum.Y, sum.Z) = (sum.X + light * colors[i].X, sum.Y + light * colors[i].Y, sum.Z + light * colors[i].Z);
        }
        return sum;
    }

    public void EndSolid()
    {
        if (!real)
            return;
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableColorBlend();
    }

    static void Set(int at, Matrix4x4 value) => Rlgl.SetUniformMatrix(at, value);

    static void Set(int at, Vector3 value) => Rlgl.SetUniform(at, &value, (int)ShaderUniformDataType.Vec3, 1);

    static void Set(int at, Vector2 value) => Rlgl.SetUniform(at, &value, (int)ShaderUniformDataType.Vec2, 1);

    static void Set(int at, float value) => Rlgl.SetUniform(at, &value, (int)ShaderUniformDataType.Float, 1);

    static void Bind(int at, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(at, &slot, (int)ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>Converts a matrix for OpenGL: depths from -1 to 1 instead of 0 to 1, and columns instead of rows.</summary>
    static Matrix4x4 ForCard(Matrix4x4 m)
    {
        m.M13 = 2 * m.M13 - m.M14;
        m.M23 = 2 * m.M23 - m.M24;
        m.M33 = 2 * m.M33 - m.M34;
        m.M43 = 2 * m.M43 - m.M44;
        return Matrix4x4.Transpose(m);
    }

    // ---- whole pictures

    /// <summary>Blends a picture over the target, with share as its opacity: all of it, or only its bottom left corner, in the size of part.</summary>
    public void Mix(SpaceTarget from, float share = 1, Patch? part = null)
    {
        if (!BeginCopy(copy, from, depth: false))
            return;
        Set(copy.Share, share);
        Set(copy.Part, part is { } some ? new((float)some.Width / from.Width, (float)some.Height / from.Height) : Vector2.One);
        EndCopy();
    }

    /// <summary>
    /// Replaces everything with a part of a cached picture, pixel by pixel, wrapping around at the picture's edges. Copies its
    /// depth too, and adds the vignette.
    /// </summary>
    public void ShowKept(SpaceTarget from, Patch part, float vignette)
    {
        if (!BeginCopy(copyKept, from, depth: true))
            return;
        // Software OpenGL completes all pending work when it first reads a picture that it has drawn into. So read this one with an empty triangle now, before
        // there is any work pending.
        Rlgl.DrawVertexArrayElements(2, 3, null);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Set(copyKept.Corner, new Vector2(part.X - left, part.Y));
        Set(copyKept.Share, vignette);
        EndCopy();
    }

    /// <summary>
    /// Scales a part of the picture to the size of the target, but draws only what is within a patch of it. corner and part are
    /// fractions of the picture's size.
    /// </summary>
    public void ShowStretched(SpaceTarget from, Vector2 corner, Vector2 part, Patch within, float vignette)
    {
        if (!BeginCopy(copyScaled, from, depth: true))
            return;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left + within.X, within.Y, within.Width, within.Height);
        Set(copyScaled.Corner, corner);
        Set(copyScaled.Part, part);
        Set(copyScaled.Share, vignette);
        EndCopy();
    }

    const int MostCorners = 1536;

    /// <summary>
    /// Draws parts of a picture at new positions and depths. For each corner, Place.Z is added to the depth, and Paint holds the
    /// pixel in the picture, x in its lower half.
    /// </summary>
    public void ShowCutouts(SpaceTarget from, List<SpaceVertex> corners, float vignette)
    {
        if (!BeginCopy(cutout, from, depth: true))
            return;
        int count = Math.Min(corners.Count, MostCorners);
        Set(cutout.Share, vignette);
        Rlgl.EnableVertexArray(cutouts.Array);
        fixed (SpaceVertex* data = CollectionsMarshal.AsSpan(corners))
            Rlgl.UpdateVertexBuffer(cutouts.Vertices, data, count * sizeof(SpaceVertex), 0);
        Rlgl.DrawVertexArray(0, count);
        EndSolid();
    }

    bool BeginCopy(Program by, SpaceTarget from, bool depth)
    {
        DrawCalls++;
        if (!real)
            return false;
        Rlgl.DrawRenderBatchActive();
        if (depth)
        {
            Rlgl.EnableDepthTest();
            Rlgl.EnableDepthMask();
            Rlgl.DisableColorBlend();
        }
        else
        {
            Rlgl.DisableDepthTest();
            Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        }
        Rlgl.EnableShader(by.Id);
        Bind(by.Picture, 6, from.Color);
        Rlgl.EnableVertexArray(screen.Array);
        if (depth)
            Bind(by.Depths, 7, from.Depth);
        return true;
    }

    void EndCopy()
    {
        Rlgl.DrawVertexArrayElements(0, screen.IndexCount, null);
        EndSolid();
    }

    public static bool CanShow(Texture? texture) =>
        texture == null || !texture.Released && (World.Instance.Renderer is not Renderer renderer || renderer.Textures.Show(texture));

    /// <summary>Returns where a texture is on the graphics card. Null returns plain white.</summary>
    public static Sheet SheetOf(Texture? texture)
    {
        if (texture == null)
            return new(0, default, Vector2.One);
        var (at, size) = texture.Page is not { } page
            ? (Vector2.Zero, Vector2.One)
            : (new Vector2(texture.X, texture.Y) / page.Extent, new Vector2(texture.Width, texture.Height) / page.Extent);
        return texture.Upturned ? new(texture.Id, at with { Y = at.Y + size.Y }, size with { Y = -size.Y }) : new(texture.Id, at, size);
    }

    // ---- soft and flat things, drawn after the solid ones

    /// <summary>Starts blended drawing. Colours are premultiplied, so one without alpha only adds its light.</summary>
    public void BeginSoft(in Matrix4x4 camera, bool behindSolid)
    {
        if (!real)
            return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetMatrixProjection(ForCard(camera));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        if (behindSolid)
            Rlgl.EnableDepthTest();
        else
            Rlgl.DisableDepthTest();
    }

    public void Quad(uint texture, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector4 color, Vector4 uv)
    {
        if (!real)
            return;
        Rlgl.CheckRenderBatchLimit(4);
        Rlgl.SetTexture(texture == 0 ? Rlgl.GetTextureIdDefault() : texture);
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4f(color.X, color.Y, color.Z, color.W);
        Corner(a, uv.X, uv.Y);
        Corner(b, uv.Z, uv.Y);
        Corner(c, uv.Z, uv.W);
        Corner(d, uv.X, uv.W);
        Rlgl.End();
    }

    static void Corner(Vector3 at, float u, float v)
    {
        Rlgl.TexCoord2f(u, v);
        Rlgl.Vertex3f(at.X, at.Y, at.Z);
    }

    /// <summary>Draws a triangle with a colour for each corner, as a quad with two equal corners.</summary>
    public void Triangle(uint texture, ReadOnlySpan<Vector3> at, ReadOnlySpan<Vector2> uv, ReadOnlySpan<Vector4> colors)
    {
        if (!real)
            return;
        Rlgl.CheckRenderBatchLimit(4);
        Rlgl.SetTexture(texture == 0 ? Rlgl.GetTextureIdDefault() : texture);
        Rlgl.Begin(DrawMode.Quads);
        for (int i = 0; i < 4; i++)
        {
            int k = Math.Min(i, 2);
            Rlgl.Color4f(colors[k].X, colors[k].Y, colors[k].Z, colors[k].W);
            Corner(at[k], uv[k].X, uv[k].Y);
        }
        Rlgl.End();
    }

    public void EndSoft()
    {
        DrawCalls++;
        if (!real)
            return;
        Rlgl.SetTexture(0);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Ends 3D drawing and sets the state that the interface needs: coordinates in pixels from the top left corner.</summary>
    public void End(int width, int height)
    {
        Into(null, width, height);
        if (!real)
            return;
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(Matrix4x4.CreateOrthographicOffCenter(0, width, height, 0, 0, 1)));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
    }
}

/// <summary>Finds out which side of a model's triangles is the outer one. Models may list the corners in either order, so their normals decide.</summary>
static class Winding
{
    /// <summary>Returns the indices in such an order that the corners of an outer side run counter-clockwise in the left-handed world.</summary>
    public static ushort[] Of(Model model)
    {
        var indices = model.Indices;
        float sum = 0;
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (model.Positions[indices[i]], model.Positions[indices[i + 1]], model.Positions[indices[i + 2]]);
            sum += Vector3.Dot(Vector3.Cross(b - a, c - a), model.Normals[indices[i]]);
        }
        if (sum <= 0)
            return indices;
        var turned = (ushort[])indices.Clone();
        for (int i = 0; i + 2 < turned.Length; i += 3)
            (turned[i + 1], turned[i + 2]) = (turned[i + 2], turned[i + 1]);
        return turned;
    }
}

/// <summary>A texture's area on the graphics card, which may be a part of a page.</summary>
readonly record struct Sheet(uint Texture, Vector2 Origin, Vector2 Size)
{
    /// <summary>Converts a point of the picture, from 0 to 1 with y up, to texture coordinates.</summary>
    public Vector2 At(Vector2 point) => Origin + new Vector2(point.X, 1 - point.Y) * Size;
}
