using System.Numerics;
using Brevatis.Framework;

namespace Morvex.Engine;

/// What a camera sees that stands still, merged into few meshes with their baked occlusion. It finds out by itself:
/// whatever kept its looks for a moment joins at the next bake, and whatever changes, moves, hides or goes leaves at once
/// and is drawn by itself until it has come to rest. Nobody has to tell it anything.
sealed class Standing(SpaceDevice device)
{
    const double Rest = 0.25;               // seconds without a change
    const int MostVertices = 12_000;        // far below the 65,536 that 16-bit indices reach, so that many meshes can be out of sight

    sealed class Piece(ModelView view, SpaceLook look)
    {
        public readonly ModelView View = view;
        public readonly SpaceLook Look = look;
        public int Chunk, First, Count, FirstAway, Away;
        public bool Hidden;
    }

    sealed class Chunk
    {
        public SpaceVertex[] Vertices = [];
        public ushort[] Indices = [];
        public int Facing;          // so many indices belong to what the camera may see; the others face away from it
        public Box3 Box = Box3.Empty;
        public SpaceMesh? Mesh;
    }

    sealed record Baked(Piece[] Pieces, Chunk[] Chunks, Vector3 Ahead = default);

    /// How far, as a sine, a side must be turned from the camera to count as facing away.
    const float Margin = 0.28f;

    Baked current = new([], []);
    readonly Dictionary<ModelView, Piece> pieces = [];
    Task<Baked>? baking;
    int wasted, all;        // indices that are out of sight, and all of them
    int failures;           // what cannot be baked is drawn piece by piece

    /// Rises with every change of what stands here.
    public int Version { get; private set; }

    /// The box around it all.
    public Box3 Box { get; private set; } = Box3.Empty;

    public bool Any => pieces.Count > 0;

    /// Whether a bake is under way; what it holds is drawn piece by piece until then.
    public bool Busy => baking != null;

    /// Sorts the views that the camera sees into standing ones and others, which go into `others`.
    /// Complete: waits for the bake under way, and lets nothing settle first.
    public void Sort(List<ModelView> seen, List<ModelView> others, Vector3 ahead, double time, long visit, bool complete)
    {
        if (baking != null && (complete || baking.IsCompleted)) Take();
        foreach (var piece in current.Pieces)
            if (!piece.Hidden && !(piece.View.Running && piece.View.Now == piece.Look)) Hide(piece);
        double wait = complete || Version == 0 ? 0 : Rest;       // the first picture waits for nothing
        bool rested = false;
        others.Clear();
        foreach (var view in seen)
        {
            view.SeenAt = visit;
            if (pieces.ContainsKey(view)) continue;
            others.Add(view);
            rested |= !view.Lively && time - view.Since >= wait;
        }
        // a layer that the camera no longer shows
        if (seen.Count - others.Count < pieces.Count)
            foreach (var piece in current.Pieces)
                if (!piece.Hidden && piece.View.SeenAt != visit) Hide(piece);
        if (pieces.Count == 0 && current.Chunks.Length > 0) Free();
        rested |= wasted * 4 > all;
        if (rested && baking == null && failures < 3) Start(seen, ahead, time - wait);
    }

    void Hide(Piece piece)
    {
        piece.Hidden = true;
        pieces.Remove(piece.View);
        wasted += piece.Count + piece.Away;
        var mesh = current.Chunks[piece.Chunk].Mesh!;
        device.Hide(mesh, piece.First, piece.Count);
        device.Hide(mesh, piece.FirstAway, piece.Away);
        Version++;
    }

    void Start(List<ModelView> seen, Vector3 ahead, double since)
    {
        var still = new List<Piece>();
        foreach (var view in seen)
            if (!view.Lively && view.Now.Model != null && view.Since <= since) still.Add(new(view, view.Now));
        // neighbours share a mesh, so that a close camera can leave others out
        still.Sort(static (a, b) => Place(a.Look).CompareTo(Place(b.Look)));
        var all = still.ToArray();
        if (device.Real) baking = Task.Run(() => Bake(all, ahead));
        else
        {
            baking = Task.FromResult(Merge(all, ahead));
            Take();
        }

        // squares of four metres, in an order that keeps squares of squares together
        static int Place(SpaceLook look) => Spread((int)MathF.Floor(look.Matrix.M41 / 4)) | Spread((int)MathF.Floor(look.Matrix.M43 / 4)) << 1;

        static int Spread(int way)
        {
            way = Math.Clamp(way + 512, 0, 1023);
            way = (way | way << 8) & 0x00FF00FF;
            way = (way | way << 4) & 0x0F0F0F0F;
            way = (way | way << 2) & 0x33333333;
            return (way | way << 1) & 0x55555555;
        }
    }

    void Take()
    {
        var done = baking!;
        baking = null;
        Baked baked;
        try { baked = done.GetAwaiter().GetResult(); }
        catch (Exception failure)
        {
            Log.Exception(failure);
            failures++;
            return;
        }
        Free();
        current = baked;
        foreach (var chunk in current.Chunks)
        {
            chunk.Mesh = device.Upload(chunk.Vertices, chunk.Indices);
            (chunk.Vertices, chunk.Indices) = ([], []);
            Box = Box.Join(chunk.Box);
            all += chunk.Mesh.IndexCount;
        }
        foreach (var piece in current.Pieces) pieces.Add(piece.View, piece);
        Version++;
    }

    /// Leaves out what faces away from a camera that looks ahead, its corners so far (as a tangent) to the side. Without one everything is drawn.
    public void Draw(in Matrix4x4 camera, Vector3 ahead = default, float spread = 0)
    {
        // a turned or wide camera sees other sides than the bake expects
        bool facing = Vector3.Cross(ahead, current.Ahead).Length() + spread < Margin && Vector3.Dot(ahead, current.Ahead) > 0;
        foreach (var chunk in current.Chunks)
            if (InSight(chunk.Box, camera)) device.Draw(chunk.Mesh!, facing ? chunk.Facing : chunk.Mesh!.IndexCount);
    }

