using System.Numerics;
using Brevatis.Framework;

namespace Morvex.Engine;

/// What a camera sees that stands still, merged into few meshes with their baked occlusion. It finds out by itself:
/// whatever kept its looks for a moment joins at the next bake, and whatever changes, moves, hides or goes leaves at once
/// and is drawn by itself until it has come to rest. Nobody has to tell it anything.
/// Only the `Tiles` around a change are drawn anew. Without a graphics card (`Frugal`) a panning camera keeps its eye still and slides
/// its frame, and a zooming one without perspective stretches its last picture, so that the picture can be kept then too.
sealed class Standing(SpaceDevice device)
{
    const double Rest = 0.25; // seconds without a change
    const int MostVertices = 24_000; // of a mesh, unless one model has more
    const int MostTriangles = 200; // of a stretch

    sealed class Piece(ModelView view, SpaceLook look)
    {
        public readonly ModelView View = view;
        public readonly SpaceLook Look = look;
        public bool Hidden;
    }

    /// Triangles of one piece that are drawn or left out together.
    readonly record struct Stretch(Piece Piece, Box3 Box, int First, int Count, bool Away);

    sealed class Chunk
    {
        public SpaceVertex[] Vertices = [];
        public ushort[] Indices = [];
        public Stretch[] Stretches = []; // first what the camera may see, then what faces away from it
        public Box3 Box = Box3.Empty;
        public SpaceMesh? Mesh;
    }

    sealed record Baked(Piece[] Pieces, Chunk[] Chunks, Vector3 Ahead = default);

    /// How far, as a sine, a side must be turned from the camera to count as facing away.
    const float Margin = 0.28f;

    Baked current = new([], []);
    readonly Dictionary<ModelView, Piece> pieces = [];
    Task<Baked>? baking;
    int wasted,
        all; // indices that are out of sight, and all of them
    Box3 hidden = Box3.Empty; // around the pieces that have left since the last bake, whose shade still lies on their neighbours
    int failures; // what cannot be baked is drawn piece by piece
    bool begun;

    /// Around all that has changed since somebody took note.
    Box3 changed = Box3.Empty;

    public Box3 TakeChanges()
    {
        (var box, changed) = (changed, Box3.Empty);
        return box;
    }

    /// The box around it all.
    public Box3 Box { get; private set; } = Box3.Empty;

    public bool Any => pieces.Count > 0;

    /// Whether a bake is under way; what it holds is drawn piece by piece until then.
    public bool Busy => baking != null;

    /// Sorts the views that the camera sees into standing ones and others, which go into `others`.
    /// Complete: waits for the bake under way, and lets nothing settle first.
    public void Sort(List<ModelView> seen, List<ModelView> others, Vector3 ahead, double time, long visit, bool complete)
    {
        if (baking != null && (complete || baking.IsCompleted))
            Take();
        foreach (var piece in current.Pieces)
            if (!piece.Hidden && !(piece.View.Running && piece.View.Now == piece.Look))
                Hide(piece);
        double wait = complete || !begun ? 0 : Rest; // the first picture waits for nothing
        bool rested = false;
        others.Clear();
        foreach (var view in seen)
        {
            view.SeenAt = visit;
            if (pieces.ContainsKey(view))
                continue;
            others.Add(view);
            rested |= !view.Lively && time - view.Since >= wait;
        }
        // a layer that the camera no longer shows
        if (seen.Count - others.Count < pieces.Count)
            foreach (var piece in current.Pieces)
                if (!piece.Hidden && piece.View.SeenAt != visit)
                    Hide(piece);
        if (pieces.Count == 0 && current.Chunks.Length > 0)
            Free();
        rested |= wasted * 4 > all;
        if (rested && baking == null && failures < 3)
            Start(seen, ahead, time - wait);
    }

    void Hide(Piece piece)
    {
        piece.Hidden = true;
        pieces.Remove(piece.View);
        wasted += piece.Look.Model!.Indices.Length;
        hidden = hidden.Join(piece.Look.Box);
        changed = changed.Join(piece.Look.Box);
    }

    void Start(List<ModelView> seen, Vector3 ahead, double since)
    {
        var still = new List<Piece>();
        foreach (var view in seen)
            if (!view.Lively && view.Now.Model != null && view.Since <= since)
                still.Add(new(view, view.Now));
        // neighbours share a mesh, so that a close camera can leave others out
        still.Sort(static (a, b) => Place(a.Look).CompareTo(Place(b.Look)));
        var all = still.ToArray();
        if (device.Real)
            baking = Task.Run(() => Bake(all, ahead));
        else
        {
            baking = Task.FromResult(Merge(all, ahead));
            Take();
        }

        // squares of four metres, in an order that keeps squares of squares together
        static int Place(SpaceLook look) =>
            Spread((int)MathF.Floor(look.Matrix.M41 / 4)) | Spread((int)MathF.Floor(look.Matrix.M43 / 4)) << 1;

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
        try
        {
            baked = done.GetAwaiter().GetResult();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            failures++;
            return;
        }
        var news = hidden;
        foreach (var piece in baked.Pieces)
            if (!pieces.TryGetValue(piece.View, out var before) || before.Look != piece.Look)
                news = news.Join(piece.Look.Box);
        changed = changed.Join(news.Grow(Occlusion.ReachIn(Box)));
        Free();
        (current, begun) = (baked, true);
        foreach (var chunk in current.Chunks)
        {
            chunk.Mesh = device.Upload(chunk.Vertices, chunk.Indices);
            (chunk.Vertices, chunk.Indices) = ([], []);
            Box = Box.Join(chunk.Box);
            all += chunk.Mesh.IndexCount;
        }
        foreach (var piece in current.Pieces)
            pieces.Add(piece.View, piece);
    }

