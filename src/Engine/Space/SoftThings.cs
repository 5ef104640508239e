/*
 * Builds blended quads and triangles on the CPU, in world space, and hands them to the device.
 * DrawShadows and Draw are separate passes, each enclosed in its own BeginSoft and EndSoft. Draw
 * first sorts the parts of the surfaces by queue and draws them, then adds sunbeams, particles and
 * lamp halos in that order. Colours are already multiplied by their alpha, and an alpha of 0 makes
 * a shape add light without covering what is behind it. The two lists are only working memory,
 * empty or cleared before each use.
 */
namespace Morvex.Engine;

/// <summary>Draws everything that is blended over the solid objects: soft shadows, overlays on the floor, particles, halos.</summary>
sealed class SoftThings
{
    readonly List<(int Queue, SurfaceView View, int Part)> surfaces = [];
    readonly List<(Vector3 At, float Size)> feet = [];

    /// <summary>Draws a soft shadow on the floor for everything that moves, pointing away from the sun.</summary>
    public void DrawShadows(SpaceDevice device, List<ModelView> views, in Matrix4x4 camera, in Light light)
    {
        // The views must have a model, because it is read below without a check.
        if (!light.Shadows || views.Count == 0)
            return;
        device.BeginSoft(camera, behindSolid: true);
        // How far a shadow reaches along the floor per metre of height. With ToSun of length 1 and
        // Y = 0.6, that is 0.8 / 0.6 = 1.33 m. The lower limit of 0.25 keeps shadows finite when
        // the sun is at or below the horizon.
        var away = new Vector3(-light.ToSun.X, 0, -light.ToSun.Z) / MathF.Max(0.25f, light.ToSun.Y);
        foreach (var view in views)
        {
            if (!view.Shadow || view.Now.Tint.A <= 0)
                continue;
            var (model, box) = (view.Now.Model!, view.Now.Box);
            if (box.Size.Y < 0.15f || MathF.Max(box.Size.X, box.Size.Z) > Widest)
                continue;
            if (model.Skeleton.Length > 0)
            {
                // people cast the shadow of a person, other models a shadow of their own size
                var foot = view.Now.Matrix.Translation + new Vector3(0, Lift, 0);
                // A size of 1 stands for a figure 1.5 m tall; the shadow's width, length and foot
                // spot all scale with it.
                float size = box.Size.Y / 1.5f;
                // Half the shadow's width, at right angles to its direction. With the sun overhead
                // there is no direction to normalize, so the x axis is used.
                var across =
                    away.LengthSquared() > 1e-4f ? Vector3.Normalize(new(away.Z, 0, -away.X)) * (0.5f * size) : new(0.5f * size, 0, 0);
                // The quad begins slightly on the sunny side of the feet, so that the shadow
                // connects with them.
                Vector3 near = foot - away * (0.2f * size),
                    far = foot + away * (1.6f * size);
                device.Quad(device.Figure, near - across, near + across, far + across, far - across, shade * 0.5f, new(0, 0, 1, 1));
                feet.Add((foot, 0.3f * size));
            }
            else
                BoxShadow(device, model, view.Now.Matrix, box.Min.Y + Lift, away * box.Size.Y * 0.9f);
        }
        // all at once, in one draw call
        foreach (var (foot, size) in feet)
            Spot(device, foot, new(size, 0, 0), new(0, 0, size), 0.35f);
        feet.Clear();
        device.EndSoft();
    }

