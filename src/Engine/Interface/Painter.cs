/*
 * Draw sets up the frame's textures, glyphs and quads, then calls Visit for each canvas, which
 * recurses into the children. Before a graphic draws, Visit puts the element's transform, clip,
 * opacity and box into fields; the graphic calls back Fill, Sprite, Texture or a letter method,
 * which read those fields, so such calls belong inside a graphic's Draw. Pictures are cut into
 * pieces for borders, repeats and partial fills and pass through Quad and Send, while pies and
 * letters skip Quad. Element coordinates have y up but source rectangles count down from the top,
 * hence the flips. A Box2 is built from a corner and a size, a Bounds from two corners.
 */
using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// Draws the interface: walks the tree once, passing down transform, opacity and clipping, and turns elements into quads.
/// Graphics call it with rectangles in the coordinates of the element being drawn.
/// </summary>
public sealed class Painter(Renderer renderer)
{
    /// <summary>Elements further away than this, in pixels, are skipped: they belong to windows parked off screen.</summary>
    const float Beyond = 1e6f;

    readonly Quads quads = renderer.Quads;
    /// <summary>
    /// The transform from the current element's coordinates to pixels. Visit overwrites it for each
    /// element that has a running graphic, so it must not be relied on after that element is drawn.
    /// </summary>
    Matrix3x2 place;
    Bounds clip;
    /// <summary>
    /// The opacity of the current element multiplied by that of everything above it; Pack applies
    /// it.
    /// </summary>
    float alpha,
        time;
    Texture? white;

    /// <summary>The graphic being drawn, if it has a gradient.</summary>
    Graphic? shaded;

    /// <summary>The rectangle of the element being drawn.</summary>
    public Box2 Box { get; private set; }

    /// <summary>Pixels per unit of the element being drawn, and per unit of its canvas.</summary>
    public float PixelsPerUnit { get; private set; }
    public float CanvasScale { get; private set; }

    /// <summary>True if the element being drawn is neither rotated, mirrored nor distorted.</summary>
    internal bool Upright { get; private set; }

    internal GlyphCache Glyphs => renderer.Glyphs;

    /// <summary>Draws every canvas of the world, the lowest first.</summary>
    public void Draw(World world)
    {
        // Sixteen bytes make 2 by 2 pixels of four bytes, all 255, so the tint alone decides the
        // colour of a Fill. The texture is uploaded at the first Draw and kept.
        white ??= renderer.Upload(new(2, 2, [.. Enumerable.Repeat((byte)255, 16)]));
        quads.Begin(renderer.Width, renderer.Height);
        renderer.Textures.Begin();
        Glyphs.Begin();
        // The remainder keeps the number small enough for a float to hold fine steps: just below
        // 3600 they are about 0.00024 apart.
        time = (float)(world.Time % 3600);
        var screen = new Bounds(default, new(renderer.Width, renderer.Height));
        var all = Canvas.All;
        for (int i = 0; i < all.Count; i++)
        {
            CanvasScale = all[i].Scale;
            // The canvas origin is the middle of the screen. Scaling comes first so that the shift
            // isn't scaled: at scale 2 on 1920 by 1080, the point (100, 50) lands on (1160, 640).
            Visit(all[i].Object, Matrix3x2.CreateScale(CanvasScale) * Matrix3x2.CreateTranslation(screen.Max / 2), default, 1, screen);
        }
        Glyphs.End();
    }

