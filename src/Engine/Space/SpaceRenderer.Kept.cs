namespace Morvex.Engine;

// The cached picture of the static objects. With a graphics card, it is shown only while the view is at rest. Without one, redrawing it takes several frames.
// Until the next picture is ready, a camera that zooms scales the one it has, over a coarse one of the whole ground. New lighting appears once the whole picture
// was redrawn with it.
sealed partial class SpaceRenderer
{
    /// <summary>Offsets within a pixel. The picture of the static objects is the average of one drawing per offset.</summary>
    public static readonly Vector2[] Samples = [new(-0.125f, -0.375f), new(0.375f, -0.125f), new(-0.375f, 0.125f), new(0.125f, 0.375f)];

    /// <summary>
    /// Limits per frame without a graphics card: `Portion` is the number of triangles drawn for work that can wait, `Band` the rows of pixels smoothed.
    /// </summary>
    const int Portion = 10_000,
        Band = 128;

    /// <summary>A picture scaled by more than this is replaced even before the camera comes to rest.</summary>
    const float Furthest = 2;

    /// <summary>Size of the coarse picture of the ground in pixels, and how much larger it is than the ground itself.</summary>
    const int OverviewWidth = 768,
        OverviewHeight = 448;
    const float OverviewMargin = 1.08f;

    /// <summary>Before a zoom, memory is prepared again if the last time was more than `WarmFor` frames ago; `MostWarm` is the limit in bytes.</summary>
    const int WarmFor = 600,
        MostWarm = 48 << 20;

    bool stretchedOnce;
    long warmedAt;

    /// <summary>Brings the cached picture up to date. Returns false if a graphics card can draw a better one into the window.</summary>
    bool ShowStanding(Sight sight, Camera camera, in Outlook outlook, World world)
    {
        var frame = camera.Frame;
        bool frugal = world.Renderer.Frugal && !Complete,
            resting = outlook == sight.Last,
            slid = frame != sight.Frame;
        (sight.Last, sight.Frame) = (outlook, frame);
        sight.Fit(frame.Width, frame.Height);
        // A graphics card smooths a change to a smooth picture at once, because jagged edges around it would flicker.
        bool atOnce = !world.Renderer.Frugal && sight.Picture!.Tiles.Least == Samples.Length;
        sight.ForgetStale();
        if (!world.Renderer.Frugal && !Complete && !resting)
            return false;

        var job = new Job(sight, camera, world.FrameNumber, frugal);
        var picture = sight.Picture!;
        bool behind = picture.Outlook != outlook,
            stretched = !picture.Outlook.SameCamera(outlook);
        if (!stretched)
            picture.Slide(frame);
        if (behind && frugal && (stretched ? CanStretch(sight, outlook, frame) : !picture.Tiles.MostlyNew))
            CatchUp(job, outlook, frame, resting);
        else if (behind)
            picture.Begin(outlook, frame);

        picture = sight.Picture!; // the next one may have taken its place
        stretched = picture.Outlook.Straight != outlook.Straight;
        if (!stretched)
            picture.Slide(frame);
        bool complete = picture.Tiles.Find(0) == null;
        Paint(job with { Frugal = false }, picture, 0);
        // Objects that have just come to rest are drawn nowhere else.
        if (stretched && sight.Overview is { } overview && !Covers(picture, outlook, frame))
            Paint(job with { Frugal = false }, overview, 0);
        if (!behind && (atOnce || complete && (Complete || !slid)))
            do Improve(job);
            while (atOnce && picture.Tiles.Least < Samples.Length);
        Unfinished |= behind || picture.Tiles.Least < Samples.Length || sight.Standing.Busy;
        return world.Renderer.Frugal || picture.Tiles.Least == Samples.Length;
    }

    /// <summary>The camera and the frame that a picture is drawn for. If `Frugal` is set, each frame draws only a portion of it.</summary>
    readonly record struct Job(Sight Sight, Camera Camera, long Frame, bool Frugal);

