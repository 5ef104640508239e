/*
 * Owns the shader, one vertex buffer and a fixed index buffer with which the interface's quads are
 * drawn through Rlgl. Draw closes the frame's Quads, sets the graphics state, and walks the calls
 * in order, switching clip area and texture and refilling the buffer whenever its quads are used
 * up. It then restores blending and culling for whatever draws next. All of it needs the thread
 * that holds the graphics context.
 */
using System.Text;
using Raylib_cs;

namespace Morvex.Engine;

/// <summary>Sends the quads of a frame to the graphics card: one upload, then one draw call after another.</summary>
sealed unsafe class QuadShader : IDisposable
{
    /// <summary>Indices have 16 bits, so a buffer holds this many quads; more go out in several rounds.</summary>
    const int Most = 16384,
        Float = 0x1406,
        UnsignedByte = 0x1401;

    /// <summary>
    /// Turns pixels into the range -1 to 1: on a screen 1334 wide, x = 667 becomes 0 and x = 1334
    /// becomes 1. Both count y upwards, so nothing is flipped. The locations must match the
    /// Attribute calls in the constructor.
    /// </summary>
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 at;
        layout(location = 1) in vec2 source;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in float grey;
        uniform vec2 screen;
        out vec2 from;
        out vec4 color;
        out float greyness;
        void main()
        {
            from = source;
            color = tint;
            greyness = grey;
            gl_Position = vec4(at / screen * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Picture and tint are both premultiplied, and so is their product. Grey mixes only the
    /// colours, with weights that add up to 1, and leaves opacity alone, so the result suits the
    /// premultiplied blending set in Draw.
    /// </summary>
    const string PixelCode = """
        #version 330
        in vec2 from;
        in vec4 color;
        in float greyness;
        uniform sampler2D picture;
        out vec4 result;
        void main()
        {
            vec4 c = texture(picture, from) * color;
            result = vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), greyness), c.a);
        }
        """;

    readonly uint program,
        array,
        buffer,
        indices;
    readonly int screen;

    public QuadShader()
    {
        fixed (
            byte* vertex = Encoding.ASCII.GetBytes(VertexCode + '\0'),
                pixel = Encoding.ASCII.GetBytes(PixelCode + '\0'),
                name = "screen\0"u8
        )
        {
            program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)pixel);
            // Rlgl hands back its default shader when compiling fails, so that number means
            // failure too.
            if (program == 0 || program == Rlgl.GetShaderIdDefault())
                throw new InvalidOperationException("The graphics driver refuses the interface's shader.");
            screen = Rlgl.GetLocationUniform(program, (sbyte*)name);
        }
        // While enabled, the vertex array remembers the attributes and the index buffer set up
        // below, so Draw only has to enable it again.
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, Most * 4 * sizeof(Vertex), true);
        // Offsets follow the fields of Vertex: two vectors of 8 bytes, the colour at 16, grey at
        // 20. The colour's bytes are scaled from 0–255 to 0–1.
        Attribute(0, 2, Float, false, 0);
        Attribute(1, 2, Float, false, 8);
        Attribute(2, 4, UnsignedByte, true, 16);
        Attribute(3, 1, Float, false, 20);
        var order = new ushort[Most * 6];
        // Two triangles for each quad, from corners 0, 3, 2 and 0, 2, 1; the second quad gets 4,
        // 7, 6 and 4, 6, 5. The last index is 16383 * 4 + 3 = 65535, just within a ushort.
        for (int i = 0; i < order.Length; i++)
            order[i] = (ushort)(i / 6 * 4 + "\0\u0003\u0002\0\u0002\u0001"[i % 6]);
        fixed (ushort* data = order)
            indices = Rlgl.LoadVertexBufferElement(data, order.Length * 2, false);
        Rlgl.DisableVertexArray();

        static void Attribute(uint index, int count, int type, bool share, int offset)
        {
            Rlgl.SetVertexAttribute(index, count, type, share, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    /// <summary>Draws the quads; left is the width of the black bar at the window's left edge, in pixels.</summary>
    public void Draw(Quads quads, int left, int width, int height)
    {
        var calls = quads.End();
        if (calls.Length == 0)
            return;
        // Sends what Rlgl has still queued, so that it lands beneath the interface and is drawn
        // with its own state.
        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(left, 0, width, height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(program);
        var size = new System.Numerics.Vector2(width, height);
        Rlgl.SetUniform(screen, &size, (int)ShaderUniformDataType.Vec2, 1);
        // The sampler is not set here, and uniforms start at 0, so it reads this slot.
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(array);
        Bounds? clip = null;
        int sent = 0,
            start = 0;
        foreach (var call in calls)
        {
            if (clip != call.Clip)
                Clip(clip = call.Clip, left);
            Rlgl.EnableTexture(call.Texture);
            for (int first = call.First, end = first + call.Count; first < end; )
            {
                // The buffer holds quads from start up to sent. With two calls of 10000 quads, the
                // first upload reaches 16384; the second call draws 6384 of its quads, uploads
                // again and draws the other 3616 from index 0. This relies on calls following each
                // other without gaps.
                if (first == sent)
                    sent = Upload(quads, start = first);
                int count = Math.Min(end, sent) - first;
                Rlgl.DrawVertexArrayElements((first - start) * 6, count * 6, null);
                first += count;
            }
        }
        if (clip != null)
            Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    int Upload(Quads quads, int first)
    {
        var part = quads.Vertices[(first * 4)..];
        if (part.Length > Most * 4)
            part = part[..(Most * 4)];
        fixed (Vertex* data = part)
            Rlgl.UpdateVertexBuffer(buffer, data, part.Length * sizeof(Vertex), 0);
        // Returns the number of the first quad that did not fit, or the total if all did.
        return first + part.Length / 4;
    }

    static void Clip(Bounds? clip, int left)
    {
        if (clip is not { } bounds)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        // Scissor areas also count from the bottom left, so only x needs shifting. Size comes from
        // the truncated edges: 10.5 to 20.9 gives 10 to 20, and neighbouring areas meet without a
        // gap.
        int x = (int)bounds.Min.X,
            y = (int)bounds.Min.Y;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left + x, y, (int)bounds.Max.X - x, (int)bounds.Max.Y - y);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexBuffer(indices);
        Rlgl.UnloadShaderProgram(program);
    }
}