    /// <summary>
    /// Draws the shadow of an object without a skeleton: darkest around the base, fainter away from the sun. It is soft because it
    /// can't follow the exact outline.
    /// </summary>
    static void BoxShadow(SpaceDevice device, Model model, in Matrix4x4 place, float floor, Vector3 away)
    {
        // x and z are half the sides of the model's base, turned with the object and flattened
        // onto the floor.
        Vector3 middle = Flat(Vector3.Transform((model.Min + model.Max) / 2, place)) with { Y = floor },
            x = Flat(Vector3.TransformNormal(new(model.Max.X - model.Min.X, 0, 0), place)) / 2,
            z = Flat(Vector3.TransformNormal(new(0, 0, model.Max.Z - model.Min.Z), place)) / 2,
            along = away.LengthSquared() > 1e-4f ? Vector3.Normalize(away) : Vector3.UnitX,
            across = new(along.Z, 0, -along.X);
        Spot(device, middle, x * Soft, z * Soft, 0.4f);
        // Centred halfway along the shadow and lengthened by the same half, so it runs from the
        // base to the base's shifted far side. With a reach of 0.5 and 1 m of shadow, it spans
        // -0.625 to 1.625 m from the middle.
        Spot(device, middle + away / 2, along * (Reach(along) * Soft) + away / 2, across * (Reach(across) * Soft), 0.4f);

        static Vector3 Flat(Vector3 way) => way with { Y = 0 };

        // Half the base's extent in a direction, however the object is turned: a square with half
        // sides of 0.5 reaches 0.71 along its diagonal.
        float Reach(Vector3 way) => MathF.Abs(Vector3.Dot(x, way)) + MathF.Abs(Vector3.Dot(z, way));
    }

    /// <summary>Factor by which a shadow spot is larger than its object, because it fades towards its edge.</summary>
    const float Soft = 1.25f;

    const float Lift = 0.045f; // above rugs

    /// <summary>
    /// Width above which objects get no soft shadow, in metres. They aren't moving but were only just added, and it would darken everything on them.
    /// </summary>
    const float Widest = 12;

    static readonly Vector4 shade = new(0.27f, 0.11f, 0.12f, 1);

    /// <summary>
    /// x and z are half axes, so the spot is twice as long as each. The strength scales colour and
    /// alpha together, which keeps the colour premultiplied.
    /// </summary>
    static void Spot(SpaceDevice device, Vector3 at, Vector3 x, Vector3 z, float strength) =>
        device.Quad(device.Spot, at - x - z, at + x - z, at + x + z, at - x + z, shade * strength, new(0, 0, 1, 1));

    public void Draw(SpaceDevice device, Camera camera, in Matrix4x4 matrix, in Light light, World world)
    {
        var objects = SpaceObjects.Instance;
        surfaces.Clear();
        foreach (var view in objects.Surfaces)
        {
            if (view.Surface is not { } surface || !camera.Mask.Has(view.Object.Layer))
                continue;
            for (int part = 0; part < surface.Parts.Length; part++)
            {
                int queue = (int)view.SortingLayer + (MaterialOf(view, part)?.Queue ?? 3000),
                    at = surfaces.Count;
                // Inserts from the back and stops at equal queues, so parts of the same queue keep
                // the order in which they were found.
                while (at > 0 && surfaces[at - 1].Queue > queue)
                    at--;
                surfaces.Insert(at, (queue, view, part));
            }
        }
        device.BeginSoft(matrix, behindSolid: true);
        foreach (var (_, view, part) in surfaces)
            Draw(device, view, part, (float)world.Time);
        foreach (var beam in objects.Beams)
            if (camera.Mask.Has(beam.Object.Layer))
                Draw(device, beam, -light.ToSun);
        var (right, up, back) = (camera.Transform.Right, camera.Transform.Up, -camera.Transform.Forward);
        foreach (var particles in objects.Particles)
            if (!particles.Flat && camera.Mask.Has(particles.Object.Layer))
                particles.DrawInSpace(device, right, up);
        foreach (var lamp in objects.Lamps)
        {
            if (lamp.Halo <= 0 || !camera.Mask.Has(lamp.Object.Layer))
                continue;
            float half = lamp.Halo / 2;
            var at = lamp.Transform.Position + back * (half * 0.5f); // in front of the lamp's own frame
            Vector3 x = right * half,
                y = up * half;
            // A lamp of the default strength, 1.15, gets exactly 0.36 of its colour.
            var color = Light.Rgb(lamp.Color) * (0.36f * lamp.Strength / 1.15f);
            device.Quad(device.Spot, at - x - y, at + x - y, at + x + y, at - x + y, new(color, 0), new(0, 0, 1, 1));
        }
        device.EndSoft();
    }

