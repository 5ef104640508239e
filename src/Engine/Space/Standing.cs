namespace Morvex.Engine;

/// <summary>
/// The static objects that a camera sees, merged into a few meshes with baked occlusion. They are found automatically: whatever
/// hasn't changed for a moment is added at the next bake. Whatever changes, moves, hides or disappears is removed immediately,
/// and drawn separately until it comes to rest. Its shade on its neighbours disappears with the next bake, a moment later.
/// </summary>
sealed class Standing(SpaceDevice device)
{
    const double Rest = 0.25; // seconds without a change
    const int MostVertices = 24_000; // of a mesh, unless one model has more
    const float Square = 2; // side of a square, in metres, whose triangles form a stretch

    sealed class Piece(ModelView view, SpaceLook look)
    {
        public readonly ModelView View = view;
        public readonly SpaceLook Look = look;
        public bool Hidden;
    }

    /// <summary>Triangles of one piece that are drawn or left out together. Its box is aligned with the camera, so that it fits closely.</summary>
    readonly record struct Stretch(Piece Piece, Box3 Box, int First, int Count, bool Away);

    sealed class Chunk
    {
        public SpaceVertex[] Vertices = [];
        public ushort[] Indices = [];
        public Stretch[] Stretches = []; // first what the camera may see, then what faces away from it
        public Box3 Box = Box3.Empty,
            Turned = Box3.Empty;
        public SpaceMesh? Mesh;
    }

    /// <summary>Turn rotates from the camera's directions to the world's.</summary>
    sealed record Baked(Piece[] Pieces, Chunk[] Chunks, Matrix4x4 Turn = default);

    /// <summary>How far, as a sine, a side must be turned from the camera to count as facing away.</summary>
    const float Margin = 0.28f;

    Baked current = new([], []);
    readonly Dictionary<ModelView, Piece> pieces = [];
    Task<Baked>? baking;
    double left; // when the last piece left
    Box3 hidden = Box3.Empty; // around the pieces that have left since the last bake, whose shade still lies on their neighbours
    int failures; // failed bakes; after three, no more are tried, and new objects are always drawn separately
    bool begun;

    /// <summary>The box around all changes since <see cref="TakeChanges"/> was last called.</summary>
    Box3 changed = Box3.Empty;

    public Box3 TakeChanges()
    {
        (var box, changed) = (changed, Box3.Empty);
        return box;
    }

    /// <summary>The box around all static objects.</summary>
    public Box3 Box { get; private set; } = Box3.Empty;

    public bool Any => pieces.Count > 0;

    /// <summary>True while a bake is running; until it is done, its objects are drawn separately.</summary>
    public bool Busy => baking != null;

    /// <summary>
    /// Separates the views that the camera sees into static ones and the rest, which go into `others`. If complete is set, waits
    /// for a running bake, and doesn't wait for objects to come to rest first.
    /// </summary>
    public void Sort(List<ModelView> seen, List<ModelView> others, Quaternion turn, double time, long visit, bool complete)
    {
        if (baking != null && (complete || baking.IsCompleted))
            Take();
        foreach (var piece in current.Pieces)
            if (!piece.Hidden && !(piece.View.Running && piece.View.Now == piece.Look))
                Hide(piece, time);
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
                    Hide(piece, time);
        if (pieces.Count == 0 && current.Chunks.Length > 0)
            Free();
        rested |= !hidden.IsEmpty && time - left >= wait;
        if (rested && baking == null && failures < 3)
            Start(seen, Matrix4x4.CreateFromQuaternion(turn), time - wait);
    }

    void Hide(Piece piece, double time)
    {
        piece.Hidden = true;
        pieces.Remove(piece.View);
        left = time;
        hidden = hidden.Join(piece.Look.Box);
        changed = changed.Join(piece.Look.Box);
    }

    void Start(List<ModelView> seen, Matrix4x4 turn, double since)
    {
        var still = new List<Piece>();
        foreach (var view in seen)
            if (!view.Lively && view.Now.Model != null && view.Since <= since)
                still.Add(new(view, view.Now));
        // neighbours share a mesh, so that a close camera can leave others out
        still.Sort(static (a, b) => Place(a.Look).CompareTo(Place(b.Look)));
        var all = still.ToArray();
        if (device.Real)
            baking = Task.Run(() => Bake(all, turn));
        else
        {
            baking = Task.FromResult(Merge(all, turn));
            Take();
        }

        static int Place(in SpaceLook look) => Order(new Vector2(look.Matrix.M41, look.Matrix.M43) / 4);
    }

    /// <summary>Numbers squares of side 1 in Z-order, so that neighbours get similar numbers.</summary>
    static int Order(Vector2 place)
    {
        return Spread(place.X) | Spread(place.Y) << 1;

        static int Spread(float along)
        {
            int way = Math.Clamp((int)MathF.Floor(along) + 512, 0, 1023);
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
        }
        foreach (var piece in current.Pieces)
            pieces.Add(piece.View, piece);
    }