    void Visit(SceneObject at, in Matrix3x2 above, Vector2 sizeAbove, float alphaAbove, in Bounds clipAbove)
    {
        // Returning here also leaves out everything below the object, since the children are
        // visited at the end of this method.
        if (!at.Active || at.Transform is not RectTransform rect)
            return; // objects in the 3D world are drawn by cameras
        var size = rect.SizeIn(sizeAbove);
        var here = Below(above, rect, sizeAbove);
        // The first test is written as a negation so that a NaN position is skipped too. The
        // second is the pixel area of one square unit: an element scaled to zero, as ScrollBar
        // does to hide itself, ends here with its children.
        if (!(MathF.Abs(here.M31) < Beyond && MathF.Abs(here.M32) < Beyond) || MathF.Abs(here.M11 * here.M22 - here.M12 * here.M21) < 1e-9f)
            return;

        bool clips = false,
            drawn = false;
        // `faded` applies to this element and its children, `below` to the children alone.
        float faded = alphaAbove,
            below = 1;
        Text? text = null;
        // The span looks straight into the list's storage, so no component may be added or removed
        // while it is in use, which includes the graphics' Draw calls below. The first component
        // is left out, so the list must hold at least one.
        var components = CollectionsMarshal.AsSpan((List<Component>)at.Components)[1..];
        foreach (var component in components)
        {
            if (!component.Running)
                continue;
            if (component is Graphic graphic)
            {
                drawn = true;
                below *= graphic.AlphaBelow;
                text ??= graphic as Text;
            }
            else if (component is Opacity opacity)
                faded *= Math.Clamp(opacity.Alpha, 0, 1);
            else if (component is Clipping)
                clips = true;
        }
        // This is about half a step of 255, so even an opaque colour would round to almost
        // nothing. The children are skipped as well.
        if (faded < 0.002f)
            return;

        // The pivot is the origin: a size of 200 by 100 with pivot (0.5, 0) gives x from -100 to
        // 100 and y from 0 to 100.
        var box = new Box2(-rect.Pivot * size, size);
        // The clip stored here is the one from above. A Clipping on this object limits its
        // children, not its own graphics.
        if (drawn)
        {
            (place, alpha, clip, Box) = (here, faded, clipAbove, box);
            // The length of one unit along the element's x axis after the transform, which a
            // rotation in the plane leaves unchanged. The y scale plays no part.
            PixelsPerUnit = MathF.Sqrt(here.M11 * here.M11 + here.M12 * here.M12);
            // Besides having no rotation or mirroring, both scales must agree to within one part
            // in ten thousand.
            Upright = here.M12 == 0 && here.M21 == 0 && here.M11 > 0 && MathF.Abs(here.M11 - here.M22) < 1e-4f * here.M11;
            foreach (var component in components)
                if (component is Graphic { Running: true } graphic && graphic != text)
                {
                    shaded = graphic.LowerColor == null ? null : graphic;
                    graphic.Draw(this);
                }
            // Must be cleared before the text draws, or Quad would replace its colours with the
            // gradient of the graphic before it.
            shaded = null;
            text?.Draw(this); // a text lies above the picture on its object, whichever was added first
        }

        var children = CollectionsMarshal.AsSpan((List<SceneObject>)at.Children);
        if (children.Length == 0)
            return;
        var inside = clipAbove;
        // For a rotated element the clip is the upright rectangle around it, so it is larger than
        // the element. If nothing remains, no child could show and the whole branch is skipped.
        if (clips && (inside = clipAbove.Intersect(Cover(here, box).ToPixels())).Empty)
            return;
        foreach (var child in children)
            Visit(child, here, size, faded * below, inside);
    }

    /// <summary>Returns the transform from the element to pixels. Rotations out of the screen's plane only squeeze it; there is no perspective.</summary>
    static Matrix3x2 Below(in Matrix3x2 above, RectTransform rect, Vector2 sizeAbove)
    {
        var (position, scale, q) = (rect.LocalPositionIn(sizeAbove), rect.LocalScale, rect.LocalRotation);
        // These are the x and y parts of the rotated x and y axes. Turning by 60 degrees about y
        // gives q.Y = 0.5, so M11 = 1 - 2 * 0.25 = 0.5 and the width halves. The identity case
        // leaves M12 and M21 at exactly 0, which Upright and Send test for.
        Matrix3x2 local = q.IsIdentity
            ? new(scale.X, 0, 0, scale.Y, position.X, position.Y)
            : new(
                scale.X * (1 - 2 * (q.Y * q.Y + q.Z * q.Z)),
                scale.X * 2 * (q.X * q.Y + q.W * q.Z),
                scale.Y * 2 * (q.X * q.Y - q.W * q.Z),
                scale.Y * (1 - 2 * (q.X * q.X + q.Z * q.Z)),
                position.X,
                position.Y
            );
        // Vectors are multiplied from the left, so the element's own transform applies first and
        // then the one above.
        return local * above;
    }