    /// What the matrix shows, without the sides that face away from the eye. Without an eye all sides are drawn.
    public void Draw(in Matrix4x4 camera, Vector3? eye = null)
    {
        var frustum = new Frustum(camera);
        foreach (var chunk in current.Chunks)
        {
            if (!frustum.Shows(chunk.Box))
                continue;
            int first = 0,
                count = 0;
            foreach (ref readonly var stretch in chunk.Stretches.AsSpan())
            {
                if (stretch.Piece.Hidden || !frustum.Shows(stretch.Box) || stretch.Away && eye is { } from && Expected(stretch.Box, from))
                    continue;
                if (count > 0 && stretch.First > first + count)
                {
                    device.Draw(chunk.Mesh!, first, count);
                    count = 0;
                }
                if (count == 0)
                    first = stretch.First;
                count += stretch.Count;
            }
            if (count > 0)
                device.Draw(chunk.Mesh!, first, count);
        }
    }

    /// Whether the eye sees the whole box from about the direction that the bake expects.
    bool Expected(in Box3 box, Vector3 eye)
    {
        var way = box.Centre - eye;
        return Vector3.Dot(way, current.Ahead) > 0
            && Vector3.Cross(way, current.Ahead).Length() + box.Size.Length() / 2 < Margin * way.Length();
    }

    public void Free()
    {
        foreach (var chunk in current.Chunks)
            device.Free(chunk.Mesh!);
        current = new([], []);
        pieces.Clear();
        wasted = all = 0;
        Box = hidden = Box3.Empty;
    }

    // ---- on a worker: touches nothing but the models, which never change

    static Baked Bake(Piece[] pieces, Vector3 ahead)
    {
        var baked = Merge(pieces, ahead);
        var box = Box3.Empty;
        foreach (var chunk in baked.Chunks)
            box = box.Join(chunk.Box);
        if (box.IsEmpty)
            return baked;
        var occlusion = new Occlusion(box);
        foreach (var chunk in baked.Chunks)
            occlusion.Add(chunk.Vertices, chunk.Indices);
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
        List<ushort> indices = [],
            away = [];
        List<Stretch> stretches = [],
            awayStretches = [];
        foreach (var piece in pieces)
        {
            var (look, model) = (piece.Look, piece.Look.Model!);
            if (vertices.Count + model.Positions.Length > MostVertices)
                Close();
            int start = vertices.Count,
                firstFacing = indices.Count,
                firstAway = away.Count;
            var normals = Matrix4x4.Invert(look.Matrix, out var inverse) ? Matrix4x4.Transpose(inverse) : look.Matrix;
            var tint = Light.Rgb(look.Tint) * (look.Material is { } material ? Light.Rgb(material.Tint) : Vector3.One);
            float grey = look.Material?.Grey ?? 0;
            for (int i = 0; i < model.Positions.Length; i++)
            {
                var normal = Vector3.TransformNormal(model.Normals[i], normals);
                vertices.Add(
                    new()
                    {
                        Place = Vector3.Transform(model.Positions[i], look.Matrix),
                        Open = 255,
                        Normal = SpaceVertex.Pack(normal.LengthSquared() > 0 ? Vector3.Normalize(normal) : Vector3.UnitY),
                        Paint = Dye(model.Colors[i], tint, grey),
                    }
                );
            }
            var order = Winding.Of(model);
            bool mirrored = look.Matrix.GetDeterminant() < 0;
            for (int i = 0; i + 2 < order.Length; i += 3)
            {
                int a = start + order[i],
                    b = start + order[mirrored ? i + 2 : i + 1],
                    c = start + order[mirrored ? i + 1 : i + 2];
                // outer sides run against the clock, which in this world turns their cross product inwards
                var inwards = Vector3.Cross(vertices[b].Place - vertices[a].Place, vertices[c].Place - vertices[a].Place);
                var side = Vector3.Dot(inwards, ahead) < -Margin * inwards.Length() ? away : indices;
                side.Add((ushort)a);
                side.Add((ushort)b);
                side.Add((ushort)c);
            }
            Cut(piece, indices, firstFacing, stretches);
            Cut(piece, away, firstAway, awayStretches);
        }
        Close();
        return new(pieces, [.. chunks], ahead);

        void Cut(Piece piece, List<ushort> side, int first, List<Stretch> into)
        {
            for (; first < side.Count; first += 3 * MostTriangles)
            {
                int count = Math.Min(3 * MostTriangles, side.Count - first);
                var box = Box3.Empty;
                for (int i = first; i < first + count; i++)
                    box = box.Join(vertices[side[i]].Place);
                into.Add(new(piece, box, first, count, Away: side == away));
            }
        }

        void Close()
        {
            if (vertices.Count == 0)
                return;
            stretches.AddRange(awayStretches.Select(stretch => stretch with { First = stretch.First + indices.Count }));
            chunks.Add(
                new()
                {
                    Vertices = [.. vertices],
                    Indices = [.. indices, .. away],
                    Stretches = [.. stretches],
                    Box = stretches.Aggregate(Box3.Empty, static (box, stretch) => box.Join(stretch.Box)),
                }
            );
            vertices.Clear();
            indices.Clear();
            away.Clear();
            stretches.Clear();
            awayStretches.Clear();
        }
    }

    static uint Dye(uint paint, Vector3 tint, float grey)
    {
        if (tint == Vector3.One && grey == 0)
            return paint;
        var color = new Vector3(paint & 255, paint >> 8 & 255, paint >> 16 & 255) * tint;
        color = Vector3.Clamp(Vector3.Lerp(color, new(Vector3.Dot(color, new(0.3f, 0.59f, 0.11f))), grey), default, new(255));
        return (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | paint & 0xFF000000;
    }
}