    /// False only when the box lies wholly beyond one edge of the picture.
    public static bool InSight(Box3 box, in Matrix4x4 camera)
    {
        int beyond = 63;
        for (int i = 0; i < 8 && beyond != 0; i++)
        {
            var p = Vector4.Transform(new Vector3((i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y, (i & 4) == 0 ? box.Min.Z : box.Max.Z), camera);
            beyond &= (p.X < -p.W ? 1 : 0) | (p.X > p.W ? 2 : 0) | (p.Y < -p.W ? 4 : 0) | (p.Y > p.W ? 8 : 0) | (p.Z < 0 ? 16 : 0) | (p.Z > p.W ? 32 : 0);
        }
        return beyond == 0;
    }

    public void Free()
    {
        foreach (var chunk in current.Chunks) device.Free(chunk.Mesh!);
        current = new([], []);
        pieces.Clear();
        wasted = all = 0;
        Box = Box3.Empty;
    }

    // ---- on a worker: touches nothing but the models, which never change

    static Baked Bake(Piece[] pieces, Vector3 ahead)
    {
        var baked = Merge(pieces, ahead);
        var box = Box3.Empty;
        foreach (var chunk in baked.Chunks) box = box.Join(chunk.Box);
        if (box.IsEmpty) return baked;
        var occlusion = new Occlusion(box);
        foreach (var chunk in baked.Chunks) occlusion.Add(chunk.Vertices, chunk.Indices);
        // half of the cores: the game goes on meanwhile
        var gently = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        foreach (var chunk in baked.Chunks)
            Parallel.For(0, (chunk.Vertices.Length + 255) / 256, gently, part =>
            {
                foreach (ref var vertex in chunk.Vertices.AsSpan(part * 256, Math.Min(256, chunk.Vertices.Length - part * 256)))
                    vertex.Open = (byte)(255 * occlusion.At(vertex.Place, Unpack(vertex.Normal)));
            });
        return baked;

        static Vector3 Unpack(uint packed) => new Vector3((sbyte)packed, (sbyte)(packed >> 8), (sbyte)(packed >> 16)) / 127;
    }

    static Baked Merge(Piece[] pieces, Vector3 ahead)
    {
        var chunks = new List<Chunk>();
        var vertices = new List<SpaceVertex>();
        List<ushort> indices = [], away = [];
        int begun = 0;      // the first piece of the chunk
        var box = Box3.Empty;
        for (int at = 0; at < pieces.Length; at++)
        {
            var piece = pieces[at];
            var (look, model) = (piece.Look, piece.Look.Model!);
            if (vertices.Count + model.Positions.Length > MostVertices) Close(at);
            (piece.Chunk, piece.First, piece.FirstAway) = (chunks.Count, indices.Count, away.Count);
            int start = vertices.Count;
            var normals = Matrix4x4.Invert(look.Matrix, out var inverse) ? Matrix4x4.Transpose(inverse) : look.Matrix;
            var tint = Light.Rgb(look.Tint) * (look.Material is { } material ? Light.Rgb(material.Tint) : Vector3.One);
            float grey = look.Material?.Grey ?? 0;
            for (int i = 0; i < model.Positions.Length; i++)
            {
                var normal = Vector3.TransformNormal(model.Normals[i], normals);
                vertices.Add(new()
                {
                    Place = Vector3.Transform(model.Positions[i], look.Matrix), Open = 255,
                    Normal = SpaceVertex.Pack(normal.LengthSquared() > 0 ? Vector3.Normalize(normal) : Vector3.UnitY), Paint = Dye(model.Colors[i], tint, grey),
                });
                box = box.Join(vertices[^1].Place);
            }
            var order = Winding.Of(model);
            bool mirrored = look.Matrix.GetDeterminant() < 0;
            for (int i = 0; i + 2 < order.Length; i += 3)
            {
                int a = start + order[i], b = start + order[mirrored ? i + 2 : i + 1], c = start + order[mirrored ? i + 1 : i + 2];
                // outer sides run against the clock, which in this world turns their cross product inwards
                var inwards = Vector3.Cross(vertices[b].Place - vertices[a].Place, vertices[c].Place - vertices[a].Place);
                var side = Vector3.Dot(inwards, ahead) < -Margin * inwards.Length() ? away : indices;
                side.Add((ushort)a);
                side.Add((ushort)b);
                side.Add((ushort)c);
            }
            (piece.Count, piece.Away) = (indices.Count - piece.First, away.Count - piece.FirstAway);
        }
        Close(pieces.Length);
        return new(pieces, [.. chunks], ahead);

        void Close(int end)
        {
            if (vertices.Count == 0) return;
            for (; begun < end; begun++) pieces[begun].FirstAway += indices.Count;
            chunks.Add(new() { Vertices = [.. vertices], Indices = [.. indices, .. away], Facing = indices.Count, Box = box });
            vertices.Clear();
            indices.Clear();
            away.Clear();
            box = Box3.Empty;
        }
    }

    static uint Dye(uint paint, Vector3 tint, float grey)
    {
        if (tint == Vector3.One && grey == 0) return paint;
        var color = new Vector3(paint & 255, paint >> 8 & 255, paint >> 16 & 255) * tint;
        color = Vector3.Clamp(Vector3.Lerp(color, new(Vector3.Dot(color, new(0.3f, 0.59f, 0.11f))), grey), default, new(255));
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | paint & 0xFF000000;
    }
}