    static bool CanStretch(Sight sight, in Outlook outlook, Patch frame) =>
        sight.Picture!.Outlook.SameEye(outlook)
        && (
            Covers(sight.Picture, outlook, frame)
            || sight.Overview is { Whole: true } overview && overview.Outlook.SameEye(outlook) && Covers(overview, outlook, frame)
        );

    static bool Covers(KeptPicture picture, in Outlook outlook, Patch frame) =>
        picture.Within(outlook, frame) is ({ X: <= 0.5f, Y: <= 0.5f }, var most)
        && most.X >= frame.Width - 0.5f
        && most.Y >= frame.Height - 0.5f;

    /// <summary>Continues the next picture, which replaces the current one when it is complete.</summary>
    void CatchUp(in Job job, in Outlook outlook, Patch frame, bool resting)
    {
        var sight = job.Sight;
        if (sight.Next == null && (warmedAt == 0 || job.Frame - warmedAt > WarmFor))
        {
            warmedAt = job.Frame;
            Memory.Warm(Math.Min(MostWarm, 5 * 8 * frame.Width * frame.Height));
        }
        bool tooFar = outlook.Scale.Y / sight.Picture!.Outlook.Scale.Y is > Furthest or < 1 / Furthest,
            relit = sight.Picture.Outlook.SameCamera(outlook);
        // Light that keeps changing appears in steps, one for each complete picture.
        if (sight.Drawing ? resting && !sight.Next!.Outlook.SameCamera(outlook) : resting || tooFar || relit)
        {
            (sight.Next ??= new(device, frame.Width, frame.Height)).Begin(outlook, frame);
            sight.Drawing = true;
        }
        if (!sight.Drawing)
            return;
        var next = sight.Next!;
        if (next.Outlook.Camera == outlook.Camera)
            next.Slide(frame);
        Paint(job, next, 0);
        sight.NextUsedAt = job.Frame;
        if (next.Tiles.Least == 0)
            return;
        sight.Drawing = false;
        if (next.Outlook.SameEye(outlook))
            (sight.Picture, sight.Next) = (next, sight.Picture);
    }

    /// <summary>Improves the picture in frames that have nothing else to draw: first the overview, then smoother edges.</summary>
    void Improve(in Job job)
    {
        var (sight, picture) = (job.Sight, job.Sight.Picture!);
        sight.Drawing = false;
        if (job.Frugal && job.Camera.Ground is { } ground)
        {
            var overview = sight.Overview ??= new(device, OverviewWidth, OverviewHeight);
            if (Over(ground, picture.Outlook) is var (outlook, frame) && (overview.Outlook, overview.Frame) != (outlook, frame))
                overview.Begin(outlook, frame);
            if (overview.Tiles.Least == 0)
            {
                Paint(job, overview, 0);
                return;
            }
        }
        if (picture.Tiles.Least is var least && least < Samples.Length)
            Paint(job, picture, least);
    }

    /// <summary>Returns the outlook and the frame with which the ground fills the overview.</summary>
    static (Outlook Outlook, Patch Frame) Over(BoxCollider ground, in Outlook seen)
    {
        var (unit, box) = (ground.Transform.Matrix * seen.Scaled(Vector2.One).Camera, Box3.Around(ground.Centre, ground.Size));
        Vector2 least = new(float.MaxValue),
            most = new(float.MinValue),
            pixels = new(OverviewWidth, OverviewHeight);
        for (int i = 0; i < 8; i++)
        {
            var corner = Vector4.Transform(box.Corner(i), unit);
            (least, most) = (Vector2.Min(least, corner.AsVector2() / corner.W), Vector2.Max(most, corner.AsVector2() / corner.W));
        }
        var scale = new Vector2(2 / OverviewMargin) / (most - least);
        var slid = (least + most) / 2 * scale * pixels / 2;
        return (seen.Scaled(scale), new((int)slid.X, (int)slid.Y, OverviewWidth, OverviewHeight));
    }