    /// <summary>Draws the beam as parallel sheets, each too faint to be seen alone.</summary>
    static void Draw(SpaceDevice device, SunBeam beam, Vector3 way)
    {
        const int sheets = 14;
        var transform = beam.Transform;
        float into = Vector3.Dot(way, transform.Forward);
        // Besides skipping sun from behind the window or nearly along it, this ensures that the
        // light falls steeply enough for the division by -way.Y below.
        if (into < 0.1f || way.Y > -0.1f)
            return;
        Vector3 middle = transform.Position,
            right = transform.Right,
            up = new(0, beam.Size.Y / 2, 0);
        // Stretches the direction until it falls by the height of the lower edge above y = 0. With
        // that edge at 1.05 m and way.Y = -0.5, the factor is 2.1.
        way *= MathF.Max(0, middle.Y - up.Y) / -way.Y; // the lower edge's light ends on the floor
        // Dividing by the number of sheets keeps the total brightness independent of it. The beam
        // reaches full strength once into is 0.5.
        var tone = new Vector4(Light.Rgb(beam.Color) * (beam.Color.A * MathF.Min(1, into * 2) * 0.7f / sheets), 0);
        Span<Vector3> at = stackalloc Vector3[3];
        Span<Vector2> uv = stackalloc Vector2[3];
        Span<Vector4> colors = stackalloc Vector4[3];
        for (int i = 0; i < sheets; i++)
        {
            // Sheets sit in the middle of equal strips across the window, from -0.464 to 0.464 of
            // its width.
            var foot = middle + right * (beam.Size.X * ((i + 0.5f) / sheets - 0.5f));
            (at[0], at[1], at[2]) = (foot + up, foot - up, foot - up + way);
            (colors[0], colors[1], colors[2]) = (tone, tone, default);
            // This triangle and the next share the corner at[0] and the slanting edge from there
            // to the lower end. Together they form one sheet, bright at the window and fading to
            // nothing at its far end.
            device.Triangle(0, at, uv, colors);
            (at[1], at[2]) = (at[2], foot + up + way * 1.5f);
            (colors[1], colors[2]) = (default, default);
            device.Triangle(0, at, uv, colors);
        }
    }

    /// <summary>
    /// Parts beyond the last material share it: with two materials, parts 1, 2 and 3 all use the
    /// second.
    /// </summary>
    static Material? MaterialOf(SurfaceView view, int part) =>
        view.Materials.Length == 0 ? null : view.Materials[Math.Min(part, view.Materials.Length - 1)];

    static void Draw(SpaceDevice device, SurfaceView view, int part, float time)
    {
        var (surface, matrix, material) = (view.Surface!, view.Transform.Matrix, MaterialOf(view, part));
        if (!SpaceDevice.CanShow(material?.Texture))
            return;
        var sheet = SpaceDevice.SheetOf(material?.Texture);
        var tint = material?.Tint ?? Color.White;
        var moved = material == null ? default : material.Offset + material.Scroll * time;
        // Keeps only the fraction, so the offset doesn't grow with time: 2.75 and -0.25 both
        // become 0.75.
        moved -= new Vector2(MathF.Floor(moved.X), MathF.Floor(moved.Y));
        Span<Vector3> at = stackalloc Vector3[3];
        Span<Vector2> uv = stackalloc Vector2[3];
        Span<Vector4> colors = stackalloc Vector4[3];
        var indices = surface.Parts[part];
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            for (int k = 0; k < 3; k++)
            {
                int index = indices[i + k];
                at[k] = Vector3.Transform(surface.Positions[index], matrix);
                // Uvs and Colors may be empty; otherwise they need an entry for each index used,
                // like Positions.
                uv[k] = surface.Uvs.Length > 0 ? sheet.At(surface.Uvs[index] + moved) : default;
                var color = surface.Colors.Length > 0 ? surface.Colors[index] * tint : tint;
                colors[k] = new(color.R * color.A, color.G * color.A, color.B * color.A, view.Additive ? 0 : color.A);
            }
            device.Triangle(sheet.Texture, at, uv, colors);
        }
    }
}