    static Bounds Cover(in Matrix3x2 place, in Box2 box)
    {
        // All four corners are needed: a unit square turned by 45 degrees has its Min and Max
        // corners both at x = 0, and the other two reach out to about -0.71 and 0.71.
        Vector2 a = Vector2.Transform(box.Min, place),
            b = Vector2.Transform(box.Max, place);
        Vector2 c = Vector2.Transform(new(box.Min.X, box.Max.Y), place),
            d = Vector2.Transform(new(box.Max.X, box.Min.Y), place);
        return new(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    internal Vector2 ToPixels(Vector2 point) => Vector2.Transform(point, place);

    /// <summary>Packs a colour into premultiplied bytes, including the element's opacity.</summary>
    internal uint Pack(Color color)
    {
        // Colours are multiplied by the final alpha, and red takes the lowest byte. Colour (1,
        // 0.5, 0, 1) at opacity 0.5 gives the bytes 128, 64, 0, 128, or 0x80004080.
        float a = Math.Clamp(color.A * alpha, 0, 1);
        return Byte(color.R * a) | Byte(color.G * a) << 8 | Byte(color.B * a) << 16 | Byte(a) << 24;

        static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }

    // ---- what graphics draw with

    /// <summary>Fills a box with one colour, or with a vertical gradient.</summary>
    public void Fill(Box2 box, Color color, Color? lower = null) =>
        Quad(white!, new(default, new(2)), box, Pack(color), Pack(lower ?? color), 0);

    public void Sprite(Sprite sprite, Box2 box, Color color, Material? material = null, float fill = 1, FillWay way = FillWay.Right)
    {
        // The negated comparisons also turn away NaN, and an empty box stops here before anything
        // is divided by its size.
        if (sprite.Texture.Released || !(fill > 0) || !(box.Size.X > 0 && box.Size.Y > 0))
            return;
        var (tint, grey) = Look(color, material);
        if (!renderer.Textures.Show(sprite.Texture) || tint >> 24 == 0)
            return;
        var own = sprite.Size;
        if (sprite.Border == default)
        {
            // The source includes a margin around the picture, which must fall outside the box.
            // With a size of 100, a bleed of 2 and a box 200 wide, 4 units are added on each side.
            var bleed = new Vector2(sprite.Bleed) * box.Size / own;
            var whole = new Box2(box.Min - bleed, box.Size + 2 * bleed);
            if (fill >= 1)
                Quad(sprite.Texture, sprite.Source, whole, tint, tint, grey);
            else if (way < FillWay.Clockwise)
                Part(sprite.Texture, sprite.Source, whole, tint, grey, fill, way);
            else
                Pie(sprite.Texture, sprite.Source, whole, tint, grey, fill, way == FillWay.Clockwise);
        }
        else
            Slices(sprite, fill < 1 ? Shorten(sprite, box, fill, way) : box, own, tint, grey);
        if (sprite.Pattern is { } pattern)
            Tile(pattern, box.Inset(sprite.PatternInset, sprite.PatternInset, sprite.PatternInset, sprite.PatternInset), tint, grey);
    }

    /// <summary>Draws a part of a texture, given from 0 to 1 with y up. Beyond that range the texture repeats.</summary>
    public void Texture(Texture texture, Box2 part, Box2 box, Color color, Material? material = null)
    {
        // The part's size is a divisor below, so it has to be positive.
        if (texture.Released || !(box.Size.X > 0 && box.Size.Y > 0) || !(part.Size.X > 0 && part.Size.Y > 0))
            return;
        if (!renderer.Textures.Show(texture))
            return;
        var (tint, grey) = Look(color, material);
        // Moves the window over the repeating texture and keeps its size: a scroll of 0.5 at time
        // 3 shifts it by 1.5 textures.
        if (material != null && material.Scroll != default)
            part = part with { Min = part.Min + material.Scroll * time };
        var first = new Vector2(MathF.Floor(part.Min.X), MathF.Floor(part.Min.Y));
        var pixels = new Vector2(texture.Width, texture.Height);
        // Each step covers one whole repeat that the part touches. A part from 0.5 to 2.5 on a box
        // 200 wide gives pieces 50, 100 and 50 wide.
        for (float y = first.Y; y < part.Max.Y; y++)
        for (float x = first.X; x < part.Max.X; x++)
        {
            var seen = part.Intersect(new(new(x, y), Vector2.One));
            // Rounding can leave slivers at the edges of a repeat; they are dropped.
            if (seen.Size.X < 1e-5f || seen.Size.Y < 1e-5f)
                continue;
            var at = new Box2(box.Min + (seen.Min - part.Min) / part.Size * box.Size, seen.Size / part.Size * box.Size);
            // Turns y over, from up to down: the lowest quarter, 0 to 0.25, starts at 0.75 from
            // the top of the texture.
            var from = new Vector2(seen.Min.X - x, 1 - (seen.Max.Y - y));
            Quad(texture, new(from * pixels, seen.Size * pixels), at, tint, tint, grey);
        }
    }

    (uint Tint, float Grey) Look(Color color, Material? material) =>
        material == null ? (Pack(color), 0) : (Pack(color * material.Tint), material.Grey);

    // ---- shapes

    /// <summary>Draws a sprite whose borders keep their width. They shrink if the box is lower than the sprite, so small buttons keep their shape.</summary>
    void Slices(Sprite sprite, Box2 box, Vector2 own, uint tint, float grey)
    {
        var (border, bleed, scale, source) = (sprite.Border, sprite.Bleed, sprite.Scale, sprite.Source);
        // Borders are left, bottom, right, top. Without top and bottom borders the ends scale with
        // the height and may also grow; otherwise they can shrink but not grow.
        float shrink = border.Y + border.W == 0 ? box.Size.Y / own.Y : Math.Min(1, box.Size.Y / own.Y),
            outside = bleed * shrink;
        // Shrinks borders further when the two don't fit side by side: 20 + 20 in a box 12 wide
        // gives 0.3, so 6 each and no middle. The Max avoids dividing by zero when there are no
        // borders.
        float across = Math.Min(shrink, box.Size.X / Math.Max(1, border.X + border.Z)),
            upwards = Math.Min(shrink, box.Size.Y / Math.Max(1, border.Y + border.W));
        ReadOnlySpan<float> x = [box.Min.X - outside, box.Min.X + border.X * across, box.Max.X - border.Z * across, box.Max.X + outside];
        // Runs from top to bottom to match `v`, which counts down from the top of the source; row
        // 0 is therefore the upper border.
        ReadOnlySpan<float> y = [box.Max.Y + outside, box.Max.Y - border.W * upwards, box.Min.Y + border.Y * upwards, box.Min.Y - outside];
        ReadOnlySpan<float> u = [0, (bleed + border.X) * scale, source.Size.X - (bleed + border.Z) * scale, source.Size.X];
        ReadOnlySpan<float> v = [0, (bleed + border.W) * scale, source.Size.Y - (bleed + border.Y) * scale, source.Size.Y];
        for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
        {
            var at = new Box2(new(x[column], y[row + 1]), new(x[column + 1] - x[column], y[row] - y[row + 1]));
            var from = new Box2(source.Min + new Vector2(u[column], v[row]), new(u[column + 1] - u[column], v[row + 1] - v[row]));
            // A missing border or a squeezed-out middle has no area and is left out.
            if (at.Size.X > 0 && at.Size.Y > 0 && from.Size.X > 0 && from.Size.Y > 0)
                Quad(sprite.Texture, from, at, tint, tint, grey);
        }
    }

    /// <summary>Returns the box for a partly filled sprite with borders: shorter, but with whole borders.</summary>
    static Box2 Shorten(Sprite sprite, Box2 box, float fill, FillWay way)
    {
        bool across = way is not (FillWay.Up or FillWay.Down);
        float length = across ? box.Size.X : box.Size.Y,
            least = Math.Min(length, across ? sprite.Border.X + sprite.Border.Z : sprite.Border.Y + sprite.Border.W);
        // With a length of 200 and borders of 20 + 20, a fill of 0.5 cuts 100, but 0.1 cuts 160
        // instead of 180, as the two borders need 40.
        float cut = length - Math.Max(least, length * fill);
        // Inset takes left, bottom, right, top. The cut is made at the end towards which the
        // sprite fills.
        return way switch
        {
            FillWay.Left => box.Inset(cut, 0, 0, 0),
            FillWay.Up => box.Inset(0, 0, 0, cut),
            FillWay.Down => box.Inset(0, cut, 0, 0),
            _ => box.Inset(0, 0, cut, 0),
        };
    }

    void Part(Texture texture, in Box2 source, in Box2 box, uint tint, float grey, float fill, FillWay way)
    {
        bool across = way is FillWay.Right or FillWay.Left;
        var part = across ? new Vector2(fill, 1) : new(1, fill);
        // The box and the source are cut by the same fraction, so the picture is uncovered, not
        // squeezed. For Up that is the bottom of both, which is Min in the box but Max in the
        // source, since their y axes are opposed.
        var (size, from) = (box.Size * part, source.Size * part);
        Quad(
            texture,
            new(way is FillWay.Left or FillWay.Up ? source.Max - from : source.Min, from),
            new(way is FillWay.Left or FillWay.Down ? box.Max - size : box.Min, size),
            tint,
            tint,
            grey
        );
    }

    /// <summary>Draws a sector of a picture, like a slice of a pie, that begins at the top.</summary>
    void Pie(Texture texture, Box2 source, Box2 box, uint tint, float grey, float fill, bool clockwise)
    {
        var before = new Vector2(0.5f, 0);
        for (int corner = 0; corner < 5; corner++)
        {
            // The sector is split where the hand passes a corner of the square, at 1/8, 3/8, 5/8
            // and 7/8 of a turn, so that the triangles follow its outline. A fill of 0.5 gives
            // triangles ending at 1/8, 3/8 and 1/2, and the next round returns.
            float from = Math.Max(0, corner * 2 - 1) / 8f,
                until = Math.Min(fill, (corner * 2 + 1) / 8f);
            if (until <= from)
                return;
            var after = corner == 4 && fill >= 1 ? new(0.5f, 0) : OnEdge(until);
            Triangle(new(0.5f), before, after);
            before = after;
        }

        // Returns where a clock hand at this angle crosses the edge of the square, in fractions from the top left corner.
        Vector2 OnEdge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Stretches the hand until its longer component is 0.5. At 1/8 clockwise both are 0.5,
            // which gives (1, 0), the top right corner.
            float reach = 0.5f / Math.Max(MathF.Abs(sin), MathF.Abs(cos));
            return new(0.5f + (clockwise ? sin : -sin) * reach, 0.5f - cos * reach);
        }

        void Triangle(Vector2 a, Vector2 b, Vector2 c)
        {
            var (from, to) = Fractions(texture, source);
            // Four corners are expected, so the first is repeated to make a triangle. Positions
            // and texture coordinates must stay in the same order.
            quads.Corners(
                texture.Id,
                [At(a), At(b), At(c), At(a)],
                [from + a * (to - from), from + b * (to - from), from + c * (to - from), from + a * (to - from)],
                tint,
                tint,
                grey,
                clip
            );
        }

        Vector2 At(Vector2 part) => ToPixels(new(box.Min.X + part.X * box.Size.X, box.Max.Y - part.Y * box.Size.Y));
    }

    void Tile(Sprite pattern, in Box2 box, uint tint, float grey)
    {
        if (!renderer.Textures.Show(pattern.Texture))
            return;
        var size = pattern.Size;
        // Starts at the top left corner and works down. The pattern's size must be above zero in
        // both directions for the loops to end.
        for (float y = box.Max.Y; y > box.Min.Y; y -= size.Y)
        for (float x = box.Min.X; x < box.Max.X; x += size.X)
        {
            // The last column and row are cut, not squeezed: a pattern 40 wide in a box of 100
            // gives 40, 40 and 20.
            var part = Vector2.Min(size, new(box.Max.X - x, y - box.Min.Y));
            Quad(pattern.Texture, new(pattern.Source.Min, part * pattern.Scale), new(new(x, y - part.Y), part), tint, tint, grey);
        }
    }

    /// <summary>Draws a part of a texture. `source` is in the texture's pixels, from its top left corner.</summary>
    void Quad(Texture texture, Box2 source, in Box2 box, uint upper, uint lower, float grey)
    {
        // If the picture is shown much smaller than it is, use its half-size copy.
        while (source.Size.X > 2.4f * box.Size.X * PixelsPerUnit && renderer.HalfOf(texture) is { } half)
        {
            // The ratio comes from the actual sizes, so it also holds if the copy isn't exactly
            // half. A source 400 wide shown on 50 pixels goes to 200 and then 100, where it stops
            // because 100 is below 2.4 * 50.
            var ratio = new Vector2(half.Width, half.Height) / new Vector2(texture.Width, texture.Height);
            (source, texture) = (new(source.Min * ratio, source.Size * ratio), half);
        }
        var (from, to) = Fractions(texture, source);
        // The colours are taken at this piece's own edges within the whole element, so the
        // gradient runs on smoothly across slices and repeats.
        if (shaded != null)
            (upper, lower) = (Shade(shaded, box.Max.Y), Shade(shaded, box.Min.Y));
        Send(texture.Id, box, from, to, upper, lower, grey);
    }

    uint Shade(Graphic graphic, float y)
    {
        // 0 at the bottom of the element and 1 at the top. The clamp matters for pieces that reach
        // past the box with their bleed; an element without height gets the upper colour.
        float height = Box.Size.Y > 0 ? Math.Clamp((y - Box.Min.Y) / Box.Size.Y, 0, 1) : 1;
        return Look(Color.Lerp(graphic.LowerColor ?? graphic.Color, graphic.Color, height), graphic.Material).Tint;
    }

    static (Vector2 From, Vector2 To) Fractions(Texture texture, in Box2 source)
    {
        // A texture that shares a page is addressed by its place on that page, so its corner is
        // added and the page's extent is the divisor.
        if (texture.Page is { } page)
        {
            var corner = new Vector2(texture.X, texture.Y) + source.Min;
            return (corner / page.Extent, (corner + source.Size) / page.Extent);
        }
        var size = new Vector2(texture.Width, texture.Height);
        var (first, last) = (source.Min / size, source.Max / size);
        // For an upturned texture both ends are mirrored: 0 to 0.25 from the top becomes 1 to
        // 0.75.
        return texture.Upturned ? (first with { Y = 1 - first.Y }, last with { Y = 1 - last.Y }) : (first, last);
    }

    void Send(uint texture, in Box2 box, Vector2 from, Vector2 to, uint upper, uint lower, float grey)
    {
        Vector2 low = Vector2.Transform(box.Min, place),
            high = Vector2.Transform(box.Max, place);
        // A turned or slanted box needs its four corners, passed clockwise from the top left.
        if (place.M12 != 0 || place.M21 != 0)
        {
            quads.Corners(
                texture,
                ToPixels(new(box.Min.X, box.Max.Y)),
                high,
                ToPixels(new(box.Max.X, box.Min.Y)),
                low,
                from,
                to,
                upper,
                lower,
                grey,
                clip
            );
            return;
        }
        // Mirroring puts the corners in the wrong order. Swapping the texture coordinates along
        // with them keeps the picture mirrored while the bounds stay ordered; the vertical case
        // must swap the colours too.
        if (low.X > high.X)
            (low.X, high.X, from.X, to.X) = (high.X, low.X, to.X, from.X);
        if (low.Y > high.Y)
            (low.Y, high.Y, from.Y, to.Y, upper, lower) = (high.Y, low.Y, to.Y, from.Y, lower, upper);
        quads.Box(texture, new(low, high), from, to, upper, lower, grey, clip);
    }

    // ---- letters

    /// <summary>Draws a letter at its final size; the box is in pixels.</summary>
    internal void Letter(Texture texture, in Bounds at, uint upper, uint lower, Material? material)
    {
        // The position is already in pixels, so `place` isn't applied, but the current clip still
        // is. The colours arrive packed.
        var (from, to) = Fractions(texture, new(default, new(texture.Width, texture.Height)));
        quads.Box(texture.Id, at, from, to, upper, lower, material?.Grey ?? 0, clip);
    }

    /// <summary>Draws a stretched letter; the box is in the element's coordinates.</summary>
    internal void StretchedLetter(Texture texture, in Box2 at, uint upper, uint lower, Material? material)
    {
        var (from, to) = Fractions(texture, new(default, new(texture.Width, texture.Height)));
        Send(texture.Id, at, from, to, upper, lower, material?.Grey ?? 0);
    }
}