    /// <summary>Draws what the matrix shows, without the sides that face away from the eye. If eye is null, all sides are drawn.</summary>
    public void Draw(in Matrix4x4 camera, Vector3? eye = null)
    {
        var frustum = new Frustum(current.Turn * camera);
        foreach (var chunk in current.Chunks)
        {
            if (!frustum.Shows(chunk.Turned))
                continue;
            int first = 0,
                count = 0;
            foreach (ref readonly var stretch in chunk.Stretches.AsSpan())
            {
                if (!Shows(stretch, frustum, eye))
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

    /// <summary>Returns how many triangles <see cref="Draw"/> would draw.</summary>
    public int Triangles(in Matrix4x4 camera, Vector3 eye)
    {
        var frustum = new Frustum(current.Turn * camera);
        int count = 0;
        foreach (var chunk in current.Chunks)
            if (frustum.Shows(chunk.Turned))
                foreach (ref readonly var stretch in chunk.Stretches.AsSpan())
                    count += Shows(stretch, frustum, eye) ? stretch.Count : 0;
        return count / 3;
    }

    bool Shows(in Stretch stretch, in Frustum frustum, Vector3? eye) =>
        !stretch.Piece.Hidden && frustum.Shows(stretch.Box) && !(stretch.Away && eye is { } from && Expected(stretch.Box, from));

    /// <summary>Whether the eye sees the whole box from about the direction that the bake expects.</summary>
    bool Expected(in Box3 box, Vector3 eye)
    {
        var way = box.Centre - Vector3.TransformNormal(eye, Matrix4x4.Transpose(current.Turn));
        return way.Z > 0 && way.AsVector2().Length() + box.Size.Length() / 2 < Margin * way.Length();
    }

    public void Free()
    {
        foreach (var chunk in current.Chunks)
            device.Free(chunk.Mesh!);
        current = new([], []);
        pieces.Clear();
        Box = hidden = Box3.Empty;
    }

    // ---- on a background thread: uses only the models, which never change

    static Baked Bake(Piece[] pieces, Matrix4x4 turn)
    {
        var baked = Merge(pieces, turn);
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

    static Baked Merge(Piece[] pieces, Matrix4x4 turn)
    {
        var (chunks, vertices, back) = (new List<Chunk>(), new List<SpaceVertex>(), Matrix4x4.Transpose(turn));
        List<Vector3> seen = []; // the vertices in the camera's directions
        List<long> sorted = []; // of a piece's triangles: whether it faces away, its square, and its first index
        List<ushort> indices = [],
            away = [];
        List<Stretch> stretches = [],
            awayStretches = [];
        var box = Box3.Empty;
        foreach (var piece in pieces)
        {
            var (look, model) = (piece.Look, piece.Look.Model!);
            if (vertices.Count + model.Positions.Length > MostVertices)
                Close();
            int start = vertices.Count;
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
                seen.Add(Vector3.TransformNormal(vertices[^1].Place, back));
                box = box.Join(vertices[^1].Place);
            }
            Cut(piece, start);
        }
        Close();
        return new(pieces, [.. chunks], turn);

        void Cut(Piece piece, int start)
        {
            const int AwayBit = 1 << 21,
                LargeBit = 1 << 20;
            var order = Winding.Of(piece.Look.Model!);
            var (second, third) = piece.Look.Matrix.GetDeterminant() < 0 ? (2, 1) : (1, 2);
            sorted.Clear();
            for (int i = 0; i + 2 < order.Length; i += 3)
            {
                var (a, b, c) = (seen[start + order[i]], seen[start + order[i + second]], seen[start + order[i + third]]);
                // outer sides run counter-clockwise, so in this left-handed world their cross product points inwards
                var inwards = Vector3.Cross(b - a, c - a);
                bool large = (b - a).LengthSquared() + (c - a).LengthSquared() > Square * Square;
                int kind = (inwards.Z < -Margin * inwards.Length() ? AwayBit : 0) | (large ? LargeBit : 0);
                sorted.Add((long)(kind | Order((a + b + c).AsVector2() / (3 * Square))) << 32 | (uint)i);
            }
            sorted.Sort();
            for (int next = 0; next < sorted.Count; )
            {
                long square = sorted[next] >> 32;
                var (side, into) = (square & AwayBit) == 0 ? (indices, stretches) : (away, awayStretches);
                var (first, around) = (side.Count, Box3.Empty);
                for (; next < sorted.Count && sorted[next] >> 32 == square; next++)
                    foreach (int corner in (ReadOnlySpan<int>)[0, second, third])
                    {
                        side.Add((ushort)(start + order[(int)sorted[next] + corner]));
                        around = around.Join(seen[side[^1]]);
                    }
                into.Add(new(piece, around, first, side.Count - first, Away: side == away));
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
                    Box = box,
                    Turned = stretches.Aggregate(Box3.Empty, static (all, stretch) => all.Join(stretch.Box)),
                }
            );
            box = Box3.Empty;
            vertices.Clear();
            seen.Clear();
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