    /// <summary>Draws the squares that have this many samples once more: all of them, or one frame's portion.</summary>
    void Paint(in Job job, KeptPicture picture, int sample)
    {
        int enough = device.Triangles + Portion / 2;
        while (picture.Tiles.Find(sample, sample > 0 && job.Frugal ? Band : int.MaxValue) is { } patch)
        {
            while (job.Frugal && TrianglesOf(job, picture, patch) > Portion && Tiles.Halve(patch) is { } half)
                patch = half;
            picture.Tiles.Mark(patch, sample + 1);
            Sample(job, picture, patch, sample);
            if (job.Frugal && (sample > 0 || device.Triangles > enough))
                return;
        }
    }

    static int TrianglesOf(in Job job, KeptPicture picture, Patch patch) =>
        job.Sight.Standing.Triangles(picture.Outlook.Camera * patch.Crop(picture.Width, picture.Height), job.Camera.Eye);

    /// <summary>Draws a patch for the first time, or adds another sample with a slight offset.</summary>
    void Sample(in Job job, KeptPicture picture, Patch patch, int sample)
    {
        var (target, place, corner) = (picture.Target, picture.Tiles.Place(patch), patch with { X = 0, Y = 0 });
        var further = sample == 0 ? null : scratch.Of(device, target.Width, patch.Height <= Band ? Band : target.Height, job.Frame);
        if (further == null)
            device.Into(target, place);
        else
            device.Into(further, corner);
        var crop = patch.Crop(picture.Width, picture.Height, Samples[sample]);
        var (matrix, light) = (picture.Outlook.Camera * crop, picture.Outlook.Light with { Vignette = 0 });
        DrawBackground(job.Camera, crop);
        Solid(SpaceDevice.Pass.Standing, matrix, light, job.Sight, patch.Width, patch.Height, new(sample % 2 - 1.5f, sample / 2 - 1.5f));
        job.Sight.Standing.Draw(matrix, job.Camera.Eye);
        device.EndSolid();
        if (further == null)
            return;
        device.Into(target, place);
        device.Mix(further, 1f / (sample + 1), corner);
    }

    /// <summary>Replaces everything in the window with the cached picture.</summary>
    void Present(Sight sight)
    {
        var (picture, outlook, frame) = (sight.Picture!, sight.Last, sight.Frame);
        var screen = frame with { X = 0, Y = 0 };
        device.Into(null, frame.Width, frame.Height);
        if (picture.Outlook.Straight == outlook.Straight)
        {
            // Software OpenGL compiles a shader when it is first used: better now than in the middle of a zoom.
            if (!stretchedOnce && sight.Overview != null)
            {
                stretchedOnce = true;
                device.Clear(Color.Black);
                device.ShowStretched(picture.Target, default, Vector2.One, screen, 0);
                device.Into(null, frame.Width, frame.Height);
            }
            device.ShowKept(picture.Target, picture.Tiles.Place(frame), outlook.Light.Vignette);
            return;
        }
        var (least, most) = picture.Within(outlook, frame);
        var (low, high) = (Vector2.Round(least), Vector2.Round(most));
        var middle = screen.Intersect(new((int)low.X, (int)low.Y, (int)(high.X - low.X), (int)(high.Y - low.Y)));
        device.Clear(Color.Black);
        Stretch(picture, middle);
        if (sight.Overview is { } overview)
        {
            Span<Patch> around = stackalloc Patch[4];
            screen.Without(middle, around);
            foreach (var rest in around)
                Stretch(overview, rest);
        }
        device.Into(null, frame.Width, frame.Height);

        void Stretch(KeptPicture from, Patch into)
        {
            if (into.IsEmpty)
                return;
            var ((least, most), place) = (from.Within(outlook, frame), from.Tiles.Place(from.Frame));
            Vector2 texels = new(from.Target.Width, from.Target.Height),
                step = new Vector2(from.Width, from.Height) / (most - least);
            device.ShowStretched(
                from.Target,
                (new Vector2(place.X, place.Y) - least * step) / texels,
                new Vector2(frame.Width, frame.Height) * step / texels,
                into,
                outlook.Light.Vignette
            );
        }
    }
}
